import { parse, startOfDay } from "date-fns";
import { datePattern } from "./datePattern";
import { readDate } from "./dates";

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
