/*
 * Exercises the list logic of a select on small literal data: searching, grouping, splitting into
 * columns, comparing with the default choice and moving by keyboard. The functions keep no state,
 * so the tests share the same items, whose keys equal their indexes and are what the groups refer
 * to.
 */
import { h } from "preact";
import { expect, test } from "vitest";
import {
  countColumns,
  findChosenItem,
  findMeantItem,
  getChoiceText,
  groupItems,
  isDefaultChoice,
  moveCurrentItem,
  type SelectItem,
  searchItems,
} from "./select";

/**
 * "Cab" stands before "abc" on purpose: a plain search keeps this order, while findMeantItem has
 * to prefer the later entry because it begins with the text.
 */
const items = ["Cab", "abc", "Xyz"].map((text, index) => ({ key: index, value: text, text }));
const texts = (entries: unknown[]) => entries.map((entry) => (entry as SelectItem).text ?? entry);

test.each([
  [{ text: "AB" }, ["Cab", "abc"]],
  [{ text: "ab", searchFromBeginning: true }, ["abc"]],
  [{ text: "q", emptyFindText: "Nothing" }, ["Nothing"]],
  [{ text: "" }, ["Cab", "abc", "Xyz"]],
])("a search for %j finds %j", (search, found) => {
  expect(texts(searchItems(items, search))).toEqual(found);
});

test.each([
  ["AB ", "abc"],
  ["b", "Cab"],
  ["q", undefined],
  [" ", undefined],
])("the search %j means %j while nothing is marked", (text, meant) => {
  // The string and the disabled item both begin with "ab" and come first, so they would win if
  // findMeantItem did not skip what can't be tapped.
  expect(findMeantItem(["above", { text: "ABBA", disabled: true }, ...items], text)?.text).toBe(meant);
});

test("ready elements and texts are never filtered out", () => {
  const line = h("hr", {});
  expect(searchItems([line, "Title", ...items], { text: "xyz" })).toEqual([line, "Title", items[2]]);
  // Nothing was filtered out here, so no row about an empty result is added.
  expect(searchItems([line], { text: "xyz" })).toEqual([line]);
});

test("groups keep the items that are shown", () => {
  const all = { key: -1, value: -1, text: "All", items: [] };
  const first = { key: "f", text: "First", items: [2, 0, 9] };
  const empty = { key: "e", text: "Empty", items: [9] };
  const full = { ...first, items: [items[2], items[0]] };
  // Key 9 matches no shown item and is dropped, while the others follow the group's own order, 2
  // before 0. The group for all survives without items only because the list is complete.
  expect(groupItems([all, first, empty], items, true)).toEqual([{ ...all, items: [] }, full]);
  expect(groupItems([all, first], items.slice(1), false)).toEqual([{ ...first, items: [items[2]] }]);
  // A column whose groups all go disappears too, instead of staying as an empty list.
  expect(groupItems([[all, first], [empty]], items, true)).toEqual([[{ ...all, items: [] }, full]]);
});

// The count is divided, rounded down and raised by one, so 15 items at 15 per column already take
// 2. A most of -1 means no limit, and a fixed number of columns wins over both.
test.each([
  [14, 0, 15, 1],
  [15, 0, 15, 2],
  [30, 0, 15, 3],
  [100, 0, -1, 1],
  [5, 4, 15, 4],
])("%i items in %i columns of at most %i take %i", (count, columns, most, result) => {
  expect(countColumns(count, columns, most)).toBe(result);
});

// In the fourth row -1, the key for all, is on both sides, so the extra key 1 doesn't matter. That
// shortcut needs multiSelect.
test.each([
  [[0, 1], [0, 1], false, true],
  [[0], [0, 1], false, false],
  [[0, 1], [0], false, false],
  [[-1, 1], [-1], true, true],
  [[], [-1], true, false],
])("with %j chosen and %j by default", (chosen, defaultValue, multiSelect, isDefault) => {
  expect(
    isDefaultChoice(
      chosen.map((key) => ({ key, selected: true })),
      defaultValue,
      multiSelect,
    ),
  ).toBe(isDefault);
});

test("the keyboard steps over what can't be tapped, and one past the end", () => {
  const list = [
    { text: "a", disabled: true },
    { text: "b" },
    "Title",
    { text: "c", selected: true },
    { isEmpty: true },
  ];
  expect(findChosenItem(list)).toBe(3);
  expect(moveCurrentItem(list, 3, -1)).toBe(1);
  expect(moveCurrentItem(list, 1, -1)).toBeNull();
  // The last row is no choice, so the move ends at 5, the list's length; from there only a step
  // back leads anywhere.
  expect(moveCurrentItem(list, 3, 1)).toBe(5);
  expect(moveCurrentItem(list, 5, 1)).toBeNull();
  expect(moveCurrentItem(list, 5, -1)).toBe(3);
  // With nothing chosen the start is -1, and the first step down passes the disabled entry at 0.
  expect(moveCurrentItem(list, findChosenItem([]), 1)).toBe(1);
  expect(getChoiceText([...list, { text: "d", selected: true }])).toBe("c, d");
});
