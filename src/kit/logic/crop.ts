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
  const width = outer.height * ratio;
  return width > outer.width && imageRatio
    ? { width: outer.width, height: outer.width / ratio }
    : { width, height: outer.height };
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

/** The two points that span the frame while one of its handles is dragged: the first stays, the second follows. */
export function startResize(direction: CompassDirection, frame: Frame, press: Point): [Point, Point] {
  const right = frame.x + frame.width;
  const bottom = frame.y + frame.height;
  const anchor = {
    x: direction.endsWith("west") ? right : frame.x,
    y: direction.startsWith("north") ? bottom : frame.y,
  };
  if (direction === "north" || direction === "south") return [anchor, { x: right, y: press.y }];
  if (direction === "west" || direction === "east") return [anchor, { x: press.x, y: bottom }];
  return [anchor, press];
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

/** The frame after its area has changed its size. */
export function fitFrame(frame: Frame, area: Size): Frame {
  return {
    x: Math.min(Math.max(frame.x, 0), area.width),
    y: Math.min(Math.max(frame.y, 0), area.height),
    width: Math.min(frame.width, area.width),
    height: Math.min(frame.height, area.height),
  };
}

/** The angle by which a drag turns around the area's centre: clockwise, at most half a turn either way. */
export function sweptAngle(area: Size, start: Point, current: Point): number {
  const bearing = ({ x, y }: Point) => Math.atan2(x - area.width / 2, area.height / 2 - y);
  const angle = bearing(current) - bearing(start);
  if (angle > Math.PI) return angle - 2 * Math.PI;
  return angle <= -Math.PI ? angle + 2 * Math.PI : angle;
}

/** Counts quarter turns; four of them are none. */
export function countQuarterTurn(side: number, turn: 1 | -1): number {
  return (side + turn) % 4 || 0;
}

/** The size at which a turned picture just stays inside the canvas. */
export function turnedSize(picture: Size, canvas: Size, angle: number): Size {
  const cos = Math.abs(Math.cos(angle));
  const sin = Math.abs(Math.sin(angle));
  const scale = Math.max(
    (picture.width * cos + picture.height * sin) / picture.width,
    (picture.width * sin + picture.height * cos) / picture.height,
  );
  return { width: canvas.width / scale, height: canvas.height / scale };
}

/** What to cut from the canvas and how large the result is; null when nothing is left of it. */
export function cropOutput(frame: Frame, shown: Size, canvas: Size, maxSize: number) {
  const scaleX = canvas.width / shown.width;
  const scaleY = canvas.height / shown.height;
  const source = {
    x: frame.x * scaleX,
    y: frame.y * scaleY,
    width: frame.width * scaleX,
    height: frame.height * scaleY,
  };
  let width = Math.trunc(source.width);
  let height = Math.trunc(source.height);
  const scale = Math.min(1, maxSize / width, maxSize / height);
  width = Math.trunc(width * scale);
  height = Math.trunc(height * scale);
  return width > 0 && height > 0 ? { source, width, height } : null;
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
