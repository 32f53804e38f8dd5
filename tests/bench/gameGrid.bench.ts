import { rm } from "node:fs/promises";
import { expect, test } from "vitest";
import { buildSkinnedPage } from "../journeys/support/buildPages";
import { Journey } from "../journeys/support/journey";

const SLOWDOWN = 6;

/**
 * The milliseconds of the longest frame that each step causes: a scroll by a number of pixels, or a text for
 * the search, whose tiles and pictures take some frames to come.
 */
async function timeSteps(steps: (number | string)[]): Promise<number[]> {
  const field = document.querySelector<HTMLInputElement>(".SearchPanel input")!;
  const times: number[] = [];
  for (const step of steps) {
    let start = performance.now();
    let longest = 0;
    if (typeof step === "number") document.querySelector(".casino-games-scroll-panel")!.scrollBy(0, step);
    else Object.assign(field, { value: step }).dispatchEvent(new Event("input", { bubbles: true }));
    for (let frames = typeof step === "number" ? 1 : 20; frames > 0; frames--) {
      await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
      longest = Math.max(longest, performance.now() - start);
      start = performance.now();
    }
    times.push(longest);
  }
  return times;
}

function sumUp(times: number[]) {
  const sorted = times.map(Math.round).sort((one, other) => one - other);
  return { "median ms": sorted[sorted.length >> 1], "slowest ms": sorted.pop() };
}

test("a grid of 2,000 games on a slow phone", async () => {
  // Only a skin can switch the search on.
  const folder = await buildSkinnedPage("qt");
  const journey = new Journey(folder);
  await journey.start();
  try {
    await journey.openWidget({ widgetType: "casino-game-list", setUp: "2,000 games", frame: "phone" });
    const { page } = journey;
    await journey.waitUntilUsable();
    await journey.waitUntilUsable(".SearchPanel input");
    await journey.settle();
    const pictures = await page.evaluate(
      () => performance.getEntriesByType("resource").filter(({ name }) => name.includes("/pictures/")).length,
    );
    // Providers serve bitmaps. The stand-in's drawings are laid out and painted like pages, which would be timed too.
    const bitmap = await page.locator(".tile-picture").first().screenshot({ type: "jpeg" });
    await page.route("**/pictures/**", (route) => route.fulfill({ body: bitmap, contentType: "image/jpeg" }));
    const session = await page.context().newCDPSession(page);
    await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
    const time = async (steps: (number | string)[]) => sumUp(await page.evaluate(timeSteps, steps));
    console.log(`${pictures} pictures fetched at first`);
    console.table({
      scrolling: await time(Array(120).fill(30)),
      typing: await time(["r", "ro", "rou", "roul"]),
      erasing: await time(["rou", "ro", "r", ""]),
    });
    expect(pictures).toBeLessThan(20);
  } finally {
    await journey.stop();
    await rm(folder, { recursive: true });
  }
});
