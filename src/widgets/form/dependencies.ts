import * as FieldAttrType from "#registry/codes/FieldAttrType";
import type { Dependency, FieldDescriptor, FormContent } from "#registry/codes/formContract";
import { isSame } from "./values";
import { DependsConditionType } from "./vocabulary";

/** A dependency as its source sees it: here `name` is the field that follows. */
type Follower = Required<Omit<Dependency, "fetchMethod">>;

/** The followers of each field, by their name and place. */
export type DependsList = Record<string, Record<string, Follower>>;

const { VALUE } = FieldAttrType;

/** Far more than any form needs; it ends a circle of fields that never agree. */
const MAX_ROUNDS = 500;

/** The field in which the player enters `name` once more. It follows what that follows, but for the value. */
export const repetitionOf = (name: string) => `${name}_confirm`;

const attributes: unknown[] = Object.values(FieldAttrType);

const findLookup = (field: FieldDescriptor | undefined, source: string) =>
  field?.depends?.find(({ name, fetchMethod }) => name === source && fetchMethod)?.fetchMethod;

/**
 * A lookup copies nothing. Neither do the entries by which the field that is looked up says what the answer fills:
 * what they fill may look that field up itself, and their place is an attribute of the answer, not of a field.
 */
function findCopies(field: FieldDescriptor, fields: FieldDescriptor[]): Dependency[] {
  const isLookedUp = fields.some((other) => findLookup(other, field.name));
  const isFilled = ({ name, place }: Dependency) =>
    findLookup(
      fields.find((other) => other.name === name),
      field.name,
    ) || !attributes.includes(place ?? VALUE);
  return (field.depends ?? []).filter((entry) => !entry.fetchMethod && !(isLookedUp && isFilled(entry)));
}

export function indexDependencies(fields: FieldDescriptor[]): DependsList {
  const list: DependsList = {};
  for (const field of fields) {
    for (const copy of findCopies(field, fields)) {
      const { name: source, place = VALUE, origin = VALUE, condition = null, value = null } = copy;
      const isRepeated = field.confirm && place !== VALUE;
      for (const name of isRepeated ? [field.name, repetitionOf(field.name)] : [field.name])
        list[source] = { ...list[source], [`${name}_${place}`]: { name, place, origin, condition, value } };
    }
  }
  return list;
}

/** A field's value, or one of its attributes; null when there is none. */
export function readPart({ parameters, values }: FormContent, name: string, part?: string | null): unknown {
  return (part === VALUE ? values[name] : parameters[name]?.[String(part)]) ?? null;
}

/** The same for a dependency, to which an attribute that is off is as good as none. */
function readField(content: FormContent, name: string, part?: string | null): unknown {
  const reading = readPart(content, name, part);
  return part === VALUE ? reading : reading || null;
}

function readSource(content: FormContent, source: string, { origin, condition, value }: Follower): unknown {
  const reading = readField(content, source, origin);
  if (value === null) return reading;
  if (condition === DependsConditionType.EQUALLY) return isSame(reading, value);
  return condition === DependsConditionType.UNEQUAL ? !isSame(reading, value) : reading;
}

/**
 * The form after all followers of the changed fields, and theirs in turn, have caught up. Where only descriptors have
 * changed, copies of values stay: the player may have written over them.
 */
export function propagate(
  start: FormContent,
  dependsList: DependsList,
  changed: string[],
  allowReset: boolean,
  part: keyof FormContent = "values",
): FormContent {
  let content = start;
  let rounds = 0;

  function setValue(name: string, value: unknown): void {
    if (content.values[name] === value || ++rounds > MAX_ROUNDS) return;
    content = { ...content, values: { ...content.values, [name]: value } };
    follow(name, true);
  }

  function setAttribute({ name, place }: Follower, reading: unknown, mayReset: boolean): void {
    const field = content.parameters[name];
    if (!field || field[String(place)] === reading) return;
    // A comparison that was false and is false again is no reason to lose what was typed.
    const isChanged = (reading || null) !== readField(content, name, place);
    if (isChanged && mayReset && !field.dontResetDependsValue) setValue(name, "");
    const changedField = { ...content.parameters[name]!, [String(place)]: reading };
    content = { ...content, parameters: { ...content.parameters, [name]: changedField } };
  }

  function follow(source: string, mayReset: boolean, isValueNew = true): void {
    for (const follower of Object.values(dependsList[source] ?? {})) {
      if (!isValueNew && follower.place === VALUE && follower.origin === VALUE) continue;
      const reading = readSource(content, source, follower);
      if (isSame(reading, readField(content, follower.name, follower.place))) continue;
      if (follower.place === VALUE) setValue(follower.name, reading);
      else setAttribute(follower, reading, mayReset);
    }
  }

  for (const source of changed) follow(source, allowReset, part === "values");
  return content;
}

/** The addresses that a change of this field is looked up at. */
export const findLookups = (fields: FieldDescriptor[], source: string): string[] => [
  ...new Set(fields.flatMap((field) => findLookup(field, source) || [])),
];
