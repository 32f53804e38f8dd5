/*
 * Supplies the common part of a page on which the player enters a code. Edits go out as
 * notifications and come back through the method's mirrored entry, from which the field, the error
 * and the state of the buttons are derived. A method with a delivery also gets a send button, a
 * countdown and the contact that the code goes to; one without it gets the field and the check
 * button alone. A subclass has to provide the check button.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type FormButton, textOf } from "#shell/form/FieldsContainer";
import { getCodeError } from "#shell/two-factor/models";
import { resendTexts } from "#shell/two-factor/views";
import type { Delivery } from "../methods/table";
import { isChanging } from "../models";
import { TfaMethodPage } from "./MethodPage";

/** A field for the code, the button that checks it and, where codes are sent, one that asks for another. */
export abstract class TfaCodePage extends TfaMethodPage {
  protected abstract renderCheckCodeButton(): VNode;

  // What can be done

  protected get secondsToWait(): number {
    // A method without a delivery has no timer, so its wait is 0 and hasResendTime is false for
    // it.
    const { delivery } = this.method;
    return delivery ? this.state.pokerWidgetTfaSettingsTimerModel[delivery.timer.secondsLeft] : 0;
  }

  protected hasResendTime(): boolean {
    return this.secondsToWait > 0;
  }

  private isSending(): boolean {
    const { delivery } = this.method;
    return Boolean(delivery && this.data[delivery.send.flag]);
  }

  /**
   * Three things keep the page busy: a code being sent, a code being checked, and a change of the
   * settings under way. The base page shows this as the form-busy class.
   */
  protected override isBusy(): boolean {
    return this.isSending() || this.data[this.method.check.flag] || isChanging(this.data);
  }

  protected disabledFields(): boolean {
    return !this.allowEdit();
  }

  /** The code may have come before the widget was closed and opened again. */
  protected enabledCheckCode(): boolean {
    return this.allowEdit() && Boolean(this.entry.code);
  }

  /**
   * Doesn't ask whether the method sends codes at all. For one that doesn't, onSendCodeHandler
   * finds no delivery and does nothing.
   */
  protected enabledSendCode(): boolean {
    return this.allowEdit() && !this.hasResendTime();
  }

  // What the player does

  protected onCodeChange(event: Event): void {
    this.sendScopeNotification(this.method.codeChange, textOf(event));
  }

  protected onCheckCodeHandler(): void {
    this.sendScopeNotification(this.method.checkCode);
  }

  protected override onSendFormData(): void {
    // An entered code is checked first, and a new one is asked for only if there is nothing to
    // check. With an empty field and 20 seconds left on the timer neither holds, and "ok" does
    // nothing.
    if (this.enabledCheckCode()) this.onCheckCodeHandler();
    else if (this.enabledSendCode()) this.onSendCodeHandler();
  }

  // Buttons

  protected renderCheckButton(name: string, textKey: string, more?: Partial<FormButton>): VNode {
    // Sending is left out of isWorking because the send button shows it itself. The values in more
    // come last, so a subclass can replace any of the defaults.
    return this.renderMainButton(name, textKey, () => this.onCheckCodeHandler(), {
      isEnabled: this.enabledCheckCode(),
      isWorking: this.isBusy() && !this.isSending(),
      ...more,
    });
  }

  protected getSendButtonText(): string {
    // Until a first code was sent the button has its plain text; after that the text is made from
    // the seconds that are left.
    if (!this.entry.codeWasSent) return this.getLocalizedText("pw-ts-send-code");
    return this.getResendText(resendTexts("pw-ts-"), this.secondsToWait);
  }

  protected getSendButtonName(): string {
    return classNames(this.method.classNames.main, "send-code", this.entry.codeWasSent && "resend");
  }

  /** Of the button's wrapper. */
  protected getSendCodeButtonClassName(): string {
    return "";
  }

  protected renderSendCodeButton(): VNode {
    return this.renderTextButton(
      this.getSendButtonName(),
      "pw-ts-send-code",
      () => this.onSendCodeHandler(),
      {
        text: this.getSendButtonText(),
        wrapperClassName: classNames("send-code-wrapper", this.getSendCodeButtonClassName()),
        isEnabled: this.enabledSendCode(),
        isWorking: this.isSending(),
      },
    );
  }

  /**
   * For a method without a delivery the second entry is undefined and draws nothing.
   */
  protected override renderOwnButtons(): ComponentChildren {
    return [this.renderCheckCodeButton(), this.method.delivery && this.renderSendCodeButton()];
  }

  // Blocks

  protected getCodeLabelText(): string {
    return this.getLabel(`pw-ts-${this.method.name}-code-field`);
  }

  /**
   * While editing is locked the field becomes read-only, and still shows the code from the entry.
   */
  protected renderCodeInputField(): VNode {
    return this.renderCodeField(
      { className: "code", label: this.getCodeLabelText(), error: getCodeError(this.entry) },
      {
        value: this.entry.code,
        inputMode: this.method.inputMode,
        autoFocus: true,
        readOnly: this.disabledFields(),
        placeholder: this.getLocalizedText("pw-ts-code-field-placeholder"),
        onChange: (event) => this.onCodeChange(event),
      },
    );
  }

  /**
   * The contact was a read-only input on the base class; here renderSentTo draws it, so the code
   * field is the one that asks for the focus.
   */
  protected override renderContactField({ contact }: Delivery): VNode {
    const field = { className: contact.className, label: this.getLabel(contact.labelKey) };
    return this.renderSentTo(field, this.entry[contact.field]);
  }

  protected override getClassName(): string {
    return "code-step";
  }

  protected override renderFieldsComponents(): ComponentChildren {
    const { delivery } = this.method;
    return [delivery && this.renderContactField(delivery), this.renderCodeInputField()];
  }

  protected override renderContentComponents(): ComponentChildren {
    return [
      this.renderSteps(),
      this.renderDesc(),
      this.method.delivery && this.renderNote(),
      this.renderFields(),
    ];
  }
}
