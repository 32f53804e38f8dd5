import type { Locator } from "playwright";
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();
const button = (name: string) => journey.page.getByRole("button", { name, exact: true });

/** As slowly as many people do: by the second click the first one's answer is there. */
async function doubleClick(target: Locator, answered: () => Promise<unknown>) {
  await target.click();
  await answered();
  await journey.page.mouse.down({ clickCount: 2 });
  await journey.page.mouse.up({ clickCount: 2 });
  await journey.settle();
}

test("the second click neither sends again what was refused, nor presses what has come under it", async () => {
  await journey.open({ widgetType: "cashier", setUp: "Transfer with a code" });
  await journey.fill("Amount", "12.5");
  await doubleClick(button("Send money"), () => journey.shows("Please enter your two-factor code."));
  expect(journey.api.operator.sentCodes).toHaveLength(1);
});

test("a column's head takes both: it sorts the other way round", async () => {
  await journey.open({ widgetType: "cashier", setUp: "History" });
  const sorting = () => journey.api.callsOf("GET v2/money/transactions").at(-1)?.query.sort;
  const isSorted = () => expect.poll(sorting).toBe("value");
  await doubleClick(journey.page.getByRole("columnheader", { name: "Amount" }), isSorted);
  await expect.poll(sorting).toBe("-value");
});
