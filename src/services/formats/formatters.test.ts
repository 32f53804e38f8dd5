/*
 * Pins down the texts that the number, money, clock, date and name formatters give, and how typed
 * amounts are read back. Each describe block sets up services from the fixtures at the top, namely
 * currencies, texts, rates and parameters, and its tests compare formatter results with literal
 * strings. Cash is a whole number of a currency's smallest units, while funds are the amount as a
 * person types it, so 1999 in cash is 19.99 in funds. Some tests change the shared surroundings or
 * parameters halfway, which makes the order of their steps matter.
 */
import { describe, expect, onTestFinished, test, vi } from "vitest";
import * as DateTimeFormatType from "#registry/codes/DateTimeFormatType";
import * as DigitGroupingType from "#registry/codes/DigitGroupingType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as RoundingType from "#registry/codes/RoundingType";
import { formatInFull } from "../currencies/amounts";
import { parseDate } from "../helper/serverValues";
import { useServices } from "../testing";

const { GROUP_BY_THREE, GROUP_FIRST_THREE, GROUP_THREE_THEN_TWO, NONE } = DigitGroupingType;
const { DOWN, UP } = RoundingType;

/**
 * The other currencies are spread from this one, so a change here reaches them too wherever they
 * don't override the field.
 */
const dollar = {
  id: 1,
  moneyType: MoneyType.MONEY_01,
  isoCode: "USD",
  name: "Dollar",
  precision: 2,
  precisionForShow: 2,
  decimalSeparator: ".",
  digitGroupSeparator: ",",
  digitGroupingType: GROUP_BY_THREE,
};
const euro = {
  ...dollar,
  id: 2,
  moneyType: MoneyType.MONEY_02,
  isoCode: "EUR",
  name: "Euro",
  decimalSeparator: ",",
  digitGroupSeparator: ".",
};
/**
 * With a precision of 8, one whole unit is 100,000,000 in cash. Separators and precisionForShow
 * stay those of the dollar.
 */
const bitcoin = {
  ...dollar,
  id: 3,
  moneyType: MoneyType.MONEY_03,
  isoCode: "BTC",
  name: "Bitcoin",
  precision: 8,
};
/**
 * Cash still has two decimals here, but none are meant for show. That difference separates rounded
 * display from amounts told in full.
 */
const points = {
  ...dollar,
  id: 4,
  moneyType: MoneyType.MONEY_04,
  isoCode: "PTS",
  name: "Points",
  precisionForShow: 0,
};

/**
 * MONEY_04 has no format of its own, so points take the default with the asterisk. The "K" in the
 * third format is that currency's sign and not a suffix for thousands. Only minutes have a
 * singular text, which lets the spans show both a unit with one and a unit without.
 */
const texts = {
  // biome-ignore lint/suspicious/noTemplateCurlyInString: the dollar is a currency here.
  "mt-money-01.format": "${0}",
  "mt-money-02.format": "{0} €",
  "mt-money-03.format": "{0} K",
  "mt-money-default.format": "{0} *",
  "Currency.exchange-rate": "{from} {fromISO} = {to} {toISO}",
  "Clock.template": "{hh}:{mm}:{ss}",
  "Clock.template.with-day": "{d} d {clock}",
  "Time.template.y": "{0} y",
  "Time.template.d": "{0} d",
  "Time.template.h": "{0} h",
  "Time.template.m": "{0} min",
  "Time.template.m-singular": "a minute",
  "Time.template.s": "{0} s",
  "Time.template.divider": " ",
  "Date.server-template": "{yyyy}-{m}-{d} {hh}:{mm}:{ss}",
  "Date.template": "{D} {d} {m} {yy}, {hh}:{mm} {noon} {gmt}",
  "Date.month.1": "Jan.",
  "Date.weekday.4": "Thu",
  "Date.noon.am": "AM",
  "gmt-format": "{hh}:{mm}",
};

const currencies = [dollar, euro, bitcoin, points];

