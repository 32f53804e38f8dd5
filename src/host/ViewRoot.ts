import { render, type VNode } from "preact";

/** A place in the page that shows one view at a time. */
export class ViewRoot {
  private element: Element | null = null;

  show(element: Element, view: VNode): void {
    this.clear();
    element.textContent = "";
    this.element = element;
    render(view, element);
  }

  clear(): void {
    if (this.element) render(null, this.element);
    this.element = null;
  }
}
