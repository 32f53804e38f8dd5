/*
 * Serves the promotions and lets a player join them, accept or cancel rewards and follow slow
 * processes. For reading, describe turns an entry of the fixed list into a resource and collects
 * what it refers to, with the player's own states laid over the starting ones. Joining and
 * settling write to the player's promotions and rewards and book money where it moves. Accepting
 * may settle a reward at once or hand the work to operator.track, after which repeated calls to
 * the monitoring route bring it to its end.
 */
import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import * as TaskState from "#registry/codes/PromotionTaskState";
import type { Call, Routes } from "../call";
import { serverTime } from "../dates";
import { type Document, type Resource, refuse, refuseField, resource } from "../documents";
import { listPage } from "../listing";
import { brokenUrl, pictureUrl } from "../pictures/address";
import { isNewcomer, type Player } from "../players";
import { book, preferredCurrency } from "./money";
import { type Promotion, promotions, type Reward } from "./promotionData";

const findPromotion = (id: string) =>
  promotions.find((promotion) => String(promotion.id) === id) ?? refuse("This promotion does not exist.");

/** Guests see the promotions too, without a membership. */
function currentPlayer(call: Call) {
  return call.query.auth ? call.player : undefined;
}

/** A reward's members are numbered from its own id on. */
const memberIdsOf = ({ id, states }: Reward) => states.map((_, index) => id + index);

/**
 * What is stored for the player comes first, then the newcomer rule, then the starting state:
 * member 601 of reward 600, with nothing stored, takes states[1]. memberId must be one of the
 * reward's own.
 */
function stateOf(player: Player, reward: Reward, memberId: number) {
  const hasTaskAhead = reward.task && isNewcomer(player);
  return (
    player.rewards[memberId] ??
    (hasTaskAhead ? RewardStatus.IN_PROGRESS : reward.states[memberId - reward.id])
  );
}

/**
 * A stored membership wins, then the starting status for players who aren't new; UNCONFIRMED fills
 * the gap for the rest.
 */
const statusOf = (player: Player | undefined, { id, status }: Promotion) =>
  player?.promotions[id] ?? (isNewcomer(player) ? undefined : status) ?? MemberStatus.UNCONFIRMED;

/**
 * Notes the resource among the collected ones and hands the same one back, so it can be used
 * inside a relationship.
 */
type Include = (related: Resource) => Resource;

function describeReward(reward: Reward, member: Player | undefined, include: Include): Resource {
  const { id, name, description, value, task, isCleared, kind = "money" } = reward;
  const relationships: Record<string, Resource[]> = {};
  // Without a member or without states the key is left out altogether, not sent as an empty list.
  if (member && reward.states.length) {
    // An old player is 30 percent of the way: a cleared reward of 5000 shows a launderedValue of
    // 1500 and 6000 earnedPoints.
    const share = isNewcomer(member) ? 0 : 0.3;
    const progress = isCleared ? { earnedPoints: 20_000 * share, launderedValue: value * share } : {};
    relationships["promotion-reward-member"] = memberIdsOf(reward).map((memberId) => {
      const state = stateOf(member, reward, memberId);
      return include(
        resource(`promotion-reward-member-${kind}`, memberId, { rewardId: id, state, value, ...progress }),
      );
    });
  }
  if (isCleared) {
    const rule = {
      minPortionSize: 500,
      timeLimit: 30,
      moneyType: MoneyType.MONEY_04,
      ratio: 30_000,
      ratioPrecision: 2,
    };
    relationships["promotion-reward-delivery-rule"] = [
      include(resource("promotion-reward-delivery-rule-laundering-with-money", id, rule)),
    ];
  }
  const attributes = {
    ...{ name, description, value, type: kind, taskId: task ? id : null },
    moneyType: MoneyType.PREFERRED_CURRENCY,
    isManualAcceptance: Boolean(reward.acceptance),
    manualAcceptanceStrategy: 0,
    manualAcceptanceTimeout: 72,
  };
  return include(resource(`promotion-reward-${kind}`, id, attributes, relationships));
}

