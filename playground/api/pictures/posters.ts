/*
 * Composes the larger pictures, which are advertisements, headers and covers, from a scene, flying
 * pieces and text. A motif is chosen first, scene sets it on a matching background, and text comes
 * last so that it stays in front. The layouts are computed from the canvas's width and height, and
 * wide and narrow pictures are arranged differently. Choices come from the canvas's chance in the
 * order in which the calls run, which isn't always the order of painting.
 */
import type { PictureOptions } from "./address";
import { arena, type Canvas, sparkles, stage } from "./backdrops";
import { type Anchor, emboss, faces, fit, write } from "./lettering";
import { type Motif, motifNamedIn, motifs, sportMotifs } from "./motifs";
import { DUSK, GOLD, SILVER } from "./paints";
import { at, box, faded } from "./svg";
import { chip, coin } from "./things";

export interface Subject extends PictureOptions {
  name: string;
}

const PRIZES: Motif[] = ["trophy", "chips", "poker", "coins", "gift", "tickets", "crown", "chest"];
/**
 * Listing "reels" twice makes it twice as likely as the others, at two in nine.
 */
const SLOTS: Motif[] = ["reels", "reels", "fruit", "gems", "crown", "chest", "anchor", "rocket", "coins"];
/**
 * A sport without an entry, such as football, gets the green that scene falls back to.
 */
const turfs: Partial<Record<Motif, string>> = {
  tennis: "#c2552b",
  basketball: "#b9772f",
  hockey: "#8fc6e8",
  racing: "#39404f",
};

function chooseMotif({ chance }: Canvas, { name, motif }: Subject, usual: Motif[]) {
  // Drawn even if the subject or its name decides the motif, so that later choices don't depend on
  // which of them did.
  const drawn = chance.pick(usual);
  return motif ?? motifNamedIn(name) ?? drawn;
}

function scene(canvas: Canvas, motif: Motif, x: number, y: number, scale: number) {
  // The motif makes its random choices before the background does, although it is painted over it.
  const still = at(x, y, motifs[motif](canvas.chance), scale);
  if (motif in sportMotifs) return arena(canvas, turfs[motif] ?? "#15803d") + still;
  return stage(canvas, x, y) + still + at(x, y, sparkles(canvas), scale);
}

/** Chips and coins that fly past the upper and lower edge. */
function confetti({ height, palette, chance }: Canvas, places: number[]) {
  // Even positions in the list go to the upper edge and odd ones to the lower, 4 to 22 from it.
  const piece = (x: number, index: number) =>
    at(
      x,
      index % 2 ? height - chance.between(4, 22) : chance.between(4, 22),
      `<g transform="scale(1 .72)">${chance.oneIn(2) ? coin() : chip(palette.accent)}</g>`,
      chance.between(0.26, 0.44),
      chance.between(-50, 50),
    );
  return faded(0.85, places.map(piece).join(""));
}

/** Title, line and button one below the other, centred on the origin's height. */
function message({ chance }: Canvas, subject: Subject, width: number, height: number, anchor: Anchor) {
  const face = chance.pick([faces.racing, faces.racing, faces.plain, faces.classic]);
  const line = subject.line ? fit(subject.line, faces.plain, width, height * 0.22, 17) : null;
  const action = subject.action ? fit(subject.action.toUpperCase(), faces.plain, width - 36, 14) : null;
  const lineRoom = line ? line.height + 6 : 0;
  const actionRoom = action ? 42 : 0;
  const title = fit(subject.name.toUpperCase(), face, width, height - lineRoom - actionRoom, 52);

  let drawn = at(0, 3, write(title, "#0007", anchor)) + write(title, chance.pick([GOLD, SILVER]), anchor);
  if (line) drawn += at(0, title.height + 6, write(line, "#ffffffe0", anchor));
  if (action) {
    // Adds 18 of padding at each end, which is why the label was fitted to the width less 36. A
    // label 64 wide gives a button of 100.
    const half = action.width / 2 + 18;
    const button =
      box(-half, -15, half * 2, 30, GOLD, 15) + at(0, -action.height / 2, write(action, "#2b1600"));
    // The button is drawn around its centre, so left-aligned text needs it moved right by half its
    // width. At 27 into its room of 42 and with 15 below its centre, it ends exactly at the
    // block's lower edge.
    drawn += at(anchor === "start" ? half : 0, title.height + lineRoom + 27, button);
  }
  return at(0, -(title.height + lineRoom + actionRoom) / 2, drawn);
}

