/*
 * Runs the Tawk chat through the global record `Tawk_API`, which holds callbacks and visitor for
 * the script and later the script's own methods. `loadScript` fills the record and attaches the
 * controller before adding the script; `createWidget` then waits for the load callback. When a
 * player's chat passes to someone else, `service` ends it and blanks the visitor's details.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ParamType from "#registry/ParamType";
import { type ChatOptions, ChatProviderController } from "./ChatProviderController";
import { ChatService } from "./ChatService";

declare global {
  interface Window {
    Tawk_API?: {
      visitor?: { name?: string; email?: string };
      onLoad?(): void;
      onChatMaximized?(): void;
      onChatMinimized?(): void;
      maximize?(): void;
      minimize?(): void;
      endChat?(): void;
      setAttributes?(visitor: object, onEnd: (error?: unknown) => void): void;
    };
  }
}

const service = new ChatService(() => {
  window.Tawk_API?.endChat?.();
  introduce(null);
});

/** Once it has loaded, it reads no visitor any more; and it refuses empty texts. */
function introduce(user: ChatOptions["user"]): void {
  const visitor = { name: user?.nick || " ", email: user?.email || " " };
  window.Tawk_API?.setAttributes?.(visitor, (error) => error && console.log(error));
}

export class WidgetSupportChatTawkProviderController extends ChatProviderController {
  protected readonly service = service;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_TAWK_PROVIDER_CONTROLLER);
  }

  /** The script reads its record when it runs, so all is put there first. Only the latest entry hears of the chat. */
  protected loadScript({ key, widgetId, user }: ChatOptions) {
    const callbacks = {
      onLoad: service.onLoad,
      onChatMaximized: service.onOpen,
      onChatMinimized: service.onClose,
    };
    // Merging keeps the methods that a running script has added; a new object would lose
    // `maximize` and the others.
    window.Tawk_API = Object.assign(window.Tawk_API ?? {}, callbacks);
    if (user) window.Tawk_API.visitor = { name: user.nick, email: user.email };
    else delete window.Tawk_API.visitor;
    service.controllers.clear();
    // Must follow the clearing, which would remove this controller too. If the chat has already
    // loaded, `onLoad` runs right here.
    service.attach(this);
    // Encoding each part alone keeps a slash inside it: key `a/b` without a widget id gives
    // `a%2Fb/default`.
    const path = [key, widgetId || "default"].map(encodeURIComponent).join("/");
    return this.addScript(`${this.getParentScopeParam(ParamType.tawkScriptUrl)}/${path}`, "tawk-sdk");
  }

  protected createWidget({ user }: ChatOptions): Promise<void> {
    // A guest needs no call, as `passTo` has already had a former player's details blanked.
    if (user) introduce(user);
    return service.loaded;
  }

  isReady(): boolean {
    return Boolean(window.Tawk_API);
  }

  openChat(): void {
    window.Tawk_API?.maximize?.();
  }

  closeChat(): void {
    window.Tawk_API?.minimize?.();
  }
}
