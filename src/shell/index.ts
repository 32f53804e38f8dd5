/*
 * Sets up what all widgets share: it registers settings, services, commands, models, controllers
 * and views with the framework under the name of a scope. Three initializers build on each other,
 * first the shared core, then the look of the shell, then the theme of one skin. Their hooks call
 * the parent's version first, so a subclass adds to a scope that the parent has already filled.
 * For an embedded widget, parameters also come from the page's address and from the embedding
 * config; both go through one reader, and on a website the address is held to the tables of
 * permitted keys and values.
 */
import { ParamPriority } from "#framework/ParamsManager";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import { readConfigParams } from "#host/configParams";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as DesignType from "#registry/codes/DesignType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ThemeKey from "#registry/codes/ThemeKey";
import * as ModelType from "#registry/ModelType";
import type { LocaleTable } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import { registerClientState } from "./client";
import { PokerWidgetContextMenuController } from "./contextMenu/PokerWidgetContextMenuController";
import { PokerWidgetContextMenuModel } from "./contextMenu/PokerWidgetContextMenuModel";
import { defaults } from "./defaults";
import { PokerWidgetErrorController } from "./errors/PokerWidgetErrorController";
import { PokerWidgetErrorModel } from "./errors/PokerWidgetErrorModel";
import { WidgetErrorScreensController } from "./errors/WidgetErrorScreensController";
import { PokerWidgetFileInputController } from "./files/PokerWidgetFileInputController";
import { PokerWidgetFileInputModel } from "./files/PokerWidgetFileInputModel";
import { PokerWidgetAnalyticsController } from "./host/PokerWidgetAnalyticsController";
import { PokerWidgetController } from "./host/PokerWidgetController";
import { PokerWidgetModel } from "./host/PokerWidgetModel";
import { WidgetStorageGetCmd, WidgetStorageSetCmd } from "./host/storageCommands";
import { PokerWidgetDateFnsLocalizationController } from "./localisation/PokerWidgetDateFnsLocalizationController";
import { PokerWidgetLocalizationController } from "./localisation/PokerWidgetLocalizationController";
import { PokerWidgetLocalizationModel } from "./localisation/PokerWidgetLocalizationModel";
import { shellTexts } from "./localisation/texts";
import { PokerWidgetPeriodicController } from "./page/PokerWidgetPeriodicController";
import { PokerWidgetWindowController } from "./page/PokerWidgetWindowController";
import { PokerWidgetWindowModel } from "./page/PokerWidgetWindowModel";
import { PokerWidgetScreensController } from "./screens/PokerWidgetScreensController";
import { PokerWidgetScreensModel } from "./screens/PokerWidgetScreensModel";
import { PokerWidgetCSSTestsController, PokerWidgetPromptScreenController } from "./screens/singleScreens";
import { services } from "./services";
import { WidgetChangeStateCmd } from "./state/WidgetChangeStateCmd";
import { PokerWidgetThemesController } from "./themes/PokerWidgetThemesController";
import { PokerWidgetThemesModel } from "./themes/PokerWidgetThemesModel";
import { registerEmbeddedRoot, registerShellViews } from "./views";

/** The launcher has read these from the page's address already. */
const paramsOfThePage = [ParamType.widgetType, ParamType.widgetKey];

/** What a link may choose on a website: how a page looks, and what it opens with. Anybody can write one. */
const paramsOfLinks: string[] = [
  ParamType.locale,
  ParamType.lang,
  ParamType.variant,
  ParamType.color,
  ParamType.currency,
  ParamType.defaultPage,
  ParamType.page,
  ParamType.promoId,
  ParamType.promotionIds,
  ParamType.widgetMode,
  ParamType.bannerPlaceId,
  ParamType.provider,
  ParamType.casinoCategories,
  ParamType.casinoCurrency,
  ParamType.gameId,
  ParamType.telegram,
  ParamType.clubId,
  ParamType.nick,
  ParamType.referralCode,
  ParamType.affiliate,
];

/** A link may make a game a demo, never a demo a game for money; any other design would become class names. */
const valuesOfLinks: Record<string, unknown[] | undefined> = {
  [ParamType.isDemo]: [true],
  [ParamType.design]: [DesignType.DESKTOP, DesignType.PHONE, DesignType.TABLET],
};

/**
 * A key from the first table passes with any value, one from the second only with a listed value.
 * The comparison is strict, so the value must have been parsed before: for isDemo the boolean true
 * passes, while false and the text "true" don't.
 */
const isOfLink = (key: string, value: unknown) =>
  paramsOfLinks.includes(key) || valuesOfLinks[key]?.includes(value);

/**
 * The two storage commands form a pair: one writes JSON text and the other parses it, so a change
 * to the stored form has to be made in both.
 */
