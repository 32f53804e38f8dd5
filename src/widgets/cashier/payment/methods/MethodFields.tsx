import type { ComponentChildren, VNode } from "preact";
import { Fragment } from "preact";
import { classNames } from "#framework/view/classNames";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import type { InputFieldProps } from "#kit/InputField/InputField";
import { cssUrl } from "#kit/logic/cssUrl";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { CountryInfoData } from "#services/records";
import type { Field } from "#shell/form/FieldsContainer";
import { textOf } from "#shell/form/FieldsContainer";
import type { Twin } from "../../twins";
import { CopyingFieldsContainer } from "../CopyingFields";
import type { PaymentScreen } from "../models";
import type { Method, Parameter, Values } from "../records";
import {
  AMOUNT,
  isDependencyMet,
  isExcluded,
  SHOW_TFA_CODE,
  TFA_CODE,
  textOfError,
  valuesOf,
} from "../rules/fields";

export interface MethodFormState {
  screen: PaymentScreen;
  cashier: Record<Twin["fields"]["details"], Record<string, Method | undefined>>;
  client: { countries: CountryInfoData[] | null };
  common: { allowVerification: boolean };
  /** Only the views of a card mirror it. */
  bamboraPaymentModel?: { error: boolean; processRequested: boolean };
}

export interface Option {
  key: string | number;
  value: string;
}

/** What the controls of all kinds take alike. */
type CommonInput = Pick<
  InputFieldProps,
  "name" | "value" | "placeholder" | "pattern" | "required" | "readOnly" | "disabled" | "tabIndex"
>;

const formatChars = { ".": "[0-9]", "?": "[A-Za-z]", "*": "[A-Za-z0-9]" };
const isNumber = (text: string) => text.trim() !== "" && !Number.isNaN(Number(text));

/** The fields that the server describes for a method, each by its kind. */
export abstract class MethodFields extends CopyingFieldsContainer<
  { paymentMethodId: string },
  MethodFormState
