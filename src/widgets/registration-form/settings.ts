import * as ParamType from "#registry/ParamType";

/** The settings of the widget's type, beside the start values. */
export const settings = {
  [ParamType.referralCode]: "",
  [ParamType.affiliate]: "",
  [ParamType.supportChangeLocale]: false,
  /** Keeps the login on the device, and with `storePassword` the password too. */
  [ParamType.storeUserDate]: false,
  [ParamType.storePassword]: false,
  [ParamType.readOnlyAffiliateCodeIfCodeFromGetParams]: false,
  [ParamType.disablePasswordConfirmation]: false,
};
