import type { Place, PlacementOptions } from "../logic/placement";

type Side = Exclude<Place, "center"> | "auto";

export interface CalendarPlacement {
  /** The side of the input, and which of their edges line up. "auto" is below, or above when there is more room. */
  popperPlacement?: Side | `${Side}-${"start" | "end"}`;
  /** No modifier lets a calendar leave the screen. */
  popperModifiers?: {
    /** Pixels along the input's side and away from it: `[5, 10]` or "5px, 10px". */
    offset?: { enabled?: boolean; offset?: string | [along: number, away: number] };
    /** Whether the calendar takes the opposite side when only that one has room. */
    flip?: { enabled?: boolean };
  };
}

const GAP = 4;

export function placeCalendar(
  { popperPlacement = "auto", popperModifiers }: CalendarPlacement,
  isRightToLeft: boolean,
): PlacementOptions {
  const [side, edge = side === "auto" ? "start" : ""] = popperPlacement.split("-") as [Side, string?];
  const isBeside = side === "left" || side === "right";
  const start = isRightToLeft && !isBeside ? 1 : 0;
  const anchor = { start, end: 1 - start }[edge] ?? 0.5;
  const [along = 0, away = GAP] = readOffset(popperModifiers?.offset);
  return {
    place: side === "auto" ? "bottom" : side,
    switchPlace: popperModifiers?.flip?.enabled ?? true,
    anchor,
    targetAnchor: anchor,
    offsetX: isBeside ? away : along,
    offsetY: isBeside ? along : away,
  };
}

function readOffset({
  enabled = true,
  offset = [],
}: {
  enabled?: boolean;
  offset?: string | number[];
} = {}): number[] {
  if (!enabled) return [];
  return typeof offset === "string" ? offset.split(",").map((part) => Number.parseFloat(part) || 0) : offset;
}
