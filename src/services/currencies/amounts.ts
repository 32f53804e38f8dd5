import { DataFormatter } from "../formats/DataFormatter";
import { DateTimeFormatter } from "../formats/DateTimeFormatter";
import { MoneyFormatter, toPlainText } from "../formats/MoneyFormatter";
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

/** Tells an amount as it is paid: with all its decimals, where its currency usually shows fewer. */
export const formatInFull = (cash: number, moneyType: number, useCurrencyForShow?: boolean) =>
  amounts.dataFormatter.formatMoneyDigit(cash, moneyType, inFull(cash, moneyType, useCurrencyForShow));

/** The same as options, for views whose skin may write amounts by itself. */
export function inFull(cash: number, moneyType: number, useCurrencyForShow = true) {
  const { currencyHelper, dataFormatter } = amounts;
  const isConverted = useCurrencyForShow && currencyHelper.getMoneyTypeForShow(moneyType) !== moneyType;
  if (isConverted) return { useCurrencyForShow };
  const funds = dataFormatter.convertCashToFunds(cash, moneyType, { useCurrencyForShow: false });
  const [, decimals = ""] = toPlainText(funds).split(".");
  const usual = currencyHelper.getCurrencyByMoneyType(moneyType)?.precisionForShow ?? 0;
  // Nobody writes €5.5.
  const needed = decimals ? Math.max(decimals.length, 2) : 0;
  return { useCurrencyForShow, precisionForShow: Math.max(usual, needed) };
}
