/*
 * Draws a bar of three blocks, with the title in the middle one. render goes through renderContent
 * to renderChildren, which takes the side blocks from ActionsBar and adds the middle. The
 * overridden prop builders extend the inherited ones: they rename an action's handler to the event
 * the widget reports and lay further theme parts over the result.
 */
import type { ComponentChildren, VNode } from "preact";
import type { PropsOf } from "#framework/view/components";
import * as ContainerType from "#registry/ContainerType";
import { ActionsBar, type ButtonAction, isAction, type PanelItem, type SelectAction } from "./ActionsBar";
import "./NavigationPanel.css";

interface NavigationPanelProps {
  title?: ComponentChildren;
  middleChildren?: ComponentChildren;
  /** An empty block keeps the title in the middle when only one side has actions. */
  showFirstEmptyBlock?: boolean;
  showLastEmptyBlock?: boolean;
}

/** A page's title bar: actions, the title, and actions. */
export class NavigationPanel extends ActionsBar<NavigationPanelProps> {
  /**
   * The spread comes first so that the values below replace inherited ones. variant and color
   * match the theme entry v_default_c_dark for a panel that sets neither.
   */
  static override defaultProps = {
    ...ActionsBar.defaultProps,
    t: ContainerType.NAVIGATION_PANEL,
    baseClassName: "NavigationPanel",
    className: "",
    variant: "default",
    color: "dark",
  };

  protected override getButtonProps({
    handler,
    componentTheme,
    ...action
  }: ButtonAction): PropsOf<"SIMPLE_BUTTON"> {
    // Later spreads win: the shared "buttons" look from the base, then the theme part named by the
    // action's key, then the action's own componentTheme. With gray for "buttons" and blue for
    // "back", an action with the key "back" is blue.
    return {
      ...super.getButtonProps(action),
      onTouchTap: handler,
      ...this.getComponentTheme(action.key),
      ...componentTheme,
    };
  }

  protected override getSelectProps({ handler, ...action }: SelectAction): PropsOf<"SELECT"> {
    return {
      ...super.getSelectProps(action),
      onSelectItem: handler,
      ...this.getComponentTheme("select_boxes"),
    };
  }

  protected override renderAction(item: PanelItem): ComponentChildren {
    const view = super.renderAction(item);
    // isAction has to come first, as the item may be null or false here.
    if (!isAction(item) || !item.showDisplayMarker) return view;
    // The wrapper takes the item's key because it now stands in the list in the widget's place.
    return (
      <div key={item.key} className={`${this.props.baseClassName}__action_with_marker`}>
        {view}
        {this.renderMarker()}
      </div>
    );
  }

  protected renderMarker(): VNode {
    return <div className="filter_marker" />;
  }

  protected renderTitle(): VNode {
    return <div className={`${this.props.baseClassName}__title`}>{this.props.title}</div>;
  }

  protected renderEmptyBlock(): VNode {
    return <div className={`${this.props.baseClassName}__empty_block`} />;
  }

  protected renderMiddleBlock(): VNode {
    // Without a title the block is still drawn, so the bar keeps its three parts.
    return this.renderBlock("middle", this.showTitle() && this.renderTitle(), this.props.middleChildren);
  }

  protected renderChildren(): ComponentChildren {
    const { showFirstEmptyBlock, showLastEmptyBlock } = this.props;
    // The empty block goes in as the last content of its side, after the actions and children; an
    // unset flag adds nothing.
    return [
      this.renderFirstBlock(showFirstEmptyBlock && this.renderEmptyBlock()),
      this.renderMiddleBlock(),
      this.renderLastBlock(showLastEmptyBlock && this.renderEmptyBlock()),
    ];
  }

  protected renderContent(): VNode {
    return <div className={`${this.props.baseClassName}__content`}>{this.renderChildren()}</div>;
  }

  override render(): VNode {
    return <div className={this.getClassName()}>{this.renderContent()}</div>;
  }
}
