/*
 * Draws a password's input and, where the useViewPasswordButton parameter is on, a button beside
 * it that masks or unmasks the text. PasswordInput keeps that switch in its own state, while the
 * two constants lend the same look and icons to a form that keeps the state itself.
 */
import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import type { PropsOf } from "#framework/view/components";
import * as ContainerType from "#registry/ContainerType";
import * as FieldType from "#registry/codes/FieldType";
import * as ParamType from "#registry/ParamType";
import "./PasswordInput.css";

interface PasswordInputProps {
  inputProps: PropsOf<"INPUT">;
  buttonClassName: string;
  getIcon?(isShown: boolean): string;
}

/** The button that shows a password stands in the end of its input. */
export const viewPasswordLook = { variant: "transparent", useText: false, useIcon: true, tabIndex: 0 };

/**
 * The icon tells the present state, not what a tap will do: a readable password has
 * "show_password".
 */
export const getPasswordIcon = (isShown: boolean) => (isShown ? "show_password" : "hide_password");

/** A password's input; where the operator wants it, with a button that shows what was typed. */
export class PasswordInput extends BaseComponent<PasswordInputProps, { isShown: boolean }> {
  override state = { isShown: false };

  /**
   * An arrow function, so that it keeps its this when handed over as onTouchTap.
   */
  private toggle = (): void => {
    this.setState(({ isShown }) => ({ isShown: !isShown }));
  };

  override render(): VNode {
    const { inputProps, buttonClassName, getIcon = getPasswordIcon } = this.props;
    const { isShown } = this.state;
    const Input = this.getPrototypeComponent(ContainerType.INPUT);
    // Here the type in inputProps holds; with the button, the type set after the spread wins.
    if (!this.getParam(ParamType.useViewPasswordButton)) return <Input {...inputProps} />;
    return (
      <div className="password-input">
        <Input {...inputProps} type={isShown ? "text" : FieldType.PASSWORD} />
        {this.createContainerByPrototype(ContainerType.SIMPLE_BUTTON, {
          className: buttonClassName,
          ...viewPasswordLook,
          label: this.getLocalizedText("common-show-password"),
          icon: getIcon(isShown),
          onTouchTap: this.toggle,
        })}
      </div>
    );
  }
}
