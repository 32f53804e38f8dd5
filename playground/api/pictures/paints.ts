/*
 * Holds the colour schemes and the paints that the drawings fill with. Most paints are references
 * to gradients by id, and they resolve only in a document that also contains the output of paints.
 * That output is built from one palette, so the same drawing takes on other colours with another
 * palette.
 */
import { downward, outward } from "./svg";

/**
 * Night and glow must be six-digit hex colours, because paints appends two digits of opacity to
 * them: "#14052e" becomes "#14052eb0".
 */
export interface Palette {
  night: string;
  ground: string;
  glow: string;
  accent: string;
}

export const palettes: Palette[] = [
  { night: "#14052e", ground: "#4a148c", glow: "#d946ef", accent: "#22d3ee" },
  { night: "#02122e", ground: "#0b3d91", glow: "#38bdf8", accent: "#fb7185" },
  { night: "#01190f", ground: "#065f46", glow: "#34d399", accent: "#f43f5e" },
  { night: "#22030a", ground: "#8f1027", glow: "#ff7043", accent: "#38bdf8" },
  { night: "#031a22", ground: "#0b6374", glow: "#2dd4bf", accent: "#fb923c" },
  { night: "#2a0a1e", ground: "#a3312a", glow: "#fbbf24", accent: "#a78bfa" },
  { night: "#0a0a23", ground: "#312e9c", glow: "#8b8cff", accent: "#f472b6" },
  { night: "#26041d", ground: "#8d1458", glow: "#ff6fae", accent: "#2dd4bf" },
  { night: "#08080c", ground: "#29241f", glow: "#d9a441", accent: "#ef4444" },
];

/**
 * Each id here must match a name given to a gradient below; renaming one side alone would leave
 * shapes without their paint.
 */
export const GOLD = "url(#gold)";
export const SILVER = "url(#silver)";
export const RUBY = "url(#ruby)";
export const ACCENT = "url(#accent)";
export const GROUND = "url(#ground)";
export const GLOW = "url(#glow)";
export const SHADOW = "url(#shadow)";
/** Laid over a flat disc, it makes a ball of it. */
export const ROUNDNESS = "url(#roundness)";
export const DRUM = "url(#drum)";
/**
 * Runs from clear at the top to nearly opaque night at the bottom, so that text over a scene stays
 * readable.
 */
export const DUSK = "url(#dusk)";
/**
 * From here on the paints are plain colours that need no definition.
 */
export const BRONZE = "#9a5b0b";
export const RED = "#d81e3c";
export const INK = "#161a2b";

/** Defines the paints above. Light and shade are gradients: filters would make a grid of games scroll slowly. */
export const paints = ({ night, ground, glow, accent }: Palette) =>
  [
    downward("gold", "#fff6c2", "#ffd54a", "#f0a81c", "#c9780a"),
    downward("silver", "#fff", "#f3f6fc", "#c3cde0"),
    downward("ruby", "#ff6b6b", "#e01b3c", "#9c0c2a"),
    downward("accent", accent, accent, ground),
    downward("ground", ground, night),
    downward("drum", "#8d93a8", "#fff", "#fff", "#fff", "#8d93a8"),
    downward("dusk", `${night}00`, `${night}b0`, `${night}f0`),
    outward("glow", glow, `${glow}70`, `${glow}20`, `${glow}00`),
    outward("shadow", "#0009", "#0005", "#0000"),
    `<radialGradient id="roundness" cx=".35" cy=".28" r=".8"><stop stop-color="#fff9"/><stop offset=".4" stop-color="#fff0"/><stop offset=".6" stop-color="#0000"/><stop offset="1" stop-color="#0008"/></radialGradient>`,
  ].join("");
