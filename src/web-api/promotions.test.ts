/*
 * Checks the promotions parser on hand-made reply documents and PromoHelper on tables of states.
 * The parser tests build resources with `refer` and `resource`, then compare whole results, so
 * they also cover the order in which nested records are read. The helper tests share one instance,
 * which is fine as it holds no state.
 */
import { expect, test } from "vitest";
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import type { Promotion } from "./promotionRecords";
import { PromoHelper } from "./promotionStatus";
import { PromotionsDataParser } from "./promotions";
import type { Resource } from "./replyDocument";

/**
 * A relationship holds only type and id; the attributes have to be found among the included
 * resources.
 */
const refer = (...related: Resource[]) => ({ data: related.map(({ type, id }) => ({ type, id })) });
const resource = (type: string, id: string, attributes = {}, relationships = {}): Resource => ({
  type,
  id,
  attributes,
  relationships,
});

// Covers numbers sent as strings, nested relations, a list with gaps and a circular reference in a
// single document.
test("a promotion with its tasks and rewards; the first of several states counts", async () => {
  const states = [
    resource("promotion-member-state", "1", { status: 1 }),
    resource("promotion-member-state", "2"),
  ];
  const taskState = resource("promotion-task-member-state", "1", { state: 4 });
  // The `type` attribute is in camel case and should come out as "cash-range". The name in the
  // resource's own type is the same kind, written with dashes.
  const task = resource(
    "promotion-task-cash-range",
    "3",
    { type: "cashRange" },
    { "promotion-task-member-state": refer(taskState) },
  );
  const member = resource("promotion-reward-member-ticket", "8", { rewardId: "9", state: 2 });
  // Without a `type` attribute the kind has to come from the end of the resource's type:
  // "promotion-reward-ticket" gives "ticket".
  const reward = resource("promotion-reward-ticket", "9", {}, { "promotion-reward-member": refer(member) });
  // Spreading the array gives an object with the keys 0 and 1. Key 0 refers to a task that is not
  // among the included ones, so only task 3 may remain in the list.
  const promotion = resource(
    "promotion",
    "5",
    { name: "Week", startStamp: "2023-01-05 00:00:00", schedulePeriod: "7" },
    {
      "promotion-member-state": refer(...states),
      // Some servers write a list with a gap so.
      "promotion-task": { data: { ...refer(resource("promotion-task-games", "not included"), task).data } },
      "promotion-reward": refer(reward),
    },
  );
  // The way back from a reward to its promotion must not end in a circle.
  reward.relationships = { ...reward.relationships, promotion: refer(promotion) };
  // The promotion is included as well, so that the reference back from its reward can be resolved
  // and has to be cut by the parser.
  const included = [...states, taskState, task, member, reward, promotion];

  const result = await new PromotionsDataParser().parsePromotionsData({ data: [promotion], included });

  // toMatchObject lets further fields pass, but arrays must have the same length, so the task that
  // was not found may not leave an entry. Months count from 0 in the Date constructor, and the
  // time is local.
  expect(result).toMatchObject({
    list: [
      {
        id: 5,
        name: "Week",
        startStamp: new Date(2023, 0, 5),
        endStamp: null,
        schedulePeriod: 7,
        promotionMemberState: { status: 1 },
        promotionTask: [{ id: 3, type: "cash-range", promotionTaskMemberState: { state: 4 } }],
        promotionReward: [
          { id: 9, type: "ticket", promotionRewardMember: [{ id: 8, rewardId: 9, state: 2 }] },
        ],
      },
    ],
  });
  // JSON.stringify throws on a circular structure, so this fails if the way back to the promotion
  // is kept.
  expect(() => JSON.stringify(result)).not.toThrow();
});

test("joining: a refusal is handed on, a success names what was joined", async () => {
  const parser = new PromotionsDataParser();
  const errors = [{ title: "Unknown code" }];
  expect(await parser.parseConfirmMembershipData({ errors })).toEqual({ errors });
  const joined = resource("promotion", "5", { name: "Week" });
  // The id is not part of a membership, so an exact comparison without it holds.
  expect(await parser.parseConfirmMembershipData({ data: [joined] })).toEqual([
    { resourceType: "promotion", name: "Week" },
  ]);
  // Here `data` is one resource instead of a list, and the answer is one object instead of an
  // array.
  expect(await parser.parseTasksMembershipParams({ data: joined })).toEqual({
    resourceType: "promotion",
    name: "Week",
  });
});

const helper = new PromoHelper();

// Several rows fit more than one check and so fix their order: a blocked member of a completed
// promotion reads blocked, while an active member of it reads completed.
test.each<[member: number | undefined, state: number, hasActiveReward: boolean, key: string]>([
  [MemberStatus.FINISHED, PromoStatus.RUNNING, false, "promo_finished"],
  [MemberStatus.FINISHED, PromoStatus.RUNNING, true, "promo_active"],
  [MemberStatus.BLOCKED, PromoStatus.COMPLETED, false, "promo_blocked"],
  [MemberStatus.CANCELED, PromoStatus.COMPLETED, false, "promo_cancelled"],
  [MemberStatus.ACTIVE, PromoStatus.COMPLETED, false, "promo_completed"],
  [MemberStatus.ACTIVE, PromoStatus.DRAFT, false, "promo_active"],
  [MemberStatus.UNCONFIRMED, PromoStatus.RUNNING, false, "promo_active"],
  [MemberStatus.UNCONFIRMED, PromoStatus.DRAFT, false, ""],
  [MemberStatus.IDLE, PromoStatus.RUNNING, false, "promo_running"],
  [MemberStatus.IDLE, PromoStatus.DRAFT, false, "promo_paused"],
  [undefined, PromoStatus.PLANNED, false, "promo_planned"],
  [undefined, PromoStatus.PAUSE, false, "promo_paused"],
  [undefined, PromoStatus.DRAFT, false, ""],
])("member %s in state %s, active reward %s: %s", (status, state, hasActiveReward, key) => {
  const promotion = { state, hasActiveReward } as Promotion;
  // An undefined status stands for a player without a member state, which the helper treats as
  // MemberStatus.NONE.
  const promotionMemberState = status === undefined ? null : { status, progress: 0 };
  expect(helper.getPromoStatusKey({ promotion, promotionMemberState })).toBe(key);
});

// In the first row 2 is the running state and wins although a 1 follows it. State 8 sets the two
// answers apart: no rewards state, yet an active reward.
test.each<[name: string, states: number[], rewardsState: number, hasActiveReward: boolean]>([
  ["a running one wins over delivered ones", [1, 2, 1], RewardStatus.IN_PROGRESS, true],
  ["delivered only", [1, 3], RewardStatus.DELIVERED, false],
  ["the state without a text is active, not running", [8], -1, true],
  ["none", [], -1, false],
])("rewards: %s", (_, states, rewardsState, hasActiveReward) => {
  // Each number becomes a reward with one member; the cast is enough because the helper reads
  // nothing else.
  const promotion = {
    promotionReward: states.map((state) => ({ promotionRewardMember: [{ state }] })),
  } as Promotion;
  expect(helper.getRewardsState(promotion)).toBe(rewardsState);
  expect(helper.promoHasActiveReward(promotion)).toBe(hasActiveReward);
});
