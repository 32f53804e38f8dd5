/*
 * Checks with worked examples how card errors become class names and how a window's size becomes a
 * font size in per cent.
 */
import { expect, test } from "vitest";
import { getErrorRowsClassName, getScaledFontSize } from "./rules";

test.each([
  [undefined, ""],
  [{ ccname: "x" }, "has-row-errors-1"],
  [{ encCvv: "x", customExpiryDate: "x" }, "has-row-errors-1 hasErrorInTwoRow"],
  [{ encCreditcardNumber: "x", customExpiryDate: "x", ccname: "x" }, "has-row-errors-3 hasErrorInTwoRow"],
])("the errors %j take the room %j", (errors, className) => {
  expect(getErrorRowsClassName(errors)).toBe(className);
});

test("the type follows the tighter side of the window, or its width where the design has no height", () => {
  // The width gives 900/900 = 1 and the height 290/580 = 0.5, so 50; a base height of 0 leaves the
  // width alone, so 100.
  const window = { width: 900, height: 290 };
  expect([580, 0].map((height) => getScaledFontSize(window, { width: 900, height }))).toEqual([50, 100]);
});
