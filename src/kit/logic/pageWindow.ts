export interface Paging {
  /** From 0. */
  currentPage: number;
  pageCount: number;
}

export interface PageWindow extends Paging {
  /** Page numbers around the current one; -1 shows every page. */
  maxItems: number;
  /** Pages that always show at each end. */
  edges: number;
}

export interface PageEntry {
  /** -1 for a gap. */
  page: number;
  active: boolean;
  text: string;
  key: string;
}

/** The page numbers that a paginator shows, with a gap for every run of hidden pages. */
export function pageWindow({ currentPage, pageCount, maxItems, edges }: PageWindow): PageEntry[] {
  if (maxItems < 0) return pages(0, pageCount);

  const size = maxItems || 1;
  const start = Math.ceil(currentPage - (size - 1) / 2);
  const end = Math.min(start + size, pageCount);

  const headEnd = Math.max(Math.min(edges, pageCount), 0);
  const middleStart = Math.max(headEnd, Math.min(start, pageCount - edges));
  const middleEnd = Math.max(headEnd, end);
  const tailStart = Math.max(middleEnd, pageCount - edges);

  return [
    ...pages(0, headEnd),
    ...gap(headEnd, middleStart),
    ...pages(middleStart, end),
    ...gap(middleEnd, tailStart),
    ...pages(tailStart, pageCount),
  ];

  function pages(from: number, to: number): PageEntry[] {
    return Array.from({ length: Math.max(to - from, 0) }, (_, index) => {
      const page = from + index;
      return { page, active: page === currentPage, text: String(page + 1), key: String(page) };
    });
  }
}

function gap(from: number, to: number): PageEntry[] {
  return to > from ? [{ page: -1, active: false, text: "...", key: `gap-${from}` }] : [];
}

/** What the buttons beside the page numbers show. */
export const STEP_SIGNS = { first: "«", prev: "‹", next: "›", last: "»" };

/** Where they lead. */
export function pageSteps({ currentPage, pageCount }: Paging) {
  const last = pageCount - 1;
  const atStart = currentPage === 0 || pageCount === 0;
  const atEnd = currentPage === last || pageCount === 0;
  return {
    first: { page: 0, disabled: atStart },
    prev: { page: Math.max(currentPage - 1, 0), disabled: atStart },
    next: { page: Math.min(currentPage + 1, last), disabled: atEnd },
    last: { page: last, disabled: atEnd },
  };
}
