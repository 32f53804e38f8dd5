/*
 * Turns the data that widgets show into text and leaves much of the writing to services found
 * through the facade. An amount passes through `convertAndFormatMoneyByFunc`, which converts it
 * with the currency helper and hands it to a callback around one method of the money formatter. A
 * date is shifted between UTC, local and server time where needed, then written by the date
 * formatter or a text template. The constructor needs `cacheHelper` to be registered already,
 * since it replaces some methods with remembering ones; the other services are looked up at each
 * use.
 */
import { removeTrailingZeros } from "#framework/utils";
import * as CacheGroupType from "#registry/codes/CacheGroupType";
import * as LocaleType from "#registry/codes/LocaleType";
import * as RoundingType from "#registry/codes/RoundingType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { CurrencyHelper } from "../currencies/CurrencyHelper";
import { CurrencyReader, type CurrencyReaderOptions } from "../currencies/CurrencyReader";
import { convertLocalToUTCDate, convertUTCToLocalDate } from "../helper/serverValues";
import type { CommonLookup } from "../lookups";
import type { DateTimeFormatter } from "./DateTimeFormatter";
import type { MoneyFormatter, MoneyOptions, MoneyTypeOptions } from "./MoneyFormatter";
import type { NumberDigitOptions, NumberFormatter, NumberShortOptions } from "./NumberFormatter";
import {
  formatTemplateDate,
  getClockItems,
  getDateItems,
  getTwelveHourItems,
  type TemplateDateOptions,
} from "./templateDates";
import { DAY, formatTimeItem, formatTimeSpan, getUnitKey, type TimeOptions } from "./timeSpans";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    dataFormatterForWidgets: DataFormatter;
  }
}

/** How an amount is turned into the player's display currency. */
interface ForShow {
  /** On unless said otherwise. */
  useCurrencyForShow?: boolean;
  /** Converts by the rate from that currency, taken backwards. */
  byTo?: boolean;
}

/**
 * Receives the amount and money type after any conversion, which may differ from those the caller
 * passed. Callbacks must therefore use their own parameters and not the outer ones of the same
 * names.
 */
type Work<Result> = (cash: number, moneyType: number, options: MoneyOptions) => Result;

type MaybeDate = Date | null | undefined;

/** A table of codes that only the game client registers. */
interface CodeTable {
  toString(code: number): string;
}

/** The display currency's amounts are whole minor units, so a rate is converted for a million units at once. */
const UNITS_OF_A_RATE = 1e6;

/**
 * The index is the power of 1024 that `formatBytes` divides by.
 */
const byteUnits = ["Bytes", "KB", "MB", "GB", "TB", "PB", "EB", "ZB", "YB"];

/**
 * Every text that widgets build from data: amounts in the player's display currency, clocks, spans of time,
 * dates and names.
 *
 * Texts that take several look-ups are remembered until currencies or languages change. Amounts are not: most
 * of them are new, and then remembering one costs as much as formatting it.
 */
export class DataFormatter extends CurrencyReader {
  constructor(options?: CurrencyReaderOptions) {
    // The base constructor has to run first, because `remember` reads a parameter through the
    // instance.
    super(options);
    this.remember(CacheGroupType.MONEY_FORMAT, 50, ["formatMoneyType", "formatCurrencyExchangeRate"]);
    this.remember(CacheGroupType.CLOCK_FORMAT, 20, ["formatClock", "formatClockWithDay", "formatTime"]);
  }

  private remember(group: string, size: number, operations: (keyof DataFormatter & string)[]): void {
    const cache = this.getParam("cacheHelper");
    for (const name of operations) {
      const operation = this[name] as (...args: never[]) => unknown;
      // The remembering version becomes a property of the instance and hides the method of the
      // class, so calls from within, such as `formatClock` from `formatClockWithDay`, are
      // remembered too. `bind` keeps the instance, which a bare function would lose.
      Object.assign(this, { [name]: cache.memoizeGroup(operation.bind(this), name, group, size) });
    }
  }

  private get money() {
    return this.getParam<MoneyFormatter>(
      this.helperForWidgets ? "moneyFormatterForWidgets" : "moneyFormatter",
    )!;
  }

  private get currencyHelper() {
    return this.getParam<CurrencyHelper>(
      this.helperForWidgets ? "currencyHelperForWidgets" : "currencyHelper",
    )!;
  }

