import { expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { imitate, neverOpensDatabases } from "./support/phones";

const journey = useJourney();

async function readLabel() {
  const { deviceLabel } = await journey.page.evaluate(() => window.describeDevice!());
  return Object.fromEntries(deviceLabel.split(";").map((pair) => pair.split("=")));
}

test("the label tells system and browser, and the service that the host names is asked once a session", async () => {
  const config = { fpToken: "key", fpRegion: "eu" };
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
