import type { ComponentChildren, VNode } from "preact";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import type { PlayerLevel } from "#web-api/lobby";
import type { Ticket } from "../data/models";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import { CashierTab, TicketStatus } from "../vocabulary";
import { type BalanceRow, BalanceTable, HeaderCell } from "./BalanceTable";
import { findLevel, getProgress } from "./rules";
import { TicketList } from "./TicketList";
import "./styles.css";

export { TicketItemContainer } from "./TicketItem";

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

/** A column of amounts. */
interface Column {
  name: string;
  getCash(isoCode: string): number | undefined;
  isShown: boolean;
  /** Stands in place of an amount of nothing; the tooltip then leaves the column out. */
  noneKey?: string;
  isInTooltip?: boolean;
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

  // What is shown

  protected override isBusy(): boolean {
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

  /** Those of the balance's rows. */
  protected allowTooltip(): boolean {
    return true;
  }

  /** Those that explain points and tickets. */
  protected allowTooltips(): boolean {
    return false;
  }

  protected getBannerPlaceCode(): string {
    return "html5cashier_status";
  }

  // Balance

  protected getColumns(): Column[] {
    const { balance } = this.account;
    const { userDetails, hasRakebackUnpaidInfo, hasAffiliateProfitUnpaid } =
      this.state.pokerWidgetClientModel;
    const showBonus = this.getScopeParam(ParamType.showBonusColumn);
    return [
      { name: "available", getCash: (code) => balance?.[code]?.available, isShown: true },
      {
        name: "in-game",
        getCash: (code) => balance?.[code]?.inPlay,
        isShown: this.getScopeParam(ParamType.showInPlayColumn),
      },
      {
        name: "rakeback-unpaid",
        getCash: (code) => userDetails?.rakebackInfo?.[code]?.rakebackUnpaid,
        isShown: hasRakebackUnpaidInfo || this.getScopeParam(ParamType.alwaysShowUnpaidRakeback),
        noneKey: "pw-cashier-status-table-rakeback-none",
      },
      {
        name: "affiliate-profit-unpaid",
        getCash: (code) => userDetails?.affiliateProfitUnpaid?.[code]?.totalUnpaidProfit,
        isShown: hasAffiliateProfitUnpaid || this.getScopeParam(ParamType.alwaysShowAffiliateProfitUnpaid),
        noneKey: "pw-cashier-status-table-affiliate-profit-unpaid-none",
      },
      {
        name: "bonus",
        getCash: (code) => balance?.[code]?.bonus,
        isShown: showBonus,
        isInTooltip: showBonus,
      },
      { name: "total", getCash: (code) => balance?.[code]?.total, isShown: true },
    ];
  }

  protected getMoneyList(): { isoCode: string; moneyType: number }[] {
    return this.state.pokerWidgetClientModel.clientCurrencyList.flatMap((isoCode) => {
      const currency = amounts.currencyHelper.getCurrencyByIsoCode(isoCode);
      return currency && !currency.onlyForExchange ? [currency] : [];
    });
  }

  private getRow(isoCode: string, moneyType: number, columns: Column[]): BalanceRow {
    const cells = columns.map(({ name: column, getCash, noneKey, isInTooltip = true }) => {
      const cash = getCash(isoCode) ?? 0;
      return noneKey && cash <= 0
        ? { column, text: this.getLocalizedText(noneKey), isInTooltip: false }
        : { column, text: this.formatMoneyDigit(cash, moneyType), isInTooltip };
    });
    return {
      isoCode,
      cells: [{ column: "money-type", text: this.formatMoneyType(moneyType), isInTooltip: true }, ...cells],
    };
  }

  protected renderMoneyTable(): VNode {
    const columns = this.getColumns();
    return (
      <BalanceTable
        scopeName={this.getScopeName()}
        columns={["money-type", ...columns.filter(({ isShown }) => isShown).map(({ name }) => name)]}
        rows={this.getMoneyList().map(({ isoCode, moneyType }) => this.getRow(isoCode, moneyType, columns))}
        allowTooltip={this.allowTooltip()}
      />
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
      },
    );
  }

