/*
 * Turns field descriptions into framed inputs and select boxes, and draws buttons, for the class
 * it is mixed into. A description passes through three layers: a control is built from it,
 * renderLabelled works out the label, mark and error, and renderFormField sets these round the
 * control. Components, themes and texts come from getOwner, so the class that draws and the view
 * it draws for may be two objects. The layers call each other through this, so a subclass can
 * replace one step, such as an input's type or the required mark, and keep the rest.
 */
import { keyBy } from "es-toolkit";
import type { ComponentChildren, VNode } from "preact";
import type { Constructor } from "#framework/FacadeAccess";
import { classNames } from "#framework/view/classNames";
import type { PartStyle } from "#framework/view/findStyle";
import type { View } from "#framework/view/View";
import * as ContainerType from "#registry/ContainerType";
import * as FieldType from "#registry/codes/FieldType";
import {
  type DrawnField,
  getFieldLabel,
  getFieldPlaceholder,
  getInputContent,
  getInputKind,
  getInputType,
  type InputKind,
  selectItems,
} from "../logic/formFields";
import type { SelectItem } from "../logic/select";

/** The view that a form belongs to gives it components, styles and texts. */
export type FormOwner = Pick<View, "getPrototypeComponent" | "getComponentTheme" | "getLocalizedText">;

interface FrameOptions {
  key?: string;
  className?: string;
  baseClassName?: string;
  error?: string;
  /**
   * Has an effect just when there is an error text; left undefined, it counts as true.
   */
  showError?: boolean;
  showErrorInControl?: boolean;
  useLabel?: boolean;
  required?: boolean;
  /** What a control is called that shows neither a label nor a placeholder. */
  controlLabel?: string;
  /** A tap on the label acts on the control. */
  labelHandler?: DrawnField["handler"];
}

export interface ButtonOptions {
  key?: string;
  /** The owner's theme part that styles the button; the key when there is none. */
  themeKey?: string | null;
  disabled?: boolean;
  isWorking?: boolean;
}

