/*
 * Checks how `PaymentsDataParser` joins payment methods with the limits, presets and other
 * resources that a reply includes, and how it reads payment results and the history. `method`
 * builds a method with its relationships, and `included` builds what these point to. A
 * relationship may name a resource that the reply doesn't include; several cases depend on that.
 */
import { describe, expect, test } from "vitest";
import { PaymentsDataParser } from "./PaymentsDataParser";
import type { ReplyDocument, Resource } from "./replyDocument";

const parser = new PaymentsDataParser();

/**
 * Keyed by the relationship's name. The type comes first and the ids follow, in the order in which
 * the parser sees them.
 */
type Related = Record<string, [type: string, ...ids: string[]]>;

/** Some servers write an id as a number. */
const method = (id: string | number, parameters?: object, related: Related = {}) => ({
  id: id as string,
  type: "payment-method",
  attributes: { label: "Method", "min-amount": 5 },
  ...(parameters && { parameters }),
  relationships: Object.fromEntries(
    Object.entries(related).map(([name, [type, ...ids]]) => [
      name,
      { data: ids.map((key) => ({ type, id: key })) },
    ]),
  ),
});

/**
 * `more` is for what stands beside the attributes, such as a preset's `parameters`.
 */
const included = (type: string, id: string, attributes: object, more: object = {}): Resource => ({
  type,
  id,
  attributes: { ...attributes },
  ...more,
});

/**
 * Has both shapes that parameters come in: `card` is a group of two fields, `amount` is a field
 * itself.
 */
const card = { card: { number: { type: "mask" }, cvv: { type: "text" } }, amount: { value: "" } };

