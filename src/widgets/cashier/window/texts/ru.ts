/*
 * Holds the Russian texts of the cashier window by message id, checked against the type of the
 * English table, which is not loaded at run time through this import.
 */
import type en from "./en";

/**
 * Each slot must fit whatever value is put into it, so the words around it avoid agreeing with a
 * number: with 1000 in slot 0, the monthly limit reads "1000 в месяц". The screen name is the same
 * text in all the languages and is left untranslated here as well.
 */
export default {
  "common-cashier-screen-name": "Cashier: {0}",
  "pw-cashier-tab-status": "Баланс",
  "pw-cashier-tab-deposit": "Депозит",
  "pw-cashier-tab-cashout": "Вывод",
  "pw-cashier-tab-transfer": "Перевод",
  "pw-cashier-tab-exchange": "Обмен",
  "pw-cashier-tab-history": "История",
  "pw-cashier-tab-redeem-codes": "Коды",
  "pw-cashier-close-button": "Закрыть",
  "pw-ca-request-failed": "Не удалось выполнить запрос. Попробуйте ещё раз.",
  "pw-cashier-request-failed":
    "Не удалось узнать, выполнен ли запрос. Прежде чем пробовать снова, проверьте историю операций и баланс.",
  "pw-cashier-amount-unclear": "Введите сумму в формате {0}.",
  "pw-cashier-payment-elsewhere": "Оплата продолжается на отдельной странице.",
  "pw-cashier-payment-elsewhere-open": "Открыть страницу оплаты",
  "pw-transaction-cancel-failed": "Не удалось отменить операцию.",
  "pw-cashier-earlier-deposit": "Предыдущий депозит ({0}): {1}",
  "pw-cashier-earlier-cashout": "Предыдущий вывод средств ({0}): {1}",
  "pw-cashier-earlier-transfer": "Предыдущий перевод ({0}): {1}",
  "pw-cashier-earlier-exchange": "Предыдущий обмен ({0}): {1}",
  "pw-cashier-payment-unfinished": "Этот платёж не был завершён.",
  "pw-cashier-limits": "Лимиты: {0}",
  "pw-cashier-limit-daily": "{0} в день",
  "pw-cashier-limit-weekly": "{0} в неделю",
  "pw-cashier-limit-monthly": "{0} в месяц",
} satisfies typeof en;
