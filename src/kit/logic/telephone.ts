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

/** A telephone number as it is sent; empty when only the dial code, which the input fills in, is there. */
export function phoneNumberToSend(value: unknown, country: CountryInfoData | null | undefined): string {
  if (typeof value !== "string") return "";
  if (country?.phoneFormat && value.replace(/\D/g, "") === String(country.dialCode)) return "";
  return value.replace(/[^\d+\\]/g, "");
}

/** The same with nothing but digits and the plus. */
export const toDialledNumber = (value: string, country: CountryInfoData | null | undefined) =>
  phoneNumberToSend(value, country).replace(/\\/g, "");
