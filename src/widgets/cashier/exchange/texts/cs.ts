/*
 * Czech texts of the exchange tab. The compiler compares the keys with the English ones, but not
 * the placeholders, which have to be kept by hand.
 */
import type en from "./en";

export default {
  "pw-exchange-from-header": "Směňujete",
  "pw-exchange-to-header": "Získáte",
  "pw-exchange-from-value": "Směňovaná částka",
  "pw-exchange-to-value": "Získaná částka",
  "pw-exchange-rate": "Kurz: {0}",
  "pw-exchange-button": "Směnit",
  "pw-exchange-confirmation-content-text": "Směnit {valueFrom} za {valueTo}?",
  "pw-exchange-confirmation-ok-text": "Směnit",
  "pw-exchange-success": "Peníze byly směněny.",
} satisfies typeof en;
