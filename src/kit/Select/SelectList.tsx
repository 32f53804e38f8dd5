/*
 * Draws the entries of a select as options, either flat or in columns of groups, and keeps the
 * current one in view. The select works out the listing and the current position and passes them
 * down; a tap goes back to it through `onChoose`. The list has no state of its own, so selection
 * and keyboard position change through new props. The same code serves the popup and the list that
 * stands in the page.
 */
import type { ComponentChildren, VNode } from "preact";
import { Component } from "#framework/view/Component";
import { classNames } from "#framework/view/classNames";
import type { AnyView } from "#framework/view/components";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import {
  isItem,
  isTappable,
  type Listing,
  type SelectEntry,
  type SelectItem,
  type ShownGroup,
} from "../logic/select";

export interface SelectItemLook {
  multiSelect?: boolean;
  /** A check mark, or a radio mark, at every item without an icon… */
  useCheckbox?: boolean;
  /** …and also at those with one. */
  useCheckboxWithIcon?: boolean;
  useTooltip?: boolean;
}

/**
 * `currentPosition` is an index into `entries`, even when `groups` are drawn; -1 matches nothing,
 * so no entry is then current.
 */
export interface SelectListProps extends SelectItemLook, Listing {
  /** Where the keyboard stands, and the id by which the select refers to that entry. */
  currentPosition: number;
  currentId: string;
  onChoose: (item: SelectItem) => void;
}

/** The choices of a select. */
export class SelectList extends Component<SelectListProps> {
  /** A popup gets its height only now. */
  override onComponentMounted(): void {
    // An expanded list is part of the page, and scrolling to its current entry on mounting could
    // move the whole page.
    if (this.props.variant !== "expanded") queueMicrotask(() => this.scrollToCurrent());
  }

  /**
   * Other updates leave the scroll position alone, so a list that the user has scrolled doesn't
   * jump back, for instance when a mark changes.
   */
  override componentDidUpdate({ currentPosition }: SelectListProps): void {
    if (this.props.currentPosition !== currentPosition) this.scrollToCurrent();
  }

  /**
   * The id sits on the current entry's element, so this has to run after drawing. Without such an
   * element nothing happens, and "nearest" doesn't move an entry that is already in full view.
   */
  private scrollToCurrent(): void {
    document.getElementById(this.props.currentId)?.scrollIntoView({ block: "nearest" });
  }

  private renderMark({ selected, useIcon, useCheckbox }: SelectItem): ComponentChildren {
    const { baseClassName, multiSelect, useCheckboxWithIcon } = this.props;
    // The item's own `useCheckbox` goes first, even when it is false; the list's setting counts if
    // the item has none. An item with `useCheckbox: true` and an icon still gets no mark unless
    // `useCheckboxWithIcon` is set.
    if (!(useCheckbox ?? this.props.useCheckbox) || (useIcon && !useCheckboxWithIcon)) return null;
    return this.createContainerByPrototype(ContainerType.CHECKBOX, {
      className: `${baseClassName}__popup_item_checkbox`,
      variant: multiSelect ? "checkbox" : "radio",
      checked: selected,
      silent: true,
      ...this.getComponentTheme(multiSelect ? "checkbox" : "radio"),
    });
  }

  private renderIcon({ useIcon, icon, iconClassName }: SelectItem): ComponentChildren {
    if (!useIcon) return null;
    return this.createContainerByPrototype(ContainerType.ICON, {
      className: classNames(`${this.props.baseClassName}__popup_item_icon`, iconClassName),
      value: icon,
      ...this.getComponentTheme("icons"),
    });
  }

  private renderImage({ useImage, imageUrl, imageClassName }: SelectItem): ComponentChildren {
    if (!useImage) return null;
    return this.createContainerByPrototype(ContainerType.IMAGE_LOADER_COMPONENT, {
      className: classNames(`${this.props.baseClassName}__popup_item_image`, imageClassName),
      src: imageUrl,
      ...this.getComponentTheme("image"),
    });
  }

  private renderText({ useText = true, text, className }: SelectItem): ComponentChildren {
    if (!useText) return null;
    return (
      <span className={classNames(`${this.props.baseClassName}__popup_item_text`, className)}>{text}</span>
    );
  }

  /**
   * `position` ends up as a class name: "parent" for the head of a group, "child" for its members,
   * empty in a flat list. An entry that isn't an item is returned as it is, without a role, an id
   * or a tap.
   */
  private renderEntry = (entry: SelectEntry, position = "", isFirstChild = false): ComponentChildren => {
    if (!isItem(entry)) return entry;
    const { baseClassName, useTooltip, entries, currentPosition, currentId, onChoose } = this.props;
    const { key, text, useText, selected, disabled, isEmpty } = entry;
    // Compared by identity, so the objects in `groups` must be the very ones in `entries`; a copy
    // would never be marked as current.
    const isCurrent = entry === entries[currentPosition];
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        key={key}
        className={classNames(
          `${baseClassName}__popup_item`,
          position,
          selected && "isSelect",
          disabled && "disabled",
          isEmpty && "empty",
          isCurrent && "current",
        )}
        role="option"
        aria={{
          id: isCurrent ? currentId : undefined,
          "aria-label": useText === false ? text : undefined,
          "aria-selected": Boolean(selected),
          "aria-disabled": !isTappable(entry),
        }}
        tooltip={useTooltip ? text : undefined}
        onTouchTap={isTappable(entry) ? () => onChoose(entry) : undefined}
      >
        {position === "child" && (
          <div className={classNames(`${baseClassName}__popup_unifying_line`, isFirstChild && "first")} />
        )}
        {!isEmpty && this.renderMark(entry)}
        {this.renderIcon(entry)}
        {this.renderImage(entry)}
        {this.renderText(entry)}
      </Panel>
    );
  };

  /**
   * The group is an entry itself: its head is drawn like any other item and can be chosen if it is
   * tappable.
   */
  private renderGroup = (group: ShownGroup): VNode => (
    <div key={`${group.key}_popup_group`} className={`${this.props.baseClassName}__popup_group`}>
      {this.renderEntry(group, "parent")}
      {group.items.map((item, index) => this.renderEntry(item, "child", index === 0))}
    </div>
  );

  /** A page around the widgets may lay out the columns of groups by a component of its own. */
  private renderGroups(groups: NonNullable<Listing["groups"]>): VNode {
    const className = `${this.props.baseClassName}__columns_component`;
    // Each element makes one column, whether it is a single group or an array of groups stacked in
    // it: `[[a, b], c]` gives two columns, the first with a above b.
    const items = groups.map((entry) =>
      Array.isArray(entry) ? entry.map(this.renderGroup) : this.renderGroup(entry),
    );
    if (this.getParam<unknown>(ContainerType.COLUMNS_COMPONENT)) {
      const props = { className, columnCount: groups.length, items };
      return this.createContainerByPrototype<AnyView>(ContainerType.COLUMNS_COMPONENT, props);
    }
    return (
      <div className={className}>
        {items.map((column, index) => (
          <div key={index}>{column}</div>
        ))}
      </div>
    );
  }

  override renderView(): ComponentChildren {
    const { groups, entries } = this.props;
    // The arrow function passes the entry alone; handing `renderEntry` straight to `map` would put
    // the index in `position`.
    return groups ? this.renderGroups(groups) : entries.map((entry) => this.renderEntry(entry));
  }
}
