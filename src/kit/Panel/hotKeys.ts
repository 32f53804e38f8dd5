/** Actions by name, each with the name of its key or of several. */
export type HotKeysMap = Record<string, string | string[]>;

/** What each action does; false keeps the browser from acting on the key, too. */
export type HotKeysHandlers = Record<string, (event: KeyboardEvent) => unknown>;

const KEY_NAMES: Record<string, string[]> = {
  " ": ["space"],
  Escape: ["esc"],
  ArrowUp: ["up", "top"],
  ArrowDown: ["down", "bottom"],
  ArrowLeft: ["left"],
  ArrowRight: ["right"],
};

/** Runs the handlers of all actions that the pressed key belongs to. */
export function handleHotKey(event: KeyboardEvent, keys: HotKeysMap, handlers: HotKeysHandlers): void {
  const names = KEY_NAMES[event.key] ?? [event.key.toLowerCase()];
  for (const [action, key] of Object.entries(keys)) {
    const isPressed = names.some((name) => (Array.isArray(key) ? key.includes(name) : key === name));
    if (isPressed && handlers[action]?.(event) === false) event.preventDefault();
  }
}
