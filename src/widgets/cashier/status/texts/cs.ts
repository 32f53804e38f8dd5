/*
 * Czech texts for the cashier's status area: the money table, player points, tickets and the
 * question before a ticket is redeemed. The English table is imported as a type only, so it costs
 * nothing at run time and serves just to check the keys.
 */
import type en from "./en";

/**
 * Numbered marks must survive any rewording, as values are put in by number. With {0} as "5 €" and
 * {1} as "EUR", the confirmation asks "Směnit vstupenku za 5 €?" and names the account in EUR.
 */
export default {
  "pw-cashier-status-table-money-type": "Měna",
  "pw-cashier-status-table-available": "K dispozici",
  "pw-cashier-status-table-in-game": "Ve hře",
  "pw-cashier-status-table-rakeback-unpaid": "Nevyplacený rakeback",
  "pw-cashier-status-table-rakeback-none": "–",
  "pw-cashier-status-table-affiliate-profit-unpaid": "Nevyplacená provize",
  "pw-cashier-status-table-affiliate-profit-unpaid-none": "–",
  "pw-cashier-status-table-bonus": "Bonus",
  "pw-cashier-status-table-total": "Celkem",
  "pw-cashier-status-money-tooltip-template": "{0}: {1}",
  "pw-cashier-status-get-play-money": "Získat herní peníze",
  "pw-cashier-status-player-points": "Vaše body",
  "pw-cashier-status-player-points-info-tooltip": "Body získáváte hraním. Posouvají vás na další úroveň.",
  "pw-cashier-status-player-level": "Úroveň",
  "pw-cashier-status-points-left": "Do další úrovně",
  "pw-cashier-status-tickets": "Vstupenky",
  "pw-cashier-status-tickets-info-tooltip":
    "Vstupenkou zaplatíte vstup do turnaje. Některé vstupenky lze směnit za peníze.",
  "pw-cashier-status-tickets-prev": "Předchozí vstupenky",
  "pw-cashier-status-tickets-next": "Další vstupenky",
  "pw-cashier-ticket-exp-template": "Do {0}",
  "pw-cashier-ticket-use": "Použít",
  "pw-cashier-ticket-redeem": "Směnit",
  "pw-cashier-redeem-ticket-confirmation": "Směnit vstupenku za {0}? Peníze se připíšou na váš účet v {1}.",
} satisfies typeof en;
