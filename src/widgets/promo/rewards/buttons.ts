/*
 * Decides which buttons a reward card offers: a table gives each button's text, callback prop and
 * statuses, and a predicate finds rewards that still wait in the queue.
 */
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import type { RewardRow } from "./rows";

const { WAIT_FOR_ACCEPTANCE, RELEASED, IN_PROGRESS, UNLABELED_ACTIVE } = RewardStatus;

/**
 * `WAIT_FOR_ACCEPTANCE` is in both lists, so such a reward can be accepted or cancelled. `as
 * const` keeps the handler names usable as prop keys.
 */
export const rewardButtons = {
  accept: {
    key: "accept_reward_button",
    text: "pw-promo-reward-accept-reward-button",
    handler: "onAcceptRewardClick" as const,
    statuses: [WAIT_FOR_ACCEPTANCE],
  },
  cancel: {
    key: "cancel_reward_button",
    text: "pw-promo-reward-cancel-reward-button",
    handler: "onCancelRewardClick" as const,
    statuses: [WAIT_FOR_ACCEPTANCE, RELEASED, IN_PROGRESS, UNLABELED_ACTIVE],
  },
};

/** The player will be asked about this reward, but not yet: its buttons show, switched off. */
export const isQueuedForAcceptance = ({ rewardStatus, detailedInfo }: RewardRow) =>
  rewardStatus === RewardStatus.IN_RELEASE_QUEUE && detailedInfo.isManualAcceptance;
