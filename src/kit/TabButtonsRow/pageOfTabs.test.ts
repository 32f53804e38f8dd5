/*
 * Checks which tabs a row of five shows and which arrows stand beside them: page 2 of 12 tabs
 * would hold only 11 and 12, so 9 to 12 are shown.
 */
import { expect, test } from "vitest";
import { pageOfTabs } from "./pageOfTabs";

test.each([
  [12, 0, "1 2 3 4 5 >"],
  [12, 1, "< 6 7 8 9 10 >"],
  [12, 2, "< 9 10 11 12"],
  [8, 1, "< 5 6 7 8"],
  [10, 1, "< 6 7 8 9 10"],
  [5, 0, "1 2 3 4 5"],
  [3, 1, "1 2 3"],
])("of %i tabs, page %i shows %s", (count, page, expected) => {
  const tabs = Array.from({ length: count }, (_, index) => index + 1);
  const { shown, hasPrevious, hasNext } = pageOfTabs(tabs, page, 5, 4);
  expect([hasPrevious && "<", ...shown, hasNext && ">"].filter(Boolean).join(" ")).toBe(expected);
});
