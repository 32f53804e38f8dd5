import * as CasinoCurrencyMode from "#registry/codes/CasinoCurrencyMode";

export interface CurrencyChoice {
  currencies: string[];
  currency: string | null;
}

export interface CurrencySources {
  mode: string;
  preferred: string | null;
  operatorDefault: string | null;
  /** Those of the player that the casino takes. */
  usable: string[];
  /** The one that the settings ask for. */
  wanted: unknown;
}

function getOffered({ mode, preferred, operatorDefault, usable }: CurrencySources): string[] | undefined {
  if (mode === CasinoCurrencyMode.NONE) return usable;
  if (mode === CasinoCurrencyMode.PREFERRED_OR_DEFAULT && preferred && usable.includes(preferred))
    return [preferred];
  const takesDefault =
    mode === CasinoCurrencyMode.DEFAULT || mode === CasinoCurrencyMode.PREFERRED_OR_DEFAULT;
  return takesDefault && operatorDefault ? [operatorDefault] : undefined;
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
