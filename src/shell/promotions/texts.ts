/**
 * Holds the wording for promotion statuses and for a failed request in six languages, each table
 * with the same nine keys. English sets the pattern: its keys give the type that the other five
 * tables are declared with, and all six leave together in one object keyed by language code.
 */
const en = {
  "pw-promo-status-promo_finished": "Completed",
  "pw-promo-status-promo_active": "Active",
  "pw-promo-status-promo_blocked": "Blocked",
  "pw-promo-status-promo_cancelled": "Cancelled",
  "pw-promo-status-promo_running": "On now",
  "pw-promo-status-promo_completed": "Ended",
  "pw-promo-status-promo_planned": "Coming soon",
  "pw-promo-status-promo_paused": "Paused",
  "pw-promo-request-failed": "Your request didn't get through. Please try again.",
};

/**
 * Takes only the keys of the English table and widens the values to string. A translation that
 * lacks a key, or has one that English doesn't, fails to compile, so a new text has to be added to
 * all six tables at once.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * The statuses promo_finished and promo_completed are separate and have separate words, here
 * "Выполнена" and "Завершена", in English "Completed" and "Ended". Swapping them would still
 * compile, since the type checks keys and not meaning.
 */
const ru: Texts = {
  "pw-promo-status-promo_finished": "Выполнена",
  "pw-promo-status-promo_active": "Активна",
  "pw-promo-status-promo_blocked": "Заблокирована",
  "pw-promo-status-promo_cancelled": "Отменена",
  "pw-promo-status-promo_running": "Идёт сейчас",
  "pw-promo-status-promo_completed": "Завершена",
  "pw-promo-status-promo_planned": "Скоро",
  "pw-promo-status-promo_paused": "Приостановлена",
  "pw-promo-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
};

const it: Texts = {
  "pw-promo-status-promo_finished": "Completata",
  "pw-promo-status-promo_active": "Attiva",
  "pw-promo-status-promo_blocked": "Bloccata",
  "pw-promo-status-promo_cancelled": "Annullata",
  "pw-promo-status-promo_running": "In corso",
  "pw-promo-status-promo_completed": "Terminata",
  "pw-promo-status-promo_planned": "In arrivo",
  "pw-promo-status-promo_paused": "In pausa",
  "pw-promo-request-failed": "La richiesta non è andata a buon fine. Riprova.",
};

/**
 * The request text uses the informal "versuche", while the Czech one uses the polite "Zkuste"; the
 * form of address is a matter of each table.
 */
const de: Texts = {
  "pw-promo-status-promo_finished": "Abgeschlossen",
  "pw-promo-status-promo_active": "Aktiv",
  "pw-promo-status-promo_blocked": "Gesperrt",
  "pw-promo-status-promo_cancelled": "Abgebrochen",
  "pw-promo-status-promo_running": "Läuft",
  "pw-promo-status-promo_completed": "Beendet",
  "pw-promo-status-promo_planned": "Demnächst",
  "pw-promo-status-promo_paused": "Pausiert",
  "pw-promo-request-failed": "Die Anfrage ist nicht angekommen. Bitte versuche es noch einmal.",
};

const cs: Texts = {
  "pw-promo-status-promo_finished": "Splněno",
  "pw-promo-status-promo_active": "Aktivní",
  "pw-promo-status-promo_blocked": "Zablokováno",
  "pw-promo-status-promo_cancelled": "Zrušeno",
  "pw-promo-status-promo_running": "Probíhá",
  "pw-promo-status-promo_completed": "Skončilo",
  "pw-promo-status-promo_planned": "Již brzy",
  "pw-promo-status-promo_paused": "Pozastaveno",
  "pw-promo-request-failed": "Požadavek se nepodařilo odeslat. Zkuste to prosím znovu.",
};

const pt: Texts = {
  "pw-promo-status-promo_finished": "Concluída",
  "pw-promo-status-promo_active": "Ativa",
  "pw-promo-status-promo_blocked": "Bloqueada",
  "pw-promo-status-promo_cancelled": "Cancelada",
  "pw-promo-status-promo_running": "A decorrer",
  "pw-promo-status-promo_completed": "Terminada",
  "pw-promo-status-promo_planned": "Em breve",
  "pw-promo-status-promo_paused": "Em pausa",
  "pw-promo-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
};

/** What the list and the page of a promotion both say. */
export const promoTexts = { en, ru, it, de, cs, pt };
