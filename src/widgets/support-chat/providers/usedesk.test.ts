/*
 * Checks which conversation token the Usedesk controller hands to the messenger as guests and
 * players follow each other, and that a waiting text is dropped between them. Each test builds a
 * controller with `create`, plays the service with a fake messenger and calls `setUp` for each
 * start of the chat. The module's `service` lives on from test to test, while window, storage and
 * timers are made anew.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { loadScriptPromise } from "#services/helper/loading";
import { Cookie } from "#services/storage/Cookie";
import { Store } from "#services/storage/Store";
import { PokerWidgetClientModel } from "#shell/client/PokerWidgetClientModel";
import { createShell } from "#shell/testing";
import type { UserDetails } from "#web-api/userRecords";
import { WidgetSupportChatUsedeskProviderController } from "./usedesk";

// Vitest moves this above the imports, so the controller's module gets the mock as well.
vi.mock("#services/helper/loading", () => ({ loadScriptPromise: vi.fn(), forgetScript() {} }));

const SCOPE = "PokerWidgets--chat--0";

function create() {
  const settings = { "chat--usedeskScriptUrl": "https://chat.example/{key}.js" };
  const params = { store: new Store(), cookie: new Cookie() };
  const { facade, getModel } = createShell({ models: [PokerWidgetClientModel], settings, params });
  const controller = new WidgetSupportChatUsedeskProviderController(SCOPE);
  facade.registerController(controller.getType(), controller);
  return {
    setUp(id = 0) {
      getModel("POKER_WIDGET_CLIENT_MODEL").setPlayerId(id);
      const user = id ? ({ id } as UserDetails) : null;
      return controller.initChat({ key: "key", openChatOnLoad: false, user });
    },
    send: (data: string) => facade.sendNotification(`${SCOPE}--SUPPORT_CHAT_USEDESK_SEND_MESSAGE`, { data }),
  };
}

function addMessenger() {
  const messenger = { userIdentify: vi.fn(), getChatToken: vi.fn(() => "chat-1"), sendMessage: vi.fn() };
  const run = async () => Object.assign(window, { usedeskMessenger: messenger }) as never;
  // `service` deletes the messenger when the player changes, so each mocked script load has to put
  // it back; otherwise the second `setUp` would identify nobody.
  vi.mocked(loadScriptPromise).mockImplementation(run);
  // Also puts it there at once, for the test in which the messenger comes only after its script
  // has loaded.
  run();
  return messenger;
}

beforeEach(() => {
  const items = new Map<string, string>();
  vi.useFakeTimers();
  // Drops the former test's messenger: until `addMessenger` is called, a script load brings none.
  vi.mocked(loadScriptPromise).mockReset();
  vi.stubGlobal("window", new EventTarget());
  vi.stubGlobal("document", { getElementById: () => null });
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, value: string) => items.set(key, value),
    removeItem: (key: string) => items.delete(key),
  });
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("the token of a messenger that came after its script doesn't serve the next player", async () => {
  const { setUp } = create();
  await setUp(1);
  const { userIdentify } = addMessenger();
  window.__usedeskWidgetInitedCallback!();
  await setUp(2);
  // `name` is undefined here, which this matcher doesn't count as a difference.
  expect(userIdentify).toHaveBeenLastCalledWith({ token: "" });
});

test("a start without a token doesn't keep the next one from being stored", async () => {
  const { setUp } = create();
  const { userIdentify, getChatToken } = addMessenger();
  await setUp(1);
  // The first report gives an empty token, which `keepToken` doesn't store. The second therefore
  // still finds none and stores `chat-1`, which the same player gets at the next setup.
  getChatToken.mockReturnValueOnce("");
  window.__usedeskWidgetInitedCallback!();
  window.__usedeskWidgetInitedCallback!();
  await setUp(1);
  expect(userIdentify).toHaveBeenLastCalledWith({ token: "chat-1" });
});

test("a guest who logs in goes on with their own chat, not with that of a guest before them", async () => {
  const { setUp } = create();
  const { userIdentify } = addMessenger();
  // A token without an owner, as a former guest leaves it. The guest's `setUp` removes it and the
  // callback stores `chat-1`; with no owner stored, player 1's setup keeps that token and takes it
  // over.
  localStorage.setItem("usedeskToken", '"chat-0"');
  await setUp();
  window.__usedeskWidgetInitedCallback!();
  await setUp(1);
  expect(userIdentify).toHaveBeenLastCalledWith({ token: "chat-1" });
});

test("a text that still waits isn't sent into the next player's chat", async () => {
  const { setUp, send } = create();
  const { sendMessage } = addMessenger();
  await setUp(1);
  send("My table froze");
  await setUp(2);
  // The text would go out after a second, but `setUp(2)` has cleared its timer by way of `passTo`,
  // so nothing is left to send.
  vi.runAllTimers();
  expect(sendMessage).not.toHaveBeenCalled();
});
