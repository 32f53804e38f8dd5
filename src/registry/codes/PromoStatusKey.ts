/** Texts of a promotion's status; "pw-promo-status-" stands before them. */

export const PROMO_FINISHED = "promo_finished";
export const PROMO_ACTIVE = "promo_active";
export const PROMO_BLOCKED = "promo_blocked";
export const PROMO_CANCELLED = "promo_cancelled";
export const PROMO_RUNNING = "promo_running";
export const PROMO_COMPLETED = "promo_completed";
export const PROMO_PLANNED = "promo_planned";
export const PROMO_PAUSED = "promo_paused";
