import { getPhoneMask } from "#services/formats/phoneMask";
import type { CountryInfoData } from "#services/records";
import { caretAt, type EditedText, type Mask, maskEntry, splice } from "./mask";

export interface TelephoneMaskOptions {
  country: CountryInfoData | null;
  /** The mask for a country that isn't known, if the owner has one. */
  mask?: string;
  /** Serves where there is no other. Its places show nothing. */
  defaultMask: string;
  maskChar?: string;
  alwaysShowMask?: boolean;
}

/** What a field knows of the numbers that it expects, and how it shows them. */
export interface TelephoneMask extends Mask {
  /** "49"; empty where no country is known, and where numbers have no plus sign. */
  dialCode: string;
  /** The first digits behind it that stand there already: "9" where only mobile numbers are wanted. */
  given: string;
  /** All that stands there: "+499", or the plus sign alone. */
  start: string;
  /** How many digits are left to type. */
  places: number;
  /** Stands behind a number that doesn't fit. An owner's mask, unlike a country's, leaves it incomplete. */
  rest: string;
}

export function telephoneMask(options: TelephoneMaskOptions): TelephoneMask {
  const { country, defaultMask, maskChar = "_", alwaysShowMask } = options;
  const own = country ? getPhoneMask(country.phoneFormat, country.dialCode, maskChar) : options.mask;
  const mask = own || defaultMask;
  const [beginning = "", ...places] = mask.split(maskChar);
  const start = beginning.replace(/[^\d+]/g, "");
  // The dial codes of some countries have the first digits of their numbers, too: 1809.
  const [, dialCode = "", given = start.replace("+", "")] = wholeNumber.exec(start) ?? [];
  return {
    mask,
    maskChar: own ? maskChar : "",
    formatChars: { [maskChar]: "[0-9]" },
    alwaysShowMask,
    ...{ dialCode, given, start, places: places.length, rest: own && !country ? maskChar : "" },
  };
}

/** `code` and `digits` are the whole number; `prefix` and `digits` are what was typed since the field was empty. */
export interface TelephoneEntry {
  /** "+49", "+" before another dial code, "49", "0" as it is dialled at home, or nothing. */
  prefix: string;
  /** What stands in the mask already, its dial code alone, or "+" before another one. */
  code: string;
  digits: string;
  /** How it was typed, if the country has changed since. */
  typed?: TelephoneEntry;
}

/** Dialled before a number at home: a 0, and behind these dial codes something else. */
const homePrefixes: Record<string, string | undefined> = { 7: "8", 36: "06", 375: "80", 993: "8" };

/**
 * Behind these dial codes a number itself can begin like that: in Russia with Kazakhstan, Italy with the Vatican,
 * Burkina Faso, Ivory Coast, Benin, Gabon, Congo, Rwanda, San Marino and Tajikistan.
 */
const prefixesInNumbers = /^(7|39|22[569]|24[12]|250|378|992)$/;

const wholeNumber = /^\+([17]|(?:2[1-69]|3[578]|42|5[09]|6[7-9]|8[0578]|9[679])\d|[2-9]\d)(.*)/;

const homePrefixOf = (dialCode: string) => dialCode && (homePrefixes[dialCode] ?? "0");

function withoutPrefix(digits: string, dialCode: string): string {
  const prefix = homePrefixOf(dialCode);
  const isPrefix = digits !== prefix && digits.startsWith(prefix) && !prefixesInNumbers.test(dialCode);
  return isPrefix ? digits.slice(prefix.length) : digits;
}

/** What was typed, without signs. A whole number begins with a plus sign. */
const toDigits = (text: string) =>
  text
    .replace(/[^\d+]/g, "")
    .replace(/(?!^)\+/g, "")
    .replace(/^\+?00/, "+")
    // People write "+49 (0)151 …", too.
    .replace(wholeNumber, (_, dialCode, digits) => `+${dialCode}${withoutPrefix(digits, dialCode)}`);

/** Reads what was typed, pasted or filled in. */
export function readTelephone(text: string, mask: TelephoneMask): TelephoneEntry {
  const { dialCode, given, start, places } = mask;
  const typed = start.startsWith("+") ? toDigits(text) : text.replace(/\D/g, "");
  const enter = (code: string, digits: string) => ({
    prefix: typed.slice(0, typed.length - digits.length),
    code,
    digits,
  });

  if (typed.startsWith("+")) {
    const code = [start, `+${dialCode}`, "+"].find((code) => typed.startsWith(code))!;
    return enter(code, typed.slice(code.length));
  }
  // People go on behind what stands there …
  if (typed.length <= places) return enter(start, given ? typed : withoutPrefix(typed, dialCode));
  // … or write the number from its start, perhaps with the dial code.
  const home = homePrefixOf(dialCode);
  const length = given.length + places;
  const prefixes = `${home}(?=.{1,${length}}$)|(?:${home})?(${dialCode})|${home}`;
  const [, whole, digits] = new RegExp(`^(?:${prefixes})?${given}(.*)`).exec(typed) ?? [];
  if (whole) return { ...readTelephone(`+${whole}${given}${digits}`, mask), prefix: whole + given };
  if (digits !== undefined) return enter(start, digits);
  return readTelephone(text, { ...mask, given: "", start: `+${dialCode}`, places: length });
}

