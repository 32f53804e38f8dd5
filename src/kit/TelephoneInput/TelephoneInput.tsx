import type { ComponentChildren, VNode } from "preact";
import { deepEqual } from "#framework/utils";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import type { CountryInfoData } from "#services/records";
import type { FieldEvent } from "../base/NativeField";
import type { InputFieldProps } from "../InputField/InputField";
import { type Mask, type MaskReporting, maskText } from "../logic/mask";
import { freeMask, telephoneMask, typedNumber, withoutDialCode } from "../logic/telephoneMask";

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
  telData: CountryInfoData | null;
  /** The owner's number, or what a change of country has left of it. */
  value: string;
}

type Countries = TelephoneInputProps["countriesData"];

const getNumber = ({ value }: TelephoneInputProps) => String(value ?? "");

const findCountry = (id: TelephoneInputProps["country"], countries: Countries) =>
  countries?.[id ?? ""] ?? null;

/** A telephone number in the format of its country, with the dial code in place. */
export class TelephoneInput extends BaseContainer<TelephoneInputProps, TelephoneInputState> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    type: "tel",
    autocomplete: "tel",
    alwaysShowMask: true,
  };

  override createInitialState(): TelephoneInputState {
    return {
      telData: findCountry(this.props.country, this.getCountriesData()),
      value: getNumber(this.props),
    };
  }

  /** A new number of the owner wins over the one that moves to another country. */
  override componentWillReceiveProps(next: TelephoneInputProps): void {
    const countries = this.getCountriesData(next);
    const former = findCountry(this.props.country, this.getCountriesData());
    if (!deepEqual(findCountry(next.country, countries), former)) this.updateCountry(next.country, countries);
    if (getNumber(next) !== getNumber(this.props)) this.updateValue(getNumber(next));
  }

  /** The owner must hold, and send, the number that the player sees. */
  override componentDidUpdate(_: TelephoneInputProps, { telData }: TelephoneInputState): void {
    if (telData === this.state.telData) return;
    const number = typedNumber(this.getText(), this.getMask());
    if (number !== getNumber(this.props)) this.onChangeEmit(number);
  }

  getCountriesData(props: TelephoneInputProps = this.props): Countries {
    return props.countriesData ?? null;
  }

  /** The number moves to the other country without the old dial code. */
  updateCountry(country: TelephoneInputProps["country"], countries: Countries): void {
    const found = findCountry(country, countries);
    this.setState(({ telData, value }) => ({
      telData: found,
      value: telData && found?.phoneFormat ? withoutDialCode(value, telData) : value,
    }));
  }

  updateValue(value: string): void {
    this.setState({ value });
  }

  getDefaultMask(): string {
    const { maskChar, maxDigitsForPhoneMask, useOnlyDigitsInPhone } = this.props;
    const maxDigits = maxDigitsForPhoneMask ?? this.getParam(ParamType.maxDigitsForPhoneMask) ?? 15;
    const useOnlyDigits = useOnlyDigitsInPhone ?? this.getParam(ParamType.useOnlyDigitsInPhone) ?? false;
    // The limit is for typing: a longer number that is there already must not be cut.
    return freeMask(Math.max(maxDigits, this.state.value.replace(/\D/g, "").length), useOnlyDigits, maskChar);
  }

  private getMask(): Mask {
    const { mask, maskChar } = this.props;
    return telephoneMask({ country: this.state.telData, mask, maskChar, defaultMask: this.getDefaultMask() });
  }

  private getText(): string {
    const { value } = this.state;
    return /\d/.test(value) ? maskText(this.getMask(), value) : "";
  }

  onChangeValue(event: FieldEvent): void {
    this.onChangeEmit(typedNumber((event.target as HTMLInputElement).value, this.getMask()), event);
  }

  onChangeEmit(text: string, event: FieldEvent | null = null): void {
    this.props.onChange?.(text, event);
  }

  private handleChange = (event: FieldEvent): void => this.onChangeValue(event);

  getProps(): PropsOf<"InputMaskComponent"> {
    const { className, disabled, onChange } = this.props;
    return {
      ...this.props,
      ...this.getMask(),
      className: classNames(className, "telephone-input"),
      value: this.getText(),
      onChange: disabled || !onChange ? undefined : this.handleChange,
    };
  }

  protected renderInputAfterContent(_placeholder?: string): ComponentChildren {
    return null;
  }

  override render(): VNode {
    return (
      <div className="telephone-input-wrapper">
        {this.createContainerByPrototype(BaseContainerType.InputMaskComponent, this.getProps())}
        {this.renderInputAfterContent(this.props.placeholder)}
      </div>
    );
  }
}
