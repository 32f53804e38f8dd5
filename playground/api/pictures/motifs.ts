/* What a picture shows: still lifes around the origin, about 200 high and a little wider. */
import { sign } from "./lettering";
import { ACCENT, BRONZE, DRUM, GOLD, INK, RED, ROUNDNESS, RUBY, SHADOW, SILVER } from "./paints";
import { around, at, box, type Chance, disc, oval, path, ring, slice, stroke, times } from "./svg";
import {
  ball,
  bell,
  card,
  cherries,
  chip,
  coin,
  die,
  gem,
  numberBall,
  outlines,
  pile,
  seven,
  ticket,
} from "./things";

/**
 * Used by position: the wheel needs all six entries, and the lottery balls read up to the fifth.
 */
const BRIGHT = ["#e11d48", "#2563eb", "#16a34a", "#9333ea", "#f97316", "#0891b2"];
/**
 * Four of a kind takes its suits from here by position, so the four must differ.
 */
const SUITS = ["spade", "heart", "club", "diamond"] as const;

const chipPile = (count: number, color: string) => pile(count, color, "#fff", color);
const coinPile = (count: number) => pile(count, "#e09a16", "#f7c53d", GOLD);
/**
 * The piles come before the thing and are partly covered by it, while the single coin comes last
 * and lies in front.
 */
const withCoins = (thing: string) =>
  at(-82, 76, coinPile(4), 0.7) + at(84, 78, coinPile(6), 0.66) + thing + at(-58, 74, coin(), 0.36, -14);
/**
 * A bulb is a faint wide disc under a small white one, set above the centre and repeated around
 * it.
 */
const bulbs = (count: number, radius: number) =>
  around(count, () => disc(6, "#fff5", 0, -radius) + disc(3, "#fff", 0, -radius));
/**
 * Enlarges and tilts a ball over a shadow that stays level, because the shadow is outside the
 * turned group.
 */
const large = (thing: string) => oval(0, 86, 84, 16, SHADOW) + at(0, 0, thing, 1.6, -14);

/**
 * Only the slices and their numbers turn by the given degrees; rim, bulbs, shading and pointer
 * stay upright. Colours repeat after six slices and numbers after four, and twelve is a multiple
 * of both, so neither pattern breaks where the circle closes.
 */
const prizeWheel = (degrees: number) =>
  disc(96, BRONZE, 0, 4) +
  disc(96, GOLD) +
  ring(88, "#7a1230", 10) +
  at(
    0,
    0,
    around(
      12,
      (index) =>
        slice(81, 12, BRIGHT[index % 6]!) + at(0, -62, sign([5, 20, 10, 50][index % 4]!, 18, "#fff")),
    ),
    1,
    degrees,
  ) +
  disc(81, ROUNDNESS) +
  bulbs(18, 88) +
  at(0, 0, coin(), 0.42) +
  path("M-13-102h26L0-72z", SILVER);

/**
 * Made for three symbols, centred at -68, 0 and 68; a fourth would land at 136, beyond the
 * cabinet's edge at 114. The row of eleven lights is symmetrical, so repeating it after half a
 * turn puts the same row along the lower edge.
 */
const reels = (symbols: string[]) =>
  box(-114, -60, 228, 132, BRONZE, 22) +
  box(-114, -66, 228, 132, GOLD, 22) +
  box(-108, -60, 216, 120, "#4a0d22", 17) +
  times(11, (index) => around(2, () => disc(2.8, "#fff3b0", -90 + index * 18, -53))) +
  symbols
    .map((symbol, index) => at(index * 68 - 68, 0, box(-32, -46, 64, 92, DRUM, 7) + at(0, 0, symbol, 0.6)))
    .join("");

function roulette(chance: Chance) {
  // The first pocket is green, then red and dark alternate. With 25 pockets the last one, at index
  // 24, is dark, so it differs from its green neighbour. Steps of 14 modulo 37 give 0, 14, 28, 5,
  // 19 and so on, which look shuffled and don't repeat within 25 pockets, since 14 and 37 share no
  // factor.
  const pocket = (index: number) =>
    slice(76, 25, index ? (index % 2 ? RED : INK) : "#12a150") +
    at(0, -67, sign((index * 14) % 37, 10, "#fff"));
  // Built from the outside in, as each smaller disc covers the middle of the one before. The white
  // ball comes last, on the dark ring of radius 51, and turns with the wheel.
  const wheel =
    disc(98, "#6b2f12") +
    ring(96, GOLD, 4) +
    disc(85, "#30140a") +
    around(25, pocket) +
    ring(77, GOLD, 2.5) +
    ring(51, "#0006", 14) +
    ring(58, GOLD, 1.5) +
    disc(44, GOLD) +
    disc(41, "#8a4419") +
    around(4, () => box(-2.5, -32, 5, 32, "#ffd54a") + disc(5.5, GOLD, 0, -32)) +
    disc(11, GOLD) +
    disc(98, ROUNDNESS) +
    disc(5.5, "#fff", 0, -51);
  return (
    disc(98, "#1c0b04", 0, 7) +
    at(0, 0, wheel, 1, chance.between(-40, 40)) +
    at(-92, 62, chip(chance.pick(BRIGHT)), 0.56) +
    at(96, 72, chipPile(5, chance.pick(BRIGHT)), 0.66)
  );
}

