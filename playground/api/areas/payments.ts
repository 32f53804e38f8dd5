/*
 * Describes deposit and withdrawal methods as documents and takes the payments made with them. The
 * GET routes send a method list through describeMethod. The POST routes look the method up, let
 * readPayment check the fields and work out the amount in minor units, then book a pending
 * transaction. A deposit without a result function is settled in the same request; others stay
 * pending until settleDeposit accepts or declines them. References and the stale-rate switch live
 * on the operator, so they carry over between requests.
 */
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as ResultType from "#registry/codes/PaymentResultType";
import * as PendedState from "#registry/codes/TransactionPendedState";
import { untrustedAddress } from "../../origins";
import type { Call, Routes } from "../call";
import { type Document, refuse, resource, result } from "../documents";
import type { Operator } from "../operator";
import { pictureUrl } from "../pictures/address";
import { book, currencies, requireAmount } from "./money";
import { deposits, field, hidden, type Method, type Parameter, withdrawals } from "./paymentMethods";
import { isGuarded, requireCode } from "./tfa";

declare module "../operator" {
  interface OperatorChoices {
    /** The next payment in another currency is refused for its exchange rate. */
    ratesGoStale?: boolean;
  }
}

/**
 * In minor units whatever the currency: with a precision of 2 it stands for 10.00.
 */
const MINIMUM = 1000;

/** Payments point at a field as it is written, with its group and its capitals. */
function refuseKey(key: string, text: string): never {
  refuse(text, { code: "notValid", source: { pointer: `data/attributes/${key}` } });
}

/**
 * A method without a stored reference starts at 1. It becomes a string because readPayment
 * compares it with posted text. Reading it doesn't use it up.
 */
const getReference = ({ operator }: Call, { id }: Method) => String(operator.references.get(id) ?? 1);

function describeMethod(call: Call, method: Method, isWithdrawal: boolean) {
  const { id, label, description, moneyTypes, billCurrencies, presets = [], dependedValues = {} } = method;
  // Goes through JSON text to reach placeholders at any depth, so the value must consist of what
  // JSON can carry.
  const withAddresses = <Value>(value: Value): Value =>
    JSON.parse(
      JSON.stringify(value)
        .replaceAll("{provider}", untrustedAddress(call.origin))
        .replaceAll("{outside}", call.outside),
    );
  const logo = (name: string) => pictureUrl(call.origin, "payment", name);
  // Later spreads win: a method's limits replace the defaults one by one, and an unverified
  // player's withdrawal ends with a limit of 0 whatever the method says.
  const limits = {
    ...{
      type: LimitExceededType.NONE,
      limit: 500_000,
      daily: 500_000,
      weekly: 1_000_000,
      monthly: 2_000_000,
    },
    ...method.limits,
    ...(isWithdrawal && !call.player.details.verified && { type: LimitExceededType.NOT_VERIFIED, limit: 0 }),
  };
  const related = {
    "payment-limits": moneyTypes.map((isoCode) => resource("payment-limits", `${id}-${isoCode}`, limits)),
    "payment-gateway-preset": presets.map((preset) =>
      resource("payment-gateway-preset", preset.id, {
        label: preset.label,
        logo: logo(preset.label),
        parameters: { [id]: preset.inputs },
      }),
    ),
    "depended-values": Object.entries(dependedValues).map(([elementName, possibleValues]) =>
      resource("depended-values", `${id}-${elementName}`, { elementName, possibleValues }),
    ),
    redirect: method.redirect ? [resource("redirect", id, { location: withAddresses(method.redirect) })] : [],
  };
  const minAmount = Object.fromEntries(moneyTypes.map((isoCode) => [isoCode, MINIMUM]));
  const attributes = {
    label,
    description,
    logo: logo(label),
    moneyTypes,
    minAmount,
    ...withAddresses(method.attributes ?? {}),
  };
  // A fixed worth or a textInfo leaves no amount to type. The method's own parameters come last
  // and replace a standard field of the same key.
  const parameters = {
    ...(!method.attributes?.textInfo && !method.worth && { amount: field("amount", "Amount") }),
    ...(method.hasReference && { reference: hidden("reference", getReference(call, method)) }),
    moneyType: field("moneyType", "Currency", { type: "select", required: false }),
    ...(billCurrencies && {
      billCurrency: field("billCurrency", "Billed in", {
        type: "select",
        multiOptions: { ...billCurrencies },
      }),
      exchangeRateId: field("exchangeRateId", "", { type: "hidden" }),
    }),
    ...(method.needsCode && { tfaCode: field("tfaCode", "Code") }),
    ...method.parameters,
  };
  return {
    data: { ...resource("payment-method", id, attributes, related), parameters },
    included: Object.values(related).flat(),
  };
}

