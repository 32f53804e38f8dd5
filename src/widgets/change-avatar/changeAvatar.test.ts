/*
 * Tests the avatar widget as a whole, with notices as input and the screen model, alerts and
 * errors as output. Service calls and picture loads don't finish by themselves: each waits in one
 * shared map until the test answers it, so replies can come late or out of order. Time is faked as
 * well, which lets a test step past the guard against repeated taps.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { TAP_TIME } from "#framework/requests/GuardedChanges";
import { createWidget } from "#shell/testing";
import Initializer from "./index";

/** Calls and pictures under way, by the operation's name or the picture's address; the oldest first. */
const waiting = vi.hoisted(() => new Map<string, ((reply: unknown) => void)[]>());
/**
 * Hoisted along with the map, because vi.mock is moved above the imports and its factory needs
 * both.
 */
const wait = vi.hoisted(
  () => (name: string) =>
    new Promise((resolve) => waiting.set(name, [...(waiting.get(name) ?? []), resolve])),
);

// Loads wait under the picture's address, and the base64 step hands back what it gets, so a test
// can recognise a picture by a plain string.
vi.mock("#services/helper/loading", () => ({
  loadImage: (address: string) => wait(address),
  getBase64Image: (picture: string) => picture,
}));

async function answer(name: string, reply: unknown) {
  // Answers the oldest waiting call. It throws if none is waiting, so it also proves that the call
  // was made.
  waiting.get(name)!.shift()!(reply);
  // Moves no time forward but lets the pending promises run, so the widget has dealt with the
  // reply before the test goes on.
  await vi.advanceTimersByTimeAsync(0);
}

const pictures = (...ids: number[]) => ({
  data: ids.map((id) => ({ id: String(id), attributes: { url: `${id}.png` } })),
});

function open() {
  const widget = createWidget(Initializer, []);
  // Any operation asked of the service becomes a call that waits under its own name, so no
  // operation has to be listed.
  const service = new Proxy({}, { get: (_, operation: string) => () => wait(operation) });
  widget.facade.registerParam("avatarsWebService", service);
  widget.facade.registerParam("pokerWidgetScopeName", "PokerWidgets");
  widget.facade.registerParam("corsProxyURL", "/proxy/");
  widget.facade.registerModel("PokerWidgets--POKER_WIDGET_COMMON_MODEL", {
    getPermissions: () => [],
    getPredefinedAvatarShow: () => true,
    getCustomizeAvatarShow: () => true,
  } as never);
  const { send, getModel } = widget.open();
  return {
    send,
    shownErrors: widget.shownErrors,
    alerts: widget.listen("POKER_WIDGET_SHOW_ALERT"),
    changePlayer(playerId: number) {
      // The id is set before the notice goes out, so that handlers find the new player in the
      // model.
      widget.client.setPlayerId(playerId);
      widget.notify("POKER_WIDGET_PLAYER_ID_CHANGED", playerId);
    },
    screen: getModel("POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL"),
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  waiting.clear();
});

afterEach(() => {
  vi.useRealTimers();
});

test("pictures are removed side by side, and none comes back with the list before it is gone", async () => {
  const { send, screen } = open();
  await answer("getMyAvatars", pictures(1, 2, 3));
  send("PW_CH_AV_REMOVE_AVATAR", { avatarId: 1 });
  send("PW_CH_AV_REMOVE_AVATAR", { avatarId: 2 });
  send("PW_CH_AV_REMOVE_AVATAR", { avatarId: 2 });
  // Three notices but two calls: the second request for picture 2 is dropped while the first is
  // under way.
  expect(waiting.get("removeAvatar")).toHaveLength(2);

  await answer("removeAvatar", {});
  await answer("getMyAvatars", pictures(2, 3));
  // Only the removal of 1 has been answered. The new list still has 2, but its removal is pending,
  // so just 3 is shown.
  expect(screen.getMyAvatars()).toMatchObject([{ id: 3 }]);
});

test("a chosen picture shows though a new token came before the answer, and one chosen later holds over it", async () => {
  const { send, screen } = open();
  await answer("getMyAvatars", pictures(1, 2));
  const choose = (avatarId: number) => send("PW_CH_AV_CHANGE_AVATAR_REQUEST", { avatarId });
  const changed = (avatarId: number) => ({
    data: { attributes: { avatarId, avatarUrl: `${avatarId}.png` } },
  });
  choose(1);
  send("PW_ON_SHOW");
  await answer("changeAvatar", changed(1));
  expect(screen.getAvatarUrl()).toBe("1.png");
  // Showing the widget again emptied the list, and the new request for it is still unanswered.
  expect(screen.getMyAvatars()).toBeNull();

  await vi.advanceTimersByTimeAsync(TAP_TIME);
  choose(1);
  await vi.advanceTimersByTimeAsync(60_000 + TAP_TIME);
  choose(2);
  // pop takes the newest call, so the second choice is answered first. The late answer for picture
  // 1 must then not replace "2.png".
  await waiting.get("changeAvatar")!.pop()!(changed(2));
  await answer("changeAvatar", changed(1));
  expect(screen.getAvatarUrl()).toBe("2.png");
});

