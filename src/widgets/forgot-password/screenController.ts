/*
 * Moves a player through a password reset by answering scope notifications, with all progress kept
 * in the screen model's fields. Edits are written to that model; a submit checks the address or
 * number, then sends a request notification, and the matching success or failure notification
 * decides the next step. By e-mail the process ends once the form is accepted, while by phone it
 * goes on to the code and, if the code is refused only for lack of a password, to the password
 * step. Results marked isPast never move the steps: they are only told to the player.
 */
import { errorsOf } from "#framework/errors";
import type { NoticeBody } from "#framework/notices";
import type { RequestResult } from "#framework/requests/calls";
import { type FormError, getPointer, readFirstError } from "#framework/requests/readFieldErrors";
import { showFailure } from "#framework/requests/showFailure";
import { lacksCountry, toDialledNumber } from "#kit/logic/telephone";
import * as ControllerType from "#registry/ControllerType";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { textOfFailure } from "#shell/form/textOfFailure";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { ForgotPasswordState, PasswordRestoreType } from "./models";

const REQUEST_FAILED = "pw-fp-request-failed";

/** Leads the player to a link by e-mail, or through a code by phone to a new password. */
export class PokerWidgetForgotPasswordScreenController extends ScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_CONTROLLER);

    // A function rather than a stored model, so each handler looks the model up when its
    // notification arrives, not while the controller is being built.
    const screen = () => this.screenModel;
    // Shared by the handlers below: an edit hides the error on show, but the update doesn't name
    // the errors list.
    const showError = false;
    this.addScopeHandler(NotificationType.PW_FP_EMAIL_CHANGE, (email) =>
      screen().update({ email, showError }),
    );
    this.addScopeHandler(NotificationType.PW_FP_PHONE_CHANGE, (phone) =>
      screen().update({ phone, showError }),
    );
    this.addScopeHandler(NotificationType.PW_FP_CODE_CHANGE, (code) => screen().update({ code, showError }));
    this.addScopeHandler(NotificationType.PW_FP_COUNTRY_ID_CHANGE, (countryId) =>
      screen().update({ countryId, showError }),
    );
    this.addScopeHandler(NotificationType.PW_FP_PASSWORD_CHANGE, (text) => screen().setPassword(text));
    this.addScopeHandler(NotificationType.PW_FP_CONFIRM_PASSWORD_CHANGE, (text) =>
      screen().setConfirmPassword(text),
    );

    this.addScopeHandler(NotificationType.PW_FP_FORGOT_PASSWORD, this.sendForm);
    // For a player who already holds a code: the form isn't sent, but the same check as for
    // sending must pass first.
    this.addScopeHandler(NotificationType.WA_HAVE_CODE, () => {
      if (this.checkForgotPasswordSupport()) screen().setState(ForgotPasswordState.VALIDATE_CODES);
    });
    // By e-mail nothing is left to do here, since the link takes over. By phone the code has to be
    // entered next.
    this.addScopeHandler(NotificationType.PW_FP_SEND_FORM_SUCCESS, ({ isPast }) => {
      if (isPast) this.showAlert("pw-fp-check-email");
      else if (this.isByEmail()) this.forgotPasswordProcessCompleted();
      else screen().setState(ForgotPasswordState.VALIDATE_CODES);
    });
    this.addScopeHandler(NotificationType.PW_FP_SEND_FORM_FAILED, (result) =>
      result.isPast ? this.tellFailure(result) : this.updateErrorsFromResponse(result.data),
    );
    this.addScopeHandler(NotificationType.PW_FP_VALIDATE_CODE, this.sendCode);
    this.addScopeHandler(NotificationType.PW_FP_VALIDATE_CODE_SUCCESS, ({ isPast }) => {
      if (isPast) this.showAlert("pw-fp-password-changed");
      else this.forgotPasswordProcessCompleted();
    });
    this.addScopeHandler(NotificationType.PW_FP_VALIDATE_CODE_FAILED, this.takeCodeRefusal);
    // Goes back to the first step without naming email, phone or countryId in the update, so only
    // the code and the errors are emptied.
    this.addScopeHandler(NotificationType.PW_FP_CANCEL_REQUEST, () =>
      screen().update({ state: ForgotPasswordState.SEND_VALUE, code: "", errors: [], showError }),
    );

    // The host's "ok" stands for the button of the current step. Both the code step and the
    // password step send PW_FP_VALIDATE_CODE, as sendCode tells them apart by itself. With no
    // state set, nothing is sent.
    this.addScopeHandler(NotificationType.WA_OK, () => {
      const { state } = screen().fields;
      const isFirstStep = state === ForgotPasswordState.SEND_VALUE;
      if (state)
        this.sendScopeNotification(
          isFirstStep ? NotificationType.PW_FP_FORGOT_PASSWORD : NotificationType.PW_FP_VALIDATE_CODE,
        );
    });
    this.addScopeHandler(NotificationType.WA_CLOSE, () =>
      this.sendScopeNotification(NotificationType.PW_FP_SEND_CLOSE),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL);
  }

  private isByEmail(): boolean {
    return this.screenModel.getPasswordRestoreType() === PasswordRestoreType.EMAIL;
  }

  /**
   * The country list is needed only to complete a phone number, and only where the player can pick
   * the country.
   */
  protected override getPrerequisites() {
    return !this.isByEmail() && this.getScopeParam(ParamType.useCountrySelector)
      ? [SharedData.countries]
      : [];
  }

  override resetWidget(): void {
    super.resetWidget();
    // The arguments are read before the reset runs, so a widget that is on screen stays shown
    // while its other fields start over.
    this.screenModel.reset({
      isShown: this.screenModel.getIsShown(),
      passwordRestoreType: this.getScopeParam(ParamType.passwordRestoreType),
      state: ForgotPasswordState.SEND_VALUE,
    });
    this.getScopeController(ControllerType.POKER_WIDGET_FORGOT_PASSWORD_CONTROLLER).resetData();
  }

  protected getPhoneNumberValue(): string {
    const { phone, countryId } = this.screenModel.fields;
    const countries = this.clientModel.getCountries();
    const country = this.getParam(ParamType.countriesHelper).getCountryById(countries, countryId);
    return toDialledNumber(phone, country);
  }

  /** Shows what the address or number is missing, and tells whether it may be sent. */
  protected checkForgotPasswordSupport(): boolean {
    // The same word names the model's field and the field its error belongs to.
    const key = this.isByEmail() ? "email" : "phone";
    // An entry of three blanks trims to "" and gives FIELD_REQUIRED. The country is only looked at
    // for a phone number that isn't empty, so there is never more than one error.
    const value = this.screenModel.fields[key].trim();
    const errors: FormError[] = [];
    if (!value) errors.push({ key, type: ValidationErrorType.FIELD_REQUIRED });
    else if (!this.isByEmail() && lacksCountry(this.getPhoneNumberValue(), this.screenModel.getCountryId()))
      errors.push({ key, type: ValidationErrorType.COUNTRY_CODE_MISSING });
    // Written even when nothing is wrong, to take away the errors of an earlier try.
    this.screenModel.update({ errors, showError: errors.length > 0 });
    return !errors.length;
  }

  protected getForgotPasswordData(): NoticeBody<"PW_FP_SEND_FORM_REQUEST"> {
    // The check trims only its own copy, so the address is trimmed again here.
    return this.isByEmail()
      ? { value: this.screenModel.getEmail().trim(), type: PasswordRestoreType.EMAIL }
      : { value: this.getPhoneNumberValue(), type: PasswordRestoreType.PHONE };
  }

  /**
   * An arrow field keeps its "this" when handed over as a handler. It is set as soon as super()
   * returns, before the constructor registers it.
   */
  private sendForm = (): void => {
    if (this.checkForgotPasswordSupport())
      this.sendScopeNotification(NotificationType.PW_FP_SEND_FORM_REQUEST, this.getForgotPasswordData());
  };

  protected createValidateCodeData(): NoticeBody<"PW_FP_VALIDATE_CODE_REQUEST"> {
    const { state, code, password, confirmPassword } = this.screenModel.fields;
    // At the code step the passwords are left out on purpose: the refusal that follows shows
    // whether the code itself is good.
    return state === ForgotPasswordState.VALIDATE_CODES ? { code } : { code, password, confirmPassword };
  }

  private sendCode = (): void => {
    this.screenModel.update({ errors: [], showError: false });
    this.sendScopeNotification(NotificationType.PW_FP_VALIDATE_CODE_REQUEST, this.createValidateCodeData());
  };

  /**
   * The operator refuses a code without a password in any case. When it only misses the password, the code is good.
   * It may expire while the player thinks of one.
   */
  private takeCodeRefusal = (result: RequestResult): void => {
    const { state } = this.screenModel.fields;
    // A failure may come without data, which then counts as a list of no errors.
    const errors = errorsOf(result.data ?? {});
    // Only the last part of the pointer counts: "/form/code" splits into "", "form" and "code",
    // and so matches.
    const codeError = errors.find((error) => getPointer(error).split("/").pop() === "code");
    const isAtPassword = state === ForgotPasswordState.PASSWORD_CHANGE;
    // This has to come first: a past result must not change the step, and an unsuccessful request
    // at the password step is told as a whole instead of being pinned to a field.
    if (result.isPast || (isAtPassword && !result.success)) this.tellFailure(result);
    else if (codeError) {
      // A code refused at the password step sends the player back to where it is entered. Only the
      // code's error is passed on, so complaints about the password don't show there.
      if (isAtPassword) this.screenModel.setState(ForgotPasswordState.VALIDATE_CODES);
      this.updateErrorsFromResponse({ errors: [codeError] });
    } else if (state === ForgotPasswordState.VALIDATE_CODES && errors[0]?.source) {
      // No error names the code and the first one points at some field, so the code is taken as
      // good. The error isn't shown, since the player hasn't been asked for a password yet.
      this.screenModel.setState(ForgotPasswordState.PASSWORD_CHANGE);
    } else this.updateErrorsFromResponse(result.data);
  };

  protected updateErrorsFromResponse(reply: unknown): void {
    // Only the first readable error is shown. A reply without one, or no reply at all, gives the
    // general failure text instead.
    const error = readFirstError(reply);
    if (error) this.screenModel.update({ errors: [error], showError: true });
    else this.showOutcome(this.getLocalizedText(REQUEST_FAILED));
  }

  private tellFailure(result: RequestResult): void {
    showFailure(this, result, textOfFailure(result, REQUEST_FAILED));
  }

  private showAlert(textKey: string): void {
    const text = this.getLocalizedText(textKey);
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
  }

  protected forgotPasswordProcessCompleted(): void {
    const { passwordRestoreType: type, email } = this.screenModel.fields;
    // By e-mail the password isn't changed yet, so the text speaks of the link. By phone it has
    // been changed by now.
    this.showAlert(this.isByEmail() ? "pw-fp-check-email" : "pw-fp-password-changed");
    const phone = this.getPhoneNumberValue();
    this.sendScopeNotification(NotificationType.PW_FP_FORGOT_PASSWORD_COMPLETED, { type, email, phone });
  }
}
