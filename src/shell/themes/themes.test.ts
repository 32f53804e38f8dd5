/*
 * Checks the themes controller together with its model and the parser, without a server: a
 * listener gathers the load requests, and the test ends each one when it likes. `createThemes`
 * builds the shell and hands out `change` for the host's notices, `arrive` and `fail` for the
 * loads, and `shown` for the result. The last tests use the parser alone.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { ThemeRequest } from "#registry/notices";
import { PokerWidgetLocalizationModel } from "../localisation/PokerWidgetLocalizationModel";
import { createShell } from "../testing";
import { PokerWidgetThemesController } from "./PokerWidgetThemesController";
import { PokerWidgetThemesModel } from "./PokerWidgetThemesModel";
import { ThemeParser } from "./ThemeParser";

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "error").mockImplementation(() => {});
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * "flat" and "blue" differ from the page's "default" and "dark", so `shown` tells whether the
 * theme's look was taken.
 */
const look = { POKER_WIDGET_ROOT_CONTAINER: { variant: "flat", color: "blue" } };
const createTheme = (name: string) => ({ name, root: { styles: { v_default_c_dark: look } } });

async function createThemes(settings = {}) {
  const requests: ThemeRequest[] = [];
  const shell = createShell({
    models: [PokerWidgetThemesModel, PokerWidgetLocalizationModel],
    settings: { uiThemeKey: "START", variant: "default", color: "dark", ...settings },
  });
  // Must come before the controller is registered, since that already sends the request for START.
  shell.facade.addNotificationListener("LOAD_THEME_REQUEST", (request) => requests.push(request));
  const controller = new PokerWidgetThemesController("PokerWidgets");
  shell.facade.registerController(controller.getType(), controller);

  const model = shell.getModel("POKER_WIDGET_THEMES_MODEL");
  const settle = () => vi.advanceTimersByTimeAsync(0);
  return {
    ...shell,
    model,
    controller,
    requests,
    errors: shell.listen("POKER_WIDGET_SHOW_ERROR"),
    change: (data: object) => shell.notify("PW_CHANGE_THEME", { data }),
    // Ends the first request for the key, even if there is a later one; a key without a request,
    // such as "", only lets the pending promises run.
    arrive: (key: string, data: unknown = createTheme(key)) => {
      requests.find(({ themeKey }) => themeKey === key)?.success({ getData: () => data });
      return settle();
    },
    fail: (key: string) => {
      requests.find(({ themeKey }) => themeKey === key)?.failed(new Error("lost"));
      return settle();
    },
    shown: () => [
      model.getThemeKey(),
      model.getThemeVariant(),
      model.getThemeColor(),
      model.getThemeVersion(),
    ],
  };
}

test("the page starts with its theme, and follows the host to another with its own look or a given one", async () => {
  const { shown, arrive, change, model } = await createThemes();
  expect(shown()).toEqual(["START", "default", "dark", 0]);
  await arrive("START");
  expect(shown()).toEqual(["START", "flat", "blue", 1]);

  change({ color: "red" });
  expect([model.getColor(), shown()[2]]).toEqual(["red", "blue"]);
  // START is loaded by now, so it is applied without a new request, and the given red wins over
  // the look's blue.
  change({ themeKey: "START", color: "red" });
  await arrive("");
  expect(shown()).toEqual(["START", "flat", "red", 2]);
});

test("a colour that the theme doesn't have counts as none", async () => {
  // No style matches "red", so the look is searched for again with the default variant and color,
  // which gives "flat" and "blue".
  const { shown, arrive, errors } = await createThemes({ color: "red" });
  await arrive("START");
  expect([shown(), errors]).toEqual([["START", "flat", "blue", 1], []]);
});

test("a theme that doesn't tell the page's own look leaves the current one", async () => {
  const { shown, arrive, change, errors } = await createThemes();
  await arrive("START");
  change({ themeKey: "BARE" });
  // The style has no entry for the root container, so `changeUITheme` throws before it touches the
  // model, and the version stays 1.
  await arrive("BARE", { root: { styles: { v_default_c_dark: {} } } });
  expect(shown()).toEqual(["START", "flat", "blue", 1]);
  expect(errors).toEqual([{ text: "pw-theme-failed" }]);
});

