/*
 * Tests the transfer tab from the outside: they send the notices of the player and the host,
 * answer the requests by hand, and read back the screen model, the alerts and the errors. Each
 * test opens a cashier of its own. Time is faked, so the minute after which an unanswered transfer
 * is reported as failed passes at once. fillForm leaves a form that needs only WA_OK to go out.
 */
import { expect, test, vi } from "vitest";
import {
  type Cashier,
  EUR,
  euroToDollar,
  listOf,
  oneOf,
  openCashier,
  refusal,
  settle,
  USD,
  untilNextTap,
  useFakeTimers,
} from "../testing";

useFakeTimers();

const screen = (cashier: Cashier) => cashier.fieldsOf("POKER_WIDGET_CASHIER_TRANSFER_SCREEN_MODEL");

/**
 * Opens the transfer tab with a recipient from the host's settings and types 1,5 with a decimal
 * comma, which goes out as 150, in hundredths. The given settings are spread last, so a test can
 * also replace the nick.
 */
async function fillForm(settings = {}) {
  const cashier = await openCashier({
    storedTab: "transfer",
    settings: { transferNick: "otto", ...settings },
  });
  cashier.send("PW_CASHIER_TRANSFER_CHANGE_AMOUNT", "1,5");
  return cashier;
}

test("a transfer goes out once, through a refresh and a new token, and returns to the host's nick", async () => {
  const cashier = await fillForm({ defaultTransferCurrency: "USD" });
  expect(screen(cashier)).toMatchObject({ transferMoneyTypes: [EUR, USD], currentMoneyType: USD });
  cashier.send("WA_OK");
  cashier.send("PW_REFRESH");
  await cashier.changePlayer(7, "new token");
  // The first transfer is still unanswered here, so this second WA_OK must not send another; the
  // single entry in the sent list below proves it.
  cashier.send("WA_OK");
  await cashier.answer("transferMoney", oneOf({}));
  expect(cashier.sent("transferMoney")).toEqual([
    { nick: "otto", currency: "USD", amount: 150, notes: "", tfaCode: "" },
  ]);
  expect(cashier.alerts()).toEqual(["pw-transfer-success"]);
  expect(screen(cashier)).toMatchObject({ nick: "otto", amount: "", screenReady: true });
});

// Each row holds the reply, the fields it leaves in the model and the error messages. An error of
// a visible field stays at that field without a message, and "tfa-code" also brings up the code's
// field. An error of a field that isn't shown becomes a message, and an empty answer counts as a
// failed request. The success of "false" is a string and still means no.
test.each([
  ["a field", refusal("Unknown", "nick"), { errors: { nick: "Unknown" }, screenError: false }, []],
  ["the code", refusal("Code", "tfa-code"), { errors: { tfaCode: "Code" }, showTfaCode: true }, []],
  ["a field that isn't shown", refusal("No", "currency"), { screenError: false }, ["No in detail"]],
  [
    "the whole and of a field",
    { errors: [...refusal("B").errors, ...refusal("A", "nick").errors] },
    { errors: { nick: "A" }, screenError: false },
    ["B in detail"],
  ],
  ["nothing", {}, { screenError: false }, ["pw-cashier-request-failed"]],
  ["a result that says no", oneOf({ success: "false", message: "Closed" }), {}, ["Closed"]],
  ["an answer that was lost", new Error("Lost"), { screenError: false }, ["pw-cashier-request-failed"]],
])("a refusal of %s is told in its place", async (_, reply, fields, messages) => {
  const cashier = await fillForm();
  cashier.send("WA_OK");
  await cashier.answer("transferMoney", reply);
  expect(screen(cashier)).toMatchObject({ ...fields, amount: "1,5" });
  expect(cashier.errors()).toEqual(messages);
});

// Once the tab is left, no field can carry the error, so even a refused nick, which otherwise
// stays at its field, has to become a message.
test.each([
  [refusal("Unknown", "nick"), "Unknown in detail"],
  [new Error("Lost"), "pw-cashier-request-failed"],
])("a failure after the tab was left is a message", async (reply, message) => {
  const cashier = await fillForm();
  cashier.send("WA_OK");
  await cashier.goTo("status");
  await cashier.answer("transferMoney", reply);
  expect(cashier.errors()).toEqual([message]);
});

test("another player can send at once, and has neither news nor the recipient of the former one's transfer", async () => {
  const cashier = await fillForm();
  cashier.send("WA_OK");
  await cashier.changePlayer(0, "");
  await cashier.changePlayer(8);
  expect(screen(cashier)).toMatchObject({ nick: "", externalNick: "" });
  cashier.send("WA_OK");
  // This answer goes to the former player's transfer, which is why two requests are counted but no
  // alert appears.
  await cashier.answer("transferMoney", oneOf({}));
  expect(cashier.sent("transferMoney")).toHaveLength(2);
  expect(cashier.alerts()).toEqual([]);
});

// "1,000" could mean one or a thousand, so it is refused and not guessed at; the same goes for
// mixed separators, an exponent, a blank inside and a minus sign.
test.each(["1.234,50", "1,000", "1e3", "12 5", "-5"])(
  "the unclear amount %s is refused at its field",
  async (typed) => {
    const cashier = await fillForm();
    cashier.send("PW_CASHIER_TRANSFER_CHANGE_AMOUNT", typed);
    cashier.send("WA_OK");
    expect(screen(cashier).errors).toEqual({ amount: "pw-cashier-amount-unclear 1000.00" });
    expect(cashier.sent("transferMoney")).toEqual([]);
  },
);

