import { hasOwn } from "#framework/utils";

/** Puts the values into "{name}"; a list fills "{0}" by position. A name without a value stays as it is. */
export function fill(text: string, values?: object | null): string {
  if (!values) return text;
  return text.replace(/\{(\w+)\}/g, (place, name: string) =>
    hasOwn(values, name) ? String(values[name]) : place,
  );
}

/** Puts the arguments into "{0}", "{1}" and so on. @public */
export function format(text: string, ...args: unknown[]): string {
  return fill(text, { ...args });
}
