/*
 * Runs a cashier on fake timers and checks what the status tab asks for, shows and reports. The
 * tests act through goTo and send, and read the outcome from the models' fields and the recorded
 * requests, questions and messages. A reply set to undefined leaves its request open until answer
 * settles it, which lets a test look at the time between. The last two tests call the rules
 * directly.
 */
import { expect, test, vi } from "vitest";
import type { Ticket } from "../data/models";
import {
  type Cashier,
  currency,
  EUR,
  listOf,
  oneOf,
  openCashier,
  refusal,
  settle,
  untilNextTap,
  useFakeTimers,
} from "../testing";
import { canRedeem, findLevel, getProgress } from "./rules";

useFakeTimers();

const screen = (cashier: Cashier) => cashier.fieldsOf("POKER_WIDGET_CASHIER_STATUS_SCREEN_MODEL");
/**
 * The status must equal TicketStatus.ACTIVE, or canRedeem would refuse the ticket.
 */
const ticket = {
  id: "1",
  status: 65,
  isConvertible: true,
  currency: "EUR",
  amount: 525,
  expirationDate: null,
} as Ticket;

test.each(["getBalance", "getTickets", "getLevels", "getUserDetails", "getCurrencies", "getOptions"])(
  "a failure of %s gives the screen error until a refresh",
  async (operation) => {
    // A second cashier without failures lends its replies, which later replace the refusal before
    // the refresh.
    const { replies: working } = await openCashier();
    const cashier = await openCashier({ replies: { [operation]: refusal("Down") } });
    // A state that mended itself within this minute would fail the test.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(screen(cashier)).toEqual({ screenError: true, screenReady: false });
    Object.assign(cashier.replies, working);
    cashier.send("PW_CASHIER_STATUS_REFRESH");
    await settle();
    expect(screen(cashier)).toEqual({ screenError: false, screenReady: true });
  },
);

test("a showing reports its load time once", async () => {
  const cashier = await openCashier();
  const timings = cashier.listen("PW_ANALYTIC_SEND_TIMING");
  await cashier.goTo("status");
  // Asking again while the tab is shown must not report a second time; matching an array also
  // compares its length.
  cashier.send("UPDATE_TICKETS");
  await settle();
  expect(timings).toMatchObject([{ timing_description: "cashier:status" }]);
});

test("each showing asks anew behind what is known, but not twice in a moment unless money has moved", async () => {
  const cashier = await openCashier();
  const asked = () =>
    ["getBalance", "getTickets", "getUserDetails"].map((operation) => cashier.sent(operation).length);
  await cashier.goTo("status");
  const atFirst = asked();
  await cashier.goTo("transfer");
  cashier.send("PW_CASHIER_TRANSFER_CHANGE_AMOUNT", "5");
  // The transfer is under way but not answered, so no money has moved yet and the quick return
  // asks for nothing.
  cashier.send("WA_OK");
  await cashier.goTo("status");
  expect(asked()).toEqual(atFirst);
  await cashier.answer("transferMoney", oneOf({}));
  // With the balance request left open, the screen must still be ready, on the balance already
  // known.
  cashier.replies.getBalance = undefined;
  await cashier.goTo("status");
  expect(asked()).toEqual(atFirst.map((count) => count + 1));
  expect(screen(cashier).screenReady).toBe(true);
  await cashier.answer("getBalance", listOf({ currency: "EUR", available: 1, inPlay: 0 }));
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_MODEL").balance).toMatchObject({ EUR: { available: 1 } });
  // The clock goes back an hour. Answers that now seem to come from the future must not pass for
  // fresh ones.
  vi.setSystemTime(Date.now() - 3_600_000);
  await cashier.goTo("status");
  expect(asked()).toEqual(atFirst.map((count) => count + 2));
});

async function transfer(cashier: Cashier) {
  await cashier.goTo("transfer");
  cashier.send("WA_OK");
  await cashier.answer("transferMoney", oneOf({}));
}

test.each([
  ["money has moved", transfer],
  ["five minutes have passed", () => vi.advanceTimersByTimeAsync(300_000)],
])("a balance that can't be renewed stays until %s", async (_, outdate) => {
  const cashier = await openCashier();
  const failToRenew = async () => {
    cashier.replies.getBalance = undefined;
    // Time has to pass, or the showing would rely on the last answer and send no request that
    // could fail.
    await vi.advanceTimersByTimeAsync(10_000);
    await cashier.goTo("status");
    await cashier.answer("getBalance", new Error("Lost"));
  };
  await failToRenew();
  expect(screen(cashier)).toEqual({ screenError: false, screenReady: true });

  await outdate(cashier);
  await failToRenew();
  expect(screen(cashier)).toEqual({ screenError: true, screenReady: false });
  cashier.send("PW_CASHIER_STATUS_REFRESH");
  // Read without settling: a refresh takes the error away at once, before any data is there.
  expect(screen(cashier)).toEqual({ screenError: false, screenReady: false });
  // The form for the next transfer shows no balance.
  await cashier.goTo("transfer");
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_TRANSFER_SCREEN_MODEL").screenReady).toBe(true);

  await cashier.goTo("status");
  await cashier.answer("getBalance", new Error("Lost"));
  // The notice asks for the balance again, and the answer must lift the error that the failed call
  // left.
  cashier.send("UPDATE_TICKETS");
  await cashier.answer("getBalance", listOf({ currency: "EUR", available: 1, inPlay: 0 }));
  expect(screen(cashier)).toEqual({ screenError: false, screenReady: true });
});

