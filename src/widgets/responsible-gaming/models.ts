import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";

export const WidgetRGPlayerLimitType = {
  UNKNOWN: "unknown",
  COOLING_OFF: "cooling-off",
  DEPOSIT_LIMIT: "deposit-limit",
  SELF_EXCLUDE: "self-exclude",
  LOSS_POKER_LIMIT: "loss-poker-limit",
  LOSS_CASINO_LIMIT: "loss-casino-limit",
  WAGER_LIMIT: "wager-limit",
  SESSION_LIMIT: "session-limit",
} as const;

export const WidgetRGTabType = {
  CASH_GAMES: "w-rg-cash-games",
  TOURNAMENTS: "w-rg-tournaments",
  DEPOSIT: "w-rg-deposit",
  EXCLUDE: "w-rg-exclude",
  COOLING_OFF: "w-rg-colling-off",
  DURATION: "w-rg-duration",
  LOSS: "w-rg-loss",
  WAGER: "w-rg-wager",
} as const;

export const WidgetRGPlayerLimitKey = {
  DEPOSIT_ZERO_LIMIT: "DEPOSIT_ZERO_LIMIT",
  DEPOSIT_AMOUNT: "DEPOSIT_AMOUNT",
  SELF_EXCLUDE_ACTIVE: "SELF_EXCLUDE_ACTIVE",
  SELF_EXCLUDE_PERIOD: "SELF_EXCLUDE_PERIOD",
  SESSION_DURATION_PERIOD: "SESSION_DURATION_PERIOD",
  WAGER_PERIOD: "WAGER_PERIOD",
  WAGER_AMOUNT: "WAGER_AMOUNT",
} as const;

/** What the player edits on all pages. Amounts are in the units that are shown. */
export interface LimitValues {
  DEPOSIT_ZERO_LIMIT?: boolean;
  DEPOSIT_AMOUNT?: number;
  SELF_EXCLUDE_ACTIVE?: boolean;
  SELF_EXCLUDE_PERIOD?: string;
  SESSION_DURATION_PERIOD?: string;
  WAGER_PERIOD?: string;
  WAGER_AMOUNT?: number;
}

/** A limit as the server holds it. Amounts are in minor units. */
export interface ServerLimit {
  startDate?: string;
  endDate?: string;
  amount?: number;
  allowedAmount?: number;
  futureAmount?: number;
  currency?: string;
  period: string;
}

export interface NewLimit {
  type: string;
  active: boolean;
  value: number | null;
  period: string | null;
}

/** All pages of an open widget share it. The root registers it. */
export class WidgetResponsibleGamingContentModel extends modelWith(
  ModelType.WIDGET_RESPONSIBLE_GAMING_CONTENT_MODEL,
  {
    customLimits: null as LimitValues | null,
    /** By limit type. */
    serverLimits: null as Record<string, ServerLimit[]> | null,
    changeLimitsRequested: false,
    /** The id of the first record in the newest reply, while that is being applied. */
    limitsReplyId: -1 as string | number,
  },
  { async: false },
) {}
