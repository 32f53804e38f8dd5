/*
 * Puts the display name widget together in layers. The first class registers the models,
 * controllers, settings and texts; the second adds the popup's size and the view; the default
 * export inherits both. Each init method calls super first and then registers its own parts on the
 * scope it was given. Screen, model and controllers are tied together by registry names, so a name
 * used for the screen must also be registered with its class.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { displayNameSettings } from "#shell/profile/displayName";
import { PokerWidgetChangeDisplayNameController } from "./dataController";
import { PokerWidgetChangeDisplayNameModel, PokerWidgetChangeDisplayNameScreenModel } from "./models";
import { PokerWidgetChangeDisplayNameScreenController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetChangeDisplayNameContainer } from "./View";

/** What the widget does. */
export class PokerWidgetChangeDisplayNameInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.CHANGE_DISPLAY_NAME);
    super(scope, ControllerType.POKER_WIDGET_CHANGE_ADDRESS_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The view is a plain string here. The subclass below registers the container under that very
    // name, so a renamed container needs this string changed too.
    this.registerWidgetScreen(scope, {
      view: "PokerWidgetChangeDisplayNameContainer",
      model: ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_CONTROLLER,
    });
    // The validation default comes after the spread, so it wins over an entry of the same name in
    // displayNameSettings. While it is false, save never calls validationDisplayName.
    this.registerScopeParts(scope, {
      defaults: { ...displayNameSettings, [ParamType.needValidationDisplayName]: false },
      models: {
        [ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_MODEL]: PokerWidgetChangeDisplayNameModel,
        [ModelType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL]: PokerWidgetChangeDisplayNameScreenModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_CHANGE_DISPLAY_NAME_CONTROLLER]: PokerWidgetChangeDisplayNameController,
        [ControllerType.POKER_WIDGET_CHANGE_DISPLAY_NAME_SCREEN_CONTROLLER]:
          PokerWidgetChangeDisplayNameScreenController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetChangeDisplayNameInitializer extends PokerWidgetChangeDisplayNameInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The shorthand entry makes the container's own identifier the key that the screen's view
    // string refers to.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.POPUP,
        [ParamType.baseWidth]: 400,
        [ParamType.baseHeight]: 210,
        PokerWidgetChangeDisplayNameContainer,
      },
    });
  }

  override initPokerWidgetHtml5Default(scope: string): void {
    super.initPokerWidgetHtml5Default(scope);
    this.registerScopeParam(scope, ParamType.hideTitle, true);
  }
}

export default class QZPokerWidgetChangeDisplayNameInitializer extends BasePokerWidgetChangeDisplayNameInitializer {}
