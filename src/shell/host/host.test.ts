/*
 * Checks what passes between a host and the widgets, with the shell's real controllers and models
 * and an invented host. Tests speak as the host through `receive` and as a widget through
 * `notify`, then compare what `listen` has gathered or what `messages()` shows as sent to the
 * host. Helpers build on one another: `createHostShell` gives the shell, while `createScreens` and
 * `createStorage` add error screens or storage commands to it. Time is faked throughout, so
 * timeouts run only when a test moves the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { modelWith } from "#framework/modelWith";
import { listenTo } from "#framework/testing";
import type { ScreenRequest, ScreenSelector } from "#registry/notices";
import * as WidgetType from "#registry/WidgetType";
import { ParamParser } from "#services/ParamParser";
import { PokerWidgetScreensModel } from "../screens/PokerWidgetScreensModel";
import { createShell } from "../testing";
import { PokerWidgetAnalyticsController } from "./PokerWidgetAnalyticsController";
import { PokerWidgetController } from "./PokerWidgetController";
import { PokerWidgetModel } from "./PokerWidgetModel";
import { WidgetStorageGetCmd, WidgetStorageSetCmd } from "./storageCommands";

/**
 * Prefix, widget type and key joined by "--". The type and key must match the `params` in
 * `createHostShell`, because the error tests expect the page's own screen under this scope.
 */
const PAGE = "PokerWidgets--change-phone--0";

/**
 * The least that a page's model needs here. `screenReady` starts as false, so a page registered
 * with it counts as still waiting for its data.
 */
class PageModel extends modelWith("PAGE_MODEL", { isShown: true, screenReady: false }) {}

// The clock is faked before a test builds its shell, so timers started by the shell or its
// commands are under the test's control.
beforeEach(() => {
  vi.useFakeTimers();
});

// Some tests replace `window`, `document` or `location`; left in place, these would leak into the
// tests after them.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * Settings given by a test are spread last and so win over the defaults: `{ wrapper: "site" }`
 * replaces "qt" but leaves `isEmbedded` true. The widget key "0" is also the one that messages
 * without a key fall back to.
 */
function createHostShell(settings: object = {}) {
  const shell = createShell({
    models: [PokerWidgetModel, PokerWidgetScreensModel],
    controllers: [PokerWidgetController, PokerWidgetAnalyticsController],
    settings: { wrapper: "qt", isEmbedded: true, ...settings },
    params: {
      widgetType: "change-phone",
      widgetKey: "0",
      pokerWidgetTypeEnum: WidgetType,
      paramParser: new ParamParser(),
    },
  });
  // Leaving out `data` delivers a message whose `data` is undefined, which the test of incomplete
  // messages relies on.
  const receive = (messageType: string, data?: unknown) =>
    shell.notify("POKER_WIDGET_HOST_MESSAGE", { messageType, data });
  return { ...shell, receive };
}

/**
 * The key is a number, though the scope it leads to ends in text: 7 gives
 * "PokerWidgets--cashier--7". The inner `data` is what remains when a relay unwraps the message.
 */
const message = { widgetType: "cashier", widgetKey: 7, data: { page: "history" } };

