import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import { getPhoneMask } from "#services/formats/phoneMask";
import type { CountryInfoData } from "#services/records";
import type { AddressField, AddressValues } from "./models";

/** What the form knows of its telephone field. */
export interface Phone {
  /** The country whose mask the field has. */
  country: CountryInfoData | null;
  /** The number in the player's record. */
  known?: string;
}

function getEmptyMask({ country }: Phone): string {
  return country?.phoneFormat ? getPhoneMask(country.phoneFormat, country.dialCode, "_") : "+";
}

/** The key of the error's text, if the field has one. A mask that is partly filled still holds its "_". */
export function getFieldError(
  key: AddressField,
  value: string | number,
  isRequired: boolean,
  phone: Phone,
): string | undefined {
  const text = String(value || "");
  const isPhone = key === "phoneNumber";
  if (isRequired && (!text || (isPhone && text === "+"))) return ValidationErrorType.FIELD_REQUIRED;
  if (!isPhone || text === phone.known || !/[^\d+\-()\s]/.test(text)) return undefined;
  const isTolerated = isRequired ? !phone.country?.phoneFormat : text === getEmptyMask(phone);
  return isTolerated ? undefined : ValidationErrorType.PHONE_NUMBER_INVALID;
}

/** A number that is only its mask stays behind. */
export function getChangeAddressData(keys: AddressField[], values: AddressValues, phone: Phone): object {
  const sent = keys.flatMap((key) => {
    if (key !== "phoneNumber") return [[key, values[key]]];
    const text = values.phoneNumber;
    return text.length > 1 && text !== getEmptyMask(phone) ? [[key, text.replace(/[^\d+]/g, "")]] : [];
  });
  return Object.fromEntries(sent);
}
