/*
 * Puts the widget together in layers of initializers. The first registers the screen, models,
 * controllers and texts, the next adds the view and the sizes, and the last only gives the result
 * a name of its own. Each override calls its parent first, so what a layer registers comes after
 * what it builds on.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetSpinTopWinnersController } from "./dataController";
import { PokerWidgetSpinTopWinnersModel, PokerWidgetSpinTopWinnersScreenModel } from "./models";
import { PokerWidgetSpinTopWinnersScreenController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetSpinTopWinnersContainer } from "./View";

/** What the widget does. */
export class PokerWidgetSpinTopWinnersInitializer extends PokerWidgetBaseInitializer {
  /**
   * The widget's scope is made from the scope around it and the widget type, and the parts below
   * are registered in it.
   */
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.SPIN_TOP_WINNERS);
    super(scope, ControllerType.POKER_WIDGET_SPIN_TOP_WINNERS_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The screen is described by names alone. The classes behind the model and controller names
    // are registered just below, and the view's class comes from the subclass that sets the look.
    this.registerWidgetScreen(scope, {
      view: ContainerType.PokerWidgetSpinTopWinnersContainer,
      model: ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      models: {
        [ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_MODEL]: PokerWidgetSpinTopWinnersModel,
        [ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_MODEL]: PokerWidgetSpinTopWinnersScreenModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_SPIN_TOP_WINNERS_CONTROLLER]: PokerWidgetSpinTopWinnersController,
        [ControllerType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_CONTROLLER]:
          PokerWidgetSpinTopWinnersScreenController,
      },
    });
  }

  /**
   * The same table serves the subclasses, as neither of them overrides this.
   */
  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetSpinTopWinnersInitializer extends PokerWidgetSpinTopWinnersInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The view is entered in shorthand, so its key is the name of the imported class. Renaming the
    // import would change that key as well.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 528,
        [ParamType.baseHeight]: null,
        PokerWidgetSpinTopWinnersContainer,
      },
    });
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    // Qt gets a width of 428 in place of the default 528. The height isn't touched here.
    this.registerScopeParam(scope, ParamType.baseWidth, 428);
  }
}

export default class QZPokerWidgetSpinTopWinnersInitializer extends BasePokerWidgetSpinTopWinnersInitializer {}
