/*
 * Starts the resend countdown when a sent code's answer names the wait, and clears it when the
 * widget starts or resets, so no old wait carries over. The base class does the counting and hands
 * its values to `store`, which puts them in this widget's timer model.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { type Countdown, CountdownController } from "#shell/form/CountdownController";

/** Counts down the wait that the operator names with each code. */
export class PokerWidgetTfaOperationsTimerController extends CountdownController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_TFA_OPERATIONS_TIMER_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_TA_SEND_CODE_SUCCESS, ({ data }) =>
      this.startTimer(data.timeToNextSend),
    );
    this.addScopeHandler(NotificationType.PW_TA_INIT, () => this.clearTimer());
    this.addScopeHandler(NotificationType.PW_TA_RESET, () => this.clearTimer());
  }

  /**
   * `seconds` is the whole wait and `secondsLeft` what remains of it. One update writes them
   * together with the start time.
   */
  protected store({ startTime, seconds, secondsLeft }: Countdown): void {
    const model = this.getScopeModel(ModelType.POKER_WIDGET_TFA_OPERATIONS_TIMER_MODEL);
    model.update({ sendCodeTime: startTime, timeToNextSendCode: seconds, resendWaitTime: secondsLeft });
  }
}