  private get numbers() {
    return this.getParam<NumberFormatter>("numberFormatter")!;
  }

  private get common() {
    return this.getModel<CommonLookup>(ModelType.COMMON_MODEL);
  }

  // Money

  formatMoney(cash: number, moneyType: number, options?: ForShow): string {
    const work: Work<string> = (cash, moneyType) => this.money.formatMoney(cash, moneyType);
    return this.convertAndFormatMoneyByFunc(work, cash, moneyType, true, options);
  }

  formatMoneyDigit(cash: number, moneyType: number, options?: ForShow & MoneyOptions): string {
    const work: Work<string> = (cash, moneyType, options) =>
      this.money.formatMoneyDigit(cash, moneyType, this.withDirection(options));
    return this.convertAndFormatMoneyByFunc(work, cash, moneyType, true, options);
  }

  formatMoneyShort(cash: number, moneyType: number, options?: ForShow & MoneyOptions): string {
    // Passes on just these four options; others, such as `precisionForShow`, have no effect on
    // short amounts.
    const work: Work<string> = (cash, moneyType, { format, roundingSuffix, abbreviations, wrapToRlm }) =>
      this.money.formatMoneyShort(
        cash,
        moneyType,
        this.withDirection({ format, roundingSuffix, abbreviations, wrapToRlm }),
      );
    return this.convertAndFormatMoneyByFunc(work, cash, moneyType, true, options);
  }

  /** What one unit of something is worth, in funds: "€0.0033", where an amount would be "€0.00". */
  formatRate(rate: number, moneyType: number): string {
    // Undoes the scaling with the ratio of the currency that the amount ended up in, which may
    // have another number of decimals than the one it came from.
    const work: Work<string> = (cash, moneyType) =>
      this.money.formatRate(
        cash / this.getFundsRatio(moneyType) / UNITS_OF_A_RATE,
        moneyType,
        this.withDirection(),
      );
    // A rate of 0.003 with 100 minor units to one is 0.3 minor units, which conversion would round
    // to 0. Scaled, it is 300000; at an exchange rate of 1.1 that becomes 330000, and the callback
    // divides it down to 0.0033.
    const cash = rate * this.getFundsRatio(moneyType) * UNITS_OF_A_RATE;
    return this.convertAndFormatMoneyByFunc(work, cash, moneyType, true);
  }

  formatTextCash(amount: number, moneyType: number, options?: ForShow): string {
    const work: Work<string> = (cash, moneyType) => this.money.formatTextCash(cash, moneyType);
    return this.convertAndFormatMoneyByFunc(work, amount, moneyType, true, options);
  }

  convertCashToFunds(cash: number, moneyType: number, options?: ForShow): number {
    const work: Work<number> = (cash, moneyType) => this.money.convertCashToFunds(cash, moneyType);
    return this.convertAndFormatMoneyByFunc(work, cash, moneyType, true, options);
  }

  convertCashToFundsForShow(cash: number, moneyType: number, options?: ForShow): number {
    const work: Work<number> = (cash, moneyType) => this.money.convertCashToFundsForShow(cash, moneyType);
    return this.convertAndFormatMoneyByFunc(work, cash, moneyType, true, options);
  }

  /** Hands an amount to `work` after converting it into the display currency, or out of it. */
  convertAndFormatMoneyByFunc<Result>(
    work: Work<Result>,
    cash: number,
    moneyType: number,
    toDisplay: boolean,
    { useCurrencyForShow = true, byTo, ...options }: ForShow & MoneyOptions = {},
  ): Result {
    // Without the display currency the amount stays in its own, and `byTo` has no effect. The two
    // conversion switches have been taken out of `options`, so the callback receives formatting
    // options alone.
    if (!useCurrencyForShow) return work(cash, moneyType, options);
    // `byTo` matters on the way to the display currency; the way back has one fixed direction of
    // the rate.
    const converted = toDisplay
      ? this.currencyHelper.convertCashToMoneyTypeForShow(cash, moneyType, { byTo })
      : this.currencyHelper.convertCashFromMoneyTypeForShow(cash, moneyType);
    return work(converted.cash, converted.moneyType, options);
  }

