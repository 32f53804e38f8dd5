/*
 * Gives the German wording for the cashier's payment history and merges it with the shell's German
 * names for transaction types. The English file is imported for its type alone, so loading German
 * doesn't load English.
 */
import transactionTypes from "#shell/lists/texts/de";
import type { HistoryTexts } from "./en";

/**
 * `satisfies` checks the merged object: a key that English has and neither the list nor this file
 * supplies stops the type check. The player is addressed as "du" here ("Versuche", "deinem"), so
 * new texts should keep to that form.
 */
export default {
  ...transactionTypes,

  "pw-history-filter-button": "Filter",
  "pw-history-filter-money-type": "Alle Währungen",
  "pw-history-filter-money-type-label": "Währung",
  "pw-history-filter-transaction-type": "Art der Buchung",
  "pw-history-filter-all-types": "Alle Arten",
  "pw-history-filter-column": "Sortierung",
  "pw-history-filter-sort-order": "Reihenfolge",
  "pw-history-filter-date": "Datum",
  "pw-history-none": "Noch keine Zahlungen",
  "pw-history-empty": "Versuche es mit einem anderen Zeitraum oder anderen Filtern.",

  "pw-history-header-id": "Nr.",
  "pw-history-header-date": "Datum",
  "pw-history-header-type": "Art",
  "pw-history-header-status": "Status",
  "pw-history-header-value": "Betrag",
  "pw-history-header-comment": "Notiz",
  "pw-history-header-action": "Optionen",
  "pw-history-header-from-player": "Von",
  "pw-history-header-to-player": "An",
  "pw-history-status-pended": "Offen",
  "pw-history-status-complete": "Gebucht",
  "pw-history-status-declined": "Abgelehnt",
  "pw-history-no-comment": "–",

  "pw-history-action-view": "Details",
  "pw-history-action-cancel": "Auszahlung stornieren",
  "pw-transaction-cancel-transaction-confirmation":
    "Diese Auszahlung stornieren? Das Geld wird deinem Guthaben wieder gutgeschrieben.",
  "pw-transaction-view-title": "Details der Buchung",
  "pw-transaction-view-label-format": "{0}",
} satisfies HistoryTexts;
