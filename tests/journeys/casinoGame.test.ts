/*
 * Runs casino games through the widget that launches them: in a frame, by a link outside, through
 * the aggregator's script or with the sportsbook's renderer. The session call decides which way is
 * taken, so the tests replace, fail or hold its answer and then change the widget's props to start
 * again. Results are read from the frame, from the number of elements left in the page and from
 * the commands sent to the host. An answer prepared for a session has to be in place before the
 * start that uses it.
 */
import { expect, test } from "vitest";
import type { HeldCall } from "../../playground/api/faults";
import { type Opening, useJourney } from "./support/journey";
import { blocksWindowsUponAnswers, imitate } from "./support/phones";
import { configure, type Website } from "./support/website";

const journey = useJourney();
/**
 * Serves only the iPhone test, where a website's own script listens to the widget and opens the
 * window.
 */
const website = useJourney("site");
const sessionCall = "POST v2/casino/games/*";

const open = (setUp: string, more: Partial<Opening> = {}) =>
  journey.openWidget({ widgetType: "casino-game", setUp, ...more });
/**
 * A frame locator is resolved anew at each use, so it goes on working after the widget has
 * replaced its iframe.
 */
const game = () => journey.page.frameLocator(".game iframe");
const count = (selector: string) => journey.page.locator(selector).count();
/**
 * Commands are URLs, matched by their beginning and gathered since the opening, so counts grow
 * from step to step.
 */
const told = (type: string) => journey.commands().filter((url) => url.startsWith(`poker://${type}`));
const setProps = (widgetProps: object) =>
  journey.send("set-props", { widgetType: "casino-game", widgetKey: "0", widgetProps });
const sessions = () => journey.api.callsOf(sessionCall);
/**
 * Applies to one session call only; the start after it gets the playground's usual answer again.
 */
const answerWith = (options: object) =>
  journey.api.faults.add({
    call: sessionCall,
    times: 1,
    body: { data: [{ attributes: { "launch-options": options } }] },
  });

test("a game runs in its frame, follows the language, and has two ways back", async () => {
  await open("In a frame");
  await game().getByText("river_mira · EUR · en").waitFor();
  await journey.waitForCommand(/casino-game:start_1/);
  // These props must not restart the game. Two sessions in all are expected below: the opening and
  // the change of language.
  await setProps({ strategy: "", baseWidth: 500 });
  await journey.changeLocale("de");
  await game().getByText("river_mira · EUR · de").waitFor();
  expect(sessions()).toHaveLength(2);

  // The source of this message is the widget's own window, not the game's frame, and it must not
  // lead the player back. The round trip of "Add money" gives it time to be handled before the
  // check.
  await journey.page.evaluate(() => window.postMessage('{"msg":"close_game","msg_type":"x"}', "*"));
  await game().getByRole("button", { name: "Add money" }).click();
  await journey.waitForCommand(/add-money/);
  expect(told("on-back")).toEqual([]);
  await game().getByRole("button", { name: "Leave the table" }).click();
  await expect.poll(() => told("on-back")).toHaveLength(1);
  await game().getByRole("button", { name: "Back to the lobby" }).click();
  await expect.poll(() => told("on-back")).toHaveLength(2);
});

test("a game may make a sound before it's tapped, and fill the screen, also when its address leads on", async () => {
  await open("In a frame");
  const query = "name=Harbour%20Lights";
  const address = new URL("/outside/games/play", journey.origin);
  // The game's address answers with a redirect to another origin. The frame's permissions have to
  // hold there too, not only for the address it was first given.
  await journey.page.route("**/lead-on", (route) =>
    route.fulfill({ status: 302, headers: { location: `${address}?${query}` } }),
  );
  answerWith({ strategy: "iframe", "game-url": "http://games.localhost/lead-on", allow: "fullscreen" });
  await journey.press("Refresh");
  await game().getByText("Harbour Lights").waitFor();
  // Asks the document inside the frame what it may do, through an interface that Chromium offers.
  // Autoplay is expected although the session named only fullscreen.
  const allowed = await game().locator("html").evaluate("document.featurePolicy.allowedFeatures()");
  expect(allowed).toEqual(expect.arrayContaining(["autoplay", "fullscreen"]));
});

