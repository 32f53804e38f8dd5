import { createApiError, errorsOf, type ServerError } from "#framework/errors";
import { camelCase } from "#services/helper/serverValues";

export type Attributes = Record<string, unknown>;

export interface ResourceIdentity {
  id: string;
  type: string;
}

export interface Resource<A = Attributes> extends ResourceIdentity {
  attributes?: A;
  relationships?: Record<string, Relationship>;
}

interface Relationship {
  data?: ResourceIdentity | ResourceIdentity[] | null;
}

export interface PageInfo {
  currentPage?: number;
  pageCount?: number;
}

export interface Page<Item = Attributes> {
  list: Item[];
  pageInfo?: PageInfo;
}

/** What the web API answers to every request, whatever its HTTP status: a JSON:API document. */
export interface ReplyDocument<A = Attributes> {
  data?: Resource<A> | Resource<A>[];
  included?: Resource[];
  errors?: ServerError[];
  /** Some operations say no this way. */
  message?: string;
  meta?: PageInfo;
  links?: unknown;
}

/** Throws the reply's first error, if it has one. */
export function throwFirstError(document: ReplyDocument): void {
  const [error] = errorsOf(document);
  if (error) throw createApiError(error);
}

/** The resources of a reply, also when it sent a single one or none. */
export function resourcesOf<A = Attributes>({ data }: ReplyDocument): Resource<A>[] {
  if (!data) return [];
  return (Array.isArray(data) ? data : [data]) as Resource<A>[];
}

/** The attributes of all resources that have some, with their ids. */
export function attributesOfAll<A = Attributes>(document: ReplyDocument): (A & { id: string })[] {
  return resourcesOf<A>(document).flatMap(({ id, attributes }) =>
    attributes ? [{ ...attributes, id }] : [],
  );
}

/** The attributes of the reply's only or first resource; an empty record when it has none. */
export function firstAttributesOf<A = Attributes>(document: ReplyDocument): Partial<A> {
  return resourcesOf<A>(document)[0]?.attributes ?? {};
}

export function includedOf<A = Attributes>({ included = [] }: ReplyDocument, type: string): Resource<A>[] {
  return included.filter((resource) => resource.type === type) as Resource<A>[];
}

/** Names in a document may be written with hyphens or underscores; readers ask for them in camel case. */
export function camelCaseKeys(record: object = {}): Attributes {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [camelCase(key), value]));
}

/** The resources that a relationship names, in its order. */
export function relatedOf({ relationships }: Resource, relationship: string): ResourceIdentity[] {
  const named = camelCaseKeys(relationships)[relationship] as Relationship | undefined;
  return [named?.data ?? []].flat();
}

/** Finds the included resources that a relationship names; it leaves out those that were not sent. */
export function relationReader({ included = [] }: ReplyDocument) {
  const key = ({ type, id }: ResourceIdentity) => `${type}/${id}`;
  const sent = new Map(included.map((resource) => [key(resource), resource]));
  return (resource: Resource, relationship: string): Resource[] =>
    relatedOf(resource, relationship).flatMap((identity) => sent.get(key(identity)) ?? []);
}

/** The server sends whole numbers as text, too; NaN stands for anything that is no number. */
export function wholeNumber(value: unknown): number {
  return Number.parseInt(String(value), 10);
}

/**
 * A copy of a record in which each field takes the attribute of its name. An attribute in `otherNames` serves
 * a field whose own name the server left out.
 */
export function fillRecord<Fields extends object>(
  record: Fields,
  attributes: object,
  otherNames: Partial<Record<keyof Fields, string>> = {},
): Fields {
  const sent = new Map<string, unknown>(Object.entries(attributes));
  const filled = { ...record };
  for (const field of Object.keys(record) as (keyof Fields & string)[]) {
    const value = sent.get(field) ?? sent.get(otherNames[field] ?? "");
    if (value !== undefined) filled[field] = value as Fields[typeof field];
  }
  return filled;
}
