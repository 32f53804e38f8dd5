/*
 * German texts for the same status keys, addressing the player as "du". Nothing is computed here:
 * the default export is a plain map from key to text, and the compiler holds its keys against the
 * English ones.
 */
import type en from "./en";

/**
 * A key missing here, or one that English lacks, fails type checking at `satisfies`. The text
 * itself isn't checked, so a lost {0} goes unnoticed: "Bis {0}" would then show no date at all.
 */
export default {
  "pw-cashier-status-table-money-type": "Währung",
  "pw-cashier-status-table-available": "Verfügbar",
  "pw-cashier-status-table-in-game": "Im Spiel",
  "pw-cashier-status-table-rakeback-unpaid": "Offenes Rakeback",
  "pw-cashier-status-table-rakeback-none": "–",
  "pw-cashier-status-table-affiliate-profit-unpaid": "Offene Provision",
  "pw-cashier-status-table-affiliate-profit-unpaid-none": "–",
  "pw-cashier-status-table-bonus": "Bonus",
  "pw-cashier-status-table-total": "Gesamt",
  "pw-cashier-status-money-tooltip-template": "{0}: {1}",
  "pw-cashier-status-get-play-money": "Spielgeld holen",
  "pw-cashier-status-player-points": "Deine Punkte",
  "pw-cashier-status-player-points-info-tooltip":
    "Punkte sammelst du beim Spielen. Sie bringen dich auf die nächste Stufe.",
  "pw-cashier-status-player-level": "Stufe",
  "pw-cashier-status-points-left": "Bis zur nächsten Stufe",
  "pw-cashier-status-tickets": "Tickets",
  "pw-cashier-status-tickets-info-tooltip":
    "Mit einem Ticket nimmst du ohne Buy-in an einem Turnier teil. Manche Tickets kannst du gegen Geld tauschen.",
  "pw-cashier-status-tickets-prev": "Vorherige Tickets",
  "pw-cashier-status-tickets-next": "Weitere Tickets",
  "pw-cashier-ticket-exp-template": "Bis {0}",
  "pw-cashier-ticket-use": "Nutzen",
  "pw-cashier-ticket-redeem": "Tauschen",
  "pw-cashier-redeem-ticket-confirmation":
    "Ticket gegen {0} tauschen? Das Geld wird deinem Guthaben in {1} gutgeschrieben.",
} satisfies typeof en;
