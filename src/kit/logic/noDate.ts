import { isObject } from "#framework/utils";

/** What the player has typed in place of a date that can be chosen, or of a whole time. */
export interface NoDate {
  typed: string;
}

export const isNoDate = (value: unknown): value is NoDate => isObject(value) && "typed" in value;
