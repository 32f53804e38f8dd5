import * as DigitGroupingType from "#registry/codes/DigitGroupingType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as RoundingType from "#registry/codes/RoundingType";
import * as ParamType from "#registry/ParamType";
import type { CurrencyHelper } from "../currencies/CurrencyHelper";
import { CurrencyReader } from "../currencies/CurrencyReader";
import type { CommonLookup } from "../lookups";
import { round10 } from "./decimalRounding";
import type { NumberDigitOptions, NumberFormatter, NumberShortOptions } from "./NumberFormatter";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    moneyFormatterForWidgets: MoneyFormatter;
  }
}

export interface FundsOptions {
  /** Decimals and rounding of the amount itself. */
  precision?: number;
  roundingType?: number;
  /** Decimals and rounding of what is shown of it. */
  precisionForShow?: number;
  roundingTypeForShow?: number;
}

export interface MoneyOptions extends FundsOptions, NumberDigitOptions, NumberShortOptions {
  /** The key of another template than the currency's own. */
  format?: string;
}

export interface MoneyTypeOptions {
  fullName?: boolean;
  isoCode?: boolean;
}

const groupedDigits = { digitGroupSeparator: ",", digitGroupingType: DigitGroupingType.GROUP_BY_THREE };

const DEFAULT_TEMPLATE = "mt-money-default.format";

/** So many digits of a rate count, wherever its decimal point stands. */
const RATE_DIGITS = 5;

/** The currency's sign follows the digits to the left, while a minus stays in front of them. */
const RIGHT_TO_LEFT = "\u200f\u200e";

/** Where a template has the amount. */
const AMOUNT = "{0}";

/**
 * Texts of amounts, such as "-$1,234.50". Amounts come as cash, a whole number of the currency's minor units;
 * funds are the same amount in its major unit.
 */
export class MoneyFormatter extends CurrencyReader {
  private get numbers() {
    return this.getParam<NumberFormatter>("numberFormatter")!;
  }

  private get currencyHelper() {
    return this.getParam<CurrencyHelper>(
      this.helperForWidgets ? "currencyHelperForWidgets" : "currencyHelper",
    )!;
  }

  // Amounts

  formatMoney(cash: number, moneyType: number): string {
    const funds = this.convertCashToFundsForShow(cash, moneyType);
    const precisionForShow = this.getCurrency(moneyType)?.precisionForShow;
    return this.insertAmount(this.numbers.formatNumberDigit(funds, { precisionForShow }), moneyType);
  }

  formatMoneyDigit(cash: number, moneyType: number, options: MoneyOptions = {}): string {
    const complete = this.getFormatMoneyOptions(moneyType, options);
    const funds = this.toShownFunds(cash, moneyType, complete);
    return this.insertAmount(this.numbers.formatNumberDigit(funds, complete), moneyType, options);
  }

  formatMoneyShort(cash: number, moneyType: number, options: MoneyOptions = {}): string {
    const complete = this.getFormatMoneyOptions(moneyType, options);
    const funds = this.toShownFunds(cash, moneyType, complete);
    return this.insertAmount(this.numbers.formatNumberShort(funds, complete), moneyType, options);
  }

  /** Puts the currency's sign to an amount that is text already, unless it carries the sign. */
  formatTextCash(
    amount: string | number | null | undefined,
    moneyType: number,
    { format }: Pick<MoneyOptions, "format"> = {},
  ): string {
    const [prefix = "", suffix = ""] = this.getTemplate(moneyType, format).split(AMOUNT);
    const text = withoutSign(String(amount ?? ""), prefix, suffix);
    const bare = text.startsWith("-") ? `-${withoutSign(text.slice(1), prefix, suffix)}` : text;
    return this.insertAmount(bare, moneyType, { format });
  }