> {
  static override defaultProps = {
    ...CopyingFieldsContainer.defaultProps,
    baseClassName: "PaymentMethodContainer",
  };

  protected abstract get twin(): Twin;

  override models() {
    return {
      screen: mirror(this.twin.screenModel),
      cashier: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, [this.twin.fields.details]),
      client: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["countries"]),
      common: mirrorWidgets(ModelType.POKER_WIDGET_COMMON_MODEL, ["allowVerification"]),
    };
  }

  protected get method(): Method | undefined {
    return this.state.cashier[this.twin.fields.details][this.props.paymentMethodId];
  }

  protected get values(): Values {
    return valuesOf(this.state.screen, this.props.paymentMethodId);
  }

  protected getValue(key: string): string {
    return String(this.values[key] || "");
  }

  protected getTextError(key: string): string {
    return textOfError(this.state.screen.errors[this.props.paymentMethodId]?.[key]);
  }

  protected getPaymentText(key: string, values?: Record<string, unknown>): string {
    return this.getLocalizedText(`pw-cashier-${this.twin.name}-${key}`, values);
  }

  protected onChangeValue(key: string, value: unknown): void {
    const { paymentMethodId } = this.props;
    const { changeAmount, changeField } = this.twin.notices;
    if (key === AMOUNT) this.sendScopeNotification(changeAmount, { paymentMethodId, value: String(value) });
    else this.sendScopeNotification(changeField, { paymentMethodId, key, value });
  }

  // Which fields there are

  protected excludeParameter(parameter: Parameter): boolean {
    return isExcluded(parameter);
  }

  protected includeParameter(_parameter: Parameter): boolean {
    return false;
  }

  protected allowTfaCode(): boolean {
    return Boolean(this.values[SHOW_TFA_CODE]);
  }

  protected renderFields(): ComponentChildren {
    const { values } = this;
    return Object.entries(this.method?.parameters ?? {})
      .filter(
        ([, parameter]) =>
          isDependencyMet(parameter, values) &&
          (!this.excludeParameter(parameter) || this.includeParameter(parameter)),
      )
      .map(([key, parameter]) => <Fragment key={key}>{this.renderParameter(parameter, key)}</Fragment>);
  }

  // Their texts

  protected useLabelAsPlaceholder(): boolean {
    return true;
  }

  protected getFieldText({ label }: Parameter): string {
    return label ? this.getPaymentText("field-label-format", { 0: label }) : "";
  }

  protected getPlaceholder(_key: string): string {
    return " ";
  }

  protected getFieldPlaceholder(label: string, key: string, isRequired?: boolean): string {
    if (!label || !this.useLabelAsPlaceholder()) return this.getPlaceholder(key);
    const isMarked = isRequired && this.getScopeParam(ParamType.addRequiredMarkToPlaceholder);
    return this.getLocalizedText("pw-input-placeholder-format", {
      label,
      required: isMarked ? ` ${this.getPaymentText("required")}` : "",
    });
  }

  /** The label is always there for screen readers; the styles bring it back once a value covers the placeholder. */
  protected getField(key: string, label: string, isRequired?: boolean, className?: string): Field {
    const hideLabel = this.useLabelAsPlaceholder();
    const isFilled = key === AMOUNT ? this.state.screen.paymentAmount : this.values[key];
    return {
      className: classNames(`${key.replace("/", "--")}-field`, Boolean(isFilled) && "filled", className),
      ...{ label, hideLabel },
      requiredMark: isRequired && !hideLabel ? this.getPaymentText("required") : undefined,
      error: this.getTextError(key),
    };
  }

  // Their kinds

  protected renderParameter(parameter: Parameter, key: string): ComponentChildren {
    switch (parameter.type) {
      case "text":
      case "password":
      case "tel":
      case "date":
      case "mask":
        return this.renderInput(parameter, key);
      case "select":
        return this.renderOptions(parameter, key);
      case "datalist":
        return this.renderDataList(parameter, key);
      case "note":
      case "image":
        return this.renderStatic(parameter, key);
      default:
        return null;
    }
  }

  protected renderInput(parameter: Parameter, key: string): VNode {
    const { type, name, pattern, required, read_only, copy_button } = parameter;
    const label = this.getFieldText(parameter);
    const control = this.renderControl(parameter, key, {
      // Under this name a browser would fill in the password of the poker account.
      name: name === "password" ? "" : name,
      value: key === AMOUNT ? this.state.screen.paymentAmount : this.getValue(key),
      placeholder: this.getFieldPlaceholder(label, key, required),
      ...{ pattern, required },
      readOnly: read_only,
      disabled: !this.allowEdit(),
      tabIndex: 0,
    });
    const field = this.getField(
      key,
      label,
      required,
      classNames((type === "date" || type === "tel") && type, copy_button && "has_copy_button"),
    );
    return this.renderField(
      field,
      [control, copy_button && this.renderCopyButton("payment-button copy_button")],
      "input-text-field",
    );
  }

  private renderControl(parameter: Parameter, key: string, input: CommonInput): VNode {
    const { type, mask, dependencies, dateFormat, showMonthYearPicker, max } = parameter;
    const onChange = (value: unknown) => parameter.read_only || this.onChangeValue(key, value);
    if (type === "tel") {
      const Telephone = this.getPrototypeComponent(BaseContainerType.TelephoneInput);
      const country = dependencies?.depends_on && {
        country: this.getValue(dependencies.depends_on),
        countriesData: this.getParam(ParamType.countriesHelper).getCountriesData(
          this.state.client.countries ?? [],
        ),
      };
      return <Telephone {...input} {...country} mask={mask} onChange={onChange} />;
    }
    if (type === "date") {
      const DatePicker = this.getPrototypeComponent(BaseContainerType.DatePickerComponent);
      const value = (this.values[key] || null) as Date | string | null;
      return (
        <DatePicker
          {...input}
          {...{ value, dateFormat, showMonthYearPicker }}
          maxDate={max}
          useNative={false}
          popperPlacement="auto"
          onChangeValue={onChange}
        />
      );
    }
    if (type === "mask") {
      const Masked = this.getPrototypeComponent(BaseContainerType.InputMaskComponent);
      const inputMode = /[?*]/.test(mask ?? "") ? undefined : "numeric";
      return (
        <Masked
          {...input}
          {...{ formatChars, inputMode }}
          mask={mask ?? ""}
          onChange={(event) => onChange(textOf(event))}
        />
      );
    }
    const Input = this.getPrototypeComponent(BaseContainerType.InputField);
    return <Input {...input} type={type} onChange={(event) => onChange(textOf(event))} />;
  }

  protected getSelectBoxValues({ multiOptions = {} }: Parameter, key: string): Option[] {
    const options = Object.entries(multiOptions).map(([option, value]) => ({ key: option, value }));
    const needsEmpty = !this.getValue(key) && options.length > 0 && options.every(({ value }) => value);
    return needsEmpty ? [{ key: -1, value: "" }, ...options] : options;
  }

  protected onSelectValueChange(key: string, event: Event): void {
    this.onChangeValue(key, textOf(event));
  }

  protected renderOptions(parameter: Parameter, key: string, decoration?: ComponentChildren): VNode {
    const Select = this.getPrototypeComponent(BaseContainerType.SelectField_deprecated);
    const label = this.getFieldText(parameter);
    const select = (
      <Select
        items={this.getSelectBoxValues(parameter, key)}
        formatItemValue={(option) => (option as Option).key}
        formatItemText={(option) => (option as Option).value}
        value={this.getValue(key)}
        placeholder={this.getFieldPlaceholder(label, key, parameter.required)}
        disable={!this.allowEdit()}
        tabIndex={0}
        onChange={parameter.read_only ? undefined : (event) => this.onSelectValueChange(key, event)}
      >
        {decoration}
      </Select>
    );
    return this.renderField(
      this.getField(key, label, parameter.required, this.values[key] ? "" : "no-selected"),
      select,
      "selectbox-field",
    );
  }

  /** Offers its options, and takes any other text as well. */
  protected renderDataList(parameter: Parameter, key: string): VNode {
    const Select = this.getPrototypeComponent(ContainerType.SELECT);
    const [label, value] = [this.getFieldText(parameter), this.getValue(key)];
    const items = Object.entries(parameter.multiOptions ?? {}).map(([option, text]) => ({
      key: option,
      value: text,
      text,
      selected: text === value,
    }));
    if (items.every(({ text }) => isNumber(String(text))))
      items.sort((a, b) => Number(a.text) - Number(b.text));
    const onChange = parameter.read_only ? undefined : (text: unknown) => this.onChangeValue(key, text);
    const select = (
      <Select
        className={`${this.props.baseClassName}__select`}
        {...{ items, value, label }}
        placeholder={this.getFieldPlaceholder(label, key, parameter.required)}
        emptyFindText={this.getLocalizedText("common-nothing-found")}
        {...{
          useSearch: true,
          useCheckbox: false,
          switchPlace: true,
          popupUseTargetWidth: true,
          maxColumnItems: 10,
        }}
        tabIndex={0}
        onSelectItem={onChange}
        onTextChange={onChange}
      />
    );
    return this.renderField(
      { ...this.getField(key, label, parameter.required), isGroup: true },
      select,
      `${this.props.baseClassName}__form_field`,
    );
  }

  protected renderStatic(parameter: Parameter, key: string): VNode {
    const value = this.getValue(key);
    const content =
      parameter.type === "note" ? (
        <div className="note">{value}</div>
      ) : (
        <div className="image" style={{ backgroundImage: cssUrl(value) }} />
      );
    const field = { ...this.getField(key, this.getFieldText(parameter)), hideLabel: false, isGroup: true };
    return this.renderField(field, content, `${parameter.type}-field`);
  }

  /** The amount and the two-factor code. */
  protected renderOwnInput(key: string, value: string, input: InputFieldProps): VNode {
    const label = this.getLocalizedText(`pw-cashier-${key}-placeholder`);
    return this.renderInputField(this.getField(key, label, true), {
      value,
      placeholder: this.getFieldPlaceholder(label, key, key !== TFA_CODE),
      required: true,
      onChange: (event) => this.onChangeValue(key, textOf(event)),
      ...input,
    });
  }
}
