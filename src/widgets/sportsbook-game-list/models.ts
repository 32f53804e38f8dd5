import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { CasinoGame } from "#web-api/casino";

export const NO_GAME = -1;

/** The operator's ids are texts, also codes such as "football"; the host's may be numbers. */
export type GameId = string | number;

export const isChosen = (id: GameId) => String(id) !== String(NO_GAME);

export const gameSelected = ({ currentId, autoPlay }: { currentId: GameId; autoPlay: boolean }) =>
  isChosen(currentId) || autoPlay;

export class WidgetSportsbookGameListScreenModel extends modelWith(
  ModelType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_MODEL,
  {
    isShown: false,
    screenReady: false,
    screenError: false,
    gamesRequested: false,
    games: null as CasinoGame[] | null,
    filteredGames: [] as CasinoGame[],
    pullDownActive: false,
    searchText: "",
    currentId: NO_GAME as GameId,
    /** There is nothing to choose from, so the sportsbook runs at once. */
    autoPlay: false,
  },
  { async: false },
) {}