test("an amount is sent and named in its own currency, whichever one amounts are shown in", async () => {
  const cashier = await openCashier({
    storedTab: "transfer",
    settings: { useCurrencyForShow: true, defaultTransferCurrency: "USD" },
    replies: {
      getExchangeRates: listOf(
        { currencyFrom: "EUR", currencyTo: "USD", exchangeRate: 200, precision: 2 },
        { currencyFrom: "USD", currencyTo: "EUR", exchangeRate: 50, precision: 2 },
      ),
    },
  });
  // Amounts are now shown in EUR while the transfer stays in USD. With precision 2 the rates read
  // as 2 and 0.5, so a mistaken conversion would turn the expected 150 into 300 or 75.
  cashier.notify("POKER_WIDGET_CHANGE_CURRENCY_FOR_SHOW", { currency: "EUR" });
  await settle();
  cashier.send("PW_CASHIER_TRANSFER_CHANGE_AMOUNT", "1,5");
  cashier.send("WA_OK");
  expect(cashier.sent("transferMoney")).toMatchObject([{ currency: "USD", amount: 150 }]);
  await vi.advanceTimersByTimeAsync(60_000);
  // The new amount makes this the form of the next transfer, so the late success has to name the
  // one it belongs to: 1.5 and an empty nick, hence the two blanks in the alert.
  cashier.send("PW_CASHIER_TRANSFER_CHANGE_AMOUNT", "7");
  await cashier.answer("transferMoney", oneOf({}));
  expect(cashier.alerts()).toEqual(["pw-cashier-earlier-transfer 1.5,  pw-transfer-success"]);
});

test("a typed nick replaces the host's for good, and goes out without the blank that a phone's keyboard puts behind it", async () => {
  const cashier = await fillForm();
  cashier.send("PW_CASHIER_TRANSFER_CHANGE_NICK", "Ann Lee ");
  cashier.send("WA_OK");
  await cashier.answer("transferMoney", oneOf({}));
  await untilNextTap();
  cashier.send("WA_OK");
  // The second transfer goes out with an empty nick: the success has cleared the typed one, and
  // the host's "otto" doesn't come back as it does when the nick was left untouched.
  expect(cashier.sent("transferMoney")).toMatchObject([{ nick: "Ann Lee" }, { nick: "" }]);
});

test("a transfer under way isn't begun again, so its late success empties the form", async () => {
  const cashier = await fillForm();
  // The second WA_OK meets a transfer under way and does nothing. The form isn't edited
  // afterwards, so an answer that comes after the minute still belongs to it and may clear the
  // amount.
  for (const _ of [1, 2]) cashier.send("WA_OK");
  await vi.advanceTimersByTimeAsync(60_000);
  await cashier.answer("transferMoney", oneOf({}));
  expect(cashier.alerts()).toEqual(["pw-transfer-success"]);
  expect(screen(cashier).amount).toBe("");
});

// The second column is the end of the notice's name and the third its body: the player's amount
// comes as text, the host's nick in an object.
test.each([
  ["success", "CHANGE_AMOUNT", "7", oneOf({}), { nick: "otto", amount: "7" }, "pw-transfer-success"],
  [
    "refusal",
    "EXTERNAL_CHANGE_NICK",
    { nick: "mira" },
    refusal("Unknown", "nick"),
    { nick: "mira", amount: "1,5" },
    "Unknown in detail",
  ],
])(
  "a late %s leaves the next transfer's form alone, be it the player's or the host's: %s",
  async (_, edit, entry, reply, form, text) => {
    const cashier = await fillForm();
    cashier.send("WA_OK");
    await vi.advanceTimersByTimeAsync(60_000);
    expect(cashier.errors()).toEqual(["pw-cashier-request-failed"]);
    cashier.send(`PW_CASHIER_TRANSFER_${edit}`, entry);
    await cashier.answer("transferMoney", reply);
    // The first error is the one of the elapsed minute, checked above, and is cut off; exactly one
    // more text may follow, be it an alert or an error.
    expect([...cashier.alerts(), ...cashier.errors().slice(1)]).toEqual([
      `pw-cashier-earlier-transfer 1.5, otto ${text}`,
    ]);
    expect(screen(cashier)).toMatchObject(form);
    // The refusal was about "otto". Pinned to the nick's field, it would now accuse "mira".
    expect(screen(cashier).errors).toEqual({});
  },
);

test("a new balance and new exchange rates leave the form alone", async () => {
  const cashier = await fillForm();
  cashier.send("PW_GET_BALANCE_REQUEST");
  cashier.replies.getExchangeRates = euroToDollar(200);
  cashier.notify("WA_GET_EXCHANGE_RATES_REQUEST");
  await settle();
  // Proves that the new rates were really asked for; otherwise the form could be unchanged just
  // because nothing had happened.
  expect(cashier.sent("getExchangeRates")).toHaveLength(1);
  expect(screen(cashier)).toMatchObject({ amount: "1,5", screenReady: true });
});

test("a balance that comes after failed limits doesn't turn the error into a spinner", async () => {
  const cashier = await openCashier({
    storedTab: "transfer",
    replies: { getBalance: undefined, getTransferInfo: refusal("Down") },
  });
  // The undefined reply left this request open at the start, so the balance arrives only now, when
  // the refused limits have already raised the error.
  await cashier.answer("getBalance", { data: [] });
  expect(screen(cashier).screenError).toBe(true);
});
