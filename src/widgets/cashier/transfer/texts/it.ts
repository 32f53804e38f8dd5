/*
 * Italian texts of the transfer form, keyed like the English ones. A value takes the place of {0},
 * so a translation may move it within the sentence but has to keep it, as in "Minimo: {0}".
 */
import type en from "./en";

export default {
  "pw-transfer-header": "Invia denaro a un giocatore",
  "pw-cashier-transfer-text": "Controlla bene il nickname: un trasferimento non si può annullare.",
  "pw-transfer-nick": "Nickname del destinatario",
  "pw-transfer-money-type": "Valuta",
  "pw-transfer-amount": "Importo",
  "pw-transfer-notes": "Nota (facoltativa)",
  "pw-transfer-min-amount": "Minimo: {0}",
  "pw-transfer-max-amount": "Puoi ancora inviare: {0}",
  "pw-transfer-processing-fee": "Commissione: {0}",
  "pw-transfer-no-fee": "nessuna",
  "pw-transfer-button": "Invia denaro",
  "pw-transfer-success": "Il denaro è stato inviato.",
  "pw-transfer-not-allowed": "Nessuna delle tue valute può essere inviata ad altri giocatori.",
} satisfies typeof en;
