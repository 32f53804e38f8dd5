import type { Sorting } from "#kit/logic/table";
import * as CashierHistoryColumn from "#registry/codes/CashierHistoryColumn";
import * as SortOrder from "#registry/codes/SortOrder";
import { plainFormats, stringifyDate } from "#services/formats/plainFormats";
import { startOfDay } from "#services/helper/days";
import type { DateRange } from "./dateRange";

/** One page of a list that the server filters and sorts. */
export type ListQuery = {
  /** From 1. */
  page: number;
  "per-page": number;
  sort: string;
  filter: string;
};

/** The server's names of the columns that it doesn't know by their keys. */
export type SortNames = Partial<Record<string, string>>;

export const transactionSortNames: SortNames = {
  [CashierHistoryColumn.DATE]: "stamp",
  [CashierHistoryColumn.STATUS]: "pended",
  [CashierHistoryColumn.COMMENT]: "paramNotes",
};

/** Field and order each fall back by themselves while they are empty or -1. */
export function sortingInForce({ sortField, sortOrder }: Sorting, fallback: Sorting): Sorting {
  const isSet = (value: string | number) => Boolean(value) && value !== -1;
  return {
    sortField: isSet(sortField) ? sortField : fallback.sortField,
    sortOrder: isSet(sortOrder) ? sortOrder : fallback.sortOrder,
  };
}

export function toSortText({ sortField, sortOrder }: Sorting, names: SortNames): string {
  return `${sortOrder === SortOrder.DESCENDING ? "-" : ""}${names[sortField] ?? sortField}`;
}

const toUtcText = (date: Date) => stringifyDate(plainFormats.dataFormatter.convertLocalToUTCDate(date));

/** The last day counts in full, so the range ends at the midnight after it. */
export function toDateConditions({ startDate, endDate }: DateRange, write = toUtcText) {
  return [
    ...(startDate ? [{ operator: ">=", value: write(startDate) }] : []),
    ...(endDate ? [{ operator: "<=", value: write(startOfDay(endDate, 1)) }] : []),
  ];
}

/** Criteria without a value, and empty lists, are left out. */
export function toFilterText(criteria: Record<string, unknown>): string {
  const applies = (value: unknown) => (Array.isArray(value) ? value.length > 0 : Boolean(value));
  return JSON.stringify(Object.fromEntries(Object.entries(criteria).filter(([, value]) => applies(value))));
}
