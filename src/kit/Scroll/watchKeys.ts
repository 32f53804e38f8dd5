import { isTextControl } from "./watchMouseDrag";

type Move = "pageUp" | "pageDown" | "end" | "home" | "left" | "up" | "right" | "down";

/** The key code of each move. */
export type KeyBindings = Partial<Record<Move, number>>;

const LINE = 40;

/**
 * Scrolls by keys, also before the player has moved the focus into the area, when the browser would not; gives
 * the function that ends it.
 */
export function watchKeys(wrapper: HTMLElement, bindings: KeyBindings): () => void {
  const handleKey = (event: KeyboardEvent): void => {
    const move = (Object.keys(bindings) as Move[]).find((name) => bindings[name] === event.keyCode);
    const isShortcut = event.altKey || event.ctrlKey || event.metaKey;
    if (!move || isShortcut || event.defaultPrevented || !isMeant(wrapper, event.target as Element)) return;
    if (scrollBy(wrapper, getWay(wrapper, move))) event.preventDefault();
  };
  document.addEventListener("keydown", handleKey);
  return () => document.removeEventListener("keydown", handleKey);
}

/** The focus is in the area, or around it while nothing covers it. */
function isMeant(wrapper: HTMLElement, focused: Element): boolean {
  if (wrapper.contains(focused)) return !isTextControl(focused);
  const { left, top, width, height } = wrapper.getBoundingClientRect();
  return (
    focused.contains(wrapper) &&
    wrapper.contains(document.elementFromPoint(left + width / 2, top + height / 2))
  );
}

function getWay({ clientHeight, scrollHeight }: HTMLElement, move: Move): ScrollToOptions {
  const page = Math.max(clientHeight - LINE, LINE);
  if (move === "left" || move === "right") return { left: move === "left" ? -LINE : LINE };
  return {
    top: { up: -LINE, down: LINE, pageUp: -page, pageDown: page, home: -scrollHeight, end: scrollHeight }[
      move
    ],
  };
}

/** Tells whether the element has moved. What hides its overflow on purpose stays. */
function scrollBy(element: Element, way: ScrollToOptions): boolean {
  if (getComputedStyle(element)[way.left ? "overflowX" : "overflowY"] === "hidden") return false;
  const { scrollLeft, scrollTop } = element;
  element.scrollBy({ ...way, behavior: "instant" });
  return element.scrollLeft !== scrollLeft || element.scrollTop !== scrollTop;
}
