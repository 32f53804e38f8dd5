import type { ComponentChildren, VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import type { PartStyle } from "#framework/view/findStyle";
import type { ViewProps } from "#framework/view/View";
import * as ContainerType from "#registry/ContainerType";
import type { SelectProps } from "../Select/Select";
import type { SimpleButtonProps } from "../SimpleButton/SimpleButton";
import "./ActionsBar.css";

interface Action {
  key: string;
  /** Marks an action whose filter is in use, say. */
  showDisplayMarker?: boolean;
  /** A bar of filters gives the action a block of its own, and marks that. */
  useBlockWrapper?: boolean;
  displayMarker?: boolean;
}

interface ButtonAction extends Action, ViewProps, SimpleButtonProps {
  type: "button";
  handler?: () => void;
  componentTheme?: PartStyle;
}

interface SelectAction extends Action, ViewProps, SelectProps {
  type: "select";
  handler?(value: unknown): void;
  multiSelection?: boolean;
}

/** A button or a select of a bar, described by data; its further properties go to it as they are. */
export type PanelAction = ButtonAction | SelectAction;

export type PanelItem = PanelAction | VNode | null | undefined | false;

export interface ActionsBarProps {
  firstActions?: PanelItem[];
  lastActions?: PanelItem[];
  firstChildren?: ComponentChildren;
  lastChildren?: ComponentChildren;
}

export function isAction(item: PanelItem): item is PanelAction {
  return Boolean(item) && ["button", "select"].includes((item as PanelAction).type);
}

/** The base of bars with actions on both sides. */
export class ActionsBar<Props = object> extends BaseContainer<Props & ActionsBarProps> {
  /** The theme part that styles the selects. */
  protected readonly selectsPart: string = "select_boxes";

  protected renderButton({ key, className, handler, componentTheme, ...action }: ButtonAction): VNode {
    const { baseClassName } = this.props;
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
      useText: false,
      useIcon: true,
      tabIndex: 0,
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

  protected renderSelect({ key, className, handler, multiSelection, ...action }: SelectAction): VNode {
    return this.createContainerByPrototype(ContainerType.SELECT, {
      useText: false,
      useIcon: true,
      useArrow: false,
      tabIndex: 0,
      ...action,
      key,
      className: classNames(`${this.props.baseClassName}__action`, "select", className),
      multiSelect: multiSelection,
      onSelectItem: handler,
      ...this.getComponentTheme(this.selectsPart),
    });
  }

  protected renderAction(item: PanelItem): ComponentChildren {
    if (!isAction(item)) return item;
    const { type, key, showDisplayMarker } = item;
    const view = type === "button" ? this.renderButton(item) : this.renderSelect(item);
    if (!showDisplayMarker) return view;
    return (
      <div key={key} className={`${this.props.baseClassName}__action_with_marker`}>
        {view}
        <div className="filter_marker" />
      </div>
    );
  }

  protected renderBlock(name: "first" | "middle" | "last", ...content: ComponentChildren[]): VNode {
    const { baseClassName } = this.props;
    return <div className={`${baseClassName}__block ${baseClassName}__block_${name}`}>{content}</div>;
  }

  protected renderFirstBlock(...end: ComponentChildren[]): VNode {
    const { firstActions = [], firstChildren } = this.props;
    const actions = firstActions.map((item) => this.renderAction(item));
    return this.renderBlock("first", actions, firstChildren, ...end);
  }

  protected renderLastBlock(...end: ComponentChildren[]): VNode {
    const { lastActions = [], lastChildren } = this.props;
    const actions = lastActions.map((item) => this.renderAction(item));
    return this.renderBlock("last", actions, lastChildren, ...end);
  }
}