  /** A minus stands before the whole text: -$50. */
  private insertAmount(
    amount: string,
    moneyType: number,
    { format, wrapToRlm }: Pick<MoneyOptions, "format" | "wrapToRlm"> = {},
  ): string {
    const template = this.getTemplate(moneyType, format);
    const place = template.indexOf(AMOUNT);
    if (place < 0) return template;
    const minus = amount.startsWith("-") ? "-" : "";
    const absolute = amount.slice(minus.length);
    const text = minus + template.slice(0, place) + absolute + template.slice(place + AMOUNT.length);
    return wrapToRlm ? RIGHT_TO_LEFT + text : text;
  }

  private getTemplate(moneyType: number, format = `${MoneyType.toString(moneyType)}.format`): string {
    const template = this.formatTextString(format);
    return template === format ? this.formatTextString(DEFAULT_TEMPLATE) : template;
  }

  /** What the caller leaves open comes from the currency, and then from the number formatter. */
  getFormatMoneyOptions(moneyType: number, options: MoneyOptions = {}): MoneyOptions {
    const currency = this.getCurrency(moneyType);
    const isTournament = moneyType === MoneyType.TOURNAMENT;
    const zerosParam = isTournament
      ? ParamType.tournamentFormatMoneyTrailingZeros
      : ParamType.formatMoneyTrailingZeros;
    const defaults =
      currency ?? (isTournament && this.usesTournamentDigitGroups() ? groupedDigits : undefined);
    // Amounts are formatted in long lists: naming the fields costs a fraction of spreading them.
    return {
      trailingZeros: options.trailingZeros ?? this.getParam<boolean>(zerosParam),
      trailingZerosForNullValue: options.trailingZerosForNullValue,
      precision: options.precision ?? currency?.precision,
      precisionForShow: options.precisionForShow ?? currency?.precisionForShow,
      roundingType: options.roundingType ?? this.getRoundingType(moneyType),
      roundingTypeForShow: options.roundingTypeForShow ?? this.getRoundingTypeForShow(moneyType),
      decimalSeparator: options.decimalSeparator ?? (currency?.decimalSeparator || undefined),
      digitGroupSeparator: options.digitGroupSeparator ?? defaults?.digitGroupSeparator,
      digitGroupingType: options.digitGroupingType ?? defaults?.digitGroupingType,
      digitsNumber: options.digitsNumber,
      roundingSuffix: options.roundingSuffix,
      abbreviations: options.abbreviations,
      format: options.format,
    };
  }

  private usesTournamentDigitGroups(): boolean {
    const common = this.getModel<CommonLookup>("COMMON_MODEL");
    return common?.getClientOption("useTournamentDigitGroupSeparator") === true;
  }

  // Cash and funds

  convertCashToFunds(cash: number, moneyType: number, options: FundsOptions = {}): number {
    const { precision = this.getCurrency(moneyType)?.precision ?? 0, roundingType } = options;
    return this.numbers.roundNumber(cash / this.getFundsRatio(moneyType), roundingType, precision);
  }

  convertCashToFundsForShow(cash: number, moneyType: number, options: FundsOptions = {}): number {
    const currency = this.getCurrency(moneyType);
    return this.toShownFunds(cash, moneyType, {
      ...options,
      precision: options.precision ?? currency?.precision,
      precisionForShow: options.precisionForShow ?? currency?.precisionForShow,
    });
  }

  private toShownFunds(cash: number, moneyType: number, options: FundsOptions): number {
    const { precision = 0, precisionForShow = 0, roundingType, roundingTypeForShow } = options;
    const funds = this.convertCashToFunds(cash, moneyType, { precision, roundingType });
    return this.numbers.roundNumber(funds, roundingTypeForShow, precisionForShow);
  }

  /** Gives whole minor units, whatever the player typed; nothing typed is nothing. */
  convertFundsToCash(funds: number | string, moneyType: number): number {
    return round10(Number(funds) * this.getFundsRatio(moneyType), 0);
  }

  getFundsDivider(moneyType: number): number {
    return 10 ** (this.getCurrency(moneyType)?.precision ?? 0);
  }

