/*
 * Sends requests about deposits, withdrawals and the web3 steps of a transaction. Small factories
 * take a direction or step and return the functions that the service holds as fields. Those
 * functions reach the send methods and the channel through `this`, so they must be called on the
 * service; one that is detached from it fails.
 */
import * as PlatformType from "#registry/codes/PlatformType";
import * as ParamType from "#registry/ParamType";
import { serviceGroup } from "#services/serviceGroup";
import {
  BaseWebService,
  type OnFailure,
  type OnSuccess,
  type RequestData,
  type RequestOptions,
} from "./BaseWebService";
import { PaymentsDataParser } from "./PaymentsDataParser";
import type { ReplyDocument } from "./replyDocument";

interface PaymentOptions extends RequestOptions {
  /** What the chosen preset adds to the address. */
  extraUrlParams?: object;
}

type Direction = "deposits" | "withdrawals";
type Id = string | number;

const methodList = (direction: Direction) =>
  function (
    this: PaymentsWebService,
    _data?: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    { urlData }: RequestOptions = {},
  ): Promise<ReplyDocument> {
    // `_data` is ignored and null goes out instead. Of the options only `urlData` is used, and a
    // `channel` in it replaces the service's own.
    return this.sendRequest(direction, null, onSuccess, onFailure, {
      method: "GET",
      camelizeKeys: false,
      urlData: { channel: this.getChannel(), ...urlData },
    });
  };

const methodDetails = (direction: Direction) =>
  function (
    this: PaymentsWebService,
    methodId: Id,
    { extraUrlParams, ...options }: PaymentOptions = {},
  ): Promise<ReplyDocument> {
    // Encoding keeps the id a single path segment: "a/b" becomes "a%2Fb". As `options` is spread
    // last, a `urlData` in it replaces the whole object built here, channel and `extraUrlParams`
    // included.
    return this.send(`${direction}/${encodeURIComponent(methodId)}`, null, {
      method: "GET",
      camelizeKeys: false,
      urlData: { channel: this.getChannel(), ...extraUrlParams },
      ...options,
    });
  };

/** The callbacks learn the method's id along with the data. */
const payment = (direction: Direction) =>
  function (
    this: PaymentsWebService,
    methodId: Id,
    data: RequestData,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    { extraUrlParams, ...options }: PaymentOptions = {},
  ): Promise<ReplyDocument> {
    const webview = this.isQT() || undefined;
    // `repeatable: false` comes after `options`, so no caller can turn it on for a payment;
    // `payload` and `urlData` come before and can be replaced.
    return this.sendRequest(`${direction}/${encodeURIComponent(methodId)}`, data, onSuccess, onFailure, {
      camelizeKeys: false,
      urlData: { channel: this.getChannel(), webview, ...extraUrlParams },
      payload: { method: methodId },
      ...options,
      repeatable: false,
    });
  };

const web3Transaction = (step: "assign" | "cancel") =>
  function (this: PaymentsWebService, transactionId: Id, data?: RequestData): Promise<ReplyDocument> {
    // The path brings its own `payments/`, and getWebApiUrl already ends in `/payments`, so the
    // bare origin serves as the endpoint.
    return this.send(`payments/${encodeURIComponent(transactionId)}/web3/${step}`, data, {
      endpoint: this.getOriginUrl(),
      repeatable: false,
      camelizeKeys: false,
      urlData: { channel: this.getChannel() },
    });
  };

/** Payment methods describe their own fields, so all replies keep the server's keys. */
export class PaymentsWebService extends BaseWebService {
  getDeposits = methodList("deposits");
  getDeposit = methodDetails("deposits");
  doDeposit = payment("deposits");
  getWithdrawals = methodList("withdrawals");
  getWithdrawal = methodDetails("withdrawals");
  doWithdrawal = payment("withdrawals");
  assignTransaction = web3Transaction("assign");
  cancelTransaction = web3Transaction("cancel");

  override getWebApiUrl(): string {
    return `${super.getWebApiUrl()}/payments`;
  }

  override getChannel(): string {
    return "clients";
  }

  getOriginUrl(): string {
    // Keeps scheme, host and port and drops the path. The URL constructor throws on a relative
    // address, so the base must be absolute.
    return new URL(this.getWebApiUrl()).origin;
  }

  isQT(): boolean {
    return this.getWidgetsScopeParam(ParamType.wrapper) === PlatformType.QT;
  }
}

export const payments = serviceGroup({
  paymentsWebService: PaymentsWebService,
  paymentsDataParser: PaymentsDataParser,
});
