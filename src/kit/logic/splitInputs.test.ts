/*
 * Pins down how a mask is cut into input groups and how an entry travels through them: read by
 * position, typed or pasted across groups, joined again, and judged for focus and validity. The
 * cases share two masks, one with four single places and one with groups of three, three and four.
 * Groups are plain values that the functions copy rather than change, so one list can serve
 * several calls in a row.
 */
import { expect, test } from "vitest";
import {
  findIncompleteGroup,
  firstOpenGroup,
  focusAfterTyping,
  groupValidity,
  joinGroups,
  readGroups,
  readSeparators,
  typeIntoGroup,
} from "./splitInputs";

const code = { mask: "_-_-_-_", maskChar: "_" };
const phone = { mask: "(___) ___-____", maskChar: "_" };
/**
 * Only the values are replaced; limits and positions come from the code mask. It has four groups,
 * so a fifth value would find no layout to take.
 */
const groupsOf = (...values: string[]) =>
  values.map((value, index) => ({ ...readGroups(code)[index]!, value }));

test("a mask is read into groups and what separates them", () => {
  expect(readGroups(phone, "(12_) 345-____")).toEqual([
    { value: "12", maxLength: 3, firstIndex: 1, lastIndex: 3 },
    { value: "345", maxLength: 3, firstIndex: 6, lastIndex: 8 },
    { value: "", maxLength: 4, firstIndex: 10, lastIndex: 13 },
  ]);
  // The empty text behind the last group is filtered out, and an empty text in front, as in the
  // code mask, leaves firstSplit away altogether.
  expect(readSeparators(phone)).toEqual({ firstSplit: "(", arraySplit: [") ", "-"] });
  expect(readSeparators(code)).toEqual({ arraySplit: ["-", "-", "-"] });
  expect(readGroups({ mask: "", maskChar: "*" })).toHaveLength(4);
});

// The columns are the values before, the group typed into, its new text, the caret in that text,
// the joined entry after each changed group, and the focus. With "12" typed before "2", "3", the
// first group keeps 1 and pushes 2 on, which pushes 3 on. The first state still has the old 3 in
// the second group, hence "13", then "12", then "123".
test.each([
  ["one digit", ["", "", "", ""], 0, "1", 1, ["1"], { index: 1, caret: 0 }],
  ["a pasted code", ["", "", "", ""], 0, "1234", 4, ["1", "12", "123", "1234"], { index: 3, caret: 1 }],
  [
    "a pasted code that is too long",
    ["", "", "", ""],
    0,
    "12345",
    5,
    ["1", "12", "123", "1234"],
    { index: 3, caret: 1 },
  ],
  ["a digit in front of others", ["2", "3", "", ""], 0, "12", 1, ["13", "12", "123"], { index: 1, caret: 0 }],
  ["nothing left", ["1", "2", "", ""], 1, "", 0, ["1"], null],
  ["the last digit", ["1", "2", "3", ""], 3, "4", 1, ["1234"], null],
] as const)("typing %s", (_, values, index, text, caret, reports, focus) => {
  const groups = groupsOf(...values);
  expect(typeIntoGroup(groups, index, text).map((state) => joinGroups(state, code, false))).toEqual(reports);
  expect(focusAfterTyping(groups, index, text, caret)).toEqual(focus);
});

test("a long paste leaves the caret behind its last character", () => {
  // Three of the five characters fill the first group, and the remaining two put the caret at 2 in
  // the second. Of ten, seven remain, three more are used up by the second group, and four are
  // left for the last.
  expect(focusAfterTyping(readGroups(phone), 0, "12345", 5)).toEqual({ index: 1, caret: 2 });
  expect(focusAfterTyping(readGroups(phone), 0, "1234567890", 10)).toEqual({ index: 2, caret: 4 });
});

test("the entry is reported bare or laid out in the mask", () => {
  expect(joinGroups(groupsOf("1", "2", "", ""), code, true)).toBe("1-2-_-_");
  const unlimited = { ...phone, unLimitLength: true };
  const [first, second, third] = readGroups(unlimited);
  // The five digits outgrow their three places. Joining from the end lets the 6 and the empty
  // middle group be placed by their mask positions before the first group shifts everything behind
  // it.
  const groups = [{ ...first!, value: "12345" }, second!, { ...third!, value: "6" }];
  expect(joinGroups(groups, unlimited, true)).toBe("(12345) ___-6");
});

// The search walks back over groups that aren't full and stops at one that holds something, such
// as the half-filled "12". A group with a value of its own, or with an entry somewhere behind it,
// keeps the focus.
test("a tap on an empty group leads to the first one that lacks characters", () => {
  expect(firstOpenGroup(groupsOf("", "", "", ""), 2)).toBe(0);
  expect(firstOpenGroup(groupsOf("1", "", "", ""), 3)).toBe(1);
  expect(firstOpenGroup(groupsOf("1", "", "", "4"), 2)).toBe(2);
  expect(firstOpenGroup(groupsOf("1", "2", "", ""), 0)).toBe(0);
  expect(firstOpenGroup(readGroups(phone, "(12"), 2)).toBe(0);
});

test("groups are marked once the player has left them", () => {
  // The second group is empty but has the 3 behind it, so it counts as skipped and is invalid. The
  // fourth is empty with nothing behind it and gets no mark.
  const groups = groupsOf("1", "", "3", "");
  expect(groups.map((_, index) => groupValidity(groups, index))).toEqual(["valid", "invalid", "valid", ""]);
  expect(groupValidity(readGroups(phone, "(1"), 0)).toBe("invalid");
  expect(findIncompleteGroup(groups)).toBe(1);
  expect(findIncompleteGroup(groupsOf("1", "2", "3", "4"))).toBe(-1);
});
