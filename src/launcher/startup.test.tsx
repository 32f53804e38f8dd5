/*
 * Starts the whole launcher against a fake host and checks what it makes of the address, the
 * host's configuration and requests for themes. `open` prepares the page and returns the array
 * that goes on collecting commands, and `paramsOf` reads the resulting parameters from the current
 * facade. Startup is asynchronous, so each test waits for a command or a controller before it
 * looks at the final state.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Facade } from "#framework/Facade";
import * as NotificationType from "#registry/NotificationType";
import { QZPokerWidgetLauncher } from "./QZPokerWidgetLauncher";

const address = window.location.href;
const root = document.createElement("div");
root.id = "rootUI";

/** Opens the page as a host does; gives the commands that it sends. */
function open(query: string, config: object | null) {
  // The address, the root element and the host interface have to be in place before the launcher
  // is made, since it starts from them.
  window.history.replaceState(null, "", `?${query}`);
  document.body.append(root);
  const commands: string[] = [];
  window.PokerInterface = {
    sendPokerCommand: (url) => commands.push(url),
    getConfig: () => config && JSON.stringify(config),
  };
  new Facade();
  new QZPokerWidgetLauncher();
  return commands;
}

/**
 * Takes plain names as well as names with a scope, such as `PokerWidgets--auth`.
 */
const paramsOf = (names: string[]) => names.map((name) => Facade.instance.getParam(name));

afterEach(() => {
  Facade.instance.removeAllControllers();
  window.history.replaceState(null, "", address);
  root.remove();
});

test("the page starts with the host's configuration and draws its widget", async () => {
  const config = {
    auth: "token",
    widgetType: "cashier",
    rootID: "other",
    "widget-change-phone": { defaultPage: "codes", resendWaitTime: 1 },
  };
  // Some names are given twice, to show which source wins: `widgetType` is expected from the
  // address, `auth` from the configuration. The configuration's `rootID` must not replace
  // "rootUI".
  const commands = open("widgetType=change-phone&widgetKey=7&clientId=crown&design=phone&auth=older", config);

  await vi.waitFor(() => expect(commands).toContain("poker://on-rendered"));
  expect(commands.slice(0, 2)).toEqual(["poker://on-ready", "poker://on-rendered"]);
  expect(root.querySelector(".poker-widget.change-phone")?.textContent).not.toBe("");

  // `clientId=crown` arrives as the skin, `design=phone` as the design type, and the text "7" as a
  // number.
  expect(paramsOf(["widgetType", "widgetKey", "skin", "designType", "useNativeDatePicker"])).toEqual([
    "change-phone",
    7,
    "crown",
    "phone",
    true,
  ]);
  expect(paramsOf(["mainClassName", "allowedLocales"])).toEqual(["qz", ["en", "ru", "it", "de", "cs", "pt"]]);
  expect(
    paramsOf(["auth", "rootID", "change-phone--defaultPage"].map((name) => `PokerWidgets--${name}`)),
  ).toEqual(["token", "rootUI", "codes"]);

  // The host's configuration was taken at startup, so a later one is expected to change nothing.
  window.pokerWidgets?.setConfig({ auth: "second" });
  expect(paramsOf(["PokerWidgets--auth"])).toEqual(["token"]);
});

test("a host may set the configuration itself, as early as it likes", async () => {
  const commands = open("widgetType=nonsense", null);
  // `getConfig` gave null, so this call is what supplies the configuration. It comes right after
  // the launcher is made, before "on-ready".
  window.pokerWidgets?.setConfig({ playerId: 5 });

  await vi.waitFor(() => expect(commands).toContain("poker://on-ready"));
  expect(paramsOf(["PokerWidgets--playerId"])).toEqual([5]);
  expect(commands[0]).toContain('Unknown widget type "nonsense"!');
});

test("themes are loaded by their keys", async () => {
  open("", null);
  // Waits for a controller to be registered, as the request below needs someone to answer it.
  await vi.waitFor(() => expect(Facade.instance.getControllers().size).toBe(1));
  // Turns the two callbacks of the request into a promise that can be awaited.
  const load = (themeKey: string) =>
    new Promise((success, failed) =>
      Facade.instance.sendNotification(NotificationType.LOAD_THEME_REQUEST, { themeKey, success, failed }),
    );
  await expect(load("UI_TABLET_BLUE")).resolves.toHaveProperty("getData");
  await expect(load("UI_TABLET_DARK")).rejects.toThrow('Theme "UI_TABLET_DARK" not exist!');
  // `constructor` is a name that every plain object inherits, so this key would find something in
  // a careless lookup; it has to fail like an unknown one.
  await expect(load("constructor")).rejects.toThrow('Missing theme for "constructor"');
});
