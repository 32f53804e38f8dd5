import type { Motif } from "./motifs";

export const PICTURES_PATH = "/api/pictures/";

/** The kinds of drawn pictures, each with its usual width and height. */
export const usualSizes = {
  banner: [564, 160],
  promotion: [480, 320],
  /** Without letters: a page writes its own over it. */
  header: [1024, 320],
  game: [320, 220],
  sport: [320, 220],
  "mini-game": [200, 200],
  provider: [320, 200],
  payment: [160, 96],
  dealer: [240, 240],
  avatar: [240, 240],
  "generated-avatar": [512, 512],
  club: [240, 240],
  qr: [210, 210],
} as const;

export type PictureKind = keyof typeof usualSizes;
export type Gender = "male" | "female";
export type Size = readonly [width: number, height: number];

export interface PictureOptions {
  /** Without one, the name decides. */
  motif?: Motif;
  /** A smaller line under the title of a banner or promotion. */
  line?: string;
  /** The text of a drawn button on a banner or promotion. */
  action?: string;
  gender?: Gender;
  size?: Size;
}

/** The name is lettered as the title and decides colours and layout: one address, one picture. */
export function pictureUrl(
  origin: string,
  kind: PictureKind,
  name: string | number,
  options: PictureOptions = {},
) {
  const given = Object.entries({ ...options, size: options.size?.join("x") }).filter(([, value]) => value);
  const query = new URLSearchParams(given as string[][]);
  return `${origin}${PICTURES_PATH}${kind}/${encodeURIComponent(name)}${given.length ? `?${query}` : ""}`;
}

/** The files in the folder "clips", all of a banner's proportion. */
export const clipTypes = {
  "wheel.webm": "video/webm",
  "jackpot.gif": "image/gif",
  "jackpot-first-frame.jpg": "image/jpeg",
};

export const clipUrl = (origin: string, file: keyof typeof clipTypes) =>
  `${origin}${PICTURES_PATH}clips/${file}`;

/** Answers "not found", to a picture and to a video alike. */
export const brokenUrl = (origin: string) => `${origin}${PICTURES_PATH}missing`;