/**
 * Fans the cards out, later ones on top. Mixed ranks share one suit, so ten to ace makes a royal
 * flush, while equal ranks take a different suit each. The suit is drawn in both cases.
 */
function hand(chance: Chance, ranks: string[]) {
  const suit = chance.pick(SUITS);
  const isOfAKind = new Set(ranks).size === 1;
  // A card sits 104 above a pivot near the picture's lower edge and turns about it. The step
  // narrows as the hand grows: two cards lie at -11 and 11 degrees, five at 14.8 degrees apart
  // from -29.6 to 29.6.
  const fanned = (rank: string, index: number) =>
    at(
      0,
      110,
      at(0, -104, card(rank, isOfAKind ? SUITS[index]! : suit)),
      1.15,
      (index - (ranks.length - 1) / 2) * (10 + 24 / ranks.length),
    );
  return ranks.map(fanned).join("");
}

/**
 * The handles come first so that the bowl covers their inner ends. The translucent brown shape
 * over the right side is the shade.
 */
const trophy = () =>
  stroke("M-48-68h-28c0 42 16 56 42 60M48-68h28c0 42-16 56-42 60", "#e9a81f", 10) +
  path("M-10 14h20q0 32 24 44h-68q24-12 24-44z", GOLD) +
  path("M-54-84H54C54-20 38 18 0 24-38 18-54-20-54-84z", GOLD) +
  path("M30-84h24C54-20 38 18 0 24 24 4 32-30 30-84z", "#9a5b0b44") +
  box(-60, -92, 120, 12, GOLD, 6) +
  stroke("M-40-68q1 40 14 60", "#fffb", 5) +
  at(0, -38, path(outlines.spade, BRONZE), 0.46) +
  box(-46, 56, 92, 36, INK, 6) +
  box(-26, 66, 52, 15, GOLD, 3);

/**
 * The three balls sit on the points, so the middle one is higher. The band follows the points and
 * covers their base, and its stones cover the band.
 */
const crown = () =>
  path("M-62 20C-70-70 70-70 62 20z", RUBY) +
  path("M-68 50-88-40-42-2 0-72 42-2 88-40 68 50z", GOLD) +
  path("M0-72 42-2 88-40 68 50H0z", "#9a5b0b30") +
  [-88, 0, 88].map((x) => at(x, x ? -46 : -78, ball("#fff", ""), 0.2)).join("") +
  box(-74, 44, 148, 24, GOLD, 9) +
  times(5, (index) => at(index * 28 - 56, 56, ball(BRIGHT[index % 2]!, ""), 0.13)) +
  at(0, 8, gem(RED), 0.44);

/**
 * The lid overlaps the box, and the dark strip shows only below the lid's edge, as its shadow. The
 * ribbon and bow come last to run over both.
 */
const gift = () =>
  box(-60, -14, 120, 100, ACCENT, 6) +
  box(-60, -14, 120, 20, "#0004") +
  box(-70, -36, 140, 32, ACCENT, 6) +
  box(-70, -36, 140, 32, "#fff3", 6) +
  box(-13, -36, 26, 122, GOLD) +
  stroke("M0-42C-20-98-76-76-46-50q14 9 46 8C20-98 76-76 46-50q-14 9-46 8", GOLD, 12) +
  box(-13, -54, 26, 22, GOLD, 8);

/**
 * Painted from back to front: lid, treasure, then the box, whose front hides whatever hangs below
 * its upper edge. The coins heap up towards the middle, and every second one is 14 lower: index 4
 * lies at -22, index 5 at -12 and index 0 at -6.
 */
const chest = () =>
  path("M-72 0-80-56q80-42 160 0L72 0z", GOLD) +
  path("M-62 0-69-50q69-34 138 0L62 0z", "#4d1f0c") +
  times(11, (index) => at(index * 12 - 60, -26 + Math.abs(index - 5) * 4 + (index % 2) * 14, coin(), 0.34)) +
  at(-24, -32, gem(RED), 0.4, -18) +
  at(28, -26, gem("#22c7ee"), 0.36, 20) +
  box(-78, 2, 156, 82, GOLD, 8) +
  box(-68, 14, 136, 60, "#7c3512", 3) +
  stroke("M-66 34H66M-66 54H66", "#0004", 2) +
  box(-16, 6, 32, 42, GOLD, 9) +
  disc(5, INK, 0, 24) +
  box(-2, 24, 4, 14, INK);

