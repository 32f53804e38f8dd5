import type { Attributes } from "./replyDocument";

export interface PromotionMemberState extends Attributes {
  /** A `PromotionMemberStatus`. */
  status?: number;
  /** Percentage. */
  progress?: number;
}

export interface PromotionTask extends Attributes {
  id: number;
  /** A `PromoTaskType`; it decides which of the terms below count. */
  type: string;
  image?: string;
  moneyType?: number;
  gamesNum?: number;
  participantsMin?: number;
  participantsMax?: number;
  rakeValue?: number;
  minValue?: number;
  maxValue?: number;
  /** Days. */
  period?: number;
  /** Its `state` is a `PromotionTaskState`. */
  promotionTaskMemberState?: Attributes;
}

/** A reward as one player has earned it. */
export interface PromotionRewardMember extends Attributes {
  id: number;
  rewardId: number;
  /** A `PromoRewardReleaseStatus`. */
  state?: number;
  value?: number;
  earnedPoints?: number;
  launderedValue?: number;
  /** Percentage. */
  launderProgress?: number | null;
}

/** How a reward is cleared by play, portion by portion. */
export interface PromotionRewardDeliveryRule extends Attributes {
  minPortionSize?: number;
  timeLimit?: number;
  moneyType?: number;
  ratio?: number;
  ratioPrecision?: number;
}

export interface PromotionReward extends Attributes {
  id: number;
  /** A `PromotionRewardType`. */
  type: string;
  taskId?: number | string | null;
  name?: string;
  description?: string;
  value?: number;
  launderedValue?: number;
  moneyType?: number;
  isManualAcceptance?: boolean;
  manualAcceptanceStrategy?: number;
  manualAcceptanceTimeout: number;
  promotionRewardDeliveryRule?: PromotionRewardDeliveryRule;
  /** Absent from a reward that is still to be earned; empty when there is none of it for the player. */
  promotionRewardMember?: PromotionRewardMember[];
}

export interface Promotion extends Attributes {
  id: number;
  /** A `PromoStatus`. */
  state?: number;
  name?: string;
  title?: string;
  subtitle?: string;
  /** Markup. */
  description?: string;
  image?: string;
  price?: number;
  priceMoneyType?: number;
  isHidden?: boolean;
  isGuestAllowed?: boolean;
  isJoinCodeRequired?: boolean;
  membershipNeedConfirmation?: boolean;
  startStamp: Date | null;
  endStamp: Date | null;
  scheduleStartStamp: Date | null;
  scheduleEndStamp: Date | null;
  schedulePeriod: number;
  /** Only of a player who has joined or may join. */
  promotionMemberState?: PromotionMemberState;
  promotionTask?: PromotionTask[];
  promotionReward?: PromotionReward[];
  /** Set by the widgets once they know it. */
  hasActiveReward?: boolean;
}
