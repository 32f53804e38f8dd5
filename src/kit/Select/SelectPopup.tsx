import type { AriaAttributes, VNode } from "preact";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { PlacementOptions } from "../logic/placement";
import { countColumns, isItem, type ListOptions } from "../logic/select";
import { SelectList, type SelectListProps } from "./SelectList";

export interface SelectPopupProps extends Omit<PlacementOptions, "useTargetWidth" | "linesUp"> {
  target?: "screen" | Element | null;
  popupTitle?: string;
  popupClassName?: string;
  popupVariant?: string;
  popupColor?: string;
  /** Counts for a list of one column. */
  popupUseTargetWidth?: boolean;
  useScroll?: boolean;
  /** -1 for one column, whatever its length. */
  maxColumnItems?: number;
  /** 0 to follow the number of items. */
  numberOfColumns?: number;
}

interface OwnProps extends SelectPopupProps, SelectListProps, ListOptions {
  listId: string;
  listRef: (list: HTMLElement | null) => void;
  listName: AriaAttributes;
  useSearch?: boolean;
  useIcon?: boolean;
  useImage?: boolean;
  useArrow?: boolean;
  onPressOutside: (event: Event) => void;
}

/** In pixels; a narrower one breaks most names. */
const COLUMN_WIDTH = 130;

/** The focus stays in the select while the list is pressed, and with it the keys and the search. */
const keepFocus = { onMouseDown: (event: Event) => event.preventDefault() };

/** The list of a select, beside it or in the middle of the screen. */
export class SelectPopup extends Component<OwnProps> {
  /** Columns that don't all fit beside each other would be read up and down: a single one is better then. */
  private countColumns(): number {
    const { items, numberOfColumns = 0, maxColumnItems = -1 } = this.props;
    const count = countColumns(items.length, numberOfColumns, maxColumnItems);
    return count * COLUMN_WIDTH > window.innerWidth ? 1 : count;
  }

  private getClassName(): string {
    const { baseClassName, variant, color, popupVariant, popupColor, popupClassName } = this.props;
    const { items, useIcon, useImage, useArrow, useCheckbox, useGroupingItems } = this.props;
    const base = `${baseClassName}__popup`;
    const useText = items.some((entry) => isItem(entry) && entry.useText !== false) && "_use_text";
    return classNames(
      base,
      `${base}_v_${popupVariant ?? variant}`,
      `${base}_c_${popupColor ?? color}`,
      // Stylesheets know the popup by this word, too, whether or not there are icons.
      `${base}${useText || ""}_use_icon`,
      `columns-${this.countColumns()}`,
      popupClassName,
      useText && base + useText,
      useIcon && `${base}_use_icon`,
      useImage && `${base}_use_image`,
      useArrow && `${base}_use_arrow`,
      useCheckbox && `${base}_use_checkbox`,
      useGroupingItems && "useGroupingItems",
    );
  }

  private renderItems(): VNode {
    const { baseClassName, useScroll, multiSelect, listId, listRef, listName, onPressOutside } = this.props;
    const columnCount = this.countColumns();
    const list = (
      <div
        id={listId}
        ref={listRef}
        className={`${baseClassName}__popup_list`}
        style={columnCount > 1 ? { columnCount } : undefined}
        role="listbox"
        {...listName}
        aria-multiselectable={multiSelect}
      >
        <SelectList {...this.props} />
      </div>
    );
    return this.createContainerByPrototype(
      BaseContainerType.Panel,
      { className: `${baseClassName}__popup_items`, onClickOutside: onPressOutside },
      useScroll ? this.createContainerByPrototype(BaseContainerType.ScrollPanel, {}, list) : list,
    );
  }

  override renderView(): VNode {
    const { baseClassName, popupTitle, popupUseTargetWidth, useSearch, target } = this.props;
    const { place, targetAnchor, anchor, targetAnchorOther, anchorOther, switchPlace } = this.props;
    const { scaleWidth, allowFitInWindow, allowChangeHeight } = this.props;
    const Popup = this.getPrototypeComponent(BaseContainerType.PopupComponent);
    return (
      <Popup
        className={this.getClassName()}
        overlayClassName={`${baseClassName}__popup_overlay`}
        useTargetWidth={popupUseTargetWidth && this.countColumns() === 1}
        // A list that moves over its field would hide what is typed.
        allowFitInWindow={allowFitInWindow && !useSearch}
        {...{ target, place, targetAnchor, anchor, targetAnchorOther, anchorOther, switchPlace }}
        {...{ scaleWidth, allowChangeHeight }}
        linesUp
      >
        <div className={`${baseClassName}__popup_content`} {...keepFocus}>
          {popupTitle && (
            <div className={`${baseClassName}__popup__title`}>
              <div className={`${baseClassName}__popup__title__text`}>{popupTitle}</div>
            </div>
          )}
          {this.renderItems()}
        </div>
      </Popup>
    );
  }
}
