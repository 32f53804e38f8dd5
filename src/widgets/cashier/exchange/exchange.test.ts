/*
 * Drives the exchange tab as a player would: it sends notices for taps and typed text, then checks
 * the model's fields, the questions asked and the requests sent. askForExchange leads up to an
 * open question, which a test answers through cashier.confirms; answered questions stay in that
 * list, so a second one is found at index 1. A changed reply has to be in place before the notice
 * that fetches it, and settle or answer has to be awaited before the fields are read. Requests
 * hold whole numbers: 1000 is 10.00 euros, and a rate of 150 with precision 2 is 1.5.
 */
import { expect, test } from "vitest";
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
  USD,
  untilNextTap,
  useFakeTimers,
} from "../testing";
import { listMoneyTypes } from "./rules";
import { sides } from "./sides";

useFakeTimers();

const screen = (cashier: Cashier) => cashier.fieldsOf("POKER_WIDGET_CASHIER_EXCHANGE_SCREEN_MODEL");

/**
 * Leaves the first question open, for 10 euros against 15 dollars at 1.5. Tests that count
 * confirms therefore start from one, not from none.
 */
async function askForExchange() {
  const cashier = await openCashier({ storedTab: "exchange" });
  cashier.send(sides.from.changeText, "10");
  cashier.send("WA_OK");
  return cashier;
}

// 3.33 times 1.5 is 4.995, which is shown as 5. Zero stays as typed but leaves the other side
// empty, and two billion is cut to the maximum of one billion before it is converted.
test.each([
  ["from", "3.33", "3.33", "5"],
  ["from", "0", "0", ""],
  ["from", "1.", "1.", "1.5"],
  ["from", ",50", ",50", "0.75"],
  ["from", "2000000000", "1000000000", "1500000000"],
  ["to", "15", "10", "15"],
] as const)(
  "at a rate of 1.5, %s %s shows %s for %s",
  async (side, typed, valueFromString, valueToString) => {
    const cashier = await openCashier({ storedTab: "exchange" });
    cashier.send(sides[side].changeText, typed);
    expect(screen(cashier)).toMatchObject({
      fromMoneyType: EUR,
      toMoneyType: USD,
      valueFromString,
      valueToString,
    });
  },
);

test.each(["1.234,50", "1,000", "0.005", "1e3", "-5"])(
  "the unclear amount %s stays as typed, is explained, and can't be exchanged",
  async (typed) => {
    const cashier = await askForExchange();
    cashier.send(sides.from.changeText, typed);
    // Neither leaving the field nor the button may turn an unclear text into an amount: it counts
    // as 0, so updateOther returns early.
    cashier.send(sides.from.updateOther);
    cashier.send("WA_OK");
    expect(screen(cashier)).toMatchObject({
      valueFromString: typed,
      valueToString: "",
      errors: { valueFrom: "pw-cashier-amount-unclear 1000.00" },
    });
    // This is the question from askForExchange; the second WA_OK has added none.
    expect(cashier.confirms).toHaveLength(1);
  },
);

test("an amount typed before its currency is chosen keeps its text", async () => {
  const cashier = await openCashier({ storedTab: "exchange" });
  // Both currencies were chosen on loading, as there is a single pair. A tap on each clears it
  // again.
  cashier.send(sides.from.toggleMoneyType, EUR);
  cashier.send(sides.to.toggleMoneyType, USD);
  cashier.send(sides.to.changeText, "15");
  // The side given has no amount, so this must not make it the typed side, or the 15 would be lost
  // at the next update.
  cashier.send(sides.from.updateOther);
  expect(screen(cashier)).toMatchObject({ valueFromString: "", valueToString: "15" });
  cashier.send(sides.to.toggleMoneyType, USD);
  expect(screen(cashier)).toMatchObject({ valueFromString: "", valueToString: "15" });
  // Fresh data choose what is still open.
  cashier.send("PW_GET_BALANCE_REQUEST");
  // Now EUR is filled in and the stored text is read again: 15 divided by 1.5 gives 10, or 1000
  // cents.
  await settle();
  expect(screen(cashier)).toMatchObject({ valueFromString: "10", valueToString: "15", valueFrom: 1000 });
});

// Opens the cashier on another tab first, so that the currencies are already there when the
// exchange tab begins to load.
test("rates are asked for although the currencies came first", async () => {
  const cashier = await openCashier();
  await cashier.goTo("exchange");
  expect(screen(cashier)).toMatchObject({ screenReady: true, fromMoneyType: EUR });
});

