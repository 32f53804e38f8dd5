/*
 * Turns the parameters of the current payment method into form fields. `renderFields` picks the
 * parameters to show, `renderParameter` chooses a kind for each, and the renderer of that kind
 * builds a control and hands it to `renderField` with its label data. Values are read back on each
 * render through `getValue` or `values`, and changes leave through `onChangeValue`, so no field
 * keeps its value in this class. Subclasses adjust single steps by overriding the protected
 * predicates and option hooks.
 */
import type { ComponentChildren, VNode } from "preact";
import { Fragment } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { cssUrl } from "#kit/logic/cssUrl";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as WidgetType from "#registry/WidgetType";
import { textOf } from "#shell/form/FieldsContainer";
import { deposit } from "../../twins";
import type { Parameter } from "../records";
import { isDependencyMet, isExcluded } from "../rules/fields";
import { MethodBase } from "./MethodBase";

/**
 * Keys taken from `multiOptions` are strings; the number is there for the blank entry, whose key
 * is -1.
 */
export interface Option {
  key: string | number;
  value: string;
}

/** What a skin may lay over the properties of an input of any kind. */
type InputOptions = Pick<
  PropsOf<"InputField">,
  | "name"
  | "placeholder"
  | "pattern"
  | "required"
  | "readOnly"
  | "disabled"
  | "tabIndex"
  | "inputMode"
  | "autocomplete"
>;

/**
 * Maps each mask character to what may be typed in its place: the mask "../.." takes 12/25, while
 * "??.." takes two letters and then two digits.
 */
const formatChars = { ".": "[0-9]", "?": "[A-Za-z]", "*": "[A-Za-z0-9]" };
/**
 * `Number("")` is 0, so without the trim test a blank text would pass as a number.
 */
const isNumber = (text: string) => text.trim() !== "" && !Number.isNaN(Number(text));

/** The fields that the server describes for a method, each by its kind. */
export abstract class MethodFields extends MethodBase {
  // Which fields there are

  protected excludeParameter(parameter: Parameter): boolean {
    return isExcluded(parameter);
  }

  /**
   * Returning true brings back a parameter that `excludeParameter` drops. It can't bring back one
   * whose dependency is unmet, because that test stands apart in `renderFields`.
   */
  protected includeParameter(_parameter: Parameter): boolean {
    return false;
  }

  /**
   * The filter runs against the current values on each render, so a field comes and goes as the
   * value it depends on changes. The key on the fragment ties a field to its parameter, so its
   * neighbours keep their DOM state when it does. Without a method the result is an empty list.
   */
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

  // Their kinds

  protected isText({ type }: Parameter, _key: string): boolean {
    // The predicates take the key, unused here, so that an override can claim a single parameter
    // by its key whatever its type.
    return type === "text" || type === "password";
  }

  protected isTel({ type }: Parameter, _key: string): boolean {
    return type === "tel";
  }

  protected isDate({ type }: Parameter, _key: string): boolean {
    return type === "date";
  }

  protected isSelect({ type }: Parameter, _key: string): boolean {
    return type === "select";
  }

  protected isDataList({ type }: Parameter, _key: string): boolean {
    return type === "datalist";
  }

  protected isNote({ type }: Parameter, _key: string): boolean {
    return type === "note";
  }

  protected isImage({ type }: Parameter, _key: string): boolean {
    return type === "image";
  }

  protected isMask({ type }: Parameter, _key: string): boolean {
    return type === "mask";
  }

  /**
   * The first predicate that matches wins, so an override that widens `isText` takes parameters
   * away from all the kinds below it. A type that nothing matches ends in `false`, which Preact
   * renders as nothing.
   */
  protected renderParameter(parameter: Parameter, key: string): ComponentChildren {
    if (this.isText(parameter, key)) return this.renderTextField(parameter, key);
    if (this.isTel(parameter, key)) return this.renderTelField(parameter, key);
    if (this.isDate(parameter, key)) return this.renderDateField(parameter, key);
    if (this.isSelect(parameter, key)) return this.renderSelectField(parameter, key);
    if (this.isDataList(parameter, key)) return this.renderDataList(parameter, key);
    if (this.isNote(parameter, key)) return this.renderStatic(parameter, key, "note");
    if (this.isImage(parameter, key)) return this.renderStatic(parameter, key, "image");
    return this.isMask(parameter, key) && this.renderMaskField(parameter, key);
  }

  /**
   * Drops changes to read-only parameters, so the value stays put even if a control reports a
   * change despite its `readOnly` property.
   */
  private edit(parameter: Parameter, key: string, value: unknown): void {
    if (!parameter.read_only) this.onChangeValue(key, value);
  }

  // Inputs

  /** Under the name "password" a browser would fill in the password of the poker account. */
  protected getInputName({ name }: Parameter): string {
    return name === "password" ? "" : name;
  }

