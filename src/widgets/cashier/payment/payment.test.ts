/*
 * Drives a cashier with prepared server replies and a controlled clock, and checks what it
 * requests, tells and shows while a player pays. A test sends the notice that a tap would cause,
 * answers the pending request and then reads the model's fields or the notices collected so far. A
 * request without an entry in `replies` stays open until `answer` is called, which lets a test put
 * a change of tab, method or player before the answer. Listeners must be added before the step
 * that they watch, and a further payment usually needs `untilNextTap` first.
 */
import { afterEach, expect, test, vi } from "vitest";
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import { PokerWidgetScreensModel } from "#shell/screens/PokerWidgetScreensModel";
import { CheckoutController, type Ending } from "../providers/checkouts/CheckoutController";
import { PokerWidgetRBKMoneyModel } from "../providers/models";
import {
  type Cashier,
  currency,
  EUR,
  euroToDollar,
  listOf,
  oneOf,
  openCashier,
  refusal,
  settle,
  untilNextTap,
  useFakeTimers,
} from "../testing";
import type { OutsidePagesController } from "./OutsidePages";

useFakeTimers();
// Tests replace `window`, `fetch`, `location` and other globals; without this a stub would still
// be there in the next test.
afterEach(() => vi.unstubAllGlobals());

/**
 * Told when a reply can't be used, and also when a payment has had no answer for 60 seconds.
 */
const INVALID = "pw-cashier-invalid-response";

/**
 * Serves both as the list of methods and as the details of a single one, since both replies have
 * the same shape. With one currency, EUR, a method needs no choice by the player before it can be
 * paid.
 */
const describeMethods = (...ids: string[]) => ({
  data: ids.map((id) => ({
    id,
    attributes: { moneyTypes: ["EUR"] },
    parameters: { amount: { name: "amount", value: "" }, iban: { name: "iban", type: "text", value: "" } },
  })),
});
const resultOf = (type: string, attributes: object) => ({ data: [{ id: "1", type, attributes }] });
const paid = resultOf("message", { success: true });
/**
 * The attributes are spread last, so a caller can replace the default action, as the test about
 * the login does.
 */
const formOf = (attributes: object) => resultOf("form", { action: "https://pay.example", ...attributes });
/**
 * With this target the cashier posts the form by `fetch` and gets the answer itself, so tests with
 * this reply stub `fetch`.
 */
const selfSent = formOf({ autosubmit: true, target: "_self" });
const screen = (cashier: Cashier) => cashier.fieldsOf("POKER_WIDGET_CASHIER_DEPOSIT_SCREEN_MODEL");
const isPaying = (cashier: Cashier) => cashier.fieldsOf("POKER_WIDGET_CASHIER_MODEL").depositRequested;

/**
 * Opens the cashier on its deposit tab and answers the one request for details that this causes,
 * for "card". `getDeposit` isn't among the standing replies, so later requests for details wait
 * until a test answers them or sets a reply. Entries in `more` replace the defaults of the same
 * name.
 */
async function openDeposit(wrapper = "qt", more: Record<string, object> = {}) {
  const replies = {
    getDeposits: describeMethods("card", "bank", "wallet"),
    getCountries: listOf({ id: 1 }),
    ...more,
  };
  const cashier = await openCashier({ storedTab: "deposit", replies });
  cashier.facade.registerModel(
    "PokerWidgets--POKER_WIDGET_SCREENS_MODEL",
    new PokerWidgetScreensModel("PokerWidgets"),
  );
  cashier.facade.registerParam("PokerWidgets--wrapper", wrapper);
  await cashier.answer("getDeposit", describeMethods("card"));
  return cashier;
}

/**
 * Leaves a deposit of 20 by "card" sent and unanswered. The standing reply for `getDeposit` is set
 * because the cashier loads the method's details again after several outcomes; a test that wants
 * to hold that reload back sets it to `undefined`.
 */
async function startPayment(wrapper?: string) {
  const cashier = await openDeposit(wrapper);
  cashier.replies.getDeposit = describeMethods("card");
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  return cashier;
}

test.each([
  ["its details", describeMethods("wallet")],
  ["its error", new Error("lost")],
])(
  "the method that was tapped last is chosen, though another one was still loading: %s",
  async (_, reply) => {
    const cashier = await openDeposit();
    // "wallet" is tapped while the details of "bank" are still on their way, so two requests are
    // open.
    for (const id of ["bank", "wallet"]) cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", id);
    await cashier.answer("getDeposit", describeMethods("bank"));
    // The answer for "bank" is out of date and must change nothing: "card" stays on screen and
    // "wallet" is still awaited.
    expect(screen(cashier)).toMatchObject({ paymentMethodId: "card", awaitedMethodId: "wallet" });
    // Tapping the method on screen withdraws the wish for "wallet". Whatever comes for that now,
    // details or an error, must neither replace "card" nor set the error flag.
    cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "card");
    await cashier.answer("getDeposit", reply);
    expect(screen(cashier)).toMatchObject({ paymentMethodId: "card", requestMethodError: false });
  },
);

/**
 * The id has to equal that of a limit in `included`, which the test builds in the same form, for
 * instance `bank-USD`.
 */
const limited = (isoCode: string) => ({
  relationships: { paymentLimits: { data: [{ type: "payment-limits", id: `bank-${isoCode}` }] } },
});
/**
 * A row's `attributes` replace the default object as a whole, so the rows have to repeat the
 * currencies.
 */
const moneyTypes = ["EUR"];

// A row gives the ids that are paid, what is changed in the method, and the errors told. With
// `limited("USD")` the method takes EUR alone, so the limit doesn't touch the currency in use and
// "bank" is paid; with `limited("EUR")` nothing goes out.
test.each<[string, string[], object, string[]?]>([
  ["doesn't pay what is only explained", [], { attributes: { moneyTypes, disableDepositProcess: true } }],
  ["doesn't pay what has a page of its own", [], { attributes: { moneyTypes, iframeSrc: "https://a.shop" } }],
  ["doesn't pay a coin, which is sent to an address", [], { id: "litecoin" }],
  ["doesn't pay where a limit blocks", [], limited("EUR")],
  ["doesn't pay in a currency that nobody can choose", [], { attributes: { moneyTypes: ["JPY"] } }],
  [
    "asks for a currency before it pays",
    [],
    { attributes: { moneyTypes: ["EUR", "USD"] } },
    ["pw-cashier-empty-money-type-error"],
  ],
  ["pays where a limit blocks another currency", ["bank"], limited("USD")],
])("the host's button %s", async (_, paid, more, told = []) => {
  const cashier = await openDeposit();
  const method = { ...describeMethods("bank").data[0]!, ...more };
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "bank");
  // Both limits are sent in every case, so it's the method's relationship that decides which one
  // applies.
  const included = ["EUR", "USD"].map((isoCode) => ({
    type: "payment-limits",
    id: `bank-${isoCode}`,
    attributes: { type: LimitExceededType.NOT_VERIFIED },
  }));
  await cashier.answer("getDeposit", { data: [method], included });
  cashier.send("WA_OK");
  // The id is taken from the reply, not from the tap: in the litecoin row "bank" is tapped, but
  // the details that come name "litecoin".
  expect([screen(cashier).paymentMethodId, cashier.sent("doDeposit")]).toEqual([method.id, paid]);
  // The form of the next method hasn't come yet, so nothing is wrong with it.
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "wallet");
  cashier.send("WA_OK");
  expect(cashier.errors()).toEqual(told);
});

// The gateway's reply repeats the presets "visa" and "amex". If the cashier took the first one
// again, the second step would be paid by "visa" although the player had chosen "amex".
test("a gateway that lists a method's presets again is paid where the payment began", async () => {
  const presets = ["visa", "amex"].map((id) => ({
    type: "payment-gateway-preset",
    id,
    attributes: { label: id },
  }));
  const [method] = describeMethods("cards").data;
  const listed = {
    data: [{ ...method!, relationships: { paymentGatewayPreset: { data: presets } } }],
    included: presets,
  };
  const cashier = await openDeposit("qt", { getDeposits: listed });
  // These details come without the presets, so the link between "cards" and "amex" has to be kept
  // from the list of methods.
  cashier.replies.getDeposit = { data: [method!] };
  const requests = cashier.heard("PW_CASHIER_DEPOSIT_REQUEST");
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "amex");
  await settle();
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  await cashier.answer("doDeposit", { ...listed, data: [{ ...listed.data[0]!, type: "payment-gateway" }] });
  await untilNextTap();
  cashier.send("WA_OK");
  expect(screen(cashier)).toMatchObject({ paymentMethodId: "amex", paymentStep: 1 });
  // Both steps go to the server under the method's id "cards", with the tapped preset beside it.
  // The array comparison also checks that there were exactly two requests.
  const request = { id: "cards", payload: { isPreset: true, fromPreset: { id: "amex" } } };
  expect(requests).toMatchObject([request, request]);
});

