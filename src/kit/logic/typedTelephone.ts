import { getPhoneMask } from "#services/formats/phoneMask";
import type { CountryInfoData } from "#services/records";
import {
  caretAt,
  type EditedText,
  editMaskedText,
  entryOf,
  type Mask,
  maskEntry,
  maskText,
  splice,
} from "./mask";

export interface TelephoneMaskOptions {
  country: CountryInfoData | null;
  /** The mask for a country that isn't known, if the owner has one. */
  mask?: string;
  /** Serves without any other. Its places show nothing. */
  defaultMask: string;
  maskChar?: string;
  alwaysShowMask?: boolean;
}

/** The format of a country's own numbers, or of numbers from anywhere. */
export interface TelephoneMask extends Mask {
  /** What stands in it already: "+49", or the plus sign alone. A mask without one takes digits as they come. */
  code: string;
  /** How many digits fit behind that. */
  places: number;
}

export function telephoneMask(options: TelephoneMaskOptions): TelephoneMask {
  const { country, defaultMask, maskChar = "_", alwaysShowMask } = options;
  const own = country ? getPhoneMask(country.phoneFormat, country.dialCode, maskChar) : options.mask;
  const mask = own || defaultMask;
  return {
    mask,
    maskChar: own ? maskChar : "",
    formatChars: { [maskChar]: "[0-9]" },
    alwaysShowMask,
    code: mask.includes("+") ? mask.replace(/[^\d+]/g, "") : "",
    places: mask.split(maskChar).length - 1,
  };
}

/** `code` and `digits` are the whole number; `prefix` and `digits` are what was typed since the field was empty. */
export interface TelephoneEntry {
  /** "+49", "+" before another dial code, "49", "0" as it is dialled at home, or nothing. */
  prefix: string;
  /** "+49", or "+" before another dial code. */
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

function withoutPrefix(digits: string, dialCode: string, places = Infinity): string {
  const prefix = homePrefixes[dialCode] ?? "0";
  const isPrefix = digits.length > places || (digits !== prefix && !prefixesInNumbers.test(dialCode));
  return isPrefix && digits.startsWith(prefix) ? digits.slice(prefix.length) : digits;
}

/** Reads what was typed, pasted or filled in. */
export function readTelephone(text: string, mask: TelephoneMask): TelephoneEntry {
  const { code, places } = mask;
  if (!code) return { prefix: code, code, digits: entryOf(mask, maskText(mask, text)) };
  const typed = text
    .replace(/[^\d+]/g, "")
    .replace(/(?!^)\+/g, "")
    .replace(/^\+?00/, "+")
    // People write "+49 (0)151 …", too.
    .replace(wholeNumber, (_, dialCode, digits) => `+${dialCode}${withoutPrefix(digits, dialCode)}`);

  const start = [code, "+"].find((start) => typed.startsWith(start)) ?? "";
  const rest = typed.slice(start.length);
  const dialCode = code.slice(1);
  if (start || !dialCode) return { prefix: start, code: start || "+", digits: rest };

  const digits = withoutPrefix(rest, dialCode, places);
  if (digits.length > places && digits.startsWith(dialCode))
    return { ...readTelephone(`+${digits}`, mask), prefix: dialCode };
  return { prefix: rest.slice(0, rest.length - digits.length), code, digits };
}

const beginsWithDialCode = ({ prefix, code }: TelephoneEntry) => prefix && code === `+${prefix}`;

/**
 * What was typed as it is dialled at home is dialled in the new country then; any other number stays itself. Each change
 * begins with what was typed: chosen by keys, a list passes through countries that would read it in ways of their own.
 */
export function moveTelephone(entry: TelephoneEntry, mask: TelephoneMask): TelephoneEntry {
  const { typed = entry } = entry;
  const { prefix, code, digits } = typed;
  // Its sign or dial code doesn't show any more.
  if (!digits) return readTelephone("", mask);
  if (mask.code === "+") return entry;
  const dialled = (!mask.code || beginsWithDialCode(typed) ? code : prefix) + digits;
  const moved = { ...readTelephone(dialled.replace(/^\+0/, "0"), mask), typed };
  // Without a country the field shows a plus sign of its own, and people go on with a dial code.
  return code === "+" && !digits.startsWith("0") && !fits(moved, mask) ? typed : moved;
}

/** Whether a number is of the mask's country, and no longer than it expects. */
const fits = ({ code, digits }: TelephoneEntry, mask: TelephoneMask) =>
  !digits || (code === mask.code && digits.length <= mask.places);

/** A number in the country's mask. One that doesn't fit stands as a plus sign and digits. */
export function showTelephone(entry: TelephoneEntry, mask: TelephoneMask): Mask & { value: string } {
  const { code, digits } = entry;
  if (fits(entry, mask)) return { ...mask, value: maskEntry(mask, digits) };
  const [place] = Object.keys(mask.formatChars!);
  return { ...mask, mask: code + place!.repeat(digits.length), value: code + digits };
}

/** What the owner holds: the number with the signs between its digits. The dial code alone is no number. */
export function writeTelephone(entry: TelephoneEntry, mask: TelephoneMask): string {
  return entry.digits && showTelephone(entry, mask).value.replace(/\D+$/, "");
}

/** Whether the prefix is one only because there are digits too many. Russia's 8 always is: everybody dials it. */
const isDoubtful = (entry: TelephoneEntry) =>
  beginsWithDialCode(entry) || (entry.prefix === "0" && prefixesInNumbers.test(entry.code.slice(1)));

/**
 * Applies an edit of the shown text. When it adds something, all that was typed is read anew; what it only takes away
 * leaves the other digits as they are.
 */
export function editTelephone(former: TelephoneEntry, mask: TelephoneMask, edited: EditedText) {
  const shown = showTelephone(former, mask);
  if (!mask.code) {
    const { text, caret } = editMaskedText(shown, shown.value, edited);
    return { entry: readTelephone(text, mask), text, caret };
  }
  const { head, added, tail } = splice(shown, shown.value, edited);
  const before = head.join("");
  const behind = tail.join("");
  const rest = before + behind;

  let typed = (former.code === mask.code ? former.prefix : former.code) + before + added + behind;
  // The first keys may not show: a plus sign, and the dial code that stands there already.
  if (!rest && (former.digits || added.length !== 1))
    // What the browser fills in replaces the mask's dial code, too, and may begin like that.
    typed = added && !edited.data ? edited.text.replace(/.*(?=\+)/, "") : added;
  const isCut = rest && !/[\d+]/.test(added) && !isDoubtful(former);
  let entry = isCut ? { ...former, digits: rest, typed: undefined } : readTelephone(typed, mask);
  if (added && !fits(entry, mask) && (mask.code === "+" || entry.digits.length > 14)) entry = former;

  const { value: text, ...after } = showTelephone(entry, mask);
  return { entry, text, caret: caretAt(after, text, entry.digits.length - behind.length) };
}
