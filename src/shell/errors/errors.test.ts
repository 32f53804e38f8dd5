/*
 * Checks the error log and the error screens through notices sent to a test shell. The first test
 * drives the log controller and its model, the second sets up a widget's own screens model and
 * controller as the receiver.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WidgetScreensController } from "#framework/widget/WidgetScreensController";
import { WidgetScreensModel } from "#framework/widget/WidgetScreensModel";
import { createShell } from "../testing";
import { PokerWidgetErrorController } from "./PokerWidgetErrorController";
import { PokerWidgetErrorModel } from "./PokerWidgetErrorModel";
import { WidgetErrorScreensController } from "./WidgetErrorScreensController";

beforeEach(() => {
  // The log controller adds its listener to `window`, and a bare EventTarget is enough to receive
  // and dispatch events.
  vi.stubGlobal("window", new EventTarget());
});

afterEach(() => {
  vi.unstubAllGlobals();
});

test("the log keeps the latest of what went wrong, until its controller goes", () => {
  const { facade, getModel, messages } = createShell({
    models: [PokerWidgetErrorModel],
    controllers: [PokerWidgetErrorController],
  });
  const model = getModel("POKER_WIDGET_ERROR_MODEL");
  const failure = new Error("broken");
  // A plain Event has no message, so one is assigned for the listener to read.
  const crash = () => window.dispatchEvent(Object.assign(new Event("error"), { message: "crashed" }));
  facade.sendNotification("INTERNAL_ERROR", { error: failure, errorType: 0 });
  facade.sendNotification("INTERNAL_ERROR", { error: "text", errorType: 0 });
  facade.sendNotification("LOG_WIDGET_MESSAGE", "message");
  crash();
  expect(model.getListErrors()).toEqual([failure.stack, "text", "message", "crashed"]);

  // With the four entries from before, 304 were added. The last 200 remain, numbers 100 to 299, so
  // index 199 holds 299.
  for (let count = 0; count < 300; count++) facade.sendNotification("LOG_WIDGET_MESSAGE", count);
  expect(model.getListErrors()).toHaveLength(200);
  expect(model.getListErrors()[199]).toBe(299);

  facade.sendNotification("SHOW_ALL_ERROR");
  expect(model.getShowed()).toBe(true);
  facade.sendNotification("PW_SHOW_DEV_TOOLS");
  expect(messages()).toEqual([["open-dev-tools", undefined]]);

  // Removing the controllers must also take the window listener away, or "crashed" would now be
  // the last entry.
  facade.removeAllControllers();
  crash();
  expect(model.getListErrors()[199]).toBe(299);
});

test("a widget's error stands above that widget, only the latest one, until it is closed", () => {
  const { facade, notify } = createShell({ controllers: [WidgetErrorScreensController] });
  // Error screens are added in this scope, while the controller under test belongs to the shell's
  // scope "PokerWidgets".
  const parentScopeName = "PokerWidgets--casino-game--0";
  const screens = new WidgetScreensModel(parentScopeName);
  facade.registerModel(screens.getType()!, screens);
  const controller = new WidgetScreensController(parentScopeName);
  facade.registerController(controller.getType(), controller);

  notify("W_ERROR_SHOW_SCREEN", { text: "first", parentScopeName });
  notify("W_ERROR_SHOW_SCREEN", { text: "second", parentScopeName, showAppVersion: false });
  // Two requests leave one entry with the second text, and the request's `showAppVersion` has
  // replaced the default.
  expect(screens.getScreens()).toEqual([
    expect.objectContaining({
      id: 1,
      scopeName: "PokerWidgets",
      data: { text: "second", parentScopeName, showAppVersion: false },
    }),
  ]);

  const closeCallback = vi.fn();
  // The notice names the widget's scope, because the screen is held there and not in the scope
  // that gets the notice.
  notify("W_ERROR_HIDE_SCREEN", { id: 1, scopeName: parentScopeName, closeCallback });
  expect(screens.getScreens()).toEqual([]);
  expect(closeCallback).toHaveBeenCalledTimes(1);
});
