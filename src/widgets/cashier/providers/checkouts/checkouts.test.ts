/*
 * Drives the three checkout controllers through the cashier's notices, with fake provider scripts
 * in the page. A test sends a deposit's result with `start`, then plays the provider by calling
 * the callbacks that the controller handed over. For RBK Money and Razorpay these are collected in
 * `opened`, in the order of opening; Instamojo gets no callbacks, so its mock functions record the
 * calls. The outcome is read from alerts, errors, posted forms and the models' flags. The last
 * test checks the choice of the notice by itself.
 */
import { expect, test, vi } from "vitest";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import { oneOf, openCashier } from "../../testing";
import { createProviders, pass, serveScripts } from "../testing";
import { findCheckout } from "./findCheckout";

vi.mock("#services/helper/loading");

/**
 * The callbacks of two providers in one type, so that one list can hold both: `finished` and
 * `closed` are RBK Money's, `handler` and `modal` are Razorpay's. An entry has only its own
 * provider's half.
 */
interface Opened {
  finished(): void;
  closed(): void;
  handler(response: object): void;
  modal: { ondismiss(): void };
}

function setUp() {
  const opened: Opened[] = [];
  // Shared by RBK Money and Razorpay. It counts only the closing that comes from the controller,
  // not the provider's own report of an end.
  const closeCheckout = vi.fn();
  const configure = (options: Opened) => ({ open: () => opened.push(options), close: closeCheckout });
  const instamojo = { open: vi.fn(), close: vi.fn() };
  class Razorpay {
    constructor(private readonly options: Opened) {}
    open = () => opened.push(this.options);
    on() {}
    close = closeCheckout;
  }
  // Neither lookup finds anything: there is no script element to forget after a failed load, and
  // no Razorpay layer to hide.
  vi.stubGlobal("document", { getElementById: () => null, querySelector: () => null });
  const load = serveScripts({ RbkmoneyCheckout: { configure }, Instamojo: instamojo, Razorpay });
  const cashier = createProviders();
  // The notice goes out at once, before the first wait, so a test that doesn't await this can act
  // while the script is still loading.
  async function start(provider: string, result: object = {}) {
    cashier.send(`PW_${provider}_CHECKOUT`, result);
    await pass(TAP_TIME);
  }
  return { ...cashier, opened, closeCheckout, instamojo, load, start };
}

test.each([
  ["RBK_MONEY", (checkout: Opened) => checkout.closed()],
  ["RAZORPAY", (checkout: Opened) => checkout.modal.ondismiss()],
])("%s opens one checkout at a time, and closing it shows nothing", async (provider, close) => {
  const { start, opened, closeCheckout, load, alerts, errors, changePlayer } = setUp();
  // The second order arrives while the first is still waiting for its script.
  await Promise.all([start(provider), start(provider)]);
  expect(opened).toHaveLength(1);
  close(opened[0]!);
  await start(provider);
  // The first checkout reports its end again while the second is open. That must not clear the
  // second one's flag, or the next start would open a third.
  close(opened[0]!);
  await start(provider);
  expect([opened.length, load.mock.calls.length, alerts, errors]).toEqual([2, 1, [], []]);
  // After the provider's own close the controller holds no checkout, so the change of player has
  // nothing to close.
  close(opened[1]!);
  changePlayer();
  await pass();
  expect(closeCheckout).not.toHaveBeenCalled();
});

test("a checkout that fails to open is told, and the next one opens", async () => {
  const { start, instamojo, facade } = setUp();
  const failed = vi.fn();
  facade.addNotificationListener("INTERNAL_ERROR", failed);
  // Only the first call throws; the second try meets a working script.
  instamojo.open.mockImplementationOnce(() => {
    throw new Error("No such payment");
  });
  for (const tries of [1, 2]) {
    await start("INSTAMOJO", { location: "https://pay.test/1" });
    // The opens go 1, 2 while the failures stay at 1: the error has ended the first checkout, and
    // the second brings no new one.
    expect([instamojo.open.mock.calls.length, failed.mock.calls.length]).toEqual([tries, 1]);
  }
});

