/*
 * Builds the two side blocks of a bar from lists that mix descriptions and ready elements.
 * renderFirstBlock and renderLastBlock send their list through renderActions to renderAction,
 * which hands back elements and empty entries as they are and turns a described button or select
 * into a widget. The widget's props come from getButtonProps or getSelectProps, which a subclass
 * can override to add theme parts and map handlers. The class names are built on baseClassName, so
 * the props have to supply it.
 */
import type { ComponentChildren, VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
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

export interface ButtonAction extends Action, ViewProps, SimpleButtonProps {
  type: "button";
  /**
   * Stays among the widget's props under this name in ActionsBar; NavigationPanel takes it out and
   * passes it as onTouchTap.
   */
  handler?: () => void;
  componentTheme?: PartStyle;
}

export interface SelectAction extends Action, ViewProps, SelectProps {
  type: "select";
  handler?(value: unknown): void;
  multiSelection?: boolean;
}

/** A button or a select of a bar, described by data; its further properties go to it as they are. */
export type PanelAction = ButtonAction | SelectAction;

/**
 * The empty values let a caller switch an entry off in place, as in `canClose && action`; Preact
 * draws nothing for them.
 */
export type PanelItem = PanelAction | VNode | null | undefined | false;

export interface ActionsBarProps {
  title?: unknown;
  firstActions?: PanelItem[];
  lastActions?: PanelItem[];
  firstChildren?: ComponentChildren;
  lastChildren?: ComponentChildren;
}

/**
 * A VNode has a type too, such as "i", so the value of the type decides and not its presence. The
 * Boolean check comes first because reading type from null would throw.
 */
export function isAction(item: PanelItem): item is PanelAction {
  return Boolean(item) && ["button", "select"].includes((item as PanelAction).type);
}

/** The base of bars with actions on both sides. */
export class ActionsBar<Props = object> extends BaseContainer<Props & ActionsBarProps> {
  // Actions

  protected getButtonProps({ className, ...action }: ButtonAction): PropsOf<"SIMPLE_BUTTON"> {
    const { baseClassName } = this.props;
    // Order matters: the action may override the defaults above it, its class is joined with the
    // bar's own, and the theme's "buttons" part wins over what stands before it.
    return {
      useText: false,
      useIcon: true,
      tabIndex: 0,
      ...action,
      className: classNames(`${baseClassName}__action`, "button", className),
      iconClassName: `${baseClassName}__action_icon`,
      ...this.getComponentTheme("buttons"),
    };
  }

  /**
   * multiSelection is taken out of the action and goes to the widget as multiSelect, after the
   * spread, so it has the last word there.
   */
  protected getSelectProps({ className, multiSelection, ...action }: SelectAction): PropsOf<"SELECT"> {
    return {
      useText: false,
      useIcon: true,
      useArrow: false,
      tabIndex: 0,
      ...action,
      className: classNames(`${this.props.baseClassName}__action`, "select", className),
      multiSelect: multiSelection,
    };
  }

  protected renderButton(action: ButtonAction): VNode {
    return this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, this.getButtonProps(action));
  }

  protected renderSelect(action: SelectAction): VNode {
    return this.createContainerByPrototype(ContainerType.SELECT, this.getSelectProps(action));
  }

  protected renderAction(item: PanelItem): ComponentChildren {
    if (!isAction(item)) return item;
    return item.type === "button" ? this.renderButton(item) : this.renderSelect(item);
  }

  /**
   * The default covers an undefined list, so a bar without actions on one side still gets that
   * block.
   */
  protected renderActions(items: PanelItem[] = []): ComponentChildren {
    return items.map((item) => this.renderAction(item));
  }

  // Blocks

  protected showTitle(): boolean {
    return Boolean(this.props.title);
  }

  /**
   * The content may hold nested arrays and false entries; Preact flattens the former and skips the
   * latter.
   */
  protected renderBlock(name: "first" | "middle" | "last", ...content: ComponentChildren[]): VNode {
    const { baseClassName } = this.props;
    return <div className={`${baseClassName}__block ${baseClassName}__block_${name}`}>{content}</div>;
  }

  protected renderFirstBlock(...end: ComponentChildren[]): VNode {
    const { firstActions, firstChildren } = this.props;
    return this.renderBlock("first", this.renderActions(firstActions), firstChildren, ...end);
  }

  protected renderLastBlock(...end: ComponentChildren[]): VNode {
    const { lastActions, lastChildren } = this.props;
    return this.renderBlock("last", this.renderActions(lastActions), lastChildren, ...end);
  }

  protected getClassName(): string {
    return rootClassNames(this.props);
  }
}
