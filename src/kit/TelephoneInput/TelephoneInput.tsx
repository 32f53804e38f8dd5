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
import { type EditText, editMaskedText, type Mask, type MaskReporting, maskText } from "../logic/mask";
import { freeMask, showTelephone, telephoneMask, typedNumber } from "../logic/telephoneMask";
import { editTelephone, readTelephone, type TelephoneEntry } from "../logic/typedTelephone";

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

  /** How the number came about that the owner holds as this value. */
  private entry?: TelephoneEntry & { value: string };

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
    const number = typedNumber(this.getShown().text, this.getMask());
    if (number !== getNumber(this.props)) this.onChangeEmit(number);
  }

  getCountriesData(props: TelephoneInputProps = this.props): Countries {
    return props.countriesData ?? null;
  }

  /** What was typed as it is dialled at home is dialled in the other country then; any other number stays itself. */
  updateCountry(country: TelephoneInputProps["country"], countries: Countries): void {
    const telData = findCountry(country, countries);
    const { typed } = this.getEntry();
    this.setState({ telData });
    if (telData?.phoneFormat) {
      const mask = this.getMask(telData);
      const { number } = readTelephone(typed, mask);
      this.updateValue(this.remember({ typed, number }, mask));
    }
  }

  updateValue(value: string): void {
    this.setState({ value });
  }

  private getMaxDigits(): number {
    return this.props.maxDigitsForPhoneMask ?? this.getParam(ParamType.maxDigitsForPhoneMask) ?? 15;
  }

  getDefaultMask(): string {
    const { maskChar, useOnlyDigitsInPhone } = this.props;
    const useOnlyDigits = useOnlyDigitsInPhone ?? this.getParam(ParamType.useOnlyDigitsInPhone) ?? false;
    // The limit is for typing: a longer number that is there already must not be cut.
    const maxDigits = Math.max(this.getMaxDigits(), this.state.value.replace(/\D/g, "").length);
    return freeMask(maxDigits, useOnlyDigits, maskChar);
  }

  /** The mask for the country's own numbers. */
  private getMask(country = this.state.telData): Mask {
    const { mask, maskChar, alwaysShowMask } = this.props;
    const defaultMask = this.getDefaultMask();
    return { ...telephoneMask({ country, mask, maskChar, defaultMask }), alwaysShowMask };
  }

  private getEntry(): TelephoneEntry {
    const { value } = this.state;
    return this.entry?.value === value ? this.entry : readTelephone(value, this.getMask());
  }

  /** Keeps how a number was typed, and gives the value that the owner holds for it. */
  private remember(entry: TelephoneEntry, mask: Mask): string {
    const value = typedNumber(showTelephone(entry.number, mask).text, mask);
    this.entry = { ...entry, value };
    return value;
  }

  /** A mask without a plus sign takes digits and no telephone number. */
  private getShown(): { mask: Mask; text: string } {
    const mask = this.getMask();
    if (mask.mask.startsWith("+")) return showTelephone(this.getEntry().number, mask);
    return { mask, text: maskText(mask, this.state.value) };
  }

  private edit: EditText = (shownMask, before, edited) => {
    const mask = this.getMask();
    if (!mask.mask.startsWith("+")) return editMaskedText(shownMask, before, edited);
    const { entry, text, caret } = editTelephone(this.getEntry(), mask, this.getMaxDigits(), edited);
    this.remember(entry, mask);
    return { text, caret };
  };

  onChangeValue(event: FieldEvent): void {
    this.onChangeEmit(typedNumber((event.target as HTMLInputElement).value, this.getMask()), event);
  }

  onChangeEmit(text: string, event: FieldEvent | null = null): void {
    this.props.onChange?.(text, event);
  }

  private handleChange = (event: FieldEvent): void => this.onChangeValue(event);

  getProps(): PropsOf<"InputMaskComponent"> {
    const { className, disabled, onChange } = this.props;
    const { mask, text } = this.getShown();
    return {
      ...this.props,
      ...mask,
      className: classNames(className, "telephone-input"),
      value: text,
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