describe("numbers", () => {
  const services = useServices();

  // 1.005 * 100 gives 100.49999999999999 in floating point, yet the half must still round up to
  // 1.01. DOWN cuts towards zero and UP goes away from it, so -2.679 becomes -2.67 and -2.671
  // becomes -2.68. A value that rounds to zero loses its minus, a space between groups becomes a
  // non-breaking one, and trailingZerosForNullValue touches zero alone.
  test.each([
    [1234567.891, { precisionForShow: 2, digitGroupingType: GROUP_BY_THREE }, "1,234,567.89"],
    [1234567.891, { precisionForShow: 2, digitGroupingType: GROUP_THREE_THEN_TWO }, "12,34,567.89"],
    [1234567.891, { precisionForShow: 2, digitGroupingType: GROUP_FIRST_THREE }, "1234,567.89"],
    [1234567.891, { precisionForShow: 2, digitGroupingType: NONE }, "1234567.89"],
    [
      1000000,
      { digitGroupingType: GROUP_BY_THREE, digitGroupSeparator: ".", decimalSeparator: "." },
      "1.000.000",
    ],
    [-123456, { digitGroupingType: GROUP_BY_THREE }, "-123,456"],
    [1234567, { digitGroupingType: 1 }, "1234567"],
    [12.5, { precisionForShow: 2 }, "12.5"],
    [12.5, { precisionForShow: 2, trailingZeros: true }, "12.50"],
    [12, { precisionForShow: 2, trailingZeros: true }, "12.00"],
    [0, { precisionForShow: 2, trailingZerosForNullValue: true }, "0.00"],
    [1, { precisionForShow: 2, trailingZerosForNullValue: true }, "1"],
    [2.679, { precisionForShow: 2, roundingTypeForShow: DOWN }, "2.67"],
    [-2.679, { precisionForShow: 2, roundingTypeForShow: DOWN }, "-2.67"],
    [-2.671, { precisionForShow: 2, roundingTypeForShow: UP }, "-2.68"],
    [1.005, { precisionForShow: 2 }, "1.01"],
    [-0.5, { precisionForShow: 1 }, "-0.5"],
    [-0.001, { precisionForShow: 2 }, "0"],
    [1234567, { digitGroupingType: GROUP_BY_THREE, digitGroupSeparator: " " }, "1\u00a0234\u00a0567"],
    [5, { wrapToRlm: true }, "\u200e5\u200f"],
    [Number.NaN, {}, "–"],
  ])("%d with %o is %s", (value, options, text) => {
    expect(services.numberFormatter.formatNumberDigit(value, options)).toBe(text);
  });

  // The suffix is the largest unit allowed, not the one that must be used: 1500 with "M" is still
  // 1.5K, and 10,000,000 with "K" stays at 10000K. Rounding can lift a value into the next unit:
  // 999,996 is 999.996K, which rounds to 1000K and so has to read 1M. Without a suffix nothing is
  // shortened.
  test.each([
    [1234567, { roundingSuffix: "M" }, "1.23M"],
    [999996, { roundingSuffix: "M" }, "1M"],
    [-999996, { roundingSuffix: "M" }, "-1M"],
    [1500, { roundingSuffix: "M" }, "1.5K"],
    [10_000_000, { roundingSuffix: "K" }, "10000K"],
    [1234567, {}, "1234567"],
    [1500, { roundingSuffix: "K", decimalSeparator: "," }, "1,5K"],
    [12.3456, { roundingSuffix: "K", precisionForShow: 3, digitsNumber: 1 }, "12.346"],
  ])("%d cut short with %o is %s", (value, options, text) => {
    expect(services.numberFormatter.formatNumberShort(value, options)).toBe(text);
  });
});

