/*
 * Tests the filters as plain functions, then the whole widget from notifications and server
 * answers to model fields, shown errors and opened windows. The widget tests start from a list
 * that is already shown and loaded, then leave requests waiting and answer them in a chosen order.
 * That order is the point of many of them: a language, a player or a choice changes between a
 * request and its answer. Timers and the window are replaced, so that opening a game can be
 * observed without a browser.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { ApiError } from "#framework/errors";
import type { ConfirmRequest } from "#registry/notices";
import { createGameWidget, listOf } from "#shell/games/testing";
import type { CasinoGame } from "#web-api/casino";
import { filterGamesFunction, type GameFilter, getCategoryProviders } from "./filters";
import Initializer from "./index";
import type { PokerWidgetCasinoGameListModel } from "./models";

/**
 * Each game covers a different case: the first has currency limits, the second a category that is
 * a number, the third no title and no categories.
 */
const games = [
  {
    id: "1",
    title: "Grand Roulette",
    provider: "b",
    categories: ["live"],
    table: { limits: { EUR: { minBet: 1, maxBet: 5 } } },
  },
  { id: "2", title: "Reels", provider: "a", categories: ["slots", "casual", 777] },
  { id: "3", title: "", provider: "c", categories: [] },
] as CasinoGame[];

// The second column joins the ids of the games that pass. "USD" drops only game 1, since the
// others have no limits; "777" finds the number 777 because keys are compared as texts; -1 beside
// "live" lets everything pass.
test.each<[Partial<GameFilter>, string]>([
  [{}, "123"],
  [{ searchText: "ROU" }, "1"],
  [{ selectedCategories: ["casual", "live"] }, "12"],
  [{ selectedCategories: ["live", -1] }, "123"],
  [{ selectedCategories: ["777"] }, "2"],
  [{ selectedProviders: ["a", "c"], selectedCategories: ["slots"] }, "2"],
  [{ selectedProviders: [] }, ""],
  [{ selectedCurrency: "EUR" }, "123"],
  [{ selectedCurrency: "USD" }, "23"],
])("%j lets the games %j pass", (choices, ids) => {
  // Each row overrides only the choices it names; the rest stay at "any".
  const all = { searchText: "", selectedCategories: [-1], selectedProviders: [-1], selectedCurrency: -1 };
  const passed = games.filter((game) => filterGamesFunction(game, { ...all, ...choices }));
  // Spreading the text "12" gives ["1", "2"], which also checks the order.
  expect(passed.map(({ id }) => id)).toEqual([...ids]);
});

// The games come from b, a and c, yet the result follows the list given. "d" is dropped for having
// no game, and "c" for not being listed.
test("the providers of categories are the listed ones, in the operator's order", () => {
  expect(getCategoryProviders(games, [-1], ["a", "b", "d"])).toEqual(["a", "b"]);
  expect(getCategoryProviders(games, ["live"], ["a", "b"])).toEqual(["b"]);
});

