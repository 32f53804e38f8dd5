/*
 * Shows the time left either as a bar moved by a LinearTimerAnimation or as an arc drawn on a
 * canvas. Both start from getTimeLeft, which subtracts the time passed since the owner last gave
 * props. The bar is started after mounting and again after each update, from what is left at that
 * moment, whereas the arc computes its share whenever the canvas asks for a drawing. Both report
 * the end through complete, which lets one call through per countdown.
 */
import type { ComponentChildren, VNode } from "preact";
import { Facade } from "#framework/Facade";
import { BaseContainer } from "#framework/view/BaseContainer";
import { classNames, rootClassNames } from "#framework/view/classNames";
import * as AnimationType from "#registry/AnimationType";
import * as ContainerType from "#registry/ContainerType";
import type { Labelled } from "../base/FieldContext";
import { animationSteps, type Intervals, intervalInForce } from "../logic/timer";
import { drawArcs } from "./drawArcs";
import { LinearTimerAnimation } from "./LinearTimerAnimation";
import "./Timer.css";

export interface TimerSettings extends Labelled {
  /** In milliseconds, as is `timeLeft`, which counts from the moment at which the owner gives it. */
  fullTime?: number;
  timeLeft?: number;
  paused?: boolean;
  /**
   * The key of the interval in force becomes a class of the root for a bar, and picks the colours
   * for an arc.
   */
  intervals?: Intervals;
  onComplete?: () => void;

  barTransform?: boolean;
  useReverseTimerFill?: boolean;
  beforeBarComponent?: ComponentChildren;
  afterBarComponent?: ComponentChildren;
  afterFillComponent?: ComponentChildren;

  /**
   * A part of the canvas width, used only with radialRounded: 0.4 on a canvas 100 wide draws a
   * line of 40 around a radius of 30.
   */
  radialTimerLineWidth?: number;
  radialTimerStartAngle?: number;
  radialTimerFillColor?: string;
  radialTimerEmptyColor?: string;
  /** Colours that replace the two above during an interval. */
  radialTimerIntervalColors?: Record<string, { fill?: string; empty?: string }> | null;
  /**
   * Painted over the fill colour, which shows through its transparent parts; an image without a
   * natural width yet is left out.
   */
  radialTimerFillImage?: HTMLImageElement | null;
  radialTimerEmptyImage?: HTMLImageElement | null;
  /** A ring; otherwise a full circle. */
  radialRounded?: boolean;
  anticlockwise?: boolean;
  timerInverse?: boolean;
  useEmptyScale?: boolean;
}

interface TimerState {
  /**
   * The moment from which timeLeft counts; it has to be renewed together with the props, or time
   * already passed would be subtracted twice.
   */
  givenAt: number;
}

/** What is left of a time, as a bar that shrinks or as an arc. */
export class Timer extends BaseContainer<TimerSettings, TimerState> {
  static override defaultProps = {
    t: ContainerType.TIMER,
    baseClassName: "Timer",
    className: "",
    variant: "default",
    color: "dark",
    fullTime: 0,
    timeLeft: 0,
    paused: false,
    intervals: {},
    barTransform: true,
    radialTimerLineWidth: 1,
    radialTimerStartAngle: 0,
    radialRounded: true,
  };

  private root: HTMLElement | null = null;
  private fill: HTMLElement | null = null;
  private animation: LinearTimerAnimation | undefined;
  /**
   * Guards onComplete, since a bar can be restarted and an arc redrawn several times after the
   * time has run out.
   */
  private isCompleted = false;

  override createInitialState(): TimerState {
    return { givenAt: Date.now() };
  }

  override onComponentMounted(): void {
    super.onComponentMounted();
    // The animation comes with the first timer, unless a skin has brought its own.
    if (!this.getParam<unknown>(AnimationType.LINEAR_TIMER)) {
      Facade.instance.registerParamDefault(AnimationType.LINEAR_TIMER, LinearTimerAnimation);
    }
    // Has to follow the registration above, which supplies the class when no other has been set,
    // and to precede startBar, which does nothing without an animation.
    this.animation = this.createAnimation(AnimationType.LINEAR_TIMER);
    this.startBar();
  }

  /** The same time, given again, is a new countdown. */
  override componentWillReceiveProps({ timeLeft = 0 }: TimerSettings): void {
    // Only a time above zero opens a new countdown. An owner that answers the end by giving 0
    // doesn't get a second call.
    if (timeLeft > 0) this.isCompleted = false;
    this.setState({ givenAt: Date.now() });
  }

  override componentDidUpdate(): void {
    this.startBar();
  }

