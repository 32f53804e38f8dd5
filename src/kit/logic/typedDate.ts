import { parse, startOfDay } from "date-fns";
import { readDate } from "./dates";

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

/** Nobody has a use for an earlier one: it is a slip, or the year of another calendar. */
export const FIRST_YEAR = 1900;

/** Everybody reads these in the same way. */
const clearPatterns = ["d.M.y", "y-M-d"];

const withoutBlanks = (text: string) => text.replace(/\s+|\.\s*$/g, "");

/**
 * The date that a text means, with or without zeros in front. Its year has all of its digits, or the two that the
 * pattern asks for.
 */
export function readTypedDate(text: string, pattern = datePattern()): Date | null {
  const typed = withoutBlanks(text);
  for (const way of [pattern, pattern.replace(/y+/, "y"), ...clearPatterns].map(withoutBlanks)) {
    const date = readDate(parse(typed, way, startOfDay(new Date())));
    const lacksDigit = way.endsWith("yy") && /\D\d$/.test(typed);
    if (date && date.getFullYear() >= FIRST_YEAR && !lacksDigit) return date;
  }
  return null;
}
