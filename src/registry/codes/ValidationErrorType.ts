// Text keys; each text takes the field's label as "{0}".
export const FIELD_REQUIRED = "validation-field-required";
/**
 * The constants are keys and not wording, so a changed string must change in the same way wherever
 * a text is stored under it.
 */
export const COUNTRY_CODE_MISSING = "validation-country-code-missing";
export const NO_DATE = "validation-no-date";
export const CONFIRM_MISMATCH = "validation-confirm-mismatch";
export const CAPTCHA_NOT_PASSED = "validation-captcha-not-passed";
export const BANK_ACCOUNT_MISMATCH = "validation-bank-account-mismatch";
export const RULES_NOT_CONFIRMED = "validation-rules-not-confirmed";
