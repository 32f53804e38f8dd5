/*
 * Checks the table of payment methods by what comes out of it: the decorated fields, the request
 * body, the path segment and the countries of an offer. Most tests go through decorate, which lets
 * the provider complete a bare method; fillIn adds values for all its fields and builds the body
 * from them. The psps table is shared by the whole module, so a test that adds a row must remove
 * it again. The last test goes over that table once per language and compares the texts.
 */
import { expect, test } from "vitest";
import type { Texts } from "#registry/notices";
import type { MethodsById } from "../../data/models";
import type { Method } from "../../payment/records";
import { AMOUNT, isFieldShown } from "../../payment/rules/fields";
import { getAllowedMethods } from "../../payment/rules/methods";
import type { PaymentType } from "../../vocabulary";
import { createProviders } from "../testing";
import en from "../texts/en";
import { serviceNames } from "../texts/serviceNames";
import type { MethodParameters, PaymentIqMethod } from "./parameters";
import { getPathSegment, psps } from "./psps";
import { createRequestBody, findMissingParameter, type PaymentOrder } from "./request";

/**
 * The method is changed in place, so the object made here is also the result. A given record
 * replaces the default as a whole: without parameters of its own, the method starts with none.
 */
function decorate(psp: string, type: PaymentType, record: object = { parameters: {} }, texts?: Texts) {
  const method = { id: `bambora-${psp}`, gateway: "bambora", isPreset: true, ...record };
  createProviders({ texts }).utils.decorateMethods(type, { method } as unknown as MethodsById);
  return method as unknown as PaymentIqMethod & { parameters: MethodParameters };
}

const ids = { endpoint: "", merchantId: "m", sessionId: "s", userId: "u" };

function fillIn(psp: string, paymentType: PaymentType, getValue: (key: string) => unknown) {
  const { parameters } = decorate(psp, paymentType);
  // Month and year aren't among the decorated parameters, as they come with the card, so they are
  // added by hand.
  const keys = [...Object.keys(parameters), "expiryMonth", "expiryYear"];
  const values = Object.fromEntries(keys.map((key) => [key, getValue(key)]));
  // Bill and account differ in currency on purpose: the session id must end in THB while
  // attributes.mt says EUR.
  const form = { parameters, values: { ...values, billCurrency: "THB", moneyType: "EUR" } };
  const order: PaymentOrder = {
    ...ids,
    paymentType,
    method: psp,
    amount: "10",
    moneyType: "EUR",
    billAmount: 38050,
    billMoneyType: "THB",
  };
  return { body: createRequestBody(order, form, "380.5"), missing: findMissingParameter(form)?.name };
}

/**
 * The order counts too, since the test compares the names as one joined text.
 */
const card = "encCreditcardNumber expiryMonth expiryYear encCvv cardHolder";
const gateway = `creditcard: ${card} creditcardNumber cvv`;

