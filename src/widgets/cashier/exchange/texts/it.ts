/*
 * Italian texts of the exchange tab. A key that is missing or unknown in English fails to compile;
 * a misspelt placeholder doesn't, and would stay unfilled.
 */
import type en from "./en";

export default {
  "pw-exchange-from-header": "Cambi",
  "pw-exchange-to-header": "Ricevi",
  "pw-exchange-from-value": "Importo da cambiare",
  "pw-exchange-to-value": "Importo da ricevere",
  "pw-exchange-rate": "Tasso: {0}",
  "pw-exchange-button": "Cambia",
  "pw-exchange-confirmation-content-text": "Cambiare {valueFrom} in {valueTo}?",
  "pw-exchange-confirmation-ok-text": "Cambia",
  "pw-exchange-success": "Il cambio è stato effettuato.",
} satisfies typeof en;