const commands = {
  [CommandType.WIDGET_CHANGE_STATE_CMD]: WidgetChangeStateCmd,
  [CommandType.WIDGET_STORAGE_SET_CMD]: WidgetStorageSetCmd,
  [CommandType.WIDGET_STORAGE_GET_CMD]: WidgetStorageGetCmd,
};

/**
 * The window model isn't among these, as initPokerWidgetEmbedded registers it together with its
 * controller.
 */
const models = {
  [ModelType.POKER_WIDGET_ERROR_MODEL]: PokerWidgetErrorModel,
  [ModelType.POKER_WIDGET_LOCALIZATION_MODEL]: PokerWidgetLocalizationModel,
  [ModelType.POKER_WIDGET_SCREENS_MODEL]: PokerWidgetScreensModel,
  [ModelType.POKER_WIDGET_MODEL]: PokerWidgetModel,
  [ModelType.POKER_WIDGET_THEMES_MODEL]: PokerWidgetThemesModel,
  [ModelType.POKER_WIDGET_FILE_INPUT_MODEL]: PokerWidgetFileInputModel,
  [ModelType.POKER_WIDGET_CONTEXT_MENU_MODEL]: PokerWidgetContextMenuModel,
};

/** In the order in which they hear a notice: the page is drawn before the clock starts. */
const controllers = {
  [ControllerType.POKER_WIDGET_CONTROLLER]: PokerWidgetController,
  [ControllerType.POKER_WIDGET_PERIODIC_CONTROLLER]: PokerWidgetPeriodicController,
  [ControllerType.POKER_WIDGET_ERROR_CONTROLLER]: PokerWidgetErrorController,
  [ControllerType.POKER_WIDGET_LOCALIZATION_CONTROLLER]: PokerWidgetLocalizationController,
  [ControllerType.POKER_WIDGET_DATE_FNS_LOCALIZATION_CONTROLLER]: PokerWidgetDateFnsLocalizationController,
  [ControllerType.POKER_WIDGET_SCREENS_CONTROLLER]: PokerWidgetScreensController,
  [ControllerType.POKER_WIDGET_THEMES_CONTROLLER]: PokerWidgetThemesController,
  [ControllerType.WIDGET_ERROR_SCREENS_CONTROLLER]: WidgetErrorScreensController,
  [ControllerType.POKER_WIDGET_FILE_INPUT_CONTROLLER]: PokerWidgetFileInputController,
  [ControllerType.POKER_WIDGET_CONTEXT_MENU_CONTROLLER]: PokerWidgetContextMenuController,
  [ControllerType.POKER_WIDGET_CSS_TESTS_CONTROLLER]: PokerWidgetCSSTestsController,
  [ControllerType.POKER_WIDGET_ANALYTICS_CONTROLLER]: PokerWidgetAnalyticsController,
  [ControllerType.POKER_WIDGET_PROMPT_SCREEN_CONTROLLER]: PokerWidgetPromptScreenController,
};

/** Everything that all widgets share. */
export class PokerWidgetCoreInitializer extends PokerWidgetBaseInitializer {
  /**
   * The subclasses below have no constructor of their own, so whichever of them is created goes by
   * this same controller type.
   */
  constructor(widgetsScope: string) {
    super(widgetsScope, ControllerType.POKER_WIDGET_CORE_INITIALIZER);
  }

  /** Waits for the theme. A language's texts travel beside the widget's first web calls; the root waits for them. */
  override init(): Promise<unknown> {
    // The base's result isn't passed on; a caller waits for the theme's promise and nothing else.
    super.init();
    // The controller is looked up at this moment, so the scope's controllers have to be registered
    // before init runs. The promise is handed on as it is, and a rejection would reach the caller
    // as well.
    return this.getScopeController(ControllerType.POKER_WIDGET_THEMES_CONTROLLER).themeLoaded;
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // Settings go in ahead of the commands, models and controllers, so that whatever reads a
    // parameter or a service while it's being set up can find it.
    this.registerSettings(scope);
    this.registerScopeParts(scope, { commands, models, controllers });
    registerClientState(this, scope);
  }

  private registerSettings(scope: string): void {
    this.registerScopeParts(scope, { defaults });
    // Read without a scope and then stored as the scope's default. With nothing given it becomes
    // an empty list, so code that reads the scope's parameter gets an array to search.
    const allowedLocales = this.getParam(ParamType.allowedLocales) ?? [];
    this.registerScopeParamDefault(scope, ParamType.allowedLocales, allowedLocales);
    this.addScopeAliasParam(scope, ParamType.showOtherCurrencies, ParamType.showOtherCurrencies);

    // A fresh instance for each scope, built with the scope's name, so two scopes don't work on
    // the same service object.
    for (const [key, Service] of services) this.registerScopeParamDefault(scope, key, new Service(scope));
    // The helper is asked once per scope, and its answer is kept as a plain parameter that views
    // can read without asking again.
    const supportWebP = this.getScopeParam(ParamType.widgetCommonHelper).canUseWebP();
    this.registerScopeParamDefault(scope, ParamType.supportWebP, supportWebP);
  }

