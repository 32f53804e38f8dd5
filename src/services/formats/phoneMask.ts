/** Puts the digits in place of the format's dots, from left to right, and the filler in place of the rest. */
export function getPhoneMask(format: string, digits: string | number, filler: string): string {
  const remaining = [...String(digits)];
  return format.replaceAll(".", () => remaining.shift() ?? filler);
}

/** Whether nothing is typed yet beyond what the mask itself shows; without a mask that is the plus sign. */
export function phoneNumberEqualMask(
  value: string,
  mask: string | null | undefined,
  digits: string | number,
  filler: string,
): boolean {
  return value === (mask ? getPhoneMask(mask, digits, filler) : "+");
}
