/*
 * Keeps the currency list and the raw exchange rates as they were set, and derives from them
 * look-up tables by id, money type and ISO code. Callers first set the raw lists and then call
 * rebuild; until they do, the look-ups still answer from the tables of the last rebuild. A rate is
 * found in two steps: a table turns a pair of currencies into a position, and that position is
 * read from the list of built rates. A look-up that finds nothing answers null.
 */
import { type Accessors, defineAccessors, modelWith } from "#framework/modelWith";
import { hasOwn } from "#framework/utils";
import * as ModelType from "#registry/ModelType";
import { CurrencyExchangeRateInfoData } from "#services/currencies/CurrencyExchangeRateInfoData";
import type { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import type { Id } from "#services/helper/serverValues";
import type { CurrencyIndexes } from "#services/lookups";
import type { ExchangeRate } from "#web-api/money";

const fields = {
  /** In the server's order; null until it has answered. */
  currencyList: null as CurrencyInfoData[] | null,
  currencyIds: [] as Id[],
  currencyExchangeRatesApiResult: null as ExchangeRate[] | null,
  /** The rates between known currencies; null until the first currencies or rates have come. */
  currencyExchangeRates: null as CurrencyExchangeRateInfoData[] | null,
  /** The ISO code of the operator's main currency. */
  defaultCurrency: null as string | null,
  currenciesRequested: false,
  exchangeRatesRequested: false,
  /** The ISO code of the currency that all amounts are shown in; empty for their own. */
  currencyForShow: "",
};

/**
 * Null and undefined are allowed so that the result of one look-up can go straight into the next
 * without a check in between.
 */
type Key = string | number | null | undefined;

/** The fields that find one thing by another. The accessors of a whole one are plurals, a look-up in it a singular. */
const indexes = {
  currenciesById: "currenciesById",
  moneyTypesByCurrencyId: "moneyTypeByCurrencyId",
  isoCodesByCurrencyId: "isoCodeByCurrencyId",
  currencyIdsByMoneyType: "currencyIdByMoneyType",
  currencyIdsByIsoCode: "currencyIdByIsoCode",
  exchangeRateIndexesByIds: "exchangeRateIndexByIds",
  exchangeRateIndexesByMoneyTypes: "exchangeRateIndexByMoneyTypes",
  exchangeRateIndexesByIsoCodes: "exchangeRateIndexByIsoCodes",
} as const satisfies Record<keyof CurrencyIndexes, string>;

type Index = (typeof indexes)[keyof CurrencyIndexes];

/**
 * Every index starts as an empty object, so a look-up before the first rebuild finds nothing
 * instead of failing. The cast to object hides these fields from the type.
 */
const CurrenciesFields = modelWith(ModelType.POKER_WIDGET_CURRENCIES_MODEL, {
  ...fields,
  ...(Object.fromEntries(Object.values(indexes).map((field) => [field, {}])) as object),
});
// The plural accessors reach a whole table: getCurrencyIdsByIsoCode returns all ids by code, while
// getCurrencyIdByIsoCode in the class looks up one.
for (const [name, field] of Object.entries(indexes)) defineAccessors(CurrenciesFields.prototype, field, name);

/**
 * The loop above adds its accessors at run time, where the compiler can't see them; this cast
 * changes the type only.
 */
const IndexedFields = CurrenciesFields as new (
  ...args: ConstructorParameters<typeof CurrenciesFields>
) => InstanceType<typeof CurrenciesFields> & Accessors<CurrencyIndexes>;

/** The operator's currencies and exchange rates, to be looked up by id, money type and ISO code. */
export class PokerWidgetCurrenciesModel extends IndexedFields {
  /** Builds all indexes from the currencies and rates that have arrived, as one change. */
  rebuild(mainCurrency: string | null | undefined): void {
    const currencies = this.getCurrencyList() ?? [];
    const items = this.getCurrencyExchangeRatesApiResult() ?? [];
    // Rates name their currencies by ISO code. Of two currencies with the same code the last one
    // wins, as in the indexes below.
    const currencyByIsoCode = new Map(currencies.map((currency) => [currency.isoCode, currency]));
    const pairs = items.flatMap((item) => {
      const from = currencyByIsoCode.get(item.currencyFrom);
      const to = currencyByIsoCode.get(item.currencyTo);
      // A rate of 11 with precision 1 means 11 / 10 = 1.1. Zero, negative and NaN results fail the
      // comparison, so such rates are dropped.
      const isRate = item.exchangeRate / 10 ** item.precision > 0;
      return from && to && isRate ? [{ item, from, to }] : [];
    });

    // Without a value name the whole currency is stored. When two currencies share a key, such as
    // a money type, the later one in the list replaces the earlier.
    const index = (
      name: Index,
      getKey: (currency: CurrencyInfoData) => Key,
      value?: keyof CurrencyInfoData,
    ) =>
      this.setParam(
        name,
        Object.fromEntries(
          currencies.map((currency) => [getKey(currency), value ? currency[value] : currency]),
        ),
      );
    // Stores the position in pairs, not the rate itself. If the first raw rate was dropped for an
    // unknown currency, the second one gets position 0, so the raw list must not be read with
    // these numbers.
    const indexRates = (name: Index, key: "id" | "moneyType" | "isoCode") =>
      this.setParam(
        name,
        Object.fromEntries(
          pairs.map(({ from, to }, rate) => [this.getExchangeRateKey(from[key], to[key]), rate]),
        ),
      );

    // The positions fit only the list of rates built from the same pairs, so that list and its
    // three indexes have to be replaced together.
    this.batch(() => {
      this.setCurrencyIds(currencies.map(({ id }) => id));
      index("currenciesById", ({ id }) => id);
      index("moneyTypeByCurrencyId", ({ id }) => id, "moneyType");
      index("isoCodeByCurrencyId", ({ id }) => id, "isoCode");
      index("currencyIdByMoneyType", ({ moneyType }) => moneyType, "id");
      index("currencyIdByIsoCode", ({ isoCode }) => isoCode, "id");
      this.setCurrencyExchangeRates(pairs.map(createExchangeRate));
      indexRates("exchangeRateIndexByIds", "id");
      indexRates("exchangeRateIndexByMoneyTypes", "moneyType");
      indexRates("exchangeRateIndexByIsoCodes", "isoCode");
      // An empty string counts as no choice, too. Then the first currency marked useAsDefault is
      // taken, or null if there is none.
      this.setMainCurrency(
        mainCurrency || currencies.find(({ useAsDefault }) => useAsDefault)?.isoCode || null,
      );
    });
  }

  private find<Value>(name: Index, key: Key): Value | null {
    const values = this.getParam<Record<string, Value>>(name);
    // Only own properties count; otherwise a key such as "constructor" would find what plain
    // objects inherit.
    const isListed = values && hasOwn(values, String(key));
    return isListed ? values[String(key)]! : null;
  }

  getCurrencyById(id: Key): CurrencyInfoData | null {
    return this.find("currenciesById", id);
  }

  /**
   * Goes from money type to id to currency, so the currency objects are kept in one index only.
   */
  getCurrencyByMoneyType(moneyType: Key): CurrencyInfoData | null {
    return this.getCurrencyById(this.getCurrencyIdByMoneyType(moneyType));
  }

  getCurrencyByIsoCode(isoCode: Key): CurrencyInfoData | null {
    return this.getCurrencyById(this.getCurrencyIdByIsoCode(isoCode));
  }

  getMoneyTypeByCurrencyId(id: Key): number | null {
    return this.find("moneyTypeByCurrencyId", id);
  }

  getMoneyTypeByIsoCode(isoCode: Key): number | null {
    return this.getMoneyTypeByCurrencyId(this.getCurrencyIdByIsoCode(isoCode));
  }

  getCurrencyIdByMoneyType(moneyType: Key): Id | null {
    return this.find("currencyIdByMoneyType", moneyType);
  }

  getCurrencyIdByIsoCode(isoCode: Key): Id | null {
    return this.find("currencyIdByIsoCode", isoCode);
  }

  getIsoCodeByMoneyType(moneyType: Key): string | null {
    return this.find("isoCodeByCurrencyId", this.getCurrencyIdByMoneyType(moneyType));
  }

  /**
   * Building and looking up share this format. The order matters: "EUR-USD" doesn't find a rate
   * that was given as "USD-EUR", and no inverse is calculated.
   */
  getExchangeRateKey(from: Key, to: Key): string {
    return `${from}-${to}`;
  }

  getExchangeRateByIds(from: Key, to: Key): CurrencyExchangeRateInfoData | null {
    return this.findRate("exchangeRateIndexByIds", from, to);
  }

  getExchangeRateByMoneyTypes(from: Key, to: Key): CurrencyExchangeRateInfoData | null {
    return this.findRate("exchangeRateIndexByMoneyTypes", from, to);
  }

  getExchangeRateByIsoCodes(from: Key, to: Key): CurrencyExchangeRateInfoData | null {
    return this.findRate("exchangeRateIndexByIsoCodes", from, to);
  }

  /**
   * Position 0 is valid, hence the check for null rather than for a falsy value. Null becomes -1,
   * where an array has no element.
   */
  getExchangeRateByIndex(index: number | null): CurrencyExchangeRateInfoData | null {
    return this.getCurrencyExchangeRates()?.[index ?? -1] ?? null;
  }

  private findRate(name: Index, from: Key, to: Key): CurrencyExchangeRateInfoData | null {
    return this.getExchangeRateByIndex(this.find(name, this.getExchangeRateKey(from, to)));
  }

  /**
   * The main currency lives in the defaultCurrency field, so both names read and write the same
   * value.
   */
  getMainCurrency(): string | null {
    return this.getDefaultCurrency();
  }

  setMainCurrency(isoCode: string | null): void {
    this.setDefaultCurrency(isoCode);
  }
}

interface CurrencyPair {
  item: ExchangeRate;
  from: CurrencyInfoData;
  to: CurrencyInfoData;
}

/**
 * Replaces the ISO codes by the ids of the known currencies. The rate stays undivided: 11 with
 * precision 1 is still 11 here, and readers have to apply the precision.
 */
function createExchangeRate({ item, from, to }: CurrencyPair): CurrencyExchangeRateInfoData {
  const { id, exchangeRate, createDate, precision } = item;
  return Object.assign(new CurrencyExchangeRateInfoData(), {
    id,
    currencyFromId: from.id,
    currencyToId: to.id,
    exchangeRate,
    createDate,
    precision,
  });
}
