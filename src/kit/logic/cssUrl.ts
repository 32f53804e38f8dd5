/**
 * A picture's address as a value for styles. Addresses come from outside, so one may be a number, and one with a quote
 * or a bracket must stay an address and not become a style of its own.
 */
export function cssUrl(address: string): string {
  const quoted = String(address).replace(/["\\\p{Cc}]/gu, (char) => `\\${char.charCodeAt(0).toString(16)} `);
  return `url("${quoted}")`;
}
