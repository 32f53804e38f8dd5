/*
 * Plays the cashier's tab and PaymentIQ around the payment provider and checks what goes out, what
 * the player is told and when the form is free again. Each test calls setUp for fresh stubs, then
 * usually choose, submit and answer, in this order; cards go through chooseCard, because their
 * fields must be loaded before a submit. Requests stay pending until a test ends them, so answers
 * can be late, lost or out of order. The values object links the steps: a change notice writes
 * into it, and the next choose enters its contents into the form again.
 */
import { describe, expect, test, vi } from "vitest";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import type { ConfirmRequest } from "#registry/notices";
import { amounts } from "#services/currencies/amounts";
import { noDetails } from "#web-api/userRecords";
import type { MethodsById } from "../../data/models";
import { deposit, twinOf } from "../../twins";
import type { PaymentType } from "../../vocabulary";
import type { HostedFieldsOptions } from "../scripts";
import { createProviders, pass, serveScripts } from "../testing";

// Vitest lifts both calls above the imports, so the modules under test get the replacements
// although these lines stand below.
vi.mock("#services/helper/loading");
// The factory uses no outside names: it is lifted with its call and may run before the constants
// of this module exist.
vi.mock("../card/frameStyles", () => ({ readFieldLook: () => ({}), createFrameStyles: () => "" }));

/**
 * The slash in the merchant's id shows where it is escaped: the encrypter's address ends in m%2F1,
 * while a request body keeps m/1.
 */
const ids = { endpoint: "https://piq.test", merchantId: "m/1", sessionId: "session-7", userId: "7" };
/**
 * Month and year are delivered as texts and leave as the numbers 12 and 2030; ccname leaves as
 * cardHolder.
 */
const goodCard = {
  encCreditcardNumber: "enc-4242",
  encCvv: "enc-123",
  expiryMonth: "12",
  expiryYear: "2030",
  ccname: "Mira",
};
const paid = { success: true, txState: "SUCCESSFUL" };
/**
 * Told when a request went out but its end is unknown: no answer within a minute, a lost
 * connection or the state INCONSISTENT.
 */
const unconfirmed = { text: "pw-cashier-request-failed" };
/**
 * Told when a submit ends before any payment request went out.
 */
const unfinished = { text: "pw-cashier-payment-unfinished" };

