/*
 * Checks what a slow double click does when the first click has already changed the page. Forms
 * must ignore the second click, while sorting, calendar arrows and quick bets must count it. The
 * shared helper clicks, waits for the visible answer and then clicks again at the same spot; the
 * tests count sent codes or read the resulting state.
 */
import type { Locator } from "playwright";
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();
/**
 * Exact, because a name would otherwise also match longer ones that contain it.
 */
const button = (name: string) => journey.page.getByRole("button", { name, exact: true });

/** As slowly as many people do: by the second click the first one's answer is there. */
async function doubleClick(target: Locator, answered: () => Promise<unknown>) {
  await target.click();
  await answered();
  // The mouse has not moved, so this hits whatever is under it by now; clicking the target again
  // would look the button up anew. The count of 2 makes the browser treat it as the second half of
  // a double click.
  await journey.page.mouse.down({ clickCount: 2 });
  await journey.page.mouse.up({ clickCount: 2 });
  await journey.settle();
}

test("the second click neither sends again what was refused, nor presses what has come under it", async () => {
  await journey.open({ widgetType: "cashier", setUp: "Transfer with a code" });
  await journey.fill("Amount", "12.5");
  await doubleClick(button("Send money"), () => journey.shows("Please enter your two-factor code."));
  // Both the refused transfer and the second click are over by now, and one code has gone out in
  // all.
  expect(journey.api.operator.sentCodes).toHaveLength(1);
});

test("what has come up keeps the focus, so that a code can be typed at once", async () => {
  await journey.open({ widgetType: "forgot-password", setUp: "By phone" });
  await journey.page.getByLabel("Country").selectOption("United Kingdom");
  await journey.fill("Phone number", "07700900123");
  const code = journey.page.getByLabel("Code from");
  await doubleClick(button("Send"), () => code.waitFor());
  // Typed without clicking the field: the digits arrive only if the second click did not take the
  // focus away.
  await journey.page.keyboard.type("573");
  expect(await code.inputValue()).toBe("573");

  await doubleClick(button("Start over"), () => button("Send").waitFor());
  expect(journey.api.operator.sentCodes).toHaveLength(1);
});

test("a column's head and the arrows of a calendar take both", async () => {
  await journey.open({ widgetType: "cashier", setUp: "History" });
  // Reads the latest call only. The first click on the head sorts by "value", the second turns it
  // to "-value".
  const sorting = () => journey.api.callsOf("GET v2/money/transactions").at(-1)?.query.sort;
  const isSorted = () => expect.poll(sorting).toBe("value");
  await doubleClick(journey.page.getByRole("columnheader", { name: "Amount" }), isSorted);
  await expect.poll(sorting).toBe("-value");

  await journey.page.getByLabel("From", { exact: true }).click();
  const calendar = journey.page.getByRole("dialog");
  const month = async () => Number(await calendar.getByLabel("Month").inputValue());
  const first = await month();
  // Months count from 0, and adding 12 keeps the result from going below it: one step back from
  // January is (0 + 12 - 1) % 12 = 11, December.
  const turned = (months: number) => expect.poll(month).toBe((first + 12 - months) % 12);
  await doubleClick(calendar.getByRole("button", { name: "Back" }), () => turned(1));
  await turned(2);
});

test("each quick bet on the slip of the sportsbook counts", async () => {
  await journey.openWidget({ widgetType: "casino-game", setUp: "Sportsbook" });
  // Three clicks of 5 each must make 15, though the browser counts them as one triple click.
  await button("+5").click({ clickCount: 3 });
  await journey.shows("Stake: 15");
});
