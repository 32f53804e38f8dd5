import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";

/**
 * For the answer to a call that was given up: the player is about something else by now, and has to know what the
 * message speaks of. The kind is the tab that it was sent from.
 */
export function nameEarlier(
  controller: PokerWidgetBaseController,
  kind: string,
  amountText: string | undefined,
  text: string,
): string {
  const args = { 0: amountText ?? "", 1: text };
  return amountText ? controller.getLocalizedText(`pw-cashier-earlier-${kind}`, args) : text;
}
