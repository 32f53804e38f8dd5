/*
 * Adds this tab's model, controller and one notification body to shared interfaces by declaration
 * merging, so that their keys carry types. It imports types alone and leaves nothing to run.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { PokerWidgetCashierRedeemCodesScreenModel } from "./models";
import type { PokerWidgetCashierRedeemCodesScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_MODEL]: PokerWidgetCashierRedeemCodesScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_CONTROLLER]: PokerWidgetCashierRedeemCodesScreenController;
  }
}

/**
 * The body is the bare text of the field, not an object around it.
 */
declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PW_CASHIER_REDEEM_CODES_CHANGE_CODE]: string;
  }
}
