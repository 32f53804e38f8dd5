/*
 * Renders the player's balances as a table whose columns depend on parameters and on the player's
 * data. `getColumns` describes each column once, with its name, text, visibility and tooltip rule;
 * header, cells and tooltips are all drawn from that list and so agree in order and wording.
 * `getMoneyList` picks the rows. Each row passes through a monitor that tells it whether it is in
 * view, and then becomes a panel with its cells and a tooltip. The class is abstract and leaves
 * its account data open to subclasses.
 */
import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import { ViewableMonitor } from "#framework/view/ViewableMonitor";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";

/**
 * Some of these fields, such as `tickets` and `clientLevel`, aren't read in this class; a subclass
 * can reach them through `account`.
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
 * The code finds the amounts in the balance and the player's details; the type decides how they
 * are formatted.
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

/**
 * The upper part of the status tab: a row for each currency. On a narrow screen the rows become cards, and each cell
 * names its column itself.
 */
export abstract class BalanceTableContainer extends PokerWidgetCashierTabBaseContainer<
  Mirrored<typeof mirrors>
> {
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

  // Columns

  protected showInPlayColumn(): boolean {
    return this.getScopeParam(ParamType.showInPlayColumn);
  }

  /**
   * Decided for the whole table, not for each row: once the column is there, a currency without
   * unpaid rakeback shows the "none" text in it.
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

  /**
   * The order of the list is the order on the screen and in the tooltips. Hidden columns stay in
   * it, because a tooltip may still need them.
   */
  protected getColumns(): Column[] {
    const { userDetails } = this.client;
    // A missing balance, currency or field counts as 0, so the cell shows a formatted zero and
    // never stays blank.
    const balance = (field: "available" | "inPlay" | "bonus" | "total") => ({
      getText: ({ isoCode, moneyType }: Money) =>
        this.formatMoneyDigit(this.account.balance?.[isoCode]?.[field] ?? 0, moneyType),
    });
    // Zero and below read as "none". With 12.5 unpaid, the cell shows the formatted amount and the
    // tooltip has a line for it; with 0, the cell shows the text of `noneKey` and the tooltip
    // leaves the line out.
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
    // Once off, the bonus is gone from the tooltip too, unlike "in-game", whose line stays there
    // when its column is hidden.
    const showBonus = this.showBonusColumn();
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

  private getShownColumns(): Column[] {
    return this.getColumns().filter(({ isShown }) => isShown);
  }

  protected getHeaderName({ name }: Column): string {
    // For example, "in-game" gives the key "pw-cashier-status-table-in-game", so renaming a column
    // needs new texts as well as new styles.
    return this.getLocalizedText(`pw-cashier-status-table-${name}`);
  }

  // Rows

  /** Whether the money type gets a row. */
  protected filteredMoneyList(moneyType: number): boolean {
    // A money type that the helper doesn't know keeps its row, since the missing flag counts as
    // false.
    return !amounts.currencyHelper.getCurrencyByMoneyType(moneyType)?.onlyForExchange;
  }

  protected getMoneyList(): Money[] {
    // Rows follow the order of the client's list. A code without a known currency becomes an empty
    // array, which `flatMap` drops, so the filter meets no undefined entry.
    return this.client.clientCurrencyList
      .flatMap((isoCode) => amounts.currencyHelper.getCurrencyByIsoCode(isoCode) ?? [])
      .filter(({ moneyType }) => this.filteredMoneyList(moneyType));
  }

  protected allowTooltip(): boolean {
    return true;
  }

  protected getMoneyTooltipText(money: Money): string {
    const toLine = (column: Column) =>
      this.getLocalizedText("pw-cashier-status-money-tooltip-template", {
        0: this.getHeaderName(column),
        1: column.getText(money),
      });
    // `?? true` lets in a column without a rule of its own; a rule that answers false still holds.
    return this.getColumns()
      .filter((column) => column.isInTooltip?.(money) ?? true)
      .map(toLine)
      .join("\n");
  }

  // The table

  protected renderHeaderCell(text: string, className = "", { isFirst = false } = {}): VNode {
    return (
      <div key={className} className={classNames("header-cell", className, isFirst && "first-item")}>
        <div className="header-cell-content">
          <span className="header-cell-content-text">{text}</span>
        </div>
      </div>
    );
  }

  protected renderCell(column: Column, money: Money, { isFirst = false } = {}): VNode {
    // `bdi` keeps the amount's signs and digits in order inside right-to-left text.
    return (
      <div key={column.name} className={classNames("cell", column.name, isFirst && "first-item")}>
        <div className="cell-label">{this.getHeaderName(column)}</div>
        <div className="cell-content">
          <bdi className="cell-content-text">{column.getText(money)}</bdi>
        </div>
      </div>
    );
  }

  protected renderMoneyItem(money: Money, isInView = true): VNode {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    // A row that is scrolled out of view hides its tooltip, which would otherwise point at a place
    // where the row can't be seen.
    return (
      <Panel
        className={classNames("money-item scroll-prevent-default", money.isoCode)}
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

  protected renderMoneyItemWrapper(money: Money): VNode {
    // The selector must match the class that `renderMoneyTableList` puts around the scroll panel.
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

  protected renderMoneyTableHeader(): VNode {
    // Hidden from screen readers because each cell already carries its column's name in its own
    // label.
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
}
