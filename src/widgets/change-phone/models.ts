import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { Id } from "#services/helper/serverValues";

/** The steps of the flow. */
export const ChangePhoneState = {
  PHONE_CHANGE: "change-phone",
  VALIDATE_CODES: "validate-codes",
} as const;

type Step = (typeof ChangePhoneState)[keyof typeof ChangePhoneState];

type CodeFields = Record<"currentNumber" | "oldPhoneCode" | "newPhoneCode", string>;

/** Only an account that has a number gets a code there, too. */
export const hasCodes = ({ currentNumber, oldPhoneCode, newPhoneCode }: CodeFields) =>
  Boolean(newPhoneCode && (oldPhoneCode || !currentNumber));

export class PokerWidgetChangePhoneModel extends modelWith(ModelType.POKER_WIDGET_CHANGE_PHONE_MODEL, {
  changePhoneRequested: false,
  validateCodesRequested: false,
}) {}

/** What the player types comes back at once, so this model doesn't wait to tell its changes. */
export class PokerWidgetChangePhoneScreenModel extends modelWith(
  ModelType.POKER_WIDGET_CHANGE_PHONE_SCREEN_MODEL,
  {
    screenReady: false,
    isShown: false,
    state: ChangePhoneState.PHONE_CHANGE as Step,
    currentNumber: "",
    /** As the field shows it, with the spaces and brackets of its mask. */
    newNumber: "",
    oldPhoneCode: "",
    newPhoneCode: "",
    countryId: 0 as Id,
    errors: null as Record<string, string> | null,
  },
  { async: false },
) {}

export class PokerWidgetChangePhoneTimerModel extends modelWith(
  ModelType.POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL,
  {
    /** When the codes were sent last, in milliseconds; 0 while nobody has to wait. */
    sendCodesTime: 0,
    /** Seconds until they may be sent again. */
    resendWaitTime: 0,
  },
  { async: false },
) {}
