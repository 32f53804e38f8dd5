import { swallow, swallowClick } from "../base/swallowClick";

interface DragListeners {
  /** Whether a drag that sets out this way is of use; if not, the mouse selects text as ever. */
  accepts(x: number, y: number): boolean;
  /** The way since the press. */
  onDrag(x: number, y: number, event: PointerEvent): void;
  onEnd(event: PointerEvent): void;
}

/** A hand that clicks is never quite still. */
const CLICK_TOLERANCE = 6;

export const isTextControl = (element: Element): boolean =>
  Boolean(element.closest("input, textarea, select, [contenteditable]"));

/** Follows a mouse that drags an element's content as a finger would; gives the function that ends it. */
export function watchMouseDrag(wrapper: HTMLElement, { accepts, onDrag, onEnd }: DragListeners): () => void {
  let press: PointerEvent | undefined;
  let isDragging = false;

  const handlePress = (event: PointerEvent): void => {
    const target = event.target as Element;
    // Sliders and scroll bars have taken the pointer for themselves by now.
    const isTaken = isTextControl(target) || target.hasPointerCapture(event.pointerId);
    if (event.pointerType !== "mouse" || event.button !== 0 || isTaken) return;
    press = event;
    listen("addEventListener");
  };

  const handleMove = (event: PointerEvent): void => {
    const x = event.clientX - press!.clientX;
    const y = event.clientY - press!.clientY;
    if (!isDragging && Math.hypot(x, y) < CLICK_TOLERANCE) return;
    // An area inside this one has the first choice.
    isDragging ||= !event.defaultPrevented && accepts(x, y);
    if (!isDragging) {
      listen("removeEventListener");
      return;
    }
    event.preventDefault();
    getSelection()?.removeAllRanges();
    onDrag(x, y, event);
  };

  const handleRelease = (event: PointerEvent): void => {
    listen("removeEventListener");
    if (!isDragging) return;
    isDragging = false;
    swallowClick();
    onEnd(event);
  };

  function listen(change: "addEventListener" | "removeEventListener"): void {
    window[change]("pointermove", handleMove as EventListener);
    window[change]("pointerup", handleRelease as EventListener);
    window[change]("pointercancel", handleRelease as EventListener);
    // The browser would carry off a picture or a link instead.
    wrapper[change]("dragstart", swallow);
  }

  wrapper.addEventListener("pointerdown", handlePress);
  return () => {
    wrapper.removeEventListener("pointerdown", handlePress);
    listen("removeEventListener");
  };
}
