/*
 * Checks that a table's rows are ordered by the cell of one column, that repeated taps step a
 * sorting through its cycle, and that a long list is cut into chunks. The sorting made by a tap
 * has the same shape that the row sorting takes.
 */
import { expect, test } from "vitest";
import * as SortOrder from "#registry/codes/SortOrder";
import { lazyChunks, nextSorting, sortRows, unsorted } from "./table";

const { ASCENDING, DESCENDING, NONE } = SortOrder;
const row = (name: string, score: number) => [
  { key: "name", text: name },
  { key: "score", text: score },
];
/**
 * The scores are chosen so that text order differs from number order, as "10" stands before "9",
 * and the two equal 9s reveal what happens to ties.
 */
const rows = [row("b", 9), row("A", 10), row("c", 9)];

// Descending is the ascending result reversed, so ties turn round as well: A b c becomes c b A. A
// field that no cell has as its key leaves the list in its own order.
test.each([
  ["by text, whatever its case", { sortField: "name", sortOrder: ASCENDING }, "A b c"],
  ["numbers as text", { sortField: "score", sortOrder: ASCENDING }, "A b c"],
  ["equal rows in reverse when descending", { sortField: "score", sortOrder: DESCENDING }, "c b A"],
  ["not at all", unsorted, "b A c"],
  ["not by an unknown column", { sortField: "age", sortOrder: DESCENDING }, "b A c"],
])("rows are sorted %s", (_, sorting, names) => {
  expect(
    sortRows(rows, sorting)
      .map(([name]) => name?.text)
      .join(" "),
  ).toBe(names);
});

test("a column may bring its own comparison", () => {
  // The function is found by the key of the sorted column and gets whole cells, so it can compare
  // 9 and 10 as numbers; the tied b and c keep their order.
  const sortFunctions = {
    score: ({ columnA, columnB }: { columnA: { text?: unknown }; columnB: { text?: unknown } }) =>
      Number(columnA.text) - Number(columnB.text),
  };
  const sorted = sortRows(rows, { sortField: "score", sortOrder: ASCENDING }, sortFunctions);
  expect(sorted.map(([name]) => name?.text)).toEqual(["b", "c", "A"]);
});

test("taps on column heads", () => {
  const first = nextSorting(unsorted, "name");
  const second = nextSorting(first, "name");
  expect([first, second, nextSorting(second, "name"), nextSorting(second, "score")]).toEqual([
    { sortField: "name", sortOrder: ASCENDING },
    { sortField: "name", sortOrder: DESCENDING },
    unsorted,
    { sortField: "score", sortOrder: ASCENDING },
  ]);
  // A column that is remembered without an order starts again at ascending, just like a column
  // that wasn't sorted before.
  expect(nextSorting({ sortField: "name", sortOrder: NONE }, "name")).toEqual(first);
});

test("a long list is cut into chunks", () => {
  // 250 items make two full chunks and one of 50. With a single column, the placeholder of that
  // last one gets 100 * 50 / 1 percent.
  const chunks = lazyChunks(Array.from({ length: 250 }), 100, 1);
  expect(chunks.map(({ firstIndex, items }) => [firstIndex, items.length])).toEqual([
    [0, 100],
    [100, 100],
    [200, 50],
  ]);
  expect(chunks[2]?.placeholderFontSize).toBe("5000%");
  expect(lazyChunks([], 100, 1)).toEqual([]);
});