function describeTask(
  { origin }: Call,
  { id, task }: Reward,
  isMember: boolean,
  include: Include,
): Resource[] {
  if (!task) return [];
  // The motif is kept out of the attributes, as it only serves the picture; type stays in terms.
  const { motif, ...terms } = task;
  const image = pictureUrl(origin, "header", id, { motif, size: [300, 200] });
  const state = resource("promotion-task-member-state", id, {
    state: isMember ? TaskState.IN_PROGRESS : TaskState.IDLE,
  });
  const attributes = { ...terms, image, moneyType: MoneyType.MONEY_01 };
  return [
    include(
      resource(`promotion-task-${task.type}`, id, attributes, {
        "promotion-task-member-state": [include(state)],
      }),
    ),
  ];
}

function describe(
  call: Call,
  promotion: Promotion,
  player?: Player,
): { data: Resource; included: Resource[] } {
  // Takes out what must not go on as it stands: joinCode is sent only as a yes or no, and status
  // is the starting one, not the player's. The rest is spread over the defaults below, so High
  // roller pass replaces isGuestAllowed and price.
  const { id, days, joinCode, rewards, motif, status: _, progress: reached = 0, ...texts } = promotion;
  const status = statusOf(player, promotion);
  // Anything but UNCONFIRMED counts, so cancelled and blocked players are members here too. A
  // guest never is, whatever statusOf returns.
  const isMember = Boolean(player) && status !== MemberStatus.UNCONFIRMED;
  const included: Resource[] = [];
  const include: Include = (related) => {
    included.push(related);
    return related;
  };
  // FINISHED shows 100 whatever the data says, and a newcomer who has joined starts at 0.
  const progress = status === MemberStatus.FINISHED ? 100 : isMember && !isNewcomer(player) ? reached : 0;
  const attributes = {
    image: motif
      ? pictureUrl(call.origin, "promotion", promotion.name, { motif, line: promotion.title })
      : brokenUrl(call.origin),
    isHidden: false,
    isGuestAllowed: true,
    isJoinCodeRequired: Boolean(joinCode),
    membershipNeedConfirmation: !isMember,
    price: 0,
    priceMoneyType: MoneyType.PREFERRED_CURRENCY,
    startStamp: serverTime(days[0]),
    endStamp: days[1] === undefined ? null : serverTime(days[1]),
    scheduleStartStamp: "0000-00-00 00:00:00",
    scheduleEndStamp: "0000-00-00 00:00:00",
    ...texts,
  };
  // Building data is what fills included, through include, so the list is complete only after this
  // statement.
  const data = resource("promotion", id, attributes, {
    "promotion-member-state": player
      ? [include(resource("promotion-member-state", id, { status, progress }))]
      : [],
    "promotion-task": rewards.flatMap((reward) => describeTask(call, reward, isMember, include)),
    "promotion-reward": rewards.map((reward) =>
      describeReward(reward, isMember ? player : undefined, include),
    ),
  });
  return { data, included };
}

/**
 * Both checks come before any change, so a refusal leaves balance and membership as they were.
 */
function join(call: Call, promotion: Promotion): Resource {
  const { player } = call;
  const { state, price, name } = promotion;
  if (state !== PromoStatus.RUNNING) refuse("You can't join this promotion now.");
  if (price) {
    const currency = preferredCurrency(player);
    if (price > (player.balance[currency]?.available ?? 0))
      refuse("There is not enough money on the account.");
    book(call, player, currency, -price, TransactionType.CUSTOM, { paramNotes: name });
  }
  player.promotions[promotion.id] = MemberStatus.ACTIVE;
  return resource("promotion", promotion.id, { id: promotion.id, name });
}

const TASK_CODE = "RIVER7";

const byJoinCode = (code: string, field: string) =>
  promotions.find(({ joinCode }) => joinCode && joinCode === code.trim().toUpperCase()) ??
  refuseField(field, "We don't know this code.");

/**
 * Takes the id of a member, not of a reward: 611 leads to reward 610.
 */
const findReward = (memberId: string) =>
  promotions
    .flatMap(({ rewards }) => rewards)
    .find((reward) => memberIdsOf(reward).includes(Number(memberId))) ?? refuse("There is no such reward.");

