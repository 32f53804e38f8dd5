/*
 * Guards how fast a widget starts: the round trips and kilobytes it takes, and what it shows while
 * its texts are late or missing. The measuring is done by a shared helper, while the other tests
 * delay or spoil the German texts by a route set up before the page opens.
 */
import type { Route } from "playwright";
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { measureStart } from "./support/roundTrips";

const journey = useJourney();
const phone = { widgetType: "change-phone", frame: "phone" } as const;
const germanTexts = /\/de-[^/]*\.js/;

test.each(["en", "de"])("a widget can be used after three round trips, in %s", async (locale) => {
  const { trips, kilobytes } = await measureStart(journey, { ...phone, locale });
  expect(trips, JSON.stringify(trips)).toHaveLength(3);
  expect(kilobytes).toBeLessThan(116);
});

test("what every widget's start takes stays under 102 KB", async () => {
  const { kilobytes } = await measureStart(journey, { widgetType: "template" }, ".poker-widget");
  expect(kilobytes).toBeLessThan(102);
});

test("while its texts are late, a widget asks for its data, and says nothing in another language", async () => {
  // Kept outside the promise, so that the test decides when the texts arrive.
  let sendTexts!: () => void;
  const textsSent = new Promise<void>((resolve) => (sendTexts = resolve));
  journey.preparePage = (page) => page.route(germanTexts, (route) => textsSent.then(() => route.fallback()));
  const opacity = () =>
    journey.page.locator(".poker-widget-content").evaluate((content) => getComputedStyle(content).opacity);

  // Not awaited yet, as the page may not finish loading while the texts are held.
  const opened = journey.openWidget({ ...phone, locale: "de" });
  // The answer is there although the texts aren't, so the data didn't wait for them.
  await expect.poll(() => journey.api.callsOf("GET users/me")[0]?.answer).toBeDefined();
  expect(await opacity()).toBe("0");
  expect(await journey.page.locator(".awaits-first-screen > .poker-widget-spinner").count()).toBe(1);

  sendTexts();
  await opened;
  await journey.page.getByLabel("Neue Nummer").click();
  expect(await opacity()).toBe("1");
});

test.each<[string, (route: Route) => unknown]>([
  ["can't be fetched", (route) => route.abort()],
  ["never come", () => {}],
])("a widget shows itself also when texts %s", async (_, answer) => {
  journey.preparePage = (page) => page.route(germanTexts, answer);
  await journey.openWidget({ ...phone, locale: "de" });
  await journey.page.locator(".poker-widget:not(.awaits-first-screen)").getByLabel("Neue Nummer").waitFor();
});
