/*
 * Adapts the simple button for use as a tab. It replaces the base class's hooks for the disabled
 * class name, the text and the children, so that a row can supply its own text renderer and pass
 * content as a plain property.
 */
import type { ComponentChildren } from "preact";
import * as ContainerType from "#registry/ContainerType";
import { SimpleButton, type SimpleButtonProps } from "../SimpleButton/SimpleButton";
import "./TabButton.css";

export interface TabButtonProps extends SimpleButtonProps {
  renderText?: (button: { text: ComponentChildren }) => ComponentChildren;
  /** Stands in for missing children. */
  child?: unknown;
}

/** One of several buttons in a row, of which some are selected. */
export class TabButton extends SimpleButton<TabButtonProps> {
  static override defaultProps = {
    ...SimpleButton.defaultProps,
    t: ContainerType.TAB_BUTTON,
    baseClassName: "TabButton",
    variant: "big",
  };

  protected override getDisabledClassName(): string {
    return "disabled";
  }

  protected override renderText(): ComponentChildren {
    const { renderText, text } = this.props;
    // The renderer gets the text and decides alone what is drawn; without one the text is drawn as
    // it is.
    return typeof renderText === "function" ? renderText({ text }) : text;
  }

  protected override renderChildren(): ComponentChildren {
    const { children, child } = this.props;
    // Only null or undefined children give way to the child; 0 or an empty string stays.
    return children ?? (child as ComponentChildren);
  }
}
