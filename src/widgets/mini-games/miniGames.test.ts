/*
 * Drives the whole widget through notifications and commands, and checks the screen model after
 * the web calls are answered. The helper open builds a shown widget whose balance, player details
 * and currencies are in place, so the tests concern themselves with the game list. Answers go to
 * the waiting calls from the oldest on, which lets a test answer an outdated call before the
 * current one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { BaseModel } from "#framework/BaseModel";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import { createGameWidget, listOf } from "#shell/games/testing";
import Initializer from "./index";
import type { WidgetMiniGamesScreenModel } from "./models";

/**
 * The 0 at the end is the widgetKey that open passes on. In gamesOf each character becomes a game,
 * so "12" stands for the games "1" and "2".
 */
const scope = "PokerWidgets--mini-games--0";
const gamesOf = (ids: string) => listOf(...[...ids].map((id) => ({ id })));

/**
 * Stands in for the client controller that computeCurrencies asks. Preferred and default currency
 * are both EUR here, so either way through the choice ends at EUR.
 */
class ClientController extends PokerWidgetBaseController {
  computeClientMoneyTypes = () => ({ preferredCurrencyIsoCode: "EUR", clientCurrencyList: ["EUR"] });
}

beforeEach(() => void vi.useFakeTimers());
// Real timers come back after each test, so that no fake clock leaks into the next one.
afterEach(() => void vi.useRealTimers());

function open() {
  const widget = createGameWidget(Initializer);
  const { facade, client } = widget;
  const clientController = new ClientController("PokerWidgets", "POKER_WIDGET_CLIENT_CONTROLLER");
  facade.registerController("PokerWidgets--POKER_WIDGET_CLIENT_CONTROLLER", clientController);
  // Mode preferred-or-default makes the user details a prerequisite beside the balance; empty
  // objects are enough to count as there.
  client.update({ balance: {}, userDetails: {} as never });
  widget.getModel("POKER_WIDGET_CURRENCIES_MODEL").setDefaultCurrency("EUR");
  widget.initializer.createWidgetEntry({ widgetType: "mini-games", widgetKey: "0" });
  facade
    .getModel<BaseModel>(`${scope}--WIDGET_ROOT_MODEL`)!
    .setParam("casinoCurrencyMode", "preferred-or-default");
  const send = (name: string, body?: unknown) => facade.sendNotification(`${scope}--${name}`, body);
  send("PW_ON_SHOW");
  const model = facade.getModel<WidgetMiniGamesScreenModel>(`${scope}--WIDGET_MINI_GAMES_SCREEN_MODEL`)!;
  return { ...widget, send, model };
}

// Game "2" is picked before the widget hides. The list "123" still has it, so nothing else starts;
// the list "31" lacks it, so autoStart adds "3" behind it.
test.each([
  ["123", ["2"]],
  ["31", ["2", "3"]],
])("the picked game comes back with the list %j as %j", async (listed, activeGames) => {
  const { answer, send, model } = open();
  await answer(gamesOf("12"));
  send("PW_MG_SELECT_GAME", { id: "2" });
  send("PW_ON_HIDE");
  send("PW_ON_SHOW");
  await answer(gamesOf(listed));
  expect(model.fields).toMatchObject({ screenReady: true, currency: "EUR", activeGames });
});

test("a game that one player has chosen doesn't start for the next", async () => {
  const { answer, facade, send, model } = open();
  await answer(gamesOf("12"));
  send("PW_MG_SELECT_GAME", { id: "2" });
  // With playerIdChanged the reset drops the active games, so the new list starts its first game,
  // "1", and not the picked "2".
  await facade.executeCommand(`${scope}--WIDGET_RESET_CMD`, { playerIdChanged: true });
  await facade.executeCommand(`${scope}--WIDGET_INIT_CMD`);
  await answer(gamesOf("12"));
  expect(model.getActiveGames()).toEqual(["1"]);
});

test("a widget that fills itself when it is shown isn't filled again by a change from before", async () => {
  const { facade, waiting } = open();
  await facade.executeCommand(`${scope}--WIDGET_INIT_CMD`);
  expect(waiting()).toHaveLength(1);
  await facade.executeCommand(`${scope}--WIDGET_RESET_CMD`);
  for (const _change of ["token", "player"]) await facade.executeCommand(`${scope}--WIDGET_INIT_CMD`);
  // One call is left from before the reset, so the two inits after it have added a single call
  // between them.
  expect(waiting()).toHaveLength(2);
});

test("a new language brings the list anew, while the player's game runs on", async () => {
  const { answer, notify, waiting, model } = open();
  notify("POKER_WIDGET_LOCALE_CHANGED");
  // The first answer belongs to the call that the language change replaced; the second brings the
  // two games that are counted at the end.
  await answer(gamesOf("1"), gamesOf("12"));
  notify("POKER_WIDGET_LOCALE_CHANGED");
  expect(waiting()).toHaveLength(1);
  // The failure comes when the screen is ready, so it raises no error and the old list stays.
  await answer(new Error("No connection"));
  expect(model.fields).toMatchObject({ screenReady: true, screenError: false, activeGames: ["1"] });
  expect(model.getGameList()).toHaveLength(2);
});

test("a former player's list starts nothing, and a failure of another widget's call blanks nothing", async () => {
  const { answer, facade, notify, model } = open();
  await facade.executeCommand(`${scope}--WIDGET_RESET_CMD`);
  await facade.executeCommand(`${scope}--WIDGET_INIT_CMD`);
  // The call from before the reset is answered with game "1", which must not show up among the
  // active games.
  await answer(gamesOf("1"), gamesOf("2"));
  notify("PW_GET_BALANCE_FAILED");
  expect(model.fields).toMatchObject({ screenReady: true, screenError: false, activeGames: ["2"] });
});