describe("money", () => {
  // A rate is exchangeRate divided by ten to the power of its precision: 150 with 2 is 1.5, and
  // 621,344 with 8 is 0.00621344. Each key names one direction, and there is deliberately none
  // between USD and BTC.
  const services = useServices({
    currencies,
    texts,
    rates: {
      "USD-EUR": { exchangeRate: 150, precision: 2 },
      "USD-PTS": { exchangeRate: 3, precision: 4 },
      "EUR-USD": { exchangeRate: 621_344, precision: 8 },
      "EUR-PTS": { exchangeRate: 100_004, precision: 5 },
      "BTC-EUR": { exchangeRate: 43_123_456, precision: 3 },
    },
  });

  // Cash is divided by the currency's own precision, so 150,000,000,000 of BTC is 1,500. The long
  // form ignores roundingSuffix, and its "K" comes from the currency's format. -250 points are
  // -2.5 and round to -2, as Math.round takes halves upwards. Tournament chips have no currency,
  // so their number is neither divided nor grouped.
  test.each([
    [123_456_789, dollar, {}, "$1,234,567.89"],
    [120_000, dollar, {}, "$1,200"],
    [120_000, dollar, { trailingZeros: true }, "$1,200.00"],
    [-5_000, dollar, {}, "-$50"],
    [100_000_000, euro, {}, "1.000.000 €"],
    [150_000_000_000, bitcoin, { roundingSuffix: "K" }, "1,500 K"],
    [-250, points, {}, "-2 *"],
    [1500, { moneyType: MoneyType.TOURNAMENT }, {}, "1500 *"],
  ])("cash %d of $1.isoCode with %o is %s", (cash, { moneyType }, options, text) => {
    expect(services.moneyFormatter.formatMoneyDigit(cash, moneyType, options)).toBe(text);
  });

  test("short and plain forms", () => {
    expect(services.moneyFormatter.formatMoneyShort(150_000, dollar.moneyType, { roundingSuffix: "K" })).toBe(
      "$1.5K",
    );
    // The first "K" stands for thousands and the second is the currency's sign.
    expect(
      services.moneyFormatter.formatMoneyShort(150_000_000_000, bitcoin.moneyType, { roundingSuffix: "K" }),
    ).toBe("1.5K K");
    expect(services.moneyFormatter.formatMoney(123_456_789, dollar.moneyType)).toBe("$1234567.89");
    expect(services.moneyFormatter.formatMoney(0, dollar.moneyType)).toBe("$0");
    // A value that is not a number still goes through the currency's format, with a dash in place
    // of the digits.
    expect(services.moneyFormatter.formatMoney(Number.NaN, dollar.moneyType)).toBe("$–");
  });

  // The amounts may already carry the sign, which must not be doubled. A minus behind the sign
  // moves in front of it, and a missing amount leaves the bare sign.
  test.each([
    ["$1,200", dollar, "$1,200"],
    ["-$50", dollar, "-$50"],
    ["$-50", dollar, "-$50"],
    ["5 €", euro, "5 €"],
    [undefined, dollar, "$"],
  ])("the sign is put to %s once", (amount, { moneyType }, text) => {
    expect(services.moneyFormatter.formatTextCash(amount, moneyType)).toBe(text);
  });

  // 19.99 * 100 is 1998.9999999999998, so cutting off the fraction would lose a cent. The largest
  // amount has sixteen digits and is still below Number.MAX_SAFE_INTEGER, so it has to come out
  // exact. Text is accepted as well as numbers, and an empty field counts as zero.
  test.each([
    [19.99, dollar, 1999],
    [1.005, dollar, 101],
    ["19.99", dollar, 1999],
    ["", dollar, 0],
    [12_345_678_901_234.56, dollar, 1_234_567_890_123_456],
    [1500, { moneyType: MoneyType.TOURNAMENT }, 1500],
  ])("typed funds of %j become whole minor units", (funds, { moneyType }, cash) => {
    expect(services.moneyFormatter.convertFundsToCash(funds, moneyType)).toBe(cash);
  });

  test("funds go into an input field and come back", () => {
    // MONEY_50 is in none of the fixtures, so the loop also covers a type without a currency:
    // writing and parsing must agree on the separators there too.
    for (const { moneyType } of [dollar, euro, { moneyType: MoneyType.MONEY_50 }]) {
      expect(
        services.moneyFormatter.parseFunds(services.moneyFormatter.formatFunds(1234.5, moneyType), moneyType),
      ).toBe(1234.5);
    }
    // An input field gets the currency's decimal separator but no grouping.
    expect(services.moneyFormatter.formatFunds(1234.5, euro.moneyType)).toBe("1234,5");
    // String(0.00000001) would give "1e-8", which must not reach an input field.
    expect(services.moneyFormatter.formatFunds(0.00000001, bitcoin.moneyType)).toBe("0.00000001");
    // The dot groups digits in euros, so parsing has to drop it before the comma is read as the
    // decimal point.
    expect(services.moneyFormatter.parseFunds("1.234,5", euro.moneyType)).toBe(1234.5);
  });

  // Small rates keep more decimals than precisionForShow allows: 0.0003 survives although points
  // show none, and 0.00621344 is shortened to 0.0062134. A large one such as 43,123.456 needs only
  // two. The separators are those of the target currency. A pair without a rate is shown as 1, and
  // an unknown currency gives no text at all.
  test.each([
    [dollar, euro, "1 USD = 1,5 EUR"],
    [dollar, points, "1 USD = 0.0003 PTS"],
    [dollar, bitcoin, "1 USD = 1 BTC"],
    [euro, dollar, "1 EUR = 0.0062134 USD"],
    [euro, points, "1 EUR = 1.00004 PTS"],
    [bitcoin, euro, "1 BTC = 43.123,46 EUR"],
    [dollar, { moneyType: MoneyType.MONEY_50 }, ""],
  ])("of an exchange rate the digits that matter are kept: $2", (from, to, text) => {
    expect(services.moneyFormatter.formatCurrencyExchangeRate(from.moneyType, to.moneyType)).toBe(text);
  });

  test("tournament chips are grouped when the operator wants it", () => {
    const common = services.facade.getModel("PokerWidgets--POKER_WIDGET_COMMON_MODEL")!;
    // The option answers true for this one name only, so the grouping can come from nothing else.
    // Without it the table above expects "1500 *".
    Object.assign(common, { getClientOption: (name: string) => name === "useTournamentDigitGroupSeparator" });
    expect(services.moneyFormatter.formatMoneyDigit(1500, MoneyType.TOURNAMENT)).toBe("1,500 *");
  });
});

