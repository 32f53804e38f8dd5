/*
 * Answers list calls from arrays in memory, steered by query fields that arrive as text.
 * `listPage` filters first, then sorts, then cuts, so the counts in `meta` cover all matches and
 * not just the page. `meets` decides for one field of one item, and `compare` gives the order for
 * both sorting and the range operators.
 */
import type { Attributes } from "./documents";

type Value = string | number | boolean | null;
interface Condition {
  operator?: string;
  value: Value;
}
type Criterion = Value | Condition | (Value | Condition)[];

const comparisons: Record<string, (actual: Value, expected: Value) => boolean> = {
  LIKE: (actual, expected) => String(actual).toLowerCase().includes(String(expected).toLowerCase()),
  ">=": (actual, expected) => compare(actual, expected) >= 0,
  "<=": (actual, expected) => compare(actual, expected) <= 0,
  ">": (actual, expected) => compare(actual, expected) > 0,
  "<": (actual, expected) => compare(actual, expected) < 0,
};

/**
 * Two numbers compare by value, anything else as text with null as an empty one. So 9 comes before
 * 10, but "9" comes after "10". Times like "2024-02-13 09:16:53" sort correctly as text.
 */
function compare(one: Value, other: Value) {
  if (typeof one === "number" && typeof other === "number") return one - other;
  return String(one ?? "").localeCompare(String(other ?? ""));
}

/** A list of plain values asks for any of them; conditions have to hold together. */
function meets(actual: Value, criterion: Criterion): boolean {
  const parts = Array.isArray(criterion) ? criterion : [criterion];
  const isCondition = (part: Value | Condition): part is Condition =>
    typeof part === "object" && part !== null;
  const conditions = parts.filter(isCondition);
  const values = parts.filter((part) => !isCondition(part));
  // An operator without an entry in `comparisons` yields undefined and falls back to strict
  // equality; a comparison that gives false stays false. Plain values match as text, so "5" finds
  // 5. An empty list lets every item through.
  return (
    conditions.every(
      ({ operator = "", value }) => comparisons[operator]?.(actual, value) ?? actual === value,
    ) &&
    (!values.length || values.some((value) => String(value) === String(actual)))
  );
}

/** Filters, sorts and cuts a list as the query fields filter, sort, page and per-page ask. `sortFields` has other names for sorting. */
export function listPage<Item extends object>(
  items: Item[],
  query: Record<string, string>,
  sortFields: Record<string, string> = {},
) {
  const read = (item: Item, field: string) => (item as Attributes)[field] as Value;
  const filter = Object.entries(JSON.parse(query.filter || "{}") as Record<string, Criterion>);
  // `filter` makes a new array, so the sort below, which works in place, leaves the caller's order
  // alone.
  const found = items.filter((item) =>
    filter.every(([field, criterion]) => meets(read(item, field), criterion)),
  );

  if (query.sort) {
    const descending = query.sort.startsWith("-");
    const name = query.sort.replace(/^-/, "");
    const field = sortFields[name] ?? name;
    found.sort((one, other) => compare(read(one, field), read(other, field)) * (descending ? -1 : 1));
  }

  const perPage = Number(query["per-page"]) || 10;
  // Pages count from 1. With 26 matches and 10 a page, page 3 cuts from 20 to 30 and holds 6
  // items; a page past the end is empty.
  const currentPage = Math.max(1, Number(query.page) || 1);
  return {
    items: found.slice((currentPage - 1) * perPage, currentPage * perPage),
    meta: { currentPage, pageCount: Math.ceil(found.length / perPage), totalCount: found.length },
  };
}
