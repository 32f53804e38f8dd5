import { CurrencyInfoData } from "#services/currencies/CurrencyInfoData";
import type { CoreServices } from "#services/registerServices";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService, type OnFailure, type OnSuccess } from "./BaseWebService";
import { withCallbacks, withPromise } from "./operations";
import {
  type Attributes,
  attributesOfAll,
  fillRecord,
  includedOf,
  type ReplyDocument,
  type Resource,
  resourcesOf,
  wholeNumber,
} from "./replyDocument";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    moneyWebService: MoneyWebService;
    currenciesDataParser: CurrenciesDataParser;
  }
}

export class MoneyWebService extends BaseWebService {
  getCurrencies = withCallbacks("GET v2/money/currencies", { useAuth: false });
  getExchangeRates = withPromise("GET v2/money/exchange/rates", { fields: [] });
  exchangeMoney = withCallbacks("POST v2/money/exchange", { repeatable: false });
  getTransferInfo = withCallbacks("GET v2/money/transfer");
  transferMoney = withCallbacks("POST v2/money/transfer", { repeatable: false });
  addPlayMoney = withCallbacks("POST v2/money/add/play", { repeatable: false });
  getHistory = withCallbacks("GET v2/money/transactions");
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

export interface ExchangeRate extends Attributes {
  id: number;
  /** ISO codes. */
  currencyFrom: string;
  currencyTo: string;
  exchangeRate: number;
  precision: number;
  createDate: string;
}

export interface TransferInfo {
  minAmount: number;
  maxAmount: number;
  remainingLimit: number;
  fee: unknown;
  autoLimits?: TransferAutoLimits;
}

interface TransferAutoLimits {
  daily: number;
  limit: number;
  monthly: number;
  type: number;
  weekly: number;
}

type AmountByCurrency = Record<string, number>;

export class CurrenciesDataParser extends BaseDataParser {
  parseCurrenciesData(document: ReplyDocument | null | undefined): CurrencyInfoData[] {
    return document ? resourcesOf(document).map((resource) => this.parseCurrencyInfo(resource)) : [];
  }

  parseCurrencyInfo({ id, attributes = {} }: Pick<Resource, "id" | "attributes">): CurrencyInfoData {
    const currency = Object.assign(new CurrencyInfoData(), { id: wholeNumber(id) });
    return fillRecord(currency, attributes, { allowP2P: "allowPointToPoint", useCasino: "useForCasino" });
  }

  parseExchangeRatesData(document: ReplyDocument): ExchangeRate[] {
    this.parseAndThrowErrors(document);
    return attributesOfAll<ExchangeRate>(document).map((rate) => ({ ...rate, id: wholeNumber(rate.id) }));
  }

  parseTransferInfoData(document: ReplyDocument): Record<string, TransferInfo> {
    const {
      currencies = [],
      minAmount,
      maxAmount,
      remainingLimit,
      fee,
    } = this.parseSuccessData<{
      currencies: string[];
      minAmount: AmountByCurrency;
      maxAmount: AmountByCurrency;
      remainingLimit: AmountByCurrency;
      fee: unknown;
    }>(document);
    const infos = new Map<string, TransferInfo>();
    for (const isoCode of currencies) {
      infos.set(isoCode, {
        minAmount: minAmount?.[isoCode] || 0,
        maxAmount: maxAmount?.[isoCode] || 0,
        remainingLimit: remainingLimit?.[isoCode] || 0,
        fee,
      });
    }
    for (const { attributes } of includedOf<TransferAutoLimits & { currency: string }>(
      document,
      "transfer-auto-limits",
    )) {
      const info = attributes && infos.get(attributes.currency);
      if (!info) continue;
      const { daily, limit, monthly, type, weekly } = attributes;
      info.autoLimits = { daily, limit, monthly, type, weekly };
    }
    return Object.fromEntries(infos);
  }
}

export const money: CoreServices = {
  moneyWebService: MoneyWebService,
  currenciesDataParser: CurrenciesDataParser,
};
