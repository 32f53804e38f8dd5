/*
 * Connects the add and remove notifications of a scope with that scope's screens model. The model
 * handles a request first; what it gives back goes out in a second notification, and when it gives
 * back nothing, nobody is told.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ScreenRequest, ScreenSelector } from "#registry/notices";
import { PokerWidgetBaseController } from "./PokerWidgetBaseController";
import type { WidgetScreensModel } from "./WidgetScreensModel";

/** Adds and removes the screens of one scope. */
export class WidgetScreensController extends PokerWidgetBaseController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SCREENS_CONTROLLER);
    // The handlers are arrow function fields, which are set as soon as super() returns, so they
    // exist when they are registered here.
    this.addScopeHandler(NotificationType.WIDGET_ADD_SCREEN, this.handleAddScreen);
    this.addScopeHandler(NotificationType.WIDGET_REMOVE_SCREEN, this.handleRemoveScreen);
  }

  getWidgetScreensModel(): WidgetScreensModel {
    return this.getScopeModel(ModelType.WIDGET_SCREENS_MODEL);
  }

  handleAddScreen = (request: ScreenRequest): void => {
    const screen = this.getWidgetScreensModel().appendScreen(request);
    if (screen) this.sendScopeNotification(NotificationType.WIDGET_SCREEN_ADDED, screen);
  };

  handleRemoveScreen = (selector: ScreenSelector): void => {
    const removed = this.getWidgetScreensModel().removeScreens(selector);
    if (removed.length) this.sendScopeNotification(NotificationType.WIDGET_SCREENS_REMOVED, removed);
  };
}
