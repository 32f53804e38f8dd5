/*
 * Czech texts of the form that sends money to another player, under the same keys as the English
 * table; satisfies makes a missing or misspelt key a compile error, while the {0} places must be
 * kept by hand.
 */
import type en from "./en";

export default {
  "pw-transfer-header": "Poslat peníze hráči",
  "pw-cashier-transfer-text": "Pečlivě zkontrolujte přezdívku: převod nelze vzít zpět.",
  "pw-transfer-nick": "Přezdívka příjemce",
  "pw-transfer-money-type": "Měna",
  "pw-transfer-amount": "Částka",
  "pw-transfer-notes": "Poznámka (nepovinné)",
  "pw-transfer-min-amount": "Minimum: {0}",
  "pw-transfer-max-amount": "Ještě můžete poslat: {0}",
  "pw-transfer-processing-fee": "Poplatek: {0}",
  "pw-transfer-no-fee": "žádný",
  "pw-transfer-button": "Poslat peníze",
  "pw-transfer-success": "Peníze byly odeslány.",
  "pw-transfer-not-allowed": "Žádnou z vašich měn nelze poslat jiným hráčům.",
} satisfies typeof en;
