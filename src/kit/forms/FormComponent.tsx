/*
 * Draws a whole form, its fields above its buttons, from props; the state holds just which
 * passwords are readable. On each render the props are merged into one description per listed
 * field, and createFormField picks the drawing step by the field's type, with an input for a type
 * that no other test claims. A change goes the other way: the control calls a handler bound to its
 * field's name, and the owner hears of it through handlerFormFieldChange. Nothing is stored here,
 * so a new value comes back through the next fieldValues. The drawing steps themselves come from
 * withFormFields, for which this class acts as its own owner.
 */
import type { ComponentChildren, VNode } from "preact";
import { bindCache, removeBindCache } from "#framework/bindCache";
import type { TextArguments } from "#framework/FacadeAccess";
import { withScope } from "#framework/ScopeAccess";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as FieldType from "#registry/codes/FieldType";
import * as ParamType from "#registry/ParamType";
import type { DrawnField } from "../logic/formFields";
import { getPasswordIcon, viewPasswordLook } from "./PasswordInput";
import { type ButtonOptions, type FormOwner, withFormFields } from "./withFormFields";
import "./FormComponent.css";

export interface FieldChange {
  /** The field's name. */
  key: string;
  /** A check box gives the event of its tap: its owner turns the value around. */
  value: unknown;
  event?: Event;
}

export interface FormButton {
  text?: string;
  handler?: () => void;
  className?: string;
  opt?: ButtonOptions;
}

export interface FormComponentProps {
  /** The names of the fields in their order. */
  fieldList?: string[];
  /**
   * Descriptions by field name. Their value, error, showError and handler have no effect, because
   * generateFormParameters sets these after them.
   */
  fieldParameters?: Record<string, Partial<DrawnField> | undefined>;
  fieldValues?: Record<string, unknown>;
  /**
   * A string is the error of the field itself; for a group, an object holds the errors of its
   * items by name.
   */
  fieldErrors?: Record<string, DrawnField["error"]>;
  showError?: boolean;
  /**
   * Without a handler the form is still drawn, and changes are dropped.
   */
  handlerFormFieldChange?: ((change: FieldChange) => void) | null;
  buttonsList?: (FormButton | null)[];
  useScroll?: boolean;
  scopeName?: string;
}

interface FormComponentState {
  /** The passwords that can be read, by their fields' keys. */
  showPasswords: Record<string, boolean>;
}

type Fields = Record<string, DrawnField>;

