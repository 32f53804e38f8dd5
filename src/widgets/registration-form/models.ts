import { modelWith, withFields } from "#framework/modelWith";
import { WidgetRootModel } from "#framework/widget/WidgetRootModel";
import * as ModelType from "#registry/ModelType";

type Text = string | null;

/** What a registration may begin with, as a setting or as a prop. */
export const startValues = {
  login: null as Text,
  password: null as Text,
  reCaptchaSiteKey: null as Text,
  identityProvider: null as Text,
  accessToken: null as Text,
  defaultValues: null as { email?: string } | null,
};

export type StartValues = typeof startValues;

export class WidgetRegistrationRootModel extends withFields(WidgetRootModel, startValues) {}

export class WidgetRegistrationModel extends modelWith(ModelType.WIDGET_REGISTRATION_MODEL, {
  screenReady: false,
  isShown: false,
  ...startValues,
  referralCode: "",
  affiliate: "",
  /** The token under which an unfinished registration goes on. */
  auth: null as Text,
  authRequested: false,
  /** The state of the form's last report. */
  registrationState: null as Text,
  /** The form may be shown. */
  readyForRegistration: false,
  continueRegistration: false,
}) {}

export type Registration = WidgetRegistrationModel["fields"];

export class WidgetRegistrationTimerModel extends modelWith(
  ModelType.WIDGET_REGISTRATION_TIMER_MODEL,
  {
    /** In milliseconds since the epoch; 0 without a living token. */
    receiveTokenTime: 0,
    /** In seconds. */
    tokenLifeTime: 0,
  },
  { async: false },
) {}
