import { getPhoneMask } from "#services/formats/phoneMask";
import type { CountryInfoData } from "#services/records";
import { type Entry, type Mask, readBehind, showEntry } from "./mask";

export interface TelephoneMaskOptions {
  country?: CountryInfoData | null;
  /** The mask for a country that isn't known, if the owner has one. */
  mask?: string;
  /** Serves where there is no other. Its places show nothing. */
  defaultMask?: string;
  maskChar?: string;
  alwaysShowMask?: boolean;
}

/** What a field knows of the numbers that it expects, and how it shows them. */
export interface TelephoneMask extends Mask {
  /** "49"; empty where no country is known, and where numbers have no plus sign. */
  dialCode: string;
  /** What stands there already: "+49", "+499" where only some numbers are wanted, or the plus sign alone. */
  start: string;
  /** How people begin a number, in the order in which they mean it. */
  beginnings: RegExp[];
  /** Whether the mask is its owner's, and no country's: a number too long for one with a dial code isn't complete. */
  isOwn: boolean;
}

/**
 * Dialled before a number at home: a 0, and behind these dial codes something else. Rwanda has numbers with 06, and
 * Lithuania some with 80.
 */
const homePrefixes: Record<string, string | undefined> = {
  7: "8",
  36: "06",
  250: "0(?!6)",
  370: "[08](?!0)",
  375: "(0|80?)",
  993: "8",
};

/**
 * Behind these dial codes a number itself can begin like that: in Russia with Kazakhstan, Italy with the Vatican,
 * Burkina Faso, Ivory Coast, Benin, Gabon, Congo, San Marino and Tajikistan.
 */
const prefixesInNumbers = /^(7|39|22[569]|24[12]|378|992)$/;

const wholeNumber = /^\+([17]|(?:2[1-69]|3[578]|42|5[09]|6[7-9]|8[0578]|9[679])\d|[2-9]\d)(.*)/;

/** Of a whole number, its dial code included. */
const [FEWEST_DIGITS, MOST_DIGITS] = [7, 15];

const homePrefixOf = (dialCode: string) => dialCode && (homePrefixes[dialCode] ?? "0");

/** What stands before the places. */
const startOf = ({ mask, formatChars }: Mask) =>
  mask.split(new RegExp(`[${Object.keys(formatChars!).join("")}]`))[0]!.replace(/[^\d+]/g, "");

export function telephoneMask(options: TelephoneMaskOptions): TelephoneMask {
  const { country, defaultMask = "+", maskChar = "_", alwaysShowMask } = options;
  const own = country ? getPhoneMask(country.phoneFormat, country.dialCode, maskChar) : options.mask;
  const mask = { mask: own || defaultMask, formatChars: { [maskChar]: "[0-9]" }, alwaysShowMask };
  const start = startOf(mask);
  // The dial codes of some countries have the first digits of their numbers, too: 1809.
  const [, dialCode = "", given = start.replace("+", "")] = wholeNumber.exec(start) ?? [];
  return {
    ...mask,
    maskChar: own ? maskChar : "",
    ...{ dialCode, start, beginnings: beginningsOf(start, dialCode, given) },
    isOwn: Boolean(own && !country),
  };
}

/** People write a telephone number in more ways than its mask shows: one with a dial code and places for digits only. */
export function asTelephoneMask(mask: Mask): TelephoneMask | undefined {
  const { maskChar = "_", alwaysShowMask = false } = mask;
  const text = showEntry({ mask: { ...mask, alwaysShowMask: true }, prefix: "", chars: [] });
  const places = maskChar ? text.split(maskChar).length - 1 : 0;
  const isForTelephone = /^\+[1-9]/.test(text) && places && readBehind([/^/], mask, "0".repeat(places));
  return isForTelephone ? telephoneMask({ mask: text, maskChar, alwaysShowMask }) : undefined;
}

/** The dial code as it is typed without a plus sign. */
function withDialCode(dialCode: string): string {
  const home = `(${homePrefixOf(dialCode)})?`;
  return home + dialCode + (prefixesInNumbers.test(dialCode) ? "" : home);
}

