/**
 * Names the measured step of a timing: load or request.
 */
export const LOAD = "load";
export const REQUEST = "request";
