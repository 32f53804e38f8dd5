import { amounts } from "#services/currencies/amounts";

/** The payment tabs know currencies by their ISO codes; the formatters know them by money types. */

export const toMoneyType = (isoCode: string | null) =>
  amounts.currencyHelper.getMoneyTypeByIsoCode(isoCode ?? "") ?? -1;

export const getCurrencyName = (isoCode: string) =>
  amounts.dataFormatter.formatMoneyType(toMoneyType(isoCode), { useCurrencyForShow: false });
