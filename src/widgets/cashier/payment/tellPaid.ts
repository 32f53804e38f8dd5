import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { forThisPlayer } from "#shell/host/Questions";
import { MOMENT } from "../data/models";

/** Whoever says that a payment is made, players look for the money in their balance. */
export function tellPaid(controller: PokerWidgetBaseController, text: string): void {
  controller.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
  controller.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).outdateAnswers();
  const { requests } = controller.getScopeController(ControllerType.POKER_WIDGET_CASHIER_CONTROLLER);
  const askForBalance = () => {
    // One that was asked for before is old when it comes.
    requests.reset("balanceRequested");
    controller.sendScopeNotification(NotificationType.PW_GET_BALANCE_REQUEST);
  };
  askForBalance();
  // The provider may have told of it before the operator books it.
  setTimeout(forThisPlayer(controller, askForBalance), MOMENT);
}
