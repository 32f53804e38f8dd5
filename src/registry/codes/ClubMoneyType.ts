/**
 * Reuses names from MoneyType with other codes: 65 is MONEY_20 here but MONEY_18 there.
 */
export const UNKNOWN = 95;
export const MONEY_17 = 68;
export const MONEY_18 = 67;
export const MONEY_19 = 88;
export const MONEY_20 = 65;
