/** Each value is also the key of the tab's caption. */
export const PromoTab = { REWARDS: "prt-rewards", DESCRIPTION: "prt-description" } as const;

export const TrackedRequestType = { NONE: 0, PROMO_REWARD_ACTION: 1 } as const;

export const PromoRewardAction = { ACCEPT: "accept", CANCEL: "cancel" } as const;
