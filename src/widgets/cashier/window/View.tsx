/*
 * Draws the cashier's window: the row of tabs with the current tab's page below it, or a spinner
 * or an error in their place. What is shown follows the screen model, and taps go back as notices,
 * so this view doesn't change the model itself. After each drawing followCurrentTab compares the
 * model's tab with the one awaited and, if they differ, has the new page mounted at once or after
 * a delay. A page is therefore drawn only while the model's currentTab and the state's page agree.
 */
import { type ComponentChildren, createRef, type VNode } from "preact";
import type { Timer } from "#framework/timing";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror } from "#framework/view/mirror";
import { PermanentWidgetContainer } from "#framework/widget/PermanentWidgetContainer";
import { ChosenInRow } from "#kit/logic/ChosenInRow";
import { Spinner } from "#kit/Spinner/Spinner";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import { renderWidgetPage } from "#shell/views/renderWidgetPage";
import { outsidePagesOf } from "../payment/OutsidePages";
import type { OfferedPage } from "../payment/records";
import { toPlainTab } from "../tab/tabs";
import { CashierIcon } from "./CashierIcon";
import "./styles.css";

/** Between two tabs the holder stays empty this long, so that passing over one loads nothing. */
export const TAB_SWITCH_DELAY = 500;

/**
 * The fields that the drawing reads through screen; one that it newly needs has to be added to
 * this list.
 */
const mirrors = {
  pokerWidgetCashierScreenModel: mirror(ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL, [
    "tabs",
    "currentTab",
    "isShown",
    "screenReady",
    "screenError",
    "paymentPage",
  ]),
};

interface WindowState extends Mirrored<typeof mirrors> {
  /** The tab whose page may be shown. */
  page?: string | null;
}

