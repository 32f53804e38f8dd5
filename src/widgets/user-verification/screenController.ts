/*
 * Turns notices from the view, the host and the requests into changes of the screen model, and
 * sends notices on in return. A changed value passes its pattern, enters the model and sets off a
 * check of the listed fields, which renews the errors and enableVerification. Sending repeats that
 * check and then hands the body over as a verify request. Success leads to the code's step under
 * use2FA and otherwise to completion; failure ends as an error in the form or as a separate
 * message.
 */
import type { RequestResult } from "#framework/requests/calls";
import { readFirstError } from "#framework/requests/readFieldErrors";
import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { textOfFailure } from "#shell/form/textOfFailure";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import type { UserDetails } from "#web-api/userRecords";
import type { FieldKey, FieldValue } from "./fields";
import { getDefaultValue, getFieldError, getUserVerificationData } from "./fields";
import { VerificationState } from "./models";

/**
 * One array serves every use, so nothing may add to it in place.
 */
const noErrors = { errors: [], showError: false };

/** Collects the player's details and documents, checks them, and leads through the code where one is wanted. */
export class PokerWidgetUserVerificationScreenController extends ScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_VERIFICATION_SCREEN_CONTROLLER);

    // A function, so that the model is looked up when a handler runs and not while the handlers
    // are being registered.
    const screen = () => this.screenModel;
    this.addScopeHandler(NotificationType.WA_USER_VER_CHANGE_VALUE, ({ key, value }) =>
      this.changeValue(key, value),
    );
    // A country's id comes from a list and skips the pattern, but the check must still follow, or
    // the error about a missing country would stay after the choice.
    this.addScopeHandler(NotificationType.WA_USER_VER_CHANGE_COUNTRY, (id) => {
      screen().setCountryId(id);
      this.checkVerificationSendSupport();
    });
    // The names are built from the key: passportFile sets passportFileRead and passportFileData
    // here, and passportFileImage once the file has been read. Both forms are kept because the
    // request takes one or the other, depending on the platform.
    this.addScopeHandler(NotificationType.WA_USER_VER_START_READ_FILE, ({ key, value }) =>
      screen().update({ [`${key}Read`]: true, [`${key}Data`]: value }),
    );
    this.addScopeHandler(NotificationType.WA_USER_VER_COMPLETE_READ_FILE, ({ key, value }) =>
      screen().update({ [`${key}Read`]: false, [`${key}Image`]: value }),
    );
    this.addScopeHandler(NotificationType.WA_USER_VER_READ_FILE_ERROR, ({ key, value }) => {
      // The File and the image go together with the entry, so that nothing of an unreadable file
      // is left to be sent.
      screen().update({ [key]: "", [`${key}Read`]: false, [`${key}Image`]: null, [`${key}Data`]: null });
      this.showOutcome(value.text);
    });

    // The handlers passed by name are arrow functions in fields. They exist as soon as super
    // returns, and they keep their `this`.
    this.addScopeHandler(NotificationType.WA_USER_VER_SEND_FORM, this.sendForm);
    this.addScopeHandler(NotificationType.WA_USER_VER_VERIFY_SUCCESS, () => {
      // In the code's step verifyRequest has to be false, because confirm ignores the host's "ok"
      // while it is true.
      if (this.getScopeParam(ParamType.use2FA))
        screen().update({ state: VerificationState.VALIDATE_CODE, verifyRequest: false });
      else this.verifyCodeSuccess();
    });
    this.addScopeHandler(NotificationType.WA_USER_VER_VERIFY_FAILED, this.updateErrorsFromResponse);
    this.addScopeHandler(NotificationType.WA_USER_VER_VALIDATE_CODE, () => {
      screen().update(noErrors);
      this.sendScopeNotification(NotificationType.WA_USER_VER_VALIDATE_CODE_REQUEST, {
        phoneCode: screen().getPhoneCode(),
      });
    });
    this.addScopeHandler(NotificationType.WA_USER_VER_VALIDATE_CODE_SUCCESS, ({ data }) => {
      if (data?.message) this.showOutcome(data.message);
      else this.verifyCodeSuccess();
    });
    this.addScopeHandler(NotificationType.WA_USER_VER_VALIDATE_CODE_FAILED, this.updateErrorsFromResponse);
    this.addScopeHandler(NotificationType.WA_HAVE_CODE, () =>
      screen().update({ state: VerificationState.VALIDATE_CODE, ...noErrors }),
    );
    this.addScopeHandler(NotificationType.WA_USER_VER_CANCEL_REQUEST, () =>
      screen().update({ state: VerificationState.SEND_FORM, ...noErrors }),
    );
    this.addScopeHandler(NotificationType.WA_USER_VER_CLEAR, () => {
      // These four describe the screen and the operator's decision, not what was typed, so they
      // outlast the clearing. The step, the entries and the errors start afresh.
      const { isShown, screenReady, verified, verifyRequest } = screen().fields;
      screen().reset({ isShown, screenReady, verified, verifyRequest });
    });

    this.addScopeHandler(NotificationType.WA_OK, this.confirm);
    this.addScopeHandler(NotificationType.WA_CLOSE, () =>
      this.sendScopeNotification(NotificationType.WA_USER_VER_SEND_CLOSE),
    );
    this.addParentScopeHandler(NotificationType.WA_USER_DETAILS_CHANGED, this.updateDefaultValues);
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL);
  }

  protected getVerificationFields(): FieldKey[] {
    return this.getScopeParam(ParamType.verificationFields);
  }

  // Getting ready

  protected override getPrerequisites() {
    // The form waits for the list of countries only if it asks for one.
    return this.getVerificationFields().includes("countryId")
      ? [SharedData.userDetails, SharedData.countries]
      : [SharedData.userDetails];
  }

  override initWidget(): void {
    if (!this.clientModel.getGuest()) this.prerequisites.request(SharedData.userDetails);
  }

  override resetWidget(): void {
    super.resetWidget();
    // Nothing but isShown is carried over, so the entries and errors of one player don't greet the
    // next.
    this.screenModel.reset({ isShown: this.screenModel.getIsShown() });
  }

  private updateDefaultValues = (details: UserDetails | null): void => {
    if (!details) return;
    // Some operators note the documents before the player has entered the code.
    const isAtCode = this.screenModel.getState() === VerificationState.VALIDATE_CODE;
    // A field without a known value gets no key at all: a town of "Brno" and an unusable birth
    // date give { city: "Brno" }.
    const values = this.getVerificationFields().map((key) => [key, this.getDefaultValue(key, details)]);
    this.screenModel.update({
      verified: details.verified,
      verifyRequest: details.verifyRequest && !isAtCode,
      defaultValues: Object.fromEntries(values.filter(([, value]) => value)),
    });
  };

  /** It fills a field in, and locks a text or a date. */
  protected getDefaultValue(key: FieldKey, details: UserDetails): FieldValue | undefined {
    return getDefaultValue(key, details);
  }

  // The form

  /** A keystroke that the field's pattern refuses has no effect. */
  private changeValue(key: FieldKey | "phoneCode", value: FieldValue): void {
    const pattern = this.getScopeParam<string>(`${key}Pattern`);
    // An empty value skips the pattern, or a field could never be cleared. With "1000-205" in
    // zipCode, typing "1000=205" leaves "1000-205" in the model.
    if (!value || !pattern || new RegExp(pattern).test(String(value))) this.screenModel.setParam(key, value);
    this.checkVerificationSendSupport();
  }

  /** The text key of what speaks against the field; the text gets the field's label. */
  protected getFieldError(key: FieldKey): string | undefined {
    return getFieldError(this.screenModel.fields, key, this.getScopeParam<boolean>(`${key}Required`));
  }

  /**
   * Renews the errors of the listed fields and returns whether there are none. An empty country
   * that is required gives [{ key: "countryId", type: "validation-field-required" }] and false. It
   * also hides errors that were showing, so the player isn't scolded while typing.
   */
  protected checkVerificationSendSupport(): boolean {
    const errors = this.getVerificationFields().flatMap((key) => {
      const type = this.getFieldError(key);
      return type ? [{ key, type }] : [];
    });
    this.screenModel.update({ enableVerification: !errors.length, errors, showError: false });
    return !errors.length;
  }

  private sendForm = (): void => {
    if (!this.checkVerificationSendSupport()) {
      // This must come after the check, which has just switched showError off.
      this.screenModel.setShowError(true);
      return;
    }
    this.sendScopeNotification(NotificationType.WA_USER_VER_VERIFY_REQUEST, this.getUserVerificationData());
  };

  /** The body of the request. */
  protected getUserVerificationData(): Record<string, unknown> {
    // The Qt client gets a file as the string that was read from it, and other platforms get the
    // File itself.
    const isQt = this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT;
    return getUserVerificationData(this.screenModel.fields, this.getVerificationFields(), isQt);
  }

  /**
   * It lets an "ok" through on an incomplete form on purpose: sendForm then checks the fields and
   * shows what is missing. A skin can override it to hold the "ok" back.
   */
  protected enableSubmitForm(): boolean {
    return true;
  }

  protected enableSubmitValidateCode(): boolean {
    return Boolean(this.screenModel.getPhoneCode());
  }

  /** The host's "ok" does what the step's main button does. */
  private confirm = (): void => {
    const { verified, verifyRequest, state } = this.screenModel.fields;
    // Once the operator has the documents or has accepted them, there is nothing left to submit.
    if (verified || verifyRequest) return;
    if (state === VerificationState.SEND_FORM && this.enableSubmitForm())
      this.sendScopeNotification(NotificationType.WA_USER_VER_SEND_FORM);
    else if (state === VerificationState.VALIDATE_CODE && this.enableSubmitValidateCode())
      this.sendScopeNotification(NotificationType.WA_USER_VER_VALIDATE_CODE);
  };

  protected verifyCodeSuccess(): void {
    // The flag is set here without waiting for new user details, so a further "ok" does nothing
    // from now on.
    this.screenModel.update({ verifyRequest: true, state: VerificationState.COMPLETE });
    this.tellHost(WidgetMessageType.ON_USER_VERIFIED);
  }

  /** An error that comes as a `message` is not meant for players. */
  private updateErrorsFromResponse = (result: RequestResult): void => {
    const { data } = result;
    const error = readFirstError(data, ["message", "detail", "title"]);
    // If the first error found has the same key as the first `message`, it is that message and
    // stays hidden. { message: "SQL", detail: "Too dark" } therefore gives the general text, while
    // { title: "Too dark" } is shown as it is.
    const isForPlayer = error && error.key !== readFirstError(data, ["message"])?.key;
    // A past result answers a form that has since been reset. Its text goes out as a separate
    // message, so the new form doesn't open with an old error.
    if (isForPlayer && !result.isPast)
      this.screenModel.update({ enableVerification: false, errors: [error], showError: true });
    else {
      const textKey = textOfFailure(result, "pw-user-ver-request-failed");
      this.showOutcome(isForPlayer ? error.text : this.getLocalizedText(textKey));
    }
  };
}
