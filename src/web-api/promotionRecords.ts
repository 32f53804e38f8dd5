import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import type { Id } from "#services/helper/serverValues";
import type { Attributes } from "./replyDocument";

export const noMemberState = {
  /** A `PromotionMemberStatus`; none of them for a server that doesn't tell. */
  status: -1,
  /** Percentage. */
  progress: 0,
};
export type PromotionMemberState = typeof noMemberState;

export const noTask = { id: 0 as Id, moneyType: 0, maxIterationsNum: 0 };

export type PromotionTask = Attributes &
  typeof noTask & {
    /** A `PromoTaskType`; it decides which of the terms below count. */
    type: string;
    image?: string;
    gamesNum?: number;
    participantsMin?: number;
    participantsMax?: number;
    rakeValue?: number;
    minValue?: number;
    maxValue?: number;
    /** Days. */
    period?: number;
  };

/** A reward as one player has earned it. */
export const noRewardMember = {
  id: 0 as Id,
  rewardId: 0 as Id,
  /** A `PromoRewardReleaseStatus`. */
  state: RewardStatus.IDLE as number,
  /** NaN where the server names none. */
  value: Number.NaN,
  earnedPoints: 0,
  launderedValue: 0,
};

export type PromotionRewardMember = typeof noRewardMember & {
  /** Percentage. */
  launderProgress?: number | null;
};

/** How a reward is cleared by play, portion by portion. */
export const noRule = { moneyType: 0, ratio: 0, ratioPrecision: 0 };
export type PromotionRewardDeliveryRule = typeof noRule & { minPortionSize?: number; timeLimit?: number };

export const noReward = {
  id: 0 as Id,
  taskId: 0 as Id,
  name: "",
  description: "",
  value: 0,
  launderedValue: 0,
  moneyType: 0,
  isManualAcceptance: false,
  manualAcceptanceStrategy: 0,
  manualAcceptanceTimeout: 0,
};

export type PromotionReward = Attributes &
  typeof noReward & {
    /** A `PromotionRewardType`. */
    type: string;
    promotionRewardDeliveryRule?: PromotionRewardDeliveryRule;
    /** Absent from a reward that is still to be earned; empty when there is none of it for the player. */
    promotionRewardMember?: PromotionRewardMember[];
  };

export const noPromotion = {
  id: 0 as Id,
  /** A `PromoStatus`; none of them for a server that doesn't tell. */
  state: -1,
  name: "",
  title: "",
  subtitle: "",
  /** Markup. */
  description: "",
  price: 0,
  priceMoneyType: 0,
  isHidden: false,
  isGuestAllowed: false,
  isJoinCodeRequired: false,
  membershipNeedConfirmation: false,
  schedulePeriod: 0,
};

export type Promotion = Attributes &
  typeof noPromotion & {
    image?: string;
    startStamp: Date | null;
    endStamp: Date | null;
    scheduleStartStamp: Date | null;
    scheduleEndStamp: Date | null;
    /** Only of a player who has joined or may join. */
    promotionMemberState?: PromotionMemberState;
    promotionTask?: PromotionTask[];
    promotionReward?: PromotionReward[];
    /** Set by the widgets once they know it. */
    hasActiveReward?: boolean;
  };
