type PressEvent = "mousedown" | "touchstart";
type PressListener = (event: Event) => void;

/** One listener of the document serves all who watch for the same event in the same phase. */
class PressWatch {
  private readonly listeners = new Set<PressListener>();

  constructor(
    private readonly event: PressEvent,
    private readonly capture: boolean,
  ) {}

  add(listener: PressListener): () => void {
    if (!this.listeners.size) document.addEventListener(this.event, this.onPress, this.capture);
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
      if (!this.listeners.size) document.removeEventListener(this.event, this.onPress, this.capture);
    };
  }

  private onPress = (event: Event): void => {
    for (const listener of [...this.listeners]) listener(event);
  };
}

const watches = new Map<string, PressWatch>();

/** Calls back for every press anywhere on the page; gives the function that ends it. */
export function watchPresses(event: PressEvent, capture: boolean, listener: PressListener): () => void {
  const key = `${event} ${capture}`;
  const watch = watches.get(key) ?? new PressWatch(event, capture);
  watches.set(key, watch);
  return watch.add(listener);
}

/** Whether a press missed an element, and every element of a class that counts as part of it. */
export function isOutside(event: Event, element: Element | null, exception?: RegExp): boolean {
  const target = event.target as Element;
  if (!element || element.contains(target)) return false;
  return !exception?.test(target.getAttribute?.("class") ?? "");
}
