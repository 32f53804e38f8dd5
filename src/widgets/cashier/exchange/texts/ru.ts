/*
 * Russian texts of the exchange tab, held to the English keys by the compiler. The names in braces
 * are filled in by code and stay untranslated.
 */
import type en from "./en";

export default {
  "pw-exchange-from-header": "Вы отдаёте",
  "pw-exchange-to-header": "Вы получаете",
  "pw-exchange-from-value": "Сумма списания",
  "pw-exchange-to-value": "Сумма зачисления",
  "pw-exchange-rate": "Курс: {0}",
  "pw-exchange-button": "Обменять",
  "pw-exchange-confirmation-content-text": "Обменять {valueFrom} на {valueTo}?",
  "pw-exchange-confirmation-ok-text": "Обменять",
  "pw-exchange-success": "Обмен выполнен.",
} satisfies typeof en;
