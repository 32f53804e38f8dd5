/**
 * Names groups of cached data: money formats, clock formats or none.
 */
export const NONE = "none";
export const MONEY_FORMAT = "money-format";
export const CLOCK_FORMAT = "clock-format";
