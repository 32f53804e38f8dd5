import { getPhoneMask } from "#services/formats/phoneMask";
import type { CountryInfoData } from "#services/records";
import { type Mask, maskText } from "./mask";

export interface TelephoneMaskOptions {
  country: CountryInfoData | null | undefined;
  /** The mask for a country that isn't known, if the owner has one. */
  mask?: string;
  maskChar?: string;
  /** Serves without any other. */
  defaultMask: string;
}

/** A telephone number's mask: the country's format with its dial code in place, or free places that show nothing. */
export function telephoneMask(options: TelephoneMaskOptions): Mask {
  const { country, maskChar = "_", defaultMask } = options;
  const mask = country ? getPhoneMask(country.phoneFormat, country.dialCode, maskChar) : options.mask;
  const formatChars = { [maskChar]: "[0-9]" };
  if (mask) return { mask, maskChar, formatChars };
  return { mask: defaultMask, maskChar: "", formatChars };
}

/** The mask of a number from anywhere. */
export function freeMask(maxDigits: number, useOnlyDigits: boolean, maskChar = "_"): string {
  return (useOnlyDigits ? "" : "+") + maskChar.repeat(maxDigits);
}

/** The dial code that stands in a mask already, empty for numbers from anywhere, and how many digits fit behind it. */
export function measure({ mask, formatChars = {} }: Mask) {
  return {
    dialCode: mask.replace(/\D/g, ""),
    places: [...mask].filter((char) => char in formatChars).length,
  };
}

/** Whether a number is of the mask's country, and no longer than it expects. */
export function fits(number: string, countryMask: Mask): boolean {
  const { dialCode, places } = measure(countryMask);
  return (
    number === "+" || (number.startsWith(`+${dialCode}`) && number.length <= 1 + dialCode.length + places)
  );
}

/** A number in the country's mask. One that doesn't fit stands as a plus sign and digits. */
export function showTelephone(number: string, countryMask: Mask): { mask: Mask; text: string } {
  const [maskChar] = Object.keys(countryMask.formatChars!);
  const mask = fits(number, countryMask)
    ? countryMask
    : { ...countryMask, mask: freeMask(number.length - 1, false, maskChar) };
  return { mask, text: maskText(mask, number.slice(1 + measure(mask).dialCode.length)) };
}

/**
 * What is typed of a masked number, with the signs between its digits. Numbers of one country differ in length, so
 * places may stay open; a dial code alone, which the mask brings along, is no number.
 */
export function typedNumber(text: string, { mask }: Mask): string {
  const [number, dialCode] = [text, mask].map((masked) => masked.replace(/\D+$/, ""));
  return number === dialCode ? "" : number!;
}
