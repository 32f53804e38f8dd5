/*
 * Checks which mask a telephone input gets and what is read back from its text. A country's format
 * comes first, then the owner's mask, then the free one. The masks are judged by the text they
 * show or by the number taken from them.
 */
import { expect, test } from "vitest";
import { unknownCountry } from "#services/records";
import { maskText } from "./mask";
import { freeMask, telephoneMask, typedNumber, withoutDialCode } from "./telephoneMask";

const usual = { defaultMask: freeMask(10, false) };
const russia = { ...unknownCountry, dialCode: 7, phoneFormat: "+. (...) ...-..-.." };
const ukraine = { ...unknownCountry, dialCode: 380, phoneFormat: "+... (..) ...-..-.." };

// The owner's mask is used only where there is no country. A country without a format falls
// through to the default mask, whose blank places leave just the plus sign.
test.each([
  ["a country's format with its dial code", { ...usual, country: russia }, "+7 (___) ___-__-__"],
  ["a plus sign and ten places", { ...usual, country: null }, "+"],
  ["no plus sign when only digits are wanted", { defaultMask: freeMask(12, true), country: null }, ""],
  ["no format known", { ...usual, country: unknownCountry }, "+"],
  ["the owner's mask", { ...usual, country: null, mask: "__-__" }, "__-__"],
])("an empty telephone input shows %s", (_, options, shown) => {
  expect(maskText({ ...telephoneMask(options), alwaysShowMask: true }, "")).toBe(shown);
});

test("a number moves to another country without the old dial code", () => {
  const mask = telephoneMask({ ...usual, country: ukraine });
  // The nine digits behind the 7 are regrouped: 967 123 45 6 fills the nine places of the other
  // format as 96 712 34 56. The open place at the end counts for nothing.
  expect(maskText(mask, withoutDialCode("+7 (967) 123-45-6_", russia))).toBe("+380 (96) 712-34-56");
  expect(withoutDialCode("+7", russia)).toBe("");
});

// Signs between digits stay, so a half-typed number ends right behind its last digit, as in "+380
// (9". Without a country the mask has no dial code, and +38 is taken as typed.
test.each([
  ["+380 (96) 712-34-5_", ukraine, "+380 (96) 712-34-5"],
  ["+380 (9_) ___-__-__", ukraine, "+380 (9"],
  ["+380 (__) ___-__-__", ukraine, ""],
  ["+38", null, "+38"],
  ["+", null, ""],
])("the owner of %j holds what is typed, and no dial code alone", (text, country, number) => {
  expect(typedNumber(text, telephoneMask({ ...usual, country }))).toBe(number);
});
