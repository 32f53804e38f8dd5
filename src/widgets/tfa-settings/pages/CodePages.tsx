/*
 * Holds the pages on which a code is entered: to switch a method on, to switch it off, and to
 * confirm changed operations. The abstract class derives the field and the buttons from the method
 * and its mirrored entry, and the subclasses change the label, the classes or the rule for when a
 * code may be checked. Buttons are built as FormButton values rather than drawn nodes, so a
 * subclass can take one from super and adjust it. Player input leaves as notifications and returns
 * through the state.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type FormButton, textOf } from "#shell/form/FieldsContainer";
import { getCodeError } from "#shell/two-factor/models";
import { pressFirstEnabled, resendTexts } from "#shell/two-factor/views";
import { app, type Delivery, methodOfType, type TfaMethod } from "../methods/table";
import { isChanging } from "../models";
import type { PageButton } from "./BasePage";
import { TfaMethodPage } from "./MethodPage";

/** A field for the code, the button that checks it and, where codes are sent, one that asks for another. */
abstract class TfaCodePage extends TfaMethodPage {
  protected abstract getCheckButton(): FormButton;

  protected get secondsToWait(): number {
    const { delivery } = this.method;
    // Methods that send no codes have no timer, and a wait of 0 never holds anything back.
    return delivery ? this.state.pokerWidgetTfaSettingsTimerModel[delivery.timer.secondsLeft] : 0;
  }

  protected override allowSpinner(): boolean {
    const { check, delivery } = this.method;
    const isSending = Boolean(delivery && this.data[delivery.send.flag]);
    return isSending || this.data[check.flag] || isChanging(this.data);
  }

  protected enabledCheckCode(): boolean {
    const { code, codeWasSent } = this.entry;
    // Where codes are sent, one must have been sent before a check makes sense; without a delivery
    // the code alone is enough. An empty code is refused in both cases.
    return this.allowEdit() && Boolean(code) && (codeWasSent || !this.method.delivery);
  }

  protected checkButton(className: string, textKey: string): FormButton {
    // The code isn't passed along, because every edit has already been reported by the codeChange
    // notification.
    const check = () => this.sendScopeNotification(this.method.checkCode);
    return this.mainButton(className, textKey, check, this.enabledCheckCode());
  }

  protected getSendButtonText(): string {
    if (!this.entry.codeWasSent) return this.getLocalizedText("pw-ts-send-code");
    return this.getResendText(resendTexts("pw-ts-"), this.secondsToWait);
  }

  protected getSendCodeClassName(): string {
    return classNames(this.method.classNames.main, "send-code", this.entry.codeWasSent && "resend");
  }

  /**
   * The button is off while the countdown runs: at 1 second it still refuses, at 0 it can be
   * pressed if editing is allowed. The delivery is a parameter, so this can't be called for a
   * method without one.
   */
  protected getSendCodeButton({ sendCode }: Delivery): FormButton {
    return this.button(
      this.getSendCodeClassName(),
      "pw-ts-send-code",
      () => this.sendScopeNotification(sendCode),
      {
        text: this.getSendButtonText(),
        wrapperClassName: "send-code-wrapper",
        isEnabled: this.allowEdit() && this.secondsToWait <= 0,
      },
    );
  }

  /**
   * A method without a delivery leaves false in the second place, which PageButton has to permit.
   */
  protected override getActions(): PageButton[] {
    const { delivery } = this.method;
    return [this.getCheckButton(), delivery ? this.getSendCodeButton(delivery) : false];
  }

  protected getCodeLabelText(): string {
    return this.getLabel(`pw-ts-${this.method.name}-code-field`);
  }

  protected renderCodeInputField(): VNode {
    const { codeChange, inputMode } = this.method;
    return this.renderCodeField(
      { className: "code", label: this.getCodeLabelText(), error: getCodeError(this.entry) },
      {
        value: this.entry.code,
        inputMode,
        autoFocus: true,
        // A disabled field would lose the focus, and a phone its keyboard.
        disable: false,
        readOnly: !this.allowEdit(),
        placeholder: this.getLocalizedText("pw-ts-code-field-placeholder"),
        // The value shown is the entry's, not the input's own, so the notification must go out on
        // each change for the typed text to last.
        onChange: (event) => this.sendScopeNotification(codeChange, textOf(event)),
      },
    );
  }

  protected override renderFieldsComponents(): ComponentChildren {
    return this.renderCodeInputField();
  }

  protected override renderContentComponents(): ComponentChildren {
    return [
      this.renderSteps(),
      this.renderDesc(),
      this.renderFields(),
      this.method.delivery && this.renderNote(),
    ];
  }
}

