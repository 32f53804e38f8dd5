/*
 * Holds the reset screen's wording in six languages and exports it as one table by locale. The
 * English table sets the keys, and the Texts type derived from it makes the compiler hold the five
 * others to the same set. Texts are looked up by key as plain strings: the screen controller names
 * "pw-fp-check-email", "pw-fp-password-changed" and "pw-fp-request-failed", so a key renamed here
 * must be renamed there as well. Marks such as {0} are places for values and have to survive
 * translation.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * It has no type of its own, because an annotation such as Record<string, string> would widen the
 * keys and Texts could no longer check the others. "pw-fp-cancel" and "pw-fp-cancel-request" are
 * separate texts, "Cancel" and "Start over", and need different words in each language. The wait
 * template is nothing but two places and a space, so a language may swap {0} and {1} where its
 * word order asks for it.
 */
const en = {
  "pw-fp-title": "Reset your password",
  "pw-fp-description-need-change-password":
    "{0}, for security reasons you need a new password. Tell us where we can reach you.",
  "pw-fp-description-email":
    "Enter the e-mail address of your account. We'll send you a link to set a new password.",
  "pw-fp-description-phone": "Enter the phone number of your account. We'll text you a code.",
  "pw-fp-description-confirm-phone": "We've sent a code to this number. Enter it below.",
  "pw-fp-description-change-password": "The code is right. Now choose a new password.",
  "pw-fp-field-password": "New password",
  "pw-fp-field-confirm-password": "Repeat the new password",
  "pw-fp-send": "Send",
  "pw-fp-change-password": "Change password",
  "pw-fp-check-email": "Please check your inbox: we've sent you a link to set a new password.",
  "pw-fp-password-changed": "Your password has been changed. You can log in with it now.",
  "pw-fp-field-email": "E-mail address",
  "pw-fp-field-country": "Country",
  "pw-fp-field-phone": "Phone number",
  "pw-fp-field-code": "Code from the text message",
  "pw-fp-cancel": "Cancel",
  "pw-fp-resend": "Send again",
  "pw-fp-resend-wait-time": "in {0}",
  "pw-fp-resend-button-wait-template": "{0} {1}",
  "pw-fp-request-failed": "Something went wrong. Please try again.",
  "pw-fp-confirm": "Confirm",
  "pw-fp-cancel-request": "Start over",
};

/**
 * Takes the keys from the English table but lets each value be any string. A translation that
 * lacks a key, or has one that English doesn't, fails to compile. A new text therefore goes into
 * the English table first and then into each of the others. The type can't see inside a text: a
 * lost {0} goes unnoticed.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * Addresses the player formally, with a lower-case "вы", which new texts should keep to. The {0}
 * of the first description opens the sentence and is followed by a comma, so it has to be a form
 * of address and needs no case ending. "через {0}" asks for the accusative: a bare number fits as
 * it is, a unit written out has to be inflected.
 */
const ru: Texts = {
  "pw-fp-title": "Восстановление пароля",
  "pw-fp-description-need-change-password":
    "{0}, в целях безопасности нужно сменить пароль. Укажите, как с вами связаться.",
  "pw-fp-description-email":
    "Введите электронную почту, указанную в аккаунте. Мы пришлём ссылку для смены пароля.",
  "pw-fp-description-phone": "Введите номер телефона, указанный в аккаунте. Мы пришлём код в SMS.",
  "pw-fp-description-confirm-phone": "Мы отправили код на этот номер. Введите его ниже.",
  "pw-fp-description-change-password": "Код верный. Теперь придумайте новый пароль.",
  "pw-fp-field-password": "Новый пароль",
  "pw-fp-field-confirm-password": "Повторите новый пароль",
  "pw-fp-send": "Отправить",
  "pw-fp-change-password": "Сменить пароль",
  "pw-fp-check-email": "Проверьте почту: мы отправили ссылку для смены пароля.",
  "pw-fp-password-changed": "Пароль изменён. Теперь вы можете войти с новым паролем.",
  "pw-fp-field-email": "Электронная почта",
  "pw-fp-field-country": "Страна",
  "pw-fp-field-phone": "Номер телефона",
  "pw-fp-field-code": "Код из SMS",
  "pw-fp-cancel": "Отмена",
  "pw-fp-resend": "Отправить снова",
  "pw-fp-resend-wait-time": "через {0}",
  "pw-fp-resend-button-wait-template": "{0} {1}",
  "pw-fp-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
  "pw-fp-confirm": "Подтвердить",
  "pw-fp-cancel-request": "Начать заново",
};

