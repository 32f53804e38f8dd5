/** What is watched: under a key of the caller's choice, a model's full name and its fields. */
export type WatchSubscription = Record<string, [model: string, fields: string[]]>;

/** The watched fields by the caller's keys; null while the model is not registered. */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows the fields it named
export type WatchedData = Record<string, any>;

export interface WatchOptions {
  /** Collects changes and delivers them at most once per throttle delay. */
  async?: boolean;
  /** Waits for the first change instead of delivering the current values at once. */
  skipFirst?: boolean;
  /** Fails, instead of doing nothing, while the target model is missing. */
  strict?: boolean;
  targetModelType?: string;
}

/** The service behind a controller's `watch`, `computedValues` and `unwatch`. */
export interface WatcherService {
  watch<Result>(
    subscription: WatchSubscription,
    onChange: (data: WatchedData, targetModel?: unknown) => Result,
    onApply?: ((result: Result, targetModel?: unknown) => unknown) | null,
    options?: WatchOptions,
  ): number;

  /** Keeps fields of the target model equal to what is computed from the watched ones. */
  computedValues(
    targetModelType: string,
    fields: string[],
    subscription: WatchSubscription,
    compute: (data: WatchedData, targetModel?: unknown) => Record<string, unknown>,
    onChanged?: ((values: Record<string, unknown>, targetModel?: unknown) => void) | null,
    options?: WatchOptions,
  ): number;

  unwatch(id: number): void;
}
