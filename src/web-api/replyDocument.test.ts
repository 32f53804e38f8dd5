import { expect, test } from "vitest";
import { fillRecord, readRecord } from "./replyDocument";

test.each([
  ["125430", 0, 125430],
  ["", 5, 5],
  ["1,254.30", 0, Number.NaN],
  [null, 5, 5],
  ["0", true, false],
  ["false", true, false],
  [0, true, false],
  ["1", false, true],
  [undefined, true, true],
  [777, "", "777"],
  [null, "", ""],
  [{ id: 3 }, 0, { id: 3 }],
])("%j where %j is usual reads %j", (sent, usual, read) => {
  expect(fillRecord({ field: usual }, { field: sent })).toEqual({ field: read });
});

test("further attributes stay as they came, but for those without a value", () => {
  const record = readRecord({ id: 0 }, { id: "5", vip: "0", note: null });
  expect(record).toEqual({ id: 5, vip: "0" });
  expect("note" in record).toBe(false);
});
