/*
 * Holds the German texts of the cashier window under the same message ids as the English table,
 * which serves here as a type and is gone at run time.
 */
import type en from "./en";

/**
 * The two request failures differ on purpose: one invites another try, the other says the outcome
 * is unknown and sends the player to history and balance first, since a blind repeat could move
 * money twice. In the earlier-payment texts slot 0 stands in brackets and slot 1 after the colon.
 */
export default {
  "common-cashier-screen-name": "Cashier: {0}",
  "pw-cashier-tab-status": "Guthaben",
  "pw-cashier-tab-deposit": "Einzahlen",
  "pw-cashier-tab-cashout": "Auszahlen",
  "pw-cashier-tab-transfer": "Überweisen",
  "pw-cashier-tab-exchange": "Umtauschen",
  "pw-cashier-tab-history": "Verlauf",
  "pw-cashier-tab-redeem-codes": "Codes",
  "pw-cashier-close-button": "Schließen",
  "pw-ca-request-failed": "Etwas ist schiefgelaufen. Bitte versuche es noch einmal.",
  "pw-cashier-request-failed":
    "Wir konnten deine Anfrage nicht bestätigen. Prüfe Verlauf und Guthaben, bevor du es noch einmal versuchst.",
  "pw-cashier-amount-unclear": "Bitte gib einen Betrag wie {0} ein.",
  "pw-cashier-payment-elsewhere": "Deine Zahlung geht auf einer eigenen Seite weiter.",
  "pw-cashier-payment-elsewhere-open": "Zahlungsseite öffnen",
  "pw-transaction-cancel-failed": "Die Buchung konnte nicht storniert werden.",
  "pw-cashier-earlier-deposit": "Frühere Einzahlung ({0}): {1}",
  "pw-cashier-earlier-cashout": "Frühere Auszahlung ({0}): {1}",
  "pw-cashier-earlier-transfer": "Frühere Überweisung ({0}): {1}",
  "pw-cashier-earlier-exchange": "Früherer Umtausch ({0}): {1}",
  "pw-cashier-payment-unfinished": "Diese Zahlung wurde nicht abgeschlossen.",
  "pw-cashier-limits": "Limits: {0}",
  "pw-cashier-limit-daily": "{0} pro Tag",
  "pw-cashier-limit-weekly": "{0} pro Woche",
  "pw-cashier-limit-monthly": "{0} pro Monat",
} satisfies typeof en;
