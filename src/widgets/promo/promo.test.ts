/*
 * Checks the promo widget at two levels. The first tests call `createRewardRows` and `listLines`
 * directly and compare what they return. The later ones open the whole widget, send it the
 * notifications a tap would cause, and hand it server replies one by one through `answer`, so the
 * order of replies is part of each case. Timers are faked throughout, which means that intervals,
 * timeouts and expiry pass only when a test advances the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ApiError } from "#framework/errors";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import * as Status from "#registry/codes/PromoRewardReleaseStatus";
import { addTrackedRequest, type TrackedRequestNotice } from "#shell/client/trackedRequests";
import { openPromoWidget } from "#shell/promotions/testing";
import type { Promotion } from "#web-api/promotionRecords";
import { WidgetPromoInitializer } from "./index";
import { clearingLines, type Formats, infoLines, listLines } from "./rewards/lines";
import { createRewardRows } from "./rewards/rows";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The promotion gets a single task with id 1, so a reward belongs to a task only if it says
 * `taskId: 1`; without that it counts as a root reward. No member is pending here.
 */
const rowsOf = (promotionReward: object[], task = {}) =>
  createRewardRows({ promotionReward, promotionTask: [{ id: 1, ...task }] } as Promotion, []);

test("a card for each member, none for no members, an idle one for a reward not yet earned; root rewards first", () => {
  const members = [11, 12].map((id) => ({ id, state: Status.IN_PROGRESS }));
  // Reward 7 gives two rows, one per member. The empty list of reward 8 gives none, while the
  // absent list of reward 9 gives one row with member id 0, hence the key `9_0`. Reward 9 has no
  // task, so it moves to the front.
  const rows = rowsOf([
    { id: 7, taskId: 1, promotionRewardMember: members },
    { id: 8, promotionRewardMember: [] },
    { id: 9 },
  ]);
  expect(rows.map(({ key, rewardStatus }) => [key, rewardStatus])).toEqual([
    ["9_0", Status.IDLE],
    ["7_11", Status.IN_PROGRESS],
    ["7_12", Status.IN_PROGRESS],
  ]);
});

// In order: delivered beats any reported progress; a reported 0 beats the computed 25; 25 of 100
// is 25; 996 of 1000 stays 99.6 without rounding; a value of 0 is not divided by; and NaN ends as
// 0.
test.each([
  [{ state: Status.DELIVERED, launderProgress: 3 }, 100],
  [{ launderProgress: 0, launderedValue: 25, value: 100 }, 0],
  [{ launderedValue: 25, value: 100 }, 25],
  [{ launderedValue: 996, value: 1000 }, 99.6],
  [{ launderedValue: 0, value: 0 }, 0],
  [{ launderedValue: Number.NaN, value: 100 }, 0],
])("a member with %o is at %i percent", (member, progress) => {
  // An empty delivery rule is still truthy, which is enough for the cleared share to be computed.
  const [row] = rowsOf([{ promotionRewardDeliveryRule: {}, promotionRewardMember: [member] }]);
  expect(row?.progress).toBe(progress);
});

/**
 * `String` ignores its second argument, so the money type leaves no trace in the expected texts.
 */
const formats: Formats = {
  money: String,
  rate: String,
  time: String,
  text: (_, args) => `${args[0]}:${args[1]}`,
};
/**
 * With precision 2 and ratio 400 the rate is 10 ** 2 / 400 = 0.25 for 1 earned. A ratio of 0
 * counts as absent and drops the rate line, which also avoids a division by zero.
 */
const cleared = (ratio: number) => ({
  promotionRewardDeliveryRule: { ratio, ratioPrecision: 2 },
  promotionRewardMember: [{ value: 50, launderedValue: 50 }],
});
/**
 * The remaining amount is 50 - 50 = 0 and still gets its line, because "0" is a non-empty text.
 */
const paidOut = "total_reward_clearing_amount=50 clearing_received_amount=50 clearing_remained_amount=0";

// Limits of 0 give no line, and a period of 1 day is written as 86400 seconds. In the last case
// the member's value is NaN: the total and the remainder vanish, and the reward's own amount of 50
// shows instead.
test.each([
  [
    {},
    { type: "rake-games", gamesNum: 9, rakeValue: 2, participantsMin: 0, participantsMax: 6 },
    "reward_amount=50 rake_value=2 number_games=9 max_players=6",
  ],
  [
    {},
    { type: "cash-range-in-period", minValue: 5, maxValue: 0, period: 1 },
    "reward_amount=50 min_cash=5 days_period=86400",
  ],
  [{}, { type: "balance", minValue: 5 }, "reward_amount=50 min_balance=5"],
  [cleared(400), {}, `${paidOut} clearing_laundering_rate=0.25:1`],
  [cleared(0), {}, paidOut],
  [
    { promotionRewardDeliveryRule: {}, promotionRewardMember: [{ value: Number.NaN, launderedValue: 5 }] },
    {},
    "reward_amount=50 clearing_received_amount=5",
  ],
])("the terms of reward %o with task %o", (reward, task, terms) => {
  const [row] = rowsOf([{ taskId: 1, value: 50, ...reward }], task);
  const lines = listLines([...infoLines, ...clearingLines], row!, formats);
  expect(lines.map(({ key, value }) => `${key}=${value}`).join(" ")).toBe(terms);
});

