import { escapeRegExp } from "es-toolkit";

export interface SplitMask {
  /** Runs of the mask character are groups; everything else separates them. */
  mask: string;
  maskChar: string;
  /** Groups take any number of characters. */
  unLimitLength?: boolean;
}

export interface Group {
  value: string;
  /** 0 without a limit. */
  maxLength: number;
  /** Positions in the mask. */
  firstIndex: number;
  lastIndex: number;
}

/** Which group takes the focus, and where its caret belongs; without a caret it stays as it is. */
export interface GroupFocus {
  index: number;
  caret?: number;
}

const FOUR_CHARACTERS = "_-_-_-_";

/** The groups of a mask with the characters that a value, laid out like the mask, has in them. */
export function readGroups(settings: SplitMask, value = ""): Group[] {
  return [...getLayout(settings).matchAll(groupPattern(settings))].map(({ 0: run, index }) => ({
    value: value.slice(index, index + run.length).replaceAll(settings.maskChar, ""),
    maxLength: settings.unLimitLength ? 0 : run.length,
    firstIndex: index,
    lastIndex: index + run.length - 1,
  }));
}

/** The texts in front of the first group and after each group. */
export function readSeparators(settings: SplitMask): { firstSplit?: string; arraySplit: string[] } {
  const [firstSplit, ...arraySplit] = getLayout(settings).split(groupPattern(settings));
  return { ...(firstSplit && { firstSplit }), arraySplit: arraySplit.filter(Boolean) };
}

/** The whole entry: the bare characters, or with `returnMask` laid out in the mask. */
export function joinGroups(groups: Group[], settings: SplitMask, returnMask: boolean): string {
  if (!returnMask) return groups.map(({ value }) => value).join("");
  // From the end, because a group without a limit may move everything after it.
  return groups.reduceRight((text, { value, firstIndex, lastIndex }) => {
    const empty = settings.maskChar.repeat(lastIndex - firstIndex + 1);
    const shown = settings.unLimitLength && value ? value : value + empty.slice(value.length);
    return text.slice(0, firstIndex) + shown + text.slice(lastIndex + 1);
  }, getLayout(settings));
}

/**
 * Puts a group's new text in its place; what does not fit moves on into the next groups, in front of what they
 * hold. The result is one state of all groups per group that changed, the last one being the present.
 */
export function typeIntoGroup(groups: Group[], index: number, text: string): Group[][] {
  const states: Group[][] = [];
  let current = groups;
  let rest = text;
  for (let position = index; position < groups.length; position++) {
    const { value, maxLength } = groups[position]!;
    const entry = position === index ? rest : rest + value;
    const length = maxLength || entry.length;
    current = current.map((group, at) =>
      at === position ? { ...group, value: entry.slice(0, length) } : group,
    );
    states.push(current);
    rest = entry.slice(length);
    if (!rest) break;
  }
  return states;
}

/**
 * The code, if the text that was put into a group fills all of them. Older web views tell the group's whole text instead,
 * in which its former digits stand before the code.
 */
export function findWholeCode(groups: Group[], index: number, text: string): string | undefined {
  const length = groups.reduce((sum, { maxLength }) => sum + maxLength, 0);
  if (!length || text.length < length) return undefined;
  const code = text.slice(-length);
  return text === groups[index]!.value + code ? code : text;
}

/**
 * Where the focus goes after typing: on from a group that became full with the caret at its end, as far as the
 * typed text reached. Null leaves it in its group.
 */
export function focusAfterTyping(
  groups: Group[],
  index: number,
  text: string,
  caret: number,
): GroupFocus | null {
  const { maxLength } = groups[index]!;
  const last = groups.length - 1;
  if (!maxLength || text.length < maxLength || caret < maxLength || index === last) return null;
  if (caret === maxLength) return { index: index + 1, caret: 0 };

  let target = index + 1;
  let rest = text.length - maxLength;
  while (target < last && rest > groups[target]!.maxLength) rest -= groups[target++]!.maxLength;
  return { index: target, caret: Math.min(rest, groups[target]!.maxLength) };
}

/** The group to go back to from an empty one: the earliest that still lacks characters. */
export function firstOpenGroup(groups: Group[], index: number): number {
  const { value, maxLength } = groups[index]!;
  if (value || !maxLength || hasLaterEntry(groups, index)) return index;
  let open = index;
  while (open > 0 && !isFull(groups[open - 1]!)) {
    open--;
    if (groups[open]!.value) break;
  }
  return open;
}

export function findIncompleteGroup(groups: Group[]): number {
  return groups.findIndex((group) => !isFull(group));
}

function hasLaterEntry(groups: Group[], index: number): boolean {
  return groups.slice(index + 1).some(({ value }) => value);
}

/** The mark of a group that the player has left. */
export function groupValidity(groups: Group[], index: number): "valid" | "invalid" | "" {
  const group = groups[index]!;
  if (!group.maxLength || isFull(group)) return "valid";
  return group.value || hasLaterEntry(groups, index) ? "invalid" : "";
}

function isFull({ value, maxLength }: Group): boolean {
  return maxLength > 0 && value.length >= maxLength;
}

/** A mask without any place to type gets the usual four. */
function getLayout({ mask, maskChar }: SplitMask): string {
  return mask.includes(maskChar) ? mask : FOUR_CHARACTERS.replaceAll("_", maskChar);
}

function groupPattern({ maskChar }: SplitMask): RegExp {
  return new RegExp(`${escapeRegExp(maskChar)}+`, "g");
}
