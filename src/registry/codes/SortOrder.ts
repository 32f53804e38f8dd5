/**
 * Names the sort orders; NONE is a non-empty text, so it is truthy.
 */
export const NONE = "sort-none";
export const ASCENDING = "sort-ascending";
export const DESCENDING = "sort-descending";
