import { errorsOf } from "#framework/errors";
import { getPointer } from "#framework/requests/readFieldErrors";
import { deepEqual } from "#framework/utils";
import { isNoDate } from "#kit/logic/noDate";
import { convertDateToString } from "#services/helper/days";
import { toPlainAmount } from "../../data/typedAmounts";
import { bankChoiceViews, findMethodView, type MethodPages } from "../../methodPages";
import { isVoucher } from "../../providers/payment-iq/psps";
import type { PaymentScreen } from "../models";
import type { Entry, FieldErrors, Method, Parameter, PaymentError, Values } from "../records";

export const AMOUNT = "amount";
export const TFA_CODE = "tfaCode";
/** Among a method's values: the server has asked for the two-factor code. */
export const SHOW_TFA_CODE = "showTfaCode";

/** These have inputs of their own. */
const ownInputs = [AMOUNT, "moneyType", "billCurrency", TFA_CODE];
/** What the server proposes for these is not taken over. */
const neverPreset = [AMOUNT, "currency", "billCurrency", "exchangeRate", TFA_CODE];
const currencyKeys = ["moneyType", "billCurrency", "exchangeRateId"];
const typedKinds: unknown[] = ["text", "datalist", "mask"];
const enteredKinds = ["text", "password", "tel", "date", "select", "datalist", "mask"];
const drawnKinds = [...enteredKinds, "note", "image"];
/** The view with a choice of banks draws fewer. */
export const bankChoiceKinds = ["text", "password", "select"];

type Inputs = Pick<PaymentScreen, "entries" | "currentCurrency" | "billCurrency">;

/** Of the fields that are there, and the currencies: everything that a field can depend on, by key. */
export function valuesOf(screen: Inputs, method: Method): Values {
  const { currentCurrency: moneyType, billCurrency } = screen;
  const fields = Object.entries(method.parameters ?? {});
  let absent: string[] = [];
  let values: Values = {};
  // A field that goes takes back what it has filled in, which may bring or remove another one.
  for (let rounds = 0; rounds <= fields.length; rounds++) {
    values = { ...fillIn(method, screen.entries[method.id] ?? [], absent), moneyType, billCurrency };
    const missing = fields.filter(([, field]) => !isDependencyMet(field, values)).map(([key]) => key);
    if (deepEqual(missing, absent)) break;
    absent = missing;
  }
  return values;
}

/** Each entry with all that it fills in, from the last one back, and then what the server proposes. */
function fillIn(method: Method, entries: Entry[], absent: string[]): Values {
  const filled = new Map<string, unknown>();
  // What a field held before the last word on it fills in nothing any more.
  const counts = ([key, value]: Entry) =>
    !filled.has(key) && !absent.includes(key) && isOffered(method, key, value);
  const follow = (choice: Entry[]) => {
    for (const entry of followChoice(method, choice.filter(counts), counts)) filled.set(...entry);
  };
  for (const entry of [...entries].reverse()) follow([entry]);
  follow(listProposals(method, filled));
  return Object.fromEntries(filled);
}

/** A choice, what it fills in, and what follows from that. The nearer counts. */
function followChoice(
  { parameters = {}, dependedValues = {} }: Method,
  choice: Entry[],
  counts: (entry: Entry) => boolean,
): Map<string, unknown> {
  const followed = new Map(choice);
  // The loop also comes to what it adds.
  for (const [key, value] of followed) {
    const filledIn = dependedValues[parameters[key]?.name ?? ""]?.[String(value)] ?? {};
    const further = Object.entries(parameters)
      .filter(([other, { name }]) => name in filledIn && !followed.has(other))
      .map(([other, { name }]): Entry => [other, filledIn[name]]);
    for (const entry of further.filter(counts)) followed.set(...entry);
  }
  return followed;
}