  /** Tournament money is counted in whole units. */
  getFundsRatio(moneyType: number): number {
    return moneyType === MoneyType.TOURNAMENT ? 1 : this.getFundsDivider(moneyType);
  }

  /** To the nearest, whatever the currency's record says. */
  getRoundingType(_moneyType: number): number {
    return RoundingType.ROUND;
  }

  getRoundingTypeForShow(_moneyType: number): number {
    return RoundingType.ROUND;
  }

  // Input fields

  formatFunds(value: number | string, moneyType: number): string {
    const currency = this.getCurrency(moneyType);
    if (!currency) return toPlainText(Number.parseFloat(String(value)));
    const text = typeof value === "number" ? toPlainText(value) : value;
    return text.replaceAll(".", currency.decimalSeparator || ".");
  }

  parseFunds(text: string, moneyType: number): number {
    const currency = this.getCurrency(moneyType);
    if (!currency) return Number.parseFloat(text);
    return Number.parseFloat(
      text.replaceAll(currency.digitGroupSeparator, "").replaceAll(currency.decimalSeparator || ".", "."),
    );
  }

  // Currencies and rates

  formatMoneyType(moneyType: number, { fullName = false, isoCode = false }: MoneyTypeOptions = {}): string {
    const detail = isoCode ? ".isoCode" : fullName ? ".fullName" : "";
    return this.formatTextString(MoneyType.toString(moneyType) + detail);
  }

  /** What one unit of something is worth in a currency, with its sign. */
  formatRate(rate: number, moneyType: number, options?: MoneyOptions): string {
    return this.insertAmount(this.formatRateDigits(rate, moneyType, options), moneyType, options);
  }

  formatCurrencyExchangeRate(
    fromMoneyType: number,
    toMoneyType: number,
    key = "Currency.exchange-rate",
  ): string {
    const from = this.getCurrency(fromMoneyType);
    const to = this.getCurrency(toMoneyType);
    if (!from || !to) return "";
    const rate = this.currencyHelper.getExchangeRateByMoneyTypes(fromMoneyType, toMoneyType);
    const { exchangeRate, precision } = rate ?? { exchangeRate: 1, precision: 0 };
    const value = Math.round(exchangeRate) / 10 ** precision;
    return this.formatTextString(key, {
      from: 1,
      to: this.formatRateDigits(value, toMoneyType, { trailingZeros: false }),
      fromISO: from.isoCode,
      toISO: to.isoCode,
      fromName: from.name,
      toName: to.name,
    });
  }

  /** An amount has the decimals of its currency; a rate has as many more as its first digits need. */
  private formatRateDigits(rate: number, moneyType: number, options?: MoneyOptions): string {
    const complete = this.getFormatMoneyOptions(moneyType, options);
    const precisionForShow = Math.max(complete.precisionForShow ?? 0, countRateDecimals(rate));
    return this.numbers.formatNumberDigit(rate, { ...complete, precisionForShow });
  }
}

function countRateDecimals(rate: number): number {
  const rounded = Number(rate.toPrecision(RATE_DIGITS));
  // Of a rate close to 1, the first digits say nothing.
  const [, decimals = ""] = toPlainText(rounded === 1 ? rate : rounded).split(".");
  return decimals.length;
}

/** Takes the currency's sign from the ends of an amount; inside, the same letter may mean thousands. */
function withoutSign(amount: string, prefix: string, suffix: string): string {
  let text = amount;
  for (const sign of [prefix, prefix.trim()]) {
    if (text.startsWith(sign)) text = text.slice(sign.length);
  }
  for (const sign of [suffix, suffix.trim()]) {
    if (sign && text.endsWith(sign)) text = text.slice(0, -sign.length);
  }
  return text;
}

/** Small numbers would otherwise turn into "1e-8". */
export function toPlainText(value: number): string {
  const text = String(value);
  return text.includes("e-") ? value.toFixed(20).replace(/0+$/, "") : text;
}
