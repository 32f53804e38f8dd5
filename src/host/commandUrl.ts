import { isObject } from "#framework/utils";
import * as WidgetMessageType from "#registry/WidgetMessageType";

const SCHEME = "poker://";

type Data = Record<string, unknown>;

/**
 * The address that carries a message to the native client. Only the body's data travel, and the client reads
 * them as they stand here: nothing is encoded but records and lists of records, which are JSON text.
 */
export function createCommandUrl(type: string, { data }: { data?: Data } = {}): string {
  if (type === WidgetMessageType.COPY_TO_CLIPBOARD) return `${SCHEME}${type}/${data?.text ?? ""}`;
  const query = Object.entries(data ?? {})
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${key}=${toText(value)}`)
    .join("&");
  return SCHEME + type + (query && `/?${query}`);
}

/** A list of texts or numbers is its members, joined by commas. */
function toText(value: unknown): string {
  const isNested = Array.isArray(value) ? value.some(isObject) : isObject(value);
  return isNested ? JSON.stringify(value) : String(value);
}

/** A message that the native client shows to the player. Its title stays empty: the kind stands above it. */
export function createAlertUrl(kind: string, text = ""): string {
  return `${SCHEME}alert/${text.replaceAll("/", "%2F")}//${kind}`;
}
