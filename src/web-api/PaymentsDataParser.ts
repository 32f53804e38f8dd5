/*
 * Turns payment replies into plain records: the methods on offer, the outcome of a payment, and a
 * page of past transactions. For the methods, parsePaymentsData makes one relation reader for the
 * document, readMethods joins each resource with what is related to it, and readFields shapes the
 * inputs. A method with presets is then replaced by one entry for each of them in offerPresets.
 * The outcome of a payment can itself describe a gateway, which sends the same document down the
 * same path with pointers as keys.
 */
import { pickBy } from "es-toolkit";
import { isObject } from "#framework/utils";
import * as PaymentResultType from "#registry/codes/PaymentResultType";
import { parseDate } from "#services/helper/serverValues";
import { BaseDataParser } from "./BaseDataParser";
import {
  noLimits,
  noTransaction,
  type PaymentField,
  type PaymentFields,
  type PaymentLimits,
  type PaymentMethod,
  type PaymentPreset,
  plainField,
  type Transaction,
  type TransactionPlayer,
} from "./paymentRecords";
import type { Page } from "./replyDocument";
import {
  type Attributes,
  attributesOf,
  camelCaseKeys,
  fillRecord,
  includedOf,
  pageInfoOf,
  type ReplyDocument,
  type Resource,
  readRecord,
  relatedOf,
  relationReader,
  resourcesOf,
} from "./replyDocument";

interface MethodOptions {
  /** One flat record of fields by their pointers, instead of one record for each group. */
  usePointerAsKey?: boolean;
  /** The reply describes the method of this preset; its inputs are given already. */
  isFromPreset?: boolean;
  /**
   * Partial, because without an id the method keeps its own id and label. Inputs given here turn
   * the fields of the same names into hidden ones.
   */
  fromPreset?: Partial<PaymentPreset>;
}

const plainMethod = {
  disableDepositProcess: false,
  allowedCountries: [] as string[],
  moneyTypes: [] as string[],
};
const plainResult = { success: false, autosubmit: false };

interface PaymentResource extends Resource {
  parameters?: object;
}

export class PaymentsDataParser extends BaseDataParser {
  /**
   * Both names are instance fields that take the base class's parser when the object is built, so
   * a method of the same name in a subclass would be shadowed by them.
   */
  parseApiResultData = this.parseSuccessData;
  parseCancelPaymentTransaction = this.parseCheckedData;

  parsePaymentsData(document: ReplyDocument, options: MethodOptions = {}) {
    const readRelated = relationReader(document);
    // One resource can give several methods: with two presets it adds two entries and none for
    // itself.
    const methods = resourcesOf(document).flatMap((resource) => readMethods(resource, readRelated, options));
    // Of two methods with one id the record keeps the later, while the list names that id twice.
    return {
      paymentMethods: Object.fromEntries(methods.map((method) => [method.id, method])),
      paymentMethodsList: methods.map(({ id }) => id),
      paymentText: includedOf(document, "payment-text").pop()?.attributes ?? {},
    };
  }

  parseDoPaymentData(document: ReplyDocument): Attributes {
    const resources = resourcesOf(document);
    // The first resource with attributes is the outcome, even if others come before it. Without
    // one the result starts empty and has no success field either.
    const outcome = resources.find(({ attributes }) => attributes);
    const result: Attributes = outcome
      ? { id: outcome.id, ...readRecord(plainResult, outcome.attributes), resultType: outcome.type }
      : {};

    const [accessToken] = includedOf(document, "rbk-money-invoice-access-token");
    const [razorpayOptions] = includedOf(document, "razorpay-options");
    if (accessToken) result.rbkMoneyInvoiceAccessToken = accessToken.attributes?.payload;
    if (razorpayOptions) result.razorpayOptions = razorpayOptions.attributes;
    // Goes by the first resource, which is not the outcome when it has no attributes.
    if (resources[0]?.type === PaymentResultType.PAYMENT_GATEWAY) {
      result.paymentGateway = this.parsePaymentsData(document, { usePointerAsKey: true });
    }
    return result;
  }

