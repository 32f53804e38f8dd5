export const DESKTOP = "desktop";
/** A phone or a tablet. */
export const MOBILE = "mobile";
