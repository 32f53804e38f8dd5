/*
 * Runs the 168 live chat through the global `Live168API`. The setup adds the script, starts the
 * API and then polls until the chat's frame is there and no longer loading. The controller itself
 * reports opening and closing as it shows or hides the widget, and a click on the service's button
 * is reported through the shared `service`.
 */
import type { Timer } from "#framework/timing";
import * as ControllerType from "#registry/ControllerType";
import * as ParamType from "#registry/ParamType";
import { forgetScript } from "#services/helper/loading";
import { type ChatOptions, ChatProviderController } from "./ChatProviderController";
import { ChatService } from "./ChatService";

declare global {
  interface Window {
    Live168API?: {
      init(settings: { webId: string }): void;
      on(event: string, listener: () => void): void;
      hideAll(): void;
      showWidget?(): void;
      hideWidget?(): void;
      isLoading: boolean;
      idBtn: string;
    };
  }
}

const READY_CHECK_INTERVAL = 500;

const service = new ChatService();

/** Unlike the others, this service's script runs anew for each entry. */
export class WidgetSupportChatLivechat168ProviderController extends ChatProviderController {
  protected readonly service = service;
  private setup?: Promise<void>;
  private readyCheck?: Timer;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_LIVECHAT_168_PROVIDER_CONTROLLER);
  }

  override initChat(options: ChatOptions): Promise<void> {
    // Calls of `initChat` share one setup, and after success they go on getting the same promise.
    this.setup ??= super.initChat(options).catch((error) => {
      // Ends the polling that the time limit has overtaken; clearing `setup` then lets the next
      // call try again.
      clearTimeout(this.readyCheck);
      this.setup = undefined;
      throw error;
    });
    return this.setup;
  }

  protected async loadScript({ key }: ChatOptions) {
    const id = "embed-live168";
    const appUrl = this.getParentScopeParam(ParamType.livechat168AppUrl);
    const former = document.getElementById(id);
    // Without its API the former script may still be loading, so its element is kept.
    if (former && window.Live168API) forgetScript(former as HTMLScriptElement);
    await this.addScript(`${appUrl}embed/template/index.js`, id, {
      "data-id": key,
      "data-src-embed": this.getParentScopeParam(ParamType.livechat168EmbedUrl),
      "data-src-js-embed": appUrl,
    });
  }

  protected createWidget({ key }: ChatOptions): Promise<void> {
    const chat = window.Live168API!;
    // The returned promise isn't used: nothing here calls `service.onLoad`, so the polling below
    // tells when the chat is ready.
    service.attach(this);
    chat.init({ webId: key });
    chat.on("ready", () => {
      console.log("Live168API is ready");
      chat.hideAll();
    });
    return new Promise((resolve) => {
      // The first check runs at once, the next ones every 500 ms: a frame that is ready after 1.2
      // s is noticed at about 1.5 s.
      const check = () => {
        if (this.isReady()) resolve();
        else this.readyCheck = setTimeout(check, READY_CHECK_INTERVAL);
      };
      check();
    });
  }

  isReady(): boolean {
    return Boolean(document.getElementById("lifechat-iframe-168chat")) && !window.Live168API?.isLoading;
  }

  /** The service reports nothing; its button is the only way for the player to close the chat. */
  openChat(): void {
    const chat = window.Live168API;
    if (!chat?.showWidget) return;
    chat.showWidget();
    this.onOpen();
    // `service.onClose` is one lasting function, so adding it to the same button again has no
    // effect. A new arrow function would report a click once per opening.
    document.getElementById(chat.idBtn)?.addEventListener("click", service.onClose);
  }

  closeChat(): void {
    if (!window.Live168API?.hideWidget) return;
    window.Live168API.hideWidget();
    this.onClose();
  }

  override dispose(): void {
    // Otherwise the check would go on every half second after the widget is gone.
    clearTimeout(this.readyCheck);
    super.dispose();
  }
}
