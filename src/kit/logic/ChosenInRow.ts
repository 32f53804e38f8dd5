/** Keeps the chosen item of a row that scrolls in the row's middle, also when a turned phone gives it another width. */
export class ChosenInRow {
  private row: Element | null | undefined;
  private item: Element | null | undefined;
  /** Tells of the first size, too. */
  private readonly observer = new ResizeObserver(() => this.centre());

  follow(row: Element | null | undefined, item: Element | null | undefined): void {
    if (row === this.row && item === this.item) return;
    this.stop();
    this.row = row;
    this.item = item;
    if (!row || !item) return;
    this.observer.observe(row);
    this.observer.observe(item);
  }

  stop(): void {
    this.observer.disconnect();
    this.row = this.item = null;
  }

  private centre(): void {
    if (this.row && this.item) centreInRow(this.row, this.item);
  }
}

/** `scrollIntoView` would also move a website around the widget. */
function centreInRow(row: Element, item: Element): void {
  row.scrollLeft += getCentre(item) - getCentre(row);
}

/** Browsers leave an item that has the focus as it is when half of it can be seen. */
export function showWholeInRow(item: Element): void {
  let row = item.parentElement;
  while (row && (row.scrollWidth <= row.clientWidth || getComputedStyle(row).overflowX !== "auto"))
    row = row.parentElement;
  if (!row) return;
  const [seen, wanted] = [row, item].map((element) => element.getBoundingClientRect()) as [DOMRect, DOMRect];
  const isCut = wanted.left < seen.left || wanted.right > seen.right;
  if (isCut && wanted.width <= seen.width) centreInRow(row, item);
}

function getCentre(element: Element): number {
  const { left, width } = element.getBoundingClientRect();
  return left + width / 2;
}
