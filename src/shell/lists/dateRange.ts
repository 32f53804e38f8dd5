import { startOfDay } from "#services/helper/days";

/** Whole local days, both included. Null leaves an end open. */
export interface DateRange {
  startDate: Date | null;
  endDate: Date | null;
}

export type RangeEnd = keyof DateRange;

/** What changes when one end moves: it pushes the other one along, so the range never turns over. */
export function moveRangeEnd(range: DateRange, end: RangeEnd, date: Date | null): Partial<DateRange> {
  const changes = { [end]: date };
  const { startDate, endDate } = { ...range, ...changes };
  return startDate && endDate && startDate > endDate ? { startDate: date, endDate: date } : changes;
}

/** An open end is today, an open start so many days before the end. */
export function completeRange({ startDate, endDate }: DateRange, days: number, now = new Date()) {
  const end = endDate ?? startOfDay(now);
  return { startDate: startDate ?? startOfDay(end, -days), endDate: end };
}
