/*
 * German texts of the redeem-code tab; a missing key fails type checking.
 */
import type en from "./en";

export default {
  "pw-cashier-redeem-codes-header": "Gib deinen Aktionscode ein",
  "pw-redeem-codes-use-button": "Code einlösen",
  "pw-redeem-code-successful-used": "Dein Code wurde eingelöst.",
} satisfies typeof en;
