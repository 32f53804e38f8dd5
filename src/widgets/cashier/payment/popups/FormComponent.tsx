/*
 * Draws the elements of a payment form with a row of buttons under them. Values and errors come in
 * with the elements, and changes and taps go out through callbacks, so the owner has to pass new
 * props before a change shows. For each element renderElement decides whether it is drawn and
 * wraps it as a field, while renderControl picks what stands inside.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import { textOf } from "#shell/form/FieldsContainer";
import { CopyingFieldsContainer } from "../CopyingFields";
import type { PaymentFormElement } from "../records";
import { listOptions } from "../rules/fields";

interface FormProps {
  elements?: PaymentFormElement[];
  editable?: boolean;
  description?: string;
  actions?: { name: string; label?: string; handler(): void }[];
  /**
   * Only a select calls this; a text is there for reading and copying.
   */
  onElementValueChange?(name: string, value: string): void;
  onSubmit?(): void;
  onCancel?(): void;
}

/** The body of a payment's form: things to read, to copy and to choose from. */
export class PokerWidgetsFormComponent extends CopyingFieldsContainer<FormProps> {
  static override defaultProps = {
    ...CopyingFieldsContainer.defaultProps,
    baseClassName: "PokerWidgetsFormComponent",
    variant: "default",
    editable: true,
  };

  /**
   * An omitted editable becomes true through defaultProps, so the form is busy only when a falsy
   * one is passed.
   */
  protected override isBusy(): boolean {
    return !this.props.editable;
  }

  /**
   * renderElement lets four types through, so what passes the tests for note, image and select is
   * a text. It is drawn whole, with an optional copy button, and not as an input.
   */
  private renderControl({
    type,
    name,
    value,
    copy_button,
    multiOptions = {},
    src,
  }: PaymentFormElement): ComponentChildren {
    const { baseClassName, onElementValueChange } = this.props;
    const control = { value: value ?? "", tabIndex: 0, readOnly: !this.allowEdit() };
    if (type === "note") return <div className="note">{value}</div>;
    // The picture may stand in src or in value. An empty src counts as none, hence || and not ??.
    if (type === "image") return this.renderPicture(src || value || "");
    // The list holds option keys and shows their texts: for an option "a" with the text "First"
    // the item is "a" and the player reads "First". A key without a text shows as empty.
    if (type === "select") {
      const Select = this.getPrototypeComponent(BaseContainerType.SelectField_deprecated);
      return (
        <Select
          {...control}
          items={listOptions(multiOptions).map(([key]) => key)}
          formatItemText={(key) => multiOptions[String(key)] ?? ""}
          onChange={(event) => onElementValueChange?.(name, textOf(event))}
        />
      );
    }
    return [
      this.renderWholeText(value ?? ""),
      copy_button && this.renderCopyButton(`${baseClassName}__copy_button`),
    ];
  }

  protected renderElement(element: PaymentFormElement): ComponentChildren {
    const { type = "", name, label, required, errors, copy_button } = element;
    const isControl = type === "text" || type === "select";
    // Buttons stop here, since the owner passes them as actions, and so does an element without a
    // type.
    if (!isControl && type !== "image" && type !== "note") return null;
    const className = classNames(
      `${this.props.baseClassName}__element_block ${type}_element`,
      name,
      errors?.[0] && "has_error",
      !this.allowEdit() && "not_editable",
      copy_button && "has_copy_button",
    );
    const field = {
      className,
      label,
      isGroup: !isControl,
      requiredMark: required ? " * " : undefined,
      error: errors?.[0],
      errorClassName: `${this.props.baseClassName}__error`,
    };
    return this.renderField(field, this.renderControl(element));
  }

  /**
   * Without onSubmit there is nothing to cancel, so the closing button reads as OK. Only submit is
   * disabled while editing isn't allowed; the actions get no isEnabled.
   */
  protected renderButtons(): VNode {
    const { baseClassName, actions = [], onSubmit, onCancel } = this.props;
    const button = (className: string, text: string | undefined, onTap: () => void, more?: object) =>
      this.renderButton({
        className,
        text,
        onTap,
        wrapperClassName: `${baseClassName}__button_wrapper ${className}`,
        ...more,
      });
    return (
      <div className={`${baseClassName}__buttons buttons-holder`}>
        {actions.map(({ name, label, handler }) => button(name, label, handler))}
        {onSubmit &&
          button("submit", this.getLocalizedText("common-submit"), onSubmit, {
            isMain: true,
            isEnabled: this.allowEdit(),
          })}
        {onCancel &&
          button("cancel", this.getLocalizedText(onSubmit ? "common-cancel" : "common-ok"), onCancel)}
      </div>
    );
  }

  override render(): VNode {
    const { baseClassName, className, variant, description, elements = [] } = this.props;
    return (
      <div className={classNames(baseClassName, className, `${baseClassName}_${variant}`, "payment-fields")}>
        {description && <div className={`${baseClassName}__description description`}>{description}</div>}
        <div className={`${baseClassName}__elements`}>
          {elements.map((element) => this.renderElement(element))}
        </div>
        {this.renderButtons()}
      </div>
    );
  }
}
