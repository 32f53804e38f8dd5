/*
 * Defines the values and state that the widget's controllers and view share: one model for
 * requests and mode, one for what the player sees and types, and one for the resend countdown.
 */
import { modelWith } from "#framework/modelWith";
import type { FormError } from "#framework/requests/readFieldErrors";
import * as ModelType from "#registry/ModelType";
import type { Id } from "#services/helper/serverValues";
import { resendTimerModel } from "#shell/form/resendTimerModel";

/**
 * The constant assertion keeps the literal types, which is why the mode field below is widened to
 * number; otherwise it could hold only 0.
 */
export const ForgotPasswordMode = { NONE: 0, NEED_CHANGE_PASSWORD: 1 } as const;

export const PasswordRestoreType = { EMAIL: "email", PHONE: "phone" } as const;

export const ForgotPasswordState = {
  SEND_VALUE: "send-value",
  VALIDATE_CODES: "validate-codes",
  PASSWORD_CHANGE: "change-password",
} as const;

export class PokerWidgetForgotPasswordModel extends modelWith(ModelType.POKER_WIDGET_FORGOT_PASSWORD_MODEL, {
  mode: ForgotPasswordMode.NONE as number,
  nick: "",
  forgotPasswordRequested: false,
  forgotPasswordValidateCodesRequested: false,
}) {}

/**
 * The restore type and step start as null, meaning not yet chosen, and the view draws no fields
 * until a step is set.
 */
export class PokerWidgetForgotPasswordScreenModel extends modelWith(
  ModelType.POKER_WIDGET_FORGOT_PASSWORD_SCREEN_MODEL,
  {
    screenReady: false,
    isShown: false,
    passwordRestoreType: null as string | null,
    state: null as string | null,
    email: "",
    /** As the field shows it, with its mask. */
    phone: "",
    countryId: 0 as Id,
    code: "",
    password: "",
    confirmPassword: "",
    errors: [] as FormError[],
    showError: false,
  },
  { async: false },
) {}

export class PokerWidgetForgotPasswordTimerModel extends resendTimerModel(
  ModelType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_MODEL,
) {}
