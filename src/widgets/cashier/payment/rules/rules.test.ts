/*
 * Pins down the payment rules as pure functions: plain descriptions of a method and a screen go
 * in, and plain lists, values or request bodies are compared with what comes out. Small builders
 * keep the descriptions short, and the tests of field values share a few forms that are described
 * once and varied per row. Those rows run through valuesOf, which works out the fields that are
 * there and what they hold; the test of the payment body goes one step further, through
 * createPaymentData. Nothing is rendered and no server is asked, so a changed expectation here
 * means a changed rule.
 */
import { describe, expect, test } from "vitest";
import type { PaymentScreen } from "../models";
import type { Entry, Method, PaymentError } from "../records";
import { CurrencyChoice, computePaymentCurrencies } from "./currencies";
import { createPaymentData, keyOfError, listOptions, sortErrors, valuesOf } from "./fields";
import { fillForm, getEnteredFields, getFormFields } from "./forms";
import { getAllowedMethods, getLimitErrors, limitValue } from "./methods";

/**
 * The cast lets a test give just the properties that its rule reads. What is passed comes last and
 * so replaces the defaults. The id "m" is also the key under which valuesOf looks up the player's
 * entries.
 */
const method = (more: object) => ({ id: "m", originalId: "m", limits: {}, ...more }) as Method;

describe("currencies", () => {
  const codes = ["EUR", "USD", "GBP", "RUB"];
  // Each currency pays for itself, and EUR also for GBP, but not the other way round.
  const canPay = (current: string, bill: string) => current === bill || `${current}${bill}` === "EURGBP";
  // The expected lists follow the order of codes, not that of moneyTypes or of the options. RUB is
  // among the moneyTypes but not in the list with USD and EUR, and so never appears as a currency
  // to pay with.
  const listsFor = (billCurrency: object, originalId = "m", hasRates = true) =>
    computePaymentCurrencies(
      method({ originalId, moneyTypes: ["RUB", "USD", "EUR"], parameters: { billCurrency } }),
      codes,
      ["USD", "EUR"],
      canPay,
      hasRates,
    );

  // In the fourth row the option's key is no currency, so its text "USD" is what counts. In the
  // last one RUB drops out because neither EUR nor USD can pay for it, while GBP stays by way of
  // EUR.
  test.each([
    [{}, ["EUR", "USD"], [], false],
    [{ value: "USD" }, ["USD"], ["USD"], false],
    [{ value: "RUB" }, ["EUR", "USD"], [], false],
    [{ value: "", multiOptions: { 1: "USD" } }, ["USD"], ["USD"], false],
    [{ multiOptions: { RUB: "Rouble", GBP: "Pound", USD: "Dollar" } }, ["EUR", "USD"], ["USD", "GBP"], true],
  ])("a method that bills in %j takes %j for %j", (billCurrency, ...expected) => {
    // Object.values relies on the order in which the result's properties are created: another
    // order there fails these rows, even with the same content.
    expect(Object.values(listsFor(billCurrency))).toEqual(expected);
  });

  test("nothing is billed unconverted at PaymentIQ, nor while the rates are lost", () => {
    // The same RUB gives EUR and USD in the table above. Here only the originalId, and then only
    // hasRates, differs from that row.
    expect(listsFor({ value: "RUB" }, "bambora").paymentCurrencies).toEqual([]);
    expect(listsFor({ value: "RUB" }, "m", false).paymentCurrencies).toEqual([]);
  });

  test("a new source drops a target out of reach, and what is the only way is chosen", () => {
    const lists = listsFor({ multiOptions: { USD: "USD", GBP: "GBP" } });
    const inDollars = { currentCurrency: "USD", billCurrency: "USD" };
    // USD can't pay for GBP, so the current currency falls to null while the newly chosen one
    // stays.
    expect(
      new CurrencyChoice("billCurrency", lists, canPay).choose(inDollars, "billCurrency", "GBP"),
    ).toEqual({ currentCurrency: null, billCurrency: "GBP" });
    const inPounds = { currentCurrency: "EUR", billCurrency: "GBP" };
    // EUR can't pay for USD. Of the offered USD and GBP it reaches only GBP, so that takes the
    // place of USD instead of null.
    expect(
      new CurrencyChoice("currentCurrency", lists, canPay).choose(inDollars, "currentCurrency", "EUR"),
    ).toEqual(inPounds);
    // Without a choice by the player both sides are put right: the method bills in GBP alone, and
    // of EUR and USD only EUR reaches it.
    expect(new CurrencyChoice("billCurrency", listsFor({ value: "GBP" }), canPay).fit(inDollars)).toEqual(
      inPounds,
    );
  });
});

