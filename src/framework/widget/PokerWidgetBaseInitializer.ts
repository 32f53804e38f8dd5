import * as BaseContainerType from "#registry/BaseContainerType";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as DesignType from "#registry/codes/DesignType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { LocaleTable, WidgetRequest } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import { BaseInitializer } from "../BaseInitializer";
import type { LocalizationModel } from "../FacadeAccess";
import type { Controllers, Models } from "../parts";
import { withScopeHandlers } from "../ScopeAccess";
import * as ScopeUtil from "../ScopeUtil";
import { requireScope } from "./requireScope";
import { WidgetScreensController } from "./WidgetScreensController";
import { WidgetScreensModel } from "./WidgetScreensModel";
import { WidgetInitCmd, WidgetResetCmd } from "./WidgetStateCmd";

declare module "../ParamsManager" {
  interface ParamValues {
    /** The short names of a widget's screen model and screen controller. */
    [ParamType.widgetScreenModel]: string | undefined;
    [ParamType.widgetScreenController]: string | undefined;
    /** The key of the view of an open widget. */
    [ParamType.contentContainerType]: string | undefined;
  }
}

/** What the shell runs in every widget's scope when the player changes. */
const stateCommands = {
  [CommandType.WIDGET_RESET_CMD]: WidgetResetCmd,
  [CommandType.WIDGET_INIT_CMD]: WidgetInitCmd,
};

/** Without a key the entry's scope would be that of the whole module, and closing the widget would end both. */
interface EntryRequest extends WidgetRequest {
  widgetKey: string;
}

/** What stands for a widget in its scope, by the names it is registered under there. */
interface WidgetScreen {
  view: string;
  model: keyof Models;
  controller: keyof Controllers;
}

/**
 * The base of every widget module's initializer. Its hooks register the module's parts in the module's scope,
 * and the parts of each open widget in a scope of its own. Each hook gets the scope; which hooks run depends on
 * the design and on the platform.
 */
export class PokerWidgetBaseInitializer extends withScopeHandlers(BaseInitializer) {
  constructor(
    private readonly scopeName: string,
    name: string,
  ) {
    super(ScopeUtil.getName(scopeName, name));
    requireScope(this, scopeName);
  }

  override getScopeName(): string {
    return this.scopeName;
  }

  getParentScope(): string {
    return this.getParentScopeName();
  }

  override getLocalizationModel(): LocalizationModel | undefined {
    return this.getScopeModel<LocalizationModel>(ModelType.LOCALIZATION_MODEL);
  }

  isPhone(): boolean {
    return Boolean(this.getParam("mobileDetect").phone());
  }

  // The module

  override init(): unknown {
    const scope = this.scopeName;
    for (const hook of this.getHooks()) this[`initPoker${hook}`](scope);
    this.afterInitPokerWidgetDefault(scope);
    this.initModuleParams();
    this.construct(scope);
    this.initLocales();
    return undefined;
  }

  /** Takes over what the host has set for this widget type, "widget-<type>[key]" in the scope of all widgets. */
  override initModuleParams(): void {
    const widgetsScope = ScopeUtil.getParentScope(this.scopeName);
    if (!widgetsScope) return;
    const widgetType = ScopeUtil.getLeafName(this.scopeName);
    super.initModuleParams(ScopeUtil.getName(widgetsScope, `widget-${widgetType}`), this.scopeName);
  }

  private construct(scope: string): void {
    this.initCommands([], scope);
    this.initModels([], scope);
    this.initControllers([], scope);
  }

  /** The module's texts by language; modules that have some override this. */
  getLocales(): LocaleTable | undefined {
    return undefined;
  }

  protected initLocales(): void {
    const locales = this.getLocales();
    if (locales) this.sendParentScopeNotification(NotificationType.POKER_WIDGET_ADD_LOCALES, locales);
  }

