import type { VNode } from "preact";
import { BaseComponent } from "#framework/view/BaseComponent";
import { classNames } from "#framework/view/classNames";
import { NativeField } from "../base/NativeField";
import "./TextArea.css";

interface TextAreaProps {
  value?: string;
  placeholder?: string;
  maxLength?: number;
  autoFocus?: boolean;
  disabled?: boolean;
  onChange?: (event: Event) => void;
  onFocus?: (event: FocusEvent) => void;
  onBlur?: (event: FocusEvent) => void;
  onKeyPress?: (event: KeyboardEvent) => void;
}

/** A text of several lines. */
export class TextArea extends BaseComponent<TextAreaProps> {
  override render(): VNode {
    const { className, disabled, onChange, value, placeholder, maxLength, autoFocus } = this.props;
    const { onFocus, onBlur, onKeyPress } = this.props;
    return (
      <div className={classNames("textarea-component", className, disabled && "disabled")}>
        <NativeField
          tag="textarea"
          {...{ value, placeholder, maxLength, autoFocus, disabled, onFocus, onBlur, onKeyPress }}
          onInput={onChange}
        />
      </div>
    );
  }
}
