/*
 * Offers deposits and withdrawals through payment providers in place of the operator's own routes.
 * Starting a checkout books a pending deposit without money, then answers with the form or
 * redirect that the chosen method needs, and that answer carries the id of the transaction. The
 * money is added to the balance in settle, which takes a pending transaction only once.
 * withProviders joins these routes with the operator's own and decides at each request which of
 * the two answers.
 */
import { createHmac } from "node:crypto";
import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as ResultType from "#registry/codes/PaymentResultType";
import * as PendedState from "#registry/codes/TransactionPendedState";
import { BamboraMethodType } from "../../../src/widgets/cashier/providers/payment-iq/psps";
import { untrustedAddress } from "../../origins";
import type { Call, Route, Routes } from "../call";
import { type Document, refuse, refuseField, resource } from "../documents";
import { pictureUrl } from "../pictures/address";
import type { Player } from "../players";
import { book } from "./money";
import { field } from "./paymentMethods";

declare module "../operator" {
  interface OperatorChoices {
    /** The payment methods are those of the providers, in place of the operator's own. */
    paysThroughProviders?: boolean;
  }
}

const moneyTypes = ["EUR", "USD", "GBP"];
/**
 * In hundredths of the currency, as toCash returns them, so 1000 stands for 10.00. The same number
 * applies to all entries of moneyTypes.
 */
export const MINIMUM = 1000;
const WEEKLY_LIMIT = 100_000;

// What operator and providers know of each other

export const sign = (text: string) =>
  createHmac("sha256", "playground").update(text).digest("hex").slice(0, 24);

/** PaymentIQ knows the player by it, for one payment. */
export const sessionOf = ({ operator }: Call, { id }: Player) =>
  sign(`session-${id}-${operator.references.get(`session-${id}`) ?? 0}`);

/**
 * Raises the count that sessionOf signs, so that the player's next session id differs from the
 * last. Without a stored count sessionOf signs 0, and the first call here stores 1.
 */
export function endSession({ operator }: Call, { id }: Player): void {
  const key = `session-${id}`;
  operator.references.set(key, (operator.references.get(key) ?? 0) + 1);
}

/**
 * Accepts a comma or a point before the decimals: "12,34" becomes 12.34 and then 1234. Rounding
 * removes the float remainder of the multiplication. Only the first comma is replaced, so
 * "1,234.50" gives NaN, which callers have to expect.
 */
export const toCash = (amount: string) => Math.round(Number(amount.replace(",", ".")) * 100);

/** A deposit is booked without its money, which comes with `settle`. */
export function beginDeposit(
  call: Call,
  player: Player,
  currency: string,
  value: number,
  paramNotes: string,
): number {
  // The 0 is the money that moves now; value keeps the amount that settle adds later.
  return book(call, player, currency, 0, TransactionType.DEPOSIT, {
    value,
    paramNotes,
    pended: PendedState.PENDING,
  }).id;
}

/**
 * Searches all players, since a confirmation names only the transaction. Ids may come as text from
 * an address, hence the conversion to a number.
 */
export function settle({ operator }: Call, transactionId: string | number): void {
  for (const { transactions, balance } of operator.players) {
    const transaction = transactions.find(({ id }) => id === Number(transactionId));
    // Skips players without this transaction as well as a transaction that is settled already, so
    // a repeated confirmation adds no money twice.
    if (transaction?.pended !== PendedState.PENDING) continue;
    transaction.pended = PendedState.ACCEPTED;
    // Transactions of other types change only their state. For a deposit, the balance must already
    // have an entry in its currency, or the addition throws.
    if (transaction.type === TransactionType.DEPOSIT)
      balance[transaction.currency]!.available += transaction.value;
  }
}

// Methods

const hidden = (name: string) => ({ name, type: "hidden", value: "" });

/** What a deposit is answered with. */
const checkouts: Record<string, { label: string; answer(call: Call, id: number): Document }> = {
  "rbk-money": {
    label: "RBK Money",
    answer: (_call, id) => ({
      data: [resource(ResultType.FORM, id, { name: "Deposit" })],
      included: [resource("rbk-money-invoice-access-token", id, { payload: sign(`invoice-${id}`) })],
    }),
  },
  instamojo: {
    label: "Instamojo",
    answer: ({ origin }, id) => ({
      data: [
        resource(ResultType.REDIRECT, id, {
          location: `${untrustedAddress(origin)}/provider/confirm?transaction=${id}`,
        }),
      ],
    }),
  },
  razorpay: {
    label: "Razorpay",
    // The two hidden elements start empty and have to come back filled in, because confirmRazorpay
    // compares both. The action carries the transaction id, which is also the order_id.
    answer: ({ origin }, id) => ({
      data: [
        resource(ResultType.FORM, id, {
          action: `${origin}/api/payments/razorpay/${id}`,
          method: "POST",
          target: "_self",
          elements: {
            razorpay_payment_id: hidden("razorpay_payment_id"),
            razorpay_signature: hidden("razorpay_signature"),
          },
        }),
      ],
      included: [resource("razorpay-options", id, { order_id: String(id) })],
    }),
  },
};

/**
 * Leaves out the plain gateway name, which listMethods offers as the method itself, and cuts the
 * prefix that the preset ids put back.
 */
