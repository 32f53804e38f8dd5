import type { VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { FieldEvent } from "../base/NativeField";
import {
  type EditText,
  editMaskedText,
  endOfEntry,
  type Mask,
  type MaskReporting,
  maskText,
} from "../logic/mask";
import type { InputFieldProps } from "./InputField";

export interface InputMaskProps extends InputFieldProps, Mask, MaskReporting {
  /** For entries that are more than characters in places: a telephone number. */
  edit?: EditText;
}

/** Whether the mask begins with a dial code, and all of its places take digits. */
function isForTelephone(mask: Mask): boolean {
  const filled = maskText(mask, "0".repeat(mask.mask.length));
  return /^\+[1-9]/.test(filled) && !filled.includes(mask.maskChar ?? "_");
}

/** A text field that lays out what is typed: only the free places of its mask can be edited. */
export class InputMaskComponent extends BaseContainer<InputMaskProps> {
  override onComponentMounted(): void {
    super.onComponentMounted();
    this.reportMask();
  }

  override componentDidUpdate({ maskChar }: InputMaskProps): void {
    if (maskChar !== this.props.maskChar) this.reportMask();
  }

  private reportMask(): void {
    const { maskChar = "_", onMaskReport } = this.props;
    onMaskReport?.({ customEvent: true, maskChar });
  }

  private getText(): string {
    return maskText(this.props, String(this.props.value ?? ""));
  }

  private handleChange = (event: FieldEvent): void => {
    const { data, inputType } = event as Partial<InputEvent>;
    const input = event.target as HTMLInputElement;
    const { edit = editMaskedText } = this.props;
    const shown = this.getText();
    const { text, caret } = edit(this.props, shown, {
      text: input.value,
      // Text that is dropped into the field stays selected.
      caret: input.selectionEnd ?? input.value.length,
      data,
      deletesForward: inputType === "deleteContentForward",
    });
    input.value = text;
    input.setSelectionRange(caret, caret);
    if (text !== shown) this.props.onChange?.(event);
  };

  /** The browser puts the caret behind the mask, or where the player tapped: typing goes on where the entry ends. */
  private handleFocus = (event: FocusEvent): void => {
    const input = event.target as HTMLInputElement;
    setTimeout(() => {
      const end = endOfEntry(this.props, input.value);
      if (input.selectionStart === input.selectionEnd && input.selectionStart! > end) {
        input.setSelectionRange(end, end);
      }
    });
    this.props.onFocus?.(event);
  };

  /**
   * People write a telephone number in more ways than its mask shows. Only the owner of a mask holds the places that are
   * still open, too.
   */
  private renderTelephone(): VNode {
    const { value, onChange, alwaysShowMask = false } = this.props;
    const mask = maskText({ ...this.props, alwaysShowMask: true }, "");
    return this.createContainerByPrototype(BaseContainerType.TelephoneInput, {
      ...this.props,
      mask,
      alwaysShowMask,
      value: value === mask ? "" : String(value ?? "").replace(/\D+$/, ""),
      onChange: onChange && ((_, event) => event && onChange(event)),
      onMaskReport: undefined,
    });
  }

  override render(): VNode {
    if (!this.props.edit && isForTelephone(this.props)) return this.renderTelephone();
    const { className, type, inputMode } = this.props;
    return this.createContainerByPrototype(BaseContainerType.InputField, {
      ...this.props,
      inputMode: inputMode ?? (type === "tel" ? type : "text"),
      className: classNames(className, "masked-input"),
      value: this.getText(),
      onChange: this.props.onChange && this.handleChange,
      onFocus: this.handleFocus,
    });
  }
}
