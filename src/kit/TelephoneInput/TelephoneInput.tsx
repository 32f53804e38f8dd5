import type { VNode } from "preact";
import { deepEqual } from "#framework/utils";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import type { CountryInfoData } from "#services/records";
import type { FieldEvent } from "../base/NativeField";
import type { InputFieldProps } from "../InputField/InputField";
import { type Mask, type MaskReporting, maskText } from "../logic/mask";
import { telephoneMask, withoutDialCode } from "../logic/telephone";

export interface TelephoneInputProps extends Omit<InputFieldProps, "onChange">, MaskReporting {
  /** The id of the country whose format masks the number. */
  country?: string | number | null;
  countriesData?: Record<string, CountryInfoData> | null;
  /** Serves while the country isn't known. */
  mask?: string;
  maskChar?: string;
  alwaysShowMask?: boolean;
  maxDigitsForPhoneMask?: number;
  useOnlyDigitsInPhone?: boolean;
  /** Comes without an event when a new country, not the player, changed the number. */
  onChange?: (text: string, event: FieldEvent | null) => void;
}

interface TelephoneInputState {
  country: CountryInfoData | null;
  /** The owner's value that the number was taken from. */
  source: string | null;
  number: string;
}

/** A telephone number in the format of its country, with the dial code in place. */
export class TelephoneInput extends BaseContainer<TelephoneInputProps, TelephoneInputState> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    type: "tel",
    autocomplete: "tel",
    alwaysShowMask: true,
  };

  override createInitialState(): TelephoneInputState {
    return { country: null, source: null, number: "" };
  }

  /** A number moves to another country without the old dial code, unless its owner brings a new one. */
  static getDerivedStateFromProps(
    { country, countriesData, value }: TelephoneInputProps,
    state: TelephoneInputState,
  ): TelephoneInputState {
    const source = String(value ?? "");
    const found = countriesData?.[country ?? ""] ?? null;
    const isSameCountry = deepEqual(found, state.country);
    const next = { country: isSameCountry ? state.country : found, source };
    if (source !== state.source) return { ...next, number: source };
    const leavesCode = !isSameCountry && state.country && found?.phoneFormat;
    return { ...next, number: leavesCode ? withoutDialCode(state.number, state.country!) : state.number };
  }

  /** The owner must hold, and send, the number that the player sees. */
  override componentDidUpdate(_: TelephoneInputProps, { country }: TelephoneInputState): void {
    if (country === this.state.country) return;
    const text = this.getText();
    if (text !== this.state.source) this.props.onChange?.(text, null);
  }

  private getMask(): Mask {
    const { mask, maskChar, maxDigitsForPhoneMask, useOnlyDigitsInPhone } = this.props;
    const { country, number } = this.state;
    const maxDigits = maxDigitsForPhoneMask ?? this.getParam(ParamType.maxDigitsForPhoneMask) ?? 15;
    return telephoneMask({
      country,
      mask,
      maskChar,
      // The limit is for typing: a longer number that is there already must not be cut.
      maxDigits: Math.max(maxDigits, number.replace(/\D/g, "").length),
      useOnlyDigits: useOnlyDigitsInPhone ?? this.getParam(ParamType.useOnlyDigitsInPhone) ?? false,
    });
  }

  private getText(): string {
    const { number } = this.state;
    return /\d/.test(number) ? maskText(this.getMask(), number) : "";
  }

  private handleChange = (event: FieldEvent): void => {
    this.props.onChange?.((event.target as HTMLInputElement).value, event);
  };

  override render(): VNode {
    const { className, disabled, onChange } = this.props;
    return (
      <div className="telephone-input-wrapper">
        {this.createContainerByPrototype(BaseContainerType.InputMaskComponent, {
          ...this.props,
          ...this.getMask(),
          className: classNames(className, "telephone-input"),
          value: this.getText(),
          onChange: disabled || !onChange ? undefined : this.handleChange,
        })}
      </div>
    );
  }
}
