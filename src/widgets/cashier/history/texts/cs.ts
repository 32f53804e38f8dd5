/*
 * Gives the Czech wording for the cashier's payment history: its filters, table headings, statuses
 * and the dialogs for viewing or cancelling an entry. The names of transaction types come from the
 * shell's Czech list and are merged in, so one object answers for both.
 */
import transactionTypes from "#shell/lists/texts/cs";
import type { HistoryTexts } from "./en";

/**
 * The shared list is spread first, so a key repeated below would win over it. The button and the
 * question both say "Stornovat"; change them together.
 */
export default {
  ...transactionTypes,

  "pw-history-filter-button": "Filtry",
  "pw-history-filter-money-type": "Všechny měny",
  "pw-history-filter-money-type-label": "Měna",
  "pw-history-filter-transaction-type": "Typ transakce",
  "pw-history-filter-all-types": "Všechny typy",
  "pw-history-filter-column": "Řadit podle",
  "pw-history-filter-sort-order": "Pořadí",
  "pw-history-filter-date": "Datum",
  "pw-history-none": "Zatím žádné platby",
  "pw-history-empty": "Zkuste jiné období nebo filtry.",

  "pw-history-header-id": "Č.",
  "pw-history-header-date": "Datum",
  "pw-history-header-type": "Typ",
  "pw-history-header-status": "Stav",
  "pw-history-header-value": "Částka",
  "pw-history-header-comment": "Poznámka",
  "pw-history-header-action": "Akce",
  "pw-history-header-from-player": "Od",
  "pw-history-header-to-player": "Komu",
  "pw-history-status-pended": "Čeká",
  "pw-history-status-complete": "Dokončeno",
  "pw-history-status-declined": "Zamítnuto",
  "pw-history-no-comment": "–",

  "pw-history-action-view": "Podrobnosti",
  "pw-history-action-cancel": "Stornovat výběr",
  "pw-transaction-cancel-transaction-confirmation": "Stornovat tento výběr? Peníze se vrátí na váš účet.",
  "pw-transaction-view-title": "Podrobnosti transakce",
  "pw-transaction-view-label-format": "{0}",
} satisfies HistoryTexts;
