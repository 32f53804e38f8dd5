import { modelWith, withFields } from "#framework/modelWith";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor, FormContent, FormProps } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import { follow, type Page } from "./dependencies";
import { isSame } from "./values";
import type { ButtonDescriptor, Scheme } from "./vocabulary";

type Text = string | null;

const props: FormProps & { formToken: Text; formParentType: Text } = {
  baseAction: null,
  reCaptchaSiteKey: null,
  defaultValues: [],
  forceParameters: [],
  login: null,
  auth: null,
  authRequested: false,
  formToken: null,
  disablePasswordConfirmation: false,
  formParentType: null,
  include: "",
  alwaysSendAuth: false,
};

export class WidgetFormRootModel extends withFields(WidgetRootModel, props) {}

export class WidgetFormModel extends modelWith(ModelType.WIDGET_FORM_MODEL, {
  getSchemeRequested: false,
  sendCodeRequested: false,
  /** An act is on its way, or was sent so short a time ago that a second tap of the same finger may follow. */
  formRequested: false,
  /** The names of the buttons whose requests are under way. */
  formSendButtonRequested: [] as string[],
}) {}

interface ResendTimer {
  /** In milliseconds since the epoch. */
  sendTime: number;
  /** The seconds that are left, and those of the whole wait. */
  resendWaitTime: number;
  resendWaitTimeParam: number;
}

export class WidgetFormTimerModel extends modelWith(
  ModelType.WIDGET_FORM_TIMER_MODEL,
  { buttonsResendTimers: {} as Record<string, ResendTimer | null> },
  { async: false },
) {
  getItemButtonsResendTimers(key: string): ResendTimer | null {
    return this.getButtonsResendTimers()[key] ?? null;
  }
}

const screenFields = {
  screenReady: false,
  screenState: null as Text,
  isShown: false,

  formTitle: null as Text,
  formDescription: null as Text,
  formConfirm: null as Text,
  formUnConfirm: null as Text,
  formFieldFocus: null as Text,
  formState: null as Text,
  formAttributes: {} as Pick<Scheme, "name" | "state" | "currentAct" | "totalActs">,

  formToken: null as Text,
  formMethod: null as Text,
  formAction: null as Text,
  formUrl: null as Text,
  formPrevUrl: null as Text,

  /** The names of the current act's fields, in their order. */
  formFields: [] as string[],
  parameters: {} as FormContent["parameters"],
  values: {} as FormContent["values"],
  needResources: [] as string[],
  held: {} as Page["held"],

  /** Until it is read, its boxes can't be ticked; null where nothing has to be read. */
  agreement: null as "unread" | "read" | null,

  formValid: false,
  errors: {} as Record<string, string>,
  /** While the player types, errors are kept up to date but out of sight. */
  showError: false,

  formButtons: [] as string[],
  buttons: {} as Record<string, ButtonDescriptor>,
};

/** The descriptors of the current act by their keys, in their order. */
export const fieldsOf = ({
  formFields,
  parameters,
}: Pick<typeof screenFields, "formFields" | "parameters">) =>
  formFields.map((key) => parameters[key] ?? { name: key });

/** Nothing of it is for the player, who passes it without a tap. */
export const isUnseen = (act: Parameters<typeof fieldsOf>[0]) => fieldsOf(act).every(({ hidden }) => hidden);

/** Which act it is, however often it comes: its number, or else where it is sent. */
export const actOf = ({
  formAttributes,
  formAction,
  formUrl,
}: Pick<typeof screenFields, "formAttributes" | "formAction" | "formUrl">): unknown =>
  formAttributes.currentAct ?? formAction ?? formUrl;

export const isAgreement = (fields: FieldDescriptor[]) =>
  fields.some(({ type }) => type === FieldType.DOCUMENT);

/** What the player types comes back at once, so this model doesn't wait to tell its changes. */
export class WidgetFormScreenModel extends modelWith(ModelType.WIDGET_FORM_SCREEN_MODEL, screenFields, {
  async: false,
}) {
  // Also the plain setters of the two maps let the dependent fields follow.
  override setParameters = (map: FormContent["parameters"]): void => this.setChangedValues(map, "parameters");
  override setValues = (map: FormContent["values"]): void => this.setChangedValues(map, "values");

  getItemParameters(name: string): FieldDescriptor | null {
    return this.getParameters()[name] ?? null;
  }

  setItemParameters(name: string, field: FieldDescriptor): void {
    if (field !== this.getItemParameters(name))
      this.setParameters({ ...this.getParameters(), [name]: field });
  }

  getValue(name: string): unknown {
    return this.getValues()[name] ?? null;
  }

  setValue(name: string, value: unknown): void {
    if (value !== this.getValues()[name]) this.setValues({ ...this.getValues(), [name]: value });
  }

  setChangedValues<Field extends keyof FormContent>(map: FormContent[Field], field: Field): void {
    this.change({ ...this.fields, [field]: map });
  }

  /** Stores the page together with all that follows from its changes. */
  change(page: Page): void {
    this.store(follow(this.fields, page));
  }

  /** Stores the page as it is: what is only written otherwise is no news to other fields. */
  store({ parameters, values, held }: Page): void {
    const isKnown = (name: string) => held[name]?.some((value) => isSame(value, values[name]));
    const entries = Object.keys(values).filter((name) => !isKnown(name));
    const added = entries.map((name) => [name, [...(held[name] ?? []), values[name]]]);
    this.update({ parameters, values, held: { ...held, ...Object.fromEntries(added) } });
  }

  /** Empties the form. Its addresses and its method stay, because the next act may name none. */
  clear(): void {
    const { formAction, formUrl, formPrevUrl, formMethod, formState, screenState, formValid, isShown } =
      this.fields;
    this.reset({ formAction, formUrl, formPrevUrl, formMethod, formState, screenState, formValid, isShown });
  }
}
