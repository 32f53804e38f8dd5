import * as FieldAttrType from "#registry/codes/FieldAttrType";
import type { Dependency, FieldDescriptor, FormContent } from "#registry/codes/formContract";
import { DependsConditionType } from "./vocabulary";

/** A dependency as its source sees it: here `name` is the field that follows. */
type Follower = Required<Omit<Dependency, "fetchMethod">>;

/** The followers of each field, by their name and place. */
export type DependsList = Record<string, Record<string, Follower>>;

const { VALUE } = FieldAttrType;

/** Far more than any form needs; it ends a circle of fields that never agree. */
const MAX_ROUNDS = 500;

export function indexDependencies(fields: FieldDescriptor[]): DependsList {
  const list: DependsList = {};
  for (const { name, depends } of fields) {
    for (const { name: source, place = VALUE, origin = VALUE, condition = null, value = null } of depends ??
      []) {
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
  if (condition === DependsConditionType.EQUALLY) return reading === value;
  return condition === DependsConditionType.UNEQUAL ? reading !== value : reading;
}

/** The form after all followers of the changed fields, and theirs in turn, have caught up. */
export function propagate(
  start: FormContent,
  dependsList: DependsList,
  changed: string[],
  allowReset: boolean,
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

  function follow(source: string, mayReset: boolean): void {
    for (const follower of Object.values(dependsList[source] ?? {})) {
      const reading = readSource(content, source, follower);
      if (reading === readField(content, follower.name, follower.place)) continue;
      if (follower.place === VALUE) setValue(follower.name, reading);
      else setAttribute(follower, reading, mayReset);
    }
  }

  for (const source of changed) follow(source, allowReset);
  return content;
}

/** The address that a change of this field is looked up at; of several followers the last one's. */
export function findLookup(
  { parameters }: FormContent,
  dependsList: DependsList,
  source: string,
): string | undefined {
  return Object.values(dependsList[source] ?? {})
    .map(({ name }) => parameters[name]?.depends?.find((entry) => entry.name === source)?.fetchMethod)
    .filter(Boolean)
    .pop();
}
