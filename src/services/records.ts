/** A country as the operator's web API describes it; these are the values of a reply that says nothing. */
export const unknownCountry = {
  id: 0,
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

export const unknownAffiliateBonusCode = { code: 0, name: "", id: 0, affiliateName: "" };
export type AffiliateBonusCodeData = typeof unknownAffiliateBonusCode;
