import type { VNode } from "preact";
import * as ParamType from "#registry/ParamType";
import { BasePokerWidgets, type PokerWidgetsApi } from "./BasePokerWidgets";
import { ViewRoot } from "./ViewRoot";

/** The API for a page that embeds the widgets: it also hears their messages and says where one is drawn. */
export interface WebsiteWidgetsApi extends PokerWidgetsApi {
  on: BasePokerWidgets["on"];
  off: BasePokerWidgets["off"];
  render(widgetType: string, props?: object): VNode;
  render(widgetType: string | undefined, element: Element): void;
  unmount(): void;
}

/** The bridge to an ordinary page: messages are events. */
export class WebsitePokerWidgets extends BasePokerWidgets {
  private readonly root = new ViewRoot();

  override createPokerWidget(): WebsiteWidgetsApi {
    const api = super.createPokerWidget();
    return {
      ...api,
      on: (messageType, listener) => this.on(messageType, listener),
      off: (messageType, listener) => this.off(messageType, listener),
      render: (widgetType: string, target?: object) =>
        target instanceof Element ? this.mount(target, widgetType) : api.render(widgetType, target),
      unmount: () => this.root.clear(),
    } as WebsiteWidgetsApi;
  }

  private mount(element: Element, widgetType = this.getParam<string>(ParamType.widgetType) ?? ""): void {
    this.root.show(element, this.renderPage(widgetType));
  }
}
