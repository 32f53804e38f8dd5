/*
 * Builds a form from a list of element descriptions, each drawn by its type inside a common form
 * field, with a description above and buttons below. Values flow one way: they come in through
 * elements, and a change goes out through onElementValueChange with the element's name, to show up
 * only when the owner passes a new list. The mounted inputs are kept by name solely for the copy
 * buttons. Nearly every step is a protected method, so that a subclass can replace one part and
 * keep the rest.
 */
import type { ComponentChildren, VNode } from "preact";
import { bindCache } from "#framework/bindCache";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { findNode } from "#framework/viewUtils";
import { cssUrl } from "#kit/logic/cssUrl";
import type { SelectItem } from "#kit/logic/select";
import * as ContainerType from "#registry/ContainerType";
import { copyInput } from "../form/copyInput";

export interface FormElement {
  /**
   * The type picks the render method and decides which other fields count: multiOptions is read
   * for a select, src for an image, copy_button for a text.
   */
  type: "text" | "select" | "image" | "note";
  /**
   * Key, class name, and the name under which changes are reported and inputs are found. It has to
   * be unique within a form, or two texts would share one entry in the map of inputs.
   */
  name: string;
  label?: string;
  value?: string;
  required?: boolean;
  /**
   * Only the first is shown, and only on a text or a select.
   */
  errors?: string[];
  copy_button?: boolean;
  /** A text can only be edited when this is false. */
  read_only?: boolean;
  /**
   * From an option's value to its text.
   */
  multiOptions?: Record<string, string>;
  src?: string;
}

interface FormAction {
  name: string;
  label: string;
  handler: () => void;
}

interface WidgetsFormProps {
  elements?: FormElement[];
  editable?: boolean;
  description?: ComponentChildren;
  actions?: FormAction[];
  /**
   * Gets what the control reports, hence the unknown type; nothing is checked or converted on the
   * way.
   */
  onElementValueChange?: (name: string, value: unknown) => void;
  onSubmit?: () => void;
  onCancel?: () => void;
}

