/*
 * Draws a mark as a single panel whose look comes from class names alone, without an icon inside.
 * The stem in `baseClassName` decides both the look and the role, and the owner keeps the state:
 * taps and hot keys merely call `onTouchTap` through `toggle`.
 */
import type { AriaRole, VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import { describeField, FieldContext, type FieldLink, type Labelled } from "../base/FieldContext";
import { pressByKey } from "../Panel/hotKeys";
import "./Checkbox.css";

interface SimpleCheckBoxProps extends Labelled {
  checked?: boolean;
  disable?: boolean;
  tabIndex?: number;
  autoFocus?: boolean;
  onTouchTap?: (event: Event) => void;
}

/** Stems that only reshape the plain box, with what it then is; any other brings a whole look of its own. */
const ROLES: Record<string, AriaRole | undefined> = {
  "radio-button-white": "radio",
  "switch-checkbox": "switch",
};

/** The check box of the older screens. */
export class SimpleCheckBox_deprecated extends BaseComponent<SimpleCheckBoxProps> {
  /**
   * Hot keys stay connected on a disabled mark, so the refusal has to be made here as well as by
   * leaving out the tap handler.
   */
  private toggle = (event: Event): void => {
    if (!this.props.disable) this.props.onTouchTap?.(event);
  };

  private readonly hotKeysHandlers = { toggleCheckBox: pressByKey(this.toggle) };

  override render(): VNode {
    return <FieldContext.Consumer>{this.renderMark}</FieldContext.Consumer>;
  }

  /**
   * With "radio-button-white" the classes are "simple-check-box radio-button-white" and the role
   * is "radio". A stem missing from `ROLES` stands without "simple-check-box" and is a "checkbox";
   * no stem at all gives the plain box, also a "checkbox".
   */
  private renderMark = (field: FieldLink | null): VNode => {
    const { baseClassName, className, checked, disable, tabIndex, autoFocus = false } = this.props;
    return this.createContainerByPrototype(BaseContainerType.Panel, {
      className: classNames(
        (!baseClassName || ROLES[baseClassName]) && "simple-check-box",
        baseClassName,
        className,
        checked && "checked",
        disable && "disabled",
      ),
      role: ROLES[baseClassName ?? ""] ?? "checkbox",
      isChecked: Boolean(checked),
      aria: { ...describeField(field, this.props.label), "aria-disabled": disable || undefined },
      tabIndex,
      autoFocus,
      onTouchTap: disable ? undefined : this.toggle,
      hotKeysMap: this.getParam(ParamType.checkBoxHotKeys),
      hotKeysHandlers: this.hotKeysHandlers,
    });
  };
}
