import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import type { FieldEvent } from "../base/NativeField";
import {
  type Entry,
  editEntry,
  endOfEntry,
  type Mask,
  type MaskReporting,
  type ReadTyped,
  readHeld,
  readMasked,
  showEntry,
  takesOnlyDigits,
} from "../logic/mask";
import { readTelephone, type TelephoneMask } from "../logic/typedTelephone";
import type { InputFieldProps } from "./InputField";

interface MaskedFieldProps extends Omit<InputFieldProps, "onChange">, MaskReporting {
  mask?: string;
  onChange?: unknown;
}

/** Browsers fill in other fields, too, and iPhones would give them the focus. */
function setCaret(input: HTMLInputElement, caret: number): void {
  if (input === document.activeElement) input.setSelectionRange(caret, caret);
}

/** A text field that lays out what is typed: only the free places of its mask can be edited. */
export abstract class MaskedField<Props extends MaskedFieldProps, State = object> extends BaseContainer<
  Props,
  State
> {
  /** What was typed here. */
  protected entry?: Entry;
  private reported?: string;

  protected abstract getMask(): Mask | TelephoneMask;
  /** What the field shows: the entry, unless its owner has another text by now. */
  protected abstract getEntry(): Entry;
  /** Tells the owner. */
  protected abstract onChangeValue(event: FieldEvent): void;

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.reportMask();
  }

  /** In another mask the owner's text is laid out anew. */
  override componentWillReceiveProps({ mask }: MaskedFieldProps): void {
    if (mask !== this.props.mask) this.entry = undefined;
  }

  override componentDidUpdate(..._: unknown[]): void {
    this.reportMask();
  }

  private reportMask(): void {
    const { maskChar = "_" } = this.getMask();
    if (this.reported === maskChar) return;
    this.reported = maskChar;
    this.props.onMaskReport?.({ customEvent: true, maskChar });
  }

  /** Builds the mask once for all that it reads. */
  private getReader(mask = this.getMask()): ReadTyped {
    return (typed) => ("dialCode" in mask ? readTelephone(mask, typed) : readMasked(mask, typed));
  }

  protected readHeld(text: string): Entry {
    const mask = this.getMask();
    return readHeld(mask, this.getReader(mask), text);
  }

  private handleChange = (event: FieldEvent): void => {
    const { data, inputType, isComposing } = event as Partial<InputEvent>;
    const input = event.target as HTMLInputElement;
    const former = this.getEntry();
    const { entry, caret } = editEntry(former, this.getReader(), {
      text: input.value,
      // Text that is dropped into the field stays selected.
      caret: input.selectionEnd ?? input.value.length,
      // Keyboards compose a word anew with each letter, and begin with what stands there already.
      data: isComposing ? null : data,
      deletesForward: inputType === "deleteContentForward",
    });
    this.entry = entry;
    input.value = showEntry(entry);
    setCaret(input, caret);
    // A lone plus sign shows, too, though it is nothing to the owner.
    this.forceUpdate();
    if (input.value !== showEntry(former)) this.onChangeValue(event);
  };

  /** The browser puts the caret behind the mask, or where the player tapped: typing goes on where the entry ends. */
  private handleFocus = (event: FocusEvent): void => {
    const input = event.target as HTMLInputElement;
    setTimeout(() => {
      const end = endOfEntry(this.getEntry());
      if (input.selectionStart === input.selectionEnd && input.selectionStart! > end) {
        setCaret(input, end);
      }
    });
    this.props.onFocus?.(event);
  };

  /** Of the input that is drawn. */
  getProps(): PropsOf<"InputField"> {
    const mask = this.getMask();
    const isForTelephone = "dialCode" in mask;
    const { className, onChange, disabled, type = isForTelephone ? "tel" : "text" } = this.props;
    const { autocomplete = isForTelephone ? "tel" : undefined } = this.props;
    const keys = takesOnlyDigits(mask) ? "numeric" : "text";
    const { inputMode = isForTelephone || type === "tel" ? "tel" : keys } = this.props;
    return {
      ...(this.props as PropsOf<"InputField">),
      ...{ type, autocomplete, inputMode },
      className: classNames(className, "masked-input"),
      value: showEntry(this.getEntry()),
      onChange: onChange && !disabled ? this.handleChange : undefined,
      onFocus: this.handleFocus,
    };
  }
}
