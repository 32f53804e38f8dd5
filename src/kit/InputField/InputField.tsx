import type { AriaAttributes, AriaRole, ComponentChildren, VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import { findNode } from "#framework/viewUtils";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as CustomKeyboardPosition from "#registry/codes/CustomKeyboardPosition";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Labelled } from "../base/FieldContext";
import { type FieldEvent, NativeField } from "../base/NativeField";
import { takeFocus } from "../base/takeFocus";
import "./InputField.css";

/** The attributes that reach the page's input element as they are. */
interface InputAttributes extends Labelled {
  name?: string;
  type?: string;
  placeholder?: string;
  pattern?: string;
  inputMode?: string;
  autocomplete?: string;
  keyboardType?: string;
  required?: boolean;
  /** What the field is to assistive technology, where it is more than a text field. */
  aria?: AriaAttributes & { role?: AriaRole };
  onKeyPress?: (event: KeyboardEvent) => void;
  onKeyDown?: (event: KeyboardEvent) => void;
}

export interface InputFieldProps extends InputAttributes {
  value?: string;
  disabled?: boolean;
  /** The same for older owners, without the look of a disabled field. */
  disable?: boolean;
  readOnly?: boolean;
  maxLength?: number;
  spellCheck?: boolean;
  dataInputKey?: string;
  tabIndex?: number;
  autoFocus?: boolean;
  autoFocusSelectAllRange?: boolean;
  /** Select the whole text with each focus. */
  selectAllRange?: boolean;
  /** The owner's word on the focus, by which the clear button and the icon come and go. */
  focused?: boolean;
  useClearButton?: boolean;
  useClearButtonWithValue?: boolean;
  withIcon?: boolean;
  useAlwaysInputIcon?: boolean;
  icon?: string;
  iconClassName?: string;
  /** What an icon that can be tapped is called. */
  iconLabel?: string;
  onTouchTapIcon?: (event: Event) => void;
  useWrapper?: boolean;
  /** What stands in place of the text while it is not edited. */
  valueFormatForShow?: (value: string) => ComponentChildren;
  /** The application around the page brings its own keyboard. */
  useCustomKeyboard?: boolean;
  customKeyboardPosition?: string;
  onFocusCustomKeyboard?: (event: FocusEvent) => void;
  stopTapPropagation?: boolean;
  onChange?: (event: FieldEvent) => void;
  onFocus?: (event: FocusEvent) => void;
  onBlur?: (event: FocusEvent) => void;
  onTouchTap?: (event: MouseEvent) => void;
  componentRef?: (field: InputField | null) => void;
  inputRef?: (element: HTMLInputElement | null) => void;
}

/** A keyboard would only spoil what isn't prose: logins, codes, and passwords that are shown. */
const NO_PROSE = /(off|email|username|nickname|one-time-code|-password)$/;

/** A text field of one line. */
export class InputField extends BaseContainer<InputFieldProps> {
  static override defaultProps = {
    t: ContainerType.INPUT_FIELD,
    baseClassName: "input-field",
    type: "text",
    spellCheck: false,
    customKeyboardPosition: CustomKeyboardPosition.BOTTOM_RIGHT,
  };

  input: HTMLInputElement | null = null;
  private selecting?: ReturnType<typeof setTimeout>;

  private setInput = (element: HTMLInputElement | null): void => {
    this.input = element;
    this.props.inputRef?.(element);
  };

  // Life

  override onComponentMounted(): void {
    super.onComponentMounted();
    const { componentRef, useCustomKeyboard, autoFocus, autoFocusSelectAllRange } = this.props;
    componentRef?.(this);
    if (useCustomKeyboard) this.connectKeyboard();
    else if (autoFocus && autoFocusSelectAllRange) {
      setTimeout(() => {
        takeFocus(this.input);
        this.input?.select();
      });
    }
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.props.componentRef?.(null);
    if (this.props.useCustomKeyboard) {
      this.sendNotification(NotificationType.HIDE_CUSTOM_KEYBOARD, this.input);
    }
    const outermost = findNode(this);
    if (!this.getParam(ParamType.isChrome) && outermost === document.activeElement) outermost?.blur();
  }

  /** The keyboard of the application edits the element, and reports by the handler that it finds there. */
  private connectKeyboard(): void {
    const { customKeyboardPosition, autoFocus } = this.props;
    Object.assign(this.input!, {
      onChange: this.isEditable() ? this.handleChange : undefined,
      customKeyboardPosition,
    });
    if (autoFocus) this.sendNotification(NotificationType.SHOW_CUSTOM_KEYBOARD, this.input);
  }

  // Editing

  private isEditable(): boolean {
    return !this.props.disable && Boolean(this.props.onChange);
  }

  private handleChange = (event: FieldEvent): void => {
    // The next key would replace what a quick one has entered.
    clearTimeout(this.selecting);
    if (this.isEditable()) this.props.onChange?.(event);
  };

  /** Runs at the press: the field would lose the focus, and the button its reason, before a tap is complete. */
  private clear = (event: Event): void => {
    event.preventDefault();
    const { input } = this;
    if (!input || input.disabled || input.readOnly) return;
    input.value = "";
    input.dispatchEvent(new InputEvent("input", { bubbles: true }));
  };

