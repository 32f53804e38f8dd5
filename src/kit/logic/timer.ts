/** Names of stretches of a countdown, each with the time left (ms) at which it begins. */
export type Intervals = Record<string, number | null | undefined>;

export interface IntervalPoint {
  time: number;
  /** Empty before the first interval. */
  key: string;
}

/** A stretch of the countdown, as fractions of the whole time. */
export interface AnimationStep {
  from: number;
  to: number;
  duration: number;
  key: string;
}

/** The time left now, then at every change of the interval, then at the end. A paused countdown stands still. */
export function intervalPoints(timeLeft: number, intervals: Intervals, paused: boolean): IntervalPoint[] {
  const thresholds = Object.entries(intervals)
    .flatMap(([key, time]) => (time == null ? [] : [{ time, key }]))
    .sort((a, b) => b.time - a.time);
  const keyAt = (moment: number) => thresholds.filter(({ time }) => time >= moment).pop()?.key ?? "";
  const end = paused ? timeLeft : 0;
  const changes = thresholds.filter(
    ({ time }, index) => time > end && time < timeLeft && time !== thresholds[index - 1]?.time,
  );
  return [{ time: timeLeft, key: keyAt(timeLeft) }, ...changes, { time: end, key: keyAt(end) }];
}

/** The interval that colours a countdown with this much time left. */
export function intervalInForce(timeLeft: number, intervals: Intervals): string {
  return intervalPoints(timeLeft, intervals, true)[0]!.key;
}

export function animationSteps(
  fullTime: number,
  timeLeft: number,
  intervals: Intervals,
  paused: boolean,
): AnimationStep[] {
  const points = intervalPoints(timeLeft, intervals, paused);
  return points.slice(1).map((to, index) => {
    const from = points[index]!;
    return {
      from: fraction(from.time, fullTime),
      to: fraction(to.time, fullTime),
      duration: from.time - to.time,
      key: from.key,
    };
  });
}

/** An arc can't be empty: the canvas would take a whole turn for none. */
const NEARLY_NOTHING = 0.000001;

export interface ArcOptions {
  startAngle: number;
  /** Draw the time that has passed. */
  timerInverse?: boolean;
  /** Close the circle exactly when the time is up. */
  useEmptyScale?: boolean;
}

/** The angle at which the fill of a round timer ends and the angle at which its empty part begins. */
export function timerArcs(timeLeft: number, fullTime: number, options: ArcOptions) {
  const { startAngle, timerInverse, useEmptyScale } = options;
  const remaining = fraction(timeLeft, fullTime);
  if (remaining <= 0 && useEmptyScale && !timerInverse) {
    return { fillEnd: startAngle + 2 * Math.PI, emptyStart: startAngle };
  }
  const shown = Math.max(remaining, NEARLY_NOTHING);
  const turn = 2 * Math.PI * (timerInverse ? 1 - shown || 1 : shown);
  return { fillEnd: startAngle - turn, emptyStart: startAngle - turn };
}

function fraction(time: number, fullTime: number): number {
  return fullTime > 0 ? time / fullTime : 0;
}

/** How a text that counts down to, or up from, a moment gets its value. */
export interface TimeValueOptions {
  /** ms of the wall clock, as are all moments here. */
  time: number;
  countDown?: boolean;
  updateValue?: (time: number, moment: number) => number;
  updateTime?: (time: number, moment: number) => number;
  checkActive?: (value: number) => boolean;
  inactiveValue?: number;
}

/** The value at a moment, in seconds unless the owner computes another, and whether it still counts. */
export function timeValue(options: TimeValueOptions, moment: number): { value: number; active: boolean } {
  const { time, countDown = true, checkActive, inactiveValue = 0 } = options;
  const compute = options.updateValue ?? options.updateTime;
  const seconds = (countDown ? time - moment : moment - time) / 1000;
  const value = compute ? compute(time, moment) : seconds;
  const active = checkActive ? checkActive(value) : value > 0;
  return { value: active ? value : inactiveValue, active };
}
