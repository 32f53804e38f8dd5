import { classNames } from "#framework/view/classNames";
import { BamboraCardField } from "../../vocabulary";
import type { HostedFieldType } from "../scripts";

/** The names under which the card fields deliver their values and errors. */
export const HostedFieldName = {
  CC_NAME: "ccname",
  ENC_CREDITCARD_NUMBER: "encCreditcardNumber",
  ENC_CVV: "encCvv",
  CUSTOM_EXPIRY_DATE: "customExpiryDate",
  EXPIRY_MONTH: "expiryMonth",
  EXPIRY_YEAR: "expiryYear",
  ERRORS: "errors",
} as const;

export const hostedFieldTypes: Record<string, HostedFieldType> = {
  [BamboraCardField.ENC_CREDIT_CARD_NUMBER]: "CREDITCARD_NUMBER",
  [BamboraCardField.ENV_CVV]: "CVV",
  [BamboraCardField.CUSTOM_EXPIRY_DATE]: "EXPIRY_MM_YYYY",
};

/** The frame can't tell its height, so the styles make room for each row that shows an error. */
export function getErrorRowsClassName(errors: Record<string, unknown> = {}): string {
  const sharedRow = errors[HostedFieldName.CUSTOM_EXPIRY_DATE] || errors[HostedFieldName.ENC_CVV];
  const rows = [errors[HostedFieldName.ENC_CREDITCARD_NUMBER], sharedRow, errors[HostedFieldName.CC_NAME]];
  const count = rows.filter(Boolean).length;
  return classNames(count > 0 && `has-row-errors-${count}`, Boolean(sharedRow) && "hasErrorInTwoRow");
}

interface Size {
  width: number;
  height: number;
}

/** In per cent: the native client scales its page to the window, and the fields follow it. */
export function getScaledFontSize(window: Size, base: Size): number {
  const byWidth = window.width / base.width;
  return 100 * (base.height > 0 ? Math.min(byWidth, window.height / base.height) : byWidth);
}
