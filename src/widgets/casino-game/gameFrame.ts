import { union } from "es-toolkit";
import * as LogCategory from "#registry/codes/LogCategory";

/**
 * Lets a game make a sound before it is tapped, and fill the screen. A page takes its permissions when it begins to
 * load, so a frame needs them before it gets its place. Many a game's address leads on to another origin.
 */
export function permitPlaying(frame: HTMLIFrameElement): void {
  const own = frame.allow.split(/\s*;\s*/).filter(Boolean);
  frame.allow = union(["autoplay *", "fullscreen *"], own).join("; ");
}

// The two ways in which a game in a frame says that the player wants to leave it

export function watchReturn(frame: HTMLIFrameElement, backHash: string, onReturn: () => void): void {
  frame.addEventListener("load", function check() {
    // A provider may add parameters of its own.
    if (readHash(frame)?.split(/[?&]/)[0] !== `#${backHash}`) return;
    frame.removeEventListener("load", check);
    onReturn();
  });
}

function readHash(frame: HTMLIFrameElement): string | undefined {
  try {
    return frame.contentWindow?.location.hash;
  } catch {
    // The page is of another origin, so it is not the operator's return page.
    return undefined;
  }
}

export function asksToClose(message: unknown): boolean {
  if (typeof message !== "string" || !message.includes("msg")) return false;
  try {
    const { msg, msg_type: type } = JSON.parse(message);
    return msg === "close_game" && type !== undefined;
  } catch (error) {
    window.logger?.error(LogCategory.LIVE_GAME_MESSAGE_ERROR, (error as Error).message);
    return false;
  }
}

/** Whether a window is a frame in the element, or one inside such a frame. */
export function isFrameIn(element: Element, source: MessageEventSource | null | undefined): boolean {
  const frames = Array.from(element.querySelectorAll("iframe"), ({ contentWindow }) => contentWindow);
  for (let frame = source as Window | null; frame && frame !== frame.parent; frame = frame.parent) {
    if (frames.includes(frame)) return true;
  }
  return false;
}
