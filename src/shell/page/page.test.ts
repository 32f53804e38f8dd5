/*
 * Tests the page's clock and its window controller in small shells. Fake timers let the tests
 * place each tick to the millisecond, and a stubbed window lets them set its size.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createShell } from "../testing";
import { PokerWidgetPeriodicController } from "./PokerWidgetPeriodicController";
import { PokerWidgetWindowController } from "./PokerWidgetWindowController";
import { PokerWidgetWindowModel } from "./PokerWidgetWindowModel";

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("the clock ticks from the start on, at an interval that may change", () => {
  const { facade, notify, listen } = createShell({
    controllers: [PokerWidgetPeriodicController],
    settings: { periodicInterval: 0.5 },
  });
  const ticks = listen("POKER_WIDGET_ON_PERIODIC");
  notify("POKER_WIDGET_INIT");
  expect(ticks).toHaveLength(1);
  vi.advanceTimersByTime(500);
  expect(ticks).toHaveLength(2);

  facade.registerParam("PokerWidgets--periodicInterval", 2);
  // The pending timeout still has the old 500 ms. Its tick is the third and sets the next for 2000
  // ms, so 1999 ms later there is no fourth yet.
  vi.advanceTimersByTime(500 + 1999);
  expect(ticks).toHaveLength(3);
  vi.advanceTimersByTime(1);
  expect(ticks).toHaveLength(4);

  facade.removeAllControllers();
  vi.advanceTimersByTime(10_000);
  expect(ticks).toHaveLength(4);
});

test("both sides of the window change at once, and the host hears when there is something to see", () => {
  // Has just what the controller uses of a window: two sizes and events.
  const page = Object.assign(new EventTarget(), { innerWidth: 300, innerHeight: 600 });
  vi.stubGlobal("window", page);
  const { notify, getModel, messages } = createShell({
    models: [PokerWidgetWindowModel],
    controllers: [PokerWidgetWindowController],
  });
  const model = getModel("POKER_WIDGET_WINDOW_MODEL");
  // Whatever the first measurement has scheduled runs out here, so that the listener below hears
  // the resize alone.
  vi.runAllTimers();
  const changes: unknown[] = [];
  model.on("change", (change) => changes.push(change));

  Object.assign(page, { innerWidth: 600, innerHeight: 300 });
  page.dispatchEvent(new Event("resize"));
  vi.runAllTimers();
  expect(changes).toEqual([{ width: 600, height: 300 }]);

  notify("POKER_WIDGET_RENDER_ROOT_CHILDREN");
  notify("POKER_WIDGET_MOUNTED");
  expect(model.getRendered()).toBe(true);
  expect(messages()).toEqual([["on-rendered", undefined]]);
});
