/*
 * Adds this widget's model, controller, notification bodies and search parameter to the
 * framework's type maps, with type imports alone, so nothing here runs.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { GameId, WidgetSportsbookGameListScreenModel } from "./models";
import type { WidgetSportsbookGameListScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_MODEL]: WidgetSportsbookGameListScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_CONTROLLER]: WidgetSportsbookGameListScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * The body may be missing: the controller's prerequisite asks without one, and a pull by the
     * player sends the flag.
     */
    [NotificationType.SPORTSBOOK_GAME_LIST_GET_GAMES]: { pullDownActive: boolean } | undefined;
    [NotificationType.SPORTSBOOK_GAME_LIST_CHANGE_SEARCH_STRING]: string;
    /**
     * Both kinds of id are allowed, because the tiles send texts and NO_GAME is a number.
     */
    [NotificationType.SPORTSBOOK_GAME_CHANGE_CURRENT_ID]: GameId;
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.useSearchFilter]: boolean;
  }
}
