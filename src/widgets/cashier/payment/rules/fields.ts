import { omit, omitBy } from "es-toolkit";
import { errorsOf } from "#framework/errors";
import { getPointer } from "#framework/requests/readFieldErrors";
import { isNoDate } from "#kit/logic/noDate";
import { toPlainAmount } from "../../data/typedAmounts";
import { bankChoiceViews, findMethodView, type MethodPages } from "../../methodPages";
import { isVoucher } from "../../providers/payment-iq/psps";
import type { PaymentScreen } from "../models";
import type { FieldErrors, Method, Parameter, PaymentError, Values } from "../records";

export const AMOUNT = "amount";
export const TFA_CODE = "tfaCode";
/** Among a method's values: the server has asked for the two-factor code. */
export const SHOW_TFA_CODE = "showTfaCode";

/** These have inputs of their own. */
const ownInputs = [AMOUNT, "moneyType", "billCurrency", TFA_CODE];
/** What the server proposes for these is not taken over. */
const neverPreset = [AMOUNT, "currency", "billCurrency", "exchangeRate", TFA_CODE];
const currencyKeys = ["moneyType", "billCurrency", "exchangeRateId"];
const drawnKinds = ["text", "password", "tel", "date", "select", "datalist", "mask", "note", "image"];
/** The view with a choice of banks draws fewer. */
export const bankChoiceKinds = ["text", "password", "select"];

type Inputs = Pick<PaymentScreen, "values" | "currentCurrency" | "billCurrency">;

/** Of the fields that are there, and the currencies: everything that a field can depend on, by key. */
export function valuesOf(screen: Inputs, method: Method): Values {
  const { currentCurrency: moneyType, billCurrency } = screen;
  const values = { ...givenValues(method), ...screen.values[method.id], moneyType, billCurrency };
  return withoutAbsent(values, method);
}

/** With each field go those that depend on it, and what it has filled in. */
function withoutAbsent(values: Values, method: Method): Values {
  const absent = Object.keys(values).find((key) => !isDependencyMet(method.parameters?.[key] ?? {}, values));
  if (absent === undefined) return values;
  const filledIn = withDependedValues(method, absent, values[absent]);
  const others = omitBy(values, (value, key) => key in filledIn && value === filledIn[key]);
  return withoutAbsent(others, method);
}

export function isDependencyMet({ dependencies }: Pick<Parameter, "dependencies">, values: Values): boolean {
  const { depends_on = "", show_on_value } = dependencies ?? {};
  return !show_on_value || [show_on_value].flat().some((value) => value === values[depends_on]);
}

export const isExcluded = ({ pointer }: Parameter) => !pointer || ownInputs.includes(pointer);

/** A phone's keyboard puts a blank behind each word. Only a password may mean it. */
export function withoutBlanks(values: Values, parameters: Record<string, { type?: unknown }> = {}): Values {
  const trim = (value: unknown, type: unknown) =>
    typeof value === "string" && (type === "text" || type === "datalist") ? value.trim() : value;
  return Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, trim(value, parameters[key]?.type)]),
  );
}

/** Notes and pictures are only looked at. */
export const isSent = ({ type }: { type?: string }) => type !== "note" && type !== "image";

/** A voucher is worth what it says. */
export const asksForAmount = ({ id, parameters }: Method) => Boolean(parameters?.[AMOUNT]) && !isVoucher(id);

/** The keys of the fields that hold a text where a date belongs. */
export const findWrongDates = ({ parameters = {} }: Method, values: Values): string[] =>
  Object.keys(parameters).filter((key) => isNoDate(values[key]));

/** Whether an error under this key would be seen in the view that the pages give to the method. */
export function isFieldShown(
  method: Method | undefined,
  key: string,
  values: Values,
  pages: MethodPages,
): boolean {
  if (key === TFA_CODE) return Boolean(values[SHOW_TFA_CODE]);
  const parameter = method?.parameters?.[key];
  if (!parameter) return false;
  if (key === AMOUNT) return asksForAmount(method);
  const view = findMethodView(pages, method.id, "content") ?? "";
  const kinds = bankChoiceViews.includes(view) ? bankChoiceKinds : drawnKinds;
  return kinds.includes(parameter.type ?? "") && !isExcluded(parameter) && isDependencyMet(parameter, values);
}

/** Months and the like stand in their order: an object gives "10" before "01". */
export function listOptions(options: Record<string, string> = {}): [key: string, text: string][] {
  const listed = Object.entries(options);
  const areNumbered = listed.every(([key]) => !Number.isNaN(Number(key)));
  return areNumbered ? listed.sort(([one], [other]) => Number(one) - Number(other)) : listed;
}

