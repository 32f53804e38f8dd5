/*
 * Italian texts for the cashier's status area, in the informal "tu" form. They are a flat map with
 * the key set of the English table, which is used for its type alone and is erased on compiling.
 */
import type en from "./en";

/**
 * The expiry text is a label with a colon, "Scadenza: {0}", so the value follows it without a
 * preposition that would have to agree with it. The two "none" texts are a dash, so their place in
 * the table isn't blank.
 */
export default {
  "pw-cashier-status-table-money-type": "Valuta",
  "pw-cashier-status-table-available": "Disponibile",
  "pw-cashier-status-table-in-game": "In gioco",
  "pw-cashier-status-table-rakeback-unpaid": "Rakeback da ricevere",
  "pw-cashier-status-table-rakeback-none": "–",
  "pw-cashier-status-table-affiliate-profit-unpaid": "Commissioni da ricevere",
  "pw-cashier-status-table-affiliate-profit-unpaid-none": "–",
  "pw-cashier-status-table-bonus": "Bonus",
  "pw-cashier-status-table-total": "Totale",
  "pw-cashier-status-money-tooltip-template": "{0}: {1}",
  "pw-cashier-status-get-play-money": "Ricevi soldi virtuali",
  "pw-cashier-status-player-points": "I tuoi punti",
  "pw-cashier-status-player-points-info-tooltip":
    "Giocando guadagni punti che ti portano al livello successivo.",
  "pw-cashier-status-player-level": "Livello",
  "pw-cashier-status-points-left": "Al prossimo livello",
  "pw-cashier-status-tickets": "Biglietti",
  "pw-cashier-status-tickets-info-tooltip":
    "Un biglietto paga l'iscrizione a un torneo. Alcuni si possono convertire in denaro.",
  "pw-cashier-status-tickets-prev": "Biglietti precedenti",
  "pw-cashier-status-tickets-next": "Biglietti successivi",
  "pw-cashier-ticket-exp-template": "Scadenza: {0}",
  "pw-cashier-ticket-use": "Usa",
  "pw-cashier-ticket-redeem": "Converti",
  "pw-cashier-redeem-ticket-confirmation":
    "Convertire il biglietto in {0}? Il denaro andrà sul tuo saldo in {1}.",
} satisfies typeof en;
