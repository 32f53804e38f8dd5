import type { ComponentChildren, VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as ContainerType from "#registry/ContainerType";
import "./NavigationPanel.css";

/** A button or a select of a bar, described by data. */
export interface PanelAction {
  type: "button" | "select";
  key: string;
  className?: string;
  handler?: (...args: unknown[]) => void;
  componentTheme?: object;
  /** Marks an action whose filter is in use, say. */
  showDisplayMarker?: boolean;
  /** All else goes to the button or the select as it is. */
  [property: string]: unknown;
}

export type PanelItem = PanelAction | VNode | null | undefined | false;

interface NavigationPanelProps {
  title?: ComponentChildren;
  firstActions?: PanelItem[];
  lastActions?: PanelItem[];
  firstChildren?: ComponentChildren;
  middleChildren?: ComponentChildren;
  lastChildren?: ComponentChildren;
  /** An empty block keeps the title in the middle when only one side has actions. */
  showFirstEmptyBlock?: boolean;
  showLastEmptyBlock?: boolean;
}

/** A page's title bar: actions, the title, and actions. */
export class NavigationPanel extends BaseContainer<NavigationPanelProps> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    t: ContainerType.NAVIGATION_PANEL,
    baseClassName: "NavigationPanel",
    className: "",
    variant: "default",
    color: "dark",
  };

  private renderButton({
    key,
    className,
    handler,
    componentTheme,
    showDisplayMarker,
    ...action
  }: PanelAction): VNode {
    const { baseClassName } = this.props;
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      useText: false,
      useIcon: true,
      ...action,
      key,
      className: classNames(`${baseClassName}__action`, "button", className),
      iconClassName: `${baseClassName}__action_icon`,
      onTouchTap: handler,
      ...this.getComponentTheme("buttons"),
      ...this.getComponentTheme(key),
      ...componentTheme,
    });
  }

  private renderSelect({
    key,
    className,
    handler,
    multiSelection,
    showDisplayMarker,
    ...action
  }: PanelAction): VNode {
    return this.createContainerByPrototype(ContainerType.SELECT, {
      useText: false,
      useIcon: true,
      useCheckbox: true,
      ...action,
      key,
      className: classNames(`${this.props.baseClassName}__action`, "select", className),
      multiSelect: multiSelection,
      onSelectItem: handler,
      ...this.getComponentTheme("select_boxes"),
    });
  }

  private renderAction = (item: PanelItem): ComponentChildren => {
    if (!item) return null;
    const { type, key, showDisplayMarker } = item as PanelAction;
    if (type !== "button" && type !== "select") return item as VNode;
    const action = item as PanelAction;
    const view = type === "button" ? this.renderButton(action) : this.renderSelect(action);
    if (!showDisplayMarker) return view;
    return (
      <div key={key} className={`${this.props.baseClassName}__action_with_marker`}>
        {view}
        <div className="filter_marker" />
      </div>
    );
  };

  private renderBlock(name: string, content: ComponentChildren, showEmptyBlock?: boolean): VNode {
    const { baseClassName } = this.props;
    return (
      <div className={`${baseClassName}__block ${baseClassName}__block_${name}`}>
        {content}
        {showEmptyBlock && <div className={`${baseClassName}__empty_block`} />}
      </div>
    );
  }

  override render(): ComponentChildren {
    const { baseClassName, title, firstActions = [], lastActions = [] } = this.props;
    const { firstChildren, middleChildren, lastChildren, showFirstEmptyBlock, showLastEmptyBlock } =
      this.props;
    const middle = [title && <div className={`${baseClassName}__title`}>{title}</div>, middleChildren];
    return (
      <div className={rootClassNames(this.props)}>
        <div className={`${baseClassName}__content`}>
          {this.renderBlock(
            "first",
            [firstActions.map(this.renderAction), firstChildren],
            showFirstEmptyBlock,
          )}
          {this.renderBlock("middle", middle)}
          {this.renderBlock("last", [lastActions.map(this.renderAction), lastChildren], showLastEmptyBlock)}
        </div>
      </div>
    );
  }
}
