/*
 * Pairs task states with "prts-" text keys; an unlisted key reads back as 0, which is IN_PROGRESS.
 */
import { codeTable } from "../codeTable";

export const IN_PROGRESS = 0;
export const DONE = 1;
export const PAUSE = 2;
export const CANCELED = 3;
export const IDLE = 99;

export const { toString, fromString } = codeTable("prts", { IN_PROGRESS, DONE, PAUSE, CANCELED, IDLE });