test.each([
  { frame: "desktop", deviceType: "desktop", links: 1 },
  { frame: "phone", deviceType: "mobile", links: 3 },
] as const)("a $frame gets each game as its session says", async ({ frame, deviceType, links }) => {
  await open("Demo", { frame });
  await game().getByText("demo · en").waitFor();
  expect(sessions()[0]).toMatchObject({ path: "v2/casino/games/1/session-demo", fields: { deviceType } });

  for (const gameId of [2, 3, 4]) {
    await setProps({ gameId, isDemo: false });
    await journey.waitForCommand(new RegExp(`start_${gameId}`));
    // On a desktop games 2 and 3 run in a frame and game 4 leaves by a link; on a phone all three
    // leave. That gives the 1 and 3 links of the table, each with one request to close.
    expect(await count("iframe")).toBe(frame === "desktop" && gameId < 4 ? 1 : 0);
  }
  expect([told("open-link").length, told("on-close").length]).toEqual([links, links]);
});

test("an iPhone lets a website open a game that runs outside, before the widget asks to be closed", async () => {
  website.preparePage = imitate(blocksWindowsUponAnswers);
  await website.openWidget({ widgetType: "casino-game", setUp: "Outside link", hasClient: false });
  const { page } = website;
  const heard = await website.listen("open-link", "on-close");
  await page.evaluate(() =>
    (window as unknown as Website).pokerWidgets.on("open-link", (body) => {
      window.open((body as { data: { url: string } }).data.url);
    }),
  );
  // The wait for the popup and the website's handler both come before configure starts the widget,
  // or the window could open unnoticed.
  const opened = page.waitForEvent("popup");
  await page.evaluate(configure, website.config);
  await (await opened).getByText("The Night Ferry").waitFor();
  // The order counts: the link must be told before the request to close, after which the website
  // may remove the widget.
  await expect.poll(heard).toEqual([expect.stringContaining("Night"), expect.any(String)]);
});

test("in the messenger on iOS a game that would leave the widget gets a frame", async () => {
  journey.preparePage = (page) =>
    page.addInitScript(() => {
      const value = "Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) Version/17.0 Mobile/15E148";
      // Shadows the browser's own value before the widget's scripts run and read it.
      Object.defineProperty(navigator, "userAgent", { value });
    });
  await open("Outside link", { frame: "phone", config: { telegram: true } });
  await game().getByText("The Night Ferry").waitFor();
  expect([told("open-link"), told("on-close")]).toEqual([[], []]);
});

test("the aggregator's script launches a game of its own kind, or fails", async () => {
  await open("By the aggregator");
  await game().getByRole("heading", { name: "Anchor Jackpot" }).waitFor();
  await journey.waitForCommand(/casino-game:start_5/);
  // That nothing was closed can be checked only after everything has come to rest.
  await journey.settle();
  expect(told("on-close")).toEqual([]);

  await open("The aggregator fails");
  await journey.page.getByText("Could not launch game").waitFor();
});

test("the sportsbook's renderer is heard, told of a new size, and leaves nothing behind", async () => {
  await open("Sportsbook");
  const { page } = journey;
  await page.getByText("Sportsbook · en · bets-of-river_mira").waitFor();
  expect(sessions()[0]?.fields).toEqual({ locale: "en", deviceType: "desktop" });
  await page.locator(".with_betBy .notUseOverflow").waitFor();
  const requests = { onLogin: /show-login/, onRegister: /show-registration/, onRecharge: /add-money/ };
  for (const [name, command] of Object.entries(requests)) {
    await page.getByRole("button", { name }).click();
    await journey.waitForCommand(command);
  }
  // Below 900 pixels the page gets 40 pixels of padding at its top. Narrowing the window to 800
  // must make the widget measure again and pass the new offset on to the renderer.
  await page.addStyleTag({
    content: "@media (max-width: 900px) { .poker-widget-page { padding-top: 40px } }",
  });
  await page.setViewportSize({ width: 800, height: 700 });
  await page.getByText('"betSlipOffsetTop":40').waitFor();
  await page.getByRole("button", { name: "onSessionRefresh" }).click();
  await expect.poll(() => count(".stand-in-renderer")).toBe(2);

  await page.evaluate(() => {
    // append moves the views out of the widget's elements, so they no longer vanish along with
    // their container. The count of 0 below then shows that the widget removes them itself.
    for (const view of document.querySelectorAll(".stand-in-renderer")) document.body.append(view);
  });
  await setProps({ gameKey: null, gameId: 1, currency: "EUR" });
  await game().getByText("Foggy Harbour").waitFor();
  await expect.poll(() => count(".stand-in-renderer, .with_betBy, .notUseOverflow")).toBe(0);
});

