import type { VNode } from "preact";
import type { BaseController } from "#framework/BaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { BasePokerWidgets, type MessageListener, type PokerWidgetsApi } from "./BasePokerWidgets";
import { ViewRoot } from "./ViewRoot";

/** The API for a page that embeds the widgets: it also hears their messages and says where one is drawn. */
export interface WebsiteWidgetsApi extends PokerWidgetsApi {
  on: BasePokerWidgets["on"];
  off: BasePokerWidgets["on"];
  render(widgetType: string, props?: object): VNode;
  render(widgetType: string | undefined, element: Element): void;
  unmount(): void;
}

interface WidgetLoader extends BaseController {
  loadPermanentWidget(widgetType: string): Promise<void>;
}

const logins: string[] = [WidgetMessageType.CHANGE_AUTH, WidgetMessageType.CHANGE_PLAYER_ID];
const endings: string[] = [WidgetMessageType.ON_BACK, WidgetMessageType.ON_CLOSE];

/** The bridge to an ordinary page: messages are events. */
export class WebsitePokerWidgets extends BasePokerWidgets {
  private readonly root = new ViewRoot();
  /** Counts what the page has asked for: it may change its mind while a widget is fetched. */
  private wishes = 0;
  /** The type of the widget on the page, until the player leaves it: the page may only hide it then. */
  private shownType = "";
  /** What stands for each listener of the page. */
  private readonly guards = new WeakMap<MessageListener, MessageListener>();

  override createPokerWidget(): WebsiteWidgetsApi {
    const api = super.createPokerWidget();
    return {
      ...api,
      send: (messageType, data) => {
        if (logins.includes(messageType)) this.endRemovedGame();
        api.send(messageType, data);
      },
      on: (messageType, listener) => this.on(messageType, listener),
      off: (messageType, listener) => this.off(messageType, listener),
      render: (widgetType = this.getParam(ParamType.widgetType) ?? "", target?: object) =>
        target instanceof Element
          ? void this.expectWidget(widgetType, this.mount(target, widgetType))
          : api.render(widgetType, target),
      unmount: () => this.unmount(),
    } as WebsiteWidgetsApi;
  }

  override send(messageType: string, body?: object): void {
    if (endings.includes(messageType)) this.shownType = "";
    super.send(messageType, body);
  }

  /** A listener's fault is the page's own: the widget goes on, and the other listeners hear the message, too. */
  override on(messageType: string, listener: MessageListener): void {
    const guard = (body?: object) => {
      try {
        listener(body);
      } catch (error) {
        console.error(error);
      }
    };
    if (!this.guards.has(listener)) this.guards.set(listener, guard);
    super.on(messageType, this.guards.get(listener)!);
  }

  private off(messageType: string, listener: MessageListener): void {
    this.emitter.off(messageType, this.guards.get(listener) ?? listener);
  }

  private async mount(element: Element, widgetType: string): Promise<void> {
    const wish = ++this.wishes;
    const launcher = this.getController<WidgetLoader>(ControllerType.POKER_WIDGET_LAUNCHER);
    await launcher?.loadPermanentWidget(widgetType);
    // A page may draw itself again without care, and a running game would end. All else begins anew.
    const isPlaying = widgetType === this.shownType && element.querySelector(".poker-root .game > *");
    if (wish !== this.wishes || isPlaying) return;
    this.root.show(element, this.renderPage(widgetType));
    this.shownType = widgetType;
  }

  /** What the page has taken out may come back, but a game would begin anew for another player, unseen. */
  private endRemovedGame(): void {
    const { drawn } = this.root;
    if (drawn?.isConnected || !drawn?.querySelector(".game")) return;
    this.root.clear();
    // The page may put back what it holds.
    drawn.replaceChildren();
  }

  private unmount(): void {
    this.wishes++;
    this.root.clear();
  }
}
