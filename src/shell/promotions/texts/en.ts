/** What the list and the page of a promotion both say. */
const texts = {
  "pw-promo-status-promo_finished": "Completed",
  "pw-promo-status-promo_active": "Active",
  "pw-promo-status-promo_blocked": "Blocked",
  "pw-promo-status-promo_cancelled": "Cancelled",
  "pw-promo-status-promo_running": "On now",
  "pw-promo-status-promo_completed": "Ended",
  "pw-promo-status-promo_planned": "Coming soon",
  "pw-promo-status-promo_paused": "Paused",
  "pw-promo-request-failed": "Something went wrong. Please try again.",
  "pw-promo-unconfirmed": "We couldn't confirm your request. Check the promotion before you try again.",
};

/**
 * Keeps the keys but widens each value to string, so translations may differ in wording and not in
 * keys. A key added above fails the type check of each language file until it is added there.
 */
export type PromotionTexts = Record<keyof typeof texts, string>;

export default texts;
