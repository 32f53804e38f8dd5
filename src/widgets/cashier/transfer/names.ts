/*
 * Adds the transfer tab's model, controller and notice bodies to the shared type registries by
 * declaration merging. It holds types only and does nothing at run time; lookups and handlers
 * elsewhere get their exact types from these entries.
 */
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { PokerWidgetCashierTransferScreenModel } from "./models";
import type { PokerWidgetCashierTransferScreenController } from "./screenController";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CASHIER_TRANSFER_SCREEN_MODEL]: PokerWidgetCashierTransferScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASHIER_TRANSFER_SCREEN_CONTROLLER]: PokerWidgetCashierTransferScreenController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    [NotificationType.PW_CASHIER_TRANSFER_CHANGE_PLAYER_ID]: string;
    [NotificationType.PW_CASHIER_TRANSFER_CHANGE_NICK]: string;
    /**
     * A number, so a sender has to convert the text of a select field first.
     */
    [NotificationType.PW_CASHIER_TRANSFER_CHANGE_CURRENT_MONEY_TYPE]: number;
    [NotificationType.PW_CASHIER_TRANSFER_CHANGE_AMOUNT]: string;
    [NotificationType.PW_CASHIER_TRANSFER_CHANGE_NOTES]: string;
    [NotificationType.PW_CASHIER_TRANSFER_TFA_CODE_VALUE_CHANGE]: string;
    /**
     * `nick` may be missing, which the controller treats as an empty recipient.
     */
    [NotificationType.PW_CASHIER_TRANSFER_USE_NICKNAME]: { nick?: string };
  }
}
