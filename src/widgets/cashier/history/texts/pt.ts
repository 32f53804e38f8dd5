/*
 * Gives the Portuguese wording for the cashier's payment history, combined with the shell's
 * Portuguese names for transaction types. The keys are those of the English texts, and only the
 * values differ.
 */
import transactionTypes from "#shell/lists/texts/pt";
import type { HistoryTexts } from "./en";

/**
 * The wording is European Portuguese: a cashout is a "levantamento", and an amount is a
 * "montante". "pw-transaction-view-label-format" holds only the marker "{0}", the same as in
 * English, so there is nothing in it to translate.
 */
export default {
  ...transactionTypes,

  "pw-history-filter-button": "Filtros",
  "pw-history-filter-money-type": "Todas as moedas",
  "pw-history-filter-money-type-label": "Moeda",
  "pw-history-filter-transaction-type": "Tipo de transação",
  "pw-history-filter-all-types": "Todos os tipos",
  "pw-history-filter-column": "Ordenar por",
  "pw-history-filter-sort-order": "Ordem",
  "pw-history-filter-date": "Data",
  "pw-history-none": "Ainda não há pagamentos",
  "pw-history-empty": "Experimente outras datas ou filtros.",

  "pw-history-header-id": "N.º",
  "pw-history-header-date": "Data",
  "pw-history-header-type": "Tipo",
  "pw-history-header-status": "Estado",
  "pw-history-header-value": "Montante",
  "pw-history-header-comment": "Nota",
  "pw-history-header-action": "Ação",
  "pw-history-header-from-player": "De",
  "pw-history-header-to-player": "Para",
  "pw-history-status-pended": "Pendente",
  "pw-history-status-complete": "Concluído",
  "pw-history-status-declined": "Recusado",
  "pw-history-no-comment": "–",

  "pw-history-action-view": "Detalhes",
  "pw-history-action-cancel": "Cancelar levantamento",
  "pw-transaction-cancel-transaction-confirmation":
    "Cancelar este levantamento? O dinheiro volta para o seu saldo.",
  "pw-transaction-view-title": "Detalhes da transação",
  "pw-transaction-view-label-format": "{0}",
} satisfies HistoryTexts;
