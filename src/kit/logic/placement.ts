export type Place = "bottom" | "top" | "left" | "right" | "center";

export interface Size {
  width: number;
  height: number;
}

export interface Rect extends Size {
  left: number;
  top: number;
}

/** What was measured, in window coordinates. */
export interface Surroundings {
  window: Rect;
  target: Rect | "screen";
  box: Size;
  /** The element in which the box is positioned. */
  parent: Rect;
  arrow?: Size;
}

export interface PlacementOptions {
  place?: Place;
  /** The point of the box, and of the target, that meet along the target's side (fractions of their size). */
  anchor?: number;
  targetAnchor?: number;
  /** How far the box reaches over the target, as a fraction of the box and of the target. */
  anchorOther?: number;
  targetAnchorOther?: number;
  /** Take the opposite side when only that one has room. */
  switchPlace?: boolean;
  offsetX?: number;
  offsetY?: number;
  /** Moves the finished placement, also out of the window. */
  offsetXAfterCalculation?: number;
  offsetYAfterCalculation?: number;
  useTargetWidth?: boolean;
  scaleWidth?: number;
  /** A box that finds no room stops at its target's edge where it can, not at the window's. */
  linesUp?: boolean;
  /** Without it, a box above or below its target is shortened instead of moved. */
  allowFitInWindow?: boolean;
  allowChangeHeight?: boolean;
}

export interface Placement {
  left: number;
  top: number;
  /** Sizes that the box must take; null leaves them to its content. */
  width: number | null;
  height: number | null;
  arrow: { left: number; top: number; direction: "up" | "down" | "" };
}

const opposite = { top: "bottom", bottom: "top", left: "right", right: "left" } as const;

/** Where a popup or a tooltip stands beside its target, kept inside what can be seen of its parent. */
export function placeBox(surroundings: Surroundings, options: PlacementOptions = {}): Placement {
  const { box, parent, arrow } = surroundings;
  const room = findRoom(surroundings);
  const onScreen = surroundings.target === "screen";
  const target = surroundings.target === "screen" ? room : surroundings.target;
  const { switchPlace, useTargetWidth, scaleWidth = 1, allowFitInWindow = true, allowChangeHeight } = options;

  const wantedWidth = (useTargetWidth ? target.width : box.width) * scaleWidth;
  const width = Math.min(wantedWidth, room.width || target.width);
  let { height } = box;

  const right = room.left + room.width;
  const bottom = room.top + room.height;
  const roomBeside = {
    top: target.top - room.top,
    bottom: bottom - target.top - target.height,
    left: target.left - room.left,
    right: right - target.left - target.width,
  };

  let { place = "bottom" } = options;
  if (switchPlace && !onScreen) place = roomierPlace(place, roomBeside, box, !allowFitInWindow);
  let { left, top } = alignAxis(target, { width, height }, place, options);

  if (options.linesUp && left < room.left) left = target.left;
  if (options.linesUp && left + width > right) left = target.left + target.width - width;
  left = Math.max(Math.min(left, right - width), room.left);
  top = Math.max(top, room.top);

  let fixedHeight = Boolean(allowChangeHeight);
  if (allowFitInWindow) {
    top = Math.max(Math.min(top, bottom - height), room.top);
  } else if (place === "top" && height > roomBeside.top) {
    top = room.top;
    height = roomBeside.top;
    fixedHeight = true;
  } else if (place === "bottom" && height > roomBeside.bottom && !onScreen) {
    height = bottom - top;
    fixedHeight = true;
  }
  if (top === room.top && height >= room.height) {
    height = room.height;
    fixedHeight = true;
  }

  left -= parent.left;
  top -= parent.top;
  return {
    left: left + (options.offsetXAfterCalculation ?? 0),
    top: top + (options.offsetYAfterCalculation ?? 0),
    width: useTargetWidth ? width || null : null,
    height: fixedHeight ? height || null : null,
    arrow: placeArrow(place, target.left - parent.left + target.width / 2, { top, height }, arrow),
  };
}

/** What can be seen of the parent: a website may have scrolled some of it away. One without a height sets no limit. */
function findRoom({ window, parent }: Surroundings): Rect {
  if (!parent.height) return window;
  const left = Math.max(parent.left, window.left);
  const top = Math.max(parent.top, window.top);
  const width = Math.min(parent.left + parent.width, window.left + window.width) - left;
  const height = Math.min(parent.top + parent.height, window.top + window.height) - top;
  return { left, top, width, height };
}

/** The sides by which a tooltip's arrow is positioned in the tooltip; all four are written each time. */
export function arrowSides(place: Place, target: Rect, box: Rect, arrow: Size) {
  const left = `${target.left - box.left + (target.width - arrow.width) / 2}px`;
  const top = `${target.top - box.top + (target.height - arrow.height) / 2}px`;
  const edge = "0.1em";
  const sides = {
    top: { bottom: edge, left },
    bottom: { top: edge, left },
    left: { right: edge, top },
    right: { left: edge, top },
    center: {},
  };
  return { top: "", bottom: "", left: "", right: "", ...sides[place] };
}

/** A box that can be shortened changes sides also for a place that is too small, but larger. */
function roomierPlace(
  place: Place,
  room: Record<keyof typeof opposite, number>,
  box: Size,
  isShortened: boolean,
): Place {
  if (place === "center") return place;
  const needed = place === "top" || place === "bottom" ? box.height : box.width;
  if (room[place] >= needed) return place;
  const roomOpposite = room[opposite[place]];
  return roomOpposite >= needed || (isShortened && roomOpposite > room[place]) ? opposite[place] : place;
}

function alignAxis(target: Rect, box: Size, place: Place, options: PlacementOptions) {
  const { anchor = 0.5, targetAnchor = 0.5, anchorOther = 0, targetAnchorOther = 0 } = options;
  const { offsetX = 0, offsetY = 0 } = options;
  const along = (start: number, length: number, size: number, offset: number) =>
    start + length * targetAnchor - size * anchor + offset;
  const before = (start: number, length: number, size: number, offset: number) =>
    start - size + size * anchorOther + length * targetAnchorOther - offset;
  const after = (start: number, length: number, size: number, offset: number) =>
    start + length - length * targetAnchorOther - size * anchorOther + offset;

  const horizontal = place === "left" ? before : place === "right" ? after : along;
  const vertical = place === "top" ? before : place === "bottom" ? after : along;
  return {
    left: horizontal(target.left, target.width, box.width, offsetX),
    top: vertical(target.top, target.height, box.height, offsetY),
  };
}

function placeArrow(place: Place, middle: number, box: { top: number; height: number }, arrow?: Size) {
  if (!arrow || (place !== "top" && place !== "bottom")) return { left: 0, top: 0, direction: "" } as const;
  const left = middle - arrow.width / 2;
  return place === "top"
    ? ({ left, top: box.top + box.height, direction: "down" } as const)
    : ({ left, top: box.top - arrow.height, direction: "up" } as const);
}
