import type { PokerWidgetCurrenciesModel } from "#shell/client/PokerWidgetCurrenciesModel";
import type { PokerWidgetCashierExchangeScreenModel } from "./models";
import type { Side } from "./sides";

/** The money types between which there is a rate. */
export type Pair = Record<Side["name"], number | null>;

export function getPairs(currencies: PokerWidgetCurrenciesModel): Pair[] {
  return (currencies.getCurrencyExchangeRates() ?? []).map(({ currencyFromId, currencyToId }) => ({
    from: currencies.getMoneyTypeByCurrencyId(currencyFromId),
    to: currencies.getMoneyTypeByCurrencyId(currencyToId),
  }));
}

/** Those of the money types that a side can have; with the other side chosen, those that go with it. */
export function listMoneyTypes(
  side: Side,
  moneyTypes: number[],
  pairs: Pair[],
  other: number | null = null,
): number[] {
  const fitting = pairs.filter((pair) => other === null || pair[side.other] === other);
  return moneyTypes.filter((moneyType) => fitting.some((pair) => pair[side.name] === moneyType));
}

export function isExchangeEnabled(screen: PokerWidgetCashierExchangeScreenModel["fields"]): boolean {
  const { valueFrom, valueTo, fromMoneyType, toMoneyType } = screen;
  return (
    valueFrom > 0 &&
    valueTo > 0 &&
    fromMoneyType !== null &&
    toMoneyType !== null &&
    fromMoneyType !== toMoneyType
  );
}
