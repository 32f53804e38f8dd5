/**
 * Names what happened in an analytics event, in lower-case text.
 */
export const COMPLETE = "complete";
export const SUCCESS = "success";
export const CLICK = "click";
export const SUBMIT = "submit";
