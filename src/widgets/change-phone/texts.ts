/*
 * Holds the wording of the phone change form in six languages and exports it as one table keyed by
 * locale. The English table sets the list of keys, and the other five are typed against it, so a
 * key added to English fails type checking until each language has it. Lookups go by key, so a key
 * must be renamed in all the tables and wherever it is used. The values are plain strings, in
 * which {0} and {1} mark the places for run-time values.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * This table has no annotation because its own inferred type is the source of the key list; typing
 * it as Texts would make the two definitions circular. Adding or removing a key here therefore
 * changes what the five tables below must contain.
 */
const en = {
  "pw-change-phone-title": "Change phone number",
  "pw-change-phone-label-template": "{0}",
  "pw-change-phone-old-number": "Current number",
  "pw-change-phone-empty-field": "No number yet",
  "pw-change-phone-country": "Country",
  "pw-change-phone-new-number": "New number",
  "pw-change-phone-old-phone-code": "Code sent to your current number",
  "pw-change-phone-new-phone-code": "Code sent to your new number",
  "pw-change-phone-send-codes": "Send codes",
  "pw-change-phone-resend-codes": "Send again",
  "pw-change-phone-resend-wait-time": "in {0}",
  "pw-change-phone-resend-button-wait-template": "{0} {1}",
  "pw-change-phone-confirm": "Confirm",
  "pw-change-phone-start-over": "Start over",
  "pw-change-phone-cancel": "Cancel",
  "pw-change-phone-request-failed": "Something went wrong. Please try again.",
};

/**
 * Takes only the keys from English and widens the values to string. A missing or misspelt key in a
 * translation is a compile error, but a lost placeholder is not: "in" instead of "in {0}" would
 * still pass, so placeholders have to be compared by eye.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * The preposition belongs to the wait-time text and not to the button template, which lets each
 * language choose its own word. With 30 put in for {0}, this table gives "через 30" where English
 * gives "in 30".
 */
const ru: Texts = {
  "pw-change-phone-title": "Смена номера телефона",
  "pw-change-phone-label-template": "{0}",
  "pw-change-phone-old-number": "Текущий номер",
  "pw-change-phone-empty-field": "Номер ещё не указан",
  "pw-change-phone-country": "Страна",
  "pw-change-phone-new-number": "Новый номер",
  "pw-change-phone-old-phone-code": "Код, отправленный на текущий номер",
  "pw-change-phone-new-phone-code": "Код, отправленный на новый номер",
  "pw-change-phone-send-codes": "Получить коды",
  "pw-change-phone-resend-codes": "Отправить снова",
  "pw-change-phone-resend-wait-time": "через {0}",
  "pw-change-phone-resend-button-wait-template": "{0} {1}",
  "pw-change-phone-confirm": "Подтвердить",
  "pw-change-phone-start-over": "Начать заново",
  "pw-change-phone-cancel": "Отмена",
  "pw-change-phone-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
};

/**
 * The label template and the button template hold nothing but placeholders and are alike in all
 * six tables. They are still separate entries, so one language can change the order or the
 * punctuation without touching code.
 */
const it: Texts = {
  "pw-change-phone-title": "Cambia numero di telefono",
  "pw-change-phone-label-template": "{0}",
  "pw-change-phone-old-number": "Numero attuale",
  "pw-change-phone-empty-field": "Ancora nessun numero",
  "pw-change-phone-country": "Paese",
  "pw-change-phone-new-number": "Nuovo numero",
  "pw-change-phone-old-phone-code": "Codice inviato al numero attuale",
  "pw-change-phone-new-phone-code": "Codice inviato al nuovo numero",
  "pw-change-phone-send-codes": "Invia i codici",
  "pw-change-phone-resend-codes": "Invia di nuovo",
  "pw-change-phone-resend-wait-time": "tra {0}",
  "pw-change-phone-resend-button-wait-template": "{0} {1}",
  "pw-change-phone-confirm": "Conferma",
  "pw-change-phone-start-over": "Ricomincia",
  "pw-change-phone-cancel": "Annulla",
  "pw-change-phone-request-failed": "La richiesta non è andata a buon fine. Riprova.",
};