/** A message beside its motif, or below it where the picture is narrow. */
export function advertisement(canvas: Canvas, subject: Subject) {
  const { width, height, chance } = canvas;
  const motif = chooseMotif(canvas, subject, PRIZES);
  // At 300 by 250 the picture counts as narrow. With a button the text gets 120 of the height and
  // starts at 114, and the motif shrinks to fit above it.
  if (width < height * 1.9) {
    const room = height * (subject.action ? 0.48 : 0.32);
    const top = height - room - 16;
    return (
      scene(canvas, motif, width / 2, top * 0.56, Math.min(top / 205, width / 260)) +
      confetti(canvas, [width * 0.1]) +
      box(0, top - 30, width, height - top + 30, DUSK) +
      at(width / 2, top + room / 2, message(canvas, subject, width * 0.84, room, "middle"))
    );
  }
  // The margins leave room for a carousel's arrows.
  const margin = width * 0.085;
  const scale = Math.min(0.88, width / 640);
  const motifRoom = 250 * scale;
  const isMirrored = chance.oneIn(3);
  const x = isMirrored ? margin + motifRoom / 2 : width - margin - motifRoom / 2;
  // The text takes what margins, motif and a gap of 20 leave: at a width of 1000 that is 1000 -
  // 170 - 220 - 20 = 590.
  const words = message(canvas, subject, width - 2 * margin - motifRoom - 20, 150, "start");
  return (
    scene(canvas, motif, x, height / 2, scale) +
    confetti(canvas, [x - motifRoom * 0.56, x + motifRoom * 0.62]) +
    at(isMirrored ? margin + motifRoom + 20 : margin, height / 2, words)
  );
}

export function header(canvas: Canvas, subject: Subject) {
  const { width, height } = canvas;
  // In a wide header the motif moves to the right, which keeps the left side free.
  const x = width * (width > height * 1.9 ? 0.72 : 0.5);
  return (
    scene(canvas, chooseMotif(canvas, subject, PRIZES), x, height / 2, 0.82) +
    confetti(
      canvas,
      [0.3, 0.44, 0.54, 0.92].map((share) => share * width),
    )
  );
}

function cover(canvas: Canvas, subject: Subject, usual: Motif[]) {
  const { width, height, palette, chance } = canvas;
  const motif = chooseMotif(canvas, subject, usual);
  const face = chance.pick(Object.values(faces));
  const title = fit(subject.name.toUpperCase(), face, width * 0.84, 62, 38);
  // Raised by half its height, the title is centred on the point where it is placed and tilts
  // around its own middle.
  const letters = at(0, -title.height / 2, emboss(title, chance.pick([GOLD, GOLD, SILVER]), palette.night));
  return (
    scene(canvas, motif, width / 2, height * 0.41, Math.min(height / 270, width / 260)) +
    box(0, height - 90, width, 90, DUSK) +
    at(width / 2, height - 43, letters, 1, face === faces.racing ? -4 : 0)
  );
}

export const game = (canvas: Canvas, subject: Subject) => cover(canvas, subject, SLOTS);

export const miniGame = (canvas: Canvas, subject: Subject) =>
  cover(canvas, subject, ["dice", "wheel", "rocket", "lottery", "gems"]);

export const sport = (canvas: Canvas, subject: Subject) =>
  cover(canvas, subject, Object.keys(sportMotifs) as Motif[]);
