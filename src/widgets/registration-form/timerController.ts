import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import { type Countdown, CountdownController } from "#shell/form/CountdownController";

/** So many seconds before its end a token is renewed. */
const MARGIN = 20;

/** Asks for a new registration token when the one at hand is about to end, or has ended while the device slept. */
export class WidgetRegistrationTimerController extends CountdownController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.WIDGET_REGISTRATION_TIMER_CONTROLLER);
    this.addScopeHandler(NotificationType.WA_REGISTRATION_GET_AUTH_SUCCESS, ({ data }) =>
      this.startTimer(data.attributes?.lifeTime ?? this.model.getTokenLifeTime()),
    );
    this.addScopeHandler(NotificationType.WA_REGISTRATION_CLOSE, () => this.clearTimer());
  }

  /** The token was that of a registration that is over. */
  resetData(): void {
    this.clearTimer();
  }

  private get model() {
    return this.getScopeModel(ModelType.WIDGET_REGISTRATION_TIMER_MODEL);
  }

  protected store({ startTime, seconds, secondsLeft }: Countdown): void {
    this.model.update({ receiveTokenTime: startTime, tokenLifeTime: seconds });
    // With the whole margin, a short-lived token would be due the moment it came.
    const margin = seconds > MARGIN ? MARGIN : seconds / 2;
    if (secondsLeft < margin) this.sendScopeNotification(NotificationType.WA_REGISTRATION_GET_AUTH_REQUEST);
  }
}
