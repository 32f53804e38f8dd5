/*
 * Draws a widget as one tree: the page, the screens above it, and a wrapper whose classes,
 * language and direction follow the mirrored models. A widget with a key also has an entry with
 * the launcher: mounting, changed props and unmounting are reported, and the page is held back
 * until the entry counts as active. The locale and the time of a forced render go down to the
 * views through a context. Each render first settles whether the first screen is still awaited,
 * since the class name and the spinner both depend on it.
 */
import type { ComponentChildren, VNode } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import * as ScopeUtil from "#framework/ScopeUtil";
import type { ContainerProps, ModelBindings } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import type { AnyView } from "#framework/view/components";
import { WidgetContext, type WidgetContextValue } from "#framework/view/contexts";
import { isSameView } from "#framework/view/isSameView";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import { getAwaitedScreen } from "#kit/base/lazyView";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ScreenRecord } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import { MissingViewsScreen } from "./MissingViewsScreen";
import "./root.css";

const ABOVE_SCREENS = 100_000_000;

export interface RootProps {
  widgetType?: string;
  /** Empty for a widget that has no entry of its own. */
  widgetKey?: string;
  widgetProps?: object;
  /** The launcher keeps the entry when the view goes. */
  keep?: boolean;
  containerScopeName?: string;
}

const mirrors = {
  pokerWidgetScreensModel: mirror(ModelType.POKER_WIDGET_SCREENS_MODEL, ["screens", "activeWidgets"]),
  pokerWidgetLocalizationModel: mirror(ModelType.POKER_WIDGET_LOCALIZATION_MODEL, ["localeKey"]),
  pokerWidgetThemesModel: mirror(ModelType.POKER_WIDGET_THEMES_MODEL, [
    "themeVariant",
    "themeColor",
    "theme",
    "themeKey",
  ]),
  pokerWidgetClientModel: mirror(ModelType.POKER_WIDGET_CLIENT_MODEL, ["useOverflow"]),
  widgetEntryScreensModel: mirror(ModelType.WIDGET_SCREENS_MODEL, ["screens"]),
};

export interface RootState extends Mirrored<typeof mirrors, keyof typeof mirrors> {
  /**
   * Kept apart from the mirrored fields because it feeds the context. It stays empty until the
   * localization model reports a change of localeKey.
   */
  locale: string;
  forceRenderTime: number;
}

/** The top view of a widget: its page, the screens above it, and the classes that stylesheets build on. */
export class PokerWidgetRootContainer<State extends RootState = RootState> extends PokerWidgetBaseContainer<
  RootProps,
  State
