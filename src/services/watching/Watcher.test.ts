/*
 * Runs the watcher with real models in a fresh hub for each test. Fake timers make the throttling
 * visible: a test can tell what is delivered at once from what waits for the end of the 50 ms
 * interval.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AbstractModel } from "#framework/AbstractModel";
import { BaseModel } from "#framework/BaseModel";
import type { Facade } from "#framework/Facade";
import { createFacade } from "#framework/testing";
import { Watcher } from "./Watcher";

let facade: Facade;
let watcher: Watcher;

beforeEach(() => {
  vi.useFakeTimers();
  // The hub must come first, because the watcher adds its listeners to the current hub in its
  // constructor.
  facade = createFacade();
  watcher = new Watcher();
});
afterEach(() => vi.useRealTimers());

function addModel(name: string, data: Record<string, unknown>) {
  // With async off the model reports a change within setParam, which the counts of calls below
  // rely on.
  const model = new BaseModel(name, data, { async: false });
  facade.registerModel(name, model);
  return model;
}

test("a watch follows its model as it comes, changes and goes", () => {
  const onChange = vi.fn();
  watcher.watch({ player: ["Player", ["id", "nick"]] }, onChange);
  expect(onChange).toHaveBeenLastCalledWith({ player: null }, undefined);

  const model = addModel("Player", { id: 1, nick: "ann", age: 20 });
  // The first delivery began a throttle interval, so the one for the new model may have to wait
  // for its end.
  vi.runAllTimers();
  expect(onChange).toHaveBeenLastCalledWith({ player: { id: 1, nick: "ann" } }, undefined);

  // Lets the interval run out, so that the next change is delivered at once.
  vi.advanceTimersByTime(100);
  onChange.mockClear();
  model.setParam("age", 21);
  expect(onChange).not.toHaveBeenCalled();
  // The new id goes out immediately. Both nicks fall into the interval it began, and the single
  // call at the end reads the model only then, so "bob" is never reported.
  model.setParam("id", 2);
  model.setParam("nick", "bob");
  model.setParam("nick", "eve");
  expect(onChange).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(51);
  expect(onChange).toHaveBeenCalledTimes(2);
  expect(onChange).toHaveBeenLastCalledWith({ player: { id: 2, nick: "eve" } }, undefined);

  vi.advanceTimersByTime(100);
  facade.removeModel("Player");
  expect(onChange).toHaveBeenLastCalledWith({ player: null }, undefined);
});

test("a watch that ended hears nothing more, and its model has no listener left", () => {
  const model = addModel("Player", { id: 1 });
  const onChange = vi.fn();
  // Without a first delivery, the change to 2 is the first call. The change to 3 is still waiting
  // when the watch ends, and is dropped.
  const id = watcher.watch({ player: ["Player", ["id"]] }, onChange, null, { skipFirst: true });
  model.setParam("id", 2);
  model.setParam("id", 3);
  watcher.unwatch(id);
  vi.runAllTimers();
  expect(onChange).toHaveBeenCalledOnce();
  expect(model.eventNames()).toEqual([]);
  // Ending a watch twice does nothing.
  watcher.unwatch(id);
});

test("computed fields follow what they are computed from", () => {
  const price = addModel("Price", { amount: 2 });
  const onChanged = vi.fn();
  const compute = ({ price }: { price?: { amount: number } }) => ({ total: (price?.amount ?? 0) * 10 });
  watcher.computedValues("Cart", ["total"], { price: ["Price", ["amount"]] }, compute, onChanged, {
    async: false,
  });
  // There is no cart to write to yet, so nothing is computed.
  expect(onChanged).not.toHaveBeenCalled();

  // The arrival of the target alone sets off the computation: 2 * 10 = 20.
  const cart = addModel("Cart", { total: 0 });
  expect(cart.getParam("total")).toBe(20);
  price.setParam("amount", 3);
  expect(onChanged).toHaveBeenLastCalledWith({ total: 30 }, cart);
  // Reports a change although the amount is still 3. The total comes out as 30 again, equal to
  // what the cart holds, so the count stays at two.
  price.onChangeParam("amount");
  expect(onChanged).toHaveBeenCalledTimes(2);
});

test("observable models are watched and computed alike", () => {
  class Settings extends AbstractModel {
    declare volume: number;
    constructor(name: string) {
      super(name);
      this.observe({ volume: 1 });
    }
  }
  const [source, target] = [new Settings("Source"), new Settings("Target")];
  facade.registerModel("Source", source);
  facade.registerModel("Target", target);
  watcher.computedValues("Target", ["volume"], { source: ["Source", ["volume"]] }, ({ source }) => ({
    volume: source.volume * 2,
  }));
  expect(target.volume).toBe(2);
  // The result is there on the next line, although this watch is throttled by default: changes of
  // observable models bypass the throttle.
  source.volume = 5;
  expect(target.volume).toBe(10);
});

test("tells what is wrong with a watch", () => {
  addModel("Cart", { total: 0 });
  // Returns a function, so that expect makes the call itself and catches the error. With async
  // off, the first delivery also runs inside that call.
  const watch = (subscription: object, options?: object) => () =>
    watcher.watch(subscription as never, () => {}, null, { async: false, ...options });
  expect(watch({ a: ["", []] })).toThrow('Incorrect modelType of "subscriptionData"');
  expect(watch({ a: ["Cart"] })).toThrow('Incorrect params of "subscriptionData"');
  expect(watch({}, { targetModelType: "Nobody", strict: true })).toThrow('Target model "Nobody" not exist.');
  expect(() =>
    watcher.computedValues("Cart", ["sum"], {}, () => ({ sum: 1 }), null, { async: false }),
  ).toThrow('Param "sum" not exist in "Cart".');
});
