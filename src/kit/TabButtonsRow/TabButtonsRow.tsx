/*
 * Draws a list of items as tab buttons in one of three ways: page by page with arrows, all at
 * once, or all within an area that scrolls sideways. The only state of its own is the page number,
 * which starts at the selected tab's page and afterwards moves by the arrows alone. Which tab is
 * selected is up to the owner: a tap just passes the item's value to a handler. After mounting and
 * each update, the row and its selected button are handed to a helper that is stopped on
 * unmounting.
 */
import { type ComponentChildren, createRef, type VNode } from "preact";
import { classNames, rootClassNames } from "#framework/view/classNames";
import type { PartStyle } from "#framework/view/findStyle";
import * as ContainerType from "#registry/ContainerType";
import { Container } from "../base/Container";
import { ChosenInRow } from "../logic/ChosenInRow";
import { pageOfTabs } from "./pageOfTabs";
import "./TabButtonsRow.css";

type TabHandler = (value: unknown, event?: Event) => void;

export interface TabItem {
  key?: string | number;
  value?: unknown;
  text?: string | number;
  renderText?: (item: TabItem, button: { text: ComponentChildren }) => ComponentChildren;
  useText?: boolean;
  /**
   * Hides the text of a tab that isn't selected. It can't bring text back where useText is off.
   */
  useTextOnlySelected?: boolean;
  icon?: string;
  useIcon?: boolean;
  selected?: boolean;
  disabled?: boolean;
  className?: string;
  /** These two take the place of the row's own handlers. */
  handler?: TabHandler;
  onTouchTapDisabled?: TabHandler;
  /** Properties of the button that win over all others. */
  componentTheme?: PartStyle;
  itemChild?: ComponentChildren;
}

interface TabButtonsRowProps {
  orientation?: "horizontal" | "vertical";
  items?: TabItem[];
  /** The tabs of a page, and the fewest that the last page shows. */
  renderCount?: number;
  minRenderCount?: number;
  /** All tabs at once. */
  unlimited?: boolean;
  /** All tabs at once, in an area that scrolls sideways. */
  useScroll?: boolean;
  showScrollbars?: boolean;
  useText?: boolean;
  useIcon?: boolean;
  toggleButtons?: boolean;
  /** Hands each item to its button. */
  itemAsChildren?: boolean;
  onButtonClick?(value: unknown, event?: Event): void;
  onDisabledButtonClick?: TabHandler;
}

interface TabButtonsRowState {
  pageNumber: number;
}

/** A row of tabs; one with more than it can hold is turned over by arrows. */
export class TabButtonsRow extends Container<TabButtonsRowProps, TabButtonsRowState> {
  static override defaultProps = {
    ...Container.defaultProps,
    t: ContainerType.TAB_BUTTONS_ROW,
    baseClassName: "TabButtonsRow",
    className: "",
    variant: "default",
    color: "dark",
    orientation: "horizontal",
    items: [],
    renderCount: 5,
    minRenderCount: 4,
    unlimited: false,
    useScroll: false,
    showScrollbars: true,
    useText: true,
    useIcon: false,
    toggleButtons: false,
    itemAsChildren: false,
  };

  private readonly row = createRef<HTMLDivElement>();
  private readonly chosen = new ChosenInRow();

  /**
   * Opens the page that holds the first selected item: index 7 with 5 to a page gives page 1. With
   * nothing selected the search gives -1, which is raised to 0 for the first page. A later change
   * of selection doesn't turn the page.
   */
  override createInitialState(): TabButtonsRowState {
    const { items = [], renderCount = 1 } = this.props;
    const selected = Math.max(
      items.findIndex((item) => item.selected),
      0,
    );
    return { ...super.createInitialState(), pageNumber: Math.floor(selected / renderCount) };
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.followChosen();
  }

  /**
   * Turning a page or selecting another tab can change which button is the selected one, so it is
   * looked up anew after every update.
   */
  override componentDidUpdate(): void {
    this.followChosen();
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.chosen.stop();
  }

  private followChosen(): void {
    // The selected tab may lie on another page; then the lookup finds nothing, and the helper is
    // given null for it.
    this.chosen.follow(this.row.current, this.row.current?.querySelector(".TabButton_selected"));
  }

  /**
   * Counts from the latest state, so taps in quick succession add up. There is no limit here: the
   * range is kept by drawing an arrow only where there is a page to turn to.
   */
  private turnPage(step: 1 | -1): void {
    this.setState(({ pageNumber }) => ({ pageNumber: pageNumber + step }));
  }

