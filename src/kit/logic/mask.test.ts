import { expect, test } from "vitest";
import { editMaskedText, type Mask, maskText } from "./mask";

const phone: Mask = { mask: "+7 (___) ___-__-__", formatChars: { _: "[0-9]" }, alwaysShowMask: true };
const freePhone: Mask = {
  mask: "+__________",
  maskChar: "",
  formatChars: { _: "[0-9]" },
  alwaysShowMask: true,
};
const account: Mask = { mask: "??.. ....", formatChars: { ".": "[0-9]", "?": "[A-Za-z]" } };

test.each<[Mask, string, string]>([
  [phone, "", "+7 (___) ___-__-__"],
  [phone, "9161234567", "+7 (916) 123-45-67"],
  [phone, "79161234567", "+7 (916) 123-45-67"],
  [phone, "7771234567", "+7 (777) 123-45-67"],
  [phone, "+7 (916) 1__-__-__", "+7 (916) 1__-__-__"],
  [freePhone, "", "+"],
  [freePhone, "+380671", "+380671"],
  [account, "", ""],
  [account, "DE893704", "DE89 3704"],
  [{ mask: "99/99/9999" }, "23112015", "23/11/2015"],
  [{ mask: "__-__" }, "a1", "a1-__"],
])("%j shows %j as %j", (mask, value, text) => {
  expect(maskText(mask, value)).toBe(text);
});

/** Edits a text as an input element does; "|" is the caret, "[" and "]" enclose a selection. */
function edit(mask: Mask, shown: string, key: string): string {
  const text = shown.replace(/[|[\]]/g, "");
  let start = shown.search(/[|[]/);
  let end = shown.includes("]") ? shown.indexOf("]") - 1 : start;
  if (key === "Backspace" && start === end) start--;
  if (key === "Delete" && start === end) end++;
  const typed = key === "Backspace" || key === "Delete" ? "" : key;
  const result = editMaskedText(mask, text, {
    text: text.slice(0, start) + typed + text.slice(end),
    caret: start + typed.length,
    deletesForward: key === "Delete",
  });
  return `${result.text.slice(0, result.caret)}|${result.text.slice(result.caret)}`;
}

test.each<[string, Mask, string, string, string]>([
  ["typing moves over fixed characters", phone, "+7 (91|_) ___-__-__", "6", "+7 (916) |___-__-__"],
  [
    "typing anywhere in an empty mask starts at its first place",
    phone,
    "+7 (___) ___-_|_-__",
    "9",
    "+7 (9|__) ___-__-__",
  ],
  ["typing in the middle moves the rest up", phone, "+7 (9|12) 3__-__-__", "0", "+7 (90|1) 23_-__-__"],
  ["a full mask takes nothing more", phone, "+7 (9|16) 123-45-67", "0", "+7 (9|16) 123-45-67"],
  ["a refused character leaves the caret", phone, "+7 (9|__) ___-__-__", "x", "+7 (9|__) ___-__-__"],
  ["deleting in the middle closes the gap", phone, "+7 (916|) 123-45-67", "Backspace", "+7 (91|1) 234-56-7_"],
  [
    "deleting steps back over fixed characters",
    phone,
    "+7 (916) |123-45-67",
    "Backspace",
    "+7 (91|1) 234-56-7_",
  ],
  ["the Delete key steps forward over them", phone, "+7 (916|) 123-45-67", "Delete", "+7 (916) |234-56-7_"],
  ["the mask's own beginning stays", phone, "+7 (|916) ___-__-__", "Backspace", "+7 (|916) ___-__-__"],
  ["deleting a selection", phone, "+7 (9[16) 12]3-45-67", "Backspace", "+7 (9|34) 567-__-__"],
  [
    "pasting a whole number over everything",
    phone,
    "[+7 (916) 123-45-67]",
    "+7 495 765-43-21",
    "+7 (495) 765-43-21|",
  ],
  ["pasting into the middle", phone, "+7 (9|1_) ___-__-__", "44-55", "+7 (944) 55|1-__-__"],
  ["without placeholders the text ends after the last digit", freePhone, "+38|", "0", "+380|"],
  ["… and shrinks again", freePhone, "+3|", "Backspace", "+|"],
  ["other kinds of places keep what they hold", account, "DE|89 3704", "Backspace", "D|_89 3704"],
  ["… and the gap is filled again", account, "D|_89 3704", "E", "DE|89 3704"],
  ["an emptied mask disappears", account, "D|___ ____", "Backspace", "|"],
])("%s", (_, mask, before, key, after) => {
  expect(edit(mask, before, key)).toBe(after);
});

test("a suggestion that the browser fills in replaces everything, wherever the caret is", () => {
  const filledIn = { text: "+79161234567", caret: 0 };
  expect(editMaskedText(phone, "+7 (495) ___-__-__", filledIn)).toEqual({
    text: "+7 (916) 123-45-67",
    caret: 18,
  });
});