/**
 * The wording addresses the player informally ("deine", "versuche"), so new German entries should
 * keep to that form.
 */
const de: Texts = {
  "pw-change-phone-title": "Telefonnummer ändern",
  "pw-change-phone-label-template": "{0}",
  "pw-change-phone-old-number": "Aktuelle Nummer",
  "pw-change-phone-empty-field": "Noch keine Nummer",
  "pw-change-phone-country": "Land",
  "pw-change-phone-new-number": "Neue Nummer",
  "pw-change-phone-old-phone-code": "Code an deine aktuelle Nummer",
  "pw-change-phone-new-phone-code": "Code an deine neue Nummer",
  "pw-change-phone-send-codes": "Codes senden",
  "pw-change-phone-resend-codes": "Erneut senden",
  "pw-change-phone-resend-wait-time": "in {0}",
  "pw-change-phone-resend-button-wait-template": "{0} {1}",
  "pw-change-phone-confirm": "Bestätigen",
  "pw-change-phone-start-over": "Neu beginnen",
  "pw-change-phone-cancel": "Abbrechen",
  "pw-change-phone-request-failed": "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
};

/**
 * The request-failed text uses the polite plural ("Zkuste"), unlike the informal German one; tone
 * is set per language.
 */
const cs: Texts = {
  "pw-change-phone-title": "Změna telefonního čísla",
  "pw-change-phone-label-template": "{0}",
  "pw-change-phone-old-number": "Současné číslo",
  "pw-change-phone-empty-field": "Zatím žádné číslo",
  "pw-change-phone-country": "Země",
  "pw-change-phone-new-number": "Nové číslo",
  "pw-change-phone-old-phone-code": "Kód zaslaný na současné číslo",
  "pw-change-phone-new-phone-code": "Kód zaslaný na nové číslo",
  "pw-change-phone-send-codes": "Zaslat kódy",
  "pw-change-phone-resend-codes": "Odeslat znovu",
  "pw-change-phone-resend-wait-time": "za {0}",
  "pw-change-phone-resend-button-wait-template": "{0} {1}",
  "pw-change-phone-confirm": "Potvrdit",
  "pw-change-phone-start-over": "Začít znovu",
  "pw-change-phone-cancel": "Zrušit",
  "pw-change-phone-request-failed": "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
};

/**
 * As in the other tables, "em {0}" needs its placeholder, or the remaining time would have no
 * place to appear.
 */
const pt: Texts = {
  "pw-change-phone-title": "Alterar número de telefone",
  "pw-change-phone-label-template": "{0}",
  "pw-change-phone-old-number": "Número atual",
  "pw-change-phone-empty-field": "Ainda sem número",
  "pw-change-phone-country": "País",
  "pw-change-phone-new-number": "Novo número",
  "pw-change-phone-old-phone-code": "Código enviado para o número atual",
  "pw-change-phone-new-phone-code": "Código enviado para o novo número",
  "pw-change-phone-send-codes": "Enviar códigos",
  "pw-change-phone-resend-codes": "Enviar novamente",
  "pw-change-phone-resend-wait-time": "em {0}",
  "pw-change-phone-resend-button-wait-template": "{0} {1}",
  "pw-change-phone-confirm": "Confirmar",
  "pw-change-phone-start-over": "Recomeçar",
  "pw-change-phone-cancel": "Cancelar",
  "pw-change-phone-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
};

/**
 * The shorthand properties turn the constant names into the locale keys, so renaming a constant
 * such as "cs" would also rename the locale under which its texts are found.
 */
export const texts: LocaleTable = { en, ru, it, de, cs, pt };
