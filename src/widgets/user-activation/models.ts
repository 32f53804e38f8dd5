/*
 * Holds the widget's state in three models: the account and its request flags, what the screen
 * shows, and the resend timer. The controllers write to them.
 */
import { modelWith } from "#framework/modelWith";
import type { FirstError } from "#framework/requests/readFieldErrors";
import * as ModelType from "#registry/ModelType";
import { resendTimerModel } from "#shell/form/resendTimerModel";

/**
 * The screen goes from SEND_CODE to VALIDATE_CODE to ACTIVATION_COMPLETE; cancelling leads back to
 * the first.
 */
export const UserActivationScreenState = {
  SEND_CODE: "send-code",
  VALIDATE_CODE: "validate-code",
  ACTIVATION_COMPLETE: "activation-complete",
} as const;

/** Any kind but the e-mail's goes by a code. */
export const UserActivationType = { EMAIL: "email", PHONE: "phone" } as const;

export class PokerWidgetUserActivationModel extends modelWith(ModelType.POKER_WIDGET_USER_ACTIVATION_MODEL, {
  /** Whose account it is: the player can't log in yet. */
  nick: "",
  sendCodeRequested: false,
  resendEmailRequested: false,
  validateCodeRequested: false,
}) {}

/**
 * activationType stays null until the lobby options name one. The casts widen the literals, as the
 * inferred types would otherwise accept nothing but the initial values.
 */
export class PokerWidgetUserActivationScreenModel extends modelWith(
  ModelType.POKER_WIDGET_USER_ACTIVATION_SCREEN_MODEL,
  {
    screenReady: false,
    screenError: false,
    isShown: false,
    screenState: UserActivationScreenState.SEND_CODE as string,
    activationType: null as string | null,
    phoneCode: "",
    errors: [] as FirstError[],
    showError: false,
  },
  { async: false },
) {}

export class PokerWidgetUserActivationTimerModel extends resendTimerModel(
  ModelType.POKER_WIDGET_USER_ACTIVATION_TIMER_MODEL,
) {}
