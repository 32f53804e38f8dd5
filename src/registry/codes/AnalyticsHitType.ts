/**
 * Tells analytics messages apart: "event", "timing" or "set".
 */
export const EVENT = "event";
export const TIMING = "timing";
export const SET = "set";
