// biome-ignore lint/suspicious/noExplicitAny: the listener knows what its event tells
type EventListener = (body?: any) => unknown;

/** Tells listeners of named events, at once and in the order in which they came. */
export class EventEmitter {
  private readonly eventListeners = new Map<string, Set<EventListener>>();

  on(event: string, listener: EventListener): void {
    const listeners = this.eventListeners.get(event) ?? new Set();
    this.eventListeners.set(event, listeners.add(listener));
  }

  off(event: string, listener: EventListener): void {
    const listeners = this.eventListeners.get(event);
    listeners?.delete(listener);
    if (!listeners?.size) this.eventListeners.delete(event);
  }

  /** Listens until the event has come. */
  once(event: string, listener: EventListener): void {
    const listenOnce: EventListener = (body) => {
      this.off(event, listenOnce);
      listener(body);
    };
    this.on(event, listenOnce);
  }

  /** Whom a listener ends, by closing a widget for example, doesn't hear the event any more. */
  emit(event: string, body?: unknown): void {
    const listeners = this.eventListeners.get(event) ?? new Set();
    for (const listener of [...listeners]) if (listeners.has(listener)) listener(body);
  }

  eventNames(): string[] {
    return [...this.eventListeners.keys()];
  }

  removeAllListeners(): void {
    this.eventListeners.clear();
  }
}
