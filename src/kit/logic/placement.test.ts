/*
 * Pins down the geometry of placeBox and arrowSides with numbers that can be worked out by hand.
 * The table feeds placeBox surroundings built by around, where a row replaces only the window,
 * parent, box or target it is about. Two further tests cover the arrow: the first reads the arrow
 * that placeBox returns in the parent's frame, the second the CSS sides that arrowSides gives
 * relative to the tooltip.
 */
import { expect, test } from "vitest";
import { arrowSides, type PlacementOptions, placeBox, type Surroundings } from "./placement";

/**
 * Serves in two roles. As a parent, its zero height makes findRoom fall back to the whole window,
 * and its zero origin leaves the result in window coordinates. As a window, it stands for one that
 * was not measured: the box then takes the target's width as its limit and both coordinates are
 * clamped to 0.
 */
const corner = { left: 0, top: 0, width: 0, height: 0 };
const phone = { ...corner, width: 400, height: 600 };
/** Where a website shows the widgets. */
const element = { left: 10, top: 50, width: 380, height: 400 };

/** A button of 100 × 40 at the given point, and a box of 200 × 100. */
function around(left: number, top: number, more: Partial<Surroundings> = {}): Surroundings {
  // The overrides are spread last so that they win. With the target replaced by "screen", the left
  // and top arguments have no effect.
  return {
    window: phone,
    target: { left, top, width: 100, height: 40 },
    box: { width: 200, height: 100 },
    parent: corner,
    ...more,
  };
}

// Each row holds a name, the surroundings, the options and the expected part of the result. For
// "moves above when only that has room" the target spans 500 to 540 in a window of 600, so 60
// remain below and 500 above; the box of 100 goes to 500 - 100 = 400. In the row with the scrolled
// parent the visible room is 0 to 600, the box is pulled up to 500, and subtracting the parent's
// top of -900 gives 1400.
test.each<[string, Surroundings, PlacementOptions, object]>([
  ["below and centred", around(150, 100), {}, { left: 100, top: 140 }],
  ["above", around(150, 200), { place: "top", offsetY: 5 }, { left: 100, top: 95 }],
  ["to the right", around(50, 100), { place: "right", offsetX: 5 }, { left: 155, top: 70 }],
  ["to the left", around(250, 100), { place: "left", anchorOther: 0.1 }, { left: 70, top: 70 }],
  ["over the target's centre", around(150, 100), { place: "center" }, { left: 100, top: 70 }],
  ["left edges aligned", around(20, 100), { anchor: 0, targetAnchor: 0 }, { left: 20, top: 140 }],
  [
    "in its parent's frame",
    around(150, 100, { parent: { ...corner, left: 10, top: 20 } }),
    {},
    { left: 90, top: 120 },
  ],
  ["moves above when only that has room", around(150, 500), { switchPlace: true }, { top: 400 }],
  [
    "stays below when neither side has room",
    around(150, 90, { window: { ...phone, height: 180 } }),
    { switchPlace: true },
    { top: 80 },
  ],
  [
    "is shortened where it can stay longer",
    around(150, 90, { window: { ...phone, height: 180 } }),
    { switchPlace: true, allowFitInWindow: false },
    { top: 0, height: 90 },
  ],
  [
    "is shortened in the part of the page that a keyboard leaves",
    around(150, 240, { window: { ...phone, top: 150, height: 200 } }),
    { switchPlace: true, allowFitInWindow: false },
    { top: 150, height: 90 },
  ],
  ["moves up to fit, over its target", around(150, 540), {}, { top: 500, height: null }],
  ["is shortened instead", around(150, 500), { allowFitInWindow: false }, { top: 540, height: 60 }],
  [
    "is shortened above its target",
    around(150, 60),
    { place: "top", allowFitInWindow: false },
    { top: 0, height: 60 },
  ],
  ["ends at the right edge", around(300, 100), {}, { left: 200 }],
  ["lines up at the left", around(10, 100), { linesUp: true }, { left: 10 }],
  ["lines up at the right", around(290, 100), { linesUp: true }, { left: 190 }],
  [
    "has no room to line up",
    around(10, 100, { box: { width: 395, height: 10 } }),
    { linesUp: true },
    { left: 0 },
  ],
  [
    "wider than the window",
    around(150, 100, { box: { width: 500, height: 10 } }),
    { place: "bottom" },
    { left: 0 },
  ],
  ["takes its target's width", around(150, 100), { useTargetWidth: true }, { left: 150, width: 100 }],
  [
    "offsets after fitting may leave the window",
    around(0, 0),
    { place: "top", offsetYAfterCalculation: -10 },
    { top: -10 },
  ],
  [
    "higher than the window fills it",
    around(150, 100, { box: { width: 200, height: 900 } }),
    {},
    { top: 0, height: 600 },
  ],
  ["ends with the element around it", around(150, 400, { parent: element }), {}, { left: 90, top: 300 }],
  ["moves above within it", around(150, 400, { parent: element }), { switchPlace: true }, { top: 250 }],
  [
    "in the part of it that can be seen",
    around(0, 0, { target: "screen", parent: { ...element, top: -900, height: 2000 } }),
    { place: "bottom" },
    { left: 90, top: 1400 },
  ],
  ["on the screen", around(0, 0, { target: "screen" }), { place: "center" }, { left: 100, top: 250 }],
  [
    "below the screen it is neither switched nor shortened",
    around(0, 0, { target: "screen" }),
    { switchPlace: true, allowFitInWindow: false },
    { top: 600, height: null },
  ],
  ["without a known window", around(150, 100, { window: corner }), {}, { left: 0, top: 0 }],
])("a box %s", (_, surroundings, options, placement) => {
  // Only the properties that a row names are compared, so a row with just a top says nothing about
  // left. A height of null has to be named to prove that the box was not shortened.
  expect(placeBox(surroundings, options)).toMatchObject(placement);
});

test("the arrow points from the box to the middle of the target", () => {
  const arrow = { width: 10, height: 6 };
  // The box is pushed back to left 200 by the window's edge, yet the arrow follows the target: its
  // middle is 350, less half the arrow gives 345. The box begins at 140, and the arrow's height of
  // 6 puts it at 134.
  expect(placeBox(around(300, 100, { arrow })).arrow).toEqual({ left: 345, top: 134, direction: "up" });
  // Above the target the box covers 200 to 300, so the arrow starts at its lower edge.
  expect(placeBox(around(300, 300, { arrow }), { place: "top" }).arrow).toEqual({
    left: 345,
    top: 300,
    direction: "down",
  });
});

test("a tooltip's arrow sits on the side of the target", () => {
  const target = { left: 100, top: 100, width: 40, height: 20 };
  const box = { left: 80, top: 60, width: 100, height: 30 };
  const arrow = { width: 10, height: 10 };
  // Comparing the whole object also fixes the sides that must be empty. The left side is 100 - 80
  // plus half of 40 - 10, which makes 35.
  expect(arrowSides("top", target, box, arrow)).toEqual({
    top: "",
    bottom: "0.1em",
    left: "35px",
    right: "",
  });
  expect(arrowSides("right", target, box, arrow)).toEqual({
    top: "45px",
    bottom: "",
    left: "0.1em",
    right: "",
  });
});
