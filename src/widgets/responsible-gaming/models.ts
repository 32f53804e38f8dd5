import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";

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
  },
  { async: false },
) {}
