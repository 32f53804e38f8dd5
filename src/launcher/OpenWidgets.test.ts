/*
 * Tests the life of widget entries: `OpenWidgets` is driven through mounting, property changes and
 * unmounting, with a real `ModuleLoader` behind it and only the fetching of modules mocked. Each
 * test starts with a new facade, loader and set of widgets, so no load or entry carries over. What
 * happened is read from the notifications collected in arrays and from the root model of an entry.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Facade } from "#framework/Facade";
import { withFields } from "#framework/modelWith";
import { createFacade, listenTo } from "#framework/testing";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import { WidgetRootController } from "#framework/widget/WidgetRootController";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { ModuleLoader } from "./ModuleLoader";
import { OpenWidgets } from "./OpenWidgets";
import * as widgetModules from "./widgetModules";

// Vitest hoists this above the imports, so the loader gets the mock as well. The rest of the
// module stays real.
vi.mock(import("./widgetModules"), async (original) => ({ ...(await original()), fetchModule: vi.fn() }));
const fetchModule = vi.mocked(widgetModules.fetchModule);

class PromoRootModel extends withFields(WidgetRootModel, { promoId: 0, tab: "" }) {}

/** A module whose widgets have a root, as most have. */
function moduleOf(widgetType: string) {
  // A class and not an instance, since `ModuleLoader.register` calls `new` on what was fetched and
  // passes the scope name. The widget type is part of the registered name, which keeps the
  // initializers of two types apart.
  return class extends PokerWidgetBaseInitializer {
    constructor(scope: string) {
      super(`${scope}--${widgetType}`, "INITIALIZER");
    }

    override initEntryWidgetDefault(scope: string) {
      this.registerScopeModel(scope, ModelType.WIDGET_ROOT_MODEL, PromoRootModel);
      this.registerScopeController(scope, ControllerType.WIDGET_ROOT_CONTROLLER, WidgetRootController);
    }
  };
}

let facade: Facade;
let widgets: OpenWidgets;
let modules: ModuleLoader;
/**
 * The arrays hold the bodies of notifications in order of arrival: entry names for `mounted` and
 * `unmounted`, messages for `errors`.
 */
let mounted: unknown[];
let unmounted: unknown[];
let errors: unknown[];
const host = { send: vi.fn() };

beforeEach(() => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  host.send.mockClear();
  facade = createFacade({ pokerWidgets: host });
  modules = new ModuleLoader();
  widgets = new OpenWidgets(modules);
  mounted = listenTo(facade, `PokerWidgets--${NotificationType.PW_WIDGET_MOUNTED}`);
  unmounted = listenTo(facade, `PokerWidgets--${NotificationType.PW_WIDGET_UNMOUNTED}`);
  errors = listenTo(facade, `PokerWidgets--${NotificationType.POKER_WIDGET_SHOW_ERROR}`);
  // The reset also drops a rejection left over from an earlier test. The folder "widgets/promo"
  // gives a module for "promo".
  fetchModule.mockReset().mockImplementation(async (folder) => moduleOf(folder.replace("widgets/", "")));
});

// Puts back `console.error` and the prototype's `createWidgetEntry`, which one test spies on.
afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * Undefined once the entry's model is gone, which is how the tests see that an entry was removed.
 */
const propsOf = (entry: string) =>
  facade.getModel<PromoRootModel>(`PokerWidgets--${entry}--${ModelType.WIDGET_ROOT_MODEL}`)?.getData();

test("views share a widget's entry, which goes with the last of them", async () => {
  const promo = { widgetType: "promo", widgetKey: "3" };
  await widgets.mount({ ...promo, widgetProps: { promoId: 5 } });
  // No await from here on: the module is loaded, so the entry of key "30" must open at once. The
  // second view of key "3" joins the open entry, whose `promoId` stays 5.
  widgets.mount({ ...promo, widgetProps: { promoId: 6 } });
  // "30" begins with "3", so removing entries by a bare name prefix would show in the last check.
  widgets.mount({ widgetType: "promo", widgetKey: "30" });
  expect(mounted).toEqual(["PokerWidgets--promo--3", "PokerWidgets--promo--30"]);
  expect(propsOf("promo--3")).toMatchObject({ promoId: 5, widgetKey: "3" });

  widgets.unmount(promo);
  expect(unmounted).toEqual([]);
  // The second of two views goes, which closes the entry. The surplus call after it must not
  // announce the closing again.
  widgets.unmount(promo);
  widgets.unmount(promo);
  expect(unmounted).toEqual(["PokerWidgets--promo--3"]);
  expect([propsOf("promo--3"), propsOf("promo--30")]).toEqual([undefined, expect.anything()]);
});

test("widgets wait for their module, fetched once, and open with their newest properties", async () => {
  // A numeric 0 gets past the type here; it must count as a key and not as a missing one.
  const address = { widgetType: "promo", widgetKey: 0 as never };
  widgets.setProps({ ...address, widgetProps: { tab: "rewards" } });
  const loading = widgets.mount({ ...address, widgetProps: { promoId: 1 } });
  // While the module loads, later properties are merged over earlier ones: `tab` remains from
  // `setProps`, and `promoId` 2 replaces 1.
  widgets.mount({ ...address, widgetProps: { promoId: 2 } });
  const closed = { widgetType: "promo", widgetKey: "closed" };
  widgets.mount(closed);
  // This widget is gone before its module arrives, so it must never be announced as mounted.
  widgets.unmount(closed);
  expect(modules.getStatus("promo")).toBe("load");
  await loading;

  expect(fetchModule).toHaveBeenCalledTimes(1);
  expect(modules.getStatus("promo")).toBe("loaded");
  expect(mounted).toEqual(["PokerWidgets--promo--0"]);
  expect(propsOf("promo--0")).toMatchObject({ promoId: 2, tab: "rewards" });

  widgets.updateProps({ ...address, widgetProps: { promoId: 3 } });
  expect(propsOf("promo--0")).toMatchObject({ promoId: 3 });
});

