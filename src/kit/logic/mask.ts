export interface Mask {
  /** Places to fill among fixed characters: "+7 (___) ___-__-__". */
  mask: string;
  /** Shown in places that are not filled; without one the text ends there. */
  maskChar?: string;
  /** Which characters of the mask are places, and what each takes: {"_": "[0-9]"}. */
  formatChars?: Record<string, string>;
  /** Show the mask while nothing is typed. */
  alwaysShowMask?: boolean;
}

export interface MaskReporting {
  /**
   * Told at first, and after each change, which character the input shows in places that are not filled. A form
   * needs it to know a half-typed value; `customEvent` says that it is not the player's doing.
   */
  onMaskReport?: (report: { customEvent: true; maskChar: string }) => void;
}

/** What an input element holds after the browser has applied an edit. */
export interface EditedText {
  text: string;
  caret: number;
  /** What was typed, pasted or dropped in; a text that the browser fills in may come without. */
  data?: string | null;
  /** The Delete key removes what follows the caret; it steps over fixed characters to the right. */
  deletesForward?: boolean;
}

interface Cell {
  /** In the mask, and so in the shown text. */
  position: number;
  accepts: (char: string) => boolean;
}

/** What stands in each cell; the empty text in a cell that is not filled. */
type Entries = string[];

const usualFormatChars = { "9": "[0-9]", a: "[A-Za-z]", "*": "[A-Za-z0-9]" };

/** Lays a value out in the mask. It may be masked already, or bare, with or without the mask's own beginning. */
export function maskText(mask: Mask, value: string): string {
  const cells = getCells(mask);
  const text = writeText(mask, cells, readEntries(cells, value));
  return text.startsWith(value) ? text : writeText(mask, cells, fill(cells, bareChars(mask, cells, value)));
}

/** What an edit leaves of an entry, on both sides of what it adds. */
export interface Splice {
  head: Entries;
  added: string;
  tail: Entries;
}

/** How a field applies an edit: what it shows then, and where the caret belongs. */
export type EditText = (mask: Mask, before: string, edited: EditedText) => { text: string; caret: number };

/** Applies what the player typed, deleted or pasted to the masked text. */
export const editMaskedText: EditText = (mask, before, edited) => {
  const cells = getCells(mask);
  const { head, added, tail } = splice(mask, before, edited);
  const chars = head.length ? added : bareChars(mask, cells, added);
  const tailChars = tail.join("");
  let filled = fill(cells, chars, head, cells.length - tailChars.length);
  let entries = fill(cells, tailChars, filled);
  // Where the places of the tail take other characters, it stays there, so that nothing typed is lost.
  if (entries.length < filled.length + tailChars.length) {
    filled = fill(cells, chars, head, tail.findIndex(Boolean));
    entries = tail.map((entry, index) => filled[index] || entry);
  }
  const text = writeText(mask, cells, entries);
  return { text, caret: caretAt(mask, text, filled.length) };
};

/** Finds what an edit of the masked text means for the entry: one that only hits fixed characters goes on behind them. */
export function splice(mask: Mask, before: string, edited: EditedText): Splice {
  const cells = getCells(mask);
  const { start, end, added } = findChange(before, edited);
  const entries = readEntries(cells, before);
  const head = entries.filter((_, index) => cells[index]!.position < start);
  const tail = entries.map((entry, index) => (cells[index]!.position >= end ? entry : ""));

  const removed = entries.some((entry, index) => entry && index >= head.length && !tail[index]);
  head.length = filledLength(head);
  if (!added && !removed && end - start === 1) {
    if (edited.deletesForward) tail.fill("", 0, tail.findIndex(Boolean) + 1);
    else head.pop();
  }
  return { head, added, tail };
}

/** Puts an entry into the places, whatever it begins with. */
export function maskEntry(mask: Mask, entry: string): string {
  const cells = getCells(mask);
  return writeText(mask, cells, fill(cells, entry));
}

/** Where typing goes on in a masked text. */
export function endOfEntry(mask: Mask, text: string): number {
  return caretAt(mask, text, filledLength(readEntries(getCells(mask), text)));
}

/** Before the place of this number, or behind them all. */
export function caretAt(mask: Mask, text: string, place: number): number {
  return Math.min(getCells(mask)[place]?.position ?? text.length, text.length);
}

function getCells({ mask, maskChar = "_", formatChars }: Mask): Cell[] {
  const onlyMaskChar = maskChar && mask.includes(maskChar);
  const patterns: Mask["formatChars"] & object =
    formatChars ?? (onlyMaskChar ? { [maskChar]: "[A-Za-z0-9]" } : usualFormatChars);
  return [...mask].flatMap((char, position) => {
    const pattern = patterns[char];
    return pattern ? [{ position, accepts: (typed: string) => new RegExp(`^${pattern}$`).test(typed) }] : [];
  });
}

function readEntries(cells: Cell[], text: string): Entries {
  return cells.map(({ position, accepts }) => {
    const char = text[position] ?? "";
    return accepts(char) ? char : "";
  });
}

/** The characters for the cells. The mask's own beginning is left out where the value is too long with it. */
function bareChars({ mask }: Mask, cells: Cell[], value: string): string {
  const isSignificant = (char: string) =>
    /[\p{L}\p{N}]/u.test(char) || cells.some(({ accepts }) => accepts(char));
  const significant = (text: string) => [...text].filter(isSignificant).join("");
  const beginning = significant(mask.slice(0, cells[0]?.position));
  const chars = significant(value);
  return chars.startsWith(beginning) && chars.length > cells.length ? chars.slice(beginning.length) : chars;
}

/** Fills the cells behind the head in order; a character that the next cell does not take is left out. */
function fill(cells: Cell[], chars: string, head: Entries = [], to = cells.length): Entries {
  const entries = [...head];
  for (const char of chars)
    if (entries.length < to && cells[entries.length]!.accepts(char)) entries.push(char);
  return entries;
}

function writeText({ mask, maskChar = "_", alwaysShowMask }: Mask, cells: Cell[], entries: Entries): string {
  if (!alwaysShowMask && !entries.some(Boolean)) return "";
  const text = [...mask];
  for (const [index, { position }] of cells.entries()) {
    if (!entries[index] && !maskChar) return text.slice(0, position).join("");
    text[position] = entries[index] || maskChar;
  }
  return text.join("");
}

/** The span of the old text that an edit replaced, and what it put there. */
function findChange(before: string, { text, caret, data }: EditedText) {
  const after = text.slice(caret);
  // A filled-in suggestion replaces everything, wherever it leaves the caret.
  if (!before.endsWith(after)) return { start: 0, end: before.length, added: text };
  const end = before.length - after.length;
  // It may begin like the text that it replaces.
  const firstAdded = caret - (data?.length ?? 0);
  let start = 0;
  while (start < Math.min(firstAdded, end) && before[start] === text[start]) start++;
  return { start, end, added: text.slice(start, caret) };
}

/** Counted up to the last cell that is filled. */
function filledLength(entries: Entries): number {
  let length = entries.length;
  while (length > 0 && !entries[length - 1]) length--;
  return length;
}
