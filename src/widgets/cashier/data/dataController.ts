/*
 * Turns the notices of the cashier's tabs into web calls or messages to the host, and sends the
 * outcomes back as notices. Loads go through `requests` and whatever changes the account through
 * `changes`; payments and transactions have helpers that use the same two through this controller.
 * The constructor ties each notice to its handler. A good answer is read and noted in the model
 * before its success is told. Clearing resets both kinds of calls before it tidies the lists of
 * running ones.
 */
import { throttle } from "es-toolkit";
import { errorsOf } from "#framework/errors";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { amounts, formatInFull } from "#services/currencies/amounts";
import { Questions } from "#shell/host/Questions";
import type { RequestData } from "#web-api/BaseWebService";
import { whenGood } from "#web-api/readAttributes";
import { cashout, deposit } from "../twins";
import { CashierChanges } from "./CashierChanges";
import { type PokerWidgetCashierModel, type Ticket, USER_DETAILS } from "./models";
import { PaymentRequests } from "./PaymentRequests";
import { readMemberships, redeemCode } from "./redeemCode";
import { type RequestKind, requestKinds } from "./requestKinds";
import { TransactionRequests } from "./TransactionRequests";

/** Notices that go on to the host with their bodies. */
const hostRelays = {
  [NotificationType.PW_CASHIER_OPEN_DEPOSIT_WINDOW]: WidgetMessageType.OPEN_DEPOSIT_WINDOW,
  [NotificationType.PW_CASHIER_OPEN_CASHOUT_WINDOW]: WidgetMessageType.OPEN_CASHOUT_WINDOW,
  [NotificationType.PW_CASHIER_MADE_DEPOSIT]: WidgetMessageType.MADE_DEPOSIT,
  [NotificationType.PW_CASHIER_MADE_CASH_OUT]: WidgetMessageType.MADE_CASHOUT,
};

/** Makes the web calls of all tabs and speaks to the host for them. Tabs ask and are answered by notices. */
export class PokerWidgetCashierController extends PokerWidgetBaseController {
  readonly requests: GuardedRequests<PokerWidgetCashierModel> = new GuardedRequests(this, () => this.model);
  /**
   * When a call sent through here ends, even by failing, the cashier's answers are marked as
   * outdated. A plain load sent this way would outdate them for nothing.
   */
  readonly changes: CashierChanges<PokerWidgetCashierModel> = new CashierChanges(this, () => this.model);
  private readonly transactions: TransactionRequests = new TransactionRequests(this);
  /**
   * One for each direction. Each listens to its own twin's notices and keeps its own whole list of
   * methods.
   */
  private readonly payments = [deposit, cashout].map((twin) => new PaymentRequests(this, twin));
  private readonly questions = new Questions(this);

