/*
 * Flattens a promotion into the rows that the cards show. Each reward is joined with its task and
 * with each of its members, and the server's fields are reduced to a progress, a status, clearing
 * details and task terms. The caller passes the ids of members with an action under way, and those
 * rows leave out the server's data on the member. The functions only read the promotion, so the
 * rows can be rebuilt whenever it or the pending ids change.
 */
import * as RewardStatus from "#registry/codes/PromoRewardReleaseStatus";
import * as TaskType from "#registry/codes/PromoTaskType";
import type {
  Promotion,
  PromotionReward,
  PromotionRewardMember,
  PromotionTask,
} from "#web-api/promotionRecords";

/** What a task asks of the player. */
export interface TaskInfo {
  moneyType?: number;
  numberOfGames?: number;
  minPlayers?: number;
  maxPlayers?: number;
  rakeValue?: number;
  minBalance?: number;
  daysPeriod?: number;
  minCash?: number;
  maxCash?: number;
}

/** The server says 0 for "no limit". */
export const positive = (value?: number | null) => (value && value > 0 ? value : undefined);

const games = (task: PromotionTask): TaskInfo => ({
  numberOfGames: task.gamesNum,
  minPlayers: positive(task.participantsMin),
  maxPlayers: positive(task.participantsMax),
});

/**
 * Limits of 0 pass through here; the line rules filter them out later.
 */
const cashRange = (task: PromotionTask): TaskInfo => ({ minCash: task.minValue, maxCash: task.maxValue });

/**
 * A task type without an entry adds no terms, so the task info then holds just the money type.
 */
const termsByTaskType: Record<string, (task: PromotionTask) => TaskInfo> = {
  [TaskType.GAMES]: games,
  [TaskType.RAKE_GAMES]: (task) => ({ ...games(task), rakeValue: task.rakeValue }),
  [TaskType.BALANCE]: (task) => ({ minBalance: positive(task.minValue) }),
  [TaskType.CASH_RANGE]: cashRange,
  [TaskType.MONEY_RANGE]: cashRange,
  [TaskType.CASH_RANGE_IN_PERIOD]: (task) => ({ ...cashRange(task), daysPeriod: task.period }),
};

function getTaskInfo(task: PromotionTask): TaskInfo {
  return { moneyType: task.moneyType, ...termsByTaskType[task.type]?.(task) };
}

function getProgress(reward: PromotionReward, member: PromotionRewardMember): number {
  const { state, launderProgress, launderedValue, value } = member;
  if (state === RewardStatus.DELIVERED) return 100;
  // Without a delivery rule, or with a value of 0, there is no share to compute. Otherwise 25
  // cleared of 100 gives 25.
  const cleared = reward.promotionRewardDeliveryRule && value ? (100 * launderedValue) / value : 0;
  // `??` lets a reported 0 win over the computed share, and `|| 0` turns NaN into 0.
  return Number(launderProgress ?? cleared) || 0;
}

function getDetailedInfo(reward: PromotionReward, member?: PromotionRewardMember) {
  const { promotionRewardDeliveryRule: rule, isManualAcceptance } = reward;
  // The strategy and timeout are passed on only for rewards that are accepted by hand.
  const manual = isManualAcceptance ? reward : undefined;
  return {
    hasDeliveryRule: Boolean(rule),
    earnedPoints: member?.earnedPoints,
    launderedValue: member?.launderedValue,
    launderedTotalValue: rule ? member?.value : undefined,
    minPortionSize: rule?.minPortionSize,
    timeLimit: rule?.timeLimit,
    launderingMoneyType: rule?.moneyType,
    launderingRatio: rule?.ratio,
    launderingRatioPrecision: rule?.ratioPrecision,
    isManualAcceptance,
    manualAcceptanceStrategy: manual?.manualAcceptanceStrategy,
    manualAcceptanceTimeout: manual?.manualAcceptanceTimeout,
  };
}

function createRow(
  promotion: Promotion,
  reward: PromotionReward,
  member: PromotionRewardMember | undefined,
  pendingIds: unknown[],
) {
  const { id, name, description, type, value, launderedValue, moneyType } = reward;
  // A `taskId` that matches no task leaves this undefined, and the reward is then treated as a
  // root reward.
  const task = promotion.promotionTask?.find((candidate) => candidate.id === reward.taskId);
  // 0 stands for a reward without a member, which keeps the row's key well formed.
  const memberRewardId = member?.id ?? 0;
  const isPending = pendingIds.includes(memberRewardId);
  // What the server says of a member is out of date while it works on it.
  const known = isPending ? undefined : member;
  // A pending member keeps its id but shows `PENDING_ACTION` and progress 0; a reward without a
  // member is `IDLE`.
  const unknownStatus: number = isPending ? RewardStatus.PENDING_ACTION : RewardStatus.IDLE;
  return {
    key: `${id}_${memberRewardId}`,
    ...{ id, name, description, type, value, launderedValue, moneyType },
    image: (task ?? promotion).image,
    isRootReward: !task,
    progress: known ? getProgress(reward, known) : 0,
    rewardStatus: known?.state ?? unknownStatus,
    detailedInfo: { ...getDetailedInfo(reward, known), memberRewardId },
    taskInfo: task ? getTaskInfo(task) : null,
  };
}

export type RewardRow = ReturnType<typeof createRow>;

/** A row for each reward member, and one for a reward not yet earned. Those that need no task come first. */
export function createRewardRows(promotion: Promotion, pendingIds: unknown[]): RewardRow[] {
  // An absent member list gives one row without a member, while an empty list gives none.
  const rows = (promotion.promotionReward ?? []).flatMap((reward) =>
    (reward.promotionRewardMember ?? [undefined]).map((member) =>
      createRow(promotion, reward, member, pendingIds),
    ),
  );
  // The sort is stable, so rows keep the server's order within both groups. It works in place on
  // the fresh array, not on the promotion.
  return rows.sort((one, other) => Number(other.isRootReward) - Number(one.isRootReward));
}
