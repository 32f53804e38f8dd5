/*
 * Holds the widget's texts in six languages, which the initializer hands out through getLocales.
 * English defines the set of keys and the other tables are typed against it, so a key that is
 * missing or misspelt in one of them fails to compile.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * Add a new text here first; the compiler then asks for it in the other tables. Each key of
 * addressValues has a "pw-ca-field-" text, including those that the default field list leaves out,
 * such as state.
 */
const en = {
  "pw-ca-title": "Your address",
  "pw-ca-field-label-format": "{0}",
  "pw-ca-field-required": "*",
  "pw-ca-field-firstName": "First name",
  "pw-ca-field-familyName": "Family name",
  "pw-ca-field-city": "City",
  "pw-ca-field-address": "Street and number",
  "pw-ca-field-zipCode": "Postal code",
  "pw-ca-field-countryId": "Country",
  "pw-ca-field-phoneNumber": "Phone number",
  "pw-ca-field-state": "State or region",
  "pw-ca-field-country": "Country",
  "pw-ca-save": "Save",
  "pw-ca-cancel": "Cancel",
  "pw-ca-request-failed": "Something went wrong. Please try again.",
};

/**
 * Takes only the keys from the English table; the values may be any string, so an untranslated
 * text is not noticed by the compiler.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * Addresses the player formally. The label format's "{0}" is a placeholder and has to stay in
 * every language.
 */
const ru: Texts = {
  "pw-ca-title": "Ваш адрес",
  "pw-ca-field-label-format": "{0}",
  "pw-ca-field-required": "*",
  "pw-ca-field-firstName": "Имя",
  "pw-ca-field-familyName": "Фамилия",
  "pw-ca-field-city": "Город",
  "pw-ca-field-address": "Улица и дом",
  "pw-ca-field-zipCode": "Почтовый индекс",
  "pw-ca-field-countryId": "Страна",
  "pw-ca-field-phoneNumber": "Номер телефона",
  "pw-ca-field-state": "Регион",
  "pw-ca-field-country": "Страна",
  "pw-ca-save": "Сохранить",
  "pw-ca-cancel": "Отмена",
  "pw-ca-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
};

/**
 * Addresses the player informally, with "Deine" and "versuche"; new texts should keep to that.
 */
const de: Texts = {
  "pw-ca-title": "Deine Adresse",
  "pw-ca-field-label-format": "{0}",
  "pw-ca-field-required": "*",
  "pw-ca-field-firstName": "Vorname",
  "pw-ca-field-familyName": "Nachname",
  "pw-ca-field-city": "Ort",
  "pw-ca-field-address": "Straße und Hausnummer",
  "pw-ca-field-zipCode": "Postleitzahl",
  "pw-ca-field-countryId": "Land",
  "pw-ca-field-phoneNumber": "Telefonnummer",
  "pw-ca-field-state": "Bundesland oder Region",
  "pw-ca-field-country": "Land",
  "pw-ca-save": "Speichern",
  "pw-ca-cancel": "Abbrechen",
  "pw-ca-request-failed": "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
};

/**
 * Informal too, as "Il tuo" and "Riprova" show.
 */
const it: Texts = {
  "pw-ca-title": "Il tuo indirizzo",
  "pw-ca-field-label-format": "{0}",
  "pw-ca-field-required": "*",
  "pw-ca-field-firstName": "Nome",
  "pw-ca-field-familyName": "Cognome",
  "pw-ca-field-city": "Città",
  "pw-ca-field-address": "Via e numero civico",
  "pw-ca-field-zipCode": "CAP",
  "pw-ca-field-countryId": "Paese",
  "pw-ca-field-phoneNumber": "Numero di telefono",
  "pw-ca-field-state": "Regione o provincia",
  "pw-ca-field-country": "Paese",
  "pw-ca-save": "Salva",
  "pw-ca-cancel": "Annulla",
  "pw-ca-request-failed": "La richiesta non è andata a buon fine. Riprova.",
};

/**
 * Uses the formal address, as in "Vaše" and "Zkuste".
 */
const cs: Texts = {
  "pw-ca-title": "Vaše adresa",
  "pw-ca-field-label-format": "{0}",
  "pw-ca-field-required": "*",
  "pw-ca-field-firstName": "Jméno",
  "pw-ca-field-familyName": "Příjmení",
  "pw-ca-field-city": "Město",
  "pw-ca-field-address": "Ulice a číslo",
  "pw-ca-field-zipCode": "PSČ",
  "pw-ca-field-countryId": "Země",
  "pw-ca-field-phoneNumber": "Telefonní číslo",
  "pw-ca-field-state": "Kraj nebo stát",
  "pw-ca-field-country": "Země",
  "pw-ca-save": "Uložit",
  "pw-ca-cancel": "Zrušit",
  "pw-ca-request-failed": "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
};

/**
 * European Portuguese, as "morada" and "Guardar" show, with the formal address.
 */
const pt: Texts = {
  "pw-ca-title": "A sua morada",
  "pw-ca-field-label-format": "{0}",
  "pw-ca-field-required": "*",
  "pw-ca-field-firstName": "Nome",
  "pw-ca-field-familyName": "Nome de família",
  "pw-ca-field-city": "Cidade",
  "pw-ca-field-address": "Rua e número",
  "pw-ca-field-zipCode": "Código postal",
  "pw-ca-field-countryId": "País",
  "pw-ca-field-phoneNumber": "Número de telefone",
  "pw-ca-field-state": "Estado ou região",
  "pw-ca-field-country": "País",
  "pw-ca-save": "Guardar",
  "pw-ca-cancel": "Cancelar",
  "pw-ca-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
};

/**
 * The property names are the language codes. A new language needs its table typed as Texts and an
 * entry here.
 */
export const texts: LocaleTable = { en, ru, de, it, cs, pt };
