import { isObject } from "#framework/utils";
import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor, FieldSelector, FormProps } from "#registry/codes/formContract";
import { fillRecord, readRecord } from "#web-api/replyDocument";
import { isCredential, isLocked, isSentCode } from "./controls";
import { keepCopies, type Page } from "./dependencies";
import { emptyValueOf, isSame, readValue } from "./values";
import {
  type ButtonDescriptor,
  ButtonType,
  FormButtonKeyType,
  ResourceType,
  type Scheme,
  type SchemeRecord,
} from "./vocabulary";

/** What has a say in the fields beside the scheme. */
export interface Surroundings
  extends Pick<FormProps, "defaultValues" | "forceParameters" | "disablePasswordConfirmation"> {
  /** The value that the page's address or a cookie has for a field. */
  getSpecialDefaultValue(field: FieldDescriptor): unknown;
  /** Which act the scheme is. */
  act?: unknown;
  /** Whether "back" has led to it. */
  isWayBack?: boolean;
}

const plainField = {
  required: false,
  confirm: false,
  unUse: false,
  disabled: false,
  hidden: false,
  dontResetDependsValue: false,
};

const matches = (field: FieldDescriptor, { parameter, parameterValue }: FieldSelector) =>
  Boolean(field[parameter]) && field[parameter] === parameterValue;

function getStartValue(
  field: FieldDescriptor,
  around: Surroundings,
  news: unknown,
  present: unknown,
): unknown {
  const entry = around.defaultValues?.find((entry) => matches(field, entry) && entry.value !== undefined);
  const option = field.multiOptions?.find((option) => "selected" in option);
  return (
    around.getSpecialDefaultValue(field) ??
    (entry?.important ? entry.value : undefined) ??
    news ??
    present ??
    entry?.value ??
    (option && fillRecord({ selected: false }, option).selected ? option.value : emptyValueOf(field))
  );
}

const needsConfirmation = ({ name, confirm }: FieldDescriptor, around: Surroundings) =>
  confirm && !(name === "password" && around.disablePasswordConfirmation);

/** The shared list that a field needs. A telephone number's country may be fixed, or come from an earlier act. */
const needsOf = ({ type, resourceType, telMask, depends }: FieldDescriptor) =>
  resourceType || (type === FieldType.TEL && (telMask || depends?.length) ? ResourceType.COUNTRY : []);

/** An unfinished registration brings along what was answered before this page. */
const isGiven = ({ type, depends }: FieldDescriptor) => type === FieldType.HIDDEN && !depends?.length;

/** What is repeated out of sight is still the login, or the address, that it was. */
function kindOf(field: FieldDescriptor, former?: FieldDescriptor): Partial<FieldDescriptor> {
  const isRepeated = field.type === FieldType.HIDDEN && field.hidden && former && isCredential(former);
  return isRepeated ? { type: former.type, subtype: former.subtype ?? field.subtype } : {};
}

/** A slip in the scheme costs a list, or an entry of it, and not the page. */
export const readList = <Item>(list?: Item[] | null) =>
  isObject(list) ? Object.values<Item>(list).filter(isObject) : undefined;

function readField(sent: FieldDescriptor): FieldDescriptor {
  const lists = { multiOptions: readList(sent.multiOptions), depends: readList(sent.depends) };
  return { ...readRecord(plainField, sent), ...lists } as FieldDescriptor;
}

/** Lays the fields of an act over those of the acts before it. */
export function readFields(scheme: Scheme, earlier: Page, around: Surroundings) {
  const fields = (readList(scheme.parameters) ?? []).map(readField);
  const formFields: string[] = [];
  const parameters = { ...earlier.parameters };
  const values = { ...earlier.values };
  const held = { ...earlier.held };
  const add = (key: string, field: FieldDescriptor, more?: Partial<FieldDescriptor>) => {
    const own = readValue(field, field.value);
    // What the server repeats, or only gives back, undoes nothing.
    const isKnown = (held[key] ?? [emptyValueOf(field)]).some((value) => isSame(value, own));
    const news = isKnown ? undefined : own;
    // A captcha is drawn unsolved, and its last answer is spent. So is a code where another act asks for one, unless
    // "back" leads from where it was only repeated to its own act.
    const former = earlier.parameters[key];
    const formerAct = former?.codeAct;
    const codeAct = isSentCode(field) && !isLocked(field) ? around.act : formerAct;
    const isOther = codeAct !== formerAct && !(around.isWayBack && formerAct === undefined);
    const isSpent = field.type === FieldType.CAPTCHA || isOther;
    const present = isSpent ? undefined : values[key];
    const value = getStartValue(field, around, news, present);
    formFields.push(key);
    const isAnswer = former?.isAnswer || !isGiven(field);
    parameters[key] = { ...field, ...kindOf(field, former), ...more, containText: null, codeAct, isAnswer };
    values[key] = readValue(field, value) ?? value;
    if (news !== undefined || !held[key]) held[key] = [news ?? values[key]];
  };

  for (const field of fields) {
    const { name } = field;
    add(name, field, around.forceParameters?.find((entry) => matches(field, entry))?.parameters);
    if (needsConfirmation(field, around)) add(`${name}_confirm`, field, { confirmField: name });
  }
  const needResources = [...new Set(fields.flatMap(needsOf))];
  return { formFields, parameters: keepCopies(earlier, parameters), values, held, needResources };
}

/** A scheme without buttons gets one that sends it. */
export function readButtons({ buttons: sent, attributes }: Scheme, sendText: string) {
  const send: ButtonDescriptor = {
    name: FormButtonKeyType.DEFAULT_SEND_BUTTON,
    type: ButtonType.SEND_FORM,
    value: attributes?.confirm || sendText,
    resendWaitTime: 0,
  };
  const buttons = readList(sent);
  const list = buttons?.length ? buttons : [send];
  return {
    formButtons: list.map(({ name }) => name),
    buttons: Object.fromEntries(
      list.map((button) => [button.name, { ...button, ...fillRecord({ disabled: false }, button) }]),
    ),
  };
}

/** Where the act is sent and where "back" leads. One that names no address keeps those of the act before. */
export function readAddresses({ attributes: scheme, links }: SchemeRecord) {
  const linkTo = (link: "self" | "prev") => links?.[link]?.[0]?.href?.split("?")[0] || null;
  const action = scheme?.attributes?.action;
  if (action) return { formAction: action, formUrl: null, formPrevUrl: null };
  return linkTo("self") ? { formAction: null, formUrl: linkTo("self"), formPrevUrl: linkTo("prev") } : {};
}

/** What the scheme says of the form as a whole; what it leaves out is undefined. */
export function readFormAttributes({ attributes, name, state, currentAct, totalActs }: Scheme) {
  return {
    formMethod: attributes?.method,
    formTitle: attributes?.title,
    formDescription: attributes?.description,
    formConfirm: attributes?.confirm,
    formUnConfirm: attributes?.unConfirm,
    formToken: attributes?.token,
    formFieldFocus: attributes?.fieldFocus,
    formState: state,
    formAttributes: { name, state, currentAct, totalActs },
  };
}
