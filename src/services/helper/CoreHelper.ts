import { buildURL, parseGetParams, parseQuery } from "./addresses";
import { getVersionText } from "./application";
import { convertLocaleToCountry, getDatePickerLocale, resolveLocale } from "./locales";
import {
  allowFullScreen,
  copyToClipboard,
  disableFullScreen,
  enableFullScreen,
  getEventPagePoint,
  getSelectionText,
  isFullScreenMode,
  pasteFromClipboard,
  replaceSelectedText,
  selectAllText,
} from "./page";
import { convertServerLocaleString } from "./texts";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    helperModel: CoreHelper;
  }
}

export const coreOperations = {
  allowFullScreen,
  buildURL,
  convertLocaleToCountry,
  convertServerLocaleString,
  copyToClipboard,
  disableFullScreen,
  enableFullScreen,
  getDatePickerLocale,
  getEventPagePoint,
  getSelectionText,
  getVersionText,
  isFullScreenMode,
  parseGetParams,
  parseQuery,
  pasteFromClipboard,
  replaceSelectedText,
  resolveLocale,
  selectAllText,
  // Hardly anybody asks what device this is; the code comes with the first question.
  generateDeviceId: async () => (await import("./device")).generateDeviceId(),
  generateDeviceLabel: async () => (await import("./device")).generateDeviceLabel(),
};

/** Those of `HelperModel`'s helpers that are looked up by name. Every start fetches them, so they are few. */
export type CoreHelper = typeof coreOperations;
export const CoreHelper = class CoreHelper {
  constructor() {
    Object.assign(this, coreOperations);
  }
} as new () => CoreHelper;
