/*
 * Sends the calls for history pages and for cancellations, and tells by notices how they ended. A
 * page goes through the cashier's `requests` and a cancellation through its `changes`, each under
 * a kind and a key. The model lists a query or an id from the moment its call is made; before an
 * outcome is told, both lists are cut down to what still runs. The two kinds share the newest
 * query, with which a cancellation can look up what became of its transaction.
 */
import type { RequestResult } from "#framework/requests/calls";
import { type Refusal, readFieldErrors } from "#framework/requests/readFieldErrors";
import { isPended } from "#registry/codes/TransactionPendedState";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { PaymentsDataParser } from "#web-api/PaymentsDataParser";
import { payments } from "#web-api/payments";
import { isRefused, whenGood } from "#web-api/readAttributes";
import { firstAttributesOf, includedOf, type ReplyDocument, type Resource } from "#web-api/replyDocument";
import type { HistoryQuery, TransactionId } from "./models";
import type { Cashier } from "./requestKinds";

export type HistoryPage = ReturnType<PaymentsDataParser["parseHistoryResultData"]>;

/**
 * `forgetEnded` finds a running call only by the very kind and key it was sent with, so both
 * places use these constants.
 */
const HISTORY = "history";
const CANCEL = "cancel";

/** The same for two queries that differ only in the order of their fields. */
const keyOf = (query: HistoryQuery) => JSON.stringify(Object.entries(query).sort());

const readPage = (reply: ReplyDocument) => payments.paymentsDataParser.parseHistoryResultData(reply);

/**
 * Undefined if there is neither an error message nor a field error; `cancel` then shows its own
 * text, as it does for an empty message.
 */
const getReason = ({ data, error }: RequestResult) =>
  error?.message ?? readFieldErrors(data as Refusal).messages[0]?.text;

/** Pages of the history, and cancellations. Different ones run side by side; the model lists them meanwhile. */
export class TransactionRequests {
  /** Of the page that the player sees. */
  private newestQuery: HistoryQuery = {};

  constructor(private readonly cashier: Cashier) {}

  listen(): void {
    this.cashier.addScopeHandler(NotificationType.PW_CASHIER_HISTORY_REQUEST, this.getHistory);
    this.cashier.addScopeHandler(NotificationType.PW_CASHIER_CANCEL_TRANSACTION_REQUEST, this.cancel);
  }

  /**
   * Asks what still runs instead of removing one entry: with 7 and 9 being cancelled, the end of 7
   * leaves [9]. So it also serves after a reset, when no single call has ended.
   */
  forgetEnded(): void {
    const { model, requests, changes } = this.cashier;
    const { historyRequests, cancelTransactionRequests } = model.fields;
    model.update({
      historyRequests: historyRequests.filter((query) => requests.isRunning(HISTORY, keyOf(query))),
      cancelTransactionRequests: cancelTransactionRequests.filter((id) => changes.isRunning(CANCEL, id)),
    });
  }

  private get service() {
    return this.cashier.getWidgetsScopeParam(ParamType.moneyWebService);
  }

  /**
   * The lists are put right first, so that a listener that reads the model on this notice no
   * longer finds the ended call there.
   */
  private tell(notice: string, body: object): void {
    this.forgetEnded();
    this.cashier.sendScopeNotification(notice, body);
  }

  private getHistory = (requestData: HistoryQuery): Promise<void> => {
    const { model, requests } = this.cashier;
    this.newestQuery = requestData;
    return requests.send({
      kind: HISTORY,
      key: keyOf(requestData),
      // Listed inside `call`, so that a query for which no call is made leaves no entry behind.
      call: () => {
        model.setHistoryRequests([...model.getHistoryRequests(), requestData]);
        return this.service.getHistory(requestData);
      },
      read: whenGood(readPage),
      success: (result) => this.tell(NotificationType.PW_CASHIER_HISTORY_SUCCESS, { ...result, requestData }),
      failed: (result) => this.tell(NotificationType.PW_CASHIER_HISTORY_FAILED, { ...result, requestData }),
    });
  };

  private cancel = ({ id: transactionId }: { id: TransactionId }): Promise<void> => {
    const { model, changes } = this.cashier;
    return changes.send({
      kind: CANCEL,
      key: transactionId,
      call: () => {
        model.setCancelTransactionRequests([...model.getCancelTransactionRequests(), transactionId]);
        return this.service.cancelTransaction(transactionId);
      },
      // `undefined` means refused. `null` means cancelled, but without a transaction in the reply
      // that could be shown.
      read: (reply) => {
        if (isRefused(reply) || !firstAttributesOf(reply).success) return undefined;
        // One without a state would read as completed.
        const hasState = ({ attributes }: Resource) => (attributes?.pended ?? "") !== "";
        return readPage({ data: includedOf(reply, "money-transaction").filter(hasState) }).list[0] ?? null;
      },
      // Reads the page last asked for once more, past `requests`, so neither the model's list nor
      // the newest query changes. It finds nothing if the transaction is still pending or is not
      // on that page.
      lookUp: async () => {
        const { list } = readPage(await this.service.getHistory(this.newestQuery));
        return list.find(({ id, pended }) => id === transactionId && !isPended(pended));
      },
      success: ({ data: transaction }) =>
        this.tell(NotificationType.PW_CASHIER_CANCEL_TRANSACTION_SUCCESS, { transactionId, transaction }),
      failed: (result) =>
        this.tell(NotificationType.PW_CASHIER_CANCEL_TRANSACTION_FAILED, {
          transactionId,
          error: getReason(result) || this.cashier.getLocalizedText("pw-transaction-cancel-failed"),
          ...(!result.success && { isLost: true }),
        }),
    });
  };
}
