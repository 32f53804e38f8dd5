import { errorsOf, type ServerError } from "#framework/errors";
import { findField, type Refusal } from "#framework/requests/readFieldErrors";
import {
  type FormField,
  findFieldError,
  isSent,
  type SendingOptions,
  valueToSend,
} from "#kit/logic/formRules";
import * as AttrSubTypeType from "#registry/codes/AttrSubTypeType";
import * as FieldAttrType from "#registry/codes/FieldAttrType";
import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor, FormContent } from "#registry/codes/formContract";
import type { ErrorMessage } from "#registry/notices";
import { isSentCode } from "./controls";
import { readPart } from "./dependencies";
import type { WidgetFormScreenModel } from "./models";
import { type ButtonParameter, ParameterOriginType, ParameterPlaceType, SendingType } from "./vocabulary";

interface Act extends FormContent {
  formFields: string[];
}

/** A field as the rules of all forms read it. */
export const toFormField = ({ parameters, values }: FormContent, name: string): FormField => ({
  ...parameters[name],
  name,
  value: values[name],
  recorded: parameters[name]?.value,
});

/** Whether the player could see an error beside the field. */
export const canShowError = ({ hidden, type }: FieldDescriptor) =>
  !hidden && type !== FieldType.HIDDEN && type !== FieldType.DOCUMENT;

/** The error texts of the act's fields, in their order. What the player can't see isn't asked of them. */
export function findErrors(
  act: Act,
  getText: (key: string, label: string) => string,
): Record<string, string> {
  const fields = Object.fromEntries(act.formFields.map((name) => [name, toFormField(act, name)]));
  const errors: Record<string, string> = {};
  for (const key of act.formFields) {
    const field = act.parameters[key] ?? { name: key };
    const error = canShowError(field) && findFieldError(fields[key]!, fields);
    if (error) errors[key] = getText(error, field.label || field.name);
  }
  return errors;
}

export function getFormData(act: Act, options: SendingOptions): Record<string, unknown> {
  // A browser hands over the file itself, the native client only its content. Of a file that was taken back both stay.
  const getFile = (name: string) =>
    act.values[name] ? (act.values[`${name}Data`] ?? act.values[`${name}Image`]) : null;
  return Object.fromEntries(
    act.formFields
      .map((name) => toFormField(act, name))
      .filter((field) => isSent(field, options))
      // On its way, null would become a text that the operator stores.
      .map((field) => [field.name, valueToSend(field, { ...options, getFile }) ?? ""]),
  );
}

/** Whether the player is yet to come to an act that asks for an activation code. */
export function awaitsCode({
  formFields,
  formAttributes,
  parameters,
}: WidgetFormScreenModel["fields"]): boolean {
  const isToCome = ({ name, codeAct }: FieldDescriptor) =>
    !formFields.includes(name) && !(Number(codeAct) < Number(formAttributes.currentAct));
  return Object.values(parameters).filter(isSentCode).some(isToCome);
}

/** Only the operator knows by which of them a code goes. An address beside the code, or in a later act, comes too late. */
export const isAddressee = ({ type, subtype }: FieldDescriptor, isCodeToCome: boolean): boolean =>
  subtype === AttrSubTypeType.USER_LOGIN ||
  (isCodeToCome && (type === FieldType.EMAIL || type === FieldType.TEL));

interface ParameterSources extends FormContent {
  clientId: unknown;
  formToken: string | null;
}

function getButtonSendParametersItemData(
  { place, origin = FieldAttrType.VALUE }: ButtonParameter,
  sources: ParameterSources,
): unknown {
  if (place === ParameterPlaceType.CLIENT_ATTRIBUTES)
    return origin === ParameterOriginType.CLIENT_ID ? sources.clientId : null;
  if (place === ParameterPlaceType.FORM_ATTRIBUTES)
    return origin === ParameterOriginType.TOKEN ? sources.formToken : null;
  return readPart(sources, place, origin);
}

/** The body and the query of a button's own request, and the field that each parameter's error belongs to. */
export function getButtonSendParametersData(
  parameters: ButtonParameter[],
  method: string | null,
  sources: ParameterSources,
) {
  const sendData: Record<string, unknown> = {};
  const urlData: Record<string, unknown> = {};
  for (const parameter of parameters) {
    const data = (parameter.sendingType ?? method) === SendingType.GET ? urlData : sendData;
    data[parameter.name] = getButtonSendParametersItemData(parameter, sources);
  }
  return {
    sendData,
    urlData,
    mapNameToPlace: Object.fromEntries(parameters.map(({ name, place }) => [name, place])),
  };
}

/** Sorts a refusal's errors by the fields that they point at. What no field of the act can show is a message. */
export function sortErrors(
  reply: Refusal,
  { formFields, parameters }: Pick<Act, "formFields" | "parameters"> = { formFields: [], parameters: {} },
  mapNameToPlace: Record<string, string> = {},
) {
  const byField: Record<string, ServerError & { detail: string }> = {};
  const messages: ErrorMessage[] = [];
  for (const error of errorsOf(reply)) {
    const { title, detail, message } = error;
    const text = detail || title || message;
    if (!text) continue;
    const parameter = findField(error, Object.keys(mapNameToPlace));
    const name = parameter ? mapNameToPlace[parameter] : findField(error, Object.keys(parameters));
    if (name) byField[name] = { ...error, detail: text };
    const isShown = name && formFields.includes(name) && canShowError(parameters[name] ?? { name });
    if (!isShown) messages.push(!name && title && detail ? { title, text: detail } : { text });
  }
  return { byField, messages };
}
