/*
 * Enters the window's model, controller and tab notices in the shared type tables by declaration
 * merging, so that the registry's constants lead to the exact types. The imports are types only,
 * and nothing of this remains at run time.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { PokerWidgetCashierScreenModel } from "./models";
import type { PokerWidgetCashierScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL]: PokerWidgetCashierScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASHIER_SCREEN_CONTROLLER]: PokerWidgetCashierScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * The tab that is asked for; one that isn't in the player's row is ignored.
     */
    [NotificationType.PW_CASHIER_CHANGE_TAB]: string;
    /**
     * The tab that has opened, which may be the frame's in place of the one asked for.
     */
    [NotificationType.PW_CASHIER_TAB_CHANGED]: string;
  }
}