describe("the list", () => {
  const scope = "PokerWidgets--casino-game-list";
  // The answer to a session request, with the game's address where the widget reads it; without an
  // argument the address is undefined.
  const session = (address?: string) => ({
    data: [{ attributes: { "launch-options": { "game-url": address } } }],
  });
  const openWindow = vi.fn();

  beforeEach(() => {
    vi.useFakeTimers();
    // An EventTarget lets a test dispatch "pageshow", and the plain location object keeps an
    // assigned href without navigating.
    vi.stubGlobal("window", Object.assign(new EventTarget(), { open: openWindow, location: {} }));
  });
  // openWindow is shared by all tests here, so its calls must be cleared for the exact counts to
  // hold.
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    openWindow.mockClear();
  });

  // Returns the widget after its first showing has been answered. With the default categories
  // games 1 and 2 pass the filter, and game 3 doesn't, as it has no category.
  async function open(wrapper = "qt", casinoCategories = "live,slots") {
    const widget = createGameWidget(Initializer, {
      wrapper,
      casinoCategories,
      casinoCurrency: "EUR",
    });
    const send = (name: string, body?: unknown) => widget.facade.sendNotification(`${scope}--${name}`, body);
    send("PW_ON_SHOW");
    // Answers go to the waiting requests in order: games, categories, providers. "Old" isn't
    // marked active, so the model's categories stay empty.
    await widget.answer(listOf(...games), listOf({ id: "1", alias: "old", name: "Old" }), listOf());
    const model = widget.facade.getModel<PokerWidgetCasinoGameListModel>(
      `${scope}--POKER_WIDGET_CASINO_GAME_LIST_MODEL`,
    )!;
    // The client must know the new player before the reset command runs.
    const changePlayer = () => {
      widget.client.setPlayerId(8);
      return widget.facade.executeCommand(`${scope}--WIDGET_RESET_CMD`, { playerIdChanged: true });
    };
    return { ...widget, send, model, changePlayer };
  }

  test("asks for the games at each showing, and keeps the former ones when that fails", async () => {
    const { send, answer, waiting, model, shownErrors, messages } = await open();
    expect(messages()[0]?.[1].data).toEqual({ categories: '[{"key":"old","name":"Old"}]' });
    // A second showing asks for the games alone; categories and providers aren't requested again.
    send("PW_ON_SHOW");
    expect(waiting()).toEqual([["getGameList", { deviceType: "mobile", locale: "en" }]]);
    await answer({ success: false });
    expect(model.fields).toMatchObject({
      screenReady: true,
      categories: [],
      filteredGames: games.slice(0, 2),
    });
    expect(shownErrors).toEqual([{ text: "pw-casino-game-list-request-failed" }]);
  });

  test("an empty choice is any, in the settings and from the host", async () => {
    const { model, notify } = await open("qt", "");
    const count = () => model.getFilteredGames().length;
    expect(count()).toBe(3);
    // Narrowing to "live" before each empty value proves that this value, and not the one before
    // it, brought all three games back.
    for (const nothing of ["", [], [""]]) {
      notify("POKER_WIDGET_CHANGE_SELECTED_CATEGORIES", "live");
      expect(count()).toBeLessThan(3);
      notify("POKER_WIDGET_CHANGE_SELECTED_CATEGORIES", nothing);
      expect(count()).toBe(3);
    }
    for (const nothing of ["", "-1"]) {
      // Game 1 has limits for EUR only, so USD leaves two.
      notify("POKER_WIDGET_CHANGE_CASINO_CURRENCY", "USD");
      expect(count()).toBe(2);
      notify("POKER_WIDGET_CHANGE_CASINO_CURRENCY", nothing);
      expect(count()).toBe(3);
    }
  });

  test("asks for everything anew in another language, and keeps what it has until then", async () => {
    const { send, answer, waiting, model, notify, shownErrors } = await open();
    // This request is still waiting when the language changes, which is why two game requests are
    // expected below.
    send("PW_ON_SHOW");
    notify("POKER_WIDGET_LOCALE_CHANGED");
    const asked = () => waiting().map(([operation]) => operation);
    expect(asked()).toEqual(["getGameList", "getGameList", "categoryList", "providersList"]);
    // The empty list answers the request made before the change; the games come with the second.
    await answer(listOf(), listOf(...games), listOf({ id: "1", alias: "new", name: "Neu", isActive: true }));
    // Only the providers' request is left to fail. It ends as an empty list, without an error
    // shown, and doesn't keep the screen from being ready.
    await answer(new Error("No connection"));
    expect(model.fields).toMatchObject({
      screenReady: true,
      categories: [{ name: "Neu" }],
      providersList: [],
    });
    expect([model.getFilteredGames().length, shownErrors]).toEqual([2, []]);
  });

  test("shows a player none of the former one's games, and a new token of the same one all of them", async () => {
    const { send, answer, model, facade, changePlayer } = await open();
    // A changed token for the same player must leave the two filtered games in place.
    await facade.executeCommand(`${scope}--WIDGET_RESET_CMD`, { authChanged: true, playerIdChanged: false });
    expect(model.getFilteredGames()).toHaveLength(2);
    // The request is under way when the player changes, so its answer belongs to the former player
    // and must leave games null.
    send("PW_ON_SHOW");
    await changePlayer();
    await answer(listOf(...games));
    expect(model.fields).toMatchObject({ games: null, filteredGames: [], screenReady: false });
  });

  test("leaves the categories of a search to a website, whose answer changes nothing that is being typed", async () => {
    const { send, model, messages, notify } = await open("site");
    const type = (text: string) => send("PW_CASINO_CHANGE_SEARCH_STRING", text);
    const answerWith = (...categories: unknown[]) => {
      notify("POKER_WIDGET_CHANGE_SELECTED_CATEGORIES", categories);
      return model.getSearchText();
    };
    type("r");
    // The host is asked for any category, while the widget's own selection stays as it was until
    // the host answers.
    expect(messages().pop()?.[1].data).toEqual({ categories: "[-1]" });
    expect(model.getSelectedCategories()).toEqual(["live", "slots"]);
    type("ro");
    // The calls run in order: the old selection repeated, then "any" twice, and the typed text
    // survives each.
    expect([answerWith("live", "slots"), answerWith(-1), answerWith(-1)]).toEqual(["ro", "ro", "ro"]);
    // A selection other than the one asked for counts as a new choice and clears the search.
    expect(answerWith("slots")).toBe("");

    // Selects "any" beforehand, so that the typing that follows has no wider selection to ask for.
    answerWith(-1);
    type("r");
    expect(answerWith(-1), "nobody was asked, so the player has chosen this").toBe("");
  });

  // The rows set the order of precedence: the answer's message, then the first error's detail, and
  // for an ApiError the message in its body before its own. A missing address or one with a
  // javascript scheme gives the general text.
  test.each([
    [{ message: "Closed", errors: [{ detail: "No funds" }] }, "Closed"],
    [{ errors: [{ detail: "No funds" }] }, "No funds"],
    [new Error("No connection"), "No connection"],
    [new ApiError("No connection", 0, null, { message: "No funds" }), "No funds"],
    [session(), "pw-casino-game-list-request-failed"],
    [session("javascript:alert(1)"), "pw-casino-game-list-request-failed"],
  ])("tells of the session %j, once for two presses", async (reply, text) => {
    const { send, answer, waiting, model, shownErrors } = await open();
    send("PW_SELECT_GAME", games[0]);
    // The demo press is for the same game, whose session is still being made, so it adds no
    // request.
    send("PW_SELECT_GAME_DEMO", games[0]);
    expect(waiting()).toEqual([
      ["openRealGame", "1", { deviceType: "mobile", locale: "en", currency: "EUR" }],
    ]);
    await answer(reply);
    expect(shownErrors).toEqual([{ text }]);
    // The id must leave the list after a failure as well, since it marks the session as still
    // being made.
    expect(model.getCreateSessionGamesRequested()).toEqual([]);
    expect(openWindow).not.toHaveBeenCalled();
  });

  test("stops a tile's spinner when the player comes back to the page that its game replaced", async () => {
    const { send, answer, model } = await open();
    send("PW_START_CASINO_GAME_IN_IFRAME", { id: "2", isDemo: false, changeLocation: true });
    await answer(session("https://games.test/2"));
    // The id stays listed after the address is assigned, as the old page remains until the browser
    // has left it.
    expect([window.location.href, model.getChangeLocationGamesRequested()]).toEqual([
      "https://games.test/2",
      ["2"],
    ]);
    // Browsers fire this event also when a page is restored from the back/forward cache, where its
    // scripts keep their state.
    window.dispatchEvent(new Event("pageshow"));
    expect(model.getChangeLocationGamesRequested()).toEqual([]);
  });

  test("opens a window from a timer where nobody is asked, and none for a former player", async () => {
    const { send, waiting, answer, changePlayer } = await open();
    const start = () =>
      send("PW_START_CASINO_GAME_IN_IFRAME", { id: "2", isDemo: false, openInNewWindow: true });
    start();
    await answer(session("https://games.test/2"));
    start();
    // The first session is finished, so the same game can be started again.
    expect(waiting()).toHaveLength(1);
    // Not awaited yet: the player has to change after the answer is handled but before the timer
    // that opens the window.
    const answered = answer(session("https://games.test/3"));
    // The answer arrives, but no timer runs.
    for (let step = 0; step < 20; step++) await undefined;
    await changePlayer();
    // Lets the pending timer run; the window must stay closed, as the session was made for the
    // former player.
    await answered;
    expect(openWindow).toHaveBeenCalledExactlyOnceWith("https://games.test/2", "_blank");
  });

  test("asks on a website before it opens a window, and opens none for a former player", async () => {
    const { send, answer, listen, changePlayer } = await open("site");
    const asked = listen("POKER_WIDGET_SHOW_CONFIRM") as ConfirmRequest[];
    for (const game of games) send("PW_SELECT_GAME", { ...game, title: "Roulette" });
    // Two of the three requests are answered, so at the change of player one question is
    // confirmed, one is open and one session is still being made.
    await answer(session("https://games.test/1"), session("https://games.test/2"));
    asked[0]!.confirm!();
    await changePlayer();
    asked[1]!.confirm!();
    // The late answer for the third game must not even raise a question, hence two in all.
    await answer(session("https://games.test/3"));
    expect(asked).toHaveLength(2);
    expect(openWindow).toHaveBeenCalledExactlyOnceWith("https://games.test/1", "_blank");
  });

  test.each([
    ["site", 1],
    ["qt", 0],
  ])("asks on %s %d times when a window that needs no question is refused", async (wrapper, questions) => {
    const { send, answer, listen } = await open(wrapper);
    const asked = listen("POKER_WIDGET_SHOW_CONFIRM") as ConfirmRequest[];
    // This strategy opens the window without asking first. The mock returns undefined instead of a
    // window, which the widget takes as a refusal.
    send("PW_SELECT_GAME", { ...games[0], launchOptions: { strategy: "redirect" } });
    await answer(session("https://games.test/1"));
    expect(asked).toHaveLength(questions);
    for (const { confirm } of asked) confirm!();
    // One attempt without a question, plus one for each confirmed question: two on a website, one
    // on Qt.
    expect(openWindow).toHaveBeenCalledTimes(1 + questions);
  });

  test("asks again at the next press when the host has left the question unanswered, and opens one window", async () => {
    const { send, answer, listen } = await open("site");
    const asked = listen("POKER_WIDGET_SHOW_CONFIRM") as ConfirmRequest[];
    for (const number of [1, 2]) {
      send("PW_SELECT_GAME", games[0]);
      await answer(session(`https://games.test/${number}`));
    }
    // Both questions concern the same game. Confirming the older one opens nothing, because the
    // newer has taken its place.
    for (const { confirm } of asked) confirm!();
    expect(openWindow).toHaveBeenCalledExactlyOnceWith("https://games.test/2", "_blank");
  });
});
