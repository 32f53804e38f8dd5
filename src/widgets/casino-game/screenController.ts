/*
 * Turns the widget's properties into a running game and takes it down again. A change leads to a
 * pending GameInfo; once the screen is shown and ready, its start fetches a session, waits for the
 * host element and launches. The screen model records how far this got in pendingGameInfo,
 * currentGameInfo and sessionData. The abort signal of the newest start is looked at between the
 * steps, so that what an overtaken start still brings is dropped. Leaving ends in a notice to the
 * surrounding widget or a message to the host.
 */
import { errorsOf, reasonOf } from "#framework/errors";
import { Facade } from "#framework/Facade";
import { limitTime, wait } from "#framework/timing";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as CasinoGameEventType from "#registry/codes/CasinoGameEventType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import { reportLoadTime } from "#services/reportTime";
import { getAudience, readSession, requestSession } from "#shell/games/sessions";
import { MountedScreenController } from "#shell/waiting/MountedScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import type { GameSession } from "#web-api/casino";
import type { ReplyDocument } from "#web-api/replyDocument";
import { asksToClose, isFrameIn, permitPlaying, watchReturn } from "./gameFrame";
import { getLaunchOptions, type LaunchParams, needsAggregator, usesRenderer } from "./launchOptions";
import { type GameInfo, getGameContainerId, type WidgetCasinoGameRootModel } from "./models";
import { launchByAggregator, loadGameScript } from "./outsideScripts";

/**
 * A change of one of these needs another session. A changed strategy alone restarts nothing; it
 * counts from the next launch.
 */
const propsOfSession = ["gameId", "gameKey", "currency", "isDemo"];

const rendererRequests = new Map<string, string>([
  [CasinoGameEventType.ON_LOGIN, WidgetMessageType.SHOW_LOGIN],
  [CasinoGameEventType.ON_REGISTER, WidgetMessageType.SHOW_REGISTRATION],
  [CasinoGameEventType.ON_RECHARGE, WidgetMessageType.ADD_MONEY],
]);

/** Who waits longer for a session is told that there is none. */
const SESSION_TIME = 60_000;

/** A phone that wakes up needs a moment until it is connected. */
const PAUSE_AFTER_LOSS = 3_000;

/** Back at once, the list around a game would take a second tap for another start. */
const PAUSE_BEFORE_LIST = 800;

/** Nothing tells when a website puts the widget back. */
const PAUSE_BEFORE_LOOK = 200;

/** A failure whose message is meant for the player. */
class SessionError extends Error {}

