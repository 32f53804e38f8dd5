/** The pages of the application around the widgets, as its address names them. */

export const TABLES = "tables";
/**
 * Because the address carries these texts, changing a value stops links that were saved with the
 * old one from matching.
 */
export const ANY_TABLES = "any-tables";
export const HOLDEM_TABLES = "holdem-tables";
export const CASINO = "casino";
/**
 * Begins with the text of CASINO, so a test by beginning would take a game's page for the casino
 * page.
 */
export const CASINO_GAME = "casino-game";
export const PROMO = "promo";
export const POKER_GAMES = "poker-games";
export const TOURNAMENTS = "tournaments";
export const SIT_AND_GO = "sit-and-go";
export const SPIN = "spin";
export const MY_TOURNAMENTS = "my-tournaments";
export const MY_GAMES = "my-games";
export const CREATE_TABLE = "create-table";
export const CREATE_TOURNAMENT = "create-tournament";
export const HAND_HISTORY = "hand-history";
export const FIND_PLAYER = "find-player";
export const SETTINGS = "settings";
export const ACCOUNT = "account";
/**
 * WidgetType has a CASHIER as well; that one names a widget, this one a page.
 */
export const CASHIER = "cashier";
export const SPORTSBOOK = "sportsbook";
export const TICKETS = "tickets";
export const AOF_TABLES = "aof-tables";
export const RAPID = "rapid";
export const INTERNAL_STORE = "internal-store";
