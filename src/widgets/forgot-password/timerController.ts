import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Countdown } from "#shell/form/CountdownController";
import { CountdownController } from "#shell/form/CountdownController";

/** Counts down the seconds until the code may be sent again. */
export class PokerWidgetForgotPasswordTimerController extends CountdownController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_FP_SEND_FORM_SUCCESS, () =>
      this.startTimer(this.getScopeParam(ParamType.resendWaitTime)),
    );
    this.addScopeHandler(NotificationType.PW_FP_CANCEL_REQUEST, () => this.clearTimer());
  }

  protected store({ startTime, secondsLeft }: Countdown): void {
    const model = this.getScopeModel(ModelType.POKER_WIDGET_FORGOT_PASSWORD_TIMER_MODEL);
    model.update({ sendCodeTime: startTime, resendWaitTime: secondsLeft });
  }
}
