import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor } from "#registry/codes/formContract";

const boxes: unknown[] = [FieldType.BOOLEAN, FieldType.CHECKBOX];

const toComparable = (value: unknown) => (typeof value === "object" && value ? value : String(value ?? ""));

/** Servers give back as texts what they were sent: "3" for 3, "false" for a box that isn't ticked. */
export const isSame = (one: unknown, other: unknown) => toComparable(one) === toComparable(other);

export const isNothing = (value: unknown) => isSame(value, "");

const emptyValues: Record<string, unknown> = {
  [FieldType.STRING]: "",
  [FieldType.EMAIL]: "",
  [FieldType.TEL]: "",
  [FieldType.PASSWORD]: "",
  [FieldType.SELECT]: "",
  [FieldType.BOOLEAN]: false,
  [FieldType.CHECKBOX]: false,
};

export const emptyValueOf = ({ type }: FieldDescriptor): unknown => emptyValues[type ?? ""] ?? null;

/** A value as the form keeps it; undefined for nothing. 0 is a value only where it is one of the field's options. */
export function readValue({ type, multiOptions }: FieldDescriptor, value: unknown): unknown {
  if (isNothing(value)) return undefined;
  if (boxes.includes(type)) return !["0", "false"].includes(String(value));
  return multiOptions?.some((option) => isSame(option.value, value)) ? String(value) : value || undefined;
}
