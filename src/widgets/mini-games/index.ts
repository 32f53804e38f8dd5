/*
 * Registers the parts of the mini games widget under its scope: parameter defaults, the screen,
 * models, controllers, texts and view components. Behaviour and looks are split over two classes,
 * and the overrides that register something call super first, so the inherited setup comes before
 * their own. The parameters set here reach the screen controller either straight from the scope
 * or, for the currency mode, by way of the root model.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as CasinoCurrencyMode from "#registry/codes/CasinoCurrencyMode";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { WidgetMiniGamesController } from "./dataController";
import { WidgetMiniGamesGameContainer } from "./Game";
import { WidgetMiniGameListItem, WidgetMiniGamesListContainer } from "./List";
import { WidgetMiniGamesModel, WidgetMiniGamesRootModel, WidgetMiniGamesScreenModel } from "./models";
import { WidgetMiniGamesRootController } from "./rootController";
import { WidgetMiniGamesScreenController } from "./screenController";
import { texts } from "./texts";
import { WidgetMiniGamesContainer } from "./View";

/** What the widget does. */
export class WidgetMiniGamesInitializer extends EntryWidgetInitializer {
  /**
   * The base constructor takes the finished scope name, so it is worked out before super, where
   * `this` can't be used yet.
   */
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.MINI_GAMES);
    super(scope, ControllerType.WIDGET_MINI_GAMES_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // A null currency matches no code, so chooseCurrencies falls back to the first one offered:
    // with ["USD", "EUR"] and no earlier choice the games start in USD. The autoRun value decides
    // whether checkScreenReady may start a game unasked.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.currency]: null,
        [ParamType.showBalance]: false,
        [ParamType.closeGames]: false,
        [ParamType.autoRun]: true,
        [ParamType.showCloseButton]: true,
        [ParamType.showGameHeader]: true,
        [ParamType.casinoCurrencyMode]: CasinoCurrencyMode.NONE,
      },
    });
  }

  /** The native client draws both itself. */
  override initPokerQtDefault(scope: string): void {
    // The two values below are true in initPokerWidgetDefault, so here they are set again after
    // the inherited setup.
    super.initPokerQtDefault(scope);
    this.registerScopeParam(scope, ParamType.showCloseButton, false);
    this.registerScopeParam(scope, ParamType.showGameHeader, false);
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // The screen names its model and controller by type only; the classes for these types follow
    // in the registration below, and both must use the same constants.
    this.registerWidgetScreen(scope, {
      view: BaseContainerType.WidgetMiniGamesContainer,
      model: ModelType.WIDGET_MINI_GAMES_SCREEN_MODEL,
      controller: ControllerType.WIDGET_MINI_GAMES_SCREEN_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      models: {
        [ModelType.WIDGET_ROOT_MODEL]: WidgetMiniGamesRootModel,
        [ModelType.WIDGET_MINI_GAMES_MODEL]: WidgetMiniGamesModel,
        [ModelType.WIDGET_MINI_GAMES_SCREEN_MODEL]: WidgetMiniGamesScreenModel,
      },
      controllers: {
        [ControllerType.WIDGET_ROOT_CONTROLLER]: WidgetMiniGamesRootController,
        [ControllerType.WIDGET_MINI_GAMES_CONTROLLER]: WidgetMiniGamesController,
        [ControllerType.WIDGET_MINI_GAMES_SCREEN_CONTROLLER]: WidgetMiniGamesScreenController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BaseWidgetMiniGamesInitializer extends WidgetMiniGamesInitializer {
  /**
   * Adds the view side to the behaviour registered by the parent class, so another look can extend
   * the parent without these components.
   */
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // The shorthand entries are registered under the components' own names, so renaming an import
    // also renames its key.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.baseWidth]: 320,
        [ParamType.baseHeight]: null,
        [ParamType.screenType]: ScreenType.PAGE,
        WidgetMiniGamesContainer: themed(WidgetMiniGamesContainer),
        WidgetMiniGamesGameContainer,
        WidgetMiniGamesListContainer,
        WidgetMiniGameListItem,
      },
    });
  }
}

/**
 * The default export adds nothing of its own; miniGames.test.ts opens the widget through it.
 */
export default class QZWidgetMiniGamesInitializer extends BaseWidgetMiniGamesInitializer {}
