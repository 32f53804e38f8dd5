/*
 * Answers questions about currencies by money type, id or ISO code, and converts amounts in minor
 * units from one currency to another. Look-ups go to the currencies model of the base class and
 * give null while there is no model. The display methods first ask `getMoneyTypeForShow` for the
 * target currency, then convert by the rate in one direction or the other. Both directions end in
 * the same power-of-ten divider, which joins the precision of the rate with those of the two
 * currencies.
 */
import * as CurrencyType from "#registry/codes/CurrencyType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { CurrencyExchangeRateInfoData } from "./CurrencyExchangeRateInfoData";
import type { CurrencyInfoData } from "./CurrencyInfoData";
import { CurrencyReader } from "./CurrencyReader";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    /**
     * Gives this parameter its type in the framework's map; `DataFormatter` reads it when it is
     * built with `helperForWidgets`.
     */
    currencyHelperForWidgets: CurrencyHelper;
  }
}

/** An amount in minor units of its currency. */
export interface Cash {
  cash: number;
  moneyType: number;
}

type Rate = CurrencyExchangeRateInfoData | null;

/** Finds currencies and rates, and converts amounts between currencies. What is not known is null. */
export class CurrencyHelper extends CurrencyReader {
  // Look-ups

  getCurrencyById(id: Id): CurrencyInfoData | null {
    return this.currencies?.getCurrencyById(id) ?? null;
  }

  getCurrencyByMoneyType(moneyType: number): CurrencyInfoData | null {
    return this.getCurrency(moneyType);
  }

  getCurrencyByIsoCode(isoCode: string): CurrencyInfoData | null {
    return this.currencies?.getCurrencyByIsoCode(isoCode) ?? null;
  }

  getMoneyTypeByCurrencyId(id: Id): number | null {
    return this.currencies?.getMoneyTypeByCurrencyId(id) ?? null;
  }

  getMoneyTypeByIsoCode(isoCode: string): number | null {
    return this.currencies?.getMoneyTypeByIsoCode(isoCode) ?? null;
  }

  getCurrencyIdByMoneyType(moneyType: number): Id | null {
    return this.currencies?.getCurrencyIdByMoneyType(moneyType) ?? null;
  }

  getIsoCodeByMoneyType(moneyType: number): string | null {
    return this.currencies?.getIsoCodeByMoneyType(moneyType) ?? null;
  }

  getExchangeRateByIds(from: Id, to: Id): Rate {
    return this.currencies?.getExchangeRateByIds(from, to) ?? null;
  }

  getExchangeRateByMoneyTypes(from: number, to: number): Rate {
    return this.currencies?.getExchangeRateByMoneyTypes(from, to) ?? null;
  }

  getExchangeRateByIsoCodes(from: string, to: string): Rate {
    return this.currencies?.getExchangeRateByIsoCodes(from, to) ?? null;
  }

  // What a currency is good for

  allowDepositMoneyType(moneyType: number): boolean {
    return this.getCurrency(moneyType)?.allowDeposit ?? false;
  }

  useCasino(moneyType: number): boolean {
    return this.getCurrency(moneyType)?.useCasino ?? false;
  }

  isPlayMoneyType(moneyType: number): boolean {
    return this.getCurrency(moneyType)?.type === CurrencyType.PLAY_MONEY;
  }

  /**
   * An unknown currency is neither play money nor real money, so this is not simply the opposite
   * of `isPlayMoneyType`.
   */
  isRealMoneyType(moneyType: number): boolean {
    const currency = this.getCurrency(moneyType);
    return currency !== null && currency.type !== CurrencyType.PLAY_MONEY;
  }

  /**
   * Gives 0 when nothing is available, as `computePriorityCurrency` gives an empty text.
   */
  computePriorityMoneyType(preferred: number[], available: number[]): number {
    return choose(preferred, available) ?? 0;
  }

  computePriorityCurrency(preferred: string[], available: string[]): string {
    return choose(preferred, available) ?? "";
  }

  useCurrencyConversion(): boolean {
    return this.getParam<boolean>(ParamType.useCurrencyConversion) ?? false;
  }

  // The currency that amounts are shown in

  /** The display currency, if there is one and a rate to it; otherwise the currency itself. */
  getMoneyTypeForShow(moneyType: number): number {
    const currencies = this.currencies;
    const isoCode = currencies?.getCurrencyForShow();
    const shown = isoCode && currencies?.getMoneyTypeByIsoCode(isoCode);
    // A missing ISO code, an unknown currency and the money type 0 all count as no display
    // currency.
    if (!shown || shown === moneyType) return moneyType;
    // The rate checked here leads from the currency to the display currency. Both the plain
    // conversion for show and the way back use this same rate, so neither lacks it once a
    // different currency is returned.
    return currencies?.getExchangeRateByMoneyTypes(moneyType, shown) ? shown : moneyType;
  }

