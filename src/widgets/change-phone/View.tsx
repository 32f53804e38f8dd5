/*
 * Draws both steps of changing a phone number. Values reach the view from mirrored models through
 * this.state and leave it as scope notices when the player types or taps, so the view keeps no
 * form data itself. The screen model's state picks the step: first the new number can be typed,
 * then it turns into fixed text and code fields appear. The small conditions near the top decide
 * what the render methods below show and enable, with running requests and the resend timer
 * holding buttons back.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import { toDialledNumber } from "#kit/logic/telephone";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import { ChangePhoneState, hasCodes } from "./models";

/**
 * Each key becomes a field of this.state holding that model's values. From the client model just
 * the countries are asked for.
 */
const mirrors = {
  pokerWidgetChangePhoneScreenModel: mirror(ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL),
  pokerWidgetChangePhoneModel: mirror(ModelType.POKER_WIDGET_CHANGE_PHONE_MODEL),
  pokerWidgetChangePhoneTimerModel: mirror(ModelType.POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["countries"]),
};

const resendTexts = {
  resend: "pw-change-phone-resend-codes",
  waitTime: "pw-change-phone-resend-wait-time",
  template: "pw-change-phone-resend-button-wait-template",
};

/**
 * The form: the current number, the new one, and in the second step the codes. Each block and each condition is an
 * operation of its own, so that a skin moves or hides a block by overriding one.
 */
export class PokerWidgetChangePhoneContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "poker-widget-change-phone";
  protected override readonly buttonClassName = "poker-widget-change-phone-button";

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetChangePhoneScreenModel;
  }

  /**
   * The list may not be there yet; an empty one lets the fields be drawn meanwhile.
   */
  protected get countries() {
    return this.state.pokerWidgetClientModel.countries ?? [];
  }

  // What is shown

  protected isChangePhoneState(): boolean {
    return this.screen.state === ChangePhoneState.PHONE_CHANGE;
  }

  protected isValidateCodesState(): boolean {
    return this.screen.state === ChangePhoneState.VALIDATE_CODES;
  }

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  /** The next number can be typed while the codes of the former one are under way. */
  protected override isBusy(): boolean {
    // A number being sent makes the form busy in either step. Codes being checked do so in the
    // second step alone: with validateCodesRequested true and the state back at PHONE_CHANGE, this
    // gives false.
    const { changePhoneRequested, validateCodesRequested } = this.state.pokerWidgetChangePhoneModel;
    return changePhoneRequested || (validateCodesRequested && this.isValidateCodesState());
  }

  protected override allowSpinner(): boolean {
    return !this.isReady() || this.isBusy();
  }

  protected allowCountrySelector(): boolean {
    return this.getScopeParam(ParamType.useCountySelector);
  }

  /**
   * A player without a current number has no old phone to receive a code, so the second step then
   * asks for the new phone's code alone.
   */
  protected allowOldPhoneCode(): boolean {
    return Boolean(this.screen.currentNumber) && this.isValidateCodesState();
  }

  protected allowNewPhoneCode(): boolean {
    return this.isValidateCodesState();
  }

  protected allowValidateCodes(): boolean {
    return true;
  }

  protected override isCodeStep(): boolean {
    return this.isValidateCodesState();
  }

  // What may be done

  protected editableNewNumber(): boolean {
    return this.isChangePhoneState();
  }

  /**
   * Zero means that codes may be sent again.
   */
  protected hasResendTime(): boolean {
    return this.state.pokerWidgetChangePhoneTimerModel.resendWaitTime > 0;
  }

  /**
   * The wait counts in the second step alone. With resendWaitTime at 30 the resend button is off
   * there, but after starting over a new number can be sent at once. An empty number or a running
   * request turns the button off in both steps.
   */
  protected enableSendCodes(): boolean {
    const isWaiting = this.isValidateCodesState() && this.hasResendTime();
    const { changePhoneRequested } = this.state.pokerWidgetChangePhoneModel;
    return Boolean(this.screen.newNumber) && !changePhoneRequested && !isWaiting;
  }

  protected enableValidateCodes(): boolean {
    return hasCodes(this.screen);
  }

  // Fields

  protected getLabel(textKey: string): string {
    // The translated text fills place 0 of the template, so a language can set its own punctuation
    // around labels.
    return this.getLocalizedText("pw-change-phone-label-template", { 0: this.getLocalizedText(textKey) });
  }

  protected renderCurrentPhoneNumber(): VNode {
    const { currentNumber, errors } = this.screen;
    const label = this.getLabel("pw-change-phone-old-number");
    const field = { className: "current-number", label, error: errors?.currentNumber, isReadOnly: true };
    // In the second step the number is shown as the place a code was sent to. Otherwise it is a
    // read-only input.
    if (this.isValidateCodesState() && currentNumber) return this.renderSentTo(field, currentNumber);
    return this.renderInputField(field, {
      value: currentNumber || (this.isReady() ? this.getLocalizedText("pw-change-phone-empty-field") : ""),
    });
  }

  protected renderCountrySelector(): VNode {
    const label = this.getLabel("pw-change-phone-country");
    return this.renderCountryField({ className: "country", label }, this.countries, {
      value: this.screen.countryId,
      // The choice goes out as a notice; the field shows it once the screen model has changed and
      // is mirrored back.
      onChange: (id) => this.sendScopeNotification(NotificationType.WA_CH_PH_CHANGE_COUNTRY_ID, id),
    });
  }

  protected renderNewPhoneNumber(): VNode {
    const { newNumber, countryId, errors } = this.screen;
    const label = this.getLabel("pw-change-phone-new-number");
    const className = "input-text-field telephone-input new-number";
    // The operator's text, or the key of ours.
    const error = errors?.phoneNumber && this.getLocalizedText(errors.phoneNumber);
    const field = { className, label, error };
    // Once codes have been sent the number is fixed, and it is shown in its dialled form instead
    // of as typed.
    if (!this.editableNewNumber()) return this.renderSentTo(field, toDialledNumber(newNumber));
    return this.renderTelephoneInputField(field, this.countries, {
      autoFocus: true,
      value: newNumber,
      country: countryId,
      onChange: (text) => this.sendScopeNotification(NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_NUMBER, text),
    });
  }

  protected renderOldPhoneCode(): VNode {
    const { oldPhoneCode, errors } = this.screen;
    const label = this.getLabel("pw-change-phone-old-phone-code");
    const onChange = (event: Event) =>
      this.sendScopeNotification(NotificationType.WA_CH_PH_CHANGE_OLD_PHONE_CODE, textOf(event));
    return this.renderCodeField(
      { className: "current-number-verify-code", label, error: errors?.oldPhoneCode },
      { value: oldPhoneCode, autoFocus: true, onChange },
    );
  }

  protected renderNewPhoneCode(): VNode {
    const { newPhoneCode, errors } = this.screen;
    const label = this.getLabel("pw-change-phone-new-phone-code");
    const onChange = (event: Event) =>
      this.sendScopeNotification(NotificationType.WA_CH_PH_CHANGE_NEW_PHONE_CODE, textOf(event));
    // The new phone's code takes the focus just when the old phone's field is absent. With both on
    // the page the old one has it, so the two never compete.
    return this.renderCodeField(
      { className: "new-number-verify-code", label, error: errors?.newPhoneCode },
      { value: newPhoneCode, autoFocus: !this.allowOldPhoneCode(), onChange },
    );
  }

  protected renderFields(): VNode {
    // The dividers frame the code fields and go away with them.
    const showsCodes = this.allowOldPhoneCode() || this.allowNewPhoneCode();
    return (
      <div className="change-phone-fields">
        {this.renderCurrentPhoneNumber()}
        {this.allowCountrySelector() && !this.isCodeStep() && this.renderCountrySelector()}
        {this.renderNewPhoneNumber()}
        {showsCodes && <div className="sections-divider" />}
        {this.allowOldPhoneCode() && this.renderOldPhoneCode()}
        {this.allowNewPhoneCode() && this.renderNewPhoneCode()}
        {showsCodes && <div className="sections-divider" />}
      </div>
    );
  }

  // Buttons

  protected getSendButtonText(): string {
    // The same button sends the codes first and resends them later. In the second step its text
    // also depends on the seconds left to wait.
    if (this.isChangePhoneState()) return this.getLocalizedText("pw-change-phone-send-codes");
    return this.getResendText(resendTexts, this.state.pokerWidgetChangePhoneTimerModel.resendWaitTime);
  }

  protected renderSendCodesButton(): VNode {
    return this.renderNoticeButton(
      "send-codes",
      "pw-change-phone-send-codes",
      NotificationType.WA_CH_PH_SEND_NEW_PHONE,
      {
        text: this.getSendButtonText(),
        wrapperClassName: this.isValidateCodesState() ? "resend-button" : undefined,
        isEnabled: this.enableSendCodes(),
        isMain: !this.isValidateCodesState(),
        isWorking: this.state.pokerWidgetChangePhoneModel.changePhoneRequested,
      },
    );
  }

  /**
   * The button is drawn in both steps. Codes may still be under way after a return to the first
   * step; isWorking then stays true while isElsewhere marks that the work belongs to the other
   * step.
   */
  protected renderConfirmButton(): VNode {
    return this.renderNoticeButton(
      "confirm",
      "pw-change-phone-confirm",
      NotificationType.WA_CH_PH_SEND_CODES,
      {
        isEnabled: this.enableValidateCodes(),
        isMain: true,
        isWorking: this.state.pokerWidgetChangePhoneModel.validateCodesRequested,
        isElsewhere: !this.isValidateCodesState(),
      },
    );
  }

  protected renderStartOverButton(): VNode {
    return this.renderNoticeButton(
      "start-over",
      "pw-change-phone-start-over",
      NotificationType.WA_CH_PH_START_OVER,
      { isEnabled: this.allowEdit() },
    );
  }

  protected renderCancelButton(): VNode {
    return this.renderNoticeButton("cancel", "pw-change-phone-cancel", NotificationType.WA_CH_PH_CANCEL);
  }

  /**
   * Conditions that fail pass false in place of a button. The first step offers confirm, send, the
   * button for players who have a code already, and cancel; in the second step, start over takes
   * the place of the have-code button. Confirm and cancel also depend on their allow methods.
   */
  protected renderButtons(): VNode {
    return this.renderButtonRow(
      this.allowValidateCodes() && this.renderConfirmButton(),
      this.renderSendCodesButton(),
      this.isChangePhoneState() &&
        this.renderHaveCodeButton({ isEnabled: this.allowEdit() && Boolean(this.screen.newNumber) }),
      this.isValidateCodesState() && this.renderStartOverButton(),
      this.allowCancelButton() && this.renderCancelButton(),
    );
  }

  // The page

  protected override getClassName(): string {
    // The extra class lets styles tell the second step from the first.
    return classNames(super.getClassName(), this.isValidateCodesState() && "validate-codes");
  }

  protected renderForm(): ComponentChildren {
    return [
      this.allowTitle() && this.renderTitle("pw-change-phone-title"),
      this.renderFields(),
      this.renderButtons(),
    ];
  }
}