// After a login several data are loaded, and the user's details are made the last to arrive. The
// request for the method must follow within 10 milliseconds of them, so a fixed waiting time or
// slow polling would show up here.
test("the first method's details are asked for as soon as the last data are here", async () => {
  const cashier = await openDeposit();
  // Id 0 with an empty token is a logout. The following login makes the cashier load its data
  // afresh.
  await cashier.changePlayer(0, "");
  const { getUserDetails } = cashier.replies;
  delete cashier.replies.getUserDetails;
  await cashier.changePlayer(7);
  const asked = cashier.sent("getDeposit").length;
  const start = Date.now();
  // NaN isn't less than 10, so the last check fails as well if the request is never heard.
  let delay = Number.NaN;
  const request = "PokerWidgets--cashier--PW_CASHIER_DEPOSIT_GET_METHOD_REQUEST";
  cashier.facade.addNotificationListener(request, () => {
    delay = Date.now() - start;
  });
  await cashier.answer("getUserDetails", getUserDetails!);
  expect(cashier.sent("getDeposit")).toHaveLength(asked + 1);
  expect(delay).toBeLessThan(10);
});

test("another method that takes the same currencies keeps the chosen one and the amount", async () => {
  const cashier = await openDeposit();
  const inBoth = (id: string) => {
    const [method] = describeMethods(id).data;
    return { data: [{ ...method, attributes: { moneyTypes: ["EUR", "USD"] } }] };
  };
  for (const id of ["bank", "wallet"]) {
    cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", id);
    await cashier.answer("getDeposit", inBoth(id));
    if (id === "bank") {
      // With two currencies to choose from, none is chosen for the player.
      expect(screen(cashier).currentCurrency).toBeNull();
      cashier.send("PW_CASHIER_DEPOSIT_CHANGE_CURRENT_CURRENCY", "USD");
      cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "25" });
    }
  }
  // The 25 typed for "bank" is kept in hundredths as 2500. "wallet" takes the same two currencies,
  // so neither USD nor the amount has to be entered again.
  expect(screen(cashier)).toMatchObject({ paymentMethodId: "wallet", currentCurrency: "USD", amount: 2500 });
});

// The currency has 8 decimals, of which 4 are usually shown. 0.00025 is therefore 25,000 of the
// smallest units, and a text limited to 4 decimals would tell another amount than the one billed.
test("an amount is billed and told as it was typed, also where its currency usually shows fewer decimals", async () => {
  const cashier = await openDeposit("qt", { getCurrencies: listOf(currency("EUR", EUR, 8, 4)) });
  const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "0,00025" });
  expect(screen(cashier).amount).toBe(25_000);
  cashier.send("WA_OK");
  await cashier.answer("doDeposit", paid);
  expect(made).toEqual([{ amount: "0.00025" }]);
});

// A row holds the typed text, the currency's decimals, the text that goes out, or null if the
// amount is refused as unclear, and how the currency is shown. A separator followed by three
// digits may mark thousands: "1,250" could be 1250 or 1.25, so it is refused unless the comma is
// the decimal separator. "0,250" has no such second reading. An empty text isn't unclear and goes
// out empty.
test.each<[string, number, string | null, { decimalSeparator?: string; precisionForShow?: number }?]>([
  ["12,5", 2, "12.5"],
  [" 20 ", 2, "20"],
  ["0,1234", 4, "0.1234"],
  ["", 2, ""],
  ["10,000", 2, null],
  ["10.999", 2, null],
  ["20 000", 2, null],
  ["1.234,50", 2, null],
  ["-150", 2, null],
  ["12,5", 0, null],
  ["1,250", 3, null],
  ["12,500", 6, null],
  ["1.250", 3, "1.250"],
  ["0,250", 3, "0.250"],
  ["1,25", 3, "1.25"],
  ["1.250", 3, null, { decimalSeparator: "," }],
  ["1,250", 3, "1.250", { decimalSeparator: "," }],
  ["1.250", 3, null, { precisionForShow: 0 }],
  ["1.25", 3, "1.25", { precisionForShow: 0 }],
])(
  "the amount %j in a currency with %i decimals goes out as %j",
  async (typed, decimals, amount, shown = {}) => {
    // `shown` is spread last, so its separator and its number of shown decimals win over those
    // that `currency` gives.
    const getCurrencies = listOf({ ...currency("EUR", EUR, decimals), ...shown });
    const cashier = await openDeposit("qt", { getCurrencies });
    const requests = cashier.heard("PW_CASHIER_DEPOSIT_REQUEST");
    cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: typed });
    cashier.send("WA_OK");
    // For an unclear amount the list must be empty: no request may have left at all.
    expect(requests).toMatchObject(amount === null ? [] : [{ data: { amount } }]);
    // The message carries a sample in the player's own notation: "1000.00" by default, "1000,00"
    // with a comma as separator, and plain "1000" where no decimals are shown.
    const { decimalSeparator = ".", precisionForShow = decimals } = shown;
    expect(screen(cashier).errors.card?.amount?.title).toBe(
      amount === null
        ? `pw-cashier-amount-unclear ${precisionForShow ? `1000${decimalSeparator}00` : "1000"}`
        : undefined,
    );
  },
);

test("an unclear amount is a message where the skin shows none, and a method that asks for none tells none", async () => {
  const cashier = await openDeposit();
  const [method] = describeMethods("bank").data;
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "10,000" });
  // With this parameter the skin has no amount field to mark, so the error has to be told as a
  // message instead.
  cashier.facade.registerParam("PokerWidgets--cashier--displayDepositAmountBlock", false);
  cashier.send("WA_OK");
  expect(cashier.errors()).toEqual(["pw-cashier-amount-unclear 1000.00"]);
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "bank");
  await cashier.answer("getDeposit", { data: [{ ...method, parameters: {} }] });
  const requests = cashier.heard("PW_CASHIER_DEPOSIT_REQUEST") as { data: object }[];
  const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
  // The amount is set although the new method has no parameter for it. It must appear neither in
  // the request, which holds just the currency, nor in what is told after the success.
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "10" });
  cashier.send("WA_OK");
  await cashier.answer("doDeposit", paid);
  expect(requests.map(({ data }) => data)).toEqual([{ moneyType: "EUR" }]);
  expect(made).toEqual([{ amount: "" }]);
});

// The two rates aren't inverses: EUR to USD is 150 with precision 2, so 1.5, and USD to EUR is 50,
// so 0.5. That makes it visible which of them was used, and both payments here exchange euros for
// dollars.
test("what a payment costs or brings in another currency follows the rate of its direction, whichever one amounts are shown in", async () => {
  const rates = [
    { currencyFrom: "EUR", currencyTo: "USD", exchangeRate: 150, precision: 2 },
    { currencyFrom: "USD", currencyTo: "EUR", exchangeRate: 50, precision: 2 },
  ];
  // `billCurrency` is what the player pays from or is paid in, while `moneyTypes` holds the
  // currency of the amount.
  const billedIn = (moneyType: string, bill: string) => ({
    data: [
      {
        id: "wallet",
        attributes: { moneyTypes: [moneyType] },
        parameters: {
          billCurrency: { name: "billCurrency", value: "", multiOptions: { [bill]: bill } },
          exchangeRateId: { name: "exchangeRateId" },
        },
      },
    ],
  });
  const cashier = await openDeposit("qt", { getExchangeRates: listOf(...rates) });
  const requests = ["DEPOSIT", "CASHOUT"].map((tab) => cashier.heard(`PW_CASHIER_${tab}_REQUEST`));
  // The currency for display is set to EUR to show that it has no influence on the rate.
  cashier.notify("POKER_WIDGET_CHANGE_CURRENCY_FOR_SHOW", { currency: "EUR" });
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "15" });
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "wallet");
  await cashier.answer("getDeposit", billedIn("USD", "EUR"));
  // 15 dollars at 1.5 dollars per euro cost 10 euros: 1500 / 1.5 = 1000. With the rate of the
  // other direction it would be 1500 x 0.5 = 750.
  expect(screen(cashier)).toMatchObject({ amount: 1500, spendAmount: 1000 });
  cashier.send("WA_OK");

  const cashouts = { getWithdrawals: describeMethods("wallet"), getWithdrawal: billedIn("EUR", "USD") };
  Object.assign(cashier.replies, cashouts);
  await cashier.goTo("cashout");
  cashier.send("PW_CASHIER_CASHOUT_AMOUNT_CHANGE", { value: "10" });
  const { amount, receiveAmount } = cashier.fieldsOf("POKER_WIDGET_CASHIER_CASHOUT_SCREEN_MODEL");
  // Here the euros are given, so the rate multiplies: 1000 x 1.5 = 1500, which is 15 dollars.
  expect({ amount, receiveAmount }).toEqual({ amount: 1000, receiveAmount: 1500 });
  cashier.send("WA_OK");
  // Id 1 is the first rate of the list, EUR to USD. Both the deposit and the cashout must name it.
  const fromEuro = [{ data: { exchangeRateId: 1 } }];
  expect(requests).toMatchObject([fromEuro, fromEuro]);
});

test("payments go on without the exchange rates when these are lost", async () => {
  const cashier = await openDeposit("qt", { getExchangeRates: new Error("lost") });
  expect(screen(cashier).screenReady).toBe(true);
});