/** Adds the steps by which every form draws inputs, selects and buttons from their descriptions. */
export function withFormFields<Base extends Constructor>(base: Base) {
  abstract class FormFields extends base {
    protected abstract getOwner(): FormOwner;

    // What a description says

    isSelectBox({ type }: DrawnField): boolean {
      return type === FieldType.SELECT;
    }

    isDateInput({ type }: DrawnField): boolean {
      return type === FieldType.DATE;
    }

    /**
     * An empty key gives way to the name as well. The result serves as the frame's key and class
     * and as the fallback for finding a theme.
     */
    getFieldKey({ key, name }: Pick<DrawnField, "key" | "name">): string {
      return key || name;
    }

    /**
     * The lookup is passed as a function that asks for the owner at each call, so the text comes
     * from the view being drawn for at that moment.
     */
    getLabel(field: DrawnField): string {
      return getFieldLabel(field, (key) => this.getOwner().getLocalizedText(key));
    }

    getPlaceholder(field: DrawnField): string | undefined {
      return getFieldPlaceholder(field, (key) => this.getOwner().getLocalizedText(key));
    }

    /**
     * A theme in the description wins; otherwise the owner is asked by themeKey, then key, then
     * name. A field with the themeKey "inputs" thus shares one style with others, whatever its
     * name.
     */
    getTheme(field: Pick<DrawnField, "key" | "name" | "theme" | "themeKey">): PartStyle {
      return field.theme ?? this.getOwner().getComponentTheme(field.themeKey || this.getFieldKey(field));
    }

    getTypeInputField(field: DrawnField): string {
      return getInputType(field);
    }

    /**
     * Dates are settled here, through isDateInput, before getInputKind is asked about the rest.
     */
    getComponentTypeInputField(field: DrawnField): InputKind {
      return this.isDateInput(field) ? "date" : getInputKind(field);
    }

    updateSelectedValue(field: DrawnField): SelectItem[] {
      return selectItems(field);
    }

    /** The stem of the field's class names. */
    protected getStem({ baseClassName = "" }: DrawnField): string {
      return baseClassName;
    }

    // Controls

    renderInput(field: DrawnField): VNode {
      return this.renderLabelled(field, this.renderInputControl(field), { className: "input_form_field" });
    }

    protected renderInputControl(field: DrawnField): VNode {
      const { handler, tabIndex = 0, autoFocus, maxLength, disabled, useClearButton } = field;
      const kind = this.getComponentTypeInputField(field);
      const Input = this.getOwner().getPrototypeComponent(ContainerType.INPUT);
      // Later entries win: componentTypeOptions may replace anything above them, and the theme may
      // replace those, but className comes last so that neither can drop it. The countries are
      // keyed by id for telephone inputs alone: with telMask 12 and no countryId, country is 12
      // and points to the entry whose id is 12.
      const props = {
        type: this.getTypeInputField(field),
        ...getInputContent(field, kind),
        country: field.countryId ?? field.telMask,
        countriesData: kind === "tel" ? keyBy(field.countries ?? [], ({ id }) => id) : undefined,
        placeholder: this.getPlaceholder(field),
        onChange: handler,
        ...{ tabIndex, autoFocus, maxLength, disabled, useClearButton },
        ...field.componentTypeOptions,
        ...this.getTheme(field),
        className: classNames(`${this.getStem(field)}__form_input`, field.className),
      };
      return <Input {...props} />;
    }

    renderSelectBox(field: DrawnField): VNode {
      const { handler, disabled, useIcon, icon, useCheckbox = false, tabIndex = 0 } = field;
      const { popupClassName, targetAnchorOther, switchPlace = true, requiredText = "" } = field;
      const Select = this.getOwner().getPrototypeComponent(ContainerType.SELECT);
      // The control takes controlClassName, while the field's className goes to the frame below.
      const select = (
        <Select
          className={classNames(`${this.getStem(field)}__${this.getFieldKey(field)}`, field.controlClassName)}
          popupUseTargetWidth
          items={this.updateSelectedValue(field)}
          onSelectItem={handler}
          placeholder={this.getPlaceholder(field)}
          {...{ disabled, useIcon, icon, useCheckbox, tabIndex }}
          {...{ popupClassName, targetAnchorOther, switchPlace }}
          {...this.getTheme(field)}
        />
      );
      const className = classNames("select_form_field", field.className);
      // The mark is requiredText as it stands, so it depends neither on required nor on
      // renderRequiredText, and "" shows nothing.
      return this.renderLabelled(field, select, { className }, requiredText);
    }

    renderButton(text = "", handler?: () => void, className = "", options: ButtonOptions = {}): VNode {
      const { key, themeKey, disabled = false, isWorking } = options;
      const Button = this.getOwner().getPrototypeComponent(ContainerType.SIMPLE_BUTTON);
      // A button has no name, so its theme is found by themeKey or else by key. It is spread last
      // and may replace the props before it.
      const theme = this.getTheme({ name: "", key, themeKey });
      return (
        <Button
          key={key}
          {...{ className, text, disabled, isWorking }}
          tabIndex={0}
          onTouchTap={handler}
          {...theme}
        />
      );
    }

    // Frame

    /** The control in its frame, with the label and the error that the description gives. */
    protected renderLabelled(
      field: DrawnField,
      control: ComponentChildren,
      options: FrameOptions,
      mark: ComponentChildren = field.required && this.renderRequiredText(field.requiredText),
    ): VNode {
      const { required, showError, showErrorInControl, useLabel = true, usePlaceholder = true } = field;
      // With labels off, or an empty label text, this is falsy, and the mark goes along with the
      // label.
      const label = useLabel && this.getLabel(field);
      // The caller's options come last and win over the field's own, which is how a check box
      // clears its error. An error that is an object belongs to a group's items, so the frame gets
      // "". The controlLabel is set just when both useLabel and usePlaceholder are off.
      return this.renderFormField(label && this.renderLabel(label, mark), control, {
        key: this.getFieldKey(field),
        baseClassName: this.getStem(field),
        error: typeof field.error === "string" ? field.error : "",
        controlLabel: useLabel || usePlaceholder ? undefined : this.getLabel(field),
        ...{ required, showError, showErrorInControl, useLabel },
        ...options,
      });
    }

    renderFormField(label: ComponentChildren, control: ComponentChildren, options: FrameOptions = {}): VNode {
      // The defaults also apply to options passed as undefined, so a field whose description
      // doesn't mention showError does show its error.
      const { key, className, baseClassName = "", error = "", showError = true, ...frame } = options;
      const { useLabel = true, showErrorInControl = true, labelHandler } = frame;
      const FormField = this.getOwner().getPrototypeComponent(ContainerType.FORM_FIELD);
      // The frame's options are spread first, so that the defaulted values below replace any
      // undefined among them. An empty error switches showError off, so no frame is marked as
      // wrong without a text to show.
      return (
        <FormField
          key={key}
          {...frame}
          className={classNames(`${baseClassName}__form_field`, className, key)}
          classNameControl={key}
          isLabelClicked={Boolean(labelHandler)}
          showError={Boolean(error) && showError}
          {...{ label, useLabel, error, showErrorInControl }}
        >
          {control}
        </FormField>
      );
    }

    /**
     * The mark comes before the text. The parts form an array, hence the key on each.
     */
    renderLabel(label: string, mark?: ComponentChildren): ComponentChildren {
      return [mark, <span key="label">{label}</span>];
    }

    /** For the eye; the control itself says that it is required. */
    renderRequiredText(text?: string): VNode {
      return (
        <span key="required" className="required" aria-hidden="true">
          {text}
        </span>
      );
    }
  }
  return FormFields;
}
