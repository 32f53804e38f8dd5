/** How far the loading of a widget module or of a theme has come. */

export const NONE = "none";
export const LOAD = "load";
export const LOADING = "loading";
export const LOADED = "loaded";
export const ERROR = "error";