  /**
   * Spread last over the input's properties, so whatever is returned here wins over the values
   * from the parameter. Date fields use this hook too, while telephone and mask fields have their
   * own.
   */
  protected getFieldsInputOptions(_parameter: Parameter, _key: string): InputOptions {
    return {};
  }

  protected getFieldsTelInputOptions(_parameter: Parameter, _key: string): InputOptions {
    return {};
  }

  protected getFieldsMaskInputOptions(_parameter: Parameter, _key: string): InputOptions {
    return {};
  }

  /**
   * Shared start for the text, telephone, date and mask controls, which spread it first and then
   * override. `readOnly` comes from the single parameter, but `disabled` follows `allowEdit()`,
   * which is asked without regard to the parameter.
   */
  private getInputProps(parameter: Parameter, key: string) {
    return {
      name: this.getInputName(parameter),
      value: this.getValue(key),
      placeholder: this.getFieldPlaceholder(parameter, key, this.getFieldText(parameter)),
      pattern: parameter.pattern,
      required: parameter.required,
      readOnly: parameter.read_only,
      disabled: !this.allowEdit(),
      tabIndex: 0,
    };
  }

  /**
   * The copy button is added beside the control, together with a class for it, when the parameter
   * asks for one; otherwise the second child is falsy and renders nothing.
   */
  protected renderInput(parameter: Parameter, key: string, control: VNode, kind?: string): VNode {
    const { copy_button } = parameter;
    return this.renderField(
      this.getField(
        parameter,
        key,
        this.getFieldText(parameter),
        classNames(kind, copy_button && "has_copy_button"),
      ),
      [control, copy_button && this.renderCopyButton("payment-button copy_button")],
      "input-text-field",
    );
  }

  protected renderTextField(parameter: Parameter, key: string): VNode {
    const input = this.createContainerByPrototype(BaseContainerType.InputField, {
      ...this.getInputProps(parameter, key),
      type: parameter.type,
      onChange: (event) => this.edit(parameter, key, textOf(event)),
      ...this.getFieldsInputOptions(parameter, key),
    });
    return this.renderInput(parameter, key, input);
  }

  /**
   * When the parameter depends on another one, that one's value is taken as the country. With no
   * such key, spreading the falsy `country` adds no properties at all.
   */
  protected renderTelField(parameter: Parameter, key: string): VNode {
    const countryKey = parameter.dependencies?.depends_on;
    const country = countryKey && {
      country: this.getValue(countryKey),
      countriesData: this.getParam(ParamType.countriesHelper).getCountriesData(
        this.state.client.countries ?? [],
      ),
    };
    const input = this.createContainerByPrototype(BaseContainerType.TelephoneInput, {
      ...this.getInputProps(parameter, key),
      ...country,
      mask: parameter.mask,
      // This control hands over the number itself rather than an event, so `textOf` isn't applied.
      onChange: (number: unknown) => this.edit(parameter, key, number),
      ...this.getFieldsTelInputOptions(parameter, key),
    });
    return this.renderInput(parameter, key, input, "tel");
  }

  /**
   * Reads the raw entry in `values` and turns an empty string or a missing value into `null`,
   * overriding the `value` from `getInputProps`. What is stored on a change is a `Date` or `null`,
   * not text.
   */
  protected renderDateField(parameter: Parameter, key: string): VNode {
    const picker = this.createContainerByPrototype(BaseContainerType.DatePickerComponent, {
      ...this.getInputProps(parameter, key),
      value: (this.values[key] || null) as Date | string | null,
      dateFormat: parameter.dateFormat,
      showMonthYearPicker: parameter.showMonthYearPicker,
      maxDate: parameter.max,
      useNative: false,
      popperPlacement: "auto",
      onChangeValue: (date: Date | null) => this.edit(parameter, key, date),
      ...this.getFieldsInputOptions(parameter, key),
    });
    return this.renderInput(parameter, key, picker, "date");
  }

  /**
   * The numeric keyboard is asked for only if the mask has no place for a letter: "../.." gives
   * "numeric", "??.." leaves `inputMode` unset. A missing mask becomes an empty string and so also
   * counts as numeric.
   */
  protected renderMaskField(parameter: Parameter, key: string): VNode {
    const mask = parameter.mask ?? "";
    const input = this.createContainerByPrototype(BaseContainerType.InputMaskComponent, {
      ...this.getInputProps(parameter, key),
      ...{ mask, formatChars },
      inputMode: /[?*]/.test(mask) ? undefined : "numeric",
      onChange: (event) => this.edit(parameter, key, textOf(event)),
      ...this.getFieldsMaskInputOptions(parameter, key),
    });
    return this.renderInput(parameter, key, input, this.twin === deposit ? "date" : undefined);
  }

  // Choices

  protected getSelectBoxValues({ multiOptions = {} }: Parameter, key: string): Option[] {
    const options = Object.entries(multiOptions).map(([option, value]) => ({ key: option, value }));
    // A blank entry goes first while nothing is chosen, so the first real option doesn't look
    // selected. With options A and B and no value the list is blank, A, B. `every` is true for an
    // empty list, hence the length test, and an option that already has an empty text makes a
    // second blank needless.
    const needsEmpty = !this.getValue(key) && options.length > 0 && options.every(({ value }) => value);
    return needsEmpty ? [{ key: -1, value: "" }, ...options] : options;
  }