describe("payment methods", () => {
  test("with all that the reply relates to them", () => {
    // Neither "12-GBP" nor the form "missing" is included, so the first leaves no entry in the
    // limits and the second gives null. The text is related to nothing and is found by its type.
    const document: ReplyDocument = {
      data: [
        method(12, undefined, {
          "payment-limits": ["payment-limits", "12-EUR", "12-GBP"],
          "depended-values": ["depended-values", "1"],
          redirect: ["redirect", "1"],
          form: ["form", "missing"],
        }),
      ],
      included: [
        included("payment-limits", "12-EUR", { type: "", "fee-rate": 3, minFee: 1 }),
        included("depended-values", "1", { elementName: "bank", possibleValues: { a: ["b"] } }),
        included("redirect", "1", { location: "https://bank.test", other: 1 }),
        included("payment-text", "1", { title: "Deposit" }),
      ],
    };
    const { paymentMethods, paymentMethodsList, paymentText } = parser.parsePaymentsData(document);

    expect(paymentMethodsList).toEqual(["12"]);
    expect(paymentText).toEqual({ title: "Deposit" });
    // The number 12 has become the text "12". An attribute with a hyphen stays and is repeated in
    // camel case, the limit's empty `type` reads as 0, and the redirect keeps nothing but its
    // location.
    expect(paymentMethods[12]).toEqual({
      id: "12",
      originalId: "12",
      label: "Method",
      "min-amount": 5,
      minAmount: 5,
      limits: { EUR: expect.objectContaining({ id: "12-EUR", type: 0, feeRate: 3, minFee: 1, limit: 0 }) },
      dependedValues: { bank: { a: ["b"] } },
      redirect: { location: "https://bank.test" },
      form: null,
      bankDetails: null,
      presets: {},
      allowedCountries: [],
      moneyTypes: [],
      isPreset: false,
      isFromPreset: false,
      fromPreset: {},
      disableDepositProcess: false,
    });
  });

  test("a currency's code may have a hyphen, and the names of attributes underscores", () => {
    // The currency is what follows the method's id and a hyphen. Cut at the last hyphen,
    // "coin-USDT-TRC20" would give TRC20 and collide with the second id.
    const ids = ["coin-USDT-TRC20", "coin-TRC20", "coin-BTC"];
    const coin = method("coin", undefined, { "payment-limits": ["payment-limits", ...ids] });
    const { paymentMethods } = parser.parsePaymentsData({
      data: [{ ...coin, attributes: { money_types: ["TRC20", "USDT-TRC20"] } }],
      included: ids.map((id) => included("payment-limits", id, {})),
    });
    expect(paymentMethods.coin?.moneyTypes).toEqual(["TRC20", "USDT-TRC20"]);
    expect(Object.keys(paymentMethods.coin!.limits)).toEqual(["USDT-TRC20", "TRC20", "BTC"]);
  });

  // A single code becomes a list of one, and nulls are dropped, so the result is a list in each
  // case.
  test.each([
    [
      ["gb", "us"],
      ["gb", "us"],
    ],
    ["gb", ["gb"]],
    [["gb", null], ["gb"]],
    [null, []],
  ])("a method sent for the countries %j is for %j", (allowedCountries, countries) => {
    const data = [{ ...method("7"), attributes: { allowedCountries } }];
    expect(parser.parsePaymentsData({ data }).paymentMethods[7]?.allowedCountries).toEqual(countries);
  });

  // The currencies may come as an object with gaps in its keys, as text with various separators,
  // or as JSON in a string. A hyphen doesn't separate, or USDT-TRC20 would fall apart.
  test.each([
    [{ 0: "EUR", 2: "USD" }, ["EUR", "USD"]],
    ["EUR,USD", ["EUR", "USD"]],
    ["EUR, USD", ["EUR", "USD"]],
    ["EUR;USDT-TRC20 | BTC", ["EUR", "USDT-TRC20", "BTC"]],
    ['["EUR","USD"]', ["EUR", "USD"]],
    [{}, []],
  ])("a method sent for the currencies %j is for %j", (moneyTypes, currencies) => {
    const data = [{ ...method("7"), attributes: { moneyTypes } }];
    expect(parser.parsePaymentsData({ data }).paymentMethods[7]?.moneyTypes).toEqual(currencies);
  });

  // In the first row null stands in place of a whole field, which is left out. In the second it is
  // the `value` of a field, so `kind` must not be taken for a group, although it also holds an
  // object.
  test.each([
    ["a gap in a group", { card: { pin: null, cvv: { type: "text" } } }, ["card/cvv"]],
    [
      "a field's own",
      { kind: { value: null, multiOptions: { a: "A" } }, amount: { value: null } },
      ["kind", "amount"],
    ],
  ])("a null is %s", (_, parameters, keys) => {
    const { paymentMethods } = parser.parsePaymentsData(
      { data: [method("7", parameters)] },
      { usePointerAsKey: true },
    );
    expect(Object.keys(paymentMethods[7]?.parameters ?? {})).toEqual(keys);
  });

  test("fields know where the server's errors point", () => {
    const document = { data: [method("7", card)] };
    // With `usePointerAsKey` the groups are dissolved and "card/number" is the key itself. Without
    // it `card` stays nested, and only the `pointer` of its fields tells the full path.
    const flat = parser.parsePaymentsData(document, { usePointerAsKey: true }).paymentMethods[7];
    expect(flat?.parameters).toMatchObject({
      "card/number": { type: "mask", pointer: "card/number" },
      "card/cvv": { type: "text", pointer: "card/cvv" },
      amount: { value: "", pointer: "amount" },
    });
    const grouped = parser.parsePaymentsData(document).paymentMethods[7];
    expect(grouped?.parameters).toMatchObject({
      card: { cvv: { pointer: "card/cvv" } },
      amount: { value: "" },
    });
  });

  test("a method with presets is offered as these, each with the fields of those before it", () => {
    const moneyType = { value: "", multiOptions: { EUR: "Euro" } };
    // The method relates to the presets as 2, 1, while they are included as 1, 2. The
    // relationship's order has to decide, because preset 1 takes over the fields of preset 2.
    const document: ReplyDocument = {
      data: [method(7, card, { "payment-gateway-preset": ["payment-gateway-preset", "2", "1"] })],
      included: [
        included("payment-gateway-preset", "1", { label: "One" }, { parameters: { pin: { value: "" } } }),
        included(
          "payment-gateway-preset",
          "2",
          { label: "Two", parameters: { 7: { kind: "paper" } } },
          { parameters: { moneyType } },
        ),
      ],
    };
    const { paymentMethods, paymentMethodsList } = parser.parsePaymentsData(document, {
      usePointerAsKey: true,
    });

    // The method's own id, "7", isn't in the list: its presets take its place.
    expect(paymentMethodsList).toEqual(["2", "1"]);
    // The currencies come from the options of the `moneyType` field. The preset's attribute
    // `parameters` is keyed by the method's id, 7, and its `kind` turns into an input.
    expect(paymentMethods[2]).toMatchObject({
      originalId: "7",
      label: "Two",
      isPreset: true,
      moneyTypes: ["EUR"],
      presets: { 2: { inputs: { kind: { id: "kind", value: "paper" } } } },
    });
    // `pin` belongs to preset 1, which comes later, so preset 2 must not have it. Preset 1 has
    // both its own `pin` and the `moneyType` of preset 2.
    expect(Object.keys(paymentMethods[2]?.parameters ?? {})).not.toContain("pin");
    expect(Object.keys(paymentMethods[1]?.parameters ?? {})).toEqual(
      expect.arrayContaining(["moneyType", "pin"]),
    );
  });

  test("the details for a chosen preset take its inputs as hidden values", () => {
    // The input is named `cvv`, without its group, and still has to find the field "card/cvv".
    const fromPreset = { id: "visa", label: "Visa", inputs: { cvv: { id: "cvv", value: "000" } } };
    const { paymentMethods } = parser.parsePaymentsData(
      { data: [method("7", card)] },
      { usePointerAsKey: true, isFromPreset: true, fromPreset },
    );
    // The entry is found under the preset's id, "visa"; `originalId` still leads to the server's
    // method "7".
    expect(paymentMethods.visa).toMatchObject({
      originalId: "7",
      label: "Visa",
      isFromPreset: true,
      fromPreset,
    });
    // The input hides its field and fills in "000". The card number has no input, so the player
    // still sees it.
    expect(paymentMethods.visa?.parameters).toMatchObject({
      "card/cvv": { type: "hidden", value: "000" },
      "card/number": { type: "mask" },
    });
  });
});

