/** What a promotion's task asks for; the server's resource types are "promotion-task-" and one of these. */

export const GAMES = "games";
export const RAKE_GAMES = "rake-games";
export const BALANCE = "balance";
export const CASH_RANGE = "cash-range";
export const CASH_RANGE_IN_PERIOD = "cash-range-in-period";
export const MONEY_RANGE = "money-range";
export const USER_LOGIN = "user-login";