test("a second tap clears a side, and nothing can be exchanged then", async () => {
  const cashier = await askForExchange();
  // USD is the chosen currency already, so the toggle sends null. The typed 10 stays, while the
  // computed 15 has no rate left to rest on.
  cashier.send(sides.to.toggleMoneyType, USD);
  cashier.send("WA_OK");
  expect(screen(cashier)).toMatchObject({ toMoneyType: null, valueFromString: "10", valueToString: "" });
  expect(cashier.confirms).toHaveLength(1);
});

test("a side offers what has a rate, in the player's order", () => {
  const pairs = [
    { from: 1, to: 2 },
    { from: 3, to: 1 },
    { from: 4, to: 2 },
  ];
  // Type 2 is never given in these pairs and drops out; type 4 is, but the player doesn't have it.
  // The order is that of the player's list, not of the pairs.
  expect(listMoneyTypes(sides.from, [3, 2, 1], pairs)).toEqual([3, 1]);
  // Only the pairs that lead to 2 are left, from 1 and from 4, and of these the player has 1.
  expect(listMoneyTypes(sides.from, [3, 2, 1], pairs, 2)).toEqual([1]);
});

test("what the confirmation showed is sent, once, whatever rates came meanwhile", async () => {
  const cashier = await askForExchange();
  // The rate falls to 1.00 while the question is open. The request below must still carry 150.
  cashier.replies.getExchangeRates = euroToDollar(100);
  cashier.notify("WA_GET_EXCHANGE_RATES_REQUEST");
  await settle();
  expect(cashier.sent("getExchangeRates")).toHaveLength(2);
  cashier.send("WA_OK");
  expect(cashier.confirms).toHaveLength(1);
  cashier.confirms[0]!.confirm();
  await cashier.answer("exchangeMoney", oneOf({ success: true }));
  // A second yes to the same question must not send a second request.
  cashier.confirms[0]!.confirm();
  await untilNextTap();
  // Without an offer in its body the notice sends nothing.
  cashier.send("PW_CASHIER_EXCHANGE");
  expect(cashier.sent("exchangeMoney")).toEqual([
    {
      currencyFrom: "EUR",
      currencyTo: "USD",
      exchangeAmount: 1000,
      acceptExchangeRate: 150,
      acceptPrecision: 2,
    },
  ]);
  // Success empties the amounts but keeps the currencies for the next exchange.
  expect(screen(cashier)).toMatchObject({ valueFromString: "", toMoneyType: USD });
});

test("new rates change the amount that the player hasn't typed, and the question", async () => {
  const cashier = await askForExchange();
  cashier.confirms[0]!.cancel();
  cashier.replies.getExchangeRates = euroToDollar(200);
  cashier.notify("WA_GET_EXCHANGE_RATES_REQUEST");
  await settle();
  expect(screen(cashier)).toMatchObject({ valueFromString: "10", valueToString: "20" });
  cashier.send("WA_OK");
  expect(cashier.confirms.map(({ content }) => content)).toEqual([
    expect.stringContaining("10 15"),
    expect.stringContaining("10 20"),
  ]);

  cashier.confirms[1]!.cancel();
  // From here on the amount to get is the typed one, so new rates move the other side: 5 divided
  // by 3 is 1.67.
  cashier.send(sides.to.changeText, "5");
  cashier.replies.getExchangeRates = euroToDollar(300);
  cashier.notify("WA_GET_EXCHANGE_RATES_REQUEST");
  await settle();
  expect(screen(cashier)).toMatchObject({ valueFromString: "1.67", valueToString: "5" });
});

test("an amount that was worked out has its currency's decimal sign, by which it is read again", async () => {
  // The euro has a decimal comma here and the dollar doesn't, so each text has to be written and
  // read by the currency of its own side.
  const euro = { ...currency("EUR", EUR, 3), decimalSeparator: "," };
  const getCurrencies = listOf(euro, currency("USD", USD, 3));
  const cashier = await openCashier({ storedTab: "exchange", replies: { getCurrencies } });
  cashier.send(sides.to.changeText, "1.688");
  // 1.688 divided by 1.5 is 1.12533, rounded to 1.125. This also makes the euro side the typed
  // one, so the new rates below read "1,125" back from its text.
  cashier.send(sides.from.updateOther);
  cashier.notify("WA_GET_EXCHANGE_RATES_REQUEST");
  await settle();
  expect(screen(cashier)).toMatchObject({ valueFromString: "1,125", valueFrom: 1125, errors: {} });
});

