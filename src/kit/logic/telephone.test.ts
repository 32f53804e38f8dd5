/*
 * Enters telephone numbers into a simulated input, by single keys or as one paste, and compares
 * the text that stands there afterwards. Each edit hands the former entry and the changed text
 * with its caret to editTelephone, and the result is the starting point of the next edit. The
 * cases cover national and international ways of writing, corrections in the middle, numbers of
 * other countries and the reading back of what was typed.
 */
import { getCountries, getExampleNumber } from "libphonenumber-js/max";
import examples from "libphonenumber-js/mobile/examples";
import { expect, test } from "vitest";
import { unknownCountry } from "#services/records";
import { type Mask, maskText } from "./mask";
import { freeMask, telephoneMask, typedNumber } from "./telephoneMask";
import { editTelephone, readTelephone, type TelephoneEntry } from "./typedTelephone";

const defaultMask = freeMask(15, false);
/**
 * The open places are always shown, so expected texts contain a mask character for each missing
 * digit, as in "+49 151 ________".
 */
const maskOf = (dialCode: number, phoneFormat: string): Mask => ({
  ...telephoneMask({ country: { ...unknownCountry, dialCode, phoneFormat }, defaultMask }),
  alwaysShowMask: true,
});

/**
 * Without a country the free mask applies, whose open places show nothing; an empty input there is
 * a lone plus sign.
 */
const masks = {
  none: { ...telephoneMask({ country: null, defaultMask }), alwaysShowMask: true },
  Belarus: maskOf(375, "+... .. ...-..-.."),
  Germany: maskOf(49, "+.. ... ........"),
  Hungary: maskOf(36, "+.. .. ... ...."),
  Italy: maskOf(39, "+.. ... ... ...."),
  Russia: maskOf(7, "+. (...) ...-..-.."),
  Rwanda: maskOf(250, "+... ... ... ..."),
  Switzerland: maskOf(41, "+.. .. ... .. .."),
  "United Kingdom": maskOf(44, "+.. .... ......"),
};

/** Edits a number as an input element does. */
class Field {
  /**
   * The entry has to be carried along from edit to edit, because the visible text doesn't tell
   * everything: a leading 0 typed under Germany is not seen in it.
   */
  entry: TelephoneEntry;
  text: string;
  caret: number;

  /**
   * The caret starts at the very end, behind any open places, so typing has to work from there
   * too.
   */
  constructor(private readonly mask: Mask) {
    this.entry = readTelephone("", mask);
    this.text = maskText(mask, "");
    this.caret = this.text.length;
  }

  /**
   * Builds the text as a browser would leave it before any masking, with the caret behind what was
   * added. The result is copied onto the field, which makes calls chainable; 15 matches the number
   * of places in the default mask.
   */
  replace(start: number, end: number, added: string): this {
    const text = this.text.slice(0, start) + added + this.text.slice(end);
    return Object.assign(
      this,
      editTelephone(this.entry, this.mask, 15, { text, caret: start + added.length }),
    );
  }

  /** "←" moves the caret, "⌫" deletes before it. */
  type(keys: string): this {
    // Each key is an edit of its own, so later keys meet the text as it was masked after the
    // earlier ones. Caret moves change no text and skip no separators: each one passes a single
    // character.
    for (const key of keys) {
      if (key === "←") this.caret--;
      else if (key === "⌫") this.replace(this.caret - 1, this.caret, "");
      else this.replace(this.caret, this.caret, key);
    }
    return this;
  }
}

