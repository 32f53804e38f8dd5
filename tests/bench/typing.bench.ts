/*
 * Types a sentence into one field of a 30-field form on a slowed processor and prints the median
 * time for a key. The timing runs inside the page, so the traffic between test and browser is not
 * part of it.
 */
import { expect, test } from "vitest";
import { buildPage } from "../journeys/support/buildPage";
import { Journey } from "../journeys/support/journey";

/** Cheap phones have a sixth of this processor's speed. */
const SLOWDOWN = 6;

/** The milliseconds from each key until the form has been drawn again, the shortest first. */
async function timeKeys(input: HTMLInputElement) {
  const times: number[] = [];
  for (const letter of "a player who types a rather long answer") {
    // Each key starts from a fresh frame, so the work of the key before does not run into its
    // time.
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    input.value += letter;
    input.dispatchEvent(new InputEvent("input", { bubbles: true }));
    // The timer's task runs after the microtasks that the event has queued, so updates put off to
    // those are counted as well.
    await new Promise((resolve) => setTimeout(resolve));
    times.push(performance.now() - start);
  }
  return times.sort((a, b) => a - b);
}

test("typing into a form of 30 fields", async () => {
  const journey = new Journey(buildPage("qt"));
  await journey.start();
  try {
    await journey.open({ widgetType: "registration-form", setUp: "Thirty fields", frame: "phone" });
    const { page } = journey;
    const session = await page.context().newCDPSession(page);
    await session.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
    const input = page.getByLabel("Question 1", { exact: true });
    const times = await input.evaluate(timeKeys);
    // The sentence has 39 characters, and 39 >> 1 is 19: the twentieth of the sorted times.
    console.log(`Milliseconds for a key, in the middle: ${Math.round(times[times.length >> 1]!)}`);
    expect(await input.inputValue()).toHaveLength(times.length);
  } finally {
    await journey.stop();
  }
});
