/* Single things, each drawn around the origin and about 100 across. */
import { faces, sign } from "./lettering";
import { BRONZE, GOLD, INK, RED, ROUNDNESS, RUBY, SHADOW, SILVER } from "./paints";
import { around, at, box, disc, oval, path, ring, stroke, times } from "./svg";

/**
 * Each outline is centred near the origin, so `at` can shrink it in place, as in `at(0, 0,
 * path(outlines.star, ink), 0.14)`. A minus sign also separates numbers, and pairs that follow `M`
 * directly are straight lines.
 */
export const outlines = {
  spade:
    "M0-48C14-26 44-12 44 12c0 22-26 28-39 12 1 12 5 19 13 24h-36c8-5 12-12 13-24-13 16-39 10-39-12C-44-12-14-26 0-48z",
  heart: "M0 46C-14 26-46 8-46-18c0-28 36-34 46-6 10-28 46-22 46 6C46 8 14 26 0 46z",
  diamond: "M0-50Q16-22 38 0 16 22 0 50-16 22-38 0-16-22 0-50z",
  club: "M-13-8a22 22 0 1 1 26 0 22 22 0 1 1-8 32c1 12 5 19 13 24h-36c8-5 12-12 13-24a22 22 0 1 1-8-32z",
  star: "M0-50 14-18 49-15 22 8 30 42 0 24-30 42-22 8-49-15-14-18z",
  bolt: "M14-50-32 8h26L-14 50 32-10H6z",
  crown: "M-40 34-50-26-22-2 0-42 22-2 50-26 40 34z",
};

/**
 * These names are also keys of `outlines`, where `card` looks up the mark. A new suit needs an
 * outline of the same name.
 */
export type Suit = "spade" | "heart" | "diamond" | "club";

export const sparkle = () => path("M0-50Q5-5 50 0 5 5 0 50-5 5-50 0-5-5 0-50z", "#fff");

/**
 * The dashes of the wide ring fit its length: 2π × 43.5 is about 273.3, which is eight times 15 +
 * 19.16, so eight even marks close without a seam. `ROUNDNESS` goes on last to shade everything
 * below it.
 */
export const chip = (color: string) =>
  disc(50, "#0007", 1, 5) +
  disc(50, color) +
  ring(43.5, "#fff", 13, "15 19.16") +
  ring(32, "#fff", 2, "5 3.4") +
  disc(27, SILVER) +
  at(0, 0, path(outlines.spade, color), 0.36) +
  disc(50, ROUNDNESS);

/** A pile of chips or coins that stands on the origin. */
export function pile(count: number, color: string, mark: string, top: string) {
  // Pieces are drawn from the bottom up, each 11 higher and covering the one below. The sideways
  // shift runs -2, 0, 2, -1, 1 and then repeats, which makes the pile uneven but the same each
  // time. The dash offset turns the edge marks from piece to piece.
  const piece = (index: number) =>
    at(
      ((index * 7) % 5) - 2,
      -index * 11,
      path("M-42-10V0a42 15 0 0 0 84 0v-10z", color) +
        `<path d="M-42-5a42 15 0 0 0 84 0" fill="none" stroke="${mark}" stroke-width="9" stroke-dasharray="9 15" stroke-dashoffset="${index * 9}"/>` +
        stroke("M-42 0a42 15 0 0 0 84 0", "#0006", 1.4) +
        oval(0, -10, 42, 15, top),
    );
  const face = oval(0, 0, 30, 10, "#fff7") + oval(0, 0, 26, 8, top);
  // The face must land on the top piece. With five pieces the last stands at -44 and its upper
  // oval at -54, which is 1 - 5 × 11.
  return oval(0, 6, 60, 22, SHADOW) + times(count, piece) + at(0, 1 - count * 11, face);
}

/**
 * The darker star goes first and slightly lower right, so it shows as an edge behind the light
 * one.
 */
export const coin = () =>
  disc(50, BRONZE, 4, 4) +
  disc(50, GOLD) +
  ring(39, "#c9820f", 3) +
  at(1.5, 3, path(outlines.star, BRONZE), 0.55) +
  at(0, 0, path(outlines.star, "#fff3b0"), 0.55);

export function card(rank: string, suit: Suit) {
  const color = suit === "heart" || suit === "diamond" ? RED : INK;
  const mark = path(outlines[suit], color);
  // Rank and small suit are placed for the upper left. `around(2, …)` below repeats them turned by
  // 180 degrees, which puts them upside down at the lower right.
  const corner = at(-29, -44, sign(rank, 20, color)) + at(-29, -27, mark, 0.14);
  return (
    box(-46, -59, 90, 124, "#0004", 10) +
    box(-43, -60, 86, 120, SILVER, 8) +
    around(2, () => corner) +
    at(0, 2, mark, 0.48)
  );
}

