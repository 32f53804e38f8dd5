import * as phoneMask from "../formats/phoneMask";
import { isHostTrusted } from "../page/addressChecks";
import * as addresses from "./addresses";
import * as application from "./application";
import * as colors from "./colors";
import * as loading from "./loading";
import * as locales from "./locales";
import * as page from "./page";
import * as serverValues from "./serverValues";
import * as texts from "./texts";
import * as values from "./values";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    helperModel: HelperModel;
  }
}

/** Hardly anybody asks what device this is; the code comes with the first question. */
const device = {
  generateDeviceId: async () => (await import("./device")).generateDeviceId(),
  generateDeviceLabel: async () => (await import("./device")).generateDeviceLabel(),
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
  isHostTrusted,
};

/** The general helpers under one roof, for those who look them up by name; others import them one by one. */
export type HelperModel = typeof operations;
export const HelperModel = class HelperModel {
  constructor() {
    Object.assign(this, operations);
  }
} as new () => HelperModel;
