/*
 * Runs the widget through its notifications against a fake launcher, with answers to its requests
 * given by hand. Each test opens a widget, replies to what is waiting, and then looks at the
 * launcher's calls, the error popups, and the messages to the parent scope or the host. Time is
 * faked as well, so delays pass only when a test advances them.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ApiError } from "#framework/errors";
import type { WidgetRootController } from "#framework/widget/WidgetRootController";
import type { ErrorScreenRequest } from "#registry/notices";
import { createGameWidget } from "#shell/games/testing";
import Initializer from "./index";

const scope = "PokerWidgets--casino-game--mine";
const session = (options: object = {}) => ({ data: [{ attributes: { "launch-options": options } }] });
const findElement = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("window", { addEventListener() {}, removeEventListener() {} });
  // The element is found but holds no frame. Setting this before each test also undoes the element
  // that an earlier test put in its place.
  vi.stubGlobal("document", { getElementById: findElement.mockReturnValue({ querySelector: () => null }) });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * Mounts the widget and shows it, so the first request is already waiting when this returns,
 * provided the props allow one. Props given by a test override the default game and currency.
 */
function open(props: object = {}) {
  const launcher = { startGame: vi.fn(), stopGame: vi.fn() };
  const widget = createGameWidget(Initializer, { "casino-game--casinoLauncher": launcher });
  const entry = { widgetType: "casino-game", widgetKey: "mine" };
  widget.initializer.createWidgetEntry(entry);
  const root = widget.facade.getController<WidgetRootController>(`${scope}--WIDGET_ROOT_CONTROLLER`)!;
  const send = (name: string) => widget.facade.sendNotification(`${scope}--${name}`);
  root.onMount({ gameId: 1, currency: "EUR", ...props });
  send("PW_ON_SHOW");
  const close = () => widget.initializer.destroyWidgetEntry(entry);
  return { ...widget, launcher, root, send, close, popups: widget.listen("W_ERROR_SHOW_SCREEN") };
}

// An empty currency or a game id of 0 asks for nothing, whereas a currency of -1 is a valid value,
// as a number or as a string. A sportsbook opens its own kind of session even when a demo is
// wanted.
test.each([
  [{ currency: "" }, undefined],
  [{ gameId: 0 }, undefined],
  [{ currency: -1 }, ["openRealGame", 1, { deviceType: "mobile", locale: "en" }]],
  [{ currency: "-1" }, ["openRealGame", 1, { deviceType: "mobile", locale: "en" }]],
  [{ gameKey: "sportsbook", isDemo: true }, ["openSportsbookGame", 1, expect.anything()]],
])("%j asks for the session %j", (props, call) => {
  expect(open(props).waiting()[0]).toEqual(call);
});

// The rows show the order of precedence: the strategy prop beats the session's, that beats
// defaultStrategy, and detect is used when none is given.
test.each([
  [{}, undefined, "detect"],
  [{ defaultStrategy: "iframe" }, "redirect", "redirect"],
  [{ strategy: "iframe" }, "redirect", "iframe"],
])("with %j a session's strategy %j becomes %j", async (props, strategy, chosen) => {
  const { answer, launcher } = open(props);
  await answer(session({ strategy }));
  expect(launcher.startGame.mock.lastCall?.[0].launch_options.strategy).toBe(chosen);
});

test("a fast reply waits for the host element; neither more currencies nor hiding start the game again", async () => {
  // Only the first lookup fails, as if the reply came before the view had drawn. Later lookups
  // find the element from beforeEach.
  findElement.mockReturnValueOnce(null);
  const { answer, launcher, send, notify, waiting } = open();
  notify("PW_CURRENCIES_CHANGED");
  await answer(session());
  expect(launcher.startGame).not.toHaveBeenCalled();
  send("CASINO_GAME_HOST_DRAWN");
  await answer();
  send("PW_ON_HIDE");
  send("PW_ON_SHOW");
  expect(launcher.startGame).toHaveBeenCalledOnce();
  expect(waiting()).toEqual([]);
});

test("a start that is overtaken or closed launches nothing and tells nothing", async () => {
  const { answer, launcher, root, close, popups } = open();
  root.setProps({ currency: "USD" });
  root.setProps({ isDemo: true });
  // These replies go to the two starts that were overtaken, one good and one failed. The reply to
  // the last start comes after close().
  await answer(session(), new Error("No connection"));
  close();
  await answer(session());
  expect(launcher.startGame).not.toHaveBeenCalled();
  expect(popups).toEqual([]);
});