const pspNames = Object.values(BamboraMethodType)
  .filter((name) => name !== BamboraMethodType.BAMBORA)
  .map((name) => name.replace("bambora-", ""));

const commonParameters = {
  amount: field("amount", "Amount"),
  moneyType: field("moneyType", "Currency", { type: "select" }),
};

const paymentIqParameters = {
  ...commonParameters,
  billCurrency: field("billCurrency", "Pay in", {
    type: "select",
    multiOptions: { EUR: "Euro", USD: "US dollar", GBP: "Pound sterling" },
  }),
};

const describe = ({ origin }: Call, label: string) => ({
  label,
  logo: pictureUrl(origin, "payment", label),
  moneyTypes,
  minAmount: Object.fromEntries(moneyTypes.map((isoCode) => [isoCode, MINIMUM])),
});

/** An operator may have its reasons to open no checkout. */
const reachedLimit: Document = {
  data: [
    resource(ResultType.MESSAGE, "limit", { success: false, description: ["Your weekly limit is reached."] }),
  ],
};

const checkoutMethod = (call: Call, id: string) => ({
  ...resource("payment-method", id, describe(call, checkouts[id]!.label)),
  parameters: commonParameters,
});

/**
 * The presets go out twice: as the relation of the PaymentIQ method and in full under included.
 * With no checkout ids, as for withdrawals, PaymentIQ is the only method.
 */
function listMethods(call: Call, checkoutIds: string[]): Document {
  const presets = pspNames.map((psp) =>
    resource("payment-gateway-preset", `bambora-${psp}`, {
      ...describe(call, psp),
      parameters: { bambora: { psp } },
    }),
  );
  const attributes = { ...describe(call, "PaymentIQ"), gateway: "bambora" };
  const paymentIq = {
    ...resource("payment-method", "bambora", attributes, { "payment-gateway-preset": presets }),
    parameters: paymentIqParameters,
  };
  return { data: [...checkoutIds.map((id) => checkoutMethod(call, id)), paymentIq], included: presets };
}

function describeMethod(call: Call, id: string): Document {
  // Ids outside checkouts are not refused but described as PaymentIQ, labelled with the psp of the
  // query if there is one.
  if (checkouts[id]) return { data: [checkoutMethod(call, id)] };
  const method = {
    ...resource("payment-method", "bambora", {
      ...describe(call, call.query.psp ?? "PaymentIQ"),
      gateway: "bambora",
      endpoint: `${call.outside}/paymentiq`,
      hostedfieldsurl: `${call.outside}/paymentiq/fields`,
      merchantId: "100200",
      userId: String(call.player.id),
      sessionId: sessionOf(call, call.player),
    }),
    parameters: paymentIqParameters,
  };
  return { data: [method] };
}

function startCheckout(call: Call, id: string): Document {
  const checkout = checkouts[id] ?? refuse("This payment method is not offered any more.");
  const cash = toCash(call.text("amount"));
  // Written as a negation so that NaN is refused too; cash < MINIMUM would be false for it and let
  // it through.
  if (!(cash >= MINIMUM)) refuseField("amount", `The smallest amount is ${MINIMUM / 100}.`);
  // Returns before anything is booked. The limit itself still passes: 100000 starts a checkout,
  // 100001 gets the message.
  if (cash > WEEKLY_LIMIT) return reachedLimit;
  return checkout.answer(call, beginDeposit(call, call.player, call.text("moneyType"), cash, checkout.label));
}

function confirmRazorpay(call: Call, id: string): Document {
  const paymentId = call.text("razorpay_payment_id");
  // For transaction 17 the payment id has to be "pay_17" and the signature has to be
  // sign("pay_17"). This must stay ahead of settle, which asks for no proof.
  if (paymentId !== `pay_${id}` || call.text("razorpay_signature") !== sign(paymentId))
    refuse("The payment couldn't be verified.");
  settle(call, id);
  return { data: [resource(ResultType.MESSAGE, id, { success: true, description: [] })] };
}

const inPlaceOfOwn: Routes = {
  "GET payments/deposits": (call) => listMethods(call, Object.keys(checkouts)),
  "GET payments/withdrawals": (call) => listMethods(call, []),
  "GET payments/deposits/:id": describeMethod,
  "GET payments/withdrawals/:id": describeMethod,
  "POST payments/deposits/:id": startCheckout,
};

/** The operator's payment routes, which give way to the providers' where a set-up says so. */
export function withProviders(own: Routes): Routes {
  // Looks at the choice within each call, not when the routes are built, so it can change while
  // the operator is in use. A key without a counterpart in inPlaceOfOwn keeps its own route.
  const choose =
    (key: string, route: Route): Route =>
    (call, ...segments) =>
      ((call.operator.choices.paysThroughProviders && inPlaceOfOwn[key]) || route)(call, ...segments);
  // Only keys of own are wrapped, so an entry of inPlaceOfOwn takes effect only if own has the
  // same key. The confirmation route is there whatever the choice.
  return {
    ...Object.fromEntries(Object.entries(own).map(([key, route]) => [key, choose(key, route)])),
    "POST payments/razorpay/:id": confirmRazorpay,
  };
}
