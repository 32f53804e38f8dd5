/*
 * Russian texts of the redeem-code tab, under the same keys as English.
 */
import type en from "./en";

export default {
  "pw-cashier-redeem-codes-header": "Введите промокод",
  "pw-redeem-codes-use-button": "Применить код",
  "pw-redeem-code-successful-used": "Код применён.",
} satisfies typeof en;
