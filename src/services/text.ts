/** Puts the arguments into "{0}", "{1}"… A place without an argument stays as it is. */
export function format(text: string, ...values: unknown[]): string {
  return text.replace(/\{(\d+)\}/g, (place, position) =>
    Number(position) < values.length ? String(values[Number(position)]) : place,
  );
}

/** Puts the values into "{name}"; a list fills "{0}" by position. A name without a value stays as it is. */
export function fill(text: string, values?: object | null): string {
  if (!values) return text;
  const isGiven = Object.prototype.hasOwnProperty;
  return text.replace(/\{(\w+)\}/g, (place, name: string) =>
    isGiven.call(values, name) ? String((values as Record<string, unknown>)[name]) : place,
  );
}