/** A form from a list of elements. Its owner keeps the values. */
export class WidgetsFormComponent extends BaseContainer<WidgetsFormProps> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.WIDGETS_FORM_COMPONENT,
    baseClassName: "WidgetsFormComponent",
    className: "",
    variant: "default",
    color: "dark",
    editable: true,
  };

  /**
   * Input components by element name, filled by their refs. No rendering depends on it, so a
   * change here needs no update.
   */
  private readonly inputs = new Map<string, unknown>();

  // What the player does

  private setInput(name: string, input: unknown): void {
    // A ref is called with null when its component goes away. Dropping the entry then keeps the
    // copy button from reaching for an input that is no longer on the page.
    if (input) this.inputs.set(name, input);
    else this.inputs.delete(name);
  }

  private changeValue(name: string, value: unknown): void {
    this.props.onElementValueChange?.(name, value);
  }

  private copyText(name: string): void {
    // The ref holds a component, not the field itself, so its DOM node is looked up first and then
    // the input within. This happens at the press, when the input is mounted; if none is found,
    // copyInput gets undefined or null.
    copyInput(this, findNode(this.inputs.get(name) as never)?.querySelector("input"));
  }

  // Elements

  protected renderElements(): VNode {
    const { baseClassName, elements = [] } = this.props;
    return (
      <div key="elements" className={`${baseClassName}__elements`}>
        {elements.map((element) => this.renderElement(element))}
      </div>
    );
  }

  protected renderElement(element: FormElement): VNode | null {
    switch (element.type) {
      case "text":
        return this.renderInputElement(element);
      case "select":
        return this.renderSelectElement(element);
      case "image":
        return this.renderImageElement(element);
      case "note":
        return this.renderNoteElement(element);
      default:
        // The list is data, so a type outside the declared four can still turn up. It is left out
        // and the rest of the form is drawn.
        return null;
    }
  }

  protected renderInputElement(element: FormElement): VNode {
    const content = [this.renderInput(element), element.copy_button && this.renderCopyButton(element)];
    return this.renderFormField(element, content, "input");
  }

  protected renderSelectElement(element: FormElement): VNode {
    return this.renderFormField(element, this.renderSelect(element), "select");
  }

  protected renderImageElement(element: FormElement): VNode {
    return this.renderFormField(element, this.renderImage(element), "image");
  }

  protected renderNoteElement(element: FormElement): VNode {
    return this.renderFormField(element, this.renderNote(element), "note");
  }

  /**
   * The kind is not always the element's type: a "text" element comes here as "input". It names
   * the class and tells getFormFieldProps whether this is a control.
   */
  protected renderFormField(element: FormElement, control: ComponentChildren, kind: string): VNode {
    return this.createContainerByPrototype(
      ContainerType.FORM_FIELD,
      { key: element.name, ...this.getFormFieldProps(element, kind) },
      <div className={`${this.props.baseClassName}__element__value__content`}>{control}</div>,
    );
  }

  protected getFormFieldProps(element: FormElement, kind: string): PropsOf<"FORM_FIELD"> {
    const { baseClassName, editable } = this.props;
    const { name, label, errors = [], copy_button } = element;
    // An image or a note takes no entry, so it gets neither an error nor the "not_editable" class.
    const isControl = kind === "input" || kind === "select";
    // A control gets its label block even without a text; an image or a note only when it has one.
    // A note without a label thus gives useLabel false.
    const hasLabel = isControl || Boolean(label);
    const hasCopyButton = kind === "input" && copy_button;
    return {
      className: classNames(
        `${baseClassName}__form_field`,
        `${baseClassName}__form_field__${kind}`,
        name,
        isControl && !editable && "not_editable",
        hasCopyButton && "has_copy_button",
        hasLabel && "has_label",
      ),
      useLabel: hasLabel,
      label: hasLabel && this.renderLabel(element),
      error: (isControl && errors[0]) || "",
      showError: isControl && Boolean(errors[0]),
      showErrorInControl: false,
      ...this.getComponentTheme("form_fields"),
    };
  }

  protected renderLabel({ label, required }: FormElement): VNode {
    const { baseClassName } = this.props;
    return (
      <div className={`${baseClassName}__element__label`}>
        <div className={`${baseClassName}__element__label__text`}>
          {required && this.renderRequiredText()}
          <span>{label}</span>
        </div>
      </div>
    );
  }

  protected renderRequiredText(): VNode {
    return <span className={`${this.props.baseClassName}__required`}> * </span>;
  }

  protected renderInput(element: FormElement): VNode {
    return this.createContainerByPrototype(ContainerType.INPUT, {
      ref: bindCache(this, this.setInput, element.name),
      ...this.getInputProps(element),
    });
  }

  /**
   * An element that does not mention read_only can't be typed in; it takes an explicit false. That
   * is separate from the form's editable flag, which disables all inputs at once, whatever their
   * read_only says.
   */
  protected getInputProps({ name, value, required, read_only = true }: FormElement): PropsOf<"INPUT"> {
    return {
      className: `${this.props.baseClassName}__input ${name}`,
      type: "text",
      ...{ name, value, required },
      readOnly: read_only,
      disabled: !this.props.editable,
      tabIndex: 0,
      onChange: bindCache(this, this.changeValue, name),
      ...this.getComponentTheme("inputs"),
    };
  }

  protected renderSelect(element: FormElement): VNode {
    return this.createContainerByPrototype(ContainerType.SELECT, this.getSelectProps(element));
  }

  protected getSelectProps(element: FormElement): PropsOf<"SELECT"> {
    const { name, value } = element;
    const { baseClassName, editable } = this.props;
    return {
      className: `${baseClassName}__select ${name}`,
      popupUseTargetWidth: true,
      value,
      items: this.getSelectItems(element),
      useCheckbox: false,
      tabIndex: 0,
      disabled: !editable,
      onSelectItem: editable ? bindCache(this, this.changeValue, name) : undefined,
      ...this.getComponentTheme("selects"),
    };
  }

  /**
   * Object.entries puts keys that look like whole numbers first, in rising order: { b: "B", 10:
   * "Ten", 2: "Two" } gives 2, 10, b. The owner's order holds only for other keys. With value "2"
   * the first item is selected; with no matching value none is.
   */
  protected getSelectItems({ value, multiOptions = {} }: FormElement): SelectItem[] {
    return Object.entries(multiOptions).map(([key, text]) => ({
      key,
      value: key,
      text,
      selected: key === value,
    }));
  }

  /**
   * An image may carry its address in either field; src goes first, and an empty one gives way to
   * value.
   */
  protected renderImage({ src, value = "" }: FormElement): VNode {
    return (
      <div
        className={`${this.props.baseClassName}__image`}
        style={{ backgroundImage: cssUrl(src || value) }}
      />
    );
  }

  protected renderNote(element: FormElement): VNode {
    return (
      <div className={`${this.props.baseClassName}__note`}>
        {element.value}
        {this.renderValueNote(element)}
      </div>
    );
  }

  /** Further content behind a note. */
  protected renderValueNote(_element: FormElement): ComponentChildren {
    // Draws nothing here; a subclass can return content, which then stands behind the note's value
    // in the same block.
    return null;
  }

  // Buttons

  protected renderButton(className: string, text: string, onTouchTap: () => void, disabled = false): VNode {
    // The class name is the key as well, so the actions of one form need different names. The
    // theme is spread last and can replace even the handler.
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      key: className,
      className: `${this.props.baseClassName}__button ${className}`,
      ...{ text, onTouchTap, disabled },
      tabIndex: 0,
      ...this.getComponentTheme("buttons"),
    });
  }

  protected renderCopyButton({ name }: FormElement): VNode {
    const className = `${this.props.baseClassName}__copy_button`;
    const text = this.getLocalizedText("common-copy");
    // Passes no disabled flag, so a text can still be copied from a form that is not editable.
    return this.renderButton(className, text, bindCache(this, this.copyText, name));
  }

  protected renderAction({ name, label, handler }: FormAction): VNode {
    return this.renderButton(name, label, handler);
  }

  protected renderSubmitButton(): ComponentChildren {
    // Without onSubmit there is no button; without editable there is one, but disabled.
    const { onSubmit, editable } = this.props;
    return (
      onSubmit && this.renderButton("submit", this.getLocalizedText("common-submit"), onSubmit, !editable)
    );
  }

  protected renderCancelButton(): ComponentChildren {
    const { onSubmit, onCancel } = this.props;
    // A form that can't be submitted has nothing to cancel, so its closing button says OK. It
    // calls onCancel all the same and stays enabled when the form is not editable.
    const text = this.getLocalizedText(onSubmit ? "common-cancel" : "common-ok");
    return onCancel && this.renderButton("cancel", text, onCancel);
  }

  protected renderChildren(): ComponentChildren {
    const { baseClassName, description, actions = [] } = this.props;
    return [
      description && (
        <div key="description" className={`${baseClassName}__description`}>
          {description}
        </div>
      ),
      this.renderElements(),
      <div key="buttons" className={`${baseClassName}__buttons`}>
        {actions.map((action) => this.renderAction(action))}
        {this.renderSubmitButton()}
        {this.renderCancelButton()}
      </div>,
    ];
  }

  override render(): VNode {
    const { baseClassName, variant, color, className } = this.props;
    return (
      <div
        className={classNames(
          baseClassName,
          `${baseClassName}_${variant}`,
          `${baseClassName}_${color}`,
          className,
        )}
      >
        {this.renderChildren()}
      </div>
    );
  }
}
