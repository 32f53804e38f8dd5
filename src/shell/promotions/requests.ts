import type { RequestResult } from "#framework/requests/calls";
import { showFailure } from "#framework/requests/showFailure";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { Promotion } from "#web-api/promotionRecords";
import { promotions } from "#web-api/promotions";

/** No field is left on the screen that an error could stand beside, so every error is told as a message. */
export function showPromoFailure(controller: PokerWidgetBaseController, result: RequestResult): void {
  showFailure(controller, result, "pw-promo-request-failed");
}

/** Without an answer nobody knows whether it was done, and perhaps paid. */
export function showUnconfirmed(controller: PokerWidgetBaseController): void {
  controller.showOutcome(controller.getLocalizedText("pw-promo-unconfirmed"));
}

/** A promotion counts as finished only when none of its rewards is under way. */
export function withActiveReward(promotion: Promotion): Promotion {
  return { ...promotion, hasActiveReward: promotions.promoHelper.promoHasActiveReward(promotion) };
}
