/*
 * Gives types to the keys of shared registries and leaves nothing at run time, since its imports
 * and declarations are types alone. The first block ties the cashier's model and controller keys
 * to their classes, and the second ties notices to the bodies they carry. Sender and listener of a
 * notice can thus be checked against one shape. Where a call has notices for its request, success
 * and failure, each has its own entry, as the three bodies may differ.
 */
import type { OutcomeOf, RequestResult, Success } from "#framework/requests/calls";
import type * as ControllerType from "#registry/ControllerType";
import type * as ModelType from "#registry/ModelType";
import type * as NotificationType from "#registry/NotificationType";
import type { PaymentMethod, Transaction } from "#web-api/paymentRecords";
import type { PokerWidgetCashierController } from "./dataController";
import type { HistoryQuery, PokerWidgetCashierModel, Ticket, TransactionId } from "./models";
import type {
  MethodRequest,
  PaymentFailure,
  PaymentRequest,
  PaymentStep,
  PaymentSuccess,
} from "./PaymentRequests";
import type { Membership } from "./redeemCode";
import type { ExchangeRequest, TransferRequest } from "./requestKinds";
import type { HistoryPage } from "./TransactionRequests";

declare module "#framework/parts" {
  interface Models {
    [ModelType.POKER_WIDGET_CASHIER_MODEL]: PokerWidgetCashierModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CASHIER_CONTROLLER]: PokerWidgetCashierController;
  }
}

declare module "#registry/notices" {
  interface NoticeBodies {
    /**
     * The whole ticket travels and not just its id, so a listener needn't look it up in the
     * model's list, which forgetData empties.
     */
    [NotificationType.PW_CASHIER_TICKET_USE]: Ticket;
    [NotificationType.PW_CASHIER_TICKET_REDEEM]: Ticket;
    [NotificationType.PW_CASHIER_GET_PLAY_MONEY_FAILED]: RequestResult;

    [NotificationType.PW_CASHIER_TRANSFER_REQUEST]: TransferRequest;
    [NotificationType.PW_CASHIER_TRANSFER_SUCCESS]: OutcomeOf<TransferRequest>;
    [NotificationType.PW_CASHIER_TRANSFER_FAILED]: OutcomeOf<TransferRequest>;
    [NotificationType.PW_CASHIER_EXCHANGE_REQUEST]: ExchangeRequest;
    [NotificationType.PW_CASHIER_EXCHANGE_SUCCESS]: OutcomeOf<ExchangeRequest>;
    [NotificationType.PW_CASHIER_EXCHANGE_FAILED]: OutcomeOf<ExchangeRequest>;

    [NotificationType.PW_CASHIER_USE_REDEEM_CODE_REQUEST]: { joinCode: string };
    /** One record for a task's code, a list for a promotion's. */
    [NotificationType.PW_CASHIER_USE_REDEEM_CODE_SUCCESS]: Membership | Membership[];
    /** The server's errors, or the one `Error` of a lost call. */
    [NotificationType.PW_CASHIER_USE_REDEEM_CODE_FAILED]: { errors: unknown[]; isPast?: true };

    [NotificationType.PW_CASHIER_HISTORY_REQUEST]: HistoryQuery;
    /**
     * Different queries may be under way side by side, so the answer brings its query back. A
     * listener that asked for page 2 can tell by requestData that an answer for page 1 isn't its
     * own.
     */
    [NotificationType.PW_CASHIER_HISTORY_SUCCESS]: Success<HistoryPage> & { requestData: HistoryQuery };
    [NotificationType.PW_CASHIER_HISTORY_FAILED]: RequestResult & { requestData: HistoryQuery };
    [NotificationType.PW_CASHIER_CANCEL_TRANSACTION_REQUEST]: { id: TransactionId };
    /**
     * The model keeps a list of ids being cancelled, so several may end in any order and each
     * ending names its transaction. The record may be null, and then the id is all that a listener
     * has to go by.
     */
    [NotificationType.PW_CASHIER_CANCEL_TRANSACTION_SUCCESS]: {
      transactionId: TransactionId;
      transaction: Transaction | null;
    };
    [NotificationType.PW_CASHIER_CANCEL_TRANSACTION_FAILED]: {
      transactionId: TransactionId;
      error: string;
      /** Nobody has answered: it may be cancelled all the same. */
      isLost?: true;
    };

    [NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_REQUEST]: MethodRequest;
    [NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_REQUEST]: MethodRequest;
    /**
     * The body may be undefined, so a listener has to cope with there being no method to show.
     */
    [NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_CHANGED]: PaymentMethod | undefined;
    [NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_CHANGED]: PaymentMethod | undefined;
    [NotificationType.PW_CASHIER_DEPOSIT_GET_METHOD_FAILED]: RequestResult;
    [NotificationType.PW_CASHIER_CASHOUT_GET_METHOD_FAILED]: RequestResult;
    [NotificationType.PW_CASHIER_DEPOSIT_REQUEST]: PaymentRequest;
    [NotificationType.PW_CASHIER_CASHOUT_REQUEST]: PaymentRequest;
    [NotificationType.PW_CASHIER_DEPOSIT_SUCCESS]: PaymentSuccess;
    [NotificationType.PW_CASHIER_CASHOUT_SUCCESS]: PaymentSuccess;
    [NotificationType.PW_CASHIER_DEPOSIT_FAILED]: PaymentFailure;
    [NotificationType.PW_CASHIER_CASHOUT_FAILED]: PaymentFailure;
    [NotificationType.PW_CASHIER_CHANGE_DEPOSIT_STEP]: PaymentStep;
    [NotificationType.PW_CASHIER_CHANGE_CASHOUT_STEP]: PaymentStep;
    /**
     * The amount has no promised type: a listener must narrow it before calculating with it or
     * formatting it.
     */
    [NotificationType.PW_CASHIER_MADE_DEPOSIT]: { amount: unknown };
    [NotificationType.PW_CASHIER_MADE_CASH_OUT]: { amount: unknown };
  }
}
