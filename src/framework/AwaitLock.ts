/** Lets one asynchronous task at a time through; the others get their turn in the order they came. */
export class AwaitLock {
  private isAcquired = false;
  private readonly waiting: (() => void)[] = [];

  get acquired(): boolean {
    return this.isAcquired;
  }

  /** Resolves when the caller holds the lock. Release it in a `finally`. */
  acquireAsync(): Promise<void> {
    if (this.tryAcquire()) return Promise.resolve();
    return new Promise((resolve) => this.waiting.push(resolve));
  }

  tryAcquire(): boolean {
    if (this.isAcquired) return false;
    this.isAcquired = true;
    return true;
  }

  /** Hands the lock to whoever waits longest; nobody can take it in between. */
  release(): void {
    if (!this.isAcquired) throw new Error("Cannot release an unacquired lock");
    const next = this.waiting.shift();
    if (next) next();
    else this.isAcquired = false;
  }
}
