import { CustomError } from "./errors";

/** With 0 ms, lets pending timers and promises run first. `onTimer` gets the timer, to be able to cancel it. */
export function wait(milliseconds: number, onTimer?: (timer: Timer) => void): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, milliseconds);
    onTimer?.(timer);
  });
}

export type Timer = ReturnType<typeof setTimeout>;

/** Fails when the result takes longer. What brings it goes on, but nobody waits for it any more. */
export async function limitTime<Result>(result: Promise<Result>, milliseconds: number): Promise<Result> {
  let timer: Timer | undefined;
  const limit = wait(milliseconds, (started) => {
    timer = started;
  }).then(() => {
    throw new CustomError("It took too long");
  });
  try {
    return await Promise.race([result, limit]);
  } finally {
    clearTimeout(timer);
  }
}

export interface RetryOptions {
  onAttempt?: (attempt: number, error: unknown) => void;
}

/** Tries again after each failure; the last one is handed on when all attempts are used up. */
export async function retry<Result>(
  operation: () => Result | Promise<Result>,
  attempts = 1,
  delay = 0,
  { onAttempt }: RetryOptions = {},
): Promise<Result> {
  for (let attempt = 1; ; attempt++) {
    try {
      await undefined;
      return await operation();
    } catch (error) {
      onAttempt?.(attempt, error);
      if (attempt >= attempts) throw error;
      await wait(delay);
    }
  }
}

export interface Throttled {
  (): void;
  cancel(): void;
}

/**
 * Runs at once when the last run lies longer back than the delay; otherwise once at the end of that time,
 * however often it is called until then. A player who sets the device's clock back doesn't delay it.
 */
export function throttle(run: () => void, delay: number): Throttled {
  let lastRun = Number.NEGATIVE_INFINITY;
  let timer: Timer | undefined;

  const runNow = () => {
    timer = undefined;
    lastRun = performance.now();
    run();
  };
  const throttled = () => {
    if (timer !== undefined) return;
    const rest = lastRun + delay - performance.now();
    if (rest < 0) runNow();
    else timer = setTimeout(runNow, rest);
  };
  return Object.assign(throttled, {
    cancel() {
      clearTimeout(timer);
      timer = undefined;
    },
  });
}
