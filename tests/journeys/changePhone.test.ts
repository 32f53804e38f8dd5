import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();
const oldNumber = "+447700900123";
const newNumber = "+447700900555";

test("a player moves to a new phone number with the codes of both numbers", async () => {
  await journey.openWidget({ widgetType: "change-phone", frame: "phone" });
  const { page } = journey;
  await page.getByLabel("Country").selectOption("United Kingdom");
  await page.getByLabel("New number").fill(newNumber);
  await page.getByRole("button", { name: "Send codes" }).click();

  await page.getByLabel("Code sent to your new number").fill("000000");
  await page.getByLabel("Code sent to your current number").fill(journey.sentCode(oldNumber));
  await page.getByRole("button", { name: "Confirm" }).click();
  await page.getByText("This code is not valid.").waitFor();

  await page.getByLabel("Code sent to your new number").fill(journey.sentCode(newNumber));
  await page.getByRole("button", { name: "Confirm" }).click();
  const { data } = await journey.waitForCommand(/on-phone-number-changed/);
  expect(data.phoneNumber?.replace(/[^\d+]/g, "")).toBe(newNumber);
  expect(journey.api.operator.findPlayer("river_mira")?.details.phoneNumber).toBe(newNumber);
});
