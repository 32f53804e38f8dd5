/* Portraits: the head is around the origin, the shoulders end 100 below it. */
import type { Gender } from "./address";
import { type Canvas, sparkles, stage } from "./backdrops";
import { GLOW, GOLD, INK, RED } from "./paints";
import type { Subject } from "./posters";
import { at, box, type Chance, disc, faded, oval, path, stroke } from "./svg";
import { outlines } from "./things";

/**
 * The last tone has a rule of its own: portrait limits it to the first two hair colours, so the
 * order of both lists matters.
 */
const SKINS = ["#fbd9bd", "#f3c29b", "#e0a578", "#bd7d51", "#8d5636"];
const HAIR = ["#1d1618", "#38221a", "#6a3a1e", "#b4501f", "#e2b45a"];

/**
 * Takes a shape drawn for one side and adds its reflection across the vertical axis, so the half
 * must be placed at its true distance from the middle.
 */
const mirrored = (half: string) => `${half}<g transform="scale(-1 1)">${half}</g>`;

/** The hair behind the head, and that in front of it. */
const haircuts: Record<Gender, [back: string, front: string][]> = {
  male: [
    ["", "M-35-8C-46-44-26-60-8-60 10-72 48-58 35-8L30-28Q0-26-20-38-30-30-35-8z"],
    ["", "M-35-10C-40-64 40-64 35-10L28-32Q0-40-28-32z"],
    [
      "",
      "M-35-8Q-46-26-38-38q-4-16 12-18 6-14 22-8 14-8 24 4 18 0 18 18Q46-28 35-8L29-30Q14-24 4-34-14-24-29-30z",
    ],
  ],
  female: [
    [
      "M-42-14C-46-74 46-74 42-14 42 20 60 40 44 66h-88C-60 40-42 20-42-14z",
      "M-37 0C-46-66 46-66 37 0Q30-24 12-36-4-16-30-14z",
    ],
    ["M-44-10C-46-74 46-74 44-10Q52 36 26 40h-52Q-52 36-44-10z", "M-37-4C-44-66 44-66 37-4L30-20H-30z"],
    ["M0-80a19 17 0 1 0 .1 0z", "M-36-2C-48-68 48-68 36-2Q28-28 0-37-28-28-36-2z"],
    ["M0-70C62-70 70 30 26 32h-52C-70 30-62-70 0-70z", "M-36-6C-40-62 40-62 36-6Q24-34 0-34T-36-6z"],
  ],
};

/**
 * Reaches down to 130, past the 100 that meets the picture's lower edge, so no gap shows below the
 * clothes.
 */
const SHOULDERS = "M-78 130V98Q-76 68-44 60L-15 48Q0 72 15 48L44 60Q76 68 78 98v32z";

const HOOD = "M-18 42Q-46 44-44 62-20 80 0 74-16 60-18 42z";

/**
 * The vest leaves the middle of the white shirt open. The knot is painted after both halves of the
 * bow tie to cover where they meet.
 */
const uniform = (vest: string) =>
  path(SHOULDERS, "#f6f7fb") +
  mirrored(path("M-54 130V64L-28 54 0 108v22z", vest) + path("M-15 46 0 60-14 70-22 52z", "#d9deea")) +
  mirrored(path("M0 62-16 54v17z", RED)) +
  disc(4, "#9c0c2a", 0, 62) +
  box(24, 84, 20, 7, GOLD, 2);

/**
 * The colour is the main one of the garment; in the second outfit it goes to the jacket, over a
 * shirt that stays white.
 */
const outfits: ((color: string) => string)[] = [
  (color) => path(SHOULDERS, color) + stroke("M-16 50Q0 72 16 50", "#0003", 5),
  (color) =>
    path(SHOULDERS, "#fff") +
    mirrored(
      path("M-78 130V98Q-76 68-44 60L-18 49 0 112v18z", color) +
        path("M-18 49-36 68-24 74-28 82 0 112z", "#0004"),
    ),
  (color) =>
    path(SHOULDERS, color) +
    mirrored(path(HOOD, color) + path(HOOD, "#fff2") + stroke("M-11 76v20", "#fff", 2.5)),
];

const sunglasses = mirrored(
  path("M-3-11h-28q-2 22 13 21Q-4 10-3-11z", INK) +
    stroke("M0-9h-34", INK, 3) +
    stroke("M-23 2-15-6", "#fff6", 2),
);
const spectacles = mirrored(stroke("M-14-13a11 10 0 1 0 .1 0M0-5h-3M-25-5-34-8", INK, 2));
/**
 * Drawn from crown to brim, so the brim covers the lower edge of the band.
 */
const hat = (band: string) =>
  path("M-36-32-30-68Q0-60 30-68L36-32z", "#262a3d") + box(-35, -45, 70, 10, band) + oval(0, -31, 56, 8, INK);
const crown = at(4, -62, path(outlines.crown, GOLD) + disc(7, RED, 0, 14), 0.56, 8);

/**
 * Builds the person from back to front: rear hair, neck, clothes, ears, face, features, front
 * hair, accessory. The clothes must follow the neck to form a collar, and the front hair must
 * follow the face to shape the forehead. A hat or crown comes last and lies over the hair.
 */
