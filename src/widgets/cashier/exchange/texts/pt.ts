import type en from "./en";

export default {
  "pw-exchange-from-header": "Entrega",
  "pw-exchange-to-header": "Recebe",
  "pw-exchange-from-value": "Montante a entregar",
  "pw-exchange-to-value": "Montante a receber",
  "pw-exchange-rate": "Taxa de câmbio: {0}",
  "pw-exchange-button": "Trocar",
  "pw-exchange-confirmation-content-text": "Trocar {valueFrom} por {valueTo}?",
  "pw-exchange-confirmation-ok-text": "Trocar",
  "pw-exchange-success": "O câmbio foi efetuado.",
} satisfies typeof en;