test("after a failure, which is shown once, the next widget fetches the module for all that wait", async () => {
  // With any controller under this name, the loader reports failures as a notification, which
  // `errors` collects, and not to the host.
  facade.registerController(
    `PokerWidgets--${ControllerType.POKER_WIDGET_CONTROLLER}`,
    new WidgetRootController("x"),
  );
  fetchModule.mockRejectedValueOnce(new Error("offline"));
  // Both mounts resolve although the one load they share is rejected, and that load leaves a
  // single message.
  await Promise.all(["1", "2"].map((widgetKey) => widgets.mount({ widgetType: "banner", widgetKey })));
  expect(errors).toEqual([{ text: "Failed to load widget module!" }]);

  await widgets.mount({ widgetType: "banner", widgetKey: "3" });
  // Widgets 1 and 2 kept waiting after the failure and open together with 3.
  expect(mounted).toEqual([1, 2, 3].map((key) => `PokerWidgets--banner--${key}`));
});

test("a widget of the page's start has no entry, and one that this build lacks none either", async () => {
  widgets.mount({ widgetType: "change-phone", permanent: true });
  // This call doesn't repeat `permanent`, yet it must not announce an unmounting.
  widgets.unmount({ widgetType: "change-phone" });
  await widgets.mount({ widgetType: "template", widgetKey: "1" });
  await widgets.mount({ widgetType: "constructor", widgetKey: "1" });
  expect(fetchModule).not.toHaveBeenCalled();
  expect([mounted, unmounted, errors]).toEqual([[], [], []]);
});

test("a kept widget outlives its views", async () => {
  const promo = { widgetType: "promo", widgetKey: "3" };
  await widgets.mount(promo);
  widgets.setKeep("PokerWidgets--promo--3", true);
  widgets.unmount(promo);
  // The kept entry is taken up again, so `mounted` still has one item.
  widgets.mount(promo);
  expect(mounted).toHaveLength(1);
  widgets.setKeep("PokerWidgets--promo--3", false);
  widgets.unmount(promo);
  expect(unmounted).toHaveLength(1);
});

test("a page of its own module lives in its widget's entry", async () => {
  const parent = { widgetType: "responsible-gaming", widgetKey: "1" };
  const request = { ...parent, widgetModuleType: "responsible-gaming-deposit", widgetProps: { tab: "day" } };
  // The spy calls through, so entries are really created.
  const created = vi.spyOn(PokerWidgetBaseInitializer.prototype, "createWidgetEntry");
  fetchModule.mockImplementation(async () => moduleOf("responsible-gaming"));
  await widgets.mount(parent);
  fetchModule.mockRejectedValueOnce(new Error("offline"));
  await expect(widgets.loadModule(request)).rejects.toThrow(
    'Failed to load "responsible-gaming-deposit" module!',
  );
  await Promise.all([widgets.loadModule(request), widgets.loadModule(request)]);
  await widgets.loadModule(request);
  // One call failed and one succeeded; the three later requests share the second. Mounting the
  // parent fetched nothing.
  expect(fetchModule).toHaveBeenCalledTimes(2);
  expect(propsOf("responsible-gaming--1")).toBeDefined();
  // The page's properties are passed on with the type of its parent added.
  expect(created.mock.lastCall?.[0].widgetProps).toEqual({
    tab: "day",
    parentWidgetType: "responsible-gaming",
  });
  expect(mounted).toEqual([]);
  widgets.unmount(parent);
  expect(propsOf("responsible-gaming--1")).toBeUndefined();

  // The mock would deliver a module, so this rejection doesn't come from a failed fetch.
  const unknown = widgets.loadModule({ ...parent, widgetModuleType: "cashier-status" });
  await expect(unknown).rejects.toThrow('Failed to load "cashier-status" module!');
});

test("the time to a widget's first ready screen is reported once", async () => {
  const timings = listenTo(facade, `PokerWidgets--${NotificationType.PW_ANALYTIC_SEND_TIMING}`);
  // Key "0" is left out of the description, while "7" is appended to it. Four reports give two
  // timings.
  for (const widgetKey of ["0", "7"]) {
    const banner = { widgetType: "banner", widgetKey };
    await widgets.mount(banner);
    widgets.reportReady(banner);
    widgets.reportReady(banner);
  }
  expect(timings).toEqual([
    { timing_name: "widgets", timing_description: "banner", time: expect.any(Number) },
    { timing_name: "widgets", timing_description: "banner_7", time: expect.any(Number) },
  ]);
});

test("a widget that was built but is in no list is named on the console, an older type stays blank", async () => {
  for (const widgetType of ["change-display-name-form", "template"])
    await widgets.mount({ widgetType, widgetKey: "0" });
  // Exactly one call is expected, so "template" must log nothing.
  expect(vi.mocked(console.error).mock.calls).toEqual([
    [expect.stringContaining('Nobody opens "change-display-name-form"')],
  ]);
});
