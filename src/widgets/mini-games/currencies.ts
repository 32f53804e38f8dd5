import { intersection } from "es-toolkit";
import * as CasinoCurrencyMode from "#registry/codes/CasinoCurrencyMode";

export interface CurrencyChoice {
  currencies: string[];
  currency: string | null;
}

export interface CurrencySources {
  mode: string;
  preferred: string | null;
  operatorDefault: string | null;
  /** Those of the player. */
  own: string[];
  /** Those that the operator has marked for the casino. */
  marked: string[];
  /** The one that the settings ask for. */
  wanted: unknown;
}

function getOffered({
  mode,
  preferred,
  operatorDefault,
  own,
  marked,
}: CurrencySources): string[] | undefined {
  const takesPreferred = mode === CasinoCurrencyMode.PREFERRED_OR_DEFAULT;
  if (!takesPreferred && mode !== CasinoCurrencyMode.DEFAULT) return intersection(own, marked);
  // Some operators mark none at all.
  if (takesPreferred && preferred && (!marked.length || marked.includes(preferred))) return [preferred];
  return operatorDefault ? [operatorDefault] : undefined;
}

/** What the player has chosen stays for as long as it is offered. */
export function chooseCurrencies(before: CurrencyChoice, sources: CurrencySources): CurrencyChoice {
  const currencies = getOffered(sources) ?? before.currencies;
  const offered = (wish: unknown) => currencies.find((code) => code === wish);
  return {
    currencies,
    currency: offered(before.currency) ?? offered(sources.wanted) ?? currencies[0] ?? null,
  };
}
