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
