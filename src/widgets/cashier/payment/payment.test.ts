import { afterEach, expect, test, vi } from "vitest";
import { PokerWidgetScreensModel } from "#shell/screens/PokerWidgetScreensModel";
import { type Cashier, listOf, openCashier, refusal, settle, useFakeTimers } from "../testing";

useFakeTimers();
afterEach(() => vi.unstubAllGlobals());

const INVALID = "pw-cashier-invalid-response";

const describeMethods = (...ids: string[]) => ({
  data: ids.map((id) => ({
    id,
    attributes: { moneyTypes: ["EUR"] },
    parameters: { amount: { name: "amount", value: "" }, iban: { name: "iban", type: "text", value: "" } },
  })),
});
const resultOf = (type: string, attributes: object) => ({ data: [{ id: "1", type, attributes }] });
const paid = resultOf("message", { success: true });
const screen = (cashier: Cashier) => cashier.fieldsOf("POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_MODEL");

async function openDeposit(wrapper = "qt") {
  const replies = { getDeposits: describeMethods("card", "bank", "wallet"), getCountries: listOf({ id: 1 }) };
  const cashier = await openCashier({ storedTab: "deposit", replies });
  cashier.facade.registerModel(
    "PokerWidgets--POKER_WIDGET_SCREENS_MODEL",
    new PokerWidgetScreensModel("PokerWidgets"),
  );
  cashier.facade.registerParam("PokerWidgets--wrapper", wrapper);
  await cashier.answer("getDeposit", describeMethods("card"));
  return cashier;
}

async function startPayment(wrapper?: string) {
  const cashier = await openDeposit(wrapper);
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  return cashier;
}

test("the method that was tapped last is chosen, whatever was still loading", async () => {
  const cashier = await openDeposit();
  for (const id of ["bank", "wallet", "card"]) cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", id);
  await cashier.answer("getDeposit", describeMethods("bank"));
  await cashier.answer("getDeposit", new Error("lost"));
  expect(screen(cashier)).toMatchObject({ paymentMethodId: "card", requestMethodError: false });
});

test("nothing goes out until a success is dealt with, and a failed reload leaves no amount behind", async () => {
  const cashier = await startPayment();
  const balances = cashier.sent("getBalance").length;
  await cashier.answer("doDeposit", paid);
  cashier.send("PW_CASHIER_DEPOSIT_DO_PAYMENT", "card");
  await cashier.answer("getDeposit", new Error("lost"));
  expect(cashier.sent("doDeposit")).toEqual(["card"]);
  expect(cashier.sent("getBalance")).toHaveLength(balances + 1);
  expect(screen(cashier)).toMatchObject({ paymentAmount: "", outcomePending: false });
});

test("an outcome after the tab was left is told with the amount that was sent, and a new token repeats nothing", async () => {
  const cashier = await startPayment();
  const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
  await cashier.goTo("status");
  await cashier.changePlayer(7, "new token");
  await cashier.answer("doDeposit", paid);
  expect(made).toEqual([{ amount: expect.stringContaining("20") }]);
  expect([cashier.sent("doDeposit"), cashier.sent("getDeposit")]).toEqual([["card"], ["card"]]);
});

test("a refusal marks no other method's form", async () => {
  const cashier = await startPayment();
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "bank");
  await cashier.answer("getDeposit", describeMethods("bank"));
  await cashier.answer("doDeposit", refusal("Wrong", "iban"));
  expect([screen(cashier).errors, cashier.errors()]).toEqual([{}, ["Wrong in detail"]]);
});

test.each([
  ["nothing", {}],
  ["an unknown type", resultOf("other", {})],
  ["a script's address", resultOf("redirect", { location: "javascript:alert(1)" })],
  ["a frame without an address", resultOf("iframe", {})],
  [
    "a form for another target",
    resultOf("form", { autosubmit: true, target: "_top", action: "https://pay.example" }),
  ],
  ["a form without an action", resultOf("form", { autosubmit: true, target: "_blank" })],
])("a reply with %s is told, and the player can pay again", async (_, reply) => {
  const cashier = await startPayment();
  await cashier.answer("doDeposit", reply);
  expect(cashier.errors()).toEqual([INVALID]);
  cashier.send("WA_OK");
  expect(cashier.sent("doDeposit")).toHaveLength(2);
});

test.each([
  ["confirm", 7, 1, []],
  ["cancel", 7, 0, [55]],
  ["confirm", 8, 0, []],
  ["cancel", 8, 0, []],
] as const)(
  "in a browser a redirect waits for the answer: %s by player %i",
  async (answer, playerId, windows, cancelled) => {
    const cashier = await startPayment("html5");
    const open = vi.fn();
    vi.stubGlobal("window", { ...globalThis.window, open });
    await cashier.answer(
      "doDeposit",
      resultOf("redirect", { location: "https://pay.example/go", transactionId: 55 }),
    );
    expect(open).not.toHaveBeenCalled();
    await cashier.changePlayer(playerId);
    cashier.confirms[0]![answer]();
    await settle();
    expect(open.mock.calls).toEqual(Array(windows).fill(["https://pay.example/go", "_blank"]));
    expect(cashier.sent("cancelPaymentTransaction")).toEqual(cancelled);
  },
);

test("a confirmed form whose tab has gone is still posted", async () => {
  const cashier = await startPayment("html5");
  const posted = cashier.heard("PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN");
  await cashier.answer(
    "doDeposit",
    resultOf("form", { autosubmit: true, target: "_blank", action: "https://pay.example" }),
  );
  await cashier.goTo("status");
  expect(posted).toEqual([]);
  cashier.confirms[0]!.confirm();
  expect(posted).toMatchObject([{ redirect: true }]);
});
