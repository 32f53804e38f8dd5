/*
 * Defines the state that the widget's controllers share: request flags in one model, the screen's
 * step, entries and errors in another, and a resend timer in the third. The screen controller
 * moves the state field through the steps of VerificationState.
 */
import { modelWith } from "#framework/modelWith";
import type { FormError } from "#framework/requests/readFieldErrors";
import * as ModelType from "#registry/ModelType";
import { resendTimerModel } from "#shell/form/resendTimerModel";
import { noEntries } from "./fields";

/**
 * Without use2FA the screen goes from SEND_FORM straight to COMPLETE.
 */
export const VerificationState = {
  SEND_FORM: "send-form",
  VALIDATE_CODE: "validate-code",
  COMPLETE: "verification-complete",
} as const;

export class PokerWidgetUserVerificationModel extends modelWith(
  ModelType.POKER_WIDGET_USER_VERIFICATION_MODEL,
  {
    verifyRequested: false,
    validateCodeRequested: false,
  },
) {}

/**
 * The cast on state matters: without it the type would be the literal "send-form".
 */
export class PokerWidgetUserVerificationScreenModel extends modelWith(
  ModelType.POKER_WIDGET_USER_VERIFICATION_SCREEN_MODEL,
  {
    screenReady: false,
    isShown: false,
    state: VerificationState.SEND_FORM as string,
    verified: false,
    /** The operator has the documents and has not decided yet. */
    verifyRequest: false,
    phoneCode: "",
    ...noEntries,
    enableVerification: false,
    errors: [] as FormError[],
    showError: false,
  },
  { async: false },
) {}

export class PokerWidgetUserVerificationTimerModel extends resendTimerModel(
  ModelType.POKER_WIDGET_USER_VERIFICATION_TIMER_MODEL,
) {}