const cancellable: unknown[] = [
  RewardStatus.RELEASED,
  RewardStatus.IN_PROGRESS,
  RewardStatus.UNLABELED_ACTIVE,
];

function settleReward(call: Call, player: Player, id: string, state: number): Document {
  const reward = findReward(id);
  const before = stateOf(player, reward, Number(id));
  // Accepting needs WAIT_FOR_ACCEPTANCE, so a second attempt meets the stored state and is refused
  // before money is booked again. Cancelling may also start from the states in cancellable.
  const isOpen =
    before === RewardStatus.WAIT_FOR_ACCEPTANCE ||
    (state === RewardStatus.CANCELED && cancellable.includes(before));
  if (!isOpen) refuse("This reward is settled already.");
  player.rewards[id] = state;
  // A cleared reward is accepted as IN_PROGRESS, so it isn't paid here, and tickets carry a value
  // but book no money.
  if (state === RewardStatus.DELIVERED && reward.kind !== "ticket") {
    book(call, player, preferredCurrency(player), reward.value, TransactionType.PROMO_REWARD, {
      paramNotes: reward.name,
    });
  }
  return { data: resource("promotion-reward-member", id, { id: Number(id), state }) };
}

export const promotionRoutes: Routes = {
  "GET promotions": (call) => {
    const player = currentPlayer(call);
    const { items, meta } = listPage(promotions, call.query);
    const described = items.map((promotion) => describe(call, promotion, player));
    return {
      data: described.map(({ data }) => data),
      included: described.flatMap(({ included }) => included),
      meta,
    };
  },

  "GET promotions/:id": (call, id) => {
    const { data, included } = describe(call, findPromotion(id), currentPlayer(call));
    return { data: [data], included };
  },

  "POST promotions/confirm-membership": (call) => ({
    data: [join(call, byJoinCode(call.text("joinCode"), "joinCode"))],
  }),

  "POST promotions/:id/confirm-membership": (call, id) => {
    const promotion = findPromotion(id);
    // A known code isn't enough; it must lead to this very entry. Promotions without a code skip
    // the check.
    if (promotion.joinCode && byJoinCode(call.text("joinCode"), "joinCode") !== promotion) {
      refuseField("joinCode", "This code belongs to another promotion.");
    }
    return { data: join(call, promotion) };
  },

  "POST promotions/tasks/membership-params/code": (call) => {
    if (call.text("code").trim().toUpperCase() !== TASK_CODE) refuseField("code", "We don't know this code.");
    return { data: resource("promotion-task-member", 1, { success: true }) };
  },

  "POST promotions/reward/:id/accept": (call, id) => {
    const { player } = call;
    const { acceptance, isCleared } = findReward(id);
    const accepted = isCleared ? RewardStatus.IN_PROGRESS : RewardStatus.DELIVERED;
    // Keeps the player and the id, since it may run later, in a request to the monitoring route.
    const deliver = () => settleReward(call, player, id, accepted);
    if (acceptance === "at-once") return deliver();
    // The reward stays unsettled in this answer, and a refusal shows only at the end of the
    // tracking.
    const trackingId = call.operator.track(
      acceptance === "fails" ? () => refuse("This tournament is sold out.") : deliver,
    );
    call.continuesAt(trackingId);
    return tracking(trackingId, 0);
  },

  "POST promotions/reward/:id/cancel": (call, id) =>
    settleReward(call, call.player, id, RewardStatus.CANCELED),

  "GET monitoring/:id": ({ operator }, id) => {
    const process = operator.processes.get(id) ?? refuse("There is no such process.");
    // Counting from 0, calls give 34, 68 and 102, so the third one finishes.
    process.progress += 34;
    if (process.progress < 100) return tracking(id, process.progress);
    // If this throws, finish isn't replaced and the next request meets the refusal again. After a
    // success a second run would be refused as settled already, so the result is kept.
    const result = process.finish();
    // Whoever has lost the result asks for it again.
    process.finish = () => result;
    return result;
  },
};

const tracking = (id: string, progress: number): Document => ({
  data: resource("AsyncTracking", id, { progress, success: false }),
});
