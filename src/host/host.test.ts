/*
 * Checks both bridges and the filter for configuration parameters without a browser. A stubbed
 * window collects in one list what the native bridge sends, and notices are caught by listening on
 * the facade. Every test starts with a new list, client, facade and bridge, so nothing that one
 * test has changed reaches the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Facade } from "#framework/Facade";
import { createFacade, listenTo } from "#framework/testing";
import * as NotificationType from "#registry/NotificationType";
import { ParamParser } from "#services/ParamParser";
import type { BasePokerWidgets, PokerInterface } from "./BasePokerWidgets";
import { readConfigParams } from "./configParams";
import { QtPokerWidgets } from "./QtPokerWidgets";
import { WebsitePokerWidgets } from "./WebsitePokerWidgets";

let facade: Facade;
let bridge: BasePokerWidgets;
let commands: string[];
let client: PokerInterface;

beforeEach(() => {
  commands = [];
  client = { sendPokerCommand: (url) => commands.push(url) };
  // Both ways out end in the same list; the prefix tells an opened address from a command that the
  // client was given.
  vi.stubGlobal("window", {
    PokerInterface: client,
    open: (url: string) => commands.push(`window: ${url}`),
    addEventListener() {},
  });
  facade = createFacade();
  bridge = new QtPokerWidgets();
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

// The version, client id and widget type in the first two rows lie outside the data, so they don't
// travel. An undefined value is left out with its key, while null is written as text and an empty
// list leaves nothing after the equals sign.
test.each([
  ["on-ready", { version: "1", clientId: "c" }, "poker://on-ready"],
  ["on-close", { widgetType: "cashier", data: {} }, "poker://on-close"],
  ["on-back", undefined, "poker://on-back"],
  ["props-changed", { data: { id: 7, value: "a b&c" } }, "poker://props-changed/?id=7&value=a b&c"],
  [
    "select-file",
    { data: { id: 1, acceptFormats: ["image/*", ".mock"], maxSize: undefined } },
    "poker://select-file/?id=1&acceptFormats=image/*,.mock",
  ],
  [
    "props-changed",
    { data: { promotions: [12, 30], none: [], login: null } },
    "poker://props-changed/?promotions=12,30&none=&login=null",
  ],
  [
    "props-changed",
    { data: { a: { b: [1] }, c: [{ d: 2 }] } },
    'poker://props-changed/?a={"b":[1]}&c=[{"d":2}]',
  ],
  ["copy-to-clipboard", { data: { text: "x/y" } }, "poker://copy-to-clipboard/x/y"],
  ["on-alert", { text: "a/b/c" }, "poker://alert/a%2Fb%2Fc//info"],
  ["on-error", {}, "poker://alert///error"],
])("the native client gets %s as an address", (type, body, url) => {
  bridge.send(type, body);
  expect(commands).toEqual([url]);
});

test("without the native client's object the address is opened", () => {
  // The stubbed window holds this same object, so the change reaches the bridge although that
  // already exists.
  client.sendPokerCommand = undefined;
  bridge.send("on-back");
  expect(commands).toEqual(["window: poker://on-back"]);
});

test.each([
  ["a record", () => ({ auth: "t" })],
  ["JSON text", () => '{"auth":"t"}'],
  ["a promise", async () => '{"auth":"t"}'],
])("the configuration may come as %s", async (_, getConfig) => {
  client.getConfig = getConfig;
  const configs = listenTo(facade, NotificationType.POKER_WIDGET_SET_CONFIG);
  bridge.send("on-load");
  // Sending doesn't wait for the configuration, which is read asynchronously even when the client
  // answers at once.
  await vi.waitFor(() => expect(configs).toEqual([{ auth: "t" }]));
  expect(commands).toEqual([]);
});

test("the host hears when its configuration can't be read", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  // The text is cut off, so parsing it throws; the bridge logs that and sends an error message of
  // its own.
  client.getConfig = () => "{auth";
  bridge.send("on-load");
  await vi.waitFor(() =>
    expect(commands).toEqual(["poker://alert/Failed to read the configuration!//error"]),
  );
});

test("the host's messages and its configuration enter as notices", () => {
  // A host message is announced under the scoped name, a configuration under the plain one. No
  // widget of the type is on its way here, so the message isn't held back and both can be checked
  // at once.
  const messages = listenTo(facade, `PokerWidgets--${NotificationType.POKER_WIDGET_HOST_MESSAGE}`);
  const configs = listenTo(facade, NotificationType.POKER_WIDGET_SET_CONFIG);
  const api = bridge.createPokerWidget();
  api.send("refresh", { widgetType: "cashier" });
  api.setConfig({ auth: "t" });
  expect(messages).toEqual([{ messageType: "refresh", data: { widgetType: "cashier" } }]);
  expect(configs).toEqual([{ auth: "t" }]);
});

test("a website's listener that fails stops neither the widget nor the other listeners", () => {
  const logged = vi.spyOn(console, "error").mockImplementation(() => {});
  const fault = new Error("no analytics");
  const faulty = vi.fn(() => {
    throw fault;
  });
  const heard = vi.fn();
  const website = new WebsitePokerWidgets();
  const { on, off } = website.createPokerWidget();
  // The faulty listener is added twice, but both times the bridge puts the same guard in its
  // place. So one message logs one fault, and a single removal is enough.
  for (const listener of [faulty, heard, faulty]) on("made-deposit", listener);
  website.send("made-deposit", { data: { amount: 5 } });
  expect(logged.mock.calls).toEqual([[fault]]);
  off("made-deposit", faulty);
  website.send("made-deposit");
  // The second message has no body, so the remaining listener gets the default empty record.
  expect([faulty.mock.calls.length, heard.mock.calls]).toEqual([1, [[{ data: { amount: 5 } }], [{}]]]);
});

test("a configuration sets only what it may set, and a missing value sets nothing", () => {
  const config = {
    auth: "t",
    color: null,
    playerId: "115",
    clientId: "other",
    periodicInterval: 9,
    constructor: 1,
    "widget-casino-game": { gameId: "42", isDemo: "false", strategy: null, resendWaitTime: 1 },
    "widget-promo": null,
  };
  // The client id is dropped because this call names it as ignored. Keys of a widget's settings
  // keep that widget in their name, and values get their types: "115" becomes a number and "false"
  // a boolean, while the game id stays text. The lists must be equally long, so one entry too many
  // would fail.
  expect(readConfigParams(config, new ParamParser(), ["clientId"])).toMatchObject([
    { name: "auth", value: "t" },
    { name: "playerId", value: 115 },
    { name: "widget-casino-game[gameId]", value: "42" },
    { name: "widget-casino-game[isDemo]", value: false },
  ]);
});
