import { AwaitLock } from "../AwaitLock";
import { limitTime } from "../timing";

export const LOAD_TIME = 30_000;

/** Data that many ask for and one loads: those who come meanwhile wait and get the same. */
export class SharedLookup<Value> {
  private readonly lock = new AwaitLock();

  constructor(
    private readonly getLoaded: () => Value | null | undefined,
    private readonly load: () => Promise<Value>,
    private readonly timeLimit = LOAD_TIME,
  ) {}

  async get(forceLoading = false): Promise<Value> {
    await this.lock.acquireAsync();
    try {
      const loaded = forceLoading ? null : this.getLoaded();
      // A call that is never answered must not keep everybody waiting.
      return loaded ?? (await limitTime(this.load(), this.timeLimit));
    } finally {
      this.lock.release();
    }
  }
}
