/**
 * Holds the codes the limit pages share. A limit type goes to the web service and is the key of
 * its list in the stored limits, a tab code is compared with the screen's current tab, and a limit
 * key names one edited value.
 */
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