  protected formatSelectBoxItemValue({ key }: Option): Option["key"] {
    return key;
  }

  protected formatSelectBoxItemText({ value }: Option): string {
    return value;
  }

  /**
   * Spread last onto the select, so an `onChange` returned here also replaces the `undefined` that
   * a read-only parameter gets.
   */
  protected getFieldsSelectOptions(
    _parameter: Parameter,
    _key: string,
  ): Partial<PropsOf<"SelectField_deprecated">> {
    return {};
  }

  /**
   * Calls `onChangeValue` directly, without the read-only test in `edit`; `renderSelectField`
   * makes that test by passing no handler.
   */
  protected onSelectValueChange(key: string, event: Event): void {
    this.onChangeValue(key, textOf(event));
  }

  protected renderSelectField(parameter: Parameter, key: string, decoration?: ComponentChildren): VNode {
    const [label, value] = [this.getFieldText(parameter), this.getValue(key)];
    const Select = this.getPrototypeComponent(BaseContainerType.SelectField_deprecated);
    const select = (
      <Select
        items={this.getSelectBoxValues(parameter, key)}
        formatItemValue={(option) => this.formatSelectBoxItemValue(option as Option)}
        formatItemText={(option) => this.formatSelectBoxItemText(option as Option)}
        value={value}
        placeholder={this.getFieldPlaceholder(parameter, key, label)}
        disable={!this.allowEdit()}
        tabIndex={0}
        onChange={parameter.read_only ? undefined : (event) => this.onSelectValueChange(key, event)}
        {...this.getFieldsSelectOptions(parameter, key)}
      >
        {decoration}
      </Select>
    );
    // A falsy value marks the field with "no-selected", so the class goes as soon as something is
    // chosen.
    return this.renderField(
      this.getField(parameter, key, label, value ? "" : "no-selected"),
      select,
      "selectbox-field",
    );
  }

  /**
   * Here the text itself is the value, unlike in the select box, where the option's key is;
   * `selected` is therefore compared by text.
   */
  protected getDataListItems({ multiOptions = {} }: Parameter, key: string) {
    const items = Object.entries(multiOptions).map(([option, text]) => ({
      key: option,
      value: text,
      text,
      selected: text === this.getValue(key),
    }));
    // Sorts by number only if every text is one: "10", "9", "100" become 9, 10, 100, but a single
    // "Other" among them keeps the given order. The sort works in place on the fresh array,
    // leaving `multiOptions` alone.
    const areNumbers = items.every(({ text }) => isNumber(String(text)));
    return areNumbers ? items.sort((a, b) => Number(a.text) - Number(b.text)) : items;
  }

  /** Offers its options, and takes any other text as well. */
  protected renderDataList(parameter: Parameter, key: string): VNode {
    const { baseClassName } = this.props;
    const label = this.getFieldText(parameter);
    // Serves both picking and typing, so either way the text is stored under the same key.
    const onChange = (text: unknown) => this.edit(parameter, key, text);
    const theme = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_THEMES_MODEL).getTheme();
    const select = this.createContainerByPrototype(ContainerType.SELECT, {
      className: `${baseClassName}__select`,
      items: this.getDataListItems(parameter, key),
      value: this.getValue(key),
      label,
      placeholder: this.getFieldPlaceholder(parameter, key, label),
      emptyFindText: this.getLocalizedText("common-nothing-found"),
      useSearch: true,
      useCheckbox: false,
      switchPlace: true,
      popupUseTargetWidth: true,
      maxColumnItems: 10,
      tabIndex: 0,
      onSelectItem: onChange,
      onTextChange: onChange,
      ...this.getComponentTheme("payment_select", {
        theme,
        type: WidgetType.CASHIER,
        variant: "default",
        color: "dark",
      }),
    });
    const field = this.getField(parameter, key, label, classNames(key, label && "has_label"));
    return this.renderField(
      { ...field, isGroup: true },
      select,
      `${baseClassName}__form_field ${baseClassName}__select`,
    );
  }

  // What is only looked at

  protected renderStatic(parameter: Parameter, key: string, kind: "note" | "image"): VNode {
    // A note's value is a text child, so Preact shows any markup in it as plain characters.
    const value = this.getValue(key);
    const content =
      kind === "note" ? (
        <div className="note">{value}</div>
      ) : (
        <div className="image" style={{ backgroundImage: cssUrl(value) }} />
      );
    // Nothing can be entered here, so the field isn't marked as required. The change is made on a
    // copy, since the parameter belongs to the method.
    const field = this.getField({ ...parameter, required: false }, key, this.getFieldText(parameter));
    return this.renderField({ ...field, hideLabel: false, isGroup: true }, content, `${kind}-field`);
  }
}
