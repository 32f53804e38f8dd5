/*
 * Draws a cashier tab from its mirrored model and reports being shown, refreshed or unmounted
 * through the notices listed for that tab. Model changes come in through `onChange`, which also
 * works out whether the last sending has been answered. From that state follow the spinner, the
 * error, the busy look and whether fields can be edited. Subclasses supply the tab's name, its
 * model and the content; the money and block helpers give them common formatting and markup.
 */
import type { ComponentChildren, VNode } from "preact";
import type { ModelData } from "#framework/BaseModel";
import type { FlagOf } from "#framework/requests/calls";
import type { Timer } from "#framework/timing";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as DesignType from "#registry/codes/DesignType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { amounts } from "#services/currencies/amounts";
import type { MoneyOptions, MoneyTypeOptions } from "#services/formats/MoneyFormatter";
import { FieldsContainer } from "#shell/form/FieldsContainer";
import type { PokerWidgetCashierModel } from "../data/models";
import type { CashierTab } from "../vocabulary";
import { HeaderBlock } from "./HeaderBlock";
import type { TabScreen } from "./models";
import { findTab } from "./tabs";
import "./styles.css";

/**
 * The order here is the order in which limits are listed, and the `Period` type is derived from
 * it.
 */
const periods = ["daily", "weekly", "monthly"] as const;

type Period = (typeof periods)[number];

type AmountOptions = MoneyOptions & { useCurrencyForShow?: boolean };

/** The base of a tab's page: it scrolls, under a spinner or the screen error, and tells its controller of its life. */
export abstract class PokerWidgetCashierTabBaseContainer<State = object> extends FieldsContainer<
  object,
  State & { isTold?: boolean }
