/*
 * Draws a phone's title bar in two lines: a top line with first, middle and last block, and an
 * optional bottom line with a chip for each selected filter. `render` goes through
 * `renderChildren` to the two lines, while actions, selects and blocks come from the `ActionsBar`
 * base class, some of them adjusted here. Chips are plain data from `createItems`, handed to a
 * TAB_BUTTONS_ROW container together with `renderChipText`, which puts a name and a remove button
 * into each. The panel keeps no filter state: the remove button just reports its chip, and the
 * chip stays until the parent passes other `selectedFilters`.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import * as ContainerType from "#registry/ContainerType";
import {
  ActionsBar,
  isAction,
  type PanelAction,
  type PanelItem,
  type SelectAction,
} from "../NavigationPanel/ActionsBar";
import type { TabItem } from "../TabButtonsRow/TabButtonsRow";
import "./PhoneTopFiltersPanel.css";

/** A filter in use; an array counts by its first value. */
export interface SelectedFilter {
  /**
   * Becomes the chip's `key`, so two filters in one list must not share it.
   */
  uniqueKey: string;
  /**
   * Travels with the chip as `elementId`, apart from its `key`.
   */
  id: string;
  value?: unknown;
  /** Names the filter while it has no value. */
  defaultValue?: unknown;
}

/**
 * Carries the filter's `id` along, so that `onDelFiltersButton` can tell which filter is meant
 * without looking it up by `key`.
 */
interface FilterChip extends TabItem {
  elementId: string;
}

interface TitleItem {
  key: string;
  content: ComponentChildren;
  className?: string;
}

interface PhoneTopFiltersPanelProps {
  title?: string | TitleItem[] | null;
  selectedFilters?: SelectedFilter[];
  showSelectedFilters?: boolean;
  showFirstBlock?: boolean;
  showMiddleBlock?: boolean;
  /** Goes to `getTextItem` as it is. */
  payload?: object;
  /**
   * Without it a chip has an empty text, and the label of its remove button is built from that
   * empty text, too.
   */
  getTextItem?: (filter: { item: unknown; element: SelectedFilter; payload: object }) => string;
  /**
   * Gets the chip and not the filter: `chip.value` is the filter's raw `value`, without
   * `defaultValue` filled in.
   */
  onDelFiltersButton?: (chip: FilterChip) => void;
}

/** The title bar of a list on a phone, with the filters in use below it. */
export class PhoneTopFiltersPanel extends ActionsBar<PhoneTopFiltersPanelProps> {
  /**
   * The inherited defaults are spread first, so the ones named here win over them.
   */
  static override defaultProps = {
    ...ActionsBar.defaultProps,
    t: ContainerType.PHONE_TOP_FILTERS_PANEL,
    baseClassName: "PhoneTopFiltersPanel",
    className: "",
    variant: "default",
    color: "dark",
    showFirstBlock: true,
    showMiddleBlock: true,
  };

  /**
   * The theme is spread last and so overrides what the base class sets.
   */
  protected override getSelectProps(action: SelectAction): PropsOf<"SELECT"> {
    return { ...super.getSelectProps(action), ...this.getComponentTheme("selects") };
  }

  /**
   * The item is drawn by the base class in any case; the wrapper is put around an action that asks
   * for it with `useBlockWrapper`.
   */
  protected override renderAction(item: PanelItem): ComponentChildren {
    const view = super.renderAction(item);
    return isAction(item) && item.useBlockWrapper ? this.renderBlockWrapper(item, view) : view;
  }

  /**
   * The action's key is part of the class name: "sort" gives `PhoneTopFiltersPanel__sort_block`
   * under the default `baseClassName`. The marker lies inside the wrapper, so `displayMarker` has
   * no effect here on an action without `useBlockWrapper`.
   */
  protected renderBlockWrapper({ key, displayMarker }: PanelAction, view: ComponentChildren): VNode {
    return (
      <div key={key} className={`${this.props.baseClassName}__${key}_block`}>
        {view}
        {displayMarker && this.renderMarker(key)}
      </div>
    );
  }

  protected renderMarker(key: string): VNode {
    const { baseClassName } = this.props;
    return <div className={`${baseClassName}__${key}_marker ${baseClassName}__marker`} />;
  }

  // Title

  protected renderTitle(): VNode {
    return <div className={`${this.props.baseClassName}__title`}>{this.renderTitleContent()}</div>;
  }

  /**
   * An array is drawn item by item and a string as one text, even an empty one. Null or undefined
   * gives false, which Preact draws as nothing, so the title's own element stays empty.
   */
  protected renderTitleContent(): ComponentChildren {
    const { title } = this.props;
    if (Array.isArray(title)) return title.map((item) => this.renderTitleItem(item));
    return typeof title === "string" && this.renderTitleText(title);
  }

  protected renderTitleText(text: string): VNode {
    return <div className={`${this.props.baseClassName}__title_text`}>{text}</div>;
  }

  protected renderTitleItem({ key, className, content }: TitleItem): VNode {
    return (
      <div key={key} className={classNames(`${this.props.baseClassName}__title_item`, className)}>
        {content}
      </div>
    );
  }

  // Filters in use