/** Where another value has come in place of a proposed one, all that the proposed one fills in goes with it. */
function listProposals(method: Method, chosen: Map<string, unknown>): Entry[] {
  const proposals = Object.entries(method.parameters ?? {})
    .filter(([key, { value }]) => value && (key.includes(method.originalId) || !neverPreset.includes(key)))
    .map(([key, { value }]): Entry => [key, value]);
  const replaced = proposals.filter(
    ([key, value]) => chosen.has(key) && String(chosen.get(key)) !== String(value),
  );
  const fillsIn = (choice: Entry, [key]: Entry) => followChoice(method, [choice], () => true).has(key);
  // Of two that fill in each other, neither is the other's.
  const isOutdated = (proposal: Entry) =>
    replaced.some((choice) => fillsIn(choice, proposal) && !fillsIn(proposal, choice));
  return proposals.filter((proposal) => !isOutdated(proposal));
}

/**
 * What the server has taken out of a list is no value any more, unless it has locked the list on it. Banks are listed
 * apart, by country.
 */
function isOffered({ parameters, banks = {} }: Method, key: string, value: unknown): boolean {
  const { type, multiOptions, read_only, value: own } = parameters?.[key] ?? {};
  if (type !== "select" || !multiOptions || !value || (read_only && value === own)) return true;
  return [multiOptions, banks, ...Object.values(banks)].some((listed) => listed && String(value) in listed);
}

export function isDependencyMet({ dependencies }: Pick<Parameter, "dependencies">, values: Values): boolean {
  const { depends_on = "", show_on_value } = dependencies ?? {};
  return (
    (!show_on_value && show_on_value !== 0) ||
    [show_on_value].flat().some((value) => String(value) === String(values[depends_on]))
  );
}

export const isExcluded = ({ pointer }: Parameter) => !pointer || ownInputs.includes(pointer);

/** A phone's keyboard puts a blank behind each word. Only a password may mean it. */
export function withoutBlanks(values: Values, parameters: Record<string, { type?: unknown }> = {}): Values {
  const trim = (value: unknown, type: unknown) =>
    typeof value === "string" && typedKinds.includes(type) ? value.trim() : value;
  return Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, trim(value, parameters[key]?.type)]),
  );
}

export const isEntered = ({ type = "", read_only }: Parameter) => enteredKinds.includes(type) && !read_only;

/** Notes and pictures are only looked at. */
export const isSent = ({ type }: { type?: string }) => type !== "note" && type !== "image";

/** A voucher is worth what it says. */
export const asksForAmount = ({ id, parameters }: Method) => Boolean(parameters?.[AMOUNT]) && !isVoucher(id);

/** A gateway's further form belongs to the payment of the first one's amount and currencies, unless it asks anew. */
export const keepsMoney = (method: Method | undefined, { paymentStep }: PaymentScreen) =>
  paymentStep > 0 && !method?.parameters?.[AMOUNT] && !method?.parameters?.billCurrency;

export const hasAmount = (method: Method, { paymentStep, paymentAmount }: PaymentScreen) =>
  asksForAmount(method) || (paymentStep > 0 && paymentAmount !== "");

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

/** A date that the server has filled in may have a time behind it. */
const toSentValue = (value: unknown, { type }: Parameter): unknown =>
  value instanceof Date || (type === "date" && /^\d{4}-\d\d-\d\d[ T]/.test(String(value)))
    ? convertDateToString(value as Date | string)
    : value || "";

/** The body of a payment. The server judges it: nothing is checked here. */
export function createPaymentData(method: Method, screen: PaymentScreen): Values {
  const { currentCurrency, billCurrency, useBillCurrencySelector, exchangeRateId } = screen;
  const values = withoutBlanks(valuesOf(screen, method), method.parameters);
  const body: Values = {};
  for (const [key, parameter] of Object.entries(method.parameters ?? {})) {
    if (!isSent(parameter) || !isDependencyMet(parameter, values) || key === "billCurrency") continue;
    if (key !== "exchangeRateId") body[parameter.name] = toSentValue(values[key], parameter);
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
    ...(hasAmount(method, screen) && { amount: toPlainAmount(screen.paymentAmount) }),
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
