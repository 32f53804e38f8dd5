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
import type { EditText, MaskReporting } from "../logic/mask";
import { lacksCountryCode, toDialledNumber } from "../logic/telephone";
import {
  editTelephone,
  moveTelephone,
  readRecorded,
  showTelephone,
  type TelephoneEntry,
  type TelephoneMask,
  telephoneMask,
  writeTelephone,
} from "../logic/typedTelephone";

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
export class TelephoneInput extends BaseContainer<TelephoneInputProps, TelephoneInputState> {
  static override defaultProps = {
    ...BaseContainer.defaultProps,
    type: "tel",
    autocomplete: "tel",
    alwaysShowMask: true,
  };

  /** How the number was typed that the owner holds. */
  private entry?: TelephoneEntry;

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
    if (!isSameCountry) this.updateCountry(next.country, countries, value);
  }

  /** The owner must hold, and send, the number that the player sees. */
  override componentDidUpdate(_: TelephoneInputProps, { telData }: TelephoneInputState): void {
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
  ): void {
    const telData = findCountry(country, countries);
    const entry = this.getEntry(value);
    this.setState({ telData });
    // A number that wasn't typed here is the operator's, and stays as it came.
    if (entry !== this.entry) return;
    const mask = this.getMask(telData);
    this.entry = moveTelephone(entry, mask);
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
  private getMask(country = this.state.telData): TelephoneMask {
    return telephoneMask({ ...this.props, country, defaultMask: this.getDefaultMask(country) });
  }

  private getEntry(value = this.state.value): TelephoneEntry {
    const mask = this.getMask();
    // Forms hold what they have sent without the mask's signs.
    const isSame = this.entry && toDialledNumber(writeTelephone(this.entry, mask)) === toDialledNumber(value);
    if (isSame) return this.entry!;
    // Operators may write a whole number without its plus sign; a mask of the owner's takes one as people do.
    return readRecorded(this.state.telData ? value.replace(/^(?=\d)/, "+") : value, mask);
  }

  private edit: EditText = (_mask, _before, edited) => {
    const result = editTelephone(this.getEntry(), this.getMask(), edited);
    this.entry = result.entry;
    return result;
  };

  onChangeValue(event: FieldEvent): void {
    this.onChangeEmit(writeTelephone(this.entry!, this.getMask()), event);
  }

  onChangeEmit(text: string, event: FieldEvent | null = null): void {
    this.props.onChange?.(text, event);
  }

  private handleChange = (event: FieldEvent): void => this.onChangeValue(event);

  getProps(): PropsOf<"InputMaskComponent"> {
    const { className, disabled, onChange } = this.props;
    return {
      ...this.props,
      ...showTelephone(this.getEntry(), this.getMask()),
      className: classNames(className, "telephone-input"),
      edit: this.edit,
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
