/*
 * Runs the exchange form: it turns typed text and chosen currencies into two amounts, asks the
 * player, and sends the exchange. One side is the typed one and the other is computed from it; a
 * new currency or new data leads back through updateValues to changeText for the typed side. The
 * way to an exchange is by notices: OK, then the confirmation, then PW_CASHIER_EXCHANGE with the
 * offer agreed to, then the request, which ends in finish or showRefusal. The offer is fixed when
 * the question is asked and isn't read from the screen again.
 */
import type { OutcomeOf } from "#framework/requests/calls";
import * as CommandType from "#registry/CommandType";
import * as ControllerType from "#registry/ControllerType";
import * as AnalyticsEventAction from "#registry/codes/AnalyticsEventAction";
import * as AnalyticsEventCategory from "#registry/codes/AnalyticsEventCategory";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts, formatInFull } from "#services/currencies/amounts";
import { Questions } from "#shell/host/Questions";
import type { ExchangeRequest } from "../data/requestKinds";
import { describeAmount, readAmount, writeAmount } from "../data/typedAmounts";
import { nameEarlier } from "../tab/nameEarlier";
import { accountNeeds, type NeedName } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { CashierTab } from "../vocabulary";
import { noAmounts } from "./models";
import { getPairs, isExchangeEnabled, listMoneyTypes } from "./rules";
import { type Side, sides } from "./sides";

/** An exchange is between these very currencies, whichever one amounts are shown in elsewhere. */
const OWN_CURRENCY = { useCurrencyForShow: false };

/**
 * Keeps the decimals that convertFundsValueFromRaw rounds away: with four decimals of which two
 * are shown, 481276 gives 48.1276 here and 48.13 there.
 */
const toWholeFunds = (cash: number, moneyType: number) =>
  amounts.dataFormatter.convertCashToFunds(cash, moneyType, OWN_CURRENCY);

/** Keeps the amount that is given and the one that is got in step, and exchanges after the player's yes. */
export class PokerWidgetCashierExchangeScreenController extends PokerWidgetCashierTabScreenBaseController {
  private readonly questions = new Questions(this);