/** The second step of switching on a method whose codes are sent. */
export class TfaEnableCodePage extends TfaCodePage {
  /** Skins lay the buttons out anew while one of them counts down. */
  private whileWaiting(button: FormButton, mark: "resendWaiting" | "besideWaiting"): FormButton {
    // Outside the countdown this is false and adds no class. The two marks keep the resend button
    // apart from the buttons beside it.
    const className = this.secondsToWait > 0 && this.method.classNames[mark];
    // Returns a copy, so the button handed in keeps its own class, and the new wrapper class is
    // added to the old one instead of replacing it.
    return { ...button, wrapperClassName: classNames(button.wrapperClassName, className) };
  }

  protected getCheckButton(): FormButton {
    const button = this.checkButton("check-code", `pw-ts-${this.method.name}-check-code-button`);
    return this.whileWaiting(button, "besideWaiting");
  }

  protected override getSendCodeButton(delivery: Delivery): FormButton {
    return this.whileWaiting(super.getSendCodeButton(delivery), "resendWaiting");
  }

  /**
   * Cancel is marked like the check button, since both stand beside the one that counts down.
   */
  protected override getCancelButton(): FormButton {
    return this.whileWaiting(super.getCancelButton(), "besideWaiting");
  }
}

/** The app's first code shows that it has learnt the account, and switches it on. */
export class PokerWidgetTfaEnableGoogleCompletePageContainer extends TfaCodePage {
  protected getCheckButton(): FormButton {
    return this.checkButton("enable-tfa", "pw-ts-enable-google-authentication");
  }

  /**
   * The step back goes in front of whatever buttons the base class gives.
   */
  protected override getButtons(): PageButton[] {
    return [this.getStepButton("prev"), ...super.getButtons()];
  }
}

/** A valid code switches the method off. */
export class TfaDisableCodePage extends TfaCodePage {
  /** For the app it is the operator who judges an empty field. */
  protected override enabledCheckCode(): boolean {
    // With a delivery the inherited rule holds: a code was sent and the field isn't empty. Without
    // one an empty field can be submitted too, as long as editing is allowed.
    return this.method.delivery ? super.enabledCheckCode() : this.allowEdit();
  }

  protected getCheckButton(): FormButton {
    return this.checkButton("disable-tfa", `pw-ts-disable-${this.method.name}-auth-button`);
  }
}

/** A code of the player's method confirms the changed operations. None is sent unasked. */
export class PokerWidgetTfaOperationsVerifyCodePageContainer extends TfaCodePage {
  /**
   * Takes the method from the account's current type and not from the page id, as the other pages
   * do. Inherited code that reads this.method follows this choice. An unknown type falls back to
   * app so that the page can still be drawn.
   */
  protected override get method(): TfaMethod {
    return methodOfType(this.data.tfaType) ?? app;
  }

  /** The code of a method that this widget doesn't know can't be checked here. */
  protected override allowEdit(): boolean {
    // Catches that fallback: for an unknown type the method is app, its type differs from the
    // account's, and the field and both buttons are locked.
    return super.allowEdit() && this.method.type === this.data.tfaType;
  }

  /**
   * Drops the condition that a code was sent, so a code can be checked even if the entry has no
   * record of one being sent.
   */
  protected override enabledCheckCode(): boolean {
    return this.allowEdit() && Boolean(this.entry.code);
  }

  protected getCheckButton(): FormButton {
    return this.checkButton("verify-button", "pw-ts-verify");
  }

  protected override getSendCodeClassName(): string {
    return "send-code-button";
  }

  protected override onSendFormData(): void {
    // Only the check button is handed over, so the host's "ok" can't ask for a code to be sent.
    pressFirstEnabled(this.getCheckButton());
  }

  /**
   * Returns to the general title, because the inherited one would speak of switching a method on
   * or off.
   */
  protected override getTitleText(): string {
    return this.getLocalizedText("pw-ts-title");
  }

  protected override getDescText(): string {
    return this.getLocalizedText(this.method.delivery ? "pw-ts-ask-code-desc" : "pw-ts-app-code-desc");
  }

  protected override getCodeLabelText(): string {
    return this.getLabel("pw-ts-code-field");
  }

  /**
   * The contact is shown above the field for methods that send codes, since this page has no
   * earlier step that showed it.
   */
  protected override renderFieldsComponents(): ComponentChildren {
    const { delivery } = this.method;
    return [delivery && this.renderContactField(delivery), this.renderCodeInputField()];
  }

  /**
   * Leaves out the steps and the note, as confirming an operation belongs to no flow of pages.
   */
  protected override renderContentComponents(): ComponentChildren {
    return [this.renderDesc(), this.renderFields()];
  }
}
