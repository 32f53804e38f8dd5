import type { Page } from "playwright";

/**
 * Lets the page meet what phones do otherwise than a desktop's Chromium:
 * `journey.preparePage = imitate(blocksWindowsUponAnswers)`. Each habit runs before the page's own scripts.
 */
export const imitate =
  (...habits: (() => void)[]) =>
  async (page: Page) => {
    for (const habit of habits) await page.addInitScript(habit);
  };

/** iOS since 26.5: a form that holds a file as the player picked it is sent without a body. */
export function sendsPickedFilesEmpty() {
  const isPicked = new WeakSet<object>();
  const isSpoilt = new WeakSet<object>();
  addEventListener(
    "change",
    ({ target }) => {
      for (const file of (target as HTMLInputElement).files ?? []) isPicked.add(file);
    },
    true,
  );
  const { append } = FormData.prototype;
  FormData.prototype.append = function (this: FormData, ...entry: unknown[]) {
    if (isPicked.has(Object(entry[1]))) isSpoilt.add(this);
    Reflect.apply(append, this, entry);
  };
  const { fetch } = window;
  window.fetch = (address, request) =>
    fetch(address, isSpoilt.has(Object(request?.body)) ? { ...request, body: "" } : request);
}

/** Safari 14.1 to 15: a script that sets an input's files causes the same events as a player who picks one. */
export function tellsOfFilesSetByScripts() {
  const { get, set } = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "files")!;
  Object.defineProperty(HTMLInputElement.prototype, "files", {
    get,
    set(this: HTMLInputElement, files: FileList) {
      set!.call(this, files);
      for (const type of ["input", "change"]) this.dispatchEvent(new Event(type, { bubbles: true }));
    },
  });
}

/** All iPhones: a window opens from the tap or from a timer, but not straight upon a web answer. */
export function blocksWindowsUponAnswers() {
  let isUponAnswer = false;
  const { text } = Response.prototype;
  Response.prototype.text = async function () {
    const content = await text.call(this);
    isUponAnswer = true;
    setTimeout(() => {
      isUponAnswer = false;
    });
    return content;
  };
  const { open } = window;
  window.open = (...window) => (isUponAnswer ? null : open(...window));
}

/** An Android web view whose client has kept the default of one window leads the page itself away. */
export function hasOneWindow() {
  window.open = () => window;
}

/** iOS up to 18.3: who sets the selection of a field gives it the focus, too. */
export function focusesWhatIsSelected() {
  const { setSelectionRange } = HTMLInputElement.prototype;
  HTMLInputElement.prototype.setSelectionRange = function (...range) {
    setSelectionRange.apply(this, range);
    this.focus();
  };
  for (const edge of ["selectionStart", "selectionEnd"]) {
    const { get, set } = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, edge)!;
    Object.defineProperty(HTMLInputElement.prototype, edge, {
      get,
      set(this: HTMLInputElement, position: number) {
        set!.call(this, position);
        this.focus();
      },
    });
  }
}

/** iOS since 18.4: a range can be selected only in the field that has the focus. */
export function selectsOnlyInFocus() {
  const value = "Mozilla/5.0 (iPhone; CPU iPhone OS 18_4 like Mac OS X) Version/18.4 Mobile/15E148";
  Object.defineProperty(navigator, "userAgent", { value });
  const { setSelectionRange } = HTMLInputElement.prototype;
  HTMLInputElement.prototype.setSelectionRange = function (...range) {
    if (document.activeElement === this) setSelectionRange.apply(this, range);
  };
}

/** Safari 14.1.1: the first database that is opened may never answer. */
export function neverOpensDatabases() {
  IDBFactory.prototype.open = () => new EventTarget() as IDBOpenDBRequest;
}

/** Samsung's browser and Chrome turn light pages dark, on the player's wish. It runs in a page that is open. */
export async function darken(page: Page) {
  await page.emulateMedia({ colorScheme: "dark" });
  const browser = await page.context().newCDPSession(page);
  await browser.send("Emulation.setAutoDarkModeOverride", { enabled: true });
}

/** All of Safari: a field that gets the focus is scrolled into sight without the margin that its styles ask for. */
export function focusesWithoutMargin() {
  const style = document.createElement("style");
  style.textContent = "* { scroll-margin: 0 !important }";
  addEventListener("keydown", () => document.head.append(style), true);
  addEventListener("focusin", () => requestAnimationFrame(() => style.remove()), true);
}
