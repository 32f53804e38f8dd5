import type { Id } from "./helper/serverValues";

/** A country as the operator's web API describes it; these are the values of a reply that says nothing. */
export const unknownCountry = {
  id: 0 as Id,
  name: "",
  /** Without the plus sign. */
  dialCode: 0,
  isoCode: "",
  /** Every "." stands for one digit, the dial code's first. */
  phoneFormat: "",
  loginEnabled: false,
  registrationEnabled: false,
  minAgeToPlay: 0,
};
export type CountryInfoData = typeof unknownCountry;

export const unknownAffiliateBonusCode = {
  /** Some have letters. */
  code: 0 as number | string,
  name: "",
  id: 0 as Id,
  affiliateName: "",
};
export type AffiliateBonusCodeData = typeof unknownAffiliateBonusCode;