test("a limit blocks by its kind, or by leaving less than the minimum", () => {
  // A is blocked by its type alone, as 99 is well above the minimum of 10. B leaves 5 of the 10
  // needed, while C leaves exactly 10 and passes. D has a limit of 0, but type 0 means that there
  // is no limit to report. E has no minimum, so even 0 isn't too little.
  const limits = {
    A: { type: 256, limit: 99 },
    B: { type: 1, limit: 5 },
    C: { type: 1, limit: 10 },
    D: { type: 0, limit: 0 },
    E: { type: 1, limit: 0 },
  };
  expect(getLimitErrors(method({ limits, minAmount: { A: 10, B: 10, C: 10, D: 10 } }))).toEqual({
    A: 256,
    B: 1,
  });
});

test.each([
  ["DE", ["all", "de"]],
  ["FR", ["all"]],
  [null, ["all"]],
])("in %s the methods are %j", (country, ids) => {
  // The list mixes "at" and "DE" because case must not matter. An empty list allows every country,
  // also an unknown one, whereas a filled list never matches null.
  const methods = {
    all: method({ id: "all", allowedCountries: [] }),
    de: method({ id: "de", allowedCountries: ["at", "DE"] }),
  };
  // "gone" has no method and has to vanish without leaving a gap.
  expect(getAllowedMethods(["all", "gone", "de"], methods, country).map(({ id }) => id)).toEqual(ids);
});

// The text itself is kept, so a half-typed "1." survives. "100,5" must be made plain before it is
// parsed: parseFloat would stop at the comma, read 100 and let it pass. "abc" gives no number, and
// NaN is never above the maximum.
test.each([
  ["1,5", "1,5"],
  ["1.", "1."],
  ["100,5", "100"],
  ["abc", "abc"],
])("the amount %s is kept as %s", (typed, kept) => {
  expect(limitValue(typed, 100)).toBe(kept);
});

test("the body holds what is active, under the names that the server gave", () => {
  // The key "amount" contains the originalId "m", so its proposed "5" is taken over, and the body
  // is right only because the screen's amount is spread after the fields. The condition 2 must
  // match the text "2", and 0 must count as a condition, or "none" would be sent.
  const parameters = {
    amount: { name: "amount", value: "5" },
    "m/kind": { name: "kind", type: "hidden", value: "firm" },
    "m/firm": { name: "firm", dependencies: { depends_on: "m/kind", show_on_value: ["firm"] } },
    "m/swift": { name: "swift", dependencies: { depends_on: "billCurrency", show_on_value: "USD" } },
    "m/parts": { name: "parts", value: "2" },
    "m/second": { name: "second", value: "May", dependencies: { depends_on: "m/parts", show_on_value: 2 } },
    "m/none": { name: "none", value: "No", dependencies: { depends_on: "m/parts", show_on_value: 0 } },
    "m/issued": { name: "issued", type: "date", value: "2020-05-07 00:00:00" },
    "m/owner": { name: "owner", type: "text", value: "Ann Lee " },
    "m/iban": { name: "iban", type: "mask", value: "AT12 " },
    "m/pass": { name: "pass", type: "password", value: "two words " },
    "m/terms": { name: "terms", type: "note", value: "Read me" },
    "m/agreed": { name: "agreed" },
    "m/born": { name: "born" },
    exchangeRateId: { name: "exchangeRateId" },
  };
  // dependedValues goes by the fields' names, here "kind" and "firm", while depends_on goes by
  // their keys, such as "m/kind".
  const described = method({ parameters, dependedValues: { kind: { firm: { firm: "Ltd" } } } });
  // Both currencies must also be in the lists below: otherwise moneyType would be sent empty and
  // billCurrency left out. The rate's id is sent only because the selector is in use and the two
  // currencies differ.
  const screen = {
    entries: {
      m: [
        ["m/agreed", false],
        ["m/born", new Date(1990, 0, 2)],
      ],
    },
    ...{
      paymentAmount: "20",
      currentCurrency: "EUR",
      billCurrency: "GBP",
      exchangeRateId: 4,
      useBillCurrencySelector: true,
    },
    ...{ paymentCurrencies: ["EUR"], paymentBillCurrencies: ["GBP"] },
  } as object as PaymentScreen;
  // Fields that must stay out would come with their value or as "", never as undefined, so toEqual
  // does notice them.
  expect(createPaymentData(described, screen)).toEqual({
    ...{ amount: "20", moneyType: "EUR", billCurrency: "GBP", exchangeRateId: 4 },
    ...{
      kind: "firm",
      firm: "Ltd",
      parts: "2",
      second: "May",
      issued: "2020-05-07",
      agreed: "",
      born: "1990-01-02",
    },
    ...{ owner: "Ann Lee", iban: "AT12", pass: "two words " },
  });
  // The key stays in the body with an empty text when the id is -1.
  expect(createPaymentData(described, { ...screen, exchangeRateId: -1 }).exchangeRateId).toBe("");
});

