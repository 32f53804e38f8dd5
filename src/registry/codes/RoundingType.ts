/**
 * Numbers the rounding modes; ROUND is 0 and therefore falsy.
 */
export const ROUND = 0;
export const DOWN = 1;
export const UP = 2;
export const TRUNCATE = 3;