  // Points

  protected getPlayerPointsValue(): number {
    return this.account.balance?.[this.getScopeParam(ParamType.playerPointsCurrency)]?.total ?? 0;
  }

  protected formatPoints(points: number): string {
    const moneyType = amounts.currencyHelper.getMoneyTypeByIsoCode(
      this.getScopeParam(ParamType.playerPointsCurrency),
    );
    return moneyType === null ? String(points) : this.formatMoneyDigit(points, moneyType);
  }

  protected renderInfoButton(textKey: string): ComponentChildren {
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      this.allowTooltips() && (
        <Panel
          className="info scroll-prevent-default"
          tooltip={this.getLocalizedText(textKey)}
          tooltipPlace="bottom"
          tooltipClassName={this.isPhone() ? "phone-cashier-tooltip" : "cashier-tooltip"}
        >
          ?
        </Panel>
      )
    );
  }

  protected renderLevelField(level: PlayerLevel | null): VNode {
    return (
      <div className="c-text-field level">
        <div className="text-field-label">
          <span className="text-field-label-text">
            {this.getLocalizedText("pw-cashier-status-player-level")}
          </span>
        </div>
        <div className="text-field-value">
          <span className="text-field-value-text">{String(level?.level ?? "")}</span>
        </div>
      </div>
    );
  }

  protected renderPlayerLevelBar(level: PlayerLevel | null): VNode {
    const progress = level && getProgress(this.getPlayerPointsValue(), Number(level.amountTo) || 0);
    return (
      <div className="player-level-bar">
        <div className="player-level-bar-progress-holder">
          <div
            className="player-level-bar-progress"
            style={progress ? { width: `${progress.percent}%` } : undefined}
          />
        </div>
        <div className="player-level-bar-points-left">
          {progress && <span>{this.getLocalizedText("pw-cashier-status-points-left")}</span>}
          <bdi className="player-level-bar-points-left-text">
            {progress && this.formatPoints(progress.pointsLeft)}
          </bdi>
        </div>
      </div>
    );
  }

  protected renderPlayerPointsBlock(): VNode {
    const level = findLevel(this.account.clientLevel, this.account.clientLevelInfo);
    return (
      <div className="player-points-block">
        <div className="player-points-header">
          <HeaderCell isFirst text={this.getLocalizedText("pw-cashier-status-player-points")} />
          <HeaderCell className="player-points-value" text={this.formatPoints(this.getPlayerPointsValue())} />
          {this.renderInfoButton("pw-cashier-status-player-points-info-tooltip")}
        </div>
        {this.renderLevelField(level)}
        {this.renderPlayerLevelBar(level)}
      </div>
    );
  }

  // Tickets

  protected getTickets(): Ticket[] {
    return this.account.tickets.filter(({ status }) => status === TicketStatus.ACTIVE);
  }

  protected renderPlayerTicketsHeader(): VNode {
    return (
      <div className="player-tickets-header">
        <HeaderCell isFirst text={this.getLocalizedText("pw-cashier-status-tickets")} />
        {this.renderInfoButton("pw-cashier-status-tickets-info-tooltip")}
      </div>
    );
  }

  protected renderTicketsBlock(): VNode {
    return (
      <div className="player-tickets-block scroll-prevent-default">
        {this.showPlayerTicketsHeader() && this.renderPlayerTicketsHeader()}
        <TicketList
          scopeName={this.getScopeName()}
          tickets={this.getTickets()}
          slots={this.getScopeParam(ParamType.maxTickets)}
        />
      </div>
    );
  }

  protected renderContentChildren(): ComponentChildren {
    return [
      this.allowMoneyBlock() && this.renderMoneyTable(),
      this.allowPlayerPointsBlock() && this.renderPlayerPointsBlock(),
      this.allowBannerBlock() && this.renderBannerBlock(this.getBannerPlaceCode()),
      this.allowTicketsBlock() && this.renderTicketsBlock(),
    ];
  }
}
