import { AwaitLock } from "../AwaitLock";
import { CustomError } from "../errors";
import { type Timer, wait } from "../timing";

const TIME_LIMIT = 30_000;

/** Data that many ask for and one loads: those who come meanwhile wait and get the same. */
export class SharedLookup<Value> {
  private readonly lock = new AwaitLock();

  constructor(
    private readonly getLoaded: () => Value | null | undefined,
    private readonly load: () => Promise<Value>,
    private readonly timeLimit = TIME_LIMIT,
  ) {}

  async get(forceLoading = false): Promise<Value> {
    await this.lock.acquireAsync();
    try {
      const loaded = forceLoading ? null : this.getLoaded();
      return loaded ?? (await this.loadInTime());
    } finally {
      this.lock.release();
    }
  }

  /** A call that is never answered must not keep everybody waiting. */
  private async loadInTime(): Promise<Value> {
    let timer: Timer | undefined;
    const limit = wait(this.timeLimit, (started) => {
      timer = started;
    }).then(() => {
      throw new CustomError("The data did not arrive in time");
    });
    try {
      return await Promise.race([this.load(), limit]);
    } finally {
      clearTimeout(timer);
    }
  }
}
