/*
 * Draws the page on which a player picks the operations that need a second factor and confirms the
 * pick with a code. What appears follows from two things in the screen model, whether a method is
 * set up and whether the widget is in its code step. The small predicates turn these, with the
 * request flags and the resend timer, into what is shown and which buttons work. Actions leave as
 * scope notifications and change no state here; new values come back through the mirrored models
 * and redraw the page.
 */
import type { ComponentChildren, VNode } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as TfaType from "#registry/codes/TfaType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import { getCodeError } from "#shell/two-factor/models";
import { hasMethod, isChoiceChanged, isCodeSent, type TfaOperation } from "#shell/two-factor/operations";
import { Buttons, getChoiceText, resendTexts, Spinner, TextBlock } from "#shell/two-factor/views";
import { TfaOperationsWidgetState } from "./models";

/**
 * The keys become the names under which each model's fields are found in this.state.
 */
const mirrors = {
  pokerWidgetTfaOperationsModel: mirror(ModelType.POKER_WIDGET_TFA_OPERATIONS_MODEL),
  pokerWidgetTfaOperationsScreenModel: mirror(ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL),
  pokerWidgetTfaOperationsTimerModel: mirror(ModelType.POKER_WIDGET_TFA_OPERATIONS_TIMER_MODEL),
};