/**
 * Uses the informal "du" throughout, as in "Sag uns" and "deines Kontos"; a text with "Sie" would
 * stand out. "in {0}" takes the dative, which matters if a unit is ever written out: "in einer
 * Minute". German runs longer than English here, as with the text about the inbox, so look at the
 * layout when changing a text.
 */
const de: Texts = {
  "pw-fp-title": "Passwort zurücksetzen",
  "pw-fp-description-need-change-password":
    "{0}, zu deiner Sicherheit brauchst du ein neues Passwort. Sag uns, wo wir dich erreichen.",
  "pw-fp-description-email":
    "Gib die E-Mail-Adresse deines Kontos ein. Wir senden dir einen Link für ein neues Passwort.",
  "pw-fp-description-phone": "Gib die Telefonnummer deines Kontos ein. Wir senden dir einen Code per SMS.",
  "pw-fp-description-confirm-phone": "Wir haben einen Code an diese Nummer gesendet. Gib ihn unten ein.",
  "pw-fp-description-change-password": "Der Code stimmt. Wähle jetzt ein neues Passwort.",
  "pw-fp-field-password": "Neues Passwort",
  "pw-fp-field-confirm-password": "Neues Passwort wiederholen",
  "pw-fp-send": "Senden",
  "pw-fp-change-password": "Passwort ändern",
  "pw-fp-check-email":
    "Bitte sieh in deinem Postfach nach: Wir haben dir einen Link für ein neues Passwort gesendet.",
  "pw-fp-password-changed": "Dein Passwort wurde geändert. Du kannst dich jetzt damit anmelden.",
  "pw-fp-field-email": "E-Mail-Adresse",
  "pw-fp-field-country": "Land",
  "pw-fp-field-phone": "Telefonnummer",
  "pw-fp-field-code": "Code aus der SMS",
  "pw-fp-cancel": "Abbrechen",
  "pw-fp-resend": "Erneut senden",
  "pw-fp-resend-wait-time": "in {0}",
  "pw-fp-resend-button-wait-template": "{0} {1}",
  "pw-fp-request-failed": "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
  "pw-fp-confirm": "Bestätigen",
  "pw-fp-cancel-request": "Neu beginnen",
};

/**
 * Speaks to the player as "tu", as in "Inserisci" and "Controlla". The account is called "conto"
 * in both descriptions, so keep to that word. The double quotes around the texts let apostrophes
 * such as the one in "l'e-mail" stand without escaping.
 */
const it: Texts = {
  "pw-fp-title": "Recupera la password",
  "pw-fp-description-need-change-password":
    "{0}, per la tua sicurezza serve una nuova password. Dicci dove possiamo contattarti.",
  "pw-fp-description-email": "Inserisci l'e-mail del tuo conto. Ti invieremo un link per una nuova password.",
  "pw-fp-description-phone": "Inserisci il numero di telefono del tuo conto. Ti invieremo un codice via SMS.",
  "pw-fp-description-confirm-phone": "Abbiamo inviato un codice a questo numero. Inseriscilo qui sotto.",
  "pw-fp-description-change-password": "Il codice è corretto. Ora scegli una nuova password.",
  "pw-fp-field-password": "Nuova password",
  "pw-fp-field-confirm-password": "Ripeti la nuova password",
  "pw-fp-send": "Invia",
  "pw-fp-change-password": "Cambia password",
  "pw-fp-check-email": "Controlla la posta: ti abbiamo inviato un link per una nuova password.",
  "pw-fp-password-changed": "La password è stata cambiata. Ora puoi usarla per accedere.",
  "pw-fp-field-email": "Indirizzo e-mail",
  "pw-fp-field-country": "Paese",
  "pw-fp-field-phone": "Numero di telefono",
  "pw-fp-field-code": "Codice ricevuto via SMS",
  "pw-fp-cancel": "Annulla",
  "pw-fp-resend": "Invia di nuovo",
  "pw-fp-resend-wait-time": "tra {0}",
  "pw-fp-resend-button-wait-template": "{0} {1}",
  "pw-fp-request-failed": "La richiesta non è andata a buon fine. Riprova.",
  "pw-fp-confirm": "Conferma",
  "pw-fp-cancel-request": "Ricomincia",
};

