/*
 * Turns the description of a form field into a drawn control inside a labelled frame.
 * `renderField` picks the drawing method by the field's kind; that method builds the control from
 * the owner's components and passes it to `renderFrame`, which adds label, mark and error. Groups
 * call `renderField` again for their items. Nothing is kept between calls but the owner and the
 * look given at construction, so the same description can be drawn repeatedly.
 */
import { keyBy } from "es-toolkit";
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PartStyle } from "#framework/view/findStyle";
import type { View } from "#framework/view/View";
import * as ContainerType from "#registry/ContainerType";
import * as FieldType from "#registry/codes/FieldType";
import {
  type DrawnField,
  getFieldControl,
  getFieldKey,
  getFieldLabel,
  getFieldPlaceholder,
  getInputContent,
  getInputType,
  selectItems,
} from "../logic/formFields";
import { PasswordInput } from "./PasswordInput";

/** The view that a form belongs to gives it components, styles and texts. */
export type FormOwner = Pick<View, "getPrototypeComponent" | "getComponentTheme" | "getLocalizedText">;

export interface FormLook {
  /** The stem of class names, unless a field names another one. */
  baseClassName?: string;
  /** Marks the required fields; a select, and a form without it, shows the field's own mark. */
  requiredText?: string;
}

interface FrameOptions {
  className?: string;
  /** In front of the label. */
  mark?: VNode | string | null;
  /** A tap on the label acts on the control. */
  labelHandler?: DrawnField["handler"];
}

export interface ButtonOptions {
  key?: string;
  /** The owner's theme part that styles the button; the key when there is none. */
  themeKey?: string | null;
  disabled?: boolean;
}

/**
 * Leads from what `getFieldControl` returns to the name of a method here. A new kind of control
 * needs its entry, or `renderField` finds nothing to call.
 */
const drawings = {
  input: "renderInput",
  checkbox: "renderCheckbox",
  select: "renderSelect",
  group: "renderGroup",
  image: "renderImage",
  text: "renderText",
} as const;

/** Draws the fields and buttons of every form from their descriptions. */
export class FieldRenderer {
  constructor(
    private readonly owner: FormOwner,
    private readonly look: FormLook = {},
  ) {}

  renderField(field: DrawnField): VNode | null {
    // Only this way in heeds `hidden`; `renderInput` and `renderSelect` draw whatever they are
    // given.
    return field.hidden ? null : this[drawings[getFieldControl(field)]](field);
  }

  // Controls

  renderInput(field: DrawnField): VNode {
    const { handler, tabIndex = 0, autoFocus, maxLength, disabled, useClearButton } = field;
    const isTelephone = field.type === FieldType.TEL;
    // Later entries win: `componentTypeOptions` can replace anything above it, even the type or
    // the handler, and the theme can replace those. The class name comes last, so neither of them
    // can drop it.
    const props = {
      type: getInputType(field),
      ...getInputContent(field),
      country: field.countryId ?? field.telMask,
      countriesData: isTelephone ? keyBy(field.countries ?? [], ({ id }) => id) : undefined,
      placeholder: getFieldPlaceholder(field, this.getText),
      onChange: handler,
      ...{ tabIndex, autoFocus, maxLength, disabled, useClearButton },
      ...field.componentTypeOptions,
      ...this.getTheme(field),
      className: classNames(`${this.getStem(field)}__form_input`, field.className),
    };
    const Input = this.owner.getPrototypeComponent(ContainerType.INPUT);
    // The button that shows the password is there unless the field says `false`; leaving the
    // setting out keeps it.
    const isPassword = field.type === FieldType.PASSWORD && field.showViewPassword !== false;
    const input = isPassword ? (
      <PasswordInput inputProps={props} buttonClassName={`${this.look.baseClassName}__view-password`} />
    ) : (
      <Input {...props} />
    );
    return this.renderFrame(field, input, { className: "input_form_field" });
  }

  renderSelect(field: DrawnField): VNode {
    const { handler, disabled, useIcon, icon, useCheckbox = false, tabIndex = 0 } = field;
    const { popupClassName, targetAnchorOther, switchPlace = true, requiredText } = field;
    const Select = this.owner.getPrototypeComponent(ContainerType.SELECT);
    // Unlike in `renderInput`, the theme is spread last, so a class name in it would replace the
    // one composed here.
    const select = (
      <Select
        className={classNames(`${this.getStem(field)}__${getFieldKey(field)}`, field.controlClassName)}
        popupUseTargetWidth
        items={selectItems(field)}
        onSelectItem={handler}
        placeholder={getFieldPlaceholder(field, this.getText)}
        {...{
          disabled,
          useIcon,
          icon,
          useCheckbox,
          tabIndex,
          popupClassName,
          targetAnchorOther,
          switchPlace,
        }}
        {...this.getTheme(field)}
      />
    );
    const className = classNames("select_form_field", field.className);
    // When `requiredText` is undefined, the default in `renderFrame` steps in and the usual mark
    // is drawn.
    return this.renderFrame(field, select, { className, mark: requiredText });
  }

