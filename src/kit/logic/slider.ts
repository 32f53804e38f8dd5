import { ceil10 } from "#services/formats/decimalRounding";

/** A value's place on the track, as a fraction of it. */
export interface TrackPoint {
  value: number;
  position: number;
}

export interface SliderScale {
  min: number;
  max: number;
  step: number;
  /** Stretches parts of the range; empty for an even track. Both members rise from point to point. */
  valuePositionTransformArray?: TrackPoint[];
  /** With nothing to choose (`min` equals `max`) the handle stands at the end of the track. */
  useMaxPosIfValueEqualMin?: boolean;
}

export type SliderValue = number | number[];

/** Decimals that calculating with steps like 0.1 leaves behind are no part of a value. */
const STEP_DIGITS = 12;

/** The control's last position; it knows whole positions from 0 only. */
export function countSteps({ min, max, step }: SliderScale): number {
  return ceil10((max - min) / step, 0);
}

/** A track has room for a handle even when there is nothing to choose. */
export function lastPosition(scale: SliderScale): number {
  return isWithoutChoice(scale) ? 1 : countSteps(scale);
}

export function isWithoutChoice(scale: SliderScale): boolean {
  return Boolean(scale.useMaxPosIfValueEqualMin) && countSteps(scale) === 0;
}

export function toPositions(scale: SliderScale, value: SliderValue): SliderValue {
  if (!Array.isArray(value)) return toPosition(scale, value);
  if (isWithoutChoice(scale) && value.length === 2) return [0, 1];
  return value.map((single) => toPosition(scale, single));
}

export function toValues(scale: SliderScale, position: SliderValue): SliderValue {
  return Array.isArray(position)
    ? position.map((single) => toValue(scale, single))
    : toValue(scale, position);
}

/** A value outside the range, or a missing one, stands at the track's nearer end. */
function toPosition(scale: SliderScale, value: number): number {
  const last = lastPosition(scale);
  return value === scale.max ? last : clamp(locate(scale, value) || 0, 0, last);
}

function locate(scale: SliderScale, value: number): number {
  const { min, step } = scale;
  if (!scale.valuePositionTransformArray?.length) return Math.round((value - min) / step);

  const [from, to] = findSegment(scale, (point) => point.value >= value);
  const share = (value - from.value) / (to.value - from.value);
  return Math.round(countSteps(scale) * (from.position + share * (to.position - from.position)));
}

function toValue(scale: SliderScale, position: number): number {
  const { min, max, step } = scale;
  const last = countSteps(scale);
  if (position === 0) return min;
  if (position >= last) return max;
  if (!scale.valuePositionTransformArray?.length) return withoutNoise(min + position * step);

  const [from, to] = findSegment(scale, (point) => last * point.position >= position);
  const share = (position / last - from.position) / (to.position - from.position);
  const value = from.value + share * (to.value - from.value);
  return withoutNoise(Math.round(value / step) * step);
}

function findSegment(scale: SliderScale, isEnd: (point: TrackPoint) => boolean): [TrackPoint, TrackPoint] {
  const points = [{ value: scale.min, position: 0 }, ...scale.valuePositionTransformArray!];
  if (points[points.length - 1]!.value < scale.max) points.push({ value: scale.max, position: 1 });
  const end = points.findIndex((point, index) => index > 0 && isEnd(point));
  const index = end < 0 ? points.length - 1 : end;
  return [points[index - 1]!, points[index]!];
}

function withoutNoise(value: number): number {
  return Number(value.toPrecision(STEP_DIGITS));
}

/**
 * The value that handles show when their owner gives a new one: of a pair whose ends have crossed, the old ends
 * stay. A neighbour of 0 sets no bound.
 */
export function uncrossValues(value: SliderValue, shown: SliderValue | null): SliderValue {
  if (!Array.isArray(value) || !Array.isArray(shown)) return value;
  const numbers = value.map(Number);
  return numbers.map((number, index) => {
    const isCrossed = number < (numbers[index - 1] || -Infinity) || number > (numbers[index + 1] || Infinity);
    return isCrossed ? shown[index]! : number;
  });
}

/** Moves one handle by drag, tap or key: not past the track's ends, nor nearer to its neighbours than allowed. */
export function moveHandle(
  positions: SliderValue,
  handle: number,
  target: number,
  { last, minDistance }: { last: number; minDistance: number },
): SliderValue {
  if (!Array.isArray(positions)) return clamp(target, 0, last);
  const from = handle > 0 ? positions[handle - 1]! + minDistance : 0;
  const to = handle < positions.length - 1 ? positions[handle + 1]! - minDistance : last;
  return positions.map((position, index) => (index === handle ? clamp(target, from, to) : position));
}

/** The handle that a tap on the track moves; of handles that stand together, the one on the tap's side. */
export function nearestHandle(positions: SliderValue, target: number): number {
  if (!Array.isArray(positions)) return 0;
  const distances = positions.map((position) => Math.abs(position - target));
  const nearest = Math.min(...distances);
  const isBehind = target > positions[distances.indexOf(nearest)]!;
  return isBehind ? distances.lastIndexOf(nearest) : distances.indexOf(nearest);
}

/** The handle that a drag moves: of two that touch, a drag towards the other one moves that one. */
export function draggedHandle(
  positions: SliderValue,
  pressed: number,
  target: number,
  minDistance: number,
): number {
  if (!Array.isArray(positions)) return 0;
  const from = positions[pressed]!;
  const neighbour = pressed + Math.sign(target - from);
  const isTouching = Math.abs((positions[neighbour] ?? Infinity) - from) <= minDistance;
  return isTouching ? neighbour : pressed;
}

function clamp(value: number, from: number, to: number): number {
  return Math.max(from, Math.min(value, to));
}

export interface StepMarkOptions {
  /** -1 for one interval per step. */
  customCountStepsForShow: number;
  stepLabelInterval: number;
  stepPointInterval: number;
  invert?: boolean;
}

export interface StepMark {
  position: number;
  value: number;
  /** From the track's beginning, in per cent. */
  offset: number;
  hasLabel: boolean;
  hasPoint: boolean;
  isActive: boolean;
  /** How many handles the mark lies beyond. */
  section: number;
}

/** The marks along the track; those too near to the last one are left out. */
export function stepMarks(scale: SliderScale, positions: SliderValue, options: StepMarkOptions): StepMark[] {
  const { customCountStepsForShow, stepLabelInterval, stepPointInterval, invert } = options;
  const last = lastPosition(scale);
  const count = customCountStepsForShow > -1 ? customCountStepsForShow : last;
  const handles = Array.isArray(positions) ? positions : [positions];

  const marks = Array.from({ length: count + 1 }, (_, index): StepMark => {
    const position = Math.round(((invert ? count - index : index) * last) / (count || 1));
    const value = toValue(scale, position);
    const shows = (interval: number, nearness: number) =>
      index === 0 ||
      index === count ||
      (index % interval === 0 && scale.max - value > nearness * interval * scale.step);
    return {
      position,
      value,
      offset: (100 * index) / (count || 1),
      hasLabel: shows(stepLabelInterval, 0.4),
      hasPoint: shows(stepPointInterval, 0.2),
      isActive: handles.includes(position),
      section: handles.filter((handle) => handle < position).length,
    };
  });
  return marks.filter(({ hasLabel, hasPoint }) => hasLabel || hasPoint);
}