// Rows are grouped by the scope that hears the notice and by how much of the message arrives.
// `change-currency-for-show` has a row of its own because it goes to all widgets like the first
// group, yet carries just the inner `data`.
test.each([
  {
    scope: "PokerWidgets",
    body: message,
    notices: {
      "change-locale": "POKER_WIDGET_CHANGE_LOCALE",
      "change-converters": "PW_CHANGE_CONVERTERS",
      "change-auth": "POKER_WIDGET_CHANGE_AUTH",
      "change-player-id": "POKER_WIDGET_CHANGE_PLAYER_ID",
      "change-web-api-url": "POKER_WIDGET_CHANGE_WEB_API_URL",
      "update-user-details": "POKER_WIDGET_UPDATE_USER_DETAILS",
      "change-login-provider": "POKER_WIDGET_CHANGE_LOGIN_PROVIDER",
      "change-captcha": "PW_CHANGE_CAPTCHA",
      "change-theme": "PW_CHANGE_THEME",
      "clipboard-text": "PW_CLIPBOARD_TEXT",
      "file-selected": "PW_FILE_SELECTED",
      "banner-places-changed": "POKER_WIDGET_BANNER_PLACES_CHANGED",
      "internal-store-hide-payment": "INTERNAL_STORE_HIDE_PAYMENT_SELECT",
      "change-casino-game": "POKER_WIDGET_CHANGE_CASINO_GAME",
      "change-casino-selected-categories": "POKER_WIDGET_CHANGE_SELECTED_CATEGORIES",
      "change-casino-page": "POKER_WIDGET_CHANGE_CASINO_PAGE",
      "change-casino-currency": "POKER_WIDGET_CHANGE_CASINO_CURRENCY",
      "close-active-mini-game": "PW_MG_CLOSE_ACTIVE_GAME",
    },
  },
  {
    scope: "PokerWidgets",
    body: message.data,
    notices: { "change-currency-for-show": "POKER_WIDGET_CHANGE_CURRENCY_FOR_SHOW" },
  },
  {
    scope: "PokerWidgets--cashier",
    body: message.data,
    notices: {
      ok: "WA_OK",
      open: "WA_OPEN",
      close: "WA_CLOSE",
      "change-params": "WA_CHANGE_PARAMS",
      refresh: "PW_REFRESH",
      "update-tickets": "UPDATE_TICKETS",
      "change-page": "PW_CHANGE_PAGE",
      "change-transfer-nick": "PW_CASHIER_TRANSFER_EXTERNAL_CHANGE_NICK",
    },
  },
  {
    scope: "PokerWidgets--cashier--7",
    body: message,
    notices: {
      "change-sportsbook-game": "POKER_WIDGET_CHANGE_SPORTSBOOK_GAME",
      "open-usedesk-chat": "SUPPORT_CHAT_USEDESK_OPEN",
      "send-message-usedesk-chat": "SUPPORT_CHAT_USEDESK_SEND_MESSAGE",
      "send-additional-fields-usedesk-chat": "SUPPORT_CHAT_USEDESK_SET_ADDITIONAL_FIELDS",
    },
  },
])("what the host says reaches $scope", ({ scope, body, notices }) => {
  // One shell serves the whole row, so a notice sent by the wrong message type would also show up
  // in the lists of its neighbours.
  const { listen, receive } = createHostShell();
  for (const [messageType, notice] of Object.entries(notices)) {
    // Listening has to start before the message is received, as the list gathers only what is sent
    // from then on. Comparing with `[body]` also proves that the notice came exactly once.
    const bodies = listen(notice, scope);
    receive(messageType, message);
    expect(bodies, messageType).toEqual([body]);
  }
});

// A missing key and a null key both stand for "0", the key of the page, so both messages reach the
// same entry.
test("a message that names no key is for the page's own widget", () => {
  const { listen, receive } = createHostShell();
  const opened = listen("SUPPORT_CHAT_USEDESK_OPEN", "PokerWidgets--support-chat--0");
  receive("open-usedesk-chat", { widgetType: "support-chat" });
  receive("open-usedesk-chat", { widgetType: "support-chat", widgetKey: null });
  expect(opened).toHaveLength(2);
});

test("messages that say too little, or that are not meant for widgets, change nothing", () => {
  const { facade, receive, messages } = createHostShell();
  // The spy still passes calls through, so the messages below are really handled while they are
  // recorded.
  const sent = vi.spyOn(facade, "sendNotification");
  receive("ok", { data: {} });
  receive("open-usedesk-chat");
  receive("change-currency-for-show");
  receive("set-props");
  receive("confirm");
  receive("select-file", { id: 1 });
  // Every plain object inherits a `constructor`, so looking the type up in one would find
  // something. The map of messages finds nothing.
  receive("constructor", {});
  receive("");
  // Work put off to a timer would otherwise escape the checks below.
  vi.runAllTimers();
  // The received messages travel through the same facade, so their own notice is left out before
  // the list is expected to be empty.
  expect(sent.mock.calls.filter(([name]) => name !== "PokerWidgets--POKER_WIDGET_HOST_MESSAGE")).toEqual([]);
  expect(messages()).toEqual([]);
});

