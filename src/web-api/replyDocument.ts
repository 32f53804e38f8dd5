import { mapValues, pickBy } from "es-toolkit";
import { createApiError, errorsOf, type ServerError } from "#framework/errors";
import { isObject } from "#framework/utils";
import { camelCase, readId } from "#services/helper/serverValues";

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

/** Evens out what servers write in several ways, for all who read the reply. */
export function tidyReply(reply: ReplyDocument): void {
  // Some list no errors, or none for each field, with every good answer. One without a text still says no.
  const errors: unknown = reply.errors;
  const entries = typeof errors === "object" ? Object.values(errors ?? {}) : [errors];
  if (!entries.flatMap((entry) => entry || []).length) delete reply.errors;
  reply.data = closeGaps(reply.data);
  reply.included = closeGaps(reply.included);
}

/** Throws the reply's first error, if it has one. */
export function throwFirstError(document: ReplyDocument): void {
  const [error] = errorsOf(document);
  if (error) throw createApiError(error);
}

/** Some languages write a list with gaps as a record, {"0":…,"2":…}, and an empty one as {}. */
export const closeGaps = <Sent>(sent: Sent): Sent =>
  (isObject(sent) && Object.keys(sent).every((key) => Number(key) >= 0)
    ? Object.values(sent).filter(Boolean)
    : sent) as Sent;

/** The resources of a reply, also when it sent a single one or none. */
export function resourcesOf<A = Attributes>({ data }: ReplyDocument): Resource<A>[] {
  if (!data) return [];
  return (Array.isArray(data) ? data : [data]) as Resource<A>[];
}

/** What a resource says of itself. Where that has no `id`, it is the resource's own. */
export const attributesOf = ({ id, attributes }: Partial<Resource> = {}): Attributes => ({
  ...attributes,
  id: attributes?.id || id,
});

/** The records of all resources that have attributes; `usual` tells how they are read. */
export function recordsOf<Fields extends object>(document: ReplyDocument, usual: Fields) {
  return resourcesOf(document).flatMap(({ id, attributes }) =>
    attributes ? [readRecord(usual, { ...attributes, id })] : [],
  );
}

/** The attributes of the reply's only or first resource; an empty record when it has none. */
export function firstAttributesOf<A = Attributes>(document: ReplyDocument): Partial<A> {
  return resourcesOf<A>(document)[0]?.attributes ?? {};
}

export function includedOf<A = Attributes>({ included }: ReplyDocument, type: string): Resource<A>[] {
  return (included ?? []).filter((resource) => resource.type === type) as Resource<A>[];
}

/** Pages are counted from 1, so 0 tells as little as nothing. */
export const pageInfoOf = ({ meta }: ReplyDocument): PageInfo =>
  pickBy(mapValues(meta ?? {}, Number), Boolean);

/** Names in a document may be written with hyphens or underscores; readers ask for them in camel case. */
export function camelCaseKeys(record?: object | null): Attributes {
  return Object.fromEntries(Object.entries(record ?? {}).map(([key, value]) => [camelCase(key), value]));
}

/** The resources that a relationship names, in its order. */
export function relatedOf({ relationships }: Resource, relationship: string): ResourceIdentity[] {
  const named = camelCaseKeys(relationships)[relationship] as Relationship | undefined;
  return [closeGaps(named?.data) ?? []].flat();
}

/** Finds the included resources that a relationship names; it leaves out those that were not sent. */
export function relationReader({ included }: ReplyDocument) {
  const key = ({ type, id }: ResourceIdentity) => `${type}/${id}`;
  const sent = new Map(included?.map((resource) => [key(resource), resource]));
  return (resource: Resource, relationship: string): Resource[] =>
    relatedOf(resource, relationship).flatMap((identity) => sent.get(key(identity)) ?? []);
}

/** The fields that hold the id of a record, be it this one or another. Some servers send the whole record there. */
const namesRecord = /(^id|Id|^playerLevel)$/;

/** Some languages write a list with gaps as a record, and some servers one of a single value as that. */
const readList = (sent: unknown) =>
  Object.values(isObject(sent) ? sent : [sent || ""]).filter((member) => member || member === 0);

/**
 * The usual value tells what is meant, as each server's language writes that in its own way: 5 as "5", false as 0 or "0",
 * and a name of digits as a number. NaN stands for a text that is no number: it shows as none, and so does its sum.
 */
function readValue(sent: unknown, usual: unknown, field: string): unknown {
  if (sent === null || sent === undefined) return usual;
  if (typeof usual === "boolean") return Boolean(sent) && !readsFalse(sent);
  if (Array.isArray(usual)) return readList(sent);
  if (typeof sent === "object") return typeof usual === "object" || namesRecord.test(field) ? sent : usual;
  if (typeof usual === "string") return String(sent);
  if (sent === "") return usual;
  if (typeof usual !== "number") return sent;
  return namesRecord.test(field) ? readId(sent) : Number(sent);
}

export const readsFalse = (sent: unknown) => ["false", "0"].includes(String(sent));

/**
 * A record in which each field takes the attribute of its name. An attribute in `otherNames` serves a field whose own
 * name the server left out.
 */
export function fillRecord<Fields extends object>(
  usual: Fields,
  attributes: object = {},
  otherNames: Partial<Record<keyof Fields, string>> = {},
): Fields {
  const sent = new Map<string, unknown>(Object.entries(attributes));
  return mapValues(usual, (value, field) =>
    readValue(sent.get(field as string) ?? sent.get(otherNames[field] ?? ""), value, field as string),
  ) as Fields;
}

/** The same with all further attributes that have a value, as the server sent them. */
export const readRecord = <Fields extends object>(usual: Fields, attributes: object = {}) => ({
  ...(pickBy(attributes, (value) => value !== null) as Attributes),
  ...fillRecord(usual, attributes),
});
