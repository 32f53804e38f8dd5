/*
 * Draws the list of spin winners and asks for the next page when the player nears its end. The
 * screen model and the currencies are mirrored into the state, so a change in either draws the
 * list anew. Scrolling, a new size of the list and the arrival of a page all lead to the same
 * measurement, which sends a notice when little is left below. The view loads nothing itself: the
 * screen controller decides whether another page is due.
 */
import type { VNode } from "preact";
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import { elementResizeDetectorMaker } from "#framework/viewUtils";
import { PermanentWidgetContainer } from "#framework/widget/PermanentWidgetContainer";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { amounts } from "#services/currencies/amounts";
import { renderWidgetPage } from "#shell/views/renderWidgetPage";
import type { SpinWinner } from "#web-api/tournaments";
import { getTimeText } from "./times";
import "./styles.css";

/** In pixels. */
const NEAR_THE_END = 50;

/**
 * Only the fields named here reach the state, so a field that rendering needs has to be added to
 * its list first.
 */
const mirrors = {
  screen: mirror(ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_SCREEN_MODEL, ["tournamentMember", "currentPage"]),
  money: mirrorWidgets(ModelType.POKER_WIDGET_CURRENCIES_MODEL, ["currencyIds", "currencyForShow"]),
};

type WinnersState = Mirrored<typeof mirrors>;

export class PokerWidgetSpinTopWinnersContainer extends PermanentWidgetContainer<object, WinnersState> {
  private readonly resizeDetector = elementResizeDetectorMaker();
  private list: HTMLElement | null = null;

  override models() {
    return mirrors;
  }

  /** A list too short to scroll would never get further, so it is measured after each page and in each new size. */
  override componentDidUpdate(_props: object, before: WinnersState): void {
    // Compares page numbers, not lists. A request that fails leaves the number as it was, so it
    // doesn't set off the next one from here.
    if (before.screen.currentPage !== this.state.screen.currentPage) this.loadNearTheEnd();
  }

  /**
   * An arrow function in a field stays the same between renders, so the ref isn't detached and
   * attached again each time. On unmount it is called with null, and the listener is taken off the
   * old element before the reference is lost.
   */
  private setList = (list: HTMLElement | null): void => {
    if (this.list) this.resizeDetector.removeAllListeners(this.list);
    this.list = list;
    if (list) this.resizeDetector.listenTo(list, this.loadNearTheEnd);
  };

  private loadNearTheEnd = (): void => {
    // Page 0 means that nothing has come yet. The first page is the controller's to ask for, so
    // the spinner being short must not count as the end of the list.
    if (!this.list || !this.state.screen.currentPage) return;
    const { scrollHeight, scrollTop, clientHeight } = this.list;
    // With a scrollHeight of 1000 and a clientHeight of 400, a scrollTop of 560 leaves 40 pixels
    // and asks for more, while 550 leaves 50 and doesn't. A hidden list measures 0 throughout and
    // would seem to be at its end, hence the check of clientHeight.
    if (clientHeight && scrollHeight - scrollTop - clientHeight < NEAR_THE_END)
      this.sendScopeNotification(NotificationType.PW_LOAD_SPIN_TOP_WINNERS_NEXT_PAGE);
  };

  /** Empty until the currencies have come. */
  private formatMoney(amount: number, moneyType: number): string {
    return this.state.money.currencyIds.length
      ? amounts.dataFormatter.formatMoneyDigit(amount, moneyType)
      : "";
  }

  private renderIcon(className: string, value: string): VNode {
    return this.createContainerByPrototype(ContainerType.ICON, { className, value });
  }

  protected renderInfo({ nick, spinPrizePool, buyIn, entryFee, moneyType }: SpinWinner): VNode {
    // The bdi element keeps the text direction of the amount apart from that of the text around
    // it.
    const withAmount = (key: string, amount: number) => (
      <bdi>{this.getLocalizedText(key, { 0: this.formatMoney(amount, moneyType) })}</bdi>
    );
    // The buy-in is shown with the fee included: 9 and a fee of 1 read as 10. The explicit spaces
    // keep the spans apart, since JSX drops the line breaks between them.
    return (
      <div className="won-info">
        <span className="won-info-name">{nick}</span>
        <span className="won-info-prize-pool">
          {withAmount("pw-spin-top-winners-prize-pool", spinPrizePool)}
        </span>{" "}
        <span className="won-info-tournament">{this.getLocalizedText("pw-spin-top-winners-tournament")}</span>{" "}
        <span className="won-info-buy-in">{withAmount("pw-spin-top-winners-buy-in", buyIn + entryFee)}</span>
      </div>
    );
  }

  protected renderItem(winner: SpinWinner): VNode {
    // A stamp that can't be read gives an empty text, and then the clock is left out along with
    // the time.
    const time = getTimeText(winner.stamp);
    return (
      <li key={winner.id} className="top-spin-list-item">
        <div className="won-icon-wrapper">{this.renderIcon("won-icon", "trophy")}</div>
        <div className="won-value-wrapper">{this.formatMoney(winner.prize, winner.moneyType)}₾</div>
        <div className="won-info-wrapper">{this.renderInfo(winner)}</div>
        {time && (
          <div className="time-info">
            {this.renderIcon("time-info-ico", "clock")}
            <span className="time-info-value">{time}</span>
          </div>
        )}
      </li>
    );
  }

  protected renderWinners(): VNode {
    const { tournamentMember, currentPage } = this.state.screen;
    // This has to come before the check for an empty list, because the list is empty while the
    // first page is on its way too. Only a page that has come with no winners leads to the empty
    // page.
    if (!currentPage) return <div className="poker-widget-spinner" />;
    if (!tournamentMember.length) {
      const title = this.getLocalizedText("pw-spin-top-winners-empty");
      return this.createContainerByPrototype(ContainerType.EMPTY_PAGE, { icon: "trophy", title });
    }
    return (
      <ul className="list-block-scroller">{tournamentMember.map((winner) => this.renderItem(winner))}</ul>
    );
  }

  override render(): VNode {
    const title = this.getLocalizedText("pw-spin-top-winners-title");
    // The section stays in place while its content changes from spinner to list, so the ref and
    // the resize listener last from one state to the next.
    return renderWidgetPage(
      this,
      "pw-spin-top-winners",
      <div className="poker-spin-top-winners-content">
        <div className="top-list-container-header">
          <h1 className="top-list-container-header-content">{title}</h1>
        </div>
        <section
          className="top-list-container"
          // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls only what it can reach
          tabIndex={0}
          aria-label={title}
          ref={this.setList}
          onScroll={this.loadNearTheEnd}
        >
          {this.renderWinners()}
        </section>
      </div>,
    );
  }
}
