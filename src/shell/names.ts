/*
 * Ties the names in the registry to the types that stand behind them, for models, controllers,
 * notices and parameters. It holds types alone: the imports are type imports, so they load none of
 * the modules named and can't cause an import cycle at run time. Each block reopens an interface
 * of another module, and TypeScript merges the entries with those declared elsewhere. The keys are
 * the registry's constants in brackets, which works only while these have literal types.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { Texts } from "#registry/notices";
import type * as ParamType from "#registry/ParamType";
import type { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import type { AffiliateBonusCodeData, CountryInfoData } from "#services/records";
import type { RequestData } from "#web-api/BaseWebService";
import type { LobbyOptions, PlayerLevel } from "#web-api/lobby";
import type { Balance, UserDetails } from "#web-api/userRecords";
import type { PokerWidgetClientController } from "./client/PokerWidgetClientController";
import type { PokerWidgetClientModel } from "./client/PokerWidgetClientModel";
import type { PokerWidgetCommonModel } from "./client/PokerWidgetCommonModel";
import type { PokerWidgetCurrenciesController } from "./client/PokerWidgetCurrenciesController";
import type { PokerWidgetCurrenciesModel } from "./client/PokerWidgetCurrenciesModel";
import type { TrackedRequest, TrackedRequestNotice } from "./client/trackedRequests";
import type { PokerWidgetContextMenuController } from "./contextMenu/PokerWidgetContextMenuController";
import type { PokerWidgetContextMenuModel } from "./contextMenu/PokerWidgetContextMenuModel";
import type { defaults } from "./defaults";
import type { PokerWidgetErrorController } from "./errors/PokerWidgetErrorController";
import type { PokerWidgetErrorModel } from "./errors/PokerWidgetErrorModel";
import type { WidgetErrorScreensController } from "./errors/WidgetErrorScreensController";
import type { PokerWidgetFileInputController } from "./files/PokerWidgetFileInputController";
import type { PokerWidgetFileInputModel } from "./files/PokerWidgetFileInputModel";
import type { PokerWidgetAnalyticsController } from "./host/PokerWidgetAnalyticsController";
import type { PokerWidgetController } from "./host/PokerWidgetController";
import type { PokerWidgetModel } from "./host/PokerWidgetModel";
import type { PokerWidgetDateFnsLocalizationController } from "./localisation/PokerWidgetDateFnsLocalizationController";
import type { PokerWidgetLocalizationController } from "./localisation/PokerWidgetLocalizationController";
import type { PokerWidgetLocalizationModel } from "./localisation/PokerWidgetLocalizationModel";
import type { PokerWidgetPeriodicController } from "./page/PokerWidgetPeriodicController";
import type { PokerWidgetWindowController } from "./page/PokerWidgetWindowController";
import type { PokerWidgetWindowModel } from "./page/PokerWidgetWindowModel";
import type { PokerWidgetScreensController } from "./screens/PokerWidgetScreensController";
import type { PokerWidgetScreensModel } from "./screens/PokerWidgetScreensModel";
import type {
  PokerWidgetCSSTestsController,
  PokerWidgetPromptScreenController,
} from "./screens/singleScreens";
import type { PokerWidgetThemesController } from "./themes/PokerWidgetThemesController";
import type { PokerWidgetThemesModel } from "./themes/PokerWidgetThemesModel";

/**
 * With these entries a lookup by name can be typed without a cast, as where
 * PokerWidgetWindowController returns getScopeModel's result as a PokerWidgetWindowModel. An entry
 * creates nothing: the class must still be handed to a shell, as the tests do with their lists of
 * models.
 */
declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_ERROR_MODEL]: PokerWidgetErrorModel;
    [ModelType.POKER_WIDGET_LOCALIZATION_MODEL]: PokerWidgetLocalizationModel;
    [ModelType.POKER_WIDGET_SCREENS_MODEL]: PokerWidgetScreensModel;
    [ModelType.POKER_WIDGET_MODEL]: PokerWidgetModel;
    [ModelType.POKER_WIDGET_THEMES_MODEL]: PokerWidgetThemesModel;
    [ModelType.POKER_WIDGET_FILE_INPUT_MODEL]: PokerWidgetFileInputModel;
    [ModelType.POKER_WIDGET_CONTEXT_MENU_MODEL]: PokerWidgetContextMenuModel;
    [ModelType.POKER_WIDGET_WINDOW_MODEL]: PokerWidgetWindowModel;
    [ModelType.POKER_WIDGET_CLIENT_MODEL]: PokerWidgetClientModel;
    [ModelType.POKER_WIDGET_COMMON_MODEL]: PokerWidgetCommonModel;
    [ModelType.POKER_WIDGET_CURRENCIES_MODEL]: PokerWidgetCurrenciesModel;
  }

  // A renamed or moved class has to be followed here, or the compiler stops at its import. A key
  // that is declared twice in merged interfaces must have the same type in both places.
  interface Controllers {
    [ControllerType.POKER_WIDGET_CONTROLLER]: PokerWidgetController;
    [ControllerType.POKER_WIDGET_PERIODIC_CONTROLLER]: PokerWidgetPeriodicController;
    [ControllerType.POKER_WIDGET_ERROR_CONTROLLER]: PokerWidgetErrorController;
    [ControllerType.POKER_WIDGET_LOCALIZATION_CONTROLLER]: PokerWidgetLocalizationController;
    [ControllerType.POKER_WIDGET_DATE_FNS_LOCALIZATION_CONTROLLER]: PokerWidgetDateFnsLocalizationController;
    [ControllerType.POKER_WIDGET_SCREENS_CONTROLLER]: PokerWidgetScreensController;
    [ControllerType.POKER_WIDGET_THEMES_CONTROLLER]: PokerWidgetThemesController;
    [ControllerType.WIDGET_ERROR_SCREENS_CONTROLLER]: WidgetErrorScreensController;
    [ControllerType.POKER_WIDGET_FILE_INPUT_CONTROLLER]: PokerWidgetFileInputController;
    [ControllerType.POKER_WIDGET_CONTEXT_MENU_CONTROLLER]: PokerWidgetContextMenuController;
    [ControllerType.POKER_WIDGET_CSS_TESTS_CONTROLLER]: PokerWidgetCSSTestsController;
    [ControllerType.POKER_WIDGET_ANALYTICS_CONTROLLER]: PokerWidgetAnalyticsController;
    [ControllerType.POKER_WIDGET_PROMPT_SCREEN_CONTROLLER]: PokerWidgetPromptScreenController;
    [ControllerType.POKER_WIDGET_WINDOW_CONTROLLER]: PokerWidgetWindowController;
    [ControllerType.POKER_WIDGET_CURRENCIES_CONTROLLER]: PokerWidgetCurrenciesController;
    [ControllerType.POKER_WIDGET_CLIENT_CONTROLLER]: PokerWidgetClientController;
  }
}

