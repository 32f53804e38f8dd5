/*
 * Gives the English wording for the cashier's payment history and, through its type, sets the keys
 * that the other languages must have. The shell's transaction type names are merged in, so they
 * belong to that set too.
 */
import transactionTypes from "#shell/lists/texts/en";

/**
 * Left without a type annotation so that its exact keys are known; `Record<string, string>` here
 * would let translations miss keys unnoticed.
 */
const texts = {
  ...transactionTypes,

  "pw-history-filter-button": "Filters",
  "pw-history-filter-money-type": "All currencies",
  "pw-history-filter-money-type-label": "Currency",
  "pw-history-filter-transaction-type": "Transaction type",
  "pw-history-filter-all-types": "All types",
  "pw-history-filter-column": "Sort by",
  "pw-history-filter-sort-order": "Order",
  "pw-history-filter-date": "Date",
  "pw-history-none": "No payments yet",
  "pw-history-empty": "Try other dates or filters.",

  "pw-history-header-id": "No.",
  "pw-history-header-date": "Date",
  "pw-history-header-type": "Type",
  "pw-history-header-status": "Status",
  "pw-history-header-value": "Amount",
  "pw-history-header-comment": "Note",
  "pw-history-header-action": "Action",
  "pw-history-header-from-player": "From",
  "pw-history-header-to-player": "To",
  "pw-history-status-pended": "Pending",
  "pw-history-status-complete": "Completed",
  "pw-history-status-declined": "Declined",
  "pw-history-no-comment": "–",

  "pw-history-action-view": "Details",
  "pw-history-action-cancel": "Cancel cashout",
  "pw-transaction-cancel-transaction-confirmation":
    "Cancel this cashout? The money goes back to your balance.",
  "pw-transaction-view-title": "Transaction details",
  "pw-transaction-view-label-format": "{0}",
};

/**
 * Takes the keys from English but leaves values as any string. A key added above fails the check
 * in each translation until it is added there.
 */
export type HistoryTexts = Record<keyof typeof texts, string>;

export default texts;