  override onComponentUnmounting(): void {
    super.onComponentUnmounting();
    this.animation?.destroy();
  }

  private getTimeLeft(): number {
    const { timeLeft = 0, paused } = this.props;
    // With 600 given 200 milliseconds ago, 400 is left; after 700 milliseconds the result is 0,
    // not -100. In a pause the given value stands unchanged.
    return Math.max(paused ? timeLeft : timeLeft - (Date.now() - this.state.givenAt), 0);
  }

  private complete = (): void => {
    if (this.isCompleted) return;
    this.isCompleted = true;
    this.props.onComplete?.();
  };

  // Bar

  private startBar(): void {
    const { fill: element } = this;
    const { fullTime = 0, intervals = {}, paused, barTransform, useReverseTimerFill } = this.props;
    // Only the default variant draws a fill element, so after a change to another variant the
    // running bar animation is dropped here.
    if (!element) {
      this.animation?.destroy();
      return;
    }
    const steps = animationSteps(fullTime, this.getTimeLeft(), intervals, Boolean(paused));
    this.animation?.start({
      ...{ element, paused, barTransform, useReverseTimerFill },
      animations: steps,
      onStartAnimation: (index) => {
        // The class is written straight to the element, because a redraw would run
        // componentDidUpdate and start the bar anew at every step. A step without a key leaves
        // only the usual classes.
        if (this.root) this.root.className = classNames(this.getClassName(), steps[index]?.key);
      },
      onComplete: this.complete,
    });
  }

  private setRoot = (element: HTMLElement | null): void => {
    this.root = element;
  };

  private setFill = (element: HTMLElement | null): void => {
    this.fill = element;
  };

  private renderBar(): VNode {
    const { baseClassName, beforeBarComponent, afterBarComponent, afterFillComponent } = this.props;
    return (
      <div className={`${baseClassName}__bar`}>
        {beforeBarComponent}
        <div className={`${baseClassName}__fill`} ref={this.setFill}>
          {afterFillComponent}
        </div>
        {afterBarComponent}
      </div>
    );
  }

  // Arc

  private drawTimer = (canvas: HTMLCanvasElement): void => {
    const { fullTime = 0, intervals = {}, radialTimerIntervalColors, radialRounded } = this.props;
    const { radialTimerStartAngle = 0, anticlockwise, timerInverse, useEmptyScale } = this.props;
    const timeLeft = this.getTimeLeft();
    // Outside the listed intervals, or without a colour table, this is undefined and the general
    // colours below apply.
    const colors = radialTimerIntervalColors?.[intervalInForce(timeLeft, intervals)];
    drawArcs(canvas, timeLeft, fullTime, {
      ...{ startAngle: radialTimerStartAngle, anticlockwise, timerInverse, useEmptyScale },
      lineWidth: radialRounded ? this.props.radialTimerLineWidth : undefined,
      fill: {
        color: colors?.fill ?? this.props.radialTimerFillColor,
        image: this.props.radialTimerFillImage,
      },
      empty: {
        color: colors?.empty ?? this.props.radialTimerEmptyColor,
        image: this.props.radialTimerEmptyImage,
      },
    });
    // An arc has no tween whose finish could tell the end, so the first drawing that finds nothing
    // left does it.
    if (!timeLeft) this.complete();
  };

  private renderArc(): VNode {
    return this.createContainerByPrototype(ContainerType.CANVAS, {
      className: `${this.props.baseClassName}__canvas`,
      onDraw: this.drawTimer,
    });
  }

  // Drawing

  private getClassName(): string {
    const { fullTime, timeLeft, paused } = this.props;
    // Marks a timer that is paused with its full time still left, that is, one that hasn't begun
    // to run down.
    return rootClassNames(this.props, paused && fullTime === timeLeft && "start_pause");
  }

  override render(): VNode {
    // A paused timer with 25 of 800 left tells 3, rounded down from 3.125; a full time of 0 tells
    // no value, which avoids dividing by zero.
    const { label, variant, fullTime = 0, timeLeft = 0, paused } = this.props;
    // A running time would be out of date as soon as it is told.
    const shownShare = paused && fullTime ? Math.floor((100 * timeLeft) / fullTime) : undefined;
    return (
      <div
        ref={this.setRoot}
        className={this.getClassName()}
        role="progressbar"
        aria-label={label || this.getLocalizedText(paused ? "timer-progress" : "timer-time-left")}
        aria-valuenow={shownShare}
      >
        {variant === "default" && this.renderBar()}
        {variant === "radial" && this.renderArc()}
      </div>
    );
  }
}