/** What the fields hold after these entries, but for the empty ones. */
const valuesAfter = (described: object, ...entries: Entry[]) => {
  // valuesOf adds both currencies to its result. As null they are dropped by the filter below and
  // needn't be repeated in every expectation.
  const screen = { entries: { m: entries }, currentCurrency: null, billCurrency: null };
  const values = Object.entries(valuesOf(screen, method(described)));
  return Object.fromEntries(values.filter(([, value]) => value));
};
const field = (name: string, more = {}) => ({ name, type: "text", ...more });
/**
 * Options are looked up by key, so the text merely repeats it. The keys are split at blanks and
 * can't contain any.
 */
const select = (name: string, keys: string, more = {}) =>
  field(name, {
    type: "select",
    multiOptions: Object.fromEntries(keys.split(" ").map((key) => [key, key])),
    ...more,
  });
/**
 * depends_on takes the key of the other field. The result is meant to be spread into a field as
 * its further properties.
 */
const onlyFor = (depends_on: string, show_on_value: unknown) => ({
  dependencies: { depends_on, show_on_value },
});

/**
 * Both the saved account and its bank fill in ifsc. The account is followed first and sets
 * "SBIN0001234"; when the bank's turn comes, ifsc is already there and "SBIN0000001" is passed
 * over.
 */
const savedAccounts = {
  parameters: {
    saved: select("saved", "s1 new", { value: "s1" }),
    bank: select("bank", "SBI other"),
    ifsc: field("ifsc"),
  },
  dependedValues: {
    saved: { s1: { bank: "SBI", ifsc: "SBIN0001234" } },
    bank: { SBI: { ifsc: "SBIN0000001" } },
  },
};
/** The form comes with the last account filled in, which some fields of the others lack. */
const lastAccount = {
  parameters: {
    bic: field("bic", { type: "hidden", value: "SKYEGB2L" }),
    saved: select("saved", "1 2 shared new", { value: "1" }),
    iban: field("iban", { value: "GB11" }),
    bank: field("bank", { value: "Skye" }),
    town: field("town", { value: "Portree" }),
    holder: field("holder", { value: "Mira" }),
  },
  dependedValues: {
    saved: {
      1: { iban: "GB11", bic: "SKYEGB2L", bank: "Skye" },
      2: { iban: "FR22", bank: "Hill" },
      shared: { iban: "DE33", holder: "Mira & Jonas" },
    },
    bank: { Skye: { town: "Portree" } },
  },
};
/**
 * A circle that has to end: number "002" brings bank "b", which would bring number again, but a
 * field that has been followed isn't added twice.
 */
const eachOther = {
  parameters: { bank: select("bank", "a b other"), number: field("number") },
  dependedValues: {
    bank: { a: { number: "001" }, b: { number: "002" } },
    number: { "001": { bank: "a" }, "002": { bank: "b" } },
  },
};
/**
 * Dependencies and filled-in values cross here, so valuesOf needs several rounds. With bank b1,
 * branch 12 and then country MX, the first round finds that bank must go. The second works without
 * it, loses bic and town, and finds that branch must go, too. The third finds the same two missing
 * and stops.
 */
