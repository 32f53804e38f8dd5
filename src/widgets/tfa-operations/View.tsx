import type { ComponentChildren, VNode } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import * as TfaType from "#registry/codes/TfaType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { type FormButton, textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import { getCodeError } from "#shell/two-factor/models";
import { hasMethod, isChoiceChanged, isCodeSent, type TfaOperation } from "#shell/two-factor/operations";
import { Buttons, pressFirstEnabled, resendTexts, TextBlock } from "#shell/two-factor/views";
import { TfaOperationsWidgetState } from "./models";

const mirrors = {
  pokerWidgetTfaOperationsModel: mirror(ModelType.POKER_WIDGET_TFA_OPERATIONS_MODEL),
  pokerWidgetTfaOperationsScreenModel: mirror(ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL),
  pokerWidgetTfaOperationsTimerModel: mirror(ModelType.POKER_WIDGET_TFA_OPERATIONS_TIMER_MODEL),
};

/** The list of protected operations, the code that confirms a change, or the offer to set up a method first. */
export class PokerWidgetTfaOperationsContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "pw-tfa-operations";

  override models() {
    return mirrors;
  }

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

  protected isBusy(): boolean {
    const data = this.state.pokerWidgetTfaOperationsModel;
    return data.sendCodeRequested || data.checkCodeRequested || data.changeTfaOperationsRequested;
  }

  protected tfaEnabled(): boolean {
    return hasMethod(this.screen.tfaType);
  }

  protected isVerifyState(): boolean {
    return this.screen.widgetState === TfaOperationsWidgetState.VERIFY_CODE;
  }

  protected allowList(): boolean {
    return this.tfaEnabled() && !this.isVerifyState();
  }

  protected isUpdateValue(): boolean {
    return isChoiceChanged(this.state.pokerWidgetTfaOperationsModel.tfaOperations, this.screen.operations);
  }

  protected allowContent(): boolean {
    return this.isReady();
  }

  protected override allowSpinner(): boolean {
    return (!this.isReady() || this.isBusy()) && !this.screen.screenError;
  }

  // Fields

  protected renderOperation(operation: TfaOperation, index: number): VNode {
    const box = {
      checked: this.screen.operations[operation],
      autoFocus: index === 0,
      onTouchTap: () => this.sendScopeNotification(NotificationType.PW_TA_TOGGLE_OPERATION, operation),
    };
    const label = this.getLocalizedText(`pw-ta-field-${operation}`);
    return this.renderCheckBox(label, box, "field-block checkbox-field");
  }

  protected renderList(): ComponentChildren {
    return [
      <TextBlock name="desc" text={this.getLocalizedText("pw-ta-desc")} />,
      <div className="fields choices">
        {this.screen.allowedOperations.map((operation, index) => this.renderOperation(operation, index))}
      </div>,
      <TextBlock name="note" text={this.getLocalizedText("pw-ta-note")} />,
    ];
  }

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
            // A disabled field would lose the focus, and a phone its keyboard.
            disable: false,
            readOnly: !this.allowEdit(),
            inputMode: tfaType === TfaType.EMAIL ? "text" : "numeric",
            onChange: (event) =>
              this.sendScopeNotification(NotificationType.PW_TA_CODE_CHANGE, textOf(event)),
          },
        )}
      </div>,
    ];
  }

  protected renderOffer(): VNode {
    return <TextBlock name="desc" text={this.getLocalizedText("pw-ta-tfa-enable-desc")} />;
  }

  // Buttons

  private button(className: string, textKey: string, notice: string, more?: Partial<FormButton>): FormButton {
    return {
      className: classNames("pw-ta-button", className),
      text: this.getLocalizedText(textKey),
      onTap: () => this.sendScopeNotification(notice),
      ...more,
    };
  }

  protected getSaveButton(): FormButton {
    const isEnabled = this.isUpdateValue() && this.allowEdit();
    const notice = NotificationType.PW_TA_SET_VERIFY_CODE_STATE;
    return this.button("save-button", "pw-ta-save", notice, { isEnabled, isMain: true });
  }

  protected getSendButtonText(): string {
    if (!this.screen.codeWasSent) return this.getLocalizedText("pw-ta-send-code");
    return this.getResendText(resendTexts("pw-ta-"), this.secondsToWait);
  }

  protected getSendButton(): FormButton {
    return this.button("send-button", "pw-ta-send-code", NotificationType.PW_TA_SEND_CODE, {
      text: this.getSendButtonText(),
      wrapperClassName: "send-code-wrapper",
      isEnabled: this.allowEdit() && this.secondsToWait <= 0,
    });
  }

  protected getVerifyButton(): FormButton {
    return this.button("verify-button", "pw-ta-verify", NotificationType.PW_TA_CHECK_CODE, {
      isEnabled: this.allowEdit() && Boolean(this.screen.code),
      isMain: true,
    });
  }

  protected getEnableButton(): FormButton {
    const notice = NotificationType.PW_TA_SEND_ENABLE_TFA;
    return this.button("enable-tfa-button", "pw-ta-tfa-enable", notice, { isMain: true });
  }

  /** A page is closed by the host. */
  protected getLeaveButton(): FormButton | false {
    if (this.isPopup()) return this.button("close-button", "pw-ta-close", NotificationType.PW_TA_SEND_CLOSE);
    return (
      this.isVerifyState() && this.button("cancel-button", "pw-ta-cancel", NotificationType.PW_TA_REFRESH)
    );
  }

  /** The buttons of the step, as far as they are shown. */
  private getActions() {
    return {
      save: this.allowList() && this.getSaveButton(),
      send: this.isVerifyState() && isCodeSent(this.screen.tfaType) && this.getSendButton(),
      verify: this.isVerifyState() && this.getVerifyButton(),
    };
  }

  protected onSendFormData(): void {
    const { save, send, verify } = this.getActions();
    pressFirstEnabled(verify, send, save);
  }

  protected renderButtons(): VNode {
    const { save, send, verify } = this.getActions();
    const buttons = [!this.tfaEnabled() && this.getEnableButton(), save, send, verify, this.getLeaveButton()];
    return <Buttons>{buttons.map((button) => button && this.renderButton(button))}</Buttons>;
  }

  // The page

  protected override getClassName(): string {
    return classNames(super.getClassName(), "two-factor", `state-${this.screen.widgetState}`);
  }

  protected renderForm(): ComponentChildren {
    if (!this.allowContent()) return null;
    return [
      this.renderTitle("pw-ta-title"),
      !this.tfaEnabled() && this.renderOffer(),
      this.allowList() && this.renderList(),
      this.isVerifyState() && this.renderCodeStep(),
      this.renderButtons(),
    ];
  }
}
