import { render, type VNode } from "preact";

const presses = ["mousedown", "click"];

/** A place in the page that shows one view at a time. */
export class ViewRoot {
  private element: Element | null = null;
  /** The view's own element, which the page may have taken out. */
  drawn: Element | null = null;

  show(element: Element, view: VNode): void {
    this.clear();
    // Another root may have drawn there.
    render(null, element);
    element.textContent = "";
    this.element = element;
    render(view, element);
    this.drawn = element.firstElementChild;
    for (const type of presses) this.drawn?.addEventListener(type, dropRepeat, true);
  }

  clear(): void {
    if (this.element) render(null, this.element);
    this.element = this.drawn = null;
  }
}

/**
 * The second click of a double click would hit what the first has brought under it, or send the same again. Its press
 * would take the focus from where the first has led it; where that still is, it selects a word.
 */
function dropRepeat(event: Event): void {
  const target = event.target as Element;
  if ((event as MouseEvent).detail < 2 || target.closest(".takes-each-click")) return;
  if (event.type === "mousedown" && document.activeElement?.contains(target)) return;
  event.stopPropagation();
  event.preventDefault();
}
