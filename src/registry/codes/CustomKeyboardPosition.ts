/**
 * Names the places where the custom keyboard can stand.
 */
export const BOTTOM_RIGHT = "bottom-right";
export const TABLE_RAISE = "table-raise";
