import { toPlainDigits } from "#kit/logic/plainDigits";
import type { PaymentMethod } from "#web-api/paymentRecords";

/** What a method's field may be told; all of it has a default. */
export interface ParameterOptions {
  /** A `FieldType`, or true for a field that no view draws. */
  type?: string | true;
  required?: boolean;
  value?: unknown;
  label?: string;
  readOnly?: boolean;
  /** The texts of a select, by their values. */
  multiOptions?: Record<string, string | number>;
  processBeforeSent?(text: string): string;
  dependencies?: { depends_on: string; show_on_value?: unknown };
  /** The end of the name, which stays behind when the value is sent. */
  postfix?: string;
  notSend?: boolean;
  dateFormat?: string;
  showMonthYearPicker?: boolean;
  mask?: string;
  maskChar?: string;
  alwaysShowMask?: boolean;
}

export interface Parameter extends Omit<ParameterOptions, "readOnly"> {
  name: string;
  pointer: string;
}

/** By their keys. */
export type MethodParameters = Record<string, Parameter>;

/** By these PaymentIQ knows operator and player; the player's token is none of its business. */
export interface PaymentIqIds {
  endpoint: string;
  merchantId: string;
  sessionId: string;
  userId: string;
  labelId?: string;
}

export type PaymentIqMethod = PaymentMethod &
  PaymentIqIds & { hostedfieldsurl?: string; parameters?: MethodParameters; allowedCountries?: string[] };

export const toKey = (methodId: string, name: string) => (methodId ? `${methodId}/${name}` : name);

export function createParameter(
  methodId: string,
  name: string,
  { readOnly = false, ...options }: ParameterOptions,
): Parameter {
  const defaults = {
    name,
    pointer: toKey(methodId, name),
    type: "text",
    required: true,
    value: null,
    has_errors: false,
    errors: [],
    placeholder: null,
    read_only: readOnly,
    mask: "",
    maskChar: "_",
    alwaysShowMask: true,
  };
  return { ...defaults, ...options };
}

export const onlyDigit = (text?: string | null) => toPlainDigits(text ?? "").replace(/\D/g, "");

export const phoneNumberWithPlus = (text?: string | null) => (text ? `+${onlyDigit(text)}` : "");

/** The mask has one place more than the shorter numbers need. */
export const phoneNumberWithPay4FunGoMask = (text?: string | null) => (text ?? "").replace("_", "");
