/** Gives the text of a key, filled with the values. */
export type GetText = (key: string, values?: Record<string, unknown>) => string;

export interface TimeOptions {
  /** The smallest unit that is shown. */
  minUnit?: string;
  /** Takes a text of its own for a count of one, where there is one. */
  useDifferentEndings?: boolean;
}

export const DAY = 86_400;

/** From the largest to the smallest, with their lengths in seconds; years have 365 days. */
const timeUnits = ["y", "d", "h", "m", "s"];
const unitLengths = [365 * DAY, DAY, 3600, 60, 1];

/** At least two digits; a fraction is cut off and a minus stays in front. */
export function formatTimeItem(value: number): string {
  const digits = String(Math.trunc(Math.abs(value))).padStart(2, "0");
  return value < 0 ? `-${digits}` : digits;
}

/** A span such as "2 min 5 s": every unit that is not zero, down to the smallest one allowed. */
export function formatTimeSpan(
  getText: GetText,
  seconds: number,
  key = "Time.template",
  { minUnit = "s", useDifferentEndings = false }: TimeOptions = {},
): string {
  const formatUnit = (unit: string, count: number) => {
    const unitKey = `${key}.${unit}`;
    return getText(useDifferentEndings ? getUnitKey(getText, count, unitKey) : unitKey, {
      0: count,
    });
  };
  const last = Math.max(timeUnits.indexOf(minUnit), 0);
  const counts = splitTime(seconds);
  const texts = timeUnits
    .slice(0, last + 1)
    .map((unit, index) => (counts[index] ? formatUnit(unit, counts[index]) : ""))
    .filter(Boolean);
  if (texts.length) return texts.join(getText(`${key}.divider`));
  // Too short for the units that are allowed, the span is shown in the next finer one.
  const finer = Math.min(last + 1, timeUnits.length - 1);
  return formatUnit(timeUnits[finer]!, counts[finer]!);
}

/** The singular's key for a count of one, where the language has such a text. */
export function getUnitKey(getText: GetText, count: number, unitKey: string): string {
  const singular = `${unitKey}-singular`;
  return count === 1 && getText(singular) !== singular ? singular : unitKey;
}

/** How often each unit fits, from the largest on. */
function splitTime(seconds: number): number[] {
  let rest = seconds;
  return unitLengths.map((length) => {
    const count = Math.floor(rest / length);
    rest -= count * length;
    return count;
  });
}
