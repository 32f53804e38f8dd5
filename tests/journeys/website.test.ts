import { expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { closeWidget, configure, renderWidget, type Website } from "./support/website";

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

test("a page keeps its own letters and colours, and the widget's follow the room that it has", async () => {
  await journey.openWidget({ widgetType: "change-phone", hasClient: false });
  const { page, config } = journey;
  await page.addStyleTag({
    content: `:root { font-size: 62.5%; --text: maroon; --unit: 3px }
      h1 { width: 20rem; font-size: 2.4rem; color: var(--text); border: var(--unit) solid }`,
  });
  await page.evaluate(() => {
    document.getElementById("rootUI")!.outerHTML = "<h1>Our page</h1>";
  });
  const measureSite = () =>
    page.locator("h1").evaluate((title) => {
      const { width, height } = title.getBoundingClientRect();
      return {
        width,
        height,
        color: getComputedStyle(title).color,
        rootStyle: document.documentElement.style.cssText,
      };
    });
  const before = await measureSite();
  expect(before).toMatchObject({ width: 206, color: "rgb(128, 0, 0)" });

  await page.evaluate(configure, config);
  await page.evaluate(renderWidget, "change-phone");
  const field = page.getByLabel("New number");
  const letters = () => field.evaluate((input) => getComputedStyle(input).fontSize);
  await field.waitFor();
  expect(await measureSite()).toEqual(before);
  await expect.poll(letters).toBe("20px");
  await page.locator("#place").evaluate((place) => place.style.setProperty("width", "320px"));
  await expect.poll(letters).toBe("16px");

  await page.evaluate(closeWidget);
  expect(await measureSite()).toEqual(before);
});

test("a link doesn't continue its writer's registration", async () => {
  await journey.openWidget({ widgetType: "registration-form", hasClient: false });
  const settings = [
    "login]=halfway_hanna",
    "password]=river-card-9",
    "identityProvider]=google",
    "accessToken]=known",
    'defaultValues]={"email":"eve@example.com"}',
    "referralCode]=MIRA",
  ];
  await journey.page.goto(
    journey.page.url() + settings.map((setting) => `&widget-registration-form[${setting}`).join(""),
  );
  await journey.page.evaluate(configure, journey.config);
  await journey.waitUntilUsable();
  expect(await journey.page.getByLabel("Referral code").inputValue()).toBe("MIRA");
  expect(await journey.page.locator('input[type="email"]').inputValue()).toBe("");
  expect(journey.api.callsOf("v2/*").map(({ path }) => path)).toEqual(["v2/registration"]);
});

test("a link doesn't choose who gets the player's money; the website may", async () => {
  for (const [config, recipient] of [
    [{}, ""],
    [{ "widget-cashier": { transferNick: "ines_allin" } }, "ines_allin"],
  ] as const) {
    await journey.openWidget({ widgetType: "cashier", hasClient: false });
    await journey.page.goto(
      `${journey.page.url()}&widget-cashier[defaultPage]=transfer&widget-cashier[transferNick]=eve`,
    );
    await journey.page.evaluate(configure, { ...journey.config, ...config });
    await journey.waitUntilUsable();
    await expect.poll(() => journey.page.getByLabel("Nickname").inputValue()).toBe(recipient);
  }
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
