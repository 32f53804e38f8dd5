/*
 * Turns two notifications of the widget's scope into effects outside it. A request for the list
 * becomes a web call whose parsed reply goes out again as a success or failure notification, and a
 * wish to close becomes a message to the host. Nothing is stored here but the state of the call,
 * which GuardedRequests keeps.
 */
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { casino } from "#web-api/casino";

export interface GameListQuery {
  deviceType: string;
  locale: string;
  /** As JSON text. */
  filter: string;
}

/** Asks the operator for the mini games, and tells the host that the player wants them closed. */
export class WidgetMiniGamesController extends PokerWidgetBaseController {
  private readonly requests = new GuardedRequests(this, () =>
    this.getScopeModel(ModelType.WIDGET_MINI_GAMES_MODEL),
  );

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_MINI_GAMES_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_MG_GAME_LIST_REQUEST, this.getGameList);
    this.addScopeHandler(NotificationType.PW_MG_SEND_CLOSE, () => this.tellHost(WidgetMessageType.ON_CLOSE));
  }

  /** The list on its way is perhaps another player's. */
  resetData(): void {
    this.requests.reset();
  }

  /**
   * As an arrow field it exists before the constructor body hands it over as a handler, and it
   * keeps its `this`.
   */
  private getGameList = (query: GameListQuery): Promise<void> =>
    this.requests.send({
      flag: "gameListRequested",
      whenBusy: "replace",
      call: () => casino.casinoWebService.getGameList(query),
      // The parser gets no reply that has errors or lacks data.
      read: (reply) =>
        reply.errors || !reply.data ? undefined : casino.casinoDataParser.parseGameListData(reply),
      success: NotificationType.PW_MG_GAME_LIST_SUCCESS,
      failed: NotificationType.PW_MG_GAME_LIST_FAILED,
    });
}
