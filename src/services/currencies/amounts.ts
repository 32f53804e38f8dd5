import { DataFormatter } from "../formats/DataFormatter";
import { DateTimeFormatter } from "../formats/DateTimeFormatter";
import { MoneyFormatter } from "../formats/MoneyFormatter";
import { NumberFormatter } from "../formats/NumberFormatter";
import { serviceGroup } from "../serviceGroup";
import { CurrencyHelper } from "./CurrencyHelper";

/** For widgets that write numbers, money and dates: `amounts.dataFormatter` is the page's one, able to do so. */
export const amounts = serviceGroup({
  numberFormatter: NumberFormatter,
  currencyHelper: CurrencyHelper,
  moneyFormatter: MoneyFormatter,
  dateTimeFormatter: DateTimeFormatter,
  dataFormatter: DataFormatter,
});
