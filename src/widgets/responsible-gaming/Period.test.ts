/*
 * Checks that periods are found again from their minutes and from pairs of dates, whatever the day
 * or the zone of the device.
 */
import { afterEach, expect, test, vi } from "vitest";
import * as Period from "./Period";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

test("a month and three months are found again by their minutes, on every day of the year", () => {
  vi.useFakeTimers();
  // 2028 is a leap year, so 366 steps also start from 29 February and from month ends that the
  // next month lacks.
  for (let day = 0; day < 366; day++) {
    vi.setSystemTime(new Date(2028, 0, 1 + day, 12));
    for (const period of [Period.MONTH, Period.THREE_MONTHS, Period.WEEKS_2])
      expect(Period.getPeriodByMinutes(Period.getPeriodInMinutes(period))).toBe(period);
  }
});

test.each([
  ["2027-01-01 10:00:00", "2027-01-08 10:00:00", Period.WEEK],
  ["2027-01-01 10:00:00", "2027-01-16 10:00:00", Period.MONTH],
  ["2027-01-01 10:00:00", "2027-02-15 10:00:00", Period.NONE],
  // A clock that changes in between doesn't count.
  ["2027-03-27 10:00:00", "2027-03-28 10:00:00", Period.DAY],
  ["2027-10-30T10:00:00+00:00", "2027-10-31 10:00:00", Period.DAY],
  ["2027-03-27", "2027-04-03", Period.WEEK],
  ["", "", Period.NONE],
])("from %s to %s is %s", (start, end, period) => {
  // In this zone 28 March 2027 has a clock change: read as local times, that pair would be 1380
  // minutes apart and match no day.
  vi.stubEnv("TZ", "Europe/Tallinn");
  expect(Period.getPeriodByDates(start, end)).toBe(period);
});
