import {
  type AriaAttributes,
  type ComponentChildren,
  type CSSProperties,
  createRef,
  type VNode,
} from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import { isSameView } from "#framework/view/isSameView";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import { describeField, FieldContext, type FieldLink } from "../base/FieldContext";
import type { PlacementOptions } from "../logic/placement";
import {
  countColumns,
  findChosenItem,
  getChoiceText,
  isDefaultChoice,
  isItem,
  isTappable,
  type Listing,
  type ListOptions,
  listEntries,
  moveCurrentItem,
  type Search,
  type SelectEntry,
  type SelectItem,
} from "../logic/select";
import { handleHotKey } from "../Panel/hotKeys";
import { SelectList, type SelectListProps } from "./SelectList";
import "./Select.css";

type PopupPlacement = Omit<PlacementOptions, "useTargetWidth">;

export interface SelectProps extends ListOptions, SelectListProps, PopupPlacement, Omit<Search, "text"> {
  visible?: boolean;
  disabled?: boolean;
  style?: CSSProperties;
  tabIndex?: number;
  autoFocus?: boolean;

  // Choice: the owner marks the chosen items as selected
  onSelectItem?: (value: unknown) => void;
  defaultValue?: (string | number)[];
  /** Marks the select while the choice is another than the default one. */
  checkSelectDefaultValue?: boolean;

  // Button
  useText?: boolean;
  buttonText?: string;
  getContentText?: (choices: { items: SelectEntry[] }) => string;
  placeholder?: string;
  useIcon?: boolean;
  icon?: string;
  iconColor?: string;
  iconClassName?: string;
  useImage?: boolean;
  imageUrl?: string;
  imageClassName?: string;
  useArrow?: boolean;
  buttonContent?: ComponentChildren;
  tooltip?: string;
  tooltipPlace?: string;
  /** Called by a tap that opens the list. */
  onButtonClick?: () => void;
  hideButtonIfPortalActive?: boolean;

  // Search: a field stands in the button's place, and filters the list
  useSearch?: boolean;
  /** The text of the field while nothing is searched for. */
  value?: string;
  onTextChange?: (text: string) => void;
  /** Keeps the list closed until there is something to search for. */
  hidePortalFromEmptySearchField?: boolean;

  // Popup
  target?: "screen" | Element | null;
  popupTitle?: string;
  popupClassName?: string;
  popupVariant?: string;
  popupColor?: string;
  /** Counts for a list of one column. */
  popupUseTargetWidth?: boolean;
  portalClassName?: string;
  useScroll?: boolean;
  /** -1 for one column, whatever its length. */
  maxColumnItems?: number;
  /** 0 to follow the number of items. */
  numberOfColumns?: number;
  autoExpand?: boolean;
  onClose?: () => void;

  onBlur?: (event: FocusEvent) => void;
  selectRef?: (select: Select | null) => void;
  componentRef?: (select: Select | null) => void;
}

interface SelectState {
  isOpen: boolean;
  isSearching: boolean;
  /** Outlives the closed list, which then opens with what was found. */
  searchText: string;
  /** Where the keyboard stands; null for the chosen item. */
  currentItem: number | null;
}

/** A field for text needs the keys to the left and right itself. */
const SEARCH_KEYS = { prev: "up", next: "down", select: "enter", close: "esc" };

/** The focus stays in the select while the list is pressed, and with it the keys and the search. */
const keepFocus = { onMouseDown: (event: Event) => event.preventDefault() };

let selectCount = 0;

/** A choice out of a list, which opens beside the select or, as variant "expanded", stands in its place. */
export class Select extends BaseContainer<SelectProps, SelectState> {
  static override defaultProps = {
    t: ContainerType.SELECT,
    baseClassName: "Select",
    className: "",
    variant: "default",
    color: "dark",
    visible: true,
    items: [],
    defaultValue: [],
    useText: true,
    useArrow: true,
    useCheckbox: true,
    place: "bottom",
    tooltipPlace: "left",
    switchPlace: true,
    allowFitInWindow: true,
    useScroll: true,
    maxColumnItems: 15,
    numberOfColumns: 0,
    portalClassName: "portals",
  };

  private readonly id = `select-${++selectCount}`;
  private readonly content = createRef<HTMLDivElement>();

  override createInitialState(): SelectState {
    const { useSearch, value } = this.props;
    return {
      isOpen: false,
      isSearching: false,
      searchText: (useSearch && value) || "",
      currentItem: null,
    };
  }

