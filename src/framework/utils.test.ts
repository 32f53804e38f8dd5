/*
 * Checks the framework's small helpers one by one: text shapes, retries, cached bound functions, a
 * lock, server errors, device recognition and deep copies. Time is faked for each test, so delays
 * pass only when a test advances them. Two tests replace browser globals, which the cleanup puts
 * back before the next test runs.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AwaitLock } from "./AwaitLock";
import { bindCache, removeBindCache } from "./bindCache";
import { ApiError, CustomError, createApiError } from "./errors";
import { MobileDetect } from "./MobileDetect";
import { retry } from "./timing";
import { camelCase, camelCaseToCapitalizedAndUnderscored, deepCopy, removeTrailingZeros } from "./utils";

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("texts change their shape", () => {
  // Each entry is an argument list, with the decimal sign second where it isn't a point. "1200"
  // has no decimal sign, so its zeros must stay.
  const zeros = [["12.500"], ["12.000"], ["5."], ["1 234,50", ","], ["1200"]] as [string, string?][];
  expect(zeros.map((args) => removeTrailingZeros(...args))).toEqual(["12.5", "12", "5", "1 234,5", "1200"]);

  const names = ["first_name", "FIRST-NAME", "phone.number", "name_", "a__b"];
  // Only one sign is used up per letter: of the two in "a__b" the first one remains.
  expect(names.map(camelCase)).toEqual(["firstName", "firstName", "phoneNumber", "name", "a_b"]);

  // Every capital starts a new word, so "userID" ends in I_D, but a leading capital gets no
  // underscore before it.
  const members = ["screenModel", "ScreenModel", "userID"];
  expect(members.map(camelCaseToCapitalizedAndUnderscored)).toEqual([
    "SCREEN_MODEL",
    "SCREEN_MODEL",
    "USER_I_D",
  ]);
});

test("retry waits between attempts only and hands on the last failure", async () => {
  const onAttempt = vi.fn();
  const operation = vi
    .fn()
    .mockRejectedValueOnce("first")
    .mockRejectedValueOnce("second")
    .mockResolvedValue("done");

  const result = retry(operation, 3, 1000, { onAttempt });
  // `retry` awaits once before its first attempt, so nothing has run yet in the same turn.
  expect(operation).not.toHaveBeenCalled();
  // The attempts fall at 0, 1000 and 2000 ms, so there are still two after 1999.
  await vi.advanceTimersByTimeAsync(1999);
  expect(operation).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(1);

  expect(await result).toBe("done");
  expect(onAttempt.mock.calls).toEqual([
    [1, "first"],
    [2, "second"],
  ]);
  // With the default of one attempt the first failure is also the last, so no timer has to be
  // advanced.
  await expect(retry(() => Promise.reject("always"))).rejects.toBe("always");
});

test("a bound function stays the same for a target and a key until the cache is dropped", () => {
  const list = {
    name: "list",
    select(key: string, ...rest: unknown[]) {
      return [this.name, key, ...rest];
    },
  };
  const first = bindCache(list, "select", "a", 1);
  expect(first(2)).toEqual(["list", "a", 1, 2]);
  // The name and the function itself lead to the same entry, and the extra arguments aren't part
  // of the key: `first` keeps its bound 1.
  expect(bindCache(list, list.select, "a")).toBe(first);
  expect(bindCache(list, "select", "b")).not.toBe(first);
  removeBindCache(list);
  expect(bindCache(list, "select", "a")).not.toBe(first);

  expect(() => bindCache(list, "select", {} as string)).toThrow("key must be of simple type");
  expect(() => bindCache(list, "name")).toThrow("method must be of function type");
});

test("the lock goes to the waiting ones in their order and is never free in between", async () => {
  const lock = new AwaitLock();
  const order: string[] = [];
  const work = async (name: string) => {
    await lock.acquireAsync();
    order.push(name);
    expect(lock.tryAcquire()).toBe(false);
    lock.release();
  };

  // All three ask before any of them has finished, so b and c have to queue behind a.
  await Promise.all(["a", "b", "c"].map(work));
  expect(order).toEqual(["a", "b", "c"]);
  expect(lock.acquired).toBe(false);
  // Every acquire allows exactly one release.
  expect(() => lock.release()).toThrow("Cannot release an unacquired lock");
});

test("a server's error becomes a failure with a text for the player", () => {
  const source = { pointer: "/data/attributes/phone-number" };
  const error = createApiError({ title: "A", detail: "B", status: 422, source });
  expect(error).toBeInstanceOf(CustomError);
  expect(error).toMatchObject({ name: "ApiError", message: "A", status: 422, source, payload: null });
  expect(createApiError({ title: "A", detail: "B" }, { useDetailMessage: true }).message).toBe("B");
  // Without a title, the detail becomes the message even when it wasn't asked for.
  expect(createApiError({ detail: "B" }).message).toBe("B");
  expect(createApiError({})).toMatchObject({ message: "", status: new ApiError("").status, source: null });
});

const IPHONE =
  "Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605 Version/17.0 Mobile/15E Safari/604.1";
const ANDROID_PHONE =
  "Mozilla/5.0 (Linux; Android 13; Pixel 7) AppleWebKit/537.36 Chrome/116.0 Mobile Safari/537.36";
const ANDROID_TABLET =
  "Mozilla/5.0 (Linux; Android 12; SM-X906C) AppleWebKit/537.36 Chrome/80.0 Safari/537.36";
const DESKTOP = "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 Chrome/116.0 Safari/537.36";
const MAC = "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605 Version/17.0 Safari/605";

// The two rows with the Mac's user agent and platform differ only in their touch points: 5 make it
// a tablet, 0 a computer.
test.each([
  ["phone", IPHONE, "iPhone", 5, { os: "iOS", phone: true, tablet: false, mobile: true }],
  ["phone", ANDROID_PHONE, "Linux", 5, { os: "AndroidOS", phone: true, tablet: false, mobile: true }],
  ["tablet", ANDROID_TABLET, "Linux", 5, { os: "AndroidOS", phone: false, tablet: true, mobile: true }],
  ["desktop", DESKTOP, "Win32", 0, { os: null, phone: false, tablet: false, mobile: false }],
  [
    "tablet that calls itself a Mac",
    MAC,
    "MacIntel",
    5,
    { os: "iOS", phone: false, tablet: true, mobile: true },
  ],
  ["Mac", MAC, "MacIntel", 0, { os: "iOS", phone: false, tablet: false, mobile: false }],
])("a %s is recognised", (_, userAgent, platform, maxTouchPoints, expected) => {
  vi.stubGlobal("navigator", { userAgent, platform, maxTouchPoints });
  const device = new MobileDetect();
  expect({
    os: device.os(),
    phone: Boolean(device.phone()),
    tablet: Boolean(device.tablet()),
    mobile: Boolean(device.mobile()),
  }).toEqual(expected);
});

test("a deep copy shares only errors, and needs no structuredClone", () => {
  // With the global gone, the copy has to be made without it.
  vi.stubGlobal("structuredClone", undefined);
  const original = { rows: [{ id: 1 }], error: new CustomError("Lost") };
  const copy = deepCopy(original);
  expect(copy).toEqual(original);
  expect(copy.rows[0]).not.toBe(original.rows[0]);
  expect(copy.error).toBe(original.error);
});
