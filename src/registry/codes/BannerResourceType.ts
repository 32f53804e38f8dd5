/**
 * Tells a banner's media apart; "gif" is separate from "image".
 */
export const IMAGE = "image";
export const VIDEO = "video";
export const GIF = "gif";
