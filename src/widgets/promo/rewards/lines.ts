/*
 * Turns a reward row into the labelled lines of its terms. Two rule tables, one for general terms
 * and one for clearing, say in display order how a number is read from the row and how it is
 * written. `listLines` runs a table and drops lines without a number or a text. Formatting comes
 * in through `Formats`, so the rules depend on neither component nor currency data.
 */
import { positive, type RewardRow } from "./rows";

export interface Formats {
  /** Empty where nobody knows the currency. */
  money(cash: number, moneyType?: number): string;
  /** Whole units, where `money` takes the smallest ones. */
  rate(funds: number, moneyType?: number): string;
  time(seconds: number): string;
  text(key: string, args: Record<string, string>): string;
}

export interface Line {
  key: string;
  label: string;
  value: string;
}

/** A line shows when the reward has a number for it, and that can be written. */
type LineRule = [
  key: string,
  label: string,
  read: (row: RewardRow) => number | undefined,
  write: (value: number, row: RewardRow, formats: Formats) => string,
];

type Write = LineRule[3];

const DAY = 86_400;

/**
 * The money writers differ only in whose money type they use: the reward's, the task's or that of
 * the delivery rule.
 */
const rewardMoney: Write = (cash, row, { money }) => money(cash, row.moneyType);
const taskMoney: Write = (cash, row, { money }) => money(cash, row.taskInfo?.moneyType);
const points: Write = (cash, row, { money }) => money(cash, row.detailedInfo.launderingMoneyType);
const days: Write = (count, _row, { time }) => time(count * DAY);

/**
 * The stored ratio is a whole number scaled by the precision: ratio 400 with precision 2 gives 10
 * ** 2 / 400 = 0.25 paid for 1 earned. The rule passes positive ratios only, so this never divides
 * by zero.
 */
const clearingRate: Write = (ratio, { moneyType, detailedInfo }, { rate, text }) => {
  const paid = rate(10 ** (detailedInfo.launderingRatioPrecision ?? 0) / ratio, moneyType);
  const earned = rate(1, detailedInfo.launderingMoneyType);
  // If either side has no text, the result is empty and `listLines` drops the whole line.
  return paid && earned && text("pw-promo-reward-clearing-laundering-rate-format", { 0: paid, 1: earned });
};

/** A reward that is cleared by play tells its amount among the terms of clearing. */
const amount = ({ value, detailedInfo }: RewardRow) =>
  detailedInfo.launderedTotalValue ? undefined : positive(value);

const received = ({ detailedInfo }: RewardRow) =>
  detailedInfo.hasDeliveryRule ? positive(detailedInfo.launderedValue) : undefined;

const remained = (row: RewardRow) => {
  const cleared = received(row);
  // Nothing received means no line here either. A remainder of 0 is kept, since 50 of 50 cleared
  // is worth showing.
  return cleared && (row.detailedInfo.launderedTotalValue ?? 0) - cleared;
};

const earned = ({ detailedInfo }: RewardRow) =>
  detailedInfo.hasDeliveryRule ? positive(detailedInfo.earnedPoints) : undefined;

export const infoLines: LineRule[] = [
  ["reward_amount", "amount", amount, rewardMoney],
  ["min_balance", "task-min-balance", (row) => row.taskInfo?.minBalance, taskMoney],
  ["min_cash", "task-min-cash", (row) => positive(row.taskInfo?.minCash), taskMoney],
  ["max_cash", "task-max-cash", (row) => positive(row.taskInfo?.maxCash), taskMoney],
  ["rake_value", "task-rake-value", (row) => positive(row.taskInfo?.rakeValue), taskMoney],
  ["days_period", "task-days-period", (row) => positive(row.taskInfo?.daysPeriod), days],
  ["number_games", "task-number-games", (row) => row.taskInfo?.numberOfGames, String],
  ["min_players", "task-min-players", (row) => row.taskInfo?.minPlayers, String],
  ["max_players", "task-max-players", (row) => row.taskInfo?.maxPlayers, String],
];

export const clearingLines: LineRule[] = [
  [
    "total_reward_clearing_amount",
    "clearing-total-amount",
    (row) => row.detailedInfo.launderedTotalValue,
    rewardMoney,
  ],
  ["clearing_received_amount", "clearing-received-amount", received, rewardMoney],
  ["clearing_remained_amount", "clearing-remained-amount", remained, rewardMoney],
  [
    "clearing_min_portion_size",
    "clearing-min-portion-size",
    (row) => row.detailedInfo.minPortionSize,
    rewardMoney,
  ],
  ["clearing_earned_points", "clearing-earned-points", earned, points],
  [
    "clearing_laundering_rate",
    "clearing-laundering-rate",
    (row) => positive(row.detailedInfo.launderingRatio),
    clearingRate,
  ],
];

export function listLines(rules: LineRule[], row: RewardRow, formats: Formats): Line[] {
  return rules.flatMap(([key, label, read, write]) => {
    // A missing number becomes NaN, so one test covers both absent and unusable values, while 0
    // passes on to be written.
    const number = read(row) ?? Number.NaN;
    const value = Number.isNaN(number) ? "" : write(number, row, formats);
    // `flatMap` removes the empty array, so a dropped line leaves no gap.
    return value ? { key, label: `pw-promo-reward-${label}`, value } : [];
  });
}