/** The list of protected operations, the code that confirms a change, or the offer to set up a method first. */
export class PokerWidgetTfaOperationsContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "pw-tfa-operations";
  protected override readonly buttonClassName = "pw-ta-button";

  override models() {
    return mirrors;
  }

  /**
   * The host's confirmation arrives as an event of the screen model, not as a click, so it is
   * subscribed to apart from the buttons.
   */
  override onComponentMounted(): void {
    super.onComponentMounted();
    this.subscribeScopeModel(
      ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL,
      ModelEventType.SEND_FORM_DATA,
      () => this.onSendFormData(),
    );
  }

  protected get screen() {
    return this.state.pokerWidgetTfaOperationsScreenModel;
  }

  protected get secondsToWait(): number {
    return this.state.pokerWidgetTfaOperationsTimerModel.resendWaitTime;
  }

  // What is shown

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  /**
   * The code's sending, its check and the saving block the form alike. Loading isn't counted here,
   * as allowSpinner covers it through isReady.
   */
  protected override isBusy(): boolean {
    const data = this.state.pokerWidgetTfaOperationsModel;
    return data.sendCodeRequested || data.checkCodeRequested || data.changeTfaOperationsRequested;
  }

  /**
   * Kept apart from isBusy so that the send and verify buttons can each show their own work.
   */
  private isSending(): boolean {
    return this.state.pokerWidgetTfaOperationsModel.sendCodeRequested;
  }

  protected tfaEnabled(): boolean {
    return hasMethod(this.screen.tfaType);
  }

  protected isNoneState(): boolean {
    return this.screen.widgetState === TfaOperationsWidgetState.NONE;
  }

  protected isVerifyState(): boolean {
    return this.screen.widgetState === TfaOperationsWidgetState.VERIFY_CODE;
  }

  protected override isCodeStep(): boolean {
    return this.isVerifyState();
  }

  /**
   * Without a method there is nothing to confirm a change with, so the list gives way to the
   * offer.
   */
  protected allowList(): boolean {
    return this.tfaEnabled() && this.isNoneState();
  }

  /**
   * Compares the operations last taken from the server, in the data model, with the ticks in the
   * screen model. Ticking a box and unticking it again therefore leaves nothing to save.
   */
  protected isUpdateValue(): boolean {
    return isChoiceChanged(this.state.pokerWidgetTfaOperationsModel.tfaOperations, this.screen.operations);
  }

  protected hasResendTime(): boolean {
    return this.secondsToWait > 0;
  }

  protected canSave(): boolean {
    return this.allowList() && this.isUpdateValue() && this.allowEdit();
  }

  /**
   * Depends on the method's type: where codes aren't sent, there is no button for sending one.
   */
  protected allowSendButton(): boolean {
    return this.isVerifyState() && isCodeSent(this.screen.tfaType);
  }

  /**
   * With 20 seconds left on the timer the button stays visible but disabled; at 0 it works again,
   * provided the form may be edited.
   */
  protected canSend(): boolean {
    return this.allowSendButton() && this.allowEdit() && !this.hasResendTime();
  }

  /**
   * An empty code can't be checked; its length and form aren't looked at here.
   */
  protected canVerify(): boolean {
    return this.isVerifyState() && this.allowEdit() && Boolean(this.screen.code);
  }

  protected allowContent(): boolean {
    return this.isReady();
  }

  /**
   * An error outranks both reasons for waiting. A screen that failed before it was ready would
   * otherwise spin on without end.
   */
  protected override allowSpinner(): boolean {
    return (!this.isReady() || this.isBusy()) && !this.screen.screenError;
  }

  // What the player does

  protected onToggleOperation(operation: TfaOperation): void {
    this.sendScopeNotification(NotificationType.PW_TA_TOGGLE_OPERATION, operation);
  }

  /**
   * Saving starts with the code step. The choice itself isn't sent from here.
   */
  protected onSaveHandler(): void {
    this.sendScopeNotification(NotificationType.PW_TA_SET_VERIFY_CODE_STATE);
  }

  protected onSendHandler(): void {
    this.sendScopeNotification(NotificationType.PW_TA_SEND_CODE);
  }

  /**
   * The typed text goes out and comes back as the field's value through screen.code, so the model
   * holds the one copy.
   */
  protected onCodeChange(event: Event): void {
    this.sendScopeNotification(NotificationType.PW_TA_CODE_CHANGE, textOf(event));
  }

  protected onVerifyHandler(): void {
    this.sendScopeNotification(NotificationType.PW_TA_CHECK_CODE);
  }

  /**
   * Cancel asks for a refresh and leaves it to the receiver to give up the code step and the
   * ticks.
   */
  protected onCancelHandler(): void {
    this.sendScopeNotification(NotificationType.PW_TA_REFRESH);
  }

  protected onCloseHandler(): void {
    this.sendScopeNotification(NotificationType.PW_TA_SEND_CLOSE);
  }

  protected onTfaEnableHandler(): void {
    this.sendScopeNotification(NotificationType.PW_TA_SEND_ENABLE_TFA);
  }

  /** The host's "ok". */
  protected onSendFormData(): void {
    // The order matters in the code step, where both of the first two can hold. With a code typed
    // and no wait left, the host's confirmation checks that code instead of sending another.
    // Saving can't collide with them, as it needs the list state.
    if (this.canVerify()) this.onVerifyHandler();
    else if (this.canSend()) this.onSendHandler();
    else if (this.canSave()) this.onSaveHandler();
  }

  // Fields

  protected renderOperation(operation: TfaOperation, index: number): VNode {
    // The tick comes from the screen model, so a box changes when the toggle has reached that
    // model. Focus goes to the first box alone.
    const box = {
      checked: this.screen.operations[operation],
      autoFocus: index === 0,
      onTouchTap: () => this.onToggleOperation(operation),
    };
    const label = this.getLocalizedText(`pw-ta-field-${operation}`);
    return this.renderCheckBox(label, box, "field-block checkbox-field");
  }

  /**
   * The description is built from the stored operations, not the ticked ones, so it tells what is
   * in force while the player is still choosing.
   */
  protected renderList(): ComponentChildren {
    return [
      <TextBlock
        name="desc"
        text={getChoiceText(this, "pw-ta-", this.state.pokerWidgetTfaOperationsModel.tfaOperations)}
      />,
      <div className="fields choices">
        {this.screen.allowedOperations.map((operation, index) => this.renderOperation(operation, index))}
      </div>,
      <TextBlock name="note" text={this.getLocalizedText("pw-ta-note")} />,
    ];
  }

  /**
   * The description tells whether the code was sent or comes from an app. A code by email gets the
   * full keyboard, other types the numeric one.
   */
  protected renderCodeStep(): ComponentChildren {
    const { code, tfaType } = this.screen;
    const label = this.getLocalizedText("pw-ta-label-format", {
      0: this.getLocalizedText("pw-ta-code-field"),
    });
    const description = isCodeSent(tfaType) ? "pw-ta-sent-code-desc" : "pw-ta-app-code-desc";
    return [
      <TextBlock name="desc" text={this.getLocalizedText(description)} />,
      <div className="fields">
        {this.renderCodeField(
          { className: "code", label, error: getCodeError(this.screen) },
          {
            value: code,
            autoFocus: true,
            inputMode: tfaType === TfaType.EMAIL ? "text" : "numeric",
            onChange: (event) => this.onCodeChange(event),
          },
        )}
      </div>,
    ];
  }

  protected renderOffer(): VNode {
    return <TextBlock name="desc" text={this.getLocalizedText("pw-ta-tfa-enable-desc")} />;
  }

  // Buttons

  protected renderEnableButton(): VNode {
    return this.renderTextButton("enable-tfa-button", "pw-ta-tfa-enable", () => this.onTfaEnableHandler(), {
      isMain: true,
    });
  }

  protected renderSaveButton(): VNode {
    return this.renderTextButton("save-button", "pw-ta-save", () => this.onSaveHandler(), {
      isEnabled: this.canSave(),
      isMain: true,
    });
  }

  /**
   * Before the first code the button offers to send one. Afterwards its text depends on the
   * seconds left until another may be asked for.
   */
  protected getSendButtonText(): string {
    if (!this.screen.codeWasSent) return this.getLocalizedText("pw-ta-send-code");
    return this.getResendText(resendTexts("pw-ta-"), this.secondsToWait);
  }

  protected renderSendButton(): VNode {
    return this.renderTextButton("send-button", "pw-ta-send-code", () => this.onSendHandler(), {
      text: this.getSendButtonText(),
      wrapperClassName: "send-code-wrapper",
      isEnabled: this.canSend(),
      isWorking: this.isSending(),
    });
  }

  /**
   * Checking and saving both show as work on this button, because the code step is still open
   * while the confirmed choice is saved. Sending shows on the other button.
   */
  protected renderVerifyButton(): VNode {
    return this.renderTextButton("verify-button", "pw-ta-verify", () => this.onVerifyHandler(), {
      isEnabled: this.canVerify(),
      isMain: true,
      isWorking: this.isBusy() && !this.isSending(),
    });
  }

  /** A page is closed by the host. */
  protected renderLeaveButton(): VNode | false {
    // A popup has its close button in every state and so gets no cancel button. Elsewhere cancel
    // appears in the code step, and the list has no button for leaving.
    if (this.isPopup())
      return this.renderTextButton("close-button", "pw-ta-close", () => this.onCloseHandler());
    return (
      this.isVerifyState() &&
      this.renderTextButton("cancel-button", "pw-ta-cancel", () => this.onCancelHandler())
    );
  }

  /**
   * With a sent code a page shows verify, send and cancel; in the list state it shows save alone,
   * or the offer's button when no method is set up.
   */
  protected renderButtons(): VNode {
    return (
      <Buttons>
        {!this.tfaEnabled() && this.renderEnableButton()}
        {this.allowList() && this.renderSaveButton()}
        {this.isVerifyState() && this.renderVerifyButton()}
        {this.allowSendButton() && this.renderSendButton()}
        {this.renderLeaveButton()}
      </Buttons>
    );
  }

  // The page

  protected override getClassName(): string {
    // The state's number ends up in a class name, so styles can tell the list from the code step.
    return classNames(super.getClassName(), "two-factor", `state-${this.screen.widgetState}`);
  }

  protected getTitleText(): string {
    return this.getLocalizedText("pw-ta-title");
  }

  protected override renderSpinner(): VNode {
    return <Spinner />;
  }

  /**
   * Nothing is drawn before the screen is ready, since the type isn't known by then and the offer
   * could flash up for a player who has a method.
   */
  protected renderForm(): ComponentChildren {
    if (!this.allowContent()) return null;
    return [
      <h1 className="title">{this.getTitleText()}</h1>,
      !this.tfaEnabled() && this.renderOffer(),
      this.allowList() && this.renderList(),
      this.isVerifyState() && this.renderCodeStep(),
      this.renderButtons(),
    ];
  }
}