function methodsDocument(call: Call, methods: Method[], isWithdrawal: boolean): Document {
  const described = methods.map((method) => describeMethod(call, method, isWithdrawal));
  const text = isWithdrawal ? "Cashouts are checked within one working day." : "";
  return {
    data: described.map(({ data }) => data),
    included: [...described.flatMap(({ included }) => included), resource("payment-text", 1, { text })],
  };
}

function findMethod(methods: Method[], id: string) {
  return methods.find((method) => method.id === id) ?? refuse("This payment method is not offered any more.");
}

/** A chosen preset is a method of its own, without further presets. */
function detailsDocument(call: Call, methods: Method[], id: string): Document {
  // The arrays themselves are compared, so callers must pass the imported withdrawals; a filtered
  // copy would be described as deposits. Presets are emptied on a copy, which leaves the shared
  // method alone.
  return methodsDocument(call, [{ ...findMethod(methods, id), presets: [] }], methods === withdrawals);
}

/**
 * Flattens groups one level deep. An entry with a value member is a field itself; anything else is
 * a group, so a field iban in a group bank gets the key bank/iban.
 */
function listFields({ parameters = {} }: Method): [key: string, Parameter][] {
  return Object.entries(parameters).flatMap(([group, members]) =>
    "value" in members
      ? [[group, members as Parameter]]
      : Object.entries(members).map(([key, member]): [string, Parameter] => [
          `${group}/${key}`,
          member as Parameter,
        ]),
  );
}

const showMoney = (amount: number, currency: string) =>
  amount.toLocaleString("en", { style: "currency", currency, minimumFractionDigits: 0 });

/** The amount as typed, in whole minor units. */
function readPayment(call: Call, method: Method) {
  const currency = currencies.find(({ isoCode }) => isoCode === call.text("moneyType"));
  if (!currency || !method.moneyTypes.includes(currency.isoCode))
    refuseKey("moneyType", "Please choose a currency.");
  // A fixed worth beats whatever was typed. Rounding is needed because the product may fall just
  // short: 19.99 * 100 gives 1998.9999999999998, which becomes 1999.
  const amount = method.worth ?? Math.round(Number(call.text("amount")) * 10 ** currency.precision);
  // Negated so that NaN, from an amount that isn't a number, is refused too; amount < MINIMUM
  // would let it through.
  if (!(amount >= MINIMUM))
    refuseKey(
      "amount",
      `The smallest amount is ${showMoney(MINIMUM / 10 ** currency.precision, currency.isoCode)}.`,
    );
  for (const [key, { name, required, dependencies }] of listFields(method)) {
    // A required field with dependencies may be missing from the request, but once sent it must
    // not be empty.
    const isAsked = required && (!dependencies || name in call.fields);
    if (isAsked && !call.text(name)) refuseKey(key, "Please fill this in.");
  }
  if (call.text("exchangeRateId") && call.operator.choices.ratesGoStale) {
    // Cleared before the refusal, which doesn't return, so the next attempt goes through.
    call.operator.choices.ratesGoStale = false;
    refuseKey("exchangeRateId", "The rate is out of date.");
  }
  // Comes after the other checks, so a payment refused above keeps its reference. The first
  // payment may post 1 and stores 2; posting 1 again is refused. An empty reference is accepted.
  if (method.hasReference) {
    const reference = getReference(call, method);
    if (call.text("reference") && call.text("reference") !== reference)
      refuse("This reference was used already.");
    call.operator.references.set(method.id, Number(reference) + 1);
  }
  return { amount, currency: currency.isoCode };
}

