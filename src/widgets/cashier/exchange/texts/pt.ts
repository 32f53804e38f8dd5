/*
 * Portuguese texts of the exchange tab. A new key in the English texts has to be added here too,
 * or `satisfies` stops the build's type check.
 */
import type en from "./en";

export default {
  "pw-exchange-from-header": "A trocar",
  "pw-exchange-to-header": "A receber",
  "pw-exchange-from-value": "Montante a trocar",
  "pw-exchange-to-value": "Montante a receber",
  "pw-exchange-rate": "Taxa de câmbio: {0}",
  "pw-exchange-button": "Trocar",
  "pw-exchange-confirmation-content-text": "Trocar {valueFrom} por {valueTo}?",
  "pw-exchange-confirmation-ok-text": "Trocar",
  "pw-exchange-success": "O câmbio foi efetuado.",
} satisfies typeof en;
