import { isValidElement, type VNode } from "preact";
import { isObject } from "#framework/utils";
import { foldText } from "#services/formats/foldText";

type Key = string | number;

export interface SelectItem {
  key?: Key;
  value?: unknown;
  text?: string;
  selected?: boolean;
  disabled?: boolean;
  /** Of the text. */
  className?: string;
  useText?: boolean;
  useIcon?: boolean;
  icon?: string;
  iconClassName?: string;
  useImage?: boolean;
  imageUrl?: string;
  imageClassName?: string;
  useCheckbox?: boolean;
  /** The row that says that nothing was found: no choice. */
  isEmpty?: boolean;
}

export interface SelectGroup {
  key: Key;
  value?: unknown;
  text?: string;
  selected?: boolean;
  /** The keys of its items. */
  items: Key[];
}

export type ShownGroup = Omit<SelectGroup, "items"> & { items: SelectItem[] };

/** Groups may stand in inner lists, one per column. */
export type Grouped<Group> = (Group | Group[])[];

/** An entry is a record, or a ready element or text that is shown as it is. */
export type SelectEntry = SelectItem | VNode | string;

export interface Search {
  text: string;
  searchFromBeginning?: boolean;
  emptyFindText?: string;
}

/** The key that stands for all items. */
const ALL = -1;

export function isItem(entry: unknown): entry is SelectItem {
  return isObject(entry) && !isValidElement(entry);
}

export function isTappable(entry: unknown): entry is SelectItem {
  return isItem(entry) && !entry.disabled && !entry.isEmpty;
}

export function getChoiceText(items: SelectEntry[]): string {
  return getSelected(items)
    .map(({ text }) => text)
    .join(", ");
}

/** The entries that match a search; one row says so when no item does. */
export function searchItems(items: SelectEntry[], search: Search): SelectEntry[] {
  const wanted = foldText(search.text);
  const place = search.searchFromBeginning ? "startsWith" : "includes";
  const matches = ({ text = "" }: SelectItem) => foldText(text)[place](wanted);
  const found = items.filter((entry) => !isItem(entry) || matches(entry));
  const isNothingFound = found.length < items.length && !found.some(isItem);
  return isNothingFound ? [...found, { text: search.emptyFindText ?? "", isEmpty: true }] : found;
}

/** What a search means while nothing is marked: the first entry that begins with its text, else the first with it. */
export function findMeantItem(found: SelectEntry[], text: string): SelectItem | undefined {
  const wanted = foldText(text);
  const find = (place: "startsWith" | "includes") =>
    found.find((entry) => isTappable(entry) && foldText(entry.text ?? "")[place](wanted)) as SelectItem;
  return wanted ? (find("startsWith") ?? find("includes")) : undefined;
}

/**
 * The groups with those of their items that are shown. An empty group goes, except the one that means all, which
 * stays while nothing is filtered out.
 */
export function groupItems(
  groups: Grouped<SelectGroup>,
  shown: SelectEntry[],
  isComplete: boolean,
  valueAllFilter: unknown = ALL,
): Grouped<ShownGroup> {
  const byKey = new Map(shown.filter(isItem).map((item) => [item.key, item]));
  const meansAll = ({ value }: SelectGroup) =>
    Array.isArray(value) ? value.includes(valueAllFilter) : value === valueAllFilter;
  const fillGroup = (group: SelectGroup): ShownGroup[] => {
    const items = group.items.flatMap((key) => byKey.get(key) ?? []);
    return items.length || (isComplete && shown.length && meansAll(group)) ? [{ ...group, items }] : [];
  };
  return groups.flatMap((entry) => {
    if (!Array.isArray(entry)) return fillGroup(entry);
    const column = entry.flatMap(fillGroup);
    return column.length ? [column] : [];
  });
}

export interface ListOptions {
  items: SelectEntry[];
  useGroupingItems?: boolean;
  groupsItems?: Grouped<SelectGroup>;
  valueAllFilter?: unknown;
}

export interface Listing {
  /** Everything in the order in which it stands, groups before their items. */
  entries: SelectEntry[];
  /** Missing while the list is flat. */
  groups?: Grouped<ShownGroup>;
}

export function listEntries(options: ListOptions, search?: Search): Listing {
  const { items, useGroupingItems, groupsItems = [], valueAllFilter } = options;
  const entries = search ? searchItems(items, search) : items;
  const isNothingFound = entries.some((entry) => isItem(entry) && entry.isEmpty);
  if (!useGroupingItems || isNothingFound) return { entries };
  const groups = groupItems(groupsItems, entries, entries.length === items.length, valueAllFilter);
  if (!groups.length) return { entries };
  return { groups, entries: groups.flat().flatMap((group) => [group, ...group.items]) };
}

/** By default a further column begins as soon as one is full. */
export function countColumns(itemCount: number, numberOfColumns: number, maxColumnItems: number): number {
  if (numberOfColumns) return numberOfColumns;
  return maxColumnItems === -1 ? 1 : Math.floor(itemCount / maxColumnItems) + 1;
}

export function isDefaultChoice(items: SelectEntry[], defaultValue: Key[], multiSelect: boolean): boolean {
  const chosen = getSelected(items).map(({ key }) => key);
  if (multiSelect && chosen.includes(ALL) && defaultValue.includes(ALL)) return true;
  return (
    chosen.every((key) => defaultValue.includes(key!)) && defaultValue.every((key) => chosen.includes(key))
  );
}

/**
 * The position to which the keyboard moves, stepping over what can't be tapped. Downwards it may end behind the
 * last entry; null means that there is nothing to move to.
 */
export function moveCurrentItem(entries: SelectEntry[], current: number, step: 1 | -1): number | null {
  if (current >= entries.length && step > 0) return null;
  let position = current + step;
  while (position >= 0 && position < entries.length && !isTappable(entries[position])) position += step;
  return position < 0 ? null : position;
}

/** Before the first entry while nothing is chosen. */
export function findChosenItem(entries: SelectEntry[]): number {
  return entries.findIndex((entry) => isItem(entry) && entry.selected);
}

function getSelected(items: SelectEntry[]): SelectItem[] {
  return items.filter(isItem).filter(({ selected }) => selected);
}
