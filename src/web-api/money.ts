/*
 * Sends the requests about currencies, exchange rates, transfers and the history of money, and
 * turns some of the replies into records. Operations made by `withCallbacks` end in `sendRequest`,
 * those made by `withPromise` in `send`. The parser keeps no state: each method fills fresh
 * records over defaults, so amounts that the server leaves out read as 0.
 */
import { mapValues } from "es-toolkit";
import { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import type { Id } from "#services/helper/serverValues";
import type { CoreServices } from "#services/registerServices";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService, type OnFailure, type OnSuccess } from "./BaseWebService";
import { withCallbacks, withPromise } from "./operations";
import {
  type Attributes,
  attributesOf,
  fillRecord,
  firstAttributesOf,
  includedOf,
  type ReplyDocument,
  type Resource,
  recordsOf,
  resourcesOf,
} from "./replyDocument";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    moneyWebService: MoneyWebService;
    currenciesDataParser: CurrenciesDataParser;
  }
}

export class MoneyWebService extends BaseWebService {
  getCurrencies = withCallbacks("GET v2/money/currencies", { useAuth: false });
  /**
   * The empty list lets no field through, so whatever data a caller passes, none of it is sent.
   */
  getExchangeRates = withPromise("GET v2/money/exchange/rates", { fields: [] });
  exchangeMoney = withCallbacks("POST v2/money/exchange", { repeatable: false });
  getTransferInfo = withCallbacks("GET v2/money/transfer");
  transferMoney = withCallbacks("POST v2/money/transfer", { repeatable: false });
  addPlayMoney = withCallbacks("POST v2/money/add/play", { repeatable: false });
  getHistory = withCallbacks("GET v2/money/transactions");
  /**
   * The first argument fills the angle brackets, so 42 gives
   * `v2/money/payments/transactions/42/cancel`; data and options come after it.
   */
  cancelPaymentTransaction = withPromise("POST v2/money/payments/transactions/<transaction>/cancel", {
    repeatable: false,
  });
  getHashToken = withPromise("POST v2/money/cashier/token");

  /** The callbacks learn which transaction it was. */
  cancelTransaction(
    transactionId: string | number,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
  ): Promise<ReplyDocument> {
    const action = `v2/money/transactions/${encodeURIComponent(transactionId)}/cancel`;
    return this.sendRequest(action, null, onSuccess, onFailure, {
      repeatable: false,
      urlData: { include: "money-transaction" },
      payload: { transactionId },
    });
  }
}

const noRate = {
  id: 0 as Id,
  /** ISO codes. */
  currencyFrom: "",
  currencyTo: "",
  exchangeRate: 0,
  precision: 0,
  createDate: "",
};
export type ExchangeRate = typeof noRate;

const noTransferInfo = { minAmount: 0, maxAmount: 0, remainingLimit: 0, fee: 0 };
const noTransferTerms = {
  currencies: [] as string[],
  minAmount: {} as Attributes,
  maxAmount: {} as Attributes,
  remainingLimit: {} as Attributes,
  fee: 0,
};
const noAutoLimits = { daily: 0, limit: 0, monthly: 0, type: 0, weekly: 0 };
export type TransferInfo = typeof noTransferInfo & { autoLimits?: typeof noAutoLimits };

export class CurrenciesDataParser extends BaseDataParser {
  parseCurrenciesData(document: ReplyDocument | null | undefined): CurrencyInfoData[] {
    return document ? resourcesOf(document).map((resource) => this.parseCurrencyInfo(resource)) : [];
  }

  parseCurrencyInfo(resource: Pick<Resource, "id" | "attributes">): CurrencyInfoData {
    // The server's longer names are a fallback: with `allowPointToPoint: true` and `allowP2P:
    // false` both sent, the result is false.
    const otherNames = { allowP2P: "allowPointToPoint", useCasino: "useForCasino" };
    const currency = fillRecord(new CurrencyInfoData(), attributesOf(resource), otherNames);
    // With more or fewer decimals, no amount can be written.
    const { precisionForShow } = currency;
    // The range is negated as a whole so that NaN and undefined fail it too. With `precision` 2, a
    // `precisionForShow` of -1 or 200 becomes 2, while 0 stays 0.
    if (!(precisionForShow >= 0 && precisionForShow <= 20)) currency.precisionForShow = currency.precision;
    return currency;
  }

  parseExchangeRatesData(document: ReplyDocument): ExchangeRate[] {
    this.parseAndThrowErrors(document);
    return recordsOf(document, noRate);
  }

  parseTransferInfoData(document: ReplyDocument): Record<string, TransferInfo> {
    // `fee` is taken out because it is one number for all currencies; what remains in `amounts`
    // are the maps by ISO code.
    const { currencies, fee, ...amounts } = fillRecord(noTransferTerms, firstAttributesOf(document));
    // The list doesn't say in which currencies players transfer.
    const isoCodes = [...currencies, ...Object.values(amounts).flatMap(Object.keys)];
    // A code may occur several times in `isoCodes`; the map keeps one entry for it. Currencies
    // `["EUR"]`, `minAmount` `{ EUR: 100 }` and `maxAmount` `{ USD: 900 }` give EUR, EUR, USD and
    // so two infos.
    const infos = new Map<string, TransferInfo>(
      isoCodes.map((isoCode) => {
        // Picks one currency's number from each map. For USD above only `maxAmount` is found, 900;
        // the undefined others become 0 in `fillRecord`.
        const ofCurrency = mapValues(amounts, (byCurrency) => byCurrency[isoCode]);
        return [isoCode, fillRecord(noTransferInfo, { ...ofCurrency, fee })];
      }),
    );
    // Runs after the infos exist, since it adds to them in place. Limits for a currency without an
    // info are dropped.
    for (const { attributes = {} } of includedOf(document, "transfer-auto-limits")) {
      const info = infos.get(String(attributes.currency));
      if (info) info.autoLimits = fillRecord(noAutoLimits, attributes);
    }
    return Object.fromEntries(infos);
  }
}

export const money: CoreServices = {
  moneyWebService: MoneyWebService,
  currenciesDataParser: CurrenciesDataParser,
};
