import { isRepeated } from "#kit/logic/formRules";
import * as ValidationErrorType from "#registry/codes/ValidationErrorType";
import { convertDateToString } from "#services/helper/days";
import type { UserDetails } from "#web-api/userRecords";

/**
 * Signs that no name, address or number of a document has. What isn't named passes, so letters of every script do, and
 * the "@" of names on identity cards in Brunei.
 */
const STRANGE = "$%*;<=>?\\[\\]^_{|}~";
const TEXT = `^[^${STRANGE}]+$`;
const NAME = `^[^0-9${STRANGE}]+$`;
const EMAIL = '^[^"(),:;<>\\[\\]]+$';

interface FieldRow {
  /** A text when left out. */
  kind?: "date" | "country" | "file" | "check";
  /** The defaults of the settings `<key>Required` and `<key>Pattern`. */
  required?: boolean;
  pattern?: string;
  /** Where they differ from the key: what prefills it in the player's details, and what it is sent as (null: not). */
  attribute?: string;
  requestKey?: string | null;
  autocomplete?: string;
  /** "text" for a number that has letters, too. */
  inputMode?: "email" | "tel" | "text";
}

const rows = {
  passportNum: { required: true, pattern: TEXT, attribute: "passportNumber", inputMode: "text" },
  email: { required: true, pattern: EMAIL, autocomplete: "email", inputMode: "email" },
  firstName: { required: true, pattern: NAME, autocomplete: "given-name" },
  familyName: { required: true, pattern: NAME, autocomplete: "family-name" },
  middleName: { required: false, pattern: NAME, autocomplete: "additional-name" },
  birthDate: { kind: "date", required: true, pattern: "" },
  countryId: { kind: "country", required: true, pattern: NAME },
  city: { required: true, pattern: TEXT, autocomplete: "address-level2" },
  playerState: {
    required: true,
    pattern: TEXT,
    attribute: "state",
    requestKey: "state",
    autocomplete: "address-level1",
  },
  address: { required: true, pattern: TEXT, autocomplete: "address-line1" },
  zipCode: { required: true, pattern: TEXT, autocomplete: "postal-code" },
  passportFile: { kind: "file", required: true, pattern: "" },
  registrationFile: { kind: "file", required: false, pattern: "" },
  utilityBillFile: { kind: "file", required: false, pattern: "" },
  otherFile: { kind: "file", required: false, pattern: "" },
  bankAccountNumber: { required: true, pattern: TEXT, inputMode: "text" },
  confirmBankAccountNumber: { attribute: "bankAccountNumber", requestKey: null, inputMode: "text" },
  ifscCode: { required: true, pattern: TEXT, inputMode: "text" },
  accountHolderName: { required: true, pattern: TEXT },
  phoneNumber: { autocomplete: "tel", inputMode: "tel" },
  rulesConfirm: { kind: "check", requestKey: null },
} as const satisfies Record<string, FieldRow>;

export type FieldKey = keyof typeof rows;
export type FileKey = FieldKey & `${string}File`;
export type FieldValue = string | number | boolean | Date | null;

/** Everything that a skin may ask for. */
export const catalogue: Record<FieldKey, FieldRow> = rows;

const allKeys = Object.keys(rows) as FieldKey[];
export const fileKeys = allKeys.filter((key): key is FileKey => catalogue[key].kind === "file");

/** The fields of the screen's model: what the player entered (null: nothing yet), and what is known of each file. */
export type Entries = Record<FieldKey, FieldValue> &
  Record<`${FileKey}Read`, boolean> &
  Record<`${FileKey}Data`, File | null> &
  Record<`${FileKey}Image`, string | null> & { defaultValues: Partial<Record<FieldKey, FieldValue>> };

export const noEntries = Object.fromEntries([
  ...allKeys.map((key) => [key, null]),
  ...fileKeys.flatMap((key) => [
    [`${key}Read`, false],
    [`${key}Data`, null],
    [`${key}Image`, null],
  ]),
  ["defaultValues", {}],
]) as Entries;

export function getFieldSettings(): object {
  const settings = allKeys.flatMap((key) => [
    [`${key}Required`, catalogue[key].required],
    [`${key}Pattern`, catalogue[key].pattern],
  ]);
  return Object.fromEntries(settings.filter(([, value]) => value !== undefined));
}

/** As some servers write it, with or without a time behind it. */
const unsetDate = /^(0000-00-00|0001-01-01)/;

/** What the operator knows of the field. */
export function getDefaultValue(key: FieldKey, details: UserDetails): FieldValue | undefined {
  const value = details[catalogue[key].attribute ?? key];
  return unsetDate.test(String(value)) ? undefined : (value as FieldValue);
}

/**
 * What is shown, checked and sent: the player's entry, and until there is one what the operator knows. Texts and dates
 * that the operator knows are locked, perhaps while the player was typing, so there the entry counts no more.
 */
export function getFieldValue(entries: Entries, key: FieldKey): FieldValue {
  const entry = entries[key];
  const known = entries.defaultValues[key];
  const { kind = "text" } = catalogue[key];
  if (kind === "text" || kind === "date") return known ?? entry ?? "";
  return (kind === "file" ? entry || null : entry) ?? known ?? "";
}

/** A phone's keyboard puts blanks around words, and nobody means them. */
function getTrimmedValue(entries: Entries, key: FieldKey): FieldValue {
  const value = getFieldValue(entries, key);
  return typeof value === "string" ? value.trim() : value;
}

/** The key of the error's text, if the field has one. */
export function getFieldError(entries: Entries, key: FieldKey, isRequired?: boolean): string | undefined {
  const value = getTrimmedValue(entries, key);
  if (key === "rulesConfirm" && !value) return ValidationErrorType.RULES_NOT_CONFIRMED;
  if (!value && isRequired) return ValidationErrorType.FIELD_REQUIRED;
  if (
    key === "confirmBankAccountNumber" &&
    !isRepeated({ value }, { value: getTrimmedValue(entries, "bankAccountNumber") })
  )
    return ValidationErrorType.BANK_ACCOUNT_MISMATCH;
  if (key === "email" && value === "" && entries.email === "") return ValidationErrorType.FIELD_REQUIRED;
  return undefined;
}

/** The operator's own date begins with the day, which no time zone may shift. */
export function toDay(value: FieldValue): string {
  return value instanceof Date ? convertDateToString(value) : String(value).slice(0, 10);
}

/** The native client hands over a file's content as text; a browser has the file itself. */
export function getUserVerificationData(
  entries: Entries,
  keys: FieldKey[],
  isQt: boolean,
): Record<string, unknown> {
  const sent = keys.flatMap((key): [string, unknown][] => {
    const { kind, requestKey = key } = catalogue[key];
    if (!requestKey) return [];
    if (kind !== "file") {
      const value = getTrimmedValue(entries, key);
      return [[requestKey, kind === "date" ? toDay(value) : value]];
    }
    const file = entries[`${key as FileKey}${isQt ? "Image" : "Data"}`];
    return file ? [[requestKey, file]] : [];
  });
  return Object.fromEntries(sent);
}
