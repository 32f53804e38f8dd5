/*
 * Checks the telephone rules by table: each row gives an entry, whether it is required and its
 * country, then the expected error and the number to send.
 */
import { expect, test } from "vitest";
import type { CountryInfoData } from "#services/records";
import { addressValues } from "./models";
import { getChangeAddressData, getFieldError } from "./rules";

const country = { dialCode: 44, phoneFormat: "+.. .... ......" } as CountryInfoData;

test.each([
  ["+44 ____ ______", false, country, undefined, undefined],
  ["+44 ____ ______", true, country, "validation-phone-number-invalid", undefined],
  ["+44 7700 9_____", false, country, "validation-phone-number-invalid", "+4477009"],
  ["+44 7700 900555", true, country, undefined, "+447700900555"],
  ["+", true, null, "validation-field-required", undefined],
  ["+49 x", false, null, "validation-phone-number-invalid", "+49"],
])("the number %s, required: %s", (phoneNumber, isRequired, country, error, sent) => {
  expect(getFieldError("phoneNumber", phoneNumber, isRequired, { country })).toBe(error);
  // toEqual treats an undefined property like a missing one, so rows without a number to send pass
  // when the key is left out altogether.
  expect(getChangeAddressData(["phoneNumber"], { ...addressValues, phoneNumber }, { country })).toEqual({
    phoneNumber: sent,
  });
});
