/*
 * Gives the Italian wording for the cashier's payment history, on top of the shell's Italian names
 * for transaction types. Both sets end up in one flat object, so their keys share a single
 * namespace.
 */
import transactionTypes from "#shell/lists/texts/it";
import type { HistoryTexts } from "./en";

/**
 * A misspelt key written below is refused as unknown to English, and the right one is reported as
 * missing. The button gives an order ("Annulla") while the question uses the infinitive
 * ("Annullare"), so the two can't share one text.
 */
export default {
  ...transactionTypes,

  "pw-history-filter-button": "Filtri",
  "pw-history-filter-money-type": "Tutte le valute",
  "pw-history-filter-money-type-label": "Valuta",
  "pw-history-filter-transaction-type": "Tipo di transazione",
  "pw-history-filter-all-types": "Tutti i tipi",
  "pw-history-filter-column": "Ordina per",
  "pw-history-filter-sort-order": "Ordine",
  "pw-history-filter-date": "Data",
  "pw-history-none": "Ancora nessun pagamento",
  "pw-history-empty": "Prova con altre date o altri filtri.",

  "pw-history-header-id": "N.",
  "pw-history-header-date": "Data",
  "pw-history-header-type": "Tipo",
  "pw-history-header-status": "Stato",
  "pw-history-header-value": "Importo",
  "pw-history-header-comment": "Nota",
  "pw-history-header-action": "Azione",
  "pw-history-header-from-player": "Da",
  "pw-history-header-to-player": "A",
  "pw-history-status-pended": "In attesa",
  "pw-history-status-complete": "Completato",
  "pw-history-status-declined": "Rifiutato",
  "pw-history-no-comment": "–",

  "pw-history-action-view": "Dettagli",
  "pw-history-action-cancel": "Annulla il prelievo",
  "pw-transaction-cancel-transaction-confirmation":
    "Annullare questo prelievo? Il denaro tornerà sul tuo saldo.",
  "pw-transaction-view-title": "Dettagli della transazione",
  "pw-transaction-view-label-format": "{0}",
} satisfies HistoryTexts;
