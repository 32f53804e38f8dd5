/*
 * Feeds replies of PaymentIQ to readReply and checks the outcome. A row of the table has a name,
 * the reply, the expected outcome and, where it matters, changes to the order, which by default is
 * a deposit in euros. The reader's texts are their keys, so an expectation shows which text was
 * chosen and with what arguments.
 */
import { expect, test } from "vitest";
import { type ProcessReply, readReply } from "./reply";
import type { PaymentOrder } from "./request";

/**
 * The prefix goes, and arguments follow the key: the amount makes "bambora-deposit-success 10
 * USD". pw-payment-declined has another prefix and stays whole. The page counts as secure, which
 * is why the plain address is expected with https.
 */
const reader = {
  getText: (key: string, args = {}) => [key.replace("pw-cashier-", ""), ...Object.values(args)].join(" "),
  isSecurePage: true,
};
/**
 * Both currencies are equal, so no exchange is mentioned until a row sets billMoneyType to USD.
 */
const deposit = { paymentType: "deposit", method: "inpay", moneyType: "EUR", billMoneyType: "EUR" };
const messages = [
  { keys: ["receiptDepositAmount"], label: "Amount", value: "10 USD" },
  { label: "Thank you" },
];
/**
 * Its label is one of its keys, so the value is written alone. It survives the filter for bare
 * amounts, since GB00 isn't one.
 */
const unlabelled = { keys: ["bank.iban", "iban"], label: "bank.iban", value: "GB00" };
/**
 * This one has no real label either, but a bare amount, so it is dropped where the receipt is
 * filtered.
 */
const fee = { keys: ["receiptDepositFee"], label: "receiptDepositFee", value: "0 EUR" };
const success = (text: string) => ({ kind: "success", text });
const failure = (reason: string) => ({ kind: "failure", reason });
/**
 * success has to be true, because readReply looks for a refusal before it looks for a redirect.
 */
const redirect = (redirectOutput: object) => ({ success: true, redirectOutput });

test.each<[string, ProcessReply, object, object?]>([
  ["a payment that is over", { success: true, txState: "SUCCESSFUL", messages }, success("deposit-success")],
  [
    "what is still to be done",
    { success: true, txState: "WAITING_APPROVAL", messages },
    success("Amount: 10 USD\nThank you"),
  ],
  [
    "a wait without a word",
    { success: true, txState: "WAITING_APPROVAL", messages: [messages[0]!] },
    success("deposit-success"),
  ],
  ["a receipt", { success: true, messages }, success("bambora-deposit-success 10 USD\nThank you")],
  [
    "a receipt in another currency",
    { success: true, messages },
    success("bambora-deposit-success 10 USD bambora-deposit-receive-funds EUR\nThank you"),
    { billMoneyType: "USD" },
  ],
  ["a receipt without an amount", { success: true, messages: [{ label: "Hi" }] }, success("Hi")],
  [
    "a cashout's receipt",
    { success: true, messages },
    success("Amount: 10 USD\nThank you"),
    { paymentType: "withdrawal" },
  ],
  [
    "a cashout that waits for the operator",
    { success: true, txState: "WAITING_APPROVAL", messages: [...messages, unlabelled, fee] },
    success("cashout-success\nAmount: 10 USD\nThank you\nGB00"),
    { paymentType: "withdrawal" },
  ],
  [
    "a cashout without one",
    { success: true, messages: [] },
    success("cashout-success"),
    { paymentType: "withdrawal" },
  ],
  [
    "a receipt that has keys for labels",
    { success: true, messages: [...messages, unlabelled, fee] },
    success("bambora-deposit-success 10 USD\nThank you\nGB00"),
  ],
  [
    "what is still to be done, without labels",
    { success: true, txState: "WAITING_NOTIFICATION", messages: [unlabelled] },
    success("GB00"),
  ],
  ["nothing", {}, failure("")],
  ["a state that is no success", { success: true, txState: "CANCELLED" }, failure("pw-payment-declined")],
  ["a failure's reason", { success: true, txState: "FAILED", messages: [{ label: "No" }] }, failure("No")],
  ["a refusal's reason", { success: false, messages: [{ label: "No" }] }, failure("No")],
  ["a failure as a text", { success: "false" }, failure("")],
  ["a success as a text", { success: "true", messages: [] }, success("deposit-success")],
  [
    "a general error among others",
    { success: true, errors: [{ field: "iban", msg: "Bad" }, { msg: "No" }] },
    failure("No"),
  ],
  [
    "errors of fields",
    {
      errors: [
        { field: "amount", msg: "Low" },
        { field: "iban", msg: "Bad" },
      ],
    },
    {
      errors: [
        { key: "amount", text: "Low" },
        { key: "bambora-inpay/iban", text: "Bad" },
      ],
    },
  ],
  [
    "a plain address",
    redirect({ url: "http://bank.test/" }),
    { kind: "frame", form: { action: "https://bank.test/" } },
  ],
  ["a document", redirect({ html: "<p>" }), { kind: "frame", form: { html: "<p>" } }],
  ["a document for a window", redirect({ container: "window", html: "<p>" }), { kind: "frame" }],
  ["a redirect", redirect({ container: "redirect", url: "https://bank.test/" }), { kind: "window" }],
  ["a script as address", redirect({ url: "javascript:steal()", html: "<p>" }), failure("invalid-response")],
  ["a window without address", redirect({ container: "window" }), failure("invalid-response")],
])("reads %s", (_name, reply, outcome, order = {}) => {
  // toMatchObject ignores properties that the outcome doesn't name, so a row on a redirect can
  // leave out the form. Listed errors must still agree in number and order. The cast covers the
  // ids that the order lacks.
  expect(readReply(reply, { ...deposit, ...order } as PaymentOrder, reader)).toMatchObject(outcome);
});
