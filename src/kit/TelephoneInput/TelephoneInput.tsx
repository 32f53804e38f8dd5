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
import { MaskedField } from "../InputField/MaskedField";
import type { Entry, MaskReporting } from "../logic/mask";
import { lacksCountryCode, toDialledNumber } from "../logic/telephone";
import { moveTelephone, type TelephoneMask, telephoneMask, writeTelephone } from "../logic/typedTelephone";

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

/** Few countries have longer numbers. They can be typed, too. */
const USUAL_LENGTH = 10;

/** A telephone number in the format of its country, with the dial code in place. */
export class TelephoneInput extends MaskedField<TelephoneInputProps, TelephoneInputState> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    type: "tel",
    autocomplete: "tel",
    alwaysShowMask: true,
  };

  /** The entry as it was before the country has changed. */
  private typed?: Entry;

  override createInitialState(): TelephoneInputState {
    return {
      telData: findCountry(this.props.country, this.getCountriesData()),
      value: getNumber(this.props),
    };
  }

  /** A number without a dial code was typed here before the field was drawn anew. */
  override onComponentMounted(): void {
    super.onComponentMounted();
    if (lacksCountryCode(this.state.value)) this.entry = this.getEntry();
  }

  /** A new number of the owner wins over the one that was there. */
  override componentWillReceiveProps(next: TelephoneInputProps): void {
    const countries = this.getCountriesData(next);
    const number = getNumber(next);
    const value = number === getNumber(this.props) ? this.state.value : number;
    this.updateValue(value);
    const isSameCountry = deepEqual(findCountry(next.country, countries), this.state.telData);
    if (isSameCountry) super.componentWillReceiveProps(next);
    else this.updateCountry(next.country, countries, value, next);
  }

  /** The owner must hold, and send, the number that the player sees. */
  override componentDidUpdate(_: TelephoneInputProps, { telData }: TelephoneInputState): void {
    super.componentDidUpdate();
    const { value } = this.state;
    if (telData !== this.state.telData && value !== getNumber(this.props)) this.onChangeEmit(value);
  }

  getCountriesData(props: TelephoneInputProps = this.props): Countries {
    return props.countriesData ?? null;
  }

  updateCountry(
    country: TelephoneInputProps["country"],
    countries: Countries,
    value = this.state.value,
    props = this.props,
  ): void {
    const telData = findCountry(country, countries);
    const entry = this.getEntry(value);
    this.setState({ telData });
    // A number that wasn't typed here is the operator's, and stays as it came.
    if (entry !== this.entry) return;
    const mask = this.getMask(telData, props);
    this.typed ??= entry;
    // Without a country the number stays that of the former one.
    this.entry = moveTelephone(mask.dialCode ? this.typed : entry, mask);
    this.updateValue(writeTelephone(this.entry, mask));
  }

  updateValue(value: string): void {
    this.setState({ value });
  }

  /** The mask for a country that isn't known, or has no format. */
  getDefaultMask(country = this.state.telData): string {
    const { maskChar = "_", maxDigitsForPhoneMask, useOnlyDigitsInPhone } = this.props;
    const maxDigits = maxDigitsForPhoneMask ?? this.getParam(ParamType.maxDigitsForPhoneMask) ?? 15;
    const useOnlyDigits = useOnlyDigitsInPhone ?? this.getParam(ParamType.useOnlyDigitsInPhone);
    const dialCode = country?.dialCode || "";
    return (useOnlyDigits ? "" : "+") + dialCode + maskChar.repeat(dialCode ? USUAL_LENGTH : maxDigits);
  }

  /** The mask for the country's own numbers. */
  protected getMask(country = this.state.telData, props = this.props): TelephoneMask {
    return telephoneMask({ ...props, country, defaultMask: this.getDefaultMask(country) });
  }

  protected getEntry(value = this.state.value): Entry {
    const mask = this.getMask();
    // Forms hold what they have sent without the mask's signs.
    const isSame = this.entry && toDialledNumber(writeTelephone(this.entry, mask)) === toDialledNumber(value);
    if (isSame) return this.entry!;
    // Operators may write a whole number without its plus sign; a mask of the owner's takes one as people do.
    return this.readHeld(this.state.telData ? value.replace(/^(00)?(?=\d)/, "+") : value);
  }

  onChangeValue(event: FieldEvent): void {
    this.typed = undefined;
    this.onChangeEmit(writeTelephone(this.entry!, this.getMask()), event);
  }

  onChangeEmit(text: string, event: FieldEvent | null = null): void {
    this.props.onChange?.(text, event);
  }

  override getProps(): PropsOf<"InputField"> {
    return {
      ...super.getProps(),
      className: classNames(this.props.className, "masked-input", "telephone-input"),
    };
  }

  protected renderInputAfterContent(_placeholder?: string): ComponentChildren {
    return null;
  }

  override render(): VNode {
    return (
      <div className="telephone-input-wrapper">
        {this.createContainerByPrototype(BaseContainerType.InputField, this.getProps())}
        {this.renderInputAfterContent(this.props.placeholder)}
      </div>
    );
  }
}
