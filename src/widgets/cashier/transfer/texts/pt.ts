/*
 * Portuguese texts of the transfer form, checked against the keys of the English table when the
 * program is compiled. A key that is added there has to be added here too, or the satisfies clause
 * reports it.
 */
import type en from "./en";

export default {
  "pw-transfer-header": "Enviar dinheiro a um jogador",
  "pw-cashier-transfer-text": "Verifique bem a alcunha: uma transferência não pode ser anulada.",
  "pw-transfer-nick": "Alcunha do destinatário",
  "pw-transfer-money-type": "Moeda",
  "pw-transfer-amount": "Montante",
  "pw-transfer-notes": "Nota (opcional)",
  "pw-transfer-min-amount": "Mínimo: {0}",
  "pw-transfer-max-amount": "Ainda pode enviar: {0}",
  "pw-transfer-processing-fee": "Taxa: {0}",
  "pw-transfer-no-fee": "nenhuma",
  "pw-transfer-button": "Enviar dinheiro",
  "pw-transfer-success": "O dinheiro foi enviado.",
  "pw-transfer-not-allowed": "Nenhuma das suas moedas pode ser enviada a outros jogadores.",
} satisfies typeof en;