// Keys arrive as text whatever the host sent (3 becomes "3", null becomes "0"), numeric text in
// props becomes a number ("12" becomes 12), and null props become an empty object.
test("the host sets props of a widget, and a banner's content is kept for its first view", () => {
  const { facade, receive, listen, getModel } = createHostShell();
  const props = listenTo(facade, "WIDGET_SET_PROPS");
  const banners = listen("WIDGET_BANNER_INFO_JSON_CHANGED");
  const model = getModel("POKER_WIDGET_MODEL");
  receive("set-props", { widgetType: "promo", widgetProps: { bannerInfo: {}, promoId: "12" } });
  receive("set-props", { widgetType: "promo", widgetKey: null, widgetProps: null });
  receive("set-props", { widgetType: "banner", widgetKey: 3, widgetProps: { bannerInfoJson: null } });
  expect(props).toEqual([
    { widgetType: "promo", widgetKey: "0", widgetProps: { bannerInfo: {}, promoId: 12 } },
    { widgetType: "promo", widgetKey: "0", widgetProps: {} },
    { widgetType: "banner", widgetKey: "3", widgetProps: { bannerInfoJson: null } },
  ]);
  // Nothing is kept so far: the first message has a `bannerInfo` but is for a promo, and the one
  // for a banner holds only null.
  expect([banners, model.getBannerProps()]).toEqual([[], null]);

  receive("set-props", { widgetType: "banner", widgetProps: { bannerInfo: { id: 1 } } });
  expect(banners).toEqual([{ bannerInfo: { id: 1 } }]);
  expect(model.getBannerProps()).toEqual({ bannerInfo: { id: 1 } });
});

// The questions get the ids 1 and 2. An answer without an id goes to the last one asked, and
// answering removes the question, so any repeated answer finds nothing.
test("the player's answer reaches the question it belongs to, once", () => {
  const { notify, receive, messages } = createHostShell();
  const first = { content: "Sure?", confirm: vi.fn(), cancel: vi.fn() };
  const second = { title: "Second", confirm: vi.fn() };
  notify("POKER_WIDGET_SHOW_CONFIRM", first);
  notify("POKER_WIDGET_SHOW_CONFIRM", second);
  // Texts that the widget left out are sent as empty strings, and the two callbacks stay behind in
  // the shell.
  expect(messages()[0]).toEqual([
    "show-confirm",
    { data: { id: 1, title: "", className: "", content: "Sure?", confirmText: "", cancelText: "" } },
  ]);

  // Without an id this answers question 2. The same message again still means id 2, since the last
  // id does not go back to 1, and so question 1 stays open.
  receive("confirm", { value: 1 });
  receive("confirm", { value: 1 });
  receive("confirm", { id: 1, value: 0 });
  receive("confirm", { id: 1, value: 1 });
  expect(second.confirm).toHaveBeenCalledTimes(1);
  expect(first.cancel).toHaveBeenCalledTimes(1);
  expect(first.confirm).not.toHaveBeenCalled();
});

// The first value of a row decides what the whole row should mean: 1 is yes, 0 is no. Null belongs
// to the second row, so an empty answer cancels.
test.each([
  [1, "1", true, "true"],
  [0, "0", false, "false", null],
])("a host may answer with %o as its language writes it", (...answers) => {
  const { notify, receive } = createHostShell();
  const heard: string[] = [];
  const question = { content: "", confirm: () => heard.push("yes"), cancel: () => heard.push("no") };
  // Each question is answered before the next is asked, so an answer without an id always meets
  // the one just opened.
  for (const value of answers) {
    notify("POKER_WIDGET_SHOW_CONFIRM", question);
    receive("confirm", { value });
  }
  expect(heard).toEqual(answers.map(() => (answers[0] ? "yes" : "no")));
});

/**
 * Connects the notices about screens to the screens model, so that errors shown by the controller
 * can be read back. `screens` is a function because the tests look at the list anew after each
 * step.
 */
function createScreens(settings?: object) {
  const shell = createHostShell(settings);
  const screens = shell.getModel("POKER_WIDGET_SCREENS_MODEL");
  const { facade } = shell;
  facade.addNotificationListener("PokerWidgets--POKER_WIDGET_ADD_SCREEN", (screen) =>
    screens.appendScreen(screen as ScreenRequest),
  );
  facade.addNotificationListener("PokerWidgets--POKER_WIDGET_REMOVE_SCREEN", (selector) =>
    screens.removeScreens(selector as ScreenSelector),
  );
  return { ...shell, screens: () => screens.getScreens() };
}