/** Reads a number of the operator's, who may hide a part of it: then it stands as it is until another is typed. */
export const readRecorded = (text: string, mask: TelephoneMask): TelephoneEntry =>
  /[^\d\s()+./_-]/.test(text) ? { prefix: "", code: text, digits: "" } : readTelephone(text, mask);

/** Whether the dial code was typed, too, or first digits behind it stood there already. */
const isWhole = ({ prefix, code }: TelephoneEntry) =>
  prefix ? code === `+${prefix}` : Boolean(wholeNumber.exec(code)?.[2]);

/**
 * What was typed as it is dialled at home is dialled in the new country then; any other number stays itself. Each change
 * begins with what was typed: chosen by keys, a list passes through countries that would read it in ways of their own.
 */
export function moveTelephone(entry: TelephoneEntry, mask: TelephoneMask): TelephoneEntry {
  const { typed = entry } = entry;
  const { prefix, code, digits } = typed;
  const read = (text: string) => ({ ...readTelephone(text.replace(/^\+0/, "0"), mask), typed });
  // Its sign or dial code doesn't show any more.
  if (!digits) return readTelephone("", mask);
  if (!mask.dialCode) return read(entry.code + entry.digits);
  const moved = read((isWhole(typed) ? code : prefix) + digits);
  // Without a country the field shows a plus sign of its own, and people go on with a dial code.
  return code === "+" && !digits.startsWith("0") && !fits(moved, mask) ? read(code + digits) : moved;
}

/** Whether a number is of the mask's country, and no longer than it expects. */
const fits = ({ code, digits }: TelephoneEntry, { start, places }: TelephoneMask) =>
  digits ? code === start && digits.length <= places : start.startsWith(code);

/** A number in the country's mask. One that doesn't fit stands as a plus sign and digits. */
export function showTelephone(entry: TelephoneEntry, mask: TelephoneMask): Mask & { value: string } {
  const { code, digits } = entry;
  if (fits(entry, mask)) return { ...mask, value: maskEntry(mask, digits) };
  const [place] = Object.keys(mask.formatChars!);
  const rest = digits && mask.rest;
  return {
    ...mask,
    mask: code + place!.repeat(digits.length) + rest,
    value: code + digits + rest,
    alwaysShowMask: true,
  };
}

/** What the owner holds: the number with the signs between its digits. The dial code alone is no number. */
export function writeTelephone(entry: TelephoneEntry, mask: TelephoneMask): string {
  const { value } = showTelephone(entry, mask);
  return entry.digits && (fits(entry, mask) ? value.replace(/\D+$/, "") : value);
}

/**
 * Whether the digits are read in this way only because there are so many. Russia's 8 always is a prefix: everybody dials
 * it.
 */
const isDoubtful = (entry: TelephoneEntry, { given }: TelephoneMask) =>
  given
    ? !entry.prefix.startsWith("+")
    : isWhole(entry) || (entry.prefix === "0" && prefixesInNumbers.test(entry.code.slice(1)));

/**
 * Applies an edit of the shown text. When it adds something, all that was typed is read anew; what it only takes away
 * leaves the other digits as they are.
 */
export function editTelephone(former: TelephoneEntry, mask: TelephoneMask, edited: EditedText) {
  const shown = showTelephone(former, mask);
  const { head, added, tail } = splice(shown, shown.value, edited);
  const behind = tail.join("");
  const rest = head.join("") + behind;

  let typed = former.prefix + head.join("") + added + behind;
  // The first keys may not show: a plus sign, and the dial code that stands there already.
  if (!rest && (former.digits || added.length !== 1))
    // What the browser fills in replaces the mask's dial code, too, and may begin like that.
    typed = added && !edited.data ? edited.text.replace(/.*(?=\+)/, "") : added;
  const isCut = rest && !/[\d+]/.test(added) && !isDoubtful(former, mask);
  let entry = isCut ? { ...former, digits: rest, typed: undefined } : readTelephone(typed, mask);
  if (added && !fits(entry, mask) && (!mask.dialCode || entry.digits.length > 14)) entry = former;

  const { value: text, ...after } = showTelephone(entry, mask);
  return { entry, text, caret: caretAt(after, text, entry.digits.length - behind.length) };
}
