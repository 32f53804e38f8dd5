import type { VNode } from "preact";
import type { BaseController } from "#framework/BaseController";
import * as ControllerType from "#registry/ControllerType";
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

interface WidgetLoader extends BaseController {
  loadPermanentWidget(widgetType: string): Promise<void>;
}

/** The bridge to an ordinary page: messages are events. */
export class WebsitePokerWidgets extends BasePokerWidgets {
  private readonly root = new ViewRoot();
  /** Counts what the page has asked for: it may change its mind while a widget is fetched. */
  private wishes = 0;

  override createPokerWidget(): WebsiteWidgetsApi {
    const api = super.createPokerWidget();
    return {
      ...api,
      on: (messageType, listener) => this.on(messageType, listener),
      off: (messageType, listener) => this.off(messageType, listener),
      render: (widgetType = this.getParam(ParamType.widgetType) ?? "", target?: object) =>
        target instanceof Element
          ? this.expectWidget(widgetType, this.mount(target, widgetType))
          : api.render(widgetType, target),
      unmount: () => this.unmount(),
    } as WebsiteWidgetsApi;
  }

  private async mount(element: Element, widgetType: string): Promise<void> {
    const wish = ++this.wishes;
    const launcher = this.getController<WidgetLoader>(ControllerType.POKER_WIDGET_LAUNCHER);
    await launcher?.loadPermanentWidget(widgetType);
    if (wish === this.wishes) this.root.show(element, this.renderPage(widgetType));
  }

  private unmount(): void {
    this.wishes++;
    this.root.clear();
  }
}