// Three things decide where an error goes: whether the page is ready, whether the error is the
// outcome of something the player did, and which widget has become ready.
test("an error stands in place of a page as long as that waits for its data; any other the host shows", () => {
  const { facade, notify, screens, messages } = createScreens();
  const page = new PageModel(PAGE);
  facade.registerModel(page.getType()!, page);

  notify("POKER_WIDGET_SHOW_ERROR", { text: "No data" });
  // Another widget becoming ready must not take away the page's error screen.
  facade.sendNotification("WIDGET_READY_STATE_CHANGED", { ready: true, widgetType: "other" });
  // The page is still waiting here, but `isOutcome` sends the error to the host instead of
  // replacing the first screen.
  notify("POKER_WIDGET_SHOW_ERROR", { text: "Your deposit was refused", isOutcome: true });
  expect(screens()).toEqual([expect.objectContaining({ widgetScope: PAGE, data: { text: "No data" } })]);
  expect(messages()).toEqual([["on-error", { text: "Your deposit was refused" }]]);

  // The model is changed before the notice goes out, so a handler that reads it sees a page that
  // is ready.
  page.setScreenReady(true);
  facade.sendNotification("WIDGET_READY_STATE_CHANGED", {
    ready: true,
    widgetType: "change-phone",
    widgetKey: "0",
  });
  notify("POKER_WIDGET_SHOW_ERROR", { text: "Too late" });
  expect(screens()).toEqual([]);
  // The first message is the refused deposit checked above, so only what came after it is
  // compared.
  expect(messages().slice(1)).toEqual([["on-error", { text: "Too late" }]]);
});

test("without a connection the page stays as it is, and says so again", async () => {
  const { facade, notify, screens } = createScreens();
  const page = new PageModel(PAGE);
  facade.registerModel(page.getType()!, page);
  const reload = vi.fn();
  vi.stubGlobal("location", { reload });
  let isOnline = false;
  // Plays the network: a link added to the head loads or fails at once. `isOnline` is read at that
  // moment, so changing it later affects the next try.
  const append = (link: Record<string, () => void>) => link[isOnline ? "onload" : "onerror"]!();
  vi.stubGlobal("document", { createElement: () => ({}), head: { append } });
  notify("POKER_WIDGET_SHOW_ERROR", { text: "No data" });
  screens()[0]!.onRefresh!();
  // The result of a refresh comes asynchronously, so the check is repeated until the error is
  // back. Only then does it mean anything that `reload` was not called.
  await vi.waitFor(() => expect(screens()).toMatchObject([{ data: { text: "No data" } }]));
  expect(reload).not.toHaveBeenCalled();
  isOnline = true;
  screens()[0]!.onRefresh!();
  await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce());
});

// The `screenType` setting names the widget type `change-phone`, so only that widget's error gets
// a close button.
test("on a website each widget has one error screen of its own, and a popup's can close it", () => {
  const { facade, notify, listen, screens } = createScreens({
    wrapper: "site",
    "change-phone--screenType": "popup",
  });
  const closings = listen("WA_CLOSE", "PokerWidgets--change-phone");
  const onRefresh = vi.fn();
  // The page reports its error twice but gets one screen; the form's error makes the second.
  for (const widgetScope of [PAGE, PAGE, "PokerWidgets--form--a"])
    notify("POKER_WIDGET_SHOW_ERROR", { text: "No data", screen: { widgetScope, onRefresh } });
  expect(screens().map((screen) => screen.allowCloseButton)).toEqual([true, false]);

  screens()[0]!.onClose!();
  screens()[0]!.onRefresh!();
  // One close notice, one call of the widget's own `onRefresh`, and one screen left of the two.
  // The unmounting below clears it, so it is the form's.
  expect([closings.length, onRefresh.mock.calls.length, screens().length]).toEqual([1, 1, 1]);
  facade.sendNotification("WIDGET_UNMOUNTED", { widgetType: "form", widgetKey: "a" });
  expect(screens()).toEqual([]);
});

// The text "secret" must not reach the host, which gets an empty text instead. Copying sends two
// messages, the text itself and then an alert.
test("what goes wrong inside is told without its details; copying is confirmed", () => {
  const { facade, notify, messages } = createHostShell();
  facade.sendNotification("INTERNAL_ERROR", { error: new Error("secret"), errorType: 0 });
  notify("PW_COPY_TO_CLIPBOARD", "my code");
  notify("PW_ANALYTIC_SEND", { key: "screenview" });
  expect(messages()).toEqual([
    ["on-error", { text: "" }],
    ["copy-to-clipboard", { data: { text: "my code" } }],
    ["on-alert", { text: "" }],
    ["analytics-send", { data: { key: "screenview" } }],
  ]);
});

