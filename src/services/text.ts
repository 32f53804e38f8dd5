/** Puts the arguments into "{0}", "{1}"… A place without an argument stays as it is. */
export function format(text: string, ...values: unknown[]): string {
  return text.replace(/\{(\d+)\}/g, (place, position) =>
    Number(position) < values.length ? String(values[Number(position)]) : place,
  );
}

/** Puts the values into "{name}"; a list fills "{0}" by position. A name without a value stays as it is. */
export function fill(text: string, values?: object | null): string {
  if (!values) return text;
  const given = new Map(Object.entries(values));
  return text.replace(/\{(\w+)\}/g, (place, name) => (given.has(name) ? String(given.get(name)) : place));
}