// What PaymentIQ receives, as "path segment: fields"; one entry stands for both directions.
test.each([
  ["creditcard", `creditcard: ${card}`],
  ["sirenpay", `sirenpay: ${card}`],
  ["paymentcenter", gateway],
  ["payneteasy", gateway],
  ["gamersbank", gateway],
  [
    "directa24",
    "bank: service nationalId",
    "astropaybank: nationalId nationalIdType bankCode bankBranch bankAccount accountType",
  ],
  ["help2pay", "bank: service", "bankdomestic: accountNumber beneficiaryName bankName"],
  ["luqapay", "bestpay: service", "bestpay: accountNumber swiftCode"],
  ["muchbetter", "muchbetter: phoneNumber"],
  ["aircash", "aircashwallet:", "aircashwallet: phoneNumber"],
  ["aircashWalletDeposit", "aircashwallet:"],
  ["aircashVoucherDeposit", "aircashvoucher: couponCode", "aircashvoucher:"],
  ["neosurfvoucher", "neosurfvoucher: voucherNumber", "neosurfvoucher: email"],
  ["jeton", "jeton: jeton_wallets", "jeton: customerNumber jeton_withdraw_wallets"],
  ["mifinity", "mifinity:", "mifinity: destinationAccount"],
  ["paysafecard", "paysafecard:", "paysafecard: email firstName lastName"],
  ["bankdeposit", "bank:"],
  ["bankdomestic", "bankdomestic:", "bankdomestic: accountNumber beneficiaryName"],
  [
    "bankintl",
    "bankintl:",
    "bankintl: bic accountNumber beneficiaryName beneficiaryStreet beneficiaryZip beneficiaryCity beneficiaryState beneficiaryCountry bankName branchName branchAddress branchCode",
  ],
  ["paramountinterac", "paramount:", "paramount: securityQuestion securityAnswer"],
  ["inpay", "bankiban:", "bankiban: bic iban beneficiaryName"],
  ["pay4fungo", "pay4fungo:", "pay4fungo: service email phone cpf"],
  ["skrill", "skrill: email"],
  ["skrillqco", "skrillqco: service"],
  ["apco", "apco: service"],
  ["venuspoint", "venuspoint: username password"],
  ["neteller", "neteller: account"],
  ["pay4fun", "pay4fun: email"],
  ["interac", "interac: email mobile"],
  ["sticpay", "webredirect:", "sticpay:"],
  ["coinspaid", "cryptocurrency: cryptoCurrency"],
  ["cryptocurrency", "cryptocurrency: cryptoCurrency"],
  ["AstroPayCard", "astropaycard:"],
])("%s sends its own fields to its own path", (psp, deposit, withdrawal = deposit) => {
  const sent = (["deposit", "withdrawal"] as const).map((type) => {
    // What every body has in common is taken out, so that only the method's own fields are left to
    // compare.
    const { sessionId, userId, merchantId, amount, attributes, ...fields } = fillIn(
      psp,
      type,
      () => "1",
    ).body;
    expect([sessionId, userId, merchantId, attributes]).toEqual(["s_THB", "u", "m", { mt: "EUR", psp }]);
    // This voucher sends the fixed amount 1, whatever the bill says.
    expect(amount).toBe(psp === "aircashVoucherDeposit" ? "1" : "380.5");
    return [`${getPathSegment(psp, type)}:`, ...Object.keys(fields)].join(" ");
  });
  expect(sent).toEqual([deposit, withdrawal]);
});

test("a further voucher needs only its row: nobody is asked for an amount that isn't sent", () => {
  // A row is enough for the method to be known. The fixed amount replaces 380.5 in the body and
  // hides the field for the amount.
  psps.papervoucher = { fixedAmount: "1" };
  const method = decorate("papervoucher", "deposit") as Method;
  expect(fillIn("papervoucher", "deposit", () => "25").body.amount).toBe("1");
  expect(isFieldShown(method, AMOUNT, {}, {})).toBe(false);
  // Otherwise the test of the languages, which goes over all rows, would meet this one too.
  delete psps.papervoucher;
});

test.each([
  ["interac", "+1 (2) 3", { mobile: "123", email: "+1 (2) 3" }],
  ["aircash", "(385) 91", { phoneNumber: "+38591" }],
  ["aircash", "٣٨٥ ۹۱", { phoneNumber: "+38591" }],
  ["skrill", new Date(1990, 4, 12), { email: "1990-05-12" }],
  ["aircash", null, { phoneNumber: "" }],
  ["pay4fungo", "+55-11-1234567__", { phone: "+55-11-1234567_" }],
  ["creditcard", "07", { expiryMonth: 7 }],
  ["creditcard", new Date(2027, 2), { attributes: { expirymmyyy: "03/27" } }],
])("%s converts %j", (psp, value, sent) => {
  // Every field gets the same value, so a row also shows which fields leave it as it is: interac's
  // mobile is cut to 123 while its email stays "+1 (2) 3". For aircash, digits of other scripts
  // become plain ones and a plus is put in front. Pay4fungo's mask has one place too many, so just
  // the first underscore goes and the second is sent.
  expect(fillIn(psp, "withdrawal", () => value).body).toMatchObject(sent);
});

test("only the bank select of the bill's currency is asked for and sent", () => {
  // Only the select for THB is filled, as the bill is in THB. The ending is dropped from the name
  // when it is sent: service_THB becomes service.
  const filled = fillIn("help2pay", "deposit", (key) => (key.endsWith("_THB") ? "BBL" : null));
  expect(filled).toMatchObject({ missing: undefined, body: { service: "BBL" } });
  expect(fillIn("help2pay", "deposit", () => null).missing).toBe("service_THB");
});

