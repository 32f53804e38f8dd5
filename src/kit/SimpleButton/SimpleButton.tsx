/*
 * Draws a button with a text, an icon or both on top of the registered `Button_deprecated`, which
 * receives the tap, focus and tooltip settings. At each render this layer derives three things
 * from the props: whether the button can be tapped, the class names that show it, and the name for
 * assistive technology. Subclasses can replace the text, the extra children and the class of the
 * disabled look through the protected methods.
 */
import type { ComponentChildren, CSSProperties, Ref } from "preact";
import { Component } from "#framework/view/Component";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import type { Place } from "../logic/placement";
import "./SimpleButton.css";

export interface SimpleButtonProps {
  visible?: boolean;
  text?: ComponentChildren;
  useText?: boolean;
  /** What the button is called; without it, a text that is not shown or the tooltip serves. */
  label?: string;
  /** No button to assistive technology: a control inside it speaks in its place. */
  silent?: boolean;
  useIcon?: boolean;
  icon?: string;
  iconClassName?: string;
  iconColor?: string;
  disabled?: boolean;
  /** What it has sent is on its way. */
  isWorking?: boolean;
  /** A selected button can't be tapped again, unless it toggles. */
  selected?: boolean;
  toggleButton?: boolean;
  /** Whether what it opens is open. */
  isExpanded?: boolean;
  tabIndex?: number;
  autoFocus?: boolean;
  tooltip?: ComponentChildren;
  tooltipPlace?: Place;
  tooltipOnClick?: boolean;
  tooltipClassName?: string;
  style?: CSSProperties;
  onTouchTap?: (event?: Event) => void;
  onTouchTapDisabled?: (event?: Event) => void;
  componentRef?: Ref<unknown>;
}

/** A button with a text, an icon or both, in the theme's look. */
export class SimpleButton<Props = object> extends Component<SimpleButtonProps & Props> {
  /**
   * The base defaults are spread first, so the ones listed here win. A `tabIndex` of -1 on a DOM
   * element means that scripts can focus it but the Tab key skips it; an owner who wants a tab
   * stop has to give another.
   */
  static override defaultProps = {
    ...Component.defaultProps,
    t: ContainerType.SIMPLE_BUTTON,
    baseClassName: "SimpleButton",
    className: "",
    variant: "default",
    color: "dark",
    visible: true,
    text: "",
    useText: true,
    useIcon: false,
    icon: "",
    disabled: false,
    selected: false,
    toggleButton: false,
    tabIndex: -1,
    autoFocus: false,
    tooltipPlace: "bottom",
  };

  /**
   * Feeds both the `_interactive` class and the Button's `disable`, so look and behaviour can't
   * drift apart. With `selected` set, a plain button gives false and a toggle gives true, since a
   * toggle must be tapped again to switch off.
   */
  private isInteractive(): boolean {
    const { disabled, isWorking, selected, toggleButton } = this.props;
    return !disabled && !isWorking && (!selected || Boolean(toggleButton));
  }

  protected getDisabledClassName(): string {
    return `${this.props.baseClassName}_disabled`;
  }

  /**
   * Text and icon make one joined class, not two: with both on, `SimpleButton_use_text_use_icon`.
   * A working button loses `_interactive` but doesn't gain the disabled class, even when
   * `disabled` is set as well.
   */
  private getClassName(): string {
    const { baseClassName, useText, useIcon, selected, disabled, isWorking } = this.props;
    return rootClassNames(
      this.props,
      `${baseClassName}${useText ? "_use_text" : ""}${useIcon ? "_use_icon" : ""}`,
      selected && `${baseClassName}_selected`,
      disabled && !isWorking && this.getDisabledClassName(),
      this.isInteractive() && `${baseClassName}_interactive`,
    );
  }

  /**
   * Shown text already names the button, so then only an explicit `label` counts. Otherwise the
   * first non-empty string of label, text and tooltip is taken: with `useText` off, an empty text
   * and the tooltip "Close", the name is "Close". Elements given as text or tooltip are passed
   * over, as they are not strings.
   */
  private getLabel(): string | undefined {
    const { label, useText, text, tooltip } = this.props;
    const names = useText && text ? [label] : [label, text, tooltip];
    return names.find((name): name is string => typeof name === "string" && name !== "");
  }

  private renderIcon(): ComponentChildren {
    const { baseClassName, icon, iconClassName, iconColor } = this.props;
    const className = classNames(`${baseClassName}__icon`, iconClassName);
    // The theme's props for the icon come last and replace a class, value or colour of the same
    // name.
    const props = { className, value: icon, color: iconColor, ...this.getComponentTheme("icon") };
    return this.createContainerByPrototype(ContainerType.ICON, props);
  }

  protected renderText(): ComponentChildren {
    return this.props.text;
  }

  protected renderChildren(): ComponentChildren {
    return this.props.children;
  }

  override renderView(): ComponentChildren {
    const { baseClassName, visible, useText, useIcon, selected, componentRef, ...props } = this.props;
    if (!visible) return null;
    const { style, autoFocus, activeFocusTrap, tabIndex, onTouchTap, onTouchTapDisabled } = props;
    const { tooltip, tooltipPlace, tooltipOnClick, tooltipClassName } = props;
    // A toggle always states `aria-pressed`, true or false. A plain button states it only while
    // selected, since an explicit false would announce it as a toggle.
    const { toggleButton, isExpanded, silent, isWorking } = props;
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    return (
      <Button
        ref={componentRef}
        className={this.getClassName()}
        contentClassName={`${baseClassName}__content`}
        disable={!this.isInteractive()}
        {...{ silent, isWorking }}
        aria={{
          "aria-label": this.getLabel(),
          "aria-expanded": isExpanded,
          "aria-pressed": toggleButton ? selected : selected || undefined,
        }}
        {...{ style, autoFocus, activeFocusTrap, tabIndex, onTouchTap, onTouchTapDisabled }}
        {...{ tooltip, tooltipPlace, tooltipOnClick, tooltipClassName }}
      >
        {useIcon && this.renderIcon()}
        {useText && <div className={`${baseClassName}__text`}>{this.renderText()}</div>}
        {this.renderChildren()}
      </Button>
    );
  }
}
