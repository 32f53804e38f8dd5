import type { Id } from "#services/helper/serverValues";
import type { CountryInfoData } from "#services/records";

/**
 * A telephone number as it is sent; empty when nothing is there beyond the dial code. What the player hasn't touched
 * goes back as the operator has it, who may hide a part of it.
 */
export function phoneNumberToSend(
  value: unknown,
  country: CountryInfoData | null | undefined,
  recorded?: unknown,
): string {
  // A server may write it as a number.
  const text = String(value ?? "");
  const dialCode = country?.phoneFormat ? String(country.dialCode) : "";
  if (text.replace(/\D/g, "") === dialCode) return "";
  return value === recorded ? text : text.replace(/[^\d+\\]/g, "");
}

/** The same with nothing but digits and the plus. People dial that as 00, too. */
export const toDialledNumber = (value: string, country?: CountryInfoData | null) =>
  phoneNumberToSend(value, country).replace(/\\/g, "").replace(/^00/, "+");

/** Without a country a number that is typed as at home can't be called from anywhere. */
export const lacksCountryCode = (value: unknown) => /^\+0/.test(String(value));

/** Whether a dialled number would reach somebody else, as neither it nor the player names a country. */
export const lacksCountry = (number: string, countryId: Id) =>
  lacksCountryCode(number) || !(countryId || number.startsWith("+"));

/** Whether the operator's record has this number, which it may write as at home, or with some digits hidden. */
export function isRecorded(number: string, record: unknown): boolean {
  const digits = String(record)
    .replace(/^\D*0*|[\s()/.-]/g, "")
    .replace(/\D/g, "\\d");
  return new RegExp(`${digits}$`).test(number.replace(/\D/g, ""));
}
