/*
 * Draws a horizontally scrolling row that snaps to its items, with a previous and a next button
 * beside it. The scroll panel owns the real position: it reports through its scroll-end and
 * refresh callbacks, and this component copies the page numbers into its state to decide which
 * buttons are enabled. A button starts a turn through the panel's own methods, and the scroll end
 * that follows unlocks the buttons again.
 */
import { cloneElement, type VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { ScrollEngine, ScrollOptions } from "../Scroll/ScrollEngine";
import type { ScrollPanel } from "../Scroll/ScrollPanel";
import "./SnapScrollPanel.css";

interface SnapScrollPanelProps {
  items: VNode<{ className?: string }>[];
  itemClassName?: string;
  options?: ScrollOptions;
}

interface SnapScrollPanelState {
  page: number;
  /** The last page. */
  pages: number;
}

/** A row of items that is turned over page by page, by a swipe or by the buttons beside it. */
export class SnapScrollPanel_deprecated extends BaseComponent<SnapScrollPanelProps, SnapScrollPanelState> {
  override state: SnapScrollPanelState = { page: 0, pages: 0 };

  private scrollPanel: ScrollPanel | null = null;
  private isTurning = false;

  private setScrollPanel = (panel: ScrollPanel | null): void => {
    this.scrollPanel = panel;
  };

  /**
   * The engine's list of pages becomes the index of the last one: three pages give 2, and an empty
   * list gives 0 instead of -1. State is set only on a difference, so a report with the same
   * numbers costs no render.
   */
  private readPages = ({ currentPage, pages }: ScrollEngine): void => {
    const state = { page: currentPage.pageX, pages: Math.max(pages.length - 1, 0) };
    if (state.page !== this.state.page || state.pages !== this.state.pages) this.setState(state);
  };

  private handleScrollEnd = (engine: ScrollEngine): void => {
    this.isTurning = false;
    this.readPages(engine);
  };

  /**
   * One turn at a time: taps are dropped until handleScrollEnd clears the flag, and also while no
   * panel is attached.
   */
  private turn(direction: "prev" | "next"): void {
    if (!this.scrollPanel || this.isTurning) return;
    // Set before the scroll starts, so that a scroll end reported at once would still clear it.
    this.isTurning = true;
    this.scrollPanel[direction]();
  }

  private renderButton(direction: "prev" | "next", isPossible: boolean): VNode {
    return this.createContainerByPrototype(BaseContainerType.Button_deprecated, {
      className: `nav-button ${direction} takes-each-click`,
      disable: !isPossible,
      aria: { "aria-label": this.getLocalizedText(direction === "prev" ? "common-previous" : "common-next") },
      tabIndex: 0,
      onTouchTap: () => this.turn(direction),
    });
  }

  override render(): VNode {
    const { items, options, className } = this.props;
    const { page, pages } = this.state;
    // An empty name falls back too, as the name also forms the snap selector and a lone "." is no
    // valid selector.
    const itemClassName = this.props.itemClassName || "snap-scroll-item";
    // The caller's options are spread last and win over the defaults, including the snap selector.
    // An empty row turns snapping off, since no item could match.
    const scrollPanel = this.createContainerByPrototype(
      BaseContainerType.ScrollPanel,
      {
        baseClassName: "snap-scroll",
        wrapperClassName: "snap-scroll-wrapper",
        emptyWrapper: false,
        options: {
          scrollX: true,
          scrollY: false,
          scrollbars: false,
          snap: items.length > 0 && `.${itemClassName}`,
          ...options,
        },
        onScrollEnd: this.handleScrollEnd,
        onRefresh: this.readPages,
        componentRef: this.setScrollPanel,
      },
      items.map((item) => cloneElement(item, { className: classNames(item.props.className, itemClassName) })),
    );
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel className={classNames("snap-scroll-panel", className)}>
        <div className="snap-scroll-holder">{scrollPanel}</div>
        {this.renderButton("prev", page > 0)}
        {this.renderButton("next", page < pages)}
      </Panel>
    );
  }
}