/** A form that is drawn from its owner's data and keeps none itself. */
export class FormComponent extends withFormFields(
  withScope(BaseComponent<FormComponentProps, FormComponentState>),
) {
  static override defaultProps = {
    ...BaseComponent.defaultProps,
    t: ContainerType.FORM_COMPONENT,
    baseClassName: "FormComponent",
    variant: "default",
    color: "dark",
  };

  override state: FormComponentState = { showPasswords: {} };

  /**
   * Pairs with the bindCache calls in generateFormParameters and renderViewPassword, which are
   * made in the name of this form.
   */
  override onComponentUnmounting(): void {
    removeBindCache(this);
  }

  /**
   * Falls back to the key when there is no localization model or it has no text. An empty text
   * counts as a text and stays empty.
   */
  override getLocalizedText(key: string, args?: TextArguments): string {
    return this.getLocalizationModel()?.getLocalizedText(key, args) ?? key;
  }

  override getScopeName(): string {
    return this.props.scopeName ?? "";
  }

  protected getOwner(): FormOwner {
    return this;
  }

  /**
   * A field may bring its own stem. Otherwise the form's is used, so by default a field's frame
   * has the class FormComponent__form_field.
   */
  protected override getStem({ baseClassName = this.props.baseClassName }: DrawnField): string {
    return baseClassName ?? "";
  }

  // Fields

  private changeField(key: string, value: unknown, event?: Event): void {
    // The key is bound beforehand, and the control adds the rest. An input gives its text and the
    // event; a check box gives just its event, which therefore lands in value.
    this.props.handlerFormFieldChange?.({ key, value, event });
  }

  /** The listed fields, each with its value, its error and its handler. */
  protected generateFormParameters(): Fields {
    const {
      fieldList = [],
      fieldParameters = {},
      fieldValues = {},
      fieldErrors = {},
      showError = false,
    } = this.props;
    // The order of the spread matters: parameters may replace the name, but not what follows them.
    // The || turns every falsy value into "", so a value of 0 leaves an input empty, while for a
    // check box "" still reads as unchecked.
    const describe = (name: string): DrawnField => ({
      name,
      ...fieldParameters[name],
      value: fieldValues[name] || "",
      error: fieldErrors[name] || "",
      showError,
      handler: bindCache(this, this.changeField, name),
    });
    // Keyed by the listed names, by which renderFields looks them up, even where the parameters
    // give a field another name.
    return Object.fromEntries(fieldList.map((name) => [name, describe(name)]));
  }

  protected isCheckBox({ type }: DrawnField): boolean {
    return type === FieldType.BOOLEAN || type === FieldType.CHECKBOX;
  }

  protected isArray({ type }: DrawnField): boolean {
    return type === FieldType.ARRAY;
  }

  protected isImage({ type }: DrawnField): boolean {
    return type === FieldType.IMAGE;
  }

  protected isText({ type }: DrawnField): boolean {
    return type === FieldType.TEXT;
  }

  protected createFormField(fields: Fields, name: string): VNode | null {
    const field = fields[name];
    // Null draws nothing, so a listed name may be hidden without being taken off the list.
    if (!field || field.hidden) return null;
    if (this.isCheckBox(field)) return this.renderCheckBoxField(field);
    if (this.isSelectBox(field)) return this.renderSelectBox(field);
    if (this.isArray(field)) return this.renderItemChildren(field);
    if (this.isImage(field)) return this.renderImage(field);
    if (this.isText(field)) return this.renderText(field);
    // The button for passwords travels inside the description, since renderInput passes nothing
    // else on to renderInputControl.
    return this.renderInput({ ...field, afterContent: this.getAfterInputComponent(field) });
  }

  protected renderCheckBoxField(field: DrawnField): VNode {
    const { value, handler, variant = "checkbox", autoFocus, disabled, tabIndex = 0 } = field;
    const checkbox = this.createContainerByPrototype(ContainerType.CHECKBOX, {
      className: classNames(`${this.getStem(field)}__form_checkbox`, field.className),
      checked: Boolean(value),
      onTouchTap: handler,
      ...{ variant, autoFocus, disabled, tabIndex },
      ...this.getTheme(field),
    });
    // The label toggles the box too, so it gets the same handler. A disabled field must withhold
    // it here, or a tap on the label would still report a change.
    const labelHandler = disabled ? undefined : handler;
    // These options win over what renderLabelled takes from the field, so the empty error keeps a
    // check box from showing one.
    return this.renderLabelled(field, checkbox, {
      className: "checkbox_form_field",
      error: "",
      labelHandler,
    });
  }

  protected renderImage(field: DrawnField): VNode {
    const image = this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      className: classNames(`${this.getStem(field)}__${this.getFieldKey(field)}`, field.className),
      src: field.imageUrl ?? "",
    });
    const className = classNames("image_form_field", field.className);
    // An image has no label unless its description asks for one. The mark must be null rather than
    // left out: undefined would bring back the default mark of a required field.
    return this.renderLabelled({ ...field, useLabel: field.useLabel ?? false }, image, { className }, null);
  }

  protected renderText(field: DrawnField): VNode {
    const className = classNames("input_form_field", field.className);
    return this.renderLabelled(field, <div className="value_text">{field.value as string}</div>, {
      className,
    });
  }

  /**
   * Takes no argument, so the mark has the form's common text whatever requiredText renderLabelled
   * passes.
   */
  override renderRequiredText(): VNode {
    return super.renderRequiredText(this.getLocalizedText("common-required"));
  }

  // Groups

  /** A group's value and its error hold those of its fields by name. */
  protected createItemParameters(group: DrawnField, item: DrawnField): DrawnField {
    // For a group valued { city: "Riga" }, the item named city gets "Riga", and an item that the
    // group doesn't know gets "".
    const values = (group.value || {}) as Record<string, unknown>;
    // A string is the error of the group itself and is shown in its frame, so the items get none
    // of it.
    const errors = (typeof group.error === "object" && group.error) || {};
    return {
      showError: group.showError,
      ...item,
      value: values[item.name] || "",
      error: errors[item.name] || "",
    };
  }

  /**
   * Wraps the item in a record of one, so that it goes through the same choice by type as a listed
   * field. An item may thus be a group itself, with its own value and errors nested one level
   * deeper.
   */
  protected createItemControl(group: DrawnField, item: DrawnField): VNode | null {
    return this.createFormField({ [item.name]: this.createItemParameters(group, item) }, item.name);
  }

  protected getItemControls(group: DrawnField): ComponentChildren {
    return ((group.items ?? []) as DrawnField[]).map((item) => this.createItemControl(group, item));
  }

  protected renderItemChildren(group: DrawnField): VNode {
    return this.renderLabelled(group, this.getItemControls(group), { className: "group_form_field" });
  }

  // Passwords

  protected showViewPassword({ type, showViewPassword = true }: DrawnField): boolean {
    // All three must hold: the field is a password, its description doesn't refuse the button, and
    // the parameter turns such buttons on.
    return (
      type === FieldType.PASSWORD &&
      showViewPassword &&
      Boolean(this.getParam(ParamType.useViewPasswordButton))
    );
  }

  /**
   * Asks for the button first: a field that loses its button is masked again, even if the state
   * still marks it as shown.
   */
  private isPasswordShown(field: DrawnField): boolean {
    return this.showViewPassword(field) && Boolean(this.state.showPasswords[this.getFieldKey(field)]);
  }

  /**
   * Works from the previous state, so that quick taps each count, and copies the other fields'
   * entries. A key that isn't there yet counts as hidden, so the first tap shows the password.
   */
  private togglePassword(key: string): void {
    this.setState(({ showPasswords }) => ({
      showPasswords: { ...showPasswords, [key]: !showPasswords[key] },
    }));
  }

  /**
   * The inherited renderInputControl asks this method for the type, so unmasking a password needs
   * no other change to the input.
   */
  override getTypeInputField(field: DrawnField): string {
    return this.isPasswordShown(field) ? "text" : super.getTypeInputField(field);
  }

  protected getViewPasswordIcon(field: DrawnField) {
    return getPasswordIcon(this.isPasswordShown(field));
  }

  protected renderViewPassword(field: DrawnField): VNode {
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      className: `${this.props.baseClassName}__view-password`,
      ...viewPasswordLook,
      label: this.getLocalizedText("common-show-password"),
      icon: this.getViewPasswordIcon(field),
      onTouchTap: bindCache(this, this.togglePassword, this.getFieldKey(field)),
    });
  }

  /**
   * Gives false when there is no button, which renderInputControl takes as nothing to add.
   */
  protected getAfterInputComponent(field: DrawnField): ComponentChildren {
    return this.showViewPassword(field) && this.renderViewPassword(field);
  }

  /**
   * The wrapper goes round the input alone; renderInput then puts the label and error frame round
   * both.
   */
  protected override renderInputControl(field: DrawnField): VNode {
    const input = super.renderInputControl(field);
    if (!field.afterContent) return input;
    return (
      <div className="password-input">
        {input}
        {field.afterContent}
      </div>
    );
  }

  // Blocks

  protected showFields(): boolean {
    // Must be a real boolean: renderContent joins it with &&, and a length of 0 would be drawn as
    // the text "0".
    return Boolean(this.props.fieldList?.length);
  }

  protected renderFields(): VNode {
    const { baseClassName, fieldList = [] } = this.props;
    const fields = this.generateFormParameters();
    return (
      <div className={`${baseClassName}__fields`}>
        {fieldList.map((name) => this.createFormField(fields, name))}
      </div>
    );
  }

  /**
   * Nulls have to go before createFormButton, which takes each entry apart and would throw on one.
   */
  protected getButtonsList(): FormButton[] {
    return this.props.buttonsList?.filter((button) => button !== null) ?? [];
  }

  protected showButtons(): boolean {
    return this.getButtonsList().length > 0;
  }

  protected createFormButton({ text, handler, className, opt }: FormButton): VNode {
    return this.renderButton(
      text,
      handler,
      classNames(`${this.props.baseClassName}__buttons_button`, className),
      opt,
    );
  }

  /**
   * A button has a key just when its opt gives one; the others are told apart by their place in
   * the list.
   */
  protected renderButtons(): VNode {
    const buttons = this.getButtonsList().map((button) => this.createFormButton(button));
    return <div className={`${this.props.baseClassName}__buttons`}>{buttons}</div>;
  }

  protected renderContent(): VNode {
    return (
      <div className={`${this.props.baseClassName}__content`}>
        {this.showFields() && this.renderFields()}
        {this.showButtons() && this.renderButtons()}
      </div>
    );
  }

  protected wrapInScroll(content: VNode): VNode {
    return this.createContainerByPrototype(BaseContainerType.ScrollPanel, {}, content);
  }

  protected getClassName(): string {
    return rootClassNames(this.props);
  }

  override render(): VNode {
    // The scroll panel goes inside the root element, which keeps the root's class names outermost
    // in both cases.
    const content = this.renderContent();
    return (
      <div className={this.getClassName()}>{this.props.useScroll ? this.wrapInScroll(content) : content}</div>
    );
  }
}