/**
 * The documents carry ids as strings, while the taps in the tests send numbers.
 */
const members = ["11", "12"].map((id) => ({
  type: "promotion-reward-member-money",
  id,
  attributes: { state: Status.WAIT_FOR_ACCEPTANCE },
}));
const reward = {
  type: "promotion-reward-money",
  id: "7",
  relationships: { promotionRewardMember: { data: members } },
};
const promotion = {
  data: [{ type: "promotion", id: "1", relationships: { promotionReward: { data: [reward] } } }],
  included: [reward, ...members],
};
const processing = (id: string) => ({ data: { type: "AsyncTracking", id } });

/**
 * Opens the widget and answers its first load. The rewards controller only sends notices about
 * tracked requests, so the two listeners here store them in the common model. Removing empties the
 * whole list, which is enough while no test follows more than one reward.
 */
async function openPromo() {
  const widget = openPromoWidget(WidgetPromoInitializer, { promoId: 1 });
  const common = widget.getModel("POKER_WIDGET_COMMON_MODEL");
  widget.facade.addNotificationListener("PokerWidgets--ADD_TRACKED_REQUEST", (notice) =>
    common.setTrackedRequests(addTrackedRequest(common.getTrackedRequests(), notice as TrackedRequestNotice)),
  );
  widget.facade.addNotificationListener("PokerWidgets--REMOVE_TRACKED_REQUEST", () =>
    common.setTrackedRequests([]),
  );
  // Answers the latest call of an operation; a test that needs an earlier one picks it from
  // `callsOf` by index.
  const answer = (operation: string, reply: object) => widget.callsOf(operation).at(-1)!.answer(reply);
  await answer("getPromotion", promotion);
  return { ...widget, answer, rewards: widget.getOwnModel("WIDGET_PROMO_REWARDS_SCREEN_MODEL") };
}

/**
 * The error's source "a" is the id to ask about. The controller asks at once, so one check has
 * already run when this returns, and the next one waits for its timer.
 */
async function openTracked() {
  const widget = await openPromo();
  widget.send("PROMO_REWARD_ACCEPT", 11);
  await widget.answer("promotionRewardAction", new ApiError("", ApiErrorStatus.PROCESS_NOT_FINISHED, "a"));
  await widget.answer("monitoringStatus", processing("a"));
  return widget;
}

test("a reward takes no second tap until a moment after a load that began after its reply", async () => {
  const { send, callsOf, answer, rewards } = await openPromo();
  // The repeated 11 is dropped because that reward is already held, so two actions go out for
  // three taps.
  for (const id of [11, 11, 12]) send("PROMO_REWARD_ACCEPT", id);
  send("PROMO_REWARDS_REFRESH", { pullDownActive: true });
  // This load began before the actions were answered, so its data may predate them and must not
  // release the rewards. The cancel that follows is therefore ignored.
  await answer("getPromotion", promotion);
  send("PROMO_REWARD_CANCEL", 12);
  expect(callsOf("promotionRewardAction").map(({ args }) => args.join())).toEqual(["11,accept", "12,accept"]);

  for (const action of callsOf("promotionRewardAction")) await action.answer({ data: [] });
  // Index 2 is the first load after the opening one and the pull. A newer load is still open, so
  // both rewards stay held.
  await callsOf("getPromotion")[2]!.answer(promotion);
  expect(rewards.getRewardAcceptanceRequested()).toEqual([11, 12]);
  await answer("getPromotion", promotion);
  await vi.advanceTimersByTimeAsync(700);
  expect(rewards.getRewardAcceptanceRequested()).toEqual([11, 12]);
  await vi.advanceTimersByTimeAsync(100);
  expect(rewards.fields).toMatchObject({ rewardAcceptanceRequested: [], pullDownActive: false });
});

test("checks follow a new id, and go on after failures until the request has expired", async () => {
  const { answer, callsOf, rewards, shownErrors } = await openTracked();
  // The first reply renames the request to "b". The other three count as failed checks, the third
  // one because it has neither data nor errors. After the fourth the request has outlived its
  // time, so it is dropped and the promotion is loaded again.
  for (const reply of [processing("b"), lost, { message: "Server Error", data: undefined }, lost]) {
    expect(rewards.getRewards()[0]?.rewardStatus).toBe(Status.PENDING_ACTION);
    await vi.advanceTimersByTimeAsync(5000);
    await answer("monitoringStatus", reply);
  }
  await answer("getPromotion", promotion);
  await vi.advanceTimersByTimeAsync(60_000);

  expect(callsOf("monitoringStatus").map(({ args }) => args[0])).toEqual(["a", "a", "b", "b", "b"]);
  expect(rewards.getRewards()[0]?.rewardStatus).toBe(Status.WAIT_FOR_ACCEPTANCE);
  expect(shownErrors).toEqual([]);
});