/** The value, and those that the method ties to it. Where it names none, nothing of a former choice stays. */
export function withDependedValues(
  { parameters = {}, dependedValues = {} }: Pick<Method, "parameters" | "dependedValues">,
  key: string,
  value: unknown,
): Values {
  const { name = "" } = parameters[key] ?? {};
  const byValue = dependedValues[name] ?? {};
  const choices = Object.values(byValue);
  const tied = Object.entries(parameters).filter(
    ([other, { name }]) => other !== key && choices.some((byName) => byName && name in byName),
  );
  const others = { parameters, dependedValues: omit(dependedValues, [name]) };
  return Object.assign(
    { [key]: value },
    ...tied.map(([other, { name }]) =>
      withDependedValues(others, other, byValue[String(value)]?.[name] ?? ""),
    ),
  );
}

/** What the server proposes, and what the method ties to that. */
function givenValues(method: Method): Values {
  const given = Object.entries(method.parameters ?? {})
    .filter(([key, { value }]) => value && (key.includes(method.originalId) || !neverPreset.includes(key)))
    .map(([key, { value }]): [string, unknown] => [key, value]);
  return Object.assign(
    {},
    ...given.map(([key, value]) => withDependedValues(method, key, value)),
    Object.fromEntries(given),
  );
}

function toSentValue(value: unknown): unknown {
  if (!(value instanceof Date)) return value || "";
  const parts = [value.getFullYear(), value.getMonth() + 1, value.getDate()];
  return parts.map((part) => String(part).padStart(2, "0")).join("-");
}

/** The body of a payment. The server judges it: nothing is checked here. */
export function createPaymentData(method: Method, screen: PaymentScreen): Values {
  const { currentCurrency, billCurrency, useBillCurrencySelector, exchangeRateId } = screen;
  const values = withoutBlanks(valuesOf(screen, method), method.parameters);
  const body: Values = {};
  for (const [key, parameter] of Object.entries(method.parameters ?? {})) {
    if (!isSent(parameter) || !isDependencyMet(parameter, values) || key === "billCurrency") continue;
    if (key !== "exchangeRateId") body[parameter.name] = toSentValue(values[key]);
    else if (useBillCurrencySelector && billCurrency !== currentCurrency)
      body[key] = exchangeRateId === -1 ? "" : exchangeRateId;
  }
  const moneyType = screen.paymentCurrencies.find((code) => code === currentCurrency) ?? "";
  const billed = useBillCurrencySelector ? billCurrency : moneyType;
  const isBilled = screen.paymentBillCurrencies.some((code) => code === billed);
  const tfaCode = values[SHOW_TFA_CODE] ? { tfaCode: values[TFA_CODE] || "" } : {};
  return {
    ...tfaCode,
    ...body,
    ...(asksForAmount(method) && { amount: toPlainAmount(screen.paymentAmount) }),
    moneyType,
    ...(isBilled && { billCurrency: billed }),
  };
}

/** Keys stay as the server writes them, with their group and their capitals. */
export const keyOfError = (error: PaymentError) => getPointer(error).replace(/^\/?data\/attributes\//, "");

export const listErrors = (reply: unknown) => errorsOf((reply ?? {}) as object) as PaymentError[];

export const textOfError = (error?: PaymentError) => error?.title || error?.detail || "";

export interface SortedErrors {
  fields: FieldErrors;
  /** Those that have no place in the form. */
  messages: PaymentError[];
  /** Not a mistake of the player's: the code's field wasn't there yet. */
  asksForTfaCode: boolean;
}

/** An error of the payment as a whole is told alone. */
export function sortErrors(
  errors: PaymentError[],
  isShown: (key: string) => boolean,
  { showTfaAfterAllFieldsFilled = false } = {},
): SortedErrors {
  const general = errors.find(
    (error) => !keyOfError(error) || currencyKeys.includes(keyOfError(error)) || error.code === "tfaRequired",
  );
  const sorted: SortedErrors = { fields: {}, messages: general ? [general] : [], asksForTfaCode: false };
  for (const error of general ? [] : errors) {
    const key = keyOfError(error);
    if (isShown(key)) sorted.fields[key] = error;
    else if (key !== TFA_CODE) sorted.messages.push(error);
    else sorted.asksForTfaCode = !showTfaAfterAllFieldsFilled || errors.length === 1;
  }
  return sorted;
}
