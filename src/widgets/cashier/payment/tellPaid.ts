import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";

/** Whoever says that a payment is made, players look for the money in their balance. */
export function tellPaid(controller: PokerWidgetBaseController, text: string): void {
  controller.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
  controller.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).outdateAnswers();
  controller.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST);
}
