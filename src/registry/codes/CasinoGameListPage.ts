/**
 * Names the casino list's pages; "pwcp-game" also begins "pwcp-game-list", so compare whole
 * values.
 */
export const PROVIDER_LIST = "pwcp-provider-list";
export const GAME_LIST = "pwcp-game-list";
export const GAME = "pwcp-game";
export const CATEGORIES_LIST = "pwcp-categories-list";
export const FAVORITES_LIST = "pwcp-favorites-list";
