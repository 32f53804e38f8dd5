/*
 * Tells the player the limits of the chosen method, or the one error that stops a payment. Limits,
 * minimum amounts and limit errors are all looked up by the screen's current currency, so a change
 * of currency changes every one of them. The error check and the error renderer go through the
 * same conditions and have to be kept in step.
 */
import type { ComponentChildren, VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import type { PaymentLimits } from "#web-api/paymentRecords";
import { ChoiceBlocks } from "./ChoiceBlocks";

/** The blocks that tell how much can be paid with the chosen method, or why nothing can. */
export abstract class LimitBlocks extends ChoiceBlocks {
  // Limits

  protected getPaymentLimits(): PaymentLimits | undefined {
    // The result is undefined when no method is chosen or the method has no entry for the
    // currency; renderInfoBlock then draws nothing, not even the note.
    return this.method?.limits[this.screen.currentCurrency ?? ""];
  }

  protected allowInfoBlock(): boolean {
    return this.getScopeParam(this.twin.settings.info) && !this.isInfoPay();
  }

  protected getMinAmountText(): string {
    const minimum = this.method?.minAmount?.[this.screen.currentCurrency ?? ""];
    // The test is for undefined, not for falsy, so a minimum of 0 still gets its text.
    return minimum === undefined ? "" : this.getTwinText("min-amount", this.formatCash(minimum));
  }

  protected getLimitsText({ daily, weekly, monthly }: PaymentLimits): string {
    // The amounts are passed by position, so the text relies on the order daily, weekly, monthly.
    return this.getTwinText("limits", ...[daily, weekly, monthly].map((cash) => this.formatCash(cash)));
  }

  protected getFeeText(_limits: PaymentLimits): string {
    // An empty text leaves the fee line out. A subclass that returns one gets it between the
    // limits and the current limit.
    return "";
  }

  protected getCurrentLimitText({ limit }: PaymentLimits): string {
    return this.getTwinText("limit-current", this.formatCash(limit));
  }

  /** The note follows the limits. */
  protected renderInfoBlock(note?: ComponentChildren): ComponentChildren {
    const limits = this.getPaymentLimits();
    if (!limits) return null;
    // An empty text is returned as it is, so no empty div is drawn for it.
    const line = (className: string, text: string) => text && <div className={className}>{text}</div>;
    return this.renderInfoLines([
      line("min-amount", this.getMinAmountText()),
      line("limits", this.getLimitsText(limits)),
      line("fee", this.getFeeText(limits)),
      line("current-limit", this.getCurrentLimitText(limits)),
      note,
    ]);
  }

  // Errors

  protected getLimitError(): number | undefined {
    return this.screen.paymentLimitErrors[this.screen.currentCurrency ?? ""];
  }

  protected notVerified(): boolean {
    // Only the exact code matches; a sum that includes it does not.
    return this.getLimitError() === LimitExceededType.NOT_VERIFIED;
  }

  protected hasRequestMethodError(): boolean {
    // For the one provider singled out here the flag is not enough: its own payment model must
    // hold an error too.
    return this.screen.requestMethodError && (!this.isBambora() || this.state.pwBamboraPaymentModel.error);
  }

  protected allowPaymentError(): boolean {
    // A code of 0 or no code means no limit error. A missing methods list counts as an error only
    // once isReady() is true.
    return (
      Boolean(this.getLimitError()) ||
      this.hasRequestMethodError() ||
      (!this.hasMethodsList() && this.isReady())
    );
  }

  protected getLimitErrorText(code: number): string {
    // This test reads the code from the screen, not from the argument, so callers should pass the
    // result of getLimitError().
    if (this.notVerified()) return this.getTwinText("verify");
    const label = LimitExceededType.toString(code);
    // Not every code has a label, and a server may add several up.
    return this.getLocalizedText(`${label.startsWith("plec-limit") ? label : "plec-limit-all"}.desc`);
  }

  protected getRequestMethodErrorText(): string {
    return this.getTwinText("request-method-error");
  }

  protected getPaymentMethodsListErrorText(): string {
    return this.getTwinText("not-methods-list-error");
  }

  protected renderErrorBlock(text: string, className: string): VNode {
    const block = `${this.twin.name}-error-block`;
    return (
      <div className={`${block} payment-error ${className}`} role="alert">
        <div className={`${block}-content`}>
          <div className="error-text">{text}</div>
        </div>
      </div>
    );
  }

  /**
   * The first match wins: limit error, then request error. The last return tests nothing, so call
   * this only when allowPaymentError() is true, or the missing methods text appears without cause.
   */
  protected renderPaymentError(): VNode {
    const code = this.getLimitError();
    if (code)
      return this.renderErrorBlock(
        this.getLimitErrorText(code),
        classNames("limit-error", this.notVerified() && "not-verified"),
      );
    if (this.hasRequestMethodError())
      return this.renderErrorBlock(this.getRequestMethodErrorText(), "request-error");
    return this.renderErrorBlock(this.getPaymentMethodsListErrorText(), "not-payment-methods");
  }
}
