import type { ComponentChildren, VNode } from "preact";
import { createRef } from "preact";
import { ModelEventType } from "#framework/BaseModel";
import { classNames } from "#framework/view/classNames";
import { mirror, mirrorWidgets } from "#framework/view/mirror";
import type { AnyView } from "#framework/viewUtils";
import { cssUrl } from "#kit/logic/cssUrl";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { textOf } from "#shell/form/FieldsContainer";
import type { PaymentLimits } from "#web-api/payments";
import type { PokerWidgetCashierModel } from "../data/models";
import { PokerWidgetCashierTabBaseContainer } from "../tab/View";
import type { Twin } from "../twins";
import { PaymentMethodKey } from "../vocabulary";
import type { Slot } from "./methods/MethodContainer";
import type { PaymentScreen } from "./models";
import { getCurrencyName, toMoneyType } from "./money";
import type { PokerWidgetAutoSendingForm } from "./popups/AutoSendingForm";
import { type Method, methodsOf } from "./records";
import { type CurrencySide, otherSide } from "./rules/currencies";
import { AMOUNT } from "./rules/fields";
import { getAllowedMethods, isPaymentIq } from "./rules/methods";
import "./styles.css";

interface PaymentTabState {
  screen: PaymentScreen;
  cashier: PokerWidgetCashierModel["fields"];
  client: { userCountryCode: string | null };
  pwBamboraPaymentModel: { ready: boolean; error: boolean; processRequested: boolean };
  /** Only the deposit tab has checkouts. */
  rbkMoney?: { checkout: boolean };
  razorpay?: { checkout: boolean };
}

const coins: unknown[] = [PaymentMethodKey.BITCOIN, PaymentMethodKey.LITECOIN, PaymentMethodKey.DOGECOIN];

/** The blocks that the deposit tab and the cashout tab are made of. Each of the two puts them in its own order. */
export abstract class PaymentTabContainer extends PokerWidgetCashierTabBaseContainer<PaymentTabState> {
  protected abstract get twin(): Twin;

  /** Between the methods and the banner. */
  protected abstract renderPayment(): ComponentChildren;

  private readonly autoSendingForm = createRef<PokerWidgetAutoSendingForm>();