test("nothing that a former player began comes through", async () => {
  // Two things are open when the player changes: a balance request and a question about a ticket.
  // The late answer must not fill the new player's balance, and the late yes must send no message.
  const cashier = await openCashier({ replies: { getBalance: undefined } });
  cashier.send("PW_CASHIER_TICKET_REDEEM", ticket);
  await cashier.changePlayer(8);
  await cashier.answer("getBalance", listOf({ currency: "EUR", available: 1, inPlay: 0 }));
  cashier.confirms[0]!.confirm();
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_MODEL")).toMatchObject({
    balance: null,
    balanceRequested: true,
  });
  expect(cashier.messages()).toEqual([]);
});

test("a ticket that was redeemed behind another tab is money when the player is back", async () => {
  const cashier = await openCashier();
  await cashier.goTo("status");
  const count = cashier.sent("getTickets").length;
  await cashier.goTo("transfer");
  // While another tab is shown, the notice only outdates the answers; the request follows with the
  // next showing.
  cashier.send("UPDATE_TICKETS");
  expect(cashier.sent("getTickets")).toHaveLength(count);
  await cashier.goTo("status");
  expect(cashier.sent("getTickets")).toHaveLength(count + 1);
});

test("a double tap on a ticket asks once, and a second yes does nothing", async () => {
  const getCurrencies = listOf(currency("EUR", EUR, 2, 0));
  const cashier = await openCashier({ replies: { getCurrencies } });
  // Each notice goes out twice. Redeeming raises one question, in which the amount 525 reads 5.25;
  // using a ticket raises none, so its message comes first.
  for (const notice of ["PW_CASHIER_TICKET_REDEEM", "PW_CASHIER_TICKET_USE"])
    for (const _ of [1, 2]) cashier.send(notice, ticket);
  expect(cashier.confirms).toMatchObject([{ content: expect.stringContaining(" 5.25 ") }]);
  for (const _ of [1, 2]) cashier.confirms[0]!.confirm();
  const messages = () => cashier.messages().map(([message]) => message);
  expect(messages()).toEqual(["use-ticket", "redeem-ticket"]);

  // A host that never answers must not keep the player from asking again; then one yes counts for both.
  cashier.send("PW_CASHIER_TICKET_REDEEM", ticket);
  await cashier.goTo("transfer");
  await cashier.goTo("status");
  cashier.send("PW_CASHIER_TICKET_REDEEM", ticket);
  // Every question gets a yes, yet just one message joins the two from before.
  for (const { confirm } of cashier.confirms) confirm();
  expect(messages()).toHaveLength(3);
});

test("play money reloads the balance, or says why there is none", async () => {
  const cashier = await openCashier();
  // Only the first reply is a success and reloads the balance. The other three give one error
  // each, in this order.
  for (const reply of [
    oneOf({ success: true }),
    oneOf({ message: "Later" }),
    refusal("Enough"),
    new Error("Lost"),
  ]) {
    cashier.send("PW_CASHIER_GET_PLAY_MONEY");
    await cashier.answer("addPlayMoney", reply);
    await untilNextTap();
  }
  expect(cashier.sent("getBalance")).toHaveLength(2);
  expect(cashier.errors()).toEqual(["Later", "Enough in detail", "pw-ca-request-failed"]);
});

// canRedeem reads the local fields of an expiry date as UTC, so 12:01 lies a minute after the
// given noon and 11:59 a minute before it.
test.each([
  [{}, true],
  [{ isConvertible: false }, false],
  [{ expirationDate: new Date(2030, 0, 1, 12, 1) }, true],
  [{ expirationDate: new Date(2030, 0, 1, 11, 59) }, false],
])("at noon UTC a ticket with %j can be redeemed: %s", (changes, expected) => {
  expect(canRedeem({ ...ticket, ...changes }, Date.UTC(2030, 0, 1, 12))).toBe(expected);
});

test("the level bar stays within its ends, and never shows a former level", () => {
  // 300 of 200 points would be 150%, with -100 left, and both are held at their ends. An amountTo
  // of 0 counts as full without a division.
  expect([getProgress(50, 200), getProgress(300, 200), getProgress(0, 0)]).toEqual([
    { percent: 25, pointsLeft: 150 },
    { percent: 100, pointsLeft: 0 },
    { percent: 100, pointsLeft: 0 },
  ]);
  const found = { id: 1, level: "Captain", amountTo: 500 };
  // Its id differs from the one found, to show that a whole record is taken without comparing ids.
  const whole = { ...found, id: 3 };
  expect([findLevel(1, found), findLevel(2, found), findLevel(whole, found)]).toEqual([found, null, whole]);
});
