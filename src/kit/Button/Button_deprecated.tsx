import type { ComponentChildren, CSSProperties } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import { findNode } from "#framework/viewUtils";
import * as BaseContainerType from "#registry/BaseContainerType";
import { sayStatus, withdrawStatus } from "../base/sayStatus";
import type { PanelProps } from "../Panel/Panel";
import "./Button.css";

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
  /**
   * What it has sent is on its way: it shows so in its own colours, says it, and can't be tapped. One that nobody has
   * pressed waits silently.
   */
  isWorking?: boolean | "silently";
  /** No button to assistive technology: a control around or inside it speaks in its place. */
  silent?: boolean;
  style?: CSSProperties;
  onTouchTap?: (event?: Event) => void;
  onTouchTapDisabled?: (event?: Event) => void;
}

/** A panel that is tapped, also by a key, and can be switched off. All buttons of the kit are drawn on it. */
export class Button_deprecated extends BaseComponent<ButtonProps> {
  private progress = "";

  override onComponentMounted(): void {
    if (this.props.isWorking === true) this.sayProgress();
  }

  override componentDidUpdate({ isWorking: wasWorking }: ButtonProps): void {
    const { isWorking } = this.props;
    if (isWorking === wasWorking) return;
    if (wasWorking) withdrawStatus(this.progress);
    if (isWorking === true) this.sayProgress();
  }

  override onComponentUnmounting(): void {
    if (this.props.isWorking) withdrawStatus(this.progress);
  }

  private sayProgress(): void {
    const element = findNode(this);
    const name = this.props.aria?.["aria-label"] || element?.textContent;
    this.progress = this.getLocalizedText("common-in-progress", { 0: name });
    sayStatus(this.progress);
  }

  private click = (event?: Event): void => {
    const { disable, isWorking, onTouchTap, onTouchTapDisabled } = this.props;
    (disable || isWorking ? onTouchTapDisabled : onTouchTap)?.(event);
  };

  override render(): ComponentChildren {
    const { className, contentClassName, disable, isWorking, silent, ...others } = this.props;
    const { onTouchTapDisabled, children, ...props } = others;
    const { tabIndex = -1 } = props;
    const isResting = Boolean(disable || isWorking);
    return this.createContainerByPrototype(
      BaseContainerType.Panel,
      {
        ...props,
        className: classNames("button", className, isWorking ? "button-working" : disable && "disable"),
        // It keeps the focus for when it is done.
        tabIndex: disable && !isWorking ? -1 : tabIndex,
        role: silent ? undefined : "button",
        aria: { "aria-disabled": isResting || undefined, ...props.aria },
        onTouchTap: this.click,
        onMouseDown: isResting ? undefined : props.onMouseDown,
        onTouchStart: isResting ? undefined : props.onTouchStart,
      },
      <div className={contentClassName ?? "button-content"}>{children}</div>,
    );
  }
}