// Without rates a method billed in EUR can be paid in EUR alone, so that currency is set by
// itself. Once rates arrive, USD is possible too and the automatic choice is dropped, also after
// the tab was left and opened again. If an amount of 30 has been typed in the meantime it was
// meant in euros, so EUR stays.
test.each([
  ["no choice of the player's, at the first visit", [], "", null],
  ["none at the next one", ["status", "deposit"], "", null],
  ["one for who has typed an amount", [], "30", "EUR"],
])("what was the only currency for want of rates is %s", async (_, tabs, amount, currentCurrency) => {
  const cashier = await openDeposit("qt", { getExchangeRates: new Error("lost") });
  for (const tab of tabs) await cashier.goTo(tab);
  const billCurrency = { name: "billCurrency", value: "", multiOptions: { EUR: "EUR" } };
  cashier.replies.getDeposit = {
    data: [{ id: "bank", attributes: { moneyTypes: ["EUR", "USD"] }, parameters: { billCurrency } }],
  };
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "bank");
  await settle();
  // The method takes EUR and USD, but USD is left out while it can't be converted into the bill's
  // EUR.
  expect(screen(cashier)).toMatchObject({ paymentCurrencies: ["EUR"], currentCurrency: "EUR" });
  if (amount) cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: amount });
  cashier.replies.getExchangeRates = euroToDollar(150);
  cashier.notify("WA_GET_EXCHANGE_RATES_REQUEST");
  await settle();
  expect(screen(cashier)).toMatchObject({ paymentCurrencies: ["EUR", "USD"], currentCurrency });
});

// After a success the method's details are loaded again, and this reload is held open here. A
// payment that is asked for meanwhile is dropped, not queued, so "card" stands in the list once
// even after the reload has ended. The amount is emptied although the reload fails.
test("nothing goes out until a success is dealt with, and a failed reload leaves no amount behind", async () => {
  const cashier = await startPayment();
  const balances = cashier.sent("getBalance").length;
  cashier.replies.getDeposit = undefined;
  await cashier.answer("doDeposit", paid);
  // This goes past the host's button, so the guard has to be in the payment itself.
  cashier.send("PW_CASHIER_DEPOSIT_DO_PAYMENT", "card");
  await cashier.answer("getDeposit", new Error("lost"));
  expect(cashier.sent("doDeposit")).toEqual(["card"]);
  expect(cashier.sent("getBalance")).toHaveLength(balances + 1);
  expect(screen(cashier)).toMatchObject({ paymentAmount: "" });
});

// The answer arrives when the deposit tab is no longer shown and the session has a new token. The
// amount must come from what was sent, since the form can't be relied on any more. Both lists
// still hold the single request of the beginning.
test("an outcome after the tab was left is told with the amount that was sent, and a new token repeats nothing", async () => {
  const cashier = await startPayment();
  const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
  await cashier.goTo("status");
  await cashier.changePlayer(7, "new token");
  await cashier.answer("doDeposit", paid);
  expect(made).toEqual([{ amount: expect.stringContaining("20") }]);
  expect([cashier.sent("doDeposit"), cashier.sent("getDeposit")]).toEqual([["card"], ["card"]]);
});

// The server calls the player 5001 and the host calls them 7. If the two ids were compared with
// each other, the payment would look like another player's and its success would go untold.
test("a payment outlives new tokens and a logout, though the server knows the player by another id than the host", async () => {
  const cashier = await openDeposit("qt", { getUserDetails: oneOf({ id: 5001, playerLevel: 1 }) });
  const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
  cashier.replies.getDeposit = describeMethods("card");
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  await cashier.changePlayer(7, "new token");
  // Out and in again as the same player, which must not be mistaken for a change of players.
  for (const id of [0, 7]) await cashier.changePlayer(id);
  await cashier.changePlayer(7, "newer token");
  await cashier.answer("doDeposit", paid);
  expect([made.length, cashier.errors()]).toEqual([1, []]);
});

// The answer comes before the finger's second tap, so waiting for the answer isn't enough to stop
// a double payment. For a while after the answer taps are ignored, and then the same button pays
// again.
test("the second tap of a finger pays nothing, however quick the answer", async () => {
  const cashier = await startPayment();
  // `open` returns an object, as a browser does when the window was really opened; null would mean
  // that it was blocked.
  vi.stubGlobal("window", { ...globalThis.window, open: () => ({}) });
  await cashier.answer("doDeposit", resultOf("redirect", { location: "https://pay.example/go" }));
  cashier.send("WA_OK");
  expect(cashier.sent("doDeposit")).toHaveLength(1);
  await untilNextTap();
  cashier.send("WA_OK");
  expect(cashier.sent("doDeposit")).toHaveLength(2);
});

// A row gives the reply to the payment, then the answer to the form that this brings, if there is
// one, and whether the button must rest. After a clear no the player may correct the form and pay
// at once. After a success, or when the form's answer is lost and the money may have moved, an
// immediate tap is ignored. A `success` of "0" counts as a no, and spreading a list into an object
// gives `{ 0: ... }`, which must be read like the list.
test.each([
  ["a message that says no", [resultOf("message", { success: false })], false],
  ["a refused form", [selfSent, refusal("Wrong")], false],
  ["a form's message that says no", [selfSent, resultOf("message", { success: "0" })], false],
  [
    "the same in a list with a gap",
    [selfSent, { data: { ...resultOf("message", { success: "0" }).data } }],
    false,
  ],
  ["a message of success", [paid], true],
  ["a form's success", [selfSent, paid], true],
  ["a form's success with an empty list of errors", [selfSent, { ...paid, errors: [] }], true],
  ["a lost form", [selfSent, new Error("lost")], true],
])("after %s a payment rests only if it can't simply be put right", async (_, [first, second], rests) => {
  const cashier = await startPayment();
  let answer: (reply: object) => void = () => {};
  // The promise's callback runs at once, so `answer` is usable before `fetch` has been called.
  const reply = new Promise((resolve, reject) => {
    answer = (reply) => (reply instanceof Error ? reject(reply) : resolve({ json: async () => reply }));
  });
  vi.stubGlobal("fetch", () => reply);
  await cashier.answer("doDeposit", first!);
  if (second) {
    await vi.advanceTimersByTimeAsync(3000);
    answer(second);
    await settle();
  }
  cashier.send("WA_OK");
  expect(cashier.sent("doDeposit")).toHaveLength(rests ? 1 : 2);
  await untilNextTap();
  if (rests) cashier.send("WA_OK");
  // Both ways end at two payments: the one that rested has gone out with the second tap, and the
  // other had gone out with the first.
  expect(cashier.sent("doDeposit")).toHaveLength(2);
});

// The form opens under the player's finger, so the second half of the tap would land on its submit
// button. Nothing may be posted until the time for a double tap is over.
test("a double tap doesn't send the form that it has brought", async () => {
  const cashier = await startPayment();
  const fetch = vi.fn(() => new Promise(() => {}));
  vi.stubGlobal("fetch", fetch);
  await cashier.answer("doDeposit", formOf({ target: "_self" }));
  cashier.send("PW_CASHIER_PAYMENT_SUBMIT_FORM");
  expect(fetch).not.toHaveBeenCalled();
  await untilNextTap();
  cashier.send("PW_CASHIER_PAYMENT_SUBMIT_FORM");
  expect(fetch).toHaveBeenCalledOnce();
});

// The login goes along to the client's own host alone. For another host the frame's address has no
// `auth`, and the form's field of that name is sent empty.
test.each([
  ["http://localhost/pay", "token"],
  ["https://pay.example/pay", ""],
])(
  "a payment that goes on at %s gives it the login %j, be it by a frame or a form",
  async (address, login) => {
    const cashier = await startPayment();
    const frames = cashier.heard("PW_CASHIER_SHOW_IFRAME_PAYMENT_SCREEN") as { src: string }[];
    const fetch = vi.fn(async (_address: string, _request: { body: string }) => ({ json: async () => paid }));
    vi.stubGlobal("fetch", fetch);
    await cashier.answer("doDeposit", resultOf("iframe", { src: address }));
    await untilNextTap();
    cashier.send("WA_OK");
    const elements = { auth: { name: "auth", type: "hidden", value: "" } };
    // The action stands after the spread attributes, which carry the default address and would
    // otherwise win.
    await cashier.answer("doDeposit", formOf({ ...selfSent.data[0]!.attributes, action: address, elements }));
    expect(new URL(frames[0]!.src).searchParams.get("auth") ?? "").toBe(login);
    expect(new URLSearchParams(fetch.mock.calls[0]![1].body).get("auth")).toBe(login);
  },
);

// An outdated rate makes the cashier ask for new ones. That request is left open for good here,
// and it must not keep the tab busy.
test("rates that never come after a payment don't keep the next one back", async () => {
  const cashier = await startPayment();
  cashier.replies.getExchangeRates = undefined;
  await cashier.answer("doDeposit", staleRate);
  await untilNextTap();
  cashier.send("WA_OK");
  expect(cashier.sent("doDeposit")).toHaveLength(2);
});