function beginningsOf(start: string, dialCode: string, given: string): RegExp[] {
  const home = homePrefixOf(dialCode);
  // Where numbers can begin like that, too, it is a prefix only if the number is too long with it.
  const isPrefix = !prefixesInNumbers.test(dialCode);
  // But no number in Russia begins with 89.
  const dialled = isPrefix ? `${home}(?=.)` : dialCode === "7" ? "8(?=9)" : "";
  const atHome = given ? ["", given, home, home + given] : [dialled, "", home];
  return [
    ...(start.startsWith("+") ? [`\\+${dialCode}${given}`, `\\+(${dialCode})?$`] : []),
    ...atHome,
    withDialCode(dialCode) + given,
  ].map((beginning) => new RegExp(`^${beginning}`));
}

/** Reads what was typed since the field was empty. A number that fits no mask stands behind a plus sign, whole. */
export function readTelephone(mask: TelephoneMask, typed: string): Entry | undefined {
  const { dialCode, start, beginnings } = mask;
  // Behind given digits, and where numbers have no plus sign, a number may begin with 00.
  const fitting = start !== `+${dialCode}` && readBehind([/^/], mask, typed);
  if (fitting) return fitting;

  const number = typed
    .replace(/^00/, "+")
    // People write "+49 (0)151 …", too.
    .replace(wholeNumber, (_, code, digits) => `+${code}${withoutPrefix(digits, code)}`);
  return readBehind(beginnings, mask, number) ?? readWhole(mask, number);
}

function withoutPrefix(digits: string, dialCode: string): string {
  const isPrefix = !prefixesInNumbers.test(dialCode);
  return isPrefix ? digits.replace(new RegExp(`^${homePrefixOf(dialCode)}(?=.)`), "") : digits;
}

function readWhole({ dialCode, start, isOwn, maskChar }: TelephoneMask, number: string): Entry | undefined {
  const isForeign = number.startsWith("+") && !(dialCode && number.startsWith(`+${dialCode}`));
  // Without its last digits a number is somebody else's, so one that is too long for its owner's mask stays whole.
  const isExpected = isForeign ? start || isOwn : dialCode || (isOwn && start !== "+");
  if (!isExpected) return undefined;
  const code = isForeign ? "+" : dialCode && `+${dialCode}`;
  // A mask may be older than its country's numbers, which have grown by their 0 in Benin. In Russia they haven't.
  const home = prefixesInNumbers.test(dialCode) && dialCode !== "7" ? "" : homePrefixOf(dialCode);
  const atHome = new RegExp(`^(${withDialCode(dialCode)}|${home})?`);
  const prefix = number.startsWith("+") ? code : atHome.exec(number)![0];
  const digits = number.slice(prefix.length);
  if (!/^\d*$/.test(digits) || (code + digits).replace("+", "").length > MOST_DIGITS) return undefined;

  const isIncomplete = isOwn && dialCode && (!isForeign || digits.length < FEWEST_DIGITS);
  const places = isIncomplete ? digits.length + 1 : MOST_DIGITS;
  const shown = { mask: code + "_".repeat(places), formatChars: { _: "[0-9]" }, alwaysShowMask: true };
  return { mask: { ...shown, maskChar: isIncomplete ? maskChar : "" }, prefix, chars: [...digits] };
}

/**
 * What was typed as it is dialled at home is dialled in the new country then; any other number stays itself. Each change
 * begins with what was typed: chosen by keys, a list passes through countries that would read it in ways of their own.
 */
export function moveTelephone({ mask: former, prefix, chars }: Entry, mask: TelephoneMask): Entry {
  const [start, digits] = [startOf(former), chars.join("")];
  // One that is too long for any number in the new country is whole already.
  const read = (number: string) =>
    readTelephone(mask, number.replace(/^\+0/, "0")) ??
    readTelephone(mask, `+${number}`) ??
    readTelephone(mask, "")!;
  // Its sign or dial code doesn't show any more.
  if (!digits) return read("");
  // The dial code was typed, too, or first digits behind it stood there already.
  const [, dialCode, given] = wholeNumber.exec(start) ?? [];
  const isWhole = !mask.dialCode || given || (dialCode && prefix.endsWith(dialCode));
  const moved = read((isWhole ? start : prefix) + digits);
  // Without a country the field shows a plus sign of its own, and people go on with a dial code.
  return start === "+" && !digits.startsWith("0") && moved.mask !== mask ? read(start + digits) : moved;
}

/** What the owner holds: the number with the signs between its digits. The dial code alone is no number. */
export function writeTelephone(entry: Entry, mask: TelephoneMask): string {
  const text = entry.chars.length ? showEntry(entry) : "";
  return entry.mask.mask === mask.mask ? text.replace(/\D+$/, "") : text;
}
