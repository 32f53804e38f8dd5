import { deepEqual } from "#framework/utils";
import * as FieldAttrType from "#registry/codes/FieldAttrType";
import type { Dependency, FieldDescriptor, FormContent } from "#registry/codes/formContract";
import { convertDateToString } from "#services/helper/days";
import { emptyValueOf, isNothing, isSame, readValue } from "./values";
import { DependsConditionType } from "./vocabulary";

/** The acts so far as one page: each adds its fields, and those before go on following each other. */
export interface Page extends FormContent {
  /** What each field has held since the server's last new value for it, which comes first. */
  held: Record<string, unknown[]>;
}

/** One thing that a field takes from another one. */
interface Copy extends Required<Pick<Dependency, "place" | "origin">> {
  follower: string;
  entry: Dependency;
}

const { VALUE } = FieldAttrType;

/** Each field of a chain takes a round. Far more than any form needs, it ends a circle of fields that never agree. */
const MAX_ROUNDS = 100;

const attributes: unknown[] = Object.values(FieldAttrType);

const findLookup = (field: FieldDescriptor | undefined, source: string) =>
  field?.depends?.find(({ name, fetchMethod }) => name === source && fetchMethod)?.fetchMethod;

/**
 * A lookup copies nothing. Neither do the entries by which the field that is looked up says what the answer fills:
 * what they fill may look that field up itself, and their place is an attribute of the answer, not of a field.
 * Where the player repeats a field they do it by hand, so only attributes are copied there.
 */
function findCopies(parameters: FormContent["parameters"]): Copy[] {
  const fields = Object.entries(parameters);
  return fields.flatMap(([follower, { depends, confirmField }]) => {
    if (!depends?.length) return [];
    const name = confirmField ?? follower;
    const isLookedUp = fields.some(([, field]) => findLookup(field, name));
    const copies = new Map<string, Copy>();
    for (const entry of depends) {
      const { place = VALUE, origin = VALUE } = entry;
      const isFilled = findLookup(parameters[entry.name], name) || !attributes.includes(place);
      if (entry.fetchMethod || (isLookedUp && isFilled) || (confirmField && place === VALUE)) continue;
      copies.set(`${entry.name} ${place}`, { follower, place, origin, entry });
    }
    return [...copies.values()];
  });
}

/** A field's value, or one of its attributes; null when there is none. Dates read as they are sent. */
export function readPart({ parameters, values }: FormContent, name: string, part?: string | null): unknown {
  const reading = (part === VALUE ? values[name] : parameters[name]?.[String(part)]) ?? null;
  return reading instanceof Date ? convertDateToString(reading) : reading;
}

function readSource(page: Page, { origin, entry }: Copy): unknown {
  const { name, condition, value } = entry;
  const reading = readPart(page, name, origin);
  // An attribute that is off is as good as none.
  const said = origin === VALUE ? reading : reading || null;
  if (value == null) return said;
  if (condition === DependsConditionType.EQUALLY) return isSame(said, value);
  return condition === DependsConditionType.UNEQUAL ? !isSame(said, value) : said;
}

/** Nobody has heard of a field before it came, nor of a dependency that a later scheme has. */
const hasHeard = ({ parameters, values }: Page, { follower, entry }: Copy) =>
  entry.name in values && parameters[follower]?.depends?.some((known) => deepEqual(known, entry));

/** A field that comes again has the attributes that it took from others, not those of its scheme. */
export function keepCopies(before: Page, parameters: FormContent["parameters"]): FormContent["parameters"] {
  const kept = { ...parameters };
  for (const copy of findCopies(parameters)) {
    const { follower, place } = copy;
    if (place !== VALUE && hasHeard(before, copy))
      kept[follower] = { ...kept[follower]!, [String(place)]: before.parameters[follower]![String(place)] };
  }
  return kept;
}

/**
 * Lets each field take what its sources say otherwise than before. With a new attribute it begins anew, unless its value
 * is as new.
 */
export function follow(before: Page, changed: Page): Page {
  const copies = findCopies(changed.parameters);
  let former = before;
  let page = changed;

  /**
   * Where an unfinished registration goes on, the server brings the source along, and what was written over its copy. An
   * answer on this page counts more, and so does the embedder's. A comparison is never written over.
   */
  function isWrittenOver({ follower, entry }: Copy): boolean {
    const field = page.parameters[follower]!;
    const { value: own } = field;
    // A 0 is a number that isn't set, but a no is an answer.
    const isOpen = own !== false && readValue(field, own) === undefined;
    const isGiven = isSame(page.held[entry.name]?.[0], page.values[entry.name]);
    return isGiven && !before.parameters[entry.name]?.isAnswer && entry.value == null && !isOpen;
  }

  function takeValue(copy: Copy, said: unknown, isFirst: boolean): void {
    const { values } = page;
    const { follower } = copy;
    // The first copy only fills what came empty.
    if (isFirst && (isNothing(said) || !isNothing(before.values[follower]) || isWrittenOver(copy))) return;
    if (!isSame(said, values[follower])) page = { ...page, values: { ...values, [follower]: said } };
  }

  function takeAttribute({ follower, place, origin }: Copy, said: unknown, isFirst: boolean): void {
    const { parameters, values } = page;
    const field = parameters[follower]!;
    const present = field[String(place)];
    if (present === said) return;
    page = { ...page, parameters: { ...parameters, [follower]: { ...field, [String(place)]: said } } };
    // A label that is copied changes with the language.
    const isTranslated = origin !== VALUE && present && said;
    const isOther = !isTranslated && !isSame(present || null, said || null);
    if (!isFirst && isOther && !field.dontResetDependsValue && values[follower] === before.values[follower])
      beginAnew(follower);
  }

  /** What the player has entered is gone for good, while the copies and the server's value count again. */
  function beginAnew(name: string): void {
    const { parameters, values, held } = page;
    const isCopy = ({ follower, place }: Copy) => follower === name && place === VALUE;
    const field = parameters[name]!;
    const said = copies.filter(isCopy).map((copy) => readSource(page, copy));
    const value = said.filter((reading) => !isNothing(reading)).pop() ?? emptyValueOf(field) ?? "";
    const [, ...entries] = held[name] ?? [];
    page = { ...page, values: { ...values, [name]: value }, held: { ...held, [name]: [value, ...entries] } };
  }

  function hear(copy: Copy): void {
    if (!(copy.entry.name in page.values)) return;
    const said = readSource(page, copy);
    if (hasHeard(former, copy) && isSame(said, readSource(former, copy))) return;
    const isFirst = !hasHeard(before, copy);
    if (copy.place === VALUE) takeValue(copy, said, isFirst);
    else takeAttribute(copy, said, isFirst);
  }

  for (let round = 0; round < MAX_ROUNDS && page !== former; round++) {
    const start = page;
    for (const copy of copies) hear(copy);
    former = start;
  }
  return page;
}

/** The addresses that a change of this field is looked up at. */
export const findLookups = ({ parameters }: FormContent, source: string): string[] => [
  ...new Set(Object.values(parameters).flatMap((field) => findLookup(field, source) || [])),
];
