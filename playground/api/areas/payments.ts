import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as ResultType from "#registry/codes/PaymentResultType";
import * as PendedState from "#registry/codes/TransactionPendedState";
import type { Call, Routes } from "../call";
import { type Document, refuse, refuseField, resource } from "../documents";
import { pictureUrl } from "../pictures/address";
import { book, currencies, requireAmount } from "./money";

type Parameter = Record<string, unknown> & { name: string; type: string };

interface Method {
  id: string;
  label: string;
  description: string;
  moneyTypes: string[];
  /** What the payment ends in. */
  result: string;
  /** By group; the amount and the currency belong to every method. */
  parameters?: Record<string, Record<string, Parameter>>;
  presets?: { id: string; label: string; inputs: Record<string, string> }[];
}

const text = (name: string, label: string, more: object = {}): Parameter => ({
  name,
  label,
  type: "text",
  value: "",
  required: true,
  ...more,
});

const card = {
  card: {
    number: text("number", "Card number", { type: "mask", mask: "9999 9999 9999 9999" }),
    holder: text("holder", "Name on the card"),
    expires: text("expires", "Valid until", { type: "mask", mask: "99/99" }),
  },
};

const deposits: Method[] = [
  {
    id: "card",
    label: "Card",
    description: "Paid at once, no fee.",
    moneyTypes: ["EUR", "USD", "GBP"],
    result: ResultType.MESSAGE,
    parameters: card,
  },
  {
    id: "bank",
    label: "Bank transfer",
    description: "You continue on your bank's page.",
    moneyTypes: ["EUR", "GBP"],
    result: ResultType.REDIRECT,
    parameters: {
      bank: {
        name: text("bankName", "Your bank", {
          type: "select",
          multiOptions: { harbour: "Harbour Bank", hill: "Hill & Sons", union: "Farmers' Union" },
        }),
      },
    },
  },
  {
    id: "wallet",
    label: "Pocket wallet",
    description: "Confirm the payment in the frame that opens.",
    moneyTypes: ["EUR", "USD"],
    result: ResultType.IFRAME,
  },
  {
    id: "voucher",
    label: "Voucher",
    description: "Two steps: first the amount, then the shop.",
    moneyTypes: ["EUR"],
    result: ResultType.FORM,
    presets: [
      { id: "voucher-paper", label: "Paper voucher", inputs: { kind: "paper" } },
      { id: "voucher-gift", label: "Gift card", inputs: { kind: "gift" } },
    ],
    parameters: {
      voucher: { kind: text("kind", "Kind of voucher"), code: text("code", "Number on the voucher") },
    },
  },
];

const withdrawals: Method[] = [
  {
    id: "card",
    label: "Card",
    description: "Arrives within two days.",
    moneyTypes: ["EUR", "USD", "GBP"],
    result: ResultType.MESSAGE,
    parameters: { card: { number: card.card.number } },
  },
  {
    id: "bank",
    label: "Bank transfer",
    description: "Arrives within four days.",
    moneyTypes: ["EUR", "GBP"],
    result: ResultType.MESSAGE,
    parameters: { account: { iban: text("iban", "IBAN"), holder: text("holder", "Account holder") } },
  },
];

const MINIMUM = 1000;

function methodsDocument(call: Call, methods: Method[], isWithdrawal: boolean): Document {
  const { player, origin } = call;
  const blocked = isWithdrawal && !player.details.verified;
  const included = methods.flatMap((method) => [
    ...method.moneyTypes.map((isoCode) =>
      resource("payment-limits", `${method.id}-${isoCode}`, {
        type: blocked ? LimitExceededType.NOT_VERIFIED : LimitExceededType.NONE,
        limit: blocked ? 0 : 500_000,
        daily: 500_000,
        weekly: 1_000_000,
        monthly: 2_000_000,
        feeRate: 0,
        minFee: 0,
      }),
    ),
    ...(method.presets ?? []).map(({ id, label, inputs }) =>
      resource("payment-gateway-preset", id, {
        label,
        logo: pictureUrl(origin, "payment", label),
        parameters: { [method.id]: inputs },
      }),
    ),
  ]);
  const related = (type: string, method: Method) =>
    included.filter((candidate) => candidate.type === type && candidate.id.startsWith(`${method.id}-`));

  return {
    data: methods.map((method) => ({
      ...resource(
        "payment-method",
        method.id,
        {
          label: method.label,
          description: method.description,
          logo: pictureUrl(origin, "payment", method.label),
          moneyTypes: method.moneyTypes,
          minAmount: Object.fromEntries(method.moneyTypes.map((isoCode) => [isoCode, MINIMUM])),
        },
        {
          "payment-limits": related("payment-limits", method),
          "payment-gateway-preset": related("payment-gateway-preset", method),
        },
      ),
      parameters: {
        amount: text("amount", "Amount"),
        moneyType: text("moneyType", "Currency", { type: "select" }),
        ...method.parameters,
      },
    })),
    included: [...included, resource("payment-text", 1, { title: isWithdrawal ? "Cash out" : "Deposit" })],
  };
}

