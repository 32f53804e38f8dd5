/*
 * Holds the words of the game list widget, arranged by key and then by language, and hands the
 * table to byLanguage. The texts for searching and for an empty result come from the shared games
 * texts, so a change there shows here as well.
 */
import { nothingFound, search } from "#shell/games/texts";
import { byLanguage } from "#shell/localisation/byLanguage";

/**
 * Each translation of the open-game question keeps {0}, the place for the game, wherever its
 * grammar wants it. The controller asks for the request-failed text by its literal key, so the two
 * must be renamed together.
 */
export const texts = byLanguage({
  "pw-casino-game-list-play": {
    en: "Play",
    ru: "Играть",
    it: "Gioca",
    de: "Spielen",
    cs: "Hrát",
    pt: "Jogar",
  },
  "pw-casino-game-list-demo": { en: "Demo", ru: "Демо", it: "Demo", de: "Demo", cs: "Demo", pt: "Demo" },
  "pw-casino-game-list-new": { en: "New", ru: "Новинка", it: "Nuovo", de: "Neu", cs: "Novinka", pt: "Novo" },
  "pw-casino-game-list-search": search,
  "pw-casino-game-list-empty": nothingFound,
  "pw-casino-game-list-provider": {
    en: "Provider",
    ru: "Провайдер",
    it: "Fornitore",
    de: "Anbieter",
    cs: "Poskytovatel",
    pt: "Fornecedor",
  },
  "pw-casino-game-list-provider-filter-any": {
    en: "All",
    ru: "Все",
    it: "Tutti",
    de: "Alle",
    cs: "Všichni",
    pt: "Todos",
  },
  "pw-casino-game-list-open-game": {
    en: "Open {0} in a new window?",
    ru: "Открыть «{0}» в новом окне?",
    it: "Aprire {0} in una nuova finestra?",
    de: "{0} in einem neuen Fenster öffnen?",
    cs: "Otevřít hru {0} v novém okně?",
    pt: "Abrir {0} numa nova janela?",
  },
  "pw-casino-game-list-request-failed": {
    en: "Something went wrong. Please try again.",
    ru: "Не удалось выполнить запрос. Попробуйте ещё раз.",
    it: "La richiesta non è andata a buon fine. Riprova.",
    de: "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
    cs: "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
    pt: "Não foi possível concluir o pedido. Tente novamente.",
  },
});
