import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import type { PlayerLevel } from "#web-api/lobby";
import type { Ticket } from "../data/models";
import { CashierTab, TicketStatus } from "../vocabulary";
import { BalanceTableContainer } from "./BalanceTable";
import { fillSlots, findLevel, getProgress } from "./rules";
import type { TicketItemContainer } from "./TicketItem";
import { TicketPager } from "./TicketPager";
import "./styles.css";
import "./tickets.css";

export { TicketItemContainer } from "./TicketItem";

/** The player's balances, points and tickets. */
export class PokerWidgetCashierStatusContainer extends BalanceTableContainer {
  protected readonly tab = CashierTab.STATUS;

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
      },
    );
  }

  // Points

  protected getPlayerPointsValue(): number {
    return this.account.balance?.[this.getScopeParam(ParamType.playerPointsCurrency)]?.total ?? 0;
  }

  protected getPlayerPointsMoneyType(): number | null {
    return amounts.currencyHelper.getMoneyTypeByIsoCode(this.getScopeParam(ParamType.playerPointsCurrency));
  }

  private formatPoints(points: number): string {
    const moneyType = this.getPlayerPointsMoneyType();
    return moneyType === null ? String(points) : this.formatMoneyDigit(points, moneyType);
  }

  private get level(): PlayerLevel | null {
    return findLevel(this.account.clientLevel, this.account.clientLevelInfo);
  }

  private get progress() {
    return this.level && getProgress(this.getPlayerPointsValue(), Number(this.level.amountTo) || 0);
  }

  protected getPlayerPointsValueText(): string {
    return this.formatPoints(this.getPlayerPointsValue());
  }

  protected getLevelValueText(): string {
    return String(this.level?.level ?? "");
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

  protected getTickets(): Ticket[] {
    return this.account.tickets.filter((ticket) => this.filterTickets(ticket));
  }

  protected getMaxTickets(): number {
    return this.getScopeParam(ParamType.maxTickets);
  }

  protected getTicketsInfoTooltipText(): string {
    return this.getLocalizedText("pw-cashier-status-tickets-info-tooltip");
  }

  protected onTicketUse(ticket: Ticket): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_TICKET_USE, ticket);
  }

  protected onTicketRedeem(ticket: Ticket): void {
    this.sendScopeNotification(NotificationType.PW_CASHIER_TICKET_REDEEM, ticket);
  }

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
    const slots = this.getMaxTickets();
    return (
      <div className="tickets" style={{ "--slots": slots }}>
        {fillSlots(this.getTickets(), slots).map((ticket, index, all) =>
          this.renderTicketItem(ticket, index, all),
        )}
      </div>
    );
  }

  protected renderPlayerTicketsList(): VNode {
    return <TicketPager scopeName={this.getScopeName()}>{this.renderTickets()}</TicketPager>;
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

  protected renderContentChildren(): ComponentChildren {
    return [
      this.allowMoneyBlock() && this.renderMoneyTable(),
      this.allowPlayerPointsBlock() && this.renderPlayerPointsBlock(),
      this.allowBannerBlock() && this.renderBannerBlock(this.getBannerPlaceCode()),
      this.allowTicketsBlock() && this.renderTicketsBlock(),
    ];
  }
}
