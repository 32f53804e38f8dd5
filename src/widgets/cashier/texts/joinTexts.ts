import type { Texts } from "#registry/notices";

/** Each folder of the cashier has its own texts; those of one language travel as one file. */
export const joinTexts = (files: Record<string, Texts>): Texts => Object.assign({}, ...Object.values(files));
