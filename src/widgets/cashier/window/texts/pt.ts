/*
 * Holds the Portuguese texts of the cashier window by message id. The type import ties the table
 * to the English one without bringing the English texts along.
 */
import type en from "./en";

/**
 * Keep the two request failures apart when rewording: the general one asks the player to try
 * again, while the unconfirmed one asks for a look at history and balance first, because the
 * request may already have gone through. The slots are filled by number, so they may change places
 * within a text.
 */
export default {
  "common-cashier-screen-name": "Cashier: {0}",
  "pw-cashier-tab-status": "Saldo",
  "pw-cashier-tab-deposit": "Depósito",
  "pw-cashier-tab-cashout": "Levantamento",
  "pw-cashier-tab-transfer": "Transferência",
  "pw-cashier-tab-exchange": "Câmbio",
  "pw-cashier-tab-history": "Histórico",
  "pw-cashier-tab-redeem-codes": "Códigos",
  "pw-cashier-close-button": "Fechar",
  "pw-ca-request-failed": "Não foi possível concluir o pedido. Tente novamente.",
  "pw-cashier-request-failed":
    "Não foi possível confirmar o pedido. Verifique o histórico e o saldo antes de tentar novamente.",
  "pw-cashier-amount-unclear": "Introduza um montante como {0}.",
  "pw-cashier-payment-elsewhere": "O pagamento continua numa página à parte.",
  "pw-cashier-payment-elsewhere-open": "Abrir a página de pagamento",
  "pw-transaction-cancel-failed": "Não foi possível cancelar a transação.",
  "pw-cashier-earlier-deposit": "Depósito anterior ({0}): {1}",
  "pw-cashier-earlier-cashout": "Levantamento anterior ({0}): {1}",
  "pw-cashier-earlier-transfer": "Transferência anterior ({0}): {1}",
  "pw-cashier-earlier-exchange": "Câmbio anterior ({0}): {1}",
  "pw-cashier-payment-unfinished": "Este pagamento não foi concluído.",
  "pw-cashier-limits": "Limites: {0}",
  "pw-cashier-limit-daily": "{0} por dia",
  "pw-cashier-limit-weekly": "{0} por semana",
  "pw-cashier-limit-monthly": "{0} por mês",
} satisfies typeof en;
