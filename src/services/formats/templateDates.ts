import { formatTimeItem, type GetText } from "./timeSpans";

export interface TemplateDateOptions {
  /** Adds the distance of the local time from UTC. */
  useGMT?: boolean;
  removeMonthDot?: boolean;
  useShortWeekDay?: boolean;
}

/** The parts of a date that are the same in every language. */
export function getDateItems(date: Date) {
  return {
    d: formatTimeItem(date.getDate()),
    yyyy: date.getFullYear(),
    yy: date.getFullYear() % 100,
    mm: formatTimeItem(date.getMinutes()),
    ss: formatTimeItem(date.getSeconds()),
  };
}

export function getClockItems(seconds: number) {
  return {
    hh: formatTimeItem(Math.floor(seconds / 3600)),
    mm: formatTimeItem(Math.floor(seconds / 60) % 60),
    ss: formatTimeItem(seconds % 60),
  };
}

/** A date by a template of the locale texts, with their names of months and weekdays. */
export function formatTemplateDate(
  getText: GetText,
  date: Date,
  key: string,
  { useGMT = false, removeMonthDot = false, useShortWeekDay = true }: TemplateDateOptions,
): string {
  const month = date.getMonth() + 1;
  const monthName = getText(`Date.month.${month}`);
  const { noon, hh } = getTwelveHourItems(getText, date.getHours());
  return getText(key, {
    ...getDateItems(date),
    m: removeMonthDot ? monthName.replace(/\.$/, "") : monthName,
    month: getText(`Date.full-month.${month}`),
    M: formatTimeItem(month),
    noon,
    hh,
    HH: formatTimeItem(date.getHours()),
    D: getText(`Date.weekday.${useShortWeekDay ? "" : "full."}${date.getDay()}`),
    gmt: useGMT ? formatTimeZone(getText, -date.getTimezoneOffset()) : "",
  });
}

/** An hour from 0 to 24 on a clock of twelve hours. */
export function getTwelveHourItems(getText: GetText, hour: number) {
  const h = hour % 12 || 12;
  return { noon: getText(hour % 24 < 12 ? "Date.noon.am" : "Date.noon.pm"), h, hh: formatTimeItem(h) };
}

function formatTimeZone(getText: GetText, minutesAhead: number): string {
  return (minutesAhead < 0 ? "-" : "+") + getText("gmt-format", getClockItems(Math.abs(minutesAhead) * 60));
}
