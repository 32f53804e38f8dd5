/*
 * Draws a button above content that unfolds and folds, and settles who owns the closed state.
 * Without props for it the component keeps its own state, which begins closed and is flipped by
 * the button. An owner can take over what is shown and what the button does through two separate
 * props, so one that controls both has to give both.
 */
import type { VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { rootClassNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import { AnimatedHeight } from "./AnimatedHeight";

interface ToggledContentProps {
  /** When given, the owner decides whether the block is closed. */
  propsCollapsed?: boolean;
  /** When given, the button asks the owner through `toggleHandler`. */
  collapsed?: boolean;
  toggleHandler?: () => void;
  toggleCallback?: () => void;
  /**
   * Leaves out the button, so the block then opens or closes only through propsCollapsed.
   */
  hideVisibleBlock?: boolean;
  /**
   * Named after the state in which it is shown: a closed block carries this text, which by default
   * offers to open it. The icons follow the same rule.
   */
  buttonTextClose?: string;
  buttonTextOpen?: string;
  useIcon?: boolean;
  buttonIconClose?: string;
  buttonIconOpen?: string;
}

const DURATION = 500;

/** A block that opens and closes its content. */
export class ToggledContent extends BaseContainer<ToggledContentProps, { collapsed: boolean }> {
  static override defaultProps = {
    t: ContainerType.TOGGLED_CONTENT,
    baseClassName: "ToggledContent",
    className: "",
    variant: "default",
    color: "dark",
    buttonTextClose: "Open",
    buttonTextOpen: "Close",
    useIcon: false,
    buttonIconClose: "",
    buttonIconOpen: "",
  };

  override createInitialState() {
    return { collapsed: true };
  }

  private toggle = (): void => {
    const { collapsed, toggleHandler, toggleCallback } = this.props;
    // Even false counts as given here; the component's own state then stays untouched.
    if (collapsed !== undefined) toggleHandler?.();
    else this.setState((state) => ({ collapsed: !state.collapsed }));
    // Called after either path, so it tells of the press and not of a state that has already been
    // redrawn.
    toggleCallback?.();
  };

  private renderButton(isCollapsed: boolean): VNode {
    const { baseClassName, useIcon } = this.props;
    const { buttonTextClose, buttonTextOpen, buttonIconClose, buttonIconOpen } = this.props;
    return (
      <div className={`${baseClassName}_button_block`}>
        {this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
          className: `${baseClassName}__toggle_button`,
          text: isCollapsed ? buttonTextClose : buttonTextOpen,
          useText: true,
          useIcon,
          icon: isCollapsed ? buttonIconClose : buttonIconOpen,
          tabIndex: 0,
          onTouchTap: this.toggle,
          ...this.getComponentTheme("toggle_button"),
        })}
      </div>
    );
  }

  override render(): VNode {
    const { baseClassName, propsCollapsed, hideVisibleBlock, children } = this.props;
    // A given false keeps the block open whatever the state says; only null or undefined falls
    // back to the state.
    const isCollapsed = propsCollapsed ?? this.state.collapsed;
    return (
      <div className={rootClassNames(this.props, isCollapsed && "collapsed")}>
        {!hideVisibleBlock && this.renderButton(isCollapsed)}
        <AnimatedHeight
          className={`${baseClassName}_toggled_block`}
          isOpen={!isCollapsed}
          duration={DURATION}
        >
          {children}
        </AnimatedHeight>
      </div>
    );
  }
}