/**
 * Tables for `test.each` are built while the module loads, so `lost` and `inState` must stand
 * above the one below. The test before them reads `lost` only when it runs.
 */
const lost = new Error("Lost");
const inState = (state: number) => ({
  ...promotion,
  included: [reward, ...members.map((member) => ({ ...member, attributes: { state } }))],
});

// The state before the action is compared with the reloaded one: a changed state needs no message,
// the same state means the action failed, and a lost reload leaves the outcome open.
test.each<[string, object, string[]]>([
  ["was done", inState(Status.IN_PROGRESS), []],
  ["was not done", promotion, ["pw-promo-request-failed"]],
  ["can't be found out", lost, ["pw-promo-unconfirmed"]],
])("an action without an answer that %s", async (_, reloaded, told) => {
  const { send, answer, callsOf, shownErrors } = await openPromo();
  send("PROMO_REWARD_ACCEPT", 11);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(callsOf("getPromotion")).toHaveLength(2);
  await answer("getPromotion", reloaded);
  expect(shownErrors).toEqual(told.map((text) => ({ text })));
});

test("a good action whose reload is lost isn't told as one that went wrong", async () => {
  const { send, answer, shownErrors } = await openPromo();
  send("PROMO_REWARD_ACCEPT", 11);
  await answer("promotionRewardAction", { data: [] });
  // The reward is still held while its reload runs, and that makes the message "unconfirmed"
  // instead of "failed".
  await answer("getPromotion", lost);
  expect(shownErrors).toEqual([{ text: "pw-promo-unconfirmed" }]);
});

test("another player hears nothing of the former one's action without an answer", async () => {
  const { send, answer, notify, client, shownErrors } = await openPromo();
  send("PROMO_REWARD_ACCEPT", 11);
  await answer("promotionRewardAction", lost);
  // The lost answer has already noted the state of reward 11. The change of player clears that
  // note; otherwise the unchanged state in the next promotion would be told as a failure.
  client.setPlayerId(8);
  notify("POKER_WIDGET_PLAYER_ID_CHANGED", 8);
  await answer("getPromotion", promotion);
  expect(shownErrors).toEqual([]);
});

test("the action's own reply is final, whatever its type", async () => {
  const { send, answer, callsOf } = await openPromo();
  send("PROMO_REWARD_ACCEPT", 11);
  // Only a `PROCESS_NOT_FINISHED` error starts the following of a request. The same document type
  // as a direct reply just leads to the reload.
  await answer("promotionRewardAction", processing("a"));
  await vi.advanceTimersByTimeAsync(60_000);
  expect([callsOf("getPromotion").length, callsOf("monitoringStatus").length]).toEqual([2, 0]);
});

test("an action that the server goes on with is under way, also when nothing is heard of it at first", async () => {
  const { send, answer, rewards, shownErrors } = await openPromo();
  send("PROMO_REWARD_ACCEPT", 11);
  await answer("promotionRewardAction", new ApiError("", ApiErrorStatus.PROCESS_NOT_FINISHED, "a"));
  await answer("monitoringStatus", lost);
  expect(rewards.getRewards()[0]?.rewardStatus).toBe(Status.PENDING_ACTION);
  await vi.advanceTimersByTimeAsync(5000);
  // This reply is no longer of the tracking type, so the following ends, and `success: false` is
  // told as a refusal.
  await answer("monitoringStatus", {
    data: { type: "promotion-reward-member", attributes: { success: false } },
  });
  await answer("getPromotion", promotion);
  expect(shownErrors).toEqual([{ text: "pw-promo-request-failed" }]);
});

test("a closed widget checks no more", async () => {
  const { close, callsOf } = await openTracked();
  close();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(callsOf("monitoringStatus")).toHaveLength(1);
});

test("a new language brings the promotion's own texts anew, also during the first load", async () => {
  const { notify, callsOf, getOwnModel } = openPromoWidget(WidgetPromoInitializer, { promoId: 1 });
  // The notice starts a second load while the first is open, so the first answer, in the former
  // language, must not reach the model.
  notify("POKER_WIDGET_LOCALE_CHANGED");
  await callsOf("getPromotion")[0]!.answer(promotion);
  expect(getOwnModel("WIDGET_PROMO_SCREEN_MODEL").getPromotion()).toBeNull();
  await callsOf("getPromotion")[1]!.answer(promotion);
  notify("POKER_WIDGET_LOCALE_CHANGED");
  expect(callsOf("getPromotion")).toHaveLength(3);
});

test("a failed reload ends the pull and keeps the cards", async () => {
  const { send, answer, rewards, shownErrors } = await openPromo();
  send("PROMO_REWARDS_REFRESH", { pullDownActive: true });
  // No action is under way here, so the lost load is told as a plain failure.
  await answer("getPromotion", new Error("Lost"));
  expect(rewards.getPullDownActive()).toBe(false);
  expect(rewards.getRewards()).toHaveLength(2);
  expect(shownErrors).toEqual([{ text: "pw-promo-request-failed" }]);
});
