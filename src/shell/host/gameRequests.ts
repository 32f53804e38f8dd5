import * as CasinoGameEventType from "#registry/codes/CasinoGameEventType";
import * as LogCategory from "#registry/codes/LogCategory";
import * as WidgetMessageType from "#registry/WidgetMessageType";

/** What a casino game asks of the host. */
const requests = new Map([
  [CasinoGameEventType.ON_LOGIN, WidgetMessageType.SHOW_LOGIN],
  [CasinoGameEventType.ON_REGISTER, WidgetMessageType.SHOW_REGISTRATION],
  [CasinoGameEventType.ON_SESSION_REFRESH, WidgetMessageType.SESSION_REFRESH],
  [CasinoGameEventType.ON_RECHARGE, WidgetMessageType.ADD_MONEY],
]);

/** The host message behind what a window has posted, if a game posted it. */
export function readGameRequest(message: unknown): string | undefined {
  if (typeof message !== "string" || !message.includes("casinoGame")) return undefined;
  try {
    const { casinoGame, type } = JSON.parse(message);
    return casinoGame ? requests.get(type) : undefined;
  } catch (error) {
    window.logger?.error(LogCategory.POST_MESSAGE_ERROR, (error as Error).message);
    return undefined;
  }
}

/** Games run in frames of this page. Neither the page itself nor a window that it opened is one. */
export function isFrameOfPage(source: MessageEventSource | null | undefined): boolean {
  let frame = source as Window | null | undefined;
  while (frame && frame !== frame.parent) {
    if (frame.parent === window) return true;
    frame = frame.parent;
  }
  return false;
}
