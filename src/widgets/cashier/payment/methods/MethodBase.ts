/*
 * Holds what the fields of a payment method's form share, without drawing anything itself. It
 * mirrors the models into state, finds the method, its values and its errors there by the id in
 * the props, and sends each change out as a notification instead of keeping it. From a parameter
 * and its key it derives the label, the placeholder and the frame of a field. The twin decides
 * which screen model, notices and texts are used, so it must be readable by the time models is
 * called.
 */
import { classNames } from "#framework/view/classNames";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { CountryInfoData } from "#services/records";
import type { Field } from "#shell/form/FieldsContainer";
import type { Twin } from "../../twins";
import { CopyingFieldsContainer } from "../CopyingFields";
import type { PaymentScreen } from "../models";
import type { Method, Parameter, Values } from "../records";
import { AMOUNT, textOfError, valuesOf } from "../rules/fields";

interface MethodFormState {
  screen: PaymentScreen;
  cashier: Record<Twin["fields"]["details"], Record<string, Method | undefined>>;
  client: { countries: CountryInfoData[] | null };
  common: { allowVerification: boolean };
  /** Only the views of a card mirror it. */
  bamboraPaymentModel?: { error: boolean; processRequested: boolean };
}

/** What all fields of a method's form have: a value, a label, a placeholder and an error. */
export abstract class MethodBase extends CopyingFieldsContainer<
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
    // Undefined as long as the details hold no entry for this id, so readers have to allow for
    // that.
    return this.state.cashier[this.twin.fields.details][this.props.paymentMethodId];
  }

  protected get values(): Values {
    return valuesOf(this.state.screen, this.props.paymentMethodId);
  }

  protected getValue(key: string): string {
    // The amount has its own place on the screen model, apart from the other values. For those, 0,
    // false and null all come out as empty text.
    return key === AMOUNT ? this.state.screen.paymentAmount : String(this.values[key] || "");
  }

  protected getTextError(key: string): string {
    // A method without errors, or a field without one, hands undefined to textOfError.
    return textOfError(this.state.screen.errors[this.props.paymentMethodId]?.[key]);
  }

  protected getTwinText(key: string, values?: Record<string, unknown>): string {
    return this.getLocalizedText(`pw-cashier-${this.twin.name}-${key}`, values);
  }

  protected onChangeValue(key: string, value: unknown): void {
    const { paymentMethodId } = this.props;
    const { changeAmount, changeField } = this.twin.notices;
    // The amount has a notice of its own and is sent as text; other values go out as they are,
    // with their key.
    if (key === AMOUNT) this.sendScopeNotification(changeAmount, { paymentMethodId, value: String(value) });
    else this.sendScopeNotification(changeField, { paymentMethodId, key, value });
  }

  // Texts

  protected useLabelAsPlaceholder(_parameter: Parameter, _key: string): boolean {
    return true;
  }

  protected addRequiredMarkToPlaceholder(_parameter: Parameter, _key: string): boolean {
    return this.getScopeParam(ParamType.addRequiredMarkToPlaceholder);
  }

  /** Dates, notes and pictures have one format of their label in both tabs. */
  protected getFieldText({ label, type = "" }: Parameter): string {
    // A note thus takes its format from the deposit texts whichever twin is shown, while a text
    // field takes that of its own twin.
    const tab = ["date", "note", "image"].includes(type) ? "deposit" : this.twin.name;
    return label ? this.getLocalizedText(`pw-cashier-${tab}-field-label-format`, { 0: label }) : "";
  }

  /** For a field whose label doesn't serve as one. */
  protected getPlaceholder(_parameter: Parameter, _key: string): string {
    return " ";
  }

  protected getFieldPlaceholder(parameter: Parameter, key: string, label: string): string {
    // Without a label there is nothing to build a placeholder from, so the fallback is used even
    // where labels serve as placeholders.
    if (!label || !this.useLabelAsPlaceholder(parameter, key)) return this.getPlaceholder(parameter, key);
    const isMarked = parameter.required && this.addRequiredMarkToPlaceholder(parameter, key);
    // The space belongs to the mark, so an unmarked label gets no trailing gap.
    const required = isMarked ? ` ${this.getTwinText("required")}` : "";
    const isChoice = parameter.type === "select" || parameter.type === "datalist";
    // For the label "City", a choice joins the mark on directly, while a typed field leaves its
    // place to the localized format.
    return isChoice
      ? label + required
      : this.getLocalizedText("pw-input-placeholder-format", { label, required });
  }

  // The frame

  protected getFieldClassName(_parameter: Parameter, key: string): string {
    // For the key "astro-pay/bank" this gives "astro-pay--bank-field", a class that a stylesheet
    // can name without escaping. Just the first slash is replaced.
    return `${key.replace("/", "--")}-field`;
  }

  /** The label is always there for screen readers; the styles bring it back once a value covers the placeholder. */
  protected getField(parameter: Parameter, key: string, label: string, className?: string): Field {
    // One answer settles both places of the mark: with a hidden label the placeholder may carry
    // it, with a visible one the label does.
    const hideLabel = this.useLabelAsPlaceholder(parameter, key);
    return {
      className: classNames(
        this.getFieldClassName(parameter, key),
        this.getValue(key) && "filled",
        className,
      ),
      ...{ label, hideLabel },
      requiredMark: parameter.required && !hideLabel ? this.getTwinText("required") : undefined,
      error: this.getTextError(key),
    };
  }
}