/**
 * Drawn upright, flames first, so that fins and body cover their upper ends. The motif that uses
 * it adds the tilt.
 */
const rocket = () =>
  path("M-18 46Q-26 86 0 122 26 86 18 46z", "#ff7a1a") +
  path("M-10 46Q-13 74 0 96 13 74 10 46z", "#ffe98a") +
  path("M-28 0Q-62 26-56 70L-22 44h44L56 70Q62 26 28 0z", RUBY) +
  path("M0-104C42-64 42 0 24 50h-48C-42 0-42-64 0-104z", SILVER) +
  path("M0-104Q22-83 30-54h-60Q-22-83 0-104z", RUBY) +
  path("M0-104C42-64 42 0 24 50H10C22 0 22-64 0-104z", "#0002") +
  disc(19, GOLD, 0, -20) +
  at(0, -20, ball("#1d9bf0", ""), 0.28);

function anchor() {
  // One outline is stroked twice: a bronze copy, slightly wider and shifted down and right, shows
  // past the gold one as its thickness.
  const outline = "M0-58V78M-36-36h72M-68 26Q-56 76 0 80 56 76 68 26";
  return (
    at(2, 5, stroke(outline, BRONZE, 17)) +
    at(0, -74, ring(16, GOLD, 10)) +
    stroke(outline, GOLD, 16) +
    path("M-76 0-46 34-86 42zM76 0 46 34 86 42zM0 100-18 78h36z", GOLD) +
    stroke("M-3-24V62", "#fff9", 3) +
    at(0, -36, gem(RED), 0.3)
  );
}

const pentagon = path("M0-17 16-5 10 14h-20L-16-5z", INK);

/**
 * The check against Record keeps the exact keys, from which Motif is derived, and still makes sure
 * that each entry turns a chance into markup. Entries with nothing to vary leave out the
 * parameter.
 */
const casinoMotifs = {
  chips: (chance) =>
    at(4, 46, chipPile(11, INK)) +
    at(-68, 64, chipPile(7, RED)) +
    at(74, 68, chipPile(5, "#2563eb")) +
    at(4, 52, chip(chance.pick(BRIGHT)), 0.86, 12) +
    at(84, -56, chip("#16a34a"), 0.46, 24),
  cards: (chance) =>
    hand(chance, ["A", chance.pick(["K", "Q", "J"])]) +
    at(-76, 76, chipPile(5, chance.pick(BRIGHT)), 0.8) +
    at(76, 54, chip(chance.pick(BRIGHT)), 0.66, 14),
  poker: (chance) =>
    hand(chance, chance.oneIn(2) ? ["10", "J", "Q", "K", "A"] : ["A", "A", "A", "A"]) +
    at(-24, 68, chip(INK), 0.52) +
    at(18, 70, chip(chance.pick(BRIGHT)), 0.58, 20),
  reels: (chance) => {
    const symbol = () => chance.pick([seven(), cherries(), bell(), gem("#2563eb")]);
    // Half the time one symbol is picked once and fills all three reels. Otherwise the middle is a
    // seven and the outer two are picked separately, so they may still match.
    const symbols = chance.oneIn(2) ? Array(3).fill(symbol()) : [symbol(), seven(), symbol()];
    return at(0, 0, reels(symbols), 1, chance.between(-7, 7)) + at(98, 66, coin(), 0.44, 14);
  },
  roulette,
  wheel: (chance) => prizeWheel(chance.between(0, 360)),
  dice: (chance) =>
    at(50, -20, die(chance.pick(BRIGHT), "#fff"), 1.2, 18) + at(-42, 22, die("#eef1f8", INK), 1.35, -14),
  lottery: (chance) => {
    // Rounding up turns 12.3 into 13 and keeps the highest number at 49. Balls are numbered
    // independently, so a number can occur twice.
    const drawn = (color: number) => numberBall(BRIGHT[color]!, Math.ceil(chance.between(0, 49)));
    return (
      at(46, -58, drawn(2), 0.6, 10) +
      at(-74, 0, drawn(1), 0.86, -20) +
      at(76, 26, drawn(4), 0.82, 18) +
      at(0, 22, drawn(0), 1.24, -8)
    );
  },
  gems: (chance) =>
    at(-78, 30, gem("#16c060"), 0.8, -22) +
    at(78, 30, gem("#f0264f"), 0.8, 22) +
    at(0, 0, gem(chance.pick(["#22b8f0", "#b455f5", "#f5a623"])), 1.7),
  fruit: () => at(-72, 6, bell(), 0.95, -18) + at(0, -6, seven(), 1.55, 4) + at(68, 28, cherries(), 1, 8),
  coins: () =>
    at(-8, 44, coinPile(11)) +
    at(-72, 66, coinPile(6)) +
    at(70, 62, coinPile(8)) +
    at(6, 52, coin(), 0.84, -12) +
    at(-76, -54, coin(), 0.4, 20),
  tickets: () =>
    at(-8, -26, ticket(RUBY, "#ffe9a8"), 1.2, -20) + at(6, 26, ticket(GOLD, "#6b3a05"), 1.34, -6),
  trophy: () => withCoins(trophy()),
  crown: () => withCoins(at(0, 0, crown(), 1, -6)),
  gift: () => withCoins(at(0, 0, gift(), 1, 5)),
  chest: () => withCoins(chest()),
  anchor: () => withCoins(at(0, -4, anchor(), 0.96, 10)),
  rocket: () => at(-78, -40, coin(), 0.4, -20) + at(76, 52, coin(), 0.5, 16) + at(0, 0, rocket(), 1, 42),
} satisfies Record<string, (chance: Chance) => string>;

