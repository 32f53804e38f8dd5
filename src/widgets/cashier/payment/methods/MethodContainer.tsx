/*
 * Draws one block of a payment method's form and turns what the player does into notifications.
 * The models are mirrored into state; from there the method's parameters are filtered, matched to
 * a control by their kind and wrapped in a common frame with label and error. Changes leave as
 * notices of the twin and come back through the models, so the view itself stores no entered
 * value. The look names the block and its variations, and render asks the allow methods which
 * parts to draw. Subclasses change the result by overriding single steps.
 */
import type { ComponentChildren, VNode } from "preact";
import { Fragment } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetType from "#registry/WidgetType";
import type { CountryInfoData } from "#services/records";
import { type Field, type FormButton, textOf } from "#shell/form/FieldsContainer";
import type { Slot } from "../../methodPages";
import { isVoucher } from "../../providers/payment-iq/psps";
import { HeaderBlock } from "../../tab/HeaderBlock";
import { deposit, type Twin } from "../../twins";
import { CopyingFieldsContainer } from "../CopyingFields";
import type { PaymentScreen } from "../models";
import { getCurrencyName } from "../money";
import type { Method, Parameter, Values } from "../records";
import {
  AMOUNT,
  hasAmount,
  isDependencyMet,
  isEntered,
  isExcluded,
  listOptions,
  SHOW_TFA_CODE,
  TFA_CODE,
  textOfError,
  valuesOf,
} from "../rules/fields";

/** What tells one method's view from another's, short of code. */
export interface MethodLook {
  /**
   * The block this view stands for. A content view can take over the amount and the buttons as
   * well, see isWhole.
   */
  slot: Slot;
  className: string;
  /** A content view that brings an amount and buttons of its own. */
  isWhole?: boolean;
  /** Required parameters are drawn even where the tab has an input for them. */
  drawsRequired?: "all" | "but-amount";
  /** The key of the submit button's text; null for no such button. */
  submitText?: string | null;
  /**
   * Makes render return null before any other rule is asked.
   */
  isBlank?: boolean;
}

