import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ErrorMessage } from "#registry/notices";
import type { BaseModel } from "../BaseModel";
import type { LocalizationModel } from "../FacadeAccess";
import type { NoticeHandler } from "../notices";
import * as ScopeUtil from "../ScopeUtil";
import { ScopeController } from "../scope/ScopeController";
import { requireScope } from "./requireScope";
import type { WidgetRootModel } from "./WidgetRootModel";

/** The bridge to whoever embeds the widgets; what it sends leaves the page. */
export interface HostBridge {
  send(type: string, body?: object): void;
}

declare module "../ParamsManager" {
  interface ParamValues {
    pokerWidgetScopeName: string;
    pokerWidgets: HostBridge;
  }
}

/** What a controller needs of its screen's model to report that the screen is ready. */
export interface ScreenModel extends BaseModel {
  getScreenReady(): boolean;
  setScreenReady(ready: boolean): unknown;
}

/** The base of every widget's controllers. */
export class PokerWidgetBaseController extends ScopeController {
  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    requireScope(this, scopeName);
  }

  override getLocalizationModel(): LocalizationModel | undefined {
    return this.getWidgetsScopeModel<LocalizationModel>(ModelType.POKER_WIDGET_LOCALIZATION_MODEL);
  }

  setWidgetsScopeNoteHandler<Name extends string>(name: Name, handler: NoticeHandler<Name>): void {
    this.addHandler(ScopeUtil.getName(this.getWidgetsScopeName(), name), handler as NoticeHandler);
  }

  /** Sends a message to the host; its data travel in the body's `data`. */
  pokerWidgetSend(type: string, body?: object): void {
    this.getParam("pokerWidgets").send(type, body);
  }

  /** Sends a message that belongs to this widget: the host learns the widget's type with it. */
  tellHost(type: string, data?: object): void {
    const { widgetType } = this.getWidgetAddress();
    this.pokerWidgetSend(type, data ? { widgetType, data } : { widgetType });
  }

  /** The same where the host is to learn which of the open widgets speaks. */
  tellHostOfEntry(type: string, data?: object): void {
    this.pokerWidgetSend(type, { ...this.getWidgetAddress(), ...(data && { data }) });
  }

  override showError(error: unknown): void {
    const text = (error as Error).message;
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, { text });
  }

  /** Tells that something which the player has done came to nothing. The host shows it, also while the widget loads. */
  showOutcome(outcome: string | ErrorMessage): void {
    const message = typeof outcome === "string" ? { text: outcome } : outcome;
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, {
      ...message,
      isOutcome: true,
    });
  }

  get screenModel(): ScreenModel {
    throw new Error("Need override!");
  }

  /** Keeps the flag in the screen's model and tells the page when it changes, at once or on the next turn. */
  setWidgetScreenReady(ready: boolean, deferred = false): void {
    const { screenModel } = this;
    if (ready === screenModel.getScreenReady()) return;
    screenModel.setScreenReady(ready);
    const body = { ready, ...this.getWidgetAddress() };
    const send = () => this.sendNotification(NotificationType.WIDGET_READY_STATE_CHANGED, body);
    if (deferred) setTimeout(send);
    else send();
  }

  private getWidgetAddress(): { widgetType: string; widgetKey?: string } {
    const root = this.getScopeModel<WidgetRootModel>(ModelType.WIDGET_ROOT_MODEL);
    if (!root) return { widgetType: ScopeUtil.getLeafName(this.getScopeName()) };
    return { widgetType: root.getWidgetType(), widgetKey: root.getWidgetKey() };
  }
}
