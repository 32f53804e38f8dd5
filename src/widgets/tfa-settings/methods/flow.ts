import * as TfaPageType from "#registry/TfaPageType";
import type { TfaMethod } from "./table";

/** What a valid code is for. */
export const TfaSettingsWidgetState = {
  ENABLE_TFA: "enable-tfa",
  DISABLE_TFA: "disable-tfa",
  CHANGE_TFA_OPERATION: "change-tfa-operation",
} as const;

export type Flow = (typeof TfaSettingsWidgetState)[keyof typeof TfaSettingsWidgetState];

/** Null for a page on which the method has nothing to do. */
export function getFlow(method: TfaMethod, page: string): Flow | null {
  if (method.isEnablePage(page)) return TfaSettingsWidgetState.ENABLE_TFA;
  if (method.isDisablePage(page)) return TfaSettingsWidgetState.DISABLE_TFA;
  return TfaPageType.isChangeTfaOperationsPage(page) ? TfaSettingsWidgetState.CHANGE_TFA_OPERATION : null;
}
