/*
 * Checks how long GetBannerPlacesCmd keeps a reply, for whom, and what a failure does to it. The
 * server answers first with an error and then with the places, and its list of requests shows
 * which calls were served from memory.
 */
import { afterEach, expect, test, vi } from "vitest";
import { GetBannerPlacesCmd } from "./banners";
import { createServer } from "./testing";

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

const image = (id: string, priority: number) => ({ id, type: "banner-image", attributes: { priority } });
const places = {
  data: [
    {
      id: "5",
      type: "banner-place",
      attributes: { code: "top" },
      relationships: { "banner-images": { data: [image("1", 1), image("2", 2)] } },
    },
  ],
  included: [image("1", 1), image("2", 2)],
};

test("all banners of a player share one reply for an hour; a failure is forgotten at once", async () => {
  // Only Date is faked, as the command compares Date.now(); promises and timers run as usual.
  vi.useFakeTimers({ toFake: ["Date"] });
  const { requests } = createServer({ errors: [{ title: "Closed" }] }, places);
  const command = new GetBannerPlacesCmd("banner");

  await expect(command.execute({ placeId: 5, playerId: 1 })).rejects.toThrow("Closed");
  const [first] = await Promise.all([
    command.execute({ placeId: 5, playerId: 1 }),
    command.execute({ placeCode: "top", playerId: 1 }),
  ]);
  // Sent as 1, 2 but sorted by priority, highest first.
  expect(first.byId[5]?.bannerImages.map(({ id }) => id)).toEqual(["2", "1"]);
  // One request failed, and the two calls made together shared the other.
  expect(requests).toHaveLength(2);

  await command.execute({ placeId: 5, playerId: 2 });
  vi.advanceTimersByTime(3_600_000);
  await command.execute({ placeId: 5, playerId: 2 });
  // The second player needed a third request. After exactly one hour that reply is no longer
  // valid, hence the fourth.
  expect(requests).toHaveLength(4);
});
