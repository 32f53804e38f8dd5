/*
 * Checks how values from the server are fitted to a record of usual values, whose types decide how
 * each one is read.
 */
import { mapValues } from "es-toolkit";
import { expect, test } from "vitest";
import { fillRecord, pageInfoOf, readRecord } from "./replyDocument";

// An empty text or null gives the usual value, but a text that is no plain number gives NaN, so a
// bad amount can't pass for 0.
test.each([
  ["125430", 0, 125430],
  ["", 5, 5],
  ["", [], []],
  ["1,254.30", 0, Number.NaN],
  [null, 5, 5],
  ["0", true, false],
  ["false", true, false],
  [0, true, false],
  ["1", false, true],
  [undefined, true, true],
  [777, "", "777"],
  [null, "", ""],
  [{ id: 3 }, 0, 0],
  [["a", "b"], "", ""],
  [["a", null], [], ["a"]],
  [{ 0: "a", 2: "b" }, [], ["a", "b"]],
  ["a", [], ["a"]],
  [false, [], []],
])("%j where %j is usual reads %j", (sent, usual, read) => {
  expect(fillRecord({ field: usual }, { field: sent })).toEqual({ field: read });
});

// An id becomes a number only if nothing is lost: "007" would lose its zeros, and twenty digits
// exceed what a number holds exactly.
test.each([
  ["5", 5],
  [5, 5],
  ["0", 0],
  ["CLP", "CLP"],
  ["7f3a-11", "7f3a-11"],
  ["007", "007"],
  ["12345678901234567890", "12345678901234567890"],
  ["", 0],
  [null, 0],
  [{ level: "Captain" }, { level: "Captain" }],
])("an id sent as %j is %j, be it the record's own or another's", (sent, id) => {
  const usual = { id: 0, countryId: 0, playerLevel: 0 };
  expect(
    fillRecord(
      usual,
      mapValues(usual, () => sent),
    ),
  ).toEqual(mapValues(usual, () => id));
});

// A page of null or 0 is left out of the result.
test.each([
  [
    { currentPage: "2", pageCount: 3 },
    { currentPage: 2, pageCount: 3 },
  ],
  [{ currentPage: null, pageCount: 3 }, { pageCount: 3 }],
  [{ currentPage: 0, pageCount: 3 }, { pageCount: 3 }],
  [undefined, {}],
])("the page of %j is %j", (meta, info) => {
  expect(pageInfoOf({ meta: meta as object })).toEqual(info);
});

test("further attributes stay as they came, but for those without a value", () => {
  const record = readRecord({ id: 0 }, { id: "5", vip: "0", note: null });
  expect(record).toEqual({ id: 5, vip: "0" });
  expect("note" in record).toBe(false);
});
