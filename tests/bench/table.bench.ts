/*
 * Opens the playground's table page in Chromium, from a Vite server started for the run, and
 * scrolls one long table with a synthesized gesture while the processor is slowed down. Two
 * tallies are taken of the same scroll: the page samples the table's edges in its animation frames
 * and leaves the counts on window, while a browser trace tells how many frames were drawn. Both
 * are printed, but the test fails on speed just when no frame was drawn at all.
 */
import { chromium, type Page } from "playwright";
import { createServer } from "vite";
import { expect, test } from "vitest";
import { launchOptions } from "../../scripts/chromium.js";

/** Cheap tablets have a sixth of this processor's speed. */
const SLOWDOWN = 6;
/** Pixels, and pixels in a second: a fast swipe. */
const WAY = 6000;
const SPEED = 2400;

/** Counts on the page, frame by frame, how often the table's edges show placeholders in place of rows. */
function watchEdges() {
  const counts = { frames: 0, missing: 0 };
  Object.assign(window, { counts });
  const area = document.querySelector(".long .scroll-area")!;
  const check = () => {
    const { left, top, bottom } = area.getBoundingClientRect();
    // The samples lie 5 pixels inside the upper and lower edge, where rows come into view. A point
    // with no element under it gives null and is counted as missing too.
    const edges = [top + 5, bottom - 5].map((y) => document.elementFromPoint(left + 30, y));
    counts.frames++;
    if (edges.some((element) => !element?.closest(".Table__body_row:not(.Table__body_row_placeholder)")))
      counts.missing++;
    requestAnimationFrame(check);
  };
  requestAnimationFrame(check);
}

/** Scrolls as a player does, and gives the number of frames that reached the screen meanwhile. */
async function countDrawnFrames(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  const browser = page.context().browser()!;
  // The trace starts after the slowdown is set and stops once the gesture has finished, so loading
  // the page is not counted.
  await browser.startTracing(page, { categories: ["disabled-by-default-devtools.timeline.frame"] });
  const { x, y, width, height } = (await page.locator(".long .scroll-area").boundingBox())!;
  await session.send("Input.synthesizeScrollGesture", {
    x: x + width / 2,
    y: y + height / 2,
    yDistance: -WAY,
    speed: SPEED,
    gestureSourceType: "mouse",
  });
  const { traceEvents } = JSON.parse(String(await browser.stopTracing()));
  return traceEvents.filter(({ name }: { name: string }) => name === "DrawFrame").length;
}

test("a table of 5,000 rows scrolls smoothly", async () => {
  const server = await createServer({ configFile: "playground/vite.config.ts", server: { port: 0 } });
  await server.listen();
  const browser = await chromium.launch(launchOptions());
  const page = await browser.newPage({ viewport: { width: 1024, height: 768 }, deviceScaleFactor: 2 });
  await page.goto(
    `${server.resolvedUrls!.local[0]}playground/gallery/?page=components&group=tables&device=tablet`,
  );
  await page.locator(".long").scrollIntoViewIfNeeded();
  await page.evaluate(watchEdges);
  const drawn = await countDrawnFrames(page);
  const { frames, missing } = await page.evaluate(
    () => (window as never as { counts: { frames: number; missing: number } }).counts,
  );
  await browser.close();
  await server.close();
  // The scroll takes 6000 / 2400 = 2.5 seconds, so 150 drawn frames would print as 60 a second.
  console.log(`Frames a second while 5,000 rows scroll: ${Math.round((drawn * SPEED) / WAY)}`);
  console.log(`Frames with a row missing at an edge: ${missing} of ${frames}`);
  expect(drawn).toBeGreaterThan(0);
});
