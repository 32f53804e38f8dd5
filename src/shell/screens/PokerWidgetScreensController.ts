/*
 * Turns scope notifications into changes of the screens model and reports what came of them:
 * screens added or removed, a widget's first view shown or its last one hidden. It also links the
 * page with the native side for copy and paste, and switches full screen through the helper model.
 * Handlers are added in the constructor, while the keydown listener lives from init to dispose.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as KeyCode from "#registry/codes/KeyCode";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { PokerWidgetScreensModel } from "./PokerWidgetScreensModel";

/** Lists the screens that stand above the widgets, and tells a widget when it comes into sight. */
export class PokerWidgetScreensController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_SCREENS_CONTROLLER);
    this.addScopeHandler(NotificationType.POKER_WIDGET_ADD_SCREEN, (request) => {
      const screen = this.model.appendScreen(request);
      // A request for which the model returns no screen stays silent, as does a removal below that
      // matched nothing.
      if (screen) this.sendScopeNotification(NotificationType.POKER_WIDGET_SCREEN_ADDED, screen);
    });
    this.addScopeHandler(NotificationType.POKER_WIDGET_REMOVE_SCREEN, (selector) => {
      const removed = this.model.removeScreens(selector);
      if (removed.length) this.sendScopeNotification(NotificationType.POKER_WIDGET_SCREENS_REMOVED, removed);
    });

    this.addScopeHandler(NotificationType.PW_WIDGET_MOUNTED, (widgetScope) => {
      // The first view brings the count from 0 to 1; a second view of the same widget makes it 2
      // and sends nothing.
      if (this.model.countView(widgetScope, 1) === 1)
        this.sendScopeNotification(NotificationType.PW_ON_SHOW, undefined, widgetScope);
    });
    this.addScopeHandler(NotificationType.PW_WIDGET_UNMOUNTED, (widgetScope) => {
      // Going from 2 to 1 is silent. The count stops at 0, so an unmount when nothing is counted
      // gives 0 again and sends another PW_ON_HIDE.
      if (this.model.countView(widgetScope, -1) === 0)
        this.sendScopeNotification(NotificationType.PW_ON_HIDE, undefined, widgetScope);
    });

    const redraw = () => this.model.forceRender();
    this.addScopeHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, redraw);
    this.addScopeHandler(NotificationType.POKER_WIDGET_FORCE_RENDER, redraw);
    this.addScopeHandler(NotificationType.POKER_WIDGET_CURRENCIES_UPDATED, redraw);

    this.addScopeHandler(NotificationType.PW_CLIPBOARD_TEXT, (body) => this.paste(body?.text ?? ""));
    this.addScopeHandler(NotificationType.PW_TOGGLE_FULL_SCREEN, () => this.toggleFullScreen());
  }

  override init(): unknown {
    if (this.getScopeParam(ParamType.wrapper) === PlatformType.QT) {
      document.addEventListener("keydown", this.onKeyDown);
    }
    this.model.setAllowFullScreen(this.getParam(ParamType.helperModel).allowFullScreen());
    return super.init();
  }

  override dispose(): void {
    // The field onKeyDown holds one arrow function, so this is the very listener that init added.
    // Where init added none, the call does nothing.
    document.removeEventListener("keydown", this.onKeyDown);
    super.dispose();
  }

  private get model(): PokerWidgetScreensModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_SCREENS_MODEL);
  }

  private toggleFullScreen(): void {
    const helper = this.getParam(ParamType.helperModel);
    if (helper.isFullScreenMode()) helper.disableFullScreen();
    else helper.enableFullScreen();
  }

  /** There the web view itself knows no copy and paste keys; the native client owns the clipboard. */
  private onKeyDown = ({ keyCode, ctrlKey, metaKey }: KeyboardEvent): void => {
    if (!this.getParam(ParamType.isIOS) || !this.getParam(ParamType.isDesktop)) return;
    if (!ctrlKey && !metaKey) return;
    if (keyCode === KeyCode.KEY_C) {
      const text = this.getParam(ParamType.helperModel).getSelectionText();
      this.sendScopeNotification(NotificationType.PW_COPY_TO_CLIPBOARD, text);
    }
    // Pasting takes two steps: this only asks for the text, which comes back later as
    // PW_CLIPBOARD_TEXT.
    if (keyCode === KeyCode.KEY_V) this.sendScopeNotification(NotificationType.PW_GET_CLIPBOARD_TEXT);
  };

  private paste(text: string): void {
    // The text goes to the element focused when it arrives, not when the keys were pressed.
    const { activeElement } = document;
    if (activeElement) this.getParam(ParamType.helperModel).replaceSelectedText(activeElement, text);
  }
}