/** One payment tab, a page, and a PaymentIQ that answers when the test says so. */
function setUp(paymentType: PaymentType = "deposit") {
  // In the order of sending; an entry's fetch stays pending until its end is called.
  const calls: { address: string; body: unknown; end(reply: object): void }[] = [];
  const fieldSets: HostedFieldsOptions[] = [];
  const cashiers: unknown[][] = [];
  // One element answers to every id, so the card's wrapper and the overlay's container are the
  // same object; the spy tells whether it was emptied.
  const element = { querySelector: () => null, querySelectorAll: () => [], replaceChildren: vi.fn() };
  vi.stubGlobal("location", { href: "https://client.test/", protocol: "https:" });
  // A real EventTarget, so listeners can be added and removed as on a browser's window.
  vi.stubGlobal("window", Object.assign(new EventTarget(), { open: vi.fn() }));
  vi.stubGlobal("document", { getElementById: () => element });
  vi.stubGlobal("fetch", async (address: string, request: { body: string }) => {
    const reply = await new Promise((end) => calls.push({ address, body: JSON.parse(request.body), end }));
    // An Error as the reply makes fetch reject, as it does offline; anything else arrives as JSON
    // with status 200.
    if (reply instanceof Error) throw reply;
    return Response.json(reply);
  });
  const load = serveScripts({
    HostedFields: {
      FieldTypes: {},
      Field: Array,
      reset() {},
      // Delivers nothing by itself: the test hands over the card through callback()(card), at the
      // moment it wants to examine.
      get() {},
      // Draws nothing and only keeps the options, so that the test decides when onLoadCallback and
      // callback are called.
      setup: (options: HostedFieldsOptions) => fieldSets.push(options),
    },
    _PaymentIQCashier: class {
      constructor(...values: unknown[]) {
        // One entry for each overlay that is created, so the length tells whether one was opened
        // again.
        cashiers.push(values);
      }
    },
  });

  const cashier = createProviders();
  const { send, getModel } = cashier;
  // Holds the names, notices and models of one direction, which lets the same steps serve deposits
  // and withdrawals.
  const tab = twinOf(paymentType);
  const model = getModel("POKER_WIDGET_BAMBORA_PAYMENT_MODEL");
  const values: Record<string, unknown> = {};
  getModel("POKER_WIDGET_CASHIER_SCREEN_MODEL").setCurrentTab(tab.name);
  const screenModel = getModel(tab.screenModel);
  // Takes the tab's part: without this listener a value that the provider announces would reach
  // neither the screen model nor the assertions on values.
  cashier.on(tab.notices.changeField, (entry: { paymentMethodId: string; key: string; value: unknown }) => {
    values[entry.key] = entry.value;
    screenModel.changeValue(entry.paymentMethodId, entry.key, entry.value);
  });

  // An empty psp gives the id "bambora", PaymentIQ's own entry; "skrill" gives "bambora-skrill".
  // The attributes come last and so may replace anything, even the endpoint. The returned method
  // is the very object that is decorated, so a test can read from it what the preparation filled
  // in later.
  async function choose(psp: string, attributes: object = {}) {
    const id = psp ? `bambora-${psp}` : "bambora";
    const method = {
      id,
      originalId: "bambora",
      gateway: "bambora",
      parameters: {},
      hostedfieldsurl: "https://piq.test/fields",
      ...ids,
      ...attributes,
    };
    const methods = cashier.utils.decorateMethods(paymentType, { [id]: method } as unknown as MethodsById);
    getModel("POKER_WIDGET_CASHIER_MODEL").setParam(tab.fields.details, methods);
    // Entered before the notice is sent, so the form is already filled when the provider hears of
    // the choice. A test that needs entries puts them into values first.
    screenModel.setEntries({ [id]: Object.entries(values) });
    send("PW_CASHIER_PAYMENT_METHOD_CHANGED", { paymentMethodId: id, paymentType });
    await pass();
    return method;
  }
  /** As the tab does it when it starts anew. */
  function chooseAnew(psp: string) {
    // The null ends the former choice. Without it, choosing the same id again counts as newer
    // details of the running one, which neither reopens an overlay nor stops a waiting card.
    send("PW_CASHIER_PAYMENT_METHOD_CHANGED", { paymentMethodId: null, paymentType });
    return choose(psp);
  }
  async function loadFields() {
    await pass(1000);
    // Only the newest set reports that it is loaded. Where setup was never called, as with a plain
    // http address, there is no set and the step is skipped.
    fieldSets[fieldSets.length - 1]?.onLoadCallback();
    await pass(100);
  }
  return {
    ...cashier,
    model,
    values,
    calls,
    fieldSets,
    cashiers,
    element,
    load,
    choose,
    chooseAnew,
    loadFields,
    failed: cashier.listen(tab.notices.failed),
    heardCancel: cashier.listen(tab.notices.cancel),
    posted: cashier.listen("PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN"),
    confirms: cashier.listenToShell("POKER_WIDGET_SHOW_CONFIRM") as ConfirmRequest[],
    async chooseCard(attributes?: object) {
      await choose("creditcard", attributes);
      // Sent after the choice: it names the wrapper for the fields, which belong to the method
      // that was just chosen.
      send("PW_CREDIT_CARD_MOUNTED", {
        paymentType,
        paymentMethodId: "bambora-creditcard",
        wrapperId: "card",
      });
      await loadFields();
    },
    submit(method: string, order: object = {}) {
      // Set beforehand, as the provider is expected to take it back; otherwise a false at the end
      // of a test would prove nothing.
      model.setProcessRequested(true);
      send("PW_CASHIER_PROCESS_BAMBORA", {
        ...ids,
        paymentType,
        method,
        amount: "10",
        moneyType: "EUR",
        billAmount: 1000,
        billMoneyType: "EUR",
        ...order,
      });
      return pass();
    },
    // Ends the newest call unless an index names an older one, and throws if there is no such
    // call. The wait afterwards covers the time for which the form may rest, so processRequested
    // is settled when this returns.
    async answer(reply: object, index = calls.length - 1) {
      calls[index]!.end(reply);
      await pass(TAP_TIME);
    },
  };
}

