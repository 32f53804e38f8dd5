/*
 * Keeps the screen model of the sportsbook list in step with the player, the host and the server.
 * Notifications lead either to a request for the games or to a change of currentId and autoPlay,
 * the two fields that decide whether a game or the list is on screen. The list is a prerequisite
 * only while no game is selected, so each change of choice asks for the prerequisites again. A
 * reply stores the games, filters them, settles the current game and then checks readiness.
 */
import type { RequestResult } from "#framework/requests/calls";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { showFailure } from "#framework/requests/showFailure";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { containsText } from "#shell/lists/containsText";
import { MountedScreenController } from "#shell/waiting/MountedScreenController";
import type { Prerequisite } from "#shell/waiting/Prerequisites";
import { type CasinoGame, casino } from "#web-api/casino";
import { type GameId, gameSelected, isChosen, NO_GAME } from "./models";

/** Loads the sportsbook's games, and keeps which of them is open. */
export class WidgetSportsbookGameListScreenController extends MountedScreenController {
  private readonly requests = new GuardedRequests(this, () => this.screenModel);

  private readonly games: Prerequisite = {
    // An empty list counts as there, since an empty array is truthy; only null means that it still
    // has to be asked for.
    isThere: () => Boolean(this.screenModel.getGames()),
    ask: () => this.sendScopeNotification(NotificationType.SPORTSBOOK_GAME_LIST_GET_GAMES),
  };

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_CONTROLLER);
    this.addScopeHandler(NotificationType.SPORTSBOOK_GAME_LIST_GET_GAMES, (how) =>
      this.getGames(how?.pullDownActive),
    );
    this.addScopeHandler(NotificationType.SPORTSBOOK_GAME_LIST_CHANGE_SEARCH_STRING, (text) => {
      this.screenModel.setSearchText(text);
      this.updateFilteredGames();
    });
    this.addScopeHandler(NotificationType.SPORTSBOOK_GAME_CHANGE_CURRENT_ID, (id) => {
      // autoPlay must be set before choose, which asks for the prerequisites and thereby reads it.
      // With the id "-1" autoPlay becomes true and no list is needed; with "football" it becomes
      // false and the id alone selects the game.
      this.screenModel.setAutoPlay(!isChosen(id));
      this.choose(id);
    });
    this.addScopeHandler(NotificationType.POKER_WIDGET_CHANGE_SPORTSBOOK_GAME, ({ data }) => {
      // While the sportsbook runs by itself the host's choice is ignored. Otherwise a message
      // without an id means NO_GAME and leads back to the list.
      if (!this.screenModel.getAutoPlay()) this.choose(data?.id ?? NO_GAME);
    });
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      this.requests.restart();
      // Games already loaded are fetched again after a change of language; if there are none yet,
      // no request is added here.
      if (this.screenModel.getGames()) this.getGames();
    });
    this.addScopeHandler(NotificationType.CASINO_GAME_CLOSE, ({ hasLeft }) => this.leaveGame(hasLeft));
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_MODEL);
  }

  /** A game that the host has chosen runs without the list. */
  protected override getPrerequisites() {
    return gameSelected(this.screenModel.fields) ? [] : [this.games];
  }

  protected override onShow(): void {
    super.onShow();
    this.initWidget();
  }

  override resetWidget(): void {
    super.resetWidget();
    this.requests.reset();
    // The reset would otherwise also clear isShown, which tells of the widget's visibility and not
    // of its data.
    this.screenModel.reset({ isShown: this.screenModel.getIsShown() });
  }

  protected override checkScreenReady(): void {
    // Readiness is withdrawn when a prerequisite is missing, for instance when the player returns
    // from a game to a list that never came.
    if (this.prerequisites.areThere()) super.checkScreenReady();
    else this.setWidgetScreenReady(false);
  }

  private choose(id: GameId): void {
    this.screenModel.setCurrentId(id);
    this.prerequisites.request();
  }

  /** From the list the player starts it again, also where it is the only one. */
  private leaveGame(hasLeft: boolean): void {
    // One that starts by itself would open another window with each new token.
    if (hasLeft && this.screenModel.getAutoPlay()) {
      this.tellHost(WidgetMessageType.ON_CLOSE);
      return;
    }
    // Without this, gameSelected would stay true for an operator with one sportsbook, and the game
    // would start again instead of showing its tile.
    this.screenModel.setAutoPlay(false);
    this.choose(NO_GAME);
  }

  protected getGames(isPulled = false): Promise<void> {
    if (isPulled) this.screenModel.setPullDownActive(true);
    return this.requests.send({
      flag: "gamesRequested",
      call: () => casino.casinoWebService.getSportsbookGames(),
      read: (reply) => {
        const parsed = casino.casinoDataParser.parseSportsbookGamesData(reply);
        // A reply that parses to something without a list gives undefined here instead of games.
        return "list" in parsed ? parsed.list : undefined;
      },
      success: ({ data }) => this.setGames(data),
      failed: (result) => this.onGamesFailed(result),
    });
  }

  private onGamesFailed(result: RequestResult): void {
    // The pull has to end on failure too, and before the early return below, or its indicator
    // would stay on behind the game.
    this.screenModel.setPullDownActive(false);
    // A game lies in the list's place.
    if (gameSelected(this.screenModel.fields)) return;
    // With an older list still on screen a message is enough; without one the whole screen shows
    // the error.
    if (this.screenModel.getGames()) showFailure(this, result, "pw-sportsbook-game-list-request-failed");
    else this.showScreenError();
  }

  private setGames(games: CasinoGame[]): void {
    this.screenModel.batch(() => {
      // The games must be stored first, because updateFilteredGames reads them back from the
      // model. The batch holds the three changes together.
      this.screenModel.update({ games, pullDownActive: false });
      this.updateFilteredGames();
      this.updateCurrentGame(games);
    });
    this.checkScreenReady();
  }

  protected updateFilteredGames(): void {
    const { games, searchText } = this.screenModel.fields;
    this.screenModel.setFilteredGames((games ?? []).filter(({ title }) => containsText(title, searchText)));
  }

  protected updateCurrentGame(games: CasinoGame[]): void {
    const autoPlay = games.length <= 1;
    const currentId = this.screenModel.getCurrentId();
    // With two or more games the current id stays, even if the new list lacks it. With one game
    // "1", a current id "1" stays and "2" becomes NO_GAME. With an empty list the comparison is
    // against undefined, so the id becomes NO_GAME as well.
    const isGone = autoPlay && games[0]?.id !== currentId;
    this.screenModel.update({ autoPlay, currentId: isGone ? NO_GAME : currentId });
  }
}