  /**
   * Funds that the player typed in the display currency. What is shown for one of the fixed values comes back as
   * exactly that value.
   */
  convertFundsToCash(
    funds: number | string,
    moneyType: number,
    {
      useCurrencyForShow = true,
      fixedValues = [],
    }: { useCurrencyForShow?: boolean; fixedValues?: number[] } = {},
  ): number {
    if (!useCurrencyForShow) return this.money.convertFundsToCash(funds, moneyType);
    const helper = this.currencyHelper;
    // The typed text is in the display currency, so its decimals decide how many minor units it
    // stands for. Reading it by `moneyType` would give a wrong amount wherever the two precisions
    // differ.
    const cash = this.money.convertFundsToCash(funds, helper.getMoneyTypeForShow(moneyType));
    return helper.convertCashFromMoneyTypeForShowWithCorrection(cash, moneyType, fixedValues).cash;
  }

  formatMoneyType(
    moneyType: number,
    { useCurrencyForShow = false, ...options }: ForShow & MoneyTypeOptions = {},
  ): string {
    // Here the display currency has to be asked for, whereas for amounts it is the default.
    const shown = useCurrencyForShow ? this.currencyHelper.getMoneyTypeForShow(moneyType) : moneyType;
    return this.money.formatMoneyType(shown, options);
  }

  formatCurrencyExchangeRate(fromMoneyType: number, toMoneyType: number, key?: string): string {
    // The two marks are Unicode's first strong isolate and its closing partner. An empty text is
    // returned without them, so it still counts as empty.
    const rate = this.money.formatCurrencyExchangeRate(fromMoneyType, toMoneyType, key);
    // Among texts from right to left, its first number would go to the other end.
    return rate && this.isRtlDirection() ? `\u2068${rate}\u2069` : rate;
  }

  formatFunds(value: number | string, moneyType: number): string {
    return this.money.formatFunds(value, moneyType);
  }

  parseFunds(text: string, moneyType: number): number {
    return this.money.parseFunds(text, moneyType);
  }

  getFundsRatio(moneyType: number): number {
    return this.money.getFundsRatio(moneyType);
  }

  getFundsDivider(moneyType: number): number {
    return this.money.getFundsDivider(moneyType);
  }

  getRoundingType(moneyType: number): number {
    return this.money.getRoundingType(moneyType);
  }

  getRoundingTypeForShow(moneyType: number): number {
    return this.money.getRoundingTypeForShow(moneyType);
  }

  // Numbers

  formatNumberDigit(value: number, options?: NumberDigitOptions): string {
    return this.numbers.formatNumberDigit(value, this.withDirection(options));
  }

  formatNumberShort(value: number, options?: NumberShortOptions): string {
    return this.numbers.formatNumberShort(value, options);
  }

  roundNumber(value: number, roundingType?: number, precision?: number): number {
    return this.numbers.roundNumber(value, roundingType, precision);
  }

  strip(value: number | string): number {
    return this.numbers.strip(value);
  }

  private withDirection<Options extends NumberDigitOptions>(options?: Options): Options {
    // A caller's own `wrapToRlm` wins, even when it is false; the direction of the language merely
    // fills the gap.
    return { ...options, wrapToRlm: options?.wrapToRlm ?? this.isRtlDirection() } as Options;
  }

  isRtlDirection(): boolean {
    return LocaleType.isDirectionRtl(this.getLocalizationModel()?.getLocale() ?? "");
  }

  // Clocks and spans of time

  formatClock(seconds: number, { formatKey = "Clock.template", noLeadingZeroes = false } = {}): string {
    const clock = this.getLocalizedText(formatKey, getClockItems(seconds));
    // Removes leading groups of zeros and one more zero: "00:05:09" becomes "5:09", and "00:00:00"
    // keeps its last "0". A template that does not separate with colons loses at most one zero.
    return noLeadingZeroes ? clock.replace(/^(00:)*0?/, "") : clock;
  }

  formatClockWithDay(
    seconds: number,
    { formatClock = "Clock.template", format = "Clock.template.with-day" } = {},
  ): string {
    // 90061 seconds are one day and 3661 seconds, so the clock receives 3661. A negative span
    // counts as no days and goes to the clock unchanged.
    const d = Math.max(Math.floor(seconds / DAY), 0);
    const clock = this.formatClock(seconds - d * DAY, { formatKey: formatClock });
    return d > 0 ? this.getLocalizedText(format, { d, clock }) : clock;
  }

  formatTime(seconds: number, key?: string, options?: TimeOptions): string {
    // The text look-up is handed over as a bare function and has to be bound, or it would lose the
    // instance.
    return formatTimeSpan(this.getLocalizedText.bind(this), seconds, key, options);
  }

