/*
 * Builds a hub for tests in which the real formatters, currency helper and cache work on a few
 * given records. A call to a shared model such as CURRENCIES_MODEL passes through its proxy to the
 * model of the widgets scope, whose operations are defined here as plain functions. The services
 * are registered as parameters of the same hub, where they can find one another.
 */
import { beforeAll } from "vitest";
import { BaseModel } from "#framework/BaseModel";
import type { TextArguments } from "#framework/FacadeAccess";
import { createFacade } from "#framework/testing";
import { CurrencyExchangeRateInfoData } from "./currencies/CurrencyExchangeRateInfoData";
import { CurrencyHelper } from "./currencies/CurrencyHelper";
import { CurrencyInfoData } from "./currencies/CurrencyInfoData";
import { DataFormatter } from "./formats/DataFormatter";
import { DateTimeFormatter } from "./formats/DateTimeFormatter";
import { MoneyFormatter } from "./formats/MoneyFormatter";
import { NumberFormatter } from "./formats/NumberFormatter";
import { fill } from "./formats/text";
import { CacheHelper } from "./storage/CacheHelper";
import {
  PokerWidgetCommonProxyModel,
  PokerWidgetCurrenciesProxyModel,
  PokerWidgetLocalizationProxyModel,
} from "./watching/proxyModels";

interface Surroundings {
  currencies?: Partial<CurrencyInfoData>[];
  /** By the ISO codes of both currencies, as "USD-EUR". */
  rates?: Record<string, { exchangeRate: number; precision: number }>;
  /**
   * By key; a key without a text is shown as the key itself.
   */
  texts?: Record<string, string>;
  locale?: string;
  currencyForShow?: string;
  params?: Record<string, unknown>;
  /**
   * Operations of the common model; they are spread last, so they take the place of the defaults
   * of the same name.
   */
  common?: object;
}

/** A hub with the formatters and with models of the widgets scope that hold what is given. */
function createServices(surroundings: Surroundings = {}) {
  // The locale and the currency for show are left out here on purpose of timing: they are read
  // from the surroundings at each call, so a test can change them in the returned object. A new
  // list of currencies set there later has no effect.
  const { currencies = [], rates = {}, texts = {}, params, common } = surroundings;
  const facade = createFacade(params);
  // Fields that a test leaves out keep the values of a new CurrencyInfoData.
  const records = currencies.map((fields) => Object.assign(new CurrencyInfoData(), fields));
  // Takes the field first and the value later, so that find("moneyType") can itself serve as an
  // operation. The comparison is strict, and the first match wins.
  const find = (key: keyof CurrencyInfoData) => (value: unknown) =>
    records.find((currency) => currency[key] === value) ?? null;

  const register = (name: string, operations: object) =>
    facade.registerModel(`PokerWidgets--${name}`, Object.assign(new BaseModel(name), operations));
  register("POKER_WIDGET_LOCALIZATION_MODEL", {
    getLocale: () => surroundings.locale ?? "en",
    getDefaultLocale: () => "en",
    getLocalizedText: (key: string, args?: TextArguments) => fill(texts[key] ?? key, args),
  });
  register("POKER_WIDGET_CLIENT_MODEL", { getWebApiUrl: () => "https://api.test/v1" });
  register("POKER_WIDGET_COMMON_MODEL", {
    getClientOption: () => undefined,
    getServerTimeOffset: () => 0,
    ...common,
  });
  register("POKER_WIDGET_CURRENCIES_MODEL", {
    getCurrencyForShow: () => surroundings.currencyForShow ?? "",
    getCurrencyByMoneyType: find("moneyType"),
    getMoneyTypeByIsoCode: (isoCode: string) => find("isoCode")(isoCode)?.moneyType ?? null,
    getExchangeRateByMoneyTypes(from: number, to: number) {
      // If money type 1 is USD and 2 is EUR, a call with 1 and 2 reads "USD-EUR". The opposite
      // direction needs its own entry, as nothing is inverted here.
      const rate = rates[`${find("moneyType")(from)?.isoCode}-${find("moneyType")(to)?.isoCode}`];
      return rate ? Object.assign(new CurrencyExchangeRateInfoData(), rate) : null;
    },
  });

  facade.registerModel("COMMON_MODEL", new PokerWidgetCommonProxyModel());
  facade.registerModel("LOCALIZATION_MODEL", new PokerWidgetLocalizationProxyModel());
  facade.registerModel("CURRENCIES_MODEL", new PokerWidgetCurrenciesProxyModel());

  const services = {
    cacheHelper: new CacheHelper(),
    numberFormatter: new NumberFormatter(),
    currencyHelper: new CurrencyHelper(),
    moneyFormatter: new MoneyFormatter(),
    dateTimeFormatter: new DateTimeFormatter(),
  };
  for (const [name, service] of Object.entries(services)) facade.registerParamDefault(name, service);
  const dataFormatter = new DataFormatter();
  facade.registerParamDefault("dataFormatter", dataFormatter);
  return { ...services, dataFormatter, facade, surroundings };
}

/** The services for the tests of one group; there is one hub at a time, so they exist only while these run. */
export function useServices(surroundings?: Surroundings) {
  // Handed out empty and filled in place before the tests run. Read its members inside a test or a
  // later hook; taken out in the body of the group, they are still undefined.
  const services = {} as ReturnType<typeof createServices>;
  beforeAll(() => {
    Object.assign(services, createServices(surroundings));
  });
  return services;
}
