import { createElement } from "preact";
import { Point } from "../page/Point";

// Selection

/** Where on the page a pointer, mouse or touch event happened; it may come wrapped by the view framework. */
export function getEventPagePoint(event: Event | { nativeEvent: Event }): Point {
  const native = "nativeEvent" in event ? event.nativeEvent : event;
  const { pageX, pageY } = (native as TouchEvent).changedTouches?.[0] ?? (native as MouseEvent);
  return new Point(pageX, pageY);
}

/**
 * Types the text in place of what is selected in an input, as the player would: inputs for emails and the like
 * tell no selection, and the input's owner hears of the change.
 */
export function replaceSelectedText(element: Element | null | undefined, text = ""): boolean {
  if (!(element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement)) return false;
  element.focus();
  if (text) return runCommand("insertText", text);
  // With nothing selected, the command would take the letter before the caret.
  return !getSelectionText() || runCommand("delete");
}

export function getSelectionText(): string {
  return getSelection()?.toString() ?? "";
}

export function selectAllText(input: HTMLInputElement | HTMLTextAreaElement): void {
  input.select();
}

export function blurAll(): void {
  (document.activeElement as HTMLElement | null)?.blur();
  getSelection()?.removeAllRanges();
}

// Clipboard

/** Copies the selection; false when the page may not. */
export function copyToClipboard(): boolean {
  return runCommand("copy");
}

export function pasteFromClipboard(): boolean {
  return runCommand("paste");
}

function runCommand(command: string, value?: string): boolean {
  try {
    return document.execCommand(command, false, value);
  } catch {
    return false;
  }
}

// Full screen, which Safari knows by names of its own

interface WebkitDocument {
  webkitFullscreenElement?: Element | null;
  webkitFullscreenEnabled?: boolean;
  webkitExitFullscreen?(): void;
}

interface WebkitElement {
  webkitRequestFullscreen?(): void;
}

export function isFullScreenMode(): boolean {
  const page: Document & WebkitDocument = document;
  return Boolean(page.fullscreenElement ?? page.webkitFullscreenElement);
}

export function allowFullScreen(): boolean {
  const page: Document & WebkitDocument = document;
  return Boolean(page.fullscreenEnabled ?? page.webkitFullscreenEnabled);
}

/** The browser may refuse; then nothing happens. */
export function enableFullScreen(): void {
  const root: HTMLElement & WebkitElement = document.documentElement;
  if (root.requestFullscreen) root.requestFullscreen().catch(() => {});
  else root.webkitRequestFullscreen?.();
}

export function disableFullScreen(): void {
  const page: Document & WebkitDocument = document;
  if (page.exitFullscreen) page.exitFullscreen().catch(() => {});
  else page.webkitExitFullscreen?.();
}

// Forms

/** Lets a form send a value that no control of it shows. */
export function createHiddenInput({ key, type = "text" }: { key: string; type?: string }) {
  return createElement("input", {
    key: `${key}-hidden-input`,
    type,
    name: key,
    tabIndex: -1,
    className: "Input hidden-input",
  });
}
