/*
 * German texts of the exchange tab, with the keys of the English ones. The question ends in its
 * verb, so both amounts come before it; placeholders may move but not change.
 */
import type en from "./en";

export default {
  "pw-exchange-from-header": "Du gibst",
  "pw-exchange-to-header": "Du erhältst",
  "pw-exchange-from-value": "Betrag, den du gibst",
  "pw-exchange-to-value": "Betrag, den du erhältst",
  "pw-exchange-rate": "Kurs: {0}",
  "pw-exchange-button": "Umtauschen",
  "pw-exchange-confirmation-content-text": "{valueFrom} in {valueTo} umtauschen?",
  "pw-exchange-confirmation-ok-text": "Umtauschen",
  "pw-exchange-success": "Dein Geld wurde umgetauscht.",
} satisfies typeof en;
