import type { ServerError } from "../errors";
import { camelCase } from "../utils";

export interface FieldErrorOptions {
  /** Which of an error's texts the player sees when it has both. */
  prefer?: "detail" | "title";
  /** Reads on behind an error that names no field, instead of ending there. */
  readAll?: boolean;
}

export interface FieldErrors {
  /** The error texts by field name. */
  fields: Record<string, string>;
  /** The texts of errors that belong to no field. */
  messages: string[];
}

/** Sorts a reply's errors by the fields that they point at. */
export function readFieldErrors(
  errors: (ServerError | null | undefined)[],
  { prefer = "detail", readAll = false }: FieldErrorOptions = {},
): FieldErrors {
  const fields: [field: string, text: string][] = [];
  const messages: string[] = [];
  for (const error of errors) {
    if (!error) continue;
    const text = (prefer === "detail" ? error.detail || error.title : error.title || error.detail) ?? "";
    const field = getFieldName(error);
    if (field) fields.push([field, text]);
    else messages.push(text);
    if (!field && !readAll) break;
  }
  return { fields: Object.fromEntries(fields), messages };
}

/** "/data/attributes/phone-number" points at phoneNumber. */
function getFieldName({ source }: ServerError): string {
  const pointer = (source as { pointer?: string } | null | undefined)?.pointer;
  return camelCase(pointer?.split("/").pop() ?? "");
}
