import type { CountryInfoData } from "#services/records";

/** A telephone number as it is sent; empty when nothing is there beyond the dial code. */
export function phoneNumberToSend(value: unknown, country: CountryInfoData | null | undefined): string {
  if (typeof value !== "string") return "";
  const dialCode = country?.phoneFormat ? String(country.dialCode) : "";
  return value.replace(/\D/g, "") === dialCode ? "" : value.replace(/[^\d+\\]/g, "");
}

/** The same with nothing but digits and the plus. */
export const toDialledNumber = (value: string, country?: CountryInfoData | null) =>
  phoneNumberToSend(value, country).replace(/\\/g, "");

/** Without a country a number that is typed as at home can't be called from anywhere. */
export const lacksCountryCode = (value: unknown) => /^\+0/.test(String(value));
