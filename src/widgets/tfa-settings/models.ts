import { modelWith, withFields } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { AppSetup } from "#shell/two-factor/calls";
import { tfaDataFields, tfaScreenModel } from "#shell/two-factor/models";
import { methods } from "./methods/table";

export const REQUEST_FAILED = "pw-ts-request-failed";

export interface TypeChange {
  askedType: number;
  /** What the operator answered; 0 when it named none. */
  type: number;
}

export class PokerWidgetTfaSettingsModel extends modelWith(ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL, {
  ...tfaDataFields,
  /** The player's method, as the operator has it. */
  tfaType: null as number | null,
  tfaTypeRequestError: false,
  tfaGoogleInfo: null as AppSetup | null,
  tfaGoogleInfoRequested: false,
  tfaGoogleInfoRequestError: false,
  checkGoogleCodeRequested: false,
  changeGoogleTfaTypeRequested: false,
  emailSendCodeRequested: false,
  checkEmailCodeRequested: false,
  changeEmailTfaTypeRequested: false,
  smsSendCodeRequested: false,
  checkSmsCodeRequested: false,
  changeSmsTfaTypeRequested: false,
}) {}

/** A switch or a save is under way, perhaps one from before Cancel. No other one begins meanwhile. */
export const isChanging = (data: PokerWidgetTfaSettingsModel["fields"]) =>
  data.changeTfaOperationsRequested || methods.some(({ change }) => data[change.flag]);

/** Its `tfaType` is the method that is picked in the list. */
export class PokerWidgetTfaSettingsScreenModel extends withFields(
  tfaScreenModel(ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL),
  {
    page: null as string | null,
    /** The methods that this player can choose from. */
    tfaTypes: [] as number[],
  },
) {}

/** For each delivery: when its last code went out, the wait that came with it, and the seconds left of that. */
export class PokerWidgetTfaSettingsTimerModel extends modelWith(
  ModelType.POKER_WIDGET_TFA_SETTINGS_TIMER_MODEL,
  {
    sendEmailCodeTime: 0,
    timeToNextSendEmailCode: 0,
    resendEmailWaitTime: 0,
    sendSmsCodeTime: 0,
    timeToNextSendSmsCode: 0,
    resendSmsWaitTime: 0,
  },
  { async: false },
) {}
