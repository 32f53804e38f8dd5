/*
 * Describes the cashier's single-run calls as data: the notice that starts each one, the model's
 * flag that marks it as under way, the request to the server, the reading of the reply and the
 * notices that tell the end. A reply goes through read, whose result decides between success and
 * failure. The kinds that fetch balance, tickets, levels and transfer info also store what they
 * read in the model there, before they return it. Those that move money are marked with isChange.
 */
import type { FlagOf } from "#framework/requests/calls";
import type { GuardedRequests } from "#framework/requests/GuardedRequests";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { parseDate } from "#services/helper/serverValues";
import type { PokerWidgetClientModel } from "#shell/client/PokerWidgetClientModel";
import type { RequestData } from "#web-api/BaseWebService";
import { isRefused, unlessRefused } from "#web-api/readAttributes";
import { firstAttributesOf, type ReplyDocument, recordsOf } from "#web-api/replyDocument";
import type { CashierChanges } from "./CashierChanges";
import { noTicket, type PokerWidgetCashierModel } from "./models";

export interface TransferRequest {
  nick: string;
  /** The ISO code. */
  currency: string | null;
  /** In minor units. */
  amount: number;
  notes: string;
  tfaCode: string;
}

export interface ExchangeRequest {
  currencyFrom: string | null;
  currencyTo: string | null;
  /** In minor units of the currency that is given. */
  exchangeAmount: number;
  /** The rate that the player has agreed to. */
  acceptExchangeRate: number;
  acceptPrecision: number;
}

/** What the calls need of the controller that makes them. */
export interface Cashier extends PokerWidgetBaseController {
  readonly model: PokerWidgetCashierModel;
  readonly clientModel: PokerWidgetClientModel;
  readonly requests: GuardedRequests<PokerWidgetCashierModel>;
  readonly changes: CashierChanges<PokerWidgetCashierModel>;
  addRequestKind(kind: RequestKind): void;
  updateUserLevel(): void;
}

/** A call of which one runs at a time, from the notice that asks for it to those that tell how it ended. */
export interface RequestKind {
  notice: string;
  /**
   * Each entry of the table has a flag of its own. Two kinds with the same flag couldn't be told
   * apart while one of them runs.
   */
  flag: FlagOf<PokerWidgetCashierModel>;
  /** It moves money. */
  isChange?: boolean;
  /**
   * The body comes from the notice. Not each kind uses it: the calls for transfer info and play
   * money send fixed arguments instead.
   */
  call(cashier: Cashier, body: RequestData): Promise<ReplyDocument>;
  /** Takes the result out of a reply without errors, and stores it; undefined when it says no all the same. */
  read(reply: ReplyDocument, cashier: Cashier): unknown;
  /**
   * Optional, for kinds whose stored data others follow: balance, tickets and levels have such a
   * notice, while transfer info and the money-moving kinds do without.
   */
  changed?: string;
  success: string;
  failed: string;
}

/**
 * The service is looked up at each call, because the table is built when the module loads, before
 * there is a cashier to ask.
 */
const users = (cashier: Cashier) => cashier.getWidgetsScopeParam(ParamType.userWebService);
const money = (cashier: Cashier) => cashier.getWidgetsScopeParam(ParamType.moneyWebService);

/** For operations whose result always says whether they were done. */
const readResult = (reply: ReplyDocument) => {
  // A reply without errors isn't enough here. One with the record { success: false } gives
  // undefined and so counts as failed, as does an empty one, while { success: true, amount: 500 }
  // is returned whole and becomes the data of the success notice.
  const result = firstAttributesOf(reply);
  return result.success && !isRefused(reply) ? result : undefined;
};

/**
 * A new entry needs its flag among the model's underWay fields, and not in noData: forgetData
 * resets the latter, and a refresh would then let a second call start beside the first.
 */
