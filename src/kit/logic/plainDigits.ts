const isDigit = (char: string) => /\p{Nd}/u.test(char);

/** In every script the digits stand in a row, from zero to nine. */
function readDigit(char: string): string {
  const code = char.codePointAt(0)!;
  let zero = code;
  while (isDigit(String.fromCodePoint(zero - 1))) zero--;
  return String((code - zero) % 10);
}

/** A number, a date or a code as it would be typed on a Latin keyboard. The Arabic sign that parts thousands goes. */
export function toPlainDigits(text: string): string {
  return text
    .replace(/[\uff01-\uff5e]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replace(/(?![0-9])\p{Nd}/gu, readDigit)
    .replaceAll("٫", ".")
    .replaceAll("٬", "");
}