// What stands before a national number depends on the country: the 0 goes in Germany, 8 or 8 0 in
// Belarus and 06 in Hungary, while Italy's 0 belongs to the number and stays. A number of another
// country, or one with more digits than the format has places, is shown as a plus sign and bare
// digits.
test.each<[keyof typeof masks, string[], string]>([
  [
    "Germany",
    [
      "+49 151 12345678",
      "0049 151 12345678",
      "0151 12345678",
      "151/12345678",
      "+49 (0)151 12345678",
      "4915112345678",
    ],
    "+49 151 12345678",
  ],
  ["Italy", ["06 1234 5678", "+39 06 1234 5678"], "+39 061 234 5678"],
  ["Russia", ["8 916 123-45-67", "+7 916 123-45-67", "916 1234567"], "+7 (916) 123-45-67"],
  ["Belarus", ["8 029 491-19-11", "29 491-19-11"], "+375 29 491-19-11"],
  ["Hungary", ["06 20 123 4567", "+36 20 123 4567"], "+36 20 123 4567"],
  ["Rwanda", ["0788 123 456", "788123456"], "+250 788 123 456"],
  ["Switzerland", ["+44 7700 900555", "0044 7700 900555", "(+44) (0)7700 900555"], "+447700900555"],
  ["Switzerland", ["+39 06 1234 5678"], "+390612345678"],
  ["none", ["+44 7700 900555", "0044 7700 900555", "+44 (0)7700 900555"], "+447700900555"],
  ["none", ["07700 900555"], "+07700900555"],
  // Numbers grow longer than their country's format.
  ["United Kingdom", ["07700 9005556"], "+4477009005556"],
])("under %s, %j stands as %s, typed or pasted", (country, entries, number) => {
  for (const entry of entries) {
    const typed = new Field(masks[country]).type(entry);
    // The paste goes in front of the mask's own text, so the dial code and open places that follow
    // it must not end up in the number.
    const pasted = new Field(masks[country]).replace(0, 0, entry);
    expect([entry, typed.text, pasted.text]).toEqual([entry, number, number]);
  }
});

test("the number of every country is understood in each way of writing it", () => {
  // Failures are collected instead of asserted one by one, so a single comparison shows every
  // misread way of writing.
  const misread = getCountries().flatMap((country) => {
    const example = getExampleNumber(country, examples)!;
    const { number, nationalNumber, countryCallingCode } = example;
    // The format gets one dot per digit and no separators; +4915112345678 gives a plus sign and 13
    // dots, the first two for the dial code. Thus the example fills its mask exactly.
    const mask = maskOf(Number(countryCallingCode), "+".padEnd(number.length, "."));
    const ways = [
      number,
      number.replace("+", "00"),
      number.slice(1),
      nationalNumber,
      example.formatNational(),
    ];
    return ways.filter((way) => new Field(mask).type(way).entry.number !== number);
  });
  // Argentina's mobile numbers change more than their beginning.
  expect(misread).toEqual(["011 15-2345-6789"]);
});

// A 0 that becomes the first digit by deletion is kept, unlike one typed first. In 1012345678 ten
// steps back pass nine digits and a space, so the 1 is deleted and 012345678 remains; a 3 typed
// there gives 3012345678.
test.each<[string, keyof typeof masks, string, string]>([
  ["a slip at the end", "Germany", "0151 12345678⌫⌫99", "+49 151 12345699"],
  ["a slip at the end of a whole number", "Germany", "4915112345678⌫⌫99", "+49 151 12345699"],
  ["a slip in the middle", "Russia", "8 916 123-45-67←←←←←←⌫0", "+7 (916) 120-45-67"],
  ["a 0 that loses what stood before it", "Germany", "1012345678←←←←←←←←←←⌫", "+49 012 345678__"],
  ["… and gets another digit there", "Germany", "1012345678←←←←←←←←←←⌫3", "+49 301 2345678_"],
  ["another dial code", "Germany", "+49⌫+48 5", "+485"],
  ["an entry that is taken back", "Germany", "01⌫⌫0151", "+49 151 ________"],
  ["a plus sign behind the first digits", "Germany", "015+1", "+49 151 ________"],
  ["more digits than any number has", "none", "+1234567890123456", "+123456789012345"],
])("%s", (_, country, keys, text) => {
  expect(new Field(masks[country]).type(keys).text).toBe(text);
});

test("a number that is pasted over another one stands for itself", () => {
  const field = new Field(masks.Germany).type("0151 12345678");
  // The whole text is selected, dial code included, so nothing of the German number may colour how
  // the British one is read.
  expect(field.replace(0, field.text.length, "0044 7700 900555").text).toBe("+447700900555");
  // The 0 can't be seen.
  expect(new Field(masks.Germany).type("0").replace(4, 4, "0151 12345678").text).toBe("+49 151 12345678");
});

test.each([
  ["+49 151 1234____", "Germany", "+49 151 1234"],
  ["+49 ___ ________", "Germany", ""],
  ["+4", "Germany", "+4"],
  ["+", "none", ""],
] as const)("the owner of %j holds what is typed, and no dial code alone", (text, country, number) => {
  // Open places and signs behind the last digit are cut off from both text and mask. If the same
  // remains, as with +49, there is no number; +4 is less than the dial code and counts as typed.
  expect(typedNumber(text, masks[country])).toBe(number);
});
