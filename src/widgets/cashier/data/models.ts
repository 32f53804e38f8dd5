import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { Id } from "#services/helper/serverValues";
import type { PlayerLevel } from "#web-api/lobby";
import type { TransferInfo } from "#web-api/money";
import type { PaymentMethod } from "#web-api/paymentRecords";
import type { Attributes } from "#web-api/replyDocument";
import type { BalanceInfo } from "#web-api/userRecords";

export const noTicket = {
  id: "",
  name: "",
  /** A `TicketStatus`. */
  status: 0,
  amount: 0,
  /** The ISO code. */
  currency: "",
  moneyType: 0,
  /** It may be turned into money. */
  isConvertible: false,
};

export type Ticket = typeof noTicket & {
  /** The server's time, read as if it were the local one. */
  expirationDate: Date | null;
};

export type MethodsById = Record<string, PaymentMethod>;

export type TransactionId = Id;

/** Goes to the server as it is. */
export type HistoryQuery = object;

/** What a refresh forgets. */
const noData = {
  /** By ISO code. */
  balance: null as Record<string, BalanceInfo> | null,
  /** The ISO codes of the balance, in the server's order. */
  currencies: [] as string[],
  levels: null as PlayerLevel[] | null,
  /** As the player's details have it: an id, or with some operators the whole record. */
  clientLevel: null as Id | PlayerLevel | null,
  clientLevelInfo: null as PlayerLevel | null,
  tickets: [] as Ticket[],
  /** By ISO code. */
  transferInfo: null as Record<string, TransferInfo> | null,

  depositMethods: {} as MethodsById,
  /** The ids to offer, in their order. */
  depositMethodsList: null as string[] | null,
  /** The methods whose details have been loaded. */
  depositMethodsEx: {} as MethodsById,
  depositPaymentText: null as Attributes | null,

  cashoutMethods: {} as MethodsById,
  cashoutMethodsList: null as string[] | null,
  cashoutMethodsEx: {} as MethodsById,
  cashoutPaymentText: null as Attributes | null,
};

const underWay = {
  balanceRequested: false,
  levelsRequested: false,
  ticketsRequested: false,
  depositMethodsRequested: false,
  depositMethodRequested: false,
  depositRequested: false,
  /** Whichever provider's. */
  checkoutOpen: false,
  cashoutMethodsRequested: false,
  cashoutMethodRequested: false,
  cashoutRequested: false,
  transferInfoRequested: false,
  useRedeemCodeRequested: false,
  exchangeRequested: false,
  transferRequested: false,
  addPlayMoneyRequested: false,
  cancelTransactionRequests: [] as TransactionId[],
  historyRequests: [] as HistoryQuery[],
};

/** The one question whose answer all widgets share. */
export const USER_DETAILS = "userDetails";

/** In milliseconds. */
export const MOMENT = 10_000;

/** So many milliseconds a balance serves that can't be renewed. */
const BALANCE_LIFE = 300_000;

const isNow = (time = 0) => Math.abs(Date.now() - time) < MOMENT;

/** What all tabs know of the account, and which calls are under way. */
export class PokerWidgetCashierModel extends modelWith(ModelType.POKER_WIDGET_CASHIER_MODEL, {
  ...noData,
  ...underWay,
}) {
  /** What the player is about: another thing with each edited field, tapped method, left tab and sent form. */
  wish = 0;

  beginWish(): void {
    this.wish++;
  }

  /** When each question was answered last, in milliseconds; 0 once money has moved since. */
  private readonly answers = new Map<string, number>();
  private movedAt = 0;

  noteAnswer(question: string): void {
    this.answers.set(question, Date.now());
  }

  hasAnswer(question: string): boolean {
    return this.answers.has(question);
  }

  /**
   * An answer of a moment ago needn't be asked for again, unless money has just moved: the operator may book it only
   * now. Once the clock was set back, it is one of the future.
   */
  hasNewAnswer(question: string): boolean {
    return isNow(this.answers.get(question)) && !isNow(this.movedAt);
  }

  outdateAnswers(): void {
    this.movedAt = Date.now();
    for (const question of this.answers.keys()) this.answers.set(question, 0);
  }

  /**
   * Until a new balance comes, the last one serves. Once that has failed, an old one is none, like one from before money
   * has moved.
   */
  dropOutdatedBalance(): void {
    if (Date.now() - (this.answers.get("balanceRequested") ?? 0) > BALANCE_LIFE) this.setBalance(null);
  }

  forgetData(): void {
    this.answers.clear();
    this.update(noData);
  }
}
