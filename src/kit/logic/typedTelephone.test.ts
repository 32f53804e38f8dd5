/*
 * Tests the reading, moving and writing of telephone numbers through a small model of an input
 * element. A Field holds an entry and a caret; every key or paste becomes the text that an input
 * would then have, and editEntry reads it again with readTelephone under the field's mask. A
 * change of country goes through moveTelephone, and writeTelephone gives what the owner receives.
 * The tables name their masks by key, while two further tests build a mask for each country that
 * libphonenumber-js knows and take its example numbers as the measure.
 */
import { mapValues } from "es-toolkit";
import { getCountries, getExampleNumber, parsePhoneNumberFromString } from "libphonenumber-js/max";
import examples from "libphonenumber-js/mobile/examples";
import { expect, test } from "vitest";
import { unknownCountry } from "#services/records";
import { type EditedText, type Entry, editEntry, endOfEntry, showEntry } from "./mask";
import {
  moveTelephone,
  readTelephone,
  type TelephoneMask,
  telephoneMask,
  writeTelephone,
} from "./typedTelephone";

/**
 * A plus sign and 15 places, as many digits as a whole number may have. As it is only a default
 * mask, its open places show nothing.
 */
const usual = { country: null, defaultMask: "+".padEnd(16, "_"), alwaysShowMask: true };
/**
 * The dots of a format are places, and the dial code takes the first of them: 49 with "+.. ...
 * ........" starts as "+49" and leaves eleven. A digit in the format stands there already, as the
 * 9 in "+. (9..)" does, which makes the start "+79".
 */
const maskOf = (dialCode: number, phoneFormat: string) =>
  telephoneMask({ ...usual, country: { ...unknownCountry, dialCode, phoneFormat } });

/**
 * A mask given as mask counts as its owner's, one from maskOf as a country's. This matters for
 * numbers that don't fit: "8 812 123-45-67" ends with an open place under the owner's "+7 (9__)
 * ___-__-__", but without one under the country's "+. (9..) ...-..-..".
 */
const masks = {
  none: telephoneMask(usual),
  "only digits": telephoneMask({ ...usual, defaultMask: "_".repeat(15) }),
  "its owner's mask": telephoneMask({ ...usual, mask: "+__-__-_________" }),
  "a mask without a plus sign": telephoneMask({ ...usual, mask: "8 (___) ___-__-__" }),
  "its owner's mask for mobile numbers": telephoneMask({ ...usual, mask: "+7 (9__) ___-__-__" }),
  "its owner's mask for mobile numbers in Argentina": telephoneMask({ ...usual, mask: "+54 9 ___ ___-____" }),
  "its owner's mask for mobile numbers in Spain": telephoneMask({ ...usual, mask: "+34 6__ ___ ___" }),
  "a mask of mobile money": telephoneMask({ ...usual, mask: "01___-______" }),
  "a mask without a beginning": telephoneMask({ ...usual, mask: "____ ___ ____" }),
  "a country's format for mobile numbers": maskOf(7, "+. (9..) ...-..-.."),
  "a country without a format": telephoneMask({ ...usual, defaultMask: "+34__________" }),
  "Benin, in the format of before 2024": maskOf(229, "+... .. .. .. .."),
  Belarus: maskOf(375, "+... .. ...-..-.."),
  "Dominican Republic": maskOf(1809, "+.-...-...-...."),
  Germany: maskOf(49, "+.. ... ........"),
  Hungary: maskOf(36, "+.. .. ... ...."),
  Italy: maskOf(39, "+.. ... ... ...."),
  Russia: maskOf(7, "+. (...) ...-..-.."),
  Rwanda: maskOf(250, "+... ... ... ..."),
  Switzerland: maskOf(41, "+.. .. ... .. .."),
  "United Kingdom": maskOf(44, "+.. .... ......"),
  "United States": maskOf(1, "+. (...) ...-...."),
};