/** Keeps the game running that the properties name: a session, then the launch, and anew when anything changes. */
export class WidgetCasinoGameScreenController extends MountedScreenController {
  /** That of the newest start, the only one that counts. */
  private start = new AbortController();
  /**
   * Ends the current wait in waitForHost early. Each round puts its own resolver here, so an older
   * one wakes by its timer instead.
   */
  private onHostDrawn?: () => void;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_CASINO_GAME_SCREEN_CONTROLLER);
    const restart = () => this.initAndStartGame();
    this.addScopeHandler(NotificationType.WIDGET_PROPS_CHANGED, (changed) => {
      if (propsOfSession.some((name) => name in changed)) restart();
    });
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_LOCALE_CHANGED, restart);
    // A refresh takes the old game down at once. After a change of locale or properties it stays
    // until checkPendingGameAndStart replaces it.
    this.addParentScopeHandler(NotificationType.PW_REFRESH, () => {
      this.resetWidget();
      restart();
    });
    this.addScopeHandler(NotificationType.CASINO_GAME_HOST_DRAWN, () => this.onHostDrawn?.());
    this.addHandler(NotificationType.WINDOW_MESSAGE, (message) => this.onEzugiGameMessage(message));
  }

  override init(): unknown {
    window.addEventListener("resize", this.onResize);
    return super.init();
  }

  override dispose(): void {
    window.removeEventListener("resize", this.onResize);
    this.stopCurrentGame();
    super.dispose();
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.WIDGET_CASINO_GAME_SCREEN_MODEL);
  }

  private get props() {
    return this.getScopeModel<WidgetCasinoGameRootModel>(ModelType.WIDGET_ROOT_MODEL)!.fields;
  }

  private get launcher() {
    return this.getParentScopeParam(ParamType.casinoLauncher);
  }

  private getHostId(game: GameInfo): string {
    return getGameContainerId(this.props.widgetKey, game);
  }

  // Which game is to run

  protected override getPrerequisites() {
    return [SharedData.currencies];
  }

  protected override handleWidgetMounded(): void {
    this.initAndStartGame();
  }

  /** A game that runs goes on. */
  protected override onShow(): void {
    super.onShow();
    if (this.screenModel.getScreenReady()) this.checkPendingGameAndStart();
    else this.initAndStartGame();
  }

  override initWidget(): void {
    this.initAndStartGame();
  }

  override resetWidget(): void {
    super.resetWidget();
    this.screenModel.setPendingGameInfo(null);
    this.stopCurrentGame();
  }

  /**
   * Only notes the game and asks for the prerequisites. The start itself comes from
   * checkPendingGameAndStart, which checkScreenReady and onShow call.
   */
  initAndStartGame(): void {
    this.initPendingGame();
    this.prerequisites.request();
  }

  protected initPendingGame(): void {
    const { gameId: id, gameKey: key, currency, isDemo, parentScopeName } = this.props;
    // Without a currency, or without both id and key, everything stays as it is: a start under way
    // is not aborted and a running game goes on.
    if (!(id || key) || !currency) return;
    this.start.abort();
    this.screenModel.setPendingGameInfo({ id, key, isDemo, currency, parentScopeName });
  }

  protected override checkScreenReady(): void {
    super.checkScreenReady();
    this.checkPendingGameAndStart();
  }

  /**
   * During a start both fields hold the same object, so a second call doesn't start the game
   * twice. The comparison is by identity: initPendingGame makes a new object each time, and so
   * even unchanged properties lead to a fresh start.
   */
  protected checkPendingGameAndStart(): void {
    const { isShown, screenReady, pendingGameInfo, currentGameInfo } = this.screenModel.fields;
    if (!isShown || !screenReady || !pendingGameInfo || pendingGameInfo === currentGameInfo) return;
    this.stopCurrentGame();
    this.startGame(pendingGameInfo);
  }

  // Starting

  protected async startGame(game: GameInfo): Promise<void> {
    const startTime = performance.now();
    this.screenModel.update({ currentGameInfo: game, hasError: false });
    // There is no outcome when the start failed or was overtaken, and then no time is reported
    // either.
    const outcome = await this.runStart(game);
    if (!outcome) return;
    this.reportStartTime(game, performance.now() - startTime);
    if (outcome === "left") this.leave(game, true);
  }

  /** Tells whether the game came up, and where. An overtaken start ends at its next step, and changes nothing. */
  private async runStart(game: GameInfo): Promise<"stays" | "left" | undefined> {
    // The signal is kept in a local constant, because this.start may belong to a later start by
    // the time an await returns.
    this.start.abort();
    this.start = new AbortController();
    const { signal } = this.start;
    try {
      // A website may have taken the widget out, and a game would begin unseen.
      if (__PLATFORM__ === PlatformType.SITE) await this.waitForHost(game, signal);
      const session = await this.createSession(game, signal);
      // Waits again, since the view may have changed while the session was being fetched.
      await this.waitForHost(game, signal);
      const hasLeft = await this.launch(this.getLaunchParams(game, session), signal);
      if (!signal.aborted) {
        this.casinoGameStartSuccess(session);
        return hasLeft ? "left" : "stays";
      }
    } catch (error) {
      if (!signal.aborted) {
        this.casinoGameStartFailed(error);
        return undefined;
      }
    }
    // Only an overtaken start gets here, whether it ran to its end or was stopped by an exception.
    this.casinoGameStartCancel(game);
    return undefined;
  }

  /** A running sportsbook goes on when its question for the next session is lost, and asks again. */
  private async askForSession(game: GameInfo, signal: AbortSignal): Promise<ReplyDocument> {
    try {
      return await limitTime(requestSession(this, game), SESSION_TIME);
    } catch (error) {
      const reason = reasonOf(error);
      // All three must hold: the start still counts, the failure gave no reason, and a session
      // with the renderer is already there. At a first start sessionData is null, so the failure
      // is reported at once.
      const goesOn = () => !signal.aborted && !reason && this.hasRenderer();
      if (goesOn()) await wait(PAUSE_AFTER_LOSS);
      // Asked again because the start may have been overtaken during the pause. There is no limit
      // to the rounds; they end with a reply, a reason, or a start that no longer counts.
      if (goesOn()) return this.askForSession(game, signal);
      throw new SessionError(reason ?? this.getLocalizedText("pw-casino-failed-create-session"));
    }
  }

  /**
   * Errors can sit in the reply as a whole or in the session read from it, so both are looked at.
   * A refusal without text becomes an empty message, for which casinoGameStartFailed puts the
   * general one.
   */
  private async createSession(game: GameInfo, signal: AbortSignal): Promise<GameSession> {
    const reply = await this.askForSession(game, signal);
    const [refusal] = errorsOf(reply);
    if (refusal) throw new SessionError(refusal.title || refusal.detail || "");
    const session = readSession(reply);
    const [fault] = errorsOf(session);
    if (fault) throw new SessionError(fault.detail || "");
    return session;
  }

  /** The operator may answer before the view has drawn, or while a website has taken it out. An overtaken start ends. */
  private async waitForHost(game: GameInfo, signal: AbortSignal): Promise<void> {
    while (!signal.aborted && !document.getElementById(this.getHostId(game))) {
      const drawn = new Promise<void>((resolve) => {
        this.onHostDrawn = resolve;
      });
      // The notice ends the wait early; otherwise the element is looked for again after 200 ms.
      await Promise.race([drawn, wait(PAUSE_BEFORE_LOOK)]);
    }
    // The player never sees this text: runStart finds the signal aborted and cancels quietly.
    if (signal.aborted) throw new Error("Another start counts");
  }

  private getLaunchParams(game: GameInfo, session: GameSession): LaunchParams {
    const { strategy, defaultStrategy } = this.props;
    const lang = getAudience(this).locale;
    const onGameCallback = (event: string) => this.onGameCallback(event);
    const circumstances = { lang, strategy, defaultStrategy, onGameCallback };
    return {
      target_element: this.getHostId(game),
      launch_options: getLaunchOptions(game, session["launch-options"] ?? {}, circumstances),
    };
  }

  /** Tells whether the game has left the widget. */
  protected async launch(params: LaunchParams, signal: AbortSignal): Promise<boolean> {
    if (needsAggregator(params.launch_options)) {
      await loadGameScript(this.getParentScopeParam(ParamType.softswissScriptUrl)).catch(() => {
        throw new Error(this.getLocalizedText("pw-casino-failed-load-scripts"));
      });
      // The script may have taken long to load, and an overtaken game must not be launched after
      // all.
      if (!signal.aborted) await launchByAggregator(params);
    }
    // This false says nothing about the game, as runStart looks at the signal before it uses the
    // result.
    if (signal.aborted) return false;
    // Runs for the aggregator's games too, after their launch, and tells whether the game went
    // elsewhere.
    const hasLeft = await this.launcher.startGame(params);
    if (signal.aborted) return false;
    const frame = document.getElementById(params.target_element)?.querySelector("iframe");
    if (frame) this.adoptFrame(frame);
    return hasLeft;
  }

  private adoptFrame(frame: HTMLIFrameElement): void {
    // A title that the game has set itself is kept.
    frame.title ||= this.getLocalizedText("pw-casino-game-frame");
    permitPlaying(frame);
    watchReturn(frame, this.getParam(ParamType.backHash), this.goBack);
  }

  protected casinoGameStartSuccess(sessionData: GameSession): void {
    this.screenModel.update({ pendingGameInfo: null, sessionData, hasError: false });
    // The renderer's game switches the overflow off while it is shown; stopCurrentGame switches it
    // on again.
    if (this.hasRenderer() && this.screenModel.getIsShown()) this.useOverflow(false);
  }

  protected casinoGameStartFailed(error: unknown): void {
    // currentGameInfo stays, so that stopCurrentGame can still clean up after the failed start and
    // remove the popup.
    this.screenModel.update({ pendingGameInfo: null, hasError: true });
    const reason = error instanceof SessionError && error.message;
    this.sendWidgetsScopeNotification(NotificationType.W_ERROR_SHOW_SCREEN, {
      text: reason || this.getLocalizedText("pw-casino-failed-launch"),
      closeCallback: () => this.onClose(),
      parentScopeName: this.getScopeName(),
    });
  }

  /** For a skin that has something to undo when a start was overtaken. */
  protected casinoGameStartCancel(_game: GameInfo): void {}

  private reportStartTime({ id }: GameInfo, time: number): void {
    const { widgetType, widgetKey } = this.props;
    // The key "0" is left out: game 12 gives "type:start_12" there, but "type_3:start_12" in a
    // widget with the key "3".
    const label = `${widgetType}${widgetKey === "0" ? "" : `_${widgetKey}`}:start_${id}`;
    reportLoadTime(this, label, time);
  }

  // Running

  private getRunningParams(): LaunchParams | null {
    // Null means that there is nothing to resize or stop. Before the first session has arrived the
    // launch options are an empty object.
    const { currentGameInfo: game, sessionData } = this.screenModel.fields;
    return (
      game && { target_element: this.getHostId(game), launch_options: sessionData?.["launch-options"] ?? {} }
    );
  }

  private hasRenderer(): boolean {
    // sessionData is written when a start succeeds, so this stays false until the first one has.
    return usesRenderer(this.screenModel.getSessionData()?.["launch-options"]);
  }

  private useOverflow(useOverflow: boolean): void {
    this.sendWidgetsScopeNotification(NotificationType.W_NEED_USE_OVERFLOW, { useOverflow });
  }

  protected onGameCallback(event: string): void {
    // The renderer holds this callback and may still call it after the controller is gone.
    if (this.isRemoved) return;
    const request = rendererRequests.get(event);
    if (request) this.tellHost(request, {});
    else if (event === CasinoGameEventType.ON_SESSION_REFRESH) this.refreshSession();
  }

  private refreshSession(): void {
    const { currentGameInfo, pendingGameInfo } = this.screenModel.fields;
    // A pending game brings a new session anyway, so the question would be asked twice.
    if (!currentGameInfo || pendingGameInfo || !this.hasRenderer()) return;
    this.removeErrorPopup();
    // Goes past startGame and stops nothing first, so that the game on the screen stays while the
    // next session is fetched. No load time is reported for it.
    this.runStart(currentGameInfo);
  }

  /**
   * A field with an arrow function, so that init and dispose pass the same reference and the
   * listener is really removed.
   */
  private onResize = (): void => {
    const params = this.getRunningParams();
    if (params) this.launcher.resize(params);
  };

  // Leaving

  protected onEzugiGameMessage(message: unknown): void {
    const game = this.screenModel.getCurrentGameInfo();
    const host = game && document.getElementById(this.getHostId(game));
    // The message must come from a frame inside this game's host element, otherwise another frame
    // on the page could close the game.
    if (host && isFrameIn(host, Facade.instance.messageSender?.source) && asksToClose(message)) this.goBack();
  }

  private goBack = (): void => {
    // Read before the notice goes out, since disposing the controller sets currentGameInfo to
    // null.
    const game = this.screenModel.getCurrentGameInfo();
    // The host may take the widget away at once.
    this.sendWidgetsScopeNotification(NotificationType.PW_BACK);
    if (game?.parentScopeName) this.leave(game, false);
  };

  /** The widget around the game ends it, or else the host. */
  private async leave(game: GameInfo, hasLeft: boolean): Promise<void> {
    // Taken before the pause: if the game is stopped or started anew within these 800 ms, the
    // signal is aborted and nothing is closed.
    const { signal } = this.start;
    if (game.parentScopeName) await wait(PAUSE_BEFORE_LIST);
    if (!signal.aborted && !(hasLeft && this.runsHere(game))) this.onClose(hasLeft);
  }

  /** What the aggregator has launched counts as gone, but whoever hears of it would end what it draws here. */
  private runsHere(game: GameInfo): boolean {
    return Boolean(document.getElementById(this.getHostId(game))?.childElementCount);
  }

  protected onClose(hasLeft = false): void {
    const { parentScopeName, gameId } = this.props;
    // Exactly one side hears of it: the surrounding widget with the game's id, or else the host.
    if (parentScopeName)
      this.sendScopeNotification(NotificationType.CASINO_GAME_CLOSE, { gameId, hasLeft }, parentScopeName);
    else this.tellHost(WidgetMessageType.ON_CLOSE);
  }

  protected stopCurrentGame(): void {
    // Comes before the early return, so that a start is ended even when no current game is
    // recorded.
    this.start.abort();
    const params = this.getRunningParams();
    if (!params) return;
    this.launcher.stopGame(params);
    // Both this and stopGame need the session, so the fields are cleared last. A second call then
    // finds no game and returns.
    if (this.hasRenderer()) this.useOverflow(true);
    this.removeErrorPopup();
    this.screenModel.update({ currentGameInfo: null, sessionData: null });
  }

  private removeErrorPopup(): void {
    const prototype = ContainerType.WIDGET_ERROR_POPUP_CONTAINER;
    this.sendScopeNotification(NotificationType.WIDGET_REMOVE_SCREEN, { prototype });
  }
}