describe("a payment", () => {
  test("goes out once, without the player's login, and is told whatever happens to the tab meanwhile", async () => {
    const { choose, submit, send, answer, calls, alerts, model } = setUp();
    await choose("sticpay");
    await submit("sticpay", { labelId: "vip" });
    send("PW_CASHIER_RESET");
    await choose("sticpay");
    await submit("sticpay");
    // The second submit is held back while the first has no answer, and the form stays busy for as
    // long.
    expect(model.getProcessRequested()).toBe(true);
    await answer(paid);

    const attributes = { mt: "EUR", psp: "sticpay" };
    // The label proves that the single call is the first submit's, as the second had none. The
    // body is compared as a whole, so an additional entry, such as a login, would fail here. The
    // session id carries the currency of the bill: session-7 and EUR become session-7_EUR.
    expect(calls.map(({ address, body }) => [address, body])).toEqual([
      [
        "https://piq.test/api/webredirect/deposit/process",
        {
          sessionId: "session-7_EUR",
          userId: "7",
          merchantId: "m/1",
          amount: "10",
          labelId: "vip",
          attributes,
        },
      ],
    ]);
    expect([alerts, model.getProcessRequested()]).toEqual([[{ text: "pw-cashier-deposit-success" }], false]);
  });

  test("in another currency is billed in that one's units", async () => {
    const { choose, submit, calls } = setUp();
    vi.spyOn(amounts.currencyHelper, "getMoneyTypeByIsoCode").mockReturnValue(5);
    // String would write this number as 1.2e-7, so the text expected below proves that small
    // amounts are sent with all their digits.
    const convert = vi.spyOn(amounts.dataFormatter, "convertCashToFunds").mockReturnValue(0.00000012);
    await choose("coinspaid");
    // An amount that is no number sends nothing and doesn't hold back the next submit: the only
    // call comes from the 12.
    await submit("coinspaid", { billMoneyType: "BTC", billAmount: Number.NaN });
    await submit("coinspaid", { billMoneyType: "BTC", billAmount: 12 });
    expect(calls).toMatchObject([{ body: { amount: "0.00000012", sessionId: "session-7_BTC" } }]);
    expect(convert).toHaveBeenCalledWith(12, 5, { useCurrencyForShow: false });
  });

  test("that isn't answered for a minute is unconfirmed and blocks no further one; its late answer is told", async () => {
    const { choose, submit, answer, errors, alerts, model } = setUp("withdrawal");
    await choose("sticpay");
    await submit("sticpay");
    await pass(60_000);
    // The message comes after the minute, but the form rests for TAP_TIME more before it is free.
    expect([errors, model.getProcessRequested()]).toEqual([[unconfirmed], true]);
    await pass(TAP_TIME);
    expect(model.getProcessRequested()).toBe(false);
    await submit("sticpay");
    await answer(paid, 0);
    // The late answer to the first payment is told, yet it must not free the form, which now waits
    // for the second.
    expect([alerts.length, model.getProcessRequested()]).toEqual([1, true]);
    await answer(paid, 1);
    await pass(TAP_TIME);
    expect([alerts.length, model.getProcessRequested()]).toEqual([2, false]);
  });

  test("of a former player does nothing, and the new one can pay at once", async () => {
    const { choose, submit, answer, changePlayer, alerts, model } = setUp();
    await choose("sticpay");
    await submit("sticpay");
    changePlayer();
    // Session and user are emptied and the form is freed at once, without waiting for the open
    // request.
    expect(model.fields).toMatchObject({ sessionId: "", userId: "", processRequested: false });
    await choose("sticpay");
    await submit("sticpay");
    await answer(paid, 0);
    // The former player's answer is neither shown to the new one nor allowed to end the new one's
    // payment.
    expect([alerts, model.getProcessRequested()]).toEqual([[], true]);
    await answer(paid, 1);
    expect(alerts).toHaveLength(1);
  });

  test("keeps the next one back, but not for good, when its player logs out and in meanwhile", async () => {
    const { choose, submit, answer, changePlayer, alerts, calls, model, listen } = setUp();
    const balances = listen("PW_GET_BALANCE_REQUEST");
    await choose("sticpay");
    await submit("sticpay");
    // Player 7 leaves and comes back, so the open payment is again that of the present player.
    for (const id of [0, 7]) changePlayer(id);
    await choose("sticpay");
    await submit("sticpay");
    await answer(paid, 0);
    // The answer is told, as its player is back. The second submit sent nothing, and the same
    // answer frees the form that it had kept busy.
    expect([alerts.length, calls.length, model.getProcessRequested()]).toEqual([1, 1, false]);
    expect(balances).toHaveLength(1);
  });

  // After the name come the chosen method, the submitted one, changes to the order, the fields
  // that get marked and the messages. An empty field that is drawn is marked and needs no message;
  // one that isn't drawn can't be marked, so a message names it.
  test.each([
    ["another method than the prepared one", "skrill", "neteller", {}, [], []],
    ["no bill currency", "sticpay", "sticpay", { billMoneyType: null }, ["data/attributes/moneyType"], []],
    ["an empty field", "interac", "interac", {}, ["data/attributes/bambora-interac/email"], []],
    [
      "an empty field that isn't drawn",
      "directa24",
      "directa24",
      {},
      [],
      [{ text: expect.stringContaining("countryId") }],
    ],
    ["PaymentIQ's own entry", "", "", {}, [], [unfinished]],
  ])("isn't sent with %s", async (_name, chosen, submitted, order, pointers, messages) => {
    const { choose, submit, calls, failed, errors, model, facade } = setUp();
    facade.registerParam("PokerWidgets--cashier--allowBamboraCashierIframe", false);
    await choose(chosen);
    await submit(submitted, order);
    // toMatchObject also compares the lengths of arrays, so an empty list of pointers proves that
    // no field was marked.
    expect(failed).toMatchObject(
      pointers.map((pointer) => ({ data: { errors: [{ source: { pointer } }] } })),
    );
    expect([calls, errors, model.getProcessRequested()]).toEqual([[], messages, false]);
  });

  test("that is lost or refused is told and not repeated, and analytics learn nothing that was entered", async () => {
    const { choose, submit, answer, values, calls, errors, listenToShell } = setUp("withdrawal");
    const events = listenToShell("PW_ANALYTIC_SEND_EVENT");
    Object.assign(values, {
      "bambora-venuspoint/username": "mira 77 ",
      "bambora-venuspoint/password": "hunter2",
    });
    // Months count from 0, so this is March 2027, which the error text below contains as 03/27.
    values["bambora-venuspoint/expiry"] = new Date(2027, 2);
    await choose("venuspoint", { parameters: { "bambora-venuspoint/expiry": { name: "customExpiryDate" } } });
    const msg = "No hunter2 for MIRA-77 until 03/27 in session-7";
    const unknown = { txState: "INCONSISTENT", errors: [{ msg: "Read timeout" }] };
    // A lost request, an unknown end and a refusal. The second has an error text too, but its
    // state counts first, so only the refusal is told in PaymentIQ's words.
    for (const reply of [new Error("offline"), unknown, { errors: [{ msg }] }]) {
      await submit("venuspoint");
      await answer(reply);
    }
    // The blank at the end of the entry is cut off before it is sent.
    expect(calls[0]).toMatchObject({ body: { username: "mira 77" } });
    expect([calls.length, errors]).toEqual([3, [unconfirmed, unconfirmed, { text: msg }]]);
    // The player reads the full text, analytics get a mark in place of the password, the name, the
    // expiry date and the session. MIRA-77 is found though "mira 77 " was entered, so case and
    // separators don't count in the search.
    expect(events[2]).toMatchObject({ eventValue: "errorMessage: No … for … until … in …" });
  });

  test.each([
    ["a refusal", { errors: [{ msg: "No" }] }, false],
    ["a success", paid, true],
    ["a page to go on with", { success: true, redirectOutput: { url: "https://bank.test/" } }, true],
    ["a loss", new Error("offline"), true],
    ["an unknown end", { txState: "INCONSISTENT" }, true],
  ])("after %s the form rests only if it can't simply be put right", async (_name, reply, rests) => {
    const { choose, submit, calls, model } = setUp();
    await choose("sticpay");
    await submit("sticpay");
    // Lets time go by before the answer, which shows that the rest is counted from the answer and
    // not from the submit.
    await pass(3000);
    calls[0]!.end(reply);
    await pass(TAP_TIME - 1);
    // One millisecond before TAP_TIME is over, only the plain refusal has freed the form; every
    // other end still holds it.
    expect(model.getProcessRequested()).toBe(rests);
    await pass();
    expect(model.getProcessRequested()).toBe(false);
  });

  test("outlives a new token: the bank's page stays open when the tab starts anew with the same method", async () => {
    const { choose, submit, answer, listen, posted } = setUp();
    const hidden = listen("PW_CASHIER_HIDE_AUTO_SENDING_FORM_IFRAME_SCREEN");
    await choose("sticpay");
    await submit("sticpay");
    await answer({ success: true, redirectOutput: { url: "https://bank.test/" } });
    // The same id without a null in between counts as newer details, so no notice may hide the
    // bank's page.
    await choose("sticpay");
    expect([posted.length, hidden]).toEqual([1, []]);
  });

  test("doesn't mark the form of another method with its errors", async () => {
    const { choose, submit, answer, failed, errors } = setUp();
    await choose("sticpay");
    await submit("sticpay");
    await choose("skrill");
    // The error names a field, but skrill's form is on the screen by now; the text is told as a
    // message instead.
    await answer({ errors: [{ field: "amount", msg: "Too little" }] });
    expect([failed, errors]).toEqual([[], [{ text: "Too little" }]]);
  });

  test("opens a window only after its own player's yes, and keeps the names of the bank's parameters", async () => {
    const { choose, submit, answer, confirms, posted, changePlayer, getModel } = setUp();
    const link = { container: "window", method: "GET", url: "https://bank.test/" };
    await choose("sticpay");
    // The bare link is opened by window.open, the one with parameters is posted as a form; both
    // wait for the confirmation.
    for (const redirectOutput of [link, { ...link, parameters: { merchant_id: "1", merchantId: "2" } }]) {
      await submit("sticpay");
      await answer({ success: true, redirectOutput });
      expect([posted, getModel("POKER_WIDGET_CASHIER_MODEL").getDepositRequested()]).toEqual([[], true]);
      confirms.at(-1)!.confirm?.();
      // A second yes to the same question does nothing: the first link is opened once and the
      // second is posted once.
      confirms.at(-1)!.confirm?.();
      await pass();
    }
    await submit("sticpay");
    await answer({ success: true, redirectOutput: link });
    changePlayer();
    // A yes that comes after the player has changed opens nothing.
    confirms[2]!.confirm?.();
    expect(vi.mocked(window.open).mock.calls).toEqual([["https://bank.test/", "_blank"]]);
    // The two names differ only in their style. Converting them to one style would merge them and
    // lose a value.
    expect(posted).toMatchObject([
      { redirect: true, formData: { elements: [{ name: "merchant_id" }, { name: "merchantId" }] } },
    ]);
  });
});

