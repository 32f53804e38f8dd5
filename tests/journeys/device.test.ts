/*
 * Checks two things that depend on the browser around the widget: the device label that the page's
 * describeDevice function puts together, and codes for scanning that must keep their colours when
 * pages are darkened. An imitated browser has to be set in preparePage before the journey opens,
 * so that the page meets it from the start.
 */
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { darken, imitate, neverOpensDatabases } from "./support/phones";

const journey = useJourney();

async function readLabel() {
  // The label is one string of pairs, so "os=A;os_ver=13" becomes an object with os "A" and os_ver
  // "13".
  const { deviceLabel } = await journey.page.evaluate(() => window.describeDevice!());
  return Object.fromEntries(deviceLabel.split(";").map((pair) => pair.split("=")));
}

test("the label tells system and browser, and the service that the host names is asked once a session", async () => {
  const config = { fpToken: "key", fpRegion: "eu" };
  // Token and region both return in the device_id, "visitor-key-eu". The next test names no region
  // and gets "us".
  await journey.open({ widgetType: "change-phone", frame: "phone", config });
  const label = await readLabel();
  expect(label).toMatchObject({
    os: "A",
    os_ver: "13",
    browser: "C",
    browser_ver: expect.stringMatching(/^\d+\./),
    device_id: "visitor-key-eu",
    confidence_score: "0.99",
  });

  // The reload discards the page's memory, so an equal label with a single load of the agent means
  // the answer was kept for the session.
  await journey.page.reload();
  await journey.waitUntilUsable();
  expect(await readLabel()).toEqual(label);
  expect(journey.api.callsOf("GET outside/devices.example/agent.js")).toHaveLength(1);
});

test("a browser that never opens its database tells the label all the same", async () => {
  journey.preparePage = imitate(neverOpensDatabases);
  await journey.open({ widgetType: "change-phone", frame: "phone", config: { fpToken: "key" } });
  expect(await readLabel()).toMatchObject({ device_id: "visitor-key-us" });
});

test.each([
  { widgetType: "cashier", setUp: "Deposit", taps: ["Kiosk"], code: "img.image" },
  { widgetType: "tfa-settings", taps: ["Authenticator app", "Continue", "Next"], code: ".qr-code .image" },
])(
  "$widgetType: a code to scan stays as it is in a browser that darkens pages",
  async ({ taps, code, ...opening }) => {
    await journey.open({ ...opening, frame: "phone", theme: "blue_white" });
    const { page } = journey;
    for (const text of taps) await page.getByText(text, { exact: true }).first().click();
    await journey.settle();
    const { x, y, width, height } = (await page.locator(code).boundingBox())!;
    // Its edges let the page's ground through.
    const clip = { x: x + 10, y: y + 10, width: width - 20, height: height - 20 };
    // Taken before the darkening and compared byte by byte, so the slightest change of colour
    // fails.
    const picture = await page.screenshot({ clip });
    await darken(page);
    expect(picture.equals(await page.screenshot({ clip }))).toBe(true);
  },
);