  /** The player's own amount. It stays when a rate or a currency changes, and the other one follows. */
  private typedSide: Side = sides.from;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_CONTROLLER, CashierTab.EXCHANGE);
    for (const side of [sides.from, sides.to]) {
      this.addScopeHandler(side.changeText, (text) => {
        this.cashierModel.beginWish();
        this.typedSide = side;
        this.changeText(side, text);
      });
      this.addScopeHandler(side.updateOther, () => this.updateOtherSide(side));
      this.addScopeHandler(side.changeMoneyType, (moneyType) => {
        this.cashierModel.beginWish();
        this.changeMoneyType(side, moneyType);
      });
      // A tap on the chosen currency clears it. The result goes out as a change notice, so both
      // ways of choosing share one handler.
      this.addScopeHandler(side.toggleMoneyType, (moneyType) =>
        this.sendScopeNotification(
          side.changeMoneyType,
          moneyType === this.screen[side.moneyType] ? null : moneyType,
        ),
      );
    }
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE_OK, () => {
      if (this.exchangeEnabled())
        this.sendScopeNotification(NotificationType.PW_CASHIER_EXCHANGE_WITH_CONFIRMATION);
    });
    // This notice can also come without OK before it, so showConfirmExchange checks for itself
    // whether an exchange is possible.
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE_WITH_CONFIRMATION, () =>
      this.showConfirmExchange(),
    );
    // These three handlers are arrow fields. They are set once super has returned, so they exist
    // here, and they keep their `this` when passed on.
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE, this.sendExchange);
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE_SUCCESS, this.finish);
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE_FAILED, this.showRefusal);
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE_REFRESH, () => {
      this.loadRates();
      this.initWidget();
    });
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_MODEL);
  }

  private get screen() {
    return this.screenModel.fields;
  }

  protected getNeeds(): NeedName[] {
    return ["balance", "exchangeRates", ...accountNeeds];
  }

  /** What the player gets is chosen for them only where there is no choice. */
  protected override onDataReady(): void {
    const pairs = getPairs(this.currenciesModel);
    // The first in the order of the client's list that has a rate on this side, or null if none
    // has.
    const first = (side: Side) =>
      listMoneyTypes(side, this.clientModel.getClientMoneyTypeList(), pairs)[0] ?? null;
    const { fromMoneyType, toMoneyType } = this.screen;
    // A currency that is already chosen stays when data are loaded again. The side given gets a
    // default even among several pairs, the side got only if there is a single one.
    this.screenModel.update({
      fromMoneyType: fromMoneyType ?? first(sides.from),
      toMoneyType: toMoneyType ?? (pairs.length === 1 ? first(sides.to) : null),
    });
    // The rates may be new, so the computed side has to be worked out again even if no currency
    // has changed.
    this.updateValues();
  }

  protected override clearModel(): void {
    super.clearModel();
    // A question may still be open. Its yes must not send an exchange for a form that has been
    // emptied.
    this.questions.stopWaiting();
    this.screenModel.reset();
  }

  // Amounts

  private getMoneyType(side: Side): number {
    // 0 stands for a side without a currency, so that the lookups and conversions get a number.
    return this.screen[side.moneyType] ?? 0;
  }

  private getCurrency(side: Side) {
    return amounts.currencyHelper.getCurrencyByMoneyType(this.getMoneyType(side));
  }

  protected convertFundsValueFromRaw(side: Side, cash: number): number {
    return amounts.dataFormatter.convertCashToFundsForShow(cash, this.getMoneyType(side), OWN_CURRENCY);
  }

  protected convertRawValueFromFunds(side: Side, funds: number): number {
    return amounts.dataFormatter.convertFundsToCash(funds, this.getMoneyType(side), OWN_CURRENCY);
  }

  /** The text stays as typed. What it is worth is open until its side has a currency. */
  private changeText(side: Side, typed: string): void {
    const currency = this.getCurrency(side);
    // Without a currency there is no number of decimals to hold the text to.
    const decimals = currency?.precision ?? Number.POSITIVE_INFINITY;
    const maximum = this.getScopeParam(ParamType.maxExchangeInputValue);
    const funds = readAmount(typed, currency, decimals);
    // The order counts: noAmounts empties both sides first, so no old result is left beside a new
    // text, and the typed side then overwrites its own part. An unclear text gives null, which
    // Number turns into 0: the text stays, the amount is 0 and the error is filed under the name
    // of the value field.
    this.screenModel.update({
      ...noAmounts,
      [side.text]: Number(funds) > maximum ? writeAmount(maximum, currency) : typed,
      [side.value]: currency ? this.convertRawValueFromFunds(side, Math.min(Number(funds), maximum)) : 0,
      errors: funds === null ? { [side.value]: describeAmount(this, currency) } : {},
    });
    // With 0 or NaN the other side stays empty.
    if (this.screen[side.value] > 0) this.computeOtherSide(side);
  }

  private computeOtherSide(side: Side): void {
    const other = sides[side.other];
    // Here from and to mean the given side and its counterpart. For an amount typed on the side
    // got, from is the currency got.
    const [from, to] = [this.getMoneyType(side), this.getMoneyType(other)];
    this.setAmount(other, amounts.currencyHelper[side.convert](this.screen[side.value], from, to));
  }

  /** The amount then reads as the confirmation will show it: one that was computed is rounded, a typed one stays. */
  private updateOtherSide(side: Side): void {
    const cash = this.screen[side.value];
    // With a rate of 1.09 and two decimals shown, a computed 9.1743 becomes 9.17, while a typed
    // 48.1276 is kept.
    const funds =
      side === this.typedSide
        ? toWholeFunds(cash, this.getMoneyType(side))
        : this.convertFundsValueFromRaw(side, cash);
    // Catches NaN as well as 0. A side without an amount must not become the typed one, or the
    // player's text on the other side would be lost.
    if (!(funds > 0)) return;
    this.typedSide = side;
    // The amount itself is rounded too, not just its text, so 9.17 is what is sent. The other side
    // then follows from it: 9.9953 instead of the 10 that was typed.
    this.setAmount(side, this.convertRawValueFromFunds(side, funds), funds);
    this.computeOtherSide(side);
  }

  /**
   * By default the text is rounded for show while the amount keeps its decimals. updateOtherSide
   * passes its own funds so that a typed amount isn't shortened.
   */
  private setAmount(side: Side, cash: number, funds = this.convertFundsValueFromRaw(side, cash)): void {
    const text = cash > 0 ? writeAmount(funds, this.getCurrency(side)) : "";
    this.screenModel.update({ [side.value]: cash, [side.text]: text });
  }

  private changeMoneyType(side: Side, moneyType: number | null): void {
    this.screenModel.setParam(side.moneyType, moneyType);
    this.updateValues();
  }

  protected updateValues(): void {
    // The text is the source here, not the amount, so what setAmount writes must be readable by
    // the same currency.
    this.changeText(this.typedSide, this.screen[this.typedSide.text]);
  }

  // Rates

  /** An operator that has changed its rates takes no exchange at the former ones. */
  private loadRates(): void {
    // A cached answer could bring back the very rates that were just refused.
    const body = { useCache: false };
    this.executeWidgetsScopeCommand(CommandType.WIDGET_UPDATE_EXCHANGE_RATES_CMD, body).catch(
      () => {}, // The tab's screen error tells of it.
    );
  }

  // The exchange

  protected exchangeEnabled(): boolean {
    return this.isInSight() && isExchangeEnabled(this.screen) && !this.cashierModel.getExchangeRequested();
  }

  protected getExchangeData(): ExchangeRequest {
    const { fromMoneyType, toMoneyType, valueFrom } = this.screen;
    const rate = this.currenciesModel.getExchangeRateByMoneyTypes(fromMoneyType, toMoneyType);
    return {
      currencyFrom: this.currenciesModel.getIsoCodeByMoneyType(fromMoneyType),
      currencyTo: this.currenciesModel.getIsoCodeByMoneyType(toMoneyType),
      exchangeAmount: valueFrom,
      acceptExchangeRate: rate?.exchangeRate ?? 1,
      acceptPrecision: rate?.precision ?? 1,
    };
  }

  protected showConfirmExchange(): void {
    // Settles the rounding before the offer is built, so that the question and the request have
    // the same amounts. As this can change both sides, the check comes after it.
    this.updateOtherSide(sides.from);
    if (!this.exchangeEnabled()) return;
    const offer = this.getExchangeData();
    const { valueFrom, valueTo } = this.screen;
    this.questions.ask("exchange", {
      content: this.getLocalizedText("pw-exchange-confirmation-content-text", {
        valueFrom: formatInFull(valueFrom, this.getMoneyType(sides.from), false),
        valueTo: formatInFull(valueTo, this.getMoneyType(sides.to), false),
      }),
      confirmText: this.getLocalizedText("pw-exchange-confirmation-ok-text"),
      cancelText: this.getLocalizedText("pw-confirm-cancel"),
      // Sends the offer from above. Rates that come while the question is open change the screen
      // but not this.
      confirm: () => this.sendScopeNotification(NotificationType.PW_CASHIER_EXCHANGE, offer),
    });
  }

  private sendExchange = (offer?: ExchangeRequest): void => {
    if (!offer) return;
    this.cashierModel.beginWish();
    this.sendScopeNotification(NotificationType.PW_CASHIER_EXCHANGE_REQUEST, offer);
    this.screenModel.setErrors({});
  };

  /** Names the exchange when the player is about something else by now. */
  private toText({ isPast, sent }: OutcomeOf<ExchangeRequest>) {
    // The amount is taken from what was sent, since the form may hold another one by now.
    const moneyType = this.currenciesModel.getMoneyTypeByIsoCode(sent.currencyFrom);
    const amount = formatInFull(sent.exchangeAmount, moneyType ?? -1, false);
    return (text: string) => (isPast ? nameEarlier(this, this.getPageName(), amount, text) : text);
  }

  private showRefusal = (result: OutcomeOf<ExchangeRequest>): void => {
    this.showFailure(result, [], this.toText(result));
    // Nothing else changes after a loss, from which the view would learn that its fields are free again.
    if (!result.isPast) this.screenModel.setErrors({});
    // Success here means that the request was answered, though the exchange was refused. The rates
    // may be out of date then, and loading them works out the amounts again for the next try.
    if (result.success && this.isShown()) this.loadRates();
  };

  private finish = (outcome: OutcomeOf<ExchangeRequest>): void => {
    this.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_EVENT, {
      eventCategory: AnalyticsEventCategory.EXCHANGE,
      eventAction: AnalyticsEventAction.SUCCESS,
    });
    this.showAlert("pw-exchange-success", this.toText(outcome));
    // Only the amounts are emptied; the currencies stay. When the outcome is a past one, the form
    // is about something else and is left alone.
    if (!outcome.isPast) this.screenModel.update(noAmounts);
  };
}