describe("the preparation", () => {
  // Sets name and country before the first choice, as the preparation fills them in. Without a
  // country, directa24 stops at an empty countryId.
  function setUpBanks() {
    const cashier = setUp();
    cashier.client.setUserDetails({ ...noDetails, id: 7, firstName: "Mira" });
    cashier.client.setUserCountryCode("br");
    return cashier;
  }

  test("fills in what is known of the player, and offers the banks of the country", async () => {
    const { choose, submit, answer, calls, errors, failed, model } = setUpBanks();
    const method = await choose("directa24", {
      parameters: { "bambora-directa24/first_name": { name: "first_name" } },
    });
    // Too early: nothing goes out, and nobody is asked for a bank that can't be chosen yet.
    await submit("directa24");
    // The one call is the request for the banks, not a payment.
    expect([calls.length, errors, failed]).toEqual([1, [], []]);
    await answer([{ code: "BB", name: "Banco Sul" }]);
    expect(calls[0]!.body).toEqual({ merchantId: "m/1", countryCode: "br" });
    // The bank from the answer is offered and is also entered as the value, so the player needn't
    // choose.
    expect(method.parameters).toMatchObject({
      "bambora-directa24/first_name": { value: "Mira" },
      "bambora-directa24/countryId": { value: "br" },
      "bambora-directa24/service": { value: "BB", multiOptions: { BB: "Banco Sul" } },
    });
    expect(model.getReady()).toBe(true);
  });

  test("is over when the newest choice has its banks, whenever an older one gets them", async () => {
    const { choose, answer, model } = setUpBanks();
    await choose("directa24");
    const method = await choose("directa24");
    const withBank = (value: string | null) => ({ parameters: { "bambora-directa24/service": { value } } });
    await answer([{ code: "OLD", name: "Older bank" }], 0);
    // The answer to the older choice neither ends the preparation nor fills the newer method's
    // select.
    expect([model.getReady(), method]).toMatchObject([false, withBank(null)]);
    await answer([{ code: "BB", name: "Banco Sul" }], 1);
    expect([model.getReady(), method]).toMatchObject([true, withBank("BB")]);
  });

  test("fails with PaymentIQ's words, but only while it is the newest", async () => {
    const { choose, answer, errors, model } = setUpBanks();
    await choose("directa24");
    await choose("skrill");
    // An object with a description in place of a list of banks is a failure. This one belongs to
    // directa24, so it leaves skrill ready and shows no message.
    await answer({ description: "Too late" });
    expect(model.fields).toMatchObject({ ready: true, error: false });
    await choose("directa24");
    await answer({ description: "No banks" });
    expect([errors, model.getError()]).toEqual([[{ text: "No banks" }], true]);
  });

  test("loads the encrypter once, and never from a plain address", async () => {
    const { choose, load, model } = setUp();
    await choose("creditcard", { endpoint: "http://piq.test" });
    // The plain http endpoint ends in the screen error before anything is loaded; load has no
    // entry for it below.
    expect(model.fields).toMatchObject({ ready: false, error: true });
    await choose("creditcard");
    await choose("sirenpay");
    // Both card methods share one script: sirenpay, chosen second, adds no further call.
    expect(load.mock.calls).toEqual([
      ["https://piq.test/api/viq/jscardencrypter/m%2F1", { id: "jscardencrypter" }],
    ]);
  });

  test("draws PaymentIQ's own cashier also when the overlay comes after the script", async () => {
    const { choose, cashiers, send } = setUp();
    const found = document.getElementById;
    // The script is there but its container isn't, so nothing can be drawn until the mounted
    // notice comes.
    document.getElementById = () => null;
    await choose("bamborawallet");
    expect(cashiers).toEqual([]);
    document.getElementById = found;
    send("PW_CASHIER_IFRAME_MOUNTED");
    expect(cashiers).toHaveLength(1);
  });

  test("opens PaymentIQ's own cashier again by the tab's button, which asks for nothing and sends no payment", async () => {
    const { choose, submit, calls, cashiers, model, send, heardCancel, getModel } = setUp();
    const method = await choose("bamborawallet", { parameters: { billCurrency: { name: "billCurrency" } } });
    // Decoration empties this method's parameters, even those the server sent, so the form has no
    // field to ask for.
    expect(method.parameters).toEqual({});
    const account = getModel("POKER_WIDGET_CASHIER_MODEL");
    // Noted first, so that the false below can only come from closing the overlay.
    account.noteAnswer("balanceRequested");
    send("PW_CASHIER_IFRAME_CLOSE");
    expect(heardCancel).toHaveLength(1);
    expect(account.hasNewAnswer("balanceRequested")).toBe(false);
    await submit("bamborawallet");
    // The submit opened a second overlay instead of sending a request, and the form is free again.
    expect([calls.length, cashiers.length]).toEqual([0, 2]);
    expect(model.fields).toMatchObject({ bamboraCashierIframeOpened: true, processRequested: false });
  });

  test("opens the overlay, unless its script is missing", async () => {
    const { choose, chooseAnew, load, model, cashiers, send } = setUp();
    // Only the first load fails, so the new start can succeed with the same script.
    load.mockRejectedValueOnce(new Error("offline"));
    await choose("bamborawallet");
    expect(model.fields).toMatchObject({ error: true, bamboraCashierIframeOpened: false });
    await chooseAnew("bamborawallet");
    expect(model.fields).toMatchObject({ ready: true, bamboraCashierIframeOpened: true });
    // The overlay is told the ids but not the endpoint.
    const { endpoint: _, ...known } = ids;
    const options = {
      ...known,
      locale: "de",
      environment: "production",
      method: "deposit",
      showAmountLimits: true,
    };
    expect(cashiers).toEqual([["#cashier-iframe", options, expect.any(Function)]]);

    send("PW_CASHIER_IFRAME_CLOSE");
    // Newer details of the same method.
    await choose("bamborawallet");
    expect(model.fields).toMatchObject({ ready: true, bamboraCashierIframeOpened: false });
  });

  test.each<[string, (cashier: ReturnType<typeof setUp>) => void]>([
    ["for the next player", ({ changePlayer }) => changePlayer()],
    ["when the cashier is closed", ({ send }) => send("PW_ON_HIDE")],
    ["upon a refresh", ({ send }) => send("PW_CASHIER_RESET")],
    ["for another tab", ({ send }) => send("PW_CASHIER_TAB_CHANGED", "history")],
  ])("keeps the open overlay for a new token, and empties it %s", async (_name, leave) => {
    const cashier = setUp();
    const { choose, cashiers, model, element } = cashier;
    // The second round stands for a new token: the overlay that is already open is kept and not
    // created again.
    for (let start = 0; start < 2; start++) await choose("bamborawallet");
    expect([cashiers.length, model.getBamboraCashierIframeOpened()]).toEqual([1, true]);
    leave(cashier);
    expect(model.getBamboraCashierIframeOpened()).toBe(false);
    expect(element.replaceChildren).toHaveBeenCalledOnce();
  });
});

