/*
 * Checks the cashier's payment history in its two forms, a table on a desktop and an accordion on
 * a phone. The tests change filters, sorting and pages through the page's controls, then read the
 * latest list call to see what was really asked of the server. Rows are polled, because they
 * follow only once the answer has come. The table test is one long chain in which later
 * expectations build on the filters chosen earlier, so its steps can't be reordered freely.
 */
import { expect, test } from "vitest";
import { useJourney } from "./support/journey";
import { findBarriers, findRawTexts, findTooWide } from "./support/looks";

const journey = useJourney();
const PAGES = "GET v2/money/transactions";

const poll = <Value>(read: () => Value) => expect.poll(read);

/** A select's placeholder is a disabled option, which may read like a real one. */
async function choose(filter: string, text: string) {
  const select = journey.page.getByLabel(filter, { exact: true });
  // hasText matches part of a text in either case, so the option is resolved to one element first;
  // two enabled matches would throw.
  await select.selectOption(await select.locator("option:enabled", { hasText: text }).elementHandle());
}

/**
 * Flattens the latest list call. Page "2" with the filter {"currency":["EUR"]} becomes { page:
 * "2", sort, currency: ["EUR"] }. Before the first call page and sort are undefined, which lets a
 * poll simply go on.
 */
function lastQuery() {
  const { query = {} } = journey.api.callsOf(PAGES).at(-1) ?? {};
  return { page: query.page, sort: query.sort, ...JSON.parse(query.filter ?? "{}") };
}

async function openHistory(frame: "phone" | "desktop") {
  await journey.open({ widgetType: "cashier", frame });
  await journey.page.getByText("History", { exact: true }).click();
}

async function expectGoodLooks() {
  await journey.settle();
  const { page } = journey;
  expect([
    ...(await findBarriers(page)),
    ...(await findRawTexts(page)),
    ...(await findTooWide(page)),
  ]).toEqual([]);
}

test("as a table: cancelling, pages, sorting and details, with filters that outlast a refresh and a restart", async () => {
  const cells = (column: string) => journey.page.locator(`.cell.${column}`).allInnerTexts();
  await openHistory("desktop");
  await journey.tap("Cancel cashout");
  const question = await journey.waitForCommand(/show-confirm/);
  expect(question.data).toMatchObject({ confirmText: "Yes", cancelText: "No" });
  await poll(async () => (await cells("status"))[0]).toBe("Declined");
  // Still the first load only: the cancelled row was updated in place, without fetching the list
  // again.
  expect(journey.api.callsOf(PAGES)).toHaveLength(1);

  await journey.tap("Next page");
  await journey.page.getByRole("columnheader", { name: "Amount" }).click();
  await poll(lastQuery).toMatchObject({ page: "2", sort: "value", currency: ["EUR"] });

  await choose("Currency", "All currencies");
  await choose("Transaction type", "Transfer");
  // A set makes the check independent of the number of rows, and an empty table doesn't pass.
  await poll(async () => new Set(await cells("type"))).toEqual(new Set(["Transfer"]));
  await journey.tap("Details");
  const players = journey.page.locator(".from-player, .to-player");
  await poll(() => players.allInnerTexts()).toEqual(["From\nriver_mira", "To\nOttoFolds"]);
  await expectGoodLooks();
  await journey.screenshot("history-details");
  await journey.page.keyboard.press("Escape");
  await poll(() => players.count()).toBe(0);
  // Escape may close the details only; an on-close command would mean that the whole widget was to
  // go.
  expect(journey.commands().filter((url) => url.includes("on-close"))).toEqual([]);
  // Opened again so that the refresh has details to close.
  await journey.tap("Details");

  // What a refresh should ask for: the chosen filters and page are kept while the sorting goes
  // back to "-stamp".
  const chosen = { ...lastQuery(), sort: "-stamp" };
  journey.api.faults.add({ call: PAGES, failure: "http-error" });
  await journey.send("refresh", { widgetType: "cashier" });
  await journey.tap("Refresh");
  await poll(lastQuery).toEqual(chosen);
  expect(await players.count()).toBe(0);
  await journey.page.reload();
  await poll(async () => new Set(await cells("type"))).toEqual(new Set(["Transfer"]));
  expect(lastQuery()).toEqual(chosen);

  // Another player doesn't inherit the filters, so the currency is EUR again. An empty list reads
  // "Nothing found" while that filter is on, and "No payments yet" once it is lifted.
  await journey.changePlayer("newcomer77");
  await journey.shows("Nothing found");
  await poll(() => lastQuery().currency).toEqual(["EUR"]);
  await choose("Currency", "All currencies");
  await journey.shows("No payments yet");
  expect(await journey.page.locator(".paginator-block").count()).toBe(0);
  await journey.screenshot("history-empty");
});

test("as an accordion: a row opens, is cancelled, and the filters sort and narrow the list", async () => {
  await openHistory("phone");
  await journey.tap(/^Cashout/);
  await journey.tap(/^Filters EUR, /);
  await expectGoodLooks();
  await journey.screenshot("history-accordion");
  await journey.tap("Cancel cashout");
  await journey.shows("Declined");
  await journey.page.getByRole("status").filter({ hasText: "Cashout -€150.00: Declined" }).waitFor();

  await choose("Sort by", "Amount");
  await choose("Order", "Ascending");
  await poll(() => journey.page.locator(".accordion-item-button .text").first().innerText()).toMatch(/150/);
  await journey.tap("Next page");
  await poll(lastQuery).toMatchObject({ page: "2", sort: "value" });
  await journey.settle();
  // While the earlier page is held back, the paging buttons must stay in place. The check is made
  // at once, before the release, as it would prove nothing afterwards.
  const firstPage = journey.api.faults.hold({ call: PAGES });
  await journey.tap("Previous page");
  await firstPage.arrived;
  expect(await journey.page.getByRole("button", { name: "Next page" }).count()).toBe(1);
  firstPage.release();

  await journey.page.locator(".end-date input").fill("2020-02-03");
  await journey.shows("Nothing found");
  expect(lastQuery().page).toBe("1");
});
