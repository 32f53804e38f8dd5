/*
 * Drives the tab from a typed code to the server's answers, and checks what the player and the
 * host are told. Each test starts with `redeem`, then answers the waiting calls in order:
 * `tasksMembershipParams` first, and `confirmMembership` where the first answer leads on to it.
 */
import { expect, test, vi } from "vitest";
import { openCashier, refusal, useFakeTimers } from "../testing";

useFakeTimers();

/**
 * The blank code comes first to show that OK sends nothing for it: the first test finds a single
 * call, with "LANTERN" trimmed.
 */
async function redeem() {
  const cashier = await openCashier({ storedTab: "redeem-codes" });
  for (const code of [" ", "LANTERN "]) {
    cashier.send("PW_CASHIER_REDEEM_CODES_CHANGE_CODE", code);
    cashier.send("WA_OK");
  }
  return cashier;
}

test("a code that no task knows joins its promotions, of which only the host is told", async () => {
  const cashier = await redeem();
  await cashier.answer("tasksMembershipParams", refusal("Unknown"));
  // Two of the three are promotions, so the host gets the numbers 12 and 30, and the member's "5"
  // is left out.
  const data = [
    { id: "12", type: "promotion" },
    { id: "5", type: "member" },
    { id: "30", type: "promotion" },
  ];
  await cashier.answer("confirmMembership", { data });
  expect(cashier.sent("tasksMembershipParams")).toEqual([{ code: "LANTERN" }]);
  expect(cashier.messages()).toEqual([
    ["on-joined-promotions", { widgetType: "cashier", promotions: [12, 30] }],
  ]);
  expect(cashier.alerts()).toEqual([]);
});

test("a lost call is told as unconfirmed, without a second try", async () => {
  const cashier = await redeem();
  await cashier.answer("tasksMembershipParams", new Error("Lost"));
  expect(cashier.errors()).toEqual(["pw-cashier-request-failed"]);
  // The field keeps its trailing space, since trimming touches just what is sent.
  const { screenError, joinCode } = cashier.fieldsOf("POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_MODEL");
  expect({ screenError, joinCode }).toEqual({ screenError: false, joinCode: "LANTERN " });
  expect(cashier.sent("confirmMembership")).toEqual([]);
});

test("a result that says no is a refusal", async () => {
  const cashier = await redeem();
  // The "false" is a string and thus truthy, so a plain truth test would take it for a success.
  const no = { data: [{ id: "1", type: "task", attributes: { success: "false" } }] };
  await cashier.answer("tasksMembershipParams", no);
  await cashier.answer("confirmMembership", no);
  expect([cashier.alerts(), cashier.errors()]).toEqual([[], ["pw-cashier-request-failed"]]);
});

test("a former player's code is not tried for the new one", async () => {
  const cashier = await redeem();
  await cashier.changePlayer(8);
  await cashier.answer("tasksMembershipParams", refusal("Unknown"));
  expect(cashier.sent("confirmMembership")).toEqual([]);
  expect(cashier.errors()).toEqual([]);
});

test.each([
  ["success", { data: [{ id: "12", type: "task" }] }],
  ["refusal", refusal("Expired", "code")],
])("a late %s leaves alone the code that is typed by then", async (_, reply) => {
  const cashier = await redeem();
  await vi.advanceTimersByTimeAsync(60_000);
  cashier.send("PW_CASHIER_REDEEM_CODES_CHANGE_CODE", "RIVER7");
  await cashier.answer("tasksMembershipParams", reply);
  // Whether the second call goes out depends on the first reply, so it is answered only if it was
  // sent.
  if (cashier.sent("confirmMembership").length) await cashier.answer("confirmMembership", reply);
  expect(cashier.alerts().length + cashier.errors().length).toBe(2);
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_REDEEM_CODES_SCREEN_MODEL")).toMatchObject({
    joinCode: "RIVER7",
    errors: {},
  });
});