  // Life

  override onComponentMounted(): void {
    super.onComponentMounted();
    const { autoExpand, disabled, selectRef, componentRef } = this.props;
    if (autoExpand && !disabled) this.open();
    selectRef?.(this);
    componentRef?.(this);
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.props.selectRef?.(null);
    this.props.componentRef?.(null);
  }

  override componentDidUpdate(previous: SelectProps): void {
    const { useSearch, value = "", multiSelect, items } = this.props;
    if (useSearch && value !== (previous.value ?? "")) this.setState({ searchText: value });
    if (!multiSelect && !isSameView(items, previous.items)) this.setState({ currentItem: null });
  }

  // List

  private isExpanded(): boolean {
    return this.props.variant === "expanded";
  }

  private isPopupShown(): boolean {
    const { useSearch, hidePortalFromEmptySearchField } = this.props;
    const { isOpen, isSearching, searchText } = this.state;
    const waitsForText = useSearch && hidePortalFromEmptySearchField && !(isSearching && searchText);
    return isOpen && !waitsForText && !this.isExpanded();
  }

  private open = (): void => {
    this.setState(({ searchText }) => ({ isOpen: true, isSearching: searchText !== "" }));
  };

  private close = (): void => {
    this.setState({ isOpen: false, isSearching: false, currentItem: null });
    this.props.onClose?.();
  };

  private toggle = (): void => {
    if (this.isPopupShown()) {
      this.close();
      return;
    }
    this.open();
    this.props.onButtonClick?.();
  };

  /** A press on the select itself has its own meaning. */
  private handlePressOutside = (event: Event): void => {
    if (!this.content.current?.contains(event.target as Node)) this.close();
  };

  private getListing(): Listing {
    if (this.isExpanded()) return { entries: this.props.items };
    const { searchFromBeginning, emptyFindText } = this.props;
    const { isSearching, searchText: text } = this.state;
    return listEntries(this.props, isSearching ? { text, searchFromBeginning, emptyFindText } : undefined);
  }

  private choose = (item: SelectItem): void => {
    this.props.onSelectItem?.(item.value);
    if (!this.props.multiSelect) this.close();
  };

  // Keyboard

  /** As in the browser's own lists; several choices, or a search, need a key to confirm them. */
  private choosesByMoving(): boolean {
    return !this.props.multiSelect && !this.props.useSearch;
  }

  private findCurrentItem(entries: SelectEntry[]): number {
    return this.state.currentItem ?? findChosenItem(entries);
  }

  private move(step: 1 | -1): false {
    if (this.props.useSearch && !this.isPopupShown()) {
      this.open();
      return false;
    }
    const { entries } = this.getListing();
    const position = moveCurrentItem(entries, this.findCurrentItem(entries), step);
    if (position === null) return false;
    this.open();
    this.setState({ currentItem: position });
    const item = entries[position];
    if (this.choosesByMoving() && isTappable(item)) this.props.onSelectItem?.(item.value);
    return false;
  }

  /** A key that does nothing here is left to what is around the select. */
  private readonly hotKeysHandlers = {
    prev: () => this.move(-1),
    next: () => this.move(1),
    select: () => {
      const { multiSelect, useSearch } = this.props;
      if (!this.isPopupShown() && !this.isExpanded()) {
        if (useSearch) return true;
        this.open();
        return false;
      }
      const { entries } = this.getListing();
      const item = entries[this.findCurrentItem(entries)];
      if (!this.choosesByMoving() && isTappable(item)) this.choose(item);
      else if (!multiSelect) this.close();
      return false;
    },
    close: () => {
      if (!this.isPopupShown()) return true;
      this.close();
      return false;
    },
  };

  private handleSearchKey = (event: KeyboardEvent): void => {
    if (this.getParam(ParamType.supportHotKeys)) handleHotKey(event, SEARCH_KEYS, this.hotKeysHandlers);
  };

  // Search

  private getChoiceText(): string {
    const { getContentText, items } = this.props;
    return getContentText ? getContentText({ items }) : getChoiceText(items);
  }

  private getFieldText(): string {
    return this.props.value || this.getChoiceText();
  }

  private search = (text: string): void => {
    if (text === this.getFieldText()) this.setState({ isSearching: false, searchText: "" });
    else this.setState({ isOpen: true, isSearching: true, searchText: text, currentItem: null });
    this.props.onTextChange?.(text);
  };

  // Control