// Errors at the top of a reply are told by their title, those inside the session by their detail.
// An error without a title falls back to a text key, and a description is preferred to the
// ApiError's message.
test.each([
  [{ errors: [{ title: "Closed", detail: "Until noon" }] }, "Closed"],
  [{ errors: [{}] }, "pw-casino-failed-launch"],
  [new ApiError("No connection", 0, null, { description: "Not in your country" }), "Not in your country"],
  [{ data: [{ attributes: { errors: [{ title: "Closed", detail: "Until noon" }] } }] }, "Until noon"],
])("the reply %j is told as %j, and its closing to the widget around", async (reply, text) => {
  const { answer, popups, listen, messages } = open({ parentScopeName: "lobby" });
  const closed = listen("CASINO_GAME_CLOSE", "lobby");
  await answer(reply);
  const popup = popups[0] as ErrorScreenRequest;
  popup.closeCallback!();
  expect(popup.text).toBe(text);
  expect(closed).toMatchObject([{ gameId: 1 }]);
  expect(messages()).toEqual([]);
});

test.each([
  [{}, []],
  [{ parentScopeName: "lobby" }, [{ gameId: 1, hasLeft: true }]],
])("with %j a game that has left the widget is told as %j, else to the host", async (props, told) => {
  const { answer, launcher, listen, messages } = open(props);
  const closed = listen("CASINO_GAME_CLOSE", "lobby");
  // True is the launcher's way of saying that the game has left the widget.
  launcher.startGame.mockResolvedValue(true);
  await answer(session({ strategy: "redirect" }));
  // The closing isn't told at once; it is there after the next second has passed. It reaches
  // either the parent scope or the host, not both.
  expect(closed).toEqual([]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(closed).toEqual(told);
  expect(messages().map(([type]) => type)).toEqual(told.length ? [] : ["on-close"]);
});

test.each([{}, { parentScopeName: "lobby" }])(
  "with %j a game goes on that the aggregator draws here, with or without a frame",
  async (props) => {
    // The launcher again says that the game has left, but a child in the element shows that
    // something was drawn here, so neither a closing nor an error may follow.
    findElement.mockReturnValue({ querySelector: () => null, childElementCount: 1 });
    const { answer, launcher, listen, messages, popups } = open(props);
    const closed = listen("CASINO_GAME_CLOSE", "lobby");
    launcher.startGame.mockResolvedValue(true);
    await answer(session({ strategy: "iframe" }));
    await vi.advanceTimersByTimeAsync(1000);
    expect([closed, messages(), popups]).toEqual([[], [], []]);
  },
);

test("a sportsbook goes on when its question for a new session is lost, and asks again, but not once it is closed", async () => {
  const { answer, launcher, waiting, popups, close } = open({ gameKey: "sportsbook" });
  await answer(session({ strategy: "betby" }));
  launcher.startGame.mock.lastCall?.[0].launch_options.onGameCallback("onSessionRefresh");
  // After a lost reply nothing is asked until five seconds have passed. The second round shows
  // that the retry itself may fail and be repeated.
  for (const _lost of [1, 2]) {
    await answer(new Error("No connection"));
    expect(waiting()).toEqual([]);
    await vi.advanceTimersByTimeAsync(5000);
  }
  await answer(session({ strategy: "betby" }));
  // Two starts and no stop: the new session joins the running sportsbook without ending it first.
  expect([launcher.startGame.mock.calls.length, launcher.stopGame.mock.calls.length]).toEqual([2, 0]);

  launcher.startGame.mock.lastCall?.[0].launch_options.onGameCallback("onSessionRefresh");
  await answer(new Error("No connection"));
  // Closing falls within the five seconds, so the retry that was due must not go out.
  close();
  await vi.advanceTimersByTimeAsync(5000);
  expect([waiting(), popups]).toEqual([[], []]);
});

test("a player doesn't wait for ever for a session", async () => {
  const { popups } = open();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(popups).toMatchObject([{ text: "pw-casino-failed-create-session" }]);
});

test("a game of the mini games is given a window as large as the screen", async () => {
  vi.stubGlobal("screen", { width: 390, height: 844 });
  const { answer, launcher } = open({ parentScopeName: "mini-games" });
  await answer(session());
  // The window's name joins the parent scope and the game id, here mini-games and 1. The pattern
  // fixes only the beginning of the features, so others may follow the size.
  expect(launcher.startGame.mock.lastCall?.[0].launch_options).toMatchObject({
    name: "mini-games1",
    features: expect.stringMatching(/^width=390,height=844,/),
  });
});
