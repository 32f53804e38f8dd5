import type { ErrorMessage } from "#registry/notices";
import { errorsOf, type ServerError } from "../errors";
import { camelCase } from "../utils";

/** What a reply may say no with. Its errors are a list, a map or one text; each of them a record or a text. */
export interface Refusal {
  errors?: unknown;
  message?: unknown;
  /** A result can say no by itself, and give its reason as a `message`. */
  data?: unknown;
}

export interface FieldErrorOptions {
  /** Which of an error's texts the player sees when it has both. */
  prefer?: "detail" | "title";
  /** Reads on behind an error that names no field, instead of ending there. */
  readAll?: boolean;
  /** A message with a detail is headed by its title. */
  withTitle?: boolean;
  /** The reply's own `message` counts when it has no errors. */
  useMessage?: boolean;
  /** The field that a pointer means. Without one, as for a field that isn't on the screen, the error is a message. */
  toKey?(pointer: string): string | undefined;
}

export interface FieldErrors {
  /** The error texts by field name. */
  fields: Record<string, string>;
  /** The errors that belong to no field. */
  messages: ErrorMessage[];
}

/** Sorts a reply's errors by the fields that they point at. Errors without any text are left out. */
export function readFieldErrors(refusal: Refusal, options: FieldErrorOptions = {}): FieldErrors {
  const { prefer = "detail", readAll, withTitle, useMessage, toKey = toFieldName } = options;
  const { errors = getReason(refusal), message } = refusal;
  const listed = errorsOf({ errors });
  const fields: [field: string, text: string][] = [];
  const messages: ErrorMessage[] = [];
  for (const error of listed.length || !useMessage ? listed : errorsOf({ errors: message })) {
    const { title, detail } = error;
    const text = prefer === "detail" ? detail || title : title || detail;
    if (!text) continue;
    const pointer = getPointer(error);
    const field = pointer && toKey(pointer);
    if (field) fields.push([field, text]);
    else messages.push(withTitle && title && detail ? { title, text: detail } : { text });
    if (!field && !readAll) break;
  }
  return { fields: Object.fromEntries(fields), messages };
}

function getReason({ data }: Refusal): unknown {
  const [result] = [data].flat() as ({ attributes?: { message?: unknown } } | undefined)[];
  return result?.attributes?.message;
}

export interface FirstError {
  /** Its position in a list, or its name in a map. */
  key: string;
  text: string;
}

/** A field's error: it has the operator's text, or the key of one of ours as its `type`. */
export interface FormError {
  key: string;
  text?: string;
  type?: string;
}

/** For a screen with one line for errors: the first error that has one of these texts, tried in their order. */
export function readFirstError(
  reply: unknown,
  texts: ("message" | "detail" | "title")[] = ["detail", "title"],
): FirstError | undefined {
  const { errors } = (reply ?? {}) as Refusal;
  for (const [key, entry] of Object.entries(typeof errors === "string" ? [errors] : (errors ?? []))) {
    const [error] = errorsOf({ errors: [entry] });
    const text = texts.map((name) => error?.[name]).find(Boolean);
    if (text) return { key, text };
  }
  return undefined;
}

export function getPointer({ source }: ServerError): string {
  const pointer = (source as { pointer?: unknown } | null | undefined)?.pointer;
  return typeof pointer === "string" ? pointer : "";
}

/** "/data/attributes/phone-number" points at phoneNumber. */
export function toFieldName(pointer: string): string {
  return camelCase(pointer.split("/").pop() ?? "");
}

const plain = (name = "") => name.replace(/[\W_]/g, "").toLowerCase();

/** A `toKey` for a screen that shows only these fields, however the server writes their names. */
export function amongFields(shown: readonly string[]) {
  return (pointer: string) => shown.find((field) => plain(field) === plain(pointer.split("/").pop()));
}
