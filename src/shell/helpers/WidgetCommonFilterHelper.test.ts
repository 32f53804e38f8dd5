/*
 * Checks the rules for clicks in a filter of several values, the fallback to a default, and how a
 * helper finds parameters from its scope.
 */
import { expect, test } from "vitest";
import { createShell } from "../testing";
import { WidgetCommonFilterHelper } from "./WidgetCommonFilterHelper";

test.each([
  [[-1], 2, [2]],
  [[-1], -1, [-1]],
  [[1], 2, [1, 2]],
  [[2], 1, [1, 2]],
  [[1, 2], 3, [-1]],
  [[1], 1, []],
  [[1], -1, [-1]],
  [[-1, 1], 2, [1, 3]],
  [[-1, 1], -1, []],
  [1, 2, [1, 2]],
])("of all, 1, 2 and 3: with %j chosen, a click on %j gives %j", (selection, clicked, expected) => {
  // The list has four entries for three single values. Adding 3 to [1, 2] therefore makes three,
  // one less than the list, and gives [-1].
  const helper = new WidgetCommonFilterHelper("PokerWidgets");
  expect(helper.changeMultiSelectValue(selection, clicked, [-1, 1, 2, 3])).toEqual(expected);
});

test("a filter falls back to its default, and a helper looks around from its scope", () => {
  createShell({ settings: { limit: 1 }, params: { "PokerWidgets--promo--limit": 2 } });
  const helper = new WidgetCommonFilterHelper("PokerWidgets--promo");
  expect(helper.getElementValue({ defaultValue: 5 })).toBe(5);
  // Zero is a value of its own and doesn't fall back to the default.
  expect(helper.getElementValue({ value: 0, defaultValue: 5 })).toBe(0);
  expect([helper.getScopeParam<number>("limit"), helper.getParentScopeParam<number>("limit")]).toEqual([
    2, 1,
  ]);
  expect(new WidgetCommonFilterHelper("PokerWidgets").getParentScopeParam<number>("limit")).toBe(1);
});
