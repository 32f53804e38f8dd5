import type { CasinoGame } from "#web-api/casino";

/** Anywhere and in any case; an empty text is in every title. */
export const hasInTitle = ({ title }: CasinoGame, text: string): boolean =>
  (title ?? "").toLowerCase().includes(text.trim().toLowerCase());