test("the theme asked for last is applied, whatever becomes of the others", async () => {
  const { shown, arrive, fail, change, errors, requests, model } = await createThemes();
  change({ themeKey: "A" });
  change({ themeKey: "B", color: "red" });
  // Joins the load that is under way for B. On arrival this choice hears first and shows green; by
  // then the red one is no longer wanted, so the version rises only once.
  change({ themeKey: "B", color: "green" });
  await fail("START");
  await arrive("B");
  await arrive("A");
  expect(shown()).toEqual(["B", "flat", "green", 1]);
  expect(Object.keys(model.getThemes())).toEqual(["B", "A"]);
  expect(requests.map(({ themeKey }) => themeKey)).toEqual(["START", "A", "B"]);
  expect(errors).toEqual([{ text: "pw-theme-failed" }]);

  change({ themeKey: "START" });
  expect(requests).toHaveLength(4);
});

test("the theme of a poker table is read before it is kept", async () => {
  const { controller, arrive, model, requests } = await createThemes();
  const success = vi.fn();
  controller.loadTheme({ themeKey: "TABLE", isGame: true, success });
  // The parser is imported before the request goes out; without this wait `requests[1]` would not
  // be there yet.
  await vi.dynamicImportSettled();
  expect(requests[1]).toMatchObject({ themeKey: "TABLE", isGame: true });
  await arrive("TABLE", [{ _key: "seat1", _t: "seat", zIndex: "4" }]);
  const theme = { seat1: { zIndex: 4, direction: "none", type: "seat" } };
  expect(success).toHaveBeenCalledExactlyOnceWith({ themeKey: "TABLE", theme });
  expect(model.getThemeByKey("TABLE")).toEqual(theme);
});

test("who chooses a theme hears how it went, in the player's place, and may try again at once", async () => {
  const { controller, requests, fail, errors, model, shown } = await createThemes();
  const success = vi.fn();
  // Asks again from within the failure. The new choice goes on a fresh waiting list, so the
  // failure under way doesn't reach it.
  const failed = vi.fn(() => controller.selectUITheme({ themeKey: "A", success }));
  controller.selectUITheme({ themeKey: "A", failed });
  await fail("A");
  expect(failed).toHaveBeenCalledExactlyOnceWith({ message: "pw-theme-failed" });
  expect([errors, model.getThemeState("A"), model.getLoadingThemeKey()]).toEqual([[], "load", "A"]);

  // `arrive` would pick the failed first request for A, so the second is taken by its place:
  // START, A, A.
  requests[2]?.success({ getData: () => createTheme("A") });
  expect(success).toHaveBeenCalledOnce();
  expect([shown()[0], model.getThemeState("A"), model.getLoadingThemeKey()]).toEqual(["A", "loaded", null]);
});

test("records of a table's theme build on each other and keep only the fields of their type", () => {
  // "fly" takes duration 1 from "base", sets 2 itself and ends with 900 from its mixin, while
  // `from` is merged to x 1 and y 2. "late" inherits the type along with the fields; "base" and
  // "slow" have no type and drop out.
  const records = [
    { _key: "base", duration: 1, from: { x: 1, y: 1 }, extra: true },
    { _key: "slow", duration: 900, to: { x: 5 } },
    {
      _key: "fly",
      _ext: "base",
      _mix: ["slow"],
      _t: "animation",
      duration: 2,
      from: { y: 2 },
      delay: "30ms",
    },
    { _key: "late", _ext: "fly", zIndex: "high" },
    { _key: "chip", _t: "chip", direction: "up" },
    { text: "no key" },
  ];
  expect(new ThemeParser().parse([records.slice(0, 2), records.slice(2)])).toEqual({
    fly: { duration: 900, delay: 30, from: { x: 1, y: 2 }, to: { x: 5 }, type: "animation" },
    late: {
      duration: 900,
      delay: 30,
      zIndex: Number.NaN,
      from: { x: 1, y: 2 },
      to: { x: 5 },
      type: "animation",
    },
    chip: { direction: "none", type: "chip" },
  });
});

test.each([
  [{ _key: "a", _ext: "later" }, "Parent later not found for child a"],
  [{ _key: "a", _mix: ["later"] }, "Not found mixin later for a"],
  [{ _key: "a", _t: "table" }, "Not exist data converter for type table!"],
])("%o is refused", (record, message) => {
  // "later" exists but comes second, and a record can build only on those before it.
  expect(() => new ThemeParser().parse([[record, { _key: "later" }]])).toThrow(message);
});