/** The row of tabs, and the page of the current one. */
export class PokerWidgetCashierContainer extends PermanentWidgetContainer<object, WindowState> {
  private readonly tabBar = createRef<HTMLElement>();
  /**
   * The tab last handed to switchPage, whether or not its page is shown yet. It keeps the updates
   * that setState causes from starting the same switch again.
   */
  private awaitedTab: string | null = null;
  /** With the last drawing: before that, a tab is opened and not switched to. */
  private hasShownTabs = false;
  private switchTimer: Timer | undefined;
  private readonly chosenTab = new ChosenInRow();

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pokerWidgetCashierScreenModel;
  }

  /** A cashier that opens again may be ready from its first drawing, and then no update follows. */
  override onComponentMounted(): void {
    super.onComponentMounted();
    this.followCurrentTab();
  }

  override componentDidUpdate(): void {
    this.followCurrentTab();
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    // A switch that is still waiting would otherwise set the state of a container that is gone.
    clearTimeout(this.switchTimer);
    this.chosenTab.stop();
  }

  /**
   * Runs after mounting and after each update, so it must settle when nothing has changed. The
   * order matters: switchPage needs hasShownTabs as the previous drawing left it, so the flag is
   * renewed only afterwards.
   */
  private followCurrentTab(): void {
    if (this.screen.currentTab !== this.awaitedTab) this.switchPage(this.screen.currentTab);
    this.hasShownTabs = this.allowContent();
    // While the spinner or the error is shown there is no row of tabs, and both arguments are then
    // null or undefined.
    this.chosenTab.follow(this.tabBar.current, this.tabBar.current?.querySelector(".selected"));
  }

  /**
   * A page that offers preload is told at once, while its mounting waits for the delay. Each
   * switch clears the timer of the one before: a player who goes from deposit over transfer to
   * history within 500 ms doesn't get the transfer page mounted. The first page has nothing to
   * wait for and is shown immediately.
   */
  private switchPage(page: string | null): void {
    this.awaitedTab = page;
    this.getScopeParam<{ preload?(): void }>(this.getPageKey(page))?.preload?.();
    clearTimeout(this.switchTimer);
    const show = () => this.setState({ page });
    if (this.hasShownTabs) this.switchTimer = setTimeout(show, TAB_SWITCH_DELAY);
    else show();
  }

  private getPageKey(tab: string | null): string {
    return this.getScopeParam(ParamType.pages)[tab ?? ""] ?? "";
  }

  protected onTabHandler(tab: string): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_CHANGE_TAB, tab.replace("-phone", ""));
  }

  protected onRefresh(): void {
    this.sendScopeNotification(NotificationType.PW_REFRESH);
  }

  protected onClose(): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_SEND_CLOSE);
  }

  // What is shown

  protected getTabs(): string[] {
    return this.screen.tabs;
  }

  protected allowScreenError(): boolean {
    return this.screen.screenError;
  }

  /**
   * An error wins even over a screen that is ready. A cashier that isn't shown has no content
   * either and, without an error, gets the spinner.
   */
  protected allowContent(): boolean {
    return this.screen.isShown && this.screen.screenReady && !this.allowScreenError();
  }

  protected allowSpinner(): boolean {
    return !this.allowContent() && !this.allowScreenError();
  }

  protected allowErrorCloseButton(): boolean {
    return this.getScopeParam(ParamType.screenType) === ScreenType.POPUP;
  }

  protected allowBamboraCashierIframe(): boolean {
    return this.getScopeParam(ParamType.allowBamboraCashierIframe);
  }

  /**
   * The current tab may be a frame's while the row holds the plain name: with "deposit-iframe"
   * current, the button "deposit" has to be marked as well.
   */
  protected isSelectedTab(tab: string): boolean {
    const { currentTab } = this.screen;
    return tab === currentTab || tab === toPlainTab(currentTab ?? "");
  }

  protected getPageClassName(): string {
    return "";
  }

  // Blocks

  protected renderTabButton(tab: string): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    const isSelected = this.isSelectedTab(tab);
    // Icon and text go by the plain tab, so a frame's tab needs none of its own; the class name
    // keeps the tab as it is in the row.
    const plainTab = toPlainTab(tab);
    return (
      <Button
        key={tab}
        className={classNames("cashier-tab", tab, isSelected && "selected")}
        contentClassName="cashier-tab-content"
        tabIndex={0}
        aria={{ "aria-current": isSelected ? "page" : undefined }}
        onTouchTap={() => this.onTabHandler(tab)}
      >
        <CashierIcon name={plainTab} />
        <span className="cashier-tab-text">{this.getLocalizedText(`pw-cashier-tab-${plainTab}`)}</span>
      </Button>
    );
  }

  protected renderTabs(): VNode {
    return (
      <nav ref={this.tabBar} className="cashier-tabs">
        {this.getTabs().map((tab) => this.renderTabButton(tab))}
      </nav>
    );
  }

  /**
   * The model's currentTab changes at once, but the state's page up to 500 ms later. Until they
   * agree the holder stays empty; without the comparison the new page would mount right away and
   * the delay would have no effect. The key makes each tab mount afresh, so that no page takes
   * over the state of the one before.
   */
  protected renderTabHolder(): VNode {
    const { currentTab } = this.screen;
    const Page = this.getScopePrototypeComponent<typeof PermanentWidgetContainer>(
      this.getPageKey(currentTab),
    );
    return (
      <div className="tab-holder">
        {currentTab && currentTab === this.state.page && <Page key={currentTab} {...this.props} />}
      </div>
    );
  }

  protected renderPaymentPageLink(page: OfferedPage): VNode {
    // The click doesn't follow the href but goes through openOfferedPage, since what is offered
    // may be a form and not a mere address. The href still serves the browser's own ways of
    // opening a link, such as its context menu.
    const open = (event: Event) => {
      event.preventDefault();
      outsidePagesOf(this).openOfferedPage(page);
    };
    return (
      <p className="payment-page-link" role="status">
        {`${this.getLocalizedText("pw-cashier-payment-elsewhere")} `}
        <a href={outsidePagesOf(this).getAddress(page)} target="_blank" rel="noopener opener" onClick={open}>
          {this.getLocalizedText("pw-cashier-payment-elsewhere-open")}
        </a>
      </p>
    );
  }

  protected renderBamboraCashierIframe(): VNode {
    return this.createScopeContainerByPrototype("PokerWidgetBamboraCashierContainer", {
      scopeName: this.getScopeName(),
    });
  }

  /**
   * The link to the payment page depends on paymentPage alone, so it stays in view when the player
   * changes to another tab.
   */
  protected renderContentChildren(): ComponentChildren {
    return [
      this.renderTabs(),
      this.screen.paymentPage && this.renderPaymentPageLink(this.screen.paymentPage),
      this.renderTabHolder(),
    ];
  }

  protected renderContent(): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return <Panel className="pw-cashier-content">{this.renderContentChildren()}</Panel>;
  }

  protected renderSpinner(): VNode {
    return <Spinner />;
  }

  protected renderScreenError(): VNode {
    return this.createWidgetsScopeContainerByPrototype(BaseContainerType.PokerWidgetScreenErrorContainer, {
      scopeName: this.getScopeName(),
      allowCloseButton: this.allowErrorCloseButton(),
      onRefresh: () => this.onRefresh(),
      onClose: () => this.onClose(),
    });
  }

  /**
   * The first three parts exclude one another, so exactly one of them is drawn; the fourth may
   * stand beside whichever it is.
   */
  override render(): VNode {
    return renderWidgetPage(this, classNames("pw-cashier", this.getPageClassName()), [
      this.allowContent() && this.renderContent(),
      this.allowSpinner() && this.renderSpinner(),
      this.allowScreenError() && this.renderScreenError(),
      // A new token empties the window, but not what is being paid there.
      this.screen.isShown && this.allowBamboraCashierIframe() && this.renderBamboraCashierIframe(),
    ]);
  }
}
