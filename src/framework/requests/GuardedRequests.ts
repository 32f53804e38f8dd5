import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import type { BaseModel } from "../BaseModel";
import { ApiError } from "../errors";
import type { ScopeController } from "../scope/ScopeController";
import { deepEqual } from "../utils";
import { getPlayerId, whenPlayerComes } from "./playerChanges";

type FlagModel = BaseModel & { fields: object };

/** The fields of a model that can say whether a call is under way. */
export type FlagOf<Model extends FlagModel> = {
  [Name in keyof Model["fields"]]: boolean extends Model["fields"][Name] ? Name : never;
}[keyof Model["fields"]] &
  string;

export type RequestKey = string | number;

/** How a request ended: a refusal comes with its reply, a lost call with its message and the error itself. */
export interface RequestResult<Data = unknown> {
  /** The server has answered, if only with a refusal. */
  success: boolean;
  data?: Data;
  error?: Error;
  key?: RequestKey;
  /**
   * The call had been given up, its loss was told, and the player has gone on since. Such an answer may only tell: no
   * field, form or page on the screen belongs to it.
   */
  isPast?: true;
}

/** A notice in the controller's scope, or a function for a result that nobody else needs to hear. */
type Listener<Result> = string | ((result: Result) => void);

/** A request's kind is named by the model's field that is true meanwhile, or by a word where no view asks. */
type Kind<Flag> = { flag: Flag; kind?: never } | { kind: string; flag?: never };

export type GuardedRequest<Flag extends string = string, Reply = unknown, Result = unknown> = Kind<Flag> & {
  /** Calls of one kind run side by side when their keys differ: one for each game, reward or button. */
  key?: RequestKey;
  /** While one is under way a further one is dropped, unless the newest goes next or takes the running one's place. */
  whenBusy?: "next" | "replace";
  /** What is asked. The same question as the running one needn't go next. */
  query?: unknown;
  /**
   * Something of the player's changes: they are told whatever happens meanwhile, unless another player comes. An
   * answer that comes after the call was given up is told as well.
   */
  mustTell?: boolean;
  /** What is sent may take longer on its way than the minute after which other calls are given up. */
  isUpload?: boolean;
  call(): Promise<Reply>;
  /** Takes the result out of a reply, and stores it; undefined when the reply says no. */
  read(reply: Reply): Result | undefined;
  success: Listener<RequestResult<Result> & { data: Result }>;
  failed: Listener<RequestResult>;
};

// biome-ignore lint/suspicious/noExplicitAny: a request's reply and result concern only its own functions
type AnyRequest = GuardedRequest<string, any, any>;

interface Run {
  request: AnyRequest;
  /** Who has made the call, and what they were about. */
  playerId: number;
  wish: unknown;
  next?: AnyRequest;
  /** Told as lost, though its answer may still come. It is in nobody's way any more. */
  isOverdue?: boolean;
  /** The answer is here, but nobody is logged in. */
  onReturn?(): void;
}

const ANSWER_TIME = 60_000;

/** A quick answer must not turn the second tap of one finger into a second payment. */
export const TAP_TIME = 800;

/** Each time another one: without a word from the player's screen, they have gone on. */
const newWish = (): unknown => ({});

const kindOf = (request: AnyRequest) => request.flag ?? request.kind;

/**
 * The web calls of a controller, at most one of each kind and key at a time. An answer counts only while its call is
 * listed here, so after a reset nothing of a former player comes through; nor after the controller's removal.
 */
export class GuardedRequests<Model extends FlagModel> {
  private readonly runs = new Set<Run>();
  private isWatchingPlayer = false;
  /** What was sent a moment ago: quick as the answer may be, the second tap of the same finger is still to come. */
  private readonly fresh = new Set<AnyRequest>();
  private isTelling = false;

  /** `getWish` gives the same thing for as long as the player is about the same thing. */
  constructor(
    private readonly controller: ScopeController,
    private readonly getModel: () => Model,
    private readonly getWish = newWish,
  ) {}

  async send<Reply, Result>(request: GuardedRequest<FlagOf<Model>, Reply, Result>): Promise<void> {
    await this.start(request);
  }

  /** Without a key: whether any call of the kind is under way. */
  isRunning(kind: string, key?: RequestKey): boolean {
    return this.select(kind).some(({ request }) => key === undefined || request.key === key);
  }

  /** Drops the answers of one kind or of all, so that new calls can go out at once. Those that must be told stay. */
  reset(kind?: string): void {
    for (const run of this.select(kind)) {
      if (run.request.mustTell) this.updateFlag(run.request);
      else this.end(run);
    }
  }

  /** Asks anew what is being asked right now, for whoever the player is now. */
  restart(): void {
    this.drop()();
  }

  /** Resets all kinds, and gives a way to ask the same anew. */
  drop(): () => void {
    const dropped = this.select().filter(({ request }) => !request.mustTell);
    this.reset();
    return () => {
      for (const { request, next } of dropped) this.start(next ?? request);
    };
  }

