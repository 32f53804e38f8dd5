import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as NotificationType from "#registry/NotificationType";

/** All three are 0 when nobody has to wait. */
export interface Countdown {
  /** In milliseconds since the epoch. */
  startTime: number;
  seconds: number;
  secondsLeft: number;
}

/**
 * Counts down the wait before something may be sent again: one wait, or several by key. It goes by the clock, because
 * a page in the background gets few ticks. A subclass says which notices start and clear a wait, and stores it.
 */
export abstract class CountdownController<Key = void> extends PokerWidgetBaseController {
  private readonly running = new Map<Key, Omit<Countdown, "secondsLeft">>();

  constructor(scopeName: string, name: string) {
    super(scopeName, name);
    this.setWidgetsScopeNoteHandler(NotificationType.POKER_WIDGET_ON_PERIODIC, () => {
      for (const key of this.running.keys()) this.updateTimer(key);
    });
  }

  protected abstract store(countdown: Countdown, key: Key): void;

  /** A running wait starts afresh; without a length there is none. */
  protected startTimer(seconds: number | null | undefined, key: Key): void {
    this.running.set(key, { startTime: Date.now(), seconds: Number(seconds) || 0 });
    this.updateTimer(key);
  }

  protected clearTimer(key: Key): void {
    this.running.delete(key);
    this.store({ startTime: 0, seconds: 0, secondsLeft: 0 }, key);
  }

  private updateTimer(key: Key): void {
    const { startTime, seconds } = this.running.get(key)!;
    if (Date.now() < startTime) {
      // The player has set the clock back.
      this.startTimer(seconds, key);
      return;
    }
    const secondsLeft = Math.max(0, seconds - (Date.now() - startTime) / 1000);
    // Also when none are left: after a sleep, that is the first tick for long.
    this.store({ startTime, seconds, secondsLeft }, key);
    if (!secondsLeft) this.clearTimer(key);
  }
}
