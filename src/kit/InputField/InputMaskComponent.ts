import type { VNode } from "preact";
import * as BaseContainerType from "#registry/BaseContainerType";
import type { FieldEvent } from "../base/NativeField";
import { type Entry, type Mask, type MaskReporting, showEntry } from "../logic/mask";
import { asTelephoneMask } from "../logic/typedTelephone";
import type { InputFieldProps } from "./InputField";
import { MaskedField } from "./MaskedField";

export interface InputMaskProps extends InputFieldProps, Mask, MaskReporting {}

/** A field with a mask of its owner's, who holds the text with the places that are still open. */
export class InputMaskComponent extends MaskedField<InputMaskProps> {
  protected getMask(): Mask {
    return asTelephoneMask(this.props) ?? this.props;
  }

  protected getEntry(): Entry {
    const value = String(this.props.value ?? "");
    // Its first keys may not show.
    const isNothing = !value && !this.entry?.chars.length;
    const isSame = this.entry && (isNothing || showEntry(this.entry) === value);
    return isSame ? this.entry! : this.readHeld(value);
  }

  protected onChangeValue(event: FieldEvent): void {
    this.props.onChange?.(event);
  }

  override render(): VNode {
    return this.createContainerByPrototype(BaseContainerType.InputField, this.getProps());
  }
}
