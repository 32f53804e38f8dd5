import { mapKeys, mapValues } from "es-toolkit";
import { unsorted } from "#kit/logic/table";
import { startOfDay } from "#services/helper/days";
import type { DateRange } from "#shell/lists/dateRange";
import type { PageInfo } from "#web-api/replyDocument";

/** The model's field with a list's rows. Its other fields, and its settings, begin with this name. */
export type ListName = "invitedPlayers" | "payouts";

export const firstListState = {
  searchValue: "",
  dateStartValue: null as Date | null,
  dateEndValue: null as Date | null,
  sortField: unsorted.sortField,
  sortOrder: unsorted.sortOrder,
  /** From 1; 0 while none was asked for. */
  activePage: 0,
  pageInfo: {} as PageInfo,
  requested: false,
  failed: false,
};

export type ListState = typeof firstListState;

type ListFields<Name extends ListName, State> = {
  [Key in keyof State & string as `${Name}${Capitalize<Key>}`]: State[Key];
};

const toFieldName = (name: ListName, key: string) => name + key.charAt(0).toUpperCase() + key.slice(1);

/** `activePage` of the payouts is the model's `payoutsActivePage`. */
export function toListFields<Name extends ListName, State extends Partial<ListState>>(
  name: Name,
  state: State,
) {
  return mapKeys(state, (_, key) => toFieldName(name, String(key))) as ListFields<Name, State>;
}

export function readList(name: ListName, fields: Record<string, unknown>): ListState {
  return mapValues(firstListState, (_, key) => fields[toFieldName(name, key)]) as ListState;
}

/** An end that nobody has chosen is today, whenever the list was opened. */
export const rangeOf = ({ dateStartValue, dateEndValue }: ListState): DateRange => ({
  startDate: dateStartValue,
  endDate: dateEndValue ?? startOfDay(new Date()),
});
