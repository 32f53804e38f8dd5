/** Actions by name, each with the name of its key or of several. */
export type HotKeysMap = Record<string, string | string[]>;

/** What each action does; false keeps the browser and the panels around from acting on the key, too. */
export type HotKeysHandlers = Record<string, ((event: KeyboardEvent) => unknown) | undefined>;

const KEY_NAMES: Record<string, string[]> = {
  " ": ["space"],
  Escape: ["esc"],
  ArrowUp: ["up", "top"],
  ArrowDown: ["down", "bottom"],
  ArrowLeft: ["left"],
  ArrowRight: ["right"],
};

/**
 * A key that belongs to a word being composed has this code. "Go" on a phone's keyboard sends the form, although with
 * some of them `isComposing` is still true then; and Safari's composition is over before the key that ends it comes.
 */
const COMPOSING = 229;

/**
 * The names that a key press goes by: "enter", or with others held "ctrl+alt+pageup". Autofill's has no key, and one
 * that belongs to a word being composed has no name.
 */
function getKeyNames({ key = "", ctrlKey, altKey, keyCode }: Partial<KeyboardEvent>): string[] {
  if (keyCode === COMPOSING) return [];
  const held = `${ctrlKey ? "ctrl+" : ""}${altKey ? "alt+" : ""}`;
  return (KEY_NAMES[key] ?? [key.toLowerCase()]).map((name) => held + name);
}

/** Lets an action answer Space, too, whatever other keys the settings give it. */
export function withSpace(keys: HotKeysMap | undefined, action: string): HotKeysMap {
  return { ...keys, [action]: [keys?.[action] ?? [], "space"].flat() };
}

/** A key acts as a tap, and does nothing else. While it is held down, it doesn't tap again. */
export const pressByKey =
  (press: (event: KeyboardEvent) => unknown) =>
  (event: KeyboardEvent): false => {
    if (!event.repeat) press(event);
    return false;
  };

/** Runs the handlers of all actions that the pressed key belongs to. */
export function handleHotKey(event: KeyboardEvent, keys: HotKeysMap, handlers: HotKeysHandlers): void {
  const names = getKeyNames(event);
  for (const [action, key] of Object.entries(keys)) {
    const isPressed = names.some((name) => (Array.isArray(key) ? key.includes(name) : key === name));
    if (!isPressed || handlers[action]?.(event) !== false) continue;
    event.preventDefault();
    event.stopPropagation();
  }
}
