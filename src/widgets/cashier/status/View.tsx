/*
 * Draws the status tab of the cashier from three mirrored models: the balance table, the points
 * with their level bar, a banner and the row of tickets. getColumns feeds the header, the cells
 * and the tooltips of the table, while getMoneyList decides which currencies get a row and in what
 * order. Points and level pass through findLevel and getProgress before they become a text or a
 * bar width. Taps on tickets leave as scope notifications. Blocks, cells and their conditions are
 * protected methods, so a subclass can replace one and keep the rest.
 */
import { partition } from "es-toolkit";
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import { ViewableMonitor } from "#framework/view/ViewableMonitor";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import type { PlayerLevel } from "#web-api/lobby";
import type { Ticket } from "../data/models";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import { CashierTab, TicketStatus } from "../vocabulary";
import { fillSlots, findLevel, getProgress } from "./rules";
import type { TicketItemContainer } from "./TicketItem";
import { TicketPager } from "./TicketPager";
import "./styles.css";
import "./tickets.css";

export { TicketItemContainer } from "./TicketItem";

/**
 * The listed names are the fields that are read through account and client below. The container's
 * type argument is derived from this object, so a getter that needs a further field must have it
 * added here.
 */
const mirrors = {
  pwCashierStatusScreenModel: mirror(ModelType.POKER_WIDGET_CASHIER_STATUS_SCREEN_MODEL),
  pokerWidgetCashierModel: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, [
    "balance",
    "tickets",
    "clientLevel",
    "clientLevelInfo",
    "addPlayMoneyRequested",
  ]),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, [
    "userDetails",
    "clientCurrencyList",
    "hasRakebackUnpaidInfo",
    "hasAffiliateProfitUnpaid",
  ]),
};

/**
 * What a row needs of a currency: isoCode finds its balances and earnings, moneyType selects how
 * amounts are formatted.
 */
interface Money {
  isoCode: string;
  moneyType: number;
}

/** Its name is its class, and ends the key of its header's text. */
interface Column {
  name: string;
  getText(money: Money): string;
  isShown: boolean;
  /** Unless this says otherwise, a row's tooltip also has the columns that aren't shown. */
  isInTooltip?(money: Money): boolean;
}

/** The player's balances, points and tickets. */
export class PokerWidgetCashierStatusContainer extends PokerWidgetCashierTabBaseContainer<
  Mirrored<typeof mirrors>
