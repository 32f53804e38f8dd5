import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import type { PropsOf } from "#framework/view/components";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as NotificationType from "#registry/NotificationType";
import { type FormButton, textOf } from "#shell/form/FieldsContainer";
import type { Slot } from "../../methodPages";
import { HeaderBlock } from "../../tab/HeaderBlock";
import { deposit } from "../../twins";
import { getCurrencyName } from "../money";
import type { Parameter } from "../records";
import { AMOUNT, isVoucher, SHOW_TFA_CODE, TFA_CODE } from "../rules/fields";
import { MethodFields } from "./MethodFields";

/** What tells one method's view from another's, short of code. */
export interface MethodLook {
  slot: Slot;
  className: string;
  /** A content view that brings an amount and buttons of its own. */
  isWhole?: boolean;
  /** Required parameters are drawn even where the tab has an input for them. */
  drawsRequired?: "all" | "but-amount";
  /** The key of the submit button's text; null for no such button. */
  submitText?: string | null;
  isBlank?: boolean;
}

/** One part of a method's form: its fields, its amount or its buttons. */
export abstract class PaymentMethodContainer extends MethodFields {
  protected abstract get look(): MethodLook;

  protected getBaseClassName(): string {
    return this.look.slot === "content" ? "payment-method" : `payment-method-${this.look.slot}`;
  }

  protected getLimitError(): number | undefined {
    const { paymentLimitErrors, currentCurrency } = this.state.screen;
    return paymentLimitErrors[currentCurrency ?? ""];
  }

  protected notVerified(): boolean {
    return this.getLimitError() === LimitExceededType.NOT_VERIFIED;
  }

  protected hasAmountField(): boolean {
    return Boolean(this.method?.parameters?.[AMOUNT]);
  }

  protected isInfoPay(): boolean {
    return this.twin === deposit && this.method?.textInfo !== undefined;
  }

  private isWhole(): boolean {
    return Boolean(this.look.isWhole) && this.hasAmountField() && !this.isInfoPay();
  }

  protected override includeParameter({ required, pointer }: Parameter): boolean {
    const { drawsRequired } = this.look;
    return Boolean(required && drawsRequired) && (drawsRequired === "all" || pointer !== AMOUNT);
  }

  // Which blocks there are

  protected useRender(): boolean {
    return !this.look.isBlank;
  }

  protected allowHeader(): boolean {
    return this.look.slot !== "buttons" && (this.allowContent() || this.allowButtons() || this.allowAmount());
  }

  protected allowContent(): boolean {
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
    return this.look.slot === "amount" ? !isVoucher(this.props.paymentMethodId) : this.isWhole();
  }

  protected allowButtons(): boolean {
    if (this.look.slot !== "buttons") return this.isWhole();
    return !this.isInfoPay() && !this.method?.iframeSrc && !this.method?.disableDepositProcess;
  }

  protected allowPaymentDescription(): boolean {
    return Boolean(this.method?.description);
  }

  protected allowTfaCode(): boolean {
    return Boolean(this.values[SHOW_TFA_CODE]);
  }

  protected allowSubmitButton(): boolean {
    return !this.getLimitError() && this.look.submitText !== null;
  }

  protected allowCancelButton(): boolean {
    return this.state.screen.paymentStep > 0;
  }

  protected allowVerifyButton(): boolean {
    return this.notVerified() && this.state.common.allowVerification;
  }

  protected getDisabledSubmit(): boolean {
    return false;
  }

  // The blocks

  /** Where the player pays in one currency and is credited in another, the title says which the amount is in. */
  protected getMoneyTypeText(): string {
    const { currentCurrency, useBillCurrencySelector } = this.state.screen;
    if (!currentCurrency || !useBillCurrencySelector) return "";
    return this.getLocalizedText("pw-cashier-amount-money-type-format", {
      0: getCurrencyName(currentCurrency),
    });
  }

  protected getTitleText(): string {
    if (this.look.slot !== "amount") return this.method?.label ?? "";
    return this.getTwinText("value-header") + this.getMoneyTypeText();
  }

  protected renderDescription(): ComponentChildren {
    return this.allowPaymentDescription() && <div className="description">{this.method?.description}</div>;
  }

  /** The amount and the two-factor code, which the server doesn't describe. */
  private renderOwnInput(key: string, input: PropsOf<"InputField">): VNode {
    const parameter = { name: key, required: true };
    const label = this.getLocalizedText(`pw-cashier-${key}-placeholder`);
    return (
      <div key={key} className={`${this.getBaseClassName()}-${key}`}>
        {this.renderInputField(this.getField(parameter, key, label), {
          value: this.getValue(key),
          placeholder: this.getFieldPlaceholder({ ...parameter, required: key === AMOUNT }, key, label),
          required: true,
          onChange: (event) => this.onChangeValue(key, textOf(event)),
          ...input,
        })}
      </div>
    );
  }

  protected renderAmount(): VNode {
    return this.renderOwnInput(AMOUNT, { inputMode: "decimal", autocomplete: "off" });
  }

  protected renderTfaCode(): ComponentChildren {
    const input = { autoFocus: true, inputMode: "numeric", autocomplete: "one-time-code" };
    return this.allowTfaCode() && this.renderOwnInput(TFA_CODE, input);
  }

  protected renderCustomFields(): ComponentChildren {
    return null;
  }

  protected renderFieldsChildren(): ComponentChildren {
    return [this.renderDescription(), this.renderFields(), this.renderTfaCode(), this.renderCustomFields()];
  }

  protected renderContent(): ComponentChildren {
    return <div className={`${this.getBaseClassName()}-fields`}>{this.renderFieldsChildren()}</div>;
  }

  private submit = (): void => {
    this.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_EVENT, {
      eventCategory: this.twin.name,
      eventAction: "click",
      eventLabel: this.state.screen.paymentAmount,
    });
    this.sendScopeNotification(this.twin.notices.doPayment, this.props.paymentMethodId);
  };

  protected renderPaymentButton(
    name: string,
    text: string,
    onTap: () => void,
    more?: Partial<FormButton>,
  ): VNode {
    return this.renderButton({
      className: `payment-button ${name}`,
      wrapperClassName: `payment-button-wrapper ${name}-wrapper`,
      text,
      onTap,
      ...more,
    });
  }

  protected renderSubmitButton(): VNode {
    const text = this.look.submitText
      ? this.getLocalizedText(this.look.submitText)
      : this.getTwinText("button");
    return this.renderPaymentButton("submit", text, this.submit, {
      isMain: true,
      isEnabled: !this.getDisabledSubmit(),
    });
  }

  protected renderAdditionalButtons(): ComponentChildren {
    return null;
  }

  protected renderButtons(): ComponentChildren {
    const cancel = () => this.sendScopeNotification(this.twin.notices.cancel);
    const verify = () => this.sendScopeNotification(NotificationType.PW_CASHIER_VERIFY);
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

  override render(): ComponentChildren {
    if (!this.useRender()) return null;
    const base = this.getBaseClassName();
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
