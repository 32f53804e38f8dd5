/** Where the currencies of the mini games come from. */

/** The player chooses among all that the casino takes. */
export const NONE = "none";
export const DEFAULT = "default";
export const PREFERRED_OR_DEFAULT = "preferred-or-default";
