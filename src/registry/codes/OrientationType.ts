/**
 * Names screen orientations, with the primary and secondary forms that browsers report, and sorts
 * them into portrait and landscape.
 */
export const UNKNOWN = "";
export const LANDSCAPE = "landscape";
export const PORTRAIT = "portrait";
export const PORTRAIT_PRIMARY = "portrait-primary";
export const PORTRAIT_SECONDARY = "portrait-secondary";
export const LANDSCAPE_PRIMARY = "landscape-primary";
export const LANDSCAPE_SECONDARY = "landscape-secondary";

/**
 * Not the opposite of isLandscape: for UNKNOWN both tests return false.
 */
export const isPortrait = (orientation: string) =>
  [PORTRAIT, PORTRAIT_PRIMARY, PORTRAIT_SECONDARY].includes(orientation);
export const isLandscape = (orientation: string) =>
  [LANDSCAPE, LANDSCAPE_PRIMARY, LANDSCAPE_SECONDARY].includes(orientation);
