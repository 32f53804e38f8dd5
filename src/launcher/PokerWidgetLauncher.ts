import { BaseInitializer } from "#framework/BaseInitializer";
import { Facade } from "#framework/Facade";
import { ParamPriority } from "#framework/ParamsManager";
import { withScope } from "#framework/ScopeAccess";
import * as ScopeUtil from "#framework/ScopeUtil";
import { BasePokerWidgets } from "#host/BasePokerWidgets";
import { readConfigParams } from "#host/configParams";
import { QtPokerWidgets } from "#host/QtPokerWidgets";
import { WebsitePokerWidgets } from "#host/WebsitePokerWidgets";
import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ThemeRequest } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { CurrencyHelper } from "#services/currencies/CurrencyHelper";
import type { CurrencyReaderOptions } from "#services/currencies/CurrencyReader";
import { DataFormatter } from "#services/formats/DataFormatter";
import { MoneyFormatter } from "#services/formats/MoneyFormatter";
import { CacheHelper } from "#services/storage/CacheHelper";
import {
  PokerWidgetCommonProxyModel,
  PokerWidgetCurrenciesProxyModel,
  PokerWidgetLocalizationProxyModel,
} from "#services/watching/proxyModels";
import { scrollOptions, settings, widgetSettings } from "./defaults";
import { detectDevice } from "./device";
import { ModuleLoader } from "./ModuleLoader";
import { OpenWidgets, type PageRequest } from "./OpenWidgets";
import { RegisterParamUtil } from "./RegisterParamUtil";
import { codeTables, services } from "./services";
import { CORE, fetchModule, getPageModule, getStartupModule } from "./widgetModules";

type Config = Record<string, unknown>;

/** These come from the page's address alone. */
const paramsOfThePage: string[] = [
  ParamType.widgetType,
  ParamType.widgetKey,
  ParamType.clientId,
  ParamType.skin,
];

/** What the page's address may set before anything is loaded. */
const addressParams = [...paramsOfThePage, ParamType.design, ParamType.dateTimeLocale];

/** Gives a class whose instances hand out the theme's styles. */
export type FetchTheme = () => Promise<new () => unknown>;

type Log = (category: string, message: string) => void;

/** Somebody who looks for a fault puts a speaking one in its place. */
const silentLogger = { debug() {}, info() {}, warn() {}, error() {} };

/**
 * Starts the page: registers what all widgets share, asks the host for its configuration, and loads the core
 * module and the widget that the page is for. Later it loads and opens further widgets, and themes.
 */
export class PokerWidgetLauncher extends withScope(BaseInitializer) {
  private isConfigured = false;
  private readonly bridge = createBridge();
  private readonly modules = new ModuleLoader();
  private readonly widgets = new OpenWidgets(this.modules);

  constructor() {
    super(ControllerType.POKER_WIDGET_LAUNCHER);
    window.pokerWidgets = this.bridge.createPokerWidget();
    window.logger ??= silentLogger;
    setTimeout(() => this.registerControllerInstance(this.getType(), this));
  }

  override initRegisterParamUtil(): void {
    this.registerParamUtil = new RegisterParamUtil();
    Facade.instance.registerParamDefault(ParamType.registerParamUtil, this.registerParamUtil);
  }

  override initHandlers(): void {
    this.addHandler(NotificationType.POKER_WIDGET_SET_CONFIG, (config) => this.configure(config));
    this.addHandler(NotificationType.WIDGET_MOUNTED, (request) =>
      this.bridge.expectWidget(request.widgetType, this.widgets.mount(request)),
    );
    this.addHandler(NotificationType.WIDGET_UNMOUNTED, (request) => this.widgets.unmount(request));
    this.addHandler(NotificationType.WIDGET_UPDATE_PROPS, (request) => this.widgets.updateProps(request));
    this.addHandler(NotificationType.WIDGET_SET_PROPS, (request) => this.widgets.setProps(request));
    this.addHandler(NotificationType.LOAD_THEME_REQUEST, (request) => this.loadTheme(request));
    this.addHandler(NotificationType.WIDGET_READY_STATE_CHANGED, ({ ready, ...widget }) => {
      if (ready) this.widgets.reportReady(widget);
    });
    this.addHandler(NotificationType.KEEP_WIDGET, ({ scopeName }) => this.widgets.setKeep(scopeName, true));
    this.addHandler(NotificationType.STOP_KEEPING_WIDGET, ({ scopeName }) =>
      this.widgets.setKeep(scopeName, false),
    );
  }

  override getScopeName(): string {
    return this.getWidgetsScopeName();
  }

  // Start-up

  override init(): void {
    this.initPokerWidgetDefault();
    if (__PLATFORM__ === PlatformType.HTML5) this.initPokerWidgetHtml5();
    else this.initPokerWidgetEmbedded();
    if (__PLATFORM__ === PlatformType.QT) this.initPokerWidgetQt();
    else if (__PLATFORM__ === PlatformType.SITE) this.initPokerWidgetSite();
    this.fetchEarly();
    setTimeout(() => this.bridge.send(WidgetMessageType.ON_LOAD));
  }

  /** What the first widget needs is on its way while the host still answers. */
  private fetchEarly(): void {
    const widget = getPageModule(this.pageWidgetType);
    for (const folder of widget ? [CORE, widget] : [CORE]) fetchModule(folder).catch(() => {});
  }

  private registerDefaults(params: object): void {
    for (const [key, value] of Object.entries(params)) this.registerParamDefault(key, value);
  }

  initPokerWidgetDefault(): void {
    this.registerDefaults(widgetSettings);
    this.registerParam(ParamType.pokerWidgets, this.bridge);
  }