> {
  static override defaultProps = {
    ...PokerWidgetBaseContainer.defaultProps,
    t: ContainerType.POKER_WIDGET_ROOT_CONTAINER,
    baseClassName: "PokerWidgets",
    widgetKey: "",
    keep: false,
  };

  private widgetContext: WidgetContextValue | undefined;
  /**
   * Goes from false to true once and never back. It is a plain field because it is set during a
   * render and must not start another.
   */
  private hasShownPage = false;

  override models(): ModelBindings {
    const scope = this.getContentScopeName();
    // The entry's own screens live in the content scope, so this binding gets that scope, while
    // the others stay as declared.
    return { ...mirrors, widgetEntryScreensModel: { ...mirrors.widgetEntryScreensModel, scope } };
  }

  override createInitialState(): State {
    return { ...super.createInitialState(), locale: "", forceRenderTime: 0 };
  }

  // Life

  override onComponentMounted(): void {
    super.onComponentMounted();
    const { FIELD_CHANGED } = ModelEventType;
    this.subscribeScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL, FIELD_CHANGED, this.onLocaleField);
    this.subscribeScopeModel(ModelType.POKER_WIDGET_SCREENS_MODEL, FIELD_CHANGED, this.onScreensField);
    // Told last, so that the listeners above are in place for whatever the launcher changes in
    // answer.
    this.tellLauncher(NotificationType.WIDGET_MOUNTED);
  }

  override componentWillReceiveProps(nextProps: RootProps): void {
    const isChanged = !isSameView(this.getWidgetProps(this.props), this.getWidgetProps(nextProps));
    // this.props still holds the old values here, so the new ones are passed along. Only type,
    // key, props and keep are compared; a change of containerScopeName alone sends nothing.
    if (isChanged) this.tellLauncher(NotificationType.WIDGET_UPDATE_PROPS, nextProps);
  }

  override onComponentUnmounting(): void {
    this.tellLauncher(NotificationType.WIDGET_UNMOUNTED);
    super.onComponentUnmounting();
  }

  private tellLauncher(notice: string, props: RootProps = this.props): void {
    // The key is taken from the current props even when the notice carries newer ones. Without a
    // key there is no entry, so nothing is sent.
    if (this.props.widgetKey) this.sendNotification(notice, this.getWidgetProps(props));
  }

  private onLocaleField = ({ name, value }: { name: string; value: string }): void => {
    if (name === "localeKey") this.setState({ locale: value || "" });
    // awaitsFirstScreen() asks the model for its awaited modules directly, not through the state,
    // so a change of them has to be followed by a render.
    if (name === "awaitedModules") this.forceUpdate();
  };

  private onScreensField = ({ name, value }: { name: string; value: number }): void => {
    // redraw() waits for the callback, when the new time is already in the state that the context
    // is built from.
    if (name === "forceRenderTime") this.setState({ forceRenderTime: value || 0 }, () => this.redraw());
  };

  // What it shows

  getWidgetType(): string {
    return this.props.widgetType ?? "";
  }

  getWidgetProps({ widgetType = "", widgetKey = "", widgetProps, keep }: RootProps) {
    return { widgetType, widgetKey, widgetProps, keep };
  }

  /** The scope of the widget, or of its entry when it has a key. */
  getContentScopeName(): string {
    const moduleScope = ScopeUtil.getName(this.getScopeName(), this.getWidgetType());
    return ScopeUtil.getName(moduleScope, this.props.widgetKey);
  }

  isEmbeddedContainer(): boolean {
    // With false, neither the status line nor the portal layers are drawn. A subclass that returns
    // true gets the status line, and the portals too if showPortals() agrees.
    return false;
  }

  isEmbedded(): boolean {
    return this.getWidgetsScopeParam(ParamType.isEmbedded) ?? false;
  }

  showPortals(): boolean {
    return this.isEmbedded();
  }

  isPermanentWidget(): boolean {
    const widgetTypes = this.getParam(ParamType.pokerWidgetTypeEnum);
    return widgetTypes?.isPermanentWidget(this.getWidgetType()) ?? false;
  }

  /** A widget with an entry waits until the launcher has made it. */
  showPokerWidget(): boolean {
    if (!this.props.widgetKey) return true;
    // Entries are counted under the content scope name. A missing model, map or entry counts as 0
    // and keeps the page out; a count of 1 lets it in.
    return (this.state.pokerWidgetScreensModel?.activeWidgets?.[this.getContentScopeName()] ?? 0) > 0;
  }

  /**
   * A new widget is at work, but out of sight, until it speaks the player's language and has the components of its
   * first screen. Those of a widget that opens later don't hide it again.
   */
  private awaitsFirstScreen(): boolean {
    if (this.hasShownPage) return false;
    const texts = this.getScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL);
    const components = getAwaitedScreen(this.getWidgetType());
    // The render that follows asks again from the start, so a text module that is still awaited
    // keeps the page out of sight.
    components?.then(() => this.forceUpdate());
    if (components || texts?.getAwaitedModules()) return true;
    // Becomes final only once the page may show. A keyed widget whose entry isn't active yet
    // returns false without settling this, so a later render can still wait.
    this.hasShownPage = this.showPokerWidget();
    return false;
  }

  notUseOverflow(): boolean {
    return !this.state.pokerWidgetClientModel?.useOverflow;
  }

  getOldWidgetsColor(): string {
    const { themeKey = "" } = this.state.pokerWidgetThemesModel ?? {};
    // UI_Tablet_Blue becomes blue. A key without these prefixes is just lowercased, and a missing
    // one gives an empty string.
    return themeKey.toLowerCase().replace("ui_tablet_", "").replace("ui_phone_", "");
  }

  // Drawing

  /** Colour and variant that the theme gives to a page or a screen. */
  private getRootStyle(key: string): object {
    const { themeVariant: variant, themeColor: color, theme } = this.state.pokerWidgetThemesModel ?? {};
    return this.getComponentTheme(key, { type: "root", variant, color, theme });
  }

  private renderPage(): VNode {
    const scopeName = this.getContentScopeName();
    // The scope may name its own page container. Otherwise contentContainer serves as both the
    // prototype's key and the theme part.
    const key = this.getScopeParam(ParamType.contentContainerType, scopeName) ?? "contentContainer";
    const props = { scopeName, widgetProps: this.props.widgetProps, ...this.getRootStyle(key) };
    const Wrapper = this.getScopePrototypeComponent<AnyView<ContainerProps>>(
      ParamType.wrapperContainer,
      scopeName,
    );
    const ErrorBoundary = this.getPrototypeComponent(ContainerType.ERROR_BOUNDARY_CONTAINER);
    return (
      <Wrapper key="page" scopeName={scopeName}>
        <ErrorBoundary className="widget-error-boundary">
          {this.createScopeContainerByPrototype<AnyView>(key, props, scopeName)}
        </ErrorBoundary>
      </Wrapper>
    );
  }

  createScreen = (screen: ScreenRecord): VNode => {
    // An undefined scope falls back to the one in the props, but an empty string is a choice of
    // its own: the screen is then created without a scope and gets no root style.
    const { id, prototype = "", containerScopeName = this.props.containerScopeName } = screen;
    const props = { ...screen, key: id };
    if (containerScopeName === "") return this.createContainerByPrototype<AnyView>(prototype, props);
    return this.createScopeContainerByPrototype<AnyView>(
      prototype,
      { ...props, ...this.getRootStyle(prototype) },
      containerScopeName,
    );
  };

  /** The page, then the screens of all widgets that concern this one, then its own. */
  protected renderContentChildren(): ComponentChildren {
    const scopeName = this.getContentScopeName();
    // A shared screen without widgetScope shows whatever the content scope is; one with a scope
    // shows only where the two are equal. Given one screen for scope A and one without a scope,
    // the widget of scope B draws just the second.
    const shared = this.state.pokerWidgetScreensModel?.screens ?? [];
    const own = this.state.widgetEntryScreensModel?.screens ?? [];
    return (
      <MissingViewsScreen renderScreen={this.renderErrorScreen}>
        {this.showPokerWidget() && this.renderPage()}
        {shared.filter(({ widgetScope }) => !widgetScope || widgetScope === scopeName).map(this.createScreen)}
        {own.map(this.createScreen)}
      </MissingViewsScreen>
    );
  }

  private renderErrorScreen = (onRefresh: () => void): VNode => {
    const Screen = this.getWidgetsScopePrototypeComponent(BaseContainerType.PokerWidgetScreenErrorContainer);
    return <Screen scopeName={this.getScopeName()} zIndex={ABOVE_SCREENS} onRefresh={onRefresh} />;
  };

  renderContent(): VNode {
    return <div className="poker-widget-content">{this.renderContentChildren()}</div>;
  }

  protected getDesignClassName(): string {
    return `poker-widget-design-${this.getScopeParam(ParamType.design)}`;
  }

  /** The layers of popups and tooltips, and that of the context menu. */
  private renderPortals(): ComponentChildren {
    const design = this.getDesignClassName();
    return [
      <div key="tooltips" className="tooltip-portals pw-tooltip-portals" />,
      <div key="popups" className={`portals pw-portals ${design}`} />,
      <div key="menu" className={`pw-context-menu-root pw-portals ${design}`} />,
    ];
  }

  private getClassName(awaitsFirstScreen: boolean): string {
    const { baseClassName } = this.props;
    // The theme classes are built even before the theme is known, then with an empty end, such as
    // PokerWidgets_v_.
    const { themeVariant = "", themeColor = "" } = this.state.pokerWidgetThemesModel ?? {};
    return classNames(
      "poker-widget",
      this.getParam(ParamType.rootContentClassName),
      this.getWidgetType(),
      "qt-wrapper",
      this.getParam(ParamType.mainClassName),
      this.getDesignClassName(),
      `locale-${this.getLocaleKey()}`,
      baseClassName,
      `${baseClassName}_v_${themeVariant}`,
      `${baseClassName}_c_${themeColor}`,
      `${baseClassName}_old_widgets_c_${this.getOldWidgetsColor()}`,
      this.isRightToLeft() && "directionRtl",
      this.isEmbedded() && "embedded",
      this.isEmbeddedContainer() ? "embeddedContainer" : "notEmbeddedContainer",
      this.isPermanentWidget() ? "permanent_widget" : "not_permanent_widget",
      awaitsFirstScreen && "awaits-first-screen",
      this.notUseOverflow() && "notUseOverflow",
      this.getParam(ParamType.isIOS) && "ios",
      this.getParam(ParamType.isOldWidgetsDesign) && "old-widgets-design",
    );
  }

  private getLocaleKey(): string {
    return this.state.pokerWidgetLocalizationModel?.localeKey ?? "";
  }

  private isRightToLeft(): boolean {
    const locales = this.getParam(ParamType.localeCodeEnum);
    // Without the enum of locales, the text runs left to right.
    return locales?.isDirectionRtl(this.getLocaleKey()) ?? false;
  }

  /** A new value makes every view below render again, so there is one only when something changed. */
  private getWidgetContext(): WidgetContextValue {
    // An outer widget's locale wins over this one's own, while of the two times the later counts:
    // 5 outside and 7 here give 7.
    const locale = this.context.locale || this.state.locale;
    const forceRenderTime = Math.max(this.context.forceRenderTime, this.state.forceRenderTime);
    const held = this.widgetContext;
    // On the first call held is undefined and locale is a string, so the first comparison already
    // holds and held.forceRenderTime isn't read.
    if (held?.locale !== locale || held.forceRenderTime !== forceRenderTime) {
      const activeFocusTrap = this.context.activeFocusTrap || this.isEmbeddedContainer();
      // Depth grows by one with each nested root, and the page container takes a depth above 1 as
      // lying inside another widget. The focus trap and the depth are worked out again only when
      // one of the two compared values changes.
      this.widgetContext = { locale, forceRenderTime, activeFocusTrap, depth: this.context.depth + 1 };
    }
    return this.widgetContext!;
  }

  override render(): VNode {
    const Provider = this.getPrototypeComponent(ContainerType.WIDGET_PROVIDER);
    const isRoot = __PLATFORM__ !== PlatformType.HTML5;
    // Called once and passed on, because it is no plain getter: it may attach another
    // forceUpdate() and settle hasShownPage.
    const awaitsFirstScreen = this.awaitsFirstScreen();
    return (
      <WidgetContext.Provider value={this.getWidgetContext()}>
        {/* A browser that translates a page puts elements of its own in place of texts, and those never change. */}
        <div className={classNames(isRoot && "poker-root", "widget-root")} translate={false}>
          <Provider scopeName={this.getScopeName()}>
            <div
              className={this.getClassName(awaitsFirstScreen)}
              lang={this.getLocaleKey() || undefined}
              dir={this.isRightToLeft() ? "rtl" : "ltr"}
            >
              {this.renderContent()}
              {awaitsFirstScreen && <div className="poker-widget-spinner" />}
              {this.isEmbeddedContainer() && <p className="status-line" role="status" />}
              {this.showPortals() && this.isEmbeddedContainer() && this.renderPortals()}
            </div>
          </Provider>
        </div>
      </WidgetContext.Provider>
    );
  }
}
