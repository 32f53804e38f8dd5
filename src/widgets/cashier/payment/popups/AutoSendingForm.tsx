/*
 * Renders a payment record as a hidden HTML form and hands it to the outside pages, which do the
 * posting. With autoSending set, mounting and each later update ask for the send; otherwise
 * sendForm has to be called from outside. The outcome comes back as a word that picks onSubmit,
 * onFailure or neither.
 */
import type { ComponentChildren } from "preact";
import { createRef } from "preact";
import { classNames } from "#framework/view/classNames";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import { outsidePagesOf } from "../OutsidePages";
import type { PaymentForm } from "../records";
import { elementsOf, keepQuery } from "../rules/forms";

interface AutoSendingFormProps {
  formData?: PaymentForm | null;
  /** In place of the record's own. */
  target?: string;
  autoSending?: boolean;
  onSubmit?(): void;
  onFailure?(): void;
}

/** Posts a payment's form for the player. However often it is asked to, a record goes out once. */
export class PokerWidgetAutoSendingForm extends PokerWidgetBaseContainer<AutoSendingFormProps> {
  private readonly element = createRef<HTMLFormElement>();

  override componentDidMount(): void {
    super.componentDidMount();
    if (this.props.autoSending) this.sendForm();
  }

  /**
   * A record that arrives after mounting is sent from here, since without one render gives no form
   * and the ref is empty. Unrelated updates come through here too, so post has to recognise a
   * record it has already had.
   */
  override componentDidUpdate(): void {
    if (this.props.autoSending) this.sendForm();
  }

  sendForm(): void {
    const { formData, onSubmit, onFailure } = this.props;
    if (!formData || !this.element.current) return;
    const outcome = outsidePagesOf(this).post(formData, this.element.current);
    if (outcome === "posted") onSubmit?.();
    if (outcome === "failed") onFailure?.();
  }

  override render(): ComponentChildren {
    const { formData, className, target } = this.props;
    if (!formData) return null;
    const { action, method, enctype } = formData;
    return (
      <form
        ref={this.element}
        className={classNames("auto-sending-form", className)}
        hidden
        rel="opener"
        target={target ?? (formData.target || "_blank")}
        {...{ action, method, enctype }}
      >
        {/* An input of another type may change its value, or not be sent at all. */}
        {elementsOf(keepQuery(formData))
          .filter(isPosted)
          .map(({ name, value }, index) => (
            <input key={index} type="hidden" name={name} value={value ?? ""} />
          ))}
      </form>
    );
  }
}

/**
 * An element without a type counts as "" and is posted; one with the value null goes out as an
 * empty string.
 */
const isPosted = ({ type = "" }) => !["note", "image", "button"].includes(type);