describe("what is paid", () => {
  // The result is not kept because formatInFull is called without services, but the setup still
  // has to run for it.
  useServices({ currencies, texts, params: { formatMoneyTrailingZeros: true } });

  // No part of the amount may be rounded away: 550 points read 5.50 although the currency shows no
  // decimals, and 145,500 of BTC keeps all six decimals of 0.001455. A whole 1500 points stays at
  // 15 even with trailing zeros switched on.
  test.each([
    [1050, dollar, "$10.50"],
    [1500, points, "15 *"],
    [550, points, "5.50 *"],
    [145_500, bitcoin, "0.001455 K"],
  ])("cash %d of $1.isoCode is told in full: %s", (cash, { moneyType }, text) => {
    expect(formatInFull(cash, moneyType)).toBe(text);
  });
});

describe("display currency", () => {
  const services = useServices({
    currencies,
    texts,
    rates: {
      "USD-EUR": { exchangeRate: 92, precision: 2 },
      "BTC-USD": { exchangeRate: 4_300_000, precision: 2 },
    },
  });
  const [usd, eur, btc] = [dollar.moneyType, euro.moneyType, bitcoin.moneyType];

  test("converts by the rate of a pair, in both directions", () => {
    // 1050 cents times 0.92 are 966.
    expect(services.currencyHelper.getCashUseConversionByFromAmount(1050, usd, eur)).toBe(966);
    // Here the known rate leads from USD to EUR, so the amount is divided: 966 / 0.92 is 1050.
    expect(services.currencyHelper.getCashUseConversionByToAmount(966, eur, usd)).toBe(1050);
    // The two precisions differ: 150,000 / 10^8 is 0.0015 BTC, times 43,000 is 64.50 dollars, or
    // 6450 cents.
    expect(services.currencyHelper.getCashUseConversionByFromAmount(150_000, btc, usd)).toBe(6450);
    // A rate is not turned round by itself: with USD-EUR alone, converting from EUR gives NaN and
    // not a guess.
    expect(services.currencyHelper.getCashUseConversionByFromAmount(1, eur, usd)).toBeNaN();
    expect(services.currencyHelper.getExchangeRatePrecisionDivider(-9)).toBe(1e-9);
  });

  test("amounts are shown in it where there is a rate, and come back exactly", () => {
    expect(services.dataFormatter.formatMoneyDigit(1050, usd)).toBe("$10.5");
    // The display currency is read at each call, so the same services answer differently from here
    // on.
    services.surroundings.currencyForShow = "EUR";
    expect(services.dataFormatter.formatMoneyDigit(1050, usd)).toBe("9,66 €");
    expect(services.dataFormatter.formatMoneyDigit(1050, usd, { useCurrencyForShow: false })).toBe("$10.5");
    // BTC has a rate to USD but none to EUR, so the amount stays in its own currency.
    expect(services.dataFormatter.formatMoneyDigit(1_000_000_000, btc)).toBe("10 K");
    // Typed funds are taken to be in the display currency: 966 / 0.92 leads back to 1050 cents.
    expect(services.dataFormatter.convertFundsToCash(9.66, usd)).toBe(1050);
    // 1,049 and 1,050 cents are shown alike.
    expect(services.dataFormatter.convertFundsToCash(9.65, usd, { fixedValues: [1000, 1049] })).toBe(1049);
    // The rate is converted before it is shortened: 0.92 / 300 is 0.00306667, of which five digits
    // remain after the leading zeros.
    expect(services.dataFormatter.formatRate(1 / 300, usd)).toBe("0,0030667 €");
    services.surroundings.currencyForShow = "";
    expect(services.dataFormatter.formatRate(1 / 300, usd)).toBe("$0.0033333");
    expect(services.dataFormatter.formatRate(1, usd)).toBe("$1");
  });

  test("the first currency that the player prefers and may use", () => {
    // The order of the first list decides, not that of the second. The 0 in front is passed over
    // because it is not among the allowed types.
    expect(services.currencyHelper.computePriorityMoneyType([0, eur, usd], [usd, eur])).toBe(eur);
    expect(services.currencyHelper.computePriorityMoneyType([btc], [])).toBe(0);
    // When no preferred currency is allowed, an allowed one is taken instead.
    expect(services.currencyHelper.computePriorityCurrency(["BTC"], ["USD"])).toBe("USD");
  });
});

