/*
 * Supplies the English captions of the promotion list and derives from them the type that the
 * other languages are checked against, so a new key starts here.
 */
import promotionTexts from "#shell/promotions/texts/en";

const texts = {
  ...promotionTexts,
  "plt-all": "All",
  "plt-active": "Active",
  "plt-completed": "Completed",
  "pw-promo-list-joined-promotions-mode-title": "You've joined these promotions",
  "pw-promo-list-search": "Search promotions",
  "pw-promo-list-details-button": "Details",
  "pw-promo-list-join-button": "Join",
  "pw-promo-list-join-for-button": "Join for {0}",
  "pw-promo-list-joined": "You've joined “{0}”.",
  "pw-promo-list-join-confirmation": "Do you want to join this promotion?",
  "pw-promo-list-join-code-confirmation": "Enter your code to join",
  "pw-promo-list-join-code": "Code",
  "pw-promo-list-empty": "No promotions here yet",
  "pw-promo-list-empty-text": "Pull down to check again.",
  "pw-promo-list-not-found-text": "Try another name.",
};

/**
 * Keeps the key names but takes any string as the value, so a translation can differ in wording
 * but not leave out a key.
 */
export type PromoListTexts = Record<keyof typeof texts, string>;

export default texts;
