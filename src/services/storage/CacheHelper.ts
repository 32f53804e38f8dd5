import * as CacheGroupType from "#registry/codes/CacheGroupType";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    cacheHelper: CacheHelper;
  }
}

// biome-ignore lint/suspicious/noExplicitAny: any pure function can be memoized
type AnyFunction = (...args: any[]) => any;
type Results = Map<unknown, unknown>;
type Serializer = (args: unknown[]) => unknown;

interface TimedEntry {
  value: unknown;
  /** In milliseconds since 1970. */
  expire: number;
}

const SWEEP_INTERVAL = 5000;

/** Remembers results of pure functions, a limited number of each, and values for a limited time. */
export class CacheHelper {
  private readonly groups = new Map<string, { type: string; results: Results }>();
  private readonly timedCache = new Map<string, TimedEntry>();

  constructor() {
    this.updateTimedCache();
  }

  memoize<Memoized extends AnyFunction>(operation: Memoized): Memoized {
    return this.memoizeLimited(operation, Number.POSITIVE_INFINITY);
  }

  memoizeLimited<Memoized extends AnyFunction>(
    operation: Memoized,
    size = 10,
    serializer?: Serializer,
  ): Memoized {
    const results: Results = new Map();
    return memoize(operation, () => results, size, serializer);
  }

  /** Functions of one group share their results, and lose them together. */
  memoizeGroup<Memoized extends AnyFunction>(
    operation: Memoized,
    name = "none",
    type: string = CacheGroupType.NONE,
    size = 10,
  ): Memoized {
    return memoize(operation, () => this.getGroup(name, type), size);
  }

  private getGroup(name: string, type: string): Results {
    const key = `${type}_${name}`;
    let group = this.groups.get(key);
    if (!group) {
      group = { type, results: new Map() };
      this.groups.set(key, group);
    }
    return group.results;
  }

  clearCacheByTypes(types: string[]): void {
    for (const [key, { type }] of this.groups) {
      if (types.includes(type)) this.groups.delete(key);
    }
  }

  clearCache(): void {
    this.groups.clear();
    this.timedCache.clear();
  }

  putTimedCache(key: string, value: unknown, seconds: number): void {
    this.timedCache.set(key, { value, expire: Date.now() + seconds * 1000 });
  }

  /** A value outlives its time until the next sweep. */
  getTimedCache<Value = unknown>(key: string): Value | null {
    return (this.timedCache.get(key)?.value as Value | undefined) ?? null;
  }

  removeTimedCache(key: string): void {
    this.timedCache.delete(key);
  }

  updateTimedCache(): void {
    const now = Date.now();
    for (const [key, { expire }] of this.timedCache) {
      if (expire < now) this.timedCache.delete(key);
    }
    setTimeout(() => this.updateTimedCache(), SWEEP_INTERVAL);
  }
}

function memoize<Memoized extends AnyFunction>(
  operation: Memoized,
  getResults: () => Results,
  size: number,
  serialize: Serializer = toKey,
): Memoized {
  const memoized = (...args: unknown[]) => {
    const key = serialize(args);
    const results = getResults();
    if (results.has(key)) return results.get(key);
    const result = operation(...args);
    results.set(key, result);
    // A map lists its keys in the order in which they came: the first is the oldest.
    if (results.size > size) results.delete(results.keys().next().value);
    return result;
  };
  return memoized as Memoized;
}

function toKey(args: unknown[]): unknown {
  const [first] = args;
  const isKey = args.length === 1 && typeof first !== "string" && !(first instanceof Object);
  return isKey ? first : JSON.stringify(args);
}
