import { foldText } from "#services/formats/foldText";
import type { CasinoGame } from "#web-api/casino";

/** Anywhere; an empty text is in every title. */
export const hasInTitle = ({ title }: CasinoGame, text: string): boolean =>
  foldText(title).includes(foldText(text));
