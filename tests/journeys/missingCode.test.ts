import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();

test("a view that can't be fetched covers a ready widget, and comes with a refresh that loses nothing", async () => {
  await journey.openWidget({ widgetType: "change-phone", frame: "desktop" });
  const { page } = journey;
  const number = page.getByLabel("New number");
  await number.fill("+447700900555");
  const typed = await number.inputValue();

  await page.route("**/assets/**", (route) => route.abort());
  await page.keyboard.press("Control+Alt+PageUp");
  await page.getByText("CSS test").click();
  await page.getByText("Close", { exact: true }).dispatchEvent("click");
  const refresh = page.getByRole("button", { name: "Refresh" });
  await refresh.waitFor();

  await page.unroute("**/assets/**");
  const fetched = page.waitForResponse(/CSSTestContainer.*\.js/);
  await refresh.click();
  await fetched;
  await refresh.waitFor({ state: "detached" });
  expect(await number.inputValue()).toBe(typed);
});

test("a component that never comes keeps back no answer, and the first screen for a few seconds only", async () => {
  const withhold = (name: string) => {
    journey.preparePage = (page) => page.route(`**/assets/${name}-*.js`, () => {});
  };
  withhold("SearchPanel");
  await journey.openWidget({ widgetType: "promo-list", frame: "phone" });
  const card = ".WidgetPromoListItemContainer";
  await journey.waitUntilUsable(`.awaits-first-screen ${card}`);
  await journey.waitUntilUsable(`.poker-widget:not(.awaits-first-screen) ${card}`);

  withhold("Video");
  await journey.open({ widgetType: "cashier", setUp: "Deposit", frame: "phone" });
  await journey.tap("One tap");
  await journey.page.locator(".method-amount input").fill("10");
  await journey.tap("Deposit now");
  await journey.waitForCommand(/made-deposit/);
});