describe("clocks and spans", () => {
  const services = useServices({ texts });

  // 3909 is 3600 + 5 * 60 + 9. Without leading zeroes, units that are zero vanish from the front
  // and the first one left loses its padding, while later ones keep two digits. The seconds remain
  // even when everything is zero.
  test.each([
    [3909, {}, "01:05:09"],
    [65, { noLeadingZeroes: true }, "1:05"],
    [307, { noLeadingZeroes: true }, "5:07"],
    [9, { noLeadingZeroes: true }, "9"],
    [0, { noLeadingZeroes: true }, "0"],
  ])("%d seconds on the clock with %o", (seconds, options, text) => {
    expect(services.dataFormatter.formatClock(seconds, options)).toBe(text);
  });

  test("a day and more", () => {
    // 90,000 is one day of 86,400 seconds and one hour. Below a full day the template with the day
    // is not used.
    expect(services.dataFormatter.formatClockWithDay(90_000)).toBe("1 d 01:00:00");
    expect(services.dataFormatter.formatClockWithDay(3600)).toBe("01:00:00");
  });

  // Half a minute with "h" as the smallest unit leaves nothing to show, so formatTimeSpan goes one
  // unit finer, to minutes, and writes that count even though it is 0. With "m" the finer unit is
  // seconds, hence "30 s". In 3660 seconds both counts are one, but only the minute has a singular
  // text.
  test.each([
    [3725, {}, "1 h 2 min 5 s"],
    [0, {}, "0 s"],
    [30, { minUnit: "h" }, "0 min"],
    [30, { minUnit: "m" }, "30 s"],
    [31_536_000 + 86_400, { minUnit: "d" }, "1 y 1 d"],
    [3660, { useDifferentEndings: true }, "1 h a minute"],
  ])("a span of %d seconds with %o", (seconds, options, text) => {
    expect(services.dataFormatter.formatTime(seconds, undefined, options)).toBe(text);
  });
});

