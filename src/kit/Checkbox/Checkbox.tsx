/*
 * Draws a mark whose state belongs to its owner: a tap or a hot key only asks for a change through
 * `onTouchTap`, and the new look comes back with `checked`. Both ways in end in `toggle`, while
 * `renderMark` puts together the panel, its icon and what assistive technology is told. The
 * surrounding field, if there is one, is read from the context and joins the label in the
 * description.
 */
import type { Ref, VNode } from "preact";
import { rootClassNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ParamType from "#registry/ParamType";
import { Container } from "../base/Container";
import { describeField, FieldContext, type FieldLink, type Labelled } from "../base/FieldContext";
import { pressByKey } from "../Panel/hotKeys";
import "./Checkbox.css";

interface CheckboxProps extends Labelled {
  checked?: boolean;
  checkedIcon?: string;
  uncheckedIcon?: string;
  disabled?: boolean;
  /** Only a mark for the eye: the control around it tells assistive technology what is chosen. */
  silent?: boolean;
  autoFocus?: boolean;
  tabIndex?: number;
  /** Asks the owner to turn `checked`. */
  onTouchTap?: (event: Event) => void;
  componentRef?: Ref<unknown>;
}

/** A check mark, a radio mark or a switch, by its variant. */
export class Checkbox extends Container<CheckboxProps> {
  static override defaultProps = {
    t: ContainerType.CHECKBOX,
    baseClassName: "Checkbox",
    className: "",
    variant: "checkbox",
    color: "dark",
    checked: false,
    checkedIcon: "",
    uncheckedIcon: "",
    disabled: false,
    autoFocus: false,
  };

  /**
   * The test for `disabled` is needed here although the panel gets no tap handler then, because
   * the hot keys stay connected and come this way too.
   */
  private toggle = (event: Event): void => {
    if (!this.props.disabled) this.props.onTouchTap?.(event);
  };

  /**
   * Has to stand below `toggle`: fields are set in order, and above it `this.toggle` would still
   * be undefined.
   */
  private readonly hotKeysHandlers = { toggleCheckBox: pressByKey(this.toggle) };

  private getClassName(): string {
    const { baseClassName, disabled, checked, checkedIcon, uncheckedIcon } = this.props;
    return rootClassNames(
      this.props,
      disabled && `${baseClassName}_disabled`,
      checked && `${baseClassName}_checked`,
      checkedIcon && "custom_checked_icon",
      uncheckedIcon && "custom_unchecked_icon",
    );
  }

  override renderView(): VNode {
    return <FieldContext.Consumer>{this.renderMark}</FieldContext.Consumer>;
  }

  private renderMark = (field: FieldLink | null): VNode => {
    const { baseClassName, variant, checked, checkedIcon, uncheckedIcon, disabled, tabIndex } = this.props;
    const { label, silent, autoFocus, activeFocusTrap, componentRef } = this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    // The theme is spread last, so a class name or value that it brings wins over the ones given
    // here.
    const mark = {
      className: `${baseClassName}__checkmark`,
      value: checked ? checkedIcon : uncheckedIcon,
      ...this.getComponentTheme("icon"),
    };
    // `RadioGroup` finds its marks by the role "radio" and reads `aria-checked` and
    // `aria-disabled`, so a silent mark, which gets none of this, is no member of a group.
    // Variants other than "radio" and "switch" count as a check box. An enabled mark has no
    // `aria-disabled` at all, since undefined leaves the attribute out.
    const semantics = {
      role: variant === "radio" || variant === "switch" ? variant : "checkbox",
      isChecked: Boolean(checked),
      aria: { ...describeField(field, label), "aria-disabled": disabled || undefined },
    } as const;
    return (
      <Panel
        ref={componentRef}
        className={this.getClassName()}
        {...(silent ? null : semantics)}
        {...{ autoFocus, activeFocusTrap }}
        tabIndex={disabled ? -1 : tabIndex}
        onTouchTap={disabled ? undefined : this.toggle}
        hotKeysMap={this.getParam(ParamType.checkBoxHotKeys)}
        hotKeysHandlers={this.hotKeysHandlers}
      >
        <div className={`${baseClassName}__content`}>
          {this.createContainerByPrototype(ContainerType.ICON, mark)}
        </div>
      </Panel>
    );
  };
}