test("the result of a payment, with a second step when a gateway asks for one", () => {
  // The token's `payload` ends up in the result itself, under its type in camel case.
  const token = included("rbk-money-invoice-access-token", "1", { payload: "abc" });
  const redirect = { data: included("redirect", "1", { location: "u" }), included: [token] };
  expect(parser.parseDoPaymentData(redirect)).toMatchObject({
    id: "1",
    location: "u",
    resultType: "redirect",
    rbkMoneyInvoiceAccessToken: "abc",
  });
  // An empty reply gives an empty object, so a caller can read its fields without a check.
  expect(parser.parseDoPaymentData({ data: [] })).toEqual({});

  // The type alone makes this a second step: the resource is otherwise an ordinary method, and it
  // is parsed into a list like one.
  const gateway = { data: [{ ...method("7", card), type: "payment-gateway" }] };
  expect(parser.parseDoPaymentData(gateway).paymentGateway).toMatchObject({ paymentMethodsList: ["7"] });
});

test("the history names the players of a transaction, whatever their ids are", () => {
  // The id isn't a number, so turning it into one would break the link between the transaction and
  // its player.
  const player = included("player", "7f3a", { id: "7f3a", nick: "mira" });
  const document = {
    data: [
      {
        ...included("money-transaction", "1", { stamp: "0000-00-00 00:00:00", value: 3, playerId: "7f3a" }),
        relationships: {
          player: {
            data: [
              { type: "player", id: "7f3a" },
              { type: "player", id: "6" },
            ],
          },
        },
      },
    ],
    included: [player],
    meta: { pageCount: 1 },
  };
  // Player 6 is named but not included, so the key is there with null. The stamp of zeros becomes
  // null too.
  expect(parser.parseHistoryResultData(document)).toMatchObject({
    list: [{ stamp: null, value: 3, playerId: "7f3a", players: { "7f3a": player.attributes, 6: null } }],
    pageInfo: { pageCount: 1 },
  });
});
