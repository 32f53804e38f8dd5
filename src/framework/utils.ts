import { cloneDeepWith, isEqual } from "es-toolkit";

export const deepEqual: (a: unknown, b: unknown) => boolean = isEqual;

/** Errors and whatever `isShared` names are not copied. Copying an error takes a function that old web views lack. */
export function deepCopy<Value>(value: Value, isShared?: (part: unknown) => boolean): Value {
  return cloneDeepWith(value, (part) => (part instanceof Error || isShared?.(part) ? part : undefined));
}

/** Whether a value has fields to read; a list has, too. */
export function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null;
}

/** Whether a record itself has a field, whatever its prototype may have. */
export function hasOwn<Key extends PropertyKey>(record: object, key: Key): record is Record<Key, unknown> {
  return Object.prototype.hasOwnProperty.call(record, key);
}

/** @public */
export function repeatChar(text: string, count: number): string {
  return text.repeat(count);
}

/** 12.500 becomes 12.5 and 12.000 becomes 12; a number without a fraction stays as it is. */
export function removeTrailingZeros(value: string, separator = "."): string {
  const end = value.lastIndexOf(separator);
  if (end < 0) return value;
  const fraction = value.slice(end + separator.length).replace(/0+$/, "");
  return value.slice(0, end) + (fraction && separator + fraction);
}

/** With 0 ms, lets pending timers and promises run first. `onTimer` gets the timer, to be able to cancel it. */
export function wait(milliseconds: number, onTimer?: (timer: Timer) => void): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, milliseconds);
    onTimer?.(timer);
  });
}

export type Timer = ReturnType<typeof setTimeout>;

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

// biome-ignore lint/suspicious/noExplicitAny: any function can be bound
type AnyFunction = (...args: any[]) => any;
type SimpleKey = string | number | boolean | undefined | null;

const MAX_BOUND_FUNCTIONS = 1000;
const boundFunctions = new WeakMap<object, Map<string, AnyFunction>>();

/**
 * A function bound to its target and to a key, the same one at every call: views hand it to the items of a
 * list without making them render again.
 */
export function bindCache<Bound extends AnyFunction = AnyFunction>(
  target: object,
  method: string | AnyFunction,
  key?: SimpleKey,
  ...args: unknown[]
): Bound {
  if (key !== null && (typeof key === "object" || typeof key === "function" || typeof key === "symbol")) {
    throw new Error("key must be of simple type");
  }
  const called = typeof method === "function" ? method : (target as Record<string, unknown>)[method];
  const name = typeof method === "function" ? method.name : method;
  if (typeof called !== "function") throw new Error("method must be of function type");
  if (!name) throw new Error("funcName should not be empty");

  const cache = boundFunctions.get(target) ?? new Map<string, AnyFunction>();
  boundFunctions.set(target, cache);
  const entry = `${name}__${key}`;
  const held = cache.get(entry);
  if (held) return held as Bound;

  const leading = [key ?? undefined, ...args].filter((argument) => argument !== undefined);
  const bound = called.bind(target, ...leading) as Bound;
  cache.set(entry, bound);
  if (cache.size > MAX_BOUND_FUNCTIONS) cache.clear();
  return bound;
}

export function removeBindCache(target: object): void {
  boundFunctions.delete(target);
}

/** first_name, FIRST-NAME and first.name all become firstName. */
export function camelCase(text: string): string {
  return text.toLowerCase().replace(/[_.-](\w|$)/g, (_, next: string) => next.toUpperCase());
}

/** screenModel becomes SCREEN_MODEL. */
export function camelCaseToCapitalizedAndUnderscored(text: string): string {
  return text
    .replace(/[A-Z]/g, (capital) => `_${capital}`)
    .replace(/^_/, "")
    .toUpperCase();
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
