import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import type { Model as AnyModel } from "../Facade";
import type { ScopeController } from "../scope/ScopeController";
import { limitTime } from "../timing";
import * as calls from "./calls";
import { getPlayerId, whenPlayerComes } from "./playerChanges";

interface LookUp<Result> {
  /**
   * What the call would have answered, if the server has the change by now. Only the server knows how a call ended
   * whose answer was lost, and whether what a late answer tells still holds.
   */
  lookUp?(): Promise<Result | undefined>;
}

export type Change<Flag extends string = string, Reply = unknown, Result = unknown> = LookUp<Result> &
  calls.Call<Flag, Reply, Result>;

interface Run {
  change: LookUp<unknown> & calls.AnyCall;
  playerId: number;
  /** How many visits there had been when it was sent, and what the player was about. */
  visit: number;
  wish: unknown;
  state: "sent" | "telling" | "told";
}

interface ScreensModel extends AnyModel {
  getActiveWidgets(): Record<string, number>;
}

/** The second tap of a finger must not press what the answer to the first has brought under it. */
export const TAP_TIME = 800;

const LOOK_UP_TIME = 10_000;

/**
 * What a controller changes for the player, one thing of each kind and key at a time. Whatever happens meanwhile, they
 * are told how it ended: those who have logged out, when they are back. Only another player's coming drops it.
 */
export class GuardedChanges<Model extends calls.FlagModel> {
  /** Each stays for a moment after it was told. */
  private readonly runs = new Set<Run>();
  private readonly flags = new Set<string>();
  /** The ids of those who have logged in, and a 0 for each screen that a guest has begun anew. */
  private readonly visits: number[] = [];
  private readonly absent: (() => void)[] = [];

  /** `getWish` gives the same thing for as long as the player is about the same thing. */
  constructor(
    private readonly controller: ScopeController,
    private readonly getModel: () => Model,
    private readonly getWish: () => unknown = () => ({}),
  ) {
    whenPlayerComes(controller, (playerId) => {
      this.visits.push(playerId);
      this.updateFlags();
      for (const comeBack of this.absent.splice(0)) comeBack();
    });
  }

  /** Ends when the player has been told, be it of a loss, and the listener is done. */
  async send<Reply, Result>(change: Change<calls.FlagOf<Model>, Reply, Result>): Promise<void> {
    // What a listener sends at once goes on with what it has heard, and is no second tap.
    if (this.list().some((run) => calls.isSame(run.change, change) && run.state !== "telling")) return;
    const playerId = getPlayerId(this.controller);
    const run: Run = { change, playerId, visit: this.visits.length, wish: this.getWish(), state: "sent" };
    this.runs.add(run);
    if (change.flag) this.flags.add(change.flag);
    this.updateFlags();

    const answer = calls.getAnswer(change);
    const first = await calls.inTime(this.controller, change, answer);
    await this.untilPlayerIsHere(run);
    // By now an overdue answer may be here.
    const heard = await Promise.race([answer, first]);
    const isMade = await this.tell(run, heard);
    if (!isMade) answer.then((late) => late === heard || "error" in late || this.tell(run, late, true));
  }

  /** Without a key: whether any of the kind is under way. */
  isRunning(kind: string, key?: calls.RequestKey): boolean {
    return this.list().some(({ change, state }) => state === "sent" && calls.isOfKind(change, kind, key));
  }

  /** For a screen that begins anew. It goes on with what its player has sent, but not with what a guest has. */
  reset(): void {
    if (!getPlayerId(this.controller)) this.visits.push(0);
    this.updateFlags();
  }

  // The outcome

  /** Gives whether the player has heard that the change is made. */
  private async tell(run: Run, answer: calls.Answer, isLate = false): Promise<boolean> {
    const { change } = run;
    await this.untilPlayerIsHere(run);
    const outcome = this.isHeard(run) && (await check(change, calls.readAnswer(change, answer), isLate));
    await this.untilPlayerIsHere(run);
    if (!outcome || !this.isHeard(run)) {
      this.end(run);
      return false;
    }
    const { isGood, result } = outcome;
    const isPast =
      run.visit < this.visits.length ||
      (isLate && run.wish !== this.getWish()) ||
      (__PLATFORM__ !== PlatformType.QT &&
        isOutOfSight(this.controller) &&
        !(isGood && change.goesOnAlone?.(result.data)));
    // A refusal can be put right at once.
    if (isPast || (!isGood && result.success)) this.end(run);
    else {
      run.state = "telling";
      this.runs.add(run);
      this.updateFlags();
      setTimeout(() => this.end(run), TAP_TIME);
    }
    if (isPast) result.isPast = true;
    const told = calls.tell(this.controller, change, outcome);
    run.state = "told";
    await told;
    return isGood;
  }

  private end(run: Run): void {
    this.runs.delete(run);
    this.updateFlags();
  }

  // The player

  private async untilPlayerIsHere({ playerId }: Run): Promise<void> {
    if (playerId && !getPlayerId(this.controller))
      await new Promise<void>((comeBack) => this.absent.push(comeBack));
  }

  private isHeard({ playerId, visit }: Run): boolean {
    const hasOtherCome = this.visits.slice(visit).some((id) => id && id !== playerId);
    return !this.controller.isRemoved && !hasOtherCome && playerId === getPlayerId(this.controller);
  }

  /** What keeps another one of its kind back. */
  private list(): Run[] {
    const isGuestGone = ({ playerId, visit }: Run) => !playerId && visit < this.visits.length;
    return [...this.runs].filter((run) => this.isHeard(run) && !isGuestGone(run));
  }

  private updateFlags(): void {
    if (this.controller.isRemoved) return;
    const busy = this.list().map(({ change }) => change.flag);
    for (const flag of this.flags) this.getModel().setParam(flag, busy.includes(flag));
  }
}

/**
 * For pages that show one widget after the other, unlike the native client's. A widget whose views were never counted
 * is a skin's own.
 */
function isOutOfSight(controller: ScopeController): boolean {
  const screens = controller.getWidgetsScopeModel<ScreensModel>(ModelType.POKER_WIDGET_SCREENS_MODEL);
  return screens?.getActiveWidgets()[controller.getScopeName()] === 0;
}

async function check({ lookUp, key }: Run["change"], outcome: calls.Outcome, isLate: boolean) {
  const isDoubtful = isLate ? outcome.isGood : !outcome.result.success;
  if (!lookUp || !isDoubtful) return outcome;
  const data = await limitTime(lookUp(), LOOK_UP_TIME).catch(() => undefined);
  if (data !== undefined) return { isGood: true, result: { success: true, data, key } };
  return isLate ? undefined : outcome;
}
