/** What one unit of a currency is worth in another: `exchangeRate` units of 10^-`precision`. */
export class CurrencyExchangeRateInfoData {
  id = 0;
  currencyFromId = 0;
  currencyToId = 0;
  exchangeRate = 0;
  createDate = "";
  precision = 0;
}
