/*
 * Runs the Freshdesk chat through the global `fcWidget`. `createWidget` starts the widget, clears
 * the user it may still have, sets the current player's details and then waits for the loaded
 * event through the shared `service`. Clearing is also started by `service` when the chat passes
 * to another player, so both share one running call.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ParamType from "#registry/ParamType";
import { type ChatOptions, ChatProviderController } from "./ChatProviderController";
import { ChatService } from "./ChatService";

declare global {
  interface Window {
    fcWidget?: {
      init(settings: { token?: string; host: string; widgetUuid?: string }): void;
      on(event: string, listener: () => void): void;
      isLoaded(): boolean;
      open(): void;
      close(): void;
      user: {
        clear(): Promise<unknown>;
        setProperties(user: Record<"firstName" | "email" | "phone", string>): void;
      };
    };
  }
}

/**
 * The clear call still under way. When the chat passes from player 1 to player 2, `passTo` starts
 * it without waiting; `createWidget` then awaits the same promise.
 */
let clearing: Promise<unknown> | undefined;

/** What is set before this ends is lost with the former player's record. */
async function clearUser(): Promise<void> {
  try {
    if (window.fcWidget?.isLoaded()) {
      clearing ??= window.fcWidget.user.clear();
      await clearing;
    }
  } catch {
    // Nobody has written yet.
  }
  // Reached after a failure too, so that a later call clears anew.
  clearing = undefined;
}

const service = new ChatService(clearUser);

export class WidgetSupportChatFreshdeskProviderController extends ChatProviderController {
  protected readonly service = service;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_FRESHDESK_PROVIDER_CONTROLLER);
  }

  /** The key is the operator's chat host. */
  protected loadScript({ key }: ChatOptions) {
    // A function as replacement keeps a `$&` in the key literal; in a string it would insert the
    // matched text.
    const url = this.getParentScopeParam(ParamType.freshDeskScriptUrl).replace("{key}", () => key);
    return this.addScript(url, "fresh-snippet");
  }

  protected async createWidget({ key, token, widgetUuid, user }: ChatOptions): Promise<void> {
    const chat = window.fcWidget!;
    chat.init({ token, host: key, widgetUuid });
    // Comes before the wait below, so that a load event during the clearing isn't missed.
    service.subscribeOnce(() => {
      chat.on("widget:loaded", service.onLoad);
      chat.on("widget:opened", service.onOpen);
      chat.on("widget:closed", service.onClose);
    });
    await clearUser();
    chat.user.setProperties({
      firstName: user?.nick ?? "",
      email: user?.email ?? "",
      phone: user?.phoneNumber ?? "",
    });
    // The controller may have been removed during the wait; `attach` then leaves it out.
    return service.attach(this);
  }

  isReady(): boolean {
    return Boolean(window.fcWidget?.isLoaded());
  }

  openChat(): void {
    if (this.isReady()) window.fcWidget!.open();
  }

  closeChat(): void {
    if (this.isReady()) window.fcWidget!.close();
  }

  override onOpen(): void {
    this.addRootClassName(document.getElementById("fc_frame")?.parentElement);
    super.onOpen();
  }
}
