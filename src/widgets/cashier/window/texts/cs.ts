/*
 * Holds the Czech texts of the cashier window, looked up by message id. English is imported as a
 * type alone, so nothing of that table is loaded here at run time.
 */
import type en from "./en";

/**
 * The ids must stay as they are in English; just the texts are translated. Numbered slots such as
 * {0} and {1} must survive translation: with 500 in slot 0, the daily limit reads "500 denně".
 */
export default {
  "common-cashier-screen-name": "Cashier: {0}",
  "pw-cashier-tab-status": "Zůstatek",
  "pw-cashier-tab-deposit": "Vklad",
  "pw-cashier-tab-cashout": "Výběr",
  "pw-cashier-tab-transfer": "Převod",
  "pw-cashier-tab-exchange": "Směna",
  "pw-cashier-tab-history": "Historie",
  "pw-cashier-tab-redeem-codes": "Kódy",
  "pw-cashier-close-button": "Zavřít",
  "pw-ca-request-failed": "Požadavek se nepodařilo vyřídit. Zkuste to znovu.",
  "pw-cashier-request-failed":
    "Nevíme, zda požadavek proběhl. Než to zkusíte znovu, zkontrolujte historii a zůstatek.",
  "pw-cashier-amount-unclear": "Částku zapište ve tvaru {0}.",
  "pw-cashier-payment-elsewhere": "Platba pokračuje na samostatné stránce.",
  "pw-cashier-payment-elsewhere-open": "Otevřít platební stránku",
  "pw-transaction-cancel-failed": "Transakci se nepodařilo zrušit.",
  "pw-cashier-earlier-deposit": "Dřívější vklad ({0}): {1}",
  "pw-cashier-earlier-cashout": "Dřívější výběr ({0}): {1}",
  "pw-cashier-earlier-transfer": "Dřívější převod ({0}): {1}",
  "pw-cashier-earlier-exchange": "Dřívější směna ({0}): {1}",
  "pw-cashier-payment-unfinished": "Tato platba nebyla dokončena.",
  "pw-cashier-limits": "Limity: {0}",
  "pw-cashier-limit-daily": "{0} denně",
  "pw-cashier-limit-weekly": "{0} týdně",
  "pw-cashier-limit-monthly": "{0} měsíčně",
} satisfies typeof en;
