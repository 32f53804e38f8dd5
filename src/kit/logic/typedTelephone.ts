import { type EditedText, endOfEntry, type Mask, splice } from "./mask";
import { fits, measure, showTelephone } from "./telephoneMask";

/** A number in a field whose mask has a dial code, or at least a plus sign. */
export interface TelephoneEntry {
  /** What was typed since the field was empty: a plus sign and a whole number, or digits as they are dialled at home. */
  typed: string;
  /** The whole number that it stands for. */
  number: string;
}

/** Dialled before a number at home: a 0, and behind these dial codes something else. */
const homePrefixes: Record<string, string | undefined> = { 7: "8", 36: "06", 375: "80", 993: "8" };

/**
 * Behind these dial codes a number itself can begin like that: in Burkina Faso, Ivory Coast, Benin, Gabon, Congo,
 * Rwanda, San Marino, Italy with the Vatican, Tajikistan, and Russia with Kazakhstan.
 */
const prefixesInNumbers = ["226", "225", "229", "241", "242", "250", "378", "39", "992", "7"];

const wholeNumber = /^\+([17]|2[07]|3[0-469]|4[013-9]|5[1-8]|6[0-6]|8[1246]|9[0-58]|\d{3})(\d*)$/;

function withoutPrefix(digits: string, dialCode: string, places: number, prefix = "0"): string {
  const isPrefix = digits.length > places || !prefixesInNumbers.includes(dialCode);
  return isPrefix && digits.startsWith(prefix) ? digits.slice(prefix.length) : digits;
}

/** Reads what was typed, pasted or filled in. The country's mask has its dial code, and tells how long its numbers are. */
export function readTelephone(text: string, countryMask: Mask): TelephoneEntry {
  const { dialCode, places } = measure(countryMask);
  let typed = text
    .replace(/[^\d+]/g, "")
    .replace(/(?!^)\+/g, "")
    .replace(/^00/, "+");
  if (dialCode && typed.startsWith(dialCode) && typed.length > places) typed = `+${typed}`;
  if (typed.startsWith("+")) {
    // People write "+49 (0)151 …", too.
    const number = typed.replace(wholeNumber, (_, code: string, digits: string) => {
      return `+${code}${withoutPrefix(digits, code, code === dialCode ? places : Infinity)}`;
    });
    return { typed: number, number };
  }
  const digits = dialCode ? withoutPrefix(typed, dialCode, places, homePrefixes[dialCode]) : typed;
  return { typed, number: `+${dialCode}${digits}` };
}

/**
 * Applies an edit of the shown text. When it adds something, all that was typed is read anew; what it only takes away
 * leaves the other digits as they are.
 */
export function editTelephone(
  former: TelephoneEntry,
  countryMask: Mask,
  maxDigits: number,
  edited: EditedText,
) {
  const { mask, text: before } = showTelephone(former.number, countryMask);
  const { head, added, tail } = splice(mask, before, edited);
  const rest = [...head, ...tail].join("");
  const shown = before.replace(/\D/g, "").length - measure(mask).dialCode.length;
  const beginningOf = (text: string) => (text.length < shown ? "+" : text.slice(0, text.length - shown));

  let entry: TelephoneEntry;
  if (rest && !/[\d+]/.test(added)) {
    entry = { typed: beginningOf(former.typed) + rest, number: beginningOf(former.number) + rest };
  } else {
    // The first keys may not show: a 0, or the dial code that stands there already.
    const goesOn = rest || (!shown && added.length === 1);
    const typed = [goesOn ? beginningOf(former.typed) : "", ...head, added, ...tail].join("");
    entry = readTelephone(typed, countryMask);
  }
  const isLonger = entry.number.length > former.number.length;
  if (isLonger && entry.number.length > maxDigits + 1 && !fits(entry.number, countryMask)) entry = former;

  const after = showTelephone(entry.number, countryMask);
  const behind = tail.join("").length;
  const caret = behind
    ? Math.max(0, after.text.search(new RegExp(`(\\d\\D*){${behind}}$`)))
    : endOfEntry(after.mask, after.text);
  return { entry, text: after.text, caret };
}
