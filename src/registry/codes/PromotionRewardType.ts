/**
 * Names what a promotion can give: money, a player level or a ticket.
 */
export const MONEY = "money";
export const PLAYER_LEVEL = "player-level";
export const TICKET = "ticket";