  /** The host asks what the ticket is for, and tells nobody when that has ended. */
  private readonly useTicket = throttle(
    (ticket: Ticket) => this.tellHost(WidgetMessageType.USE_TICKET, this.createTicketData(ticket)),
    TAP_TIME,
    { edges: ["leading"] },
  );

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_CONTROLLER);
    for (const kind of requestKinds) this.addRequestKind(kind);
    for (const payments of this.payments) payments.listen();
    this.transactions.listen();
    this.addScopeHandler(NotificationType.PW_CASHIER_USE_REDEEM_CODE_REQUEST, this.useRedeemCode);

    this.addScopeHandler(NotificationType.PW_CASHIER_RESET, () => this.clearModel());
    this.addScopeHandler(NotificationType.PW_CASHIER_CLEAR_MODEL, () => this.clearModel());
    this.addScopeHandler(NotificationType.PW_GET_BALANCE_FAILED, () => this.model.dropOutdatedBalance());
    // These details do not come through `addRequestKind`, which notes an answer by itself, so it
    // is done here.
    this.setWidgetsScopeNoteHandler(NotificationType.WA_USER_DETAILS_CHANGED, () => {
      this.model.noteAnswer(USER_DETAILS);
      this.updateUserLevel();
    });
    // Narrows the lists already loaded, without a new call.
    this.setWidgetsScopeNoteHandler(NotificationType.PW_CURRENCIES_CHANGED, () => {
      for (const payments of this.payments) payments.filterAnew();
    });

    for (const [notice, message] of Object.entries(hostRelays))
      this.addScopeHandler(notice, (body) => this.pokerWidgetSend(message, body as object | undefined));
    this.addScopeHandler(NotificationType.PW_CASHIER_SEND_CLOSE, () =>
      this.tellHost(WidgetMessageType.ON_CLOSE),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_VERIFY, () =>
      this.tellHost(WidgetMessageType.SHOW_VERIFICATION),
    );
    // All tickets share one throttle: a second tap within `TAP_TIME` of the first sends nothing,
    // even for another ticket.
    this.addScopeHandler(NotificationType.PW_CASHIER_TICKET_USE, (ticket) => this.useTicket(ticket));
    this.addScopeHandler(NotificationType.PW_CASHIER_TICKET_REDEEM, (ticket) =>
      this.showRedeemTicketConfirmation(ticket),
    );
    this.addScopeHandler(NotificationType.PW_CASHIER_TAB_CHANGED, () => this.questions.stopWaiting());
  }

  get model(): PokerWidgetCashierModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL);
  }

  get clientModel() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  /** Loads on their way are dropped, so that new ones go out at once. Money on its way stays guarded. */
  clearModel(): void {
    this.requests.reset();
    this.changes.reset();
    this.model.forgetData();
    // Has to follow the resets, because it keeps every entry whose call still runs. Called
    // earlier, it would keep the history queries that are just being dropped, and cancellations
    // under way stay listed either way.
    this.transactions.forgetEnded();
    this.questions.stopWaiting();
  }

  /**
   * Ties a notice to a call and its outcome notices. Both outcomes carry the asking notice's body
   * as `sent`, by which a listener can tell which request was answered.
   */
  addRequestKind({ notice, call, read, changed, success, failed, isChange, flag }: RequestKind): void {
    this.addScopeHandler(notice, (body) =>
      (isChange ? this.changes : this.requests).send({
        flag,
        success: (result) => this.sendScopeNotification(success, { ...result, sent: body }),
        failed: (result) => this.sendScopeNotification(failed, { ...result, sent: body }),
        call: () => call(this, body as RequestData),
        read: whenGood((reply) => {
          // The order counts: if `read` throws, the answer is not noted and no change is told.
          // Listeners to `changed` get the bare result, and find the answer already noted.
          const result = read(reply, this);
          this.model.noteAnswer(flag);
          if (changed) this.sendScopeNotification(changed, result);
          return result;
        }),
      }),
    );
  }

  /**
   * Needs both the player's details and the levels, which may come in either order, so it has to
   * run again when either arrives. Without details the level is `null`; without a matching entry
   * the info is undefined. Level 0 stays 0, as `??` replaces only null and undefined.
   */
  updateUserLevel(): void {
    const clientLevel = this.clientModel.getUserDetails()?.playerLevel ?? null;
    const clientLevelInfo = this.model.getLevels()?.find(({ id }) => id === clientLevel);
    this.model.update({ clientLevel, clientLevelInfo });
  }

  private useRedeemCode = ({ joinCode }: { joinCode: string }): Promise<void> => {
    // Remembered before the call, so that `redeemCode` can ask whether the same player is still
    // there.
    const playerId = this.clientModel.getPlayerId();
    return this.changes.send({
      flag: "useRedeemCodeRequested",
      call: () => redeemCode(joinCode, () => playerId === this.clientModel.getPlayerId()),
      read: readMemberships,
      success: ({ data, isPast }) => {
        this.sendScopeNotification(NotificationType.PW_CASHIER_USE_REDEEM_CODE_SUCCESS, data);
        // Empties the code field, but not for a past outcome, since the player may have typed
        // another code by then.
        if (!isPast) this.sendScopeNotification(NotificationType.PW_CASHIER_REDEEM_CODES_CHANGE_CODE, "");
      },
      // An error of the call itself is told alone; otherwise the errors are read from the reply.
      failed: ({ data, error, isPast }) =>
        this.sendScopeNotification(NotificationType.PW_CASHIER_USE_REDEEM_CODE_FAILED, {
          errors: error ? [error] : errorsOf(data as object),
          isPast,
        }),
    });
  };

  // Tickets

  protected showRedeemTicketConfirmation(ticket: Ticket): void {
    const { currencyHelper, dataFormatter } = amounts;
    // The ticket's currency code decides, and its own money type serves only if the code is
    // unknown. This is for the question alone: the host is sent the ticket's `moneyType` as it
    // stands.
    const moneyType = currencyHelper.getMoneyTypeByIsoCode(ticket.currency) ?? ticket.moneyType;
    const useCurrencyForShow = this.getScopeParam(ParamType.useCurrencyForShow);
    this.questions.ask(ticket.id, {
      content: this.getLocalizedText("pw-cashier-redeem-ticket-confirmation", {
        0: formatInFull(ticket.amount, moneyType, useCurrencyForShow),
        1: dataFormatter.formatMoneyType(moneyType, { isoCode: true }),
      }),
      confirmText: this.getLocalizedText("pw-confirm-yes"),
      cancelText: this.getLocalizedText("pw-confirm-cancel"),
      // Goes out on confirmation only, and not through the throttle of `useTicket`.
      confirm: () => this.tellHost(WidgetMessageType.REDEEM_TICKET, this.createTicketData(ticket)),
    });
  }

  /**
   * The host gets just these seven fields, with the expiration date converted to the server's
   * format. A field added to `Ticket` does not reach it unless it is added here.
   */
  protected createTicketData(ticket: Ticket): object {
    const { id, name, status, amount, moneyType, isConvertible } = ticket;
    const expirationDate = amounts.dataFormatter.convertToServerTemplate(ticket.expirationDate);
    return { id, name, expirationDate, status, amount, moneyType, isConvertible };
  }
}