  getFormatTimeKey(count: number, unitKey: string): string {
    return getUnitKey(this.getLocalizedText.bind(this), count, unitKey);
  }

  formatTimeItem(value: number): string {
    return formatTimeItem(value);
  }

  // Dates

  formatLocaleDateTime(date: MaybeDate, kind?: string, options?: Intl.DateTimeFormatOptions): string {
    return this.getParam<DateTimeFormatter>("dateTimeFormatter")!.formatLocaleDateTime(date, kind, options);
  }

  formatLocaleDateTimeByServerTime(
    date: MaybeDate,
    kind?: string,
    options?: Intl.DateTimeFormatOptions,
  ): string {
    // `date &&` lets null and undefined through to the formatter without shifting them.
    return this.formatLocaleDateTime(date && this.getLocalToServerDate(date), kind, options);
  }

  /** A date as the server sends it, which is in UTC. */
  formatConvertUTCDate(date: MaybeDate, kind?: string, options?: Intl.DateTimeFormatOptions): string {
    return this.formatLocaleDateTime(date && this.convertServerDate(date), kind, options);
  }

  /** The date as the web API reads it. */
  convertToServerTemplate(date: MaybeDate, key = "Date.server-template"): string {
    if (!date) return "";
    // The items written after the spread win over items of the same name from `getDateItems`.
    // `getMonth` counts from 0, so January needs the added 1, and `getHours` gives the hour on a
    // 24-hour scale.
    return this.getLocalizedText(key, {
      ...getDateItems(date),
      m: formatTimeItem(date.getMonth() + 1),
      hh: formatTimeItem(date.getHours()),
    });
  }

  formatDate_deprecated(date: MaybeDate, key = "Date.template", options: TemplateDateOptions = {}): string {
    return date ? formatTemplateDate(this.getLocalizedText.bind(this), date, key, options) : "";
  }

  formatLocalDate_deprecated(date: MaybeDate, key?: string, options?: TemplateDateOptions): string {
    return this.formatDate_deprecated(date && this.getLocalToServerDate(date), key, options);
  }

  formatServerDate_deprecated(date: MaybeDate, key?: string, options?: TemplateDateOptions): string {
    return this.formatDate_deprecated(date && this.convertServerDate(date), key, options);
  }

  format12Hours_deprecated(hour: number, key = "hours12.format"): string {
    return this.getLocalizedText(key, getTwelveHourItems(this.getLocalizedText.bind(this), hour));
  }

  convertServerDate(date: Date): Date {
    // Both ways start from a UTC date; the parameter decides whether the result reads as server
    // time or as the player's local time.
    return this.showsServerTime() ? this.convertUTCToServerDate(date) : this.convertUTCToLocalDate(date);
  }

  getLocalToServerDate(date: Date): Date {
    // For dates that are already local, so without server time there is nothing to shift.
    return this.showsServerTime() ? this.convertLocalToServerDate(date) : date;
  }

  private showsServerTime(): boolean {
    return Boolean(this.getParam(ParamType.showServerTime));
  }

  convertUTCToLocalDate(date: Date): Date {
    return convertUTCToLocalDate(date);
  }

  convertLocalToUTCDate(date: Date): Date {
    return convertLocalToUTCDate(date);
  }

  convertServerToLocalDate(date: Date): Date {
    // The offset is local time minus server time. With an offset of 3600000, 09:00 on the server
    // is 10:00 here; adding leads to local time and subtracting leads to server time.
    return this.offsetDate(date, this.serverOffset);
  }

  convertLocalToServerDate(date: Date): Date {
    return this.offsetDate(date, -this.serverOffset);
  }

  convertUTCToServerDate(date: Date): Date {
    // The offset is measured against local time, so the date has to become local first.
    return this.convertLocalToServerDate(this.convertUTCToLocalDate(date));
  }

  private get serverOffset(): number {
    // Without the model the offset is 0, and server time equals local time.
    return this.common?.getServerTimeOffset() ?? 0;
  }

  offsetDate(date: Date, milliseconds: number): Date {
    // Returns a new date, so the caller's own is not changed.
    return new Date(date.getTime() + milliseconds);
  }

  convertMillisecondsToDays(milliseconds: number): number {
    // The result keeps its fraction: 43200000 milliseconds are 0.5 days.
    return milliseconds / (DAY * 1000);
  }

  // Players

