/*
 * Registers the user activation widget under its own scope: the screen, the models and controllers
 * behind it, the default params and the localized texts. The work is split over a chain of
 * classes, where each step calls its parent first and then adds to the same scope. The first class
 * brings what the widget needs to run, the second its popup form and its view component. The
 * default export at the end adds nothing and is the class that the tests open.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetUserActivationController } from "./dataController";
import {
  PokerWidgetUserActivationModel,
  PokerWidgetUserActivationScreenModel,
  PokerWidgetUserActivationTimerModel,
} from "./models";
import { PokerWidgetUserActivationScreenController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetUserActivationTimerController } from "./timerController";
import { PokerWidgetUserActivationContainer } from "./View";

/** What the widget does. */
export class PokerWidgetUserActivationInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    // The scope name is built from the parent scope and the widget type, and must be ready before
    // super, since the base class takes it as an argument.
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.USER_ACTIVATION);
    super(scope, ControllerType.POKER_WIDGET_USER_ACTIVATION_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The view is given by name only. The component itself is registered under that very key by
    // the subclass below, so the string and the component's name have to change together.
    this.registerWidgetScreen(scope, {
      view: "PokerWidgetUserActivationContainer",
      model: ModelType.POKER_WIDGET_USER_ACTIVATION_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_USER_ACTIVATION_SCREEN_CONTROLLER,
    });
    // Ties this scope's nick param to the one in the widgets scope; the empty default further down
    // has the same key.
    this.addScopeAliasParam(scope, ParamType.nick, this.inScope(ParamType.nick, this.getWidgetsScopeName()));
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.nick]: "",
        [ParamType.resendWaitTime]: 60,
        [ParamType.codeLength]: 6,
      },
      models: {
        [ModelType.POKER_WIDGET_USER_ACTIVATION_MODEL]: PokerWidgetUserActivationModel,
        [ModelType.POKER_WIDGET_USER_ACTIVATION_SCREEN_MODEL]: PokerWidgetUserActivationScreenModel,
        [ModelType.POKER_WIDGET_USER_ACTIVATION_TIMER_MODEL]: PokerWidgetUserActivationTimerModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_USER_ACTIVATION_CONTROLLER]: PokerWidgetUserActivationController,
        [ControllerType.POKER_WIDGET_USER_ACTIVATION_SCREEN_CONTROLLER]:
          PokerWidgetUserActivationScreenController,
        [ControllerType.POKER_WIDGET_USER_ACTIVATION_TIMER_CONTROLLER]:
          PokerWidgetUserActivationTimerController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetUserActivationInitializer extends PokerWidgetUserActivationInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The last entry is a shorthand property: its key is the component's own name, which is how
    // the view string of the registered screen finds a match.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.POPUP,
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: null,
        PokerWidgetUserActivationContainer,
      },
    });
  }

  override initPokerWidgetHtml5Default(scope: string): void {
    // The HTML5 defaults have a hook of their own, so the title is hidden there and not in the
    // general defaults above.
    super.initPokerWidgetHtml5Default(scope);
    this.registerScopeParam(scope, ParamType.hideTitle, true);
  }
}

export default class QZPokerWidgetUserActivationInitializer extends BasePokerWidgetUserActivationInitializer {}
