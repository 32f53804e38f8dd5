/** Scrolls the row until the item is in its middle. `scrollIntoView` would also move a website around the widget. */
export function centreInRow(row: Element, item: Element): void {
  row.scrollLeft += getCentre(item) - getCentre(row);
}

function getCentre(element: Element): number {
  const { left, width } = element.getBoundingClientRect();
  return left + width / 2;
}
