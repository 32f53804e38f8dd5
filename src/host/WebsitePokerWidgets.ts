import { render, type VNode } from "preact";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import { BasePokerWidgets, type PokerWidgetsApi } from "./BasePokerWidgets";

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
  private element: Element | null = null;

  override createPokerWidget(): WebsiteWidgetsApi {
    const api = super.createPokerWidget();
    return {
      ...api,
      on: (messageType, listener) => this.on(messageType, listener),
      off: (messageType, listener) => this.off(messageType, listener),
      render: (widgetType: string, target?: object) =>
        target instanceof Element ? this.mount(target, widgetType) : api.render(widgetType, target),
      unmount: () => this.unmount(),
    } as WebsiteWidgetsApi;
  }

  private mount(element: Element, widgetType = this.getParam<string>(ParamType.widgetType) ?? ""): void {
    const hasEntry = !this.getParam<string[]>(ParamType.widgetsWithoutEntry)?.includes(widgetType);
    const widgetKey = hasEntry ? String(this.getParam(ParamType.widgetKey)) : "";
    const view = this.render(widgetType, { widgetKey }, ContainerType.POKER_WIDGET_EMBEDDED_ROOT_CONTAINER);
    this.unmount();
    this.element = element;
    render(view, element);
  }

  private unmount(): void {
    if (this.element) render(null, this.element);
    this.element = null;
  }
}
