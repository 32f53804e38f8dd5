/*
 * Checks the arithmetic between a slider's values and its whole-numbered positions, then what
 * handles do when values arrive or a user drags, and finally the marks along the track. Four
 * scales cover an uneven last step, decimal steps, a stretched track and a range without choice.
 */
import { expect, test } from "vitest";
import {
  countSteps,
  draggedHandle,
  moveHandle,
  nearestHandle,
  type SliderScale,
  stepMarks,
  toPositions,
  toValues,
  uncrossValues,
} from "./slider";

/**
 * 10 / 3 is rounded up to 4 steps, so the last one, from 9 to 10, is shorter than the rest.
 */
const uneven: SliderScale = { min: 0, max: 10, step: 3 };
const tenths: SliderScale = { min: 0.1, max: 0.7, step: 0.2 };
/**
 * The value 100 sits halfway along 100 steps. So 50 lands at 25, and 550, midway between 100 and
 * 1000, at 75.
 */
const stretched: SliderScale = {
  min: 0,
  max: 1000,
  step: 10,
  valuePositionTransformArray: [{ value: 100, position: 0.5 }],
};
const single: SliderScale = { min: 5, max: 5, step: 1, useMaxPosIfValueEqualMin: true };

// Each row is checked in both directions, so its values must lie exactly on steps.
test.each<[SliderScale, number | number[], number | number[]]>([
  [uneven, [0, 3, 6, 9, 10], [0, 1, 2, 3, 4]],
  [tenths, [0.1, 0.3, 0.5, 0.7], [0, 1, 2, 3]],
  [stretched, [0, 50, 100, 550, 1000], [0, 25, 50, 75, 100]],
  [single, 5, 1],
])("on %j the values %j stand at %j", (scale, values, positions) => {
  expect(toPositions(scale, values)).toEqual(positions);
  expect(toValues(scale, positions)).toEqual(values);
});

test("a value between two steps stands at the nearer one, one outside at the end", () => {
  expect(toPositions(uneven, [-5, 99, Number.NaN])).toEqual([0, 4, 0]);
  expect(toPositions(uneven, 8)).toBe(3);
  expect(toPositions(single, [5, 5])).toEqual([0, 1]);
  // In floating point this quotient comes out slightly above 3, and a plain rounding up would give
  // 4 steps.
  expect(countSteps({ min: 0.2, max: 1.1, step: 0.3 })).toBe(3);
});

test.each([
  [
    [7, 3],
    [2, 5],
    [2, 5],
  ],
  [
    [0, -2],
    [0, 5],
    [0, -2],
  ],
  [
    [3, 4],
    [2, 5],
    [3, 4],
  ],
  [4, [2, 5], 4],
])("the new value %j after %j shows %j", (value, shown, result) => {
  expect(uncrossValues(value, shown)).toEqual(result);
});

test("handles keep their distance and stay on the track", () => {
  const limits = { last: 10, minDistance: 1 };
  expect(moveHandle(3, 0, 12, limits)).toBe(10);
  expect(moveHandle(0, 0, -1, limits)).toBe(0);
  // The neighbour at 5 less the distance of 1 stops the handle at 4.
  expect(moveHandle([2, 5], 0, 8, limits)).toEqual([4, 5]);
  expect(moveHandle([2, 5], 1, 0, limits)).toEqual([2, 3]);
  // The handles are 1 apart, which counts as touching, so dragging the right one left moves the
  // left one. Dragged right, it has no neighbour and keeps the drag.
  expect(draggedHandle([9, 10], 1, 7, 1)).toBe(0);
  expect(draggedHandle([9, 10], 1, 11, 1)).toBe(1);
  expect(draggedHandle([7, 10], 1, 8, 1)).toBe(1);
  expect(nearestHandle([2, 8], 4)).toBe(0);
  // Both handles are equally near, so the side of the tap decides.
  expect(nearestHandle([5, 5], 9)).toBe(1);
  expect(nearestHandle([5, 5], 1)).toBe(0);
});

test("marks near the end of the track are left out", () => {
  const options = { customCountStepsForShow: -1, stepLabelInterval: 1, stepPointInterval: 1 };
  const marks = stepMarks(uneven, [1, 3], options);
  expect(marks.map(({ offset }) => offset)).toEqual([0, 25, 50, 75, 100]);
  // The mark at value 9 is 1 away from the end. A label needs more than 0.4 × 3 = 1.2, a point
  // only more than 0.6, so the mark keeps its point but loses its label.
  expect(marks.map(({ hasLabel }) => hasLabel)).toEqual([true, true, true, false, true]);
  expect(marks.every(({ hasPoint }) => hasPoint)).toBe(true);
  expect(marks.map(({ isActive }) => isActive)).toEqual([false, true, false, true, false]);
  expect(marks.map(({ section }) => section)).toEqual([0, 0, 1, 1, 2]);
  expect(stepMarks(uneven, 0, { ...options, invert: true })[0]?.position).toBe(4);
});

test("fewer marks than steps still span the whole range", () => {
  const scale = { min: 0, max: 100, step: 1 };
  const options = { customCountStepsForShow: 4, stepLabelInterval: 1, stepPointInterval: 1 };
  expect(stepMarks(scale, 0, options).map(({ value }) => value)).toEqual([0, 25, 50, 75, 100]);
});