  /** Inside a page with formatters of its own, the widgets' ones read the widgets' currencies and texts. */
  initPokerWidgetHtml5(): void {
    // The condition keeps the formatters' code out of all other builds.
    if (__PLATFORM__ === "html5") {
      const scope = this.getScopeName();
      const options: CurrencyReaderOptions = {
        helperForWidgets: true,
        modelTypeCurrenciesModel: ScopeUtil.getName(scope, ModelType.POKER_WIDGET_CURRENCIES_MODEL),
        modelTypeLocalizationModel: ScopeUtil.getName(scope, ModelType.POKER_WIDGET_LOCALIZATION_MODEL),
      };
      this.registerParamDefault(ParamType.cacheHelper, new CacheHelper());
      this.registerParamDefault(ParamType.currencyHelperForWidgets, new CurrencyHelper(options));
      this.registerParamDefault(ParamType.moneyFormatterForWidgets, new MoneyFormatter(options));
      this.registerParamDefault(ParamType.dataFormatterForWidgets, new DataFormatter(options));
    }
  }

  initPokerWidgetEmbedded(): void {
    this.initPokerWidgetEmbeddedDefault();
    this.registerAddressParams();
    if (this.isTabletDesign()) this.initPokerWidgetEmbeddedTablet();
    else if (this.isPhoneDesign()) this.initPokerWidgetEmbeddedPhone();
  }

  initPokerWidgetEmbeddedDefault(): void {
    this.registerDefaults(detectDevice());
    this.registerDefaults(settings);
    this.registerParamDefault(ParamType.defaultScrollOptions, scrollOptions.withMouse);
    this.addAliasParam(ParamType.skin, ParamType.clientId);
    for (const [key, Service] of services) this.registerParamDefault(key, new Service());
    this.registerDefaults(codeTables);
    this.registerModels([
      new PokerWidgetLocalizationProxyModel(),
      new PokerWidgetCurrenciesProxyModel(),
      new PokerWidgetCommonProxyModel(),
    ]);
    this.renderBodyElements();
  }

  /** Where a skin adds elements of its own to the page. */
  renderBodyElements(): void {}

  initPokerWidgetEmbeddedTablet(): void {
    this.initTouchDesign();
  }

  initPokerWidgetEmbeddedPhone(): void {
    this.initTouchDesign();
  }

  initPokerWidgetQt(): void {}

  initPokerWidgetSite(): void {}

  /** A website's address may be a link, whose key would keep the website's own messages from the widget. */
  private registerAddressParams(): void {
    this.getParam("helperModel").parseGetParams(window.location.search, (key, value) => {
      const isKeyInLink = __PLATFORM__ === PlatformType.SITE && key === ParamType.widgetKey;
      if (addressParams.includes(key) && !isKeyInLink)
        this.registerParam(key === ParamType.design ? ParamType.designType : key, value);
    });
  }

  private initTouchDesign(): void {
    this.registerParam(ParamType.useNativeDatePicker, true);
    this.registerParam(ParamType.defaultScrollOptions, scrollOptions.withTouch);
  }

  // Configuration and first modules

  /** Only the first configuration counts; what changes later, the host tells in messages. */
  private async configure(config: Config): Promise<void> {
    if (this.isConfigured) return;
    const scope = this.getScopeName();
    for (const { name, value } of readConfigParams(config, this.getParam("paramParser"), paramsOfThePage)) {
      this.registerScopeParam(scope, name, value, ParamPriority.HOST_CONFIG);
    }
    this.isConfigured = true;
    await this.loadStartupModule(CORE);
    await this.loadPermanentWidget(this.pageWidgetType);
    this.onModulesLoaded();
  }

  private get pageWidgetType(): string {
    return this.getParam(ParamType.widgetType) ?? "";
  }

  /** Widgets without an entry need their module before they are drawn. */
  async loadPermanentWidget(widgetType: string): Promise<void> {
    const folder = getStartupModule(widgetType);
    if (folder) await this.loadStartupModule(folder);
  }

  /** The page starts without a module that fails; the failure is shown by then. */
  private async loadStartupModule(folder: string): Promise<void> {
    await this.modules.register(folder).catch(() => {});
  }

  private onModulesLoaded(): void {
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_INIT);
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_ON_READY, {
      version: this.getParam("helperModel").getVersionText(),
      clientId: this.getParam(ParamType.clientId),
    });
  }

  // Later

  /** The state of a widget type's module; the helper service tells it to widgets. */
  getLoaderStatus(widgetType: string): string {
    return this.modules.getStatus(widgetType);
  }

  /** Fetches a page of its own module into the entry of an open widget. */
  loadModule(request: PageRequest): Promise<void> {
    return this.widgets.loadModule(request);
  }

  /** The themes by their keys; null for one that this build leaves out. */
  protected readonly themes: Map<string, FetchTheme | null> = new Map();

  private async loadTheme({ themeKey, success, failed }: ThemeRequest): Promise<void> {
    try {
      const fetchTheme = this.themes.get(themeKey);
      if (fetchTheme === undefined) throw new Error(`Missing theme for "${themeKey}"`);
      if (!fetchTheme) throw new Error(`Theme "${themeKey}" not exist!`);
      const Theme = await fetchTheme();
      success(new Theme());
    } catch (error) {
      failed(error);
    }
  }
}

function createBridge(): BasePokerWidgets {
  if (__PLATFORM__ === PlatformType.QT) return new QtPokerWidgets();
  return __PLATFORM__ === PlatformType.SITE ? new WebsitePokerWidgets() : new BasePokerWidgets();
}

declare global {
  interface Window {
    logger?: Record<keyof typeof silentLogger, Log>;
  }
}
