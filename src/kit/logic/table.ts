import * as SortOrder from "#registry/codes/SortOrder";

export interface Cell {
  key: string | number;
  text?: string | number;
}

/** Cells in column order. */
export type Row<C extends Cell = Cell> = C[];

/** Of a table that is not sorted, both are -1. */
export interface Sorting {
  sortField: string | number;
  sortOrder: string | number;
}

export interface Comparison<C extends Cell = Cell> extends Sorting {
  a: Row<C>;
  b: Row<C>;
  columnA: C;
  columnB: C;
  columnIndex: number;
}

export type SortFunctions<C extends Cell = Cell> = Partial<
  Record<string, (comparison: Comparison<C>) => number>
>;

export const unsorted: Sorting = { sortField: -1, sortOrder: -1 };

/** A column goes from ascending to descending to the list's own order; another column starts ascending. */
export function nextSorting({ sortField, sortOrder }: Sorting, column: string | number): Sorting {
  if (column !== sortField || sortOrder === SortOrder.NONE)
    return { sortField: column, sortOrder: SortOrder.ASCENDING };
  return sortOrder === SortOrder.ASCENDING ? { sortField, sortOrder: SortOrder.DESCENDING } : unsorted;
}

export function sortRows<C extends Cell>(
  list: Row<C>[],
  sorting: Sorting,
  sortFunctions?: SortFunctions<C>,
): Row<C>[] {
  const { sortField, sortOrder } = sorting;
  const columnIndex = list[0]?.findIndex(({ key }) => key === sortField) ?? -1;
  if (columnIndex < 0) return [...list];

  const ownComparison = sortFunctions?.[sortField];
  const compare = typeof ownComparison === "function" ? ownComparison : compareTexts;
  const sorted = [...list].sort((a, b) =>
    compare({ a, b, columnA: a[columnIndex]!, columnB: b[columnIndex]!, columnIndex, ...sorting }),
  );
  return sortOrder === SortOrder.DESCENDING ? sorted.reverse() : sorted;
}

/** Numbers compare as texts too: 10 stands before 9. */
function compareTexts({ columnA, columnB }: Comparison): number {
  const a = String(columnA.text).toLowerCase();
  const b = String(columnB.text).toLowerCase();
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

export interface Chunk<T> {
  firstIndex: number;
  items: T[];
  /** Of the one element that stands for the chunk while it is off screen, so that a row's height in em fits all. */
  placeholderFontSize: string;
}

/** Cuts a long list into pieces that are drawn only while they are on screen. */
export function lazyChunks<T>(items: T[], chunkSize: number, countColumns: number): Chunk<T>[] {
  const size = Math.max(chunkSize, 1);
  return Array.from({ length: Math.ceil(items.length / size) }, (_, index) => {
    const chunk = items.slice(index * size, (index + 1) * size);
    const placeholderFontSize = `${(100 * chunk.length) / Math.max(countColumns, 1)}%`;
    return { firstIndex: index * size, items: chunk, placeholderFontSize };
  });
}
