/**
 * Names the date and time formats; a combined one joins its date part and its time part, as in
 * "medium-date-medium-time".
 */
export const SHORT_TIME = "short-time";
export const MEDIUM_TIME = "medium-time";
export const FULL_TIME = "full-time";
export const MEDIUM_DATE = "medium-date";
export const FULL_DATE = "full-date";
export const MEDIUM_DATE_MEDIUM_TIME = "medium-date-medium-time";
export const FULL_DATE_MEDIUM_TIME = "full-date-medium-time";
export const FULL_DATE_FULL_TIME = "full-date-full-time";
