import type { Timer } from "#framework/timing";
import { lazyViewsLoaded } from "#kit/base/lazyView";
import { showWholeInRow } from "#kit/logic/ChosenInRow";
import "./FocusKeeper.css";

const ROW = "li, [role=row], [role=listitem]";
const TEXT =
  "textarea, input:not([type=checkbox]):not([type=radio]):not([type=file]), [contenteditable=true]";
const FIELD = `input, select, ${TEXT}, [role=combobox], [role=radio], [role=checkbox], [role=switch]`;
const MAIN_BUTTON = ".main-action";
const RESTING = "[readonly], [aria-readonly=true], [aria-disabled=true]";

/** In milliseconds. A new step comes in parts, and may give the focus to one of them itself. */
const TIME_TO_DRAW = 100;

/**
 * Whoever goes by keys always has a place to go on from. When the element that has the focus goes after a key press,
 * the widget's root takes the focus, and passes it on as soon as the next field is there, or else the main button. In
 * a list the row takes it: the button that comes to a button's place may undo what that one did. After a tap nothing
 * takes it, or a phone would open its keyboard. Most players only tap, so this code comes with the first key.
 */
export class FocusKeeper {
  private goesByKeys = false;
  private focused: HTMLElement | undefined;
  /** The same element, or the one that opened the popup it is in, then all that is around it. */
  private path: HTMLElement[];
  private rowNumber = -1;
  private isLooking = false;
  private lookTimer: Timer | undefined;
  private readonly widget: HTMLElement;
  private readonly changes = new MutationObserver(() => this.checkSoon());

  constructor(private readonly root: HTMLElement) {
    this.widget = root.parentElement!;
    this.path = [root];
    document.addEventListener("keydown", this.handleKey, true);
    document.addEventListener("pointerdown", this.rest, true);
    document.addEventListener("focusin", this.remember);
    document.addEventListener("focusout", this.checkSoon);
    this.followKeys();
    const { activeElement } = document;
    if (activeElement === document.body) this.leaveToRoot();
    else this.remember({ target: activeElement });
  }

  stop(): void {
    this.rest();
    document.removeEventListener("keydown", this.handleKey, true);
    document.removeEventListener("pointerdown", this.rest, true);
    document.removeEventListener("focusin", this.remember);
    document.removeEventListener("focusout", this.checkSoon);
  }

  // What the player does

  private handleKey = ({ key, repeat, target }: KeyboardEvent): void => {
    // Typing doesn't tell how the player goes on: that is done after a tap, too.
    const isTyped = (target as Element).matches(TEXT) && !/^(Enter|Escape|Tab)$/.test(key);
    if (isTyped || repeat) return;
    this.isLooking = false;
    if (!this.goesByKeys) this.followKeys();
  };

  private followKeys(): void {
    this.goesByKeys = true;
    this.root.dataset.byKeys = "";
    const attributeFilter = ["class", "hidden", "disabled", "readonly", "aria-disabled"];
    this.changes.observe(this.widget, { subtree: true, childList: true, attributeFilter });
  }

  private rest = (): void => {
    this.goesByKeys = false;
    this.isLooking = false;
    delete this.root.dataset.byKeys;
    this.changes.disconnect();
  };

  private remember = ({ target }: Pick<FocusEvent, "target">): void => {
    const element = target as HTMLElement;
    if (this.isLooking && element === this.home) return;
    this.isLooking = false;
    this.focused = this.widget.contains(element) ? element : undefined;
    if (!this.root.contains(element)) return;
    if (this.goesByKeys) showWholeInRow(element);
    this.path = [];
    for (let around = element; around !== this.widget; around = around.parentElement!) this.path.push(around);
    const row = this.path.find((around) => around.matches(ROW));
    this.rowNumber = row ? findRows(row.parentElement!).indexOf(row) : -1;
  };

  // Where the focus is

  /** A dialog keeps it inside. */
  private get home(): HTMLElement {
    return this.path.find((around) => around.isConnected && around.matches("[role=dialog]")) ?? this.root;
  }

  /** Only once the focus has arrived: what it leaves may go on the way. */
  private checkSoon = (): void => {
    setTimeout(this.check);
  };

  private check = (): void => {
    if (!this.goesByKeys || !this.focused) return;
    if (document.activeElement === document.body && !isShown(this.focused)) this.leaveToRoot();
    else if (this.isLooking) this.lookSoon();
  };

  private leaveToRoot(): void {
    this.isLooking = true;
    this.home.focus({ preventScroll: true });
    this.lookSoon();
  }

  // Where it goes on

  private lookSoon(): void {
    this.lookTimer ??= setTimeout(this.look, TIME_TO_DRAW);
  }

  private look = async (): Promise<void> => {
    await lazyViewsLoaded();
    this.lookTimer = undefined;
    for (const place of this.findPlaces()) {
      if (!this.isLooking) return;
      place.focus();
    }
  };

  private *findPlaces(): Iterable<HTMLElement> {
    const row = this.findRow();
    if (row) {
      // One that can't be pressed can have the focus all the same.
      if (row.tabIndex < 0) row.tabIndex = -1;
      yield row;
    }
    // It may only have been hidden for a while.
    yield* this.path.slice(0, 1);
    yield* this.findNextFields();
    yield* findEnabled(this.home, MAIN_BUTTON);
  }

  /** Or the one that has come to its place. */
  private findRow(): HTMLElement | undefined {
    if (this.rowNumber < 0) return undefined;
    const list = this.path.slice(this.path.findIndex((around) => around.matches(ROW)));
    const nearest = list.find((around) => around.isConnected)!;
    if (nearest === list[0]) return nearest;
    const rows = findRows(nearest);
    return rows[Math.min(this.rowNumber, rows.length - 1)];
  }

  private *findNextFields(): Iterable<HTMLElement> {
    let inner: HTMLElement | undefined;
    for (const area of this.path) {
      if (area.isConnected) {
        for (const field of findEnabled(area, FIELD))
          if (!inner || inner.compareDocumentPosition(field) & Node.DOCUMENT_POSITION_FOLLOWING) yield field;
        inner = area;
      }
      if (area === this.home) return;
    }
  }
}

const findRows = (list: Element) => [...list.querySelectorAll<HTMLElement>(ROW)];

const findEnabled = (area: Element, selector: string) =>
  [...area.querySelectorAll<HTMLElement>(selector)].filter(
    (element) => element.tabIndex >= 0 && !element.matches(RESTING),
  );

const isShown = (element: Element) =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility === "visible";
