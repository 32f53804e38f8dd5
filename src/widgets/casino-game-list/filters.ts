import { intersection } from "es-toolkit";
import { hasOwn } from "#framework/utils";
import { NO_CURRENCY } from "#shell/games/sessions";
import { containsText } from "#shell/lists/containsText";
import type { CasinoGame } from "#web-api/casino";

/** Among the chosen categories or providers it lets all of them pass. */
export const ANY = -1;

/** A category's key, a provider's or a currency's code, or the number -1. */
export type Choice = string | number;

export interface GameFilter {
  selectedCategories: Choice[];
  selectedProviders: Choice[];
  selectedCurrency: Choice;
  searchText: string;
}

/** Settings and hosts write "any" as a text, too, or choose nothing. */
export const toChoice = (value: Choice): Choice => (value && value !== String(ANY) ? value : ANY);

/** Categories in a list or by commas. */
export const toChoices = (keys: unknown): Choice[] => String([keys]).split(",").map(toChoice);

const isInCategories = ({ categories }: CasinoGame, chosen: Choice[]) =>
  chosen.includes(ANY) || intersection(chosen.map(String), categories.map(String)).length > 0;

const isOfProviders = ({ provider = "" }: CasinoGame, chosen: Choice[]) =>
  chosen.includes(ANY) || chosen.includes(provider);

const takesCurrency = ({ table }: CasinoGame, currency: Choice) =>
  currency === NO_CURRENCY || !table?.limits || hasOwn(table.limits, currency);

export function filterGamesFunction(game: CasinoGame, filter: GameFilter): boolean {
  return (
    containsText(game.title, filter.searchText) &&
    isInCategories(game, filter.selectedCategories) &&
    isOfProviders(game, filter.selectedProviders) &&
    takesCurrency(game, filter.selectedCurrency)
  );
}

/** Those of the providers, in their order, that have a game in one of the categories. */
export function getCategoryProviders(
  games: readonly CasinoGame[],
  categories: Choice[],
  providers: string[],
): string[] {
  const offering = new Set(
    games.filter((game) => isInCategories(game, categories)).map(({ provider }) => provider),
  );
  return providers.filter((code) => offering.has(code));
}
