import { type ConsoleMessage, chromium, type Page } from "playwright";
import { build } from "vite";
import { expect, test } from "vitest";
import { launchOptions } from "../../scripts/chromium.js";
import { buildPage } from "../journeys/support/buildPage";
import { Journey } from "../journeys/support/journey";
import { measureOpenings } from "../journeys/support/openings";

/** Cheap phones have a sixth of this processor's speed. */
const SLOWDOWN = 6;
/** A single start is often a tenth off. */
const RUNS = 41;
const OPENINGS = 50;

const bareContent = ".content";
const shellContent = ".poker-widget-page";

const timedWidgets = [
  {
    widgetType: "change-phone",
    content: ".poker-widget-change-phone .field-block",
    usable: ".poker-widget-change-phone:not(.spinner-showed)",
    // It takes 2.4 to 2.6 times as long, depending on the machine.
    limit: 3,
  },
  { widgetType: "cashier", content: ".cashier-tabs", usable: ".pw-cashier-status:not(.spinner-showed)" },
];

/** Prints when the first element that matches a selector is drawn. */
function noteFirst(selectors: string[]) {
  const awaited = new Set(selectors);
  new MutationObserver(() => {
    for (const selector of awaited) {
      if (!document.querySelector(selector)) continue;
      awaited.delete(selector);
      requestAnimationFrame(() => setTimeout(() => console.log(`first ${selector}`, performance.now())));
    }
  }).observe(document, { childList: true, subtree: true });
}

/** Opens a page with nothing in the cache, inside a native client that costs it no time. */
async function openPage(
  journey: Journey,
  widgetType: string,
  prepare: (page: Page) => Promise<unknown>,
): Promise<void> {
  journey.preparePage = async (page) => {
    await page.addInitScript((config) => {
      // A widget would wait a whole second for a storage that doesn't answer.
      const sendPokerCommand = (url: string) => {
        const key = /^poker:\/\/storage-get\/\?key=(.*)/.exec(url)?.[1];
        if (key) setTimeout(() => window.pokerWidgets?.send("storage-item", { key, value: "" }));
      };
      Object.assign(window, { PokerInterface: { sendPokerCommand, getConfig: () => config } });
    }, journey.config);
    await prepare(page);
  };
  await journey.openWidget({ widgetType, frame: "phone", hasClient: false });
}

/** Gives the times at which the selectors match; to ask the page itself would cost it a tenth of a second. */
async function timeStart(journey: Journey, widgetType: string, selectors: string[]): Promise<number[]> {
  let messages: Promise<ConsoleMessage>[] = [];
  await openPage(journey, widgetType, async (page) => {
    const session = await page.context().newCDPSession(page);
    await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
    await page.addInitScript(noteFirst, selectors);
    messages = selectors.map((selector) =>
      page.waitForEvent("console", (message) => message.text().startsWith(`first ${selector} `)),
    );
  });
  const times = (await Promise.all(messages)).map((message) => Number(message.text().split(" ").pop()));
  await journey.closePage();
  return times;
}

async function buildBarePage(): Promise<string> {
  const folder = "node_modules/.cache/page-bare";
  await build({
    root: "tests/bench/bare",
    base: "./",
    logLevel: "warn",
    configFile: false,
    build: { outDir: `../../../${folder}`, emptyOutDir: true },
  });
  return folder;
}

const median = (times: number[]) => [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)]!;

const print = (name: string, value: string) => console.log(`${name.padEnd(44)}${value}`);

test.each(timedWidgets)(
  "time to the first content of $widgetType",
  async ({ widgetType, limit, ...selectors }) => {
    // The limit holds for an ordinary browser. The tests' lean one spares both pages the same, which raises the ratio.
    const browser = await chromium.launch({ ...launchOptions(), args: [] });
    const barePage = new Journey(await buildBarePage(), browser);
    const widgetPage = new Journey(buildPage("qt"), browser);
    await Promise.all([barePage.start(), widgetPage.start()]);

    // In turns, because a machine's speed changes from minute to minute.
    const runs: number[][] = [];
    for (let run = 0; run < RUNS; run++) {
      runs.push([
        ...(await timeStart(barePage, widgetType, [bareContent])),
        ...(await timeStart(widgetPage, widgetType, [shellContent, selectors.content, selectors.usable])),
      ]);
    }
    await Promise.all([barePage.stop(), widgetPage.stop()]);
    await browser.close();

    const [bare, shell, widget, usable] = runs[0]!.map((_, step) => median(runs.map((run) => run[step]!)));
    const compare = (time = 0) => `${time.toFixed(0)} ms, ${(time / bare!).toFixed(2)} times that`;
    print("A bare page", `${bare!.toFixed(0)} ms`);
    print("First content of the shell", compare(shell));
    print(`First content of the ${widgetType} widget`, compare(widget));
    print("Filled with the player's data", compare(usable));
    if (limit) expect(widget! / bare!).toBeLessThanOrEqual(limit);
  },
);

test("memory after a widget was opened and closed many times", async () => {
  const journey = new Journey(buildPage("site"));
  await journey.start();
  const { before, after } = await measureOpenings(journey, "change-phone", OPENINGS);
  await journey.stop();
  console.log(`Memory before and after ${OPENINGS} openings:`, before, after);
  expect(after.things).toEqual(before.things);
});
