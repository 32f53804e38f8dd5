/*
 * Starts the inherited countdown when sending the codes is reported as a success, and drops it on
 * the clear notice. The length is read from the scope parameter at that moment, not at
 * construction.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { type Countdown, CountdownController } from "#shell/form/CountdownController";

/** Counts down the seconds until the codes may be sent again. */
export class PokerWidgetChangePhoneTimerController extends CountdownController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_PHONE_TIMER_CONTROLLER);
    this.addScopeHandler(NotificationType.WA_CH_PH_SEND_NEW_PHONE_SUCCESS, () =>
      this.startTimer(this.getScopeParam(ParamType.resendWaitTime)),
    );
    this.addScopeHandler(NotificationType.WA_CH_PH_CLEAR, () => this.clearTimer());
  }

  /**
   * Translates the countdown's general names into this model's own fields, so both change in one
   * update.
   */
  protected store({ startTime, secondsLeft }: Countdown): void {
    const model = this.getScopeModel(ModelType.POKER_WIDGET_CHANGE_PHONE_TIMER_MODEL);
    model.update({ sendCodesTime: startTime, resendWaitTime: secondsLeft });
  }
}
