/** What the widgets run in: the native client, a page around them that plays its part, or a plain website. */

export const QT = "qt";
export const HTML5 = "html5";
export const SITE = "site";
