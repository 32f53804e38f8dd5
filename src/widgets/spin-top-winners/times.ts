import { formatTimeItem } from "#services/formats/timeSpans";

const DAY = 24 * 60 * 60 * 1000;

/** The wins of the last days before a moment, as the operator's filter text. */
export function getWinnersFilter(time: number, days: number): string {
  const since = new Date(time - days * DAY).toISOString().slice(0, 19).replace("T", " ");
  return JSON.stringify({ stamp: [{ value: since, operator: ">=" }], prize: [{ value: 0, operator: ">" }] });
}

/** A time of the operator's, in UTC, by the player's clock: with its date unless that is today. */
export function getTimeText(stamp: string, now = new Date()): string {
  const numbers = /(\d+)-(\d+)-(\d+)\s+(\d+):(\d+):(\d+)/.exec(stamp)?.slice(1).map(Number);
  if (!numbers) return "";
  const [year = 0, month = 0, ...rest] = numbers;
  const date = new Date(Date.UTC(year, month - 1, ...rest));
  const time = `${formatTimeItem(date.getHours())}:${formatTimeItem(date.getMinutes())}`;
  if (date.toDateString() === now.toDateString()) return time;
  return `${time} ${date.getDate()}/${date.getMonth() + 1}/${date.getFullYear()}`;
}