/**
 * Formal address with a lower-case "vy", as in "vašeho účtu" and "Pošleme vám". "za {0}" takes the
 * accusative, so a unit written out would read "za minutu", not "za minuta".
 */
const cs: Texts = {
  "pw-fp-title": "Obnovení hesla",
  "pw-fp-description-need-change-password":
    "{0}, z bezpečnostních důvodů potřebujete nové heslo. Uveďte, jak vás můžeme kontaktovat.",
  "pw-fp-description-email": "Zadejte e-mail uvedený u vašeho účtu. Pošleme vám odkaz pro změnu hesla.",
  "pw-fp-description-phone": "Zadejte telefonní číslo uvedené u vašeho účtu. Pošleme vám kód v SMS.",
  "pw-fp-description-confirm-phone": "Na toto číslo jsme poslali kód. Zadejte ho níže.",
  "pw-fp-description-change-password": "Kód je správný. Teď si zvolte nové heslo.",
  "pw-fp-field-password": "Nové heslo",
  "pw-fp-field-confirm-password": "Zopakujte nové heslo",
  "pw-fp-send": "Odeslat",
  "pw-fp-change-password": "Změnit heslo",
  "pw-fp-check-email": "Podívejte se do e-mailu: poslali jsme vám odkaz pro změnu hesla.",
  "pw-fp-password-changed": "Heslo bylo změněno. Teď se můžete přihlásit novým heslem.",
  "pw-fp-field-email": "E-mailová adresa",
  "pw-fp-field-country": "Země",
  "pw-fp-field-phone": "Telefonní číslo",
  "pw-fp-field-code": "Kód z SMS",
  "pw-fp-cancel": "Zrušit",
  "pw-fp-resend": "Odeslat znovu",
  "pw-fp-resend-wait-time": "za {0}",
  "pw-fp-resend-button-wait-template": "{0} {1}",
  "pw-fp-request-failed": "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
  "pw-fp-confirm": "Potvrdit",
  "pw-fp-cancel-request": "Začít znovu",
};

/**
 * This is European Portuguese, as "palavra-passe" and the accent in "Enviámos" show. Brazilian
 * usage would be "senha" and "Enviamos", so texts taken from there don't fit in unchanged. The
 * address is formal, as in "Introduza" and "a sua caixa de entrada".
 */
const pt: Texts = {
  "pw-fp-title": "Recuperar a palavra-passe",
  "pw-fp-description-need-change-password":
    "{0}, para sua segurança, precisa de uma nova palavra-passe. Indique-nos o seu contacto.",
  "pw-fp-description-email":
    "Introduza o e-mail da sua conta. Enviaremos um link para criar uma nova palavra-passe.",
  "pw-fp-description-phone": "Introduza o número de telefone da sua conta. Enviaremos um código por SMS.",
  "pw-fp-description-confirm-phone": "Enviámos um código para este número. Introduza-o abaixo.",
  "pw-fp-description-change-password": "O código está certo. Agora escolha uma nova palavra-passe.",
  "pw-fp-field-password": "Nova palavra-passe",
  "pw-fp-field-confirm-password": "Repita a nova palavra-passe",
  "pw-fp-send": "Enviar",
  "pw-fp-change-password": "Alterar palavra-passe",
  "pw-fp-check-email":
    "Verifique a sua caixa de entrada: enviámos um link para criar uma nova palavra-passe.",
  "pw-fp-password-changed": "A sua palavra-passe foi alterada. Já pode iniciar sessão com ela.",
  "pw-fp-field-email": "Endereço de e-mail",
  "pw-fp-field-country": "País",
  "pw-fp-field-phone": "Número de telefone",
  "pw-fp-field-code": "Código do SMS",
  "pw-fp-cancel": "Cancelar",
  "pw-fp-resend": "Enviar novamente",
  "pw-fp-resend-wait-time": "em {0}",
  "pw-fp-resend-button-wait-template": "{0} {1}",
  "pw-fp-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
  "pw-fp-confirm": "Confirmar",
  "pw-fp-cancel-request": "Recomeçar",
};

/**
 * The names of the constants become the locale keys, so renaming "pt" would rename the locale.
 * Nothing else is exported: a new language stays out of reach until it is listed here.
 */
export const texts: LocaleTable = { en, ru, de, it, cs, pt };
