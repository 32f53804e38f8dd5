import type { Timer } from "#framework/timing";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { type ChatOptions, ChatProviderController } from "./ChatProviderController";
import { ChatService } from "./ChatService";

declare global {
  interface Window {
    zE?(...values: unknown[]): void;
    zESettings?: object;
  }
}

const LAUNCHER_ID = "launcher";
const OPEN_CHECK_INTERVAL = 100;
const OPEN_CHECK_LIMIT = 3000;

const messenger = new ChatService(() => window.zE!("messenger", "logoutUser"));
const classic = new ChatService(() => {
  window.zE!("webWidget", "logout");
  window.zE!("webWidget", "clear");
  prefill(null);
});

function prefill(user: ChatOptions["user"]): void {
  const known = (value?: string) => ({ value: value ?? "", readOnly: Boolean(value) });
  window.zE!("webWidget", "prefill", {
    name: known(user?.nick),
    email: known(user?.email),
    phone: known(user?.phoneNumber),
  });
}

/** What Zendesk's two generations have in common. */
abstract class ZendeskController extends ChatProviderController {
  protected abstract override readonly service: ChatService;

  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      if (this.service.controllers.has(this)) this.setLocaleWidget();
    });
  }

  protected abstract setLocaleWidget(): void;

  protected get locale(): string {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL).getLocale();
  }

  protected loadScript({ key }: ChatOptions) {
    const url = this.getParentScopeParam(ParamType.zenDeskScriptUrl);
    return this.addScript(`${url}?key=${encodeURIComponent(key)}`, "ze-snippet");
  }

  protected subscribe(events: string): void {
    const { service } = this;
    service.subscribeOnce(() => {
      window.zE!(events, "open", service.onOpen);
      window.zE!(events, "close", service.onClose);
    });
  }

  protected abstract onChatInit(): void;

  /** Zendesk keeps what it is told until its chat is there, so it may be opened at once. */
  protected createWidget(_options: ChatOptions): Promise<void> {
    const ready = new Promise<void>((resolve) => {
      window.zE!(() => {
        this.onChatInit();
        resolve();
      });
    });
    this.onLoad();
    return ready;
  }

  isReady(): boolean {
    return Boolean(window.zE);
  }

  override onOpen(): void {
    this.addRootClassName(document.getElementById(LAUNCHER_ID)?.parentElement, "support-chat-zendesk");
    super.onOpen();
  }
}

export class WidgetSupportChatZendeskProviderController extends ZendeskController {
  protected readonly service = messenger;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_ZENDESK_PROVIDER_CONTROLLER);
  }

  protected override createWidget(options: ChatOptions): Promise<void> {
    this.service.attach(this);
    this.setLocaleWidget();
    return super.createWidget(options);
  }

  protected onChatInit(): void {
    this.subscribe("messenger:on");
  }

  protected setLocaleWidget(): void {
    window.zE?.("messenger:set", "locale", this.locale);
  }

  openChat(): void {
    window.zE?.("messenger", "open");
  }

  closeChat(): void {
    window.zE?.("messenger", "close");
  }
}

export class WidgetSupportChatZendeskClassicProviderController extends ZendeskController {
  protected readonly service = classic;
  private openCheck?: Timer;
  private isToBeOpen = false;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_ZENDESK_CLASSIC_PROVIDER_CONTROLLER);
  }

  protected override loadScript(options: ChatOptions) {
    window.zESettings = this.getParentScopeParam(ParamType.zendeskSettings);
    return super.loadScript(options);
  }

  protected override createWidget(options: ChatOptions): Promise<void> {
    this.isToBeOpen = false;
    this.service.attach(this);
    window.zE!("webWidget", "clear");
    this.setLocaleWidget();
    prefill(options.user);
    return super.createWidget(options);
  }

  protected onChatInit(): void {
    this.subscribe("webWidget:on");
    if (!this.isToBeOpen) {
      this.hideChat();
      return;
    }
    // It was opened before it was ready, when nobody could hear of that yet.
    this.openChat();
    this.onOpen();
  }

  protected setLocaleWidget(): void {
    window.zE?.("webWidget", "setLocale", this.locale);
  }

  openChat(): void {
    this.isToBeOpen = true;
    window.zE?.("webWidget", "open");
    window.zE?.("webWidget", "show");
  }

  closeChat(): void {
    this.isToBeOpen = false;
    window.zE?.("webWidget", "close");
  }

  hideChat(): void {
    window.zE?.("webWidget", "hide");
  }

  /** Zendesk reports the opening before it has drawn anything that could be marked. */
  override onOpen(): void {
    if (this.openCheck) return;
    const end = Date.now() + OPEN_CHECK_LIMIT;
    this.openCheck = setInterval(() => {
      if (document.getElementById(LAUNCHER_ID)) {
        this.endOpenCheck();
        super.onOpen();
      } else if (Date.now() >= end) this.onClose();
    }, OPEN_CHECK_INTERVAL);
  }

  override onClose(): void {
    this.endOpenCheck();
    this.hideChat();
    super.onClose();
  }

  private endOpenCheck(): void {
    clearInterval(this.openCheck);
    this.openCheck = undefined;
  }

  override dispose(): void {
    this.endOpenCheck();
    super.dispose();
  }
}
