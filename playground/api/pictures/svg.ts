/**
 * Builds SVG markup as plain strings, so a drawing is made by joining and nesting the results.
 * Shapes are given in local coordinates, mostly around the origin, and groups wrapped around them
 * move, turn, repeat or fade them. Colours, path data and content go into the markup as they are.
 * Text has to pass through `escapeText` first, which blanks control characters and turns `<` into
 * `&#60;`. A generator seeded by text supplies repeatable variety: each draw changes its state, so
 * the same picture needs the same draws in the same order.
 */
export const escapeText = (text: string) =>
  text.replace(/\p{Cc}/gu, " ").replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * Two decimals keep the markup short: a third becomes 0.33.
 */
export const round = (value: number) => Math.round(value * 100) / 100;

/**
 * Indexes start at 0, and later drawings paint over earlier ones. A count of 0 gives an empty
 * string.
 */
export const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join("");

/** Puts what is drawn around the origin somewhere else. */
export const at = (x: number, y: number, content: string, scale = 1, degrees = 0) =>
  `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(degrees)}) scale(${scale.toFixed(3)})">${content}</g>`;

/** Repeats something evenly around the origin. */
export const around = (count: number, draw: (index: number) => string) =>
  times(count, (index) => `<g transform="rotate(${round((index * 360) / count)})">${draw(index)}</g>`);

export const faded = (opacity: number, content: string) => `<g opacity="${round(opacity)}">${content}</g>`;

export const path = (outline: string, fill: string) => `<path d="${outline}" fill="${fill}"/>`;

export const stroke = (outline: string, color: string, width: number) =>
  `<path d="${outline}" fill="none" stroke="${color}" stroke-width="${round(width)}" stroke-linecap="round" stroke-linejoin="round"/>`;

export const disc = (radius: number, fill: string, x = 0, y = 0) =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${fill}"/>`;

/**
 * The stroke lies half inside and half outside the radius: radius 43.5 with width 13 covers 37 to
 * 50.
 */
export const ring = (radius: number, color: string, width: number, dashes = "none") =>
  `<circle r="${round(radius)}" fill="none" stroke="${color}" stroke-width="${width}" stroke-dasharray="${dashes}"/>`;

export const oval = (x: number, y: number, radiusX: number, radiusY: number, fill: string) =>
  `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(radiusX)}" ry="${round(radiusY)}" fill="${fill}"/>`;

export const box = (x: number, y: number, width: number, height: number, fill: string, corner = 0) =>
  `<rect x="${round(x)}" y="${round(y)}" width="${round(width)}" height="${round(height)}" rx="${round(corner)}" fill="${fill}"/>`;

/** One of `count` equal slices of a disc; it points up. */
export function slice(radius: number, count: number, fill: string) {
  // Half the slice's angle lies on either side of straight up. With radius 50 and count 4 the
  // corners are at -35.36 and 35.36, both at height -35.36.
  const x = round(radius * Math.sin(Math.PI / count));
  const y = round(-radius * Math.cos(Math.PI / count));
  // The arc flags ask for the short way round, clockwise, so `count` must be at least 2.
  return path(`M0 0L${-x} ${y}A${round(radius)} ${round(radius)} 0 0 1 ${x} ${y}z`, fill);
}

/**
 * Spreads the colours evenly: three get the offsets 0, 0.5 and 1. It needs at least two, because
 * it divides by the number of gaps between them.
 */
const stops = (colors: string[]) =>
  colors
    .map((color, index) => `<stop offset="${round(index / (colors.length - 1))}" stop-color="${color}"/>`)
    .join("");

/**
 * Setting `x2` to 0 and `y2` to 1 replaces the default left-to-right direction. A shape uses the
 * gradient by naming its `id` in a `url(#…)` fill.
 */
export const downward = (id: string, ...colors: string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${stops(colors)}</linearGradient>`;

/**
 * The first colour is in the centre, the last at the edge.
 */
export const outward = (id: string, ...colors: string[]) =>
  `<radialGradient id="${id}">${stops(colors)}</radialGradient>`;

/** Chance that always falls the same way for the same text. */
export class Chance {
  private state = 2166136261;

  constructor(seed: string) {
    // `Math.imul` keeps the low 32 bits of the product, which an ordinary multiplication would
    // lose to rounding. The order of the characters counts.
    for (const character of seed) this.state = Math.imul(this.state ^ character.charCodeAt(0), 16777619);
  }

  between(low: number, high: number) {
    // `| 0` wraps the sum to 32 bits. The mixing below works on a copy, so the state itself just
    // advances by a fixed step.
    this.state = (this.state + 0x9e3779b9) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 16), 0x21f0aaad);
    mixed = Math.imul(mixed ^ (mixed >>> 15), 0x735a2d97);
    // `>>> 0` makes the number unsigned, so the fraction runs from 0 up to but not including 1.
    return low + (((mixed ^ (mixed >>> 15)) >>> 0) / 2 ** 32) * (high - low);
  }

  pick<Item>(items: readonly Item[]): Item {
    // The fraction stays below 1, so the index stays below the length. The list must not be empty.
    return items[Math.floor(this.between(0, items.length))]!;
  }

  oneIn(count: number) {
    // A draw from 0 up to 4 falls below 1 a quarter of the time; a count of 1 is always true.
    return this.between(0, count) < 1;
  }
}