test("RBK Money opens for its invoice, and tells the success once, with the new balance", async () => {
  const { start, opened, alerts, listen } = setUp();
  const balances = listen("PW_GET_BALANCE_REQUEST");
  await start("RBK_MONEY", { id: "inv-1", rbkMoneyInvoiceAccessToken: "access" });
  expect(opened).toMatchObject([
    { invoiceID: "inv-1", invoiceAccessToken: "access", name: "", popupMode: false },
  ]);
  // A provider may report the same payment twice; the repeat must bring neither a second message
  // nor a second request for the balance.
  opened[0]!.finished();
  opened[0]!.finished();
  expect([alerts, balances.length]).toEqual([[{ text: "pw-cashier-deposit-success" }], 1]);
});

test("Razorpay's result is posted once, also after the tab was left, but never for a former player", async () => {
  const { start, opened, send, listen, changePlayer, getModel } = setUp();
  const posted = listen("PW_CASHIER_SEND_FORM_DATA");
  const form = {
    razorpayOptions: { key: "k", modal: "theirs" },
    elements: { razorpay_payment_id: { name: "id" } },
  };
  await start("RAZORPAY", form);
  // Leaving the tab clears the checkout flag, so the next start opens a second checkout though the
  // first has never ended.
  send("PW_CASHIER_TAB_CHANGED", "status");
  await start("RAZORPAY", form);
  opened[0]!.handler({ razorpay_payment_id: "pay_1" });
  opened[0]!.handler({ razorpay_payment_id: "pay_1" });
  // The first checkout's payment counts, but its closing is out of date, so the flag still stands
  // for the second one.
  expect(getModel("POKER_WIDGET_RAZORPAY_MODEL").getCheckout()).toBe(true);
  changePlayer();
  opened[1]!.handler({ razorpay_payment_id: "pay_2" });

  // The field's `name` from the form stays beside the new value, and a signature that the provider
  // left out is posted as an empty string.
  const elements = { razorpay_payment_id: { name: "id", value: "pay_1" }, razorpay_signature: { value: "" } };
  expect(posted).toEqual([{ formData: { ...form, autosubmit: true, target: "_self", elements } }]);
});

test.each([
  ["RBK_MONEY", (checkout: Opened) => checkout.finished()],
  ["RAZORPAY", (checkout: Opened) => checkout.handler({ razorpay_payment_id: "pay_1" })],
])("what was paid at %s counts when its player has logged out and in meanwhile", async (provider, pay) => {
  const { start, opened, changePlayer, alerts, listen } = setUp();
  const posted = listen("PW_CASHIER_SEND_FORM_DATA");
  await start(provider);
  // Id 0 is the logout and 7 the same player's return, which doesn't count as another player.
  for (const id of [0, 7]) changePlayer(id);
  pay(opened[0]!);
  // RBK Money answers with an alert and Razorpay with a posted form, so one entry in both lists
  // together is right for either.
  expect([...alerts, ...posted]).toHaveLength(1);
});

/**
 * Each object is the body of one message from the host; `hear` picks the message by whether there
 * is an `auth` in it.
 */
const [noId, noToken] = [{ playerId: 0 }, { auth: "" }];
const [id, token] = [{ playerId: 7 }, { auth: "new" }];

// The columns are the title, the messages of leaving, those of coming back, the id in the user
// details, and how many forms are posted in the end.
test.each<[string, object[], object[], id: number, posted: number]>([
  ["in the id's order", [noId, noToken], [id, token], 7, 1],
  ["the token first", [noToken, noId], [token, id], 7, 1],
  ["by the token alone", [noToken], [token], 7, 1],
  ["by the id alone", [noId], [id], 7, 1],
  ["as somebody else", [noId, noToken], [{ playerId: 8 }, token], 8, 0],
  ["as somebody else, the token first", [noToken], [token, { playerId: 8 }], 8, 0],
  ["as somebody else, by the token alone", [noToken], [token], 8, 0],
])("what a guest pays at Razorpay waits for its player, who comes back %s", async (...row) => {
  const [, leave, comeBack, detailsId, count] = row;
  const { opened } = setUp();
  const cashier = await openCashier();
  const posted = cashier.heard("PW_CASHIER_SEND_FORM_DATA");
  // The messages follow each other without a wait, so the id and the token of one login are both
  // in before anything is answered.
  const hear = async (messages: object[]) => {
    for (const message of messages)
      cashier.notify(`POKER_WIDGET_CHANGE_${"auth" in message ? "AUTH" : "PLAYER_ID"}`, message);
    await pass(TAP_TIME);
  };
  cashier.send("PW_RAZORPAY_CHECKOUT", {});
  // A renewed token for the same player must not make the open checkout out of date.
  await hear([{ auth: "renewed" }]);
  await hear(leave);
  opened[0]!.handler({ razorpay_payment_id: "pay_1" });
  await pass(TAP_TIME);
  expect(posted).toEqual([]);
  // Set before the player comes back, since the return sets off the request. This id decides: 7
  // lets the payment out and 8 drops it, even where the host has sent only a token.
  cashier.replies.getUserDetails = oneOf({ id: detailsId });
  await hear(comeBack);
  expect(posted).toHaveLength(count);
});