/** Edits a number as an input element does. */
class Field {
  /**
   * Reads this.mask, which the constructor's parameter sets, and the caret below is found from
   * this entry, so the three depend on that order.
   */
  entry = readTelephone(this.mask, "")!;
  caret = endOfEntry(this.entry);
  /** Before the country has changed. */
  typed?: Entry;

  constructor(public mask: TelephoneMask) {}

  get text() {
    return showEntry(this.entry);
  }

  /**
   * Takes the whole text as it stands after the edit. Without data nothing tells what was
   * inserted, as when a browser fills the field in. The reader looks up this.mask at each edit, so
   * after choose it follows the new country.
   */
  edit(text: string, caret = text.length, data?: string): this {
    const edited: EditedText = { text, caret, data };
    return Object.assign(
      this,
      editEntry(this.entry, (typed) => readTelephone(this.mask, typed), edited),
    );
  }

  /**
   * In "abcd", replace(1, 2, "x") gives "axcd" with the caret at 2, behind what was added. A
   * deletion adds an empty text.
   */
  replace(start: number, end: number, added: string): this {
    return this.edit(this.text.slice(0, start) + added + this.text.slice(end), start + added.length, added);
  }

  /** The Tab key selects all that the mask shows. */
  replaceAll(added: string): this {
    return this.replace(0, this.text.length, added);
  }

  /** "←" moves the caret, "⌫" deletes before it. */
  type(keys: string): this {
    // Each key is an edit of its own, made in the text that the mask shows after the key before.
    // "←" steps over signs, too: in "+7 (916) 123-45-67" six steps from the end pass 67, 45 and
    // two hyphens, so that "⌫" deletes the 3.
    for (const key of keys) {
      if (key === "←") this.caret--;
      else if (key === "⌫") this.replace(this.caret - 1, this.caret, "");
      else this.replace(this.caret, this.caret, key);
    }
    return this;
  }

  choose(country: keyof typeof masks): this {
    const mask = masks[country];
    // Kept from the first choice on, so that countries passed on the way leave no trace: "07700
    // 900555" becomes "+417700900555" in Switzerland, but Germany then reads the 0 again and shows
    // "+49 770 0900555_". A mask without a dial code takes the current entry instead. Edits don't
    // renew this, so no test types between two choices.
    this.typed ??= this.entry;
    const entry = moveTelephone(mask.dialCode ? this.typed : this.entry, mask);
    return Object.assign(this, { mask, entry, caret: endOfEntry(entry) });
  }
}

/**
 * One number for masks in which +7 and a 9 stand already: typed behind the 9, with it, and with 8,
 * 7 or +7 before it.
 */
const mobileNumber = [
  "03 123-45-67",
  "903 123-45-67",
  "8 903 123-45-67",
  "7 903 123-45-67",
  "+7 903 123-45-67",
];

