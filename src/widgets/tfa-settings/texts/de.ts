/*
 * Supplies the German wording for the widget's pages, from choosing a method to switching it off
 * again. Shared two-factor texts come first, then the texts that forEachMethod derives from a
 * handful of words, then the entries particular to this widget. All of them end up in one object,
 * in which a later entry wins over an earlier one with the same key. The type of the English table
 * serves as the list of required keys, so a text added there has to be added here before the type
 * check passes. Nothing in this object falls back to English at run time.
 */
import shared from "#shell/two-factor/texts/de";
import { withPrefix } from "#shell/two-factor/withPrefix";
import { forEachMethod } from "../methods/forEachMethod";
import type en from "./en";

/**
 * The shared verify text is used twice: it comes in with the prefixed spread, and it is also the
 * check word given to forEachMethod, so rewording it changes both places. The player is addressed
 * with the informal du throughout. Two keys, pw-ts-enable-tfa-authentication and pw-ts-next-step,
 * have the same text "Weiter" but stay separate, since other languages tell them apart, as English
 * does with "Continue" and "Next". The text "{0}" is a bare slot for a value and has nothing to
 * translate; without it the value would have no place to appear.
 */
export default {
  ...withPrefix("pw-ts-", shared),
  ...forEachMethod({
    check: shared.verify,
    switchOn: "Einschalten",
    switchOff: "Ausschalten",
    codeStep: "Code",
    lastStep: "Fertig",
    smsNote: "Es kann eine Minute dauern, bis die SMS ankommt. Verrate den Code niemandem.",
    emailNote: "Keine E-Mail? Sieh im Spam-Ordner nach. Verrate den Code niemandem.",
  }),
  "pw-ts-title": "Zwei-Faktor-Schutz",
  "pw-ts-enable-select-text":
    "Zusätzlich zu deinem Passwort fragen wir nach einem kurzen Code, den nur du bekommst. So kann niemand sonst dein Konto nutzen. Wie möchtest du den Code erhalten?",
  "pw-ts-missing-sms":
    "Für Codes per SMS brauchst du eine Telefonnummer in deinem Konto. Trage sie zuerst in deinem Profil ein.",
  "pw-ts-missing-email":
    "Für Codes per E-Mail brauchst du eine E-Mail-Adresse in deinem Konto. Trage sie zuerst in deinem Profil ein.",
  "tfa-sms": "SMS",
  "tfa-email": "E-Mail",
  "tfa-google-authenticator": "Authenticator-App",
  "tfa-one-time-password": "Einmalpasswort",
  "pw-ts-enable-tfa-authentication": "Weiter",
  "pw-ts-next-step": "Weiter",
  "pw-ts-prev-step": "Zurück",
  "pw-ts-code-field-placeholder": "Code eingeben",
  "pw-ts-ask-code-desc": "Lass dir zum Speichern einen Code senden und gib ihn hier ein.",
  "pw-ts-operations-changed": "Deine Auswahl ist gespeichert.",
  "pw-ts-code-change-type-error":
    "Dein Schutz ließ sich nicht wie gewünscht ändern. Bitte versuche es noch einmal.",

  "pw-ts-enable-sms-title": "Codes per SMS",
  "pw-ts-sms-phone-number-field": "Deine Telefonnummer",
  "pw-ts-sms-code-field": "Code aus der SMS",
  "tfa-enable-sms-enter-phone-page-step": "Nummer",
  "tfa-enable-sms-enter-phone-page-desc":
    "Zuerst senden wir einen Code an diese Nummer, um zu sehen, ob er dich erreicht.",
  "tfa-enable-sms-enter-phone-page-note": "Nicht mehr deine Nummer? Ändere sie zuerst in deinem Profil.",
  "tfa-enable-sms-enter-code-page-desc": "Gib den Code aus unserer SMS ein.",
  "tfa-enable-sms-complete-page-desc":
    "Der Code stimmt. Schalte den Schutz ein, dann kommen deine Codes ab jetzt per SMS.",
  "pw-ts-disable-sms-authentication": "Zwei-Faktor-Schutz per SMS",
  "pw-ts-disable-sms-title": "SMS-Codes ausschalten",
  "tfa-disable-sms-enter-phone-page-desc":
    "Um sicherzugehen, dass du es bist, senden wir noch einen Code an diese Nummer.",
  "tfa-disable-sms-complete-page-desc":
    "Gib den Code aus unserer SMS ein. Danach schützt nur noch dein Passwort dein Konto.",

  "pw-ts-enable-email-title": "Codes per E-Mail",
  "pw-ts-email-address-field": "Deine E-Mail-Adresse",
  "pw-ts-email-code-field": "Code aus der E-Mail",
  "tfa-enable-email-enter-address-page-step": "Adresse",
  "tfa-enable-email-enter-address-page-desc":
    "Zuerst senden wir einen Code an diese Adresse, um zu sehen, ob er dich erreicht.",
  "tfa-enable-email-enter-address-page-note": "Nicht mehr deine Adresse? Ändere sie zuerst in deinem Profil.",
  "tfa-enable-email-enter-code-page-desc": "Gib den Code aus unserer E-Mail ein.",
  "tfa-enable-email-complete-page-desc":
    "Der Code stimmt. Schalte den Schutz ein, dann kommen deine Codes ab jetzt per E-Mail.",
  "pw-ts-disable-email-authentication": "Zwei-Faktor-Schutz per E-Mail",
  "pw-ts-disable-email-title": "E-Mail-Codes ausschalten",
  "tfa-disable-email-enter-address-page-desc":
    "Um sicherzugehen, dass du es bist, senden wir noch einen Code an diese Adresse.",
  "tfa-disable-email-complete-page-desc":
    "Gib den Code aus unserer E-Mail ein. Danach schützt nur noch dein Passwort dein Konto.",

  "pw-ts-enable-google-title": "Codes aus einer App",
  "pw-ts-google-code-field": "Code aus der App",
  "tfa-enable-google-download-app-page-step": "App",
  "tfa-enable-google-download-app-page-desc":
    "Eine Authenticator-App erzeugt die Codes direkt auf deinem Handy, auch offline. Installiere kostenlos eine oder mach weiter, wenn du schon eine hast.",
  "pw-ts-app-store": "App Store",
  "pw-ts-app-store-devices": "Für iPhone und iPad",
  "pw-ts-google-play": "Google Play",
  "pw-ts-google-play-devices": "Für Android",
  "tfa-enable-google-scan-qr-page-step": "Scannen",
  "tfa-enable-google-scan-qr-page-desc": "Füge in der App ein Konto hinzu und scanne diesen QR-Code.",
  "pw-ts-enable-google-qr-label": "QR-Code für die Authenticator-App",
  "pw-ts-enable-google-qr-failed": "Der QR-Code konnte nicht geladen werden. Nutze den Schlüssel darunter.",
  "pw-ts-enable-google-qr-token-text": "{0}",
  "pw-ts-enable-google-qr-note-text":
    "Scannen geht nicht? Gib stattdessen diesen Schlüssel in der App ein. Zeige beides niemandem.",
  "tfa-enable-google-complete-page-desc":
    "Die App zeigt jetzt einen Code für dein Konto. Gib ihn ein, um den Schutz einzuschalten.",
  "pw-ts-disable-google-authentication": "Zwei-Faktor-Schutz per App",
  "tfa-disable-google-complete-page-desc":
    "Gib zum Ausschalten den Code aus deiner App ein. Danach schützt nur noch dein Passwort dein Konto.",
} satisfies typeof en;
