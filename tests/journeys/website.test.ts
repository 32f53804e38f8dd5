import { expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { configure, type Website } from "./support/website";

const journey = useJourney("site");

test("an ordinary page shows a widget where it wants, hears of its end, and takes it away", async () => {
  await journey.openWidget({ widgetType: "change-phone", hasClient: false });
  const { page, config } = journey;
  await page.evaluate((config) => {
    const { pokerWidgets } = window as unknown as Website;
    const place = document.body.appendChild(document.createElement("section"));
    pokerWidgets.on("on-ready", () => pokerWidgets.render("change-phone", place));
    pokerWidgets.on("on-close", (body) => {
      document.title = JSON.stringify(body);
      pokerWidgets.unmount();
    });
    pokerWidgets.setConfig(config);
  }, config);
  await page.locator("section").getByLabel("New number").waitFor();

  await journey.send("close", { widgetType: "change-phone" });
  await page.waitForFunction(() => document.title.startsWith("{"));
  expect(JSON.parse(await page.title())).toEqual({ widgetType: "change-phone" });
  expect(await page.locator("section").innerHTML()).toBe("");
});

test("a link doesn't continue its writer's registration", async () => {
  await journey.openWidget({ widgetType: "registration-form", hasClient: false });
  const settings = [
    "login]=halfway_hanna",
    "password]=river-card-9",
    "identityProvider]=google",
    "accessToken]=known",
    "referralCode]=MIRA",
  ];
  await journey.page.goto(
    journey.page.url() + settings.map((setting) => `&widget-registration-form[${setting}`).join(""),
  );
  await journey.page.evaluate(configure, journey.config);
  await journey.waitUntilUsable();
  expect(await journey.page.getByLabel("Referral code").inputValue()).toBe("MIRA");
  expect(journey.api.callsOf("v2/*").map(({ path }) => path)).toEqual(["v2/registration"]);
});

test("a link doesn't put a guest into its writer's account", async () => {
  await journey.openWidget({ widgetType: "change-phone", hasClient: false });
  const { page, origin } = journey;
  const { id, token } = journey.api.operator.findPlayer("river_mira")!;
  await page.goto(`${page.url()}&auth=${token}&playerId=${id}`);

  const request = page.waitForRequest(/users\/me/);
  await page.evaluate((webApiUrl) => {
    const { pokerWidgets } = window as unknown as Website;
    pokerWidgets.on("on-ready", () => pokerWidgets.send("update-user-details"));
    pokerWidgets.setConfig({ webApiUrl });
  }, `${origin}/api`);
  expect(new URL((await request).url()).searchParams.get("auth")).toBe("");
});
