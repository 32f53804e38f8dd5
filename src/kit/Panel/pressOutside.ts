type PressListener = (event: Event) => void;
type Press = Pick<PointerEvent, "timeStamp" | "clientX" | "clientY">;

/** In milliseconds and pixels, as most systems count them. */
const DOUBLE_CLICK = { time: 500, way: 10 };

/** One listener of the document serves all who watch in the same phase. */
class PressWatch {
  private readonly listeners = new Set<PressListener>();
  private last: Press | undefined;

  constructor(private readonly capture: boolean) {}

  add(listener: PressListener): () => void {
    if (!this.listeners.size) document.addEventListener("pointerdown", this.onPress, this.capture);
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
      if (!this.listeners.size) document.removeEventListener("pointerdown", this.onPress, this.capture);
    };
  }

  private onPress = (event: PointerEvent): void => {
    const { timeStamp, clientX, clientY } = event;
    const isRepeat = this.last && isDoubleClick(this.last, event);
    this.last = { timeStamp, clientX, clientY };
    // It would close what the first press has opened, which may lie over the button by now.
    if (!isRepeat) for (const listener of [...this.listeners]) listener(event);
  };
}

function isDoubleClick(first: Press, second: Press): boolean {
  const way = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  return second.timeStamp - first.timeStamp < DOUBLE_CLICK.time && way < DOUBLE_CLICK.way;
}

const watch = new PressWatch(false);
const captureWatch = new PressWatch(true);

/** Calls back for every press anywhere on the page, by finger, pen or mouse; gives the function that ends it. */
export function watchPresses(capture: boolean, listener: PressListener): () => void {
  return (capture ? captureWatch : watch).add(listener);
}

/** Whether a press missed an element, and every element of a class that counts as part of it. */
export function isOutside(event: Event, element: Element | null, exception?: RegExp): boolean {
  const target = event.target as Element;
  if (!element || element.contains(target)) return false;
  return !exception?.test(target.getAttribute?.("class") ?? "");
}
