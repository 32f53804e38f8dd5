/*
 * Holds the widget's texts in six languages, which the initializer hands out through getLocales.
 * The English table sets the keys, and the type drawn from it makes the compiler reject another
 * table that lacks a key or has one too many. Placeholders such as {0} are filled in by the caller
 * and must survive translation. The controllers and the view refer to the texts by key alone, so a
 * renamed key has to change there as well.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * Left without a type annotation on purpose of the line below: an annotation as a plain record
 * would lose the exact keys. In "pw-user-act-activated", {0} takes the nick, so newcomer77 gives
 * "The account newcomer77 is active now." The wait template joins two parts, and
 * "pw-user-act-resend-wait-time" words the time left; "Send again" and "in 0:45" would give "Send
 * again in 0:45".
 */
const en = {
  "pw-user-act-title": "Activate your account",
  "pw-user-act-email-description":
    "We've sent you an e-mail with a link that activates your account. Please check your inbox, and the spam folder too.",
  "pw-user-act-phone-description":
    "One more step: we'll text a code to the phone number that you registered with.",
  "pw-user-act-code-description": "We've texted a code to the phone number that you registered with.",
  "pw-user-act-field-label-format": "{0}",
  "pw-user-act-send": "Send code",
  "pw-user-act-resend-email": "Send the e-mail again",
  "pw-user-act-send-email-success": "We've sent the e-mail again. Please check your inbox.",
  "pw-user-act-activated": "The account {0} is active now.",
  "pw-user-act-field-phoneCode": "Code from the text message",
  "pw-user-act-close": "Close",
  "pw-user-act-resend-code": "Send again",
  "pw-user-act-resend-wait-time": "in {0}",
  "pw-user-act-resend-button-wait-template": "{0} {1}",
  "pw-user-act-request-failed": "Something went wrong. Please try again.",
  "pw-user-act-confirm": "Confirm",
  "pw-user-act-cancel-request": "Start over",
};

/**
 * Takes only the key names from the English table and lets each value be any string. A new English
 * text therefore stops the build until the other five tables have it too.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * Addresses the player formally. The wait text starts in lower case because it can follow the
 * button's own words: "Отправить снова" and "через {0}" read as one phrase. The spam folder stands
 * in guillemets, which need no escaping inside the double quotes.
 */
const ru: Texts = {
  "pw-user-act-title": "Активация аккаунта",
  "pw-user-act-email-description":
    "Мы отправили письмо со ссылкой для активации аккаунта. Проверьте почту, в том числе папку «Спам».",
  "pw-user-act-phone-description":
    "Остался один шаг: мы пришлём код в SMS на номер, указанный при регистрации.",
  "pw-user-act-code-description": "Мы отправили код в SMS на номер, указанный при регистрации.",
  "pw-user-act-field-label-format": "{0}",
  "pw-user-act-send": "Получить код",
  "pw-user-act-resend-email": "Отправить письмо снова",
  "pw-user-act-send-email-success": "Мы отправили письмо ещё раз. Проверьте почту.",
  "pw-user-act-activated": "Аккаунт {0} активирован.",
  "pw-user-act-field-phoneCode": "Код из SMS",
  "pw-user-act-close": "Закрыть",
  "pw-user-act-resend-code": "Отправить снова",
  "pw-user-act-resend-wait-time": "через {0}",
  "pw-user-act-resend-button-wait-template": "{0} {1}",
  "pw-user-act-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
  "pw-user-act-confirm": "Подтвердить",
  "pw-user-act-cancel-request": "Начать заново",
};

/**
 * Addresses the player with the informal "du", so a new text here should do the same. The longer
 * sentences are split over two lines for width only; each is still a single string.
 */
const de: Texts = {
  "pw-user-act-title": "Konto aktivieren",
  "pw-user-act-email-description":
    "Wir haben dir eine E-Mail mit einem Link zur Aktivierung gesendet. Bitte sieh in deinem Postfach nach, auch im Spam-Ordner.",
  "pw-user-act-phone-description":
    "Nur noch ein Schritt: Wir senden einen Code per SMS an die Nummer, mit der du dich registriert hast.",
  "pw-user-act-code-description":
    "Wir haben einen Code per SMS an die Nummer gesendet, mit der du dich registriert hast.",
  "pw-user-act-field-label-format": "{0}",
  "pw-user-act-send": "Code senden",
  "pw-user-act-resend-email": "E-Mail erneut senden",
  "pw-user-act-send-email-success":
    "Wir haben die E-Mail erneut gesendet. Bitte sieh in deinem Postfach nach.",
  "pw-user-act-activated": "Das Konto {0} ist jetzt aktiv.",
  "pw-user-act-field-phoneCode": "Code aus der SMS",
  "pw-user-act-close": "Schließen",
  "pw-user-act-resend-code": "Erneut senden",
  "pw-user-act-resend-wait-time": "in {0}",
  "pw-user-act-resend-button-wait-template": "{0} {1}",
  "pw-user-act-request-failed": "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
  "pw-user-act-confirm": "Bestätigen",
  "pw-user-act-cancel-request": "Neu beginnen",
};

