/*
 * Connects the host with the widgets in both directions and draws the root view and the context
 * menu. A host message arrives as a scope notice and goes through receive, which either relays it
 * as a notice to widgets or hands it to a method of this class. Notices from the widgets go back
 * to the host through pokerWidgetSend, some directly and some after work of their own. What waits
 * for a reply is kept elsewhere: confirms in the model, storage questions in hostStorage.
 */
import { mapValues } from "es-toolkit";
import { h } from "preact";
import { Facade } from "#framework/Facade";
import type { NoticeBody } from "#framework/notices";
import * as ScopeUtil from "#framework/ScopeUtil";
import type { AnyView } from "#framework/view/components";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { BasePokerWidgets } from "#host/BasePokerWidgets";
import { ViewRoot } from "#host/ViewRoot";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ConfirmRequest, ErrorMessage, WidgetMessage, WidgetRequest } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import * as WidgetType from "#registry/WidgetType";
import { parseBoolean } from "#services/helper/values";
import { reloadPage } from "#services/page/reloadPage";
import { findWaitingWidget } from "../errors/findWaitingWidget";
import { ScreenErrors } from "../errors/ScreenErrors";
import { isFrameOfPage, readGameRequest } from "./gameRequests";
import { HostStorage } from "./HostStorage";
import { messages, type Relay, requests } from "./hostMessages";
import type { PokerWidgetModel } from "./PokerWidgetModel";

