/*
 * Draws the page of a payment tab, from the list of methods at the top to a form that sends itself
 * at the bottom. State mirrored from the models and the settings of the twin decide through the
 * allow methods which blocks appear, and the subclass fills the middle through renderPayment. A
 * method's amount, content and buttons come from views that are looked up by method and slot. One
 * event takes another path: SEND_FORM_DATA goes from the screen model through a ref straight to
 * the mounted form, without a change of state.
 */
import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { classNames } from "#framework/view/classNames";
import type { AnyView } from "#framework/view/components";
import * as BaseContainerType from "#registry/BaseContainerType";
import { findMethodView, type Slot } from "../../methodPages";
import type { PokerWidgetAutoSendingForm } from "../popups/AutoSendingForm";
import { AMOUNT, SHOW_TFA_CODE, valuesOf } from "../rules/fields";
import { LimitBlocks } from "./LimitBlocks";
import type { PaymentTabState } from "./PaymentTabBase";
import "../styles.css";

/** Waits for the method's views, which draw themselves after the tab. */
function bringIntoView(selector: string): void {
  requestAnimationFrame(() =>
    document.querySelector(`.payment-tab ${selector}`)?.scrollIntoView({ block: "center" }),
  );
}

/** The page that the deposit tab and the cashout tab share. Each of the two puts its middle in an order of its own. */
export abstract class PaymentTabContainer extends LimitBlocks {
  /** Between the methods and the banner. */
  protected abstract renderPayment(): ComponentChildren;

  /**
   * Holds the form only while it is mounted. At other times it is null, and onSendFormData then
   * does nothing.
   */
  private readonly autoSendingForm = createRef<PokerWidgetAutoSendingForm>();

  /**
   * The handler is an arrow field, so this call and the one to off pass the very same function; a
   * bound copy made here could not be taken off again.
   */
  protected override subscribeModelsChange(): void {
    this.getScopeModel(this.twin.screenModel).on(ModelEventType.SEND_FORM_DATA, this.onSendFormData);
  }

  /**
   * Unlike the subscription, this tolerates that the scope has no such model any more.
   */
  protected override unsubscribeModelsChange(): void {
    this.getScopeModel(this.twin.screenModel)?.off(ModelEventType.SEND_FORM_DATA, this.onSendFormData);
  }

  /** The button stays in sight while the form scrolls, so a field that is wrong, or new, may be out of it. */
  override componentDidUpdate(_props: object, previous: PaymentTabState): void {
    // Both states are looked up under the method chosen now, so after a change of method its own
    // earlier values and errors are compared, not those of the method before it.
    const id = this.screen.paymentMethodId ?? "";
    const asksForCode = ({ screen }: PaymentTabState) => valuesOf(screen, id)[SHOW_TFA_CODE];
    const errors = this.screen.errors[id];
    if (asksForCode(this.state) && !asksForCode(previous)) bringIntoView(".tfaCode-field");
    // Errors are compared by reference: a redraw with the same object does not scroll again, but a
    // new object does, even if it names the same fields. If the code field has appeared too, its
    // scroll is queued first and the error has the last word.
    if (errors && errors !== previous.screen.errors[id] && !errors.hostedFields)
      bringIntoView(".field-error");
  }

  private onSendFormData = (): void => this.autoSendingForm.current?.sendForm();

  // The method's own views

  protected hasAmountField(): boolean {
    return Boolean(this.method?.parameters?.[AMOUNT]);
  }

  /**
   * The amount needs a method whose details list an amount parameter, so it stays away until those
   * details are there.
   */
  protected allowPaymentAmount(): boolean {
    return (
      this.showFields() &&
      !this.allowPaymentError() &&
      this.hasAmountField() &&
      this.getScopeParam(this.twin.settings.amount)
    );
  }

  protected allowPaymentContent(): boolean {
    return this.showFields();
  }

  /**
   * Stricter than showFields: a coin method without a current currency shows its content, but no
   * buttons.
   */
  protected allowPaymentButtons(): boolean {
    return this.getScopeParam(this.twin.settings.buttons) && Boolean(this.screen.currentCurrency);
  }

  /**
   * The div is drawn even if no view is found for the slot. For the deposit twin and the slot
   * "amount" its classes are "deposit-method-amount method-amount".
   */
  private renderSlot(slot: Slot): VNode {
    const { paymentMethodId } = this.screen;
    const pages = this.getScopeParam(this.twin.settings.pages);
    const key = paymentMethodId && findMethodView(pages, paymentMethodId, slot);
    return (
      <div className={`${this.twin.name}-method-${slot} method-${slot}`}>
        {key && this.createScopeContainerByPrototype<AnyView>(key, { ...this.props, paymentMethodId })}
      </div>
    );
  }

  protected renderPaymentAmount(): VNode {
    return this.renderSlot("amount");
  }

  protected renderPaymentContent(): VNode {
    return this.renderSlot("content");
  }

  protected renderPaymentButtons(): VNode {
    return this.renderSlot("buttons");
  }

  // The page

  protected getBannerPlaceCode(): string {
    return `html5cashier_${this.twin.name}`;
  }

  /**
   * A subclass can drop the banner by returning an empty place code.
   */
  protected override allowBannerBlock(): boolean {
    return this.getBannerPlaceCode() !== "" && super.allowBannerBlock();
  }

  protected allowAutoSendingForm(): boolean {
    return Boolean(this.screen.formData);
  }

  /**
   * Success and failure end in the same notice, and only hasFailed tells them apart.
   */
  protected renderAutoSendingForm(): VNode {
    const { formData, formConfirmed } = this.screen;
    const { clearFormData } = this.twin.notices;
    return this.createScopeContainerByPrototype<AnyView>(BaseContainerType.PokerWidgetAutoSendingForm, {
      ref: this.autoSendingForm,
      scopeName: this.getScopeName(),
      formData,
      autoSending: formConfirmed,
      onSubmit: () => this.sendScopeNotification(clearFormData),
      onFailure: () => this.sendScopeNotification(clearFormData, { hasFailed: true }),
    });
  }

  /**
   * The order here is the order on the page. A block that is not allowed leaves false in its
   * place, so the blocks after it keep their positions when Preact compares two renders.
   */
  protected renderContentChildren(): ComponentChildren {
    return [
      this.allowPaymentsBlock() && this.renderPaymentsBlock(),
      this.renderPayment(),
      this.allowPaymentError() && this.renderPaymentError(),
      this.allowBannerBlock() && this.renderBannerBlock(this.getBannerPlaceCode()),
      this.allowPaymentButtons() && this.renderPaymentButtons(),
      this.renderKeyboardSpace(),
      this.allowAutoSendingForm() && this.renderAutoSendingForm(),
    ];
  }

  protected override renderContent(): VNode {
    const className = classNames(
      "tab-content payment-tab",
      this.screen.paymentMethodId,
      this.method?.originalId,
      !this.allowPaymentsBlock() && "hide_payments_block",
      !this.allowCurrenciesBlock() && "without_currency_selection",
      this.allowPaymentError() && "has_error",
      this.isInfoPay() && "onlyTextInfo",
    );
    return <div className={className}>{this.renderContentChildren()}</div>;
  }
}
