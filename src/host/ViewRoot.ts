import { render, type VNode } from "preact";

const presses = ["mousedown", "click"];

/** A place in the page that shows one view at a time. */
export class ViewRoot {
  private element: Element | null = null;
  private content: ChildNode | null | undefined;
  private key: unknown;

  /** What stands there already stays, or a game in it would end; but the page may have emptied the place. */
  show(element: Element, view: VNode): void {
    if (element === this.element && element.firstChild === this.content && view.key === this.key) return;
    this.clear();
    element.textContent = "";
    this.element = element;
    for (const type of presses) element.addEventListener(type, dropRepeat, true);
    render(view, element);
    this.content = element.firstChild;
    this.key = view.key;
  }

  clear(): void {
    for (const type of presses) this.element?.removeEventListener(type, dropRepeat, true);
    if (this.element) render(null, this.element);
    this.element = null;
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
