export interface Span {
  start: number;
  size: number;
}

/** Browsers round sizes, and a page that is reached by less than a pixel would never report its arrival. */
const TOLERANCE = 2;

/** The items that begin a page: each page starts with the first item that the page before doesn't show whole. */
export function splitPages(items: Span[], pageSize: number): number[] {
  const firstItems: number[] = [];
  let pageStart = Number.NEGATIVE_INFINITY;
  items.forEach(({ start, size }, index) => {
    if (start + size <= pageStart + pageSize + TOLERANCE) return;
    firstItems.push(index);
    pageStart = start;
  });
  return firstItems;
}
