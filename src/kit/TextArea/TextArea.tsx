/*
 * Passes its props on to a native textarea inside a div that carries the class names. It keeps no
 * state: the text comes from the owner as `value`, and edits go back through `onChange`.
 */
import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import type { Labelled } from "../base/FieldContext";
import { NativeField } from "../base/NativeField";
import "./TextArea.css";

interface TextAreaProps extends Labelled {
  value?: string;
  placeholder?: string;
  autocomplete?: string;
  inputMode?: string;
  maxLength?: number;
  autoFocus?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  /**
   * Handed on as `onInput`; it gets the event, not the text.
   */
  onChange?: (event: Event) => void;
  onFocus?: (event: FocusEvent) => void;
  onBlur?: (event: FocusEvent) => void;
  onKeyPress?: (event: KeyboardEvent) => void;
}

/** A text of several lines. */
export class TextArea extends BaseComponent<TextAreaProps> {
  override render(): VNode {
    // `disabled` is used twice: as a class on the wrapper and as a prop of the field.
    const { className, disabled, onChange, value, placeholder, maxLength, autoFocus } = this.props;
    const { label, autocomplete, inputMode, readOnly, onFocus, onBlur, onKeyPress } = this.props;
    return (
      <div className={classNames("textarea-component", className, disabled && "disabled")}>
        <NativeField
          tag="textarea"
          {...{ value, placeholder, maxLength, autoFocus, disabled, onFocus, onBlur, onKeyPress }}
          {...{ label, autocomplete, inputMode, readOnly }}
          onInput={onChange}
        />
      </div>
    );
  }
}
