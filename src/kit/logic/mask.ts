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

/** What stands in a field. Prefix and characters together are what was typed since it was empty. */
export interface Entry {
  mask: Mask;
  /** What was typed of the mask's own letters and digits: "01" under "01...-......". */
  prefix: string;
  /** What stands in each place; the empty text in one that is left open. */
  chars: string[];
}

/** Reads what was typed since the field was empty; undefined if it can't be typed there. */
export type ReadTyped = (typed: string) => Entry | undefined;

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
  /** The character as it stands there, or the empty text if it doesn't belong there. */
  take: (char: string) => string;
  isForDigit: boolean;
}

/** "\d", "[0-9]", "[01]". */
const DIGITS = /^(\\d|\[(\d(-\d)?)+\])$/;

const usualFormatChars = { "9": "[0-9]", a: "[A-Za-z]", "*": "[A-Za-z0-9]" };

function getCells({ mask, maskChar = "_", formatChars }: Mask): Cell[] {
  const onlyMaskChar = maskChar && mask.includes(maskChar);
  const patterns: Mask["formatChars"] & object =
    formatChars ?? (onlyMaskChar ? { [maskChar]: "[A-Za-z0-9]" } : usualFormatChars);
  return [...mask].flatMap((char, position) => {
    const pattern = patterns[char];
    if (!pattern) return [];
    const accepted = new RegExp(`^${pattern}$`);
    // Phones write small letters.
    const take = (typed: string) => [typed, typed.toUpperCase()].find((form) => accepted.test(form)) ?? "";
    return [{ position, take, isForDigit: DIGITS.test(pattern) }];
  });
}

export const takesOnlyDigits = (mask: Mask): boolean => getCells(mask).every(({ isForDigit }) => isForDigit);

/** The mask's own characters, and the empty text for each place. */
function getOwn(mask: Mask): string[] {
  const places = getCells(mask).map(({ position }) => position);
  return [...mask.mask].map((char, position) => (places.includes(position) ? "" : char));
}

/** Everything in its place, or undefined. */
function fill(cells: Cell[], typed: string): string[] | undefined {
  const chars = [...typed].map((char, index) => cells[index]?.take(char) ?? "");
  return chars.every(Boolean) ? chars : undefined;
}

/** What is typed goes into the places. If it doesn't fit there, it begins with one of these. */
export function readBehind(beginnings: RegExp[], mask: Mask, typed: string): Entry | undefined {
  const cells = getCells(mask);
  for (const beginning of beginnings) {
    const [prefix] = beginning.exec(typed) ?? [];
    const chars = prefix !== undefined && fill(cells, typed.slice(prefix.length));
    if (chars) return { mask, prefix, chars };
  }
  return undefined;
}

/** Stands before an entry from which all of the mask's own letters and digits were taken. Nobody can type it. */
const TAKEN = "\ue000";

/** Reads an entry that may have the mask's own letters and digits, too: those before its places, or all of them. */
export function readMasked(mask: Mask, typed: string): Entry | undefined {
  // Some places take any character, and would take the mark, too.
  if (typed.startsWith(TAKEN)) return readBehind([new RegExp(TAKEN)], mask, typed);
  const places = getCells(mask).map(({ position }) => position);
  const own = getOwn(mask).map((char) => char.replace(/[^\p{L}\p{N}]/gu, ""));
  const beginning = own.slice(0, places[0]).join("");
  const entry = readBehind([/^/, new RegExp(`^${beginning}`, "i")], mask, typed);
  if (entry) return entry;
  if (beginning.toUpperCase().startsWith(typed.toUpperCase())) return { mask, prefix: typed, chars: [] };

  // As it stands on paper: "SBIN0001234" under "????0......".
  const rest = [...typed];
  for (const [position, char] of own.entries()) {
    const before = places.filter((place) => place < position).length;
    const [written = char] = char ? rest.splice(before, 1) : [];
    if (written.toUpperCase() !== char.toUpperCase()) return undefined;
  }
  return readMasked(mask, [TAKEN, ...rest].join(""));
}

/** Everything that was typed, as the field shows it. */
export function showEntry({ mask: { mask, maskChar = "_", alwaysShowMask, ...rest }, chars }: Entry): string {
  if (!alwaysShowMask && !chars.some(Boolean)) return "";
  const text = [...mask];
  for (const [index, { position }] of getCells({ mask, maskChar, ...rest }).entries()) {
    if (!chars[index] && !maskChar) return text.slice(0, position).join("");
    text[position] = chars[index] || maskChar;
  }
  return text.join("");
}

/** An owner's text, laid out in the mask or bare. One that can't be typed stands as it came until another is typed. */
export function readHeld(mask: Mask, read: ReadTyped, text: string): Entry {
  const cells = getCells(mask);
  const chars = cells.map(({ position, take }) => {
    const char = text[position] ?? "";
    return take(char) === char ? char : "";
  });
  chars.length = filledLength(chars);
  const own = getOwn(mask)
    .join("")
    .replace(/[^\d+]/g, "");
  const prefix = read(own)?.prefix ?? TAKEN;
  const laidOut = { mask, prefix, chars };
  if (text && showEntry(laidOut).startsWith(text)) return laidOut;
  const asItCame = { mask: { mask: text, formatChars: {}, alwaysShowMask: true }, prefix: "", chars: [] };
  return typeAll(read, text) ?? asItCame;
}