describe("dates", () => {
  // A Thursday, with one digit in day, month, hour, minute and second, so that missing padding
  // shows up.
  const date = new Date(2026, 0, 1, 9, 5, 7);
  const hour = 3_600_000;
  const services = useServices({
    texts,
    params: { dateTimeLocale: "en-GB" },
    common: { getServerTimeOffset: () => hour },
  });

  // MEDIUM_DATE asks for the year explicitly, because otherwise it would depend on the year in
  // which the test runs. An unknown kind falls back to the plain numeric date and time.
  test.each([
    [DateTimeFormatType.SHORT_TIME, {}, "09"],
    [DateTimeFormatType.FULL_TIME, {}, "09:05:07"],
    [DateTimeFormatType.MEDIUM_DATE, { year: "numeric" }, "01 Jan 2026"],
    [DateTimeFormatType.FULL_DATE_FULL_TIME, {}, "01 Jan 2026, 09:05:07"],
    ["another", {}, "01/01/2026, 09:05:07"],
  ] as const)("kind %s with %o", (kind, options, text) => {
    expect(services.dataFormatter.formatLocaleDateTime(date, kind, options)).toBe(text);
    expect(services.dataFormatter.formatLocaleDateTime(null, kind, options)).toBe("");
  });

  test("only a day of another year names it", () => {
    // Taken from the clock, so that the expectations hold in whichever year the test runs.
    const year = new Date().getFullYear();
    const write = (year: number, kind?: string) =>
      services.dataFormatter.formatLocaleDateTime(new Date(year, 11, 28, 9, 5), kind);
    expect(write(year)).toBe("28 Dec, 09:05");
    expect(write(year - 1)).toBe(`28 Dec ${year - 1}, 09:05`);
    expect(write(year + 1, DateTimeFormatType.MEDIUM_DATE)).toBe(`28 Dec ${year + 1}`);
    expect(write(year + 1, DateTimeFormatType.MEDIUM_TIME)).toBe("09:05");
  });

  test("writes what the platform writes, whatever is asked for", () => {
    for (const options of [{}, { month: "long" }, { hour: "numeric" }, { dateStyle: "full" }] as const) {
      // Asked for an hour alone, the platform's toLocaleDateString adds day, month and year, so
      // that case is compared through toLocaleString only.
      if (!("hour" in options))
        expect(services.dateTimeFormatter.toLocaleDateString(date, options)).toBe(
          date.toLocaleDateString("en-GB", options),
        );
      expect(services.dateTimeFormatter.toLocaleString(date, options)).toBe(
        date.toLocaleString("en-GB", options),
      );
    }
    expect(services.dateTimeFormatter.toLocaleTimeString(date)).toBe(date.toLocaleTimeString("en-GB"));
  });

  test("are written in English when the locale is no language tag", () => {
    services.facade.registerParam("dateTimeLocale", "C");
    // The browser's language is made unusable too, since it could otherwise stand in for the
    // parameter. Intl throws a RangeError for a tag like "C".
    vi.stubGlobal("navigator", { language: "C" });
    // Runs even when the expectation fails, so the other tests of this block keep their locale.
    onTestFinished(() => {
      services.facade.registerParam("dateTimeLocale", "en-GB");
      vi.unstubAllGlobals();
    });
    expect(services.dateTimeFormatter.toLocaleDateString(date)).toBe("1/1/2026");
  });

  test("moves between the server's, the local and universal time by the clock of each day", () => {
    // Has to be read before the variable is changed, or the zone of New York would be restored.
    const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
    vi.stubEnv("TZ", "America/New_York");
    // Taking the variable away would leave Windows in New York.
    onTestFinished(() => void vi.stubEnv("TZ", timeZone));
    const { dataFormatter, facade } = services;
    // Clocks in New York went forward on 8 March 2026 at two in the morning. Midnight on the 8th
    // is therefore 05:00 in universal time, and midnight on the 9th is 04:00. Using one offset for
    // both days would put one of them an hour off.
    const winter = parseDate("2026-03-08 05:00:00")!;
    const summer = parseDate("2026-03-09 04:00:00")!;
    const write = (date: Date) =>
      dataFormatter.formatConvertUTCDate(date, DateTimeFormatType.FULL_DATE_MEDIUM_TIME);
    // A function, because the dates must be written again once the parameter has changed.
    const shown = () => [winter, summer].map(write);
    expect(shown()).toEqual(["08 Mar 2026, 00:00", "09 Mar 2026, 00:00"]);
    for (const [day, utc] of [
      [8, winter],
      [9, summer],
    ] as const)
      expect(dataFormatter.convertLocalToUTCDate(new Date(2026, 2, day))).toEqual(utc);
    facade.registerParam("showServerTime", true);
    // The server offset of one hour is taken off the local time, which moves both midnights to
    // 23:00 of the day before.
    expect(shown()).toEqual(["07 Mar 2026, 23:00", "08 Mar 2026, 23:00"]);
    expect(dataFormatter.formatConvertUTCDate(undefined)).toBe("");
  });

  test("writes dates by the templates of the language", () => {
    // In the server's template {m} is the month as two digits, while in the template of the
    // language it is the month's name.
    expect(services.dataFormatter.convertToServerTemplate(date)).toBe("2026-01-01 09:05:07");
    expect(services.dataFormatter.convertToServerTemplate(null)).toBe("");
    // getTimezoneOffset counts the minutes behind UTC, so 210 means three and a half hours behind
    // and is written -03:30.
    vi.spyOn(date, "getTimezoneOffset").mockReturnValue(210);
    expect(
      services.dataFormatter.formatDate_deprecated(date, undefined, { useGMT: true, removeMonthDot: true }),
    ).toBe("Thu 01 Jan 26, 09:05 AM -03:30");
  });
});