  // Focus and taps

  focus(): void {
    this.input?.focus();
  }

  private handleFocus = (event: FocusEvent): void => {
    const { useCustomKeyboard, onFocusCustomKeyboard, selectAllRange, onFocus } = this.props;
    if (useCustomKeyboard) {
      this.input?.blur();
      onFocusCustomKeyboard?.(event);
      return;
    }
    // A press sets the caret after the focus.
    if (selectAllRange) this.selecting = setTimeout(() => this.input?.select());
    onFocus?.(event);
  };

  private handleBlur = (event: FocusEvent): void => {
    clearTimeout(this.selecting);
    // Shows the start of a long text. To set the caret there would bring the focus back on iPhones.
    if (this.props.selectAllRange) (event.target as HTMLInputElement).scrollLeft = 0;
    this.props.onBlur?.(event);
  };

  private handleClick = (event: MouseEvent): void => {
    const { stopTapPropagation, onTouchTap, useCustomKeyboard } = this.props;
    if (stopTapPropagation) event.stopImmediatePropagation();
    onTouchTap?.(event);
    if (useCustomKeyboard) this.sendNotification(NotificationType.SHOW_CUSTOM_KEYBOARD, this.input);
  };

  private getTabIndex(): number | undefined {
    return this.props.activeFocusTrap || this.context.activeFocusTrap ? this.props.tabIndex : -1;
  }

  // Drawing

  /** The icon gives it its place, so without focus there must be something to clear. */
  private hasClearButton(): boolean {
    const { value, focused, useClearButtonWithValue } = this.props;
    return Boolean(focused || (useClearButtonWithValue && value));
  }

  private getClassName(): string {
    const { baseClassName, className, value, disabled, useClearButton, withIcon } = this.props;
    return classNames(
      baseClassName,
      className,
      disabled && "disabled",
      useClearButton && "with_clear_button",
      withIcon && "with_icon",
      this.props.valueFormatForShow && "with_format",
      value && "hasValue",
    );
  }

  private renderInput(): VNode {
    const { name, type, placeholder, pattern, inputMode, autocomplete, keyboardType, required } = this.props;
    const { value = "", maxLength, spellCheck, dataInputKey, disable, disabled, readOnly } = this.props;
    const { autoFocus, autoFocusSelectAllRange, onKeyPress, onKeyDown, label, aria } = this.props;
    const isProse = !NO_PROSE.test(autocomplete ?? "");
    return (
      <NativeField
        tag="input"
        fieldRef={this.setInput}
        className={this.getClassName()}
        {...{ value, name, type, placeholder, pattern, inputMode, autocomplete, keyboardType, required }}
        maxlength={maxLength}
        spellcheck={isProse && spellCheck}
        autocapitalize={isProse ? undefined : "none"}
        // In small letters it would be a property, to which every text is "on".
        autoCorrect={isProse ? undefined : "off"}
        data-input-key={dataInputKey}
        tabIndex={this.getTabIndex()}
        autoFocus={autoFocus && !autoFocusSelectAllRange}
        disabled={disable || disabled}
        // Without a handler nothing that is typed could stay.
        readOnly={readOnly || !this.props.onChange}
        onInput={this.handleChange}
        onFocus={this.handleFocus}
        onBlur={this.handleBlur}
        onClick={this.handleClick}
        {...{ onKeyPress, onKeyDown, label, ...aria }}
      />
    );
  }

  private renderField(): VNode {
    const { withIcon, useAlwaysInputIcon, useWrapper, valueFormatForShow, value = "" } = this.props;
    const input = this.renderInput();
    if (!withIcon && !useWrapper && !valueFormatForShow) return input;
    const hidesIcon = this.hasClearButton() && !useAlwaysInputIcon;
    return (
      <div className={withIcon ? "InputField__with_icon" : "field-value-content-wrapper"}>
        {input}
        {valueFormatForShow && <div className="value-wrapper">{valueFormatForShow(value)}</div>}
        {withIcon && !hidesIcon && this.renderIcon()}
      </div>
    );
  }

  private renderIcon(): VNode {
    const { icon, iconClassName, iconLabel, onTouchTapIcon } = this.props;
    return this.createContainerByPrototype(ContainerType.ICON, {
      className: iconClassName,
      value: icon,
      label: iconLabel,
      onTouchTap: onTouchTapIcon,
      ...this.getComponentTheme("icon"),
    });
  }

  private renderClearButton(): VNode {
    const { className, disabled } = this.props;
    // Panels leave the mouse out on touch screens, but a laptop may have both.
    const pressHandlers = { onMouseDown: this.clear, onTouchStart: this.clear };
    return (
      <div className="InputField__clear" {...pressHandlers}>
        {this.createContainerByPrototype(
          BaseContainerType.Button_deprecated,
          {
            className: classNames(className, "clear_input"),
            disable: disabled,
            aria: { "aria-label": this.getLocalizedText("common-clear") },
          },
          <div className="button-icon" />,
        )}
      </div>
    );
  }

  override render(): VNode {
    if (!this.props.useClearButton) return this.renderField();
    return (
      <div className="InputField__with_clear_button">
        {this.renderField()}
        {this.hasClearButton() && this.renderClearButton()}
      </div>
    );
  }
}
