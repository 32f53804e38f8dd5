import { CurrencyHelper } from "./CurrencyHelper";
import { MoneyFormatter } from "./MoneyFormatter";
import { NumberFormatter } from "./NumberFormatter";
import type { ServiceGroup } from "./registerServices";

/** What `DataFormatter` needs to write numbers and amounts of money. */
export const amounts: ServiceGroup = {
  numberFormatter: NumberFormatter,
  currencyHelper: CurrencyHelper,
  moneyFormatter: MoneyFormatter,
};
