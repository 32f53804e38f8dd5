/*
 * Describes the casino games demo and plays the host page around it. When the widget reports its
 * categories, they are offered as named actions that send the chosen key back. A reported
 * selection is returned to the widget as parsed JSON, and a selected game opens the casino-game
 * demo.
 */
import type { Client, WidgetDemo } from "../client/demo";

const skin = (settings: object) => ({ skin: { "widget-casino-game-list": settings } });
const filters = { useSearchFilter: true, useProviderFilter: true };
/**
 * Returns the action instead of running it. The key goes out in an array, as the message takes a
 * list of categories.
 */
const chooseCategory = (key: string) => (client: Client) =>
  client.send("change-casino-selected-categories", [key]);
/**
 * Codes are texts such as "EUR", but the "No currency" button sends the number -1.
 */
const chooseCurrency = (code: string | number) => (client: Client) =>
  client.send("change-casino-currency", code);

export default {
  title: "Casino games",
  group: "Games",
  usable: ".poker-widget-casino-game-list-root:not(.spinner-showed) .casino-game-list-item-play",
  setUps: {
    Plain: {},
    "Search and providers": skin(filters),
    "Several providers": skin({ ...filters, providerFilterMultiSelection: true }),
    "Providers page": skin({ groupByProviders: true }),
    "Live tables": { config: { casinoCategories: "live_dealer", casinoCurrency: "EUR" } },
    "In place of the page": skin({ changeLocationWhenOpeningCasinoGames: true }),
    Guest: { player: null },
    "2,000 games": { ...skin(filters), operator: { casinoGames: 2000 } },
  },
  answers: {
    "on-casino-categories-changed": (client, { categories }) => {
      // A category { key: "live_dealer", name: "Live" } becomes an action called "Live" that
      // selects "live_dealer". Of two categories with the same name, the later one remains.
      const told: { key: string; name: string }[] = JSON.parse(String(categories));
      client.offer(Object.fromEntries(told.map(({ key, name }) => [name, chooseCategory(key)])));
    },
    "on-casino-selected-categories-changed": (client, { categories }) =>
      client.send("change-casino-selected-categories", JSON.parse(String(categories))),
    "on-casino-game-selected": (client, { id, isDemo }) =>
      client.open("casino-game", {
        config: { "widget-casino-game": { gameId: id, currency: "-1", isDemo } },
      }),
  },
  buttons: {
    "All games": chooseCategory("-1"),
    Euros: chooseCurrency("EUR"),
    Dollars: chooseCurrency("USD"),
    "No currency": chooseCurrency(-1),
  },
  check: {
    setUps: {
      "Search and providers": ".provider_filter_select",
      "Providers page": ".PictureTile",
      "Live tables": ".table-info-limits",
    },
  },
} satisfies WidgetDemo;
