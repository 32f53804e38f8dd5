/*
 * Merges this widget's models, controllers, notice and parameters into the framework's type maps,
 * so that a lookup by key has the right type without a cast. It declares types only and leaves
 * nothing to run.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type * as ParamType from "#registry/ParamType";
import type { CasinoLauncher } from "./CasinoLauncher";
import type { WidgetCasinoGameScreenModel } from "./models";
import type { WidgetCasinoGameScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.WIDGET_CASINO_GAME_SCREEN_MODEL]: WidgetCasinoGameScreenModel;
  }
  interface Controllers {
    [ControllerType.WIDGET_CASINO_GAME_SCREEN_CONTROLLER]: WidgetCasinoGameScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * The notice has no body: its handler only wakes a start that waits for the host element.
     */
    [NotificationType.CASINO_GAME_HOST_DRAWN]: undefined;
  }
}

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.softswissScriptUrl]: string;
    [ParamType.casinoLauncher]: CasinoLauncher;
    [ParamType.gameId]: string | number;
    [ParamType.gameKey]: string | null;
    [ParamType.currency]: string | number | null;
    [ParamType.isDemo]: boolean;
    [ParamType.defaultStrategy]: string;
    [ParamType.strategy]: string;
    [ParamType.parentScopeName]: string | null;
    [ParamType.baseWidthForSportbook]: number;
    /**
     * The widget's initializer registers no default for this one, so readers must expect
     * undefined.
     */
    [ParamType.telegram]: boolean | undefined;
  }
}
