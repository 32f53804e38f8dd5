/** The tabs that a row shows of more than it can hold. A last page with few tabs repeats some of the page before. */
export function pageOfTabs<Item>(items: Item[], page: number, renderCount: number, minRenderCount: number) {
  if (items.length <= renderCount) return { shown: items, hasPrevious: false, hasNext: false };
  const start = page * renderCount;
  const rest = items.length - start;
  return {
    shown: rest < minRenderCount ? items.slice(-minRenderCount) : items.slice(start, start + renderCount),
    hasPrevious: page > 0,
    hasNext: rest > renderCount,
  };
}
