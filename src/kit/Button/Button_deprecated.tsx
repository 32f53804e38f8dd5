import type { ComponentChildren, CSSProperties } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { PanelProps } from "../Panel/Panel";

export interface ButtonProps
  extends Pick<
    PanelProps,
    | "tabIndex"
    | "autoFocus"
    | "onMouseDown"
    | "onTouchStart"
    | "onContextMenu"
    | "tooltip"
    | "tooltipPlace"
    | "tooltipOnClick"
    | "tooltipClassName"
    | "imageKey"
    | "aria"
  > {
  contentClassName?: string;
  disable?: boolean;
  /** No button to assistive technology: a control around or inside it speaks in its place. */
  silent?: boolean;
  style?: CSSProperties;
  onTouchTap?: (event?: Event) => void;
  onTouchTapDisabled?: (event?: Event) => void;
}

/** A panel that is tapped, also by a key, and can be switched off. All buttons of the kit are drawn on it. */
export class Button_deprecated extends BaseComponent<ButtonProps> {
  private click = (event?: Event): void => {
    const { disable, onTouchTap, onTouchTapDisabled } = this.props;
    (disable ? onTouchTapDisabled : onTouchTap)?.(event);
  };

  override render(): ComponentChildren {
    const { className, contentClassName, disable, silent, onTouchTapDisabled, children, ...props } =
      this.props;
    const { tabIndex = -1 } = props;
    return this.createContainerByPrototype(
      BaseContainerType.Panel,
      {
        ...props,
        className: classNames("button", className, disable && "disable"),
        tabIndex: disable ? -1 : tabIndex,
        role: silent ? undefined : "button",
        aria: { "aria-disabled": disable || undefined, ...props.aria },
        onTouchTap: this.click,
        onMouseDown: disable ? undefined : props.onMouseDown,
        onTouchStart: disable ? undefined : props.onTouchStart,
      },
      <div className={contentClassName ?? "button-content"}>{children}</div>,
    );
  }
}
