/**
 * Holds option values that Intl.DateTimeFormat accepts, so their spelling is fixed.
 */
export const LONG = "long";
export const SHORT = "short";
export const TWO_DIGIT = "2-digit";
export const NUMERIC = "numeric";
