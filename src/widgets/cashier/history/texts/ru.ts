/*
 * Gives the Russian wording for the cashier's payment history and adds it to the shell's Russian
 * names for transaction types. What English defines decides which keys must be here.
 */
import transactionTypes from "#shell/lists/texts/ru";
import type { HistoryTexts } from "./en";

/**
 * The sender and recipient headings are nouns here, where English has "From" and "To", so they
 * need more room in a table. "pw-history-none" states that there are no payments, while
 * "pw-history-empty" advises other dates or filters; keep that difference when rewording.
 */
export default {
  ...transactionTypes,

  "pw-history-filter-button": "Фильтры",
  "pw-history-filter-money-type": "Все валюты",
  "pw-history-filter-money-type-label": "Валюта",
  "pw-history-filter-transaction-type": "Тип операции",
  "pw-history-filter-all-types": "Все типы",
  "pw-history-filter-column": "Сортировка",
  "pw-history-filter-sort-order": "Порядок",
  "pw-history-filter-date": "Дата",
  "pw-history-none": "Платежей пока нет",
  "pw-history-empty": "Попробуйте другие даты или фильтры.",

  "pw-history-header-id": "№",
  "pw-history-header-date": "Дата",
  "pw-history-header-type": "Тип",
  "pw-history-header-status": "Статус",
  "pw-history-header-value": "Сумма",
  "pw-history-header-comment": "Примечание",
  "pw-history-header-action": "Действие",
  "pw-history-header-from-player": "Отправитель",
  "pw-history-header-to-player": "Получатель",
  "pw-history-status-pended": "В обработке",
  "pw-history-status-complete": "Выполнено",
  "pw-history-status-declined": "Отклонено",
  "pw-history-no-comment": "–",

  "pw-history-action-view": "Подробнее",
  "pw-history-action-cancel": "Отменить вывод",
  "pw-transaction-cancel-transaction-confirmation":
    "Отозвать заявку на вывод? Деньги вернутся на ваш баланс.",
  "pw-transaction-view-title": "Детали операции",
  "pw-transaction-view-label-format": "{0}",
} satisfies HistoryTexts;
