export interface Span {
  start: number;
  size: number;
}

/** The items that begin a page: each page starts with the first item that the page before doesn't show whole. */
export function splitPages(items: Span[], pageSize: number): number[] {
  const firstItems: number[] = [];
  let pageStart = Number.NEGATIVE_INFINITY;
  items.forEach(({ start, size }, index) => {
    // Half a pixel is lost by rounding.
    if (start + size <= pageStart + pageSize + 0.5) return;
    firstItems.push(index);
    pageStart = start;
  });
  return firstItems;
}
