/*
 * Adds the mini games' entries to the framework's type maps, so that looking up a model,
 * controller, notification body or parameter by its constant gives the right type. It holds types
 * alone and does nothing at run time. The imports also make it a module, without which the blocks
 * below would declare new modules instead of extending the existing ones.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { CasinoGame } from "#web-api/casino";
import type { GameListQuery, WidgetMiniGamesController } from "./dataController";
import type { WidgetMiniGamesModel, WidgetMiniGamesScreenModel } from "./models";
import type { WidgetMiniGamesScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_MINI_GAMES_MODEL]: WidgetMiniGamesModel;
    [ModelType.WIDGET_MINI_GAMES_SCREEN_MODEL]: WidgetMiniGamesScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_MINI_GAMES_CONTROLLER]: WidgetMiniGamesController;
    [ControllerType.WIDGET_MINI_GAMES_SCREEN_CONTROLLER]: WidgetMiniGamesScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PW_MG_GAME_LIST_REQUEST]: GameListQuery;
    [NotificationType.PW_MG_GAME_LIST_SUCCESS]: { data: { list: CasinoGame[] } };
    /**
     * The whole game travels here, while closing and refreshing work with ids alone.
     */
    [NotificationType.PW_MG_SELECT_GAME]: CasinoGame;
    [NotificationType.PW_MG_CHANGE_CURRENCY]: string;
    /** The host may write the id as a number. */
    [NotificationType.PW_MG_CLOSE_ACTIVE_GAME]: string | number;
    [NotificationType.PW_MG_GAME_UNMOUNTED]: string;
    [NotificationType.PW_MG_REFRESH_GAMES]: string[];
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.showBalance]: boolean;
    [ParamType.closeGames]: boolean;
    [ParamType.autoRun]: boolean;
    [ParamType.showCloseButton]: boolean;
    [ParamType.showGameHeader]: boolean;
    /**
     * A plain string, so a mode unknown to chooseCurrencies can occur; it is then handled like
     * none.
     */
    [ParamType.casinoCurrencyMode]: string;
  }
}