/**
 * The error points at the rate's id, not at a field that a player fills in. The test above can use
 * this constant although it is declared later, because test bodies run after the module has been
 * evaluated.
 */
const staleRate = {
  errors: [{ code: "notValid", source: { pointer: "data/attributes/exchangeRateId" } }],
};

// The rates were requested because of the first player's payment. Player 8 has made none, so
// whether they arrive or fail, neither an alert nor an error may appear.
test.each([
  ["new rates", euroToDollar(100)],
  ["an error", new Error("lost")],
])("nobody else hears of %s after a former player's outdated payment", async (_, reply) => {
  const cashier = await startPayment();
  cashier.replies.getExchangeRates = undefined;
  await cashier.answer("doDeposit", staleRate);
  await cashier.goTo("status");
  await cashier.changePlayer(8);
  await cashier.answer("getExchangeRates", reply);
  expect([cashier.alerts(), cashier.errors()]).toEqual([[], []]);
});

/**
 * Names the earlier payment by its amount of 20, so that the player can tell it from the one they
 * are filling in.
 */
const unfinished = ["pw-cashier-earlier-deposit 20 pw-cashier-payment-unfinished"];

// A row gives the late reply, the amounts told as paid and the errors told. The payment of 20 has
// been without an answer for a minute and the player has gone on to 35. So a reply that would
// normally open a page, show a form or mark a field may now just produce a message that names the
// 20. An error about the rate is replaced by the general text.
test.each([
  ["a success", paid, ["20"], []],
  [
    "a no",
    resultOf("message", { success: "false", description: ["No"] }),
    [],
    ["pw-cashier-earlier-deposit 20 No"],
  ],
  ["an error at a field", refusal("Wrong", "iban"), [], ["pw-cashier-earlier-deposit 20 Wrong in detail"]],
  [
    "an error at the bill's currency",
    refusal("Choose one", "billCurrency"),
    [],
    ["pw-cashier-earlier-deposit 20 Choose one in detail"],
  ],
  [
    "an error at the rate, which isn't meant for players",
    refusal("No such rate", "exchangeRateId"),
    [],
    ["pw-cashier-earlier-deposit 20 pw-cashier-do-deposit-error"],
  ],
  ["an outside page", resultOf("redirect", { location: "https://pay.example/go" }), [], unfinished],
  ["a frame", resultOf("iframe", { src: "https://pay.example/go" }), [], unfinished],
  ["a form", formOf({ target: "_self" }), [], unfinished],
  ["a form that sends itself", formOf({ target: "_blank", autosubmit: true }), [], unfinished],
  ["a gateway", resultOf("payment-gateway", {}), [], unfinished],
])(
  "%s that comes when the player fills in the next payment is only told, with its own amount",
  async (_, reply, amounts, errors) => {
    const cashier = await startPayment();
    const open = vi.fn();
    vi.stubGlobal("window", { ...globalThis.window, open });
    const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
    const popups = watchPopups(cashier);
    // After 60 seconds the payment is given up as unconfirmed, which frees the tab, though its
    // answer can still arrive.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(cashier.errors()).toEqual([INVALID]);
    cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "35" });
    // Taken before the late reply, to prove that this adds no error to the form of the next
    // payment.
    const form = screen(cashier);
    await cashier.answer("doDeposit", reply);
    expect(made).toEqual(amounts.map((amount) => ({ amount: expect.stringContaining(amount) })));
    // The first error is the one of the elapsed minute, checked above.
    expect(cashier.errors().slice(1)).toEqual(errors);
    expect(screen(cashier)).toMatchObject({ paymentAmount: "35", errors: form.errors });
    expect(isPaying(cashier)).toBe(false);
    expect([open.mock.calls, [...popups]]).toEqual([[], []]);
  },
);

// The amount isn't changed here; leaving the tab or choosing another method is enough for the page
// to be out of place. It's told as unfinished instead of being opened.
test.each([
  ["another tab", (cashier: Cashier) => cashier.goTo("status")],
  [
    "another method",
    (cashier: Cashier) => {
      cashier.replies.getDeposit = describeMethods("bank");
      cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "bank");
      return settle();
    },
  ],
])("a page that comes after its minute doesn't open over %s", async (_, goOn) => {
  const cashier = await startPayment();
  const popups = watchPopups(cashier);
  await vi.advanceTimersByTimeAsync(60_000);
  await goOn(cashier);
  await cashier.answer("doDeposit", resultOf("iframe", { src: "https://pay.example/go" }));
  expect([...popups]).toEqual([]);
  expect(cashier.errors().slice(1)).toEqual(unfinished);
});

// The counterpart of the tests above: the form still shows what was sent, so it belongs to the
// paid deposit. If it weren't emptied, the same 20 could easily be paid twice.
test("a late success empties the form that nobody has touched since", async () => {
  const cashier = await startPayment();
  await vi.advanceTimersByTimeAsync(60_000);
  await cashier.answer("doDeposit", paid);
  expect(screen(cashier).paymentAmount).toBe("");
});

// The minute also counts for a form posted by `fetch`. At its end the error is told while the tab
// is still busy, and the tab becomes free after the pause for taps. An answer that comes even
// later is still told as a deposit.
test("a form that the cashier sends itself is unconfirmed after a minute, and told when its answer comes", async () => {
  const cashier = await startPayment();
  const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
  let answer: (reply: object) => void = () => {};
  // The answer is kept back by storing `resolve`, so it can be given after the minute has passed.
  vi.stubGlobal("fetch", () => new Promise((resolve) => (answer = resolve)));
  await cashier.answer("doDeposit", selfSent);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([cashier.errors(), isPaying(cashier)]).toEqual([[INVALID], true]);
  await untilNextTap();
  expect(isPaying(cashier)).toBe(false);
  answer({ json: async () => paid });
  await settle();
  expect(made).toHaveLength(1);
});

// The unanswered form belongs to player 7. It must not block player 8, who can pay long before the
// minute of that form is over.
test("a former player's form that is never answered doesn't keep the next one's payments back", async () => {
  const cashier = await startPayment();
  vi.stubGlobal("fetch", () => new Promise(() => {}));
  await cashier.answer("doDeposit", selfSent);
  await cashier.changePlayer(8);
  await untilNextTap();
  cashier.send("WA_OK");
  expect(cashier.sent("doDeposit")).toHaveLength(2);
});

// The logout doesn't end what was posted. If it freed the tab, the same player could pay a second
// time while the first form is still open.
test("a form that the cashier sends itself keeps payments back also when its player logs out and in", async () => {
  const cashier = await startPayment();
  vi.stubGlobal("fetch", () => new Promise(() => {}));
  await cashier.answer("doDeposit", selfSent);
  for (const id of [0, 7]) await cashier.changePlayer(id);
  expect(isPaying(cashier)).toBe(true);
});

// The script options make the cashier announce a checkout instead of showing the form. The test
// then plays the provider's part and hands the announced data back as a form that sends itself,
// and the success has to find its way to the original payment of 20.
test("what was paid in a provider's checkout is told with its amount, and empties the form", async () => {
  const cashier = await startPayment();
  const checkouts = cashier.heard("PW_RAZORPAY_CHECKOUT") as object[];
  const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
  vi.stubGlobal("fetch", async () => ({ json: async () => paid }));
  const included = [{ id: "1", type: "razorpay-options", attributes: {} }];
  await cashier.answer("doDeposit", { ...formOf({ target: "_self" }), included });
  cashier.send("PW_CASHIER_SEND_FORM_DATA", { formData: { ...checkouts[0], autosubmit: true } });
  await settle();
  expect(made).toEqual([{ amount: expect.stringContaining("20") }]);
  expect(screen(cashier).paymentAmount).toBe("");
});

// Errors may also be bare texts, in a list or by field name, instead of objects with a title and a
// pointer.
test.each([[["Too late"]], [{ amount: "Too late" }]])(
  "plain texts of a refusal are told: %j",
  async (errors) => {
    const cashier = await startPayment();
    await cashier.answer("doDeposit", { errors });
    expect(cashier.errors()).toEqual(["Too late"]);
  },
);

// The description may be a text, a list with empty entries or an object with numbered keys. What
// gets told is the text without the gaps.
test.each([["Too late"], [["", "Too late"]], [{ 1: "Too late" }]])(
  "the reason of a message that says no is told: %j",
  async (description) => {
    const cashier = await startPayment();
    await cashier.answer("doDeposit", resultOf("message", { success: false, description }));
    expect(cashier.errors()).toEqual(["Too late"]);
  },
);

// A refusal isn't a failure of the screen: the form stays usable with its 20, and the player gets
// the general message for want of a better one.
test.each([false, "0"])("a refusal without a text says that no deposit was made: %j", async (success) => {
  const cashier = await startPayment();
  await cashier.answer("doDeposit", resultOf("message", { success }));
  expect(cashier.errors()).toEqual(["pw-cashier-do-deposit-error"]);
  expect(screen(cashier)).toMatchObject({ screenError: false, paymentAmount: "20" });
});

