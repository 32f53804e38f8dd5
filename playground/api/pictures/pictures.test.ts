/*
 * Tests the drawings from end to end: an address is written by pictureUrl and read back by
 * pictureAt, so the two must agree on its form. The checks look at the finished markup for values
 * that went missing, for text that escaped its place and for sizes. The last one measures fitted
 * text directly.
 */
import { expect, test } from "vitest";
import { brokenUrl, type PictureKind, pictureUrl, usualSizes } from "./address";
import { faces, fit } from "./lettering";
import { type Motif, motifs } from "./motifs";
import { pictureAt } from "./serve";

const ORIGIN = "http://localhost";
const kinds = Object.keys(usualSizes) as PictureKind[];
const draw = (...address: [PictureKind, string, Parameters<typeof pictureUrl>[3]?]) =>
  pictureAt(new URL(pictureUrl(ORIGIN, ...address)));

test.each(kinds)("a %s depends on its address alone, and takes any size", (kind) => {
  expect(draw(kind, "Amber Reef")).toBe(draw(kind, "Amber Reef"));
  expect(draw(kind, "Amber Reef")).not.toBe(draw(kind, "Gull"));
  // An empty name on a very narrow picture is the hard case for layouts that divide or subtract
  // room.
  const tall = draw(kind, "", { size: [90, 400] });
  expect(tall).toContain('width="90" height="400"');
  expect(tall).not.toMatch(/NaN|Infinity|undefined/);
});

test("every motif is whole", () => {
  for (const motif of Object.keys(motifs) as Motif[])
    expect(draw("game", "Gull", { motif }), motif).not.toMatch(/NaN|undefined/);
});

test("texts of the address never become markup", () => {
  // The slash and the percent sign also test that the name survives splitting the path and
  // decoding.
  const text = `<script>/&"100%`;
  for (const kind of kinds) expect(draw(kind, text, { line: text, action: text })).not.toMatch(/<script/i);
  expect(draw("game", text)).toContain("&#60;SCRIPT&#62;/&#38;&#34;100%");
});

test("what is no kind of picture is not found", () => {
  expect(pictureAt(new URL(brokenUrl(ORIGIN)))).toBeNull();
  // Every plain object inherits "constructor", so a lookup that accepted inherited keys would take
  // it for a kind.
  expect(pictureAt(new URL(`${ORIGIN}/api/pictures/constructor/1`))).toBeNull();
});

test.each([
  ["Gull", 1],
  ["The Very Long Tale of the Captain's Lost Golden Compass", 3],
  ["Donaudampfschifffahrtsgesellschaft", 1],
])("%s fits its room whole", (title, lineCount) => {
  const { lines, width, height } = fit(title, faces.classic, 200, 60);
  expect(lines).toHaveLength(lineCount);
  expect(lines.join(" ")).toBe(title);
  // The extra hundredth allows for rounding in the scaling.
  expect(width).toBeLessThan(200.01);
  expect(height).toBeLessThan(60.01);
});
