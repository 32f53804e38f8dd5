/*
 * Holds the Czech texts of the widget as one flat table from key to string. It is put together
 * from three sources: the shared two-factor texts under this widget's prefix, texts that
 * forEachMethod builds from a few words, and the entries written out by hand. The pages look texts
 * up by key and build some of the keys at run time, such as pw-ts-disable-sms-authentication from
 * the method's name, so a search for the whole key may not find where it is used. The English
 * table is imported as a type only, which leaves nothing of it in the running code.
 */
import shared from "#shell/two-factor/texts/cs";
import { withPrefix } from "#shell/two-factor/withPrefix";
import { forEachMethod } from "../methods/forEachMethod";
import type en from "./en";

/**
 * Order matters: a key written out below replaces the same key from the spreads above it, so one
 * shared text can be changed for this widget alone. The closing check against the English table
 * fails when a key written out there is missing here, but it can't tell whether a text still says
 * the same. The wording addresses the player formally, and new texts should keep to that. On the
 * SMS and e-mail completion pages the code is already accepted and the protection still has to be
 * switched on, while on the app's page entering the code switches it on.
 */
export default {
  ...withPrefix("pw-ts-", shared),
  ...forEachMethod({
    check: shared.verify,
    switchOn: "Zapnout",
    switchOff: "Vypnout",
    codeStep: "Kód",
    lastStep: "Zapnutí",
    smsNote: "Zpráva může dorazit až za minutu. Kód nikomu nesdělujte.",
    emailNote: "E-mail nedorazil? Podívejte se do spamu. Kód nikomu nesdělujte.",
  }),
  "pw-ts-title": "Dvoufázové ověření",
  "pw-ts-enable-select-text":
    "Kromě hesla budeme chtít i krátký kód, který dostanete jen vy, takže se k účtu nikdo jiný nedostane. Jak ho chcete dostávat?",
  "pw-ts-missing-sms":
    "Kódy přes SMS potřebují telefonní číslo, ale ve vašem účtu zatím žádné není. Nejdřív ho přidejte v profilu.",
  "pw-ts-missing-email":
    "Kódy e-mailem potřebují adresu, ale ve vašem účtu zatím žádná není. Nejdřív ji přidejte v profilu.",
  "tfa-sms": "SMS",
  "tfa-email": "E-mail",
  "tfa-google-authenticator": "Ověřovací aplikace",
  "tfa-one-time-password": "Jednorázové heslo",
  "pw-ts-enable-tfa-authentication": "Pokračovat",
  "pw-ts-next-step": "Další",
  "pw-ts-prev-step": "Zpět",
  "pw-ts-code-field-placeholder": "Zadejte kód",
  "pw-ts-ask-code-desc": "Pro uložení nastavení si nechte poslat kód a zadejte ho sem.",
  "pw-ts-operations-changed": "Nastavení je uloženo.",
  "pw-ts-code-change-type-error": "Nastavení ochrany se nepodařilo změnit. Zkuste to znovu.",

  "pw-ts-enable-sms-title": "Kódy přes SMS",
  "pw-ts-sms-phone-number-field": "Vaše telefonní číslo",
  "pw-ts-sms-code-field": "Kód z SMS",
  "tfa-enable-sms-enter-phone-page-step": "Číslo",
  "tfa-enable-sms-enter-phone-page-desc":
    "Nejdřív pošleme kód na toto číslo, abychom ověřili, že vám dorazí.",
  "tfa-enable-sms-enter-phone-page-note": "Už to není vaše číslo? Nejdřív ho změňte v profilu.",
  "tfa-enable-sms-enter-code-page-desc": "Zadejte kód z naší SMS.",
  "tfa-enable-sms-complete-page-desc": "Kód je správný. Zapněte ochranu a kódy vám budou chodit přes SMS.",
  "pw-ts-disable-sms-authentication": "Dvoufázové ověření přes SMS",
  "pw-ts-disable-sms-title": "Vypnutí kódů přes SMS",
  "tfa-disable-sms-enter-phone-page-desc":
    "Abychom měli jistotu, že jste to vy, pošleme na toto číslo ještě jeden kód.",
  "tfa-disable-sms-complete-page-desc": "Zadejte kód z naší SMS. Potom bude účet chránit jen heslo.",

  "pw-ts-enable-email-title": "Kódy e-mailem",
  "pw-ts-email-address-field": "Vaše e-mailová adresa",
  "pw-ts-email-code-field": "Kód z e-mailu",
  "tfa-enable-email-enter-address-page-step": "Adresa",
  "tfa-enable-email-enter-address-page-desc":
    "Nejdřív pošleme kód na tuto adresu, abychom ověřili, že vám dorazí.",
  "tfa-enable-email-enter-address-page-note": "Už to není vaše adresa? Nejdřív ji změňte v profilu.",
  "tfa-enable-email-enter-code-page-desc": "Zadejte kód z našeho e-mailu.",
  "tfa-enable-email-complete-page-desc": "Kód je správný. Zapněte ochranu a kódy vám budou chodit e-mailem.",
  "pw-ts-disable-email-authentication": "Dvoufázové ověření e-mailem",
  "pw-ts-disable-email-title": "Vypnutí kódů e-mailem",
  "tfa-disable-email-enter-address-page-desc":
    "Abychom měli jistotu, že jste to vy, pošleme na tuto adresu ještě jeden kód.",
  "tfa-disable-email-complete-page-desc": "Zadejte kód z našeho e-mailu. Potom bude účet chránit jen heslo.",

  "pw-ts-enable-google-title": "Kódy z aplikace",
  "pw-ts-google-code-field": "Kód z aplikace",
  "tfa-enable-google-download-app-page-step": "Aplikace",
  "tfa-enable-google-download-app-page-desc":
    "Ověřovací aplikace vytváří kódy přímo v telefonu, i bez připojení. Nainstalujte si ji zdarma, nebo pokračujte, pokud ji už máte.",
  "pw-ts-app-store": "App Store",
  "pw-ts-app-store-devices": "Pro iPhone a iPad",
  "pw-ts-google-play": "Google Play",
  "pw-ts-google-play-devices": "Pro Android",
  "tfa-enable-google-scan-qr-page-step": "QR kód",
  "tfa-enable-google-scan-qr-page-desc": "V aplikaci přidejte účet a naskenujte tento QR kód.",
  "pw-ts-enable-google-qr-label": "QR kód pro ověřovací aplikaci",
  "pw-ts-enable-google-qr-failed": "QR kód se nepodařilo načíst. Použijte klíč níže.",
  "pw-ts-enable-google-qr-token-text": "{0}",
  "pw-ts-enable-google-qr-note-text":
    "Nejde naskenovat? Zadejte do aplikace tento klíč. Obojí držte v tajnosti.",
  "tfa-enable-google-complete-page-desc":
    "Aplikace teď ukazuje kód pro váš účet. Jeho zadáním ochranu zapnete.",
  "pw-ts-disable-google-authentication": "Dvoufázové ověření pomocí aplikace",
  "tfa-disable-google-complete-page-desc":
    "Pro vypnutí zadejte kód z aplikace. Potom bude účet chránit jen heslo.",
} satisfies typeof en;
