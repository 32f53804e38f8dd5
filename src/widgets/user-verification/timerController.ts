/*
 * Ties the shared resend timer to this widget's model and notices. It starts when a verify request
 * succeeds and ends when the player goes back from the code's step or the form is cleared.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { ResendTimerController } from "#shell/form/ResendTimerController";

export class PokerWidgetUserVerificationTimerController extends ResendTimerController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_VERIFICATION_TIMER_CONTROLLER, {
      model: ModelType.POKER_WIDGET_USER_VERIFICATION_TIMER_MODEL,
      startsAt: NotificationType.WA_USER_VER_VERIFY_SUCCESS,
      endsAt: [NotificationType.WA_USER_VER_CANCEL_REQUEST, NotificationType.WA_USER_VER_CLEAR],
    });
  }
}