/** Ends a deposit that waits for its provider. */
export function settleDeposit(operator: Operator, id: string, isPaid: boolean) {
  // The id alone doesn't tell whose deposit it is, so the players are searched. Only a pending
  // transaction is touched: settling twice can't credit twice, and an unknown id changes nothing.
  // The credit comes from value, because the deposit was booked with 0.
  for (const player of operator.players) {
    const transaction = player.transactions.find((candidate) => String(candidate.id) === id);
    if (transaction?.pended !== PendedState.PENDING) continue;
    transaction.pended = isPaid ? PendedState.ACCEPTED : PendedState.DECLINED;
    if (isPaid) player.balance[transaction.currency]!.available += transaction.value;
  }
}

const done = (id: string | number): Document => ({
  data: [resource(ResultType.MESSAGE, id, { success: true, description: [] })],
});

export const paymentRoutes: Routes = {
  "GET payments/deposits": (call) => methodsDocument(call, deposits, false),
  "GET payments/withdrawals": (call) => methodsDocument(call, withdrawals, true),
  "GET payments/deposits/:id": (call, id) => detailsDocument(call, deposits, id),
  "GET payments/withdrawals/:id": (call, id) => detailsDocument(call, withdrawals, id),

  "POST payments/deposits/:id": (call, methodId) => {
    const method = findMethod(deposits, methodId);
    const secondStep = method.secondStep && { ...method, parameters: method.secondStep };
    // The step isn't remembered between requests but told by the posted names; one field of the
    // second step is enough.
    const isSecondStep = secondStep && listFields(secondStep).some(([, { name }]) => name in call.fields);
    const { amount, currency } = readPayment(call, isSecondStep ? secondStep : method);
    if (secondStep && !isSecondStep) {
      // Nothing is booked yet. Since readPayment has run, a method with references shows its next
      // number in this form.
      const { data, included } = describeMethod(call, secondStep, false);
      return { data: [{ ...data, type: ResultType.PAYMENT_GATEWAY }], included };
    }
    const { id } = book(call, call.player, currency, 0, TransactionType.DEPOSIT, {
      value: amount,
      pended: PendedState.PENDING,
      paramNotes: method.label,
    });
    if (!method.result) {
      settleDeposit(call.operator, String(id), true);
      return done(id);
    }
    const page = `${untrustedAddress(call.origin)}/provider/pay/${id}`;
    const [type, attributes] = method.result({ id, page, next: `${call.origin}/api/payments/forms/${id}` });
    return { data: [resource(type, id, attributes)] };
  },

  "POST payments/forms/:id": (call, id) => {
    call.operator.playerByToken(call.text("auth"));
    if (call.text("due") !== "now") refuseKey("due", "We can't wait that long.");
    settleDeposit(call.operator, id, true);
    return done(id);
  },

  "POST v2/money/payments/transactions/:id/cancel": (call, id) => {
    settleDeposit(call.operator, id, false);
    return result();
  },

  "POST payments/withdrawals/:id": (call, methodId) => {
    const method = findMethod(withdrawals, methodId);
    const { amount, currency } = readPayment(call, method);
    requireAmount(call, String(amount), currency);
    // Runs before book, so a refusal leaves no transaction behind. Either the method or the
    // player's guard is enough to ask for a code.
    if (method.needsCode || isGuarded(call.player, "withdrawal")) requireCode(call, refuseKey);
    const pending = { pended: PendedState.PENDING, paramNotes: method.label };
    return done(book(call, call.player, currency, -amount, TransactionType.WITHDRAWAL, pending).id);
  },
};
