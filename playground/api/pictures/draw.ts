/*
 * Turns a kind and a subject into a complete SVG text. `drawPicture` sets up the canvas and the
 * shared paints, then hands over to the painter of that kind.
 */
import { type PictureKind, usualSizes } from "./address";
import type { Canvas } from "./backdrops";
import { club, payment, provider, qrCode } from "./logos";
import { paints, palettes } from "./paints";
import { avatar, dealer, generatedAvatar } from "./people";
import { advertisement, game, header, miniGame, type Subject, sport } from "./posters";
import { Chance, round } from "./svg";

const painters: Record<PictureKind, (canvas: Canvas, subject: Subject) => string> = {
  banner: advertisement,
  promotion: advertisement,
  header,
  game,
  sport,
  "mini-game": miniGame,
  provider,
  payment,
  dealer,
  avatar,
  "generated-avatar": generatedAvatar,
  club,
  qr: qrCode,
};

/** The kind is no part of the chance, so a promotion's card, header and banner share colours and motif. */
export function drawPicture(kind: PictureKind, subject: Subject) {
  const [width, height] = subject.size ?? usualSizes[kind];
  // Brings the shorter side to 200, so painters can use fixed measures: 564 by 160 is scaled by
  // 1.25 to 705 by 200. The outer size stays as asked, and the viewBox maps between the two.
  const scale = 200 / Math.min(width, height);
  const chance = new Chance(subject.name);
  // Has to be the first draw from `chance`; after a painter's own draws, the kinds would no longer
  // agree on a palette.
  const palette = chance.pick(palettes);
  const canvas = { width: round(width * scale), height: round(height * scale), palette, chance };
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${canvas.width} ${canvas.height}" preserveAspectRatio="xMidYMid slice"><defs>${paints(palette)}</defs>${painters[kind](canvas, subject)}</svg>`;
}