  /**
   * Tells the shell what to draw for the widget, and who fills and empties its screen. A widget that lives as long
   * as the page has its screen in the module's scope, any other one in the scope of each entry.
   */
  registerWidgetScreen(scope: string, { view, model, controller }: WidgetScreen): void {
    this.registerScopeParts(scope, {
      defaults: { [ParamType.widgetScreenModel]: model, [ParamType.widgetScreenController]: controller },
      commands: stateCommands,
    });
    const wrapper = this.inScope(BaseContainerType.PokerWidgetWrapperContainer, this.getWidgetsScopeName());
    this.addScopeAliasParam(scope, ParamType.wrapperContainer, wrapper);
    if (scope === this.scopeName)
      this.addScopeAliasScopeParam(scope, BaseContainerType.contentContainer, view);
    else this.registerScopeParamDefault(scope, ParamType.contentContainerType, view);
  }

  /** A popup where there is room for one, a page on a phone or tablet. */
  registerScreenTypeByDesign(scope: string): void {
    const isDesktop = this.getWidgetsScopeParam(ParamType.design) === DesignType.DESKTOP;
    this.registerScopeParam(scope, ParamType.screenType, isDesktop ? ScreenType.POPUP : ScreenType.PAGE);
  }

  // Open widgets

  createWidgetEntry({ widgetKey }: EntryRequest): void {
    const scope = ScopeUtil.getName(this.scopeName, widgetKey);
    for (const hook of this.getHooks()) this[`initEntry${hook}`](scope);
    this.construct(scope);
  }

  destroyWidgetEntry({ widgetKey }: EntryRequest): void {
    this.destroyScope(ScopeUtil.getName(this.scopeName, widgetKey));
  }

  // Hooks

  /** The hooks of a module and those of an entry run in the same order and under the same conditions. */
  private getHooks() {
    const isPhoneDesign = this.isPhoneDesign();
    const hooks = ["WidgetDefault", isPhoneDesign ? "WidgetMobile" : "WidgetDesktop"] as const;
    if (__PLATFORM__ === PlatformType.HTML5) {
      const device = isPhoneDesign ? "WidgetHtml5Mobile" : "WidgetHtml5";
      return [...hooks, "WidgetHtml5Default", device] as const;
    }
    if (__PLATFORM__ === PlatformType.SITE) {
      const device = this.isPhone() ? "WidgetSiteMobile" : "WidgetSite";
      return [...hooks, "WidgetEmbedded", "WidgetSiteDefault", device] as const;
    }
    const device = this.isPhone() ? "WidgetQtMobile" : "WidgetQt";
    return [...hooks, "WidgetEmbedded", "QtDefault", device] as const;
  }

  initPokerWidgetDefault(_scope: string): void {}
  initPokerWidgetMobile(_scope: string): void {}
  initPokerWidgetDesktop(_scope: string): void {}
  afterInitPokerWidgetDefault(_scope: string): void {}
  initPokerWidgetEmbedded(_scope: string): void {}
  initPokerWidgetHtml5Default(_scope: string): void {}
  initPokerWidgetHtml5(_scope: string): void {}
  initPokerWidgetHtml5Mobile(_scope: string): void {}
  initPokerQtDefault(_scope: string): void {}
  initPokerWidgetQt(_scope: string): void {}
  initPokerWidgetQtMobile(_scope: string): void {}
  initPokerWidgetSiteDefault(_scope: string): void {}
  initPokerWidgetSite(_scope: string): void {}
  initPokerWidgetSiteMobile(_scope: string): void {}

  /** Every open widget has a list of screens, and takes part when the player changes. */
  initEntryWidgetDefault(scope: string): void {
    this.registerScopeParts(scope, {
      commands: stateCommands,
      models: { [ModelType.WIDGET_SCREENS_MODEL]: WidgetScreensModel },
      controllers: { [ControllerType.WIDGET_SCREENS_CONTROLLER]: WidgetScreensController },
    });
  }
  initEntryWidgetMobile(_scope: string): void {}
  initEntryWidgetDesktop(_scope: string): void {}
  initEntryWidgetEmbedded(_scope: string): void {}
  initEntryWidgetHtml5Default(_scope: string): void {}
  initEntryWidgetHtml5(_scope: string): void {}
  initEntryWidgetHtml5Mobile(_scope: string): void {}
  initEntryQtDefault(_scope: string): void {}
  initEntryWidgetQt(_scope: string): void {}
  initEntryWidgetQtMobile(_scope: string): void {}
  initEntryWidgetSiteDefault(_scope: string): void {}
  initEntryWidgetSite(_scope: string): void {}
  initEntryWidgetSiteMobile(_scope: string): void {}
}
