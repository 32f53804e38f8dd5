/*
 * Reads the colours out of the stylesheets and checks 40 text and background pairs per theme. Each
 * theme's file is read after the shared tokens, so a theme need only set the colours it changes.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { type Color, contrast, mix } from "#services/page/contrast";

/** The colours that stylesheets set, the later ones winning. */
function readColors(...files: string[]) {
  const colors: Record<string, Color> = {};
  for (const file of files) {
    const css = readFileSync(`src/${file}`, "utf8");
    // Takes six-digit hex or comma-separated triples only, so a value like #fff is skipped.
    // "#1a2b3c" becomes [26, 43, 60], and a name with "-rgb" shares its key with the plain name.
    for (const [, name, hex, triple] of css.matchAll(/--([\w-]+): (?:#(\w{6})|(\d+, \d+, \d+));/g)) {
      const channels = hex
        ? hex.match(/../g)!.map((pair) => parseInt(pair, 16))
        : triple!.split(", ").map(Number);
      colors[name!.replace("-rgb", "")] = channels as Color;
    }
  }
  return colors;
}

test.each([
  ["blue", []],
  ["black", ["themes/black/black.css"]],
  ["blue-white", ["themes/blue-white/blue-white.css"]],
])("every text of the %s theme is readable on everything it may stand on", (_name, files) => {
  const colors = readColors("kit/styles/tokens.css", ...files);
  const pairs: [string, Color, Color][] = [];
  for (const surface of ["page", "surface", "raised", "field", "neutral"]) {
    const back = colors[surface]!;
    pairs.push(
      [`text on ${surface}`, colors.text!, back],
      [`soft text on ${surface}`, colors["text-soft"]!, back],
    );
  }
  for (const word of ["accent", "confirm", "info", "success", "warning", "danger"]) {
    // A word without a colour of its own is checked with the accent colour.
    const tone = colors[word] ?? colors.accent!;
    pairs.push([`text on pressed ${word}`, colors["on-color"]!, mix(colors.shade!, 0.2, tone)]);
    for (const surface of ["page", "surface", "raised", "field"]) {
      pairs.push([`${word} on its tint on ${surface}`, tone, mix(tone, 0.14, colors[surface]!)]);
    }
  }
  // Comparing names with an empty list makes a failure show every unreadable pair at once.
  expect(pairs.filter(([, text, back]) => contrast(text, back) < 4.5).map(([pair]) => pair)).toEqual([]);
});
