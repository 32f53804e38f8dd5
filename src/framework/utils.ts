import { cloneDeepWith, isEqual } from "es-toolkit";

export const deepEqual: (a: unknown, b: unknown) => boolean = isEqual;

/** Errors and whatever `isShared` names are not copied. Copying an error takes a function that old web views lack. */
export function deepCopy<Value>(value: Value, isShared?: (part: unknown) => boolean): Value {
  return cloneDeepWith(value, (part) => (part instanceof Error || isShared?.(part) ? part : undefined));
}

/** Whether a value has fields to read; a list has, too. */
export function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null;
}

/** Whether a record itself has a field, whatever its prototype may have. */
export function hasOwn<Key extends PropertyKey>(record: object, key: Key): record is Record<Key, unknown> {
  return Object.prototype.hasOwnProperty.call(record, key);
}

/** @public */
export function repeatChar(text: string, count: number): string {
  return text.repeat(count);
}

/** 12.500 becomes 12.5 and 12.000 becomes 12; a number without a fraction stays as it is. */
export function removeTrailingZeros(value: string, separator = "."): string {
  const end = value.lastIndexOf(separator);
  if (end < 0) return value;
  const fraction = value.slice(end + separator.length).replace(/0+$/, "");
  return value.slice(0, end) + (fraction && separator + fraction);
}

/** first_name, FIRST-NAME and first.name all become firstName. */
export function camelCase(text: string): string {
  return text.toLowerCase().replace(/[_.-](\w|$)/g, (_, next: string) => next.toUpperCase());
}

/** screenModel becomes SCREEN_MODEL. */
export function camelCaseToCapitalizedAndUnderscored(text: string): string {
  return text
    .replace(/[A-Z]/g, (capital) => `_${capital}`)
    .replace(/^_/, "")
    .toUpperCase();
}
