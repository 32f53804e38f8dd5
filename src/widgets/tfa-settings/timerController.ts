/*
 * Keeps the waits before another code may be sent, one for e-mail and one for SMS. A successful
 * send starts its own countdown with the operator's timeToNextSend; a reset notice for that
 * delivery clears it alone, while the widget's init and reset clear both.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { type Countdown, CountdownController } from "#shell/form/CountdownController";
import { type Delivery, email, sms } from "./methods/table";

const deliveries = [email.delivery, sms.delivery];

/** Counts down the wait that the operator names with each code, for e-mail and SMS apart. */
export class PokerWidgetTfaSettingsTimerController extends CountdownController<Delivery> {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_TFA_SETTINGS_TIMER_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_TS_INIT, this.clearTimers);
    this.addScopeHandler(NotificationType.PW_TS_RESET, this.clearTimers);
    for (const delivery of deliveries) {
      this.addScopeHandler(delivery.send.success, ({ data }) =>
        this.startTimer(data.timeToNextSend, delivery),
      );
      this.addScopeHandler(delivery.resetTimer, () => this.clearTimer(delivery));
    }
  }

  /**
   * An arrow function in a field, because the constructor passes it on as a bare handler: it keeps
   * its this, and fields are set right after super() returns, before the handlers are added.
   */
  private clearTimers = (): void => {
    for (const delivery of deliveries) this.clearTimer(delivery);
  };

  /**
   * The names of the three fields come from the delivery, so both countdowns share one model
   * without overwriting each other.
   */
  protected store({ startTime, seconds, secondsLeft }: Countdown, { timer }: Delivery): void {
    this.getScopeModel(ModelType.POKER_WIDGET_TFA_SETTINGS_TIMER_MODEL).update({
      [timer.startTime]: startTime,
      [timer.seconds]: seconds,
      [timer.secondsLeft]: secondsLeft,
    });
  }
}