/**
 * What each notice carries. The compiler holds senders and handlers to it as far as they use these
 * types, but nothing checks a body at run time.
 */
declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.WA_GET_USER_DETAILS_REQUEST]: RequestData;
    [NotificationType.PW_GET_BALANCE_REQUEST]: RequestData;
    [NotificationType.PW_GET_LEVELS_REQUEST]: RequestData;
    [NotificationType.WA_GET_LOBBY_OPTIONS_REQUEST]: RequestData;
    [NotificationType.WA_GET_AFFILIATE_BONUS_CODE_REQUEST]: RequestData;
    [NotificationType.WA_GET_CURRENCIES_REQUEST]: RequestData;
    [NotificationType.POKER_WIDGET_AUTH_CHANGED]: string;
    /**
     * A plain number, while the entry below takes its type from the user's record and follows when
     * that changes.
     */
    [NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED]: number;
    [NotificationType.PW_PLAYER_ID_CHANGED]: UserDetails["id"];
    /**
     * Null is a regular body here, so a handler has to check before it reads a field.
     */
    [NotificationType.WA_USER_DETAILS_CHANGED]: UserDetails | null;
    /**
     * Carries the whole details and not just the country's id, and may be null as well.
     */
    [NotificationType.WA_USER_COUNTRY_ID_CHANGED]: UserDetails | null;
    [NotificationType.WA_COUNTRIES_CHANGED]: CountryInfoData[];
    /**
     * The object itself is there, but each of its parts may be null: a part of type number becomes
     * number | null. Checking the body alone is therefore not enough.
     */
    [NotificationType.PW_BALANCE_CHANGED]: { [Part in keyof Balance]: Balance[Part] | null };
    [NotificationType.PW_LEVELS_CHANGED]: PlayerLevel[];
    [NotificationType.WA_LOBBY_OPTIONS_CHANGED]: LobbyOptions;
    [NotificationType.WA_AFFILIATE_BONUS_CODES_CHANGED]: AffiliateBonusCodeData[];
    [NotificationType.WA_CURRENCIES_CHANGED]: CurrencyInfoData[];
    [NotificationType.TRACKED_REQUESTS_CHANGED]: TrackedRequest[];
    [NotificationType.PW_CHANGE_CAPTCHA]: string;
    [NotificationType.ADD_TRACKED_REQUEST]: TrackedRequestNotice;
    /**
     * The id is all that is needed to remove a request, so a sender need not keep the whole
     * record.
     */
    [NotificationType.REMOVE_TRACKED_REQUEST]: Pick<TrackedRequest, "id">;
    /**
     * The id may be left out, and it may be a number or a string. A strict comparison of 5 with
     * "5" fails, so both sides need the same form.
     */
    [NotificationType.W_B_HIDE_BANNER]: { bannerId?: number | string };
    /** To the widget around a game that could not start, once the player has read so. */
    [NotificationType.CASINO_GAME_CLOSE]: { gameId: string | number; hasLeft: boolean };
  }
}

/**
 * The settings in defaults get their types from their default values, so a new default is known
 * here without an entry. One that is listed below as well must have a type that fits its
 * default's.
 */
declare module "#framework/ParamsManager" {
  interface ParamValues extends Readonly<typeof defaults> {
    /** By language; a skin's own. */
    [ParamType.skinTexts]: Record<string, Texts> | undefined;
    // Settings that many widgets have, each in its own scope
    [ParamType.screenType]: string | undefined;
    [ParamType.baseWidth]: number | undefined;
    /**
     * Null is allowed besides undefined: a test for undefined alone lets null through, whereas ??
     * catches both.
     */
    [ParamType.baseHeight]: number | null | undefined;
    /**
     * Left undefined, it leaves the title visible, because FormRootContainer negates it.
     */
    [ParamType.hideTitle]: boolean | undefined;
    /**
     * From here on the types leave out undefined, so the compiler asks no fallback of a reader,
     * who relies on the scope to hold a value.
     */
    [ParamType.tabs]: string[];
    [ParamType.defaultPage]: string;
    [ParamType.nick]: string;
    [ParamType.codeLength]: number;
    /** Seconds. */
    [ParamType.resendWaitTime]: number;
  }
}