  /** `byTo` converts by the rate from the display currency, taken backwards. */
  convertCashToMoneyTypeForShow(cash: number, moneyType: number, { byTo = false } = {}): Cash {
    const shown = this.getMoneyTypeForShow(moneyType);
    if (shown === moneyType) return { cash, moneyType };
    // With `byTo` the opposite rate is read, from the display currency to this one. The check
    // above does not cover it, so the amount is NaN where that rate is unknown.
    const converted = byTo
      ? this.getCashUseConversionByToAmount(cash, moneyType, shown)
      : this.getCashUseConversionByFromAmount(cash, moneyType, shown);
    return { cash: converted, moneyType: shown };
  }

  /** Takes an amount of the display currency back into the currency that it stands for. */
  convertCashFromMoneyTypeForShow(cash: number, moneyType: number): Cash {
    const shown = this.getMoneyTypeForShow(moneyType);
    if (shown === moneyType) return { cash, moneyType };
    return { cash: this.getCashUseConversionByToAmount(cash, shown, moneyType), moneyType };
  }

  /** An amount that is shown for one of the fixed values comes back as exactly that value. */
  convertCashFromMoneyTypeForShowWithCorrection(
    cash: number,
    moneyType: number,
    fixedValues: number[] = [],
  ): Cash {
    const isConverted = this.getMoneyTypeForShow(moneyType) !== moneyType;
    // Rounding can merge neighbouring amounts. At a rate of 0.33 and equal precisions, 100 and 101
    // are both shown as 33, and 33 converts back to 100. With 101 among the fixed values, 101
    // comes back instead. If several fixed values are shown alike, the first in the list wins.
    const fixed = fixedValues.find(
      (value) => this.convertCashToMoneyTypeForShow(value, moneyType).cash === Math.trunc(cash),
    );
    if (isConverted && fixed !== undefined) return { cash: fixed, moneyType };
    return this.convertCashFromMoneyTypeForShow(cash, moneyType);
  }

  // Conversion; NaN when a currency or the rate is not known

  getCashUseConversionByFromAmount(cash: number, fromMoneyType: number, toMoneyType: number): number {
    const from = this.getCurrency(fromMoneyType);
    const to = this.getCurrency(toMoneyType);
    const rate = this.getExchangeRateByMoneyTypes(fromMoneyType, toMoneyType);
    if (!from || !to || !rate) return Number.NaN;
    // Rates are scaled by their own precision and amounts by their currency's. Take 1000 at
    // precision 2, a rate of 15000 at precision 2 and a target of precision 0: the exponent is 2 +
    // 2 - 0 = 4, and 1000 * 15000 / 10^4 gives 1500.
    const exponent = rate.precision + from.precision - to.precision;
    return this.currencyConversionByFromAmount(cash, rate.exchangeRate, exponent);
  }

  getCashUseConversionByToAmount(cash: number, fromMoneyType: number, toMoneyType: number): number {
    const from = this.getCurrency(fromMoneyType);
    const to = this.getCurrency(toMoneyType);
    // The rate is looked up from the target to the source, hence the swapped arguments, and is
    // later divided by.
    const rate = this.getExchangeRateByMoneyTypes(toMoneyType, fromMoneyType);
    // A rate of zero is refused as well, because it becomes the divisor.
    if (!from || !to || !rate?.exchangeRate) return Number.NaN;
    const exponent = rate.precision + to.precision - from.precision;
    return this.currencyConversionByToAmount(cash, rate.exchangeRate, exponent);
  }

  currencyConversionByFromAmount(amount: number, rate: number, exponent: number): number {
    // `|| 0` turns NaN into 0, and also the -0 that rounding a small negative amount leaves.
    return Math.round((amount * rate) / this.getExchangeRatePrecisionDivider(exponent)) || 0;
  }

  currencyConversionByToAmount(amount: number, rate: number, exponent: number): number {
    return Math.round((amount * this.getExchangeRatePrecisionDivider(exponent)) / rate) || 0;
  }

  getExchangeRatePrecisionDivider(exponent: number): number {
    // 10 ** -9 is not the closest number to a billionth; one divided by a billion is.
    return exponent < 0 ? 1 / 10 ** -exponent : 10 ** (exponent || 0);
  }
}

/**
 * The order of `preferred` decides: [0, 5, 3] against [3, 5] gives 5. Zero and the empty text are
 * skipped as no preference. Without a match the first available value is taken, and an empty list
 * gives undefined, which the callers replace.
 */
function choose<Value>(preferred: Value[], available: Value[]): Value | undefined {
  return preferred.find((value) => value && available.includes(value)) ?? available[0];
}
