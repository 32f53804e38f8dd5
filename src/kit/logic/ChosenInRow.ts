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

  /** `scrollIntoView` would also move a website around the widget. */
  private centre(): void {
    if (this.row && this.item) this.row.scrollLeft += getCentre(this.item) - getCentre(this.row);
  }
}

function getCentre(element: Element): number {
  const { left, width } = element.getBoundingClientRect();
  return left + width / 2;
}
