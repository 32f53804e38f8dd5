type Wording = "check" | "switchOn" | "switchOff" | "codeStep" | "lastStep" | "smsNote" | "emailNote";

/** What several pages say in the same words. Each has a key of its own, so that a skin can tell them apart. */
export const forEachMethod = (texts: Record<Wording, string>) => ({
  "pw-ts-sms-check-code-button": texts.check,
  "pw-ts-email-check-code-button": texts.check,
  "pw-ts-enable-sms-authentication": texts.switchOn,
  "pw-ts-enable-email-authentication": texts.switchOn,
  "pw-ts-enable-google-authentication": texts.switchOn,
  "pw-ts-disable-sms-auth-button": texts.switchOff,
  "pw-ts-disable-email-auth-button": texts.switchOff,
  "pw-ts-disable-google-auth-button": texts.switchOff,
  "tfa-enable-sms-enter-code-page-step": texts.codeStep,
  "tfa-enable-email-enter-code-page-step": texts.codeStep,
  "tfa-enable-google-complete-page-step": texts.codeStep,
  "tfa-enable-sms-complete-page-step": texts.lastStep,
  "tfa-enable-email-complete-page-step": texts.lastStep,
  "tfa-enable-sms-enter-code-page-note": texts.smsNote,
  "tfa-disable-sms-complete-page-note": texts.smsNote,
  "tfa-enable-email-enter-code-page-note": texts.emailNote,
  "tfa-disable-email-complete-page-note": texts.emailNote,
});
