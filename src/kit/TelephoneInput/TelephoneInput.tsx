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
import {
  editTelephone,
  moveTelephone,
  readTelephone,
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

  /** A new number of the owner wins over the one that moves to another country. */
  override componentWillReceiveProps(next: TelephoneInputProps): void {
    const countries = this.getCountriesData(next);
    const isSameCountry = deepEqual(findCountry(next.country, countries), this.state.telData);
    if (!isSameCountry) this.updateCountry(next.country, countries);
    if (getNumber(next) !== getNumber(this.props)) this.updateValue(getNumber(next));
  }

  /** The owner must hold, and send, the number that the player sees. */
  override componentDidUpdate(_: TelephoneInputProps, { telData }: TelephoneInputState): void {
    const { value } = this.state;
    if (telData !== this.state.telData && value !== getNumber(this.props)) this.onChangeEmit(value);
  }

  getCountriesData(props: TelephoneInputProps = this.props): Countries {
    return props.countriesData ?? null;
  }

  updateCountry(country: TelephoneInputProps["country"], countries: Countries): void {
    const telData = findCountry(country, countries);
    const entry = this.getEntry();
    this.setState({ telData });
    // A number that wasn't typed here is the operator's, who may write it without a plus sign.
    if (entry !== this.entry && !this.state.value.startsWith("+")) return;
    const mask = this.getMask(telData);
    this.entry = moveTelephone(entry, mask);
    this.updateValue(writeTelephone(this.entry, mask));
  }

  updateValue(value: string): void {
    this.setState({ value });
  }

  getDefaultMask(): string {
    const { maskChar = "_", maxDigitsForPhoneMask, useOnlyDigitsInPhone } = this.props;
    const maxDigits = maxDigitsForPhoneMask ?? this.getParam(ParamType.maxDigitsForPhoneMask) ?? 15;
    const useOnlyDigits = useOnlyDigitsInPhone ?? this.getParam(ParamType.useOnlyDigitsInPhone);
    // The limit is for typing: a longer number that is there already must not be cut.
    const places = Math.max(maxDigits, this.state.value.replace(/\D/g, "").length);
    return (useOnlyDigits ? "" : "+") + maskChar.repeat(places);
  }

  /** The mask for the country's own numbers. */
  private getMask(country = this.state.telData): TelephoneMask {
    return telephoneMask({ ...this.props, country, defaultMask: this.getDefaultMask() });
  }

  private getEntry(): TelephoneEntry {
    const { value, telData } = this.state;
    const mask = this.getMask();
    if (this.entry && writeTelephone(this.entry, mask) === value) return this.entry;
    // Operators may write a whole number without its plus sign; a mask of the owner's takes one as people do.
    return readTelephone(telData ? value.replace(/^(?=\d)/, "+") : value, mask);
  }

  private edit: EditText = (_mask, _before, edited) => {
    const result = editTelephone(this.getEntry(), this.getMask(), edited);
    this.entry = result.entry;
    return result;
  };

  onChangeValue(event: FieldEvent): void {
    const { value } = event.target as HTMLInputElement;
    this.onChangeEmit(readTelephone(value, this.getMask()).digits && value.replace(/\D+$/, ""), event);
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
