import type { Texts } from "#registry/notices";

/** Both widgets say these things in the same words, each under keys of its own. */
export const withPrefix = (prefix: string, texts: Texts): Texts =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [prefix + key, text]));
