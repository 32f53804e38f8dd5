import { readFileSync } from "node:fs";
import { expect, test } from "vitest";

type Color = [red: number, green: number, blue: number];

/** The colours that stylesheets set, the later ones winning. */
function readColors(...files: string[]) {
  const colors: Record<string, Color> = {};
  for (const file of files) {
    const css = readFileSync(new URL(file, import.meta.url), "utf8");
    for (const [, name, hex, triple] of css.matchAll(/--([\w-]+): (?:#(\w{6})|(\d+, \d+, \d+));/g)) {
      const channels = hex
        ? hex.match(/../g)!.map((pair) => parseInt(pair, 16))
        : triple!.split(", ").map(Number);
      colors[name!.replace("-rgb", "")] = channels as Color;
    }
  }
  return colors;
}

const mix = (front: Color, part: number, back: Color) =>
  front.map((channel, i) => channel * part + back[i]! * (1 - part)) as Color;

function luminance(color: Color) {
  const [red, green, blue] = color.map((channel) =>
    channel / 255 <= 0.03928 ? channel / 255 / 12.92 : ((channel / 255 + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
}

function contrast(one: Color, other: Color) {
  const [dark, bright] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (bright! + 0.05) / (dark! + 0.05);
}

test.each([
  ["blue", []],
  ["black", ["./black/black.css"]],
  ["blue-white", ["./blue-white/blue-white.css"]],
])("every text of the %s theme is readable on everything it may stand on", (_name, files) => {
  const colors = readColors("../kit/styles/tokens.css", ...files);
  const pairs: [string, Color, Color][] = [];
  for (const surface of ["page", "surface", "raised", "field", "neutral"]) {
    const back = colors[surface]!;
    pairs.push(
      [`text on ${surface}`, colors.text!, back],
      [`soft text on ${surface}`, colors["text-soft"]!, back],
    );
  }
  for (const word of ["accent", "confirm", "info", "success", "warning", "danger"]) {
    const tone = colors[word] ?? colors.accent!;
    pairs.push([`text on pressed ${word}`, colors["on-color"]!, mix(colors.shade!, 0.2, tone)]);
    for (const surface of ["page", "surface", "raised", "field"]) {
      pairs.push([`${word} on its tint on ${surface}`, tone, mix(tone, 0.14, colors[surface]!)]);
    }
  }
  expect(pairs.filter(([, text, back]) => contrast(text, back) < 4.5).map(([pair]) => pair)).toEqual([]);
});
