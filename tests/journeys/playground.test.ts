/*
 * Checks the playground that the other journeys run on: who may make a setting, several widgets on
 * a page, and what happens to calls and windows that lead outside. Each test opens a widget
 * through the shared journey and then looks at the page or at the log of calls.
 */
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();
const widgetType = "change-phone";

test("a skin makes the setting that a host may not", async () => {
  const settings = { "widget-change-phone": { useCountySelector: false } };
  const countCountryLists = async (opening: object) => {
    await journey.openWidget({ widgetType, frame: "phone", ...opening });
    await journey.waitUntilUsable();
    // count() doesn't wait, so an unsettled page could give 0 for the wrong reason.
    await journey.settle();
    return journey.page.getByLabel("Country").count();
  };
  // The same setting is ignored from the host (1 list stays) and obeyed from the skin (0 lists).
  expect(await countCountryLists({ config: settings })).toBe(1);
  expect(await countCountryLists({ skin: settings })).toBe(0);
});

test("a set-up can put a second widget on the page", async () => {
  await journey.openWidget({ widgetType, frame: "phone", entries: [{ widgetKey: "" }] });
  const fields = journey.page.getByLabel("New number");
  await expect.poll(() => fields.count()).toBe(2);
  await fields.first().tap();
  await fields.last().tap();
});

test("addresses on the internet lead to another origin, whose calls are logged and meet faults", async () => {
  const operator = { customOptions: { termsUseUrl: "{outside}/pages/rules" } };
  await journey.openWidget({ widgetType, operator });
  const { page, api, origin } = journey;
  const { data } = await (await fetch(`${origin}/api/lobby/options`)).json();
  const { termsUseUrl } = data.attributes.customOptions;
  expect(new URL(termsUseUrl).origin).not.toBe(origin);
  expect(await (await fetch(termsUseUrl)).text()).toContain("<h1>rules</h1>");

  const opened = page.waitForEvent("popup");
  // void keeps the window that open returns out of evaluate's result.
  await page.evaluate(() => void open("https://share.example/post?text=hello"));
  await (await opened).getByText("outside/share.example/post").waitFor();

  api.faults.add({ call: "outside/pay.example/*", failure: "http-error" });
  await expect(page.addScriptTag({ url: "https://pay.example/v1/pay.js" })).rejects.toThrow();
  // In order of calling: the shared page was answered, while the script that met the fault is
  // logged with status 0.
  expect(api.callsOf("outside/*.example/*")).toMatchObject([
    { query: { text: "hello" }, status: 200 },
    { path: "outside/pay.example/v1/pay.js", status: 0 },
  ]);
});

test("a payment page that takes the web view over finds no client there", async () => {
  await journey.open({ widgetType });
  const { page } = journey;
  const opened = page.waitForEvent("popup");
  await page.evaluate(() => void open("https://pay.example/"));
  const stranger = await opened;
  await stranger.waitForURL(/pay\.example/);
  await stranger.evaluate(() => {
    // The popup sends the page that opened it to its own address, which takes the widget's page
    // away.
    window.opener.location = location.href;
  });
  await page.waitForURL(stranger.url());
  expect(await page.evaluate(() => typeof window.PokerInterface)).toBe("undefined");
});
