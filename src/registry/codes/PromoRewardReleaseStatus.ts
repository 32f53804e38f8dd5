/*
 * Pairs the release states of a promotion's reward with "prrs-" text keys.
 */
import { codeTable } from "../codeTable";

/**
 * Shares 0 with RELEASED. Only RELEASED is in the table, so 0 gives "prrs-released", and an
 * unlisted key also reads back as 0.
 */
export const NONE = 0;
export const RELEASED = 0;
export const DELIVERED = 1;
export const IN_PROGRESS = 2;
export const CANCELED = 3;
export const IN_RELEASE_QUEUE = 4;
export const IN_DELIVERY_QUEUE = 5;
export const WAIT_FOR_ACCEPTANCE = 6;
export const CANCELED_LOST = 7;
/**
 * Left out of the table, so it has no text key.
 */
export const UNLABELED_ACTIVE = 8;
export const CANCELED_EXPIRED = 9;
export const IDLE = 99;
export const PENDING_ACTION = 10000;

export const { toString, fromString } = codeTable("prrs", {
  RELEASED,
  DELIVERED,
  IN_PROGRESS,
  CANCELED,
  IN_RELEASE_QUEUE,
  IN_DELIVERY_QUEUE,
  WAIT_FOR_ACCEPTANCE,
  CANCELED_LOST,
  CANCELED_EXPIRED,
  IDLE,
  PENDING_ACTION,
});
