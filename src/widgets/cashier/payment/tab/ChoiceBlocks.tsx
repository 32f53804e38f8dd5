/*
 * Draws the payment method list and the currency selects of a cashier tab, and turns taps and
 * selections into scope notifications. The twin supplies the field names, settings, notices and
 * the side the money leaves, so the same code serves deposits and cashouts. Values are read from
 * the state and the screen on render and nothing is written here, so a choice shows up only once
 * that state has changed. The block renderers don't test their own allow methods; a caller has to
 * ask those first.
 */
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
    // Boolean() turns a missing list or a length of 0 into false. With showOtherCurrencies set the
    // list counts as present even when it is empty.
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
    // Missing, null and empty texts all end up as an empty string, which is the one value
    // showWarningText tests for.
    return String(this.state.cashier[this.twin.fields.text]?.text || "");
  }

  protected showWarningText(): boolean {
    return this.getPaymentWarning() !== "";
  }

  protected onPaymentHandler({ id, redirectUrl }: Method): void {
    const { redirect, changeMethod } = this.twin.notices;
    // A method with a redirect URL sends only that URL; its id is not sent, so this tap requests
    // no method change. An empty URL counts as none.
    if (redirectUrl) this.sendScopeNotification(redirect, redirectUrl);
    else this.sendScopeNotification(changeMethod, id);
  }

  protected getPaymentIconStyle({ logo }: Method): { backgroundImage?: string } {
    // Without a logo, cssUrl is not called and no image is set.
    return { backgroundImage: logo && cssUrl(logo) };
  }

  /**
   * An id with a colon gets a second class that needs no escaping in a CSS selector: "a:b" yields
   * both "a:b" and "a_b". The selected mark comes from the screen, not from the tap.
   */
  protected renderMethodItem(method: Method): VNode {
    const Button = this.getPrototypeComponent(BaseContainerType.Button_deprecated);
    const { id, label } = method;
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
        <div className="ico" style={this.getPaymentIconStyle(method)} />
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
    // Two plain counts decide when the selector is off: one payment currency and one bill currency
    // give no choice, and the block then stays only if hideCurrenciesSelectionIfNoItems is unset.
    // Both lists must exist, as their lengths are read directly.
    const hasChoice =
      useBillCurrencySelector || paymentCurrencies.length > 1 || paymentBillCurrencies.length > 1;
    return (
      this.getScopeParam(this.twin.settings.currencies) &&
      (hasChoice || !this.getScopeParam(ParamType.hideCurrenciesSelectionIfNoItems))
    );
  }

  protected showCurrencyInfo(): boolean {
    const { currentCurrency, billCurrency } = this.screen;
    // Both currencies must be set and differ: EUR with USD shows the info, while EUR with EUR, or
    // EUR with nothing, does not. renderCurrenciesBlock tests this before it asks for the rate
    // text.
    return Boolean(currentCurrency && billCurrency) && currentCurrency !== billCurrency;
  }

  protected currencyText(isoCode: string): string {
    return getCurrencyName(isoCode);
  }

  protected getExchangeRateText(): string {
    const { source } = this.twin;
    // The rate runs from the side the money leaves to the other. With currentCurrency EUR as the
    // source and billCurrency USD it is EUR to USD; with billCurrency as the source it is USD to
    // EUR.
    const [from, to] = [toMoneyType(this.screen[source]), toMoneyType(this.screen[otherSide(source)])];
    const rate = amounts.dataFormatter.formatCurrencyExchangeRate(from, to);
    return this.getLocalizedText("pw-cashier-exchange-rate", { 0: rate });
  }

  /** What the player pays for a deposit, or gets from a cashout. */
  protected getBillAmountText(): string {
    const { screen, twin } = this;
    // The twin is compared by identity, so it has to be the imported deposit object itself; a copy
    // would get the receive text.
    const textKey = twin === deposit ? "pw-cashier-spend-amount" : "pw-cashier-receive-amount";
    return this.getLocalizedText(textKey, {
      0: this.formatCash(screen[twin.billAmount], screen.billCurrency),
    });
  }

  protected getCurrencyInfoText(): string {
    return `${this.getExchangeRateText()}, ${this.getBillAmountText()}`;
  }

  protected getCurrenciesItems(side: CurrencySide): string[] {
    return side === "billCurrency" ? this.screen.paymentBillCurrencies : this.screen.paymentCurrencies;
  }

  /** What can be chosen on the side that the money goes to follows from the side that it leaves. */
  private isTarget(side: CurrencySide): boolean {
    // With the selector off neither side is a target, so the limits that depend on the source
    // currency don't apply.
    return this.screen.useBillCurrencySelector && side !== this.twin.source;
  }

  protected currencyIsDisabledItem(side: CurrencySide, isoCode: string): boolean {
    // If the money leaves currentCurrency and toCurrencies holds only USD, then EUR is disabled
    // among the bill currencies and USD is not. Items on the source side are never disabled here.
    return this.isTarget(side) && !this.screen.toCurrencies.includes(isoCode);
  }

  protected disabledCurrencySelect(side: CurrencySide): boolean {
    const items = this.getCurrenciesItems(side);
    // A single item locks the select only when it is already the chosen one. If nothing is chosen
    // yet, the select stays open so that the item can be picked.
    const isSettled = items.length === 1 && items[0] === this.screen[side];
    // The target side also stays locked until a source currency is set, because its valid items
    // depend on that currency.
    return isSettled || (this.isTarget(side) && !this.screen[this.twin.source]);
  }

  protected onSelectCurrency(side: CurrencySide, isoCode: string): void {
    const { changeBillCurrency, changeCurrentCurrency } = this.twin.notices;
    this.sendScopeNotification(side === "billCurrency" ? changeBillCurrency : changeCurrentCurrency, isoCode);
  }

  /**
   * The end serves as the class name and as part of the label key, as in "currency-from". The
   * label is hidden when the bill selector is off, since a single select is then drawn.
   */
  protected renderCurrencySelect(side: CurrencySide, end: "from" | "to"): VNode {
    const Select = this.getPrototypeComponent(BaseContainerType.SelectField_deprecated);
    const { screen } = this;
    const select = (
      <Select
        className={end}
        items={this.getCurrenciesItems(side)}
        value={screen[side]}
        placeholder={this.getLocalizedText("pw-cashier-money-type-placeholder")}
        formatItemText={(code) => this.currencyText(String(code))}
        isDisabledItem={(code) => this.currencyIsDisabledItem(side, String(code))}
        disable={this.disabledCurrencySelect(side)}
        tabIndex={0}
        onChange={(event) => this.onSelectCurrency(side, textOf(event))}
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
    // With the selector on, both selects appear with an arrow between them. With it off, only the
    // currentCurrency side is drawn: as "from" when it is the source, or as "to" when billCurrency
    // is the source.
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
