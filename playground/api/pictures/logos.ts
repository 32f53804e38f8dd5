/*
 * Draws flat, brand-like pictures as strings of SVG: two wordmarks under an abstract mark, a crest
 * and a scannable code. The exported functions take a canvas and, where the picture carries text,
 * a subject, and join pieces of markup in painting order, so a later piece covers an earlier one.
 * A name goes through fit before write draws it, because its measured height decides where the
 * text below or around it sits. Marks, typefaces and emblems come from the canvas's chance.
 */
import { encode } from "uqr";
import { type Canvas, stage } from "./backdrops";
import { faces, fit, write } from "./lettering";
import { GLOW, GOLD, GROUND, SHADOW, SILVER } from "./paints";
import type { Subject } from "./posters";
import { around, at, box, disc, faded, oval, path, ring, stroke, times } from "./svg";
import { outlines } from "./things";

/** About 100 across, in two colours. */
const marks: ((first: string, second: string) => string)[] = [
  (first, second) =>
    around(6, (index) => path("M0-6C-22-22-14-42 0-50 14-42 22-22 0-6z", index % 2 ? first : second)),
  (first, second) =>
    stroke("M0-46 40-23v46L0 46-40 23v-46z", first, 8) + at(0, 0, path(outlines.bolt, second), 0.56),
  (first, second) =>
    times(3, (index) =>
      at(0, index * 26 - 26, stroke("M-44 4q22-24 44-4t44-4", index === 1 ? second : first, 12)),
    ),
  (first, second) => path("M-52 38-14-40 24 38z", first) + faded(0.9, path("M-4 38 24-16 52 38z", second)),
  (first, second) => ring(42, first, 9, "110 22") + at(0, 2, path(outlines.star, second), 0.54),
  (first, second) =>
    around(4, (index) => box(5, 5, 36, 36, index % 2 ? first : second, 6 + (index % 2) * 12)),
];

export function provider({ width, height, palette, chance }: Canvas, { name }: Subject) {
  // The lazy first group leaves the last word to the second: "AMBER REEF GAMES" gives "AMBER REEF"
  // and "GAMES". A single word stays whole in the first group, and the second falls back to an
  // empty string.
  const [, house = "", last = ""] = /^(.*?)(?: (\S+))?$/s.exec(name.toUpperCase()) ?? [];
  const word = fit(house, chance.pick(Object.values(faces)), width * 0.76, 36);
  const trade = fit(last, faces.plain, width * 0.7, 16);
  return (
    box(0, 0, width, height, palette.night) +
    faded(0.5, box(0, 0, width, height, GROUND) + oval(width / 2, 0, width, 150, GLOW)) +
    at(
      width / 2,
      height / 2,
      at(0, -38, chance.pick(marks)(palette.glow, "#fff"), 0.72) +
        at(0, 10, write(word, "#fff")) +
        at(0, 14 + word.height, write(trade, palette.glow)),
    )
  );
}

export function payment({ width, height, palette, chance }: Canvas, { name }: Subject) {
  // Hyphens and underscores become spaces, so that a name such as "bank-transfer" reads as two
  // words.
  const word = fit(name.replace(/[-_]/g, " ").toUpperCase(), faces.racing, width * 0.8, 56, 44);
  return (
    box(0, 0, width, height, SILVER) +
    at(width / 2, height / 2 - 32, chance.pick(marks)(palette.ground, palette.glow), 0.84) +
    at(width / 2, height / 2 + 52 - word.height / 2, write(word, palette.ground))
  );
}

/**
 * Each outline is drawn around the origin, because the crest nests scaled copies of one outline
 * inside each other.
 */
const shields = [
  "M0-70Q26-54 56-54V2Q56 48 0 74-56 48-56 2v-56Q-26-54 0-70z",
  "M0-72 62-36v72L0 72-62 36v-72z",
  "M0-66a66 66 0 1 0 .1 0z",
  "M-52-62H52V34L0 72-52 34z",
];

export function club(canvas: Canvas) {
  const { width, height, palette, chance } = canvas;
  const shield = chance.pick(shields);
  // Seven leaves hang 82 from the centre and are turned about it by 8, 23 and so on up to 98
  // degrees. The flipped copy in the crest makes the other branch.
  const leaves = times(7, (index) =>
    at(0, 0, at(0, 82, path("M0 0Q-6-13-24-8-16 6 0 0z", GOLD), 1, -12), 1, 8 + index * 15),
  );
  // The same outline is laid down at full size, at 0.9 and as a thin line at 0.8, which leaves a
  // gold rim.
  const crest =
    disc(100, SHADOW) +
    `${leaves}<g transform="scale(-1 1)">${leaves}</g>` +
    path(shield, GOLD) +
    at(0, 0, path(shield, GROUND), 0.9) +
    at(0, 0, stroke(shield, palette.glow, 1.5), 0.8) +
    at(0, 0, path(chance.pick(Object.values(outlines)), chance.pick([GOLD, SILVER])), 0.66);
  return stage(canvas, width / 2, height / 2) + at(width / 2, height / 2 - 2, crest, 0.96);
}

/** A code to scan, which holds the picture's name. */
export function qrCode({ width, height }: Canvas, { name }: Subject) {
  const { data, size } = encode(name, { border: 1 });
  // A dark cell becomes a unit square in one shared path, and a light cell adds nothing.
  const squares = data.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : "")));
  const side = Math.min(width, height);
  // The code fills the largest centred square: on 300 by 200 its side is 200 and it starts 50 from
  // the left.
  const code = at((width - side) / 2, (height - side) / 2, path(squares.join(""), "#000"), side / size);
  return box(0, 0, width, height, "#fff") + code;
}
