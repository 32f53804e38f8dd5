/**
 * Names the screens of two-factor set-up and removal and sorts them into groups by method: SMS,
 * email and Google. Each group test is built once, when the module loads, by handing its page
 * names to isOneOf; it then answers true only for an exact match. The general pages, such as
 * "tfa-enable-page", are in no group, so every test returns false for them.
 */
export const TFA_OPERATIONS_PAGE = "tfa-operations-page";
export const TFA_ENABLE_PAGE = "tfa-enable-page";
export const TFA_ENABLE_SMS_ENTER_PHONE_PAGE = "tfa-enable-sms-enter-phone-page";
export const TFA_ENABLE_SMS_ENTER_CODE_PAGE = "tfa-enable-sms-enter-code-page";
export const TFA_ENABLE_SMS_COMPLETE_PAGE = "tfa-enable-sms-complete-page";
export const TFA_ENABLE_EMAIL_ENTER_ADDRESS_PAGE = "tfa-enable-email-enter-address-page";
export const TFA_ENABLE_EMAIL_ENTER_CODE_PAGE = "tfa-enable-email-enter-code-page";
export const TFA_ENABLE_EMAIL_COMPLETE_PAGE = "tfa-enable-email-complete-page";
export const TFA_ENABLE_GOOGLE_DOWNLOAD_APP_PAGE = "tfa-enable-google-download-app-page";
export const TFA_ENABLE_GOOGLE_SCAN_QR_PAGE = "tfa-enable-google-scan-qr-page";
export const TFA_ENABLE_GOOGLE_COMPLETE_PAGE = "tfa-enable-google-complete-page";
/**
 * Stands for no single method, so the three disable tests below all return false for it.
 */
export const TFA_DISABLE = "tfa-disable";
export const TFA_DISABLE_SMS_ENTER_PHONE_PAGE = "tfa-disable-sms-enter-phone-page";
export const TFA_DISABLE_SMS_COMPLETE_PAGE = "tfa-disable-sms-complete-page";
export const TFA_DISABLE_EMAIL_ENTER_ADDRESS_PAGE = "tfa-disable-email-enter-address-page";
export const TFA_DISABLE_EMAIL_COMPLETE_PAGE = "tfa-disable-email-complete-page";
export const TFA_DISABLE_GOOGLE_COMPLETE_PAGE = "tfa-disable-google-complete-page";
export const POKER_WIDGET_TFA_OPERATIONS_VERIFY_CODE_PAGE = "poker-widget-tfa-operations-verify-code-page";

/* @__NO_SIDE_EFFECTS__ */
const isOneOf =
  (...pages: string[]) =>
  (page: string) =>
    pages.includes(page);

/**
 * A new page for a method must be added to its list here as well as declared above, because the
 * test looks at the list and not at the "tfa-enable-sms-" beginning.
 */
export const isEnableTfaSmsPage = isOneOf(
  TFA_ENABLE_SMS_ENTER_PHONE_PAGE,
  TFA_ENABLE_SMS_ENTER_CODE_PAGE,
  TFA_ENABLE_SMS_COMPLETE_PAGE,
);
export const isEnableTfaEmailPage = isOneOf(
  TFA_ENABLE_EMAIL_ENTER_ADDRESS_PAGE,
  TFA_ENABLE_EMAIL_ENTER_CODE_PAGE,
  TFA_ENABLE_EMAIL_COMPLETE_PAGE,
);
export const isEnableTfaGooglePage = isOneOf(
  TFA_ENABLE_GOOGLE_DOWNLOAD_APP_PAGE,
  TFA_ENABLE_GOOGLE_SCAN_QR_PAGE,
  TFA_ENABLE_GOOGLE_COMPLETE_PAGE,
);
export const isDisableTfaSmsPage = isOneOf(TFA_DISABLE_SMS_ENTER_PHONE_PAGE, TFA_DISABLE_SMS_COMPLETE_PAGE);
export const isDisableTfaEmailPage = isOneOf(
  TFA_DISABLE_EMAIL_ENTER_ADDRESS_PAGE,
  TFA_DISABLE_EMAIL_COMPLETE_PAGE,
);
export const isDisableTfaGooglePage = isOneOf(TFA_DISABLE_GOOGLE_COMPLETE_PAGE);
/**
 * Neither an enable nor a disable page: the six tests above return false for this value.
 */
export const isChangeTfaOperationsPage = isOneOf(POKER_WIDGET_TFA_OPERATIONS_VERIFY_CODE_PAGE);
