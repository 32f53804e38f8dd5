/*
 * Pairs promotion states with "prs-" text keys; NONE has one too, "prs-none", and unlisted keys
 * read back as NONE.
 */
import { codeTable } from "../codeTable";

export const NONE = 0;
export const PLANNED = 1;
export const RUNNING = 2;
export const COMPLETED = 3;
export const PAUSE = 4;
export const DRAFT = 5;
export const DELETED = 6;

export const { toString, fromString } = codeTable("prs", {
  NONE,
  PLANNED,
  RUNNING,
  COMPLETED,
  PAUSE,
  DRAFT,
  DELETED,
});
