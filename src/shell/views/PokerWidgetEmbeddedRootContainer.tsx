/*
 * Draws the outermost panel of an embedded widget and ties the keyboard to it. The panel's
 * element, kept through a ref, gets the focus on mounting and later serves the focus keeper, whose
 * code is fetched at the first key press. Hot keys become notices to the widget's own scope, or
 * switch the list of errors, which is drawn only under the Qt wrapper. A small second container
 * puts the screen type into a class name.
 */
import type { VNode } from "preact";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import { pressByKey } from "#kit/Panel/hotKeys";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { importCode } from "#services/page/importCode";
import type { FocusKeeper } from "./FocusKeeper";
import { LongTapGesture } from "./LongTapGesture";
import { okByKey } from "./okByKey";
import { PokerWidgetRootContainer, type RootState } from "./PokerWidgetRootContainer";

const mirrors = {
  pokerWidgetErrorModel: mirror(ModelType.POKER_WIDGET_ERROR_MODEL, ["listErrors", "showed"]),
};

type EmbeddedRootState = RootState & Mirrored<typeof mirrors, "pokerWidgetErrorModel">;

/** The root as the host shows it: it holds the keyboard's focus, and the layers that popups are drawn into. */
export class PokerWidgetEmbeddedRootContainer extends PokerWidgetRootContainer<EmbeddedRootState> {
  private content: HTMLElement | null = null;
  /**
   * Undefined until a key has been pressed and the code has arrived.
   */
  private focusKeeper: FocusKeeper | undefined;
  /**
   * Wrapped in a function because fields are set in their order: the handler further down doesn't
   * exist yet at this point. It takes three touches of over 3 seconds, with pauses of at most 2.
   */
  private readonly errorsGesture = new LongTapGesture(() => this.toggleErrors());

  override models() {
    return { ...super.models(), ...mirrors };
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    const keepFocus = () => void this.keepFocus().catch(console.error);
    // Listens in the capture phase, so an element inside that stops the event can't hide the first
    // key. It runs once: if the code can't be fetched, the error is logged and later keys don't
    // try again.
    this.content!.addEventListener("keydown", keepFocus, { capture: true, once: true });
    // The keys work from the start. On a website the page around has its own order.
    if (__PLATFORM__ !== PlatformType.SITE && document.activeElement === document.body)
      this.content!.focus({ preventScroll: true });
  }

  override onComponentUnmounting(): void {
    // The keeper listens on the document, so its listeners would outlive the panel.
    this.focusKeeper?.stop();
    super.onComponentUnmounting();
  }

  private async keepFocus(): Promise<void> {
    const { FocusKeeper } = await importCode(() => import("./FocusKeeper"));
    // The panel may have gone while the code was loading. A keeper made then would have nobody to
    // stop it.
    if (this.content) this.focusKeeper = new FocusKeeper(this.content);
  }

  override isEmbeddedContainer(): boolean {
    return true;
  }

  private isQt(): boolean {
    return this.getParentScopeParam(ParamType.wrapper) === PlatformType.QT;
  }

  private toggleErrors = (): void => {
    this.sendNotification(NotificationType.SHOW_ALL_ERROR);
  };

  private sendToWidget(notice: string): void {
    const widgetType = this.getWidgetType();
    // The scope's name is joined from two parts: scope "main" and widget type "lobby" give
    // "main--lobby".
    this.sendScopeNotification(notice, { widgetType }, `${this.getScopeName()}--${widgetType}`);
  }

  /**
   * Has to stand below the error handler, which is passed here by value and would still be
   * undefined further up.
   */
  private readonly hotKeysHandlers = {
    okPopup: okByKey(() => this.sendToWidget(NotificationType.WA_OK)),
    closePopup: pressByKey(() => this.sendToWidget(NotificationType.WA_CLOSE)),
    showErrors: pressByKey(this.toggleErrors),
  };

  /**
   * One lasting function, so that a new render doesn't bring a new ref. The null that comes on
   * removal is what the late check after loading relies on.
   */
  private setContent = (element: HTMLElement | null): void => {
    this.content = element;
  };

  override renderContent(): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    // Elsewhere the touch handlers stay undefined. The hot key for errors is set under any
    // wrapper, and after the spread, so the widget's own keys can't replace it.
    const gesture = this.isQt() ? this.errorsGesture : undefined;
    return (
      <Panel
        className="poker-widget-content animate"
        panelRef={this.setContent}
        tabIndex={0}
        role="group"
        aria={{ "aria-label": this.getLocalizedText("pw-content") }}
        hotKeysMap={{ ...this.getParam(ParamType.popupHotKeys), showErrors: "ctrl+alt+pageup" }}
        hotKeysHandlers={this.hotKeysHandlers}
        onTouchStart={gesture?.onTouchStart}
        onTouchEnd={gesture?.onTouchEnd}
      >
        {this.renderContentChildren()}
        {this.isQt() && this.state.pokerWidgetErrorModel?.showed && this.renderErrors()}
      </Panel>
    );
  }

  /** For those who look after the widgets: what went wrong since the page was opened. */
  private renderErrors(): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    const version = this.getParam(ParamType.helperModel)?.getVersionText();
    // All values come from the widget's own parameters, except the design, which is read from the
    // scope. A missing helper model leaves "undefined" as the version rather than failing.
    const header = [
      `clientId: "${this.getParam(ParamType.clientId)}"`,
      `skin: "${this.getParam(ParamType.skin)}"`,
      `design: "${this.getScopeParam(ParamType.design)}"`,
      `widget: "${this.getParam(ParamType.widgetType)}" - ${version}`,
      `buildTime: "${this.getParam(ParamType.buildTime)}"`,
    ];
    return (
      <div className="widgetErrors">
        <div className="actions">
          <Panel onTouchTap={this.toggleErrors}>Close</Panel>
          <Panel onTouchTap={() => this.sendScopeNotification(NotificationType.POKER_WIDGET_SHOW_CSS_TESTS)}>
            CSS test
          </Panel>
          <Panel onTouchTap={() => this.sendNotification(NotificationType.PW_SHOW_DEV_TOOLS)}>
            DEV TOOLS
          </Panel>
        </div>
        <p className="widgetErrors__header">{header.join(", ")}</p>
        <p>{this.state.pokerWidgetErrorModel?.listErrors.map((error) => `${error}\n\n`)}</p>
      </div>
    );
  }
}

/** Stands around a widget's page and tells stylesheets what kind of screen it is. */
export class PokerWidgetWrapperContainer extends PokerWidgetBaseContainer {
  override render(): VNode {
    // Read at each render, so the class follows the parameter only when something renders this
    // container again. A type of "wide" gives "screen-type-wide".
    const screenType = this.getScopeParam(ParamType.screenType);
    return <div className={`poker-widget-wrapper screen-type-${screenType}`}>{this.props.children}</div>;
  }
}