// The confirmation carries the record of the payment as it was sent, and the form is emptied if it
// still matches that. After 30 has been typed the same record matches no more, and it never
// matches the cashout tab, even for a method with the same id.
test("a bank's page that confirms a payment empties the form that it was sent from, and no later one", async () => {
  const cashier = await openDeposit();
  const requests = cashier.heard("PW_CASHIER_DEPOSIT_REQUEST") as { sent: object }[];
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  vi.stubGlobal("window", { ...globalThis.window, open: () => ({}) });
  await cashier.answer("doDeposit", resultOf("redirect", { location: "https://pay.example/go" }));
  const confirm = () => cashier.send("PW_CASHIER_CLEAR_INPUT_VALUES", { sent: requests[0]!.sent });
  confirm();
  expect(screen(cashier).paymentAmount).toBe("");
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "30" });
  confirm();
  expect(screen(cashier).paymentAmount).toBe("30");

  cashier.replies.getWithdrawals = describeMethods("card");
  cashier.replies.getWithdrawal = describeMethods("card");
  await cashier.goTo("cashout");
  cashier.send("PW_CASHIER_CASHOUT_AMOUNT_CHANGE", { value: "40" });
  confirm();
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_CASHOUT_SCREEN_MODEL").paymentAmount).toBe("40");
});

// The refused field "iban" exists in both methods. As "card" was paid and "bank" is shown, marking
// it would blame the wrong form, so the error is told as a message.
test("a refusal marks no other method's form", async () => {
  const cashier = await startPayment();
  cashier.replies.getDeposit = describeMethods("bank");
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "bank");
  await settle();
  await cashier.answer("doDeposit", refusal("Wrong", "iban"));
  expect([screen(cashier).errors, cashier.errors()]).toEqual([{}, ["Wrong in detail"]]);
});

// The parameter is changed after the payment went out, so it has to be read when the refusal is
// handled.
test("a refused amount is a message where the skin shows no amount", async () => {
  const cashier = await startPayment();
  cashier.facade.registerParam("PokerWidgets--cashier--displayDepositAmountBlock", false);
  await cashier.answer("doDeposit", refusal("Too little", "amount"));
  expect(cashier.errors()).toEqual(["Too little in detail"]);
});

// A text that can't be read as a date is kept as `{ typed }`, and blocks the payment with an error
// that shows a sample date. Once a real Date replaces it, the payment goes out and the mark
// disappears.
test("nothing is paid while a date field holds another text", async () => {
  const cashier = await openDeposit();
  const { data } = describeMethods("bank");
  const parameters = { born: { name: "born", type: "date", value: "" } };
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "bank");
  await cashier.answer("getDeposit", { data: [{ ...data[0], parameters }] });
  const payWith = (value: unknown) => {
    const change = { paymentMethodId: "bank", key: "born", value };
    cashier.send("PW_CASHIER_DEPOSIT_FIELD_VALUE_CHANGE", change);
    cashier.send("WA_OK");
    return [cashier.sent("doDeposit").length, screen(cashier).errors.bank?.born?.title];
  };
  expect(payWith({ typed: "3/16/90" })).toEqual([0, "validation-no-date 12/31/1990"]);
  // Months count from 0 in a Date, so 2 is March.
  expect(payWith(new Date(1990, 2, 16))).toEqual([1, undefined]);
});

// The skin's view for "bank" has a place for "iban" but none for "born". A mark at "born" would be
// invisible, so that error becomes a message while the other one is put at its field.
test("a refused field is a message where the view that a skin gave the method doesn't draw it", async () => {
  const cashier = await openDeposit();
  const { data } = describeMethods("bank");
  const parameters = { ...data[0]!.parameters, born: { name: "born", type: "date", value: "" } };
  cashier.facade.registerParam("PokerWidgets--cashier--depositMethodsPages", {
    bank: { content: "PokerWidgetCashierDepositMethodAstroPayContainer" },
  });
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "bank");
  await cashier.answer("getDeposit", { data: [{ ...data[0], parameters }] });
  cashier.send("WA_OK");
  const errors = [...refusal("Too young", "born").errors, ...refusal("Wrong", "iban").errors];
  await cashier.answer("doDeposit", { errors });
  expect(cashier.errors()).toEqual(["Too young in detail"]);
  expect(Object.keys(screen(cashier).errors.bank!)).toEqual(["iban"]);
});

// None of these replies leads anywhere: the type is unknown, an address is missing or isn't a web
// address, or the target isn't supported. The tab must not stay busy waiting for a next step that
// can't come.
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
  await untilNextTap();
  cashier.send("WA_OK");
  expect(cashier.sent("doDeposit")).toHaveLength(2);
});

// A row gives the answer, the player who is logged in by then, the number of windows opened and
// the transactions cancelled. The question belongs to player 7's payment, so for player 8 neither
// answer has an effect, not even the cancelling of transaction 55. `as const` keeps the answers as
// literal types, so they can name the method that is called.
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

// The player changes right after confirming, with no pause between the two calls. So checking the
// player when the question is answered isn't enough; it has to be checked again before the page
// opens.
test.each([0, 8])("no page opens when the player has just changed to %i", async (playerId) => {
  const cashier = await startPayment("html5");
  const open = vi.fn();
  vi.stubGlobal("window", { ...globalThis.window, open });
  await cashier.answer("doDeposit", resultOf("redirect", { location: "https://pay.example/go" }));
  cashier.confirms[0]!.confirm();
  await cashier.changePlayer(playerId);
  expect(open).not.toHaveBeenCalled();
});

// An open question keeps the tab busy even after the pause for taps. Cancelling it frees the tab.
test.each([
  ["redirect", { location: "https://pay.example/go", transactionId: 55 }],
  ["form", { autosubmit: true, target: "_blank", action: "https://pay.example" }],
])("while the question about a %s is open, no second payment goes out", async (type, attributes) => {
  const cashier = await startPayment("html5");
  const payAgain = async () => {
    await untilNextTap();
    cashier.send("WA_OK");
    return cashier.sent("doDeposit").length;
  };
  await cashier.answer("doDeposit", resultOf(type, attributes));
  expect(await payAgain()).toBe(1);
  cashier.confirms[0]!.cancel();
  await settle();
  expect(isPaying(cashier)).toBe(false);
  expect(await payAgain()).toBe(2);

  // This one is never answered.
  await cashier.answer("doDeposit", resultOf(type, attributes));
  // Leaving the tab gives the unanswered question up, so the third payment can go out after the
  // return.
  await cashier.goTo("status");
  await cashier.goTo("deposit");
  expect(await payAgain()).toBe(3);
});

// Unlike a question that is simply left, a confirmation still counts after the tab has been
// closed, so the form's data must not depend on the tab being shown.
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

// Uses a provider that exists in this test alone, to show that the block comes from the shared
// base class and not from the code of a particular provider.
test("no deposit goes out while a checkout is open, whichever provider's", async () => {
  const cashier = await openDeposit();
  const scope = "PokerWidgets--cashier";
  // The script counts as loaded already, so the checkout can open without fetching one.
  const model = new PokerWidgetRBKMoneyModel(scope, { scriptLoaded: true });
  const opened: Ending[] = [];
  class NewProvider extends CheckoutController<object, object> {
    protected override get model() {
      return model;
    }
    getScript = () => ({});
    getScriptUrl = () => "";
    /**
     * Keeps the `ending` that the base class hands over, so the test can close the checkout later.
     * `void` drops the new length that `push` returns.
     */
    openCheckout = (_script: object, _order: object, ending: Ending) => void opened.push(ending);
    start = () => this.startCheckout({});
  }
  await new NewProvider(scope, "NEW_PROVIDER").start();
  const pay = async () => {
    await untilNextTap();
    cashier.send("WA_OK");
    return cashier.sent("doDeposit").length;
  };
  expect(await pay()).toBe(0);
  opened[0]!.close();
  expect(await pay()).toBe(1);
});

// The player has already paid in the checkout, so asking whether to go on would make no sense. The
// provider's options in the form data are what sets this apart from an ordinary form that sends
// itself.
test("what a paid checkout gave goes to the operator's page without a question", async () => {
  const cashier = await startPayment("site");
  const posted = cashier.heard("PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN");
  const form = { autosubmit: true, target: "_blank", action: "https://pay.example" };
  cashier.send("PW_CASHIER_SEND_FORM_DATA", { formData: { ...form, razorpayOptions: {} } });
  await settle();
  expect(cashier.confirms).toEqual([]);
  expect(posted).toMatchObject([{ redirect: true }]);
});

/** The popups that are open, as the shell keeps them. */
function watchPopups(cashier: Cashier): Set<unknown> {
  // Follows the shell's notices from the moment of the call, so popups that were opened earlier
  // are missing. Being a set, it counts two popups with the same prototype as one.
  const open = new Set();
  const on = (notice: string, action: (prototype: unknown) => unknown) =>
    cashier.facade.addNotificationListener(`PokerWidgets--${notice}`, (screen) =>
      action((screen as { prototype: unknown }).prototype),
    );
  on("POKER_WIDGET_ADD_SCREEN", (prototype) => open.add(prototype));
  on("POKER_WIDGET_REMOVE_SCREEN", (prototype) => open.delete(prototype));
  return open;
}