function findMethod(methods: Method[], id: string) {
  return methods.find((method) => method.id === id) ?? refuse("This payment method is not offered any more.");
}

/** The amount as typed, in whole minor units. */
function readPayment(call: Call, method: Method) {
  const currency = currencies.find(({ isoCode }) => isoCode === call.text("moneyType"));
  if (!currency || !method.moneyTypes.includes(currency.isoCode))
    refuseField("moneyType", "Please choose a currency.");
  for (const [group, parameters] of Object.entries(method.parameters ?? {})) {
    for (const [key, parameter] of Object.entries(parameters)) {
      if (call.text(parameter.name)) continue;
      const pointer = `data/attributes/${group}/${key}`;
      refuse("Invalid value", { detail: `${parameter.label}: please fill this in.`, source: { pointer } });
    }
  }
  const amount = Math.round(Number(call.text("amount").replace(",", ".")) * 10 ** currency.precision);
  if (!(amount >= MINIMUM))
    refuseField("amount", `The smallest amount is ${MINIMUM / 10 ** currency.precision}.`);
  return { amount, currency: currency.isoCode };
}

function resultAttributes(call: Call, method: Method, transactionId: number) {
  const page = `${call.outside}/pages/payment?transaction=${transactionId}`;
  switch (method.result) {
    case ResultType.REDIRECT:
      return { location: page, transactionId };
    case ResultType.IFRAME:
      return { src: page };
    case ResultType.FORM:
      return {
        title: "Your voucher",
        description: "Choose the shop where you bought it.",
        action: page,
        method: "POST",
        enctype: "application/x-www-form-urlencoded",
        target: "_blank",
        autosubmit: false,
        elements: {
          shop: {
            name: "shop",
            type: "select",
            label: "Shop",
            value: "",
            multiOptions: { a: "Corner shop", b: "Kiosk" },
          },
          hint: {
            name: "hint",
            type: "note",
            label: "",
            value: "Keep the receipt until the money has arrived.",
          },
        },
      };
    default:
      return { success: true, description: [] };
  }
}

export const paymentRoutes: Routes = {
  "GET payments/deposits": (call) => methodsDocument(call, deposits, false),
  "GET payments/withdrawals": (call) => methodsDocument(call, withdrawals, true),
  "GET payments/deposits/:id": (call, id) => methodsDocument(call, [findMethod(deposits, id)], false),
  "GET payments/withdrawals/:id": (call, id) => methodsDocument(call, [findMethod(withdrawals, id)], true),

  "POST payments/deposits/:id": (call, id) => {
    const method = findMethod(deposits, id);
    const { amount, currency } = readPayment(call, method);
    const isPaid = method.result === ResultType.MESSAGE;
    const { id: transactionId } = book(
      call,
      call.player,
      currency,
      isPaid ? amount : 0,
      TransactionType.DEPOSIT,
      {
        value: amount,
        pended: isPaid ? PendedState.ACCEPTED : PendedState.PENDING,
        paramNotes: method.label,
      },
    );
    return {
      data: [resource(method.result, transactionId, resultAttributes(call, method, transactionId))],
    };
  },

  "POST payments/withdrawals/:id": (call, id) => {
    const method = findMethod(withdrawals, id);
    const { amount, currency } = readPayment(call, method);
    requireAmount(call, String(amount), currency);
    const { id: transactionId } = book(call, call.player, currency, -amount, TransactionType.WITHDRAWAL, {
      pended: PendedState.PENDING,
      paramNotes: method.label,
    });
    return { data: [resource(ResultType.MESSAGE, transactionId, { success: true, description: [] })] };
  },
};
