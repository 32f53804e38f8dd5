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
  imageKey?: string;
  tooltip?: ComponentChildren;
  onTouchTap?: (event: Event) => void;
}

/** An entry of the older menus. */
export class MenuItem_deprecated extends BaseComponent<MenuItemProps> {
  override render(): ComponentChildren {
    const { className, children, select, allowToggle, disable, ico, value, onTouchTap } = this.props;
    const { style, imageKey, tooltip } = this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel
        className={classNames("menu-item", className, disable && "disable", select && "select")}
        role="button"
        aria={{ "aria-disabled": disable || undefined, "aria-pressed": select || undefined }}
        {...{ style, imageKey, tooltip }}
        onTouchTap={disable || (select && !allowToggle) ? undefined : onTouchTap}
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
