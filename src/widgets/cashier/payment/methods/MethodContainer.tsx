import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as NotificationType from "#registry/NotificationType";
import type { FormButton } from "#shell/form/FieldsContainer";
import { HeaderBlock } from "../../tab/HeaderBlock";
import { deposit } from "../../twins";
import { getCurrencyName } from "../money";
import type { Parameter } from "../records";
import { AMOUNT, isVoucher, TFA_CODE } from "../rules/fields";
import { MethodFields } from "./MethodFields";

/** The three places that a tab has for a method's views. */
export type Slot = "content" | "amount" | "buttons";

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

  protected isInfoPay(): boolean {
    return this.twin === deposit && this.method?.textInfo !== undefined;
  }

  private isWhole(): boolean {
    return Boolean(this.look.isWhole && this.method?.parameters?.[AMOUNT]) && !this.isInfoPay();
  }

  protected override includeParameter({ required, pointer }: Parameter): boolean {
    const { drawsRequired } = this.look;
    return Boolean(required && drawsRequired) && (drawsRequired === "all" || pointer !== AMOUNT);
  }

  // Which blocks there are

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

  protected allowSubmitButton(): boolean {
    return !this.getLimitError() && this.look.submitText !== null;
  }

  protected allowCancelButton(): boolean {
    return this.state.screen.paymentStep > 0;
  }

  protected allowVerifyButton(): boolean {
    return this.getLimitError() === LimitExceededType.NOT_VERIFIED && this.state.common.allowVerification;
  }

  protected getDisabledSubmit(): boolean {
    return false;
  }

  // The blocks

  protected getTitleText(): string {
    if (this.look.slot !== "amount") return this.method?.label ?? "";
    const { currentCurrency, useBillCurrencySelector } = this.state.screen;
    const currency = currentCurrency && useBillCurrencySelector && getCurrencyName(currentCurrency);
    return (
      this.getPaymentText("value-header") +
      (currency ? this.getLocalizedText("pw-cashier-amount-money-type-format", { 0: currency }) : "")
    );
  }

  protected renderDescription(): ComponentChildren {
    return this.method?.description && <div className="description">{this.method.description}</div>;
  }

  protected renderTfaCode(): ComponentChildren {
    const input = { autoFocus: true, inputMode: "numeric", autocomplete: "one-time-code" };
    return (
      this.allowTfaCode() && (
        <div className={`${this.getBaseClassName()}-tfaCode`}>
          {this.renderOwnInput(TFA_CODE, this.getValue(TFA_CODE), input)}
        </div>
      )
    );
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
      : this.getPaymentText("button");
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
    if (this.look.isBlank) return null;
    const base = this.getBaseClassName();
    const amount = { inputMode: "decimal", autocomplete: "off" };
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
          this.allowAmount() && (
            <div key="amount" className={`${base}-amount`}>
              {this.renderOwnInput(AMOUNT, this.state.screen.paymentAmount, amount)}
            </div>
          ),
        ]}
      </div>
    );
  }
}
