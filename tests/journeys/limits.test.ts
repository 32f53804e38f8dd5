/*
 * Sets a player's limits on deposits and wagers and their exclusion, and checks what is sent, what
 * is told and what a later visit shows. The test server keeps the limits between two openings of
 * the widget within a test, which is how the next visit is played. An exclusion first asks the
 * host for a confirmation, whose answer each test can replace, so it can be refused, delayed or
 * left open while other limits are saved.
 */
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";

const journey = useJourney();
const widgetType = "responsible-gaming";
const saves = () => journey.api.callsOf("POST users/me/limits/*");
const tap = (text: string) => journey.page.getByText(text, { exact: true }).click();
const isExcluded = () => journey.page.getByRole("checkbox", { name: "Exclude me" }).isChecked();

/**
 * Without an argument the journey's usual player is signed in; null opens the widget for a guest.
 * A second call within a test is the player's next visit.
 */
async function open(player?: null) {
  await journey.openWidget({ widgetType, frame: "phone", player });
  await journey.waitUntilUsable();
  await journey.settle();
}

async function exclude() {
  await journey.rest();
  await tap("Exclude me");
  await journey.page.getByLabel("Period").selectOption("A week");
  await tap("Save");
}

test("a player limits deposits and wagers, excludes themselves, and finds it so the next time", async () => {
  await open();
  await journey.fill("Dollars a week", "10,000");
  await journey.shows("Please enter an amount such as 250.50.");
  expect(await journey.page.getByRole("button", { name: "Save" }).isDisabled()).toBe(true);
  await journey.fill("Dollars a week", "250.50");
  await tap("Save");
  await journey.settle();
  await tap("Wager");
  await journey.settle();
  await journey.page.getByLabel("Dollars").fill("40");
  await journey.page.getByLabel("Period").selectOption("A month");
  await tap("Save");
  await journey.settle();

  await tap("Exclusion");
  // The host says no this time, so this round must send nothing: of the three saves counted below,
  // the exclusion's comes from the second round.
  journey.answers.confirm = () => false;
  await exclude();
  await journey.waitForCommand(/show-confirm.*for one week/);
  await expect.poll(isExcluded).toBe(false);
  await journey.settle();
  journey.answers.confirm = () => true;
  // Makes the next reading of the limits fail, so the box has to stay checked on the strength of
  // the saved change alone.
  journey.api.faults.add({ call: "GET users/me/limits/*", failure: "http-error" });
  await exclude();
  await expect.poll(saves).toHaveLength(3);
  // The list is empty once the fault has struck. Without this wait the box could be looked at
  // before the failed reading.
  await expect.poll(() => journey.api.faults.list).toEqual([]);
  await journey.settle();
  expect(await isExcluded()).toBe(true);
  // Amounts go out in cents, 250.50 as 25050, and the periods of limits in days. The week of
  // exclusion is sent in minutes, 7 × 24 × 60 = 10080.
  expect(saves().map(({ fields }) => fields)).toEqual([
    { type: "deposit-limit", active: "true", value: "25050", period: "7", amount: "25050", currency: "USD" },
    { type: "wager-limit", active: "true", value: "4000", period: "30", amount: "4000", currency: "USD" },
    { type: "self-exclude", active: "true", value: "10080", period: "WEEK", duration: "10080" },
  ]);

  await open();
  // The amount comes back from 25050 cents as a number, so the last zero that was typed is gone.
  await expect.poll(() => journey.page.getByLabel("Dollars a week").inputValue()).toBe("250.5");
  await tap("Wager");
  await journey.shows("In force: $40.00 a month");
  await tap("Exclusion");
  await expect.poll(isExcluded).toBe(true);
  expect(await journey.page.getByLabel("Period").inputValue()).toBe("WEEK");
});

test("a player who allows themselves no deposits at all finds it so the next time", async () => {
  const none = () => journey.page.getByRole("checkbox", { name: "No deposits at all" });
  await open();
  expect(await none().isChecked()).toBe(false);
  await tap("No deposits at all");
  await tap("Save");
  await expect.poll(saves).toHaveLength(1);
  await open();
  await expect.poll(() => none().isChecked()).toBe(true);
});

test("a refused limit and an exclusion that is lost or refused without a reason are told, and the exclusion doesn't look as if it held", async () => {
  await open();
  await journey.page.getByLabel("Dollars a week").fill("999999");
  await tap("Save");
  await journey.waitForCommand(/higher than we allow/);
  await tap("Exclusion");
  await journey.settle();
  await journey.loseNextChange();
  await exclude();
  await journey.waitForCommand(/alert.*couldn't confirm/);
  await expect.poll(isExcluded).toBe(false);

  const failures = () => journey.commands().filter((url) => url.includes("couldn't be saved"));
  // Two shapes of a refusal without a text for the player: a list of errors with a bare code, and
  // a regular answer whose success is false.
  const refusals = [{ errors: [{ code: "denied" }] }, { data: { attributes: { success: false } } }];
  for (const [index, body] of refusals.entries()) {
    await journey.settle();
    journey.api.faults.add({ call: "POST users/me/limits/*", body });
    await exclude();
    await expect.poll(failures).toHaveLength(index + 1);
    await expect.poll(isExcluded).toBe(false);
  }
});

test("a question that the host never answers holds up no other limit, and can be asked again for one exclusion", async () => {
  const questions: ((isConfirmed: boolean) => void)[] = [];
  // Keeps the function that answers each question, so the host stays silent until the test calls
  // it.
  journey.answers.confirm = () => new Promise((answer) => questions.push(answer));
  await open();
  await tap("Exclusion");
  await exclude();
  await tap("Save");
  await tap("Deposit");
  await journey.page.getByLabel("Dollars a week").fill("250");
  await tap("Save");
  await expect.poll(saves).toHaveLength(1);

  await tap("Exclusion");
  await exclude();
  // Save was pressed three times on the exclusion, which has led to two questions. Both are then
  // answered with yes, and still one exclusion may go out.
  await expect.poll(() => questions.length).toBe(2);
  for (const answer of questions) answer(true);
  await expect.poll(isExcluded).toBe(true);
  await journey.settle();
  expect(saves().map(({ fields }) => fields.type)).toEqual(["deposit-limit", "self-exclude"]);
});

test("a guest's limits are not asked for, and without a root no page is fetched", async () => {
  await open(null);
  expect(journey.api.callsOf("GET users/me/limits/*")).toEqual([]);

  const scripts: string[] = [];
  // Has to be set before the widget opens, since it gathers the text of the responses from the
  // start of loading. A body that can't be read counts as empty.
  journey.preparePage = async (page) =>
    page.on("response", async (file) => scripts.push(await file.text().catch(() => "")));
  await journey.openWidget({ widgetType, skin: { supportResponsibleGaming: false } });
  await journey.waitForCommand(/on-ready/);
  await journey.settle();
  expect(scripts.join()).not.toContain("deposit-limit");
  expect(journey.commands().join()).not.toContain("alert");
});
