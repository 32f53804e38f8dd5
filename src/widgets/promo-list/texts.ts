/*
 * Builds the promotion list's captions in six languages and exports them as one table keyed by
 * language code. Each language object starts from the shared promotion texts of the same language
 * and adds the list's own entries on top. The English object defines the key set, and the other
 * five are typed against it. The values are plain strings put together when the module loads, with
 * {0} left in place as a marker for a value supplied later.
 */
import type { LocaleTable } from "#registry/notices";
import { promoTexts } from "#shell/promotions/texts";

/**
 * The spread comes first, so an entry written below it replaces a shared one with the same key;
 * with the spread at the end, the shared text would win. There is no type annotation here, which
 * lets keyof read the exact keys.
 */
const en = {
  ...promoTexts.en,
  "plt-all": "All",
  "plt-active": "Active",
  "plt-completed": "Completed",
  "pw-promo-list-joined-promotions-mode-title": "You've joined these promotions",
  "pw-promo-list-search": "Search promotions",
  "pw-promo-list-details-button": "Details",
  "pw-promo-list-join-button": "Join",
  "pw-promo-list-join-for-button": "Join for {0}",
  "pw-promo-list-join-confirmation": "Do you want to join this promotion?",
  "pw-promo-list-join-code-confirmation": "Enter your code to join",
  "pw-promo-list-join-code": "Code",
  "pw-promo-list-empty": "No promotions here yet",
  "pw-promo-list-empty-text": "Pull down to check again.",
  "pw-promo-list-not-found-text": "Try another name.",
};

/**
 * Covers the spread keys as well as the ones written out. It catches a missing caption as long as
 * promoTexts.en has named keys; an index signature there would widen the key type and let gaps
 * through.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * The annotation also rejects a misspelt key written in this literal. Keys that arrive through the
 * spread do not get that check for unknown names.
 */
const ru: Texts = {
  ...promoTexts.ru,
  "plt-all": "Все",
  "plt-active": "Активные",
  "plt-completed": "Завершённые",
  "pw-promo-list-joined-promotions-mode-title": "Вы участвуете в этих акциях",
  "pw-promo-list-search": "Поиск акций",
  "pw-promo-list-details-button": "Подробнее",
  "pw-promo-list-join-button": "Участвовать",
  "pw-promo-list-join-for-button": "Участвовать за {0}",
  "pw-promo-list-join-confirmation": "Хотите участвовать в этой акции?",
  "pw-promo-list-join-code-confirmation": "Введите код для участия",
  "pw-promo-list-join-code": "Код",
  "pw-promo-list-empty": "Здесь пока нет акций",
  "pw-promo-list-empty-text": "Потяните вниз, чтобы обновить.",
  "pw-promo-list-not-found-text": "Попробуйте другое название.",
};

const it: Texts = {
  ...promoTexts.it,
  "plt-all": "Tutte",
  "plt-active": "Attive",
  "plt-completed": "Concluse",
  "pw-promo-list-joined-promotions-mode-title": "Partecipi a queste promozioni",
  "pw-promo-list-search": "Cerca promozioni",
  "pw-promo-list-details-button": "Dettagli",
  "pw-promo-list-join-button": "Partecipa",
  "pw-promo-list-join-for-button": "Partecipa per {0}",
  "pw-promo-list-join-confirmation": "Vuoi partecipare a questa promozione?",
  "pw-promo-list-join-code-confirmation": "Inserisci il codice per partecipare",
  "pw-promo-list-join-code": "Codice",
  "pw-promo-list-empty": "Ancora nessuna promozione",
  "pw-promo-list-empty-text": "Trascina in basso per aggiornare.",
  "pw-promo-list-not-found-text": "Prova con un altro nome.",
};

/**
 * The marker sits in the middle of the German phrase: with 5 for {0}, the join-for caption reads
 * "Für 5 mitmachen". A fixed prefix with the value appended could not give this word order.
 */
const de: Texts = {
  ...promoTexts.de,
  "plt-all": "Alle",
  "plt-active": "Aktiv",
  "plt-completed": "Beendet",
  "pw-promo-list-joined-promotions-mode-title": "Bei diesen Aktionen bist du dabei",
  "pw-promo-list-search": "Aktionen suchen",
  "pw-promo-list-details-button": "Details",
  "pw-promo-list-join-button": "Mitmachen",
  "pw-promo-list-join-for-button": "Für {0} mitmachen",
  "pw-promo-list-join-confirmation": "Möchtest du bei dieser Aktion mitmachen?",
  "pw-promo-list-join-code-confirmation": "Gib deinen Code ein, um mitzumachen",
  "pw-promo-list-join-code": "Code",
  "pw-promo-list-empty": "Hier gibt es noch keine Aktionen",
  "pw-promo-list-empty-text": "Zieh nach unten, um zu aktualisieren.",
  "pw-promo-list-not-found-text": "Versuche es mit einem anderen Namen.",
};

const cs: Texts = {
  ...promoTexts.cs,
  "plt-all": "Všechny",
  "plt-active": "Aktivní",
  "plt-completed": "Dokončené",
  "pw-promo-list-joined-promotions-mode-title": "Těchto akcí se účastníte",
  "pw-promo-list-search": "Hledat akce",
  "pw-promo-list-details-button": "Podrobnosti",
  "pw-promo-list-join-button": "Zapojit se",
  "pw-promo-list-join-for-button": "Zapojit se za {0}",
  "pw-promo-list-join-confirmation": "Chcete se do této akce zapojit?",
  "pw-promo-list-join-code-confirmation": "Pro zapojení zadejte kód",
  "pw-promo-list-join-code": "Kód",
  "pw-promo-list-empty": "Zatím tu nejsou žádné akce",
  "pw-promo-list-empty-text": "Stažením dolů seznam obnovíte.",
  "pw-promo-list-not-found-text": "Zkuste jiný název.",
};

const pt: Texts = {
  ...promoTexts.pt,
  "plt-all": "Todas",
  "plt-active": "Ativas",
  "plt-completed": "Concluídas",
  "pw-promo-list-joined-promotions-mode-title": "Aderiu a estas promoções",
  "pw-promo-list-search": "Procurar promoções",
  "pw-promo-list-details-button": "Detalhes",
  "pw-promo-list-join-button": "Aderir",
  "pw-promo-list-join-for-button": "Aderir por {0}",
  "pw-promo-list-join-confirmation": "Quer aderir a esta promoção?",
  "pw-promo-list-join-code-confirmation": "Introduza o código para aderir",
  "pw-promo-list-join-code": "Código",
  "pw-promo-list-empty": "Ainda não há promoções aqui",
  "pw-promo-list-empty-text": "Puxe para baixo para atualizar.",
  "pw-promo-list-not-found-text": "Experimente outro nome.",
};

/**
 * The shorthand turns the constant names into the table's language codes, so renaming a constant
 * also changes the key its texts are found under. A new language needs its own object and an entry
 * here.
 */
export const texts: LocaleTable = { en, ru, it, de, cs, pt };
