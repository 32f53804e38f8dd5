/**
 * Groups analytics timings; the deprecated twins differ only in letter case.
 */
export const WIDGETS = "widgets";
export const WIDGETS_deprecated = "Widgets";
export const API = "api";
export const API_deprecated = "API";
