/** The breve of "й" makes another letter; the other marks, and a word's apostrophes, are often left out in typing. */
const MARKS = /(И\u0306)|[\u0300-\u036f\u064b-\u065f]/g;
const APOSTROPHES = /['‘’ʼ`´＇]/g;

/** Makes texts alike that people take for the same, so that a search finds them. */
export function foldText(text: string): string {
  // In capitals, "ı" is an "I" like "i", and "ß" is "SS".
  return text.replace(APOSTROPHES, "").normalize("NFKD").toUpperCase().replace(MARKS, "$1").trim();
}
