/*
 * Follows a masked field from the value its owner gives, through edits, to the text it shows. An
 * entry is first made by readHeld; editEntry then takes the former entry and the text as the
 * browser left it, and returns a new entry with a caret. Both need a reader for the same mask,
 * which the tests build from readMasked. Results are compared as shown text, so an entry's prefix
 * is checked through its effect on later keys.
 */
import { expect, test } from "vitest";
import { type Entry, editEntry, endOfEntry, type Mask, readHeld, readMasked, showEntry } from "./mask";

/**
 * The 7 is the mask's own, before ten places. No maskChar is given, so open places show the
 * default "_".
 */
const phone: Mask = { mask: "+7 (___) ___-__-__", formatChars: { _: "[0-9]" }, alwaysShowMask: true };
/**
 * With an empty maskChar the text is cut at the first open place, which leaves "+" when nothing is
 * typed.
 */
const freePhone: Mask = {
  mask: "+__________",
  maskChar: "",
  formatChars: { _: "[0-9]" },
  alwaysShowMask: true,
};
const account: Mask = { mask: "??.. ....", formatChars: { ".": "[0-9]", "?": "[A-Za-z]" } };
/**
 * The mask's own 0 stands between places, so a written-out code has eleven characters for ten
 * places.
 */
const branch: Mask = { mask: "????0......", formatChars: { ".": "[0-9]", "?": "[A-Za-z]" } };

const hold = (mask: Mask, text: string) => readHeld(mask, (typed) => readMasked(mask, typed), text);

// A leading 7 is read by length. "7771234567" fits the ten places as it is, so its 7 stays a typed
// digit; "79161234567" is one too long, so its 7 is taken as the mask's own. Values that can't be
// typed, through hidden parts or a surplus digit, are shown unchanged.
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
  [{ mask: "FI99 9999" }, "FI211234", "FI21 1234"],
  // A server may hide a part of what it gives back.
  [{ mask: "9999 9999 9999" }, "XXXX XXXX 2346", "XXXX XXXX 2346"],
  [{ mask: "999-999-999" }, "***-***-782", "***-***-782"],
  [{ mask: "9999 9999" }, "123456789", "123456789"],
])("%j shows %j as %j", (mask, value, text) => {
  expect(showEntry(hold(mask, value))).toBe(text);
});

