/*
 * Registers the widget's screen, models, controllers, texts and default parameters under a scope
 * of its own. The classes build on each other: the first brings the behaviour, the second adds the
 * view component, the size and the screen type, and the default export is the finished widget.
 * Each override calls its parent first and then adds its own part.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetChangePhoneController } from "./dataController";
import {
  PokerWidgetChangePhoneModel,
  PokerWidgetChangePhoneScreenModel,
  PokerWidgetChangePhoneTimerModel,
} from "./models";
import { PokerWidgetChangePhoneScreenController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetChangePhoneTimerController } from "./timerController";
import { PokerWidgetChangePhoneContainer } from "./View";

/** What the widget does. */
export class PokerWidgetChangePhoneInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    // Worked out before super, which needs the name; "this" can't be used until super has
    // returned.
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.CHANGE_PHONE);
    super(scope, ControllerType.POKER_WIDGET_CHANGE_PHONE_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The view is given by name only. The component is registered under the same name by the
    // subclass below, so the two have to change together.
    this.registerWidgetScreen(scope, {
      view: "PokerWidgetChangePhoneContainer",
      model: ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_CHANGE_PHONE_SCREEN_CONTROLLER,
    });
    // The resend wait is in seconds. A model or controller added here also needs its entry in
    // names.ts, or lookups by its key won't have its type.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.useCountySelector]: true,
        [ParamType.resendWaitTime]: 60,
        [ParamType.codeLength]: 6,
      },
      models: {
        [ModelType.POKER_WIDGET_CHANGE_PHONE_MODEL]: PokerWidgetChangePhoneModel,
        [ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL]: PokerWidgetChangePhoneScreenModel,
        [ModelType.POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL]: PokerWidgetChangePhoneTimerModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_CHANGE_PHONE_CONTROLLER]: PokerWidgetChangePhoneController,
        [ControllerType.POKER_WIDGET_CHANGE_PHONE_SCREEN_CONTROLLER]: PokerWidgetChangePhoneScreenController,
        [ControllerType.POKER_WIDGET_CHANGE_PHONE_TIMER_CONTROLLER]: PokerWidgetChangePhoneTimerController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetChangePhoneInitializer extends PokerWidgetChangePhoneInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The container is written in shorthand, so the imported identifier is also the key. Renaming
    // the import would change the key and part it from the view name above.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: null,
        PokerWidgetChangePhoneContainer,
      },
    });
  }

  /**
   * The default step above gives PAGE as the screen type; here and in the HTML5 step it is
   * registered by design, after the parent's own registrations.
   */
  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    this.registerScreenTypeByDesign(scope);
  }

  override initPokerWidgetHtml5Default(scope: string): void {
    super.initPokerWidgetHtml5Default(scope);
    this.registerScreenTypeByDesign(scope);
  }
}

/**
 * The tests create the widget from this class, so they run with the defaults of both levels above,
 * such as the wait of 60 seconds.
 */
export default class QZPokerWidgetChangePhoneInitializer extends BasePokerWidgetChangePhoneInitializer {}
