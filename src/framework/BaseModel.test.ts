/*
 * Checks when a model tells its observers about changes and what a batch then holds. Most cases
 * build it with `async: false`, so a report goes out inside `setParam`; the throttled case is
 * driven by fake timers. `createFacade` runs before each test because the model's constructor asks
 * the current facade for its throttle delay.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { BaseModel, ModelEventType } from "./BaseModel";
import { createFacade } from "./testing";

beforeEach(() => {
  vi.useFakeTimers();
  createFacade();
});

afterEach(() => {
  vi.useRealTimers();
});

function observe(model: BaseModel) {
  const fields: unknown[] = [];
  const batches: unknown[] = [];
  model.on(ModelEventType.FIELD_CHANGED, ({ name }) => fields.push(name));
  model.on(ModelEventType.CHANGE, (batch) => batches.push(batch));
  return { fields, batches };
}

test("only a new value counts as a change, unless forced; one empty list is as good as another", () => {
  const model = new BaseModel("model", { a: 1, list: [] }, { async: false });
  const { batches } = observe(model);
  const list: string[] = [];

  model.setParam("a", 1);
  // Even `force` doesn't make one empty list for another a change, yet the new list is stored.
  model.setParam("list", list, true);
  expect(batches).toEqual([]);
  expect(model.getParam("list")).toBe(list);

  model.setParam("a", 1, true);
  // Null is stored and reported, while undefined returns early and leaves the null in place, so
  // `hasParam` stays true.
  model.setParam("a", null);
  model.setParam("a", undefined);
  expect(batches).toEqual([{ a: 1 }, { a: null }]);
  expect(model.hasParam("a")).toBe(true);
});

test("the first batch after a quiet time goes out at once, the changes of the next 50 ms together", () => {
  const model = new BaseModel("model");
  const { fields, batches } = observe(model);

  model.setParam("a", 1);
  expect(batches).toEqual([{ a: 1 }]);

  vi.advanceTimersByTime(10);
  model.setParam("a", 2);
  vi.advanceTimersByTime(10);
  model.setParam("b", 3);
  model.setParam("a", 4);
  expect(fields).toEqual(["a", "a", "b", "a"]);
  // The first batch left at 0 ms and the clock stands at 20, so this reaches 49 and the next step
  // 50. Values are read on sending, hence 4 and not 2 for `a`.
  vi.advanceTimersByTime(29);
  expect(batches).toHaveLength(1);
  vi.advanceTimersByTime(1);
  expect(batches).toEqual([{ a: 1 }, { a: 4, b: 3 }]);
});

test("a lock gathers the changes of a synchronous model into one batch", () => {
  const model = new BaseModel("model", {}, { async: false });
  const { fields, batches } = observe(model);

  model.lock();
  model.lock();
  model.setParam("a", 1);
  model.setParam("b", 2);
  expect(batches).toEqual([]);
  // Locks don't nest: this first unlock already sends the batch, and the second finds nothing
  // waiting.
  model.unlock();
  model.unlock();

  expect(fields).toEqual(["a", "b"]);
  expect(batches).toEqual([{ a: 1, b: 2 }]);
});

test("changed data are there during a report only, also after a listener failed", () => {
  const model = new BaseModel("model", { a: 0, b: 0 }, { async: false });
  const seen: unknown[] = [];
  model.on(ModelEventType.CHANGES, () => {
    seen.push(model.getChangedData(), model.getChangedData(["a", "b"]), model.getChangedData(["b"]));
  });
  model.setParam("a", 1);
  expect(seen).toEqual([{ a: 1 }, { a: 1 }, undefined]);

  model.on(ModelEventType.CHANGE, () => {
    throw new Error("listener");
  });
  // The error passes through to the caller of `setParam`, but the batch is cleared in a `finally`.
  expect(() => model.setParam("a", 2)).toThrow("listener");
  expect(model.getChangedData()).toBeUndefined();
});

test("a field's name can't reach the prototype", () => {
  const model = new BaseModel("model");
  expect(model.getParam("constructor")).toBeUndefined();
  // Stored as an own field; plain assignment would swap the prototype of the data instead.
  model.setParam("__proto__", { polluted: true });
  expect(model.getParam("__proto__")).toEqual({ polluted: true });
  expect(model.getParam("polluted")).toBeUndefined();
});
