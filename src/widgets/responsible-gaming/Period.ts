/*
 * Translates between period codes and their lengths in minutes, in days or between two dates.
 * Fixed lengths come from tables and must match exactly, while months depend on the calendar and
 * are matched by rounding. An unknown code gives 0, and a length that fits nothing gives NONE.
 */
import { addMonths, differenceInMinutes } from "date-fns";

export const NONE = "NONE";
export const MINUTE = "MINUTE";
export const HOUR = "HOUR";
export const HOURS_2 = "HOURS_2";
export const HOURS_3 = "HOURS_3";
export const HOURS_4 = "HOURS_4";
export const HOURS_6 = "HOURS_6";
export const HOURS_12 = "HOURS_12";
export const DAY = "DAY";
export const DAYS_3 = "DAYS_3";
export const WEEK = "WEEK";
export const WEEKS_2 = "WEEKS_2";
export const MONTH = "MONTH";
export const THREE_MONTHS = "MONTHS_3";

type Lengths = Record<string, number>;

const minutes: Lengths = {
  [MINUTE]: 1,
  [HOUR]: 60,
  [HOURS_2]: 120,
  [HOURS_3]: 180,
  [HOURS_4]: 240,
  [HOURS_6]: 360,
  [HOURS_12]: 720,
  [DAY]: 1440,
  [DAYS_3]: 4320,
  [WEEK]: 10_080,
  [WEEKS_2]: 20_160,
};
/** The server counts only these in days. */
const days: Lengths = { [DAY]: 1, [WEEK]: 7, [MONTH]: 30 };
const months: Lengths = { [MONTH]: 1, [THREE_MONTHS]: 3 };
const MINUTES_OF_30_DAYS = 43_200;

/**
 * Strict equality without rounding: 7 days are a week, 8 are nothing.
 */
const findPeriod = (lengths: Lengths, length: unknown) =>
  Object.keys(lengths).find((period) => lengths[period] === length);

/** Months are those of the calendar, counted from now. */
export function getPeriodInMinutes(period: string): number {
  // Only the month codes have a count here; the others, and unknown codes, fall through to the
  // fixed table.
  const count = months[period];
  const now = new Date();
  return count ? differenceInMinutes(addMonths(now, count), now) : (minutes[period] ?? 0);
}

export const getPeriodInDays = (period: string) => days[period] ?? 0;

export const getPeriodByDays = (count: unknown) => findPeriod(days, count) ?? NONE;

/**
 * Fixed lengths go first, then the nearest number of 30-day months: 28 days are 40320 minutes,
 * 0.93, so one month; 45 days give 1.5, rounded to 2, which has no code.
 */
export const getPeriodByMinutes = (count: number) =>
  findPeriod(minutes, count) ?? findPeriod(months, Math.round(count / MINUTES_OF_30_DAYS)) ?? NONE;

/** Times without a zone are UTC. Safari reads no date with a blank before its time. */
const readTime = (date: string) => Date.parse(date.replace(" ", "T").replace(/T[\d:.]+$/, "$&Z"));

/**
 * An unreadable date makes the difference NaN, which equals no length, so the answer is NONE.
 */
export const getPeriodByDates = (startDate: string, endDate: string) =>
  getPeriodByMinutes((readTime(endDate) - readTime(startDate)) / 60_000);
