import type { BaseModel } from "../BaseModel";
import type { ScopeController } from "../scope/ScopeController";

// biome-ignore lint/suspicious/noExplicitAny: a restart knows its requests by their flags only
export interface GuardedRequest<Reply = any, Result = any> {
  /** The model's field that is true while the call is under way. */
  flag: string;
  call(): Promise<Reply>;
  /** Takes the result out of a reply, and stores it; undefined when the reply says no. */
  read(reply: Reply): Result | undefined;
  /** The notices of the result, sent in the controller's scope. */
  success: string;
  failed: string;
}

/** What the result notices of a request carry: a refusal comes with its reply, a lost call with a message. */
export interface RequestResult<Data = unknown> {
  success: boolean;
  data?: Data;
}

/**
 * The web calls of a controller, at most one of each kind at a time. After a reset nothing that was asked before
 * has an effect any more, because the answer may belong to a former player; nor after the controller's removal.
 */
export class GuardedRequests {
  private readonly running = new Map<string, GuardedRequest>();
  private run = 0;

  constructor(
    private readonly controller: ScopeController,
    private readonly getModel: () => BaseModel,
  ) {}

  async send<Reply, Result>(request: GuardedRequest<Reply, Result>): Promise<void> {
    const { flag, call, read, success, failed } = request;
    if (this.running.has(flag)) return;
    const { run } = this;
    this.running.set(flag, request);
    this.getModel().setParam(flag, true);

    let notice: string;
    let body: RequestResult;
    try {
      const reply = await call();
      if (!this.isAwaited(run)) return;
      this.finish(flag);
      const result = read(reply);
      notice = result === undefined ? failed : success;
      body = { success: true, data: result === undefined ? reply : result };
    } catch (error) {
      if (!this.isAwaited(run)) return;
      this.finish(flag);
      notice = failed;
      body = { success: false, data: (error as Error).message };
    }
    this.controller.sendScopeNotification(notice, body);
  }

  private isAwaited(run: number): boolean {
    return run === this.run && !this.controller.isRemoved;
  }

  /** Drops the answers of all calls under way, so that new ones can go out at once. */
  reset(): void {
    this.run++;
    for (const flag of [...this.running.keys()]) this.finish(flag);
  }

  /** Asks anew what is being asked right now, for whoever the player is now. */
  restart(): void {
    const requests = [...this.running.values()];
    this.reset();
    for (const request of requests) this.send(request);
  }

  private finish(flag: string): void {
    this.running.delete(flag);
    this.getModel().setParam(flag, false);
  }
}
