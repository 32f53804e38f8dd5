/**
 * Names of animations, each constant holding its own name as its value.
 */
export const NONE = "NONE";
export const LINEAR_TIMER = "LINEAR_TIMER";