describe("names and other texts", () => {
  const services = useServices({
    texts,
    currencies,
    params: { numberVisibleLettersInPlayerNameWhenShielding: 3 },
    common: { getClientOption: () => true },
  });

  test("players may show another name, or only its beginning", () => {
    expect(services.dataFormatter.formatDisplayName("alex1", "Alexander")).toBe("Alexander");
    expect(services.dataFormatter.formatDisplayName("alex1", "")).toBe("alex1");
    // Three letters stay visible, as the parameter says, and the other six of the nine each become
    // an asterisk.
    expect(services.dataFormatter.formatShieldingDisplayName("alex1", "Alexander")).toBe("Ale******");
  });

  test("sizes and ordinals", () => {
    // Both ends of the scale are covered: half a byte must not fall below the first unit, and 1024
    // ** 9 lies beyond the last one, so it is counted as 1024 YB.
    const sizes = [0, 0.5, 1536, 1024 ** 2, 1024 ** 9].map((bytes) =>
      services.dataFormatter.formatBytes(bytes),
    );
    expect(sizes).toEqual(["0 Bytes", "0.5 Bytes", "1.5 KB", "1 MB", "1024 YB"]);
    // 11, 12 and 113 take "th" in spite of their last digit, while 101 and 22 follow it.
    const ordinals = [1, 2, 3, 4, 11, 12, 22, 113, 101].map((value) =>
      services.dataFormatter.ordinalSuffix(value),
    );
    expect(ordinals).toEqual(["1st", "2nd", "3rd", "4th", "11th", "12th", "22nd", "113th", "101st"]);
  });

  test("amounts keep their order in languages that run from right to left", () => {
    services.surroundings.locale = "he";
    // The two invisible marks in front set the direction: U+200F is right-to-left and U+200E
    // left-to-right. Even the minus has to come after them.
    expect(services.dataFormatter.formatMoneyDigit(120_000, dollar.moneyType)).toBe("\u200f\u200e$1,200");
    expect(services.dataFormatter.formatMoneyDigit(-500, dollar.moneyType)).toBe("\u200f\u200e-$5");
    expect(services.dataFormatter.formatMoneyDigit(120_000, dollar.moneyType, { wrapToRlm: false })).toBe(
      "$1,200",
    );
  });
});