test("whoever comes back hears that the picture they sent waits for approval", async () => {
  const { send, screen, alerts, changePlayer } = open();
  send("PW_CH_AV_CHANGE_CROPPED_IMAGE", "mine");
  send("PW_CH_AV_UPLOAD_AVATAR");
  changePlayer(0);
  const state = { type: "user-avatars-state", id: "7", attributes: { hasNotApprovedAvatar: true } };
  await answer("uploadMyAvatar", { ...pictures(1), included: [state] });
  // The upload belongs to the player who left, so nobody is told yet; the alert comes once player
  // 7 is back.
  expect(alerts).toEqual([]);
  changePlayer(7);
  await vi.advanceTimersByTimeAsync(0);
  expect(alerts).toEqual([{ text: "pw-change-avatar-need-approve" }]);
  expect(screen.getAvatarUrl()).toBeNull();
});

test("a result that says no is told, and changes no picture", async () => {
  const { send, screen, shownErrors } = open();
  await answer("getMyAvatars", { data: [{ id: "1", attributes: { url: "1.png", selected: true } }] });
  // The call itself succeeds here; only success: false in its result makes it a refusal. The
  // picture selected in the list therefore stays.
  const refusal = { data: [{ type: "result", attributes: { success: false, message: "Not this one" } }] };
  send("PW_CH_AV_CHANGE_AVATAR_REQUEST", { avatarId: 2 });
  await answer("changeAvatar", refusal);
  send("PW_CH_AV_CHANGE_CROPPED_IMAGE", "mine");
  send("PW_CH_AV_UPLOAD_AVATAR");
  await answer("uploadMyAvatar", refusal);
  expect(shownErrors).toEqual([{ text: "Not this one" }, { text: "Not this one" }]);
  expect(screen.getAvatarUrl()).toBe("1.png");
});

test("only the newest generation stores its picture, and none from before a reset", async () => {
  const { send, screen } = open();
  for (const id of [1, 2]) {
    send("PW_CH_AV_GENERATE");
    await answer("generate", pictures(id));
    // The request counts as finished once the service has answered, even though the picture itself
    // is still loading.
    expect(screen.getGenerateAvatarRequested()).toBe(false);
  }
  // The second picture arrives first and is kept; the first one, arriving after it, is dropped.
  await answer("/proxy/2.png", { img: "second" });
  await answer("/proxy/1.png", { img: "first" });
  expect(screen.getGeneratedAvatar()).toBe("second");

  send("PW_CH_AV_GENERATE");
  await answer("generate", pictures(3));
  send("PW_ON_SHOW");
  await answer("/proxy/3.png", { img: "third" });
  // The reset cleared "second", and the third picture, asked for before it, is not stored.
  expect(screen.getGeneratedAvatar()).toBeNull();
});

test("a file that can't be opened leaves the picture before it in its place, and so does one of a former player", async () => {
  const { send, screen, shownErrors } = open();
  send("PW_CH_AV_READ_FILE_COMPLETE", "first");
  await answer("first", {});
  send("PW_CH_AV_READ_FILE_COMPLETE", "broken");
  // Resolving with a rejected promise makes the waiting load fail.
  await answer("broken", Promise.reject(new Error()));
  expect(shownErrors).toEqual([{ text: "pw-change-avatar-unreadable" }]);
  expect(screen.getImage()).toBe("first");

  send("PW_CH_AV_READ_FILE_COMPLETE", "late");
  send("PW_ON_SHOW");
  await answer("late", {});
  expect(screen.getImage()).toBeNull();
});

test("a crop that is made during an upload can still be uploaded; the same one only after another picture", async () => {
  const { send } = open();
  // Returns how many uploads are waiting: 1 if a call is under way, 0 if the crop was not sent.
  const apply = (crop: string) => {
    send("PW_CH_AV_CHANGE_CROPPED_IMAGE", crop);
    send("PW_CH_AV_UPLOAD_AVATAR");
    return waiting.get("uploadMyAvatar")!.length;
  };
  // The second 1 is still the first upload; the new crop set off no call of its own.
  expect([apply("first"), apply("second")]).toEqual([1, 1]);
  await answer("uploadMyAvatar", pictures(1));
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  expect(apply("second")).toBe(1);
  await answer("uploadMyAvatar", pictures(2));
  // This crop has just been uploaded, so it isn't sent again. Once picture 5 has been chosen, the
  // same crop goes out and the count is 1.
  expect(apply("second")).toBe(0);

  send("PW_CH_AV_CHANGE_AVATAR_REQUEST", { avatarId: 5 });
  await answer("changeAvatar", { data: [{ attributes: { avatarId: 5, avatarUrl: "5.png" } }] });
  await vi.advanceTimersByTimeAsync(TAP_TIME);
  expect(apply("second")).toBe(1);
});