/** Draws the page, and carries what the host and the widgets have to say to each other. */
export class PokerWidgetController extends PokerWidgetBaseController {
  private readonly root = new ViewRoot();
  private readonly contextMenuRoot = new ViewRoot();
  private readonly screenErrors = new ScreenErrors(this);
  private readonly hostStorage = new HostStorage((type, body) => this.pokerWidgetSend(type, body));

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CONTROLLER);
    this.addHandler(NotificationType.RENDER_ROOT, () => this.renderPage());
    this.addScopeHandler(NotificationType.POKER_WIDGET_INIT, () => this.renderPage());

    this.addScopeHandler(NotificationType.POKER_WIDGET_HOST_MESSAGE, ({ messageType, data }) =>
      this.receive(messageType, data),
    );
    // These notices reach the host with their body as it is. The ones that need more than that
    // have handlers of their own below.
    for (const [notice, message] of Object.entries(requests)) {
      this.addScopeHandler(notice, (body) => this.pokerWidgetSend(message, body as object | undefined));
    }
    this.addScopeHandler(NotificationType.PW_COPY_TO_CLIPBOARD, (text) => this.copyToClipboard(text));
    this.addScopeHandler(NotificationType.POKER_WIDGET_SHOW_CONFIRM, (request) => this.showConfirm(request));
    this.addScopeHandler(NotificationType.POKER_WIDGET_SHOW_ERROR, (error) => this.showErrorMessage(error));
    this.addScopeHandler(NotificationType.PW_HIDE_SCREEN_ERROR, (scope) => this.screenErrors.hide(scope));
    // The widget may get what it waits for after all, when the player has logged in again, say.
    this.addHandler(NotificationType.WIDGET_READY_STATE_CHANGED, (widget) => {
      // Only getting ready takes the error away; a widget that stops being ready keeps it.
      if (widget.ready) this.hideScreenError(widget);
    });
    this.addHandler(NotificationType.WIDGET_UNMOUNTED, (widget) => this.hideScreenError(widget));
    this.addHandler(NotificationType.WINDOW_MESSAGE, (message) => this.handleWindowMessage(message));
    // When embedded, an internal error takes the same way as any other error, through
    // showErrorMessage, with a general text in place of its details.
    if (this.getScopeParam(ParamType.isEmbedded)) {
      this.addHandler(NotificationType.INTERNAL_ERROR, () => {
        const text = this.getLocalizedText("widgets-ie-unknown");
        this.sendScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, { text });
      });
    }
  }

  private get model(): PokerWidgetModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_MODEL);
  }

  /**
   * With the scope "PokerWidgets", the type "nick" and the key 1 this gives
   * "PokerWidgets--nick--1". Only an undefined key is left out, which gives the scope of the type;
   * a key of 0 still counts.
   */
  private getWidgetScope(widgetType: string, widgetKey?: string | number): string {
    const typeScope = ScopeUtil.getName(this.getScopeName(), widgetType);
    return widgetKey === undefined ? typeScope : ScopeUtil.getName(typeScope, String(widgetKey));
  }

  // The page

  /** The root holds the layer that the context menu is drawn into. */
  private renderPage(): void {
    this.renderRoot();
    this.renderContextMenuRoot();
  }

  /** A website without the root element draws widgets where it wants them. */
  private renderRoot(): void {
    const element = document.getElementById(this.getScopeParam(ParamType.rootID) ?? "");
    if (!element || !this.getScopeParam(ParamType.rootRendering)) return;
    const widgetType = this.getParam(ParamType.widgetType) ?? "";
    // Checked before anything is drawn, so an unknown type leaves the root as it was.
    if (!this.getParam(ParamType.pokerWidgetTypeEnum)?.has(widgetType)) {
      const text = `Unknown widget type "${widgetType}"!`;
      this.sendScopeNotification(NotificationType.POKER_WIDGET_SHOW_ERROR, { text });
      return;
    }
    this.root.show(element, this.getParam<BasePokerWidgets>(ParamType.pokerWidgets)!.renderPage(widgetType));
  }

  private renderContextMenuRoot(): void {
    const element = document.querySelector(".pw-context-menu-root");
    const Menu = this.getScopeParam<AnyView>(BaseContainerType.PokerWidgetContextMenuContainer);
    if (element && Menu) this.contextMenuRoot.show(element, h(Menu, { scopeName: this.getScopeName() }));
  }

  /**
   * The views go from the inside out, as the menu's element lies within the root, and the base
   * class comes last.
   */
  override dispose(): void {
    this.contextMenuRoot.clear();
    this.root.clear();
    super.dispose();
  }

  // From the host

  private receive(messageType: string, data: unknown): void {
    const target = messages.get(messageType);
    if (!target) return;
    // Message types without an entry in the table are ignored. A relay may go out without data,
    // but a method gets called only with some, because answerConfirm, answerStorage and setProps
    // take their argument apart at once.
    if ("notice" in target) this.relay(target, data as Partial<WidgetMessage> | undefined);
    else if (data) this[target.operation](data as never);
  }

  private relay({ notice, to, unwrap }: Relay, message?: Partial<WidgetMessage>): void {
    if (unwrap && !message) return;
    // With `unwrap` the widgets get only the inner data, otherwise the whole message with its type
    // and key.
    const body = unwrap ? message?.data : message;
    if (to === "widgets") {
      this.sendScopeNotification(notice, body);
      return;
    }
    const { widgetType, widgetKey } = message ?? {};
    if (!widgetType) return;
    // A message for an entry that names no key is meant for the page's own widget key. So type
    // "nick" with key 2 goes to "PokerWidgets--nick--2" for an entry, but to "PokerWidgets--nick"
    // for any other target that isn't all widgets.
    const entryKey = widgetKey ?? this.getParam(ParamType.widgetKey);
    const scope = this.getWidgetScope(widgetType, to === "entry" ? entryKey : undefined);
    this.sendScopeNotification(notice, body, scope);
  }

  private answerConfirm({ id, value }: { id?: number; value: unknown }): void {
    // Without an id, or with 0, the answer is for the last confirm. If there is no such request,
    // or it has no callback for this answer, nothing happens.
    const request = id ? this.model.removeConfirmData(id) : this.model.removeLastConfirmData();
    if (parseBoolean(value)) request?.confirm?.();
    else request?.cancel?.();
  }

  private answerStorage({ key, value }: { key: string; value: string | null }): void {
    this.hostStorage.answer(key, value);
  }

  /** Banners also learn of their content when they are not open yet. */
  private setProps({ widgetType, widgetKey, widgetProps: given }: WidgetRequest): void {
    const parser = this.getParam(ParamType.paramParser);
    // Each value is parsed by its name and the widget's type before anyone sees it, so the notices
    // and the model below hold parsed values.
    const widgetProps = mapValues(given ?? {}, (value, name) =>
      parser.parse(name, value, `widget-${widgetType}`),
    );
    // Keys are texts from here on: 3 becomes "3", and a missing key becomes "0".
    const request = { widgetType, widgetKey: String(widgetKey ?? "0"), widgetProps };
    this.sendNotification(NotificationType.WIDGET_SET_PROPS, request);
    const { bannerInfoJson, bannerInfo } = widgetProps;
    // Any text in bannerInfoJson counts, even an empty one. For bannerInfo the first check is
    // needed because `typeof null` is "object" as well.
    const hasContent = typeof bannerInfoJson === "string" || (bannerInfo && typeof bannerInfo === "object");
    if (widgetType !== WidgetType.BANNER || !hasContent) return;
    // Stored before the notice goes out, so that a banner that reads the model on hearing it finds
    // the new properties.
    this.model.setBannerProps(widgetProps);
    this.sendScopeNotification(NotificationType.WIDGET_BANNER_INFO_JSON_CHANGED, widgetProps);
  }

  // To the host

  private copyToClipboard(text: string): void {
    this.pokerWidgetSend(WidgetMessageType.COPY_TO_CLIPBOARD, { data: { text } });
    const message = this.getLocalizedText("pw-share-link-msg");
    this.sendScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text: message });
  }

  private showConfirm(request: ConfirmRequest): void {
    const { title = "", className = "", content = "", confirmText = "", cancelText = "" } = request;
    // The callbacks stay here with the model. The host gets the id and sends it back with the
    // player's choice, and answerConfirm finds the request by it.
    const id = this.model.addConfirmData(request);
    this.pokerWidgetSend(WidgetMessageType.SHOW_CONFIRM, {
      data: {
        id,
        title,
        className,
        content,
        confirmText,
        cancelText,
        useCancelAction: request.useCancelAction,
      },
    });
  }

  /**
   * An error that keeps a widget from getting ready is shown in its place, any other by the host. A website hears of
   * both.
   */
  private showErrorMessage({ screen, isOutcome, ...error }: NoticeBody<"POKER_WIDGET_SHOW_ERROR">): void {
    const isQt = this.getScopeParam(ParamType.wrapper) === PlatformType.QT;
    // False outside the QT wrapper and for an error marked as an outcome; then no waiting page is
    // looked for, and the error isn't put in a page's place.
    const widgetScope = isQt && !isOutcome && this.findWaitingPage();
    if (screen) this.screenErrors.show(error, screen);
    else if (widgetScope) this.showPageError(error, widgetScope);
    // Under QT the host hears only of an error that was shown nowhere above. Under any other
    // wrapper `!isQt` holds, so the message goes out even if the error was also shown in `screen`.
    if (!(screen || widgetScope) || !isQt) this.pokerWidgetSend(WidgetMessageType.ON_ERROR, error);
  }

  /** Only a new page helps. It stays as it is for as long as there is no connection. */
  private showPageError(error: ErrorMessage, widgetScope: string): void {
    const onRefresh = async () => {
      // If the page wasn't reloaded, the same error is shown again with a new onRefresh, so the
      // player can try as often as needed.
      if (!(await reloadPage())) this.showPageError(error, widgetScope);
    };
    this.screenErrors.show(error, { widgetScope, onRefresh });
  }

  private hideScreenError({ widgetType, widgetKey }: WidgetRequest): void {
    this.screenErrors.hide(this.getWidgetScope(widgetType, widgetKey));
  }

  private findWaitingPage(): string | undefined {
    const widgetType = this.getParam(ParamType.widgetType) ?? "";
    const widgetKey = this.getParam(ParamType.widgetKey);
    // The waiting widget may be known by its type alone or by type and key, so both scopes are
    // offered. Without a widget key the two are the same.
    return findWaitingWidget([this.getWidgetScope(widgetType), this.getWidgetScope(widgetType, widgetKey)]);
  }

  private handleWindowMessage(message: unknown): void {
    // The sender is checked before the content is read, and a message from anywhere but a frame of
    // the page is dropped.
    if (!isFrameOfPage(Facade.instance.messageSender?.source)) return;
    const request = readGameRequest(message);
    // The request serves as the message type. Nothing else from the frame goes on to the host,
    // which gets empty data.
    if (request) this.pokerWidgetSend(request, { widgetType: WidgetType.CASINO_GAME, data: {} });
  }

  // The host's storage

  storageSet(key: string, value: string, protect = false): void {
    if (this.isOwnPage()) this.getParam(ParamType.store).storeValue(key, value, { noStringify: true });
    else this.hostStorage.set(key, value, protect);
  }

  /**
   * On the page's own store the answer comes without the host. Otherwise it comes through
   * answerStorage, and the promise is rejected after a second without one, so callers have to
   * handle a failure.
   */
  async storageGet(key: string): Promise<string | null> {
    if (this.isOwnPage()) return this.getParam(ParamType.store).getStoredValue(key, true);
    return this.hostStorage.get(key);
  }

  /** Around the widgets there is a page of the same maker: what it stores and what they store is one. */
  private isOwnPage(): boolean {
    return this.getScopeParam(ParamType.wrapper) === PlatformType.HTML5;
  }
}
