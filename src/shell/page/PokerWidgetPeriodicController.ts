/*
 * Sends a notice at once on init and then at an interval, by a chain of timeouts that ends on
 * dispose.
 */
import type { Timer } from "#framework/timing";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";

/** The one clock of the page: countdowns and refreshes go by its ticks. */
export class PokerWidgetPeriodicController extends PokerWidgetBaseController {
  private timer: Timer | undefined;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_PERIODIC_CONTROLLER);
    this.addScopeHandler(NotificationType.POKER_WIDGET_INIT, () => this.startPeriodic());
  }

  startPeriodic(): void {
    // Without this, a second init would leave two chains running.
    this.stopPeriodic();
    this.tick();
  }

  stopPeriodic(): void {
    clearTimeout(this.timer);
  }

  private tick = (): void => {
    const seconds = this.getScopeParam(ParamType.periodicInterval) ?? 0.5;
    // Set before the notice goes out, so that a handler that stops the clock clears this timer
    // too. The interval is read anew at each tick: 0.5 seconds make 500 ms.
    this.timer = setTimeout(this.tick, seconds * 1000);
    this.sendScopeNotification(NotificationType.POKER_WIDGET_ON_PERIODIC);
  };

  override dispose(): void {
    this.stopPeriodic();
    super.dispose();
  }
}