test("a refusal loads the rates anew, and the next try is made at them", async () => {
  const cashier = await askForExchange();
  // Set before the yes, because the refusal itself makes the controller fetch the rates.
  cashier.replies.getExchangeRates = euroToDollar(200);
  cashier.confirms[0]!.confirm();
  await cashier.answer("exchangeMoney", refusal("Stale", "accept-exchange-rate"));
  expect(screen(cashier)).toMatchObject({ screenReady: true, valueFromString: "10", valueToString: "20" });
  await untilNextTap();
  cashier.send("WA_OK");
  cashier.confirms[1]!.confirm();
  await cashier.answer("exchangeMoney", oneOf({ success: true }));
  expect(cashier.sent("exchangeMoney")).toMatchObject([
    { acceptExchangeRate: 150 },
    { acceptExchangeRate: 200 },
  ]);
  // A refresh fetches the rates anew as well, so 1 euro gives 3 dollars without another refusal.
  cashier.replies.getExchangeRates = euroToDollar(300);
  cashier.send("PW_REFRESH");
  await settle();
  cashier.send(sides.from.changeText, "1");
  expect(screen(cashier)).toMatchObject({ screenReady: true, valueToString: "3" });
});

/**
 * Amounts have four decimals, of which two are shown: 48.1276 is held as 481276. The rate is 1.09.
 */
const withFineMoney = {
  getCurrencies: listOf(currency("EUR", EUR, 4, 2), currency("USD", USD, 4, 2)),
  getExchangeRates: euroToDollar(109),
};

test("an exact balance is exchanged whole, though its currency's amounts show fewer decimals", async () => {
  const cashier = await openCashier({ storedTab: "exchange", replies: withFineMoney });
  cashier.send(sides.from.changeText, "48.1276");
  cashier.send(sides.from.updateOther);
  // 48.1276 times 1.09 is 52.45908. The typed side keeps its four decimals, the computed one shows
  // two, and the question below shows it in full as 52.4591.
  expect(screen(cashier)).toMatchObject({ valueFromString: "48.1276", valueToString: "52.46", errors: {} });
  cashier.send("WA_OK");
  expect(cashier.confirms[0]!.content).toContain("48.1276 52.4591");
  cashier.confirms[0]!.confirm();
  expect(cashier.sent("exchangeMoney")).toMatchObject([{ exchangeAmount: 481_276 }]);
});

test("what the player is asked about is what is sent, and a yes after a new token still counts", async () => {
  const cashier = await openCashier({ storedTab: "exchange", replies: withFineMoney });
  // changeMoneyType sets the currency even if it is chosen already, where a toggle would clear it.
  cashier.send(sides.to.changeMoneyType, USD);
  cashier.send(sides.to.changeText, "10");
  cashier.send("WA_OK");
  // 10 divided by 1.09 is 9.1743, which is rounded to 9.17 before the question. The amount to get
  // is then worked out again from 9.17, so it is 9.9953 and not 10.
  expect(cashier.confirms[0]!.content).toContain("9.17 9.9953");
  await cashier.changePlayer(7, "new token");
  cashier.confirms[0]!.confirm();
  expect(cashier.sent("exchangeMoney")).toMatchObject([{ exchangeAmount: 91700 }]);
});

test("a yes after the tab was cleared sends nothing", async () => {
  const cashier = await askForExchange();
  // Clearing the tab makes the controller stop waiting for answers, so the late yes below finds
  // nobody.
  await cashier.changePlayer(8);
  cashier.confirms[0]!.confirm();
  expect(cashier.sent("exchangeMoney")).toEqual([]);
});

// The cases are a refusal with details, one with a message, one without, and a request that
// failed. The last two can't be told apart by the player.
test.each([
  [refusal("Stale", "accept-exchange-rate"), ["Stale in detail"]],
  [oneOf({ success: false, message: "Closed" }), ["Closed"]],
  [oneOf({ success: false }), ["pw-cashier-request-failed"]],
  [new Error("Lost"), ["pw-cashier-request-failed"]],
])(
  "a failure is told in the server's words, or else as unconfirmed, over the filled form",
  async (reply, messages) => {
    const cashier = await askForExchange();
    cashier.confirms[0]!.confirm();
    await cashier.answer("exchangeMoney", reply);
    expect(cashier.errors()).toEqual(messages);
    // The form stays filled and no screen error covers it, so the player can try again without
    // typing.
    expect(screen(cashier)).toMatchObject({ screenError: false, valueFrom: 1000 });
  },
);
