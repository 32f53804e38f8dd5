/*
 * German texts of the transfer form. The English table is imported as a type only, so it adds
 * nothing to this module at run time, yet a key that is missing here or unknown there fails to
 * compile.
 */
import type en from "./en";

export default {
  "pw-transfer-header": "Geld an einen Spieler senden",
  "pw-cashier-transfer-text": "Prüfe den Nickname genau: Eine Überweisung lässt sich nicht zurückholen.",
  "pw-transfer-nick": "Nickname des Empfängers",
  "pw-transfer-money-type": "Währung",
  "pw-transfer-amount": "Betrag",
  "pw-transfer-notes": "Notiz (optional)",
  "pw-transfer-min-amount": "Mindestbetrag: {0}",
  "pw-transfer-max-amount": "Noch möglich: {0}",
  "pw-transfer-processing-fee": "Gebühr: {0}",
  "pw-transfer-no-fee": "keine",
  "pw-transfer-button": "Geld senden",
  "pw-transfer-success": "Dein Geld wurde gesendet.",
  "pw-transfer-not-allowed": "Keine deiner Währungen kann an andere Spieler gesendet werden.",
} satisfies typeof en;
