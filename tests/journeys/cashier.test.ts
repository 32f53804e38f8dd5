/*
 * Drives the cashier widget in a browser through its status, history, promo code, transfer,
 * cash-out and exchange pages. One shared journey object opens the widget, plays the host and
 * gives access to the playground API, so a test can compare what the page shows with the commands
 * the host received and the calls and balances on the server side. Whatever prepares the page, and
 * a fault or held answer, has to be set before the step that triggers the matching load or call.
 * Checks that something did not happen come after a settle or a later visible effect, since they
 * would otherwise pass too early.
 */
import { expect, test } from "vitest";
import { TAB_SWITCH_DELAY } from "#widgets/cashier/window/View";
import { currencies } from "../../playground/api/areas/money";
import { useJourney } from "./support/journey";
import { findBarriers } from "./support/looks";

const journey = useJourney();
const widgetType = "cashier";

/**
 * A tab counts as ready only when it shows neither spinner nor error, so calling this after a
 * Refresh also proves that the former error has gone.
 */
const ready = (tab: string) =>
  journey.waitUntilUsable(`.pw-cashier-${tab}:not(.spinner-showed):not(.error-showed)`);
/**
 * Reads the playground's own books, not the page, in hundredths: €20.50 is 2050. An unknown nick
 * or a currency the player lacks throws here.
 */
const balanceOf = (nick: string, code = "EUR") =>
  journey.api.operator.findPlayer(nick)!.balance[code]!.available;
const field = (label: string) => journey.page.getByRole("textbox", { name: label });
/**
 * A currency's name alone doesn't say which side of the exchange is meant, so the button is looked
 * up inside the group of that side.
 */
const currency = (side: string, name: string) =>
  journey.page.getByRole("group", { name: side }).getByRole("button", { name });

test.each([
  ["Status", ["GET v2/users/me/balance", "GET v2/users/me/tickets", "GET levels"]],
  ["History", ["GET v2/money/transactions"]],
])(
  "the cashier opens on %s without the pause between two tabs, and asks for each thing once",
  async (setUp, calls) => {
    // Has to be set before the widget opens, because an init script runs ahead of the page's own
    // scripts. The delay is handed over as an argument: the function runs in the browser and can't
    // see this module's imports.
    journey.preparePage = (page) =>
      page.addInitScript((delay) => {
        const { setTimeout } = window;
        // A timer of exactly the tab delay is never started. If the first tab waited for that
        // pause, its calls would never be sent and the counts below would be 0. Timers of another
        // length run as usual.
        const start = (action: () => void, time = 0) => (time === delay ? 0 : setTimeout(action, time));
        window.setTimeout = start as typeof setTimeout;
      }, TAB_SWITCH_DELAY);
    await journey.open({ widgetType, setUp, frame: "phone" });
    await journey.settle();
    // Expects one call of each, such as [1, 1, 1] for Status. Comparing whole lists lets a failure
    // show which call was left out (0) or repeated (2).
    expect(calls.map((call) => journey.api.callsOf(call).length)).toEqual(calls.map(() => 1));
  },
);

