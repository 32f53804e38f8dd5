export interface Point {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

export type Frame = Point & Size;

export type EdgeDirection = "north" | "east" | "south" | "west";
export type CornerDirection = "north-west" | "north-east" | "south-west" | "south-east";
export type CompassDirection = EdgeDirection | CornerDirection;

export const edges: EdgeDirection[] = ["north", "east", "south", "west"];
export const corners: CornerDirection[] = ["north-west", "north-east", "south-west", "south-east"];

/** The picture's area: as large as the picture's shape allows, or a square without a picture. */
export function fitArea(outer: Size, imageRatio: number): Size {
  const ratio = imageRatio || 1;
  const width = Math.min(outer.height * ratio, outer.width);
  return { width, height: width / ratio };
}

/** The largest frame, centred. A ratio is the frame's height divided by its width; 0 leaves it free. */
export function largestFrame(area: Size, ratio = 0): Frame {
  let width = Math.floor(area.width);
  let height = Math.floor(area.height);
  if (ratio > 0) {
    if (width * ratio > area.height) width = Math.floor(height / ratio);
    else height = width * ratio;
  }
  const x = Math.floor((area.width - width) / 2);
  const y = Math.floor((area.height - height) / 2);
  return { x, y, width, height };
}

/** The two corners that span the frame while one of its handles is dragged: the first stays, the second follows. */
export function startResize(direction: CompassDirection, frame: Frame): [Point, Point] {
  const [left, right] = [frame.x, frame.x + frame.width];
  const [top, bottom] = [frame.y, frame.y + frame.height];
  const isWest = direction.endsWith("west");
  const isNorth = direction.startsWith("north");
  return [
    { x: isWest ? right : left, y: isNorth ? bottom : top },
    { x: isWest ? left : right, y: isNorth ? top : bottom },
  ];
}

interface Resizing {
  anchor: Point;
  pointer: Point;
  /** The dragged handle; null while a new frame is drawn. */
  direction: CompassDirection | null;
  frame: Frame;
  area: Size;
  ratio?: number;
}

/** The frame between the anchor and the pointer, inside the area. A corner dragged over the anchor flips it. */
export function resizeFrame({ anchor, pointer, direction, frame, area, ratio = 0 }: Resizing): Frame {
  const isEdge = edges.includes(direction as EdgeDirection);
  const side = isEdge ? direction! : cornerTowards(anchor, pointer);
  const isVertical = side === "north" || side === "south";
  const isHorizontal = side === "west" || side === "east";

  let { start: x, length: width } = isVertical
    ? { start: frame.x, length: frame.width }
    : span(anchor.x, pointer.x, area.width);
  let { start: y, length: height } = isHorizontal
    ? { start: frame.y, length: frame.height }
    : span(anchor.y, pointer.y, area.height);
  if (ratio <= 0) return { x, y, width, height };

  if (isVertical) ({ start: x, length: width } = shiftInside(x, Math.floor(height / ratio), area.width));
  if (isHorizontal) ({ start: y, length: height } = shiftInside(y, width * ratio, area.height));

  const isTooTall = width * ratio > height;
  const lockedWidth = isTooTall ? Math.floor(height / ratio) : width;
  const lockedHeight = isTooTall ? height : width * ratio;
  if (side.startsWith("north")) y += height - lockedHeight;
  if (side.endsWith("west")) x += width - lockedWidth;
  return { x, y, width: lockedWidth, height: lockedHeight };
}

/** Moves the frame with the point at which it was grabbed. */
export function moveFrame(frame: Frame, pointer: Point, grabbedAt: Point, area: Size): Frame {
  return {
    ...frame,
    x: Math.min(Math.max(pointer.x - grabbedAt.x, 0), area.width - frame.width),
    y: Math.min(Math.max(pointer.y - grabbedAt.y, 0), area.height - frame.height),
  };
}

/** The angle by which a drag turns around the area's centre: clockwise, at most half a turn either way. */
export function sweptAngle(area: Size, start: Point, current: Point): number {
  const bearing = ({ x, y }: Point) => Math.atan2(x - area.width / 2, area.height / 2 - y);
  const angle = bearing(current) - bearing(start);
  if (angle > Math.PI) return angle - 2 * Math.PI;
  return angle <= -Math.PI ? angle + 2 * Math.PI : angle;
}

/** The area of a picture that lies on its side. */
export const onItsSide = ({ width, height }: Size): Size => ({ width: height, height: width });

/** In degrees, so that a whole turn is none. */
export const toDegrees = (angle: number) => Math.round(((angle * 180) / Math.PI) % 360) % 360 || 0;

/** The size at which a turned picture just stays inside the canvas. */
export function turnedSize(picture: Size, canvas: Size, angle: number): Size {
  const cos = Math.abs(Math.cos(angle));
  const sin = Math.abs(Math.sin(angle));
  const scale = Math.min(
    canvas.width / (picture.width * cos + picture.height * sin),
    canvas.height / (picture.width * sin + picture.height * cos),
  );
  return { width: picture.width * scale, height: picture.height * scale };
}

/** The size of the cut-out, at most as large as allowed; null when nothing is left of it. */
export function outputSize(frame: Size, maxSize: number): Size | null {
  const width = Math.trunc(frame.width);
  const height = Math.trunc(frame.height);
  const scale = Math.min(1, maxSize / width, maxSize / height);
  const size = { width: Math.trunc(width * scale), height: Math.trunc(height * scale) };
  return size.width > 0 && size.height > 0 ? size : null;
}

/** Phones show nothing of a drawing with more pixels. */
const MAX_PIXELS = 16_000_000;

export function drawingSize({ width, height }: Size): Size {
  const scale = Math.min(1, Math.sqrt(MAX_PIXELS / (width * height)));
  return { width: Math.trunc(width * scale), height: Math.trunc(height * scale) };
}

function cornerTowards(anchor: Point, pointer: Point): CornerDirection {
  return `${pointer.y > anchor.y ? "south" : "north"}-${pointer.x > anchor.x ? "east" : "west"}`;
}

function span(from: number, to: number, limit: number) {
  const start = Math.max(Math.min(from, to), 0);
  return { start, length: Math.min(Math.max(from, to) - start, limit - start) };
}

function shiftInside(start: number, length: number, limit: number) {
  const shifted = start + length > limit ? Math.max(limit - length, 0) : start;
  return { start: shifted, length: Math.min(length, limit - shifted) };
}
