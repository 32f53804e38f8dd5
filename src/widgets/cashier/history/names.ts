/*
 * Ties registry constants to the types behind them by declaration merging, so that the compiler
 * can check lookups by these keys and the bodies of these notices. The imports are types alone and
 * leave nothing at run time, but they make this a module, which is why the blocks below extend the
 * existing interfaces.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { Transaction } from "#web-api/paymentRecords";
import type { TransactionId } from "../data/models";
import type { PokerWidgetCashierHistoryScreenModel } from "./models";
import type { DateChange, PokerWidgetCashierHistoryScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_MODEL]: PokerWidgetCashierHistoryScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASHIER_HISTORY_SCREEN_CONTROLLER]: PokerWidgetCashierHistoryScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * A money type as decimal text, or the empty text for all; the controller turns it into a
     * number.
     */
    [NotificationType.PW_CASHIER_HISTORY_CHANGE_MONEY_TYPE]: string;
    [NotificationType.PW_CASHIER_HISTORY_CHANGE_TRANSACTION_TYPE]: string;
    [NotificationType.PW_CASHIER_HISTORY_CHANGE_START_DATE]: DateChange;
    [NotificationType.PW_CASHIER_HISTORY_CHANGE_END_DATE]: DateChange;
    [NotificationType.PW_CASHIER_HISTORY_CHANGE_HISTORY_COLUMN]: string;
    /**
     * Undefined is allowed, since the controller puts NO_CHOICE in its place.
     */
    [NotificationType.PW_CASHIER_HISTORY_TOGGLE_SORT_FIELD]: string | undefined;
    [NotificationType.PW_CASHIER_HISTORY_CHANGE_SORT_FIELD]: string | undefined;
    [NotificationType.PW_CASHIER_HISTORY_CHANGE_SORT_ORDER]: string | undefined;
    [NotificationType.PW_CASHIER_HISTORY_CHANGE_PAGE]: number;
    [NotificationType.PW_CASHIER_HISTORY_TOGGLE_ACCORDION_ITEM]: TransactionId;
    [NotificationType.PW_CASHIER_HISTORY_SHOW_TRANSACTION_INFO]: Transaction;
    [NotificationType.PW_CASHIER_HISTORY_CANCEL_TRANSACTION]: Transaction;
  }
}
