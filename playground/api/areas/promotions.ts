import * as TransactionType from "#registry/codes/MoneyTransactionType";
import * as MoneyType from "#registry/codes/MoneyType";
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as TaskType from "#registry/codes/PromoTaskType";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import type { Call, Routes } from "../call";
import { serverTime } from "../dates";
import { type Document, type Resource, refuse, refuseField, resource } from "../documents";
import { listPage } from "../listing";
import { pictureUrl } from "../pictures/address";
import type { Player } from "../players";
import { book } from "./money";

interface Reward {
  id: number;
  name: string;
  description: string;
  kind: "money" | "ticket";
  value: number;
  isManualAcceptance?: boolean;
}

interface Promotion {
  id: number;
  name: string;
  subtitle: string;
  description: string;
  state: number;
  /** First and last day, counted from today. */
  days: [number, number];
  joinCode?: string;
  rewards: Reward[];
}

const promotions: Promotion[] = [
  {
    id: 1,
    name: "Warm-up week",
    subtitle: "Fifty hands, two rewards",
    description: "<p>Play <b>50 hands</b> at any table this week. The first reward waits for your word.</p>",
    state: PromoStatus.RUNNING,
    days: [-4, 3],
    rewards: [
      {
        id: 101,
        name: "€5 for the tables",
        description: "Paid at once.",
        kind: "money",
        value: 500,
        isManualAcceptance: true,
      },
      {
        id: 102,
        name: "Ticket for the Sunday Lantern",
        description: "Valid for a month.",
        kind: "ticket",
        value: 2200,
      },
    ],
  },
  {
    id: 2,
    name: "Lantern Club",
    subtitle: "For guests with an invitation",
    description: "<p>Members get a ticket each month. The code is on your invitation.</p>",
    state: PromoStatus.RUNNING,
    days: [-30, 60],
    joinCode: "LANTERN",
    rewards: [
      {
        id: 201,
        name: "Monthly ticket",
        description: "On the first of each month.",
        kind: "ticket",
        value: 1100,
      },
    ],
  },
  {
    id: 3,
    name: "Autumn chase",
    subtitle: "It's over: thanks for playing",
    description: "<p>The chase ended; all rewards are paid.</p>",
    state: PromoStatus.COMPLETED,
    days: [-60, -20],
    rewards: [{ id: 301, name: "€10 for the tables", description: "Paid.", kind: "money", value: 1000 }],
  },
  {
    id: 4,
    name: "Winter Series warm-up",
    subtitle: "Starts next week",
    description: "<p>Twelve evenings, twelve satellites.</p>",
    state: PromoStatus.PLANNED,
    days: [7, 30],
    rewards: [],
  },
  {
    id: 5,
    name: "Early bird",
    subtitle: "Deposit before noon",
    description: "<p>A little more for those who are up early.</p>",
    state: PromoStatus.RUNNING,
    days: [-1, 14],
    rewards: [
      {
        id: 501,
        name: "€2 for the tables",
        description: "With the first deposit.",
        kind: "money",
        value: 200,
      },
    ],
  },
];

const findPromotion = (id: string) =>
  promotions.find((promotion) => String(promotion.id) === id) ?? refuse("This promotion does not exist.");

/** Guests see the promotions too, without a membership. */
function currentPlayer(call: Call) {
  return call.query.auth ? call.player : undefined;
}

