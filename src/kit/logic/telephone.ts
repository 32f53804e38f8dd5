import { getPhoneMask } from "#services/formats/phoneMask";
import type { CountryInfoData } from "#services/records";
import type { Mask } from "./mask";

export interface TelephoneMaskOptions {
  country: CountryInfoData | null | undefined;
  /** The mask for a country that isn't known, if the owner has one. */
  mask?: string;
  maskChar?: string;
  /** Shape the mask that serves without a country's format. */
  maxDigits: number;
  useOnlyDigits: boolean;
}

/** A telephone number's mask: the country's format with its dial code in place, or a plus sign and free places. */
export function telephoneMask(options: TelephoneMaskOptions): Mask {
  const { country, maskChar = "_", maxDigits, useOnlyDigits } = options;
  const mask = country ? getPhoneMask(country.phoneFormat, country.dialCode, maskChar) : options.mask;
  const formatChars = { [maskChar]: "[0-9]" };
  if (mask) return { mask, maskChar, formatChars };
  return { mask: (useOnlyDigits ? "" : "+") + maskChar.repeat(maxDigits), maskChar: "", formatChars };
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
