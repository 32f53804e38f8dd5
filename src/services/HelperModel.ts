import * as addresses from "./helper/addresses";
import * as application from "./helper/application";
import * as colors from "./helper/colors";
import * as loading from "./helper/loading";
import * as locales from "./helper/locales";
import * as page from "./helper/page";
import * as serverValues from "./helper/serverValues";
import * as texts from "./helper/texts";
import * as values from "./helper/values";
import * as phoneMask from "./phoneMask";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    helperModel: HelperModel;
  }
}

/** Hardly anybody asks what device this is; the code comes with the first question. */
const device = {
  generateDeviceId: async () => (await import("./helper/device")).generateDeviceId(),
  generateDeviceLabel: async () => (await import("./helper/device")).generateDeviceLabel(),
};

const operations = {
  ...addresses,
  ...application,
  ...colors,
  ...device,
  ...loading,
  ...locales,
  ...page,
  ...phoneMask,
  ...serverValues,
  ...texts,
  ...values,
};

/** The general helpers under one roof, for those who look them up by name; others import them one by one. */
export type HelperModel = typeof operations;
export const HelperModel = class HelperModel {
  constructor() {
    Object.assign(this, operations);
  }
} as new () => HelperModel;