  /**
   * An arrow function in a field, so it can be passed straight to map and still find its props.
   */
  private renderButton = (item: TabItem): VNode => {
    const { baseClassName, variant, color, useText, useIcon, toggleButtons, itemAsChildren } = this.props;
    const { text, icon, key, value, selected = false, disabled = false, renderText } = item;
    // Later properties win. The row's variant and color come first, the theme for buttons may
    // replace them, and the item's componentTheme has the last word over everything, even the
    // handlers.
    return this.createContainerByPrototype(ContainerType.TAB_BUTTON, {
      ...{ text, icon, key, variant, color, selected, disabled },
      className: classNames(`${baseClassName}__button`, item.className),
      // An item's own handler replaces the row's; they are never both called. The row's handler is
      // looked up at the time of the tap, and without either one the tap does nothing.
      onTouchTap: (event?: Event) => (item.handler ?? this.props.onButtonClick)?.(value, event),
      onTouchTapDisabled: (event?: Event) =>
        (item.onTouchTapDisabled ?? this.props.onDisabledButtonClick)?.(value, event),
      renderText: renderText && ((button: { text: ComponentChildren }) => renderText(item, button)),
      useText: (item.useText ?? useText) && (!item.useTextOnlySelected || selected),
      useIcon: item.useIcon ?? useIcon,
      child: itemAsChildren ? item : item.itemChild,
      toggleButton: toggleButtons,
      tabIndex: 0,
      ...this.getComponentTheme("button"),
      ...item.componentTheme,
    });
  };

  /**
   * An arrow borrows the tab button's look but shows only an icon, so it needs a label to have a
   * name. The row's theme for buttons isn't applied to it.
   */
  private renderArrow(side: "left" | "right", step: 1 | -1): VNode {
    const { baseClassName, variant, color } = this.props;
    return this.createContainerByPrototype(ContainerType.TAB_BUTTON, {
      ...{ variant, color },
      key: `${side}_arrow`,
      className: `${baseClassName}__button ${baseClassName}__arrow ${baseClassName}__${side}_arrow takes-each-click`,
      icon: `nav_${side}_arrow`,
      useIcon: true,
      useText: false,
      label: this.getLocalizedText(step < 0 ? "common-previous" : "common-next"),
      tabIndex: 0,
      // The step is -1 for the left arrow and 1 for the right one.
      onTouchTap: () => this.turnPage(step),
    });
  }

  private renderPage(): ComponentChildren {
    const { items = [], renderCount = 1, minRenderCount = 1 } = this.props;
    // The last page may reach back to show its minimum: eight tabs at 5 to a page and at least 4
    // give tabs 0 to 4 and then 4 to 7, with tab 4 on both.
    const { shown, hasPrevious, hasNext } = pageOfTabs(
      items,
      this.state.pageNumber,
      renderCount,
      minRenderCount,
    );
    // An arrow that isn't needed leaves false in its place, which draws nothing.
    return [
      hasPrevious && this.renderArrow("left", -1),
      shown.map(this.renderButton),
      hasNext && this.renderArrow("right", 1),
    ];
  }

  private renderScroll(buttons: ComponentChildren): VNode {
    const props = {
      className: `${this.props.baseClassName}__scroll`,
      horizontal: true,
      vertical: false,
      scrollbars: this.props.showScrollbars,
      preventHorizontalScroll: true,
    };
    return this.createContainerByPrototype(ContainerType.NATIVE_SCROLL, props, [
      buttons,
      <div key="lastPadding" className="lastPadding" />,
    ]);
  }

  private renderItems(): ComponentChildren {
    const { items = [], useScroll, unlimited } = this.props;
    // Paging applies only when both other modes are off. If both are on, the tabs are drawn in the
    // scroll area.
    if (!useScroll && !unlimited) return this.renderPage();
    const buttons = items.map(this.renderButton);
    return useScroll ? this.renderScroll(buttons) : buttons;
  }

  override renderView(): VNode {
    const { baseClassName, orientation, useScroll, unlimited } = this.props;
    // The orientation goes in as part of the class name, so it ends up on the root element beside
    // the owner's own class.
    const className = classNames(orientation, this.props.className);
    const states = [useScroll && "useScroll", unlimited && "unlimited"];
    return (
      <div className={rootClassNames({ ...this.props, className }, ...states)}>
        <div ref={this.row} className={`${baseClassName}__items`}>
          {this.renderItems()}
        </div>
      </div>
    );
  }
}
