/*
 * Builds the page with the skin from the documentation and checks that its colours, font, picture
 * and texts show up in two widgets. It makes its own journey, because the shared one uses pages
 * built beforehand with another skin. So it also has to start and stop the server and browser and
 * remove the folder itself.
 */
import { rm } from "node:fs/promises";
import { afterAll, beforeAll, expect, test } from "vitest";
import { buildSkinnedPage } from "./support/buildPages";
import { Journey } from "./support/journey";
import { findBarriers } from "./support/looks";

let folder: string;
let journey: Journey;
beforeAll(async () => {
  folder = await buildSkinnedPage("qt", "docs/skin");
  journey = new Journey(folder);
  await journey.start();
});
afterAll(async () => {
  // The server reads from the folder, so it stops before the folder goes.
  await journey.stop();
  await rm(folder, { recursive: true });
});

test("the documentation's skin shows all that it sets", async () => {
  await journey.open({ widgetType: "change-phone", frame: "phone" });
  const { page } = journey;
  // The optional part names a pseudo-element, which no locator can reach.
  const styleOf = (selector: string, property: string, part?: string) =>
    page
      .locator(selector)
      .first()
      .evaluate((element, [property, part]) => getComputedStyle(element, part).getPropertyValue(property!), [
        property,
        part,
      ] as const);
  expect(await styleOf(".poker-widget", "background-color")).toBe("rgb(16, 32, 26)");
  expect(await styleOf("input", "font-family")).toMatch(/^Georgia/);
  expect(await styleOf(".scroll-wrapper", "background-image", "::before")).toContain("svg");
  await journey.shows("Lost your phone? Call 0800 22 63.");
  expect(await findBarriers(page)).toEqual([]);

  await journey.fill("New number", "+447700900456");
  await journey.tap("Text me a code");
  // Any second from 40 to 49 will do, as the countdown is already running.
  await journey.shows(/in 4\d/);
  await journey.changeLocale("de");
  await journey.shows("Handy weg? Ruf an: 0800 22 63.");

  await journey.open({ widgetType: "cashier", frame: "phone" });
  // Waits for an amount such as 25.00 or 25,00.
  await journey.shows(/\d[.,]00\b/);
  await journey.screenshot("skin-cashier");
  // Checked here because the shared journey's clean-up, which does this elsewhere, isn't in use.
  expect(journey.pageErrors).toEqual([]);
});