  override models() {
    return {
      screen: mirror(this.twin.screenModel),
      cashier: mirror(ModelType.POKER_WIDGET_CASHIER_MODEL, Object.values(this.twin.fields)),
      client: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, ["userCountryCode"]),
      pwBamboraPaymentModel: mirror(ModelType.POKER_WIDGET_BAMBORA_PAYMENT_MODEL, [
        "ready",
        "error",
        "processRequested",
      ]),
    };
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    this.getScopeModel(this.twin.screenModel).on(ModelEventType.SEND_FORM_DATA, this.onSendFormData);
  }

  override onComponentUnmounting(): void {
    this.getScopeModel(this.twin.screenModel)?.off(ModelEventType.SEND_FORM_DATA, this.onSendFormData);
    super.onComponentUnmounting();
  }

  /** The button stays in sight while the form scrolls, so the field that is wrong may be out of it. */
  override componentDidUpdate(_props: object, previous: PaymentTabState): void {
    const [errors, former] = [this.screen, previous.screen].map(
      ({ errors }) => errors[this.screen.paymentMethodId ?? ""],
    );
    if (errors === former || !errors || errors.hostedFields) return;
    // The method's views draw themselves, after this one.
    requestAnimationFrame(() =>
      document.querySelector(".payment-tab .field-error")?.scrollIntoView({ block: "center" }),
    );
  }

  private onSendFormData = (): void => this.autoSendingForm.current?.sendForm();

  protected get screen() {
    return this.state.screen;
  }

  protected get listedMethods() {
    return methodsOf(this.state.cashier[this.twin.fields.methods]);
  }

  protected get method(): Method | undefined {
    return methodsOf(this.state.cashier[this.twin.fields.details])[this.screen.paymentMethodId ?? ""];
  }

  protected get limits(): PaymentLimits | undefined {
    return this.method?.limits[this.screen.currentCurrency ?? ""];
  }

  protected getPaymentText(key: string, ...values: unknown[]): string {
    return this.getLocalizedText(`pw-cashier-${this.twin.name}-${key}`, { ...values });
  }

  protected formatCash(cash: number, isoCode = this.screen.currentCurrency): string {
    return this.formatMoneyDigit(cash || 0, toMoneyType(isoCode));
  }

  // What is shown

  protected isBambora(): boolean {
    return isPaymentIq(this.method);
  }

  protected override isReady(): boolean {
    return super.isReady() && (!this.isBambora() || this.state.pwBamboraPaymentModel.ready);
  }

  protected override allowScreenError(): boolean {
    return super.allowScreenError() || (this.isBambora() && this.state.pwBamboraPaymentModel.error);
  }

  protected override isBusy(): boolean {
    const { requested, detailsRequested } = this.twin.fields;
    return (
      this.state.cashier[requested] ||
      this.state.cashier[detailsRequested] ||
      this.screen.outcomePending ||
      (this.isBambora() && this.state.pwBamboraPaymentModel.processRequested)
    );
  }

  protected isBitcoin(): boolean {
    return coins.includes(this.screen.paymentMethodId);
  }

  protected isInfoPay(): boolean {
    return false;
  }

  protected showFields(): boolean {
    return Boolean(this.screen.currentCurrency) || this.isBitcoin();
  }

  protected hasMethodsList(): boolean {
    return Boolean(
      this.getWidgetsScopeParam(ParamType.showOtherCurrencies) ||
        this.state.cashier[this.twin.fields.list]?.length,
    );
  }

  protected allowPaymentsBlock(): boolean {
    return this.getScopeParam(this.twin.settings.payments) && this.hasMethodsList();
  }

  protected allowCurrenciesBlock(): boolean {
    const { useBillCurrencySelector, paymentCurrencies, paymentBillCurrencies } = this.screen;
    const hasChoice =
      useBillCurrencySelector || paymentCurrencies.length > 1 || paymentBillCurrencies.length > 1;
    return (
      this.getScopeParam(this.twin.settings.currencies) &&
      (hasChoice || !this.getScopeParam(ParamType.hideCurrenciesSelectionIfNoItems))
    );
  }

  protected allowPaymentAmount(): boolean {
    return (
      this.showFields() &&
      !this.getError() &&
      Boolean(this.method?.parameters?.[AMOUNT]) &&
      this.getScopeParam(this.twin.settings.amount)
    );
  }

  protected allowPaymentButtons(): boolean {
    return this.getScopeParam(this.twin.settings.buttons) && Boolean(this.screen.currentCurrency);
  }

  protected allowInfoBlock(): boolean {
    return this.getScopeParam(this.twin.settings.info) && !this.isInfoPay();
  }

  protected getBannerPlaceCode(): string {
    return `html5cashier_${this.twin.name}`;
  }

  // Methods

  private onPaymentHandler({ id, redirectUrl }: Method): void {
    const { redirect, changeMethod } = this.twin.notices;
    if (redirectUrl) this.sendScopeNotification(redirect, redirectUrl);
    else this.sendScopeNotification(changeMethod, id);
  }

  protected renderMethodItem(method: Method): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    const { id, label, logo } = method;
    const isSelected = id === this.screen.paymentMethodId;
    return (
      <Button
        key={id}
        className={classNames(
          "payment-method-item",
          id,
          id.includes(":") && id.replace(":", "_"),
          isSelected && "selected",
        )}
        tabIndex={0}
        aria={{ "aria-pressed": isSelected }}
        onTouchTap={() => this.onPaymentHandler(method)}
      >
        <div className="ico" style={{ backgroundImage: logo && cssUrl(logo) }} />
        <div className="name">{label}</div>
      </Button>
    );
  }

  protected renderPaymentsBlock(): VNode {
    const Pager = this.getPrototypeComponent(BaseContainerType.SnapScrollPanel_deprecated);
    const { cashier, client } = this.state;
    const warning = cashier[this.twin.fields.text]?.text;
    const methods = getAllowedMethods(
      cashier[this.twin.fields.list],
      this.listedMethods,
      client.userCountryCode,
    );
    return (
      <div className="payments-block">
        {Boolean(warning) && <div className="warning-block">{String(warning)}</div>}
        {this.renderHeaderBlock(this.getPaymentText("payment-header"), "payments-header")}
        <div className="payments-list">
          <div className="scroll-panel-holder">
            <Pager items={methods.map((method) => this.renderMethodItem(method))} />
          </div>
        </div>
      </div>
    );
  }

  // Currencies

  protected renderCurrencySelect(side: CurrencySide, end: "from" | "to"): VNode {
    const Select = this.getPrototypeComponent(BaseContainerType.SelectField_deprecated);
    const { screen, twin } = this;
    const isBill = side === "billCurrency";
    const items = isBill ? screen.paymentBillCurrencies : screen.paymentCurrencies;
    const isTarget = screen.useBillCurrencySelector && side !== twin.source;
    const notice = isBill ? twin.notices.changeBillCurrency : twin.notices.changeCurrentCurrency;
    const select = (
      <Select
        className={end}
        items={items}
        value={screen[side]}
        placeholder={this.getLocalizedText("pw-cashier-money-type-placeholder")}
        formatItemText={(code) => getCurrencyName(String(code))}
        isDisabledItem={(code) => isTarget && !screen.toCurrencies.includes(String(code))}
        disable={(items.length === 1 && items[0] === screen[side]) || (isTarget && !screen[twin.source])}
        tabIndex={0}
        onChange={(event) => this.sendScopeNotification(notice, textOf(event))}
      />
    );
    return this.renderField(
      { label: this.getPaymentText(`currency-${end}`), hideLabel: !screen.useBillCurrencySelector },
      select,
    );
  }

  protected renderMoneyInfo(): ComponentChildren {
    const { screen, twin } = this;
    const [from, to] = [screen[twin.source], screen[otherSide(twin.source)]];
    if (!from || !to || from === to) return null;
    const rate = amounts.dataFormatter.formatCurrencyExchangeRate(toMoneyType(from), toMoneyType(to));
    const billKey =
      twin.billAmount === "spendAmount" ? "pw-cashier-spend-amount" : "pw-cashier-receive-amount";
    const texts = [
      this.getLocalizedText("pw-cashier-exchange-rate", { 0: rate }),
      this.getLocalizedText(billKey, { 0: this.formatCash(screen[twin.billAmount], screen.billCurrency) }),
    ];
    return (
      <div className="money-info">
        <div className="money-info-content">{texts.join(", ")}</div>
      </div>
    );
  }

  protected renderCurrenciesBlock(): ComponentChildren {
    if (!this.allowCurrenciesBlock()) return null;
    const { source } = this.twin;
    const hasBill = this.screen.useBillCurrencySelector;
    return (
      <div className={classNames("currencies-block", hasBill && "with-bill-currency")}>
        {this.renderHeaderBlock(this.getPaymentText("currency-header"), "currency-header")}
        <div className="currencies-list">
          {(hasBill || source === "currentCurrency") && this.renderCurrencySelect(source, "from")}
          {hasBill && <div className="arrow" />}
          {(hasBill || source === "billCurrency") && this.renderCurrencySelect(otherSide(source), "to")}
        </div>
        {this.renderMoneyInfo()}
      </div>
    );
  }

  // The method's own views

  protected renderSlot(slot: Slot, isAllowed: boolean): ComponentChildren {
    const { paymentMethodId } = this.screen;
    const pages = this.getScopeParam(this.twin.settings.pages);
    const key =
      paymentMethodId && (pages[paymentMethodId]?.[slot] ?? pages[PaymentMethodKey.DEFAULT]?.[slot]);
    return (
      isAllowed && (
        <div className={`${this.twin.name}-method-${slot} method-${slot}`}>
          {key && this.createScopeContainerByPrototype<AnyView>(key, { ...this.props, paymentMethodId })}
        </div>
      )
    );
  }

  // Limits and errors

  protected getFeeText(_limits: PaymentLimits): string {
    return "";
  }

  protected renderInfoNote(): ComponentChildren {
    return null;
  }

  protected renderLimits(): ComponentChildren {
    const { limits } = this;
    if (!limits || !this.allowInfoBlock()) return null;
    const minimum = this.method?.minAmount?.[this.screen.currentCurrency ?? ""];
    const lines = {
      "min-amount": minimum !== undefined && this.getPaymentText("min-amount", this.formatCash(minimum)),
      limits: this.getPaymentText(
        "limits",
        ...[limits.daily, limits.weekly, limits.monthly].map((cash) => this.formatCash(cash)),
      ),
      fee: this.getFeeText(limits),
      "current-limit": this.getPaymentText("limit-current", this.formatCash(limits.limit)),
    };
    return this.renderInfoBlock([
      Object.entries(lines).map(
        ([name, text]) =>
          text && (
            <div key={name} className={name}>
              {text}
            </div>
          ),
      ),
      this.renderInfoNote(),
    ]);
  }

  protected getLimitErrorText(code: number): string {
    if (code === LimitExceededType.NOT_VERIFIED) return this.getPaymentText("verify");
    const label = LimitExceededType.toString(code);
    // Not every code has a label, and a server may add several up.
    return this.getLocalizedText(`${label.startsWith("plec-limit") ? label : "plec-limit-all"}.desc`);
  }

  protected hasRequestMethodError(): boolean {
    return this.screen.requestMethodError && (!this.isBambora() || this.state.pwBamboraPaymentModel.error);
  }

  protected getError(): { className: string; text: string } | null {
    const code = this.screen.paymentLimitErrors[this.screen.currentCurrency ?? ""];
    if (code)
      return {
        className: classNames("limit-error", code === LimitExceededType.NOT_VERIFIED && "not-verified"),
        text: this.getLimitErrorText(code),
      };
    if (this.hasRequestMethodError())
      return { className: "request-error", text: this.getPaymentText("request-method-error") };
    if (!this.hasMethodsList() && this.isReady())
      return { className: "not-payment-methods", text: this.getPaymentText("not-methods-list-error") };
    return null;
  }

  protected renderErrorBlock(): ComponentChildren {
    const error = this.getError();
    const block = `${this.twin.name}-error-block`;
    return (
      error && (
        <div className={`${block} payment-error ${error.className}`} role="alert">
          <div className={`${block}-content`}>
            <div className="error-text">{error.text}</div>
          </div>
        </div>
      )
    );
  }

  // The page

  protected renderAutoSendingForm(): ComponentChildren {
    const { formData, formConfirmed } = this.screen;
    const { clearFormData } = this.twin.notices;
    return (
      formData &&
      this.createScopeContainerByPrototype<AnyView>(BaseContainerType.PokerWidgetAutoSendingForm, {
        ref: this.autoSendingForm,
        scopeName: this.getScopeName(),
        formData,
        autoSending: formConfirmed,
        onSubmit: () => this.sendScopeNotification(clearFormData),
        onFailure: () => this.sendScopeNotification(clearFormData, { hasFailed: true }),
      })
    );
  }

  protected renderContentChildren(): ComponentChildren {
    const banner = this.getBannerPlaceCode();
    return [
      this.allowPaymentsBlock() && this.renderPaymentsBlock(),
      this.renderPayment(),
      this.renderErrorBlock(),
      banner && this.allowBannerBlock() && this.renderBannerBlock(banner),
      this.renderSlot("buttons", this.allowPaymentButtons()),
      this.renderKeyboardSpace(),
      this.renderAutoSendingForm(),
    ];
  }

  protected override renderContent(): VNode {
    const className = classNames(
      "tab-content payment-tab",
      this.screen.paymentMethodId,
      this.method?.originalId,
      !this.allowPaymentsBlock() && "hide_payments_block",
      !this.allowCurrenciesBlock() && "without_currency_selection",
      this.getError() && "has_error",
      this.isInfoPay() && "onlyTextInfo",
    );
    return <div className={className}>{this.renderContentChildren()}</div>;
  }
}
