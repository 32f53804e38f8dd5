/*
 * Draws a menu entry as a panel with the role of a button, holding the children, an optional icon
 * and an optional value. Its look, its state for assistive technology and its response to taps all
 * follow from the same two props, select and disable.
 */
import type { ComponentChildren, CSSProperties } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import "./MenuItem.css";

interface MenuItemProps {
  select?: boolean;
  /** A selected item can be tapped, too. */
  allowToggle?: boolean;
  disable?: boolean;
  ico?: boolean;
  value?: ComponentChildren;
  style?: CSSProperties;
  /** With it, the item can be reached and tapped by the keyboard. */
  tabIndex?: number;
  imageKey?: string;
  tooltip?: ComponentChildren;
  onTouchTap?: (event?: Event) => void;
}

/** An entry of the older menus. */
export class MenuItem_deprecated extends BaseComponent<MenuItemProps> {
  /**
   * Stands between the panel and the owner, since the panel gets this handler even when the item
   * is disabled. A selected item swallows the tap unless allowToggle is set; a disabled one does
   * so in any case.
   */
  private tap = (event?: Event): void => {
    const { select, allowToggle, disable, onTouchTap } = this.props;
    if (!disable && (!select || allowToggle)) onTouchTap?.(event);
  };

  /**
   * A value of 0 is drawn, though it is falsy; empty text or null leaves its element out. The aria
   * states become undefined rather than false, so they are set only while they apply.
   */
  override render(): ComponentChildren {
    const { className, children, select, disable, ico, value, style, tabIndex, imageKey, tooltip } =
      this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        className={classNames("menu-item", className, disable && "disable", select && "select")}
        role="button"
        aria={{ "aria-disabled": disable || undefined, "aria-pressed": select || undefined }}
        {...{ style, tabIndex, imageKey, tooltip }}
        onTouchTap={this.tap}
      >
        <div className="menu-item-content no-show-css-test">
          {children}
          {ico && <div className="menu-item-ico" />}
          {(value || value === 0) && <div className="menu-item-value">{value}</div>}
        </div>
      </Panel>
    );
  }
}
