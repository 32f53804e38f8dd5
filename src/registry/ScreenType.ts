/**
 * Names the kinds of screen as text; compare the whole value, since "page" is also the tail of
 * "lobby-page".
 */
export const NONE = "";
export const POPUP = "popup";
export const POPOVER = "popover";
export const PAGE = "page";
export const LOBBY_PAGE = "lobby-page";
export const TABLE_PAGE = "table-page";
export const LOADING_PAGE = "loading-page";