function describe(
  call: Call,
  promotion: Promotion,
  player?: Player,
): { data: Resource; included: Resource[] } {
  const { id, days, joinCode, rewards, ...texts } = promotion;
  const status = player?.promotions[id] ?? MemberStatus.UNCONFIRMED;
  const isMember = status !== MemberStatus.UNCONFIRMED;
  const image = pictureUrl(call.origin, "promotion", promotion.name, { line: promotion.subtitle });
  const included: Resource[] = [];
  const include = (related: Resource) => {
    included.push(related);
    return related;
  };

  const taskState = resource("promotion-task-member-state", id, { state: isMember ? 0 : 99, iteration: 1 });
  const task = resource(
    `promotion-task-${TaskType.GAMES}`,
    id,
    {
      type: TaskType.GAMES,
      image,
      gamesNum: 50,
      participantsMin: 3,
      participantsMax: 0,
      moneyType: MoneyType.MONEY_01,
      isRestartable: false,
    },
    { "promotion-task-member-state": [include(taskState)] },
  );

  const rewardResources = rewards.map((reward) => {
    const { kind, ...attributes } = reward;
    const member = resource(`promotion-reward-member-${kind}`, reward.id, {
      rewardId: reward.id,
      state: player?.rewards[reward.id] ?? RewardStatus.IN_PROGRESS,
      earnedPoints: 20,
      value: reward.value,
      launderedValue: 0,
      launderProgress: 40,
    });
    return include(
      resource(
        `promotion-reward-${kind}`,
        reward.id,
        {
          isManualAcceptance: false,
          manualAcceptanceStrategy: 0,
          manualAcceptanceTimeout: 72,
          moneyType: MoneyType.MONEY_01,
          launderedValue: 0,
          type: kind,
          taskId: id,
          ...attributes,
        },
        { "promotion-reward-member": isMember ? [include(member)] : [] },
      ),
    );
  });

  const memberState = resource("promotion-member-state", id, { status, progress: isMember ? 40 : 0 });
  return {
    data: resource(
      "promotion",
      id,
      {
        ...texts,
        title: promotion.name,
        image,
        isHidden: false,
        isGuestAllowed: true,
        isJoinCodeRequired: Boolean(joinCode),
        membershipNeedConfirmation: !isMember,
        price: 0,
        startStamp: serverTime(days[0]),
        endStamp: serverTime(days[1]),
        scheduleStartStamp: "0000-00-00 00:00:00",
        scheduleEndStamp: "0000-00-00 00:00:00",
      },
      {
        "promotion-member-state": player ? [include(memberState)] : [],
        "promotion-task": [include(task)],
        "promotion-reward": rewardResources,
      },
    ),
    included,
  };
}

function join(player: Player, promotion: Promotion): Resource {
  if (promotion.state !== PromoStatus.RUNNING) refuse("You can't join this promotion now.");
  player.promotions[promotion.id] = MemberStatus.ACTIVE;
  return resource("promotion", promotion.id, { id: promotion.id, name: promotion.name });
}

const byJoinCode = (code: string, field: string) =>
  promotions.find(({ joinCode }) => joinCode && joinCode === code.trim().toUpperCase()) ??
  refuseField(field, "We don't know this code.");

function settleReward(call: Call, id: string, state: number): Document {
  const { player } = call;
  const reward = promotions
    .flatMap(({ rewards }) => rewards)
    .find((candidate) => String(candidate.id) === id);
  if (!reward || player.rewards[id] !== RewardStatus.WAIT_FOR_ACCEPTANCE)
    refuse("This reward is settled already.");
  player.rewards[id] = state;
  if (state === RewardStatus.DELIVERED && reward.kind === "money") {
    book(call, player, "EUR", reward.value, TransactionType.PROMO_REWARD, { paramNotes: reward.name });
  }
  return { data: resource("promotion-reward-member", id, { id: reward.id, state }) };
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
    data: [join(call.player, byJoinCode(call.text("joinCode"), "joinCode"))],
  }),

  "POST promotions/:id/confirm-membership": (call, id) => {
    const promotion = findPromotion(id);
    if (promotion.joinCode && byJoinCode(call.text("joinCode"), "joinCode") !== promotion) {
      refuseField("joinCode", "This code belongs to another promotion.");
    }
    return { data: join(call.player, promotion) };
  },

  "POST promotions/tasks/membership-params/code": (call) => {
    const promotion = byJoinCode(call.text("code"), "code");
    return { data: join(call.player, promotion) };
  },

  // Money is on its way for a while, so that accepting goes on after the answer.
  "POST promotions/reward/:id/accept": (call, id) => {
    const trackingId = call.operator.track(() => settleReward(call, id, RewardStatus.DELIVERED));
    call.continuesAt(trackingId);
    return tracking(trackingId, 0);
  },

  "POST promotions/reward/:id/cancel": (call, id) => settleReward(call, id, RewardStatus.CANCELED),

  "GET monitoring/:id": ({ operator }, id) => {
    const process = operator.processes.get(id) ?? refuse("There is no such process.");
    process.progress += 50;
    if (process.progress < 100) return tracking(id, process.progress);
    operator.processes.delete(id);
    return process.finish();
  },
};

const tracking = (id: string, progress: number): Document => ({
  data: resource("AsyncTracking", id, { progress, success: false }),
});
