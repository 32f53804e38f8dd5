import { getPhoneMask } from "#services/formats/phoneMask";
import type { CountryInfoData } from "#services/records";
import type { Mask } from "./mask";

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

/** The number without the dial code of the country that was chosen before, to be shown under a new one. */
export function withoutDialCode(value: string, country: CountryInfoData): string {
  const digits = value.replace(/\D/g, "");
  const dialCode = String(country.dialCode);
  return digits.startsWith(dialCode) ? digits.slice(dialCode.length) : digits;
}

/**
 * What is typed of a masked number, with the signs between its digits. Numbers of one country differ in length, so
 * places may stay open; a dial code alone, which the mask brings along, is no number.
 */
export function typedNumber(text: string, { mask }: Mask): string {
  const [number, dialCode] = [text, mask].map((masked) => masked.replace(/\D+$/, ""));
  return number === dialCode ? "" : number!;
}
