import { formatTimeItem } from "../formats/timeSpans";

const DAY = 86_400_000;

/** The day as "2023-01-05"; a date that is text already begins that way. */
export function convertDateToString(date: Date | string): string {
  if (typeof date === "string") return date.slice(0, "2023-01-05".length);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(formatTimeItem).join("-");
}

export function createTodayDate(): Date {
  return new Date(new Date().setHours(0, 0, 0, 0));
}

/** By the calendar: across a change of the clocks, too, the hour stays. */
export function addDays(date: Date, days: number): Date {
  const moved = new Date(date);
  moved.setDate(moved.getDate() + days);
  return moved;
}

export function daysEqual(one: Date, other: Date): boolean {
  return one.toDateString() === other.toDateString();
}

export function daysToMilliseconds(days: number): number {
  return days * DAY;
}
