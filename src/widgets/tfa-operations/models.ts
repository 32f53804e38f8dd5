/*
 * Defines the widget's state in three models: loaded data with its request flags, the screen with
 * the typed code and the current step, and the resend countdown. Each adds its own fields to a
 * shared base. A new screen starts at the list, because `widgetState` begins as NONE.
 */
import { modelWith, withFields } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import { resendTimerModel } from "#shell/form/resendTimerModel";
import { codeEntryFields, tfaDataFields, tfaScreenModel } from "#shell/two-factor/models";

/** The list, and the code that confirms a change of it. */
export const TfaOperationsWidgetState = {
  NONE: "none",
  VERIFY_CODE: "verify-code",
} as const;

/**
 * Derived from the object's values, so it is "none" | "verify-code" and follows a new entry by
 * itself.
 */
export type Step = (typeof TfaOperationsWidgetState)[keyof typeof TfaOperationsWidgetState];

export class PokerWidgetTfaOperationsModel extends modelWith(ModelType.POKER_WIDGET_TFA_OPERATIONS_MODEL, {
  ...tfaDataFields,
  checkCodeRequested: false,
  sendCodeRequested: false,
}) {}

export class PokerWidgetTfaOperationsScreenModel extends withFields(
  tfaScreenModel(ModelType.POKER_WIDGET_TFA_OPERATIONS_SCREEN_MODEL),
  { ...codeEntryFields, widgetState: TfaOperationsWidgetState.NONE as Step },
) {}

export class PokerWidgetTfaOperationsTimerModel extends withFields(
  resendTimerModel(ModelType.POKER_WIDGET_TFA_OPERATIONS_TIMER_MODEL),
  {
    /** The seconds that the operator asked to wait. */
    timeToNextSendCode: 0,
  },
) {}