  parseHistoryResultData(document: ReplyDocument): Page<Transaction> {
    // Keyed by the id inside the attributes if there is one, else by the resource's own. String
    // makes 7 and "7" the same key, as the lookup below needs.
    const players = new Map(
      includedOf<TransactionPlayer>(document, "player").map(({ id, attributes }) => [
        String(attributes?.id ?? id),
        attributes,
      ]),
    );
    // The parsed stamp and players come after the spread to replace what was sent. A related
    // player that the reply doesn't include stays in the record as null.
    const list = resourcesOf(document).map((transaction) => ({
      ...readRecord(noTransaction, attributesOf(transaction)),
      stamp: parseDate(transaction.attributes?.stamp),
      players: Object.fromEntries(
        relatedOf(transaction, "player").map(({ id }) => [id, players.get(String(id)) ?? null]),
      ),
    }));
    return { list, pageInfo: pageInfoOf(document) };
  }
}

/**
 * Presets decide first how many entries come out. Without them there is one, which takes the id
 * and label of the preset it was asked for; originalId still holds the resource's id.
 */
function readMethods(
  resource: PaymentResource,
  readRelated: ReturnType<typeof relationReader>,
  options: MethodOptions,
): PaymentMethod[] {
  const { isFromPreset = false, fromPreset = {} } = options;
  const id = String(resource.id);
  const related = (relationship: string) =>
    readRelated(resource, relationship).map((found) => ({
      ...found,
      attributes: camelCaseKeys(found.attributes),
    }));
  // Of several related resources the last one counts, and null stands for none. Unlike in
  // `related`, the keys stay as they were sent.
  const lastRelated = (relationship: string) => readRelated(resource, relationship).pop()?.attributes ?? null;
  const redirect = lastRelated("redirect");
  const presets = related("paymentGatewayPreset").map(readPreset);
  // A skin may know the operator's own attributes as they are sent.
  const attributes = readRecord(plainMethod, {
    ...resource.attributes,
    ...camelCaseKeys(resource.attributes),
  });
  // Some servers write them as one text, each with separators of its own.
  const moneyTypes = attributes.moneyTypes.flatMap((codes) => String(codes).match(/[^\s,;|/"[\]]+/g) ?? []);

  // The split codes replace those among the attributes, and the limits need them too: an entry
  // "EUR,USD|BTC" has become three codes by now, against which the ids of the limits are matched.
  const method: PaymentMethod = {
    ...attributes,
    id,
    originalId: id,
    moneyTypes,
    limits: Object.fromEntries(related("paymentLimits").map((limits) => readLimits(limits, moneyTypes))),
    redirect: redirect && { location: redirect.location },
    dependedValues: Object.fromEntries(
      related("dependedValues").map(({ attributes }) => [attributes.elementName, attributes.possibleValues]),
    ),
    form: lastRelated("form"),
    bankDetails: lastRelated("bankDetails"),
    presets: Object.fromEntries(presets.map((preset) => [preset.id, preset])),
    isPreset: false,
    isFromPreset,
    fromPreset,
    ...(resource.parameters && { parameters: readFields(resource.parameters, options) }),
  };
  if (presets.length) return offerPresets(method, presets, options);
  return isFromPreset && fromPreset.id
    ? [{ ...method, id: fromPreset.id, label: fromPreset.label }]
    : [method];
}

/** The id of a method's limits ends in their currency: "card-EUR". A code may have a hyphen, too: "coin-USDT-TRC20". */
function readLimits(
  { id, attributes = {} }: Resource,
  currencies: string[],
): [isoCode: string, PaymentLimits] {
  // Tries the longest ending first. "coin-USDT-TRC20" gives itself, "USDT-TRC20" and "TRC20", so a
  // listed "USDT-TRC20" wins over a listed "TRC20". If no ending is listed, the text after the
  // last hyphen is taken, or the whole id if it has no hyphen.
  const parts = id.split("-");
  const endings = parts.map((_, index) => parts.slice(index).join("-"));
  const isoCode = endings.find((ending) => currencies.includes(ending)) ?? id.slice(id.lastIndexOf("-") + 1);
  return [isoCode, { ...fillRecord(noLimits, attributes), id }];
}

/**
 * Reads given inputs from the first group of the attribute `parameters` alone: { card: { holder:
 * "A" } } becomes { holder: { id: "holder", value: "A" } }. A group that is no object gives empty
 * inputs, and no group leaves them unset. The resource's own `parameters` are something else:
 * descriptions of fields, which offerPresets reads later.
 */
function readPreset({ id, attributes = {}, parameters }: PaymentResource): PaymentPreset {
  const preset: PaymentPreset = { id: String(id), ...fillRecord({ label: "", logo: "" }, attributes) };
  const [group] = Object.values(attributes.parameters ?? {});
  if (group !== undefined) {
    const inputs = isObject(group) ? Object.entries(group) : [];
    preset.inputs = Object.fromEntries(inputs.map(([name, value]) => [name, { id: name, value }]));
  }
  if (parameters) preset.parameters = parameters;
  return preset;
}

/** What holds nothing but descriptions is a group of fields. Beside one with a type of its own, null is a gap. */
function readFields(
  parameters: object,
  { usePointerAsKey, isFromPreset, fromPreset }: MethodOptions,
): PaymentFields {
  const inputs = (isFromPreset && fromPreset?.inputs) || {};
  // A given input hides its field and overrides the value sent. The pointer is written last, so
  // that nothing in the description can replace it.
  const readField = (group: string, name: string, sent: object): [string, PaymentField] => {
    const pointer = `${group}/${name}`;
    const given = inputs[name];
    const hidden = given && { value: given.value, type: "hidden" };
    return [usePointerAsKey ? pointer : name, { ...readRecord(plainField, sent), ...hidden, pointer }];
  };
  // { amount: { type: "text" } } is a field, as "text" is no object; its pointer is "amount". {
  // card: { number: { type: "text" }, note: null } } is a group whose null is dropped. It gives
  // card: { number } or, with pointers as keys, "card/number". A group without members stays as an
  // empty record in the first form and vanishes in the second.
  return Object.fromEntries(
    Object.entries(parameters).flatMap(([key, sent]): [string, PaymentFields[string]][] => {
      const members = isObject(sent) ? sent : {};
      const hasField = Object.values(members).some((member) => isObject(member) && member.type);
      const description = hasField ? pickBy(members, (member) => member !== null) : members;
      if (!Object.values(description).every(isObject))
        return [[key, { ...readRecord(plainField, description), pointer: key }]];
      const fields = Object.entries(description).map(([name, field]) =>
        readField(key, name, field as object),
      );
      return usePointerAsKey ? fields : [[key, Object.fromEntries(fields)]];
    }),
  );
}

/** A method with presets is offered as these; each of them also has the fields that those before it brought. */
function offerPresets(
  method: PaymentMethod,
  presets: PaymentPreset[],
  options: MethodOptions,
): PaymentMethod[] {
  // Both carry over from one preset to the next, so the order of the presets matters. If the
  // method has group a, the first preset brings b and the second c, they offer a, b and a, b, c. A
  // preset without parameters repeats what has been gathered so far.
  let { parameters, moneyTypes } = method;
  return presets.map(({ id, label, logo, parameters: ownParameters }) => {
    if (parameters && ownParameters) {
      const ownFields = readFields(ownParameters, options);
      // Merges by top-level key: a group that comes again replaces the earlier one whole.
      parameters = { ...parameters, ...ownFields };
      const { multiOptions } = ownFields.moneyType ?? {};
      if (isObject(multiOptions)) moneyTypes = Object.keys(multiOptions);
    }
    return { ...method, id, label, logo, isPreset: true, parameters, moneyTypes };
  });
}