  private renderCheckbox(field: DrawnField): VNode {
    const { value, handler, variant = "checkbox", autoFocus, disabled, tabIndex = 0 } = field;
    const Checkbox = this.owner.getPrototypeComponent(ContainerType.CHECKBOX);
    const checkbox = (
      <Checkbox
        className={classNames(`${this.getStem(field)}__form_checkbox`, field.className)}
        checked={Boolean(value)}
        onTouchTap={handler}
        {...{ variant, autoFocus, disabled, tabIndex }}
        {...this.getTheme(field)}
      />
    );
    // With its error emptied, the frame shows none for a check mark. While it is disabled, the
    // label gets no handler either, so a tap on the text can't change what the mark itself
    // refuses.
    return this.renderFrame({ ...field, error: "" }, checkbox, {
      className: "checkbox_form_field",
      labelHandler: disabled ? undefined : handler,
    });
  }

  /** A group's value holds those of its fields by name. */
  private renderGroup(field: DrawnField): VNode {
    // With the value { city: "Lima" }, the item `city` gets "Lima" and an item `street` gets an
    // empty text, so no item is left with an undefined value.
    const values = (field.value || {}) as Record<string, unknown>;
    // An object holds errors by item name and is dealt out below. A plain string belongs to the
    // group as a whole, and `renderFrame` shows it.
    const errors = (typeof field.error === "object" && field.error) || {};
    // The order of the spread matters: an item's own `showError` beats the group's, while value
    // and error are taken from the group whatever the item says.
    const fields = ((field.items ?? []) as DrawnField[]).map((item) =>
      this.renderField({
        showError: field.showError,
        ...item,
        value: values[item.name] || "",
        error: errors[item.name] || "",
      }),
    );
    return this.renderFrame(field, fields, { className: "group_form_field" });
  }

  private renderImage(field: DrawnField): VNode {
    const Image = this.owner.getPrototypeComponent(ContainerType.IMAGE_LOADER_COMPONENT);
    const className = classNames(`${this.getStem(field)}__${getFieldKey(field)}`, field.className);
    // An image has a label only when the field asks for it. The mark must be null here, since
    // undefined would bring back the default one.
    return this.renderFrame(
      { ...field, useLabel: field.useLabel ?? false },
      <Image className={className} src={field.imageUrl ?? ""} />,
      { className: classNames("image_form_field", field.className), mark: null },
    );
  }

  private renderText(field: DrawnField): VNode {
    const className = classNames("input_form_field", field.className);
    return this.renderFrame(field, <div className="value_text">{field.value as string}</div>, { className });
  }

  // Frame

  private renderFrame(field: DrawnField, control: VNode | (VNode | null)[], options: FrameOptions): VNode {
    const FormField = this.owner.getPrototypeComponent(ContainerType.FORM_FIELD);
    // A group's object of errors counts as no error of the frame, as its items show them already.
    const error = typeof field.error === "string" ? field.error : "";
    const { required, showError = true, showErrorInControl = true, useLabel = true } = field;
    // The key tells siblings in a list apart and also serves as a class of both frame and control,
    // so changing how it is made changes what styles can match.
    const key = getFieldKey(field);
    const { mark = this.renderRequiredMark(field), className, labelHandler } = options;
    const label = useLabel && getFieldLabel(field, this.getText);
    // With neither label nor placeholder to be seen, the label's text still goes to the frame as
    // `controlLabel`, so that the control keeps a name. An unset `usePlaceholder` doesn't count as
    // switched off.
    const isNameless = !useLabel && field.usePlaceholder === false;
    return (
      <FormField
        key={key}
        className={classNames(`${this.getStem(field)}__form_field`, className, key)}
        classNameControl={key}
        label={label && [mark, <span key="label">{label}</span>]}
        isLabelClicked={Boolean(labelHandler)}
        controlLabel={isNameless ? getFieldLabel(field, this.getText) : undefined}
        showError={Boolean(error) && showError}
        {...{ useLabel, labelHandler, error, showErrorInControl, required }}
      >
        {control}
      </FormField>
    );
  }

  /** For the eye; the control itself says that it is required. */
  private renderRequiredMark({ required, requiredText }: DrawnField): VNode | null {
    if (!required) return null;
    return (
      <span key="required" className="required" aria-hidden="true">
        {this.look.requiredText ?? requiredText}
      </span>
    );
  }

  // Buttons

  renderButton(text: string, handler?: () => void, className = "", options: ButtonOptions = {}): VNode {
    const { key, themeKey, disabled = false } = options;
    const Button = this.owner.getPrototypeComponent(ContainerType.SIMPLE_BUTTON);
    // With the key `send` alone, the theme part `send` is used; a `themeKey` of `main` takes its
    // place. The theme is spread last and so overrides the properties before it.
    const theme = this.owner.getComponentTheme(themeKey || key || "");
    return (
      <Button key={key} {...{ className, text, disabled }} tabIndex={0} onTouchTap={handler} {...theme} />
    );
  }

  // Look

  private readonly getText = (key: string): string => this.owner.getLocalizedText(key);

  /**
   * A field's own stem goes before that of the form: with `login` the frame's class is
   * `login__form_field`.
   */
  private getStem({ baseClassName = this.look.baseClassName }: DrawnField): string {
    return baseClassName ?? "";
  }

  private getTheme(field: DrawnField): PartStyle {
    // A theme given with the field is taken whole and not merged with the owner's part.
    return field.theme ?? this.owner.getComponentTheme(field.themeKey || getFieldKey(field));
  }
}
