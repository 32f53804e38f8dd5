/*
 * Draws the activation screen from three mirrored models: the screen's state, the requests under
 * way and the resend wait. The small allow and enable methods turn that state into what is shown
 * and what can be pressed, and renderForm puts the pieces together. Nothing is changed here:
 * typing and pressing send notifications, and new model values bring the next drawing. Activation
 * by e-mail offers a resend, while the other kind goes from sending a code to entering it and on
 * to completion.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { mirror } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { type FormButton, textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import { UserActivationScreenState, UserActivationType } from "./models";

const mirrors = {
  pokerWidgetUserActivationScreenModel: mirror(ModelType.POKER_WIDGET_USER_ACTIVATION_SCREEN_MODEL),
  pokerWidgetUserActivationModel: mirror(ModelType.POKER_WIDGET_USER_ACTIVATION_MODEL),
  pokerWidgetUserActivationTimerModel: mirror(ModelType.POKER_WIDGET_USER_ACTIVATION_TIMER_MODEL),
};

const resendTexts = {
  resend: "pw-user-act-resend-code",
  waitTime: "pw-user-act-resend-wait-time",
  template: "pw-user-act-resend-button-wait-template",
};

/** The step that the player is in; until the kind of activation is known, only a way out. */
export class PokerWidgetUserActivationContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "poker-widget-user-activation";
  protected override readonly buttonClassName = "poker-widget-user-activation-button";

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetUserActivationScreenModel;
  }

  protected get resendWaitTime(): number {
    return this.state.pokerWidgetUserActivationTimerModel.resendWaitTime;
  }

  // What is shown

  protected isByEmail(): boolean {
    return this.screen.activationType === UserActivationType.EMAIL;
  }

  protected isComplete(): boolean {
    return this.screen.screenState === UserActivationScreenState.ACTIVATION_COMPLETE;
  }

  /**
   * As long as the type is unset, renderForm can't tell which flow applies and shows the close
   * button alone.
   */
  protected allowContent(): boolean {
    return Boolean(this.screen.activationType);
  }

  /**
   * Any one of the three requests is enough, and allowSpinner() shows the spinner for it even on a
   * screen that is ready.
   */
  protected override isBusy(): boolean {
    const { sendCodeRequested, resendEmailRequested, validateCodeRequested } =
      this.state.pokerWidgetUserActivationModel;
    return sendCodeRequested || resendEmailRequested || validateCodeRequested;
  }

  protected override allowSpinner(): boolean {
    return !this.screen.screenReady || this.isBusy();
  }

  protected showTitle(): boolean {
    return !this.getScopeParam(ParamType.hideTitle);
  }

  protected allowDescription(): boolean {
    return !this.isComplete();
  }

  /**
   * Tells the base class which step takes a code, so this must agree with the state in which
   * renderFields() draws the field.
   */
  protected override isCodeStep(): boolean {
    return this.allowValidateCodeFields();
  }

  protected allowValidateCodeFields(): boolean {
    return this.screen.screenState === UserActivationScreenState.VALIDATE_CODE;
  }

  protected allowSendFormButton(): boolean {
    return !this.isByEmail();
  }

  /**
   * For a player who already holds a code: it is offered only before the code step, as the field
   * is on screen from then on.
   */
  protected allowHaveCodeButton(): boolean {
    return !this.isByEmail() && this.screen.screenState === UserActivationScreenState.SEND_CODE;
  }

  protected allowCancelRequestButton(): boolean {
    return !this.isByEmail();
  }

  protected allowResendEmailButton(): boolean {
    return this.isByEmail();
  }

  protected allowCloseButton(): boolean {
    return true;
  }

  // What may be done

  protected hasResendTime(): boolean {
    return this.resendWaitTime > 0;
  }

  protected enableClose(): boolean {
    return true;
  }

  /**
   * The wait counts only in the code step, where this button sends again. With 12 seconds left
   * there it is disabled, and at 0 it works; in the sending step a remaining wait doesn't block
   * it. A code being validated or a completed activation blocks it in any step.
   */
  protected enableSendCodes(): boolean {
    const isWaiting = this.allowValidateCodeFields() && this.hasResendTime();
    return (
      !isWaiting && !this.state.pokerWidgetUserActivationModel.validateCodeRequested && !this.isComplete()
    );
  }

  protected enableResend(): boolean {
    return this.screen.screenReady && !this.state.pokerWidgetUserActivationModel.resendEmailRequested;
  }

  protected enableCancelRequest(): boolean {
    return this.allowValidateCodeFields();
  }

  /**
   * An empty code can't be confirmed. Its form isn't checked here, so a code of one character
   * already enables the button.
   */
  protected enableConfirm(): boolean {
    return Boolean(this.screen.phoneCode) && !this.isComplete();
  }

  // The code

  protected renderValidateCodeInputField(): VNode {
    const label = this.getLocalizedText("pw-user-act-field-label-format", {
      0: this.getLocalizedText("pw-user-act-field-phoneCode"),
    });
    // The typed value goes to the model by notification and comes back through the mirror as
    // phoneCode. The key says which field has changed and must match the model's name for it.
    const onChange = (event: Event) =>
      this.sendScopeNotification(NotificationType.WA_USER_ACT_CHANGE_VALUE, {
        key: "phoneCode",
        value: textOf(event),
      });
    return this.renderCodeField(
      { className: "code-phoneCode", label, error: this.getErrorText() },
      { value: this.screen.phoneCode, autoFocus: true, onChange },
    );
  }

  protected renderFields(): VNode {
    return (
      <div className="user-activation-fields">
        {this.allowValidateCodeFields() &&
          this.renderValidateCodeBlock(this.renderValidateCodeInputField(), this.renderConfirmButton())}
      </div>
    );
  }

  // Buttons

  protected renderConfirmButton(): VNode {
    return this.renderNoticeButton(
      "confirm-button",
      "pw-user-act-confirm",
      NotificationType.WA_USER_ACT_VALIDATE_CODE,
      {
        isEnabled: this.enableConfirm(),
        isMain: true,
        isWorking: this.state.pokerWidgetUserActivationModel.validateCodeRequested,
      },
    );
  }

  /**
   * One button serves both sending and resending. Before the first code it is the main button with
   * its plain text; in the code step the confirm button takes that role, and this one gets the
   * resend text, which depends on the remaining wait.
   */
  protected renderSendFormButton(): VNode {
    const isSent = this.allowValidateCodeFields();
    return this.renderNoticeButton("send-codes", "pw-user-act-send", NotificationType.WA_USER_ACT_SEND_CODE, {
      ...(isSent && {
        text: this.getResendText(resendTexts, this.resendWaitTime),
        wrapperClassName: "resend-button",
      }),
      isEnabled: this.enableSendCodes(),
      isMain: !isSent,
      isWorking: this.state.pokerWidgetUserActivationModel.sendCodeRequested,
    });
  }

  /**
   * Outside the code step there is no request to cancel, so the button is disabled and marked
   * isElsewhere, by the same condition, rather than left out of the row.
   */
  protected renderCancelRequestButton(): VNode {
    return this.renderNoticeButton(
      "cancel-request-button",
      "pw-user-act-cancel-request",
      NotificationType.WA_USER_ACT_CANCEL_REQUEST,
      { isEnabled: this.enableCancelRequest(), isElsewhere: !this.enableCancelRequest() },
    );
  }

  protected renderResendEmailButton(): VNode {
    const more = { isEnabled: this.enableResend(), isMain: true };
    return this.renderNoticeButton(
      "resend-email-button",
      "pw-user-act-resend-email",
      NotificationType.WA_USER_ACT_RESEND_EMAIL,
      more,
    );
  }

  /**
   * The caller's options are spread last, so they can replace isEnabled as well as add to it.
   */
  protected renderCloseButton(more?: Partial<FormButton>): VNode {
    return this.renderNoticeButton(
      "close-button",
      "pw-user-act-close",
      NotificationType.WA_USER_ACT_SEND_CLOSE,
      { isEnabled: this.enableClose(), ...more },
    );
  }

  /**
   * A false entry stands for a button that doesn't belong to the flow. By e-mail that leaves
   * resend and close; otherwise send, cancel and close appear, with the "have a code" button
   * between them in the sending step.
   */
  protected renderButtons(): VNode {
    return this.renderButtonRow(
      this.allowSendFormButton() && this.renderSendFormButton(),
      this.allowHaveCodeButton() && this.renderHaveCodeButton({ isEnabled: this.allowEdit() }),
      this.allowResendEmailButton() && this.renderResendEmailButton(),
      this.allowCancelRequestButton() && this.renderCancelRequestButton(),
      this.allowCloseButton() && this.renderCloseButton(),
    );
  }

  // The page

  protected getDescriptionText(): string {
    const step = this.allowValidateCodeFields() ? "code" : "phone";
    return this.getLocalizedText(`pw-user-act-${this.isByEmail() ? "email" : step}-description`);
  }

  /**
   * Only the first error is shown. The result is undefined when errors are hidden or the list is
   * empty, so callers can pass it on as "no error".
   */
  protected getErrorText(): string | undefined {
    const { showError, errors } = this.screen;
    return showError ? errors[0]?.text : undefined;
  }

  protected override getClassName(): string {
    return classNames(super.getClassName(), `activation-type-${this.screen.activationType}`);
  }

  protected override getContentClassName(): string {
    return classNames(super.getContentClassName(), !this.allowContent() && "empty");
  }

  protected renderForm(): ComponentChildren {
    // The early return also covers a failed load: the close button is marked isElsewhere while
    // there is no error, and loses that mark once screenError is set, when it is the player's only
    // way on.
    if (!this.allowContent())
      return this.renderButtonRow(this.renderCloseButton({ isElsewhere: !this.screen.screenError }));
    // In the code step the code field carries the error text itself, so the separate error line is
    // left out there; otherwise the same text would appear twice.
    return [
      this.showTitle() && this.renderTitle("pw-user-act-title"),
      this.allowDescription() &&
        this.renderDescription(this.getDescriptionText(), "user-activation-description"),
      this.renderFields(),
      !this.allowValidateCodeFields() && this.renderErrorLine(this.getErrorText()),
      this.renderButtons(),
    ];
  }
}
