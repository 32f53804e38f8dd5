/*
 * Checks which items begin a page, in rows built from sizes alone with no gaps between the items.
 */
import { expect, test } from "vitest";
import { splitPages } from "./splitPages";

// Four items of 120 end at 120, 240, 360 and 480. The third passes 302 and begins a page at 240,
// which reaches to 542.
test.each([
  ["items that fit exactly", [100, 100, 100], 300, [0]],
  ["whole pages", [100, 100, 100, 100, 100, 100, 100], 300, [0, 3, 6]],
  ["an item that is cut off begins the next page", [120, 120, 120, 120], 300, [0, 2]],
  ["items wider than the page", [400, 400], 300, [0, 1]],
  ["widths that were rounded", [100.2, 100.1, 100], 300, [0]],
  ["nothing", [], 300, []],
])("a row is split into pages: %s", (_, sizes, pageSize, firstItems) => {
  let end = 0;
  const items = sizes.map((size) => {
    end += size;
    return { start: end - size, size };
  });
  expect(splitPages(items, pageSize)).toEqual(firstItems);
});
