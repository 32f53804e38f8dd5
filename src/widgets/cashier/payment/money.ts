import { amounts } from "#services/currencies/amounts";
import { toPlainText } from "#services/formats/MoneyFormatter";

/** The payment tabs know currencies by their ISO codes; the formatters know them by money types. */

export const toMoneyType = (isoCode: string | null) =>
  amounts.currencyHelper.getMoneyTypeByIsoCode(isoCode ?? "") ?? -1;

/** With all the decimals that an amount has, also where its currency usually shows fewer: so it is paid. */
export function formatCash(cash: number, isoCode: string | null, useCurrencyForShow: boolean): string {
  const { currencyHelper, dataFormatter } = amounts;
  const format = (cash: number, moneyType: number) => {
    const asItIs = { useCurrencyForShow: false };
    const [, decimals = ""] = toPlainText(dataFormatter.convertCashToFunds(cash, moneyType, asItIs)).split(
      ".",
    );
    const usual = currencyHelper.getCurrencyByMoneyType(moneyType)?.precisionForShow ?? 0;
    const precisionForShow = Math.max(usual, decimals.length);
    return dataFormatter.formatMoneyDigit(cash, moneyType, { ...asItIs, precisionForShow });
  };
  return dataFormatter.convertAndFormatMoneyByFunc(format, cash, toMoneyType(isoCode), true, {
    useCurrencyForShow,
  });
}

export const getCurrencyName = (isoCode: string) =>
  amounts.dataFormatter.formatMoneyType(toMoneyType(isoCode), { useCurrencyForShow: false });
