/*
 * Ties the shared resend timer to this widget: a successful send-code answer starts the wait, and
 * cancelling or clearing ends it. Resending the e-mail has other notices and doesn't touch the
 * timer.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { ResendTimerController } from "#shell/form/ResendTimerController";

export class PokerWidgetUserActivationTimerController extends ResendTimerController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_ACTIVATION_TIMER_CONTROLLER, {
      model: ModelType.POKER_WIDGET_USER_ACTIVATION_TIMER_MODEL,
      startsAt: NotificationType.WA_USER_ACT_SEND_CODE_SUCCESS,
      endsAt: [NotificationType.WA_USER_ACT_CANCEL_REQUEST, NotificationType.WA_USER_ACT_CLEAR],
    });
  }
}
