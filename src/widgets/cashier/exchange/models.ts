import * as ModelType from "#registry/ModelType";
import { tabModel } from "../tab/models";

export const noAmounts = {
  /** In minor units of each side's currency; NaN where there is no rate to compute it by. */
  valueFrom: 0,
  valueTo: 0,
  valueFromString: "",
  valueToString: "",
};

export class PokerWidgetCashierExchangeScreenModel extends tabModel(
  ModelType.POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_MODEL,
  {
    fromMoneyType: null as number | null,
    toMoneyType: null as number | null,
    ...noAmounts,
    /** For a skin: the server's refusals are told as messages. */
    errors: {} as Record<string, string>,
  },
) {}
