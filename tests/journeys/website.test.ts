import { expect, test } from "vitest";
import { buildPage } from "./support/buildPage";
import { useJourney } from "./support/journey";

const journey = useJourney(buildPage("site"));

interface Website {
  pokerWidgets: {
    setConfig(config: object): void;
    on(message: string, listener: (body: object) => void): void;
    render(widgetType: string, element: Element): void;
    unmount(): void;
  };
}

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