// How many digits there are decides between readings. Behind "+7 (9" there are nine places:
// "931234567" fills them and becomes 993 123-45-67, while "9931234567" has one digit too many, so
// its first 9 is taken for the given one. Under "none" no country tells that a 0 is a prefix, so
// "07700 900555" keeps it.
test.each<[keyof typeof masks, string[], string]>([
  [
    "Germany",
    [
      "+49 151 12345678",
      "+4915112345678",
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
  ["only digits", ["0049 151", "0049151"], "0049151"],
  ["its owner's mask", ["+55 11 98765 4321", "5511987654321"], "+55-11-987654321"],
  ["a mask without a plus sign", ["916 123-45-67", "8 916 123-45-67"], "8 (916) 123-45-67"],
  ["a mask without a plus sign", ["7 916 123-45-67"], "79161234567"],
  ["its owner's mask for mobile numbers", mobileNumber, "+7 (903) 123-45-67"],
  ["its owner's mask for mobile numbers", ["931234567", "9931234567"], "+7 (993) 123-45-67"],
  ["its owner's mask for mobile numbers", ["8 812 123-45-67"], "+78121234567_"],
  ["its owner's mask for mobile numbers", ["+44 7700 900555"], "+447700900555"],
  ["its owner's mask for mobile numbers in Argentina", ["0351 1234567", "351 1234567"], "+54 9 351 123-4567"],
  ["its owner's mask for mobile numbers in Spain", ["00123456", "0034 600 12 34 56"], "+34 600 123 456"],
  ["a mask of mobile money", ["01712345678", "712345678"], "01712-345678"],
  ["a mask of mobile money", ["+880 1712 345678", "00880 1712 345678"], "+8801712345678"],
  ["a mask of mobile money", ["880 1712 345678"], "8801712345678"],
  ["a mask without a beginning", ["+880 1712 345678"], "+8801712345678"],
  ["a country's format for mobile numbers", mobileNumber, "+7 (903) 123-45-67"],
  ["a country's format for mobile numbers", ["8 812 123-45-67", "+7 812 123-45-67"], "+78121234567"],
  [
    "Dominican Republic",
    ["809 555 1234", "555 1234", "1 809 555 1234", "+1 809 555 1234"],
    "+1-809-555-1234",
  ],
  ["Dominican Republic", ["829 555 1234", "1 829 555 1234", "+1 829 555 1234"], "+18295551234"],
  [
    "a country without a format",
    ["612 345 678", "34 612 345 678", "+34 612 345 678", "0034 612 345 678"],
    "+34612345678",
  ],
  // Numbers grow longer than their country's format.
  ["United Kingdom", ["07700 9005556"], "+4477009005556"],
])("under %s, %j stands as %s, typed, pasted or filled in", (country, entries, number) => {
  for (const entry of entries) {
    // A new field for each way, because edits change the field they are made in.
    const field = () => new Field(masks[country]);
    const { caret, text } = field();
    // The caret of an empty field stands where its digits go, and text.length lies behind all that
    // the mask shows; a paste at either has to give the same. Digits typed beforehand must not
    // show up in the result. The last two ways pass no data, and a suggestion also leaves the
    // caret at 0.
    const shown = {
      typed: field().type(entry),
      typedOverAll: field().replaceAll(entry[0]!).type(entry.slice(1)),
      pasted: field().replace(caret, caret, entry),
      pastedBehind: field().replace(text.length, text.length, entry),
      pastedOverAll: field().type("0123").replaceAll(entry),
      filledIn: field().type("0123").edit(entry),
      suggested: field().type("1").edit(entry, 0),
    };
    // The entry stands on both sides only so that a failure names it, and all ways are compared at
    // once.
    expect([entry, mapValues(shown, ({ text }) => text)]).toEqual([entry, mapValues(shown, () => number)]);
  }
});

/**
 * These masks have no signs between digits and exactly as many places as the example has digits,
 * so a prefix that is kept by mistake doesn't fit.
 */
const everyCountry = getCountries().map((country) => {
  const example = getExampleNumber(country, examples)!;
  const mask = maskOf(Number(example.countryCallingCode), "+".padEnd(example.number.length, "."));
  return { country, example, mask };
});

test("the number of every country is understood in each way of writing it", () => {
  const numberOf = (entry: Entry) => showEntry(entry).replace(/[^\d+]/g, "");
  const misread = everyCountry.flatMap(({ country, example, mask }) => {
    const { number, nationalNumber, countryCallingCode } = example;
    // Only those ways count that the library itself reads as the same number. So every digit can
    // be tried as a prefix below without a list of which country dials what.
    const isSame = (way: string) => parsePhoneNumberFromString(way, country)?.number === number;
    const dialledAtHome = [..."0123456789"].map((prefix) => prefix + nationalNumber);
    const ways = [
      number,
      number.replace("+", "00"),
      number.slice(1),
      nationalNumber,
      example.formatNational(),
      ...[...dialledAtHome, `+${countryCallingCode} (0)${nationalNumber}`].filter(isSame),
    ];
    return ways.filter((way) => numberOf(new Field(mask).type(way).entry) !== number);
  });
  // Argentina's mobile numbers change more than their beginning. Behind +692, the dial code of the Marshall Islands, a 1
  // is no prefix: numbers in Réunion begin like that, too.
  expect(misread).toEqual(["011 15-2345-6789", "12351234"]);
});

// Puts a 0 in second place, moves the caret behind the first digit, deletes that and types it
// again. In between the number begins with 0, and if this were dropped as a prefix for calls at
// home, the text would not come back the same.
test("the first digit of every country's number can be corrected, also before a 0", () => {
  const changed = everyCountry.filter(({ example, mask }) => {
    const [first, , ...rest] = example.nationalNumber;
    const field = new Field(mask).type(`+${example.countryCallingCode}${first}0${rest.join("")}`);
    // Taken before the next keys, since text is worked out anew from the entry at each access.
    const { text } = field;
    return field.type(`${"←".repeat(rest.length + 1)}⌫${first}`).text !== text;
  });
  expect(changed.map(({ country }) => country)).toEqual([]);
});

// Every edit reads anew what was typed, so a wrong reading goes away with the digit that caused
// it. Italy has ten places: "39212345677" has eleven digits and passes for dial code 39 with nine
// behind it, but after "⌫" the ten that are left are a number beginning with 392 again.
test.each<[string, keyof typeof masks, string, string]>([
  ["a slip at the end", "Germany", "0151 12345678⌫⌫99", "+49 151 12345699"],
  ["a slip at the end of a whole number", "Germany", "4915112345678⌫⌫99", "+49 151 12345699"],
  ["a slip in the middle", "Russia", "8 916 123-45-67←←←←←←⌫0", "+7 (916) 120-45-67"],
  ["a last digit that is taken back", "Russia", "8 916 123-45-67⌫", "+7 (916) 123-45-6_"],
  ["a digit too many, which looks like a dial code", "Italy", "392 123 45677⌫", "+39 392 123 4567"],
  ["… or makes a 0 look like that of calls at home", "Italy", "06 1234 56788⌫", "+39 061 234 5678"],
  ["… behind a whole number", "Italy", "+39 06 1234 56788⌫", "+39 061 234 5678"],
  ["… or for a mask without a plus sign", "a mask of mobile money", "01712 3456788⌫", "01712-345678"],
  ["a 0 that loses what stood before it", "Germany", "1012345678←←←←←←←←←←⌫", "+49 012 345678__"],
  ["… and gets another digit there", "Germany", "1012345678←←←←←←←←←←⌫3", "+49 301 2345678_"],
  [
    "a slip in a number from its start",
    "a country's format for mobile numbers",
    "9031294567←←←←←⌫3",
    "+7 (903) 123-45-67",
  ],
  [
    "a digit too many behind those that are given",
    "a country's format for mobile numbers",
    "0312345678⌫",
    "+7 (903) 123-45-67",
  ],
  ["a slip within the 00 before a dial code", "Germany", "02⌫049 151 23456789", "+49 151 23456789"],
  ["another dial code", "Germany", "+49⌫+48 5", "+485"],
  ["an entry that is taken back", "Germany", "01⌫⌫0151", "+49 151 ________"],
  ["a 0 alone, so that nobody presses it twice", "Germany", "0", "+49 0__ ________"],
  ["a plus sign behind the first digits", "Germany", "015+1", "+49 151 ________"],
  [
    "two digits more than a former format has",
    "Benin, in the format of before 2024",
    "01 97 12 34 56",
    "+2290197123456",
  ],
  ["more digits than any number has", "none", "+1234567890123456", "+123456789012345"],
  ["… where only digits are wanted", "only digits", "1234567890123456", "123456789012345"],
  ["… for a mask without a plus sign", "a mask of mobile money", "88017123456789012⌫", "88017123456789"],
  ["more digits than its owner's mask has places", "its owner's mask", "55119876543210", "+55-11-987654321"],
  [
    "… which a place left open shows",
    "its owner's mask for mobile numbers",
    "+7 903 123 45 678",
    "+790312345678_",
  ],
])("%s", (_, country, keys, text) => {
  expect(new Field(masks[country]).type(keys).text).toBe(text);
});

// The moves of a row follow each other in one field. In "0151 23456789" the United States take 0
// for a prefix and 1 for the dial code, which leaves 512 345-6789; back in Germany the number is
// whole again, as it is read from what was typed there.
test.each<[string, keyof typeof masks, string, [keyof typeof masks, string][]]>([
  [
    "is typed as at home",
    "United Kingdom",
    "07700 900555",
    [
      ["Switzerland", "+417700900555"],
      ["none", "+417700900555"],
      ["Germany", "+49 770 0900555_"],
      ["United Kingdom", "+44 7700 900555"],
    ],
  ],
  [
    "is typed as at home, but begins like a whole one from elsewhere",
    "Germany",
    "0151 23456789",
    [
      ["United States", "+1 (512) 345-6789"],
      ["Germany", "+49 151 23456789"],
    ],
  ],
  [
    "goes on behind first digits that are given",
    "a country's format for mobile numbers",
    "03 123-45-67",
    [
      ["Germany", "+79031234567"],
      ["a country's format for mobile numbers", "+7 (903) 123-45-67"],
    ],
  ],
  ["begins with its dial code", "Germany", "4915112345678", [["Switzerland", "+4915112345678"]]],
  ["begins with its dial code behind a plus sign", "Germany", "+49151", [["Switzerland", "+49151"]]],
  [
    "was typed before a country was chosen",
    "none",
    "4915112345678",
    [
      ["Switzerland", "+4915112345678"],
      ["Germany", "+49 151 12345678"],
    ],
  ],
  ["… as at home", "none", "07700 900555", [["United Kingdom", "+44 7700 900555"]]],
  ["… as a whole one", "none", "8801712345678", [["Rwanda", "+8801712345678"]]],
  ["… as a whole one without a plus sign", "only digits", "8801712345678", [["Rwanda", "+8801712345678"]]],
])("on a change of country a number that %s goes where it belongs", (_, country, typed, moves) => {
  const field = new Field(masks[country]).type(typed);
  expect(moves.map(([next]) => [next, field.choose(next).text])).toEqual(moves);
});

// Here the keys follow after the change. The "+49" or "+" of the former mask must not get in front
// of them.
test.each<[string, keyof typeof masks, string, keyof typeof masks, string, string]>([
  ["the dial code of the former country", "Germany", "", "none", "+44 7700 900555", "+447700900555"],
  ["a plus sign", "none", "+", "Germany", "0151 12345678", "+49 151 12345678"],
])("%s that shows no more begins no number", (_, former, typed, next, keys, number) => {
  expect(new Field(masks[former]).type(typed).choose(next).type(keys).text).toBe(number);
});

// Open places are cut off while the entry still has the field's mask. A number that doesn't fit
// has a mask of its own, and its open place stays: "+790312345678_" shows the owner that it isn't
// complete. "903 123 45" has only eight digits for nine places, so it is read behind the given 9.
test.each([
  ["0151 1234", "Germany", "+49 151 1234"],
  ["8", "a mask without a plus sign", "8 (8"],
  ["903 123 45", "its owner's mask for mobile numbers", "+7 (990) 312-34-5"],
  ["+7 903 123 45 678", "its owner's mask for mobile numbers", "+790312345678_"],
  ["", "a mask without a plus sign", ""],
  ["+49", "Germany", ""],
  ["+4", "Germany", "+4"],
  ["+", "none", ""],
  ["+", "a mask of mobile money", ""],
  ["+35", "its owner's mask for mobile numbers", "+35_"],
] as const)("the owner of %j holds what is typed, and no dial code alone", (typed, country, number) => {
  const { entry, mask } = new Field(masks[country]).type(typed);
  expect(writeTelephone(entry, mask)).toBe(number);
});
