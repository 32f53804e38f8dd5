/*
 * Pairs internal error codes with text keys: 1 gives "ie-game-init", and an unlisted key reads
 * back as UNKNOWN.
 */
import { codeTable } from "../codeTable";

export const UNKNOWN = 0;
export const GAME_INIT = 1;
export const RENDERING = 2;

export const { toString, fromString } = codeTable("ie", { UNKNOWN, GAME_INIT, RENDERING });