test("the first required field that is empty counts; 0 and optional fields don't", () => {
  // The 0 of nationalId counts as filled and nationalIdType is optional, so the first gap is
  // bankCode.
  expect(fillIn("directa24", "withdrawal", (key) => (key.endsWith("nationalId") ? 0 : "")).missing).toBe(
    "bankCode",
  );
  // An empty year is reported under customExpiryDate, the field that the form has for month and
  // year together.
  expect(fillIn("creditcard", "deposit", (key) => (key === "expiryYear" ? "" : "1")).missing).toBe(
    "customExpiryDate",
  );
});

test("the decoration keeps the server's order, and leaves the method's preset and other gateways alone", () => {
  const parameters = { "bambora-interac/mobile": { required: false }, amount: {}, billCurrency: {} };
  const method = decorate("interac", "deposit", { parameters });
  // The server's three keys stay in front, and the email that it left out is added at the end.
  expect(Object.keys(method.parameters)).toEqual([...Object.keys(parameters), "bambora-interac/email"]);
  // The server sent false for the mobile number; the table's own true wins.
  expect(method).toMatchObject({
    isPreset: true,
    parameters: { "bambora-interac/mobile": { required: true } },
  });
  expect(method.allowedCountries).toBeUndefined();
  expect(decorate("interac", "deposit", { gateway: "other", parameters }).parameters).toBe(parameters);
});

// A preset is offered only where the sent countries and Directa24's own, BR and IN, overlap: GB,
// DE and BR leave BR. For a method that isn't a preset, a list that was sent counts alone. A
// missing or empty list means BR and IN for both, and case doesn't matter.
test.each([
  [true, undefined, "BR IN"],
  [true, [], "BR IN"],
  [true, ["GB", "DE", "BR"], "BR"],
  [true, ["gb"], ""],
  [false, ["gb", "br"], "GB BR"],
  [false, [], "BR IN"],
])(
  "Directa24 as a preset (%j) that is sent for %j is offered in %j",
  (isPreset, allowedCountries, offered) => {
    const method = decorate("directa24", "deposit", { isPreset, allowedCountries }) as Method;
    const isOffered = (country: string | null) => getAllowedMethods(["a"], { a: method }, country).length > 0;
    // An empty or null country is tried as well and gets no offer in any row.
    expect(["GB", "DE", "BR", "IN", "", null].filter(isOffered).join(" ")).toBe(offered);
  },
);

test.each([
  ["deposit", "PAYKASA", false],
  ["withdrawal", "NT", true],
] as const)("APCO's %s starts with %s", (type, first, hasNeosurf) => {
  const { value, required, multiOptions = {} } = decorate("apco", type).parameters["bambora-apco/service"]!;
  // The first service is entered from the start although the field is optional, and NEOSURF is
  // offered for withdrawals only.
  expect([value, required, "NEOSURF" in multiOptions]).toEqual([first, false, hasNeosurf]);
});

/**
 * The two question marks match names of exactly two characters, so the languages are found but
 * serviceNames isn't.
 */
const languages = import.meta.glob<Texts>("../texts/??.ts", { eager: true, import: "default" });

test.each(Object.entries(languages))("%s names every field and every service", (_file, texts) => {
  const shown = Object.keys(psps)
    .flatMap((psp) =>
      (["deposit", "withdrawal"] as const).map((type) =>
        decorate(psp, type, undefined, { ...serviceNames, ...texts }),
      ),
    )
    .flatMap(({ parameters }) => Object.values<MethodParameters[string]>(parameters))
    .flatMap(({ label, multiOptions = {} }) => [label, ...Object.values(multiOptions)]);
  // A text that is missing, or still a key starting with pw-, has no translation.
  expect(shown.filter((text) => !text || String(text).startsWith("pw-"))).toEqual([]);
  // English sets the list of keys: a language may have neither fewer nor more, and sorting makes
  // their order irrelevant.
  expect(Object.keys({ ...serviceNames, ...texts }).sort()).toEqual(Object.keys(en).sort());
});
