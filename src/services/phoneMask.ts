/** Puts the digits in place of the format's dots, from left to right, and the filler in place of the rest. */
export function getPhoneMask(format: string, digits: string | number, filler: string): string {
  const remaining = [...String(digits)];
  return format.replaceAll(".", () => remaining.shift() ?? filler);
}
