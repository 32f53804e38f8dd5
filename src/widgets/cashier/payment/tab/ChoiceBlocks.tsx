import type { VNode } from "preact";
import { classNames } from "#framework/view/classNames";
import { cssUrl } from "#kit/logic/cssUrl";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { textOf } from "#shell/form/FieldsContainer";
import { deposit } from "../../twins";
import { getCurrencyName, toMoneyType } from "../money";
import type { Method } from "../records";
import { type CurrencySide, otherSide } from "../rules/currencies";
import { getAllowedMethods } from "../rules/methods";
import { PaymentTabBase } from "./PaymentTabBase";

/** The blocks in which the player chooses a method and the currencies. */
export abstract class ChoiceBlocks extends PaymentTabBase {
  // Methods

  protected hasMethodsList(): boolean {
    return Boolean(
      this.getWidgetsScopeParam(ParamType.showOtherCurrencies) ||
        this.state.cashier[this.twin.fields.list]?.length,
    );
  }

  protected allowPaymentsBlock(): boolean {
    return this.getScopeParam(this.twin.settings.payments) && this.hasMethodsList();
  }

  protected getMethods(): Method[] {
    const { cashier, client } = this.state;
    return getAllowedMethods(cashier[this.twin.fields.list], this.listedMethods, client.userCountryCode);
  }

  protected getPaymentWarning(): string {
    return String(this.state.cashier[this.twin.fields.text]?.text || "");
  }

  protected showWarningText(): boolean {
    return this.getPaymentWarning() !== "";
  }

  protected onPaymentHandler({ id, redirectUrl }: Method): void {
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

  protected renderWarningText(): VNode {
    return <div className="warning-block">{this.getPaymentWarning()}</div>;
  }

  protected renderPaymentsHeader(): VNode {
    return this.renderHeaderBlock(this.getTwinText("payment-header"), "payments-header");
  }

  protected renderPaymentsList(): VNode {
    const Pager = this.getPrototypeComponent(BaseContainerType.SnapScrollPanel_deprecated);
    return (
      <div className="payments-list">
        <div className="scroll-panel-holder">
          <Pager items={this.getMethods().map((method) => this.renderMethodItem(method))} />
        </div>
      </div>
    );
  }

  protected renderPaymentsBlock(): VNode {
    return (
      <div className="payments-block">
        {this.showWarningText() && this.renderWarningText()}
        {this.renderPaymentsHeader()}
        {this.renderPaymentsList()}
      </div>
    );
  }

  // Currencies

  protected allowCurrenciesBlock(): boolean {
    const { useBillCurrencySelector, paymentCurrencies, paymentBillCurrencies } = this.screen;
    const hasChoice =
      useBillCurrencySelector || paymentCurrencies.length > 1 || paymentBillCurrencies.length > 1;
    return (
      this.getScopeParam(this.twin.settings.currencies) &&
      (hasChoice || !this.getScopeParam(ParamType.hideCurrenciesSelectionIfNoItems))
    );
  }

  protected showCurrencyInfo(): boolean {
    const { currentCurrency, billCurrency } = this.screen;
    return Boolean(currentCurrency && billCurrency) && currentCurrency !== billCurrency;
  }

  protected currencyText(isoCode: string): string {
    return getCurrencyName(isoCode);
  }

  protected getExchangeRateText(): string {
    const { source } = this.twin;
    const [from, to] = [toMoneyType(this.screen[source]), toMoneyType(this.screen[otherSide(source)])];
    const rate = amounts.dataFormatter.formatCurrencyExchangeRate(from, to);
    return this.getLocalizedText("pw-cashier-exchange-rate", { 0: rate });
  }

  /** What the player pays for a deposit, or gets from a cashout. */
  protected getBillAmountText(): string {
    const { screen, twin } = this;
    const textKey = twin === deposit ? "pw-cashier-spend-amount" : "pw-cashier-receive-amount";
    return this.getLocalizedText(textKey, {
      0: this.formatCash(screen[twin.billAmount], screen.billCurrency),
    });
  }

  protected getCurrencyInfoText(): string {
    return `${this.getExchangeRateText()}, ${this.getBillAmountText()}`;
  }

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
        formatItemText={(code) => this.currencyText(String(code))}
        isDisabledItem={(code) => isTarget && !screen.toCurrencies.includes(String(code))}
        disable={(items.length === 1 && items[0] === screen[side]) || (isTarget && !screen[twin.source])}
        tabIndex={0}
        onChange={(event) => this.sendScopeNotification(notice, textOf(event))}
      />
    );
    return this.renderField(
      { label: this.getTwinText(`currency-${end}`), hideLabel: !screen.useBillCurrencySelector },
      select,
    );
  }

  protected renderCurrenciesHeader(): VNode {
    return this.renderHeaderBlock(this.getTwinText("currency-header"), "currency-header");
  }

  protected renderCurrenciesList(): VNode {
    const { source } = this.twin;
    const hasBill = this.screen.useBillCurrencySelector;
    return (
      <div className="currencies-list">
        {(hasBill || source === "currentCurrency") && this.renderCurrencySelect(source, "from")}
        {hasBill && <div className="arrow" />}
        {(hasBill || source === "billCurrency") && this.renderCurrencySelect(otherSide(source), "to")}
      </div>
    );
  }

  protected renderCurrencyInfo(): VNode {
    return (
      <div className="money-info">
        <div className="money-info-content">{this.getCurrencyInfoText()}</div>
      </div>
    );
  }

  protected renderCurrenciesBlock(): VNode {
    return (
      <div
        className={classNames(
          "currencies-block",
          this.screen.useBillCurrencySelector && "with-bill-currency",
        )}
      >
        {this.renderCurrenciesHeader()}
        {this.renderCurrenciesList()}
        {this.showCurrencyInfo() && this.renderCurrencyInfo()}
      </div>
    );
  }
}
