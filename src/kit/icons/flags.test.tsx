/*
 * Loads a real flag and measures it: `decode` rejects when the address leads to no picture that
 * can be drawn.
 */
import { expect, test } from "vitest";
import { loadFlagUrl } from "./flags";

test("a flag is a picture of its own, and an unknown country has none", async () => {
  const picture = new Image();
  picture.src = (await loadFlagUrl("gb"))!;
  await picture.decode();
  expect(picture.naturalWidth / picture.naturalHeight).toBeCloseTo(1.5);
  expect(await loadFlagUrl("")).toBeUndefined();
});
