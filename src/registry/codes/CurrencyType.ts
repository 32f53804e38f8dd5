/**
 * Numbers the kinds of currency; 2 is not used here.
 */
export const FIAT = 1;
export const PLAY_MONEY = 3;
export const WEB3 = 4;