const chained = {
  parameters: {
    country: select("country", "BR MX"),
    bank: select("bank", "b1 b2", onlyFor("country", "BR")),
    branch: field("branch", onlyFor("bank", "b1")),
    bic: field("bic"),
    town: field("town"),
    saved: select("saved", "s1 s2"),
  },
  dependedValues: {
    saved: { s1: { bank: "b1" } },
    bank: { b1: { bic: "PORTBR" } },
    bic: { PORTBR: { town: "Porto" } },
  },
};

// Each row has a title, a method, the entries from oldest to newest, and the values left. Entries
// are read from the last one back: with number "002" and then bank "a", the bank sets number
// "001", and the older "002" no longer brings bank "b". Proposals come after all entries. When
// saved "2" replaces the proposed "1", bic goes because "1" fills it in, and town because it
// follows from that account's bank; holder stays, since only "shared" would fill it in.
test.each<[string, object, Entry[], object]>([
  [
    "the server's choice fills in its own, not what follows from that",
    savedAccounts,
    [],
    { saved: "s1", bank: "SBI", ifsc: "SBIN0001234" },
  ],
  [
    "another choice takes back what the former has filled in",
    savedAccounts,
    [["saved", "new"]],
    { saved: "new" },
  ],
  [
    "and leaves what was typed",
    savedAccounts,
    [
      ["ifsc", "HDFC0000001"],
      ["saved", "new"],
    ],
    { saved: "new", ifsc: "HDFC0000001" },
  ],
  [
    "what the server proposes with a choice goes with it, and what follows from that, too",
    lastAccount,
    [["saved", "2"]],
    { saved: "2", iban: "FR22", bank: "Hill", holder: "Mira" },
  ],
  [
    "nothing of it stays for a new account, but what only another choice would fill in does",
    lastAccount,
    [["saved", "new"]],
    { saved: "new", holder: "Mira" },
  ],
  [
    "the choice brings it back",
    { ...lastAccount, dependedValues: { saved: { 2: { iban: "FR22" } } } },
    [["saved", "1"]],
    { saved: "1", iban: "GB11", bic: "SKYEGB2L", bank: "Skye", town: "Portree", holder: "Mira" },
  ],
  [
    "of two proposed fields that fill in each other one can be typed over",
    {
      ...eachOther,
      parameters: { bank: select("bank", "a b", { value: "a" }), number: field("number", { value: "001" }) },
    },
    [["number", "01"]],
    { number: "01", bank: "a" },
  ],
  [
    "a bank that was filled in takes along what has followed from it, once another is chosen",
    chained,
    [
      ["country", "BR"],
      ["saved", "s1"],
      ["bank", "b2"],
    ],
    { country: "BR", saved: "s1", bank: "b2" },
  ],
  [
    "… also where the server has proposed what fills it in",
    { ...chained, parameters: { ...chained.parameters, saved: select("saved", "s1 s2", { value: "s1" }) } },
    [
      ["country", "BR"],
      ["bank", "b2"],
    ],
    { country: "BR", saved: "s1", bank: "b2" },
  ],
  ["two fields fill in each other", eachOther, [["number", "002"]], { number: "002", bank: "b" }],
  ["a choice that fills in nothing can be made", eachOther, [["bank", "other"]], { bank: "other" }],
  [
    "the last word counts",
    eachOther,
    [
      ["number", "002"],
      ["bank", "a"],
    ],
    { number: "001", bank: "a" },
  ],
  [
    "a number can be typed over the one that was filled in",
    eachOther,
    [
      ["bank", "a"],
      ["number", "01"],
    ],
    { number: "01", bank: "a" },
  ],
  [
    "what was filled in fills in more",
    chained,
    [
      ["country", "BR"],
      ["bank", "b1"],
      ["branch", "12"],
    ],
    { country: "BR", bank: "b1", branch: "12", bic: "PORTBR", town: "Porto" },
  ],
  [
    "all of that goes with the field that it came from",
    chained,
    [
      ["bank", "b1"],
      ["branch", "12"],
      ["country", "MX"],
    ],
    { country: "MX" },
  ],
  ["what isn't offered any more is no value, and fills in nothing", eachOther, [["bank", "gone"]], {}],
  [
    "a locked list has the server's value, offered or not",
    { parameters: { country: select("country", "FR", { value: "GB", read_only: true }) } },
    [["country", "DE"]],
    { country: "GB" },
  ],
  [
    "banks that are listed by country are, and so are the countries",
    {
      parameters: {
        country: field("country", { type: "select", multiOptions: {}, value: "MX" }),
        bank: field("bank", { type: "select", multiOptions: { "": "Choose your bank" } }),
      },
      banks: { BR: { b1: { name: "First" } }, MX: { b2: { name: "Second" } } },
    },
    [["bank", "b2"]],
    { country: "MX", bank: "b2" },
  ],
])("%s", (_, described, entries, expected) => {
  expect(valuesAfter(described, ...entries)).toEqual(expected);
});