export function die(color: string, pip: string) {
  // Draws a face as a flat square of 50 and lets the matrix slant it. Pips sit on a grid of three
  // by three, numbered by rows: place 5 is column 2, row 1, at 38, 25. The three matrices make the
  // faces meet at the origin, so a change to one must keep its shared edges.
  const side = (matrix: string, shade: string, pips: number[]) =>
    `<g transform="matrix(${matrix})">${box(1, 1, 48, 48, shade, 8)}${pips.map((place) => disc(4.8, pip, 12 + (place % 3) * 13, 12 + Math.floor(place / 3) * 13)).join("")}</g>`;
  // The hexagon is a little smaller than the three faces together; the stroke of 8 in the same
  // colour adds 4 all round and rounds its corners.
  const body = "M0-47 41-23.5V23.5L0 47-41 23.5V-23.5z";
  return (
    at(2, 6, stroke(body, "#0004", 10)) +
    stroke(body, color, 8) +
    path(body, color) +
    side(".87 .5 -.87 .5 0 -50", "#fff5", [0, 2, 4, 6, 8]) +
    side(".87 .5 0 1 -43.5 -25", "#00000014", [0, 4, 8]) +
    side(".87 -.5 0 1 0 0", "#0004", [0, 2, 6, 8])
  );
}

/**
 * The facets are translucent white and black over one base colour, so any colour gets its light
 * and dark sides without further paints.
 */
export const gem = (color: string) =>
  path("M-28-36h56L50-10 0 46-50-10z", color) +
  path("M-28-36-18-10h-32zM0-36 18-10h-36z", "#fffa") +
  path("M-28-36H0L-18-10zM28-36 50-10H18zM-18-10h36L0 46z", "#fff5") +
  path("M18-10h32L0 46z", "#0004") +
  stroke("M-28-36h56L50-10 0 46-50-10z", "#fffb", 1.5) +
  at(-28, -34, sparkle(), 0.3);

/**
 * The pattern lies between the base colour and the shading. Nothing clips it, so it has to stay
 * within a radius of 50; an empty string leaves the ball plain.
 */
export const ball = (color: string, pattern: string) =>
  disc(50, "#0004", 2, 5) + disc(50, color) + pattern + disc(50, ROUNDNESS);

export const numberBall = (color: string, number: number) =>
  ball(color, ring(32, "#fff", 2.5) + disc(27, "#fff") + sign(number, 31, INK));

export function seven() {
  const outline = "M-34-44h70v18C16-6 10 16 9 44h-32c2-28 14-48 28-66h-23v9h-16z";
  // Strokes are centred on the outline, and the fill covers their inner halves. What remains is
  // 3.5 of yellow with 2.5 of bronze outside it.
  return stroke(outline, BRONZE, 12) + stroke(outline, "#ffd54a", 7) + path(outline, RUBY);
}

/**
 * The stems come first so that the fruit covers their lower ends.
 */
export const cherries = () =>
  stroke("M-24 8Q-14-26 12-44M22 12Q22-20 12-44", "#3f9b2f", 5) +
  path("M12-44q24-12 38 12-26 8-38-12z", "#5cc93b") +
  at(-24, 20, ball(RED, ""), 0.48) +
  at(22, 26, ball(RED, ""), 0.48);

/**
 * The clapper is drawn before the body and the rim, which hide its upper part; it shows from 36 to
 * 48.
 */
export const bell = () =>
  disc(11, BRONZE, 0, 37) +
  disc(7, GOLD, 0, -44) +
  path("M-44 28c14-12 12-26 15-42 5-36 53-36 58 0 3 16 1 30 15 42z", GOLD) +
  box(-48, 24, 96, 12, GOLD, 6) +
  stroke("M-19 8q0-32 13-37", "#fffc", 4);

export function ticket(fill: string, ink: string) {
  // The two arcs bend inwards and cut a notch of radius 12 into the middle of each short side. At
  // 152 wide, a ticket needs a smaller scale than the other things.
  const outline = "M-76-42H76v30a12 12 0 0 0 0 24v30H-76V12a12 12 0 0 0 0-24z";
  return (
    at(2, 5, path(outline, "#0005")) +
    path(outline, fill) +
    stroke("M-58-33h88v66h-88z", ink, 1.5) +
    times(8, (index) => disc(1.8, ink, 39, -35 + index * 10)) +
    at(-14, 8, sign("TICKET", 18, ink, faces.classic)) +
    times(3, (index) => at(-32 + index * 18, -16, path(outlines.star, ink), 0.14)) +
    at(52, 0, path(outlines.spade, ink), 0.17)
  );
}
