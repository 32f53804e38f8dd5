import { nothingFound, search } from "#shell/games/texts";
import { byLanguage } from "#shell/localisation/byLanguage";

export const texts = byLanguage({
  "pw-sportsbook-game-list-search": search,
  "pw-sportsbook-game-list-empty": nothingFound,
  "pw-sportsbook-game-list-request-failed": {
    en: "The list couldn't be refreshed. Please try again.",
    ru: "Не удалось обновить список. Попробуйте ещё раз.",
    it: "Impossibile aggiornare l'elenco. Riprova.",
    de: "Die Liste konnte nicht aktualisiert werden. Bitte versuche es noch einmal.",
    cs: "Seznam se nepodařilo obnovit. Zkuste to znovu.",
    pt: "Não foi possível atualizar a lista. Tente novamente.",
  },
});
