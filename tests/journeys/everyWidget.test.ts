/*
 * Puts each widget of the playground through the same checks: small phone, long contents, tablet,
 * field errors, a failing server and repeated opening. Screens and exceptions come from the
 * playground's table, so a widget is described there and not here. Each test gets a journey from a
 * fixture, which starts it, hands it over, stops it and then fails on page errors. The finders
 * return lists of what they object to, so an empty list is a pass. The last two tests guard the
 * checks themselves: that no built widget is left out, and that the finders do find something.
 */
import { existsSync } from "node:fs";
import type { Browser } from "playwright";
import { afterAll, test as base, beforeAll, describe, expect, inject } from "vitest";
import { getPageModule } from "#launcher/widgetModules";
import * as WidgetType from "#registry/WidgetType";
import { setUpNames, widgets } from "../../playground/client/widgets";
import type { Platform } from "./support/buildPages";
import { Journey, launchBrowser, stillBanners } from "./support/journey";
import {
  findBarriers,
  findCoveredFields,
  findCutTexts,
  findJumps,
  findRawTexts,
  findTooWide,
  findUnseen,
  readFieldErrors,
} from "./support/looks";
import { measureOpenings } from "./support/openings";

const locales = ["de", "ru", "it", "cs", "pt", "en"];
const smallestPhone = { width: 360, height: 640 };
const aboveKeyboard = { width: 360, height: 340 };
const OPENINGS = 8;
/** A failure must be told for its own sake, not because a time limit of 30 seconds has run out. */
const BEFORE_LOOKUPS_GIVE_UP = 29_000;
/**
 * Only a childless element counts by its class name, so a wrapper that is merely named after its
 * spinner doesn't. A hidden one is ignored as well.
 */
const spinners = ':is([class*="spinner" i]:not(:has(*)), .spinner-showed, [aria-busy="true"]):visible';

let browser: Browser;
beforeAll(async () => {
  browser = await launchBrowser();
});
afterAll(() => browser.close());

/** The tests run side by side in one browser, each with an operator of its own. */
async function travel(platform: Platform, use: (journey: Journey) => Promise<void>) {
  const journey = new Journey(inject("pages")[platform], browser);
  await journey.start();
  await use(journey);
  await journey.stop();
  // Looked at after the journey has stopped, so each test is checked for errors in the page
  // without a line of its own.
  expect(journey.pageErrors).toEqual([]);
}

/** An error that the shell catches reaches the player this way. */
const alertsOf = (journey: Journey) => journey.commands().filter((url) => url.startsWith("poker://alert/"));

/**
 * A fixture is set up only for tests that name it, so a test pays for one journey, on the "qt"
 * pages or on those of the site. The runner insists on a destructured first parameter, hence the
 * unused task.
 */
const test = base.extend<{ journey: Journey; website: Journey }>({
  journey: ({ task: _ }, use) => travel("qt", use),
  website: ({ task: _ }, use) => travel("site", use),
});

