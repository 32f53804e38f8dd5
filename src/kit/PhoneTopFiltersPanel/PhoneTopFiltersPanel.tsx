import type { ComponentChildren, VNode } from "preact";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import { ActionsBar, isAction, type PanelItem } from "../NavigationPanel/ActionsBar";
import type { TabItem } from "../TabButtonsRow/TabButtonsRow";
import "./PhoneTopFiltersPanel.css";

/** A filter in use; an array counts by its first value. */
export interface SelectedFilter {
  uniqueKey: string;
  id: string;
  value?: unknown;
  /** Names the filter while it has no value. */
  defaultValue?: unknown;
}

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
  getTextItem?: (filter: { item: unknown; element: SelectedFilter; payload: object }) => string;
  onDelFiltersButton?: (chip: FilterChip) => void;
}

/** The title bar of a list on a phone, with the filters in use below it. */
export class PhoneTopFiltersPanel extends ActionsBar<PhoneTopFiltersPanelProps> {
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

  protected override readonly selectsPart = "selects";

  protected override renderAction(item: PanelItem): ComponentChildren {
    if (!isAction(item)) return item;
    const { useBlockWrapper, displayMarker, ...action } = item;
    const view = super.renderAction(
      action.type === "button"
        ? { tabIndex: 0, ...action, handler: action.onTouchTap }
        : { tabIndex: 0, ...action, handler: action.onSelectItem },
    );
    if (!useBlockWrapper) return view;
    const block = `${this.props.baseClassName}__${item.key}`;
    return (
      <div key={item.key} className={`${block}_block`}>
        {view}
        {displayMarker && <div className={`${block}_marker ${this.props.baseClassName}__marker`} />}
      </div>
    );
  }

  private renderTitle(): ComponentChildren {
    const { baseClassName, title } = this.props;
    if (!title) return null;
    return (
      <div className={`${baseClassName}__title`}>
        {typeof title === "string" && <div className={`${baseClassName}__title_text`}>{title}</div>}
        {Array.isArray(title) &&
          title.map(({ key, className, content }) => (
            <div key={key} className={classNames(`${baseClassName}__title_item`, className)}>
              {content}
            </div>
          ))}
      </div>
    );
  }

  // Filters in use

  private renderChipText = (item: TabItem, { text }: { text: ComponentChildren }): ComponentChildren => {
    const { baseClassName, onDelFiltersButton } = this.props;
    return [
      <span key="name" className={`${baseClassName}__name`}>
        {text}
      </span>,
      this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
        key: "delete",
        className: `${baseClassName}__del_filters`,
        useText: false,
        useIcon: true,
        icon: "close_popup",
        label: this.getLocalizedText("filter-remove", { 0: text }),
        tabIndex: 0,
        onTouchTap: () => onDelFiltersButton?.(item as FilterChip),
        ...this.getComponentTheme("del_filter"),
      }),
    ];
  };

  private createChip = (filter: SelectedFilter): FilterChip => {
    const { baseClassName, getTextItem, payload = {} } = this.props;
    const { uniqueKey, id, value, defaultValue } = filter;
    const shown = value ?? defaultValue;
    const item = Array.isArray(shown) ? shown[0] : shown;
    return {
      key: uniqueKey,
      elementId: id,
      className: `${baseClassName}__tab_button`,
      value,
      text: getTextItem?.({ item, element: filter, payload }) ?? "",
      useText: true,
      useIcon: false,
      renderText: this.renderChipText,
      // Only the button inside the chip does something.
      componentTheme: { tabIndex: -1, silent: true, ...this.getComponentTheme("button") },
    };
  };

  private renderSelectedFilters(): VNode {
    const { baseClassName, selectedFilters = [] } = this.props;
    return (
      <div className={`${baseClassName}__bottom_line`}>
        {this.createContainerByPrototype(ContainerType.TAB_BUTTONS_ROW, {
          className: `${baseClassName}__tab_buttons_row`,
          items: selectedFilters.map(this.createChip),
          useScroll: true,
          ...this.getComponentTheme("tabs"),
        })}
      </div>
    );
  }

  override render(): VNode {
    const { baseClassName, showFirstBlock, showMiddleBlock, showSelectedFilters } = this.props;
    return (
      <div className={rootClassNames(this.props)}>
        <div className={`${baseClassName}__content`}>
          <div className={`${baseClassName}__top_line`}>
            {showFirstBlock && this.renderFirstBlock()}
            {showMiddleBlock && this.renderBlock("middle", this.renderTitle())}
            {this.renderLastBlock()}
          </div>
          {showSelectedFilters && this.renderSelectedFilters()}
        </div>
      </div>
    );
  }
}
