/*
 * Gathers what the mini games need, then settles the currency, may start a first game and reports
 * the screen as ready. The state lives in the screen model: initWidget asks for the data, arrivals
 * lead to checkScreenReady, and resetWidget clears the model except for what may come back. Once
 * games run, notifications change the active ids or the currency in that same model.
 */
import { union } from "es-toolkit";
import * as ControllerType from "#registry/ControllerType";
import * as CasinoCurrencyMode from "#registry/codes/CasinoCurrencyMode";
import { DETECT, DETECT_DEVICE, REDIRECT } from "#registry/codes/CasinoLaunchStrategy";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ClientStateChange } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import { getAudience } from "#shell/games/sessions";
import { type Prerequisite, Prerequisites } from "#shell/waiting/Prerequisites";
import { ScreenController } from "#shell/waiting/ScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import type { CasinoGame } from "#web-api/casino";
import { chooseCurrencies } from "./currencies";
import type { WidgetMiniGamesRootModel } from "./models";

/**
 * The methods checkScreenReady and autoStart have a local gameList, the data itself, that hides
 * this constant.
 */
const gameList: Prerequisite = {
  // An empty list is there too: it ends the waiting and leads to the reason "no-games" instead of
  // another request.
  isThere: (widget) => Boolean(widget.getScopeModel(ModelType.WIDGET_MINI_GAMES_SCREEN_MODEL).getGameList()),
  ask: (widget) =>
    widget.sendScopeNotification(NotificationType.PW_MG_GAME_LIST_REQUEST, {
      ...getAudience(widget),
      filter: JSON.stringify({ isMiniGame: 1 }),
    }),
  failed: NotificationType.PW_MG_GAME_LIST_FAILED,
  getScope: (widget) => widget.getScopeName(),
};

