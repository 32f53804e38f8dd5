/*
 * Combines a graphic timer and a counting text under one panel and keeps them on the same clock.
 * The moment at which the time was given is stored here and renewed only when the time, the full
 * time or the pause changes. From it the text gets a fixed end time, while the timer gets what is
 * left at the moment of drawing. The variant decides which of the two are drawn, and thereby which
 * one reports the end.
 */
import type { VNode } from "preact";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as BaseContainerType from "#registry/BaseContainerType";
import * as ContainerType from "#registry/ContainerType";
import { intervalInForce } from "../logic/timer";
import type { TimerSettings } from "./Timer";

interface TimerContainerProps extends TimerSettings {
  /** Whole seconds are shown unless it is given. */
  formatTimeText?: (time: { seconds: number }) => string;
  onTouchTap?: (event: MouseEvent) => void;
}

/** A timer, a text that counts down, or both. */
export class TimerContainer extends BaseContainer<TimerContainerProps> {
  static override defaultProps = {
    t: ContainerType.TIMER_CONTAINER,
    baseClassName: "TimerContainer",
    className: "",
    variant: "default",
    color: "dark",
    fullTime: 0,
    timeLeft: 0,
    paused: false,
    intervals: {},
  };

  private countdown: HTMLElement | null = null;
  private givenAt = Date.now();

  /** Drawing again for another reason, such as a new language, doesn't start the countdown anew. */
  override componentWillReceiveProps({ timeLeft, fullTime, paused }: TimerContainerProps): void {
    const { props } = this;
    const isSame = timeLeft === props.timeLeft && fullTime === props.fullTime && paused === props.paused;
    if (!isSame) this.givenAt = Date.now();
  }

  private getEndTime(): number {
    // Stays the same through redraws, so the text isn't handed a changed time: given at 1000 with
    // 500 left, it is 1500 until the owner changes something.
    return this.givenAt + (this.props.timeLeft ?? 0);
  }

  private getTimeLeft(): number {
    const { timeLeft = 0, paused } = this.props;
    // The timer counts anew from each value it receives, so it must get the rest and not the
    // original: 600 given, drawn again after 200 milliseconds, is passed on as 400.
    return paused ? timeLeft : Math.max(this.getEndTime() - Date.now(), 0);
  }

  // Timer

  private renderTimer(): VNode {
    // The container's own identity and look are taken out, since passing them on would override
    // those of the timer.
    const { t: _, baseClassName: __, className: ___, variant, color: ____, ...settings } = this.props;
    // An undefined value would overwrite the one from the theme when the objects are spread, so
    // only values really given may follow it.
    const given = Object.entries(settings).filter(([, value]) => value !== undefined);
    return this.createContainerByPrototype(ContainerType.TIMER, {
      ...this.getComponentTheme("timer"),
      ...Object.fromEntries(given),
      variant: variant === "default" ? "default" : "radial",
      timeLeft: this.getTimeLeft(),
    });
  }

  // Countdown

  private setCountdown = (element: HTMLElement | null): void => {
    this.countdown = element;
  };

  private getCountdownClass(timeLeft: number): string {
    const { baseClassName, intervals = {} } = this.props;
    return classNames(`${baseClassName}__countdown`, intervalInForce(timeLeft, intervals));
  }

  private updateCountdownClass = (endTime: number, moment: number): void => {
    // The text redraws itself without its container, so the interval's class is set here at each
    // of its drawings. During the first one the element doesn't exist yet, and the class comes
    // from renderCountdown.
    if (this.countdown) this.countdown.className = this.getCountdownClass(endTime - moment);
  };

  private formatTimeText = (seconds: number): string => {
    const { formatTimeText } = this.props;
    // The fraction is cut off, not rounded: 9.7 seconds are shown as 9, and the last second as 0.
    return formatTimeText ? formatTimeText({ seconds }) : String(Math.trunc(seconds));
  };

  private renderCountdown(): VNode {
    const { baseClassName, variant, paused, onComplete } = this.props;
    const text = this.createContainerByPrototype(BaseContainerType.TimeComponent, {
      time: this.getEndTime(),
      paused,
      formatText: this.formatTimeText,
      beforeUpdateValue: this.updateCountdownClass,
      // A timer beside the text reports the end itself.
      onTimerEnd: variant === "digital" ? onComplete : undefined,
    });
    return (
      <div
        ref={this.setCountdown}
        className={this.getCountdownClass(this.getTimeLeft())}
        role="timer"
        aria-label={this.props.label}
      >
        <div className={`${baseClassName}__countdown__text`}>{text}</div>
      </div>
    );
  }

  override render(): VNode {
    // The variant "digital" draws only the text, "digital_radial" both parts, and "default" only
    // the timer.
    const { variant, onTouchTap } = this.props;
    const Panel = this.getPrototypeComponent(BaseContainerType.Panel);
    return (
      <Panel className={rootClassNames(this.props)} onTouchTap={onTouchTap}>
        {variant !== "digital" && this.renderTimer()}
        {variant?.startsWith("digital") && this.renderCountdown()}
      </Panel>
    );
  }
}
