import { h, type VNode } from "preact";
import { EventEmitter } from "#framework/EventEmitter";
import { withFacade } from "#framework/FacadeAccess";
import * as ScopeUtil from "#framework/ScopeUtil";
import type { AnyView } from "#framework/view/components";
import type { HostBridge } from "#framework/widget/PokerWidgetBaseController";
import * as ContainerType from "#registry/ContainerType";
import * as NotificationType from "#registry/NotificationType";
import type { WidgetMessage } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";

type Config = Record<string, unknown>;
export type MessageListener = (body?: object) => void;

/** What the native client puts on the page before the page's scripts run. */
export interface PokerInterface {
  sendPokerCommand?(url: string): void;
  /** The configuration, as a record or as its JSON text. */
  getConfig?(): Config | string | null | Promise<Config | string | null>;
}

/** The page-global `pokerWidgets`: how the host speaks to the widgets, and a widget shows another one. */
export interface PokerWidgetsApi {
  setConfig(config: Config): void;
  send(messageType: string, data?: unknown): void;
  render(widgetType: string, props?: { widgetKey?: unknown; widgetProps?: object }): VNode;
}

/** The one channel between the widgets and whatever shows their page. */
export class BasePokerWidgets extends withFacade(Object) implements HostBridge {
  protected readonly emitter = new EventEmitter();
  /** A configuration that is set before the launcher listens, waits here. */
  private config: Config | null = null;
  /** The widgets that are on their way, by type. */
  private readonly arrivals = new Map<string, Promise<void>>();

  createPokerWidget(): PokerWidgetsApi {
    return {
      setConfig: (config) => this.setConfig(config),
      send: (messageType, data) => this.receive(messageType, data as WidgetMessage | undefined),
      render: (widgetType, props) => this.render(widgetType, props),
    };
  }

  /** The launcher takes the first configuration and no other. */
  private setConfig(config: Config): void {
    this.config ??= config;
    this.sendNotification(NotificationType.POKER_WIDGET_SET_CONFIG, config);
  }

  /** A host speaks to a widget as soon as it has asked for it. Only properties don't wait: it opens with them. */
  private receive(messageType: string, data?: WidgetMessage): void {
    const arrival = this.arrivals.get(data?.widgetType ?? "");
    if (arrival && messageType !== WidgetMessageType.SET_PROPS) {
      arrival.then(() => this.receive(messageType, data));
      return;
    }
    const name = ScopeUtil.getName(
      this.getParam("pokerWidgetScopeName"),
      NotificationType.POKER_WIDGET_HOST_MESSAGE,
    );
    this.sendNotification(name, { messageType, data });
  }

  /** What is said to widgets of the type waits until this one has arrived or failed. Its failure is the caller's. */
  expectWidget(widgetType: string, arrival: Promise<void>): Promise<void> {
    const end = arrival.catch(() => {});
    this.arrivals.set(widgetType, end);
    return arrival.finally(() => {
      if (this.arrivals.get(widgetType) === end) this.arrivals.delete(widgetType);
    });
  }

  /** Asks the host for its configuration. One that doesn't answer here sets it by itself. */
  protected async init(): Promise<void> {
    try {
      const config = this.config ?? (await readHostConfig());
      if (config) this.setConfig(config);
    } catch (error) {
      console.error(error);
      this.send(WidgetMessageType.ON_ERROR, { text: "Failed to read the configuration!" });
    }
  }

  send(messageType: string, body: object = {}): void {
    if (messageType === WidgetMessageType.ON_LOAD) this.init();
    this.emitter.emit(messageType, body);
  }

  on(messageType: string, listener: MessageListener): void {
    this.emitter.on(messageType, listener);
  }

  /** The root view of a widget, of the class that is registered under the key. */
  render(
    widgetType: string,
    { widgetKey = "", ...props }: { widgetKey?: unknown; widgetProps?: object } = {},
    containerType: string = ContainerType.POKER_WIDGET_ROOT_CONTAINER,
  ): VNode {
    const scopeName = this.getParam("pokerWidgetScopeName");
    const view = this.getParam<AnyView>(ScopeUtil.getName(scopeName, containerType));
    if (!view) throw new Error(`There is no view "${containerType}"`);
    // Under another type or key it is another widget: the former view goes, and its entry with it.
    const key = ScopeUtil.getName(widgetType, String(widgetKey));
    return h(view, { key, ...props, widgetType, widgetKey: String(widgetKey), scopeName });
  }

  /** The root of a page that shows one widget. Some widget types have no entry, and so no key. */
  renderPage(widgetType: string): VNode {
    const hasEntry = !this.getParam(ParamType.widgetsWithoutEntry)?.includes(widgetType);
    const widgetKey = hasEntry ? this.getParam(ParamType.widgetKey) : "";
    return this.render(widgetType, { widgetKey }, ContainerType.POKER_WIDGET_EMBEDDED_ROOT_CONTAINER);
  }
}

async function readHostConfig(): Promise<Config | null> {
  const answer = (await window.PokerInterface?.getConfig?.()) || null;
  return typeof answer === "string" ? JSON.parse(answer) : answer;
}

declare global {
  interface Window {
    PokerInterface?: PokerInterface;
    pokerWidgets?: PokerWidgetsApi;
  }
}
