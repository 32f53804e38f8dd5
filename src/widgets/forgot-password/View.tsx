/*
 * Draws the password restore form for the current step: entering an address or number, confirming
 * a code, or choosing a new password. Data comes in through mirrored models, small getters turn it
 * into questions such as "may this be edited", and renderForm puts the parts together from them.
 * Typing and clicks go out as scope notices; nothing here writes to a model, so a change shows
 * only once a controller has stored it. The restore type matters as much as the step, because
 * restoring by email shows the same single field in each step.
 */
import type { ComponentChildren, VNode } from "preact";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import { camelCase } from "#framework/utils";
import { classNames } from "#framework/view/classNames";
import type { Mirrored } from "#framework/view/mirror";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { FormButton } from "#shell/form/FieldsContainer";
import { textOf } from "#shell/form/FieldsContainer";
import { FormContainer } from "#shell/form/FormContainer";
import { ForgotPasswordMode, ForgotPasswordState, PasswordRestoreType } from "./models";

/**
 * The keys here become the property names on this.state, and the class takes its state type from
 * this object. From the client model only the countries are requested, so reading another of its
 * fields needs an addition to that list.
 */
const mirrors = {
  pokerWidgetForgotPasswordScreenModel: mirror(ModelType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL),
  pokerWidgetForgotPasswordModel: mirror(ModelType.POKER_WIDGET_FORGOT_PASSWORD_MODEL),
  pokerWidgetForgotPasswordTimerModel: mirror(ModelType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_MODEL),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["countries"]),
};

const { SEND_VALUE, VALIDATE_CODES, PASSWORD_CHANGE } = ForgotPasswordState;

/**
 * Used only when restoring by phone; a new step needs an entry here, or its description would be
 * looked up under an undefined key.
 */
const phoneDescriptions: Record<string, string> = {
  [SEND_VALUE]: "pw-fp-description-phone",
  [VALIDATE_CODES]: "pw-fp-description-confirm-phone",
  [PASSWORD_CHANGE]: "pw-fp-description-change-password",
};

const resendTexts = {
  resend: "pw-fp-resend",
  waitTime: "pw-fp-resend-wait-time",
  template: "pw-fp-resend-button-wait-template",
};

