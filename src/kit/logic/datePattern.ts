import { getDateLocale } from "#services/helper/locales";

/**
 * The order in which a language writes a date, as a pattern of the date library: "dd.MM.yyyy". Without a language it is
 * the one in which players read all other dates.
 */
export function datePattern(locale = getDateLocale()): string {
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

/** The last day of 1990, which shows the order that is expected. */
export const exampleDate = (pattern = datePattern()): string =>
  pattern.replace(/'|d+|M+|y+/g, (part) => {
    if (part === "'") return "";
    return part.startsWith("y") ? (part === "yy" ? "90" : "1990") : part.startsWith("d") ? "31" : "12";
  });