/**
 * Builds the two storage commands directly, so a test can await their results. Extra params, such
 * as the page's `store`, are registered before the commands exist.
 */
function createStorage(settings?: object, params?: Record<string, unknown>) {
  const shell = createHostShell(settings);
  for (const [name, value] of Object.entries(params ?? {})) shell.facade.registerParam(name, value);
  const set = new WidgetStorageSetCmd("PokerWidgets", "set");
  const get = new WidgetStorageGetCmd("PokerWidgets", "get");
  return { ...shell, set, get };
}

test("the host's storage gives back what was stored, to all who wait for it", async () => {
  const { set, get, receive, messages } = createStorage();
  // The value is sent as JSON text, so `history` travels with its quotation marks, and `protect`
  // goes along unchanged.
  await set.execute({ key: "tab", value: "history", protect: true });
  const [[, { data }]] = messages() as [[string, { data: { key: string; value: string } }]];
  expect(data).toEqual({ key: "tab", value: '"history"', protect: true });

  // Both readings wait for the same key before any answer comes, and a single `storage-item` has
  // to settle them both.
  const readings = Promise.all([get.execute({ key: "tab" }), get.execute({ key: "tab" })]);
  // One millisecond short of the limit: an answer after 999 ms still counts, while 1000 ms without
  // one makes the reading below fail.
  await vi.advanceTimersByTimeAsync(999);
  receive("storage-item", { key: "tab", value: data.value });
  expect(await readings).toEqual(["history", "history"]);

  // The expectation is attached before the clock moves. Otherwise the promise would be rejected
  // with nobody handling it.
  const unanswered = expect(get.execute({ key: "tab" })).rejects.toThrow("Failed to get data from storage");
  await vi.advanceTimersByTimeAsync(1000);
  await unanswered;
  // An answer after the timeout finds no reading that waits for it and must not throw.
  receive("storage-item", { key: "tab", value: data.value });
});

// Values still pass through text, so an object comes back equal to what was stored. A key that was
// never set gives null rather than waiting, and the host hears nothing.
test("without a native client the page's own storage is used", async () => {
  const items = new Map<string, string>();
  const store = {
    storeValue: (key: string, text: string) => items.set(key, text),
    getStoredValue: (key: string) => items.get(key) ?? null,
  };
  const { set, get, messages } = createStorage({ wrapper: "html5" }, { store });
  await set.execute({ key: "view", value: { columns: [1, 2] } });
  expect(await get.execute({ key: "view" })).toEqual({ columns: [1, 2] });
  expect(await get.execute({ key: "other" })).toBeNull();
  expect(messages()).toEqual([]);
});

test("a game asks for the cashier or a login only from a frame inside the page", () => {
  const { facade, messages } = createHostShell();
  const page = {} as { parent: unknown };
  // In a browser the top window is its own parent, and the search through the frames stops on
  // that.
  page.parent = page;
  vi.stubGlobal("window", page);
  // Two levels deep: the first step up finds the frame between, the second finds the page.
  const gameFrame = { parent: { parent: page } };
  const openedWindow = {} as { parent: unknown };
  openedWindow.parent = openedWindow;

  const post = (source: unknown, message: unknown) => {
    vi.spyOn(facade, "messageSender", "get").mockReturnValue({ source: source as Window, origin: "" });
    facade.sendNotification("WINDOW_MESSAGE", message);
  };
  const request = (type: string, casinoGame = true) => JSON.stringify({ type, casinoGame });
  // Only this request gets through. The others fail in turn on an unlisted type, a false
  // `casinoGame`, broken JSON, a message that is not text, the page itself as sender, and a window
  // outside the page.
  post(gameFrame, request("onRecharge"));
  post(gameFrame, request("onRouteChange"));
  post(gameFrame, request("onLogin", false));
  post(gameFrame, "casinoGame {");
  post(gameFrame, { type: "onLogin", casinoGame: true });
  post(page, request("onRecharge"));
  post(openedWindow, request("onRecharge"));
  expect(messages()).toEqual([["add-money", { widgetType: "casino-game", data: {} }]]);
});