  /**
   * Adds what a widget needs inside a page: the flag, the window's model and controller, and the
   * parameters that come from outside.
   */
  override initPokerWidgetEmbedded(scope: string): void {
    super.initPokerWidgetEmbedded(scope);
    this.registerScopeParam(scope, ParamType.isEmbedded, true);
    this.registerScopeParts(scope, {
      models: { [ModelType.POKER_WIDGET_WINDOW_MODEL]: PokerWidgetWindowModel },
      controllers: { [ControllerType.POKER_WIDGET_WINDOW_CONTROLLER]: PokerWidgetWindowController },
    });
    // Taken from the address as it stands when the hook runs; a later change of the address isn't
    // followed here.
    const query = this.getParam(ParamType.helperModel).parseQuery(window.location.search);
    // The config is read from the scope, so it must have been registered there earlier. Without
    // one an empty object is read, which adds no parameters.
    const config = this.getScopeParam(ParamType.pokerWidgetConfig) ?? {};
    // Both sources take the same way in. The priority tells registerConfig where a value came
    // from, so swapping the two constants would filter the embedding page's config and let the
    // address through whole.
    this.registerConfig(scope, query, ParamPriority.PAGE_QUERY);
    this.registerConfig(scope, config, ParamPriority.EMBEDDED_CONFIG);
  }

  /** The native client writes the page's address itself; a website's may be a link. */
  private registerConfig(scope: string, config: Record<string, unknown>, priority: number): void {
    // Both conditions must hold before anything is filtered. On a website, false for isDemo is
    // dropped when it comes from the address, but registered when it comes from the embedding
    // config; in the native client it's registered from either.
    const isLink = __PLATFORM__ !== PlatformType.QT && priority === ParamPriority.PAGE_QUERY;
    const parser = this.getParam(ParamType.paramParser);
    // The parser turns texts into values before the check below, which the strict comparison in
    // isOfLink relies on.
    for (const { key, name, value } of readConfigParams(config, parser, paramsOfThePage)) {
      // The check goes by the key and the registration by the name, so the tables above have to
      // list keys as readConfigParams reports them. A parameter that isn't permitted is left out
      // without an error, and the loop goes on with the next.
      if (!isLink || isOfLink(key, value)) this.registerScopeParam(scope, name, value, priority);
    }
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    // The menu's model and controller are registered in the default hook for all platforms; the
    // native client's hook adds just this flag.
    this.registerScopeParam(scope, ParamType.useCustomContextMenu, true);
  }

  override getLocales(): LocaleTable {
    // A table may hold the texts themselves or functions that load them, so a language listed here
    // needn't be in memory yet.
    return shellTexts;
  }
}

/** How the shell looks, in the native client and elsewhere. */
export class BasePokerWidgetCoreInitializer extends PokerWidgetCoreInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // Views come after the parent's hook, when the models and controllers of the scope are already
    // registered.
    registerShellViews(this, scope);
  }

  override initPokerWidgetEmbedded(scope: string): void {
    super.initPokerWidgetEmbedded(scope);
    // Runs last, after the parent has registered the window's parts and read the address and the
    // config, so those parameters are there for the root.
    registerEmbeddedRoot(this, scope);
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    // Given without a priority, unlike the parameters that registerConfig takes from the address
    // or the config.
    this.registerScopeParam(scope, ParamType.color, "dark");
    this.registerScopeParam(scope, ParamType.uiThemeKey, ThemeKey.UI_TABLET_BLACK);
  }

  override initPokerWidgetQtMobile(scope: string): void {
    super.initPokerWidgetQtMobile(scope);
    // Fills the same parameter as initPokerWidgetQt, with the phone's theme in place of the
    // tablet's. The colour isn't repeated here.
    this.registerScopeParam(scope, ParamType.uiThemeKey, ThemeKey.UI_PHONE_BLACK);
  }
}

/** The skin's own theme, where the native client doesn't ask for its one. */
export default class QZPokerWidgetCoreInitializer extends BasePokerWidgetCoreInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // Sets only the key of the theme; the views that the parent registered stay the same for this
    // skin.
    this.registerScopeParam(scope, ParamType.uiThemeKey, ThemeKey.UI_TABLET_BLUE);
  }

  override initPokerQtDefault(scope: string): void {
    super.initPokerQtDefault(scope);
    // The default hook above gives this parameter the blue theme. Here it gets the black one, the
    // same key that the parent uses in initPokerWidgetQt.
    this.registerScopeParam(scope, ParamType.uiThemeKey, ThemeKey.UI_TABLET_BLACK);
  }
}
