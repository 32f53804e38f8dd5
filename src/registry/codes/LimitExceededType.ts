/*
 * Pairs the codes of exceeded limits with "plec-" text keys, in both directions. Reading a key
 * back is narrower than writing it, because fromString turns some listed limits into NONE.
 */
import { codeTable } from "../codeTable";

/**
 * The codes are single bits, but the table looks up whole numbers: 1 gives "plec-limit-daily",
 * while a sum such as 3 has no entry and gives no text key.
 */
export const NONE = 0;
export const LIMIT_DAILY = 1;
export const LIMIT_WEEKLY = 2;
export const LIMIT_MONTHLY = 4;
export const LIMIT_PS_DAILY = 8;
export const LIMIT_PS_WEEKLY = 16;
export const LIMIT_PS_MONTHLY = 32;
export const LIMIT_WITHDRAW = 64;
export const LIMIT_ALL = 128;
export const NOT_VERIFIED = 256;
export const LIMIT_CGP = 512;
export const LIMIT_POKER_WEEKLY_BLOCK = 1024;
export const LIMIT_POKER_WEEKLY = 2048;
export const LIMIT_SELF_EXCLUDE = 4096;
export const LIMIT_LAST_DEPOSIT_INTERVAL = 65536;
export const LIMIT_TFA_REQUIRED = 524288;
export const WITHDRAWAL_RESTRICTED = 1048576;
export const LIMIT_MIN_BETS_TOTAL = 2097152;
export const LIMIT_DEPOSIT_WITHDRAWAL_AMOUNT = 268435456;

const table = codeTable("plec", {
  NONE,
  LIMIT_DAILY,
  LIMIT_WEEKLY,
  LIMIT_MONTHLY,
  LIMIT_PS_DAILY,
  LIMIT_PS_WEEKLY,
  LIMIT_PS_MONTHLY,
  LIMIT_WITHDRAW,
  LIMIT_ALL,
  NOT_VERIFIED,
  LIMIT_CGP,
  LIMIT_POKER_WEEKLY_BLOCK,
  LIMIT_POKER_WEEKLY,
  LIMIT_SELF_EXCLUDE,
  LIMIT_LAST_DEPOSIT_INTERVAL,
  LIMIT_TFA_REQUIRED,
  LIMIT_MIN_BETS_TOTAL,
  LIMIT_DEPOSIT_WITHDRAWAL_AMOUNT,
});

/** Limits that are only shown; their text keys read back as no limit. */
const shownOnly: number[] = [LIMIT_PS_DAILY, LIMIT_PS_WEEKLY, LIMIT_PS_MONTHLY, LIMIT_MIN_BETS_TOTAL];

export const { toString } = table;

/**
 * "plec-limit-ps-daily" is found as 8, is in shownOnly and so returns 0; "plec-limit-daily"
 * returns 1. An unlisted key returns 0 too, so NONE does not tell the two cases apart.
 */
export function fromString(textKey: string): number {
  const code = table.fromString(textKey);
  return shownOnly.includes(code) ? NONE : code;
}
