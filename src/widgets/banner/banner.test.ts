/*
 * Checks the rules that choose a place, date its banners, and measure and step through the strip
 * of slides. The place helper sends partial settings through readSettings, so a case names only
 * what differs from the defaults. The clock and the random draws are passed in as arguments, which
 * keeps the results the same on every run.
 */
import { expect, test } from "vitest";
import type { BannerImage, BannerPlace } from "#web-api/banners";
import { BannerRotateOrder } from "./codes";
import { filterBannerSlider, findBannerPlaceInfo, getProportion, readSettings } from "./place";
import { getNextPosition, getSight, listPositions, measureStrip, slideAt, stepFrom } from "./strip";

const { RANDOM, PRIORITY } = BannerRotateOrder;
/**
 * The cast lets a case hand over values of the wrong type, such as "auto". The settings come last,
 * so a case can also replace the width.
 */
const place = (settings: object = {}) => readSettings({ width: 500, height: 150, ...settings } as never);

test("an id goes before a code, and of two places with one code the lower id wins", () => {
  const byId = { 9: { id: "9", code: "top" }, 4: { id: "4", code: "top" } } as object;
  const find = (id: number | string | null, code: string | null) =>
    findBannerPlaceInfo(byId as Record<string, BannerPlace>, id, code)?.id;
  // 0 and "" count as no id, so the code decides. Number-like keys are listed in rising order,
  // which puts 4 before 9 although it is written second.
  expect([find(9, "top"), find(0, "top"), find("", "top")]).toEqual(["9", "4", "4"]);
  // An id that isn't there finds nothing, even though the code beside it would match.
  expect([find(5, "top"), find(null, "side"), find(null, null)]).toEqual([undefined, undefined, undefined]);
});

// Only the days count: the first row starts at 18:00 and ends at 06:00 of the same day, and still
// shows at noon.
test.each([
  ["2026-03-10 18:00:00", "2026-03-10 06:00:00", true],
  [null, "2026-03-11 00:00:00", true],
  ["2026-03-01 00:00:00", null, false],
  ["2026-03-11 00:00:00", "2026-03-20 00:00:00", false],
  ["2026-03-01 00:00:00", "2026-03-09 23:59:59", false],
])("at noon of 10 March, a banner from %s to %s shows: %s", (startStamp, endStamp, shows) => {
  const isShown = (active: boolean) =>
    filterBannerSlider(
      { active, useStamp: true, startStamp, endStamp } as BannerImage,
      (date) => date,
      new Date(2026, 2, 10, 12).getTime(),
    );
  expect([isShown(true), isShown(false)]).toEqual([shows, false]);
});

test("edge padding centres the slide and lets its neighbours peek in", () => {
  const padded = place({ edgePadding: "40", gutter: "20" });
  const strip = measureStrip(padded, 3);
  // The paddings, 2 × 40, are shared out over the slide and its gutter, 500 + 20.
  expect(strip.perView).toBeCloseTo(1 + 80 / 520);
  // The gutter plays no part here: 500 + 2 × 40 = 580.
  expect(getProportion(padded)).toBe(150 / 580);
  expect([-2, -1, 0, 1, 2].map((step) => getSight(strip, step)).join()).toBe("none,part,whole,part,none");
});

// A renderCount is held to 20 at most. What is no number falls back to its default, so "8px" is a
// gutter of 0, and 1 + 500 / 500 makes 2.
test.each([
  [{ renderCount: 3 }, 3],
  [{ renderCount: "auto" }, 1],
  [{ renderCount: 1000 }, 20],
  [{ edgePadding: 40, width: "100%" }, 1],
  [{ edgePadding: 250, gutter: "8px" }, 2],
  [{ edgePadding: 40, width: 0 }, 1],
])("a place with %o has %i slides in view", (settings, perView) => {
  expect(measureStrip(place(settings), 3).perView).toBe(perView);
});

test("a loop fills the view however few the slides are, and only a lazy one leaves some out", () => {
  const two = measureStrip(place({ renderCount: 3 }), 2);
  // Two slides can't fill a view of three, so a slide stands at several positions.
  expect(listPositions(two, 0, 0, true)).toEqual(expect.arrayContaining([-1, 0, 1, 2, 3]));
  const many = measureStrip(place(), 6);
  const drawn = (isLazy: boolean) => listPositions(many, 0, 0, isLazy).map((at) => slideAt(many, at));
  // Position -1 is the last slide, 5; slides 2 to 4 are left out.
  expect(drawn(true)).toEqual([5, 0, 1]);
  expect(new Set(drawn(false)).size).toBe(6);
});

test.each([
  [{}, 3],
  [{ rewind: true }, 0],
  [{ loop: false }, 2],
])("with %o the arrow leads from the last of three slides to position %i", (settings, position) => {
  // A loop runs on to position 3, which is slide 0 again, while rewind really goes back to 0.
  expect(stepFrom(measureStrip(place(settings), 3), 2, 1)).toBe(position);
});

// The fourth column holds the random numbers in the order they are drawn. With priorities 1, 8, 1
// the total is 10: 0.05 hits the current slide and is drawn again, and 0.89 falls at 8.9, within
// the second slide's share of 1 to 9.
test.each([
  ["goes on by its step, at most all but one", { slideBy: 9 }, [1, 1, 1], [], 2],
  ["goes on by one slide where its step is no number", { slideBy: "page" }, [1, 1, 1], [], 1],
  ["runs backwards", { reverseDirection: true }, [1, 1, 1], [], 2],
  ["draws again at the current slide", { rotateOrder: RANDOM }, [1, 1, 1], [0, 0.1, 0.9], 2],
  ["may repeat", { rotateOrder: RANDOM, autoplayRandomRepeat: true }, [1, 1, 1], [0], 0],
  ["gives up after six draws", { rotateOrder: RANDOM }, [1, 1, 1], [0, 0, 0, 0, 0, 0], 0],
  ["alternates between two", { rotateOrder: RANDOM }, [1, 1], [], 1],
  ["weighs by priority", { rotateOrder: PRIORITY }, [1, 8, 1], [0.05, 0.89], 1],
  ["takes the last without priorities", { rotateOrder: PRIORITY }, [0, 0, 0], [0.3], 2],
])("autoplay %s", (_, settings, priorities, draws, slide) => {
  const left = [...draws];
  const position = getNextPosition(place(settings), priorities, 0, () => left.shift()!);
  // Running backwards gives a position below 0, so positions are compared as slides.
  expect(slideAt(measureStrip(place(settings), priorities.length), position)).toBe(slide);
  // Nothing left over proves how many draws were made, and for an empty column that chance wasn't
  // needed.
  expect(left).toEqual([]);
});