describe("a card", () => {
  test("is sent as it was delivered for this submit, and is kept nowhere", async () => {
    const { chooseCard, submit, fieldSets, calls, values } = setUp();
    await chooseCard();
    await submit("creditcard");
    // Comes while the first submit still waits for its card, and must not lead to a second
    // payment.
    await submit("creditcard");
    fieldSets[0]!.callback()(goodCard);
    await pass(1000);
    expect(calls).toMatchObject([
      {
        body: {
          encCreditcardNumber: "enc-4242",
          encCvv: "enc-123",
          expiryMonth: 12,
          expiryYear: 2030,
          cardHolder: "Mira",
        },
      },
    ]);
    // Keys may remain, but nothing of the card may be left in their values.
    expect(Object.values(values).join("")).toBe("");
  });

  test("with errors stops, and the errors come after the values that would clear them", async () => {
    const { chooseCard, submit, fieldSets, calls, on, model } = setUp();
    let shown: unknown;
    on("PW_CASHIER_SET_HOSTED_FIELDS_ERRORS", (errors) => {
      shown = errors;
    });
    // Any change of a value wipes the errors, as the form would. They survive to the assertion
    // only if they are announced last.
    on(deposit.notices.changeField, () => {
      shown = undefined;
    });
    await chooseCard();
    await submit("creditcard");
    // The card is complete, yet the errors next to it are enough to send nothing and free the
    // form.
    fieldSets[0]!.callback()({ errors: { encCvv: "Short" }, ...goodCard });
    await pass(1000);
    expect([shown, calls, model.getProcessRequested()]).toEqual([{ encCvv: "Short" }, [], false]);
  });

  test("that comes too late pays for neither this submit nor the next", async () => {
    const { chooseCard, loadFields, submit, fieldSets, calls, errors } = setUp();
    await chooseCard();
    await submit("creditcard");
    // No card was delivered within this wait, so the submit ends as unfinished.
    await pass(1000);
    expect([calls, errors]).toEqual([[], [unfinished]]);
    // After that the fields are set up again, which adds the second set used below.
    await loadFields();
    await submit("creditcard");
    fieldSets[1]!.callback()({ ...goodCard, encCreditcardNumber: "enc-new" });
    // Arrives last, but from the older set: it must not replace enc-new.
    fieldSets[0]!.callback()(goodCard);
    await pass(1000);
    expect(calls).toMatchObject([{ body: { encCreditcardNumber: "enc-new" } }]);
  });

  test("is paid with, though newer details come during the wait, and a used session is renewed", async () => {
    const { chooseCard, choose, submit, answer, fieldSets, calls, heardCancel } = setUp();
    await chooseCard();
    await submit("creditcard");
    fieldSets[0]!.callback()(goodCard);
    // Newer details of the same method; the wait goes on and the card is still paid with.
    await choose("creditcard");
    await pass(1000);
    expect(calls).toHaveLength(1);
    await answer({ errors: [{ msg: "Declined" }] });
    // The refusal leads to one cancel notice, while the newer details didn't set up the fields a
    // second time.
    expect([heardCancel.length, fieldSets.length]).toEqual([1, 1]);
  });

  // Each change happens after the card was delivered but before the wait is over. The player who
  // is still there is told that the payment is unfinished; after a change of player there is no
  // message.
  test.each<[string, object[], (cashier: ReturnType<typeof setUp>) => unknown]>([
    ["method changes", [unfinished], ({ choose }) => choose("other", { originalId: "other" })],
    [
      "tab changes",
      [unfinished],
      ({ getModel }) => getModel("POKER_WIDGET_CASHIER_SCREEN_MODEL").setCurrentTab("status"),
    ],
    ["tab starts anew with a new token", [unfinished], ({ chooseAnew }) => chooseAnew("creditcard")],
    ["player changes", [], ({ changePlayer }) => changePlayer()],
  ])("isn't sent when the %s during the wait, and its own player hears that", async (_name, told, change) => {
    const cashier = setUp();
    await cashier.chooseCard();
    await cashier.submit("creditcard");
    cashier.fieldSets[0]!.callback()(goodCard);
    await change(cashier);
    await pass(1000);
    const { calls, errors, values, model } = cashier;
    expect([calls, errors, values, model.getProcessRequested()]).toEqual([[], told, {}, false]);
  });

  test("whose fields have no secure address ends in the screen error, and the next try works", async () => {
    const { chooseCard, fieldSets, model } = setUp();
    await chooseCard({ hostedfieldsurl: "http://piq.test/fields" });
    expect(model.fields).toMatchObject({ error: true, creditCardShowLoader: false });
    await chooseCard();
    expect(model.fields).toMatchObject({ error: false, creditCardShowLoader: false });
    // Field is Array here, so each field is the list of its constructor's arguments, and the third
    // is the name. A single set proves that the first try set up none.
    expect(fieldSets.map(({ fields }) => fields.map((field) => (field as string[])[2]))).toEqual([
      ["encCreditcardNumber", "customExpiryDate", "encCvv", "ccname"],
    ]);
  });
});
