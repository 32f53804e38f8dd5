import { describe, expect, test } from "vitest";
import type { PaymentScreen } from "../models";
import type { Method, PaymentError } from "../records";
import { CurrencyChoice, computePaymentCurrencies } from "./currencies";
import { createPaymentData, keyOfError, listOptions, sortErrors, withDependedValues } from "./fields";
import { fillForm, getEnteredFields } from "./forms";
import { getAllowedMethods, getLimitErrors, limitValue } from "./methods";

const method = (more: object) => ({ id: "m", originalId: "m", limits: {}, ...more }) as Method;

describe("currencies", () => {
  const codes = ["EUR", "USD", "GBP", "RUB"];
  const canPay = (current: string, bill: string) => current === bill || `${current}${bill}` === "EURGBP";
  const listsFor = (...bills: string[]) =>
    computePaymentCurrencies(
      method({
        moneyTypes: ["RUB", "USD", "EUR"],
        parameters: { billCurrency: { multiOptions: { ...bills } } },
      }),
      codes,
      ["USD", "EUR"],
      canPay,
    );

  test.each([
    [[], ["EUR", "USD"], [], false],
    [["USD"], ["USD"], ["USD"], false],
    [["RUB", "GBP", "USD"], ["EUR", "USD"], ["USD", "GBP"], true],
  ])("a method that bills in %j takes %j for %j", (bills, ...expected) => {
    expect(Object.values(listsFor(...bills))).toEqual(expected);
  });

  test("a new source drops a target out of reach, and what is the only way is chosen", () => {
    const lists = listsFor("USD", "GBP");
    const inDollars = { currentCurrency: "USD", billCurrency: "USD" };
    expect(
      new CurrencyChoice("billCurrency", lists, canPay).choose(inDollars, "billCurrency", "GBP"),
    ).toEqual({ currentCurrency: null, billCurrency: "GBP" });
    const inPounds = { currentCurrency: "EUR", billCurrency: "GBP" };
    expect(
      new CurrencyChoice("currentCurrency", lists, canPay).choose(inDollars, "currentCurrency", "EUR"),
    ).toEqual(inPounds);
    expect(new CurrencyChoice("billCurrency", listsFor("GBP"), canPay).fit(inDollars)).toEqual(inPounds);
  });
});

test("a limit blocks by its kind, or by leaving less than the minimum", () => {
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
  const methods = { all: method({ id: "all" }), de: method({ id: "de", allowedCountries: ["de"] }) };
  expect(getAllowedMethods(["all", "gone", "de"], methods, country).map(({ id }) => id)).toEqual(ids);
});

test.each([
  ["1,5", "1,5"],
  ["1.", "1."],
  ["100,5", "100"],
  ["abc", "abc"],
])("the amount %s is kept as %s", (typed, kept) => {
  expect(limitValue(typed, 100)).toBe(kept);
});

test("the body holds what is active, under the names that the server gave", () => {
  const parameters = {
    amount: { name: "amount", value: "5" },
    "m/kind": { name: "kind", type: "hidden", value: "firm" },
    "m/firm": { name: "firm", dependencies: { depends_on: "m/kind", show_on_value: ["firm"] } },
    "m/swift": { name: "swift", dependencies: { depends_on: "billCurrency", show_on_value: "USD" } },
    "m/owner": { name: "owner", type: "text", value: "Ann Lee " },
    "m/pass": { name: "pass", type: "password", value: "two words " },
    "m/terms": { name: "terms", type: "note", value: "Read me" },
    "m/agreed": { name: "agreed" },
    "m/born": { name: "born" },
    exchangeRateId: { name: "exchangeRateId" },
  };
  const described = method({ parameters, dependedValues: { kind: { firm: { firm: "Ltd" } } } });
  const screen = {
    values: { m: { "m/agreed": false, "m/born": new Date(1990, 0, 2) } },
    ...{
      paymentAmount: "20",
      currentCurrency: "EUR",
      billCurrency: "GBP",
      exchangeRateId: 4,
      useBillCurrencySelector: true,
    },
    ...{ paymentCurrencies: ["EUR"], paymentBillCurrencies: ["GBP"] },
  } as object as PaymentScreen;
  expect(createPaymentData(described, screen)).toEqual({
    ...{ amount: "20", moneyType: "EUR", billCurrency: "GBP", exchangeRateId: 4 },
    ...{ kind: "firm", firm: "Ltd", agreed: "", born: "1990-01-02" },
    ...{ owner: "Ann Lee", pass: "two words " },
  });
  expect(createPaymentData(described, { ...screen, exchangeRateId: -1 }).exchangeRateId).toBe("");
});

test("a new choice empties what was tied to the former one, and takes away what depended on it", () => {
  const onlyFor = (depends_on: string, show_on_value: string) => ({
    dependencies: { depends_on, show_on_value },
  });
  const described = method({
    parameters: {
      country: { name: "country" },
      bank: { name: "bank", ...onlyFor("country", "BR") },
      branch: { name: "branch", ...onlyFor("bank", "b1") },
      bic: { name: "bic" },
      town: { name: "town" },
    },
    dependedValues: { bank: { b1: { bic: "PORTBR" } }, bic: { PORTBR: { town: "Porto" } } },
  });
  const bodyWith = (values: object) =>
    createPaymentData(described, {
      values: { m: values },
      paymentCurrencies: [],
      paymentBillCurrencies: [],
      paymentAmount: "50",
    } as object as PaymentScreen);
  const first = { country: "BR", branch: "12", ...withDependedValues(described, "bank", "b1") };
  expect(bodyWith(first)).toEqual({
    country: "BR",
    bank: "b1",
    branch: "12",
    bic: "PORTBR",
    town: "Porto",
    moneyType: "",
  });
  expect(bodyWith({ ...first, ...withDependedValues(described, "bank", "other") })).toMatchObject({
    bank: "other",
    bic: "",
    town: "",
  });
  expect(bodyWith({ ...first, country: "MX" })).toEqual({ country: "MX", bic: "", town: "", moneyType: "" });
  expect(bodyWith({ ...first, country: "MX", bic: "FAROMX" })).toMatchObject({ bic: "FAROMX" });
});

test.each([
  [["card/number", "hidden"], false, [["card/number"], ["hidden"], false]],
  [["card/number", "moneyType", ""], false, [[], ["moneyType"], false]],
  [["card/number", "tfaCode"], false, [["card/number"], [], true]],
  [["card/number", "tfaCode"], true, [["card/number"], [], false]],
  [["tfaCode"], true, [[], [], true]],
])("errors for %j, with the code last: %s", (keys, showTfaAfterAllFieldsFilled, expected) => {
  const errors = keys.map((title) => ({ title, source: { pointer: `data/attributes/${title}` } }));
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
  expect(keyOfError({ source: { pointer } } as PaymentError)).toBe(key);
});

test("numbered options stand in their order, the others as the server sent them", () => {
  const keysOf = (...keys: string[]) =>
    listOptions(Object.fromEntries(keys.map((key) => [key, key]))).map(([key]) => key);
  expect(keysOf("01", "02", "10", "11")).toEqual(["01", "02", "10", "11"]);
  expect(keysOf("visa", "amex")).toEqual(["visa", "amex"]);
});

test("a shown form is sent with the player's choices, and each list with one of its options", () => {
  const multiOptions = { a: "A", b: "B" };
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
});
