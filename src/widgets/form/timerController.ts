/*
 * Starts countdowns when the scope reports a sent code or a button's wait, and writes their
 * progress into the timer model. Each countdown has a key: a fixed one for the activation code,
 * the button's name for the others.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { type Countdown, CountdownController } from "#shell/form/CountdownController";
import { FormButtonKeyType } from "./vocabulary";

/** Counts down the wait of each button, and that before another activation code. */
export class WidgetFormTimerController extends CountdownController<string> {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_FORM_TIMER_CONTROLLER);
    this.addScopeHandler(NotificationType.W_FORM_SEND_CODE_SUCCESS, () =>
      this.startTimer(this.getScopeParam(ParamType.resendWaitTime), FormButtonKeyType.SEND_CODE_TIMER_KEY),
    );
    this.addScopeHandler(NotificationType.W_FORM_START_RESEND_TIMER, (name) => {
      // An unknown button, or one without a wait, gives undefined; then, as with 0, no countdown
      // starts.
      const seconds = this.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL).getButtons()[name]
        ?.resendWaitTime;
      if (seconds) this.startTimer(seconds, name);
    });
  }

  /** The next code goes elsewhere. */
  endCodeWait(): void {
    // Waits that run under a button's name are left alone.
    this.clearTimer(FormButtonKeyType.SEND_CODE_TIMER_KEY);
  }

  protected store({ startTime, seconds, secondsLeft }: Countdown, key: string): void {
    const model = this.getScopeModel(ModelType.WIDGET_FORM_TIMER_MODEL);
    const timer = { sendTime: startTime, resendWaitTime: secondsLeft, resendWaitTimeParam: seconds };
    // The map is copied so that the entries of other countdowns stay. With 12 of 30 seconds left,
    // the entry holds resendWaitTime 12 and resendWaitTimeParam 30; at 0 it becomes null.
    model.setButtonsResendTimers({ ...model.getButtonsResendTimers(), [key]: secondsLeft ? timer : null });
  }
}
