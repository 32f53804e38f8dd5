import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";

/** Whoever says that a payment is made, players look for the money in their balance. */
export function tellPaid(controller: PokerWidgetBaseController, text: string): void {
  controller.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
  controller.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).outdateAnswers();
  // One that was asked for before the payment is old when it comes.
  const { requests } = controller.getScopeController(ControllerType.POKER_WIDGET_CASHIER_CONTROLLER);
  requests.reset("balanceRequested");
  controller.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST);
}
