/*
 * Czech texts of the redeem-code tab, with exactly the English keys.
 */
import type en from "./en";

export default {
  "pw-cashier-redeem-codes-header": "Zadejte promo kód",
  "pw-redeem-codes-use-button": "Uplatnit kód",
  "pw-redeem-code-successful-used": "Kód byl uplatněn.",
} satisfies typeof en;
