/*
 * Drives an opened cashier from outside: a test sends notices, answers the server calls they
 * cause, and then looks at the notices heard and the model's fields. The cases cover history
 * queries, cancellations, the record in success notices and the choice of payment methods by
 * currency. Answers are given by hand, so a test decides what happens while a call is still open.
 */
import { expect, test } from "vitest";
import { listOf, oneOf, openCashier, refusal, useFakeTimers } from "../testing";

useFakeTimers();

test("equal history queries make one call, different ones run side by side", async () => {
  const cashier = await openCashier();
  const pages = cashier.heard("PW_CASHIER_HISTORY_SUCCESS");
  // The first two queries differ merely in the order of their keys, so they must be matched by
  // content and not by identity or by plain serialised text.
  for (const query of [{ page: 1, sort: "id" }, { sort: "id", page: 1 }, { page: 2 }])
    cashier.send("PW_CASHIER_HISTORY_REQUEST", query);
  await cashier.answer("getHistory", listOf({ value: 5 }));
  expect(pages).toMatchObject([{ requestData: { page: 1 }, data: { list: [{ value: 5 }] } }]);
  // The answered query has left the list and its twin was never added to it, which leaves page 2
  // still waiting.
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_MODEL").historyRequests).toEqual([{ page: 2 }]);
});

// Four ways to fail: a refusal with errors, a record that says no with a message, a reply without
// any content, which falls back to a text key, and a lost call.
test.each([
  [refusal("Paid"), "Paid in detail"],
  [listOf({ success: false, message: "Too late" }), "Too late"],
  [{}, "pw-transaction-cancel-failed"],
  [new Error("Lost"), "Lost"],
])("a cancellation stays guarded through a refresh, and tells why it failed", async (reply, error) => {
  const cashier = await openCashier({ replies: { getHistory: listOf() } });
  const failures = cashier.heard("PW_CASHIER_CANCEL_TRANSACTION_FAILED");
  cashier.send("PW_CASHIER_CANCEL_TRANSACTION_REQUEST", { id: 5 });
  // The refresh comes between two equal requests. The list of cancellations must outlive it, or
  // the second request would reach the server as well.
  cashier.send("PW_REFRESH");
  cashier.send("PW_CASHIER_CANCEL_TRANSACTION_REQUEST", { id: 5 });
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_MODEL").cancelTransactionRequests).toEqual([5]);
  await cashier.answer("cancelTransaction", reply);
  expect(cashier.sent("cancelTransaction")).toEqual([5]);
  expect(failures).toMatchObject([{ transactionId: 5, error }]);
});

test.each([
  ["EXCHANGE", "exchangeMoney"],
  ["GET_PLAY_MONEY", "addPlayMoney"],
])("the notice of a successful %s carries the result's record", async (name, operation) => {
  const cashier = await openCashier();
  const successes = cashier.heard(`PW_CASHIER_${name}_SUCCESS`);
  cashier.send(`PW_CASHIER_${name}_REQUEST`, {});
  await cashier.answer(operation, oneOf({ success: true, amount: 500 }));
  expect(successes).toMatchObject([{ success: true, data: { success: true, amount: 500 } }]);
});

// With a reply given, the player's details are known before the lists are asked for. With
// undefined, their call stays open until the lists have come, so these must be narrowed
// afterwards.
test.each([
  ["before", oneOf({ id: 7, preferedCurrencyId: 1 })],
  ["after", undefined],
])(
  "without other currencies, only methods in the preferred one are offered, which is told %s the lists",
  async (_, getUserDetails) => {
    const cashier = await openCashier({ replies: { getUserDetails } });
    cashier.facade.registerParam("PokerWidgets--showOtherCurrencies", false);
    const methods = listOf({ moneyTypes: ["USD"] }, { moneyTypes: ["EUR"] }, {});
    for (const [notice, operation] of [
      ["DEPOSIT", "getDeposits"],
      ["CASHOUT", "getWithdrawals"],
    ] as const) {
      cashier.send(`PW_CASHIER_${notice}_GET_METHODS_REQUEST`);
      await cashier.answer(operation, methods);
    }
    if (!getUserDetails) await cashier.answer("getUserDetails", oneOf({ id: 7, preferedCurrencyId: 1 }));
    const { cashoutMethods, cashoutMethodsList, depositMethodsList } = cashier.fieldsOf(
      "POKER_WIDGET_CASHIER_MODEL",
    );
    expect(Object.keys(cashoutMethods)).toEqual(["1", "2", "3"]);
    // The preferred currency turns out to be EUR, so method 2 alone is offered. Method 1 has USD
    // and method 3 names no currency; both stay among the records but not in the list.
    expect([cashoutMethodsList, depositMethodsList]).toEqual([["2"], ["2"]]);
  },
);