test.each(["RBK_MONEY", "INSTAMOJO", "RAZORPAY"])(
  "%s keeps the next deposit back until its script is there, or didn't come in time",
  async (provider) => {
    const { start, opened, instamojo, load, errors, getModel } = setUp();
    const isHeldBack = () => getModel("POKER_WIDGET_CASHIER_MODEL").getDepositRequested();
    const countOpened = () => opened.length + instamojo.open.mock.calls.length;
    // The first load never settles, so nothing but the time limit can end it.
    load.mockReturnValueOnce(new Promise(() => {}));
    const order = { location: "https://pay.test/1" };
    await start(provider, order);
    await start(provider, order);
    // The second order has caused no further load. This holds for Instamojo too, which has no
    // checkout flag and relies on the deposit's flag alone.
    expect([isHeldBack(), countOpened(), load.mock.calls.length]).toEqual([true, 0, 1]);
    // As long as `LOAD_TIME_LIMIT`.
    await pass(20_000);
    expect([isHeldBack(), errors]).toEqual([false, [{ text: "common-script-load-failed" }]]);
    await start(provider, order);
    // Once the checkout is open, the deposit's flag is free again.
    expect([isHeldBack(), countOpened()]).toEqual([false, 1]);
  },
);

test("a checkout whose script is still loading opens though a new token starts the tab anew, and stays the only one", async () => {
  const { start, send, opened } = setUp();
  // Not awaited, so that the next notice arrives during the loading.
  const starting = start("RBK_MONEY");
  send("PW_CASHIER_DEPOSIT_INIT");
  await starting;
  expect(opened).toHaveLength(1);
  // The same notice leaves an open checkout's flag standing as well, so the start after it is
  // ignored.
  send("PW_CASHIER_DEPOSIT_INIT");
  await start("RBK_MONEY");
  expect(opened).toHaveLength(1);
});

test("nothing opens for a player who left while the script was loading", async () => {
  const { start, opened, changePlayer } = setUp();
  const starting = start("RBK_MONEY");
  changePlayer();
  await starting;
  expect(opened).toEqual([]);
});

test("Instamojo opens only web addresses, and closes when the player leaves, not for a new token", async () => {
  const { start, send, instamojo, errors } = setUp();
  await start("INSTAMOJO", { location: "javascript:steal()" });
  await start("INSTAMOJO", { location: "https://pay.test/1" });
  send("PW_CASHIER_DEPOSIT_INIT");
  expect(instamojo.close).not.toHaveBeenCalled();
  // Leaving the tab is what closes it; the new token before it did not.
  send("PW_CASHIER_TAB_CHANGED", "status");
  expect(instamojo.open.mock.calls).toEqual([["https://pay.test/1"]]);
  expect(instamojo.close).toHaveBeenCalledOnce();
  expect(errors).toEqual([{ text: "pw-cashier-invalid-response" }]);
});

// An invoice token or Razorpay options decide by themselves, in the native client too. Instamojo
// needs its method, an address and a client that isn't native; without one of these the result
// goes the usual way.
test.each([
  [{ rbkMoneyInvoiceAccessToken: "t" }, "rbk", true, "PW_RBK_MONEY_CHECKOUT"],
  [{ razorpayOptions: {} }, "razorpay", true, "PW_RAZORPAY_CHECKOUT"],
  [{ location: "https://pay.test/1" }, "instamojo", false, "PW_INSTAMOJO_CHECKOUT"],
  [{ location: "https://pay.test/1" }, "instamojo", true, undefined],
  [{ resultType: "message", description: ["Your weekly limit is reached"] }, "instamojo", false, undefined],
  [{}, "card", false, undefined],
])("the result %j of %s (native: %s) goes to %s", (data, method, isNative, notice) => {
  expect(findCheckout({ result: { success: true, data }, payload: { method } }, isNative)).toBe(notice);
});
