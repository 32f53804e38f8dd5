import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import type { FormError } from "#framework/requests/readFieldErrors";
import { classNames } from "#framework/view/classNames";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { VerificationViewState } from "./FieldsView";
import { VerificationFieldsContainer } from "./FieldsView";
import type { FieldKey } from "./fields";
import { fileKeys } from "./fields";
import { VerificationState } from "./models";

const resendTexts = {
  resend: "pw-user-ver-resend-codes",
  waitTime: "pw-user-ver-resend-wait-time",
  template: "pw-user-ver-resend-button-wait-template",
};

/** The fields that the skin asks for, then the code. Once the documents are sent, the form is only for reading. */
export class PokerWidgetUserVerificationContainer extends VerificationFieldsContainer {
  protected readonly pageClassName = "poker-widget-user-verification";
  protected override readonly buttonClassName = "poker-widget-user-verification-button";
  private readonly message = createRef<HTMLParagraphElement>();
  private readonly end = createRef<HTMLDivElement>();

  /** In a long form the code comes below the screen, and the word that all is sent above it. */
  override componentDidUpdate(
    _props: object,
    { pokerWidgetUserVerificationScreenModel: previous }: VerificationViewState,
  ): void {
    if (previous.state === this.screen.state) return;
    const news = this.isValidateCodeState() ? this.end : this.message;
    news.current?.scrollIntoView({ block: "nearest" });
  }

  protected get keys(): FieldKey[] {
    return this.getScopeParam(ParamType.verificationFields);
  }

  protected get resendWaitTime(): number {
    return this.state.pokerWidgetUserVerificationTimerModel.resendWaitTime;
  }

  // How far the player is

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  protected isValidateCodeState(): boolean {
    return this.screen.state === VerificationState.VALIDATE_CODE;
  }

  protected isVerificationComplete(): boolean {
    return this.screen.state === VerificationState.COMPLETE;
  }

  protected isVerified(): boolean {
    return this.screen.verified;
  }

  /** Details that were read before the documents arrived may come after, and not know of them. */
  protected isVerifyRequest(): boolean {
    return (this.screen.verifyRequest || this.isVerificationComplete()) && !this.isVerified();
  }

  protected hasResendTime(): boolean {
    return this.resendWaitTime > 0;
  }

  protected isFileRead(): boolean {
    return fileKeys.some((key) => this.screen[`${key}Read`]);
  }

  protected verifyRequested(): boolean {
    return this.state.pokerWidgetUserVerificationModel.verifyRequested;
  }

  protected validateCodeRequested(): boolean {
    return this.state.pokerWidgetUserVerificationModel.validateCodeRequested;
  }

  // What is shown

  protected override allowSpinner(): boolean {
    return !this.isReady() || this.isFileRead() || this.verifyRequested() || this.validateCodeRequested();
  }

  protected allowMessage(): boolean {
    return this.isVerified() || this.isVerifyRequest();
  }

  protected allowErrors(): boolean {
    return !this.isVerified() && !this.isVerifyRequest();
  }

  protected allowFields(): boolean {
    return true;
  }

  protected allowValidateCodeFields(): boolean {
    return this.isValidateCodeState();
  }

  protected allowButtons(): boolean {
    return true;
  }

  protected allowCancelRequestButton(): boolean {
    return this.getScopeParam(ParamType.use2FA);
  }

  protected allowConfirmButton(): boolean {
    return true;
  }

  protected allowCloseButton(): boolean {
    return this.isPopup();
  }

  // What may be done

  protected enableVerification(): boolean {
    return this.isReady() && !this.verifyRequested() && !this.isVerificationComplete();
  }

  protected override allowEdit(): boolean {
    const isSent = this.isValidateCodeState() || this.isVerifyRequest() || this.isVerified();
    return super.allowEdit() && this.enableVerification() && !isSent;
  }

  protected enableSendCodes(): boolean {
    const isWaiting = this.isValidateCodeState() && this.hasResendTime();
    const lacksRules = this.keys.includes("rulesConfirm") && !this.getFieldValue("rulesConfirm");
    return !isWaiting && !lacksRules && !this.isVerified() && !this.isVerifyRequest();
  }

  protected enableConfirm(): boolean {
    return Boolean(this.screen.phoneCode) && !this.isVerificationComplete();
  }

  protected enableCancelRequest(): boolean {
    return this.isValidateCodeState();
  }

  // Texts

  protected getTextError({ key, text, type = "" }: FormError): string {
    return text ?? this.getLocalizedText(type, { 0: this.getLabelText(key) });
  }

  protected getMessageText(): string {
    return this.getLocalizedText(
      this.isVerified() ? "pw-user-ver-verified-message" : "pw-user-ver-request-sent-message",
    );
  }

  protected getSendButtonText(): string {
    return this.isValidateCodeState()
      ? this.getResendText(resendTexts, this.resendWaitTime)
      : this.getLocalizedText("pw-user-ver-send");
  }

  // Buttons

  protected renderSendButton(): VNode {
    return this.renderNoticeButton("send-codes", "pw-user-ver-send", NotificationType.WA_USER_VER_SEND_FORM, {
      text: this.getSendButtonText(),
      wrapperClassName: this.isValidateCodeState() ? "resend-button" : undefined,
      isEnabled: this.enableSendCodes(),
      isMain: !this.isValidateCodeState(),
    });
  }

  protected renderCancelRequestButton(): VNode {
    return this.renderNoticeButton(
      "cancel-request-button",
      "pw-user-ver-cancel-request",
      NotificationType.WA_USER_VER_CANCEL_REQUEST,
      { isEnabled: this.enableCancelRequest() },
    );
  }

  protected renderConfirmButton(isMain = false): VNode {
    return this.renderNoticeButton(
      "confirm-button",
      "pw-user-ver-confirm",
      NotificationType.WA_USER_VER_VALIDATE_CODE,
      { isEnabled: this.enableConfirm(), isMain },
    );
  }

  protected renderButtons(): VNode {
    return this.renderButtonRow(
      this.renderSendButton(),
      this.allowCancelRequestButton() && this.renderCancelRequestButton(),
      this.allowConfirmButton() && this.renderConfirmButton(),
      this.allowCloseButton() &&
        this.renderNoticeButton("close-button", "pw-user-ver-close", NotificationType.WA_USER_VER_SEND_CLOSE),
    );
  }

  // The page

  protected renderErrors(): VNode {
    const [error] = this.screen.showError ? this.screen.errors : [];
    return this.renderErrorLine(error && this.getTextError(error));
  }

  protected renderMessage(): VNode {
    return (
      <p className="message" role="status" ref={this.message}>
        {this.getMessageText()}
      </p>
    );
  }

  protected renderCodeBlock(): ComponentChildren {
    return [
      <div key="divider" className="sections-divider" />,
      this.renderValidateCodeBlock(this.renderPhoneCodeField(), this.renderConfirmButton(true)),
    ];
  }

  protected renderFields(): ComponentChildren {
    return [
      this.keys.map((key) => this.renderFieldByKey(key)),
      this.allowValidateCodeFields() && this.renderCodeBlock(),
      <div key="end" ref={this.end} />,
    ];
  }

  protected override getClassName(): string {
    return classNames(super.getClassName(), this.screen.state);
  }

  protected renderForm(): ComponentChildren {
    return [
      this.allowTitle() && this.renderTitle("pw-user-ver-title"),
      this.allowErrors() && this.renderErrors(),
      this.allowMessage() && this.renderMessage(),
      this.allowFields() && this.renderFields(),
      this.allowButtons() && this.renderButtons(),
    ];
  }
}
