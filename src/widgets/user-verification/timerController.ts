import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Countdown } from "#shell/form/CountdownController";
import { CountdownController } from "#shell/form/CountdownController";

/** Counts down the seconds until the code may be sent again. */
export class PokerWidgetUserVerificationTimerController extends CountdownController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_USER_VERIFICATION_TIMER_CONTROLLER);
    this.addScopeHandler(NotificationType.WA_USER_VER_VERIFY_SUCCESS, () =>
      this.startTimer(this.getScopeParam(ParamType.resendWaitTime)),
    );
    this.addScopeHandler(NotificationType.WA_USER_VER_CANCEL_REQUEST, () => this.clearTimer());
    this.addScopeHandler(NotificationType.WA_USER_VER_CLEAR, () => this.clearTimer());
  }

  protected store({ startTime, secondsLeft }: Countdown): void {
    const model = this.getScopeModel(ModelType.POKER_WIDGET_USER_VERIFICATION_TIMER_MODEL);
    model.update({ sendCodeTime: startTime, resendWaitTime: secondsLeft });
  }
}
