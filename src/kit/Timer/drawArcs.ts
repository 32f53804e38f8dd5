import { type ArcOptions, timerArcs } from "../logic/timer";

export interface ArcLook extends ArcOptions {
  anticlockwise?: boolean;
  /** Part of the canvas; a ring has one, a full circle none. */
  lineWidth?: number;
  fill: ArcPaint;
  empty: ArcPaint;
}

interface ArcPaint {
  color?: string;
  image?: HTMLImageElement | null;
}

/** Draws the arcs of a round timer over the whole canvas. */
export function drawArcs(canvas: HTMLCanvasElement, timeLeft: number, fullTime: number, look: ArcLook): void {
  const size = canvas.width;
  if (canvas.height !== size) canvas.height = size;
  const brush = canvas.getContext("2d")!;
  brush.clearRect(0, 0, size, size);
  const { startAngle, anticlockwise, fill, empty } = look;
  const { fillEnd, emptyStart } = timerArcs(timeLeft, fullTime, look);
  // A line as wide as the canvas, around a circle of half its width, fills the circle up.
  brush.lineWidth = (look.lineWidth ?? 1) * size;
  const radius = look.lineWidth ? (size - brush.lineWidth) / 2 : size / 2;

  const draw = ({ color, image }: ArcPaint, from: number, to: number) => {
    brush.beginPath();
    brush.arc(size / 2, size / 2, radius, from, to, anticlockwise);
    for (const paint of [color !== "transparent" && color, image && toPattern(brush, image, size)]) {
      if (!paint) continue;
      brush.strokeStyle = paint;
      brush.stroke();
    }
  };
  draw(fill, startAngle, fillEnd);
  draw(empty, emptyStart, startAngle);
}

/** The picture over the whole canvas, as a paint: it shows where something is drawn with it. */
function toPattern(brush: CanvasRenderingContext2D, image: HTMLImageElement, size: number) {
  if (!image.naturalWidth) return null;
  const pattern = brush.createPattern(image, "no-repeat");
  pattern?.setTransform(new DOMMatrix().scale(size / image.naturalWidth, size / image.naturalHeight));
  return pattern;
}
