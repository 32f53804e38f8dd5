/*
 * Sends the request for a page of winners and reports the outcome as a notice. The screen
 * controller asks for a page by notice, this controller calls the web service, and success or
 * failure goes back through the same scope. While a request runs, a flag in the widget's model
 * tells the others so.
 */
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import type { Refusal } from "#framework/requests/readFieldErrors";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ReplyDocument } from "#web-api/replyDocument";
import { tournaments } from "#web-api/tournaments";

export interface WinnersQuery {
  page: number;
  /** As JSON text. */
  filter: string;
}

export class PokerWidgetSpinTopWinnersController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () =>
    this.getScopeModel(ModelType.POKER_WIDGET_SPIN_TOP_WINNERS_MODEL),
  );

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_SPIN_TOP_WINNERS_CONTROLLER);
    // Fields are set up as soon as the parent's constructor returns, so getWinners exists by now.
    this.addScopeHandler(NotificationType.PW_GET_SPIN_TOP_WINNERS_REQUEST, this.getWinners);
  }

  private getWinners = (query: WinnersQuery): Promise<void> =>
    this.requests.send({
      flag: "spinTopWinnersRequested",
      whenBusy: "replace",
      call: () => tournaments.tournamentWebService.getSpinTopWinners(query),
      // A reply can arrive and still be a refusal. One with errors or a message yields undefined
      // here, so it isn't read as a page of winners.
      read: (reply: ReplyDocument & Refusal) => (reply.errors || reply.message ? undefined : reply),
      success: NotificationType.PW_GET_SPIN_TOP_WINNERS_SUCCESS,
      failed: NotificationType.PW_GET_SPIN_TOP_WINNERS_FAILED,
    });
}
