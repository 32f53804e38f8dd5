/*
 * Holds the widget's texts by key and language, with two entries shared with other game widgets.
 * The initializer hands them out through getLocales, and the view and the controller look them up
 * by key.
 */
import { nothingFound, search } from "#shell/games/texts";
import { byLanguage } from "#shell/localisation/byLanguage";

/**
 * The keys are repeated as plain strings where they are used, so renaming one means changing both
 * places. The failure text is for a refresh, when an older list is still on screen.
 */
export const texts = byLanguage({
  "pw-sportsbook-game-list-search": search,
  "pw-sportsbook-game-list-empty": nothingFound,
  "pw-sportsbook-game-list-whole": {
    en: "Sportsbook",
    ru: "Ставки на спорт",
    it: "Scommesse sportive",
    de: "Sportwetten",
    cs: "Sportovní sázky",
    pt: "Apostas desportivas",
    az: "İdman mərcləri",
    uz: "Sport tikishlari",
    es: "Apuestas deportivas",
    fr: "Paris sportifs",
    ja: "スポーツベッティング",
    "zh-hant": "體育投注",
    vi: "Cá cược thể thao",
    sk: "Športové stávky",
    zh: "体育投注",
    sr: "Sportsko klađenje",
    uk: "Ставки на спорт",
    nl: "Sportweddenschappen",
    th: "เดิมพันกีฬา",
    id: "Taruhan olahraga",
  },
  "pw-sportsbook-game-list-request-failed": {
    en: "The list couldn't be refreshed. Please try again.",
    ru: "Не удалось обновить список. Попробуйте ещё раз.",
    it: "Impossibile aggiornare l'elenco. Riprova.",
    de: "Die Liste konnte nicht aktualisiert werden. Bitte versuche es noch einmal.",
    cs: "Seznam se nepodařilo obnovit. Zkuste to znovu.",
    pt: "Não foi possível atualizar a lista. Tente novamente.",
  },
});
