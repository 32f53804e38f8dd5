/*
 * Plays a real clip in the browser's video element to check which events reach the owner. The
 * spies are shared by all tests and cleared before each.
 */
import { createRef } from "preact";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createKitPage, type KitPage } from "../testing";
import type { Video } from "./Video";

const CLIP = "/playground/api/pictures/clips/wheel.webm";
const BROKEN = "data:video/webm,broken";

let page: KitPage;
const player = createRef<Video>();
const onEnded = vi.fn();
const onError = vi.fn();

beforeEach(() => {
  page = createKitPage();
  vi.clearAllMocks();
});

afterEach(() => {
  page.remove();
});

async function show(...addresses: string[]) {
  const Player = page.get("VIDEO");
  const sources = addresses.map((src) => ({ src }));
  await page.show(<Player ref={player} muted {...{ sources, onEnded, onError }} />);
  return player.current!.video!;
}

test("it waits for its owner, passes over a broken source and tells the end", async () => {
  // The broken source isn't the last one, so its failure must stay silent while the browser goes
  // on to the clip.
  const video = await show(BROKEN, CLIP);
  await expect.poll(() => video.duration).toBeGreaterThan(0);
  expect(video.paused).toBe(true);

  // Starting a tenth of a second before the end keeps the wait short.
  video.currentTime = video.duration - 0.1;
  await video.play();
  await expect.poll(() => onEnded).toHaveBeenCalledOnce();
  expect(onError).not.toHaveBeenCalled();
});

test("a failure is told once, another source plays after it, and leaving the page stops it", async () => {
  await show(BROKEN);
  await expect.poll(() => onError).toHaveBeenCalledOnce();

  const video = await show(CLIP);
  await video.play();
  await page.show(null);
  // The element is still held here after its removal, which shows that it was paused on the way
  // out.
  expect(video.paused).toBe(true);
  expect(onError).toHaveBeenCalledOnce();
});
