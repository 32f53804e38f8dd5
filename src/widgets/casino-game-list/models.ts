import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import { NO_CURRENCY } from "#shell/games/sessions";
import type { CasinoCategory, CasinoGame, CasinoProvider } from "#web-api/casino";
import type { Choice } from "./filters";

/** What the player types comes back at once, so this model doesn't wait to tell its changes. */
export class PokerWidgetCasinoGameListModel extends modelWith(
  ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL,
  {
    isShown: false,
    screenReady: false,
    page: null as string | null,

    games: null as CasinoGame[] | null,
    /** Frozen: views copy all else that they mirror, and these may be thousands. */
    filteredGames: [] as readonly CasinoGame[],
    /** The active ones. */
    categories: null as CasinoCategory[] | null,
    providersList: null as string[] | null,
    providersInfo: null as Record<string, CasinoProvider> | null,
    /** "Any", then the providers. */
    providersFilterList: [] as Choice[],
    /** Those with games in the chosen categories; for the providers page. */
    categoryProviders: [] as string[],

    selectedCategories: [] as Choice[],
    selectedProviders: [] as Choice[],
    selectedCurrency: NO_CURRENCY as Choice,
    searchText: "",
    /** The game under the pointer or finger. */
    selectedGameId: "",

    gameListRequested: false,
    categoriesRequested: false,
    providersRequested: false,
    /** The ids of the games whose sessions are being made, and of those for which the page is being left. */
    createSessionGamesRequested: [] as string[],
    changeLocationGamesRequested: [] as string[],
  },
  { async: false },
) {}
