/*
 * Supplies the form widget's captions and messages in six languages, as one table keyed by
 * language code. The English object sets the list of keys, a type is derived from it, and the
 * other languages are checked against that type before the table at the end gathers them all.
 * Nothing here fills in the placeholders: the texts are plain strings with {0} and {1} left in
 * them.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * Has no type annotation, so that the type below can read off its exact keys. A new text starts
 * here, and the other languages then fail to compile until they have it too.
 */
const en = {
  "w-form-send": "Send",
  "w-form-close": "Close",
  "w-form-required": "*",
  "w-form-confirm": "{0} (once more)",
  "w-form-password-confirm": "Repeat password",
  "w-form-upload": "Choose a file",
  "w-form-empty-file": "No file yet",
  "w-form-no-choice": "None",
  "w-form-resend-codes": "Send code",
  "w-form-send-again": "Send again",
  "w-form-resend-wait-time": "in {0}",
  "w-form-resend-button-wait-template": "{0} {1}",
  "pw-reg-request-failed": "Something went wrong. Please try again.",
  "w-form-send-unconfirmed":
    "We couldn't confirm this step. Please try again. If your details are then said to be taken, your account exists already: log in.",
};

/**
 * Only the keys are checked, since a value may be any string. A translation that loses its {0}
 * still compiles, so placeholders have to be compared by hand.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * The player is addressed formally, as in "Повторите" and "войдите"; a new text should keep to
 * that.
 */
const ru: Texts = {
  "w-form-send": "Отправить",
  "w-form-close": "Закрыть",
  "w-form-required": "*",
  "w-form-confirm": "{0} (ещё раз)",
  "w-form-password-confirm": "Повторите пароль",
  "w-form-upload": "Выбрать файл",
  "w-form-empty-file": "Файл не выбран",
  "w-form-no-choice": "Не выбрано",
  "w-form-resend-codes": "Получить код",
  "w-form-send-again": "Отправить снова",
  "w-form-resend-wait-time": "через {0}",
  "w-form-resend-button-wait-template": "{0} {1}",
  "pw-reg-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
  "w-form-send-unconfirmed":
    "Не удалось подтвердить этот шаг. Попробуйте ещё раз. Если после этого окажется, что ваши данные заняты, аккаунт уже создан: войдите в него.",
};

/**
 * The address is informal here, as in "Riprova" and "accedi".
 */
const it: Texts = {
  "w-form-send": "Invia",
  "w-form-close": "Chiudi",
  "w-form-required": "*",
  "w-form-confirm": "{0} (di nuovo)",
  "w-form-password-confirm": "Ripeti la password",
  "w-form-upload": "Scegli un file",
  "w-form-empty-file": "Ancora nessun file",
  "w-form-no-choice": "Nessuna scelta",
  "w-form-resend-codes": "Invia il codice",
  "w-form-send-again": "Invia di nuovo",
  "w-form-resend-wait-time": "tra {0}",
  "w-form-resend-button-wait-template": "{0} {1}",
  "pw-reg-request-failed": "La richiesta non è andata a buon fine. Riprova.",
  "w-form-send-unconfirmed":
    "Non abbiamo potuto confermare questo passaggio. Riprova. Se i tuoi dati risultano già in uso, il tuo conto esiste già: accedi.",
};

/**
 * Informal too, as in "versuche" and "dein". A placeholder may stand wherever the grammar wants
 * it: with "E-Mail" for {0}, the confirm caption reads "E-Mail wiederholen", where the other
 * languages add a note in brackets.
 */
const de: Texts = {
  "w-form-send": "Senden",
  "w-form-close": "Schließen",
  "w-form-required": "*",
  "w-form-confirm": "{0} wiederholen",
  "w-form-password-confirm": "Passwort wiederholen",
  "w-form-upload": "Datei wählen",
  "w-form-empty-file": "Noch keine Datei",
  "w-form-no-choice": "Keine Auswahl",
  "w-form-resend-codes": "Code senden",
  "w-form-send-again": "Erneut senden",
  "w-form-resend-wait-time": "in {0}",
  "w-form-resend-button-wait-template": "{0} {1}",
  "pw-reg-request-failed": "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
  "w-form-send-unconfirmed":
    "Wir konnten diesen Schritt nicht bestätigen. Bitte versuche es noch einmal. Heißt es dann, deine Daten seien vergeben, gibt es dein Konto schon: Melde dich an.",
};

/**
 * Formal address, as in "Zkuste" and "vaše".
 */
const cs: Texts = {
  "w-form-send": "Odeslat",
  "w-form-close": "Zavřít",
  "w-form-required": "*",
  "w-form-confirm": "{0} (znovu)",
  "w-form-password-confirm": "Zopakujte heslo",
  "w-form-upload": "Vybrat soubor",
  "w-form-empty-file": "Zatím žádný soubor",
  "w-form-no-choice": "Nevybráno",
  "w-form-resend-codes": "Zaslat kód",
  "w-form-send-again": "Odeslat znovu",
  "w-form-resend-wait-time": "za {0}",
  "w-form-resend-button-wait-template": "{0} {1}",
  "pw-reg-request-failed": "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
  "w-form-send-unconfirmed":
    "Tento krok se nám nepodařilo potvrdit. Zkuste to znovu. Pokud pak budou vaše údaje obsazené, účet už existuje: přihlaste se.",
};

/**
 * European Portuguese with formal address: "palavra-passe" and "ficheiro", not the Brazilian
 * "senha" and "arquivo".
 */
const pt: Texts = {
  "w-form-send": "Enviar",
  "w-form-close": "Fechar",
  "w-form-required": "*",
  "w-form-confirm": "{0} (novamente)",
  "w-form-password-confirm": "Repita a palavra-passe",
  "w-form-upload": "Escolher ficheiro",
  "w-form-empty-file": "Ainda sem ficheiro",
  "w-form-no-choice": "Sem seleção",
  "w-form-resend-codes": "Enviar código",
  "w-form-send-again": "Enviar novamente",
  "w-form-resend-wait-time": "em {0}",
  "w-form-resend-button-wait-template": "{0} {1}",
  "pw-reg-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
  "w-form-send-unconfirmed":
    "Não foi possível confirmar este passo. Tente novamente. Se os seus dados já estiverem em uso, a sua conta já existe: inicie sessão.",
};

/**
 * The property names serve as the language codes, so a further language needs an object of type
 * Texts and an entry here.
 */
export const texts: LocaleTable = { en, ru, it, de, cs, pt };
