import { toPlainDigits } from "#kit/logic/plainDigits";

/** Other digits than Latin ones belong to a code only where its letters are of another script, too. */
export function readJoinCode(typed = ""): string {
  const code = typed.trim();
  return /(?!\p{Script=Latin})\p{L}/u.test(code) ? code : toPlainDigits(code);
}