interface MethodFormState {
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
 * The signs of a mask and the one character that each accepts: a dot takes a digit, a question
 * mark a Latin letter, a star either of them.
 */
const formatChars = { ".": "[0-9]", "?": "[A-Za-z]", "*": "[A-Za-z0-9]" };
/** On a phone, a field would cut it. */
const isLong = ({ label = "" }: Parameter) => label.length > 30;
/**
 * Number("") is 0, so blank text has to be ruled out first. "12.5" passes, "12 EUR" doesn't.
 */
const isNumber = (text: string) => text.trim() !== "" && !Number.isNaN(Number(text));

/**
 * One part of a method's form: its fields, its amount or its buttons. All that they are made of stands in this one
 * class, because a skin and the views of single methods replace any of it by its name.
 */
export abstract class PaymentMethodContainer extends CopyingFieldsContainer<
  {
    paymentMethodId: string;
    isBusy?: boolean;
    /**
     * Allows the spinner, and keeps a preparing submit button from the "silently" state.
     */
    isResting?: boolean;
    /**
     * Disables the submit button without allowing the spinner.
     */
    isPreparing?: boolean;
    hasCurrencyBeside?: boolean;
  },
  MethodFormState
> {
  static override defaultProps = {
    ...CopyingFieldsContainer.defaultProps,
    baseClassName: "PaymentMethodContainer",
  };

  /**
   * Supplies the screen model, the notices and the names of texts. It is compared with deposit by
   * identity, so an override must return the shared object and not a copy.
   */
  protected abstract get twin(): Twin;

  protected abstract get look(): MethodLook;

  override models() {
    // The screen model is taken from the twin, which lets one class serve either side. A subclass
    // that needs more models must spread these, as the methods below read all four from state.
    return {
      screen: mirror(this.twin.screenModel),
      cashier: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, [this.twin.fields.details]),
      client: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["countries"]),
      common: mirrorWidgets(ModelType.POKER_WIDGET_COMMON_MODEL, ["allowVerification"]),
    };
  }

  protected get method(): Method | undefined {
    // Undefined while the details have no entry for this id; render then draws an empty frame.
    return this.state.cashier[this.twin.fields.details][this.props.paymentMethodId];
  }

  protected get values(): Values {
    // Without a method there is nothing to read values for, and the empty object keeps lookups by
    // key working.
    return this.method ? valuesOf(this.state.screen, this.method) : {};
  }

  protected getValue(key: string): string {
    // Controls get text in any case: a stored 0, false or null shows as an empty field. The amount
    // is read from its own place on the screen model.
    return key === AMOUNT ? this.state.screen.paymentAmount : String(this.values[key] || "");
  }

  protected getTextError(key: string): string {
    return textOfError(this.state.screen.errors[this.props.paymentMethodId]?.[key]);
  }

  protected getTwinText(key: string, values?: Record<string, unknown>): string {
    return this.getLocalizedText(`pw-cashier-${this.twin.name}-${key}`, values);
  }

  protected onChangeValue(key: string, value: unknown): void {
    const { paymentMethodId } = this.props;
    const { changeAmount, changeField } = this.twin.notices;
    // The amount goes out as text under its own notice. Other values keep their type, because a
    // date field may store something other than text.
    if (key === AMOUNT) this.sendScopeNotification(changeAmount, { paymentMethodId, value: String(value) });
    else this.sendScopeNotification(changeField, { paymentMethodId, key, value });
  }

  protected override isBusy(): boolean {
    return Boolean(this.props.isBusy);
  }

  protected override allowSpinner(): boolean {
    return this.isBusy() || Boolean(this.props.isResting);
  }

  // Which blocks there are

  protected getBaseClassName(): string {
    return this.look.slot === "content" ? "payment-method" : `payment-method-${this.look.slot}`;
  }

  protected getLimitError(): number | undefined {
    const { paymentLimitErrors, currentCurrency } = this.state.screen;
    // Limit errors are kept by currency, so one for the current currency blocks the form while one
    // for another has no effect here.
    return paymentLimitErrors[currentCurrency ?? ""];
  }

  protected notVerified(): boolean {
    return this.getLimitError() === LimitExceededType.NOT_VERIFIED;
  }

  protected hasAmountField(): boolean {
    return Boolean(this.method?.parameters?.[AMOUNT]);
  }

  protected isInfoPay(): boolean {
    // A method with such a text shows it in place of its fields, and offers no buttons.
    return Boolean(this.method?.textInfo);
  }

  private isWhole(): boolean {
    // The look alone isn't enough: without an amount parameter, or with an information text, the
    // view falls back to plain content.
    return Boolean(this.look.isWhole) && this.hasAmountField() && !this.isInfoPay();
  }

  protected useRender(): boolean {
    return !this.look.isBlank;
  }

  protected allowHeader(): boolean {
    // The buttons stand under no title of their own. A content view that has just an information
    // text gets no header either, since all three conditions are false then.
    return this.look.slot !== "buttons" && (this.allowContent() || this.allowButtons() || this.allowAmount());
  }

  protected allowContent(): boolean {
    // The last two conditions make room for something else: a limit error leaves no fields to fill
    // in, and an information text is drawn by its own block.
    return (
      this.look.slot === "content" &&
      Boolean(this.method?.parameters) &&
      !this.getLimitError() &&
      !this.isInfoPay()
    );
  }

  protected allowTextInfoContent(): boolean {
    return this.look.slot === "content" && this.isInfoPay();
  }

  protected allowAmount(): boolean {
    // In its own slot the amount is left out for vouchers alone. In the others it appears just for
    // a whole view.
    return this.look.slot === "amount" ? !isVoucher(this.props.paymentMethodId) : this.isWhole();
  }

  protected allowButtons(): boolean {
    if (this.look.slot !== "buttons") return this.isWhole();
    // A limit error is not tested here on purpose of the block as a whole: it removes the submit
    // button, but the verify button needs this block exactly when such an error is set.
    return !this.isInfoPay() && !this.method?.iframeSrc && !this.method?.disableDepositProcess;
  }

  protected allowPaymentDescription(): boolean {
    return Boolean(this.method?.description);
  }

  protected allowTfaCode(): boolean {
    return Boolean(this.values[SHOW_TFA_CODE]);
  }

  protected allowSubmitButton(): boolean {
    // Null means no button, while a look that leaves the text undefined still gets one, with the
    // twin's own text.
    return !this.getLimitError() && this.look.submitText !== null;
  }

  protected allowCancelButton(): boolean {
    // Step 0 is the first form; from step 1 on the payment has gone on to a further form, which
    // can be cancelled.
    return this.state.screen.paymentStep > 0;
  }

  protected allowVerifyButton(): boolean {
    // The limit must be the one for missing verification, and verification must be allowed too;
    // any other limit error leaves no button to resolve it.
    return this.notVerified() && this.state.common.allowVerification;
  }

  protected getDisabledSubmit(): boolean {
    // A running payment isn't counted here, as renderSubmitButton passes that on as isWorking.
    return Boolean(this.props.isPreparing);
  }

  // What every field has

  protected useLabelAsPlaceholder(_parameter: Parameter, _key: string): boolean {
    // Overriding this moves the label: it then stands visibly at the field, the placeholder comes
    // from getPlaceholder, and the required mark goes to the label.
    return true;
  }

  protected addRequiredMarkToPlaceholder(_parameter: Parameter, _key: string): boolean {
    return this.getScopeParam(ParamType.addRequiredMarkToPlaceholder);
  }

  /** Dates, notes and pictures have one format of their label in both tabs. */
  protected getFieldText({ label, type = "" }: Parameter): string {
    const tab = ["date", "note", "image"].includes(type) ? "deposit" : this.twin.name;
    // A parameter without a label gives empty text, which makes getFieldPlaceholder use its
    // fallback.
    return label ? this.getLocalizedText(`pw-cashier-${tab}-field-label-format`, { 0: label }) : "";
  }

  /** For a field whose label doesn't serve as one. */
  protected getPlaceholder(_parameter: Parameter, _key: string): string {
    // A space and not empty text. Code that asks whether there are words in it has to trim first.
    return " ";
  }

  protected getFieldPlaceholder(parameter: Parameter, key: string, label: string): string {
    const isChoice = parameter.type === "select" || parameter.type === "datalist";
    // The length is that of the server's own label, before formatting: 30 characters still fit
    // into the field, 31 don't.
    if (!label || isLong(parameter) || !this.useLabelAsPlaceholder(parameter, key)) {
      const placeholder = this.getPlaceholder(parameter, key);
      // An empty choice has to show some words, so a blank fallback is replaced by a general text.
      // An override that returns words, like the one for banks, is kept.
      const isWordless = isChoice && !placeholder.trim();
      return isWordless ? this.getLocalizedText("pw-cashier-money-type-placeholder") : placeholder;
    }
    const isMarked = parameter.required && this.addRequiredMarkToPlaceholder(parameter, key);
    // The leading space is part of the mark, so without a mark neither of the two forms below gets
    // a stray gap.
    const required = isMarked ? ` ${this.getTwinText("required")}` : "";
    return isChoice
      ? label + required
      : this.getLocalizedText("pw-input-placeholder-format", { label, required });
  }

  protected getFieldClassName(_parameter: Parameter, key: string): string {
    // A slash would have to be escaped in a stylesheet, so "astro-pay/country" becomes
    // "astro-pay--country-field". The styles depend on this form, and only the first slash is
    // replaced.
    return `${key.replace("/", "--")}-field`;
  }

  /**
   * The label is always there for screen readers; the styles bring it back once a value covers the placeholder. A long
   * one stands above the field from the start, marked only where placeholders are.
   */
  protected getField(parameter: Parameter, key: string, label: string, className?: string): Field {
    const isPlaceholder = this.useLabelAsPlaceholder(parameter, key);
    // Three cases follow. A label of 20 characters used as placeholder is hidden and gets no mark
    // here. One of 40 is visible, and marked if placeholders are. One that doesn't serve as
    // placeholder is visible at any length, and marked whenever the field is required.
    const hideLabel = isPlaceholder && !isLong(parameter);
    const isMarked = !isPlaceholder || this.addRequiredMarkToPlaceholder(parameter, key);
    // Prefix of the two hint ids of the amount, which are joined by a space. The elements they
    // point to must build their ids in the same way.
    const tab = this.inScope(this.twin.name);
    return {
      className: classNames(
        this.getFieldClassName(parameter, key),
        this.getValue(key) && "filled",
        className,
      ),
      ...{ label, hideLabel },
      requiredMark: parameter.required && !hideLabel && isMarked ? this.getTwinText("required") : undefined,
      error: this.getTextError(key),
      hintId: key === AMOUNT ? `${tab}-rate ${tab}-info` : undefined,
    };
  }

  // Which fields there are

  protected excludeParameter(parameter: Parameter): boolean {
    // The general rule, which a subclass can widen; the card view adds the card's own fields this
    // way.
    return isExcluded(parameter);
  }

  /** Brings an excluded one back. */
  protected includeParameter({ required, pointer }: Parameter): boolean {
    const { drawsRequired } = this.look;
    // An optional parameter isn't brought back by any look. With "but-amount", a required one
    // whose pointer is the amount stays out too, so the amount isn't drawn twice.
    return Boolean(required && drawsRequired) && (drawsRequired === "all" || pointer !== AMOUNT);
  }

  protected renderFields(): ComponentChildren {
    const { values } = this;
    // The two tests differ in rank: an unmet dependency hides a field whatever the look says,
    // while an exclusion can be overruled by includeParameter.
    const shown = Object.entries(this.method?.parameters ?? {}).filter(
      ([, parameter]) =>
        isDependencyMet(parameter, values) &&
        (!this.excludeParameter(parameter) || this.includeParameter(parameter)),
    );
    // Nothing else tells that a payment isn't done, but goes on with another form.
    const isNextForm = this.state.screen.paymentStep > 0;
    // At step 0 this is false, which equals no key, so no field takes the focus. From step 1 on it
    // is the key of the first shown field that isEntered accepts, and the flag is set anew on each
    // parameter.
    const first = isNextForm && shown.find(([, parameter]) => isEntered(parameter))?.[0];
    return shown.map(([key, parameter]) => (
      <Fragment key={key}>{this.renderParameter({ ...parameter, autoFocus: key === first }, key)}</Fragment>
    ));
  }

  // Their kinds

  protected isText({ type }: Parameter, _key: string): boolean {
    // This test and those after it get the key as well, so that an override can give a single
    // field another control than its type asks for.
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

  protected renderParameter(parameter: Parameter, key: string): ComponentChildren {
    // The first test that agrees wins, so an override that claims a field early keeps it from the
    // later ones. A type unknown to all of them ends in false, which Preact draws as nothing.
    if (this.isText(parameter, key)) return this.renderTextField(parameter, key);
    if (this.isTel(parameter, key)) return this.renderTelField(parameter, key);
    if (this.isDate(parameter, key)) return this.renderDateField(parameter, key);
    if (this.isSelect(parameter, key)) return this.renderSelectField(parameter, key);
    if (this.isDataList(parameter, key)) return this.renderDataList(parameter, key);
    if (this.isNote(parameter, key)) return this.renderStatic(parameter, key, "note");
    if (this.isImage(parameter, key)) return this.renderStatic(parameter, key, "image");
    return this.isMask(parameter, key) && this.renderMaskField(parameter, key);
  }

  private edit(parameter: Parameter, key: string, value: unknown): void {
    // The last gate for a read-only parameter: whatever its control reports, no change is sent.
    if (!parameter.read_only) this.onChangeValue(key, value);
  }

  // Inputs

  /** Under the name "password" a browser would fill in the password of the poker account. */
  protected getInputName({ name }: Parameter): string {
    return name === "password" ? "" : name;
  }

  protected getFieldsInputOptions(_parameter: Parameter, _key: string): InputOptions {
    // Laid over the shared properties of text and date inputs, so an override wins over them. The
    // type leaves out value and onChange, which tie the input to the models.
    return {};
  }

  protected getFieldsTelInputOptions(_parameter: Parameter, _key: string): InputOptions {
    // Same role for telephone inputs, whichever of the two controls is drawn.
    return {};
  }

  protected getFieldsMaskInputOptions(_parameter: Parameter, _key: string): InputOptions {
    // Same role for masked inputs.
    return {};
  }

  private getInputProps(parameter: Parameter, key: string) {
    // Shared by the typed kinds. Besides the parameter's own flag, allowEdit can lock all of them
    // at once. Callers spread this first and then replace what their control needs otherwise.
    return {
      name: this.getInputName(parameter),
      value: this.getValue(key),
      placeholder: this.getFieldPlaceholder(parameter, key, this.getFieldText(parameter)),
      pattern: parameter.pattern,
      required: parameter.required,
      readOnly: parameter.read_only || !this.allowEdit(),
      tabIndex: 0,
      autoFocus: parameter.autoFocus,
    };
  }

  protected renderInput(parameter: Parameter, key: string, control: VNode, kind?: string): VNode {
    const { copy_button } = parameter;
    // The copy button needs both parts: the class on the frame and the button beside the control.
    // The kind is an extra class, for frames that are styled apart from plain text.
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
    const text = this.getValue(key);
    // A read-only value meant for copying is drawn as text in full. An empty one, or a password,
    // still goes into an input.
    if (text && parameter.type === "text" && parameter.read_only && parameter.copy_button)
      return this.renderInput(parameter, key, this.renderWholeText(text));
    const input = this.createContainerByPrototype(BaseContainerType.InputField, {
      ...this.getInputProps(parameter, key),
      type: parameter.type,
      autocomplete: "off",
      // Goes through edit, so a read-only parameter sends nothing.
      onChange: (event) => this.edit(parameter, key, textOf(event)),
      ...this.getFieldsInputOptions(parameter, key),
    });
    return this.renderInput(parameter, key, input);
  }

  protected renderTelField(parameter: Parameter, key: string): VNode {
    const { mask, dependencies } = parameter;
    const { depends_on = "", show_on_value } = dependencies ?? {};
    // The value of the field that this one depends on, perhaps the key of a country. Empty if
    // there is no such field or nothing is chosen in it.
    const chosen = depends_on && this.getValue(depends_on);
    const countriesData = this.getParam(ParamType.countriesHelper).getCountriesData(
      this.state.client.countries ?? [],
    );
    // Another choice that only decides whether the field shows may have the number of a country, but not its name.
    const text = this.method?.parameters?.[depends_on]?.multiOptions?.[chosen];
    // The pattern looks at the part after the last slash: "astro-pay/country" and "countryCode"
    // match, "country/bank" doesn't. Failing that, the text of the chosen option must equal the
    // name of the country with the same key; a field with a mask skips this comparison.
    const isNamed = /country[^/]*$/i.test(depends_on) || (!mask && text === countriesData[chosen]?.name);
    // Without show_on_value the other field isn't there just to show or hide this one, so its
    // value is taken for a country until the lookup below says otherwise.
    const isCountry = !show_on_value || isNamed;
    const props = {
      ...this.getInputProps(parameter, key),
      type: "tel",
      autocomplete: "tel",
      ...this.getFieldsTelInputOptions(parameter, key),
    };
    // The field that it depends on may have nothing to do with countries, or have no choice yet.
    const hasCountry = mask || (depends_on && isCountry && (!chosen || chosen in countriesData));
    // Say the field depends on "country" without a mask: the choice "DE", if listed in
    // countriesData, gives the telephone control set to that country. A choice that isn't listed
    // there gives the plain input. A mask gives the telephone control in either case.
    const input = hasCountry
      ? this.createContainerByPrototype(BaseContainerType.TelephoneInput, {
          ...props,
          ...{ mask, country: isCountry ? chosen : "", countriesData },
          // Behind a number that doesn't fit its mask stands an open place, for forms that check what is complete.
          onChange: (number) => this.edit(parameter, key, number.replace(/\D+$/, "")),
        })
      : // Mobile money knows its numbers as people dial them at home.
        this.createContainerByPrototype(BaseContainerType.InputField, {
          ...props,
          // Drops spaces, dashes and letters but keeps plus signs: "0712 345-678" is sent as
          // "0712345678".
          onChange: (event) => this.edit(parameter, key, textOf(event).replace(/[^\d+]/g, "")),
        });
    // A country's number always shows its plus sign, so its label is always there.
    return this.renderInput(parameter, key, input, hasCountry ? "tel" : undefined);
  }

  protected renderDateField(parameter: Parameter, key: string): VNode {
    // Serves both picking and typing, so either way the value passes through edit and respects a
    // read-only parameter.
    const onChange = (value: unknown) => this.edit(parameter, key, value);
    // Takes the stored value itself in place of the text from getInputProps, because getValue
    // would turn a Date into a string. Nothing entered is null here, not empty text.
    const picker = this.createContainerByPrototype(BaseContainerType.DatePickerComponent, {
      ...this.getInputProps(parameter, key),
      value: (this.values[key] || null) as Date | string | null,
      dateFormat: parameter.dateFormat,
      showMonthYearPicker: parameter.showMonthYearPicker,
      maxDate: parameter.max,
      useNative: false,
      popperPlacement: "auto",
      onChangeValue: onChange,
      onType: onChange,
      ...this.getFieldsInputOptions(parameter, key),
    });
    return this.renderInput(parameter, key, picker, "date");
  }

  protected renderMaskField(parameter: Parameter, key: string): VNode {
    // The mask component gets the meaning of the signs along with the mask; a parameter without a
    // mask hands over an empty one.
    const input = this.createContainerByPrototype(BaseContainerType.InputMaskComponent, {
      ...this.getInputProps(parameter, key),
      ...{ mask: parameter.mask ?? "", formatChars },
      // What is sent is the text as the input holds it, with any fixed signs of the mask still in
      // it.
      onChange: (event) => this.edit(parameter, key, textOf(event)),
      ...this.getFieldsMaskInputOptions(parameter, key),
    });
    // For a deposit the frame shares the class of date fields, so a change to those styles shows
    // here too.
    return this.renderInput(parameter, key, input, this.twin === deposit ? "date" : undefined);
  }

  // Choices

  /** An optional choice can be taken back. */
  protected getSelectBoxValues({ multiOptions, required }: Parameter, key: string): Option[] {
    const options = listOptions(multiOptions).map(([option, value]) => ({ key: option, value }));
    const mayBeEmpty = !required || !this.getValue(key);
    // A required field with a choice made gets no empty item, one without a choice does, so that
    // no option seems chosen already. An empty list stays empty, and a list that has a blank
    // option of its own gets no second one.
    const needsEmpty = mayBeEmpty && options.length > 0 && options.every(({ value }) => value);
    return needsEmpty ? [{ key: "", value: "" }, ...options] : options;
  }

  protected formatSelectBoxItemValue({ key }: Option): Option["key"] {
    // The key and not the text is used as the value, because the stored value that the box is
    // compared with is such a key.
    return key;
  }

  protected formatSelectBoxItemText({ value }: Option): string {
    return value;
  }

  protected getFieldsSelectOptions(
    _parameter: Parameter,
    _key: string,
  ): Partial<PropsOf<"SelectField_deprecated">> {
    // Spread last over the properties of the select, so an override can replace any of them,
    // onChange included.
    return {};
  }

  protected onSelectValueChange(key: string, event: Event): void {
    // Kept apart from the drawing so that a subclass can act along with a choice, as the bank form
    // does when it empties the bank.
    this.onChangeValue(key, textOf(event));
  }

  protected renderSelectField(parameter: Parameter, key: string, decoration?: ComponentChildren): VNode {
    const [label, value] = [this.getFieldText(parameter), this.getValue(key)];
    // Used as a tag, not through createContainerByPrototype, so that the decoration can be passed
    // as its child.
    const Select = this.getPrototypeComponent(BaseContainerType.SelectField_deprecated);
    const select = (
      <Select
        items={this.getSelectBoxValues(parameter, key)}
        formatItemValue={(option) => this.formatSelectBoxItemValue(option as Option)}
        formatItemText={(option) => this.formatSelectBoxItemText(option as Option)}
        value={value}
        placeholder={this.getFieldPlaceholder(parameter, key, label)}
        readOnly={parameter.read_only || !this.allowEdit()}
        tabIndex={0}
        autoFocus={parameter.autoFocus}
        onChange={(event) => this.onSelectValueChange(key, event)}
        {...this.getFieldsSelectOptions(parameter, key)}
      >
        {decoration}
      </Select>
    );
    // Exactly one of two classes is set: "filled", which getField adds for a value, or
    // "no-selected" here.
    return this.renderField(
      this.getField(parameter, key, label, value ? "" : "no-selected"),
      select,
      "selectbox-field",
    );
  }

  protected getDataListItems({ multiOptions }: Parameter, key: string) {
    // Unlike in a select, the text itself is the value that gets stored, since the player may also
    // type one that has no key.
    const items = listOptions(multiOptions).map(([option, text]) => ({
      key: option,
      value: text,
      text,
      selected: text === this.getValue(key),
    }));
    // Sorted by number, "100", "9", "10" become 9, 10, 100, where sorting as text would put 9
    // last. A single option such as "Other" keeps the whole list in the order given. The sort
    // works in place, but on the new array made above.
    const areNumbers = items.every(({ text }) => isNumber(String(text)));
    return areNumbers ? items.sort((a, b) => Number(a.text) - Number(b.text)) : items;
  }

  /** Offers its options, and takes any other text as well. */
  protected renderDataList(parameter: Parameter, key: string): VNode {
    const { baseClassName } = this.props;
    const label = this.getFieldText(parameter);
    // Picking an item and typing a text end in the same handler, so a typed text is stored just
    // like an offered one.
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
      autoFocus: parameter.autoFocus,
      onSelectItem: onChange,
      onTextChange: onChange,
      ...this.getComponentTheme("payment_select", {
        theme,
        type: WidgetType.CASHIER,
        variant: "default",
        color: "dark",
      }),
    });
    // Without a label the last argument is empty text and adds no class.
    const field = this.getField(parameter, key, label, label && "has_label");
    return this.renderField(
      { ...field, isGroup: true },
      select,
      `${baseClassName}__form_field ${baseClassName}__select`,
    );
  }

  // What is only looked at

  protected renderStatic(parameter: Parameter, key: string, kind: "note" | "image"): VNode {
    const value = this.getValue(key);
    const content = kind === "note" ? <div className="note">{value}</div> : this.renderPicture(value);
    // There is nothing to fill in, so the required mark is dropped. The label must be visible,
    // because no input is there to show it as a placeholder.
    const field = this.getField({ ...parameter, required: false }, key, this.getFieldText(parameter));
    return this.renderField({ ...field, hideLabel: false, isGroup: true }, content, `${kind}-field`);
  }

  // The amount and the two-factor code, which the server doesn't describe

  private renderOwnInput(key: string, input: PropsOf<"InputField">): VNode {
    // Stands in for a server's description, so that the same helpers for frame and placeholder
    // work for these two fields. With no type given they count as plain typed fields.
    const parameter = { name: key, required: true };
    const label = this.getLocalizedText(`pw-cashier-${key}-placeholder`);
    const currency = key === AMOUNT ? this.getMoneyTypeText() : "";
    const field = this.getField(parameter, key, label + currency);
    // The currency is added to the label alone and not to the placeholder. The code is required as
    // well, but its placeholder carries no mark; just the amount's can.
    const props = {
      value: this.getValue(key),
      placeholder: this.getFieldPlaceholder({ ...parameter, required: key === AMOUNT }, key, label),
      required: true,
      // Skips edit, as these fields have no read-only flag to respect.
      onChange: (event: Event) => this.onChangeValue(key, textOf(event)),
      ...input,
    };
    return (
      <div key={key} className={`${this.getBaseClassName()}-${key}`}>
        {key === TFA_CODE ? this.renderCodeField(field, props) : this.renderInputField(field, props)}
      </div>
    );
  }

  protected renderAmount(): VNode {
    // Asks a phone for a keypad with a decimal sign while the field goes on holding text.
    return this.renderOwnInput(AMOUNT, { inputMode: "decimal", autocomplete: "off" });
  }

  protected renderTfaCode(): ComponentChildren {
    // The field appears once a flag among the values asks for it, and takes the focus then, as the
    // code is the next thing to enter.
    return this.allowTfaCode() && this.renderOwnInput(TFA_CODE, { autoFocus: true, inputMode: "text" });
  }

  // Buttons

  private submit = (): void => {
    // Decides whether the click is reported with an amount; for a method without one the label of
    // the event stays empty.
    const isOfAmount = this.method && hasAmount(this.method, this.state.screen);
    this.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_EVENT, {
      eventCategory: this.twin.name,
      eventAction: "click",
      eventLabel: isOfAmount ? this.state.screen.paymentAmount : "",
    });
    // Sent after the report of the click. The id is enough, since the amount and the values went
    // to the models with each change.
    this.sendScopeNotification(this.twin.notices.doPayment, this.props.paymentMethodId);
  };

  protected renderPaymentButton(
    name: string,
    text: string,
    onTap: () => void,
    more?: Partial<FormButton>,
  ): VNode {
    // The name makes both classes: "cancel" gives "payment-button cancel" and
    // "payment-button-wrapper cancel-wrapper". The extra properties come last and may replace any
    // of the others.
    return this.renderButton({
      className: `payment-button ${name}`,
      wrapperClassName: `payment-button-wrapper ${name}-wrapper`,
      text,
      onTap,
      ...more,
    });
  }

  protected renderSubmitButton(): VNode {
    // Undefined falls back to the twin's text. Null would do so too, but allowSubmitButton has
    // ruled it out before.
    const text = this.look.submitText
      ? this.getLocalizedText(this.look.submitText)
      : this.getTwinText("button");
    // A busy view gives isWorking true. One that is preparing gives "silently", with the button
    // disabled; if it is resting as well, the button is disabled but not shown as working.
    return this.renderPaymentButton("submit", text, this.submit, {
      isMain: true,
      isEnabled: !this.getDisabledSubmit(),
      isWorking: this.isBusy() || (this.props.isPreparing && !this.props.isResting && "silently"),
    });
  }

  protected renderAdditionalButtons(): ComponentChildren {
    return null;
  }

  protected renderButtons(): ComponentChildren {
    // Neither notice names the method, unlike the one for submitting.
    const cancel = () => this.sendScopeNotification(this.twin.notices.cancel);
    const verify = () => this.sendScopeNotification(NotificationType.PW_CASHIER_VERIFY);
    // With a limit error for missing verification the submit button is gone and the verify button,
    // if allowed, takes over as the main one, so the two don't stand side by side.
    return [
      this.allowSubmitButton() && this.renderSubmitButton(),
      this.allowCancelButton() &&
        this.renderPaymentButton("cancel", this.getLocalizedText("common-cancel"), cancel),
      this.allowVerifyButton() &&
        this.renderPaymentButton("verify", this.getLocalizedText("pw-cashier-verify-button"), verify, {
          isMain: true,
        }),
      this.renderAdditionalButtons(),
    ];
  }

  // The form

  /** Says which currency the amount is in, unless the choice of it stands right beside. */
  protected getMoneyTypeText(): string {
    const { currentCurrency } = this.state.screen;
    // Callers append the result to their own text, so with no currency, or a choice of it beside,
    // the text stays as it was.
    if (!currentCurrency || this.props.hasCurrencyBeside) return "";
    return this.getLocalizedText("pw-cashier-amount-money-type-format", {
      0: getCurrencyName(currentCurrency),
    });
  }

  protected getTitleText(): string {
    // The amount is titled by the twin's text plus the currency, the other blocks by the method's
    // own label, or by nothing if it has none.
    if (this.look.slot !== "amount") return this.method?.label ?? "";
    return this.getTwinText("value-header") + this.getMoneyTypeText();
  }

  protected renderDescription(): ComponentChildren {
    return this.allowPaymentDescription() && <div className="description">{this.method?.description}</div>;
  }

  protected renderCustomFields(): ComponentChildren {
    return null;
  }

  protected renderFieldsChildren(): ComponentChildren {
    // The order on the page. The code follows the fields it confirms, and blocks whose condition
    // fails are false and leave no trace.
    return [this.renderDescription(), this.renderFields(), this.renderTfaCode(), this.renderCustomFields()];
  }

  protected renderContent(): ComponentChildren {
    // A subclass that adds blocks outside this inner frame extends this method; one that adds them
    // among the fields extends renderFieldsChildren.
    return <div className={`${this.getBaseClassName()}-fields`}>{this.renderFieldsChildren()}</div>;
  }

  override render(): ComponentChildren {
    // Returns nothing at all for a blank look, unlike a missing method, for which the outer frame
    // below is still drawn.
    if (!this.useRender()) return null;
    const base = this.getBaseClassName();
    // The blocks come and go with the state, and their keys let Preact keep the others in place,
    // along with the focus and whatever their inputs hold.
    return (
      <div className={classNames(base, this.look.className, "payment-fields")}>
        {this.method && [
          this.allowHeader() && (
            <HeaderBlock key="header" className={`${base}-header`} text={this.getTitleText()} />
          ),
          this.allowContent() && (
            <div key="content" className={`${base}-content`}>
              {this.renderContent()}
            </div>
          ),
          this.allowTextInfoContent() && (
            <div key="text" className={`${base}-text_info_content`}>
              <div className="textInformation">{this.method.textInfo}</div>
            </div>
          ),
          this.allowButtons() && (
            <div key="buttons" className={`${base}-buttons buttons-holder`}>
              {this.renderButtons()}
            </div>
          ),
          this.allowAmount() && this.renderAmount(),
        ]}
      </div>
    );
  }
}
