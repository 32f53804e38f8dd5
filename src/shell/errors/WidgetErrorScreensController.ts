/*
 * Relays requests for error screens to the screens of the widget they concern. The screen is added
 * in the scope the request names as its parent, but carries this controller's own scope. Hiding
 * takes the same path back, with the widget's scope given in the notice.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as NotificationType from "#registry/NotificationType";
import type { ErrorScreenRequest } from "#registry/notices";
import * as ScreenType from "#registry/ScreenType";

/** Shows a widget's error above that widget alone. */
export class WidgetErrorScreensController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_ERROR_SCREENS_CONTROLLER);
    this.addScopeHandler(NotificationType.W_ERROR_SHOW_SCREEN, (request) => this.showScreen(request));
    // The callback is optional and runs after the removal notice was sent.
    this.addScopeHandler(NotificationType.W_ERROR_HIDE_SCREEN, ({ id, scopeName, closeCallback }) => {
      this.sendScopeNotification(NotificationType.WIDGET_REMOVE_SCREEN, { id }, scopeName);
      closeCallback?.();
    });
  }

  /** The screen sends its notices here, and its view is registered here. */
  private showScreen(request: ErrorScreenRequest): void {
    const scopeName = this.getScopeName();
    // The request is spread last, so its own `showAppVersion: false` overrides the default of
    // true.
    const screen = {
      scopeName,
      containerScopeName: scopeName,
      widgetScope: scopeName,
      prototype: ContainerType.WIDGET_ERROR_POPUP_CONTAINER,
      type: ScreenType.POPUP,
      unique: true,
      modal: false,
      data: { showAppVersion: true, ...request },
    };
    this.sendScopeNotification(NotificationType.WIDGET_ADD_SCREEN, screen, request.parentScopeName);
  }
}
