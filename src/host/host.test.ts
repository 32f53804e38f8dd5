import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Facade } from "#framework/Facade";
import { createFacade, listenTo } from "#framework/testing";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { readConfigParams } from "./configParams";
import { QtPokerWidgets } from "./QtPokerWidgets";

const texts: Record<string, string> = {};
let facade: Facade;
let bridge: QtPokerWidgets;
let commands: string[];

beforeEach(() => {
  facade = createFacade();
  commands = [];
  const client = { sendPokerCommand: (url: string) => commands.push(url) };
  vi.stubGlobal("window", { PokerInterface: client, open: vi.fn() });
  vi.spyOn(facade, "getModel").mockImplementation((name: string) =>
    name === ModelType.LOCALIZATION_MODEL
      ? ({ getLocalizedText: (key: string) => texts[key] } as never)
      : undefined,
  );
  bridge = new QtPokerWidgets();
});

afterEach(() => {
  vi.unstubAllGlobals();
  delete texts["pw-error"];
});

test.each([
  ["on-ready", { version: "1", clientId: "c" }, "poker://on-ready"],
  ["on-close", { widgetType: "cashier", data: {} }, "poker://on-close"],
  ["on-back", undefined, "poker://on-back"],
  ["props-changed", { data: { id: 7, value: "a b&c", no: false } }, "poker://props-changed/?id=7&value=a b&c&no=false"],
  [
    "select-file",
    { data: { id: 1, acceptFormats: ["png", "jpg"], maxSize: undefined } },
    'poker://select-file/?id=1&acceptFormats=["png","jpg"]',
  ],
  ["copy-to-clipboard", { data: { text: "x/y" } }, "poker://copy-to-clipboard/x/y"],
  ["on-alert", { text: "a/b/c" }, "poker://alert/a%2Fb%2Fc//info"],
  ["on-error", {}, "poker://alert///error"],
])("the native client gets %s as an address", (type, body, url) => {
  bridge.send(type, body);
  expect(commands).toEqual([url]);
});
