import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as NotificationType from "#registry/NotificationType";

/**
 * Runs when the player leaves what a payment has opened: by a refresh, for another tab or by closing the cashier, or
 * because somebody else has come. The same tab only starts anew when the player's token is renewed.
 */
export function whenPaymentIsLeft(controller: PokerWidgetBaseController, leave: () => void): void {
  let current: string | undefined;
  controller.addScopeHandler(NotificationType.PW_CASHIER_TAB_CHANGED, (tab) => {
    const isLeft = tab !== current;
    current = tab;
    if (isLeft) leave();
  });
  controller.addScopeHandler(NotificationType.PW_CASHIER_RESET, leave);
  controller.addScopeHandler(NotificationType.PW_ON_HIDE, leave);
  const otherPlayer = NotificationType.POKER_WIDGET_PLAYER_ID_CHANGED;
  controller.listen(controller.inScope(otherPlayer, controller.getWidgetsScopeName()), leave);
}
