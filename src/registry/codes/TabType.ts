/** The tabs and filters of lists. */

export const ALL = "all";
/**
 * This and the next three match the lists of CasinoGameListPage, but with other texts: "providers"
 * here, "pwcp-provider-list" there.
 */
export const GAMES = "games";
export const PROVIDERS = "providers";
export const CATEGORIES = "categories";
export const FAVORITES = "favorites";
/**
 * A state, like COMPLETED, and not a kind of game.
 */
export const ACTIVE = "active";
export const COMPLETED = "completed";
/**
 * From here to BIG2 the values name card games.
 */
export const POKER = "poker";
export const HOLDEM = "holdem";
export const OMAHA = "omaha";
export const STUD = "stud";
export const CHINESE = "chinese";
export const DRAW = "draw";
export const PINEAPPLE = "pineapple";
export const SHORT_DECK = "short-deck";
export const MIXED = "mixed";
export const RUMMY = "rummy";
export const TRITON = "triton";
export const CALLBREAK = "callbreak";
export const TEEN_PATTI = "teen-patti";
export const BIG2 = "big2";
export const CUSTOM = "custom";
/**
 * DEPOSIT and CASHOUT tell the two directions of a payment apart.
 */
export const DEPOSIT = "deposit";
export const CASHOUT = "cashout";
export const STATUS = "status";
export const HISTORY = "history";
