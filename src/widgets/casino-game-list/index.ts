/*
 * Registers the casino game list with the framework: its screen, parameters, model, controller,
 * views and texts. The work is split along a chain of classes, behaviour first and looks on top,
 * and each level calls its parent before adding its own entries. Everything is registered under a
 * scope passed in by the framework, by names from the registries, which is how the views find the
 * model and one another.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetCasinoGameListContainer } from "./GameGrid";
import { PokerWidgetCasinoGameListItemContainer } from "./GameTile";
import { PokerWidgetCasinoGameListModel } from "./models";
import { WidgetCasinoProvidersListContainer, WidgetCasinoProvidersListItemContainer } from "./Providers";
import { PokerWidgetCasinoGameListController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetCasinoGameListRootContainer } from "./View";

/** What the widget does. */
export class PokerWidgetCasinoGameListInitializer extends PokerWidgetBaseInitializer {
  /**
   * The widget's scope name is built from the common scope of the widgets and this widget's type,
   * and must exist before the parent constructor runs.
   */
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.CASINO_GAME_LIST);
    super(scope, ControllerType.POKER_WIDGET_CASINO_GAME_LIST_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // Ties the three parts together by name only; the classes behind the names are registered
    // separately, the view's by the subclass below.
    this.registerWidgetScreen(scope, {
      view: ContainerType.POKER_WIDGET_CASINO_GAME_LIST_ROOT_CONTAINER,
      model: ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL,
      controller: ControllerType.POKER_WIDGET_CASINO_GAME_LIST_CONTROLLER,
    });
    // These two are aliases of the parameters with the same names in the widgets' common scope, so
    // they get no default of their own here.
    for (const name of [ParamType.casinoCategories, ParamType.casinoCurrency]) {
      this.addScopeAliasParam(scope, name, this.inScope(name, this.getWidgetsScopeName()));
    }
    // The search and provider filters start switched off, so a host has to turn them on.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.openMobileGameInNewWindow]: true,
        [ParamType.changeLocationWhenOpeningCasinoGames]: false,
        [ParamType.useSearchFilter]: false,
        [ParamType.useProviderFilter]: false,
        [ParamType.providerFilterMultiSelection]: false,
        [ParamType.groupByProviders]: false,
      },
      models: { [ModelType.POKER_WIDGET_CASINO_GAME_LIST_MODEL]: PokerWidgetCasinoGameListModel },
      controllers: {
        [ControllerType.POKER_WIDGET_CASINO_GAME_LIST_CONTROLLER]: PokerWidgetCasinoGameListController,
      },
    });
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetCasinoGameListInitializer extends PokerWidgetCasinoGameListInitializer {
  /**
   * The parent goes first, so the model and controller are registered before the views that depend
   * on them.
   */
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The game tile is entered by shorthand, which makes its class name the key: renaming the
    // class would change the name it is registered under. Unlike the other views it isn't wrapped
    // in themed.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: 430,
        [ContainerType.POKER_WIDGET_CASINO_GAME_LIST_ROOT_CONTAINER]: themed(
          PokerWidgetCasinoGameListRootContainer,
        ),
        [ContainerType.POKER_WIDGET_CASINO_GAME_LIST_CONTAINER]: themed(PokerWidgetCasinoGameListContainer),
        [ContainerType.WIDGET_CASINO_PROVIDERS_LIST_CONTAINER]: themed(WidgetCasinoProvidersListContainer),
        [ContainerType.WIDGET_CASINO_PROVIDERS_LIST_ITEM_CONTAINER]: themed(
          WidgetCasinoProvidersListItemContainer,
        ),
        PokerWidgetCasinoGameListItemContainer,
      },
    });
  }

  /**
   * Sets the parameter after the parent's Qt defaults, to the same value that the widget has by
   * default elsewhere.
   */
  override initPokerQtDefault(scope: string): void {
    super.initPokerQtDefault(scope);
    this.registerScopeParam(scope, ParamType.openMobileGameInNewWindow, true);
  }
}

/**
 * Adds nothing to its parent; as the default export it is the class that importers of this folder
 * receive, with the whole chain above it.
 */
export default class QZPokerWidgetCasinoGameListInitializer extends BasePokerWidgetCasinoGameListInitializer {}
