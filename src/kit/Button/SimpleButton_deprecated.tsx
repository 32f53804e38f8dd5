/*
 * Draws the shared button with class names of its own and hands its state and tap handlers on.
 * Which of the two handlers a tap calls is decided there, by whether the button is disabled or
 * working.
 */
import type { CSSProperties, VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { Labelled } from "../base/FieldContext";
import type { ButtonProps } from "./Button_deprecated";

/**
 * A property added here has no effect until render passes it on, since the button gets a fixed
 * selection.
 */
interface SimpleButtonProps extends Labelled {
  disable?: boolean;
  isWorking?: ButtonProps["isWorking"];
  tabIndex?: number;
  autoFocus?: boolean;
  style?: CSSProperties;
  onTouchTap?: (event?: Event) => void;
  onTouchTapDisabled?: (event?: Event) => void;
}

/** The plain button of the older screens. */
export class SimpleButton_deprecated extends BaseComponent<SimpleButtonProps> {
  override render(): VNode {
    const {
      className,
      children,
      disable,
      isWorking,
      tabIndex,
      autoFocus = false,
      style,
      onTouchTap,
      onTouchTapDisabled,
    } = this.props;
    // The label also names the button when its progress is said, before its text is considered.
    // Without a tabIndex the button falls back to -1.
    return this.createContainerByPrototype(
      BaseContainerType.Button_deprecated,
      {
        className: classNames("simple-button", className),
        contentClassName: "simple-button-content",
        aria: { "aria-label": this.props.label },
        ...{ disable, isWorking, tabIndex, autoFocus, style, onTouchTap, onTouchTapDisabled },
      },
      children,
    );
  }
}
