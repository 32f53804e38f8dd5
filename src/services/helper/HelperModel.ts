import * as phoneMask from "../formats/phoneMask";
import { stringifyDate } from "../formats/plainFormats";
import { isHostTrusted } from "../page/addressChecks";
import * as addresses from "./addresses";
import * as application from "./application";
import { coreOperations } from "./CoreHelper";
import * as colors from "./colors";
import * as days from "./days";
import * as editableText from "./editableText";
import * as loading from "./loading";
import * as locales from "./locales";
import * as page from "./page";
import * as serverValues from "./serverValues";
import * as texts from "./texts";
import * as values from "./values";

const operations = {
  ...coreOperations,
  ...addresses,
  ...application,
  ...colors,
  ...days,
  ...editableText,
  ...loading,
  ...locales,
  ...page,
  ...phoneMask,
  ...serverValues,
  ...texts,
  ...values,
  isHostTrusted,
  stringifyDate,
};

/**
 * All general helpers under one roof. The widgets import them one by one, so the page starts with `CoreHelper`;
 * a skin that looks them up by name registers this class as "helperModel" instead.
 */
export type HelperModel = typeof operations;
export const HelperModel = class HelperModel {
  constructor() {
    Object.assign(this, operations);
  }
} as new () => HelperModel;
