/*
 * Holds the Italian texts of the cashier window, a plain table from message id to text. The
 * English table is imported for its type, against which this one is checked.
 */
import type en from "./en";

/**
 * An English id left out here fails the type check. Word order around a slot is free, but the slot
 * itself must stay: with 200 in slot 0, the weekly limit reads "200 a settimana", and that phrase
 * leaves room for the limits line to name it in its own slot.
 */
export default {
  "common-cashier-screen-name": "Cashier: {0}",
  "pw-cashier-tab-status": "Saldo",
  "pw-cashier-tab-deposit": "Deposito",
  "pw-cashier-tab-cashout": "Prelievo",
  "pw-cashier-tab-transfer": "Trasferimento",
  "pw-cashier-tab-exchange": "Cambio",
  "pw-cashier-tab-history": "Cronologia",
  "pw-cashier-tab-redeem-codes": "Codici",
  "pw-cashier-close-button": "Chiudi",
  "pw-ca-request-failed": "La richiesta non è andata a buon fine. Riprova.",
  "pw-cashier-request-failed":
    "Impossibile confermare la richiesta. Controlla la cronologia e il saldo prima di riprovare.",
  "pw-cashier-amount-unclear": "Inserisci un importo come {0}.",
  "pw-cashier-payment-elsewhere": "Il pagamento continua in una pagina separata.",
  "pw-cashier-payment-elsewhere-open": "Apri la pagina di pagamento",
  "pw-transaction-cancel-failed": "Impossibile annullare la transazione.",
  "pw-cashier-earlier-deposit": "Deposito precedente ({0}): {1}",
  "pw-cashier-earlier-cashout": "Prelievo precedente ({0}): {1}",
  "pw-cashier-earlier-transfer": "Trasferimento precedente ({0}): {1}",
  "pw-cashier-earlier-exchange": "Cambio precedente ({0}): {1}",
  "pw-cashier-payment-unfinished": "Questo pagamento non è stato completato.",
  "pw-cashier-limits": "Limiti: {0}",
  "pw-cashier-limit-daily": "{0} al giorno",
  "pw-cashier-limit-weekly": "{0} a settimana",
  "pw-cashier-limit-monthly": "{0} al mese",
} satisfies typeof en;
