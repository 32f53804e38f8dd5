/*
 * Describes, in types alone, what the shared helpers may ask of the models for currencies,
 * localization, client and common options. A helper fetches a model through the facade and names
 * one of these interfaces as its type, as `getDatePickerLocale` does with `LocalizationLookup`.
 * Since the imports are type-only too, nothing here remains at run time.
 */
import type { Model } from "#framework/Facade";
import type { TextArguments } from "#framework/FacadeAccess";
import type { Id } from "#services/helper/serverValues";
import type { CurrencyExchangeRateInfoData } from "./currencies/CurrencyExchangeRateInfoData";
import type { CurrencyInfoData } from "./currencies/CurrencyInfoData";

/**
 * Admits null and undefined, so a caller can pass on a key it may not have.
 */
type Key = string | number | null | undefined;
type Rate = CurrencyExchangeRateInfoData | null;

/** Currencies by their ids, and what leads to them; for rates, their places in the list. */
export interface CurrencyIndexes {
  /**
   * Object keys are strings, so the ids 5 and "5" find the same entry.
   */
  currenciesById: Record<string, CurrencyInfoData>;
  moneyTypesByCurrencyId: Record<string, number>;
  isoCodesByCurrencyId: Record<string, string>;
  currencyIdsByMoneyType: Record<string, Id>;
  currencyIdsByIsoCode: Record<string, Id>;
  /**
   * Place 0 is a valid one: compare with undefined, not by truthiness.
   */
  exchangeRateIndexesByIds: Record<string, number>;
  exchangeRateIndexesByMoneyTypes: Record<string, number>;
  exchangeRateIndexesByIsoCodes: Record<string, number>;
}

/**
 * Turns each field into a getter of the same type: `currenciesById` gives `getCurrenciesById()`. A
 * field added to `CurrencyIndexes` therefore obliges every implementation to offer its getter.
 */
type Getters<Fields> = { [Name in keyof Fields & string as `get${Capitalize<Name>}`]: () => Fields[Name] };

/** What the shared services read of the operator's currencies; null for what is not known. */
export interface CurrenciesLookup extends Model, Getters<CurrencyIndexes> {
  getCurrencyForShow(): string;
  getCurrencyList(): CurrencyInfoData[] | null;
  getCurrencyIds(): Id[];
  getCurrencyExchangeRates(): CurrencyExchangeRateInfoData[] | null;
  getMainCurrency(): string | null;

  getCurrencyById(id: Key): CurrencyInfoData | null;
  getCurrencyByMoneyType(moneyType: Key): CurrencyInfoData | null;
  getCurrencyByIsoCode(isoCode: Key): CurrencyInfoData | null;
  getMoneyTypeByCurrencyId(id: Key): number | null;
  getMoneyTypeByIsoCode(isoCode: Key): number | null;
  getCurrencyIdByMoneyType(moneyType: Key): Id | null;
  getCurrencyIdByIsoCode(isoCode: Key): Id | null;
  getIsoCodeByMoneyType(moneyType: Key): string | null;

  getExchangeRateKey(from: Key, to: Key): string;
  getExchangeRateByIds(from: Key, to: Key): Rate;
  getExchangeRateByMoneyTypes(from: Key, to: Key): Rate;
  getExchangeRateByIsoCodes(from: Key, to: Key): Rate;
  /**
   * Takes null as well, so the outcome of a failed index search needs no check first.
   */
  getExchangeRateByIndex(index: number | null): Rate;
}

export interface LocalizationLookup extends Model {
  getLocale(): string;
  getDefaultLocale(): string;
  getLocalizedText(key: string, args?: TextArguments): string;
}

export interface ClientLookup extends Model {
  getWebApiUrl(): string;
}

export interface CommonLookup extends Model {
  getLobbyOptionsCache(): Record<string, unknown>;
  /** One of the operator's lobby options. */
  getClientOption(name: string): unknown;
  /** Milliseconds that the local time is ahead of the server's. */
  getServerTimeOffset(): number;
}