/** Decides which games run, and in which currency. */
export class WidgetMiniGamesScreenController extends ScreenController {
  /** The view draws the error screen itself, below its close button. */
  protected override readonly prerequisites = new Prerequisites(this, {
    // The mode is read whenever the needs are asked for, so a later change of mode changes them as
    // well.
    needs: () => this.getPrerequisites(),
    onArrival: () => this.checkScreenReady(),
    // Only a screen that isn't ready yet turns into an error. If a reload fails while a game runs,
    // the game stays.
    onFailure: () => this.screenModel.setScreenError(!this.screenModel.getScreenReady()),
  });

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_MINI_GAMES_SCREEN_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_MG_REFRESH, () => this.initWidget());
    this.addScopeHandler(NotificationType.PW_MG_GAME_LIST_SUCCESS, ({ data }) => {
      this.screenModel.setGameList(data.list);
      this.checkScreenReady();
    });
    this.addScopeHandler(NotificationType.WIDGET_PROPS_CHANGED, (changed) => {
      // The mode decides both what must be there and which currencies are offered, so the widget
      // goes through its start again.
      if ("casinoCurrencyMode" in changed) this.initWidget();
    });
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, () => {
      // Asked for directly, since the list in the old language still counts as there until the new
      // one replaces it.
      if (this.hasBegun()) gameList.ask(this);
    });

    this.addScopeHandler(NotificationType.PW_MG_SELECT_GAME, (game) =>
      this.screenModel.batch(() => {
        // Each removal sets a new array, so the loop goes on undisturbed over the one it began
        // with. With "1" active and "2" picked, the ids go from ["1"] over [] to ["2"].
        for (const id of this.screenModel.getActiveGames()) this.removeActiveGame(id);
        this.startGame(game);
      }),
    );
    this.addScopeHandler(NotificationType.PW_MG_CHANGE_CURRENCY, (currency) => {
      this.screenModel.setCurrency(currency);
      // Sent after the currency is set, so whoever refreshes a game finds the new one in the
      // model.
      this.sendScopeNotification(NotificationType.PW_MG_REFRESH_GAMES, this.screenModel.getActiveGames());
    });
    // Active ids are strings and are compared strictly: a 7 from the host would never match "7"
    // without String.
    const closeGame = (id: string | number) => this.removeActiveGame(String(id));
    this.addScopeHandler(NotificationType.PW_MG_CLOSE_ACTIVE_GAME, closeGame);
    // The same notice may come through the scope that all widgets share. An id that isn't active
    // here leaves the same games running.
    this.setWidgetsScopeNoteHandler(NotificationType.PW_MG_CLOSE_ACTIVE_GAME, closeGame);
    this.addScopeHandler(NotificationType.CASINO_GAME_CLOSE, ({ gameId }) => closeGame(gameId));
    this.addScopeHandler(NotificationType.PW_MG_CLOSE, () =>
      this.sendScopeNotification(NotificationType.PW_MG_SEND_CLOSE),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_MINI_GAMES_SCREEN_MODEL);
  }

  private get currencyMode(): string {
    return this.getScopeModel<WidgetMiniGamesRootModel>(ModelType.WIDGET_ROOT_MODEL)!.getCasinoCurrencyMode();
  }

  // Getting ready

  /** The player's currencies follow from the details: without them a game would start in the wrong one. */
  protected override getPrerequisites() {
    const always = [SharedData.balance, SharedData.currencies, gameList];
    // In mode default the offer is the operator's currency alone, which the player's details can't
    // change.
    return this.currencyMode === CasinoCurrencyMode.DEFAULT ? always : [...always, SharedData.userDetails];
  }

  override initWidget(): void {
    const isGuest = this.clientModel.getGuest();
    this.screenModel.update({ screenError: false, emptyReason: isGuest ? "guest" : null });
    // For a guest nothing is requested; the reason set above is all that the view gets.
    if (isGuest) return;
    this.prerequisites.request();
    // A balance that is there already is the one of the last opening.
    this.prerequisites.ask(SharedData.balance);
  }

  /** The games that ran and their currency come back with the list, but not for another player. */
  override resetWidget(change?: ClientStateChange): void {
    super.resetWidget();
    // Read before the reset, which would otherwise wipe the values that are to be carried over.
    const { isShown, activeGames, currency, currencies } = this.screenModel.fields;
    // A reset without a change counts as the same player. The ready flag isn't carried over, so
    // the next complete set of data goes through autoStart again.
    this.screenModel.reset({
      isShown,
      ...(!change?.playerIdChanged && { activeGames, currency, currencies }),
    });
    this.getScopeController(ControllerType.WIDGET_MINI_GAMES_CONTROLLER).resetData();
  }

  /**
   * Runs on each arrival and does nothing until the last prerequisite is there, so it must bear
   * being repeated.
   */
  protected override checkScreenReady(): void {
    if (!this.prerequisites.areThere()) return;
    // Has to come before the fields are read, because readiness depends on the currency chosen
    // here.
    this.computeCurrencies();
    const { gameList, currency, screenReady } = this.screenModel.fields;
    // Two games without any currency are as little use as an empty list: both end in "no-games".
    const isReady = Boolean(gameList?.length && currency);
    this.screenModel.update({ screenError: false, emptyReason: isReady ? null : "no-games" });
    // Starts a game only on the step from not ready to ready. Otherwise a later balance or list
    // would start one again after the player has closed it.
    if (isReady && !screenReady && this.getParentScopeParam(ParamType.autoRun)) this.autoStart();
    this.setWidgetScreenReady(isReady);
  }

  protected computeCurrencies(): void {
    const money = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CURRENCIES_MODEL);
    // The client's model learns these a moment later.
    const player = this.getWidgetsScopeController(
      ControllerType.POKER_WIDGET_CLIENT_CONTROLLER,
    ).computeClientMoneyTypes();
    // The model's fields serve as the earlier choice, so a currency the player has picked survives
    // as long as it is offered. For the marked ones, flatMap drops an entry by returning an empty
    // array: EUR with useCasino and USD without it give ["EUR"].
    const choice = chooseCurrencies(this.screenModel.fields, {
      mode: this.currencyMode,
      preferred: player.preferredCurrencyIsoCode,
      operatorDefault: money.getDefaultCurrency(),
      own: player.clientCurrencyList,
      marked: (money.getCurrencyList() ?? []).flatMap(({ useCasino, isoCode }) => (useCasino ? isoCode : [])),
      wanted: this.getParentScopeParam(ParamType.currency),
    });
    this.screenModel.update(choice);
  }

  // Games

  /** A game that opens a window waits for a tap: it would come up again whenever the player looks for another. */
  protected autoStart(): void {
    const { gameList, activeGames } = this.screenModel.fields;
    const isMobile = this.getParam(ParamType.mobileDetect).isMobileOrTablet();
    // The two detecting strategies rule a game out on phones and tablets only, a redirect
    // everywhere. A game without launch options isn't ruled out.
    const outside: unknown[] = isMobile ? [REDIRECT, DETECT, DETECT_DEVICE] : [REDIRECT];
    const first = gameList?.find(({ launchOptions }) => !outside.includes(launchOptions?.strategy));
    // One listed game that is already active is enough to hold back the start; active ids missing
    // from the list don't count.
    if (first && !gameList?.some(({ id }) => activeGames.includes(id))) this.startGame(first);
  }

  protected startGame({ id }: CasinoGame): void {
    this.addActiveGame(id);
  }

  protected addActiveGame(id: string): void {
    // The union keeps an id from being listed twice and leaves the order alone: "1" added to ["1",
    // "2"] changes nothing.
    this.screenModel.setActiveGames(union(this.screenModel.getActiveGames(), [id]));
  }

  protected removeActiveGame(id: string): void {
    this.screenModel.setActiveGames(this.screenModel.getActiveGames().filter((other) => other !== id));
  }
}