  private renderIcon(): ComponentChildren {
    const { baseClassName, useIcon, icon, iconColor, iconClassName } = this.props;
    if (!useIcon) return null;
    return this.createContainerByPrototype(ContainerType.ICON, {
      key: "icon",
      className: classNames(`${baseClassName}__button_icon`, iconClassName),
      value: icon,
      color: iconColor,
      ...this.getComponentTheme("icons"),
    });
  }

  private renderImage(): ComponentChildren {
    const { baseClassName, useImage, imageUrl, imageClassName } = this.props;
    if (!useImage) return null;
    return this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      key: "image",
      className: classNames(`${baseClassName}__button_image`, imageClassName),
      src: imageUrl,
      ...this.getComponentTheme("image"),
    });
  }

  private renderButton(): VNode {
    const { baseClassName, useText, buttonText, placeholder, useArrow, buttonContent } = this.props;
    const { disabled, tooltip, tooltipPlace } = this.props;
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button
        className={`${baseClassName}__button`}
        contentClassName={`${baseClassName}__button_content`}
        tabIndex={-1}
        {...{ tooltip, tooltipPlace }}
        onTouchTap={disabled ? undefined : this.toggle}
      >
        {this.renderIcon()}
        {this.renderImage()}
        {useText && (
          <span key="text" className={`${baseClassName}__button_text`}>
            {buttonText || this.getChoiceText() || placeholder}
          </span>
        )}
        {useArrow && <div key="arrow" className={`${baseClassName}__button_arrow`} />}
        {buttonContent}
      </Button>
    );
  }

  private renderInput(): VNode {
    const { baseClassName, placeholder, disabled, tabIndex } = this.props;
    const { isSearching, searchText } = this.state;
    return this.createContainerByPrototype(ContainerType.INPUT, {
      key: "input",
      className: `${baseClassName}__input`,
      value: isSearching ? searchText : this.getFieldText(),
      ...{ placeholder, disabled, tabIndex },
      autocomplete: "off",
      aria: { role: "combobox", "aria-autocomplete": "list", ...this.getSemantics() },
      onChange: this.search,
      onFocus: this.open,
      onTouchTap: this.open,
      onBlur: this.close,
      onKeyDown: this.handleSearchKey,
      ...this.getComponentTheme("input"),
    });
  }

  // Popup

  private getPopupClassName(columnCount: number): string {
    const { baseClassName, variant, color, popupVariant, popupColor, popupClassName } = this.props;
    const { items, useIcon, useImage, useArrow, useCheckbox, useGroupingItems } = this.props;
    const base = `${baseClassName}__popup`;
    const usesText = items.some((entry) => isItem(entry) && entry.useText !== false);
    return classNames(
      base,
      `${base}_v_${popupVariant ?? variant}`,
      `${base}_c_${popupColor ?? color}`,
      `columns-${columnCount}`,
      popupClassName,
      usesText && `${base}_use_text`,
      useIcon && `${base}_use_icon`,
      useImage && `${base}_use_image`,
      useArrow && `${base}_use_arrow`,
      useCheckbox && `${base}_use_checkbox`,
      useGroupingItems && "useGroupingItems",
    );
  }

  private renderList(columnCount = 1): VNode {
    const listing = this.getListing();
    const { onSelectItem: _, ...props } = this.props;
    return (
      <SelectList
        {...props}
        {...listing}
        columnCount={columnCount}
        currentPosition={this.findCurrentItem(listing.entries)}
        currentId={`${this.id}-current`}
        onChoose={this.choose}
      />
    );
  }

  private renderItemBox(columnCount: number): VNode {
    const { baseClassName, useScroll, multiSelect } = this.props;
    const list = (
      <div
        id={`${this.id}-list`}
        className={`${baseClassName}__popup_list`}
        // On a phone fewer columns fit than are asked for.
        style={columnCount > 1 ? { columns: `${columnCount} 8em` } : undefined}
        role="listbox"
        aria-multiselectable={multiSelect}
      >
        {this.renderList(columnCount)}
      </div>
    );
    return this.createContainerByPrototype(
      BaseContainerType.Panel,
      {
        key: "items",
        className: `${baseClassName}__popup_items`,
        onClickOutside: this.handlePressOutside,
      },
      useScroll ? this.createContainerByPrototype(BaseContainerType.ScrollPanel, null, list) : list,
    );
  }

  private renderPopup(): VNode {
    const { baseClassName, popupTitle, popupUseTargetWidth, useSearch, items, target } = this.props;
    const { place, targetAnchor, anchor, targetAnchorOther, anchorOther, switchPlace } = this.props;
    const { scaleWidth, allowFitInWindow, allowChangeHeight } = this.props;
    const { numberOfColumns = 0, maxColumnItems = -1 } = this.props;
    const columnCount = countColumns(items.length, numberOfColumns, maxColumnItems);
    const Popup = this.getPrototypeComponent(BaseContainerType.PopupComponent);
    return (
      <Popup
        className={this.getPopupClassName(columnCount)}
        overlayClassName={`${baseClassName}__popup_overlay`}
        target={target ?? this.content.current}
        useTargetWidth={popupUseTargetWidth && columnCount === 1}
        // A list that moves over its field would hide what is typed.
        allowFitInWindow={allowFitInWindow && !useSearch}
        {...{ place, targetAnchor, anchor, targetAnchorOther, anchorOther, switchPlace }}
        {...{ scaleWidth, allowChangeHeight }}
      >
        <div className={`${baseClassName}__popup_content`} {...keepFocus}>
          {popupTitle && (
            <div className={`${baseClassName}__popup__title`}>
              <div className={`${baseClassName}__popup__title__text`}>{popupTitle}</div>
            </div>
          )}
          {this.renderItemBox(columnCount)}
        </div>
      </Popup>
    );
  }

  private renderContent(): VNode {
    const { baseClassName, useSearch, hideButtonIfPortalActive, portalClassName } = this.props;
    const isShown = this.isPopupShown();
    const target = document.querySelector(`.${portalClassName}`);
    return (
      <div ref={this.content} className={`${baseClassName}__content`}>
        {!(isShown && hideButtonIfPortalActive) && (useSearch ? this.renderInput() : this.renderButton())}
        {isShown &&
          this.createContainerByPrototype(
            BaseContainerType.PortalComponent,
            { key: "portal", target },
            this.renderPopup(),
          )}
      </div>
    );
  }

  // Root

  private getClassName(): string {
    const { baseClassName, disabled, buttonText, useText, useIcon, useImage, useArrow } = this.props;
    const { useCheckbox, checkSelectDefaultValue, items, defaultValue = [], multiSelect } = this.props;
    const isChanged = checkSelectDefaultValue && !isDefaultChoice(items, defaultValue, multiSelect ?? false);
    return rootClassNames(
      this.props,
      disabled && `${baseClassName}_disabled`,
      useText && `${baseClassName}_use_text`,
      useIcon && `${baseClassName}_use_icon`,
      useImage && `${baseClassName}_use_image`,
      useArrow && `${baseClassName}_use_arrow`,
      useCheckbox && `${baseClassName}_use_checkbox`,
      (buttonText || this.getChoiceText()) && "selected",
      this.isPopupShown() && "isOpened",
      isChanged && "isActive",
    );
  }

  private getSemantics(): AriaAttributes {
    const isShown = this.isPopupShown();
    return {
      "aria-haspopup": "listbox",
      "aria-expanded": isShown,
      "aria-controls": isShown ? `${this.id}-list` : undefined,
      "aria-activedescendant": isShown ? `${this.id}-current` : undefined,
    };
  }

  private renderRoot = (field: FieldLink | null): VNode => {
    const { baseClassName, style, disabled, useSearch, tabIndex, autoFocus, activeFocusTrap } = this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    const label = describeField(field);
    const semantics = this.isExpanded()
      ? { role: "listbox", aria: { ...label, "aria-activedescendant": `${this.id}-current` } }
      : { role: "combobox", aria: { ...label, ...this.getSemantics() } };
    return (
      <Panel
        className={this.getClassName()}
        {...{ style, autoFocus, activeFocusTrap }}
        {...(useSearch ? null : semantics)}
        tabIndex={disabled || useSearch ? -1 : tabIndex}
        hotKeysMap={this.getParam(ParamType.selectBoxHotKeys)}
        hotKeysHandlers={this.hotKeysHandlers}
        onBlur={this.props.onBlur}
      >
        {this.isExpanded() ? (
          <div className={`${baseClassName}__content`}>{this.renderList()}</div>
        ) : (
          this.renderContent()
        )}
      </Panel>
    );
  };

  override render(): ComponentChildren {
    if (!this.props.visible) return null;
    return <FieldContext.Consumer>{this.renderRoot}</FieldContext.Consumer>;
  }
}
