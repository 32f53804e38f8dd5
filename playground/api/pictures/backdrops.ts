/*
 * Draws the backgrounds of pictures as SVG text: `stage` for a lit motif, `arena` for a field.
 * Both join their layers from back to front, since later elements cover earlier ones. Whatever
 * varies comes from the one `chance` in the canvas, so adding or moving a draw can change
 * everything drawn after it for the same name.
 */
import { DUSK, GLOW, GROUND, type Palette } from "./paints";
import { around, at, box, type Chance, disc, faded, oval, path, ring, slice, stroke, times } from "./svg";
import { outlines, sparkle } from "./things";

/** What a picture is drawn with. Its shorter side is always 200 long. */
export interface Canvas {
  width: number;
  height: number;
  palette: Palette;
  chance: Chance;
}

/** Drawn around the place of the motif, as far as `reach`. */
type Pattern = (reach: number, canvas: Canvas) => string;

const patterns: Pattern[] = [
  (reach) => around(16, () => slice(reach, 32, "#ffffff0f")),
  (_, { palette }) =>
    times(9, (index) => faded(0.4 - index * 0.042, ring(70 + index * 28, palette.glow, 1.5))),
  (_, { palette }) =>
    times(6, (index) => at(0, 0, faded(0.11, path("M0-90 90 0 0 90-90 0z", palette.glow)), 1 + index * 0.55)),
  (reach, { palette, chance }) =>
    times(9, (index) => {
      // Every third band is white, the others have the palette's glow. A band is twice `reach`
      // long, so its tilt brings no end into view.
      const band = box(-reach, 0, reach * 2, chance.between(4, 44), index % 3 ? palette.glow : "#fff");
      return at(index * 48 - 200, 0, faded(chance.between(0.04, 0.16), band), 1, -62);
    }),
  (_, { chance }) =>
    times(45, (index) => {
      // Nine columns and five rows, 56 apart and centred on the origin: index 10 lands in column
      // 1, row 1, at -168, -56.
      const { spade, heart, club, diamond } = outlines;
      const suit = path([spade, heart, club, diamond][index % 4]!, "#ffffff12");
      return at(
        (index % 9) * 56 - 224,
        Math.floor(index / 9) * 56 - 112,
        suit,
        chance.between(0.2, 0.4),
        -15,
      );
    }),
];

function lights({ width, height, palette, chance }: Canvas) {
  return times(16, () => {
    const light = disc(
      chance.between(2, 13),
      palette.glow,
      chance.between(0, width),
      chance.between(0, height),
    );
    return faded(chance.between(0.06, 0.26), light);
  });
}

export const sparkles = ({ chance }: Canvas) =>
  around(7, () =>
    at(chance.between(-30, 30), chance.between(-125, -92), sparkle(), chance.between(0.06, 0.2)),
  );

/** A stage that is lit at the given point. */
export function stage(canvas: Canvas, x: number, y: number) {
  // `width + height` is longer than the diagonal, so the pattern fills the canvas wherever the lit
  // point lies. The glow widens only on canvases wider than about 422: a width of 705 gives 317
  // instead of 190.
  const { width, height, chance } = canvas;
  return (
    box(0, 0, width, height, GROUND) +
    oval(x, y, Math.max(190, width * 0.45), 170, GLOW) +
    at(x, y, chance.pick(patterns)(width + height, canvas)) +
    lights(canvas)
  );
}

/** A field under floodlights. */
export function arena(canvas: Canvas, turf: string) {
  const { width, height, chance } = canvas;
  const horizon = height * 0.54;
  const floodlight =
    path("M-16 0h32L70 190H-70z", "#ffffff14") +
    disc(50, GLOW) +
    times(8, (index) => disc(3, "#fff", (index % 4) * 8 - 12, index < 4 ? -4 : 4));
  const stripe = (index: number) => {
    // Both edges of a stripe reach the bottom at three times their distance from the middle, which
    // makes the field recede: the stripe from 44 to 66 at the horizon ends between 132 and 198.
    const left = (index - 10) * 44;
    return path(`M${left} 0h22L${(left + 22) * 3} ${height}h-66z`, "#ffffff16");
  };
  const spectator = () => disc(1.1, "#fff4", chance.between(0, width), chance.between(0.55, 1) * horizon);
  // The turf comes after the spectators and hides what hangs below the horizon. The dusk starts 30
  // above it to soften that edge, and the floodlights come last so that it does not dim them.
  return (
    box(0, 0, width, height, GROUND) +
    oval(width / 2, horizon, width * 0.7, 110, GLOW) +
    times(110, spectator) +
    box(0, horizon, width, height, turf) +
    at(
      width / 2,
      horizon,
      times(20, stripe) + stroke("M-110 26a110 20 0 1 0 220 0 110 20 0 1 0-220 0", "#fff7", 1.5),
    ) +
    faded(0.45, box(0, horizon - 30, width, height - horizon + 30, DUSK)) +
    at(width * 0.12, 22, floodlight, 1, -28) +
    at(width * 0.88, 22, floodlight, 1, 28)
  );
}
