/*
 * Gives the widget's pages their Italian texts. The object is built in layers: shared two-factor
 * texts with the widget's prefix, then what forEachMethod makes of the seven words and notes
 * passed to it, then the entries for single pages and methods. The last layer is grouped by
 * method, after the texts that the widget uses in general. Its keys match the English table, whose
 * type is checked at the end, and a misspelt key shows up there because the right one is then
 * missing. That type import is erased on compiling, so loading Italian doesn't load English
 * through it.
 */
import shared from "#shell/two-factor/texts/it";
import { withPrefix } from "#shell/two-factor/withPrefix";
import { forEachMethod } from "../methods/forEachMethod";
import type en from "./en";

/**
 * Two words for an account are kept apart here: "conto" is the player's account with the operator,
 * and "account" is the entry that the player adds in the authenticator app. The player is
 * addressed with the informal tu. For SMS and e-mail, the texts follow the order of the steps: the
 * address is confirmed by a first code, and only then does the completion page offer to switch the
 * protection on. The notes about the QR code cover the key as well, since either of them is enough
 * to set up an app that produces the codes.
 */
export default {
  ...withPrefix("pw-ts-", shared),
  ...forEachMethod({
    check: shared.verify,
    switchOn: "Attiva",
    switchOff: "Disattiva",
    codeStep: "Codice",
    lastStep: "Fine",
    smsNote: "Il messaggio può tardare un minuto. Non dire il codice a nessuno.",
    emailNote: "Nessuna e-mail? Controlla lo spam. Non dire il codice a nessuno.",
  }),
  "pw-ts-title": "Protezione a due fattori",
  "pw-ts-enable-select-text":
    "Oltre alla password ti chiederemo un breve codice che ricevi solo tu, così nessun altro potrà usare il tuo conto. Come vuoi riceverlo?",
  "pw-ts-missing-sms":
    "Per i codici via SMS serve un numero di telefono, e il tuo conto non ne ha ancora uno. Aggiungilo prima nel profilo.",
  "pw-ts-missing-email":
    "Per i codici via e-mail serve un indirizzo, e il tuo conto non ne ha ancora uno. Aggiungilo prima nel profilo.",
  "tfa-sms": "SMS",
  "tfa-email": "E-mail",
  "tfa-google-authenticator": "App di autenticazione",
  "tfa-one-time-password": "Password monouso",
  "pw-ts-enable-tfa-authentication": "Continua",
  "pw-ts-next-step": "Avanti",
  "pw-ts-prev-step": "Indietro",
  "pw-ts-code-field-placeholder": "Inserisci il codice",
  "pw-ts-ask-code-desc": "Per salvare la scelta, richiedi un codice e inseriscilo qui.",
  "pw-ts-operations-changed": "La tua scelta è stata salvata.",
  "pw-ts-code-change-type-error": "Impossibile modificare la protezione come richiesto. Riprova.",

  "pw-ts-enable-sms-title": "Codici via SMS",
  "pw-ts-sms-phone-number-field": "Il tuo numero di telefono",
  "pw-ts-sms-code-field": "Codice ricevuto via SMS",
  "tfa-enable-sms-enter-phone-page-step": "Numero",
  "tfa-enable-sms-enter-phone-page-desc":
    "Per prima cosa inviamo un codice a questo numero, per verificare che ti arrivi.",
  "tfa-enable-sms-enter-phone-page-note": "Non è più il tuo numero? Cambialo prima nel profilo.",
  "tfa-enable-sms-enter-code-page-desc": "Inserisci il codice del nostro SMS.",
  "tfa-enable-sms-complete-page-desc":
    "Il codice è corretto. Attiva la protezione e d'ora in poi riceverai i codici via SMS.",
  "pw-ts-disable-sms-authentication": "Protezione a due fattori via SMS",
  "pw-ts-disable-sms-title": "Disattiva i codici via SMS",
  "tfa-disable-sms-enter-phone-page-desc":
    "Per essere sicuri che sia tu, inviamo un ultimo codice a questo numero.",
  "tfa-disable-sms-complete-page-desc":
    "Inserisci il codice del nostro SMS. Poi il tuo conto sarà protetto solo dalla password.",

  "pw-ts-enable-email-title": "Codici via e-mail",
  "pw-ts-email-address-field": "Il tuo indirizzo e-mail",
  "pw-ts-email-code-field": "Codice ricevuto via e-mail",
  "tfa-enable-email-enter-address-page-step": "Indirizzo",
  "tfa-enable-email-enter-address-page-desc":
    "Per prima cosa inviamo un codice a questo indirizzo, per verificare che ti arrivi.",
  "tfa-enable-email-enter-address-page-note": "Non è più il tuo indirizzo? Cambialo prima nel profilo.",
  "tfa-enable-email-enter-code-page-desc": "Inserisci il codice della nostra e-mail.",
  "tfa-enable-email-complete-page-desc":
    "Il codice è corretto. Attiva la protezione e d'ora in poi riceverai i codici via e-mail.",
  "pw-ts-disable-email-authentication": "Protezione a due fattori via e-mail",
  "pw-ts-disable-email-title": "Disattiva i codici via e-mail",
  "tfa-disable-email-enter-address-page-desc":
    "Per essere sicuri che sia tu, inviamo un ultimo codice a questo indirizzo.",
  "tfa-disable-email-complete-page-desc":
    "Inserisci il codice della nostra e-mail. Poi il tuo conto sarà protetto solo dalla password.",

  "pw-ts-enable-google-title": "Codici da un'app",
  "pw-ts-google-code-field": "Codice dell'app",
  "tfa-enable-google-download-app-page-step": "App",
  "tfa-enable-google-download-app-page-desc":
    "Un'app di autenticazione crea i codici sul tuo telefono, anche offline. Installane una gratis, o vai avanti se ce l'hai già.",
  "pw-ts-app-store": "App Store",
  "pw-ts-app-store-devices": "Per iPhone e iPad",
  "pw-ts-google-play": "Google Play",
  "pw-ts-google-play-devices": "Per Android",
  "tfa-enable-google-scan-qr-page-step": "Codice QR",
  "tfa-enable-google-scan-qr-page-desc": "Nell'app, aggiungi un account e inquadra questo codice QR.",
  "pw-ts-enable-google-qr-label": "Codice QR per l'app di autenticazione",
  "pw-ts-enable-google-qr-failed": "Impossibile caricare il codice QR. Usa la chiave qui sotto.",
  "pw-ts-enable-google-qr-token-text": "{0}",
  "pw-ts-enable-google-qr-note-text":
    "Non riesci a inquadrarlo? Inserisci questa chiave nell'app. Non mostrare a nessuno né il codice QR né la chiave.",
  "tfa-enable-google-complete-page-desc":
    "Ora l'app mostra un codice per il tuo conto. Inseriscilo per attivare la protezione.",
  "pw-ts-disable-google-authentication": "Protezione a due fattori con app",
  "tfa-disable-google-complete-page-desc":
    "Per disattivarla, inserisci il codice dell'app. Poi il tuo conto sarà protetto solo dalla password.",
} satisfies typeof en;
