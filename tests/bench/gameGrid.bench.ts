import { rm } from "node:fs/promises";
import { expect, test } from "vitest";
import { buildSkinnedPage } from "../journeys/support/buildPages";
import { Journey } from "../journeys/support/journey";

const SLOWDOWN = 6;

/** Milliseconds from each step to the frame after it: a scroll by a number of pixels, or a text for the search. */
async function timeSteps(steps: (number | string)[]): Promise<number[]> {
  const field = document.querySelector<HTMLInputElement>(".SearchPanel input")!;
  const times: number[] = [];
  for (const step of steps) {
    const start = performance.now();
    if (typeof step === "number") document.querySelector(".casino-games-scroll-panel")!.scrollBy(0, step);
    else Object.assign(field, { value: step }).dispatchEvent(new Event("input", { bubbles: true }));
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    times.push(performance.now() - start);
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
