/*
 * Portuguese texts of the redeem-code tab, checked against the keys in English.
 */
import type en from "./en";

export default {
  "pw-cashier-redeem-codes-header": "Introduza o código promocional",
  "pw-redeem-codes-use-button": "Usar código",
  "pw-redeem-code-successful-used": "O código foi utilizado.",
} satisfies typeof en;
