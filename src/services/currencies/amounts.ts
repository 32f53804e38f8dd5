import { MoneyFormatter } from "../formats/MoneyFormatter";
import { NumberFormatter } from "../formats/NumberFormatter";
import type { ServiceGroup } from "../registerServices";
import { CurrencyHelper } from "./CurrencyHelper";

/** What `DataFormatter` needs to write numbers and amounts of money. */
export const amounts: ServiceGroup = {
  numberFormatter: NumberFormatter,
  currencyHelper: CurrencyHelper,
  moneyFormatter: MoneyFormatter,
};
