/*
 * Adds the exchange tab's names to the shared type maps by declaration merging, so that looking up
 * its model or controller and sending its notices is type checked. It has type imports only and
 * leaves nothing at run time.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { ExchangeRequest } from "../data/requestKinds";
import type { PokerWidgetCashierExchangeScreenModel } from "./models";
import type { PokerWidgetCashierExchangeScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_MODEL]: PokerWidgetCashierExchangeScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_CONTROLLER]: PokerWidgetCashierExchangeScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PW_CASHIER_EXCHANGE_CHANGE_VALUE_FROM_STRING]: string;
    [NotificationType.PW_CASHIER_EXCHANGE_CHANGE_VALUE_TO_STRING]: string;
    /**
     * A toggle names the tapped currency and is never null; the controller turns it into a change
     * notice.
     */
    [NotificationType.PW_CASHIER_EXCHANGE_TOGGLE_FROM_MONEY_TYPE]: number;
    [NotificationType.PW_CASHIER_EXCHANGE_TOGGLE_TO_MONEY_TYPE]: number;
    /**
     * Null clears the side.
     */
    [NotificationType.PW_CASHIER_EXCHANGE_CHANGE_FROM_MONEY_TYPE]: number | null;
    [NotificationType.PW_CASHIER_EXCHANGE_CHANGE_TO_MONEY_TYPE]: number | null;
    /** What the player has agreed to. New rates don't change it. */
    [NotificationType.PW_CASHIER_EXCHANGE]: ExchangeRequest | undefined;
  }
}
