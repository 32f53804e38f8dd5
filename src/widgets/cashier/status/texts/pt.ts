/*
 * Portuguese texts for the cashier's status area, in European spelling ("Bónus") and with the
 * formal "seu". The export is a constant map whose keys are checked against the English table when
 * the code is compiled.
 */
import type en from "./en";

/**
 * The confirmation takes two values: what the ticket brings as {0} and the balance that receives
 * it as {1}. Their order in the sentence may change, their numbers may not, or the amount and the
 * balance would swap places.
 */
export default {
  "pw-cashier-status-table-money-type": "Moeda",
  "pw-cashier-status-table-available": "Disponível",
  "pw-cashier-status-table-in-game": "Em jogo",
  "pw-cashier-status-table-rakeback-unpaid": "Rakeback a receber",
  "pw-cashier-status-table-rakeback-none": "–",
  "pw-cashier-status-table-affiliate-profit-unpaid": "Comissão a receber",
  "pw-cashier-status-table-affiliate-profit-unpaid-none": "–",
  "pw-cashier-status-table-bonus": "Bónus",
  "pw-cashier-status-table-total": "Total",
  "pw-cashier-status-money-tooltip-template": "{0}: {1}",
  "pw-cashier-status-get-play-money": "Obter dinheiro fictício",
  "pw-cashier-status-player-points": "Os seus pontos",
  "pw-cashier-status-player-points-info-tooltip": "Ao jogar, acumula pontos para chegar ao nível seguinte.",
  "pw-cashier-status-player-level": "Nível",
  "pw-cashier-status-points-left": "Até ao próximo nível",
  "pw-cashier-status-tickets": "Bilhetes",
  "pw-cashier-status-tickets-info-tooltip":
    "Um bilhete paga a entrada num torneio. Alguns podem ser trocados por dinheiro.",
  "pw-cashier-status-tickets-prev": "Bilhetes anteriores",
  "pw-cashier-status-tickets-next": "Bilhetes seguintes",
  "pw-cashier-ticket-exp-template": "Até {0}",
  "pw-cashier-ticket-use": "Usar",
  "pw-cashier-ticket-redeem": "Trocar",
  "pw-cashier-redeem-ticket-confirmation":
    "Trocar este bilhete por {0}? O dinheiro vai para o seu saldo em {1}.",
} satisfies typeof en;
