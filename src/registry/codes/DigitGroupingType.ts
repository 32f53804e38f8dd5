/**
 * Numbers the ways to group digits; NONE is 95, so it is truthy.
 */
export const NONE = 95;
export const GROUP_BY_THREE = 65;
export const GROUP_FIRST_THREE = 66;
export const GROUP_THREE_THEN_TWO = 67;
