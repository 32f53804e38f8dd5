/*
 * Runs LiveChat through the global `LiveChatWidget`. If the page has no such object yet, a queue
 * takes its place, so that customer details, listeners and commands can be given before the
 * service has started. The setup ends when the service reports that it is ready; visibility
 * changes then go through the shared `service` to the attached controllers.
 */
import type { Model } from "#framework/Facade";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { type ChatOptions, ChatProviderController } from "./ChatProviderController";
import { ChatService } from "./ChatService";

type QueuedCall = [operation: string, values: unknown[]];

/** Stands in for LiveChat until its script takes over; the short names are those that the script looks for. */
class LiveChatQueue {
  /**
   * Calls in the order they were made; `openChat` before the script has taken over leaves
   * `["call", ["maximize"]]` here.
   */
  _q: QueuedCall[] = [];
  _h: ((...call: QueuedCall) => unknown) | null = null;
  _v = "2.0";

  private pass(...call: QueuedCall): unknown {
    return this._h ? this._h(...call) : this._q.push(call);
  }

  on = (...values: unknown[]) => this.pass("on", values);
  once = (...values: unknown[]) => this.pass("once", values);
  off = (...values: unknown[]) => this.pass("off", values);
  call = (...values: unknown[]) => this.pass("call", values);

  get = (...values: unknown[]) => {
    // A queued getter would return the queue's new length in place of the value asked for.
    if (!this._h) throw new Error("[LiveChatWidget] You can't use getters before load.");
    return this.pass("get", values);
  };
}

declare global {
  interface Window {
    __lc?: { license?: string; asyncInit?: boolean };
    LiveChatWidget?: LiveChatQueue;
  }
}

/** An application around the widgets may have one. */
interface ScreensModel extends Model {
  getActiveTableScreen?(): unknown;
}

/**
 * `passTo` ends a session only once a setup has completed, so `LiveChatWidget` exists by the time
 * this runs.
 */
const service = new ChatService(() => introduce(null));
/**
 * Whether the last details handed over were a player's. A first guest causes no calls; a guest
 * after a player overwrites name and email with spaces.
 */
let knowsCustomer = false;

function introduce(user: ChatOptions["user"]): void {
  const chat = window.LiveChatWidget!;
  if (user || knowsCustomer) {
    // It refuses empty texts, and would keep the former player's.
    const customerName = user?.nick || " ";
    const customerEmail = user?.email || " ";
    chat.call("set_customer_name", customerName);
    chat.call("set_customer_email", customerEmail);
    chat.call("set_session_variables", { customerName, customerEmail });
  }
  knowsCustomer = Boolean(user);
}

/**
 * Any other visibility is passed over and reports nothing to the host.
 */
function onVisibilityChanged({ visibility }: { visibility: string }): void {
  if (visibility === "maximized") service.onOpen();
  if (visibility === "hidden") service.onClose();
}

export class WidgetSupportChatLivechatProviderController extends ChatProviderController {
  protected readonly service = service;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SUPPORT_CHAT_LIVECHAT_PROVIDER_CONTROLLER);
  }

  /** With `asyncInit` the page around the widgets loads the script itself. */
  protected async loadScript({ key }: ChatOptions) {
    // Merging keeps what the page has already put there, such as `asyncInit`, which the next line
    // reads.
    window.__lc = Object.assign(window.__lc ?? {}, { license: key });
    if (!window.__lc.asyncInit)
      await this.addScript(this.getParentScopeParam(ParamType.livechatScriptUrl), "livechat-sdk");
  }

  protected createWidget({ user }: ChatOptions): Promise<void> {
    window.LiveChatWidget ??= new LiveChatQueue();
    const chat = window.LiveChatWidget;
    introduce(user);
    service.subscribeOnce(() =>
      chat.on("ready", () => {
        // Read from the window again, so that the listener goes to the object that is there once
        // the service is ready, even if it has replaced the queue.
        window.LiveChatWidget!.on("visibility_changed", onVisibilityChanged);
        service.onLoad();
      }),
    );
    return service.attach(this);
  }

  isReady(): boolean {
    // The queue counts as well, since commands given to it wait for the script.
    return Boolean(window.LiveChatWidget);
  }

  openChat(): void {
    window.LiveChatWidget?.call("maximize");
  }

  closeChat(): void {
    window.LiveChatWidget?.call("hide");
  }

  override onOpen(): void {
    const container = document.getElementById("chat-widget-container");
    // Asked at each opening, because the player may have gone to or left a table since; without
    // such a model or method the class is removed.
    const table = this.getModel<ScreensModel>(ModelType.SCREENS_MODEL)?.getActiveTableScreen?.();
    container?.classList.toggle("table", Boolean(table));
    this.addRootClassName(container);
    super.onOpen();
  }
}