test("a provider's page outlives a new token, also one that comes meanwhile, and is left with its tab or player", async () => {
  const cashier = await startPayment();
  cashier.storage.tab = null;
  const popups = watchPopups(cashier);
  const page = resultOf("iframe", { src: "https://pay.example/go" });
  const permissions = cashier.replies.getUserPermissions!;
  // Holds back the loading that the new token starts, so that the payment's answer arrives in the
  // middle of it.
  cashier.replies.getUserPermissions = undefined;
  await cashier.changePlayer(7, "new token");
  await cashier.answer("doDeposit", page);
  await cashier.answer("getUserPermissions", permissions);
  cashier.replies.getUserPermissions = permissions;
  await cashier.changePlayer(7, "newer token");
  // Choosing the tab that is already open isn't leaving it, so the page has to stay.
  cashier.send("PW_CASHIER_CHANGE_TAB", "deposit");
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_SCREEN_MODEL")).toMatchObject({
    screenReady: true,
    currentTab: "deposit",
  });
  expect([...popups]).toEqual(["PokerWidgetCashierIFrameContainer"]);
  await cashier.goTo("status");
  expect(popups.size).toBe(0);
});

// `open` returns null, as it does when a browser blocks the window. The cashier then offers the
// page as a link, which must survive a new token of the same player and disappear for another one.
test("the link to a payment's page stays for a new token, with that in its address", async () => {
  const cashier = await startPayment();
  vi.stubGlobal("window", { ...globalThis.window, open: () => null });
  await cashier.answer("doDeposit", resultOf("redirect", { location: "https://pay.example/go" }));
  const offered = () => cashier.fieldsOf("POKER_WIDGET_CASHIER_SCREEN_MODEL").paymentPage;
  await cashier.changePlayer(7, "new token");
  cashier.send("PW_CASHIER_CHANGE_TAB", "deposit");
  expect(offered()).toMatchObject({ action: "https://pay.example/go", isForPlayer: true });
  await cashier.changePlayer(8);
  expect(offered()).toBeNull();
});

// The shown form has done its part once the server answers it with one that sends itself. If its
// popup stayed open, the player could submit the first form a second time.
test("a form that was answered with one that sends itself can't be submitted again", async () => {
  const cashier = await startPayment("html5");
  const popups = watchPopups(cashier);
  const form = { target: "_self", action: "https://pay.example" };
  await cashier.answer("doDeposit", resultOf("form", form));
  expect(popups.size).toBe(1);
  const data = { ...form, resultType: "form", target: "_blank", autosubmit: true };
  cashier.send("PW_CASHIER_DEPOSIT_SUCCESS", { result: { success: true, data } });
  expect(popups.size).toBe(0);
});

// The requests counted are the one at the opening, the failed reload after the payment, and the
// one caused by the tap. Without the third, the tap on the method already shown would keep limits
// from before the payment.
test("a method whose reload has failed is loaded again, not shown with its former limits", async () => {
  const cashier = await startPayment();
  cashier.replies.getDeposit = new Error("lost");
  await cashier.answer("doDeposit", paid);
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "card");
  expect(cashier.sent("getDeposit")).toHaveLength(3);
});

// The gateway's form asks for a pin and names USD, but the payment was begun in EUR and stays in
// it. The amount is sent along if the method asked for one; if not, the typed 20 belongs to no
// field and is neither sent nor told.
test.each([
  ["with its amount", describeMethods("card"), "20"],
  [
    "without one where nobody was asked for it",
    { data: [{ ...describeMethods("card").data[0], parameters: {} }] },
    "",
  ],
])(
  "a payment goes on in its currency and is told %s when the gateway's form asks only for a code",
  async (_, details, amount) => {
    const cashier = await openDeposit();
    const requests = cashier.heard("PW_CASHIER_DEPOSIT_REQUEST") as { data: object }[];
    const made = cashier.heard("PW_CASHIER_MADE_DEPOSIT");
    cashier.replies.getDeposit = details;
    // Cancelling makes the cashier load the method again, which is how the row's details take the
    // place of the first ones.
    cashier.send("PW_CASHIER_CANCEL_DEPOSIT");
    await settle();
    cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
    cashier.send("WA_OK");
    const pin = { id: "card", type: "payment-gateway", attributes: { moneyTypes: ["USD"] } };
    await cashier.answer("doDeposit", {
      data: [{ ...pin, parameters: { pin: { name: "pin", type: "text" } } }],
    });
    await untilNextTap();
    cashier.send("PW_CASHIER_DEPOSIT_FIELD_VALUE_CHANGE", {
      paymentMethodId: "card",
      key: "pin",
      value: "1",
    });
    cashier.send("WA_OK");
    await cashier.answer("doDeposit", paid);
    // An empty `amount` spreads to nothing, so for that row the key itself must be absent from the
    // request.
    expect(requests[1]!.data).toEqual({ pin: "1", moneyType: "EUR", ...(amount && { amount }) });
    expect(made).toEqual([{ amount }]);
  },
);

/**
 * By its type this reply is a further step of the payment, with a form of its own under the id
 * "pin".
 */
const gateway = { data: [{ ...describeMethods("pin").data[0]!, type: "payment-gateway" }] };

// When the second step begins, the entries of the first form are put aside, and a cancel brings
// them back. In between, the method's details are loaded again and no payment may go out.
test("a gateway's second step is cancelled at once, unless it is being paid, and nothing goes out until the method is back as it was", async () => {
  const cashier = await openDeposit();
  const iban = { paymentMethodId: "card", key: "iban", value: "PK36" };
  cashier.send("PW_CASHIER_DEPOSIT_FIELD_VALUE_CHANGE", iban);
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  await cashier.answer("doDeposit", gateway);
  await untilNextTap();
  cashier.send("WA_OK");
  const refusal = { title: "Wrong", source: { pointer: "data/attributes/pin" } };
  await cashier.answer("doDeposit", { errors: [refusal] });
  expect(screen(cashier).errors.pin).toBeDefined();
  cashier.send("PW_CASHIER_CANCEL_DEPOSIT");
  await untilNextTap();
  cashier.send("WA_OK");
  // The tap during the reload has added nothing: the details were asked for twice, and the
  // payments are still the two steps.
  expect([cashier.sent("getDeposit"), cashier.sent("doDeposit")]).toEqual([
    ["card", "card"],
    ["card", "pin"],
  ]);
  await cashier.answer("getDeposit", describeMethods("card"));
  const entered = { paymentAmount: "20", entries: { card: [["iban", "PK36"]] } };
  expect(screen(cashier)).toMatchObject({ paymentMethodId: "card", paymentStep: 0, ...entered });

  cashier.send("WA_OK");
  await cashier.answer("doDeposit", gateway);
  // The error belongs to the cancelled attempt and must not show up in the new second step.
  expect(screen(cashier).errors.pin).toBeUndefined();
  await untilNextTap();
  cashier.send("WA_OK");
  cashier.send("PW_CASHIER_CANCEL_DEPOSIT");
  // The cancel came while the pin was being paid, so it is ignored: there is no third request for
  // details.
  expect([cashier.sent("getDeposit").length, cashier.sent("doDeposit")]).toEqual([
    2,
    ["card", "pin", "card", "pin"],
  ]);
});

// Leaving the tab has emptied the amount, and a second step would go on without it. The payment is
// therefore told as failed, and the method's own form stays.
test("a gateway that answers when the form has been emptied gets no second step without an amount", async () => {
  const cashier = await startPayment();
  await cashier.goTo("status");
  await cashier.goTo("deposit");
  expect(screen(cashier)).toMatchObject({ paymentMethodId: "card", paymentAmount: "" });
  await cashier.answer("doDeposit", gateway);
  expect(screen(cashier)).toMatchObject({ paymentMethodId: "card", paymentStep: 0 });
  expect(cashier.errors()).toEqual(["pw-cashier-do-deposit-error"]);
});

/** The card's details with what the server gives for the next payment. */
const detailsWith = (reference: string) => {
  const [method] = describeMethods("card").data;
  const given = { reference: { name: "reference", type: "hidden", value: reference } };
  return { data: [{ ...method!, parameters: { ...method!.parameters, ...given } }] };
};

