import { escapeText, round } from "./svg";

export interface Face {
  attributes: string;
  /** How much wider than the plain face its letters run. */
  stretch: number;
}

const SANS = `font-family="Helvetica Neue,Arial,Liberation Sans,sans-serif"`;

export const faces = {
  plain: { attributes: `${SANS} font-weight="700"`, stretch: 1 },
  racing: { attributes: `${SANS} font-weight="900" font-style="italic"`, stretch: 1 },
  classic: {
    attributes: `font-family="Georgia,DejaVu Serif,Liberation Serif,serif" font-weight="700"`,
    stretch: 1.08,
  },
} satisfies Record<string, Face>;

const LINE_HEIGHT = 1.04;

const letterWidths: [RegExp, number][] = [
  [/[ Iijl.,:'!]/, 0.29],
  [/[ftr-]/, 0.36],
  [/[MWmw%]/, 0.88],
  [/[\u2e80-\uffff]/, 1],
  [/[\p{Lu}&]/u, 0.7],
];

/** In font sizes. An estimate: the drawn line is then held to it, whatever font the device has. */
const widthOf = (text: string, { stretch }: Face) =>
  [...text].reduce(
    (sum, letter) => sum + stretch * (letterWidths.find(([letters]) => letters.test(letter))?.[1] ?? 0.57),
    0,
  );

/** Breaks a text into at most `count` lines of about the same length. */
function breakLines(text: string, count: number) {
  const lines = [""];
  for (const word of text.trim().split(/\s+/)) {
    const line = lines.pop()!;
    const isFull = line && lines.length + 1 < count && line.length + word.length / 2 > text.length / count;
    lines.push(...(isFull ? [line, word] : [`${line} ${word}`.trim()]));
  }
  return lines;
}

export interface Lettering {
  lines: string[];
  face: Face;
  size: number;
  width: number;
  height: number;
}

/** The largest letters in which a text fits a room; a further line must make them clearly larger. */
export function fit(text: string, face: Face, width: number, height: number, largest = height): Lettering {
  return [1, 2, 3]
    .map((count) => {
      const lines = breakLines(text, count);
      const widest = Math.max(...lines.map((line) => widthOf(line, face)));
      const size = Math.min(largest, width / widest, height / (lines.length * LINE_HEIGHT));
      return { lines, face, size, width: widest * size, height: lines.length * size * LINE_HEIGHT };
    })
    .reduce((best, next) => (next.size > best.size * 1.12 ? next : best));
}

export type Anchor = "start" | "middle";

/** The top of the first line is at the origin. */
export const write = ({ lines, face, size }: Lettering, fill: string, anchor: Anchor = "middle") =>
  lines
    .map(
      (line, index) =>
        `<text y="${round(size * (0.87 + index * LINE_HEIGHT))}" ${face.attributes} font-size="${round(size)}" text-anchor="${anchor}" textLength="${round(widthOf(line, face) * size)}" lengthAdjust="spacingAndGlyphs" fill="${fill}">${escapeText(line)}</text>`,
    )
    .join("");

/** A few signs, centred on the origin. */
export const sign = (text: string | number, size: number, fill: string, face: Face = faces.plain) =>
  `<text y="${round(size * 0.35)}" ${face.attributes} font-size="${size}" text-anchor="middle" fill="${fill}">${escapeText(String(text))}</text>`;

/** Letters with an edge and a depth, as games wear their titles. */
export function emboss(lettering: Lettering, fill: string, edge: string) {
  const outlined = (color: string, width: number, drop: number) =>
    `<g stroke="${color}" stroke-width="${round(lettering.size * width)}" stroke-linejoin="round" transform="translate(0 ${round(lettering.size * drop)})">${write(lettering, color)}</g>`;
  return outlined("#000a", 0.26, 0.09) + outlined(edge, 0.18, 0.02) + write(lettering, fill);
}
