import { formatTimeItem } from "../formats/timeSpans";

const DAY = 86_400_000;

/** The day as "2023-01-05"; a date that is text already begins that way. */
export function convertDateToString(date: Date | string): string {
  if (typeof date === "string") return date.slice(0, "2023-01-05".length);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(formatTimeItem).join("-");
}

/**
 * The first moment of a date's day, or of the day so many days later. Where clocks change at midnight, a day may begin
 * at one o'clock, so never count on from there.
 */
export function startOfDay(date: Date, daysLater = 0): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater);
}

export function daysEqual(one: Date, other: Date): boolean {
  return one.toDateString() === other.toDateString();
}

export function daysToMilliseconds(days: number): number {
  return days * DAY;
}