> {
  /**
   * Finds the tab's notices and also goes into its CSS class and the id of its info block.
   */
  protected abstract readonly tab: CashierTab;
  /** The flag of what the tab's form sends. */
  protected readonly sends?: FlagOf<PokerWidgetCashierModel>;
  private showTimer: Timer | undefined;

  /** The mirror of the tab's own model. */
  protected abstract get screen(): TabScreen;

  /**
   * Runs on every render, even under the spinner or the error, so it must cope with a model that
   * isn't filled yet.
   */
  protected abstract renderContentChildren(): ComponentChildren;

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.subscribeModelsChange();
    // "shown" goes out only after the current mounting work has finished. The timer is kept so
    // that unmounting can cancel it.
    this.showTimer = setTimeout(() => this.onShow());
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.unsubscribeModelsChange();
    // Without this, a view removed at once would still say "shown" after "unmounted", and the
    // controller could start a tab that has no view.
    clearTimeout(this.showTimer);
    this.tellController("unmounted");
  }

  /** Each model reports in its own time. A tab that has become ready is drawn with all that they hold by then. */
  override onChange(data?: ModelData): void {
    // Only a change that sets `screenReady` to true counts; one that sets it to false, or no data
    // at all, passes through as it came.
    const isReady = Object.values(data ?? {}).some((fields) => (fields as Partial<TabScreen>)?.screenReady);
    const cashier = this.getScopeController(ControllerType.POKER_WIDGET_CASHIER_CONTROLLER);
    // Stays undefined for a tab that names no flag, so such a tab counts as sending for as long as
    // it is busy.
    const isTold = this.sends && !cashier.changes.isRunning(this.sends);
    super.onChange({ ...(isReady ? this.createInitialState() : data), isTold });
  }

  /** For what a tab hears of its models beyond their mirrored fields. */
  protected subscribeModelsChange(): void {}

  protected unsubscribeModelsChange(): void {}

  private tellController(event: "shown" | "unmounted" | "refresh"): void {
    // A tab that isn't found, or has no notice for the event, sends nothing.
    const notice = findTab(this.tab)?.notices[event];
    if (notice) this.sendScopeNotification(notice);
  }

  protected onShow(): void {
    this.tellController("shown");
  }

  protected onRefresh(): void {
    this.tellController("refresh");
  }

  protected onClose(): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_SEND_CLOSE);
  }

  // What is shown

  protected isReady(): boolean {
    return this.screen.screenReady;
  }

  protected allowScreenError(): boolean {
    return this.screen.screenError;
  }

  protected override allowSpinner(): boolean {
    // An error takes the spinner's place, since the tab isn't ready then either.
    return !this.allowScreenError() && !this.isReady();
  }

  protected override allowEdit(): boolean {
    return this.isReady() && !this.isSending();
  }

  /** Once the player was told, only the button rests a moment longer: nothing that they type next may be lost. */
  private isSending(): boolean {
    // While the call runs, busy and not told gives true and the form is locked. Once it has ended,
    // `isTold` is true and the fields open again, even if `isBusy()` still holds.
    return this.isBusy() && !this.state.isTold;
  }

  protected allowErrorCloseButton(): boolean {
    return this.getScopeParam(ParamType.screenType) === ScreenType.POPUP;
  }

  protected allowBannerBlock(): boolean {
    return this.getScopeParam(ParamType.showBannerInCashier);
  }

  protected useScrollableContent(): boolean {
    return true;
  }

  protected isPhone(): boolean {
    return this.getWidgetsScopeParam(ParamType.design) === DesignType.PHONE;
  }

  protected getContentClassName(): string {
    return classNames("tab-content", this.isSending() && "form-busy");
  }

  protected getTabClassName(): string {
    return `pw-cashier-${this.tab}`;
  }

  // Money

  protected useCurrencyForShow(): boolean {
    return this.getScopeParam(ParamType.useCurrencyForShow);
  }

  protected formatMoneyType(
    moneyType: number,
    options?: MoneyTypeOptions & { useCurrencyForShow?: boolean },
  ): string {
    // Options go through unchanged: unlike the two amount formatters below, this adds no
    // `useCurrencyForShow` from the scope.
    return amounts.dataFormatter.formatMoneyType(moneyType, options);
  }

  protected formatMoneyDigit(cash: number, moneyType: number, options?: AmountOptions): string {
    const useCurrencyForShow = this.useCurrencyForShow();
    // The caller's options are spread last and win over the scope's setting, even when they hold
    // an explicit undefined.
    return amounts.dataFormatter.formatMoneyDigit(cash, moneyType, { useCurrencyForShow, ...options });
  }

  protected formatMoneyShort(cash: number, moneyType: number, options?: AmountOptions): string {
    const useCurrencyForShow = this.useCurrencyForShow();
    return amounts.dataFormatter.formatMoneyShort(cash, moneyType, { useCurrencyForShow, ...options });
  }

  /** A number such as a fee in percent, with the decimal sign of the amounts beside it. */
  protected formatNumber(value: number, moneyType: number): string {
    const { currencyHelper, dataFormatter } = amounts;
    // The decimal sign must be that of the currency on display, which may differ from the one the
    // money is held in.
    const shown = this.useCurrencyForShow() ? currencyHelper.getMoneyTypeForShow(moneyType) : moneyType;
    return dataFormatter.formatFunds(value, shown);
  }

  /** Of a day, a week and a month those that the operator has; 0 stands for none. */
  protected getPeriodLimitsText(limits: Record<Period, number>, toText: (cash: number) => string): string {
    // With daily 100, weekly 0 and monthly 1000, two texts remain, daily first, joined by a comma.
    // With no limit above 0 the result is an empty string, for which `renderInfoLine` draws
    // nothing.
    const texts = periods
      .filter((period) => limits[period] > 0)
      .map((period) => this.getLocalizedText(`pw-cashier-limit-${period}`, { 0: toText(limits[period]) }));
    return texts.length ? this.getLocalizedText("pw-cashier-limits", { 0: texts.join(", ") }) : "";
  }

  // Blocks

  protected renderHeaderBlock(text: string, className?: string, children?: ComponentChildren): VNode {
    return <HeaderBlock {...{ text, className }}>{children}</HeaderBlock>;
  }

  /** Limits, rates and the like, a line each. Screen readers say them with the amount. */
  protected renderInfoLines(lines: ComponentChildren): VNode | null {
    // Takes one line or a list. Empty strings, false and null count as no line, so a block without
    // lines leaves no empty box behind.
    if (![lines].flat().some(Boolean)) return null;
    return (
      <div className="info-block" id={this.inScope(`${this.tab}-info`)}>
        <div className="info-block-content">{lines}</div>
      </div>
    );
  }

  /**
   * An empty text is returned as it is, which lets `renderInfoLines` see that the line is missing.
   * `bdi` keeps amounts in order within right-to-left text.
   */
  protected renderInfoLine(className: string, text: string): ComponentChildren {
    return (
      text && (
        <div className={className}>
          <bdi>{text}</bdi>
        </div>
      )
    );
  }

  protected renderBannerBlock(bannerPlaceCode: string): VNode {
    // If the global isn't there, the block is drawn empty.
    const banner = window.pokerWidgets?.render(WidgetType.BANNER, {
      widgetKey: WidgetType.CASHIER,
      widgetProps: { bannerPlaceCode, useHeightForCalculateResizeBanner: true },
    });
    return <div className="banner-block">{banner}</div>;
  }

  protected renderCloseButton(): VNode {
    return this.renderNoticeButton(
      "close-button",
      "pw-cashier-close-button",
      NotificationType.PW_CASHIER_SEND_CLOSE,
    );
  }

  /** Lets the last field and the buttons be scrolled above a phone's keyboard. */
  protected renderKeyboardSpace(): ComponentChildren {
    return this.isPhone() && <div className="keyboard-space" />;
  }

  // The page

  protected renderScreenError(): VNode {
    return this.createWidgetsScopeContainerByPrototype(BaseContainerType.PokerWidgetScreenErrorContainer, {
      scopeName: this.getScopeName(),
      allowCloseButton: this.allowErrorCloseButton(),
      // The arrows keep `this` and reach a subclass's own `onRefresh` or `onClose`.
      onRefresh: () => this.onRefresh(),
      onClose: () => this.onClose(),
    });
  }

  protected renderContent(): VNode {
    // `aria-busy` follows the whole busy time, while the "form-busy" class goes as soon as the
    // player has been told.
    return (
      <div className={this.getContentClassName()} aria-busy={this.isBusy()}>
        {this.renderContentChildren()}
      </div>
    );
  }

  protected renderContentScrollWrapper(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return <ScrollPanel className="tab-scroll">{this.renderContent()}</ScrollPanel>;
  }

  /**
   * The content is drawn in every state, with the spinner or error added after it rather than in
   * its place. On an error before the tab is ready, both state classes are set but only the error
   * is drawn.
   */
  override render(): VNode {
    const hasError = this.allowScreenError();
    return (
      <div
        className={classNames(
          "pw-tab",
          this.getTabClassName(),
          !this.isReady() && "spinner-showed",
          hasError && "error-showed",
        )}
      >
        {this.useScrollableContent() ? this.renderContentScrollWrapper() : this.renderContent()}
        {this.allowSpinner() && this.renderSpinner()}
        {hasError && this.renderScreenError()}
      </div>
    );
  }
}
