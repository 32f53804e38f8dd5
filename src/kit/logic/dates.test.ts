import { expect, test } from "vitest";
import { lastDays, readDate } from "./dates";

test("dates are read in local time, and what is no date is none", () => {
  // Only the first ten characters are read, so the offset of +14:00 cannot move the day.
  for (const text of ["2015-11-23", "2015-11-23 00:00:00", "2015-11-23T00:00:00+14:00"])
    expect(readDate(text)).toEqual(new Date(2015, 10, 23));
  expect([readDate("soon"), readDate(""), readDate(null), readDate(new Date("soon"))]).toEqual([
    null,
    null,
    null,
    null,
  ]);
});

test("the last days run from midnight to midnight", () => {
  // Months count from 0: 14 days before 10 March 2026 is 24 February, and the 15:30 is dropped.
  const range = lastDays(14, new Date(2026, 2, 10, 15, 30));
  expect(range).toEqual({ startDate: new Date(2026, 1, 24), endDate: new Date(2026, 2, 10) });
});
