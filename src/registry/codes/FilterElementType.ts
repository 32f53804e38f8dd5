/**
 * Names the kinds of filter element; "unknown" and "empty" are different values.
 */
export const UNKNOWN = "unknown";
export const TEXT = "text";
export const LIST = "list";
export const BOOL = "bool";
export const EMPTY = "empty";
export const RANGE = "range";
