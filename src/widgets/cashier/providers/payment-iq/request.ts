import { escapeRegExp } from "es-toolkit";
import { formatTimeItem } from "#services/formats/timeSpans";
import { convertDateToString } from "#services/helper/days";
import type { SentPayment, Values } from "../../payment/records";
import { isDependencyMet } from "../../payment/rules/fields";
import { BamboraCardField, type PaymentType } from "../../vocabulary";
import type { MethodParameters, Parameter, PaymentIqIds } from "./parameters";
import { psps } from "./psps";

/** What the player has asked for. */
export interface PaymentOrder extends PaymentIqIds {
  paymentType: PaymentType;
  /** The PSP's name. */
  method: string;
  /** As typed, in the account's currency. */
  amount: string;
  moneyType: string | null;
  /** In minor units of the bill's currency. */
  billAmount: number;
  billMoneyType: string | null;
  sent?: SentPayment;
}

/** A method's form as it stands. */
export interface FilledForm {
  parameters: MethodParameters;
  /** By key, the two currencies among them. */
  values: Values;
}

/** The tab has inputs of its own for these. */
const tabKeys = ["amount", "billCurrency", "moneyType", "exchangeRateId", "tfaCode"];

const getAskedParameters = (form: FilledForm) =>
  Object.entries(form.parameters)
    .filter(([key, parameter]) => !tabKeys.includes(key) && isDependencyMet(parameter, form.values))
    .map(([key, parameter]) => ({ ...parameter, pointer: key }));

function isPresent({ name, pointer }: Parameter, { values }: FilledForm): boolean {
  const value = values[pointer];
  if (name !== BamboraCardField.CUSTOM_EXPIRY_DATE) return Boolean(value) || value === 0;
  return value instanceof Date || Boolean(values.expiryMonth && values.expiryYear);
}

export function findMissingParameter(form: FilledForm): Parameter | undefined {
  return getAskedParameters(form).find((parameter) => parameter.required && !isPresent(parameter, form));
}

/** `billFunds` is the bill's amount in whole units of its currency. */
export function createRequestBody(
  order: PaymentOrder,
  form: FilledForm,
  billFunds: string,
): Record<string, unknown> {
  const { method, moneyType, billMoneyType, userId, merchantId, labelId } = order;
  const psp = psps[method];
  const attributes: Record<string, unknown> = { mt: moneyType, psp: method };
  const body: Record<string, unknown> = {
    sessionId: `${order.sessionId}_${billMoneyType || moneyType}`,
    userId,
    merchantId,
    amount: psp?.fixedAmount ?? (billMoneyType === moneyType ? order.amount : billFunds),
    attributes,
    ...(labelId && { labelId }),
  };

  for (const parameter of getAskedParameters(form).filter(({ notSend }) => !notSend)) {
    const value = form.values[parameter.pointer] ?? null;
    if (parameter.name !== BamboraCardField.CUSTOM_EXPIRY_DATE) {
      const sent = value instanceof Date ? convertDateToString(value) : value;
      body[getSentName(parameter)] = parameter.processBeforeSent?.(String(sent ?? "")) ?? sent;
    } else if (value instanceof Date) {
      attributes.expirymmyyy = `${formatTimeItem(value.getMonth() + 1)}/${formatTimeItem(value.getFullYear() % 100)}`;
    } else {
      body.expiryMonth = Number(form.values.expiryMonth);
      body.expiryYear = Number(form.values.expiryYear);
    }
  }
  if (psp?.isCrypto) body.cryptoCurrency = form.values.billCurrency;
  // The country only serves to find the banks.
  delete body.countryId;
  return body;
}

function getSentName({ name, postfix }: Parameter): string {
  const [base = name, ...rest] = name.split("_");
  return postfix && rest.pop() === postfix ? base : name;
}

/**
 * For analytics: PaymentIQ may repeat in an error what was sent to it, an account's number in other groups. The longest
 * goes first, because another one may be a part of it.
 */
export function withoutSecrets(text: string, secrets: unknown[]): string {
  return secrets
    .map((secret) => String(secret ?? "").replace(/[\s-]/g, ""))
    .filter(Boolean)
    .sort((one, other) => other.length - one.length)
    .map((secret) => new RegExp(Array.from(secret, escapeRegExp).join("[\\s-]*"), "gi"))
    .reduce((rest, secret) => rest.replace(secret, "…"), text);
}
