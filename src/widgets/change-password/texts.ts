/*
 * Holds the password widget's texts in six languages and exports them as one table keyed by
 * language code. The English table defines which keys exist, and the others are typed against it,
 * so a new text has to be added to each table before the code compiles. Form, controllers and
 * names refer to the texts by key.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * The label and placeholder keys with old, new and confirm in them are put together in
 * createFormFields, so searching the code for a whole key finds no use of it. The dash stands in
 * for a missing nickname. The unconfirmed text is for a lost or overdue answer, when the password
 * may or may not have changed, so a translation must promise neither; request-failed is the text
 * for a failed request.
 */
const en = {
  "w-change-password-title": "Change password",
  "w-change-password-nick-label": "Nickname",
  "w-change-password-empty-field": "–",
  "w-change-old-password-label": "Current password",
  "w-change-new-password-label": "New password",
  "w-change-confirm-password-label": "Repeat the new password",
  "w-change-old-password-placeholder": "The one you log in with",
  "w-change-new-password-placeholder": "One you use nowhere else",
  "w-change-confirm-password-placeholder": "Once more",
  "w-change-password-success": "Your password has been changed.",
  "w-change-password-save": "Save",
  "w-change-password-cancel": "Cancel",
  "w-change-password-request-failed": "Something went wrong. Please try again.",
  "w-change-password-unconfirmed":
    "We couldn't confirm your new password. If the current one is refused, the new one already applies.",
};

/**
 * A table typed with this fails to compile when a key is missing, and a misspelt key in the
 * literal is refused as well. The values are plain strings, so the wording is free.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * Addresses the player formally, in the plural form, as in "Повторите" and "входите"; keep new
 * texts in the same tone.
 */
const ru: Texts = {
  "w-change-password-title": "Смена пароля",
  "w-change-password-nick-label": "Ник",
  "w-change-password-empty-field": "–",
  "w-change-old-password-label": "Текущий пароль",
  "w-change-new-password-label": "Новый пароль",
  "w-change-confirm-password-label": "Повторите новый пароль",
  "w-change-old-password-placeholder": "Тот, с которым вы входите",
  "w-change-new-password-placeholder": "Только для этого аккаунта",
  "w-change-confirm-password-placeholder": "Ещё раз",
  "w-change-password-success": "Пароль изменён.",
  "w-change-password-save": "Сохранить",
  "w-change-password-cancel": "Отмена",
  "w-change-password-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
  "w-change-password-unconfirmed":
    "Не удалось узнать, изменён ли пароль. Если текущий не подходит, уже действует новый.",
};

/**
 * Uses the informal "du" throughout, unlike the Russian, Czech and Portuguese tables. The nickname
 * label stays the same as in English.
 */
const de: Texts = {
  "w-change-password-title": "Passwort ändern",
  "w-change-password-nick-label": "Nickname",
  "w-change-password-empty-field": "–",
  "w-change-old-password-label": "Aktuelles Passwort",
  "w-change-new-password-label": "Neues Passwort",
  "w-change-confirm-password-label": "Neues Passwort wiederholen",
  "w-change-old-password-placeholder": "Mit dem du dich anmeldest",
  "w-change-new-password-placeholder": "Nur für dieses Konto",
  "w-change-confirm-password-placeholder": "Noch einmal",
  "w-change-password-success": "Dein Passwort wurde geändert.",
  "w-change-password-save": "Speichern",
  "w-change-password-cancel": "Abbrechen",
  "w-change-password-request-failed": "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
  "w-change-password-unconfirmed":
    "Wir konnten dein neues Passwort nicht bestätigen. Wird das aktuelle abgelehnt, gilt schon das neue.",
};

/**
 * Speaks to the player informally, as in "accedi" and "Riprova", and keeps the English word for
 * the nickname label.
 */
const it: Texts = {
  "w-change-password-title": "Cambia password",
  "w-change-password-nick-label": "Nickname",
  "w-change-password-empty-field": "–",
  "w-change-old-password-label": "Password attuale",
  "w-change-new-password-label": "Nuova password",
  "w-change-confirm-password-label": "Ripeti la nuova password",
  "w-change-old-password-placeholder": "Quella con cui accedi",
  "w-change-new-password-placeholder": "Solo per questo conto",
  "w-change-confirm-password-placeholder": "Ancora una volta",
  "w-change-password-success": "La password è stata cambiata.",
  "w-change-password-save": "Salva",
  "w-change-password-cancel": "Annulla",
  "w-change-password-request-failed": "La richiesta non è andata a buon fine. Riprova.",
  "w-change-password-unconfirmed":
    "Impossibile confermare la nuova password. Se quella attuale viene rifiutata, è già valida la nuova.",
};

/**
 * Uses the formal plural, as in "Zopakujte" and "přihlašujete".
 */
const cs: Texts = {
  "w-change-password-title": "Změna hesla",
  "w-change-password-nick-label": "Přezdívka",
  "w-change-password-empty-field": "–",
  "w-change-old-password-label": "Současné heslo",
  "w-change-new-password-label": "Nové heslo",
  "w-change-confirm-password-label": "Zopakujte nové heslo",
  "w-change-old-password-placeholder": "To, kterým se přihlašujete",
  "w-change-new-password-placeholder": "Jen pro tento účet",
  "w-change-confirm-password-placeholder": "Ještě jednou",
  "w-change-password-success": "Heslo bylo změněno.",
  "w-change-password-save": "Uložit",
  "w-change-password-cancel": "Zrušit",
  "w-change-password-request-failed": "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
  "w-change-password-unconfirmed": "Nevíme, zda se heslo změnilo. Pokud současné neprojde, platí už nové.",
};

/**
 * This is European Portuguese, with "palavra-passe" for the password and the formal address, as in
 * "Repita" and "a sua".
 */
const pt: Texts = {
  "w-change-password-title": "Alterar palavra-passe",
  "w-change-password-nick-label": "Alcunha",
  "w-change-password-empty-field": "–",
  "w-change-old-password-label": "Palavra-passe atual",
  "w-change-new-password-label": "Nova palavra-passe",
  "w-change-confirm-password-label": "Repita a nova palavra-passe",
  "w-change-old-password-placeholder": "A que usa para iniciar sessão",
  "w-change-new-password-placeholder": "Só para esta conta",
  "w-change-confirm-password-placeholder": "Mais uma vez",
  "w-change-password-success": "A sua palavra-passe foi alterada.",
  "w-change-password-save": "Guardar",
  "w-change-password-cancel": "Cancelar",
  "w-change-password-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
  "w-change-password-unconfirmed":
    "Não foi possível confirmar a nova palavra-passe. Se a atual for recusada, a nova já está em vigor.",
};

/**
 * The constants' names double as the language codes, so renaming one changes the key under which
 * its texts are found. A new language needs a table above and its code here.
 */
export const texts: LocaleTable = { en, ru, de, it, cs, pt };
