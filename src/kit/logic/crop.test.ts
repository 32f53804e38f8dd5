/*
 * Checks the geometry of cropping with plain numbers, mostly in an area of 300 by 200. Frames are
 * compared exactly, since their sizes are rounded down, while angles and turned sizes are only
 * compared closely.
 */
import { expect, test } from "vitest";
import {
  drawingSize,
  fitArea,
  largestFrame,
  moveFrame,
  onItsSide,
  outputSize,
  resizeFrame,
  startResize,
  sweptAngle,
  toDegrees,
  turnedSize,
} from "./crop";

const area = { width: 300, height: 200 };
const frame = (x: number, y: number, width: number, height: number) => ({ x, y, width, height });

test("the first frame is the largest of its ratio", () => {
  // At ratio 1 a width of 300 would need a height of 300, so the width shrinks to 200 and 50 stay
  // free on either side.
  expect(largestFrame(area, 1)).toEqual(frame(50, 0, 200, 200));
  expect(largestFrame(area)).toEqual(frame(0, 0, 300, 200));
  expect(largestFrame(area, 0.5)).toEqual(frame(0, 25, 300, 150));
});

test("the area takes the picture's shape", () => {
  // A ratio of 0 means that there is no picture, and gives a square.
  expect(fitArea(area, 0)).toEqual({ width: 200, height: 200 });
  expect(fitArea(area, 0.5)).toEqual({ width: 100, height: 200 });
  expect(fitArea(area, 3)).toEqual({ width: 300, height: 100 });
});

const square = frame(100, 50, 100, 100);

// In the last row the pointer's 250 is cut to 200, so the height is 150. At ratio 0.5 that needs a
// width of 300, which fits only when x moves from 100 to 0.
test.each([
  ["a corner", "south-east", { x: 250, y: 170 }, 0, frame(100, 50, 150, 120)],
  ["a corner over its anchor", "south-east", { x: 40, y: 20 }, 0, frame(40, 20, 60, 30)],
  ["a corner out of the area", "north-west", { x: -20, y: -20 }, 0, frame(0, 0, 200, 150)],
  ["a corner of a square", "north-west", { x: 50, y: 40 }, 1, frame(90, 40, 110, 110)],
  ["an edge", "east", { x: 290, y: 0 }, 0, frame(100, 50, 190, 100)],
  ["the upper edge of a square", "north", { x: 0, y: 10 }, 1, frame(100, 10, 140, 140)],
  ["the lower edge of a square, which shifts it", "south", { x: 0, y: 250 }, 0.5, frame(0, 50, 300, 150)],
] as const)("dragging %s", (_, direction, pointer, ratio, result) => {
  const [anchor] = startResize(direction, square);
  expect(resizeFrame({ anchor, pointer, direction, frame: square, area, ratio })).toEqual(result);
});

test("a press without a move draws no frame", () => {
  const point = { x: 10, y: 10 };
  const drawn = resizeFrame({ anchor: point, pointer: point, direction: null, frame: square, area });
  expect(drawn).toEqual(frame(10, 10, 0, 0));
  expect(outputSize(drawn, 500)).toBeNull();
});

test("a frame stays inside its area", () => {
  const grabbedAt = { x: 10, y: 10 };
  expect(moveFrame(square, { x: 400, y: 0 }, grabbedAt, area)).toEqual(frame(200, 0, 100, 100));
});

test("turning", () => {
  const top = { x: 150, y: 0 };
  expect(sweptAngle(area, top, { x: 300, y: 100 })).toBeCloseTo(Math.PI / 2);
  // This short drag crosses the bottom, where the bearing jumps from -π to π. The raw difference
  // of nearly a whole turn must come back as a small one.
  expect(sweptAngle(area, { x: 149, y: 200 }, { x: 151, y: 200 })).toBeCloseTo(-0.02, 3);
  // `toEqual` tells -0 from 0, so the turn by -2 also needs the final `|| 0` of `toDegrees`.
  expect([0.5, 2, -2, 2.5].map((halfTurns) => toDegrees(halfTurns * Math.PI))).toEqual([90, 0, 0, 90]);
  expect(turnedSize(area, area, 0)).toEqual(area);
  expect(turnedSize(area, area, Math.PI / 2).width).toBeCloseTo(200);
  expect(turnedSize(area, onItsSide(area), Math.PI / 2).width).toBeCloseTo(300);
});

// In the last row the scale of 0.5 leaves half a pixel of height, which is cut to 0 and gives
// null.
test.each([
  [1000, 800, { width: 500, height: 400 }],
  [400, 300, { width: 400, height: 300 }],
  [1000, 1, null],
])("a frame of %i × %i picture pixels", (width, height, size) => {
  expect(outputSize({ width, height }, 500)).toEqual(size);
});

test("a huge photo is drawn smaller", () => {
  expect(drawingSize({ width: 8000, height: 6000 })).toEqual({ width: 4618, height: 3464 });
  expect(drawingSize(area)).toEqual(area);
});
