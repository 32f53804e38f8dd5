/*
 * Turns the numeric states of a promotion, its member and its rewards into what a widget can show:
 * a text key, one overall reward state, and yes or no answers. The methods keep no state of their
 * own and test against the shared lists below. `hasActiveReward` must be set on the promotion
 * before its status key is asked for, as a missing one counts as false.
 */
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as PromoStatus from "#registry/codes/PromoStatus";
import * as PromoStatusKey from "#registry/codes/PromoStatusKey";
import * as MemberStatus from "#registry/codes/PromotionMemberStatus";
import type { Promotion, PromotionMemberState } from "./promotionRecords";

declare module "#framework/ParamsManager" {
  interface ParamValues {
    promoHelper: PromoHelper;
  }
}

const runningRewards = [
  RewardStatus.RELEASED,
  RewardStatus.IN_PROGRESS,
  RewardStatus.IN_RELEASE_QUEUE,
  RewardStatus.IN_DELIVERY_QUEUE,
  RewardStatus.WAIT_FOR_ACCEPTANCE,
];
/**
 * Built from the running list, so a running reward is also active; the two states added here are
 * active without being running.
 */
const activeRewards = [...runningRewards, RewardStatus.UNLABELED_ACTIVE, RewardStatus.PENDING_ACTION];
const canceledRewards = [RewardStatus.CANCELED, RewardStatus.CANCELED_LOST];

const NO_STATE = -1;

/** What the widgets say about a promotion and its rewards. */
export class PromoHelper {
  /** The text key of a promotion's status; empty when there is nothing to say. */
  getPromoStatusKey({
    promotion,
    promotionMemberState,
  }: {
    promotion: Promotion;
    promotionMemberState?: PromotionMemberState | null;
  }): string {
    const { state, hasActiveReward } = promotion;
    const member = promotionMemberState?.status ?? MemberStatus.NONE;

    // The order of these checks decides. A finished member with an active reward passes this line
    // and gets PROMO_ACTIVE further down, unless the promotion itself is completed, planned or
    // paused.
    if (member === MemberStatus.FINISHED && !hasActiveReward) return PromoStatusKey.PROMO_FINISHED;
    if (member === MemberStatus.BLOCKED) return PromoStatusKey.PROMO_BLOCKED;
    if (member === MemberStatus.CANCELED) return PromoStatusKey.PROMO_CANCELLED;
    if (state === PromoStatus.COMPLETED) return PromoStatusKey.PROMO_COMPLETED;
    if (state === PromoStatus.PLANNED) return PromoStatusKey.PROMO_PLANNED;
    if (state === PromoStatus.PAUSE) return PromoStatusKey.PROMO_PAUSED;
    if (member === MemberStatus.ACTIVE || member === MemberStatus.FINISHED)
      return PromoStatusKey.PROMO_ACTIVE;
    if (state === PromoStatus.RUNNING) {
      return member === MemberStatus.UNCONFIRMED ? PromoStatusKey.PROMO_ACTIVE : PromoStatusKey.PROMO_RUNNING;
    }
    return member === MemberStatus.IDLE ? PromoStatusKey.PROMO_PAUSED : "";
  }

  /** The last running state among the rewards; else DELIVERED when one was delivered; else -1. */
  getRewardsState({ promotionReward = [] }: Pick<Promotion, "promotionReward">): number {
    // Only the first member of a reward counts here. The empty list makes flatMap leave out a
    // reward without a member or state.
    const states = promotionReward.flatMap(
      ({ promotionRewardMember }) => promotionRewardMember?.[0]?.state ?? [],
    );
    const running = states.filter((state) => this.isPromotionRewardRunning(state)).pop();
    return running ?? states.find((state) => this.isPromotionRewardCompleted(state)) ?? NO_STATE;
  }

  promoHasActiveReward({ promotionReward = [] }: Pick<Promotion, "promotionReward">): boolean {
    // Unlike getRewardsState, this looks at all members of each reward.
    const members = promotionReward.flatMap(({ promotionRewardMember }) => promotionRewardMember ?? []);
    return members.some(({ state }) => state !== undefined && activeRewards.includes(state));
  }

  isPromotionRewardRunning(state: number): boolean {
    return runningRewards.includes(state);
  }

  isPromotionRewardCompleted(state: number): boolean {
    return state === RewardStatus.DELIVERED;
  }

  isPromotionRewardCanceled(state: number): boolean {
    return canceledRewards.includes(state);
  }
}
