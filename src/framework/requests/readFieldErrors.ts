import type { ErrorMessage } from "#registry/notices";
import { errorsOf, type ServerError } from "../errors";

/** What a reply may say no with. Its errors are a list, a map or one text; each of them a record or a text. */
export interface Refusal {
  errors?: unknown;
  message?: unknown;
  /** A result can say no by itself, and give its reason as a `message`. */
  data?: unknown;
}

export interface FieldErrorOptions {
  /** The fields that the player has before them. An error of anything else is a message. */
  shown?: readonly string[];
  /** Which of an error's texts the player sees when it has both. */
  prefer?: "detail" | "title";
  /** A message with a detail is headed by its title. */
  withTitle?: boolean;
}

export interface FieldErrors {
  /** The error texts by field name. */
  fields: Record<string, string>;
  /** The errors that belong to no field in sight. */
  messages: ErrorMessage[];
}

/** Sorts a reply's errors by the fields that they point at. Errors without any text are left out. */
export function readFieldErrors(refusal: Refusal, options: FieldErrorOptions = {}): FieldErrors {
  const { shown = [], prefer = "detail", withTitle } = options;
  const { errors = getReason(refusal) } = refusal;
  const fields: Record<string, string> = {};
  const messages: ErrorMessage[] = [];
  for (const error of errorsOf({ errors })) {
    const { title, detail } = error;
    const text = prefer === "detail" ? detail || title : title || detail;
    if (!text) continue;
    const field = findField(error, shown);
    if (field) fields[field] = text;
    else messages.push(withTitle && title && detail ? { title, text: detail } : { text });
  }
  return { fields, messages };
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

const plain = (name = "") => name.replace(/[-_.]/g, "").toLowerCase();

/** The one of these fields that an error points at: servers write a name in cases and signs of their own. */
export function findField(error: ServerError, names: readonly string[]): string | undefined {
  const pointed = plain(getPointer(error).split("/").pop());
  return names.find((name) => plain(name) === pointed);
}
