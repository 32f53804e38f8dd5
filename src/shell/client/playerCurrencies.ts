/*
 * Works out which currencies a player is offered, from the operator's list, the offered codes and
 * the player's preference. `getPlayerCurrencies` gathers and filters the codes, then
 * `sortCurrencies` moves the preferred and the default one to the front. Both are pure and leave
 * their input unchanged.
 */
import type { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import type { Id } from "#services/helper/serverValues";

/**
 * The two lists run in parallel: the money type at an index belongs to the code at the same index.
 */
export interface PlayerCurrencies {
  clientMoneyTypeList: number[];
  clientCurrencyList: string[];
  preferredCurrencyId: Id | null;
  preferredMoneyType: number | null;
  preferredCurrencyIsoCode: string | null;
}

export interface PlayerCurrencySource {
  currencyList: CurrencyInfoData[];
  preferredCurrencyId?: Id;
  defaultCurrency: string | null;
  /** The codes that the operator offers first. */
  offered: string[];
  showOtherCurrencies: boolean;
}

export const noPlayerCurrencies: PlayerCurrencies = {
  clientMoneyTypeList: [],
  clientCurrencyList: [],
  preferredCurrencyId: null,
  preferredMoneyType: null,
  preferredCurrencyIsoCode: null,
};

/** Which currencies the widgets offer the player, in which order. */
export function getPlayerCurrencies(source: PlayerCurrencySource): PlayerCurrencies {
  const { currencyList, preferredCurrencyId, defaultCurrency, offered, showOtherCurrencies } = source;
  const preferred = currencyList.find(({ id }) => id === preferredCurrencyId);
  // Without other currencies, only the preferred one joins the offered codes.
  const others = showOtherCurrencies ? currencyList.map(({ isoCode }) => isoCode) : [preferred?.isoCode];
  // A Map keeps the last entry of a key, so reversing makes the first currency with a given code
  // win. The copy is needed because `reverse` works in place.
  const known = new Map([...currencyList].reverse().map((currency) => [currency.isoCode, currency]));
  // Offered codes that the currency list lacks drop out here, as the lookup of money types below
  // relies on.
  const codes = [...new Set([...offered, ...others])].filter((code): code is string => known.has(code ?? ""));
  const clientCurrencyList = sortCurrencies(codes, preferred?.isoCode, defaultCurrency);
  return {
    clientCurrencyList,
    clientMoneyTypeList: clientCurrencyList.map((code) => known.get(code)!.moneyType),
    preferredCurrencyId: preferred?.id ?? null,
    preferredMoneyType: preferred?.moneyType ?? null,
    preferredCurrencyIsoCode: preferred?.isoCode ?? null,
  };
}

/** The preferred currency comes first, the default one second. */
export function sortCurrencies(
  codes: string[],
  preferred?: string | null,
  defaultCode?: string | null,
): string[] {
  // Codes USD, EUR, BTC with BTC preferred and EUR as default give BTC, EUR, USD. A code that
  // isn't in the list is not added, and the Set keeps one that is both preferred and default just
  // once.
  const first = [preferred, defaultCode].filter((code): code is string => codes.includes(code ?? ""));
  return [...new Set([...first, ...codes])];
}
