import type { Timer } from "#framework/timing";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { forgetScript } from "#services/helper/loading";
import type { Id } from "#services/helper/serverValues";
import { type ChatOptions, ChatProviderController } from "./ChatProviderController";
import { ChatService } from "./ChatService";

declare global {
  interface Window {
    usedeskMessenger?: {
      userIdentify(user: { name?: string; token: string }): void;
      getChatToken(): string;
      openChat(): void;
      close(): void;
      sendMessage(content: { message: unknown }): void;
      setAdditionalFields(fields: unknown): void;
    };
    __usedeskWidgetInitedCallback?(): void;
    __usedeskWidgetMessageInClosedWidgetCallback?(): void;
  }
}

const SCRIPT_ID = "usedesk-snippet";
const TOKEN_KEY = "usedeskToken";
const OWNER_KEY = "usedeskTokenOwner";
/** The messenger's own, in the store and as a cookie: it starts with that chat, whoever is identified then. */
const MESSENGER_KEY = "usedesk_messenger_token";
const QUIET_TIME = 1000;

/** A running messenger stays in its chat, so the next player gets another one. */
const service: ChatService<WidgetSupportChatUsedeskProviderController> = new ChatService(() => {
  service.toAll((controller) => controller.dropMessage())();
  if (!window.usedeskMessenger) return;
  delete window.usedeskMessenger;
  document.getElementById("usedesk-messenger")?.remove();
  const script = document.getElementById(SCRIPT_ID);
  if (script) forgetScript(script as HTMLScriptElement);
});

/** The host drives this chat by messages of its own. A kept token lets a player's conversation go on. */
export class WidgetSupportChatUsedeskProviderController extends ChatProviderController {
  protected readonly service = service;
  private pendingSend?: Timer;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_USEDESK_PROVIDER_CONTROLLER);
    this.addScopeHandler(NotificationType.SUPPORT_CHAT_USEDESK_OPEN, () => this.openUsedeskChat());
    this.addScopeHandler(NotificationType.SUPPORT_CHAT_USEDESK_CLOSE, () => this.closeUsedeskChat());
    this.addScopeHandler(NotificationType.SUPPORT_CHAT_USEDESK_SEND_MESSAGE, ({ data }) =>
      this.sendMessage(data),
    );
    this.addScopeHandler(NotificationType.SUPPORT_CHAT_USEDESK_SET_ADDITIONAL_FIELDS, ({ data }) =>
      this.setAdditionalFields(data),
    );
  }

  private get store() {
    return this.getParam(ParamType.store);
  }

  /** An application around the widgets may count the unread messages. */
  private get unreadModel() {
    return this.getModel(ModelType.SUPPORT_CHAT_MODEL);
  }

  protected loadScript({ key, user }: ChatOptions) {
    const owner = this.store.getStoredValue<Id>(OWNER_KEY);
    if (owner !== null && owner !== user?.id) {
      for (const name of [TOKEN_KEY, OWNER_KEY, MESSENGER_KEY]) this.store.removeStoredValue(name);
      this.getParam(ParamType.cookie).set(MESSENGER_KEY, "", 0);
    }
    // Already now, so that no token is kept as nobody's. A chat that was begun before logging in goes on after it.
    if (user) this.store.storeValue(OWNER_KEY, user.id);
    // The messenger tells which chat a guest has by now.
    else this.store.removeStoredValue(TOKEN_KEY);
    service.controllers.clear();
    service.attach(this);
    window.__usedeskWidgetInitedCallback = service.toAll((controller) => controller.keepToken());
    window.__usedeskWidgetMessageInClosedWidgetCallback = service.toAll((controller) =>
      controller.countUnreadMessages(),
    );
    const url = this.getParentScopeParam(ParamType.usedeskScriptUrl).replace(
      "{key}",
      encodeURIComponent(key),
    );
    return this.addScript(url, SCRIPT_ID);
  }

  protected createWidget({ user }: ChatOptions): void {
    const token = (user && this.store.getStoredValue<string>(TOKEN_KEY)) || "";
    window.usedeskMessenger?.userIdentify({ name: user?.nick, token });
  }

  keepToken(): void {
    if (this.store.hasStoredValue(TOKEN_KEY)) return;
    const token = window.usedeskMessenger?.getChatToken();
    if (token) this.store.storeValue(TOKEN_KEY, token);
  }

  countUnreadMessages(): void {
    const model = this.unreadModel;
    model?.setParam("unreadMessages", (model.getParam<number>("unreadMessages") ?? 0) + 1);
  }

  isReady(): boolean {
    return Boolean(window.usedeskMessenger);
  }

  openChat(): void {}

  closeChat(): void {}

  protected openUsedeskChat(): void {
    if (!window.usedeskMessenger) return;
    this.unreadModel?.setParam("unreadMessages", 0);
    window.usedeskMessenger.openChat();
  }

  protected closeUsedeskChat(): void {
    window.usedeskMessenger?.close();
  }

  protected setAdditionalFields(fields: unknown): void {
    window.usedeskMessenger?.setAdditionalFields(fields);
  }

  /** Of texts that follow each other quickly, the last one is sent. */
  protected sendMessage(message: unknown): void {
    if (!this.isReady()) return;
    clearTimeout(this.pendingSend);
    this.pendingSend = setTimeout(() => window.usedeskMessenger?.sendMessage({ message }), QUIET_TIME);
  }

  dropMessage(): void {
    clearTimeout(this.pendingSend);
  }

  override dispose(): void {
    this.dropMessage();
    super.dispose();
  }
}