/** The fields and buttons of the step that the player is in. */
export class PokerWidgetForgotPasswordContainer extends FormContainer<Mirrored<typeof mirrors>> {
  protected readonly pageClassName = "poker-widget-forgot-password";

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetForgotPasswordScreenModel;
  }

  protected isByEmail(): boolean {
    return this.screen.passwordRestoreType === PasswordRestoreType.EMAIL;
  }

  protected isNeedChangePasswordMode(): boolean {
    return this.state.pokerWidgetForgotPasswordModel.mode === ForgotPasswordMode.NEED_CHANGE_PASSWORD;
  }

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  /**
   * Either request counts, so sending the form and checking a code both make the form busy.
   */
  protected override isBusy(): boolean {
    const { forgotPasswordRequested, forgotPasswordValidateCodesRequested } =
      this.state.pokerWidgetForgotPasswordModel;
    return forgotPasswordRequested || forgotPasswordValidateCodesRequested;
  }

  protected override allowSpinner(): boolean {
    return !this.isReady() || this.isBusy();
  }

  protected override allowTitle(): boolean {
    return !this.getScopeParam(ParamType.hideTitle) && !this.isNeedChangePasswordMode();
  }

  /**
   * The number can be edited only before it is sent; afterwards it has to stay the one that the
   * code belongs to.
   */
  protected enablePhoneEdit(): boolean {
    return this.allowEdit() && this.screen.state === SEND_VALUE;
  }

  protected override isCodeStep(): boolean {
    return this.screen.state === VALIDATE_CODES;
  }

  protected hasResendTime(): boolean {
    return this.state.pokerWidgetForgotPasswordTimerModel.resendWaitTime > 0;
  }

  protected enableResend(): boolean {
    return this.allowEdit() && !this.hasResendTime();
  }

  /** It comes where "Send" was, so it must not take the second tap of a finger. */
  protected enableCancelRequest(): boolean {
    // Measures from the moment the code was sent, with a strict comparison: at exactly TAP_TIME
    // the button is still disabled. With a start time of 0 the difference is huge, so the button
    // isn't held back.
    const { sendCodeTime } = this.state.pokerWidgetForgotPasswordTimerModel;
    return this.allowEdit() && Date.now() - sendCodeTime > TAP_TIME;
  }

  // Texts

  protected getResendButtonText(): string {
    return this.getResendText(resendTexts, this.state.pokerWidgetForgotPasswordTimerModel.resendWaitTime);
  }

  /**
   * The forced change is tested before the restore type, so its text with the nick appears in the
   * first step for email and phone alike. Later steps fall through to the ordinary descriptions.
   * Without a state there is nothing to describe and the text is empty.
   */
  protected getDescriptionText(): string {
    const { state } = this.screen;
    if (!state) return "";
    if (this.isNeedChangePasswordMode() && state === SEND_VALUE) {
      const { nick } = this.state.pokerWidgetForgotPasswordModel;
      return this.getLocalizedText("pw-fp-description-need-change-password", { 0: nick });
    }
    return this.getLocalizedText(this.isByEmail() ? "pw-fp-description-email" : phoneDescriptions[state]!);
  }

  /**
   * Only the first error is ever shown, and none while showError is off, even if the list isn't
   * empty. The message and the field marking both start here, so they agree on which error is
   * meant.
   */
  private getShownError() {
    return this.screen.showError ? this.screen.errors[0] : undefined;
  }

  protected getErrorText(): string | undefined {
    const error = this.getShownError();
    // A ready text wins over a type: { text: "Unknown address" } appears as it is, while an error
    // with only a type is localized, with the field's label as {0}. The type is taken as present
    // whenever the text is absent.
    return error && (error.text ?? this.getLocalizedText(error.type!, { 0: this.getField(error.key).label }));
  }

  // Fields

  /** However the server calls it, the first step has only one field that it can refuse. */
  private isRefused(name: string): boolean {
    const error = this.getShownError();
    const isOnlyField = this.screen.state === SEND_VALUE && name !== "country";
    // Field names are written with hyphens and error keys in camel case, so "confirm-password" is
    // compared as "confirmPassword". In the first step the key is ignored: an error keyed "value"
    // still marks the email or phone field, but not the country.
    return Boolean(error && (isOnlyField || error.key === camelCase(name)));
  }

  /**
   * The name selects the label and the error, while the class can differ: the phone field passes
   * "phone disabled" as its class and is still looked up as "phone".
   */
  protected getField(name: string, className = name) {
    return {
      className,
      label: this.getLocalizedText(`pw-fp-field-${name}`),
      errorId: this.isRefused(name) ? this.errorLineId : undefined,
    };
  }

  private sendText(notice: string) {
    return (event: Event) => this.sendScopeNotification(notice, textOf(event));
  }

  protected renderEmailField(): VNode {
    return this.renderInputField(this.getField("email"), {
      value: this.screen.email,
      inputMode: "email",
      autocomplete: "email",
      onChange: this.sendText(NotificationType.PW_FP_EMAIL_CHANGE),
    });
  }

  protected renderPhoneFields(): ComponentChildren {
    const { phone, countryId } = this.screen;
    // The list may not have arrived yet; an empty one lets the fields render meanwhile.
    const countries = this.state.pokerWidgetClientModel.countries ?? [];
    const disabled = !this.enablePhoneEdit();
    // Once a code is awaited the number is shown as text, and the early return leaves out both the
    // country selector and the input.
    if (this.isCodeStep()) return this.renderSentTo(this.getField("phone"), phone);
    // When the selector is switched off, the first item is false and renders nothing. A country id
    // of 0 means that none is chosen and reaches the telephone input as null.
    return [
      this.getScopeParam(ParamType.useCountrySelector) &&
        this.renderCountryField(this.getField("country"), countries, {
          value: countryId,
          readOnly: disabled,
          onChange: (id) => this.sendScopeNotification(NotificationType.PW_FP_COUNTRY_ID_CHANGE, id),
        }),
      this.renderTelephoneInputField(
        this.getField("phone", classNames("phone", disabled && "disabled")),
        countries,
        {
          value: phone,
          country: countryId || null,
          readOnly: disabled,
          onChange: (text) => this.sendScopeNotification(NotificationType.PW_FP_PHONE_CHANGE, text),
        },
      ),
    ];
  }

  /**
   * The error goes to the code field itself, which is why renderForm leaves out its general error
   * line in this step; otherwise the message would appear twice.
   */
  protected renderCodeBlock(): VNode {
    const onChange = this.sendText(NotificationType.PW_FP_CODE_CHANGE);
    return this.renderValidateCodeBlock(
      this.renderCodeField(
        { ...this.getField("code", "code small-input"), error: this.getErrorText() },
        { value: this.screen.code, autoFocus: true, onChange },
      ),
      this.renderStepButton("confirm-button", "pw-fp-confirm", NotificationType.PW_FP_VALIDATE_CODE, {
        isMain: true,
        isWorking: this.state.pokerWidgetForgotPasswordModel.forgotPasswordValidateCodesRequested,
      }),
    );
  }

  protected renderPasswordField(name: string, value: string, notice: string): VNode {
    const props = { value, type: "password", autocomplete: "new-password", onChange: this.sendText(notice) };
    return this.renderInputField(this.getField(name), props);
  }

  protected renderFields(): ComponentChildren {
    const { state, password, confirmPassword } = this.screen;
    if (!state) return null;
    // This comes before the step is looked at, so restoring by email never reaches the code or
    // password fields below.
    if (this.isByEmail()) return this.renderEmailField();
    if (state !== PASSWORD_CHANGE)
      return [this.renderPhoneFields(), state === VALIDATE_CODES && this.renderCodeBlock()];
    return [
      this.renderPasswordField("password", password, NotificationType.PW_FP_PASSWORD_CHANGE),
      this.renderPasswordField(
        "confirm-password",
        confirmPassword,
        NotificationType.PW_FP_CONFIRM_PASSWORD_CHANGE,
      ),
    ];
  }

  // Buttons

  protected renderStepButton(
    wrapperClassName: string,
    textKey: string,
    notice: string,
    more?: Partial<FormButton>,
  ): VNode {
    // The extra options are spread last so that a caller can override the default: the resend
    // button passes its own isEnabled and stays disabled during the countdown although editing is
    // allowed.
    const button = { wrapperClassName, isEnabled: this.allowEdit(), ...more };
    return this.renderNoticeButton("poker-widget-fp-button", textKey, notice, button);
  }

  /**
   * Sends the same notice as the "Send" button, so a repeat takes the same path as the first
   * request.
   */
  protected renderResendButton(): VNode {
    return this.renderStepButton(
      "resend-button",
      resendTexts.resend,
      NotificationType.PW_FP_FORGOT_PASSWORD,
      {
        text: this.getResendButtonText(),
        isEnabled: this.enableResend(),
        isWorking: this.state.pokerWidgetForgotPasswordModel.forgotPasswordRequested,
      },
    );
  }

  /**
   * Each state picks its own buttons, and a false entry renders nothing. Confirming the code and
   * changing the password send the same notice, so the handler has to tell them apart by the step.
   * The closing button is enabled explicitly, which keeps it usable while a request is running.
   */
  protected renderButtons(): VNode {
    const { state } = this.screen;
    const main = { isMain: true };
    return this.renderButtonRow(
      state === SEND_VALUE &&
        this.renderStepButton("ok-button", "pw-fp-send", NotificationType.PW_FP_FORGOT_PASSWORD, main),
      state === SEND_VALUE && !this.isByEmail() && this.renderHaveCodeButton({ isEnabled: this.allowEdit() }),
      state === VALIDATE_CODES && this.renderResendButton(),
      state === VALIDATE_CODES &&
        this.renderStepButton(
          "cancel-request-button",
          "pw-fp-cancel-request",
          NotificationType.PW_FP_CANCEL_REQUEST,
          { isEnabled: this.enableCancelRequest() },
        ),
      state === PASSWORD_CHANGE &&
        this.renderStepButton(
          "change-password-button",
          "pw-fp-change-password",
          NotificationType.PW_FP_VALIDATE_CODE,
          main,
        ),
      this.allowCancelButton() &&
        this.renderStepButton("cancel-button", "pw-fp-cancel", NotificationType.PW_FP_SEND_CLOSE, {
          isEnabled: true,
        }),
    );
  }

  // The page

  protected override getClassName(): string {
    // Gives styles both the step and the kind, for example "state-validate-codes phone-type"; the
    // second class is left out until a restore type is set.
    const { state, passwordRestoreType } = this.screen;
    return classNames(
      super.getClassName(),
      `state-${state}`,
      passwordRestoreType && `${passwordRestoreType}-type`,
    );
  }

  protected renderForm(): ComponentChildren {
    return [
      this.allowTitle() && this.renderTitle("pw-fp-title"),
      this.renderDescription(this.getDescriptionText()),
      <div key="fields" className="forgot-password-fields">
        {this.renderFields()}
      </div>,
      !this.isCodeStep() && this.renderErrorLine(this.getErrorText()),
      this.renderButtons(),
    ];
  }
}
