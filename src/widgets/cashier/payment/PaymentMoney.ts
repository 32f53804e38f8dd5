/*
 * Works out which currencies a payment can be made in, which pair of them is taken, and what the
 * typed amount comes to on the billed side. The results go into the tab's screen model and are
 * read from there again; the one thing remembered here is whether the rates were there at the last
 * offer. An offer and a choice both end in storing the pair with its rate, after which the amounts
 * are worked out anew. A typed amount goes straight to that last step.
 */
import { deepEqual } from "#framework/utils";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import { describeAmount, readAmount } from "../data/typedAmounts";
import { deposit } from "../twins";
import type { PaymentTabOwner } from "./models";
import { toMoneyType } from "./money";
import type { Method } from "./records";
import { type CanPay, CurrencyChoice, type CurrencySide, computePaymentCurrencies } from "./rules/currencies";
import { keepsMoney } from "./rules/fields";
import { limitValue } from "./rules/methods";

/** Keeps a payment's currencies and amounts in step with each other. */
export class PaymentMoney {
  /** When the present currencies were offered. */
  private hadRates = false;

  constructor(private readonly tab: PaymentTabOwner) {}

  private getExchangeRate(current: string, bill: string) {
    // The rate is wanted in the direction the money moves, and `source` names the side it leaves.
    // With "billCurrency" as source, EUR as current and USD as bill, the rate from USD to EUR is
    // looked up.
    const [from, to] = this.tab.twin.source === "billCurrency" ? [bill, current] : [current, bill];
    return amounts.currencyHelper.getExchangeRateByIsoCodes(from, to);
  }

  /**
   * One and the same currency needs no rate, so such a pair can be paid before the rates are
   * there.
   */
  private canPay: CanPay = (current, bill) =>
    current === bill || Boolean(this.getExchangeRate(current, bill));

  private get currencyChoice(): CurrencyChoice {
    return new CurrencyChoice(this.tab.twin.source, this.tab.screenModel.fields, this.canPay);
  }

  /** The player's choice stays while the offer does, also for another method. */
  offerCurrencies(method: Method | undefined): void {
    const { tab } = this;
    if (keepsMoney(method, tab.screenModel.fields)) return;
    const money = tab.getWidgetsScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);
    const hasRates = Boolean(money.getCurrencyExchangeRatesApiResult());
    const lists = computePaymentCurrencies(
      method,
      (money.getCurrencyList() ?? []).map(({ isoCode }) => isoCode),
      tab.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL).getClientCurrencyList(),
      this.canPay,
      hasRates,
    );
    // This and the old choice must be read before the update below, after which the lists would be
    // equal in any case.
    const areSame = deepEqual(lists, tab.screenModel.getData(Object.keys(lists)));
    const { currentCurrency, billCurrency, paymentCurrencies, paymentAmount } = tab.screenModel.fields;
    const choice = { currentCurrency, billCurrency };
    // Without the rates, the only currency may be one of several. Who has typed an amount has taken it.
    const isChosen = this.hadRates || paymentCurrencies.length > 1 || paymentAmount !== "";
    // Set after `isChosen` has used the old value, which tells whether the previous offer was made
    // with rates.
    this.hadRates = hasRates;
    tab.screenModel.update(lists);
    // An unchanged offer is stored too, because the rate of the same pair may have come since.
    this.storeCurrencies(areSame ? choice : this.currencyChoice.fit(isChosen ? choice : undefined));
  }

  changeCurrency(side: CurrencySide, code: string | null): void {
    const { currentCurrency, billCurrency } = this.tab.screenModel.fields;
    this.storeCurrencies(this.currencyChoice.choose({ currentCurrency, billCurrency }, side, code));
  }

  private storeCurrencies(choice: Record<CurrencySide, string | null>): void {
    // Without a rate, the id is stored as -1.
    const rate = this.getExchangeRate(choice.currentCurrency ?? "", choice.billCurrency ?? "");
    this.tab.screenModel.update({
      ...choice,
      ...this.currencyChoice.reachable(choice),
      exchangeRateId: rate?.id ?? -1,
    });
    // Comes after the update, because the currencies are read back from the model.
    this.updateAmounts();
  }

  changeAmount(text: string): void {
    const { tab } = this;
    tab.screenModel.setPaymentAmount(limitValue(text, tab.getScopeParam(ParamType.maxPaymentInputValue)));
    this.updateAmounts();
  }

  /** The amount is typed in this one, whichever one amounts are shown in. */
  private get currency() {
    return amounts.currencyHelper.getCurrencyByIsoCode(this.tab.screenModel.getCurrentCurrency() ?? "");
  }

  /** What keeps the typed amount from being sent, if anything does. */
  getAmountError(): string | undefined {
    const { currency } = this;
    const typed = this.tab.screenModel.getPaymentAmount();
    // Null is text that can't be read. A 0 passes here, and so does anything while the currency is
    // unknown.
    const isUnclear = currency && readAmount(typed, currency) === null;
    return isUnclear ? describeAmount(this.tab, currency) : undefined;
  }

  /**
   * Unreadable text counts as 0, so no earlier amount stays behind.
   */
  private toCash(text: string): number {
    const { currency } = this;
    const typed = currency && readAmount(text, currency);
    if (!typed) return 0;
    return amounts.dataFormatter.convertFundsToCash(typed, currency.moneyType, { useCurrencyForShow: false });
  }

  private updateAmounts(): void {
    const { twin, screenModel } = this.tab;
    const { paymentAmount, currentCurrency, billCurrency } = screenModel.fields;
    const amount = this.toCash(paymentAmount);
    const convert = twin === deposit ? "getCashUseConversionByToAmount" : "getCashUseConversionByFromAmount";
    // With EUR on both sides, 1000 stays 1000. Two missing currencies are not taken as equal.
    const billAmount =
      currentCurrency && currentCurrency === billCurrency
        ? amount
        : amounts.currencyHelper[convert](amount, toMoneyType(currentCurrency), toMoneyType(billCurrency));
    screenModel.update({ amount, [twin.billAmount]: billAmount });
  }
}
