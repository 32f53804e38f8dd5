/*
 * Supplies the German captions of the promotion list as a default export, laying the list's own
 * entries over the shared German promotion texts.
 */
import promotionTexts from "#shell/promotions/texts/de";
import type { PromoListTexts } from "./en";

/**
 * Keep {0} where the grammar needs it: with 5 as the value, the join-for caption reads "Für 5
 * mitmachen", with the verb after it.
 */
export default {
  ...promotionTexts,
  "plt-all": "Alle",
  "plt-active": "Aktiv",
  "plt-completed": "Beendet",
  "pw-promo-list-joined-promotions-mode-title": "Bei diesen Aktionen bist du dabei",
  "pw-promo-list-search": "Aktionen suchen",
  "pw-promo-list-details-button": "Details",
  "pw-promo-list-join-button": "Mitmachen",
  "pw-promo-list-join-for-button": "Für {0} mitmachen",
  "pw-promo-list-joined": "Du bist bei „{0}“ dabei.",
  "pw-promo-list-join-confirmation": "Möchtest du bei dieser Aktion mitmachen?",
  "pw-promo-list-join-code-confirmation": "Gib deinen Code ein, um mitzumachen",
  "pw-promo-list-join-code": "Code",
  "pw-promo-list-empty": "Hier gibt es noch keine Aktionen",
  "pw-promo-list-empty-text": "Zieh nach unten, um zu aktualisieren.",
  "pw-promo-list-not-found-text": "Versuche es mit einem anderen Namen.",
} satisfies PromoListTexts;
