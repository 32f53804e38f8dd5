import { once, pick } from "es-toolkit";
import {
  type AriaAttributes,
  type ComponentChildren,
  type CSSProperties,
  createRef,
  type VNode,
} from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { rootClassNames } from "#framework/view/classNames";
import { isSameView } from "#framework/view/isSameView";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import { foldText } from "#services/formats/foldText";
import { describeField, FieldContext, type FieldLink, type Labelled } from "../base/FieldContext";
import {
  findChosenItem,
  findMeantItem,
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
import { handleHotKey, withSpace } from "../Panel/hotKeys";
import type { PanelProps } from "../Panel/Panel";
import { SelectButton, type SelectButtonProps } from "./SelectButton";
import { type SelectItemLook, SelectList, type SelectListProps } from "./SelectList";
import { SelectPopup, type SelectPopupProps } from "./SelectPopup";
import "./Select.css";

export interface SelectProps
  extends ListOptions,
    Labelled,
    SelectItemLook,
    SelectButtonProps,
    SelectPopupProps,
    Omit<Search, "text"> {
  visible?: boolean;
  disabled?: boolean;
  style?: CSSProperties;
  tabIndex?: number;
  autoFocus?: boolean;
  onBlur?: (event: FocusEvent) => void;

  /** Reports the value that the owner gave the chosen item. The owner then marks the item as selected. */
  onSelectItem?(value: unknown): void;
  defaultValue?: (string | number)[];
  /** Marks the select while the choice is another than the default one. */
  checkSelectDefaultValue?: boolean;
  /** These two take the place of the chosen items' texts. */
  buttonText?: string;
  getContentText?: (choices: { items: SelectEntry[] }) => string;

  /** A text field in the button's place filters the list. */
  useSearch?: boolean;
  /** The text of the field while nothing is searched for. */
  value?: string;
  onTextChange?: (text: string) => void;
  /** Keeps the list closed until there is something to search for. */
  hidePortalFromEmptySearchField?: boolean;

  /** The class of the page's layer for the list. */
  portalClassName?: string;
  autoExpand?: boolean;
  hideButtonIfPortalActive?: boolean;
  /** Called by a tap that opens the list. */
  onButtonClick?: () => void;
  onClose?: () => void;
  /** A choice by keys counts only with Enter, not already on the way to it. */
  confirmsChoice?: boolean;

  selectRef?: (select: Select | null) => void;
  componentRef?: (select: Select | null) => void;
}

interface SelectState {
  isOpen: boolean;
  isSearching: boolean;
  /** Outlives a list that is closed without a choice, and shows again with the next one. */
  searchText: string;
  /** Where the keyboard stands; null for the chosen item. */
  currentItem: number | null;
}

/** A field for text needs the keys to the left and right itself. */
const SEARCH_KEYS = { prev: "up", next: "down", select: "enter", close: "esc" };

/** In milliseconds. */
const LONGEST_PRESS = 500;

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
  /** The search has lost the focus with the whole window, and gets it back with that. */
  private isWindowLeft = false;
  /** Since the list has opened: what was given up with Escape is no choice. */
  private typedText = "";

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
    return isOpen && !waitsForText && !this.isExpanded() && !this.hasOwnText();
  }

  /** Where any text is good, a list that has nothing like it would only cover what is below. */
  private hasOwnText(): boolean {
    const { isSearching, searchText } = this.state;
    return isSearching && searchText === this.props.value && !this.getListing().entries.some(isTappable);
  }

  /** A choice is no search: all the others can be seen beside it. */
  private open = (): void => {
    const choice = this.getChoiceText();
    this.setState(({ searchText }) => ({
      isOpen: true,
      isSearching: searchText !== "" && searchText !== choice,
    }));
  };

  private close = (): void => {
    this.typedText = "";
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
    if (this.content.current?.contains(event.target as Node)) return;
    const item = this.findTypedItem();
    this.close();
    if (!item) return;
    // A country may bring further fields: they must not come under the finger before the press has hit its aim.
    const choose = once(() => this.choose(item));
    addEventListener("mouseup", choose, { capture: true, once: true });
    // iPhones tell no end of a press on what can't be tapped.
    setTimeout(choose, LONGEST_PRESS);
  };

  /** A name that is typed in full is a choice, however the player goes on. One of several would be undone by it. */
  private findTypedItem(): SelectItem | undefined {
    const { items, multiSelect, value } = this.props;
    const name = !multiSelect && this.typedText !== value && foldText(this.typedText);
    return items.filter(isTappable).find(({ text }) => text && foldText(text) === name);
  }

  /** A phone's screen reader goes through the page in its order, and would come to the list last. */
  private setList = (list: HTMLElement | null): void => {
    if (list) this.content.current?.parentElement?.parentElement?.setAttribute("aria-owns", list.id);
    else document.querySelector(`[aria-owns="${this.id}-list"]`)?.removeAttribute("aria-owns");
  };

  private getListing(): Listing {
    if (this.isExpanded()) return { entries: this.props.items };
    const { searchFromBeginning, emptyFindText } = this.props;
    const { isSearching, searchText: text } = this.state;
    return listEntries(this.props, isSearching ? { text, searchFromBeginning, emptyFindText } : undefined);
  }

  private choose = (item: SelectItem): void => {
    this.props.onSelectItem?.(item.value);
    if (this.props.multiSelect) return;
    this.setState({ searchText: "" });
    this.close();
  };

  // Keyboard

  focus(): void {
    const content = this.content.current;
    (this.props.useSearch ? content?.querySelector("input") : content?.parentElement)?.focus();
  }

  /** As in the browser's own lists; several choices, or a search, need a key to confirm them. */
  private choosesByMoving(): boolean {
    const { multiSelect, useSearch, confirmsChoice } = this.props;
    return !multiSelect && !useSearch && !confirmsChoice;
  }

  private handleBlur = (event: FocusEvent): void => {
    this.props.onBlur?.(event);
    // Without a next element the whole window has lost the focus, or a press did it, which is seen to elsewhere.
    const next = event.relatedTarget as Node | null;
    if (next && !this.content.current?.contains(next) && this.isPopupShown()) this.close();
  };

  private findCurrentItem(entries: SelectEntry[]): number {
    const { currentItem, isSearching } = this.state;
    return currentItem ?? (isSearching ? -1 : findChosenItem(entries));
  }

  /** An owner that has taken the typed text for its value wants no other. */
  private findMeantItem(entries: SelectEntry[]): SelectItem | undefined {
    const { isSearching, searchText } = this.state;
    return isSearching && searchText !== this.props.value ? findMeantItem(entries, searchText) : undefined;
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
    select: (event: KeyboardEvent) => {
      const { multiSelect, useSearch } = this.props;
      if (event.repeat) return false;
      if (!this.isPopupShown() && !this.isExpanded()) {
        if (useSearch) return true;
        this.open();
        return false;
      }
      const { entries } = this.getListing();
      const item = entries[this.findCurrentItem(entries)] ?? this.findMeantItem(entries);
      if (!this.choosesByMoving() && isTappable(item)) {
        this.choose(item);
        // What is typed next is another choice, and nothing to add to this one.
        if (useSearch) this.setState({}, () => this.content.current?.querySelector("input")?.select());
      } else if (!multiSelect) this.close();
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

  private handleInputFocus = (): void => {
    if (!this.isWindowLeft) this.open();
  };

  private handleInputBlur = ({ target }: FocusEvent): void => {
    this.isWindowLeft = target === document.activeElement;
    if (this.isWindowLeft) return;
    const item = this.findTypedItem();
    if (item) this.choose(item);
    else this.close();
  };

  /** After a choice the field still has the focus, which otherwise selects its text. */
  private handleInputTap = ({ currentTarget }: MouseEvent): void => {
    // A press on selected text sets the caret after the click.
    if (!this.state.isOpen) setTimeout(() => (currentTarget as HTMLInputElement).select());
    this.open();
  };

  private search = (text: string): void => {
    this.typedText = text === this.getFieldText() ? "" : text;
    const written = this.props.items.filter(isTappable).find((item) => item.text === text);
    if (text === this.getFieldText()) this.setState({ isSearching: false, searchText: "" });
    // A browser that fills in an address opens no list to choose from. A first key does: "1" may become "12".
    else if (written && text.length > 1 && !this.state.isOpen) this.choose(written);
    else this.setState({ isOpen: true, isSearching: true, searchText: text, currentItem: null });
    this.props.onTextChange?.(text);
  };

  // Drawing

  private renderButton(): VNode {
    const text = this.props.buttonText || this.getChoiceText();
    return <SelectButton {...this.props} key="button" text={text} />;
  }

  private renderInput(field: FieldLink | null): VNode {
    const { baseClassName, placeholder, disabled, tabIndex, autoFocus } = this.props;
    const { isSearching, searchText } = this.state;
    return this.createContainerByPrototype(ContainerType.INPUT, {
      key: "input",
      className: `${baseClassName}__input`,
      value: isSearching ? searchText : this.getFieldText(),
      ...{ placeholder, disabled, tabIndex, autoFocus },
      autocomplete: "off",
      aria: {
        role: "combobox",
        "aria-autocomplete": "list",
        ...this.describe(field),
        ...this.getSemantics(),
      },
      // What is typed replaces the choice.
      selectAllRange: true,
      onChange: this.search,
      onFocus: this.handleInputFocus,
      onTouchTap: this.handleInputTap,
      onBlur: this.handleInputBlur,
      onKeyDown: this.handleSearchKey,
      ...this.getComponentTheme("input"),
    });
  }

  private getListProps(): SelectListProps {
    const listing = this.getListing();
    return {
      ...this.props,
      ...listing,
      currentPosition: this.findCurrentItem(listing.entries),
      currentId: `${this.id}-current`,
      onChoose: this.choose,
    };
  }

  private renderPopup(field: FieldLink | null): VNode {
    const description = this.describe(field);
    const { target, portalClassName } = this.props;
    return this.createContainerByPrototype(
      BaseContainerType.PortalComponent,
      { key: "popup", target: document.querySelector(`.${portalClassName}`) },
      <SelectPopup
        {...this.props}
        {...this.getListProps()}
        listId={`${this.id}-list`}
        listRef={this.setList}
        listName={pick(description, ["aria-label", "aria-labelledby"])}
        target={target ?? this.content.current}
        onPressOutside={this.handlePressOutside}
      />,
    );
  }

  private renderContent(field: FieldLink | null): ComponentChildren {
    if (this.isExpanded()) return <SelectList {...this.getListProps()} />;
    const { useSearch, hideButtonIfPortalActive } = this.props;
    const isShown = this.isPopupShown();
    const control = useSearch ? this.renderInput(field) : this.renderButton();
    return [!(isShown && hideButtonIfPortalActive) && control, isShown && this.renderPopup(field)];
  }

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

  /** A select that nobody has named is called by what it shows. */
  private describe(field: FieldLink | null): AriaAttributes {
    const { label, popupTitle, placeholder, tooltip, buttonText, disabled } = this.props;
    const isNamed = field?.labelId || field?.label;
    const shownName = isNamed
      ? undefined
      : popupTitle || placeholder || tooltip || buttonText || this.getChoiceText();
    return { ...describeField(field, label || shownName), "aria-disabled": disabled || undefined };
  }

  /** An empty list has no entry to point to. */
  private getCurrentId(): string | undefined {
    const { entries } = this.getListing();
    return isItem(entries[this.findCurrentItem(entries)]) ? `${this.id}-current` : undefined;
  }

  /** WebKit tells no value of a combobox that is no input, so its name has the choice, too. */
  private nameChoice(name: AriaAttributes): PanelProps["aria"] {
    const { id } = this;
    const choice = this.getChoiceText();
    if (!choice || choice === name["aria-label"]) return name;
    return { ...name, id, "aria-labelledby": `${name["aria-labelledby"] ?? id} ${id}-choice` };
  }

  private getSemantics(): AriaAttributes {
    const isShown = this.isPopupShown();
    return {
      "aria-haspopup": "listbox",
      "aria-expanded": isShown,
      "aria-controls": isShown ? `${this.id}-list` : undefined,
      "aria-activedescendant": isShown ? this.getCurrentId() : undefined,
    };
  }

  private renderRoot = (field: FieldLink | null): VNode => {
    const { baseClassName, style, disabled, useSearch, tabIndex, autoFocus, activeFocusTrap } = this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    const label = this.describe(field);
    const onTouchTap = disabled ? undefined : this.toggle;
    // A screen reader taps what has the role, and not what is drawn in it.
    const semantics: PanelProps = this.isExpanded()
      ? { role: "listbox", aria: { ...label, "aria-activedescendant": this.getCurrentId() } }
      : { role: "combobox", aria: { ...this.nameChoice(label), ...this.getSemantics() }, onTouchTap };
    return (
      <Panel
        className={this.getClassName()}
        {...{ style, activeFocusTrap }}
        autoFocus={autoFocus && !useSearch}
        {...(useSearch ? null : semantics)}
        tabIndex={disabled || useSearch ? -1 : tabIndex}
        hotKeysMap={withSpace(this.getParam(ParamType.selectBoxHotKeys), "select")}
        hotKeysHandlers={this.hotKeysHandlers}
        onBlur={this.handleBlur}
      >
        <div ref={this.content} id={`${this.id}-choice`} className={`${baseClassName}__content`}>
          {this.renderContent(field)}
        </div>
      </Panel>
    );
  };

  override render(): ComponentChildren {
    if (!this.props.visible) return null;
    return <FieldContext.Consumer>{this.renderRoot}</FieldContext.Consumer>;
  }
}
