/** How keys, fields and dates travel between this page and the operator's web API. */

/** What the server calls a record. Nobody computes with it. */
export type Id = number | string;

/** One reply has 5 where another has "5". Other texts stay themselves, and so do digits that a number would lose. */
export function readId(sent: unknown): Id {
  const text = String(sent);
  return /^(0|-?[1-9]\d{0,14})$/.test(text) ? Number(text) : text;
}

/** "phone-number", "phone_number" and "phone.number" become "phoneNumber". */
export function camelCase(key: string): string {
  return key.replace(/[-_.](.?)/g, (_, next: string) => next.toUpperCase());
}

/** "cashRange" becomes "cash-range". */
export function camelCaseToDash(text: string): string {
  return text.replace(/([a-zA-Z])(?=[A-Z])/g, "$1-").toLowerCase();
}

/** A copy of a JSON value with all its keys in camel case. */
export function camelCaseKeysDeep<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(camelCaseKeysDeep) as Value;
  if (!value || typeof value !== "object" || value instanceof Date) return value;
  const keys = Object.keys(value);
  const entries = Object.entries(value).map(([key, member]) => {
    const converted = camelCase(key);
    if (converted !== key && keys.includes(converted)) {
      throw new Error(
        `Camelcased key \`${converted}\` would overwrite existing key of the given JSON object`,
      );
    }
    return [converted, camelCaseKeysDeep(member)];
  });
  return Object.fromEntries(entries);
}

/** Fields without a value are not sent; null travels as "null". */
const sentFields = (fields: object) => Object.entries(fields).filter(([, value]) => value !== undefined);

export function createQueryFromObject(fields: object, { encodeValues = true } = {}): string {
  return sentFields(fields)
    .map(([field, value]) => `${field}=${encodeValues ? encodeURIComponent(value) : value}`)
    .join("&");
}

/** The fields go behind those that the address has, and before its "#": no server gets what follows that. */
export function addQuery(address: string, fields: object): string {
  const query = createQueryFromObject(fields);
  if (!query) return address;
  return address.replace(/^[^#]*/, (start) => start + (start.includes("?") ? "&" : "?") + query);
}

export function createFormDataFromObject(fields: object): FormData {
  const form = new FormData();
  for (const [field, value] of sentFields(fields)) form.append(field, value);
  return form;
}

/** The server's "2023-01-05 09:07:03" in local time; null for "0000-00-00 00:00:00" and for anything else. */
export function parseDate(text: unknown): Date | null {
  const match = typeof text === "string" && text.match(/(\d+)-(\d+)-(\d+)\s+(\d+):(\d+):(\d+)/);
  if (!match) return null;
  const [year = 0, month = 0, ...rest] = match.slice(1).map(Number);
  return year || month || rest.some(Boolean) ? new Date(year, month - 1, ...rest) : null;
}

/** The moment of a date that `parseDate` has read from universal time. */
export function convertUTCToLocalDate(date: Date): Date {
  return new Date(date.getTime() - date.getTimezoneOffset() * 60_000);
}

/** The way back: a date whose local fields are those of the moment in universal time. */
export function convertLocalToUTCDate(date: Date): Date {
  return new Date(
    date.getUTCFullYear(),
    date.getUTCMonth(),
    date.getUTCDate(),
    date.getUTCHours(),
    date.getUTCMinutes(),
    date.getUTCSeconds(),
    date.getUTCMilliseconds(),
  );
}