test("the status tab fetches only itself; tickets are paged, used and redeemed; a failed balance is refreshed", async () => {
  const scripts: string[] = [];
  // Listening starts before the opening so that the first scripts are gathered too. A body that
  // can no longer be read counts as empty text instead of failing the test.
  journey.preparePage = async (page) =>
    page.on("response", async (response) => {
      if (response.url().endsWith(".js")) scripts.push(await response.text().catch(() => ""));
    });
  await journey.open({ widgetType, frame: "phone" });
  await journey.shows("€1,254.30");
  await journey.page.locator(".banner-block .active .image").waitFor();
  // These words mark code of other tabs and the German texts. The search covers only what has
  // loaded so far, which is why it waits for the balance and the banner's image. The second
  // argument names the offending word when it fails.
  for (const foreign of ["transfer-block", "exchange-side", "react-datepicker__", "Guthaben"])
    expect(
      scripts.some((script) => script.includes(foreign)),
      foreign,
    ).toBe(false);

  const ticket = (name: string) => journey.page.getByRole("group", { name });
  // Where "Use" is about to appear.
  await ticket("Sunday Lantern")
    .locator(".amount")
    .tap({ position: { x: 120, y: 24 } });
  await journey.page.getByRole("button", { name: "Use" }).tap();
  expect((await journey.waitForCommand(/use-ticket/)).data).toMatchObject({ id: "11", amount: "2200" });
  // The first tap landed where the button was about to appear. One command in all means that this
  // tap only opened the ticket, and that the second one used it.
  expect(journey.commands().filter((url) => url.includes("-ticket"))).toHaveLength(1);

  await journey.tap("Next tickets");
  await journey.page.locator(".ticket-nav-button.prev:not(.disable)").waitFor();
  // Counted after the page has turned, so that the one extra load expected below can only come
  // from redeeming.
  const loads = journey.api.callsOf("GET v2/users/me/tickets").length;
  // As a phone's screen reader taps it.
  const name = journey.page.getByRole("button", { name: "Spring Satellite", expanded: false });
  // A bare click without the touch events that tap() would send.
  await name.evaluate((element: HTMLElement) => element.click());
  await journey.tap("Redeem");
  expect((await journey.waitForCommand(/redeem-ticket/)).data.id).toBe("13");
  await expect.poll(() => journey.api.callsOf("GET v2/users/me/tickets").length).toBe(loads + 1);
  await journey.settle();

  // The answer brings errors in place of a balance, which puts the tab into its error state with a
  // Refresh button.
  journey.api.faults.add({ call: "GET v2/users/me/balance", body: { errors: ["Down"] } });
  await journey.send("refresh", { widgetType });
  await journey.tap("Refresh");
  await ready("status");

  // Holds the balance of the first player until the second one's is on screen. Waiting for its
  // arrival ensures that the request left before the change of player; released late, it must not
  // put €1,254.30 over €20.50.
  const formerBalance = journey.api.faults.hold({ call: "GET v2/users/me/balance" });
  await journey.send("refresh", { widgetType });
  await formerBalance.arrived;
  await journey.changePlayer("OttoFolds");
  await journey.shows("€20.50");
  formerBalance.release();
  await journey.settle();
  expect(await journey.page.getByText("€1,254.30").count()).toBe(0);
});

test("a tab whose file is missing ends in an error that refresh clears, and its codes are redeemed", async () => {
  await journey.open({ widgetType, frame: "phone" });
  await journey.settle();
  // Scripts are cut off only after the first tab has settled, so just the file of the next tab is
  // missing. The block is lifted before Refresh, or the new try would fail as well.
  await journey.page.route("**/*.js*", (route) => route.abort());
  await journey.send("change-page", { widgetType, data: { page: "redeem-codes" } });
  await journey.shows("This page couldn't be loaded.");
  await journey.page.unroute("**/*.js*");
  await journey.tap("Refresh");
  await ready("redeem-codes");
  const box = await journey.page.locator(".cashier-tab.selected").boundingBox();
  // The selected tab's right edge must lie within the screen; one pixel is allowed for rounding.
  expect(box!.x + box!.width).toBeLessThanOrEqual(journey.page.viewportSize()!.width + 1);

  const redeem = async (code: string) => {
    await journey.fill("Enter your promo code", code);
    await journey.tap("Redeem code");
  };
  await redeem("NONSENSE");
  await journey.shows("We don't know this code.");
  await redeem("RIVER7");
  await journey.waitForCommand(/Your code has been redeemed/);
  await redeem("LANTERN");
  await journey.waitForCommand(/on-joined-promotions/);
});

test("a transfer to the host's nick is refused, asks for a code, and arrives once", async () => {
  await journey.open({ widgetType, setUp: "Transfer with a code", frame: "phone", landscape: true });
  expect(await field("Recipient's nickname").inputValue()).toBe("OttoFolds");
  await journey.shows("Fee: 0.05%");
  await journey.fill("Amount", "99999");
  await journey.tap("Send money");
  const refusal = journey.page.getByText("There is not enough money on the account.");
  const { height } = journey.page.viewportSize()!;
  const top = async () => (await refusal.boundingBox())!.y;
  // On a phone held sideways little height is left, so the refusal has to be brought into view.
  // Polling allows for scrolling that is still under way.
  await expect.poll(async () => (await top()) > 0 && (await top()) < height).toBe(true);

  await journey.fill("Amount", "12,5");
  await journey.tap("Send money");
  await journey.shows("Please enter your two-factor code.");
  // Being asked for a code is no error: the earlier refusal must be gone and no new alert raised.
  expect(await journey.page.getByRole("alert").count()).toBe(0);
  await journey.settle();
  expect(await findBarriers(journey.page)).toEqual([]);
  await journey.fill("Two-factor code", journey.sentCode("+447700900123"));
  await journey.sendOkTwice("POST v2/money/transfer");
  await journey.waitForCommand(/Your money has been sent/);
  // The comma was read as a decimal sign, so "12,5" is 1250 hundredths: 2050 + 1250 = 3300. A
  // transfer booked twice would give 4550.
  expect(balanceOf("OttoFolds")).toBe(2050 + 1250);

  // With the answer lost, the page can't know whether the money has left. It must send the player
  // to the history instead of reporting a plain failure.
  await journey.loseNextChange();
  await journey.fill("Amount", "1");
  await journey.tap("Send money");
  await journey.waitForCommand(/Check your history and your balance before you try again/);
  // The amount must still be "1" and stay editable: with the caret at the end, "23" makes "123". A
  // field that was emptied or rewritten would read otherwise.
  await field("Amount").press("End");
  await field("Amount").pressSequentially("23");
  expect(await field("Amount").inputValue()).toBe("123");
  expect(journey.api.callsOf("POST v2/money/transfer")).toHaveLength(3);
});

