/*
 * Assembles the forgot-password widget in layers: the first class registers models, controllers,
 * default parameters and texts, the second adds the view and its size, and the default export is
 * the entry point that the tests open. Each layer calls its parent before registering its own
 * parts. The screen refers to its view, model and controller by name, and those names are resolved
 * through what is registered in the same scope.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetForgotPasswordController } from "./dataController";
import {
  ForgotPasswordMode,
  PasswordRestoreType,
  PokerWidgetForgotPasswordModel,
  PokerWidgetForgotPasswordScreenModel,
  PokerWidgetForgotPasswordTimerModel,
} from "./models";
import { PokerWidgetForgotPasswordScreenController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetForgotPasswordTimerController } from "./timerController";
import { PokerWidgetForgotPasswordContainer } from "./View";

/** What the widget does. */
export class PokerWidgetForgotPasswordInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    // The scope name is derived from the parent scope and the widget type, so this widget's parts
    // are registered under a name of their own.
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.FORGOT_PASSWORD);
    super(scope, ControllerType.POKER_WIDGET_FORGOT_PASSWORD_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The view is given as a string here and supplied by the class below under the same key.
    // Renaming the container means changing this string as well.
    this.registerWidgetScreen(scope, {
      view: "PokerWidgetForgotPasswordContainer",
      model: ModelType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_CONTROLLER,
    });
    // These are the starting values for the parameters that the view and controllers read:
    // restoring by email, a wait of 60 seconds before sending again, and no forced password
    // change.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.passwordRestoreType]: PasswordRestoreType.EMAIL,
        [ParamType.resendWaitTime]: 60,
        [ParamType.codeLength]: 6,
        [ParamType.useCountrySelector]: true,
        [ParamType.hideTitle]: false,
        [ParamType.mode]: ForgotPasswordMode.NONE,
        [ParamType.nick]: "",
      },
      models: {
        [ModelType.POKER_WIDGET_FORGOT_PASSWORD_MODEL]: PokerWidgetForgotPasswordModel,
        [ModelType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL]: PokerWidgetForgotPasswordScreenModel,
        [ModelType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_MODEL]: PokerWidgetForgotPasswordTimerModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_FORGOT_PASSWORD_CONTROLLER]: PokerWidgetForgotPasswordController,
        [ControllerType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_CONTROLLER]:
          PokerWidgetForgotPasswordScreenController,
        [ControllerType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_CONTROLLER]:
          PokerWidgetForgotPasswordTimerController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetForgotPasswordInitializer extends PokerWidgetForgotPasswordInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The shorthand entry registers the container under its own class name, which is what links it
    // to the view named in the parent class.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.POPUP,
        [ParamType.baseWidth]: 500,
        [ParamType.baseHeight]: null,
        PokerWidgetForgotPasswordContainer,
      },
    });
  }

  override initPokerWidgetHtml5Default(scope: string): void {
    super.initPokerWidgetHtml5Default(scope);
    // Comes after the parent call because it replaces the default of false; the HTML5 variant
    // leaves out the form's own title.
    this.registerScopeParam(scope, ParamType.hideTitle, true);
  }
}

export default class QZPokerWidgetForgotPasswordInitializer extends BasePokerWidgetForgotPasswordInitializer {}
