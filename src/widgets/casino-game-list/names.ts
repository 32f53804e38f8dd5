/*
 * Adds types and nothing at run time: it merges entries into interfaces of the framework and the
 * registry, keyed by registry constants. With them a model or controller type leads to this
 * widget's own class, a notification type to the body it carries, and a parameter type to the kind
 * of value it holds. The handlers in screenController.ts take their bodies in these shapes.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { CasinoGame } from "#web-api/casino";
import type { Choice } from "./filters";
import type { GameStart } from "./GameOpener";
import type { PokerWidgetCasinoGameListModel } from "./models";
import type { PokerWidgetCasinoGameListController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL]: PokerWidgetCasinoGameListModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASINO_GAME_LIST_CONTROLLER]: PokerWidgetCasinoGameListController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PW_SELECT_GAME]: CasinoGame;
    [NotificationType.PW_SELECT_GAME_DEMO]: CasinoGame;
    [NotificationType.PW_PICK_CASINO_GAME]: string;
    [NotificationType.PW_START_CASINO_GAME_IN_IFRAME]: GameStart;
    [NotificationType.PW_CASINO_CHANGE_SEARCH_STRING]: string;
    [NotificationType.PW_CASINO_CHANGE_PROVIDER]: Choice;
    /**
     * The body may be one choice or a list of them, so the controller runs it through toChoices
     * before use.
     */
    [NotificationType.POKER_WIDGET_CHANGE_SELECTED_CATEGORIES]: Choice | Choice[];
    [NotificationType.POKER_WIDGET_CHANGE_CASINO_CURRENCY]: Choice;
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.openMobileGameInNewWindow]: boolean;
    [ParamType.changeLocationWhenOpeningCasinoGames]: boolean;
    [ParamType.useSearchFilter]: boolean;
    [ParamType.useProviderFilter]: boolean;
    [ParamType.providerFilterMultiSelection]: boolean;
    [ParamType.groupByProviders]: boolean;
  }
}
