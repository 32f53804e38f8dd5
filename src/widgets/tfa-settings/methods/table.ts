/*
 * Holds the three two-factor methods as constant rows and finds a row by type or by page.
 * Controllers, models and the types in names.ts all read these rows, so a notice or field name is
 * written once. `as const` keeps the strings as literal types, which lets a flag index the
 * settings model and lets the notices be typed by name. The flags must therefore match fields of
 * PokerWidgetTfaSettingsModel, and the timer names fields of PokerWidgetTfaSettingsTimerModel.
 */
import * as TfaType from "#registry/codes/TfaType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as TfaPageType from "#registry/TfaPageType";

// All that differs between the three methods. `name` is the method's word in text keys. One whose codes the operator
// sends has a `delivery`; `check`, `change` and `send` are web calls, each with its flag and its notices.

export const sms = {
  type: TfaType.SMS,
  name: "sms",
  model: ModelType.POKER_WIDGET_SMS_TFA_SETTINGS_SCREEN_MODEL,
  stateKey: "pokerWidgetSmsTfaSettingsScreenModel",
  enablePages: [
    TfaPageType.TFA_ENABLE_SMS_ENTER_PHONE_PAGE,
    TfaPageType.TFA_ENABLE_SMS_ENTER_CODE_PAGE,
    TfaPageType.TFA_ENABLE_SMS_COMPLETE_PAGE,
  ],
  disablePages: [TfaPageType.TFA_DISABLE_SMS_ENTER_PHONE_PAGE, TfaPageType.TFA_DISABLE_SMS_COMPLETE_PAGE],
  isEnablePage: TfaPageType.isEnableTfaSmsPage,
  isDisablePage: TfaPageType.isDisableTfaSmsPage,
  inputMode: "numeric",
  classNames: { main: "", resendWaiting: "", besideWaiting: "" },
  codeChange: NotificationType.PW_TS_SMS_CODE_CHANGE,
  checkCode: NotificationType.PW_TS_SMS_CHECK_CODE,
  check: {
    flag: "checkSmsCodeRequested",
    request: NotificationType.PW_TS_SMS_CHECK_CODE_REQUEST,
    success: NotificationType.PW_TS_SMS_CHECK_CODE_SUCCESS,
    failed: NotificationType.PW_TS_SMS_CHECK_CODE_FAILED,
  },
  change: {
    flag: "changeSmsTfaTypeRequested",
    request: NotificationType.PW_TS_SMS_CHANGE_TFA_TYPE_REQUEST,
    success: NotificationType.PW_TS_SMS_CHANGE_TFA_TYPE_SUCCESS,
    failed: NotificationType.PW_TS_SMS_CHANGE_TFA_TYPE_FAILED,
  },
  delivery: {
    contact: { field: "phoneNumber", className: "phone-number", labelKey: "pw-ts-sms-phone-number-field" },
    sendCode: NotificationType.PW_TS_SMS_SEND_CODE,
    send: {
      flag: "smsSendCodeRequested",
      request: NotificationType.PW_TS_SMS_SEND_CODE_REQUEST,
      success: NotificationType.PW_TS_SMS_SEND_CODE_SUCCESS,
      failed: NotificationType.PW_TS_SMS_SEND_CODE_FAILED,
    },
    changeType: NotificationType.PW_TS_SMS_CHANGE_TFA_TYPE,
    resetTimer: NotificationType.PW_TS_RESET_SMS_TIMER,
    timer: {
      startTime: "sendSmsCodeTime",
      seconds: "timeToNextSendSmsCode",
      secondsLeft: "resendSmsWaitTime",
    },
  },
} as const;

/**
 * Has the same shape as the SMS row. The order of enablePages matters: after a valid code the
 * controller opens index 2, so a page put in front would send the player to the wrong step.
 * `contact.field` is used as a key twice, to read the address from the user details and to store
 * it in the method's model, so both must have a field of that name. Its inputMode is text, where
 * the other two methods use numeric.
 */
