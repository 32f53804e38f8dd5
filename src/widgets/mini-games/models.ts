import { modelWith, withFields } from "#framework/modelWith";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as ModelType from "#registry/ModelType";
import type { CasinoGame } from "#web-api/casino";

export class WidgetMiniGamesRootModel extends withFields(WidgetRootModel, {
  hideHeader: false,
  hideClose: false,
  hideGameClose: false,
  casinoCurrencyMode: "",
}) {}

export class WidgetMiniGamesModel extends modelWith(ModelType.WIDGET_MINI_GAMES_MODEL, {
  gameListRequested: false,
}) {}

export class WidgetMiniGamesScreenModel extends modelWith(
  ModelType.WIDGET_MINI_GAMES_SCREEN_MODEL,
  {
    isShown: false,
    screenReady: false,
    screenError: false,
    /** Why the widget won't get ready, though nothing failed. */
    emptyReason: null as "guest" | "no-games" | null,
    gameList: null as CasinoGame[] | null,
    /** The ids of the games that run, in the order of their starts. */
    activeGames: [] as string[],
    currency: null as string | null,
    currencies: [] as string[],
  },
  { async: false },
) {}
