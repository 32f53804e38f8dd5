/**
 * Holds the text codes for table stakes, with ALL beside the levels.
 */
export const ALL = "tst-all";
export const MICRO = "tst-micro";
export const LOW = "tst-low";
export const MEDIUM = "tst-medium";
export const HIGH = "tst-high";
export const FREE = "tst-free";
