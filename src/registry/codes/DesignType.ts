/**
 * Separates phone from tablet, which CasinoDeviceType joins as "mobile".
 */
export const DESKTOP = "desktop";
export const PHONE = "phone";
export const TABLET = "tablet";