test("each failure is told, and the next start clears it away", async () => {
  await open("Refused currency", { frame: "phone" });
  const { page } = journey;
  await page.getByText("This game can't be played in pounds.").waitFor();
  await setProps({ currency: "EUR" });
  await game().getByText("Foggy Harbour").waitFor();
  expect(await count(".WidgetErrorContainer")).toBe(0);

  // Launch options that must all end in the same message, with no frame, link or renderer script
  // left. The https renderer may be requested and fails through the fault below; those over plain
  // http must not be requested at all.
  const unusable = [
    { strategy: "iframe", "game-url": "javascript:alert(1)" },
    { strategy: "redirect", "game-url": "file:///etc/passwd" },
    { strategy: "betby", "js-url": "http://sports.example/renderer.js" },
    { strategy: "betby", "js-url": "http://localhost:1234/renderer.js" },
    { strategy: "betby", "js-url": "https://sports.example/renderer.js" },
    { strategy: "aggregator" },
  ];
  journey.api.faults.add({ call: "GET outside/sports.example/*", failure: "http-error" });
  const plainScripts: string[] = [];
  // Matches plain http only, so a request listed here is one that the widget should not have made.
  await page.route(/^http:\/\/[^/]+\/renderer\.js/, (route) => {
    plainScripts.push(route.request().url());
    return route.abort();
  });
  for (const options of unusable) {
    // A broken session comes first in each round, so that its message replaces the one of the
    // round before. Otherwise "Could not launch game" might be a leftover.
    journey.api.faults.add({ call: sessionCall, times: 1, failure: "broken-json" });
    await journey.press("Refresh");
    await page.getByText("Could not create session").waitFor();
    answerWith(options);
    await journey.press("Refresh");
    await page.getByText("Could not launch game").waitFor();
  }
  expect([await count("iframe, script[src*=renderer]"), told("open-link"), plainScripts]).toEqual([
    0,
    [],
    [],
  ]);
  await page.getByRole("button", { name: "OK" }).click();
  await journey.waitForCommand(/on-close/);
});

test("of slow starts only the last one runs", async () => {
  await open("In a frame");
  await game().getByText("Foggy Harbour").waitFor();
  const formerSessions: HeldCall[] = [];
  for (const change of [{ gameId: 4 }, { gameId: 6, currency: "GBP" }, { currency: "USD" }]) {
    const before = sessions().length;
    // Each start gets a hold of its own, set before the props change. Waiting for one more session
    // call ensures that this start has reached it before the next begins.
    formerSessions.push(journey.api.faults.hold({ call: sessionCall }));
    await setProps(change);
    // The former game has to go at once, not when the new session answers.
    expect(await count("iframe")).toBe(0);
    await expect.poll(() => sessions().length).toBe(before + 1);
  }
  // Starts one more session, which isn't held, with the USD chosen last. The older answers come
  // after it and must change nothing: game 4 would open a link, so an empty list shows that its
  // session was dropped.
  await journey.changePlayer("lena.queen");
  await game().getByText("lena.queen · USD").waitFor();
  for (const session of formerSessions) session.release();
  await journey.settle();
  await game().getByText("lena.queen · USD").waitFor();
  expect([await count("iframe, .WidgetErrorContainer"), told("open-link")]).toEqual([1, []]);

  // The same race one step later: here the session has answered and the renderer's script is still
  // loading when the player returns to an ordinary game.
  const script = journey.api.faults.hold({ call: "GET outside/sports.example/*renderer.js" });
  await setProps({ gameKey: "sportsbook", gameId: 1 });
  await script.arrived;
  await setProps({ gameKey: null });
  await game().getByText("Foggy Harbour").waitFor();
  script.release();
  await journey.settle();
  expect(await count(".stand-in-renderer, .with_betBy")).toBe(0);
});
