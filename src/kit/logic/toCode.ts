/** Blanks and hyphens only make a code easier to read, so they don't count, nor for its length. */
export const toCode = (text: string, maxLength?: number): string =>
  text.replace(/[\s\p{Pd}]/gu, "").slice(0, maxLength);
