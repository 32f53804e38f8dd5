/*
 * Takes scripts away from a running widget, by failing their requests or leaving them unanswered,
 * and checks that the player can go on. A shared helper opens a view whose script is refused and
 * hands back the refresh button that appears. From there one test lets the script through again,
 * and another forces a whole new page. The last one holds back components that the main content
 * shouldn't depend on.
 */
import type { Route } from "playwright";
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();

const missing = /CSSTestContainer.*\.js/;

/** Opens a view that can't be fetched; gives the button that helps. */
async function openMissingView() {
  const { page } = journey;
  await page.route(missing, (route) => route.abort());
  await page.keyboard.press("Control+Alt+PageUp");
  await page.getByText("CSS test").click();
  // Sends the event straight to the element, without the checks of an ordinary click, which would
  // wait until nothing covers it.
  await page.getByText("Close", { exact: true }).dispatchEvent("click");
  const refresh = page.getByRole("button", { name: "Refresh" });
  await refresh.waitFor();
  return refresh;
}

test("a view that can't be fetched covers a ready widget, and comes with a refresh that loses nothing", async () => {
  await journey.openWidget({ widgetType: "change-phone", frame: "desktop" });
  const { page } = journey;
  const number = page.getByLabel("New number");
  await number.fill("+447700900555");
  // Read back rather than taken from the line above, since the field may write the number in a
  // form of its own.
  const typed = await number.inputValue();
  const refresh = await openMissingView();

  await page.unroute(missing);
  // Waiting starts ahead of the click, or a quick response could be missed.
  const fetched = page.waitForResponse(missing);
  await refresh.click();
  await fetched;
  await refresh.waitFor({ state: "detached" });
  expect(await number.inputValue()).toBe(typed);
});

test("where only a new page helps, a refresh loads it, but not while the server can't be reached", async () => {
  await journey.open({ widgetType: "change-phone", frame: "desktop" });
  const { page } = journey;
  const refresh = await openMissingView();
  // As for the native client's page, when the web API has another origin.
  await page.evaluate((content) => {
    const policy = Object.assign(document.createElement("meta"), { content });
    // Set before the element goes into the page, because a browser reads such a policy when it is
    // inserted. It ends with this document, so the reloaded page is free of it.
    policy.httpEquiv = "Content-Security-Policy";
    document.head.append(policy);
  }, `script-src 'self' 'unsafe-inline'; connect-src ${journey.origin}/api/`);

  const failures = [(route: Route) => route.abort(), (route: Route) => route.fulfill({ status: 502 })];
  for (const fail of failures) {
    await page.route("**/*", fail);
    const asked = page.waitForRequest(/\?\d+$/);
    await refresh.click();
    await asked;
    await journey.settle();
    expect(await refresh.isVisible()).toBe(true);
    // Takes off just this handler, so that the second kind of failure is tried by itself.
    await page.unroute("**/*", fail);
  }

  // An update has taken the former page's files away.
  let isNewPage = false;
  // Files under "assets" are answered with 404 until the first request for a page comes by; from
  // then on everything passes.
  await page.route("**/*", (route) => {
    isNewPage ||= route.request().isNavigationRequest();
    const isGone = !isNewPage && route.request().url().includes("/assets/");
    return isGone ? route.fulfill({ status: 404 }) : route.fallback();
  });
  await refresh.click();
  await refresh.waitFor({ state: "detached" });
  await journey.waitUntilUsable();
});

test("a component that never comes keeps back no answer, and the first screen for a few seconds only", async () => {
  const withhold = (name: string) => {
    // The handler does nothing, so the request neither succeeds nor fails and the component stays
    // pending.
    journey.preparePage = (page) => page.route(`**/assets/${name}-*.js`, () => {});
  };
  withhold("SearchPanel");
  await journey.openWidget({ widgetType: "promo-list", frame: "phone" });
  const card = ".WidgetPromoListItemContainer";
  await journey.waitUntilUsable(`.awaits-first-screen ${card}`);
  await journey.waitUntilUsable(`.poker-widget:not(.awaits-first-screen) ${card}`);

  withhold("Video");
  await journey.open({ widgetType: "cashier", setUp: "Deposit", frame: "phone" });
  await journey.tap("One tap");
  await journey.page.locator(".method-amount input").fill("10");
  await journey.tap("Deposit now");
  await journey.waitForCommand(/made-deposit/);
});