  protected getItem({ value, defaultValue }: SelectedFilter): unknown {
    // Only null and undefined fall back to `defaultValue`; 0, false and "" count as values. So
    // does an empty array, which then gives undefined rather than the default. A value of [3, 5]
    // gives 3.
    const shown = value ?? defaultValue;
    return Array.isArray(shown) ? shown[0] : shown;
  }

  protected getTextItem(filter: SelectedFilter): string {
    const { getTextItem, payload = {} } = this.props;
    return getTextItem?.({ item: this.getItem(filter), element: filter, payload }) ?? "";
  }

  protected createItems(): FilterChip[] {
    const { baseClassName, selectedFilters = [] } = this.props;
    return selectedFilters.map((filter) => ({
      key: filter.uniqueKey,
      elementId: filter.id,
      className: `${baseClassName}__tab_button`,
      value: filter.value,
      text: this.getTextItem(filter),
      useText: true,
      useIcon: false,
      renderText: this.renderChipText,
      // Only the button inside the chip does something.
      componentTheme: { tabIndex: -1, silent: true, ...this.getComponentTheme("button") },
    }));
  }

  /**
   * A field with an arrow function keeps its `this` when the row calls it as a bare function. The
   * cast holds because the items given to the row come from `createItems`, which sets `elementId`.
   * Going through `renderTextItem` lets a subclass change the content of a chip.
   */
  private renderChipText = (item: TabItem, { text }: { text: ComponentChildren }) =>
    this.renderTextItem(item as FilterChip, text);

  protected renderTextItem(chip: FilterChip, text: ComponentChildren): ComponentChildren {
    return [this.renderName(text), this.renderDelFiltersButton(chip)];
  }

  protected renderName(text: ComponentChildren): VNode {
    return <span className={`${this.props.baseClassName}__name`}>{text}</span>;
  }

  /**
   * The button takes the keyboard focus with `tabIndex` 0, while the chip around it has -1. The
   * "del_filter" theme comes last and can replace any of these props, the tap handler included.
   */
  protected getDelFiltersButtonProps(chip: FilterChip): PropsOf<"SIMPLE_BUTTON"> {
    const { baseClassName, onDelFiltersButton } = this.props;
    return {
      className: `${baseClassName}__del_filters takes-each-click`,
      useText: false,
      useIcon: true,
      icon: "close_popup",
      label: this.getLocalizedText("filter-remove", { 0: chip.text }),
      tabIndex: 0,
      // The handler holds the chip it was made with. Without `onDelFiltersButton` a tap does
      // nothing.
      onTouchTap: () => onDelFiltersButton?.(chip),
      ...this.getComponentTheme("del_filter"),
    };
  }

  protected renderDelFiltersButton(chip: FilterChip): VNode {
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, this.getDelFiltersButtonProps(chip));
  }

  /**
   * One more than there are filters: three filters give 4, and an empty or absent list gives 1.
   */
  protected getRenderCount(): number {
    return (this.props.selectedFilters?.length ?? 0) + 1;
  }

  /**
   * The "tabs" theme is spread last, so it can override even `items` and `renderCount`.
   */
  protected getTabButtonsRowProps(): PropsOf<"TAB_BUTTONS_ROW"> {
    return {
      className: `${this.props.baseClassName}__tab_buttons_row`,
      items: this.createItems(),
      useScroll: true,
      renderCount: this.getRenderCount(),
      ...this.getComponentTheme("tabs"),
    };
  }

  // Lines

  protected showFirstBlock(): boolean {
    return Boolean(this.props.showFirstBlock);
  }

  protected showMiddleBlock(): boolean {
    return Boolean(this.props.showMiddleBlock);
  }

  /**
   * Asks just for the flag and not for the number of filters: with an empty list the line is still
   * drawn, around a row without items.
   */
  protected showBottomLineFilters(): boolean {
    return Boolean(this.props.showSelectedFilters);
  }

  /**
   * When `showTitle` says no, the block itself is still drawn, without the title in it.
   */
  protected renderMiddleBlock(): VNode {
    return this.renderBlock("middle", this.showTitle() && this.renderTitle());
  }

  /**
   * The first two blocks have switches in the props; the last one is asked for in any case.
   */
  protected renderTopLineFilters(): VNode {
    return (
      <div className={`${this.props.baseClassName}__top_line`}>
        {this.showFirstBlock() && this.renderFirstBlock()}
        {this.showMiddleBlock() && this.renderMiddleBlock()}
        {this.renderLastBlock()}
      </div>
    );
  }

  protected renderBottomLineFilters(): VNode {
    return (
      <div className={`${this.props.baseClassName}__bottom_line`}>
        {this.createContainerByPrototype(ContainerType.TAB_BUTTONS_ROW, this.getTabButtonsRowProps())}
      </div>
    );
  }

  protected renderChildren(): VNode {
    return (
      <div className={`${this.props.baseClassName}__content`}>
        {this.renderTopLineFilters()}
        {this.showBottomLineFilters() && this.renderBottomLineFilters()}
      </div>
    );
  }

  override render(): VNode {
    return <div className={this.getClassName()}>{this.renderChildren()}</div>;
  }
}
