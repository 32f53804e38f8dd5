import { deepEqual } from "#framework/utils";
import * as ControllerType from "#registry/ControllerType";
import * as AnalyticsEventAction from "#registry/codes/AnalyticsEventAction";
import * as AnalyticsEventCategory from "#registry/codes/AnalyticsEventCategory";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { amounts } from "#services/currencies/amounts";
import type { Attributes } from "#web-api/replyDocument";
import type { ExchangeRequest } from "../data/requestKinds";
import { accountNeeds, type NeedName } from "../tab/needs";
import { PokerWidgetCashierTabScreenBaseController } from "../tab/screenController";
import { CashierTab } from "../vocabulary";
import { noAmounts } from "./models";
import { getPairs, isExchangeEnabled, limitValue, listMoneyTypes, toPlainDigits } from "./rules";
import { type Side, sides } from "./sides";

/** An exchange is between these very currencies, whichever one amounts are shown in elsewhere. */
const OWN_CURRENCY = { useCurrencyForShow: false };

/** Keeps the amount that is given and the one that is got in step, and exchanges after the player's yes. */
export class PokerWidgetCashierExchangeScreenController extends PokerWidgetCashierTabScreenBaseController {
  /** What the open confirmation shows. New rates don't change it, and it is sent at most once. */
  private offer: ExchangeRequest | null = null;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_CONTROLLER, CashierTab.EXCHANGE);
    for (const side of [sides.from, sides.to]) {
      this.addScopeHandler(side.changeText, (text) => this.changeText(side, text));
      this.addScopeHandler(side.updateOther, () => this.updateOtherSide(side));
      this.addScopeHandler(side.changeMoneyType, (moneyType) => this.changeMoneyType(side, moneyType));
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
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE_WITH_CONFIRMATION, () =>
      this.showConfirmExchange(),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE, this.sendExchange);
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE_SUCCESS, ({ data }) => this.finish(data));
    this.addScopeHandler(NotificationType.PW_CASHIER_EXCHANGE_FAILED, (result) => this.showFailure(result));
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
    const first = (side: Side) =>
      listMoneyTypes(side, this.clientModel.getClientMoneyTypeList(), pairs)[0] ?? null;
    const { fromMoneyType, toMoneyType } = this.screen;
    this.screenModel.update({
      fromMoneyType: fromMoneyType ?? first(sides.from),
      toMoneyType: toMoneyType ?? (pairs.length === 1 ? first(sides.to) : null),
    });
  }

  protected override clearModel(): void {
    super.clearModel();
    this.offer = null;
    this.screenModel.reset();
  }

  // Amounts

  /** No currency has the money type 0, so a side without one counts in whole units and has no rate. */
  private getMoneyType(side: Side): number {
    return this.screen[side.moneyType] ?? 0;
  }

  protected convertFundsValueFromRaw(side: Side, cash: number): number {
    return amounts.dataFormatter.convertCashToFundsForShow(cash, this.getMoneyType(side), OWN_CURRENCY);
  }

  /** Rounded as it will be shown. */
  protected convertRawValueFromFunds(side: Side, text: string): number {
    const toCash = (funds: number) =>
      amounts.dataFormatter.convertFundsToCash(funds, this.getMoneyType(side), OWN_CURRENCY);
    return toCash(this.convertFundsValueFromRaw(side, toCash(Number(text))));
  }

  private changeText(side: Side, typed: string): void {
    const text = limitValue(typed, this.getScopeParam(ParamType.maxExchangeInputValue));
    const cash = this.convertRawValueFromFunds(side, text);
    this.screenModel.update({ ...noAmounts, [side.text]: text, [side.value]: cash });
    if (cash > 0) this.updateOtherSide(side);
  }

  private updateOtherSide(side: Side): void {
    const other = sides[side.other];
    const cash = this.screen[side.value];
    this.setAmount(side, cash);
    this.setAmount(
      other,
      amounts.currencyHelper[side.convert](cash, this.getMoneyType(side), this.getMoneyType(other)),
    );
  }

  private setAmount(side: Side, cash: number): void {
    const text = cash > 0 ? toPlainDigits(this.convertFundsValueFromRaw(side, cash)) : "";
    this.screenModel.update({ [side.value]: cash, [side.text]: text });
  }

  private changeMoneyType(side: Side, moneyType: number | null): void {
    this.screenModel.setParam(side.moneyType, moneyType);
    this.updateValues();
  }

  protected updateValues(): void {
    const filled = [sides.from, sides.to].find(({ value }) => this.screen[value] > 0);
    if (filled) this.updateOtherSide(filled);
    else this.screenModel.update(noAmounts);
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
    this.updateOtherSide(sides.from);
    if (!this.exchangeEnabled()) return;
    const offer = this.getExchangeData();
    this.offer = offer;
    const format = (side: Side) =>
      amounts.dataFormatter.formatMoneyDigit(this.screen[side.value], this.getMoneyType(side), OWN_CURRENCY);
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_CONFIRM, {
      title: "",
      content: this.getLocalizedText("pw-exchange-confirmation-content-text", {
        valueFrom: format(sides.from),
        valueTo: format(sides.to),
      }),
      confirmText: this.getLocalizedText("pw-exchange-confirmation-ok-text"),
      cancelText: this.getLocalizedText("pw-confirm-cancel"),
      confirm: () => {
        if (deepEqual(offer, this.offer)) this.sendScopeNotification(NotificationType.PW_CASHIER_EXCHANGE);
      },
    });
  }

  private sendExchange = (): void => {
    const { offer } = this;
    this.offer = null;
    if (offer) this.sendScopeNotification(NotificationType.PW_CASHIER_EXCHANGE_REQUEST, offer);
    this.screenModel.setErrors({});
  };

  private finish({ success, message }: Attributes): void {
    if (!success) {
      this.showFailure({ success: true, data: { errors: message } });
      return;
    }
    this.sendWidgetsScopeNotification(NotificationType.PW_ANALYTIC_SEND_EVENT, {
      eventCategory: AnalyticsEventCategory.EXCHANGE,
      eventAction: AnalyticsEventAction.SUCCESS,
    });
    this.showAlert("pw-exchange-success");
    this.screenModel.update(noAmounts);
  }
}
