/*
 * Draws a list of filters and keeps no values itself: what is set, selected or collapsed comes in
 * through props, and each touch goes out through a callback. For each element renderFilterBlock
 * chooses between a lone search input and a titled block that can be closed. The body of such a
 * block is a range, with two inputs and a slider, or a row of toggles. The protected methods are
 * the points where a subclass can replace one decision or one part without touching the rest.
 */
import type { ComponentChildren, VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import * as FilterElementType from "#registry/codes/FilterElementType";
import { parseFloat as readNumber } from "#services/helper/values";
import type { TextInputProps } from "../Input/Input";
import type { TabItem } from "../TabButtonsRow/TabButtonsRow";
import "./FiltersToggledContainer.css";

interface Range {
  min: number | string;
  max: number | string;
}

/** One toggle of an element with `isArray`. */
export interface FilterSubElement {
  id: string;
  value?: unknown;
  label?: string;
}

export interface FilterElement {
  id: string;
  /** "text" is a search field and "range" a range; all else are toggles. */
  elementType: string;
  /** A text, a `Range`, or what the owner's `isSelected` understands. */
  value?: unknown;
  /** The value without a filter; for a range also the bounds. */
  defaultValue?: unknown;
  title?: string;
  /** Names the title's text in place of the id. */
  filterType?: string;
  /** The choices: sub-elements with `isArray`, otherwise plain values or records of one key. */
  items?: unknown[];
  isArray?: boolean;
  /** The title's text of an element with `isArray`. */
  textKey?: string;
}

/** "min" or "max" in a range, the element's id in a search field. */
type InputKey = string;

/**
 * What the owner's callbacks judge a single toggle by: its item, the element it belongs to, and
 * that element's current value.
 */
interface Choice {
  item: unknown;
  element: FilterElement;
  value: unknown;
}

/** What an input has to do with: the end of a range, or the whole value of a search field. */
function pickValue(value: unknown, key: InputKey): string | number | undefined {
  // An object is read by key: { min: "", max: "1,5" } with "max" gives "1,5". A plain value is
  // returned whatever the key is. Null, and anything that is neither text nor number, comes out as
  // undefined.
  const picked = typeof value === "object" && value ? (value as Record<string, unknown>)[key] : value;
  return typeof picked === "string" || typeof picked === "number" ? picked : undefined;
}

/** The ends of a range may be texts, as they were typed or sent; the slider reckons with numbers. */
function readEnd(end: Range["min"]): number {
  if (typeof end === "number") return end;
  // The empty text, as a cleared input leaves it, becomes 0 before readNumber gets to see it.
  return end === "" ? 0 : readNumber(end);
}

/** The owner holds all values, and hears of every touch. */
interface FiltersToggledContainerProps {
  structuredElements?: FilterElement[];
  /**
   * By element id; a block without an entry stands open.
   */
  filterBlocksCollapsed?: Record<string, boolean>;
  onShowToggledBlock?: (id: string) => void;

  // Toggles
  listType?: string;
  existItems?: object;
  /** By element; handed to `isSelected`. */
  toggleItems?: Record<string, unknown>;
  /**
   * Supplies the toggles of an element without `isArray`. Its result replaces `items` altogether.
   */
  getElementItems?: (list: { element: FilterElement; listType: string; existItems: object }) => unknown[];
  /**
   * Asked for toggles, sub-elements and the slider. Inputs don't go through it but through
   * `getInputValue`, so an owner that overrides one usually has to keep the other in step.
   */
  getElementValue?: (element: FilterElement | FilterSubElement) => unknown;
  getTextItem?(choice: Choice): string | null;
  /**
   * `elementItems` is the element's entry in `toggleItems`. Sub-elements of an `isArray` element
   * never come here; they are selected when their value is truthy.
   */
  isSelected?(choice: Choice & { elementItems: unknown }): boolean;
  renderToggleItemText?: (choice: {
    item: unknown;
    element: FilterElement;
    text: ComponentChildren;
  }) => ComponentChildren;
  getElementLabelText?: (element: FilterSubElement) => string;
  /**
   * Gives the value that a sub-element's toggle stands for, not whether it is selected.
   */
  getGroupedBlockElementValue?: (element: FilterSubElement) => unknown;
  onChangeValue?(element: FilterElement, value: unknown): void;

  // Inputs
  getInputValue?: (inputKey: InputKey, element: FilterElement) => string;
  getInputPlaceholder?: (element: FilterElement, inputKey: InputKey) => string;
  /**
   * Decides whether an input is marked as selected; without it the value is compared with the
   * element's default.
   */
  isInputSelected?: (inputKey: InputKey, value: unknown, element: FilterElement) => boolean;
  inputValueFormatForShow?: (element: FilterElement, value: string) => ComponentChildren;
  /** Moves of a range's handles come without an input's key. */
  onInputChange?: (
    inputKey: InputKey | null,
    element: FilterElement,
    value: unknown,
    options: { inputInFocus: boolean },
  ) => void;
  onInputFocus?: (inputKey: InputKey, element: FilterElement, event: FocusEvent) => void;
  onInputBlur?: (inputKey: InputKey, element: FilterElement, event: FocusEvent) => void;
  onInputTouchTapIcon?: (id: string) => void;
  /** The positions of the handles, in steps from the range's minimum. */
  onAfterChangeSliderValue?: (element: FilterElement, positions: number[]) => void;
}

/** The filters of a list, one below the other: search fields, and blocks of toggles or ranges that can be closed. */
export class FiltersToggledContainer extends BaseContainer<FiltersToggledContainerProps> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.FILTERS_TOGGLED_CONTAINER,
    baseClassName: "FiltersToggledContainer",
    className: "",
    variant: "default",
    color: "dark",
  };

  private getValue(element: FilterElement | FilterSubElement): unknown {
    const { getElementValue } = this.props;
    // The owner's getter has the last word: if it returns undefined, the element's own value is
    // not used instead.
    return getElementValue ? getElementValue(element) : element.value;
  }

  private isCollapsed({ id }: FilterElement): boolean {
    return Boolean(this.props.filterBlocksCollapsed?.[id]);
  }

  // Head of a block

  protected getTitleText({ title, isArray, textKey = "", filterType, id }: FilterElement): string {
    // An explicit title wins, then the `textKey` of an array element, and only then a text found
    // by `filterType` or id.
    if (title) return title;
    if (isArray) return this.getLocalizedText(textKey);
    const stem = filterType || id;
    const ownKey = `${stem}-toggled-title`;
    const ownText = this.getLocalizedText(ownKey);
    // A lookup that gives back the key itself counts as missing. For the id "price",
    // "price-toggled-title" is tried first, and if that comes back unchanged the text named
    // "price" is taken.
    return ownText === ownKey ? this.getLocalizedText(stem) : ownText;
  }

  protected renderTopFilterBlock(element: FilterElement): VNode {
    return (
      <div className={`${this.props.baseClassName}__filter_block__top_row`}>
        {this.renderTitle(element)}
        {this.renderTopFilterAction(element)}
      </div>
    );
  }

  protected renderTitle(element: FilterElement): VNode {
    const title = `${this.props.baseClassName}__filter_block__title`;
    return (
      <div className={title}>
        <div className={`${title}_text`}>{this.getTitleText(element)}</div>
      </div>
    );
  }

  protected renderTopFilterAction(element: FilterElement): VNode {
    const { baseClassName, onShowToggledBlock } = this.props;
    return (
      <div className={`${baseClassName}__filter_block__top_action`}>
        {this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
          className: classNames(`${baseClassName}__show_filter`, this.isCollapsed(element) && "open_list"),
          iconClassName: `${baseClassName}__show_filter__icon`,
          useText: false,
          useIcon: true,
          icon: "chevron_down",
          label: this.getTitleText(element),
          tabIndex: 0,
          // Only reports the id. The block closes or opens when the owner passes a changed
          // `filterBlocksCollapsed`.
          onTouchTap: () => onShowToggledBlock?.(element.id),
          ...this.getComponentTheme("show_filter"),
        })}
      </div>
    );
  }

  // Toggles

  private createSubElementToggle = (subElement: FilterSubElement): TabItem => {
    const { getGroupedBlockElementValue, getElementLabelText } = this.props;
    // The toggle's `value` is what a tap reports, while `selected` comes from getValue. The
    // owner's `getElementValue` therefore has to cope with sub-elements as well as with whole
    // elements.
    return {
      key: subElement.id,
      value: getGroupedBlockElementValue ? getGroupedBlockElementValue(subElement) : subElement.value,
      text: getElementLabelText ? getElementLabelText(subElement) : subElement.label,
      selected: Boolean(this.getValue(subElement)),
    };
  };

  private createToggle(element: FilterElement, item: unknown): TabItem {
    const { getTextItem, isSelected, toggleItems, renderToggleItemText } = this.props;
    const choice = { item, element, value: this.getValue(element) };
    // A record is keyed by its first property name, so { stud: 1 } gives "stud", while a plain
    // "omaha" is its own key. Items of one element have to differ in these keys. A null text from
    // the owner is turned into undefined, the form in which a toggle has no text.
    return {
      key: typeof item === "object" && item ? Object.keys(item)[0] : (item as string),
      value: item,
      text: getTextItem?.(choice) ?? undefined,
      selected: isSelected?.({ ...choice, elementItems: toggleItems?.[element.id] }),
      renderText: renderToggleItemText && ((_, { text }) => renderToggleItemText({ item, element, text })),
    };
  }

  private createToggles(element: FilterElement): TabItem[] {
    const { getElementItems, listType = "", existItems = {} } = this.props;
    const { items = [], isArray } = element;
    // An array element brings its own toggles, so `getElementItems`, `getTextItem` and
    // `isSelected` are not asked about it.
    if (isArray) return (items as FilterSubElement[]).map(this.createSubElementToggle);
    const choices = getElementItems ? getElementItems({ element, listType, existItems }) : items;
    return choices.map((item) => this.createToggle(element, item));
  }

  protected getRenderCount(): number {
    return 100;
  }

  protected renderTabButtons(element: FilterElement): VNode {
    const { baseClassName, onChangeValue } = this.props;
    const look = {
      useText: true,
      useIcon: false,
      className: `${baseClassName}__tab_button`,
      blockId: element.id,
    };
    // Looked up once and shared by the toggles of the row. Look and theme are spread after a
    // toggle's own fields, so they win over a field of the same name.
    const componentTheme = this.getComponentTheme("button");
    return this.createContainerByPrototype(ContainerType.TAB_BUTTONS_ROW, {
      className: `${baseClassName}__tab_buttons_row ${element.id}`,
      items: this.createToggles(element).map((item) => ({ ...item, ...look, componentTheme })),
      toggleButtons: true,
      renderCount: this.getRenderCount(),
      minRenderCount: 7,
      // Passes the whole item on: a tap on the toggle of { stud: 1 } reports that record, not its
      // key "stud".
      onButtonClick: (value: unknown) => onChangeValue?.(element, value),
      ...this.getComponentTheme("tabs"),
    });
  }

  // Inputs

  private getInputValue(key: InputKey, element: FilterElement): string | number | undefined {
    const { getInputValue } = this.props;
    // In a search field the key is the element's id and the value a plain text, so pickValue
    // returns the text itself; in a range it picks the end named by the key.
    return getInputValue ? getInputValue(key, element) : pickValue(element.value, key);
  }

  private isInputChanged(key: InputKey, value: unknown, element: FilterElement): boolean {
    const { isInputSelected } = this.props;
    if (isInputSelected) return isInputSelected(key, value, element);
    // The comparison is strict: the text "0" and the number 0 count as different. An owner without
    // `isInputSelected` has to keep value and default in the same form, or an untouched input is
    // marked as selected.
    return pickValue(element.defaultValue, key) !== value;
  }

  protected renderInput(key: InputKey, element: FilterElement, props?: TextInputProps): VNode {
    const { baseClassName, getInputPlaceholder, inputValueFormatForShow } = this.props;
    const { onInputChange, onInputFocus, onInputBlur } = this.props;
    const value = this.getInputValue(key, element);
    // The order of the spreads matters: the extras of a search field override the common settings,
    // the caller's props override both, and the theme comes last.
    return this.createContainerByPrototype(ContainerType.INPUT, {
      className: classNames(
        `${baseClassName}__input`,
        key,
        this.isInputChanged(key, value, element) && "selected",
      ),
      value,
      selectAllRange: true,
      tabIndex: 0,
      placeholder: getInputPlaceholder?.(element, key) ?? "",
      valueFormatForShow:
        inputValueFormatForShow && ((text: string) => inputValueFormatForShow(element, text)),
      // The text goes out as typed, without being read as a number. Typing 2 into the lower end of
      // "price" reports "min", the element and "2".
      onChange: (text: string) => onInputChange?.(key, element, text, { inputInFocus: true }),
      onFocus: (event) => onInputFocus?.(key, element, event),
      onBlur: (event) => onInputBlur?.(key, element, event),
      ...this.getOtherInputPropsByElement(element),
      ...props,
      ...this.getComponentTheme("inputs"),
    });
  }

  protected getOtherInputPropsByElement(element: FilterElement): TextInputProps {
    return this.isTextElementType(element) ? this.getInputElementTypeTextProps(element) : {};
  }

  protected getInputElementTypeTextProps(element: FilterElement): TextInputProps {
    // The key of a search field is its id, so the clear button's flag looks at the whole value and
    // is off for an empty text.
    return {
      withIcon: true,
      icon: "search",
      onTouchTapIcon: () => this.props.onInputTouchTapIcon?.(element.id),
      useClearButton: true,
      useClearButtonWithValue: Boolean(this.getInputValue(element.id, element)),
    };
  }

  protected renderSimpleFilterBlock(element: FilterElement): VNode {
    // The element's id serves as input key here, which is how the owner tells a search field from
    // the "min" and "max" of a range. It also becomes a class name of the input.
    return (
      <div className={`${this.props.baseClassName}__input_wrapper simple_filter_block ${element.id}`}>
        {this.renderInput(element.id, element)}
      </div>
    );
  }

  // Range

  protected getSliderStep(_element: FilterElement): number {
    // The same for each range here; the element is passed so that a subclass can choose by it.
    return 1;
  }

  protected renderSlider(element: FilterElement): VNode {
    const { baseClassName, onInputChange, onAfterChangeSliderValue } = this.props;
    // The bounds come from the default, so a range element must have a `defaultValue`; reading
    // `min` from undefined would throw. The current value may be missing, and the handles then
    // stand at the bounds.
    const { min, max } = element.defaultValue as Range;
    const current = (this.getValue(element) ?? element.defaultValue) as Range;
    return this.createContainerByPrototype(ContainerType.SLIDER, {
      className: `${baseClassName}__slider`,
      min: readEnd(min),
      max: readEnd(max),
      value: [current.min, current.max].map(readEnd),
      label: this.getTitleText(element),
      step: this.getSliderStep(element),
      minDistance: 1,
      useMaxPosIfValueEqualMin: true,
      tabIndex: 0,
      // Both ends arrive together as a list, under the key null. The owner thus has to tell this
      // call from typing, which names one end and brings a single text.
      onChange: (range) => onInputChange?.(null, element, range, { inputInFocus: true }),
      // A single position is wrapped and a list stays as it is: 3 becomes [3], and [0, 3] remains
      // [0, 3]. The owner can count on a list either way.
      onAfterChange: (positions) => onAfterChangeSliderValue?.(element, [positions].flat()),
      // A tap beside the handles changes nothing.
      onSliderClick: () => undefined,
      ...this.getComponentTheme("slider"),
    });
  }

  protected renderSplitInputs(): VNode {
    const split = `${this.props.baseClassName}__split`;
    return (
      <div className={split}>
        <div className={`${split}__icon`}>
          <div className={`${split}__icon_content`} />
        </div>
      </div>
    );
  }

  protected renderRange(element: FilterElement): VNode {
    const { baseClassName } = this.props;
    const renderEnd = (key: keyof Range) => {
      // The inputs show no label of their own, so each is named by title and end together. A title
      // "Price" and an end "Minimum" give "Price: Minimum".
      const end = this.getLocalizedText(key === "min" ? "slider-minimum" : "slider-maximum");
      const props = { label: `${this.getTitleText(element)}: ${end}`, inputMode: "decimal" };
      return (
        <div className={`${baseClassName}__input_wrapper ${key}`}>
          {this.renderInput(key, element, props)}
        </div>
      );
    };
    return (
      <div className={`${baseClassName}__range`}>
        <div className={`${baseClassName}__range_block inputs`}>
          {renderEnd("min")}
          {this.renderSplitInputs()}
          {renderEnd("max")}
        </div>
        <div className={`${baseClassName}__range_block slider`}>
          <div className={`${baseClassName}__slider_wrapper`}>{this.renderSlider(element)}</div>
        </div>
      </div>
    );
  }

  // Blocks

  protected getElements(): FilterElement[] {
    // The one place where render gets its elements, so a subclass that adds or leaves out some
    // need override nothing else.
    return this.props.structuredElements ?? [];
  }

  protected isTextElementType({ elementType }: FilterElement): boolean {
    return elementType === FilterElementType.TEXT;
  }

  /**
   * The exact opposite of allowToggledFilterBlock, which gives each element one form. A subclass
   * that changes one of the two has to look at the other, or an element is drawn twice or not at
   * all.
   */
  protected allowSimpleFilterBlock(element: FilterElement): boolean {
    return this.isTextElementType(element);
  }

  protected allowToggledFilterBlock(element: FilterElement): boolean {
    return !this.isTextElementType(element);
  }

  protected allowRange({ elementType }: FilterElement): boolean {
    return elementType === FilterElementType.RANGE;
  }

  protected allowTabButtons({ elementType }: FilterElement): boolean {
    // Any type other than a range lands here, so an unfamiliar type inside a titled block is drawn
    // as toggles. It has to stay the counterpart of allowRange.
    return elementType !== FilterElementType.RANGE;
  }

  protected renderBottomFilterBlock(element: FilterElement): VNode {
    // Of the two bodies the one that is not allowed is false, which Preact draws as nothing.
    return (
      <div className={`${this.props.baseClassName}__filter_block__bottom_row`}>
        {this.createContainerByPrototype(
          ContainerType.TOGGLED_CONTENT,
          {
            hideVisibleBlock: true,
            propsCollapsed: this.isCollapsed(element),
            ...this.getComponentTheme("toggle_component"),
          },
          [
            this.allowRange(element) && this.renderRange(element),
            this.allowTabButtons(element) && this.renderTabButtons(element),
          ],
        )}
      </div>
    );
  }

  protected renderFilterBlock(element: FilterElement): VNode {
    const { baseClassName } = this.props;
    // Keyed by id, so Preact keeps a block's nodes when the list is reordered. Ids have to be
    // unique within the list, and as they also become class names they should hold no spaces.
    return (
      <div key={element.id} className={`${baseClassName}__filter_block ${element.id}`}>
        <div className={`${baseClassName}__filter_block_content`}>
          {this.allowSimpleFilterBlock(element) && this.renderSimpleFilterBlock(element)}
          {this.allowToggledFilterBlock(element) && [
            this.renderTopFilterBlock(element),
            this.renderBottomFilterBlock(element),
          ]}
        </div>
      </div>
    );
  }

  override render(): VNode {
    const { baseClassName } = this.props;
    return (
      <div className={rootClassNames(this.props)}>
        <div className={`${baseClassName}__content`}>
          <div className={`${baseClassName}__filters_block`}>
            {this.getElements().map((element) => this.renderFilterBlock(element))}
          </div>
        </div>
      </div>
    );
  }
}
