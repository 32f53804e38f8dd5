import type { ComponentChildren, VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import { ActionsBar } from "./ActionsBar";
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
  static override defaultProps = {
    ...ActionsBar.defaultProps,
    t: ContainerType.NAVIGATION_PANEL,
    baseClassName: "NavigationPanel",
    className: "",
    variant: "default",
    color: "dark",
  };

  override render(): VNode {
    const { baseClassName, title, middleChildren, showFirstEmptyBlock, showLastEmptyBlock } = this.props;
    const emptyBlock = <div className={`${baseClassName}__empty_block`} />;
    const titleBlock = <div className={`${baseClassName}__title`}>{title}</div>;
    return (
      <div className={rootClassNames(this.props)}>
        <div className={`${baseClassName}__content`}>
          {this.renderFirstBlock(showFirstEmptyBlock && emptyBlock)}
          {this.renderBlock("middle", title && titleBlock, middleChildren)}
          {this.renderLastBlock(showLastEmptyBlock && emptyBlock)}
        </div>
      </div>
    );
  }
}