  private select(kind?: string): Run[] {
    return [...this.runs].filter(
      ({ request, isOverdue }) => !isOverdue && (kind === undefined || kindOf(request) === kind),
    );
  }

  private async start(request: AnyRequest): Promise<void> {
    const { key, whenBusy, query, mustTell, isUpload } = request;
    const running = this.select(kindOf(request)).find((run) => run.request.key === key);
    if (running && whenBusy === "next") {
      const isSame = query !== undefined && deepEqual(query, running.request.query);
      running.next = isSame ? undefined : request;
    }
    if (running && (whenBusy !== "replace" || running.request.mustTell)) return;
    if (this.isSecondTap(request)) return;
    if (running) this.runs.delete(running);

    const run: Run = { request, playerId: getPlayerId(this.controller), wish: this.getWish() };
    this.runs.add(run);
    this.updateFlag(request);
    if (mustTell) {
      this.watchPlayer();
      this.keepFresh(request);
    }
    const deadline = isUpload ? undefined : setTimeout(() => this.giveUp(run), ANSWER_TIME);
    await this.perform(run);
    clearTimeout(deadline);
  }

  private async perform(run: Run): Promise<void> {
    const { call, read, success, failed, key } = run.request;
    let listener = failed as AnyRequest["success"];
    let result: RequestResult & { data: unknown };
    let isAnswered = false;
    try {
      const reply = await call().finally(() => this.whenPlayerIsBack(run));
      if (!this.end(run)) return;
      isAnswered = true;
      const data = read(reply);
      if (data !== undefined) listener = success;
      result = { success: true, data: data === undefined ? reply : data, key };
    } catch (error) {
      if (!isAnswered && (!this.end(run) || run.isOverdue)) return;
      result = resultOfLoss(error as Error, key);
    }
    if (run.isOverdue && run.wish !== this.getWish()) result.isPast = true;
    this.tell(run, listener, result);
  }

  private giveUp(run: Run): void {
    if (!this.runs.has(run) || run.onReturn || this.controller.isRemoved) return;
    if (run.request.mustTell) run.isOverdue = true;
    else this.runs.delete(run);
    this.updateFlag(run.request);
    const text = this.controller.getLocalizedText("NETWORK_ERROR");
    const error = new ApiError(text, ApiErrorStatus.NETWORK_ERROR);
    this.tell(run, run.request.failed as AnyRequest["success"], resultOfLoss(error, run.request.key));
  }

  private tell(run: Run, listener: AnyRequest["success"], result: RequestResult & { data: unknown }): void {
    const { next } = run;
    run.next = undefined;
    // Before the result is told: what its listeners ask is newer still.
    if (next) this.start(next);
    const wasTelling = this.isTelling;
    this.isTelling = true;
    try {
      if (typeof listener === "string") this.controller.sendScopeNotification(listener, result);
      else listener(result);
    } finally {
      this.isTelling = wasTelling;
    }
  }

  private keepFresh(request: AnyRequest): void {
    this.fresh.add(request);
    setTimeout(() => {
      if (this.fresh.delete(request) && !this.controller.isRemoved) this.updateFlag(request);
    }, TAP_TIME);
  }

  /** What a listener asks for at once goes on with what it has heard, and is no tap. */
  private isSecondTap(request: AnyRequest): boolean {
    const isSame = (sent: AnyRequest) => kindOf(sent) === kindOf(request) && sent.key === request.key;
    return !this.isTelling && [...this.fresh].some(isSame);
  }

  /** Tells whether anybody was still waiting for the run. */
  private end(run: Run): boolean {
    if (!this.runs.delete(run) || this.controller.isRemoved) return false;
    this.updateFlag(run.request);
    return true;
  }

  private updateFlag({ flag }: AnyRequest): void {
    if (!flag) return;
    const isFresh = [...this.fresh].some((request) => request.flag === flag);
    this.getModel().setParam(flag, isFresh || this.isRunning(flag));
  }

  // The player

  /** Somebody who logs out may come back, and still wants to hear; somebody else must not. */
  private watchPlayer(): void {
    if (this.isWatchingPlayer) return;
    this.isWatchingPlayer = true;
    whenPlayerComes(this.controller, (playerId) => {
      for (const run of this.runs) {
        if (run.request.mustTell && run.playerId !== playerId) {
          this.fresh.delete(run.request);
          this.end(run);
        }
        run.onReturn?.();
      }
    });
  }

  private async whenPlayerIsBack(run: Run): Promise<void> {
    if (!run.request.mustTell || run.playerId <= 0 || getPlayerId(this.controller) > 0) return;
    await new Promise<void>((resolve) => {
      run.onReturn = resolve;
    });
  }
}

const resultOfLoss = (error: Error, key?: RequestKey): RequestResult & { data: unknown } => ({
  success: false,
  data: error.message,
  error,
  key,
});