// A row gives the result and the amount that is left in the form. A message of success empties it;
// the other results leave the outcome open, so 20 remains. In both cases the former reference and
// the one-time code are used up and must not be sent again.
test.each([
  ["a message", paid, ""],
  ["an outside page", resultOf("redirect", { location: "https://pay.example/go" }), "20"],
  ["a frame", resultOf("iframe", { src: "https://pay.example/go" }), "20"],
  ["a shown form", formOf({ target: "_self" }), "20"],
  [
    "a provider's script",
    { ...formOf({}), included: [{ id: "1", type: "razorpay-options", attributes: {} }] },
    "20",
  ],
])(
  "after %s the next payment has a reference of its own and no used code, and waits for its details",
  async (_, result, left) => {
    const cashier = await openDeposit();
    vi.stubGlobal("window", { ...globalThis.window, open: () => ({}) });
    const requests = cashier.heard("PW_CASHIER_DEPOSIT_REQUEST") as { data: object }[];
    const pay = async () => {
      await untilNextTap();
      cashier.send("PW_CASHIER_DEPOSIT_DO_PAYMENT", "card");
      return requests.map(({ data }) => data);
    };
    cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", "card");
    cashier.replies.getDeposit = detailsWith("one");
    // Loads the method again so that the form holds reference "one" before the first payment.
    cashier.send("PW_CASHIER_CANCEL_DEPOSIT");
    await settle();
    const enter = (key: string, value: string) =>
      cashier.send("PW_CASHIER_DEPOSIT_FIELD_VALUE_CHANGE", { paymentMethodId: "card", key, value });
    cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
    await pay();
    // This refusal points at a field for the code, so the payment is continued with the same
    // reference.
    await cashier.answer("doDeposit", refusal("We've sent you a code", "tfaCode"));
    enter("tfaCode", "123456");
    await pay();
    cashier.replies.getDeposit = undefined;
    await cashier.answer("doDeposit", result);
    enter("iban", "typed");
    // Still two requests: until the new details are here the form holds the used reference, so the
    // payment waits.
    expect(await pay()).toHaveLength(2);
    await cashier.answer("getDeposit", detailsWith("two"));
    const [, first, next] = await pay();
    expect(first).toMatchObject({ reference: "one", amount: "20", tfaCode: "123456" });
    // The IBAN was typed after the result, while the details were loading, so it belongs to the
    // next payment and is kept.
    expect(next).toMatchObject({ reference: "two", amount: left, iban: "typed" });
    expect(next).not.toHaveProperty("tfaCode");
  },
);

// A refusal without a field may be about the hidden reference, so new details are fetched. If that
// reload fails, the last reference known is used again and the player isn't stopped.
test("after a refusal that names no field the next payment has a new reference, if that is here, and keeps what was typed", async () => {
  const cashier = await startPayment();
  const requests = cashier.heard("PW_CASHIER_DEPOSIT_REQUEST") as { data: object }[];
  cashier.replies.getDeposit = detailsWith("new");
  await cashier.answer("doDeposit", refusal("Used already"));
  cashier.send("WA_OK");
  cashier.replies.getDeposit = new Error("lost");
  await cashier.answer("doDeposit", resultOf("message", { success: false }));
  cashier.send("WA_OK");
  // The listener was added after the first payment, so these are the second and third requests.
  // Both carry "new": the second from the reload, the third because the following reload was lost.
  expect(requests.map(({ data }) => data)).toMatchObject(Array(2).fill({ reference: "new", amount: "20" }));
});

// A mark at "iban" tells the player what to correct, and the form stays as it is. "reference" is
// hidden, so an error there can't be corrected by hand and needs new details. The last check makes
// sure that a success also removes the marks.
test("a refusal that marks no field in sight brings a new reference, too", async () => {
  const cashier = await startPayment();
  const asked = () => cashier.sent("getDeposit").length;
  await cashier.answer("doDeposit", refusal("Wrong", "iban"));
  expect(asked()).toBe(1);
  cashier.send("WA_OK");
  await cashier.answer("doDeposit", refusal("Used already", "reference"));
  expect(asked()).toBe(2);
  cashier.send("WA_OK");
  await cashier.answer("doDeposit", refusal("Wrong", "iban"));
  cashier.send("WA_OK");
  await cashier.answer("doDeposit", paid);
  expect(screen(cashier).errors.card).toBeUndefined();
});

test("what a method shows is asked for anew when it is shown, and only after a payment is that waited for", async () => {
  const cashier = await openDeposit("qt", {
    getWithdrawals: describeMethods("card"),
    getWithdrawal: describeMethods("card"),
  });
  // Leaves the deposit tab and returns to it. The result shows the number of requests for details,
  // the shown method and the awaited one; null for the last means that the form can be used at
  // once.
  const comeBack = async () => {
    await cashier.goTo("status");
    await cashier.goTo("deposit");
    return [
      cashier.sent("getDeposit").length,
      screen(cashier).paymentMethodId,
      screen(cashier).awaitedMethodId,
    ];
  };
  // A quick return causes no new request, because the details are still fresh.
  expect(await comeBack()).toEqual([1, "card", null]);
  await vi.advanceTimersByTimeAsync(60_000);
  // After a minute they are loaded again, but in the background: the form is usable meanwhile, and
  // losing this request causes no error.
  expect(await comeBack()).toEqual([2, "card", null]);
  await cashier.answer("getDeposit", new Error("lost"));
  expect(screen(cashier)).toMatchObject({ paymentMethodId: "card", requestMethodError: false });

  await cashier.goTo("cashout");
  cashier.send("PW_CASHIER_CASHOUT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  await cashier.answer("doWithdrawal", paid);
  // A paid cashout can change what a deposit allows, so the details are now awaited and "card"
  // can't be paid before they are here.
  expect(await comeBack()).toEqual([3, "card", "card"]);
  await cashier.answer("getDeposit", describeMethods("card"));
  expect(screen(cashier).awaitedMethodId).toBeNull();
});

// The cancelled cashout, the player's new details and the new language bring one further request
// for the method's details apiece. The language also changes texts in the list of methods, so that
// is loaded once more as well.
test("a cancelled cashout, changed details of the player and another language change what a method shows", async () => {
  const cashier = await openDeposit();
  cashier.replies.getDeposit = describeMethods("card");
  await cashier.goTo("history");
  cashier.send("PW_CASHIER_CANCEL_TRANSACTION_REQUEST", { id: 5 });
  await cashier.answer("cancelTransaction", oneOf({ success: true }));
  await cashier.goTo("deposit");
  expect(cashier.sent("getDeposit")).toHaveLength(2);
  cashier.notify("POKER_WIDGET_UPDATE_USER_DETAILS");
  await settle();
  expect(cashier.sent("getDeposit")).toHaveLength(3);
  const lists = cashier.sent("getDeposits").length;
  cashier.notify("POKER_WIDGET_LOCALE_CHANGED");
  await settle();
  expect([cashier.sent("getDeposits").length, cashier.sent("getDeposit").length]).toEqual([lists + 1, 4]);
});

// The loop pays twice: first the pin, whose outside page ends the second step, and then "card"
// again from its own form. The amount is kept for that, but the entries of both steps are gone.
test("a second step that has led to an outside page gives way to the method's own form", async () => {
  const cashier = await startPayment();
  vi.stubGlobal("window", { ...globalThis.window, open: () => ({}) });
  await cashier.answer("doDeposit", gateway);
  expect(screen(cashier).paymentMethodId).toBe("pin");
  for (const _ of [1, 2]) {
    await untilNextTap();
    cashier.send("WA_OK");
    await cashier.answer("doDeposit", resultOf("redirect", { location: "https://pay.example/go" }));
  }
  expect(cashier.sent("doDeposit")).toEqual(["card", "pin", "card"]);
  expect(screen(cashier)).toMatchObject({
    ...{ paymentMethodId: "card", paymentStep: 0, paymentAmount: "20" },
    // A card's security code, for one, was for that payment.
    ...{ entries: {}, earlierEntries: null },
  });
});

test("on a website the tab is busy until the page has gone, and free when the browser brings it back", async () => {
  const cashier = await startPayment("site");
  // An event target stands for the page, and `self` and `top` are the same object, so the cashier
  // finds itself outside of a frame and navigates the page itself.
  const page = new EventTarget();
  const assign = vi.fn();
  vi.stubGlobal("window", page);
  vi.stubGlobal("self", page);
  vi.stubGlobal("top", page);
  vi.stubGlobal("location", { href: "https://site.example/", assign });
  const show = async (persisted: boolean) => {
    // `persisted` is true when the browser takes the page from its back/forward cache, with its
    // former state. A plain Event lacks that property, so it is added by hand.
    page.dispatchEvent(Object.assign(new Event("pageshow"), { persisted }));
    await untilNextTap();
    return isPaying(cashier);
  };
  const toBank = resultOf("redirect", { location: "https://pay.example/go" });
  await cashier.answer("doDeposit", toBank);
  expect(assign).toHaveBeenCalledOnce();
  await cashier.goTo("status");
  await cashier.goTo("deposit");
  // A first display of the page says nothing about a return from the bank, so the tab stays busy,
  // even after it was left and opened again.
  expect(await show(false)).toBe(true);
  expect(await show(true)).toBe(false);

  // A bank that answers with a file never takes the page's place.
  cashier.send("WA_OK");
  await cashier.answer("doDeposit", toBank);
  expect(isPaying(cashier)).toBe(true);
  // No page event comes in this case, so a time limit has to free the tab.
  await vi.advanceTimersByTimeAsync(61_000);
  expect(isPaying(cashier)).toBe(false);
});

// The rates were asked for to explain the refusal. If they are lost as well, the player must still
// learn that no deposit was made.
test("a payment with an outdated rate is told as refused also when no new rates come", async () => {
  const cashier = await startPayment();
  cashier.replies.getExchangeRates = new Error("lost");
  await cashier.answer("doDeposit", staleRate);
  expect(cashier.errors()).toEqual(["pw-cashier-do-deposit-error"]);
});

/** Sends a deposit to PaymentIQ. */
async function payThroughPaymentIq() {
  const psp = { type: "payment-gateway-preset", id: "bambora-sticpay" };
  const paymentIq = {
    id: "bambora",
    attributes: { moneyTypes: ["EUR"], gateway: "bambora", endpoint: "https://piq.test" },
    relationships: { paymentGatewayPreset: { data: [psp] } },
    parameters: { billCurrency: { name: "billCurrency", value: "", multiOptions: { EUR: "EUR" } } },
  };
  const cashouts = { getWithdrawals: describeMethods("bank"), getWithdrawal: describeMethods("bank") };
  const cashier = await openDeposit("qt", cashouts);
  // Set when the cashier calls `fetch`, so `answerPaymentIq` has an effect only after the payment
  // has been sent.
  let end: (reply: object) => void = () => {};
  vi.stubGlobal("fetch", () => new Promise((resolve) => (end = resolve)));
  vi.stubGlobal("location", { href: "https://client.test/", protocol: "https:" });
  cashier.send("PW_CASHIER_DEPOSIT_CHANGE_PAYMENT_METHOD", psp.id);
  await cashier.answer("getDeposit", { data: [paymentIq], included: [psp] });
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  const answer = (redirectOutput: object) => {
    end(Response.json({ success: true, redirectOutput }));
    return settle();
  };
  // The cashier's own members are spread beside the new one, so the result can be used wherever a
  // cashier is expected.
  return { ...cashier, answerPaymentIq: answer };
}

// This provider is paid by `fetch` and not through `doDeposit`, so its late answers need the same
// treatment: no popup over another tab, just the message that the deposit of 20 is unfinished.
test("a PaymentIQ page that comes after its minute doesn't open over a cashout that is being filled in", async () => {
  const cashier = await payThroughPaymentIq();
  const popups = watchPopups(cashier);
  await cashier.goTo("cashout");
  cashier.send("PW_CASHIER_CASHOUT_AMOUNT_CHANGE", { value: "40" });
  await vi.advanceTimersByTimeAsync(61_000);
  await cashier.answerPaymentIq({ url: "https://bank.example/go" });
  expect([...popups]).toEqual([]);
  expect(cashier.errors().slice(1)).toEqual(unfinished);
});

/** A window that the cashier has opened says that a payment is made. */
function confirmFrom(cashier: Cashier, source: object, origin: string) {
  // A window that was opened has the cashier's window as its opener and is its own parent, whereas
  // a frame has another parent. `window` must be stubbed before this call, since it is read here.
  Object.assign(source, { opener: window, parent: source });
  // With no frames in the document, the message can be matched to a window alone.
  vi.stubGlobal("document", { querySelectorAll: () => [] });
  vi.spyOn(cashier.facade, "messageSender", "get").mockReturnValue({ source: source as Window, origin });
  cashier.facade.sendNotification("WINDOW_MESSAGE", '{"eventName":"paymentConfirmed"}');
}

test.each([
  ["empties the form that is as it was sent", "20", ""],
  ["leaves the next payment's form alone", "30", "30"],
])("PaymentIQ's window that confirms a payment %s", async (_, typed, left) => {
  const cashier = await payThroughPaymentIq();
  const bank = {};
  vi.stubGlobal("window", { ...globalThis.window, open: () => bank });
  await cashier.answerPaymentIq({ container: "window", method: "GET", url: "https://bank.example/go" });
  cashier.confirms[0]!.confirm();
  await untilNextTap();
  // For the first row nothing is typed again, so the form is exactly as it was when the payment
  // was sent.
  if (typed !== "20") cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: typed });
  confirmFrom(cashier, bank, "https://bank.example");
  expect(cashier.alerts()).toEqual(["pw-payment-confirmed"]);
  expect(screen(cashier).paymentAmount).toBe(left);
});

