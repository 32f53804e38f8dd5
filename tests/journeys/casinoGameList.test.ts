/*
 * Tests the list of casino games: narrowing it, scrolling through long lists, the page of
 * providers and the ways a chosen game is started. Only some of the games are drawn at a time, so
 * totals are read from accessibility attributes and the drawn elements are counted separately.
 * Where a game goes depends on the setup: to the host, into a window of its own or into the page's
 * place. Commands, the host's next widgets and API calls show which way was taken.
 */
import { expect, test } from "vitest";
import { type Opening, useJourney } from "./support/journey";

const journey = useJourney();
const sessionCall = "POST v2/casino/games/*";

async function open(setUp: string, more: Partial<Opening> = {}) {
  await journey.openWidget({ widgetType: "casino-game-list", setUp, ...more });
  return journey.page;
}
/**
 * The size is announced on each drawn item, so the first one tells the total however few are in
 * the page.
 */
const games = () => journey.page.locator(".items > li").first().getAttribute("aria-setsize").then(Number);
const button = (name: string) => journey.page.getByRole("button", { name, exact: true });
/** From 0, the grid's top, to 1, its end. */
const scrollTo = (share: number) =>
  journey.page
    .locator(".casino-games-scroll-panel")
    .evaluate((panel, share) => panel.scrollTo(0, share * panel.scrollHeight), share);

test("categories, currency, providers and the search narrow the games together", async () => {
  const page = await open("Several providers", { frame: "phone" });
  await expect.poll(games).toBe(300);
  await journey.settle();
  // Of 300 games fewer than 12 have a play button in the page, so tiles away from the screen are
  // not drawn.
  expect(await page.locator(".casino-game-list-item-play").count()).toBeLessThan(12);
  await page.locator(".casino-default-image").waitFor();

  await journey.press("Live tables");
  await expect.poll(games).toBe(42);
  await journey.press("Dollars");
  await expect.poll(games).toBe(28);
  await page.locator(".table-info-limits").first().waitFor();

  // The search drops the category, told as -1, which is why the number rises from 28 to 36 before
  // the provider narrows it to 22. The capitals show that case doesn't matter.
  await page.getByPlaceholder("Search").fill("ROUL");
  await journey.waitForCommand(/on-casino-selected-categories-changed\/\?.*categories=-1/);
  await expect.poll(games).toBe(36);
  await page.locator(".provider_filter_select").click();
  await page.getByRole("option", { name: "North Quay Live" }).click();
  await expect.poll(games).toBe(22);
  await page.getByPlaceholder("Search").fill("no such game");
  await page.getByText("No games found").waitFor();
});

test("other games are shown from their first, however many they are, and tiles follow the language", async () => {
  const listed = (id: number) => ({
    id: String(id),
    attributes: { title: `Game ${id}`, categories: [id % 2 ? "slots" : "lottery"] },
  });
  const body = { data: Array.from({ length: 60 }, (_, id) => listed(id)) };
  journey.api.faults.add({ call: "GET v2/casino/games", times: 2, status: 200, body });
  await open("Plain", { frame: "phone", config: { casinoCategories: "slots" } });
  await journey.waitUntilUsable();
  await journey.settle();
  // Both categories have 30 games, so a list that went back to its top only when its length
  // changed would stay at the end and never draw Game 0.
  await scrollTo(1);
  await button("Play: Game 59").waitFor();
  await journey.press("Lottery");
  await button("Play: Game 0").waitFor();
  await journey.changeLocale("de");
  await button("Spielen: Game 0").waitFor();
});

test("of 2,000 games few are drawn, and they fill the screen wherever it stands, also after a turn", async () => {
  const page = await open("2,000 games", { frame: "phone" });
  await journey.waitUntilUsable();
  const isScreenFilled = () =>
    page.locator(".casino-games-scroll-panel").evaluate((panel) => {
      const { top, bottom } = panel.getBoundingClientRect();
      const tiles = [...panel.querySelectorAll("li .content")].map((tile) => tile.getBoundingClientRect());
      const gap = 20;
      // Allows for 20 pixels of spacing. In a panel from 100 to 700, one tile must begin above 120
      // and one must end below 680; a blank stretch after a jump fails this.
      return tiles.some((tile) => tile.top < top + gap) && tiles.some((tile) => tile.bottom > bottom - gap);
    });

  // The second size is the phone turned on its side, with the list still scrolled to where the
  // first round ended.
  for (const size of [page.viewportSize()!, { width: 844, height: 390 }]) {
    await page.setViewportSize(size);
    for (const share of [0.4, 1]) {
      await journey.settle();
      await scrollTo(share);
      await expect.poll(isScreenFilled).toBe(true);
      expect(await page.locator(".items > li").count()).toBeLessThan(80);
    }
    await page.locator('[aria-posinset="2000"] .content').waitFor();
  }
});

test("the providers page leads to a provider's games, and is skipped where there is only one", async () => {
  const page = await open("Providers page");
  await button("Kittiwake").click();
  await page.getByText("The Night Ferry").waitFor();
  await journey.press("Slots");
  await expect.poll(() => page.locator(".PictureTile").count()).toBe(4);
  // Lottery has a single provider here, so its games appear without a page of providers in
  // between.
  await journey.press("Lottery");
  await page.getByText("Keno").first().waitFor();
});

test("on a desktop a game goes to the host, also by keyboard, unless it must have a window", async () => {
  const page = await open("Plain");
  await button("Demo: Foggy Harbour").focus();
  await page.keyboard.press("Enter");
  await expect
    .poll(() => journey.nextWidgets[0]?.setUp?.config)
    .toEqual({
      "widget-casino-game": { gameId: "1", currency: "-1", isDemo: "true" },
    });

  await page.getByText("The Night Ferry").hover();
  // The wait begins before the click, or a window that opens quickly would be missed.
  const opening = page.context().waitForEvent("page");
  await button("Play: The Night Ferry").click();
  const window = await opening;
  await window.getByText("river_mira").waitFor();
  // The game's window must have no hold on the page that opened it.
  expect(await window.evaluate("opener")).toBeNull();
});

test("on a tablet the first touch only shows the actions, and a guest's game goes to the host", async () => {
  const page = await open("Guest", { frame: "tablet" });
  await journey.waitUntilUsable();
  await journey.settle();
  const { x, y, width, height } = (await button("Play: Foggy Harbour").boundingBox())!;
  // A raw touch at the button's centre, without the checks that a locator's tap would make first.
  // It may only reveal the actions; the second touch starts the game.
  await page.touchscreen.tap(x + width / 2, y + height / 2);
  await journey.settle();
  expect(journey.nextWidgets).toEqual([]);
  await button("Play: Foggy Harbour").tap();
  await journey.waitForCommand(/on-casino-game-selected/);
  // For a guest no session is made here; the choice is only passed on to the host.
  expect(journey.api.callsOf(sessionCall)).toEqual([]);
});

test("a failed load is tried again, and a game takes the page's place", async () => {
  journey.api.faults.add({ call: "GET v2/casino/providers", times: 1, failure: "http-error" });
  const page = await open("In place of the page", { frame: "phone" });
  await button("Refresh").click();
  await button("Demo: Seven Buoys").tap();
  await page.waitForURL(/games\/play\?name=Seven/);
  // Only the providers failed, so Refresh must not load the games a second time.
  expect(journey.api.callsOf("GET v2/casino/games")).toHaveLength(1);
});
