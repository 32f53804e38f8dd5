import { amounts } from "#services/currencies/amounts";
import { toPlainText } from "#services/formats/MoneyFormatter";

/** The payment tabs know currencies by their ISO codes; the formatters know them by money types. */

export const toMoneyType = (isoCode: string | null) =>
  amounts.currencyHelper.getMoneyTypeByIsoCode(isoCode ?? "") ?? -1;

/** Tells an amount as it is paid: with all its decimals, where its currency usually shows fewer. */
export function inFull(cash: number, moneyType: number, useCurrencyForShow: boolean) {
  const { currencyHelper, dataFormatter } = amounts;
  const isConverted = useCurrencyForShow && currencyHelper.getMoneyTypeForShow(moneyType) !== moneyType;
  if (isConverted) return { useCurrencyForShow };
  const funds = dataFormatter.convertCashToFunds(cash, moneyType, { useCurrencyForShow: false });
  const [, decimals = ""] = toPlainText(funds).split(".");
  const usual = currencyHelper.getCurrencyByMoneyType(moneyType)?.precisionForShow ?? 0;
  return { useCurrencyForShow, precisionForShow: Math.max(usual, decimals.length) };
}

export const getCurrencyName = (isoCode: string) =>
  amounts.dataFormatter.formatMoneyType(toMoneyType(isoCode), { useCurrencyForShow: false });
