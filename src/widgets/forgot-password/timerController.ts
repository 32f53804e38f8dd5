/*
 * Ties the shared resend timer to this widget's notifications: it starts once a form has been sent
 * successfully, and ends when the player cancels the request and returns to the first step.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { ResendTimerController } from "#shell/form/ResendTimerController";

export class PokerWidgetForgotPasswordTimerController extends ResendTimerController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_CONTROLLER, {
      model: ModelType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_MODEL,
      startsAt: NotificationType.PW_FP_SEND_FORM_SUCCESS,
      endsAt: [NotificationType.PW_FP_CANCEL_REQUEST],
    });
  }
}