  formatDisplayName(nick: string, displayName?: string): string {
    // The option has to be exactly true, and an empty display name falls back to the nick.
    return (
      (this.common?.getClientOption("useDisplayNameInsteadOfNickInClient") === true && displayName) || nick
    );
  }

  /** Shows only the name's first letters. */
  formatShieldingDisplayName(nick: string, displayName?: string): string {
    const visible = this.getParam<number>(ParamType.numberVisibleLettersInPlayerNameWhenShielding) ?? 1;
    // Spreading splits the name by code points, so an emoji made of two UTF-16 units is not cut in
    // half. Each hidden one becomes a star, so "Anna" with one visible letter is "A***".
    return [...this.formatDisplayName(nick, displayName)]
      .map((letter, index) => (index < visible ? letter : "*"))
      .join("");
  }

  // Games

  formatGroupActivity(code: string | number): string {
    return this.getLocalizedText(`group-activity-${code}`);
  }

  formatPotType(potType: number, short = false): string {
    // Without the table of codes, or for a code it has no label for, the result is an empty text.
    const label = this.getParam<CodeTable>(ParamType.potTypeEnum)?.toString(potType);
    return label ? this.getLocalizedText(short ? this.createShortKey(label) : this.createLongKey(label)) : "";
  }

  formatGameType(gameType: number, short = false): string {
    const label = this.getParam<CodeTable>(ParamType.gameTypeEnum)?.toString(gameType);
    // The long form of a game type is the label itself, whereas a pot type's long form has a key
    // ending in ".long".
    return label ? this.getLocalizedText(short ? this.createShortKey(label) : label) : "";
  }

  createLongKey(key: string): string {
    return `${key}.long`;
  }

  createShortKey(key: string): string {
    return `${key}.short`;
  }

  formatCashInBB(cash: number, stakes: { bigBlind?: number }): string {
    return this.getLocalizedText("seat-stack-in-bb-text", { 0: this.getBB(cash, stakes) });
  }

  /** An amount in big blinds. */
  getBB(cash: number, stakes?: { bigBlind?: number }): number {
    return this.roundNumber(this.getBBFromRaw(cash, stakes), RoundingType.ROUND, this.getBBPrecision());
  }

  getBBFromRaw(cash: number, { bigBlind = 0 }: { bigBlind?: number } = {}): number {
    // A missing or zero big blind gives 0 and avoids a division by zero. 250 at a big blind of 100
    // is 2.5 before it is rounded.
    return bigBlind > 0 ? this.roundNumber(cash / bigBlind, RoundingType.ROUND, this.getBBPrecision()) : 0;
  }

  getBBPrecision(): number {
    // Whole big blinds unless the parameter says otherwise.
    return this.getParam<number>(ParamType.bbPrecision) ?? 0;
  }

  // Others

  formatBytes(bytes: number, decimals = 2): string {
    // Ten binary digits make one step of 1024: log2 of 1536 is about 10.58, so the step is 1 and
    // the text "1.5 KB". Below one byte the logarithm would be negative or undefined, so the step
    // stays 0; the upper bound keeps huge sizes within the table.
    const size = bytes >= 1 ? Math.min(Math.floor(Math.log2(bytes) / 10), byteUnits.length - 1) : 0;
    // `toFixed` throws on a negative number of digits, hence the lower bound of 0.
    const text = (bytes / 1024 ** size).toFixed(Math.max(decimals, 0));
    return `${removeTrailingZeros(text)} ${byteUnits[size]}`;
  }

  formatBites(bits: number, decimals?: number): string {
    return this.formatBytes(bits / 8, decimals);
  }

  /** 1st, 2nd, 3rd, 4th. */
  ordinalSuffix(value: number): string {
    // The tens digit decides first: 11, 12, 13 and 112 take "th", while 21 takes "st". Last digits
    // from 4 on have no entry in the list and fall back to "th".
    const isTeen = Math.trunc(value / 10) % 10 === 1;
    return value + ((!isTeen && ["th", "st", "nd", "rd"][value % 10]) || "th");
  }

  /** The first of the candidates that has the value's key; else the value. */
  fixedValue<Value>(value: Value, getKey: (value: Value) => unknown, candidates: Value[] = []): Value {
    // Returns the candidate itself and not the equal value, so a caller that compares by identity
    // finds it in its own list.
    return candidates.find((candidate) => getKey(candidate) === getKey(value)) ?? value;
  }
}