// Not `for`, which forgets `concurrent` in this runner.
describe.concurrent.each(Object.keys(widgets))("%s", (widgetType) => {
  const { usable, check = {} } = widgets[widgetType]!;
  // Pairs each set-up with what shows that it is usable. The first set-up takes the widget's
  // general sign, and the others bring their own.
  const screens = Object.entries({ [setUpNames(widgetType)[0]!]: usable, ...check.setUps });

  // Tests that run concurrently take `expect` from their own context, so that an assertion is
  // counted for the right one.
  test.for(screens)("%s: reads well on a small phone", async ([setUp, shown], { journey, expect }) => {
    // Set before opening, so that the widget is laid out for 360 pixels from the start and not
    // squeezed afterwards.
    journey.preparePage = (page) => page.setViewportSize(smallestPhone);
    await journey.openWidget({ widgetType, setUp, frame: "phone", operator: stillBanners });
    const { page } = journey;
    await journey.waitUntilUsable(shown);
    await journey.settle();
    // Read before the language changes, so that only movement during the opening counts.
    expect(await findJumps(page), "What jumps while it opens").toEqual([]);

    // English comes last, so the checks of themes and covered fields below run with English texts.
    for (const locale of locales) {
      await journey.changeLocale(locale);
      await journey.settle();
      await journey.waitUntilUsable(shown);
      await expect.poll(() => findRawTexts(page), { message: `Raw texts in "${locale}"` }).toEqual([]);
      await expect
        .poll(() => findTooWide(page, check.scrollsSideways), { message: `Too wide in "${locale}"` })
        .toEqual([]);
    }
    for (const theme of ["black", "blue_white"]) {
      await journey.changeTheme(theme);
      await journey.settle();
      await expect.poll(() => findBarriers(page, check.foreign), { message: `In "${theme}"` }).toEqual([]);
    }
    // Takes the height from 640 down to 340 at the same width, which is about what an open
    // keyboard leaves.
    await page.setViewportSize(aboveKeyboard);
    await journey.settle();
    expect(await findCoveredFields(page)).toEqual([]);
    expect(alertsOf(journey)).toEqual([]);
  });

  test("shows long amounts and addresses whole, also when the phone is turned", async ({
    journey,
    expect,
  }) => {
    // Changed for all players and before the widget opens, so its first load already brings the
    // long values, whoever is logged in.
    for (const { balance, details } of journey.api.operator.players) {
      balance.EUR = { available: 123_456_789, inPlay: 100_000, bonus: 100_000 };
      details.email = "katharina-magdalena.hoffmann-wiesengrund@example.com";
    }
    journey.preparePage = (page) => page.setViewportSize(smallestPhone);
    await journey.open({ widgetType, frame: "phone" });
    // Upright at 360 by 640, then on its side at 640 by 360, without opening the widget again.
    for (const turned of [smallestPhone, { width: smallestPhone.height, height: smallestPhone.width }]) {
      await journey.page.setViewportSize(turned);
      await journey.settle();
      await expect.poll(() => findCutTexts(journey.page, check.foreign)).toEqual([]);
    }
  });

  test.for(screens)("%s: opens on a tablet", async ([setUp, shown], { journey, expect }) => {
    await journey.openWidget({ widgetType, setUp, frame: "tablet", operator: stillBanners });
    await journey.waitUntilUsable(shown);
    await journey.settle();
    expect(await findJumps(journey.page), "What jumps while it opens").toEqual([]);
    await expect.poll(() => findRawTexts(journey.page)).toEqual([]);
    await expect.poll(() => findTooWide(journey.page, check.scrollsSideways)).toEqual([]);
    await expect.poll(() => findBarriers(journey.page, check.foreign)).toEqual([]);
    expect(await findUnseen(journey.page, check.foreign), "In high contrast").toEqual([]);
    expect(alertsOf(journey)).toEqual([]);
  });

  // Runs only for widgets that name a set-up in which fields can be refused; the same value
  // chooses that set-up.
  test.runIf(check.refuses)("says the errors of fields with them", async ({ journey, expect }) => {
    await journey.open({ widgetType, setUp: check.refuses, frame: "phone" });
    const { page } = journey;
    for (const field of await page.locator("input:read-write:visible").all()) await field.fill("x");
    await journey.settle();
    // The host's "ok" submits the form, so no button has to be found whose name differs from
    // widget to widget.
    await journey.send("ok", { widgetType });
    // Errors must have appeared before they are filtered, or an empty list would pass the next
    // check without proving anything.
    await expect.poll(() => readFieldErrors(page)).not.toEqual([]);
    expect((await readFieldErrors(page)).filter(({ isSaid }) => !isSaid)).toEqual([]);
  });

  // One value chooses both the branch and the title: "offers-retry" reads "offers retry when its
  // first calls fail". Any value without a branch below means that the widget must become usable
  // although the calls go on failing.
  const { withoutServer = "offers-retry" } = check;
  test(`${withoutServer.replaceAll("-", " ")} when its first calls fail`, async ({ journey, expect }) => {
    journey.api.faults.add({ call: "*", times: Number.POSITIVE_INFINITY, failure: "http-error" });
    await journey.openWidget({ widgetType, frame: "phone" });
    const { page, api } = journey;

    if (withoutServer === "stays-out-of-sight") {
      // An empty page proves something only after the widget has tried to load, so a call is
      // awaited first, then the end of the spinners.
      await expect.poll(() => api.calls).not.toEqual([]);
      await journey.settle();
      await expect.poll(() => page.locator(spinners).count()).toBe(0);
      expect((await page.locator("body").innerText()).trim()).toBe("");
      return;
    }
    if (withoutServer === "offers-retry") {
      const retry = page.getByText(/^(refresh|try again|retry)$/i).filter({ visible: true });
      await retry.first().waitFor({ timeout: BEFORE_LOOKUPS_GIVE_UP });
      await journey.settle();
      // Must come before the click, or the retry would fail like the first calls.
      api.faults.clear();
      await retry.last().click();
      // The locator is looked up afresh while it waits, so this holds only when no visible retry
      // is left, not just the one that was clicked.
      await retry.first().waitFor({ state: "detached" });
    }
    await journey.waitUntilUsable();
  });

  test("leaves nothing behind", async ({ website, expect }) => {
    // Where there is one, the set-up with every kind of field.
    const { before, after } = await measureOpenings(website, widgetType, OPENINGS, check.refuses);
    // Compares what is there before and after repeated openings; anything that grows with them
    // makes the two differ.
    expect(after.things).toEqual(before.things);
  });
});

test("no built widget is missing here", () => {
  // Only string exports whose page has an entry file on disk count as built.
  const built = Object.values<unknown>(WidgetType).filter(
    (type) => typeof type === "string" && existsSync(`src/${getPageModule(type)}/index.ts`),
  );
  // The form has no page of its own: it is checked inside the registration.
  expect([...Object.keys(widgets), WidgetType.FORM]).toEqual(expect.arrayContaining(built));
});

test("the check finds a raw key, a cut amount, a block that is too wide, a jump and a button without a name", async ({
  journey,
}) => {
  await journey.openWidget({ widgetType: WidgetType.CHANGE_PHONE, frame: "phone" });
  await journey.waitUntilUsable();
  const { page } = journey;
  // Plants one fault for each finder in front of the field: a raw key, an amount cut at 3em, a bar
  // 500 pixels wide and an empty button. The bar's 400 pixels of height also push the field down,
  // which is the jump expected below.
  await page.getByLabel("New number").evaluate((field) => {
    const markup = `<p>pw-forgotten</p><p style="overflow: hidden; width: 3em">€12,345.67</p>
      <hr style="flex: none; width: 500px; height: 400px"><button></button>`;
    (field.closest("label") ?? field).insertAdjacentHTML("beforebegin", markup);
  });
  expect(await findRawTexts(page)).toEqual(["pw-forgotten"]);
  expect(await findCutTexts(page)).toEqual(["€12,345.67"]);
  expect(await findTooWide(page)).not.toEqual([]);
  await expect.poll(() => findJumps(page)).toContainEqual(expect.stringContaining("new-number"));
  expect(await findBarriers(page)).toContainEqual(expect.stringContaining("button-name: <button></button>"));
});