test.each([
  [
    "transfer",
    { defaultTransferCurrency: "USD" },
    ["Minimum: $1.00", "Limits: $1,000.00 a day", "Fee: none"],
  ],
  ["cashout", { defaultCashoutMethodId: "bank" }, ["Minimum: €10.00", "Limits: €5,000.00 a day", "Fee: 1%"]],
])("of limits a %s shows those that the operator has", async (defaultPage, settings, lines) => {
  const skin = { "widget-cashier": { allowTransferAutoLimits: true, ...settings } };
  await journey.open({ widgetType, config: { "widget-cashier": { defaultPage } }, skin });
  const info = journey.page.locator(".info-block-content > div");
  // The whole list is compared, so an additional line, say for a limit the operator hasn't set,
  // fails as well.
  await expect.poll(() => info.allInnerTexts()).toEqual(lines);
});

test.each([
  ["Transfer with a code", "Gebühr: 0,05\u00a0%"],
  ["Cash out", "Gebühr: 1,5\u00a0%, mindestens €1,00"],
])("%s: a fee in percent is written as the amounts beside it are", async (setUp, text) => {
  const attributes = { ...currencies[0], decimalSeparator: "," };
  const body = { data: [{ type: "currency", id: "1", attributes }] };
  journey.api.faults.add({ call: "GET v2/money/currencies", status: 200, body });
  await journey.open({ widgetType, setUp, locale: "de" });
  await journey.shows(text);
});

test("an exchange is typed key by key on either side, declined, confirmed and refused", async () => {
  await journey.open({ widgetType, setUp: "Exchange, stale rate", frame: "tablet" });
  await currency("You get", "USD").press("Enter");
  // Three digits after the separator are refused. Backspace leaves "10,09", which is valid again,
  // and the other side is worked out as 9.26.
  await field("Amount to get").pressSequentially("10,099");
  await journey.shows("Please enter an amount such as 1000.00.");
  await field("Amount to get").press("Backspace");
  expect(await field("Amount to give").inputValue()).toBe("9.26");
  await field("Amount to give").clear();
  // Key by key the field passes through "1." and "1.0". Rewriting it from the computed amount on
  // the way would spoil the final "1.05".
  await field("Amount to give").pressSequentially("1.05");
  expect(await field("Amount to give").inputValue()).toBe("1.05");

  journey.answers.confirm = () => false;
  await journey.tap("Exchange money");
  expect((await journey.waitForCommand(/show-confirm/)).data.content).toBe("Exchange €1.05 for $1.14?");
  journey.answers.confirm = () => true;
  await journey.tap("Exchange money");
  await journey.waitForCommand(/The exchange rate has changed/);
  // The new rate changes only the computed side, from 1.14 to 1.17; the 1.05 to give stands. The
  // balance then grows by 117 hundredths.
  await expect.poll(() => field("Amount to get").inputValue()).toBe("1.17");
  await journey.tap("Exchange money");
  await journey.waitForCommand(/Your money has been exchanged/);
  expect(balanceOf("river_mira", "USD")).toBe(48_015 + 117);

  // Typed without clearing first, so the field must have been emptied by the successful exchange.
  // After the refusal the entry stays for the player to correct.
  await field("Amount to give").pressSequentially("99999");
  await journey.tap("Exchange money");
  await journey.waitForCommand(/not enough money/);
  expect(await field("Amount to give").inputValue()).toBe("99999");
  // Four taps on the button, three calls: the declined question sent nothing.
  expect(journey.api.callsOf("POST v2/money/exchange")).toHaveLength(3);
});
