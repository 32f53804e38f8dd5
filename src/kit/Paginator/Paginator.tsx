/*
 * Lays out a pager as one row of tabs: two steps back, the page entries, and two steps forward.
 * pageWindow decides which entries show and pageSteps where the steps lead; both are asked again
 * on each render. Taps on steps and pages meet in choose, which reports to onChange. No page is
 * stored here, so the owner has to pass the new currentPage for the row to move.
 */
import type { VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import { type PageEntry, pageSteps, pageWindow, STEP_SIGNS } from "../logic/pageWindow";
import type { TabItem } from "../TabButtonsRow/TabButtonsRow";
import "./Paginator.css";

export interface PaginatorProps {
  /** From 0. */
  currentPage?: number;
  pageCount?: number;
  /** Page numbers around the current one; -1 shows every page. */
  maxItems?: number;
  /** Pages that always show at each end. */
  edges?: number;
  /**
   * Gets a page counted from 0, and isn't called for the page that is already current.
   */
  onChange?: (page: number) => void;
}

/** Turns the pages of a list, by a row of tabs. */
export class Paginator extends BaseContainer<PaginatorProps> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.PAGINATOR,
    baseClassName: "Paginator",
    className: "",
    variant: "default",
    color: "dark",
    currentPage: 0,
    pageCount: 0,
    maxItems: -1,
    edges: 4,
  };

  /**
   * Compares with the props at the time of the tap, so a tap on the page that has meanwhile become
   * current is dropped.
   */
  private choose = (page: unknown): void => {
    if (page !== this.props.currentPage) this.props.onChange?.(page as number);
  };

  /**
   * With currentPage 10 and pageCount 20, "next" leads to page 11 and "last" to page 19.
   */
  private createStep(name: keyof typeof STEP_SIGNS): TabItem {
    const { currentPage = 0, pageCount = 0 } = this.props;
    const { page, disabled } = pageSteps({ currentPage, pageCount })[name];
    return {
      key: name,
      value: name,
      className: "takes-each-click",
      text: STEP_SIGNS[name],
      disabled,
      // A step's value is its name and not a page, so it needs a handler of its own that passes
      // the target page.
      handler: () => this.choose(page),
      componentTheme: { label: this.getLocalizedText(`common-${name}-page`) },
    };
  }

  private createPage = ({ page, text, key, active }: PageEntry): TabItem => {
    // pageWindow marks a gap between page numbers by a negative page. It is disabled because no
    // page stands behind it.
    const isGap = page < 0;
    return { key, text, value: page, selected: active, disabled: isGap };
  };

  override render(): VNode {
    // defaultProps have already replaced undefined values, so a caller that leaves edges out gets
    // 4 and not the 0 written here.
    const { baseClassName, className, currentPage = 0, pageCount = 0, maxItems = -1, edges = 0 } = this.props;
    const pages = pageWindow({ currentPage, pageCount, maxItems, edges });
    return (
      <div className={classNames(baseClassName, className)}>
        <div className={`${baseClassName}__content`}>
          {this.createContainerByPrototype(ContainerType.TAB_BUTTONS_ROW, {
            className: `${baseClassName}__tabs_content`,
            items: [
              this.createStep("first"),
              this.createStep("prev"),
              ...pages.map(this.createPage),
              this.createStep("next"),
              this.createStep("last"),
            ],
            renderCount: 99,
            minRenderCount: 99,
            onButtonClick: this.choose,
            ...this.getComponentTheme("tabButtonRows"),
          })}
        </div>
      </div>
    );
  }
}
