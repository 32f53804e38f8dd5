/** How a game's session is opened. Any other value is one of the aggregator's. */

/** Outside the widget. */
export const REDIRECT = "redirect";
export const IFRAME = "iframe";
/** Outside the widget on a phone or tablet, in a frame elsewhere. */
export const DETECT = "detect";
export const DETECT_DEVICE = "detect_device";
/** By the sportsbook's renderer. */
export const BETBY = "betby";
