/*
 * Tests the widget from outside: notifications go in through the facade, server replies are given
 * by hand, and the model's fields, shown errors and messages to the host are checked. Each test
 * opens a fresh widget, whose first request for the list stays pending until answer is called.
 * That lets a test place the host's choice before or after the reply, which is what several of the
 * cases turn on.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createGameWidget, listOf } from "#shell/games/testing";
import Initializer from "./index";
import type { WidgetSportsbookGameListScreenModel } from "./models";

/**
 * The scope has to match the widget type and key given to createWidgetEntry, since notifications
 * and the model are looked up under this prefix.
 */
const scope = "PokerWidgets--sportsbook-game-list--0";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function open() {
  const widget = createGameWidget(Initializer);
  widget.initializer.createWidgetEntry({ widgetType: "sportsbook-game-list", widgetKey: "0" });
  const send = (name: string, body?: unknown) => widget.facade.sendNotification(`${scope}--${name}`, body);
  send("WIDGET_ROOT_MOUNTED");
  send("PW_ON_SHOW");
  const model = widget.facade.getModel<WidgetSportsbookGameListScreenModel>(
    `${scope}--WIDGET_SPORTSBOOK_GAME_LIST_SCREEN_MODEL`,
  )!;
  return {
    ...widget,
    model,
    send,
    // Without an id this is the host's way back to the list, as the controller then falls back to
    // NO_GAME.
    choose: (id?: number) => send("POKER_WIDGET_CHANGE_SPORTSBOOK_GAME", { data: { id } }),
  };
}

test("a game that the host has chosen outlasts a failed list, which is asked for again on the way back", async () => {
  const { choose, answer, model, notify, shownErrors, waiting } = open();
  // The choice comes while the list is still pending, so the failure below meets a selected game
  // and shows no error.
  choose(2);
  await answer({ errors: [{ detail: "Closed" }] });
  expect(model.fields).toMatchObject({ currentId: 2, screenReady: true, gamesRequested: false });
  expect(shownErrors).toEqual([]);
  choose();
  // Leaving the game makes the list a prerequisite again: readiness drops and one new request
  // waits.
  expect([model.getScreenReady(), waiting().length]).toEqual([false, 1]);
  await answer(listOf({ id: "1" }, { id: "2" }));
  expect(model.fields).toMatchObject({ currentId: -1, screenReady: true, autoPlay: false });

  choose(2);
  // The list is loaded by now, so the new language fetches it again; that request fails behind
  // game 2 and must stay silent.
  notify("POKER_WIDGET_LOCALE_CHANGED");
  await answer(new Error("No connection"));
  expect(shownErrors).toEqual([]);
});

test("a failed list counts as an error until it has come", async () => {
  const { answer, model, send } = open();
  await answer(new Error("No connection"));
  expect(model.fields).toMatchObject({ screenError: true, screenReady: false, gamesRequested: false });
  // Asking again by notification is enough to recover: the reply clears the error and makes the
  // screen ready.
  send("SPORTSBOOK_GAME_LIST_GET_GAMES");
  await answer(listOf({ id: "1" }, { id: "2" }));
  expect(model.fields).toMatchObject({ screenError: false, screenReady: true });
});

test("without a choice of games the sportsbook runs, whatever the host asks for", async () => {
  const { choose, answer, model } = open();
  // Game 2 is chosen before the empty list arrives and is dropped by it; game 3 comes after
  // autoPlay is on and is ignored.
  choose(2);
  await answer(listOf());
  choose(3);
  expect(model.fields).toMatchObject({ currentId: -1, autoPlay: true });
});

// None or one game turns autoPlay on, so leaving closes the widget. With two, choose(1) selects a
// game and leaving it returns to the list without a message.
test.each([
  [[], ["on-close"]],
  [["1"], ["on-close"]],
  [["1", "2"], []],
])("after a game that has left, the games %j are shown, or the host hears %j", async (ids, told) => {
  const { choose, answer, model, send, messages } = open();
  await answer(listOf(...ids.map((id) => ({ id }))));
  choose(1);
  send("CASINO_GAME_CLOSE", { gameId: 1, hasLeft: true });
  expect(messages().map(([type]) => type)).toEqual(told);
  expect(model.fields).toMatchObject({ currentId: -1, screenError: false });
});

test("an operator's only sportsbook that couldn't start is tried again from its tile", async () => {
  const { answer, model, send } = open();
  await answer(listOf());
  // Without hasLeft the widget isn't closed: autoPlay goes off and the single tile appears. The
  // empty list still counts as loaded, so the screen stays ready.
  send("CASINO_GAME_CLOSE", { gameId: 0 });
  expect(model.fields).toMatchObject({ autoPlay: false, screenReady: true, screenError: false });
  // This is what the tile sends, the text "-1", and it must start the sportsbook just as the
  // number would.
  send("SPORTSBOOK_GAME_CHANGE_CURRENT_ID", "-1");
  expect(model.getAutoPlay()).toBe(true);
});
