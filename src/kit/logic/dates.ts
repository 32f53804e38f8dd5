import { isDate, isValid, parseISO, startOfDay, subDays } from "date-fns";

export interface DateRange {
  startDate?: Date | null;
  endDate?: Date | null;
}

/** A date, or the text of one in local time. Anything else gives null. */
export function readDate(value: unknown): Date | null {
  const date = typeof value === "string" ? parseISO(value.slice(0, "2015-11-23".length)) : value;
  return isDate(date) && isValid(date) ? date : null;
}

/** From midnight that many days ago to the last midnight. */
export function lastDays(days: number, now = new Date()): Required<DateRange> {
  const endDate = startOfDay(now);
  return { startDate: subDays(endDate, days), endDate };
}