test("a gateway's step that doesn't ask for the amount sends that of its payment", () => {
  const screen = (paymentStep: number) =>
    ({
      entries: {},
      paymentStep,
      paymentAmount: "20",
      paymentCurrencies: [],
      paymentBillCurrencies: [],
    }) as object as PaymentScreen;
  // Without an amount parameter asksForAmount is false at both steps, so only paymentStep decides:
  // 0 sends no amount, 1 sends the "20" of the payment under way.
  const step = method({ parameters: { pin: field("pin") } });
  expect([0, 1].map((number) => createPaymentData(step, screen(number)).amount)).toEqual([undefined, "20"]);
});

// Expected are the marked fields, the titles of the messages, and whether the code is asked for.
// In the second row moneyType concerns the whole payment, so the card's error isn't told. In the
// fourth the code has to wait for the card to be put right, and its error appears nowhere; in the
// last it stands alone and is asked for.
test.each([
  [["card/number", "hidden"], false, [["card/number"], ["hidden"], false]],
  [["card/number", "moneyType", ""], false, [[], ["moneyType"], false]],
  [["card/number", "tfaCode"], false, [["card/number"], [], true]],
  [["card/number", "tfaCode"], true, [["card/number"], [], false]],
  [["tfaCode"], true, [[], [], true]],
])("errors for %j, with the code last: %s", (keys, showTfaAfterAllFieldsFilled, expected) => {
  const errors = keys.map((title) => ({ title, source: { pointer: `data/attributes/${title}` } }));
  // Only the card number counts as shown. The code's field must be out of sight, or its error
  // would be marked there instead of asking for the code.
  const { fields, messages, asksForTfaCode } = sortErrors(errors, (key) => key === "card/number", {
    showTfaAfterAllFieldsFilled,
  });
  expect([Object.keys(fields), messages.map(({ title }) => title), asksForTfaCode]).toEqual(expected);
});

test.each([
  ["data/attributes/card/number", "card/number"],
  ["/data/attributes/tfaCode", "tfaCode"],
  [5, ""],
  [undefined, ""],
])("an error that points at %j belongs to %j", (pointer, key) => {
  // The empty key matters to sortErrors, which takes such an error as one of the whole payment.
  expect(keyOfError({ source: { pointer } } as PaymentError)).toBe(key);
});

test("numbered options stand in their order, the others as the server sent them", () => {
  // An object lists "10" and "11" before "01" and "02", whatever order they were added in, so the
  // first expectation holds only through the sort. Names like "visa" aren't numbers and keep the
  // order they came in, not that of the alphabet.
  const keysOf = (...keys: string[]) =>
    listOptions(Object.fromEntries(keys.map((key) => [key, key]))).map(([key]) => key);
  expect(keysOf("01", "02", "10", "11")).toEqual(["01", "02", "10", "11"]);
  expect(keysOf("visa", "amex")).toEqual(["visa", "amex"]);
});

test("a shown form is sent with the player's choices, and each list with one of its options", () => {
  const multiOptions = { a: "A", b: "B" };
  // "x" isn't among the options and gives way to the first one, "a". The note is left out of what
  // is sent.
  const elements = [
    { name: "chosen", multiOptions },
    { name: "other", value: "x", multiOptions },
    { name: "empty", value: null },
    { name: "hint", type: "note" },
  ];
  expect(getEnteredFields(fillForm({ elements }, { chosen: "b" }))).toEqual({
    chosen: "b",
    other: "a",
    empty: "",
  });
  // Checked on its own because fillForm already turns null into an empty text, which would hide a
  // failure here.
  expect(getFormFields([{ name: "hidden", value: null }])).toEqual({ hidden: "" });
});
