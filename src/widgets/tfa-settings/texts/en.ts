/*
 * Holds the English texts of the widget and, through their type, sets the keys that the other
 * languages must supply. The Czech, German and Italian tables are each checked against this one,
 * so adding a key here makes them fail the type check until they have it too. Like them, it joins
 * the prefixed shared texts, the output of forEachMethod and the entries written out by hand, in
 * that order. The keys are what the pages ask for, partly built from a method's name, so renaming
 * one means changing the code that builds it as well as every language.
 */
import shared from "#shell/two-factor/texts/en";
import { withPrefix } from "#shell/two-factor/withPrefix";
import { forEachMethod } from "../methods/forEachMethod";

/**
 * The values are inferred as plain strings, which is what lets a translation differ; marking this
 * object as const would make each English sentence the only one allowed. Some keys that the pages
 * use, such as pw-ts-app-code-desc on the page that confirms changed operations, aren't written
 * out below, so look for them in the spreads. That page shows pw-ts-ask-code-desc only for a
 * method with a delivery, which is why the text speaks of having a code sent. The texts for
 * switching off say that only the password guards the account afterwards, a warning that
 * translations should keep.
 */
export default {
  ...withPrefix("pw-ts-", shared),
  ...forEachMethod({
    check: shared.verify,
    switchOn: "Switch on",
    switchOff: "Switch off",
    codeStep: "Code",
    lastStep: "Finish",
    smsNote: "The message can take a minute. Never tell anybody the code.",
    emailNote: "No e-mail? Look in your spam folder. Never tell anybody the code.",
  }),
  "pw-ts-title": "Two-factor protection",
  "pw-ts-enable-select-text":
    "Besides your password, we'll ask for a short code that only you get, so nobody else can use your account. How would you like to get the code?",
  "pw-ts-missing-sms":
    "Codes by SMS need a phone number, and your account has none yet. Add one in your profile first.",
  "pw-ts-missing-email":
    "Codes by e-mail need an address, and your account has none yet. Add one in your profile first.",
  "tfa-sms": "Text message (SMS)",
  "tfa-email": "E-mail",
  "tfa-google-authenticator": "Authenticator app",
  "tfa-one-time-password": "One-time password",
  "pw-ts-enable-tfa-authentication": "Continue",
  "pw-ts-next-step": "Next",
  "pw-ts-prev-step": "Back",
  "pw-ts-code-field-placeholder": "Enter the code",
  "pw-ts-ask-code-desc": "To save your choice, have a code sent and enter it here.",
  "pw-ts-operations-changed": "Your choice is saved.",
  "pw-ts-code-change-type-error": "Your protection couldn't be changed as you asked. Please try again.",

  "pw-ts-enable-sms-title": "Codes by SMS",
  "pw-ts-sms-phone-number-field": "Your phone number",
  "pw-ts-sms-code-field": "Code from the text message",
  "tfa-enable-sms-enter-phone-page-step": "Number",
  "tfa-enable-sms-enter-phone-page-desc":
    "First, we'll send a code to this number to make sure it reaches you.",
  "tfa-enable-sms-enter-phone-page-note": "No longer your number? Change it in your profile first.",
  "tfa-enable-sms-enter-code-page-desc": "Enter the code from our text message.",
  "tfa-enable-sms-complete-page-desc":
    "The code is right. Switch the protection on, and your codes will come by SMS from now on.",
  "pw-ts-disable-sms-authentication": "Two-factor protection by SMS",
  "pw-ts-disable-sms-title": "Switch off codes by SMS",
  "tfa-disable-sms-enter-phone-page-desc": "To make sure it's you, we'll send one more code to this number.",
  "tfa-disable-sms-complete-page-desc":
    "Enter the code from our text message. After that, only your password guards your account.",

  "pw-ts-enable-email-title": "Codes by e-mail",
  "pw-ts-email-address-field": "Your e-mail address",
  "pw-ts-email-code-field": "Code from the e-mail",
  "tfa-enable-email-enter-address-page-step": "Address",
  "tfa-enable-email-enter-address-page-desc":
    "First, we'll send a code to this address to make sure it reaches you.",
  "tfa-enable-email-enter-address-page-note": "No longer your address? Change it in your profile first.",
  "tfa-enable-email-enter-code-page-desc": "Enter the code from our e-mail.",
  "tfa-enable-email-complete-page-desc":
    "The code is right. Switch the protection on, and your codes will come by e-mail from now on.",
  "pw-ts-disable-email-authentication": "Two-factor protection by e-mail",
  "pw-ts-disable-email-title": "Switch off codes by e-mail",
  "tfa-disable-email-enter-address-page-desc":
    "To make sure it's you, we'll send one more code to this address.",
  "tfa-disable-email-complete-page-desc":
    "Enter the code from our e-mail. After that, only your password guards your account.",

  "pw-ts-enable-google-title": "Codes from an app",
  "pw-ts-google-code-field": "Code from the app",
  "tfa-enable-google-download-app-page-step": "App",
  "tfa-enable-google-download-app-page-desc":
    "An authenticator app creates the codes on your phone, even offline. Install one for free, or continue if you already have one.",
  "pw-ts-app-store": "App Store",
  "pw-ts-app-store-devices": "For iPhone and iPad",
  "pw-ts-google-play": "Google Play",
  "pw-ts-google-play-devices": "For Android",
  "tfa-enable-google-scan-qr-page-step": "Scan",
  "tfa-enable-google-scan-qr-page-desc": "In the app, add an account and scan this QR code.",
  "pw-ts-enable-google-qr-label": "QR code for the authenticator app",
  "pw-ts-enable-google-qr-failed": "The QR code couldn't be loaded. Please use the key below.",
  "pw-ts-enable-google-qr-token-text": "{0}",
  "pw-ts-enable-google-qr-note-text":
    "Can't scan it? Enter this key in the app instead. Keep both the code and the key to yourself.",
  "tfa-enable-google-complete-page-desc":
    "The app now shows a code for your account. Enter it to switch the protection on.",
  "pw-ts-disable-google-authentication": "Two-factor protection by app",
  "tfa-disable-google-complete-page-desc":
    "To switch it off, enter the code that your app shows. After that, only your password guards your account.",
};