export const email = {
  type: TfaType.EMAIL,
  name: "email",
  model: ModelType.POKER_WIDGET_EMAIL_TFA_SETTINGS_SCREEN_MODEL,
  stateKey: "pokerWidgetEmailTfaSettingsScreenModel",
  enablePages: [
    TfaPageType.TFA_ENABLE_EMAIL_ENTER_ADDRESS_PAGE,
    TfaPageType.TFA_ENABLE_EMAIL_ENTER_CODE_PAGE,
    TfaPageType.TFA_ENABLE_EMAIL_COMPLETE_PAGE,
  ],
  disablePages: [
    TfaPageType.TFA_DISABLE_EMAIL_ENTER_ADDRESS_PAGE,
    TfaPageType.TFA_DISABLE_EMAIL_COMPLETE_PAGE,
  ],
  isEnablePage: TfaPageType.isEnableTfaEmailPage,
  isDisablePage: TfaPageType.isDisableTfaEmailPage,
  inputMode: "text",
  classNames: { main: "success-button", resendWaiting: "resend-timer", besideWaiting: "btn-has-timer" },
  codeChange: NotificationType.PW_TS_EMAIL_CODE_CHANGE,
  checkCode: NotificationType.PW_TS_EMAIL_CHECK_CODE,
  check: {
    flag: "checkEmailCodeRequested",
    request: NotificationType.PW_TS_EMAIL_CHECK_CODE_REQUEST,
    success: NotificationType.PW_TS_EMAIL_CHECK_CODE_SUCCESS,
    failed: NotificationType.PW_TS_EMAIL_CHECK_CODE_FAILED,
  },
  change: {
    flag: "changeEmailTfaTypeRequested",
    request: NotificationType.PW_TS_EMAIL_CHANGE_TFA_TYPE_REQUEST,
    success: NotificationType.PW_TS_EMAIL_CHANGE_TFA_TYPE_SUCCESS,
    failed: NotificationType.PW_TS_EMAIL_CHANGE_TFA_TYPE_FAILED,
  },
  delivery: {
    contact: { field: "email", className: "email", labelKey: "pw-ts-email-address-field" },
    sendCode: NotificationType.PW_TS_EMAIL_SEND_CODE,
    send: {
      flag: "emailSendCodeRequested",
      request: NotificationType.PW_TS_EMAIL_SEND_CODE_REQUEST,
      success: NotificationType.PW_TS_EMAIL_SEND_CODE_SUCCESS,
      failed: NotificationType.PW_TS_EMAIL_SEND_CODE_FAILED,
    },
    changeType: NotificationType.PW_TS_EMAIL_CHANGE_TFA_TYPE,
    resetTimer: NotificationType.PW_TS_RESET_EMAIL_TIMER,
    timer: {
      startTime: "sendEmailCodeTime",
      seconds: "timeToNextSendEmailCode",
      secondsLeft: "resendEmailWaitTime",
    },
  },
} as const;

/**
 * The player's own app makes the codes, so nothing is sent and there is no contact or timer.
 * `delivery` is written out as undefined so that the property exists on each member of the union;
 * code can then read method.delivery without first finding out which method it has, and a truth
 * test narrows it. The code is typed on the third enable page, after the download and the QR code,
 * and switching off takes a single page.
 */
export const app = {
  type: TfaType.GOOGLE_AUTHENTICATOR,
  name: "google",
  model: ModelType.POKER_WIDGET_GOOGLE_TFA_SETTINGS_SCREEN_MODEL,
  stateKey: "pokerWidgetGoogleTfaSettingsScreenModel",
  enablePages: [
    TfaPageType.TFA_ENABLE_GOOGLE_DOWNLOAD_APP_PAGE,
    TfaPageType.TFA_ENABLE_GOOGLE_SCAN_QR_PAGE,
    TfaPageType.TFA_ENABLE_GOOGLE_COMPLETE_PAGE,
  ],
  disablePages: [TfaPageType.TFA_DISABLE_GOOGLE_COMPLETE_PAGE],
  isEnablePage: TfaPageType.isEnableTfaGooglePage,
  isDisablePage: TfaPageType.isDisableTfaGooglePage,
  inputMode: "numeric",
  classNames: { main: "success-button", resendWaiting: "", besideWaiting: "" },
  codeChange: NotificationType.PW_TS_GOOGLE_CODE_CHANGE,
  checkCode: NotificationType.PW_TS_GOOGLE_CHECK_CODE,
  check: {
    flag: "checkGoogleCodeRequested",
    request: NotificationType.PW_TS_GOOGLE_CHECK_CODE_REQUEST,
    success: NotificationType.PW_TS_GOOGLE_CHECK_CODE_SUCCESS,
    failed: NotificationType.PW_TS_GOOGLE_CHECK_CODE_FAILED,
  },
  change: {
    flag: "changeGoogleTfaTypeRequested",
    request: NotificationType.PW_TS_GOOGLE_CHANGE_TFA_TYPE_REQUEST,
    success: NotificationType.PW_TS_GOOGLE_CHANGE_TFA_TYPE_SUCCESS,
    failed: NotificationType.PW_TS_GOOGLE_CHANGE_TFA_TYPE_FAILED,
  },
  delivery: undefined,
} as const;

/**
 * A union of the exact rows, not a general interface, so that TfaMethod["codeChange"] is the set
 * of three known notices and not just any string. A new method has to be added here as well as to
 * the list below, or its notices and flags stay untyped.
 */
export type TfaMethod = typeof sms | typeof email | typeof app;
/**
 * NonNullable drops the undefined of the app, which leaves the SMS and email deliveries.
 */
export type Delivery = NonNullable<TfaMethod["delivery"]>;

/**
 * The order is the one in which getTfaTypes lists the types by default, and the one in which the
 * lookups below search. isChanging also goes through this list, so a method left out of it would
 * not hold up other changes while its own is running.
 */
export const methods: TfaMethod[] = [sms, email, app];

/**
 * Gives undefined for null and for a type that no row has, such as one answered by the operator
 * but not handled here, so callers must allow for no method.
 */
export const methodOfType = (type: number | null) => methods.find((method) => method.type === type);

/**
 * Finds the method whose enable or disable pages include the given one, and gives undefined if
 * none claims it. The first match wins, so the page tests of two methods must not overlap: a page
 * claimed by both SMS and email would always count as SMS.
 */
export const methodOfPage = (page: string) =>
  methods.find((method) => method.isEnablePage(page) || method.isDisablePage(page));
