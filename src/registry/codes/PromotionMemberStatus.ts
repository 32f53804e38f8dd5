/*
 * Pairs member states with "prms-" text keys. NONE is passed as the fallback, since the default of
 * 0 would mean IDLE.
 */
import { codeTable } from "../codeTable";

export const NONE = -1;
/** Has no text of its own. */
export const IDLE = 0;
export const ACTIVE = 1;
export const BLOCKED = 2;
export const FINISHED = 3;
export const UNCONFIRMED = 4;
export const CANCELED = 5;

export const { toString, fromString } = codeTable(
  "prms",
  { NONE, ACTIVE, BLOCKED, FINISHED, UNCONFIRMED, CANCELED },
  NONE,
);