> {
  protected readonly tab = CashierTab.STATUS;

  override models() {
    return mirrors;
  }

  protected get screen() {
    return this.state.pwCashierStatusScreenModel;
  }

  protected get account() {
    return this.state.pokerWidgetCashierModel;
  }

  private get client() {
    return this.state.pokerWidgetClientModel;
  }

  // What is shown

  protected override isBusy(): boolean {
    // The play money button takes this as isWorking, so it shows the request until the model's
    // flag falls.
    return this.account.addPlayMoneyRequested;
  }

  protected allowMoneyBlock(): boolean {
    return this.getScopeParam(ParamType.allowMoneyBlock);
  }

  protected allowPlayerPointsBlock(): boolean {
    return this.getScopeParam(ParamType.allowPlayerPoints);
  }

  protected allowTicketsBlock(): boolean {
    return true;
  }

  protected showPlayerTicketsHeader(): boolean {
    return true;
  }

  /** The "?" that explain points and tickets. */
  protected allowTooltips(): boolean {
    return false;
  }

  protected getBannerPlaceCode(): string {
    return "html5cashier_status";
  }

  protected getCashierTooltipClassName(): string {
    return this.isPhone() ? "phone-cashier-tooltip" : "cashier-tooltip";
  }

  /**
   * Gives false while tooltips aren't allowed, which Preact renders as nothing, so the headers can
   * call it without a condition of their own.
   */
  protected renderInfoButton(text: string): ComponentChildren {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      this.allowTooltips() && (
        <Panel
          className="info scroll-prevent-default"
          tooltip={text}
          tooltipPlace="bottom"
          tooltipClassName={this.getCashierTooltipClassName()}
        >
          ?
        </Panel>
      )
    );
  }

  /** For a skin to place. */
  protected renderGetPlayMoneyButton(): VNode {
    const textKey = "pw-cashier-status-get-play-money";
    return this.renderNoticeButton(
      "get-play-money-button",
      textKey,
      NotificationType.PW_CASHIER_GET_PLAY_MONEY,
      {
        text: [this.getLocalizedText(textKey), <span key="pic" className="pic" />],
        isWorking: this.isBusy(),
      },
    );
  }

  // Balances: the columns

  protected showInPlayColumn(): boolean {
    return this.getScopeParam(ParamType.showInPlayColumn);
  }

  /**
   * The parameter can force the column for a player who has no such earnings; the cells then show
   * the "none" text. The column for affiliate profit works alike.
   */
  protected showRakebackUnpaidColumn(): boolean {
    return this.client.hasRakebackUnpaidInfo || this.getScopeParam(ParamType.alwaysShowUnpaidRakeback);
  }

  protected showAffiliateProfitUnpaidColumn(): boolean {
    return (
      this.client.hasAffiliateProfitUnpaid || this.getScopeParam(ParamType.alwaysShowAffiliateProfitUnpaid)
    );
  }

  protected showBonusColumn(): boolean {
    return this.getScopeParam(ParamType.showBonusColumn);
  }

  protected showTotalColumn(): boolean {
    return true;
  }

  protected getColumns(): Column[] {
    const { userDetails } = this.client;
    // Makes the getText of one balance field. A missing balance, currency or field counts as 0, so
    // a currency that the balance doesn't mention shows a formatted zero and not a gap.
    const balance = (field: "available" | "inPlay" | "bonus" | "total") => ({
      getText: ({ isoCode, moneyType }: Money) =>
        this.formatMoneyDigit(this.account.balance?.[isoCode]?.[field] ?? 0, moneyType),
    });
    // Makes the texts of an earnings column. Amounts of zero or less give the "none" text, and
    // isInTooltip applies the same test, so the tooltip leaves that line out. renderCell relies on
    // the same answer to mark the cell, so both conditions must change together.
    const unpaid = (noneKey: string, getCash: (isoCode: string) => number) => ({
      getText: ({ isoCode, moneyType }: Money) =>
        getCash(isoCode) > 0
          ? this.formatMoneyDigit(getCash(isoCode), moneyType)
          : this.getLocalizedText(noneKey),
      isInTooltip: ({ isoCode }: Money) => getCash(isoCode) > 0,
    });
    const rakeback = unpaid(
      "pw-cashier-status-table-rakeback-none",
      (code) => userDetails?.rakebackInfo?.[code]?.rakebackUnpaid ?? 0,
    );
    const profit = unpaid(
      "pw-cashier-status-table-affiliate-profit-unpaid-none",
      (code) => userDetails?.affiliateProfitUnpaid?.[code]?.totalUnpaidProfit ?? 0,
    );
    const showBonus = this.showBonusColumn();
    // The order of this list is that of the headers, cells and tooltip lines. A bonus column that
    // isn't shown is kept out of the tooltip too, whereas a hidden "in-game" or "total" is still
    // listed there.
    return [
      { name: "money-type", isShown: true, getText: ({ moneyType }) => this.formatMoneyType(moneyType) },
      { name: "available", isShown: true, ...balance("available") },
      { name: "in-game", isShown: this.showInPlayColumn(), ...balance("inPlay") },
      { name: "rakeback-unpaid", isShown: this.showRakebackUnpaidColumn(), ...rakeback },
      { name: "affiliate-profit-unpaid", isShown: this.showAffiliateProfitUnpaidColumn(), ...profit },
      { name: "bonus", isShown: showBonus, isInTooltip: () => showBonus, ...balance("bonus") },
      { name: "total", isShown: this.showTotalColumn(), ...balance("total") },
    ];
  }

  /**
   * Header and rows both take their columns from here, which keeps them lined up. Index 0 is the
   * first column shown, and gets the class "first-item" in both.
   */
  private getShownColumns(): Column[] {
    return this.getColumns().filter(({ isShown }) => isShown);
  }

  protected getHeaderName({ name }: Column): string {
    return this.getLocalizedText(`pw-cashier-status-table-${name}`);
  }

  // Balances: the rows

  /** Whether the money type gets a row. */
  protected filteredMoneyList(moneyType: number): boolean {
    // A money type for which the lookup finds nothing is kept, since the optional chain then gives
    // undefined. Just a currency flagged onlyForExchange loses its row.
    return !amounts.currencyHelper.getCurrencyByMoneyType(moneyType)?.onlyForExchange;
  }

  /** The player's preferred currency comes first, those without any money last. */
  protected getMoneyList(): Money[] {
    // A code without a known currency becomes an empty array, which flatMap drops, so no row is
    // left without a money type to format with.
    const list = this.client.clientCurrencyList
      .flatMap((isoCode) => amounts.currencyHelper.getCurrencyByIsoCode(isoCode) ?? [])
      .filter(({ moneyType }) => this.filteredMoneyList(moneyType));
    // list[0] counts as filled even with nothing on it, which keeps it on top. For EUR, USD and
    // GBP with money in GBP alone, filled is EUR and GBP and empty is USD, so the rows run EUR,
    // GBP, USD. If the preferred currency was filtered out, the next one takes its place.
    const [filled, empty] = partition(list, (money) => money === list[0] || this.hasMoney(money));
    return [...filled, ...empty];
  }

  /**
   * Looks at every value of the balance record, also those without a column, and at both unpaid
   * earnings. 0, null and undefined count as no money; a negative amount counts as money. The
   * result sets the place of the row and its class "without-money".
   */
  private hasMoney({ isoCode }: Money): boolean {
    const { rakebackInfo, affiliateProfitUnpaid } = this.client.userDetails ?? {};
    const unpaid = [
      rakebackInfo?.[isoCode]?.rakebackUnpaid,
      affiliateProfitUnpaid?.[isoCode]?.totalUnpaidProfit,
    ];
    return [...Object.values(this.account.balance?.[isoCode] ?? {}), ...unpaid].some(Boolean);
  }

  protected allowTooltip(): boolean {
    return true;
  }

  /**
   * Starts from getColumns and not from getShownColumns, so that a row's tooltip can tell what the
   * table has no room for. Each line is the template filled with the column's header and the same
   * text that its cell would show.
   */
  protected getMoneyTooltipText(money: Money): string {
    const toLine = (column: Column) =>
      this.getLocalizedText("pw-cashier-status-money-tooltip-template", {
        0: this.getHeaderName(column),
        1: column.getText(money),
      });
    return this.getColumns()
      .filter((column) => column.isInTooltip?.(money) ?? true)
      .map(toLine)
      .join("\n");
  }

  // Balances: the table

  protected renderHeaderCell(text: string, className = "", { isFirst = false } = {}): VNode {
    return (
      <div key={className} className={classNames("header-cell", className, isFirst && "first-item")}>
        <div className="header-cell-content">
          <bdi className="header-cell-content-text">{text}</bdi>
        </div>
      </div>
    );
  }

  protected renderCell(column: Column, money: Money, { isFirst = false } = {}): VNode {
    // The comparison with false is strict because columns without isInTooltip give undefined here.
    // So "available" is not marked even at 0, while an unpaid rakeback of 0 gives false and gets
    // the class "nothing".
    const isNothing = column.isInTooltip?.(money) === false;
    const className = classNames("cell", column.name, isFirst && "first-item", isNothing && "nothing");
    return (
      <div key={column.name} className={className}>
        <div className="cell-label">{this.getHeaderName(column)}</div>
        <div className="cell-content">
          <bdi className="cell-content-text">{column.getText(money)}</bdi>
        </div>
      </div>
    );
  }

  /**
   * A row that is scrolled out of view has its tooltip hidden, as it would otherwise point at
   * something that can't be seen. The default suits a caller that doesn't watch the visibility.
   */
  protected renderMoneyItem(money: Money, isInView = true): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        className={classNames(
          "money-item scroll-prevent-default",
          money.isoCode,
          !this.hasMoney(money) && "without-money",
        )}
        tooltip={this.allowTooltip() ? this.getMoneyTooltipText(money) : undefined}
        tooltipClassName="cashier-tooltip"
        tooltipPlace="bottom"
        tooltipAnchor={0}
        tooltipTargetAnchor={0}
        hideTooltip={!isInView}
      >
        {this.getShownColumns().map((column, index) =>
          this.renderCell(column, money, { isFirst: index === 0 }),
        )}
      </Panel>
    );
  }

  /**
   * The selector must match the class of the element that renderMoneyTableList puts round the
   * scroll panel, as visibility is measured against it. The key is the currency, so a row keeps
   * its identity when the order changes with the balance.
   */
  protected renderMoneyItemWrapper(money: Money): VNode {
    return (
      <ViewableMonitor key={money.isoCode} rootSelector=".money-table-list">
        {(isInView: boolean) => this.renderMoneyItem(money, isInView)}
      </ViewableMonitor>
    );
  }

  protected renderMoneyItems(): VNode {
    return (
      <div className="money-items">
        {this.getMoneyList().map((money) => this.renderMoneyItemWrapper(money))}
      </div>
    );
  }

  /**
   * Hidden from screen readers, since each cell carries the name of its column in its own label.
   */
  protected renderMoneyTableHeader(): VNode {
    return (
      <div className="money-table-header" aria-hidden="true">
        {this.getShownColumns().map((column, index) =>
          this.renderHeaderCell(this.getHeaderName(column), column.name, { isFirst: index === 0 }),
        )}
      </div>
    );
  }

  protected renderMoneyTableList(): VNode {
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <div className="money-table-list">
        <ScrollPanel>{this.renderMoneyItems()}</ScrollPanel>
      </div>
    );
  }

  protected renderMoneyTable(): VNode {
    return (
      <div className="money-table">
        {this.renderMoneyTableHeader()}
        {this.renderMoneyTableList()}
      </div>
    );
  }

  // Points

  protected getPlayerPointsValue(): number {
    // Points are kept as a balance in a currency of their own, which a scope parameter names.
    // Without an entry for it the player has 0 points.
    return this.account.balance?.[this.getScopeParam(ParamType.playerPointsCurrency)]?.total ?? 0;
  }

  protected getPlayerPointsMoneyType(): number | null {
    return amounts.currencyHelper.getMoneyTypeByIsoCode(this.getScopeParam(ParamType.playerPointsCurrency));
  }

  private formatPoints(points: number): string {
    const moneyType = this.getPlayerPointsMoneyType();
    // Formatting needs a money type, so points whose currency has none are shown as the plain
    // number.
    return moneyType === null ? String(points) : this.formatMoneyDigit(points, moneyType);
  }

  /**
   * clientLevel may be a whole record or just an id. For an id, the record found last is used only
   * if it has the same id; otherwise this is null, and the level, the points left and the bar's
   * width stay empty instead of showing another level's.
   */
  private get level(): PlayerLevel | null {
    return findLevel(this.account.clientLevel, this.account.clientLevelInfo);
  }

  /**
   * Null without a level. With 50 points and an amountTo of 200 the bar is 25% wide and 150 points
   * are left.
   */
  private get progress() {
    return this.level && getProgress(this.getPlayerPointsValue(), this.level.amountTo);
  }

  protected getPlayerPointsValueText(): string {
    return this.formatPoints(this.getPlayerPointsValue());
  }

  protected getLevelValueText(): string {
    return this.level?.level ?? "";
  }

  protected getNextLevelPointsLeftText(): string {
    return this.progress ? this.formatPoints(this.progress.pointsLeft) : "";
  }

  protected getProgressStyle(): { width: string } | undefined {
    return this.progress ? { width: `${this.progress.percent}%` } : undefined;
  }

  protected getPlayerPointsInfoTooltipText(): string {
    return this.getLocalizedText("pw-cashier-status-player-points-info-tooltip");
  }

  protected renderPlayerPointsHeader(): VNode {
    return (
      <div className="player-points-header">
        {this.renderHeaderCell(this.getLocalizedText("pw-cashier-status-player-points"), "", {
          isFirst: true,
        })}
        {this.renderHeaderCell(this.getPlayerPointsValueText(), "player-points-value")}
        {this.renderInfoButton(this.getPlayerPointsInfoTooltipText())}
      </div>
    );
  }

  protected renderLevelField(): VNode {
    return (
      <div className="c-text-field level">
        <div className="text-field-label">
          <span className="text-field-label-text">
            {this.getLocalizedText("pw-cashier-status-player-level")}
          </span>
        </div>
        <div className="text-field-value">
          <span className="text-field-value-text">{this.getLevelValueText()}</span>
        </div>
      </div>
    );
  }

  protected renderPlayerLevelBar(): VNode {
    // An empty text means that no level is known, and the label goes with it. A text of "0" is
    // truthy, so a full bar keeps its label.
    const pointsLeft = this.getNextLevelPointsLeftText();
    return (
      <div className="player-level-bar">
        <div className="player-level-bar-progress-holder">
          <div className="player-level-bar-progress" style={this.getProgressStyle()} />
        </div>
        <div className="player-level-bar-points-left">
          {pointsLeft && <span>{this.getLocalizedText("pw-cashier-status-points-left")}</span>}
          <bdi className="player-level-bar-points-left-text">{pointsLeft}</bdi>
        </div>
      </div>
    );
  }

  protected renderPlayerPointsBlock(): VNode {
    return (
      <div className="player-points-block">
        {this.renderPlayerPointsHeader()}
        {this.renderLevelField()}
        {this.renderPlayerLevelBar()}
      </div>
    );
  }

  // Tickets

  protected filterTickets({ status }: Ticket): boolean {
    return status === TicketStatus.ACTIVE;
  }

  /**
   * Fills the row and also decides whether the pager counts as empty, so an override of
   * filterTickets takes effect in both.
   */
  protected getTickets(): Ticket[] {
    return this.account.tickets.filter((ticket) => this.filterTickets(ticket));
  }

  /**
   * This is the least number of places and not a limit, because fillSlots takes the larger number.
   * With 5 slots, 2 tickets are followed by 3 empty places; with 3 slots, 5 tickets are all
   * listed.
   */
  protected getMaxTickets(): number {
    return this.getScopeParam(ParamType.maxTickets);
  }

  protected getTicketsInfoTooltipText(): string {
    return this.getLocalizedText("pw-cashier-status-tickets-info-tooltip");
  }

  protected onTicketUse(ticket: Ticket): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_TICKET_USE, ticket);
  }

  /**
   * Only passes the choice on. The row changes when the tickets are asked for again, which the
   * screen controller does on UPDATE_TICKETS.
   */
  protected onTicketRedeem(ticket: Ticket): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_TICKET_REDEEM, ticket);
  }

  /**
   * The item is made by name, which must match its key among the views in index.ts. A ticket is
   * keyed by its id, so it stays the same item when others before it go; an empty place has just
   * its index, and the prefix keeps the two kinds apart. Of 4 items, the one at index 3 gets the
   * class "last".
   */
  protected renderTicketItem(ticket: Ticket | null, index: number, all: unknown[]): VNode {
    return this.createScopeContainerByPrototype<typeof TicketItemContainer>("TicketItemContainer", {
      key: ticket ? `ticket-${ticket.id}` : index,
      className: classNames("ticket-item", index === all.length - 1 && "last"),
      scopeName: this.getScopeName(),
      ticket,
      onUse: (chosen) => this.onTicketUse(chosen),
      onRedeem: (chosen) => this.onTicketRedeem(chosen),
    });
  }

  protected renderTickets(): VNode {
    // The stylesheet gets the configured number even if more tickets are listed: 5 tickets with 3
    // slots give 5 items and a --slots of 3.
    const slots = this.getMaxTickets();
    return (
      <div className="tickets" style={{ "--slots": slots }}>
        {fillSlots(this.getTickets(), slots).map((ticket, index, all) =>
          this.renderTicketItem(ticket, index, all),
        )}
      </div>
    );
  }

  /** On the buttons that turn the row. Browsers mirror the two signs in a text that runs from the right. */
  protected renderTicketsArrow(way: "prev" | "next"): ComponentChildren {
    return <span className="button-text">{way === "prev" ? "‹" : "›"}</span>;
  }

  /**
   * The pager can't tell emptiness from its children, because empty places are items too and may
   * fill several pages. isEmpty keeps both buttons disabled then.
   */
  protected renderPlayerTicketsList(): VNode {
    return (
      <TicketPager
        scopeName={this.getScopeName()}
        isEmpty={!this.getTickets().length}
        renderArrow={(way) => this.renderTicketsArrow(way)}
      >
        {this.renderTickets()}
      </TicketPager>
    );
  }

  protected renderPlayerTicketsHeader(): VNode {
    return (
      <div className="player-tickets-header">
        {this.renderHeaderCell(this.getLocalizedText("pw-cashier-status-tickets"), "", { isFirst: true })}
        {this.renderInfoButton(this.getTicketsInfoTooltipText())}
      </div>
    );
  }

  protected renderTicketsBlock(): VNode {
    return (
      <div className="player-tickets-block scroll-prevent-default">
        {this.showPlayerTicketsHeader() && this.renderPlayerTicketsHeader()}
        {this.renderPlayerTicketsList()}
      </div>
    );
  }

  /**
   * A block that isn't allowed leaves false in the list, which Preact renders as nothing. The
   * order here is the order on the screen.
   */
  protected renderContentChildren(): ComponentChildren {
    return [
      this.allowMoneyBlock() && this.renderMoneyTable(),
      this.allowPlayerPointsBlock() && this.renderPlayerPointsBlock(),
      this.allowBannerBlock() && this.renderBannerBlock(this.getBannerPlaceCode()),
      this.allowTicketsBlock() && this.renderTicketsBlock(),
    ];
  }
}
