/*
 * Checks the arithmetic behind countdowns: which interval applies at a time left, the steps of a
 * bar, the angles of a round timer and the value of a time text. Intervals are turned into points
 * in time first, and the bar's steps run from each point to the next.
 */
import { expect, test } from "vitest";
import { animationSteps, intervalInForce, intervalPoints, timerArcs, timeValue } from "./timer";

/**
 * An interval without a time is left out, so "off" must not appear in any result.
 */
const intervals = { warning_1: 10000, warning_2: 5000, off: undefined };

// A threshold that equals the time left is in force at once but makes no point of its own: at 5000
// the list starts with warning_2 and goes straight to the end. Paused, the end is the present
// moment, so both points are the same.
test.each([
  [20000, false, ["20000", "10000 warning_1", "5000 warning_2", "0 warning_2"]],
  [8000, false, ["8000 warning_1", "5000 warning_2", "0 warning_2"]],
  [8000, true, ["8000 warning_1", "8000 warning_1"]],
  [5000, false, ["5000 warning_2", "0 warning_2"]],
])("with %i ms left (paused: %s) the intervals are %j", (timeLeft, paused, points) => {
  const shown = intervalPoints(timeLeft, intervals, paused).map(({ time, key }) => `${time} ${key}`.trim());
  expect(shown).toEqual(points);
});

test("of equal thresholds the first makes the step, and the smallest colours", () => {
  const points = intervalPoints(20000, { a: 5000, b: 5000 }, false);
  expect(points.map(({ key }) => key)).toEqual(["", "a", "b"]);
  expect(intervalInForce(7000, intervals)).toBe("warning_1");
  expect(intervalInForce(70000, intervals)).toBe("");
});

// A step bears the key of the point it starts from. From 20000 to the threshold at 10000 no
// interval applies, so the first step has no key; the second starts at 10000 of 30000, a third of
// the bar.
test("a bar runs through one step per interval and stands still when paused", () => {
  const steps = animationSteps(30000, 20000, intervals, false);
  expect(steps.map(({ duration, key }) => [duration, key])).toEqual([
    [10000, ""],
    [5000, "warning_1"],
    [5000, "warning_2"],
  ]);
  expect(steps[1]?.from).toBeCloseTo(1 / 3);
  expect(animationSteps(100, 40, {}, true)).toEqual([{ from: 0.4, to: 0.4, duration: 0, key: "" }]);
  // A full time of 0 would divide by zero, so the fraction is taken as 0.
  expect(animationSteps(0, 0, {}, false)[0]?.from).toBe(0);
});

// Angles run backwards from the start: a quarter left ends at minus a quarter turn, and its
// inverse at minus three quarters. At 0 a sliver remains, except with the empty scale, where a
// time of 0 or less closes the full circle.
test("a round timer", () => {
  const startAngle = 0;
  expect(timerArcs(25, 100, { startAngle }).fillEnd).toBeCloseTo(-Math.PI / 2);
  expect(timerArcs(25, 100, { startAngle, timerInverse: true }).fillEnd).toBeCloseTo(-1.5 * Math.PI);
  expect(timerArcs(0, 100, { startAngle })).toMatchObject({ fillEnd: -2 * Math.PI * 0.000001 });
  expect(timerArcs(-5, 100, { startAngle, useEmptyScale: true })).toEqual({
    fillEnd: 2 * Math.PI,
    emptyStart: 0,
  });
});

// Exactly at the moment the value is 0 and no longer active, so the inactive value takes over. An
// own computation gets the raw time and moment, and its result isn't divided into seconds: 7 and 3
// give 10.
test.each([
  [{ time: 90_000, countDown: true }, 10, { value: 89.99, active: true }],
  [{ time: 1000, countDown: true }, 5000, { value: 0, active: false }],
  [{ time: 1000, countDown: true, inactiveValue: -1 }, 1000, { value: -1, active: false }],
  [{ time: 1000, countDown: false }, 5000, { value: 4, active: true }],
  [{ time: 7, countDown: true, updateTime: (a: number, b: number) => a + b }, 3, { value: 10, active: true }],
])("a time text %j at %i ms shows %j", (options, moment, value) => {
  expect(timeValue(options, moment)).toEqual(value);
});
