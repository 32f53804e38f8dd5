import { gzipSync } from "node:zlib";
import { type Browser, type ConsoleMessage, chromium, type Page } from "playwright";
import { build, preview } from "vite";
import { expect, test } from "vitest";
import { findChromium } from "../../scripts/chromium.js";
import { buildPage } from "../journeys/support/buildPage";
import { Journey } from "../journeys/support/journey";

/** Cheap phones have a sixth of this processor's speed. */
const SLOWDOWN = 6;
const RUNS = 9;
const OPENINGS = 50;
const CACHE = "node_modules/.cache/bench";

const widget = ".poker-widget-change-phone .field-block";
const spinner = ".poker-widget-page";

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

/** Gives the times at which the selectors match; to ask the page itself would cost it a tenth of a second. */
async function prepare(page: Page, ...selectors: string[]): Promise<Promise<number>[]> {
  const session = await page.context().newCDPSession(page);
  await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  await page.addInitScript(noteFirst, selectors);
  return selectors.map(async (selector) => {
    const isMeant = (message: ConsoleMessage) => message.text().startsWith(`first ${selector} `);
    const message = await page.waitForEvent("console", isMeant);
    return Number(message.text().split(" ").pop());
  });
}

/** A native client that costs the page no time. */
const addSilentClient = (page: Page, config: object) =>
  page.addInitScript((config) => {
    Object.assign(window, { PokerInterface: { sendPokerCommand() {}, getConfig: () => config } });
  }, config);

const median = (times: number[]) => [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)]!;

async function timeBarePage(): Promise<number> {
  const outDir = `../../../${CACHE}/bare`;
  await build({
    root: "tests/bench/bare",
    base: "./",
    logLevel: "warn",
    configFile: false,
    build: { outDir, emptyOutDir: true },
  });
  const server = await preview({
    configFile: false,
    logLevel: "warn",
    build: { outDir: `${CACHE}/bare` },
    preview: { port: 0 },
  });
  const browser: Browser = await chromium.launch({ executablePath: findChromium() });
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const page = await browser.newPage();
    const [time] = await prepare(page, ".content");
    await page.goto(server.resolvedUrls!.local[0]!);
    times.push(await time!);
    await page.close();
  }
  await browser.close();
  await server.close();
  return median(times);
}

test("time to the first content, and the weight of what it takes", async () => {
  const bare = await timeBarePage();
  const journey = new Journey(buildPage("qt"));
  await journey.start();
  const open = () => journey.openWidget({ widgetType: "change-phone", frame: "phone", hasClient: false });

  const weights = new Map<string, number>();
  journey.preparePage = async (page) => {
    await addSilentClient(page, journey.config);
    page.on("response", async (response) => {
      const file = new URL(response.url()).pathname.split("/").pop()!;
      if (/\.(js|css)$/.test(file)) weights.set(file, gzipSync(await response.body()).length / 1024);
    });
  };
  await open();
  await journey.page.locator(widget).first().waitFor();

  const spinnerTimes: number[] = [];
  const widgetTimes: number[] = [];
  let seen: Promise<number>[] = [];
  journey.preparePage = async (page) => {
    await addSilentClient(page, journey.config);
    seen = await prepare(page, spinner, widget);
  };
  for (let run = 0; run < RUNS; run++) {
    await open();
    spinnerTimes.push(await seen[0]!);
    widgetTimes.push(await seen[1]!);
  }
  await journey.stop();

  const line = (name: string, value: string) => console.log(`${name.padEnd(44)}${value}`);
  const kilobytes = (files: [string, number][]) => files.reduce((sum, [, size]) => sum + size, 0).toFixed(1);
  const files = [...weights].sort((a, b) => b[1] - a[1]);
  const core = files.filter(([file]) => /^(index|shell)-/.test(file) && file.endsWith(".js"));
  line("A bare page", `${bare.toFixed(0)} ms`);
  line(
    "First content of the shell",
    `${median(spinnerTimes).toFixed(0)} ms, ${(median(spinnerTimes) / bare).toFixed(2)} times that`,
  );
  line(
    "First content of the change-phone widget",
    `${median(widgetTimes).toFixed(0)} ms, ${(median(widgetTimes) / bare).toFixed(2)} times that`,
  );
  line("Entry and core module, compressed", `${kilobytes(core)} KB`);
  line("Page and widget, compressed", `${kilobytes(files)} KB`);
  for (const [file, size] of files) line(`  ${file}`, `${size.toFixed(1)} KB`);
  expect(files.length).toBeGreaterThan(0);
});

test("memory after a widget was opened and closed many times", async () => {
  const journey = new Journey(buildPage("site"));
  await journey.start();
  await journey.openWidget({ widgetType: "change-phone", frame: "phone", hasClient: false });
  const { page, config } = journey;
  const session = await page.context().newCDPSession(page);
  await page.evaluate(async (config) => {
    const { pokerWidgets } = window as never as {
      pokerWidgets: { setConfig(config: object): void; on(type: string, listener: () => void): void };
    };
    const ready = new Promise<void>((resolve) => pokerWidgets.on("on-ready", resolve));
    pokerWidgets.setConfig(config);
    await ready;
  }, config);
  const openAndClose = (times: number) =>
    page.evaluate(async (count) => {
      const { pokerWidgets } = window as never as {
        pokerWidgets: { render(type: string, element: Element): void; unmount(): void };
      };
      const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
      for (let opened = 0; opened < count; opened++) {
        pokerWidgets.render("change-phone", document.getElementById("rootUI")!);
        await pause(60);
        pokerWidgets.unmount();
        await pause(20);
      }
    }, times);
  const measure = async () => {
    await session.send("HeapProfiler.collectGarbage");
    const { usedSize } = await session.send("Runtime.getHeapUsage");
    const { nodes, jsEventListeners } = await session.send("Memory.getDOMCounters");
    return { kilobytes: Math.round(usedSize / 1024), nodes, jsEventListeners };
  };
  await page.waitForTimeout(1000);
  await openAndClose(5);
  const before = await measure();
  await openAndClose(OPENINGS);
  const after = await measure();
  await journey.stop();
  console.log(`Memory before and after ${OPENINGS} openings:`, before, after);
  expect(after.nodes).toBeLessThan(before.nodes * 1.2);
});