export const requestKinds: RequestKind[] = [
  {
    notice: NotificationType.PW_GET_BALANCE_REQUEST,
    flag: "balanceRequested",
    call: (cashier, body) => users(cashier).getBalance(body),
    read(reply, cashier) {
      const balance = cashier.getParam(ParamType.usersDataParser).parseBalanceData(reply);
      // Both fields are set in one update, so nobody sees the new amounts beside the old order of
      // currencies.
      cashier.model.update({ balance: balance.info, currencies: balance.list });
      return balance;
    },
    changed: NotificationType.PW_CASHIER_BALANCE_CHANGED,
    success: NotificationType.PW_GET_BALANCE_SUCCESS,
    failed: NotificationType.PW_GET_BALANCE_FAILED,
  },
  {
    notice: NotificationType.PW_GET_TICKETS_REQUEST,
    flag: "ticketsRequested",
    call: (cashier, body) => users(cashier).getTickets(body),
    read(reply, cashier) {
      // The spread has to come first: the parsed date then replaces the server's raw value, and a
      // Ticket holds a Date or null.
      const tickets = recordsOf(reply, noTicket).map((ticket) => ({
        ...ticket,
        expirationDate: parseDate(ticket.expirationDate),
      }));
      cashier.model.setTickets(tickets);
      return tickets;
    },
    changed: NotificationType.PW_CASHIER_TICKETS_CHANGED,
    success: NotificationType.PW_GET_TICKETS_SUCCESS,
    failed: NotificationType.PW_GET_TICKETS_FAILED,
  },
  {
    notice: NotificationType.PW_GET_LEVELS_REQUEST,
    flag: "levelsRequested",
    call: (cashier, body) => cashier.getWidgetsScopeParam(ParamType.levelsWebService).getLevels(body),
    read(reply, cashier) {
      const levels = cashier.getParam(ParamType.levelsDataParser).parseLevels(reply);
      // The levels are stored before updateUserLevel is called, so that it finds the new list in
      // the model and not the previous one.
      cashier.model.setLevels(levels);
      cashier.updateUserLevel();
      return levels;
    },
    changed: NotificationType.PW_LEVELS_CHANGED,
    success: NotificationType.PW_GET_LEVELS_SUCCESS,
    failed: NotificationType.PW_GET_LEVELS_FAILED,
  },
  {
    notice: NotificationType.PW_CASHIER_GET_TRANSFER_INFO_REQUEST,
    flag: "transferInfoRequested",
    call: (cashier) => money(cashier).getTransferInfo({ include: "transfer-auto-limits" }),
    read(reply, cashier) {
      const transferInfo = cashier.getParam(ParamType.currenciesDataParser).parseTransferInfoData(reply);
      cashier.model.setTransferInfo(transferInfo);
      return transferInfo;
    },
    success: NotificationType.PW_CASHIER_GET_TRANSFER_INFO_SUCCESS,
    failed: NotificationType.PW_CASHIER_GET_TRANSFER_INFO_FAILED,
  },
  {
    notice: NotificationType.PW_CASHIER_TRANSFER_REQUEST,
    flag: "transferRequested",
    isChange: true,
    call: (cashier, body) => money(cashier).transferMoney(body),
    read: unlessRefused,
    success: NotificationType.PW_CASHIER_TRANSFER_SUCCESS,
    failed: NotificationType.PW_CASHIER_TRANSFER_FAILED,
  },
  {
    notice: NotificationType.PW_CASHIER_EXCHANGE_REQUEST,
    flag: "exchangeRequested",
    isChange: true,
    call: (cashier, body) => money(cashier).exchangeMoney(body),
    read: readResult,
    success: NotificationType.PW_CASHIER_EXCHANGE_SUCCESS,
    failed: NotificationType.PW_CASHIER_EXCHANGE_FAILED,
  },
  {
    notice: NotificationType.PW_CASHIER_GET_PLAY_MONEY_REQUEST,
    flag: "addPlayMoneyRequested",
    isChange: true,
    call: (cashier) => money(cashier).addPlayMoney(null),
    read: readResult,
    success: NotificationType.PW_CASHIER_GET_PLAY_MONEY_SUCCESS,
    failed: NotificationType.PW_CASHIER_GET_PLAY_MONEY_FAILED,
  },
];