/**
 * Addresses the player informally, as in "Controlla la posta". Apostrophes as in "un'e-mail" are
 * the reason to keep double quotes around the strings. "tra {0}" follows "Invia di nuovo" when the
 * wait template joins them.
 */
const it: Texts = {
  "pw-user-act-title": "Attiva il tuo conto",
  "pw-user-act-email-description":
    "Ti abbiamo inviato un'e-mail con il link di attivazione. Controlla la posta, anche lo spam.",
  "pw-user-act-phone-description":
    "Manca un passo: invieremo un codice via SMS al numero usato per la registrazione.",
  "pw-user-act-code-description": "Abbiamo inviato un codice via SMS al numero usato per la registrazione.",
  "pw-user-act-field-label-format": "{0}",
  "pw-user-act-send": "Invia il codice",
  "pw-user-act-resend-email": "Invia di nuovo l'e-mail",
  "pw-user-act-send-email-success": "Abbiamo inviato di nuovo l'e-mail. Controlla la posta.",
  "pw-user-act-activated": "Il conto {0} è ora attivo.",
  "pw-user-act-field-phoneCode": "Codice ricevuto via SMS",
  "pw-user-act-close": "Chiudi",
  "pw-user-act-resend-code": "Invia di nuovo",
  "pw-user-act-resend-wait-time": "tra {0}",
  "pw-user-act-resend-button-wait-template": "{0} {1}",
  "pw-user-act-request-failed": "La richiesta non è andata a buon fine. Riprova.",
  "pw-user-act-confirm": "Conferma",
  "pw-user-act-cancel-request": "Ricomincia",
};

/**
 * Addresses the player formally, as in "Podívejte se". The preposition in "za {0}" asks for the
 * accusative, which matters if the time were ever given in words and not in figures.
 */
const cs: Texts = {
  "pw-user-act-title": "Aktivace účtu",
  "pw-user-act-email-description":
    "Poslali jsme vám e-mail s aktivačním odkazem. Podívejte se do schránky, i do spamu.",
  "pw-user-act-phone-description": "Zbývá jeden krok: pošleme kód v SMS na číslo zadané při registraci.",
  "pw-user-act-code-description": "Poslali jsme kód v SMS na číslo zadané při registraci.",
  "pw-user-act-field-label-format": "{0}",
  "pw-user-act-send": "Zaslat kód",
  "pw-user-act-resend-email": "Odeslat e-mail znovu",
  "pw-user-act-send-email-success": "E-mail jsme poslali znovu. Podívejte se do schránky.",
  "pw-user-act-activated": "Účet {0} je teď aktivní.",
  "pw-user-act-field-phoneCode": "Kód z SMS",
  "pw-user-act-close": "Zavřít",
  "pw-user-act-resend-code": "Odeslat znovu",
  "pw-user-act-resend-wait-time": "za {0}",
  "pw-user-act-resend-button-wait-template": "{0} {1}",
  "pw-user-act-request-failed": "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
  "pw-user-act-confirm": "Potvrdit",
  "pw-user-act-cancel-request": "Začít znovu",
};

/**
 * European Portuguese, as "Enviámos" and "registo" show; Brazilian usage would differ in both. The
 * player is addressed formally. "em {0}" follows "Enviar novamente" in the wait template.
 */
const pt: Texts = {
  "pw-user-act-title": "Ative a sua conta",
  "pw-user-act-email-description":
    "Enviámos um e-mail com o link de ativação. Verifique a sua caixa de entrada e também o spam.",
  "pw-user-act-phone-description":
    "Falta um passo: enviaremos um código por SMS para o número indicado no registo.",
  "pw-user-act-code-description": "Enviámos um código por SMS para o número indicado no registo.",
  "pw-user-act-field-label-format": "{0}",
  "pw-user-act-send": "Enviar código",
  "pw-user-act-resend-email": "Enviar o e-mail novamente",
  "pw-user-act-send-email-success": "Enviámos o e-mail novamente. Verifique a sua caixa de entrada.",
  "pw-user-act-activated": "A conta {0} já está ativa.",
  "pw-user-act-field-phoneCode": "Código do SMS",
  "pw-user-act-close": "Fechar",
  "pw-user-act-resend-code": "Enviar novamente",
  "pw-user-act-resend-wait-time": "em {0}",
  "pw-user-act-resend-button-wait-template": "{0} {1}",
  "pw-user-act-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
  "pw-user-act-confirm": "Confirmar",
  "pw-user-act-cancel-request": "Recomeçar",
};

/**
 * The property names are the language codes under which the tables are looked up. A further
 * language needs its own table typed as Texts and an entry here; without the entry, its texts
 * would stay out of what getLocales returns.
 */
export const texts: LocaleTable = { en, ru, de, it, cs, pt };
