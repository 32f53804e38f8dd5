import type { FieldAccess } from "#framework/modelWith";
import { modelWith } from "#framework/modelWith";
import type { ScreenModel } from "#framework/widget/PokerWidgetBaseController";
import type { DrawnField } from "#kit/logic/formFields";
import type { SaveNames } from "./SaveController";

export type FormValues = Record<string, string>;

/** `changed`: the player has edited the field since it was filled. */
export type FormParameters = Record<string, Partial<DrawnField> & { changed?: boolean }>;

const emptyForm = {
  Fields: [] as string[],
  Values: {} as FormValues,
  Parameters: {} as FormParameters,
  Errors: {} as Record<string, string>,
  Requested: false,
};

export type Form = typeof emptyForm;

/** What a widget that is one form calls its parts; its controllers and its view share it. */
export interface FormNames extends SaveNames {
  /** The fields of the model begin with it: "changePasswordForm" has `changePasswordFormValues`. */
  prefix: string;
  dataController: string;
  told: string[];
  notices: SaveNames["notices"] & { change: string; save: string };
  /** Text keys. */
  texts: { title: string; save: string; cancel: string; requestFailed: string; unconfirmed?: string };
}

type Prefixed<Prefix extends string> = { [Part in keyof Form as `${Prefix}${Part}`]: Form[Part] };

export function toModelFields<Prefix extends string>(prefix: Prefix, form: Partial<Form>) {
  return Object.fromEntries(
    Object.entries(form).map(([part, value]) => [prefix + part, value]),
  ) as Prefixed<Prefix>;
}

export function readForm(prefix: string, fields: Record<string, unknown>): Form {
  return Object.fromEntries(Object.keys(emptyForm).map((part) => [part, fields[prefix + part]])) as Form;
}

export function formScreenModel<Prefix extends string>(name: string, prefix: Prefix) {
  const fields = {
    isShown: false,
    screenReady: false,
    showError: false,
    ...toModelFields(prefix, emptyForm),
  };
  return modelWith(name, fields, { async: false });
}

/** All that the bases know of such a model. */
export type FormScreenModel = ScreenModel & FieldAccess<Record<string, unknown>>;
