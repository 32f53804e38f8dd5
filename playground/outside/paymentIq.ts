/*
 * Plays the server and the script of a cashier. `process` checks a payment request, books it, and
 * chooses what the player sees next: a redirect, instructions or a receipt. A deposit is settled
 * here only if nothing is left for the player to do; otherwise it waits. A withdrawal is booked at
 * once as a negative, pending amount. The remaining routes give a bank list, an empty encrypter
 * script, and the script and page of the cashier's frame.
 */
import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as PendedState from "#registry/codes/TransactionPendedState";
import { book } from "../api/areas/money";
import { beginDeposit, endSession, MINIMUM, sessionOf, settle, toCash } from "../api/areas/providers";
import type { Call, Routes } from "../api/call";
import { escapeHtml, json, page, script } from "../api/content";
import { untrustedAddress } from "../origins";

/**
 * Without a field, JSON drops the `undefined` key, and the error belongs to no particular input.
 */
const refusal = (msg: string, field?: string) => ({ success: false, errors: [{ field, msg }] });

/** Where the player must go on: a card by its last four digits, anything else by its PSP. */
function findRedirect({ origin }: Call, way: string, transactionId: number) {
  const url = `${untrustedAddress(origin)}/provider/confirm`;
  const link = { method: "GET", url: `${url}?transaction=${transactionId}` };
  const form = {
    method: "POST",
    url,
    parameters: { transaction_id: String(transactionId), merchant_id: "100200" },
  };
  // This form submits itself as soon as it is loaded. Its id travels in the query although the
  // method is POST; the confirm page reads either place.
  const html = `<form method="post" action="${link.url}"></form><script>document.forms[0].submit()</script>`;
  const redirects: Record<string, object> = {
    3220: { container: "iframe", ...form },
    3063: { container: "iframe", html },
    directa24: { container: "iframe", ...link },
    skrill: { container: "window", ...link },
    neteller: { container: "redirect", ...form },
  };
  // Undefined for a way not listed, which tells `process` to go on without a redirect.
  return redirects[way];
}

/** What the player still has to do, by PSP. */
const instructions: Record<string, object[]> = {
  bankdeposit: [
    { label: "Account", value: "GB00 HARB 0000 0012 3456 78" },
    { label: "Reference", value: "HP-2041" },
    { label: "Pay by", value: "Friday, 18:00" },
  ],
  muchbetter: [{ label: "Approve the payment on your phone." }],
};

function process(call: Call, paymentType: string) {
  const { mt: currency, psp } = call.fields.attributes as unknown as { mt: string; psp: string };
  // The session id carries the billing currency behind an underscore: "abc_EUR" gives "abc" and
  // "EUR".
  const [session, billCurrency] = call.text("sessionId").split("_");
  const player = call.operator.findPlayer(call.text("userId"));
  const cash = toCash(call.text("amount"));
  // Empty text gives an empty ending, which below means that no card is used.
  const cardEnding = call.text("encCreditcardNumber").slice(-4);
  const isDeposit = paymentType === "deposit";

  if (!player || session !== sessionOf(call, player)) return refusal("Your session has ended.");
  // Written as a negation so that NaN is refused too, as `cash < MINIMUM` would let it pass. A
  // coupon code lifts the minimum.
  if (!(cash >= MINIMUM) && !call.text("couponCode"))
    return refusal(`The smallest amount is ${MINIMUM / 100}.`, "amount");
  // Two letters and two digits must come first: "GB12" passes, "1234" is refused. Empty text
  // passes, because the dot needs a character, so payments without an IBAN go on.
  if (/^(?![A-Z]{2}\d\d)./i.test(call.text("iban"))) return refusal("This is no IBAN.", "iban");
  if (!isDeposit && cash > (player.balance[currency]?.available ?? 0))
    return refusal("There is not enough money on the account.", "amount");
  // The refusals above return before this and leave the session as it is. The card refusals below
  // come after it, but still before anything is booked.
  endSession(call, player);
  if (cardEnding === "0002") return refusal("The bank has declined the card.");
  if (cardEnding === "0119") return { ...refusal("Read timeout"), txState: "INCONSISTENT" };

  // This stand-in exchanges one to one.
  const id = isDeposit
    ? beginDeposit(call, player, currency, cash, psp)
    : book(call, player, currency, -cash, TransactionType.WITHDRAWAL, {
        pended: PendedState.PENDING,
        paramNotes: psp,
      }).id;
  // This follows the booking because the address carries the new id. A card's ending takes
  // precedence over the PSP. A redirected deposit is not settled here; the confirm page's button
  // does that.
  const redirectOutput = findRedirect(call, cardEnding || psp, id);
  if (redirectOutput) return { success: true, txState: "WAITING_INPUT", redirectOutput };
  if (isDeposit && instructions[psp])
    return { success: true, txState: "WAITING_NOTIFICATION", messages: instructions[psp] };
  // Only deposits that need no further step from the player get this far.
  if (isDeposit) settle(call, id);
  if (cardEnding) return { success: true, txState: isDeposit ? "SUCCESSFUL" : "WAITING_APPROVAL" };
  // The amount as it was sent, with the session's billing currency: "25" and "abc_EUR" give "25
  // EUR".
  const value = `${call.text("amount")} ${billCurrency}`;
  const messages = [
    { keys: ["receiptDepositAmount"], label: "Amount", value },
    { label: "Reference", value: String(id) },
    // The merchant has written no label for this one.
    { keys: ["receiptDepositFee"], label: "receiptDepositFee", value: `0 ${billCurrency}` },
  ];
  return { success: true, txState: isDeposit ? "PROCESSING" : "WAITING_APPROVAL", messages };
}

function installCashier(outside: string) {
  // Shared by both globals, so that a reset removes the frame added last; before the first cashier
  // it does nothing.
  let frame: HTMLIFrameElement | undefined;
  function _PaymentIQCashier(
    selector: string,
    options: Record<string, string>,
    onLoaded: (api: { on(callbacks: object): void }) => void,
  ) {
    frame = Object.assign(document.createElement("iframe"), {
      title: "PaymentIQ",
      src: `${outside}/paymentiq/cashier?${new URLSearchParams(options)}`,
      // Set before the frame is appended, so the load can't be missed. The `on` it hands over
      // accepts callbacks and never calls them.
      onload: () => onLoaded({ on() {} }),
    });
    document.querySelector(selector)?.append(frame);
  }
  Object.assign(window, { _PaymentIQCashier, _PaymentIQCashierReset: () => frame?.remove() });
}

export default {
  "POST paymentiq/api/:segment/:type/process": (call, _segment, type) => json(process(call, type)),
  "POST paymentiq/api/directa24/getBanksByCountry": (call) =>
    json(
      call.text("countryCode")
        ? [
            { code: "HB", name: "Harbour Bank" },
            { code: "HS", name: "Hill & Sons" },
          ]
        : { description: "There are no banks for this country." },
    ),
  "GET paymentiq/api/viq/jscardencrypter/:merchant": () => script(() => {}),
  "GET paymentiq.example/cashier.js": ({ outside }) => script(installCashier, outside),
  "GET paymentiq/cashier": ({ query }) =>
    page("PaymentIQ", `<p>${escapeHtml(`${query.method} · ${query.locale} · ${query.environment}`)}</p>`),
} satisfies Routes;
