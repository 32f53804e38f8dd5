import { isValid, parseISO, startOfDay, subDays } from "date-fns";

export interface DateRange {
  startDate?: Date | null;
  endDate?: Date | null;
}

/** A date, or the text of one in local time. Nothing, and a text that is no date, give null. */
export function readDate(value: Date | string | null | undefined): Date | null {
  const date = typeof value === "string" ? parseISO(value.slice(0, "2015-11-23".length)) : value;
  return date && isValid(date) ? date : null;
}

/** The order in which a language writes a date, as a pattern of the date library: "dd.MM.yyyy". */
export function datePattern(locale?: string): string {
  const usual = new Intl.DateTimeFormat(locale).resolvedOptions().locale;
  // Some languages count years, or write digits, in a way that no date input understands.
  const readable = new Intl.Locale(usual, { calendar: "gregory", numberingSystem: "latn" });
  return new Intl.DateTimeFormat(readable.toString())
    .formatToParts(new Date(2015, 10, 23))
    .map(({ type, value }) => patterns[type] ?? quoteLetters(value))
    .join("");
}

const patterns: Partial<Record<Intl.DateTimeFormatPartTypes, string>> = {
  day: "dd",
  month: "MM",
  year: "yyyy",
};

function quoteLetters(text: string): string {
  return text.replace(/[\u200e\u200f]/g, "").replace(/[A-Za-z]+/g, "'$&'");
}

/** From midnight that many days ago to the last midnight. */
export function lastDays(days: number, now = new Date()): Required<DateRange> {
  const endDate = startOfDay(now);
  return { startDate: subDays(endDate, days), endDate };
}
