/*
 * Builds the component gallery once, serves it locally and lets axe look for serious barriers in
 * each group, in both looks and with its popups open. The order in setup is fixed: the preview
 * serves what the build has written, and the pages need the preview's address. Each test opens a
 * page of its own in the shared browser and gathers all faults before it judges them.
 */
import { readdirSync } from "node:fs";
import axe from "axe-core";
import { type Browser, chromium, type Page } from "playwright";
import { build, type PreviewServer, preview } from "vite";
import { afterAll, beforeAll, expect, test } from "vitest";
import { launchOptions } from "../../scripts/chromium.js";
import pageConfig from "../../vite.config";
import { PATIENCE } from "../patience";

const GALLERY = "playground/gallery";
/**
 * Taken from the folder, so a new group file is checked without being listed here.
 */
const groups = readdirSync(`${GALLERY}/groups`).map((file) => file.replace(".tsx", ""));

/** The light theme is seen on a tablet, where tables are tables and not lists. */
const looks = [
  { theme: "black", device: "phone", viewport: { width: 390, height: 780 } },
  { theme: "blue_white", device: "tablet", viewport: { width: 834, height: 1112 } },
];

const OPENERS = "[role=combobox]:not([aria-disabled=true]), .date-picker-input[type=text]:not(:disabled)";

let server: PreviewServer;
let browser: Browser;

beforeAll(async () => {
  // Build and preview share this object, so that the preview serves the folder just built. The
  // config file is switched off because its contents are already spread in, with the plugins
  // emptied. Port 0 asks for any free port, so the address is read from the server later.
  const config = {
    ...pageConfig,
    configFile: false as const,
    logLevel: "error" as const,
    plugins: [],
    build: { outDir: "node_modules/.cache/gallery", rolldownOptions: { input: `${GALLERY}/index.html` } },
    preview: { port: 0, host: "127.0.0.1" },
  };
  await build(config);
  server = await preview(config);
  browser = await chromium.launch(launchOptions());
});

afterAll(async () => {
  // If setup failed half way, one or both may not exist; the question marks keep that first error
  // from being joined by a second.
  await browser?.close();
  await server?.close();
});

function findFaults(page: Page, within: string): Promise<string[]> {
  return page.evaluate(async (within) => {
    // This function runs inside the page, where the import is out of reach. The axe script must
    // have been evaluated there beforehand to leave its global.
    const { violations } = await (window as unknown as { axe: typeof axe }).axe.run(within, {
      resultTypes: ["violations"],
    });
    return violations
      .filter(({ impact }) => impact === "critical" || impact === "serious")
      .flatMap(({ id, nodes }) =>
        nodes.map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`),
      );
  }, within);
}

// Each group is paired with each look, so ten groups would make twenty tests.
test.each(looks.flatMap((look) => groups.map((group) => ({ group, ...look }))))(
  "$group can be read and heard in the theme $theme, with lists and calendars open too",
  async ({ viewport, ...choices }) => {
    const page = await browser.newPage({ viewport, reducedMotion: "reduce" });
    page.setDefaultTimeout(PATIENCE);
    // Group, theme and device all travel in the address; the viewport is split off above because
    // the browser needs it, not the page.
    const query = new URLSearchParams({ ...choices, page: "components" });
    await page.goto(`${server.resolvedUrls!.local[0]}${GALLERY}/?${query}`);
    await page.waitForSelector("body[data-drawn]");
    await page.evaluate(axe.source);
    // The first look is at the closed state; the loop then adds what each popup brings.
    const faults = await findFaults(page, ".groups");

    const popup = page.locator(".portals > *");
    for (const opener of await page.locator(OPENERS).all()) {
      await opener.click();
      await popup.locator("[role=listbox], [role=dialog]").first().waitFor();
      // The opener is checked along with its popup, as its expanded state exists only now.
      faults.push(...(await findFaults(page, ".portals, [aria-expanded=true]")));
      // A click in the corner closes the popup. It must be gone before the next opener, or the
      // wait there could be met by the old one.
      await page.mouse.click(1, 1);
      await popup.waitFor({ state: "detached" });
    }

    // Closed before the verdict, so a failing group leaves no page open. The set then merges
    // faults that several scans met.
    await page.close();
    expect([...new Set(faults)]).toEqual([]);
  },
);

test("the whole gallery opens at its top", async () => {
  const page = await browser.newPage({ viewport: { width: 1200, height: 800 } });
  page.setDefaultTimeout(PATIENCE);
  await page.goto(`${server.resolvedUrls!.local[0]}${GALLERY}/?page=components`);
  await page.waitForSelector("body[data-drawn]");
  expect(await page.locator(".groups").evaluate(({ scrollTop }) => scrollTop)).toBe(0);
  await page.close();
});