function portrait(chance: Chance, gender: Gender, clothes: string, accessory = "") {
  const skin = chance.pick(SKINS);
  const hair = chance.pick(skin === SKINS.at(-1) ? HAIR.slice(0, 2) : HAIR);
  const [back, front] = chance.pick(haircuts[gender]);
  const isWoman = gender === "female";
  // This is the left eye with its lashes and brow; mirroring makes the right one. The iris sits
  // half a unit towards the nose, which keeps the gaze together.
  const eye =
    oval(-14, -3, 6.2, 4.2, "#fff") +
    disc(3.5, chance.pick(["#3b2416", "#245a8d", "#2f6b45"]), -13.5, -3) +
    disc(1.7, INK, -13.5, -3) +
    stroke(isWoman ? "M-22-6-20-5Q-14-10-8-4" : "M-20-4Q-14-9-8-4", INK, 1.6) +
    stroke("M-22-13Q-15-17-7-14", hair, isWoman ? 2 : 3.4);
  const beard = path("M-33 2Q-34 44 0 47 34 44 33 2 28 20 16 16 0 10-16 16-28 20-33 2z", hair);
  const smile = path("M-11 21Q0 24 11 21 7 30 0 30T-11 21z", "#fff");
  // Lips and smile share one outline. The white smile is painted afterwards and hides the inner
  // half of the stroke, so a stroke of 4 shows as lips about 2 wide.
  const lips = stroke(
    "M-11 21Q0 23 11 21 7 30 0 30T-11 21z",
    isWoman ? "#cf2f4f" : "#8a3b2c",
    isWoman ? 4 : 2,
  );
  return (
    path(back, hair) +
    box(-16, 24, 32, 50, skin) +
    path("M-16 24h32v16Q0 56-16 44z", "#0002") +
    clothes +
    mirrored(oval(-33, 2, 6, 9, skin) + (isWoman ? disc(3.6, GOLD, -34, 14) : "")) +
    path(`M-33-16C-33-58 33-58 33-16V4Q${isWoman ? "29 36 0 42-29 36" : "33 40 0 43-33 40"}-33 4z`, skin) +
    mirrored(eye + oval(-21, 12, 7, 4.5, "#f0506022")) +
    (!isWoman && chance.oneIn(2) ? beard : "") +
    stroke("M-4 11Q0 14 4 11", "#0004", 1.8) +
    lips +
    smile +
    path(front, hair) +
    accessory
  );
}

/** Numbered avatars take turns, so that presets show as many women as men. */
function genderOf({ chance }: Canvas, { name, gender }: Subject): Gender {
  // A name of digits alone goes by parity: "4" is a woman, "7" a man. Other names take a random
  // draw, which happens even when the subject states a gender, so stating it doesn't shift the
  // choices that follow.
  const isEven = /^\d+$/.test(name) ? Number(name) % 2 === 0 : chance.oneIn(2);
  return gender ?? (isEven ? "female" : "male");
}

/**
 * Puts the head's origin 108 above the lower edge. At a scale of 1.08, the 100 units down to the
 * end of the shoulders fill exactly that.
 */
const seated = ({ width, height }: Canvas, person: string) => at(width / 2, height - 108, person, 1.08);

export function avatar(canvas: Canvas, subject: Subject) {
  const { width, height, palette, chance } = canvas;
  // Repeated entries are weights: the accent colour is listed twice among four, so it comes up
  // half the time.
  const clothes = chance.pick(outfits)(
    chance.pick([palette.ground, palette.accent, palette.accent, "#262a3d"]),
  );
  // Three of the six entries are empty, so about half of these avatars wear nothing extra.
  const accessory = chance.pick(["", "", "", sunglasses, spectacles, hat(palette.accent)]);
  return (
    box(0, 0, width, height, palette.ground) +
    faded(0.6, box(0, 0, width, height, palette.glow)) +
    disc(84, "#ffffff2b", width / 2, height - 100) +
    seated(canvas, portrait(chance, genderOf(canvas, subject), clothes, accessory))
  );
}

export function generatedAvatar(canvas: Canvas, subject: Subject) {
  const { width, height, palette, chance } = canvas;
  const clothes = chance.pick(outfits)(palette.accent);
  // Accessories are plain markup and can be joined, and the piece named last is painted on top.
  const accessory = chance.pick([crown, crown + sunglasses, hat(GOLD) + sunglasses]);
  return (
    stage(canvas, width / 2, height / 2) +
    disc(130, GLOW, width / 2, height / 2) +
    at(width / 2, height / 2, sparkles(canvas), 0.8) +
    seated(canvas, portrait(chance, genderOf(canvas, subject), clothes, accessory))
  );
}

export function dealer(canvas: Canvas, subject: Subject) {
  const { width, height, chance } = canvas;
  // The gender is settled before the vest colour is picked, because arguments are evaluated from
  // left to right.
  return (
    stage(canvas, width / 2, height / 2) +
    seated(canvas, portrait(chance, genderOf(canvas, subject), uniform(chance.pick([INK, "#6d1028"]))))
  );
}
