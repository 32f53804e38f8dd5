/*
 * Checks the pure helpers behind lists: searching titles, moving and completing date ranges, and
 * writing sort and filter texts for the server. Dates are local and "now" is passed in, so results
 * don't hang on the day of the run.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import * as SortOrder from "#registry/codes/SortOrder";
import { containsText } from "./containsText";
import { completeRange, moveRangeEnd } from "./dateRange";
import { sortingInForce, toDateConditions, toFilterText, toSortText, transactionSortNames } from "./query";

/**
 * Months count from 0, so 4 is May.
 */
const may = (day: number, hour = 0) => new Date(2024, 4, day, hour);

test.each([
  ["رولت اروپایی", ["اروپايي", "رولت‌اروپ", "ایی"]],
  ["بلک\u200cجک", ["بلک جک", "بلکجک", "بلك\u200c", "جک"]],
  ["بلک جک", ["بلک\u200cجک", "بلکجک"]],
  ["Book of Ra", ["ra", "OF R", ""]],
])("%s is found by %j", (title, searches) => {
  // Collects the searches that miss, so a failure names them instead of just saying false.
  expect(searches.filter((search) => !containsText(title, search))).toEqual([]);
});

test("a search keeps words apart that only Persian would join", () => {
  // Gaps close only after an Arabic-script letter; otherwise "of Ra" would become "ofra" and
  // match.
  expect(containsText("Book of Ra", "fra")).toBe(false);
});

test.each([
  ["startDate", may(12), { startDate: may(12) }],
  ["startDate", may(25), { startDate: may(25), endDate: may(25) }],
  ["endDate", may(2), { startDate: may(2), endDate: may(2) }],
  ["endDate", null, { endDate: null }],
] as const)("moving the %s to %s never turns the range over", (end, date, changes) => {
  expect(moveRangeEnd({ startDate: may(10), endDate: may(20) }, end, date)).toEqual(changes);
});

test.each([
  [null, null, may(13), may(20)],
  [null, may(3, 15), new Date(2024, 3, 26), may(3, 15)],
  [may(25), null, may(25), may(20)],
])("open ends are filled from today and from the end: %s to %s", (startDate, endDate, ...expected) => {
  // Seven days before 3 May is 26 April, at midnight, while a given end keeps its hour.
  // Object.values relies on startDate coming first.
  expect(Object.values(completeRange({ startDate, endDate }, 7, may(20, 18)))).toEqual(expected);
});

test.each([
  [-1, -1, "-stamp"],
  ["", SortOrder.ASCENDING, "stamp"],
  ["status", "", "-pended"],
  ["value", SortOrder.ASCENDING, "value"],
])("field %s and order %s are asked for as %s", (sortField, sortOrder, text) => {
  const newestFirst = { sortField: "date", sortOrder: SortOrder.DESCENDING };
  expect(toSortText(sortingInForce({ sortField, sortOrder }, newestFirst), transactionSortNames)).toBe(text);
});

test("a filter holds only what applies, and all of its last day", () => {
  // The condition for 31 May is written as 1 June, the midnight that ends the day.
  const stamp = toDateConditions({ startDate: null, endDate: may(31) }, (date) => date.toDateString());
  expect(JSON.parse(toFilterText({ email: "", type: [], status: [0], stamp }))).toEqual({
    status: [0],
    stamp: [{ operator: "<=", value: "Sat Jun 01 2024" }],
  });
});

test("days that begin at one o'clock, as the clocks change, shift no other day", () => {
  vi.stubEnv("TZ", "America/Santiago");
  onTestFinished(() => void vi.unstubAllEnvs());
  // Midnight is skipped on 6 September there. The neighbouring days must still begin at 00:00,
  // which is 04:00 UTC before the change and 03:00 after it.
  const range = completeRange({ startDate: null, endDate: null }, 30, new Date("2026-09-06T15:00:00Z"));
  expect(toDateConditions(range, (date) => date.toISOString())).toMatchObject([
    { value: "2026-08-07T04:00:00.000Z" },
    { value: "2026-09-07T03:00:00.000Z" },
  ]);
});
