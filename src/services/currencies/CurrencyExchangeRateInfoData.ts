import type { Id } from "../helper/serverValues";

/** What one unit of a currency is worth in another: `exchangeRate` units of 10^-`precision`. */
export class CurrencyExchangeRateInfoData {
  id: Id = 0;
  currencyFromId: Id = 0;
  currencyToId: Id = 0;
  exchangeRate = 0;
  createDate = "";
  precision = 0;
}