// A shop opened from the method's page has no payment record, so there is no form to empty. The
// confirmation must still bring a new balance, and a request that is already under way doesn't
// count, since its answer may date from before the payment.
test("a shop's page that confirms a payment brings the new balance, though no form was sent to it", async () => {
  const cashier = await openDeposit();
  const shop = {};
  vi.stubGlobal("window", { ...globalThis.window, open: () => shop });
  cashier.send("PW_CASHIER_DEPOSIT_REDIRECT", "https://shop.example");
  await settle();
  // On a slow line the former one is still on its way.
  cashier.replies.getBalance = undefined;
  cashier.send("PW_GET_BALANCE_REQUEST");
  const asked = cashier.sent("getBalance").length;
  confirmFrom(cashier, shop, "https://shop.example");
  expect(cashier.sent("getBalance")).toHaveLength(asked + 1);

  // The operator books the payment a moment later, while the player looks at the balance.
  const balance = (available: number) => listOf({ currency: "EUR", available, inPlay: 0 });
  // Two requests are open: the former one and the one that the confirmation caused.
  for (const _ of [1, 2]) await cashier.answer("getBalance", balance(5000));
  cashier.replies.getBalance = balance(5000);
  await cashier.goTo("status");
  expect(cashier.sent("getBalance")).toHaveLength(asked + 2);
  cashier.replies.getBalance = balance(7000);
  // The balance was unchanged at first, so the cashier has to ask again by itself within ten
  // seconds to find the 7000.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(cashier.fieldsOf("POKER_WIDGET_CASHIER_MODEL").balance).toMatchObject({ EUR: { available: 7000 } });
});

/**
 * Posts the form of a waiting payment through the controller for outside pages. The second call
 * proves that a script's address is turned down; it comes after the real post and must not count
 * as the last form posted.
 */
async function postForm(cashier: Cashier) {
  vi.stubGlobal(
    "HTMLFormElement",
    class {
      submit() {}
    },
  );
  vi.stubGlobal("location", { href: "https://client.test/" });
  await cashier.answer("doDeposit", formOf({ target: "_blank", autosubmit: true }));
  const name = "PokerWidgets--cashier--POKER_WIDGET_CASHIER_OUTSIDE_PAGES_CONTROLLER";
  const pages = cashier.facade.getController<OutsidePagesController>(name)!;
  const element = { getAttribute: () => "_blank" } as unknown as HTMLFormElement;
  expect(pages.post(screen(cashier).formData!, element)).toBe("posted");
  expect(pages.post({ action: "javascript:alert(1)" }, element)).toBe("failed");
}

test("the operator's own page, to which a provider has led, speaks of the form that was posted last", async () => {
  const cashier = await startPayment();
  vi.stubGlobal("window", { ...globalThis.window });
  await postForm(cashier);
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "30" });
  // The source is a window that the cashier didn't open, but its origin is the client's own. That
  // is enough to relate the message to the last posted form. As 30 has been typed since, the alert
  // is shown and the form is left alone.
  confirmFrom(cashier, {}, "http://localhost");
  expect(cashier.alerts()).toEqual(["pw-payment-confirmed"]);
  expect(screen(cashier).paymentAmount).toBe("30");
});

// The window stays known through the logout. While nobody is logged in its message is dropped, and
// once player 7 is back the same message raises one alert.
test("a bank's window tells its player that the payment is confirmed, also once they have logged out and in", async () => {
  const cashier = await openDeposit();
  const bank = {};
  vi.stubGlobal("window", { ...globalThis.window, open: () => bank });
  cashier.send("PW_CASHIER_DEPOSIT_REDIRECT", "https://pay.example");
  await settle();
  const told = [];
  for (const id of [0, 7]) {
    await cashier.changePlayer(id);
    confirmFrom(cashier, bank, "https://pay.example");
    told.push(cashier.alerts().length);
  }
  expect(told).toEqual([0, 1]);
});

// Both players have pages open at the same address, so the origin can't tell them apart. The
// window opened for player 7 is recognised and ignored, while an unknown window of that origin is
// related to the form that player 8 has posted.
test("a former player's window doesn't confirm what the next one pays at the same provider", async () => {
  const cashier = await openDeposit();
  const bank = {};
  vi.stubGlobal("window", { ...globalThis.window, open: () => bank });
  cashier.send("PW_CASHIER_DEPOSIT_REDIRECT", "https://pay.example");
  await settle();
  cashier.replies.getDeposit = describeMethods("card");
  await cashier.changePlayer(8);
  cashier.send("PW_CASHIER_DEPOSIT_AMOUNT_CHANGE", { value: "20" });
  cashier.send("WA_OK");
  await postForm(cashier);
  confirmFrom(cashier, bank, "https://pay.example");
  expect(cashier.alerts()).toEqual([]);
  confirmFrom(cashier, {}, "https://pay.example");
  expect(cashier.alerts()).toEqual(["pw-payment-confirmed"]);
});
