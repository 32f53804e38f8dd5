/*
 * Registers the parts that make up the widget: its screen, models, controllers, default settings
 * and texts. The work is split over layers of inheritance, where the first holds behaviour, the
 * second adds the view class and the page's measures, and the last is the one exported. Each layer
 * calls its parent first and then adds its own parts to the same scope.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as TfaOperationType from "#registry/codes/TfaOperationType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { textFiles } from "#shell/localisation/FetchedTexts";
import type { TfaOperation } from "#shell/two-factor/operations";
import { PokerWidgetTfaOperationsController } from "./dataController";
import {
  PokerWidgetTfaOperationsModel,
  PokerWidgetTfaOperationsScreenModel,
  PokerWidgetTfaOperationsTimerModel,
} from "./models";
import { PokerWidgetTfaOperationsScreenController } from "./screenController";
import en from "./texts/en";
import { PokerWidgetTfaOperationsTimerController } from "./timerController";
import { PokerWidgetTfaOperationsContainer } from "./View";

/** What the widget does. */
export class PokerWidgetTfaOperationsInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.TFA_OPERATIONS);
    super(scope, ControllerType.POKER_WIDGET_TFA_OPERATIONS_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The screen's parts are given by their registered names. The model and controller classes
    // follow just below, while the view's class comes from the layer that decides the looks.
    this.registerWidgetScreen(scope, {
      view: ContainerType.PokerWidgetTfaOperationsContainer,
      model: ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      defaults: { [ParamType.allowedOperations]: this.getAllowedOperations() },
      models: {
        [ModelType.POKER_WIDGET_TFA_OPERATIONS_MODEL]: PokerWidgetTfaOperationsModel,
        [ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL]: PokerWidgetTfaOperationsScreenModel,
        [ModelType.POKER_WIDGET_TFA_OPERATIONS_TIMER_MODEL]: PokerWidgetTfaOperationsTimerModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_TFA_OPERATIONS_CONTROLLER]: PokerWidgetTfaOperationsController,
        [ControllerType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_CONTROLLER]:
          PokerWidgetTfaOperationsScreenController,
        [ControllerType.POKER_WIDGET_TFA_OPERATIONS_TIMER_CONTROLLER]:
          PokerWidgetTfaOperationsTimerController,
      },
    });
  }

  /**
   * The view draws one checkbox for each entry, so by default there is a single one. A subclass
   * can override this to offer more, as the list is asked for during registration.
   */
  protected getAllowedOperations(): TfaOperation[] {
    return [TfaOperationType.USER_LOGIN];
  }

  /**
   * English is imported outright and is therefore kept out of the pattern. The other languages
   * become separate modules that Vite loads on demand.
   */
  override getLocales() {
    return textFiles(en, import.meta.glob(["./texts/*.ts", "!./texts/en.ts"]));
  }
}

/** How it looks. */
export class BasePokerWidgetTfaOperationsInitializer extends PokerWidgetTfaOperationsInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The container is written in shorthand, so the class's name is also the key it is registered
    // under; renaming the class would change that key.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 560,
        [ParamType.baseHeight]: null,
        PokerWidgetTfaOperationsContainer,
      },
    });
  }

  /**
   * For Qt the screen type isn't left at the page set above but registered anew by the design.
   */
  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    this.registerScreenTypeByDesign(scope);
  }
}

/**
 * Adds nothing of its own, and gives a skin a place for its changes without touching the shared
 * layers.
 */
export default class QZPokerWidgetTfaOperationsInitializer extends BasePokerWidgetTfaOperationsInitializer {}