/** Edits a text as an input element does; "|" is the caret, "[" and "]" enclose a selection. */
function edit(mask: Mask, shown: string, key: string): string {
  const text = shown.replace(/[|[\]]/g, "");
  // Nothing was removed before the first marker, so its index also holds in the cleaned text. For
  // the end, the "[" in front has to be subtracted.
  let start = shown.search(/[|[]/);
  let end = shown.includes("]") ? shown.indexOf("]") - 1 : start;
  // With a bare caret these keys remove one neighbour; with a selection, just the selection.
  if (key === "Backspace" && start === end) start--;
  if (key === "Delete" && start === end) end++;
  const typed = key === "Backspace" || key === "Delete" ? "" : key;
  // The text still has the open places in it, as in a browser: typing 6 at "+7 (91|_)" hands over
  // "+7 (916_)", and editEntry has to find what was added.
  const { entry, caret } = editEntry(hold(mask, text), (entered) => readMasked(mask, entered), {
    text: text.slice(0, start) + typed + text.slice(end),
    caret: start + typed.length,
    data: typed,
    deletesForward: key === "Delete",
  });
  const after = showEntry(entry);
  return `${after.slice(0, caret)}|${after.slice(caret)}`;
}

// Characters move between places, not between positions in the text: a 0 typed at "(9|12) 3" turns
// 9, 1, 2, 3 into 9, 0, 1, 2, 3, shown as "(901) 23". A gap closes only if everything behind it
// fits its new place. Under the account mask the 8 can't stand where a letter belongs, so the gap
// stays open.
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
  ["… nor what would push its own digits on", branch, "SBIN0001234|", "5", "SBIN0001234|"],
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

const digits = { ".": "[0-9]" };

// The mask's own letters and digits may be typed or left out. Under "../20.." there are four
// places: "1229" fills them directly, while "12/2029" has six digits, from which the 20 behind the
// first two is taken out, leaving the same 1229.
test.each<[Mask, string, string]>([
  [{ mask: "01...-......", formatChars: digits }, "01712345678", "01712-345678"],
  [{ mask: "01...-......", formatChars: digits }, "712 345 678", "01712-345678"],
  [{ mask: "5060 .... .... ....", formatChars: digits }, "5060 1234 5678 9012", "5060 1234 5678 9012"],
  [{ mask: "77-....-....", formatChars: digits }, "7712345678", "77-1234-5678"],
  [{ mask: "TR.. ....", formatChars: digits }, "TR12 3456", "TR12 3456"],
  [{ mask: "TR.. ....", formatChars: digits }, "t123456", "TR12 3456"],
  [branch, "SBIN0001234", "SBIN0001234"],
  [{ mask: "../20..", formatChars: digits }, "12/2029", "12/2029"],
  [{ mask: "../20..", formatChars: digits }, "1229", "12/2029"],
  [{ mask: "../../20..", formatChars: digits }, "20/05/2028", "20/05/2028"],
  [{ mask: "../../20..", formatChars: digits }, "05/20/2028", "05/20/2028"],
  // Phones write a small letter behind a capital.
  [{ mask: "NN ____", formatChars: { N: "[A-Z]", _: "[0-9]" } }, "Rx1234", "RX 1234"],
  [{ mask: "9999 9999 9999" }, "123456789012345", "1234 5678 9012"],
])("under %j, %j stands as %j, typed, pasted or written over what was hidden", (mask, entered, text) => {
  // Inserts each part where typing would go on, and feeds the resulting entry to the next part.
  const enter = (former: Entry, parts: string[]) =>
    parts.reduce((entry, data) => {
      const before = showEntry(entry);
      const caret = endOfEntry(entry);
      const edited = {
        text: before.slice(0, caret) + data + before.slice(caret),
        caret: caret + data.length,
        data,
      };
      return editEntry(entry, (typed) => readMasked(mask, typed), edited).entry;
    }, former);
  // "****" fits none of these masks, so it is held as it came, and the first key that is accepted
  // replaces it.
  const [empty, hidden] = [hold(mask, ""), hold(mask, "****")];
  // Spreading the text gives one edit per character; the list with the whole text is a single
  // paste.
  const entries = [enter(empty, [...entered]), enter(empty, [entered]), enter(hidden, [...entered])];
  expect(entries.map(showEntry)).toEqual([text, text, text]);
});

test("a place for any character shows only what was typed", () => {
  // The first place would take even a "_" or a hyphen, so the mask's own characters must not be
  // read back as typed ones.
  const mask = { mask: "*9a-1", formatChars: { "*": ".", "9": "[0-9]", a: "[a-z]" } };
  const change = (entry: Entry, text: string, caret = text.length) =>
    editEntry(entry, (typed) => readMasked(mask, typed), { text, caret }).entry;
  const whole = change(hold(mask, ""), "x2b1");
  // Removing the x leaves 2 and b. The 2 could move to the first place, but b can't stand in the
  // digit place, so both stay and the first place opens.
  expect([whole, change(whole, "2b-1", 0)].map(showEntry)).toEqual(["x2b-1", "_2b-1"]);
});

test("a suggestion that the browser fills in replaces everything, wherever the caret is", () => {
  // The two ends of the twelve characters. No data is passed, so the change has to be recognised
  // from the texts alone.
  for (const caret of [0, 12]) {
    const filledIn = { text: "+79161234567", caret };
    const { entry } = editEntry(
      hold(phone, "+7 (495) ___-__-__"),
      (typed) => readMasked(phone, typed),
      filledIn,
    );
    expect(showEntry(entry)).toBe("+7 (916) 123-45-67");
  }
});
