/*
 * Checks that the memoizing cache, the timed cache and the local storage wrapper keep their
 * limits. Fake timers replace the clock before each test, so Date.now and the sweep timer that a
 * cache starts in its constructor move together when a test advances the time.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as CacheGroupType from "#registry/codes/CacheGroupType";
import { CacheHelper } from "./CacheHelper";
import { Store } from "./Store";

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("remembers the latest results, however often older ones are asked for", () => {
  const double = vi.fn((value: number) => value * 2);
  const memoized = new CacheHelper().memoizeLimited(double, 2);
  // With room for two, 3 pushes out 1 although 1 was read last, because a hit doesn't move a key
  // to the end. So 2 is still held below, while 1 is computed again as the fourth call.
  expect([1, 2, 1, 3].map((value) => memoized(value))).toEqual([2, 4, 2, 6]);
  expect(double).toHaveBeenCalledTimes(3);
  memoized(2);
  expect(double).toHaveBeenCalledTimes(3);
  memoized(1);
  expect(double).toHaveBeenCalledTimes(4);
});

test("tells calls apart by all their arguments", () => {
  const join = new CacheHelper().memoize((...args: unknown[]) => JSON.stringify(args));
  // The second round is answered from the cache, where a clash of keys, such as 1 with "1", would
  // give another call's text.
  const calls = [[1], ["1"], [1, 2], [1, { a: 1 }], [1, { a: 2 }], [null], [true], []];
  for (const args of [...calls, ...calls]) expect(join(...args)).toBe(JSON.stringify(args));
});

test("groups are emptied by their kind", () => {
  const cache = new CacheHelper();
  const [money, clock] = [vi.fn(), vi.fn()];
  const formatMoney = cache.memoizeGroup(money, "money", CacheGroupType.MONEY_FORMAT);
  const formatClock = cache.memoizeGroup(clock, "clock", CacheGroupType.CLOCK_FORMAT);
  const format = () => [formatMoney(1), formatClock(1)];
  format();
  cache.clearCacheByTypes([CacheGroupType.MONEY_FORMAT]);
  // The mocks return undefined, which still counts as a remembered result, so the clock isn't
  // asked again.
  format();
  expect([money.mock.calls.length, clock.mock.calls.length]).toEqual([2, 1]);
});

test("a value lives until the first sweep after its time", () => {
  const cache = new CacheHelper();
  cache.putTimedCache("rates", [1], 1);
  vi.advanceTimersByTime(1500);
  expect(cache.getTimedCache("rates")).toEqual([1]);
  // The value expires at 1000 ms, but the first sweep comes at 5000 ms.
  vi.advanceTimersByTime(3500);
  expect(cache.getTimedCache("rates")).toBeNull();
});

test("a page without storage keeps nothing and goes on", () => {
  vi.stubGlobal("localStorage", {
    getItem() {
      throw new Error("Access denied");
    },
  });
  const store = new Store();
  store.storeValue("a", 1);
  store.removeStoredValue("a");
  expect([store.getStoredValue("a"), store.hasStoredValue("a")]).toEqual([null, false]);
});
