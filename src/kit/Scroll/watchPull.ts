type PullListener = (distance: number, event: TouchEvent) => void;

/** The content follows the finger more slowly, so that it feels held back. */
export const RESISTANCE = 0.5;

/** Follows a finger that pulls scrolled content down from its start; gives the function that ends it. */
export function watchPull(
  wrapper: HTMLElement,
  onPull: PullListener,
  onPullEnd: (event: TouchEvent) => void,
): () => void {
  let start: { clientX: number; clientY: number } | undefined;
  let isPulling = false;

  const handleStart = (event: TouchEvent): void => {
    const isAtStart = !isScrolled(event.target as Element, wrapper);
    const { clientX, clientY } = event.touches[0]!;
    start = isAtStart && event.touches.length === 1 ? { clientX, clientY } : undefined;
  };

  const handleMove = (event: TouchEvent): void => {
    if (!start) return;
    const { clientX, clientY } = event.touches[0]!;
    const distance = clientY - start.clientY;
    if (!isPulling && distance <= Math.abs(clientX - start.clientX)) {
      start = undefined; // the browser scrolls
      return;
    }
    isPulling = true;
    event.preventDefault();
    onPull(Math.max(distance, 0) * RESISTANCE, event);
  };

  const handleEnd = (event: TouchEvent): void => {
    start = undefined;
    if (!isPulling) return;
    isPulling = false;
    onPullEnd(event);
  };

  function listen(change: "addEventListener" | "removeEventListener"): void {
    wrapper[change]("touchstart", handleStart as EventListener, { passive: true });
    wrapper[change]("touchmove", handleMove as EventListener, { passive: false });
    wrapper[change]("touchend", handleEnd as EventListener);
    wrapper[change]("touchcancel", handleEnd as EventListener);
  }

  listen("addEventListener");
  return () => listen("removeEventListener");
}

/** Whether anything between the touched element and the wrapper can still scroll up by itself. */
function isScrolled(element: Element | null, wrapper: Element): boolean {
  if (!element) return false;
  return element.scrollTop > 0 || (element !== wrapper && isScrolled(element.parentElement, wrapper));
}
