import { clamp, range, sum } from "es-toolkit";
import { BannerRotateOrder } from "./codes";
import type { PlaceSettings } from "./place";

/**
 * The measures of a row of slides, counted in slides. A position is a slide's place in that row: a row that loops
 * goes on without end to both sides, so that it loops however few its slides are.
 */
export interface Strip {
  count: number;
  perView: number;
  /** The room before the active slide. */
  lead: number;
  loop: boolean;
  rewind: boolean;
  /** The last position at which a row without a loop can stand. */
  last: number;
}

/** Slides beyond would be too narrow to see. */
const MOST_IN_VIEW = 20;

export function measureStrip(place: PlaceSettings, count: number): Strip {
  const { width, gutter, renderCount, edgePadding, center, loop, rewind } = place;
  const hasEdges = edgePadding > 0;
  const peeking = hasEdges && width ? (2 * edgePadding) / (width + gutter) : 0;
  const perView = clamp(Math.max(renderCount, 1) + peeking, 1, MOST_IN_VIEW);
  const isCentered = center || hasEdges;
  return {
    count,
    perView,
    lead: isCentered ? (perView - 1) / 2 : 0,
    loop: loop && !rewind && count > 1,
    rewind,
    last: Math.max(count - (isCentered ? 1 : Math.floor(perView)), 0),
  };
}

export const slideAt = ({ count }: Strip, position: number) => ((position % count) + count) % count;

export const keepWithin = ({ loop, last }: Strip, position: number) =>
  loop ? position : clamp(position, 0, last);

/** Where some steps lead. A row that rewinds first goes to its end, and from there to the other one. */
export function stepFrom(strip: Strip, position: number, steps: number, rewind = strip.rewind): number {
  const next = keepWithin(strip, position + steps);
  if (next !== position || !rewind) return next;
  return steps > 0 ? 0 : strip.last;
}

/** The nearest position that shows a slide. */
export function positionOf(strip: Strip, slide: number, from: number): number {
  if (!strip.loop) return keepWithin(strip, slide);
  const ahead = slideAt(strip, slide - from);
  return from + (ahead > strip.count / 2 ? ahead - strip.count : ahead);
}

/** The positions to draw: those passed on the way, those a drag may bring in, and unless lazy, every slide. */
export function listPositions(strip: Strip, from: number, to: number, isLazy: boolean): number[] {
  const { count, perView, loop } = strip;
  if (!loop && !isLazy) return range(count);
  const reach = Math.ceil(perView + strip.lead);
  const first = Math.min(from, to) - reach;
  const last = Math.max(from, to) + Math.ceil(2 * perView - 1 - strip.lead);
  if (!loop) return range(Math.max(first, 0), Math.min(last + 1, count));
  return range(first, isLazy ? last + 1 : Math.max(last + 1, first + count));
}

export type Sight = "whole" | "part" | "none";

/** How much is seen of the slide so many positions after the active one. */
export function getSight({ lead, perView }: Strip, distance: number): Sight {
  const start = lead + distance;
  if (start <= -1 || start >= perView) return "none";
  return start >= 0 && start + 1 <= perView ? "whole" : "part";
}

const REDRAWS = 5;

function getRandomIntWithoutUsed(current: number, draw: () => number): number {
  let slide = draw();
  for (let left = REDRAWS; left > 0 && slide === current; left--) slide = draw();
  return slide;
}

function getRandomUsePriority(priorities: number[], random: () => number): number {
  const ticket = Math.floor(random() * sum(priorities)) + 1;
  const slide = priorities.findIndex((_, index) => sum(priorities.slice(0, index + 1)) >= ticket);
  return slide < 0 ? priorities.length - 1 : slide;
}

function drawEvenly(count: number, current: number, mayRepeat: boolean, random: () => number): number {
  const draw = () => Math.floor(random() * count);
  if (mayRepeat) return draw();
  return count === 2 ? 1 - current : getRandomIntWithoutUsed(current, draw);
}

/** Where autoplay goes next. The priorities are those of the slides that are shown. */
export function getNextPosition(
  place: PlaceSettings,
  priorities: number[],
  position: number,
  random = Math.random,
): number {
  const strip = measureStrip(place, priorities.length);
  const current = slideAt(strip, position);
  const goTo = (slide: number) => positionOf(strip, slide, position);
  if (place.rotateOrder === BannerRotateOrder.RANDOM)
    return goTo(drawEvenly(strip.count, current, place.autoplayRandomRepeat, random));
  if (place.rotateOrder === BannerRotateOrder.PRIORITY)
    return goTo(getRandomIntWithoutUsed(current, () => getRandomUsePriority(priorities, random)));
  const steps = Math.max(Math.min(place.slideBy, strip.count - 1), 1);
  // Autoplay begins anew at the end of any row: otherwise the last banner would stay for good.
  return stepFrom(strip, position, place.reverseDirection ? -steps : steps, true);
}
