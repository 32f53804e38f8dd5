/**
 * Numbers four states of a transaction and tests for each exactly; ACCEPTED is 0, hence falsy.
 */
export const ACCEPTED = 0;
export const PENDING = 1;
export const DECLINED = 2;
export const ERROR = 3;

export const isPended = (state: number) => state === PENDING;
export const isAccepted = (state: number) => state === ACCEPTED;
export const isDeclined = (state: number) => state === DECLINED;
export const isError = (state: number) => state === ERROR;
