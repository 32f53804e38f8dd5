import type { ComponentChildren } from "preact";
import type { Timer } from "#framework/timing";
import { BaseComponent } from "#framework/view/BaseComponent";
import { plainFormats } from "#services/formats/plainFormats";
import { type TimeValueOptions, timeValue } from "../logic/timer";

interface TimeProps extends TimeValueOptions {
  /** The value stays as it was when the pause began. */
  paused?: boolean;
  /** Seconds between two refreshes; 1 unless given. */
  interval?: number;
  beforeUpdateValue?: (time: number, moment: number) => void;
  formatText?: (value: number) => string;
  inactiveFormatText?: (value: number) => string;
  /** Tell at the beginning whether there is anything to count. */
  onTimerStart?: () => void;
  onTimerCancel?: () => void;
  onTimerEnd?: () => void;
}

/** A text that counts down to a moment, or up from one. */
export class TimeComponent extends BaseComponent<TimeProps> {
  private timer: Timer | undefined;
  private pausedAt = Date.now();
  private isActive = false;
  private wasActive = false;

  override onComponentMounted(): void {
    const { onTimerStart, onTimerCancel } = this.props;
    (this.isActive ? onTimerStart : onTimerCancel)?.();
    this.planTick();
  }

  /** Another time that is given during a pause counts from then. */
  override componentWillReceiveProps({ time, paused }: TimeProps): void {
    if (time !== this.props.time || paused !== this.props.paused) this.pausedAt = Date.now();
  }

  override componentDidUpdate(): void {
    if (this.wasActive && !this.isActive) this.props.onTimerEnd?.();
    this.planTick();
  }

  override onComponentUnmounting(): void {
    clearTimeout(this.timer);
  }

  /** The next tick comes as soon as whole periods are left, so that no second is skipped. */
  private planTick(): void {
    const { time, paused, interval } = this.props;
    this.wasActive = this.isActive;
    clearTimeout(this.timer);
    if (!this.isActive || paused) return;
    const period = (interval || 1) * 1000;
    const rest = (period + ((time - Date.now()) % period)) % period;
    this.timer = setTimeout(() => this.forceUpdate(), rest + 1 || period);
  }

  private format(value: number): string {
    const { formatText, inactiveFormatText } = this.props;
    const format = (!this.isActive && inactiveFormatText) || formatText;
    return format ? format(value) : plainFormats.dataFormatter.formatTime(value);
  }

  override render(): ComponentChildren {
    const { time, paused, beforeUpdateValue } = this.props;
    const moment = paused ? this.pausedAt : Date.now();
    beforeUpdateValue?.(time, moment);
    const { value, active } = timeValue(this.props, moment);
    this.isActive = active;
    return this.format(value);
  }
}
