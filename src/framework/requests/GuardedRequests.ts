import type { ScopeController } from "../scope/ScopeController";
import { deepEqual } from "../utils";
import {
  type AnyCall,
  type Call,
  type FlagModel,
  type FlagOf,
  getAnswer,
  inTime,
  isOfKind,
  isSame,
  type RequestKey,
  readAnswer,
  tell,
} from "./calls";

interface Options {
  /** While one is under way a further one is dropped, unless the newest goes next or takes the running one's place. */
  whenBusy?: "next" | "replace";
  /** What is asked. The same question as the running one needn't go next. */
  query?: unknown;
}

export type GuardedRequest<Flag extends string = string, Reply = unknown, Result = unknown> = Options &
  Call<Flag, Reply, Result>;

interface Run {
  request: Options & AnyCall;
  next?: Options & AnyCall;
}

/**
 * The questions that a controller asks the server, at most one of each kind and key at a time. An answer counts only
 * while its question is listed here, so after a reset nothing of a former player comes through.
 */
export class GuardedRequests<Model extends FlagModel> {
  private readonly runs = new Set<Run>();

  constructor(
    private readonly controller: ScopeController,
    private readonly getModel: () => Model,
  ) {}

  /** Ends when the answer has been told, and its listener is done. */
  async send<Reply, Result>(request: GuardedRequest<FlagOf<Model>, Reply, Result>): Promise<void> {
    const { whenBusy, query } = request;
    const running = [...this.runs].find((run) => isSame(run.request, request));
    if (running && whenBusy === "next") {
      const isAsked = query !== undefined && deepEqual(query, running.request.query);
      running.next = isAsked ? undefined : request;
    }
    if (running && whenBusy !== "replace") return;
    if (running) this.runs.delete(running);

    const run: Run = { request };
    this.runs.add(run);
    this.updateFlag(request);
    const answer = await inTime(this.controller, request, getAnswer(request));
    if (!this.runs.delete(run) || this.controller.isRemoved) return;
    this.updateFlag(request);
    const outcome = readAnswer(request, answer);
    // Before the outcome is told: what its listeners ask is newer still.
    if (run.next) this.send(run.next as GuardedRequest<FlagOf<Model>>);
    await tell(this.controller, request, outcome);
  }

  /** Without a key: whether any of the kind is under way. */
  isRunning(kind: string, key?: RequestKey): boolean {
    return [...this.runs].some(({ request }) => isOfKind(request, kind, key));
  }

  /** Drops the answers of one kind or of all, so that new questions can go out at once. */
  reset(kind?: string): void {
    for (const run of this.runs) {
      if (!isOfKind(run.request, kind)) continue;
      this.runs.delete(run);
      this.updateFlag(run.request);
    }
  }

  /** Resets all kinds, and gives a way to ask the same anew. */
  drop(): () => void {
    const dropped = [...this.runs];
    this.reset();
    return () => {
      for (const { request, next } of dropped) this.send((next ?? request) as GuardedRequest<FlagOf<Model>>);
    };
  }

  /** Asks anew what is being asked right now, for whoever the player is now. */
  restart(): void {
    this.drop()();
  }

  private updateFlag({ flag }: AnyCall): void {
    if (flag) this.getModel().setParam(flag, this.isRunning(flag));
  }
}
