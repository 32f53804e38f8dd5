/*
 * Shows the ticket row in a horizontal scroll panel, with a button on either side to turn it. The
 * panel hands over its engine on a refresh and at the end of a scroll; the page numbers read from
 * it go into the state, and the next render derives from them which button is enabled. A tap calls
 * the engine's method of the same name as the button's way, unless a move is under way.
 */
import type { ComponentChildren, VNode } from "preact";
import { PokerWidgetBaseContainer } from "#framework/widget/PokerWidgetBaseContainer";
import type { ScrollEngine, ScrollOptions } from "#kit/Scroll/ScrollEngine";
import * as BaseContainerType from "#registry/BaseContainerType";

/**
 * The row stops at elements of the snap class, which the status view gives to its ticket items, so
 * the two names must stay equal.
 */
const scrollOptions: ScrollOptions = {
  scrollX: true,
  scrollY: false,
  scrollbars: false,
  snap: ".ticket-item",
};

type Way = "prev" | "next";

interface TicketPagerProps {
  /** There are only places for tickets. */
  isEmpty: boolean;
  renderArrow(way: Way): ComponentChildren;
}

interface TicketPagerState {
  ticketPage?: number;
  /** The index of the last page. */
  ticketPages?: number;
}

/** A row of cards that is turned over page by page. It runs the way of the language by itself. */
export class TicketPager extends PokerWidgetBaseContainer<TicketPagerProps, TicketPagerState> {
  /**
   * Undefined until the panel first reports; the optional call makes a tap before that do nothing.
   */
  private engine: ScrollEngine | undefined;
  /** Set by the move and not by the tap: the engine tells no end when nothing has moved. */
  private isMoving = false;

  private updatePages = (engine: ScrollEngine): void => {
    this.engine = engine;
    // Pages count from zero: three pages give a last index of 2, so "next" is enabled on pages 0
    // and 1.
    this.setState({ ticketPage: engine.currentPage.pageX, ticketPages: engine.pages.length - 1 });
  };

  private onScrollStart = (): void => {
    this.isMoving = true;
  };

  private onScrollEnd = (engine: ScrollEngine): void => {
    this.isMoving = false;
    this.updatePages(engine);
  };

  private renderNavButton(way: Way, isEnabled: boolean): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button
        className={`ticket-nav-button ${way} takes-each-click`}
        aria={{ "aria-label": this.getLocalizedText(`pw-cashier-status-tickets-${way}`) }}
        tabIndex={0}
        disable={!isEnabled}
        onTouchTap={() => !this.isMoving && this.engine?.[way]()}
      >
        {this.props.renderArrow(way)}
      </Button>
    );
  }

  override render(): VNode {
    const { isEmpty } = this.props;
    // Before the first report both are 0, and neither 0 > 0 nor 0 < 0 holds, so both buttons start
    // disabled.
    const { ticketPage = 0, ticketPages = 0 } = this.state;
    const ScrollPanel = this.getPrototypeComponent(BaseContainerType.ScrollPanel);
    return (
      <div className="player-tickets-list">
        <div className="scroll-panel-holder">
          <div className="scroll-panel-wrapper">
            <ScrollPanel
              options={scrollOptions}
              onRefresh={this.updatePages}
              onScrollStart={this.onScrollStart}
              onScrollEnd={this.onScrollEnd}
            >
              {this.props.children}
            </ScrollPanel>
          </div>
        </div>
        {this.renderNavButton("prev", !isEmpty && ticketPage > 0)}
        {this.renderNavButton("next", !isEmpty && ticketPage < ticketPages)}
      </div>
    );
  }
}
