/*
 * Describes the single-game demo, whose set-ups vary the game, currency and script source, and
 * whose buttons message the widget while it is open.
 */
import type { Client, WidgetDemo } from "../client/demo";

/**
 * The settings come last and win over the defaults: game({ currency: "GBP" }) keeps gameId 1 but
 * replaces "-1".
 */
const game = (settings: object) => ({
  config: { "widget-casino-game": { gameId: 1, currency: "-1", ...settings } },
});
/**
 * The query is appended to the script address, so "?fails" changes only what is requested.
 */
const aggregator = (query = "") => ({
  "widget-casino-game": { softswissScriptUrl: `https://aggregator.example/launcher.js${query}` },
});
/**
 * Addresses the widget with key "0" of the client's type.
 */
const setProps = (widgetProps: object) => (client: Client) =>
  client.send("set-props", { widgetType: client.widgetType, widgetKey: "0", widgetProps });

export default {
  title: "Casino game",
  group: "Games",
  usable: ".WidgetCasinoGameRootContainer:not(.spinner-showed) .game > *",
  setUps: {
    "In a frame": game({}),
    Demo: game({ isDemo: true }),
    "By device": game({ gameId: 2 }),
    "Outside link": game({ gameId: 4 }),
    "By the aggregator": { ...game({ gameId: 5 }), skin: aggregator() },
    "The aggregator fails": { ...game({ gameId: 5 }), skin: aggregator("?fails") },
    Sportsbook: game({ gameId: 0, gameKey: "sportsbook" }),
    "Refused currency": game({ currency: "GBP" }),
  },
  answers: { "on-back": (client) => client.open("casino-game-list") },
  buttons: {
    "Another game": setProps({ gameId: 9 }),
    Dollars: setProps({ currency: "USD" }),
    Refresh: (client) => client.send("refresh", { widgetType: client.widgetType }),
  },
  check: { setUps: { "Refused currency": ".WidgetErrorContainer" }, foreign: ".game" },
} satisfies WidgetDemo;