export const sportMotifs = {
  // The middle patch is drawn once, while seams and outer patches repeat five times around it. The
  // outer patches end about 50 from the centre, to meet the ball's rim.
  football: () =>
    large(
      ball(
        "#fff",
        pentagon +
          around(
            5,
            () =>
              stroke("M0-17v-14M13-39 25-35 33-24", INK, 1.2) +
              path("M0-31-14-40-11-48.8q11-2.4 22 0L14-40z", INK),
          ),
      ),
    ),
  tennis: () =>
    large(
      ball(
        "#cfe82c",
        around(2, () => stroke("M-33-35C-6-18-6 18-33 35", "#fff", 4)),
      ),
    ),
  basketball: () =>
    large(ball("#f47b20", stroke("M0-49V49M-49 0H49M-34-35Q-8 0-34 35M34-35Q8 0 34 35", "#3b1503", 2.2))),
  hockey: () => {
    // One stick is drawn, and its mirror image crosses it.
    const stick =
      stroke("M-62-88 38 44q8 10 22 10h34", SILVER, 14) + stroke("M-62-88-42-62M66 54h22", RED, 15);
    const puck = path("M-46 0v20a46 17 0 0 0 92 0V0z", "#0b0d16") + oval(0, 0, 46, 17, "#3a415a");
    return `${stick}<g transform="scale(-1 1)">${stick}</g>${at(0, 56, puck + oval(0, 0, 24, 8, GOLD), 0.9)}`;
  },
  racing: () => {
    // Seven columns, an odd number, make the parity of the index alternate along a row and also
    // from one row to the next: 0 is dark, 7 below it is white. An even number of columns would
    // give stripes.
    const square = (index: number) => {
      const column = index % 7;
      const fill = index % 2 ? "#fff" : INK;
      // The sine depends on the column alone, so a whole column shifts together and the flag
      // waves. Squares are 22.4 wide at steps of 22, so they overlap slightly and leave no
      // hairlines.
      return at(column * 22, Math.floor(index / 7) * 22 + Math.sin(column) * 7, box(0, 0, 22.4, 22.4, fill));
    };
    return at(-84, -66, times(35, square) + box(-8, -10, 8, 180, GOLD, 4) + disc(9, GOLD, -4, -12), 1, -8);
  },
} satisfies Record<string, () => string>;

/**
 * The sports are also exported on their own, because posters choose the background by that group.
 */
export const motifs = { ...casinoMotifs, ...sportMotifs };

export type Motif = keyof typeof motifs;

/**
 * The first match wins, so the order matters: a "Poker Series" gets poker, not the trophy, because
 * poker stands higher. The word boundary lets "Race" match but not "Grace". The expressions have
 * no global flag, so testing one leaves no position behind for the next title.
 */
const keywords: [RegExp, Motif][] = [
  [/football|soccer/i, "football"],
  [/tennis/i, "tennis"],
  [/basket/i, "basketball"],
  [/hockey/i, "hockey"],
  [/\brace|racing|motor/i, "racing"],
  [/roulette/i, "roulette"],
  [/blackjack|baccarat|card|higher/i, "cards"],
  [/poker|hold.?em|omaha/i, "poker"],
  [/dice|craps/i, "dice"],
  [/keno|bingo|lott/i, "lottery"],
  [/wheel/i, "wheel"],
  [/ticket|satellite/i, "tickets"],
  [/\bcup\b|series|champion/i, "trophy"],
  [/seven|fruit|cherr/i, "fruit"],
  [/anchor|harbour/i, "anchor"],
];

/** A title that names its subject gets it. */
export const motifNamedIn = (title: string) => keywords.find(([words]) => words.test(title))?.[1];
