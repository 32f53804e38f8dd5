/*
 * Checks which page numbers and gaps a paginator shows, written out as one line of text, and where
 * its step buttons lead at the limits.
 */
import { expect, test } from "vitest";
import { pageSteps, pageWindow } from "./pageWindow";

// Pages count from 1 here and from 0 in the code. For page 5 the window starts at index 3 and the
// head ends at 2, so a gap hides page 3; for page 4 they meet and there is none.
test.each([
  // current page as shown, pages, window, edges
  [1, 20, 3, 2, "[1] 2 ... 19 20"],
  [4, 20, 3, 2, "1 2 3 [4] 5 ... 19 20"],
  [5, 20, 3, 2, "1 2 ... 4 [5] 6 ... 19 20"],
  [11, 20, 3, 2, "1 2 ... 10 [11] 12 ... 19 20"],
  [20, 20, 3, 2, "1 2 ... 19 [20]"],
  [6, 20, 3, 0, "... 5 [6] 7 ..."],
  [6, 20, 0, 2, "1 2 ... [6] ... 19 20"],
  [1, 10, 3, 4, "[1] 2 3 4 ... 7 8 9 10"],
  [6, 10, 3, 4, "1 2 3 4 5 [6] 7 8 9 10"],
  [2, 5, -1, 2, "1 [2] 3 4 5"],
  [1, 1, 3, 4, "[1]"],
  [1, 0, 3, 4, ""],
])("page %i of %i, window %i, edges %i: %s", (current, pageCount, maxItems, edges, shown) => {
  const entries = pageWindow({ currentPage: current - 1, pageCount, maxItems, edges });
  expect(entries.map(({ text, active }) => (active ? `[${text}]` : text)).join(" ")).toBe(shown);
  // Two gaps in one row need different keys as well.
  expect(new Set(entries.map(({ key }) => key)).size).toBe(entries.length);
});

test("the steps end at the first and the last page", () => {
  expect(pageSteps({ currentPage: 0, pageCount: 3 })).toEqual({
    first: { page: 0, disabled: true },
    prev: { page: 0, disabled: true },
    next: { page: 1, disabled: false },
    last: { page: 2, disabled: false },
  });
  expect(Object.values(pageSteps({ currentPage: 0, pageCount: 0 })).every((step) => step.disabled)).toBe(
    true,
  );
});