function typeAll(read: ReadTyped, text: string): Entry | undefined {
  let entry = read("");
  for (const key of text) {
    const next: Entry | undefined = entry && read(entry.prefix + entry.chars.join("") + key);
    // Blanks and signs only part the others.
    if (next || !/[\s()+./_-]/.test(key)) entry = next;
  }
  return entry;
}

/** An entry, and the place in it before which the caret stands. */
interface Typing {
  entry: Entry;
  place: number;
}

/** Applies what the player typed, deleted or pasted to the shown text, and says where the caret belongs. */
export function editEntry(former: Entry, read: ReadTyped, edited: EditedText) {
  const { head, tail, added } = findEdit(former, edited);
  const behind = countFilled(tail);
  let typing: Typing = { entry: former, place: head.length };
  if (!head.length && !behind) {
    // The first keys may not show: a plus sign, or the text that stands before the places.
    if (former.chars.length || added.length !== 1) typing.entry = read("")!;
  } else if (countFilled(head) + behind < countFilled(former.chars)) {
    typing = closeGap(former, read, head, tail);
  }
  for (const key of added) typing = typeKey(typing, read, key, behind);
  return { entry: typing.entry, caret: caretAt(typing.entry, typing.place) };
}

/** Reads anew what a deletion has left. Behind the caret a 0 that comes first now doesn't become a prefix by that. */
function closeGap(former: Entry, read: ReadTyped, head: string[], tail: string[]): Typing {
  const left = [...head, ...tail].join("");
  const anew = read(former.prefix + left);
  const behind = countFilled(tail);
  if (anew && (!behind || anew.chars.length >= left.length)) {
    return { entry: anew, place: anew.chars.length - behind };
  }
  // Where places take different characters, the others may have to stay where they are.
  const gap = Array(former.chars.length - head.length - tail.length).fill("");
  const chars = fill(getCells(former.mask), left) ?? [...head, ...gap, ...tail];
  return { entry: { ...former, chars }, place: head.length };
}

function typeKey({ entry, place }: Typing, read: ReadTyped, key: string, behind: number): Typing {
  const [head, tail] = [entry.chars.slice(0, place), entry.chars.slice(place)];
  // A first letter that wasn't the mask's own doesn't show, so the next one begins anew.
  const anew =
    read([entry.prefix, ...head, key, ...tail].join("")) ?? (entry.chars.length ? undefined : read(key));
  if (anew) return { entry: anew, place: anew.chars.length - behind };
  const char = !tail[0] && getCells(entry.mask)[place]?.take(key);
  if (!char) return { entry, place };
  return { entry: { ...entry, chars: [...head, char, ...tail.slice(1)] }, place: place + 1 };
}

/** Where typing goes on. */
export const endOfEntry = (entry: Entry) => caretAt(entry, entry.chars.length);

/** Before the place of this number, or behind them all. */
function caretAt(entry: Entry, place: number): number {
  const { length } = showEntry(entry);
  return Math.min(getCells(entry.mask)[place]?.position ?? length, length);
}

/** What an edit of the shown text leaves on both sides of what it adds. */
function findEdit(former: Entry, edited: EditedText) {
  const { chars } = former;
  const { start, end, added } = findChange(showEntry(former), edited);
  const cells = getCells(former.mask).slice(0, chars.length);
  const head = chars.filter((_, index) => cells[index]!.position < start);
  const tail = chars.filter((_, index) => cells[index]!.position >= end);
  head.length = filledLength(head);
  // A deletion that only hits fixed characters goes on behind them.
  if (!added && end - start === 1 && !chars.slice(head.length, chars.length - tail.length).some(Boolean)) {
    if (edited.deletesForward) tail.splice(0, tail.findIndex(Boolean) + 1);
    else head.pop();
  }
  return { head, tail, added };
}

/** The span of the old text that an edit replaced, and what it put there. */
function findChange(before: string, { text, caret, data }: EditedText) {
  const after = text.slice(caret);
  const isGrown = text.startsWith(before) || before.startsWith(text);
  // A filled-in suggestion replaces everything, wherever it leaves the caret.
  if (!before.endsWith(after) || !(data || after || isGrown)) {
    return { start: 0, end: before.length, added: text };
  }
  const end = before.length - after.length;
  // It may begin like the text that it replaces.
  const firstAdded = caret - (data?.length ?? 0);
  let start = 0;
  while (start < Math.min(firstAdded, end) && before[start] === text[start]) start++;
  return { start, end, added: text.slice(start, caret) };
}

const countFilled = (chars: string[]) => chars.filter(Boolean).length;

/** Counted up to the last place that is filled. */
function filledLength(chars: string[]): number {
  let { length } = chars;
  while (length > 0 && !chars[length - 1]) length--;
  return length;
}
