/*
 * Plays through widgets that list and run games, and through the list of top winners. Most tests
 * lay a failure or a hold on a call, act as player or host, and then read the page, the game's
 * frame, the recorded calls or the commands to the host. What recurs is that a failure must lead
 * back to a usable list and must not close the widget. A failure has to be laid before the step
 * that makes its call, which for some set-ups is the opening itself.
 */
import { describe, expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();

/**
 * Looked up anew at each use, so it follows from one game's frame to the next.
 */
const game = () => journey.page.frameLocator(".game iframe");
const count = (selector: string) => journey.page.locator(selector).count();
const button = (name: string) => journey.page.getByRole("button", { name, exact: true });
/**
 * Spoils a single answer by making it unreadable; the next call of the same kind succeeds, which
 * lets a test go on to the recovery.
 */
const failOnce = (call: string) => journey.api.faults.add({ call, times: 1, failure: "broken-json" });
const sessionCall = "POST v2/casino/games/*";

/** The player has read that the game couldn't start. */
async function dismissFailure() {
  await journey.shows("Could not create session");
  await journey.tap("OK");
  // Waits until both the message and the game's container are gone, so that the next tap reaches
  // the list.
  await expect.poll(() => count(".WidgetErrorContainer, .WidgetCasinoGameRootContainer")).toBe(0);
}

describe("the sportsbook", () => {
  const widgetType = "sportsbook-game-list";
  const listCall = "GET v2/casino/sportsbook-games";

  async function pullDown() {
    const { mouse } = journey.page;
    await journey.settle();
    // Drags 250 pixels down in five steps, since one leap would give the page no movement to
    // follow. It settles first, so that the pull starts on a list at rest.
    await mouse.move(200, 500);
    await mouse.down();
    await mouse.move(200, 750, { steps: 5 });
    await mouse.up();
  }

  test("goes from a tile to its game, to another by the host, and back to the list", async () => {
    await journey.openWidget({ widgetType, setUp: "With search", frame: "phone" });
    const { page } = journey;
    // Capitals on purpose: the search must find "Football" and its like whatever the case, here
    // two tiles.
    await page.getByPlaceholder("Search").fill("BALL");
    await expect.poll(() => count(".PictureTile")).toBe(2);
    await button("Football").tap();
    await page.getByText("Football · en · bets-of-river_mira").waitFor();
    // From here the host leads: it swaps the running game for another and later calls the list
    // back.
    await journey.press("Tennis");
    await game().getByText("Tennis").waitFor();
    await journey.press("Back to the list");
    await page.getByPlaceholder("Search").fill("out");
    await button("Outrights").click();
    await game().getByText("Outrights").waitFor();
    await journey.press("Back to the list");
    await button("Outrights").waitFor();
    // Back at the list, neither a frame nor a class that belongs to a running game may remain.
    expect(await count("iframe, .stand-in-renderer, .with_betBy, .notUseOverflow")).toBe(0);
  });

  test("runs a single game at once, for a guest as a demo", async () => {
    await journey.openWidget({ widgetType, setUp: "A single game", player: null });
    await journey.page.getByText("Sportsbook · en · guest").waitFor();
  });

  test.each([
    ["With search", "Tennis"],
    ["A single game", "Football"],
  ])("%s: after a game that couldn't start the list is back, and starts it", async (setUp, name) => {
    // Laid before opening, because the single game starts by itself. With the search, the list
    // comes first and a tap is needed to run into the failure.
    failOnce(sessionCall);
    await journey.openWidget({ widgetType, setUp, frame: "phone" });
    if (setUp === "With search") await button(name).tap();
    await dismissFailure();
    await button(name).tap();
    await journey.waitForCommand(/casino-game_sportsbook/);
    // A game that couldn't start must not make the widget ask the host to close it.
    expect(journey.commands().filter((url) => url.includes("on-close"))).toEqual([]);
  });

  test.each([
    ["A single game in a frame", "Football"],
    ["No list, in a frame", "Sportsbook"],
  ])("%s: a game that the player has left starts again from its tile", async (setUp, name) => {
    await journey.openWidget({ widgetType, setUp, frame: "phone" });
    // Both ways out of the game are tried, each followed by a new start from the tile. That makes
    // two "on-back" commands, and the game of the second start is awaited below.
    for (const way of ["Leave the table", "Back to the lobby"]) {
      await game().getByRole("button", { name: way }).tap();
      await button(name).tap();
    }
    await game().getByText(name).waitFor();
    expect(journey.commands().filter((url) => url.includes("on-back"))).toHaveLength(2);
  });

  test("keeps its list through a failed refresh, and can be refreshed again", async () => {
    await journey.openWidget({ widgetType });
    await journey.waitUntilUsable();
    // Comes after the first load, so that it strikes the refresh and not the opening.
    failOnce(listCall);
    await pullDown();
    await journey.waitForCommand(/alert\/The list couldn't be refreshed/);
    // The loading state must end after the failure too, as the second pull depends on it. The six
    // old tiles stay meanwhile.
    await expect.poll(() => count(".pull-down-wrapper.loading")).toBe(0);
    expect(await count(".PictureTile")).toBe(6);
    // A different number on the server shows that the second pull really fetched: six tiles become
    // three.
    journey.api.operator.choices.sportsbookGames = 3;
    await pullDown();
    await expect.poll(() => count(".PictureTile")).toBe(3);
  });
});

describe("the mini games", () => {
  const widgetType = "mini-games";

  test("start by themselves after a failed load, and follow each choice", async () => {
    failOnce("GET v2/casino/games");
    await journey.openWidget({ widgetType, setUp: "Balance, titles and buttons", frame: "phone" });
    const { page } = journey;
    // Only the list is asked for again. No game is tapped, and yet the first one must start.
    await button("Refresh").tap();
    await game().getByText("Quick Dice").waitFor();
    await page.getByText("€1,254.30").waitFor();

    await button("Gull Race").tap();
    await page.locator("#casino-game-mini-game-5003-5003 iframe").waitFor();
    // Changing the currency restarts the running game in it and switches the balance shown from
    // euros to dollars.
    await page.locator(".pw-mini-games__currency .Select").tap();
    await page.getByRole("option", { name: "USD" }).tap();
    await game().getByText("river_mira · USD").waitFor();
    await page.getByText("$480.15").waitFor();

    await game().getByRole("button", { name: "Back to the lobby" }).tap();
    await page.getByText("Choose a game to play.").waitFor();
    await button("Gull Race").tap();
    await game().getByText("river_mira · USD").waitFor();
    await button("Close the game").tap();
    await button("Quick Dice").tap();
    await game().getByText("Quick Dice").waitFor();
    await journey.press("Close Quick Dice");
    await expect.poll(() => count("iframe")).toBe(0);
    await button("Close").tap();
    await journey.waitForCommand(/on-close/);
    // The five are Quick Dice by itself, Gull Race, Gull Race in dollars, Gull Race after the
    // lobby and Quick Dice again. Closing a game must not start another.
    expect(journey.api.callsOf(sessionCall)).toHaveLength(5);

    // A new player begins afresh: a game starts by itself again, and in EUR instead of the dollars
    // chosen before.
    await journey.changePlayer("ana_nuts");
    await game().getByText("ana_nuts · EUR").waitFor();
  });

  test("offer their list again after a game that couldn't start, and leave a game alone while it comes in a new language", async () => {
    failOnce(sessionCall);
    await journey.openWidget({ widgetType, frame: "phone" });
    await dismissFailure();
    await journey.shows("Choose a game to play.");
    await button("Quick Dice").tap();
    await game().getByText("Quick Dice").waitFor();
    expect(journey.commands().filter((url) => url.includes("on-close"))).toEqual([]);

    // Keeps the list in the new language on its way while the game is tested.
    const list = journey.api.faults.hold({ call: "GET v2/casino/games" });
    await journey.changeLocale("de");
    await list.arrived;
    // A trial tap checks that the game could be tapped, without doing it; anything laid over it
    // while the list loads would fail here.
    await game().getByText("Quick Dice").tap({ trial: true });
    list.release();
  });

  test("stay when one has opened outside, and open it again", async () => {
    await journey.openWidget({ widgetType, setUp: "No start by itself", frame: "phone" });
    // The two dots in the pattern match the slashes of the address. Only these two kinds of
    // command matter here.
    const told = () => journey.commands().filter((url) => /poker:..(open-link|on-close)/.test(url));
    // Each round clicks twice but may add one command only, so the total goes from 1 to 2. The
    // second round shows that the game can be opened again.
    for (const times of [1, 2]) {
      await journey.clickTwice(button("Gem Dig"));
      await expect.poll(() => told().length).toBe(times);
      await journey.shows("Choose a game to play.");
    }
    expect(told().join()).not.toContain("on-close");
    await journey.page.getByText("Last Lucky Parcel").waitFor();
  });

  test("wait for a guest to log in, and then run in the player's own currency", async () => {
    await journey.openWidget({ widgetType, setUp: "Preferred currency", player: null });
    await journey.page.getByText("Log in to play mini games.").waitFor();
    // For a guest the list must not even be asked for; the login alone sets it off.
    expect(journey.api.callsOf("GET v2/casino/games")).toEqual([]);
    await journey.changePlayer("lena.queen");
    await game().getByText("lena.queen · USD").waitFor();
    // The currency is settled by the player's own setting, so there is nothing to choose.
    expect(await count(".Select")).toBe(0);

    // An empty list is a valid answer, not a failure: it must give its own message and leave no
    // game of the previous player running.
    journey.api.faults.add({ call: "GET v2/casino/games", times: 2, body: { data: [] } });
    await journey.changePlayer("OttoFolds");
    await journey.page.getByText("There are no mini games for you right now.").waitFor();
    expect(await count("iframe")).toBe(0);
  });
});

describe("the top winners", () => {
  // The position is handed in as an argument, because the inner function runs in the page and
  // can't see the outer one.
  const scroll = (top: number) =>
    journey.page.locator(".top-list-container").evaluate((list, top) => list.scrollTo(0, top), top);
  // Goes far beyond the end, which the browser limits to the bottom, and tells how many winners
  // are there at that moment.
  const scrollOn = async () => {
    await scroll(10_000);
    return count(".top-spin-list-item");
  };

  test.each(["phone", "tablet"] as const)(
    "come to the last page on a %s, past one that fails",
    async (frame) => {
      await journey.openWidget({ widgetType: "spin-top-winners", frame });
      await journey.waitUntilUsable();
      await journey.settle();
      // The first page has loaded by now, so the failure meets the next one. The count must then
      // be the same after the alert as before it.
      failOnce("GET tournaments/spin/winners");
      const before = await scrollOn();
      await journey.waitForCommand(/alert\/Service Error/);
      expect(await count(".top-spin-list-item")).toBe(before);
      // At the bottom already, another scroll down would move nothing and raise no event. Going up
      // first makes the next one count.
      await scroll(0);
      await journey.settle();
      // Each poll scrolls again, so the pages load one after another until all 34 winners are
      // there.
      await expect.poll(scrollOn).toBe(34);
    },
  );

  test("fill a screen that is too tall to scroll, or becomes so", async () => {
    // Nothing overflows at this height, so no scroll could ask for more: the list has to load on
    // by itself, to 20 here and to all 34 once the screen grows.
    journey.preparePage = (page) => page.setViewportSize({ width: 400, height: 1400 });
    await journey.openWidget({ widgetType: "spin-top-winners", frame: "phone" });
    await expect.poll(() => count(".top-spin-list-item")).toBe(20);
    await journey.page.setViewportSize({ width: 400, height: 4000 });
    await expect.poll(() => count(".top-spin-list-item")).toBe(34);
  });
});
