/*
 * Italian texts of the redeem-code tab, held to the English keys by `satisfies`.
 */
import type en from "./en";

export default {
  "pw-cashier-redeem-codes-header": "Inserisci il codice promozionale",
  "pw-redeem-codes-use-button": "Usa il codice",
  "pw-redeem-code-successful-used": "Il codice è stato utilizzato.",
} satisfies typeof en;
