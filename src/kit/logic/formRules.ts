import type { TextArguments } from "#framework/FacadeAccess";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import { convertDateToString } from "#services/helper/days";
import type { CountryInfoData } from "#services/records";
import { exampleDate } from "./datePattern";
import { readDate } from "./dates";
import { isNoDate } from "./noDate";
import { lacksCountryCode, phoneNumberToSend } from "./telephone";

/** What the rules read of a form's field; every form describes its fields with these attributes. */
export interface FormField {
  name: string;
  /** One of `FieldType`; anything else is a text. */
  type?: string;
  /** One of `AttrSubTypeType`. */
  subtype?: string;
  value?: unknown;
  /** What the operator has for it. */
  recorded?: unknown;
  required?: boolean;
  hidden?: boolean;
  /** Neither checked nor sent. */
  unUse?: boolean;
  mask?: string;
  /** Stands in a masked value where nothing is typed yet. */
  maskChar?: string;
  /** The id of the country whose format a telephone number has. */
  telMask?: number | string;
  /** In cells: each takes any number of characters. */
  splitTextUnLimitLength?: boolean;
  /** The field that this one must repeat. */
  confirmField?: string;
}

export type FormFields = Record<string, FormField | undefined>;

const texts: unknown[] = [undefined, FieldType.STRING, FieldType.TEXT, FieldType.EMAIL];

/** A phone's keyboard puts blanks around words. Nobody means them; but they may be part of a password. */
export const trimmedValue = ({ type, value }: Partial<FormField>): unknown =>
  typeof value === "string" && texts.includes(type) ? value.trim() : value;

/** Every character of them counts. */
const exact: unknown[] = [FieldType.PASSWORD, FieldType.EMAIL];

function toComparable(field: Partial<FormField>): unknown {
  const { type, mask } = field;
  const value = trimmedValue(field) ?? "";
  if (typeof value === "object") return value;
  const text = String(value);
  if (exact.includes(type) || !/\d/.test(text)) return text;
  return text.replace(mask || type === FieldType.TEL ? /[\s()./-]/g : /\s/g, "");
}

/** Whether an entry repeats another one. Blanks, and what a mask adds, only make a number easier to read. */
export const isRepeated = (one: Partial<FormField>, other: Partial<FormField> = {}) =>
  toComparable(one) === toComparable(other);

/** 0 and false are empty too: a select's 0 means that nothing is chosen, a check box must be ticked. */
function isEmpty(value: unknown): boolean {
  return !value;
}

export interface FormRuleOptions {
  /** Accept a masked value that is only partly typed. */
  allowIncomplete?: boolean;
}

/** The rules of all forms: the text key of what is wrong with a field, or null. */
export function findFieldError(
  field: FormField,
  fields: FormFields,
  { allowIncomplete }: FormRuleOptions = {},
): string | null {
  const { type, subtype, unUse, required, confirmField } = field;
  const value = trimmedValue(field);
  if (unUse) return null;
  if (confirmField)
    return isRepeated(field, fields[confirmField]) ? null : ValidationErrorType.CONFIRM_MISMATCH;
  if (type === FieldType.CAPTCHA && isEmpty(value)) return ValidationErrorType.CAPTCHA_NOT_PASSED;
  if (isNoDate(value)) {
    return type === FieldType.DATE ? ValidationErrorType.NO_DATE : ValidationErrorType.FIELD_REQUIRED;
  }
  if (type === FieldType.TEL && lacksCountryCode(value)) return ValidationErrorType.COUNTRY_CODE_MISSING;
  const isMissing = isEmpty(value) || (!allowIncomplete && isIncomplete(field));
  if (!required || !isMissing) return null;
  return subtype === AttrSubTypeType.RULES_CONFIRMATION
    ? ValidationErrorType.RULES_NOT_CONFIRMED
    : ValidationErrorType.FIELD_REQUIRED;
}

/** What an error's text may name: the field, and a date as it is expected. */
export const errorArguments = (label: string): TextArguments => ({ 0: label, 1: exampleDate() });

export function isIncomplete({ value, mask, maskChar, subtype, splitTextUnLimitLength }: FormField): boolean {
  if (!mask || !maskChar) return false;
  const text = String(value);
  // Cells may give their characters without the mask.
  const hasCells = subtype === AttrSubTypeType.SPLIT_INPUTS && !splitTextUnLimitLength;
  return text.includes(maskChar) || (hasCells && text.length < mask.split(maskChar).length - 1);
}

export function dateToSend(value: unknown): string {
  const date = readDate(value);
  return date ? convertDateToString(date) : "";
}

/** What a form sends instead of, or needs for, the values that the player typed. */
export interface SendingOptions {
  getCountry: (id: FormField["telMask"]) => CountryInfoData | null | undefined;
  locale?: string;
  sendSystemNotifications?: unknown;
  sendInfoNotifications?: unknown;
  allowSendNotificationLanguage?: boolean;
  skinKey?: string;
  /** For a form whose file fields hold only the name of their file. */
  getFile?: (name: string) => unknown;
}

/** Whether a form sends a field at all. */
export function isSent(
  { unUse, subtype }: FormField,
  { allowSendNotificationLanguage }: SendingOptions,
): boolean {
  return !unUse && (subtype !== AttrSubTypeType.NOTIFICATION_LANG || Boolean(allowSendNotificationLanguage));
}

/** What was entered, as it leaves the form on every way. */
export function enteredValue(field: FormField, { getCountry }: Pick<SendingOptions, "getCountry">): unknown {
  const { type, value, telMask, recorded } = field;
  if (type === FieldType.TEL) return phoneNumberToSend(value, getCountry(telMask), recorded);
  return type === FieldType.DATE ? dateToSend(value) : trimmedValue(field);
}

export function valueToSend(field: FormField, options: SendingOptions): unknown {
  const { name, type, subtype, hidden } = field;
  const value = enteredValue(field, options);
  if (type === FieldType.FILE && options.getFile) return options.getFile(name);
  if (subtype === AttrSubTypeType.SKIN_KEY) return options.skinKey ?? value;
  if (subtype === AttrSubTypeType.NOTIFICATION_LANG) return options.locale;
  // Whoever is asked whether offers may come says so themselves.
  if (!hidden && type !== FieldType.HIDDEN) return value;
  if (subtype === AttrSubTypeType.SEND_SYSTEM_NOTIFICATIONS) return options.sendSystemNotifications;
  return subtype === AttrSubTypeType.SEND_INFO_NOTIFICATIONS ? options.sendInfoNotifications : value;
}
